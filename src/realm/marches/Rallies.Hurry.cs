using MarchStatus = Highmarch.Rules.Constant.MarchStatus;

namespace Highmarch.Realm;

// An hourglass or gems for an army that goes with others.
internal sealed partial class Rallies
{
    private static HashObject Hurry(Call call)
    {
        var army = Moving(call, "marchId") ?? throw new Refusal(Refusal.Over, "This march is not on its way.");
        return Tree.Of(("newEta", Hurry(call, army, Hourglass.UseOnMarch(call, call.Form.Int("itemId"), call.Now + Left(call, army)))));
    }

    private static long Left(Call call, Rally.Army army) =>
        (army.Status == MarchStatus.RETURNING ? Outgoing.Of(call.Player, army.Party.March)!.Home : army.Arrival) - call.Now;

    /// <summary>Lets an army of a rally arrive earlier. On the way to the starter, or home, it is alone; on the way to the target all are sooner there.</summary>
    private static long Hurry(Call call, Rally.Army army, long seconds)
    {
        var rally = Rally.Find(call.Turn, army.Rally);
        if (army.Status == MarchStatus.RETURNING)
        {
            var march = Outgoing.Of(call.Player, army.Party.March)!;
            return march.Record.Add(-seconds, "returnUnixTime");
        }
        var all = rally is { Status: Rally.Marching } ? rally.Armies(call.Turn) : [army];
        foreach (var other in all) other.Hurry(call.Turn, seconds);
        call.Turn.Plan(Marches.Event, all[0].Party.March, Math.Max(1, army.Arrival));
        if (all.Count > 1 || rally is { Status: Rally.Marching })
        {
            rally!.Step(Rally.Marching, rally.Record.Long("start") - seconds, rally.End - seconds);
            Incoming.Move(call.Turn, all[0].Party.March, rally.End);
        }
        rally?.Tell(call.Turn);
        return army.Arrival;
    }

    private static Rally.Army? Moving(Call call, string field) => Outgoing.Of(call.Player, call.Form.Int(field)) is { } march && Is(march.Type)
        && march.Status is MarchStatus.OUTBOUND or MarchStatus.RETURNING ? Rally.Army.Find(call.Turn, march.Id) : null;
}

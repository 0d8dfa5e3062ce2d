namespace Highmarch.Realm;

/// <summary>Members help marches along: with items when they play, else one of them with a tenth of the way.</summary>
internal sealed class MarchHelp : IArea
{
    private const string Event = "march help", Kept = "marchCalls";
    private const int Waits = 60, Least = 60, PartOfTheWay = 10, Kind = 3;

    /// <summary>Minutes of the items that shorten the march of a friend.</summary>
    private static readonly Dictionary<int, int> items = new()
    {
        [Constant.ItemId.RoadBread] = 1, [Constant.ItemId.RoadBread + 1] = 5, [Constant.ItemId.RoadBread + 2] = 10, [Constant.ItemId.LastRoadBread] = 30,
    };

    public void Open(Endpoints at) => at.AddEvent(Event, Help);

    /// <summary>The march of a friend who has asked for help with it; null for all others.</summary>
    public static Outgoing? Called(Turn turn, Player helper, int id) =>
        Outgoing.Find(turn, id) is { } march
            && march.City.Player is var owner
            && owner.Id != helper.Id
            && Bands.Of(turn, helper.Id).Band is > 0 and var band
            && Bands.Of(turn, owner.Id).Band == band
            && IsCalled(march) ? march : null;

    /// <summary>What a helper may know of the march.</summary>
    public static HashObject Describe(Outgoing march) =>
        Tree.Of(("marchId", march.Id), ("marchStatus", march.Status), ("destinationUnixTime", march.Arrival), ("returnUnixTime", march.Home));

    public static HashObject? Ask(Call call)
    {
        var (turn, form) = (Membership.Of(call).Turn, call.Form);
        var about = form.Text("dlv", 0, 200);
        if (!int.TryParse(form.Word("did").Split('_')[0], System.Globalization.CultureInfo.InvariantCulture, out var id)
            || Outgoing.Of(call.Player, id) is not { } march
            || MarchRealm.End(march) <= turn.Now)
            throw new Refusal(Refusal.Over, "This march is over.");
        var (start, end, isNew) = (march.Record.Long("marchUnixTime"), MarchRealm.End(march), !IsCalled(march));
        call.Player.Own.Set(Way(march), Kept, Text(march.Id));
        HelpCall.Say(turn, call.Player.Id, march.City.Id, HelpCall.March, Kind, FormattableString.Invariant($"{march.Id}_{turn.Now - start}_{end - start}_{end}_{start}"), about);
        if (isNew) turn.Plan(Event, march.Id, turn.Now + Waits);        // who doesn't play helps once
        return null;
    }

    /// <summary>A march keeps its slot's number: what tells it from the next one there is the way that it is on.</summary>
    private static string Way(Outgoing march) => FormattableString.Invariant($"{march.To.X},{march.To.Y},{march.Home - march.Arrival}");

    private static bool IsCalled(Outgoing march) => march.City.Player.Own.Text(Kept, Text(march.Id)) == Way(march);

    /// <summary>Another march leaves from that place: nobody has asked for help with it, even if its way is the same.</summary>
    public static void Forget(Player player, int march) => player.Own[Kept]?.Remove(Text(march));

    private static void Help(Turn turn, long id)
    {
        if (Outgoing.Find(turn, (int)id) is not { } march || !IsCalled(march) || MarchRealm.End(march) is var end && end <= turn.Now) return;
        var friends = Answers.Talkers(turn, Bands.Of(turn, march.City.Player.Id).Band).ToList();
        if (friends.Count == 0) return;
        var seconds = Math.Min(end - turn.Now, Math.Max(Least, (end - march.Record.Long("marchUnixTime")) / PartOfTheWay));
        MarchRealm.Hurry(turn, march, seconds);
        march.TellTimes(turn.Now);
        Talk.Say(turn, Talk.Members, friends[Chance.Below(friends.Count, id + turn.Now, 121)], $"My riders know a shorter way: your march saves {Math.Max(1, seconds / 60)} min.");
    }

    /// <summary>The city's marches for which he can ask for help.</summary>
    public static PBMsgWorldMapMarch Marches(Call call, int city)
    {
        var told = new PBMsgWorldMapMarch();
        foreach (var march in Outgoing.All(call.Player.City(city)))
            if (MarchRealm.End(march) is var end && end > call.Now)
                told.marchList.Add(new()
                {
                    status = march.Status, xcoord = march.To.X, ycoord = march.To.Y, endTime = (int)end,
                    startTime = (int)march.Record.Long("marchUnixTime"), marchId = march.Id, cityId = city,
                    marchType = march.Type,
                });
        return told;
    }

    /// <param name="told">When the march was to arrive, as the helper has seen it; 0 where his client doesn't say.</param>
    public static PBMsgWorldMapSpeedUp Hurry(Call call, int id, int item, long told)
    {
        if (!items.TryGetValue(item, out var minutes)) throw new Refusal(Refusal.BadRequest, $"Item {item} does not help a friend's march.");
        if (Called(call.Turn, call.Player, id) is not { } march || MarchRealm.End(march) <= call.Now)
            throw new Refusal(Refusal.Over, "This march is over.");
        Hourglass.CheckSeen(MarchRealm.End(march), told, call.Now, minutes * 60L);
        call.Player.SpendItem(item);
        var end = MarchRealm.Hurry(call.Turn, march, minutes * 60L);
        march.TellTimes(call.Now);
        Deeds.Done(call.Turn, call.Player, Deed.Help);
        return new() { etaTimestamp = (int)end };
    }
}

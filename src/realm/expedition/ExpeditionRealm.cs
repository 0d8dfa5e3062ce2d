/*
 * Registers the calls by which a player enters an expedition, picks its leader, moves along the
 * road and settles up. Handlers make a new Expedition with Of from the call's turn and player, so
 * this class keeps no state between calls. A run begins in Enter with a ticket or in Blow, gets
 * its leader in Lead, and then goes through Choose, March and Arrive in MistRoad. Settle ends it
 * and gives out its items.
 */
namespace Highmarch.Realm;

/// <summary>The way into the mist and out of it again. What happens on the road: <see cref="MistRoad"/>; what is sold before it: <see cref="MistTrade"/>.</summary>
internal sealed class ExpeditionRealm : IArea
{
    /// <summary>
    /// Values of the form field type in pveTowerMarch.php. A fight takes two calls: Battle returns
    /// a marchId, and Result must bring that number back as mid.
    /// </summary>
    private const int Battle = 2, Result = 3, Choice = 5, Entrance = 6, Current = 1;

    public void Open(Endpoints at)
    {
        at.AddSeed((_, seed) => seed.Set(1, "EXPEDITION_SWITCH"));
        at.Add("pveTowerMarch.php", call => call.Form.Int("type") switch
        {
            Current => Enter(call),
            Battle => Reply(Tree.Of(("status", true), ("data", Tree.Of(("marchId", MistRoad.March(Of(call), call.Form)))))),
            Result => Reply(MistRoad.Arrive(Of(call), call.Form.Int("mid"))),
            Choice => Done(() => MistRoad.Choose(Of(call), call.Form.Int("lid"))),
            Entrance => Reply(Tell(Of(call))),
            var other => throw new Refusal(Refusal.BadRequest, $"Nobody knows a {other} there."),
        });
        at.Add("getExpeditionRandPoint.php", call => Done(() => _ = Of(call).Now));
        at.Add("useExpeditionItem.php", call => call.Form.Int("type") switch
        {
            1 => Blow(Of(call)),
            2 => Done(() => MistRoad.Revive(Of(call))),
            var other => throw new Refusal(Refusal.BadRequest, $"Nobody knows a use {other}."),
        });
        at.Add("checkLeader.php", Lead);
        at.Add("settlement.php", call => Settle(Of(call)));
        // The run is ended first and Unpaid looks up the score afterwards, so anything End writes
        // to the score is counted.
        at.AddOwed((turn, player) => [.. new Expedition(turn, player) is { Run: not null } mist ? mist.End() : [], .. MistRanking.Unpaid(turn, player)]);
        at.AddStart("mist", (turn, player) => new Expedition(turn, player).ShowAll(), demo: true);
        MistRoad.Open(at);
    }

    internal static Expedition Of(Call call) => new(call.Turn, call.Player);
    internal static HashObject Reply(object? result) => Tree.Of(("result", result));

    internal static HashObject? Done(Action deed)
    {
        deed();
        return null;
    }

    private static HashObject Tell(Expedition mist) => Tree.Of(
        ("isFree", mist.HasTicket ? 1 : 0), ("isContinue", mist.Run != null ? 1 : 0), ("nextRefreshTime", mist.RoundEnd),
        ("ticketCount", mist.Player.Items(MistRules.Horn)), ("ticketCost", MistTrade.Price(mist.Tables, MistRules.Horn)),
        ("FrequencyCount", mist.Made), ("limitCount", Expedition.Limit), ("rewardCount", mist.Bosses),
        ("totalCoin", mist.Score(mist.Round)), ("leaders", Leaders(mist)));

    /// <summary>
    /// Keyed by place in the list, not by leader: friends 7 and 9 become 0 with leaderid 7 and 1
    /// with leaderid 9.
    /// </summary>
    private static HashObject Leaders(Expedition mist) =>
        Tree.Of([.. mist.Leaders.Select((leader, i) => (Text(i), (object?)Tree.Of(("leaderid", leader))))]);

    /// <summary>Goes on with the expedition under way. With none, the round's free ticket begins one.</summary>
    private static HashObject Enter(Call call)
    {
        var mist = Of(call);
        if (mist.Run == null && mist.HasTicket && mist.Made < Expedition.Limit) mist.Begin(withTicket: true);
        // There is still no run if the ticket was missing or Made had reached Limit; the empty
        // mapDetails tells the client so.
        return Reply(mist.Run == null ? Tree.Of(("mapDetails", "")) : mist.Told());
    }

    /// <summary>A new round may have brought a free way in since he saw the page: then the horn stays in the bag.</summary>
    private static HashObject Blow(Expedition mist)
    {
        // Kept from before Begin, because HasTicket might answer differently afterwards. The horn
        // is spent last, so a refusal from Begin leaves it unspent.
        var isFree = mist.HasTicket;
        mist.Player.CheckItem(MistRules.Horn, 1);
        mist.Begin(isFree);
        if (!isFree) mist.Player.SpendItem(MistRules.Horn);
        return Reply(true);
    }

    /// <summary>A leader is chosen before the first point, or made a friend for good.</summary>
    private static HashObject Lead(Call call)
    {
        var (mist, id, unlocks) = (Of(call), call.Form.Int("leaderId"), call.Form.Int("type") == 1);
        if (mist.Tables.Get<GDS_ExpeditionLeader>().GetItemById(id) is not { } leader)
            throw new Refusal(Refusal.BadRequest, "Nobody knows this leader.");
        var isFriend = mist.Leaders.Contains(id);
        // Unlocking a leader who is a friend already matches neither branch: no item is spent, and
        // the reply just lists the leaders.
        if (unlocks && !isFriend)
        {
            mist.Player.SpendItem(leader.UNLOCKITEM);
            mist.Befriend(id);
        }
        else if (!unlocks)
        {
            if (!isFriend) throw new Refusal(Refusal.NotNow, "This leader does not know you yet.");
            // Both are asked, since Point is zero again between two points; Here.Slot then still
            // tells that the road has begun.
            if (mist.Point != 0 || mist.Here.Slot != default) throw new Refusal(Refusal.NotNow, "Nobody changes the leader on the road.");
            // One of each find goes before the new leader's buff comes, so that choosing again
            // does not pile up the buffs of several leaders.
            foreach (var skill in mist.Finds.Keys) mist.Take(skill, -1);
            mist.Now.Set(id, "leader");
            mist.Take(Cells.Int(Cells.Entry(leader.BUFFS, '*', 0)));
        }
        return Reply(Tree.Of(("leaders", Leaders(mist))));
    }

    /// <summary>Whether the item is the oath of a leader who is a friend already, or lies in the ruler's bag.</summary>
    internal static bool HasOath(Call call, int item) => call.Realm.Tables.Get<GDS_ExpeditionLeader>().GetItems().Cast<DataTable.ExpeditionLeader>()
        .Any(leader => leader.UNLOCKITEM == item && (call.Player.Items(item) > 0 || Of(call).Leaders.Contains(leader.ID)));

    private static HashObject Settle(Expedition mist)
    {
        // Read before End closes the run, as the three coin sums of the reply are taken from it.
        var told = mist.Told();
        foreach (var (item, count) in mist.End()) mist.Player.GiveItem(item, count);
        return Reply(Tree.Of(("data", Tree.Of([..
            new[] { "currentExpeditionTotalCoin", "currentExpeditionConsumeCoin", "currentExpeditionResidueCoin" }
                .Select(key => (key, (object?)told[key]))]))));
    }
}

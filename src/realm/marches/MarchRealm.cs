/*
 * Answers the client's orders about marches that are out, and ties each march to the clock. Open
 * registers the handlers; most orders find their march through Named and then read or change its
 * Outgoing record in the ruler's state. Arrival is an event planned under the march's id, while
 * coming home is a queue that reads the return time from the record. So whoever changes the times
 * of a march on its way out must also plan its event again, as Hurry does.
 */
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;

namespace Highmarch.Realm;

/// <summary>Marches of the players: sent, looked at, hurried, called back. What they do when they are there decides <see cref="Marches"/>.</summary>
internal sealed class MarchRealm : IArea
{
    public void Open(Endpoints at)
    {
        at.AddState(AddSlots);
        at.AddSeed((_, seed) => seed["carmotweight"] = new(1));
        at.Add("march.php", MarchOrder.Send);
        at.Add("getMarchesInfo.php", call => Tree.Of(("marches", call.Player.Seed["outgoing_marches"])));
        at.Add("fetchMarch.php", call =>
        {
            // MarchHelp is asked first; when it knows nothing for this id, the player's own march
            // is looked up, and Named refuses if that is over.
            var friends = MarchHelp.Called(call.Turn, call.Player, call.Form.Int("rid"));
            return Tree.Of(("march", friends != null ? MarchHelp.Describe(friends) : Describe(Named(call, "rid"))));
        });
        at.Add("undefend.php", CallBack);
        // One handler serves these orders, for it finds the march by its id and asks for no kind.
        foreach (var order in new[] { "speedupMarch.php", "speedupCollectMarch.php", "speedupMineMarch.php", "speedupWorldBossMarch.php" }) at.Add(order, Hurry);
        // Left is null for a march that isn't under way. Otherwise the finish takes off all that
        // is left: with 90 seconds to go, the end moves to now.
        foreach (var kind in new[]
        {
            JobKinds.PLAYER_ACTION_MARCH, JobKinds.PLAYER_ACTION_COLLECTMARCH,
            JobKinds.RLAYER_ACTION_COLLECT_RESOURCE_MARCH, JobKinds.PLAYER_ACTION_WORLDBOSS,
        })
            at.AddGemFinish(kind, Left, call => Hurry(call.Turn, Named(call, "mid"), Left(call) ?? 0));
        at.Add("getDesTileInfo.php", call => TellTile(call, "xcoord", "ycoord"));
        at.Add("getTileInfoByCoord.php", call => TellTile(call, "xCoord", "yCoord"));
        at.AddEvent(Marches.Event, (turn, id) => Marches.Arrive(turn, (int)id));
        // Due times come from the records themselves, so a march that goes home faster needs no
        // new plan.
        at.AddQueue(player => Outgoing.All(player).Where(march => march.GoesHome), march => march.Home, (turn, _, march) => Marches.ComeHome(turn, march));
        at.AddSeed((call, _) => Marches.Resume(call.Turn, call.Player));
        at.AddSeed((call, seed) =>
        {
            if (Incoming.Alliances(call.Turn, call.Player) is { } names) seed["allianceNames"] = names;
        });
        at.AddNews("allianceNames", call => Incoming.Alliances(call.Turn, call.Player));
        at.AddDeed((_, player, deed, what, _, _) =>
        {
            if (deed == Deed.Build && what == Constant.Building.WATCH_TOWER) Incoming.LookAgain(player);
        });
        at.AddNews(MarchHeroes.Idle, MarchHeroes.Awake);
        at.AddEntries("updateMarch", call => Outgoing.NewsOf(call.Player));
    }

    /// <summary>A place for each march that can ever be out at a time: the client claims them.</summary>
    private static void AddSlots(Tables tables, HashObject seed)
    {
        // A march's id holds its city: city 4203 has the slots 420301, 420302 and so on, and
        // dividing by 100 gives the city back. The number of slots must therefore stay below 100.
        // Slots that exist are kept, for a march may be out in them.
        var most = Bonuses.MostMarches(tables);
        foreach (var city in seed.CityIds())
            for (var id = city * Outgoing.SlotsOfACity + 1; id <= city * Outgoing.SlotsOfACity + most; id++)
                if (seed.Make("outgoing_marches", Outgoing.Key(city)) is var slots && !slots.Contains("m" + Text(id))) slots["m" + Text(id)] = Outgoing.Free(id);
    }

    /// <summary>
    /// Outgoing.Of gives null for a free slot and for a city that isn't the player's, so both end
    /// in the same refusal.
    /// </summary>
    private static Outgoing Named(Call call, string field) =>
        Outgoing.Of(call.Player, call.Form.Int(field)) ?? throw new Refusal(Constant.ErrorCode.MarchIsOver, "This march is over.");

    internal static HashObject Describe(Outgoing march)
    {
        // The additions for the client go into a copy, not into the record that is kept.
        var record = Tree.Copy(march.Record);
        record["knightName"] = new(march.City.Player.Seed.Text("knights", march.City.Key, "knt" + march.Record.Text("knightId"), "knightName"));
        Gathering.Describe(march, record);
        return record;
    }

    /// <summary>Calls back an army that stays somewhere.</summary>
    private static HashObject CallBack(Call call)
    {
        var march = Named(call, "mid");
        // An army that stays, or is on its way home already, passes. For the latter nothing
        // changes, and its times are told as they are.
        if (march.Status != MarchStatus.DEFENDING && !march.GoesHome) throw new Refusal(Refusal.NotNow, "Who is on the way can't be called back.");
        if (march.GoesHome) { }         // as is wanted: gatherers may have been ready in that second
        else if (march.Type == Deployed.Type) OutpostHost.CallBack(call, march);
        else Marches.GoHome(call.Turn, march);
        return Tree.Of(("returnUnixTime", march.Home), ("destinationUnixTime", march.Arrival));
    }

    private static HashObject Hurry(Call call)
    {
        var march = Named(call, "mid");
        // End is 0 for armies that stay and for rallies, so they are refused here too, before an
        // item is used up.
        if (End(march) <= call.Now) throw new Refusal(Refusal.Over, "It is there already.");
        return Tree.Of(("neweta", Hurry(call.Turn, march, Hourglass.UseOnMarch(call, call.Form.Int("iid"), End(march)))));
    }

    /// <summary>When it is there; 0 for those who stay, and for rallies, which have orders of their own.</summary>
    internal static long End(Outgoing march) => Rallies.Is(march.Type) ? 0 : march.GoesHome ? march.Home : march.Status == MarchStatus.OUTBOUND ? march.Arrival : 0;

    /// <summary>How long the march in question is still on its way; null when it is not.</summary>
    private static long? Left(Call call) => Outgoing.Of(call.Player, call.Form.Int("mid")) is { } march && End(march) > call.Now ? End(march) - call.Now : null;

    /// <summary>Lets a march arrive so many seconds earlier. One on its way out will be earlier at home, too.</summary>
    internal static long Hurry(Turn turn, Outgoing march, long seconds)
    {
        // On the way home this is the one time that still counts. On the way out all three times
        // move alike, which keeps the length of the way back: arrival 1000 and return 1600,
        // hurried by 200, become 800 and 1400, still 600 apart.
        march.Record.Add(-seconds, "returnUnixTime");
        if (march.GoesHome) return march.Home;
        march.Record.Add(-seconds, "marchUnixTime");
        march.Record.Add(-seconds, "destinationUnixTime");
        // The event was planned for the old arrival, and Incoming holds that time as well; both
        // must follow the record.
        turn.Plan(Marches.Event, march.Id, march.Arrival);
        Incoming.Move(turn, march.Id, march.Arrival);
        return march.Arrival;
    }

    /// <summary>
    /// The two orders spell their coordinate fields differently, so the names are handed in. The
    /// check comes before the land is looked up.
    /// </summary>
    private static HashObject TellTile(Call call, string x, string y)
    {
        var (column, row) = (call.Form.Int(x), call.Form.Int(y));
        if (!Terrain.Has(column, row)) throw new Refusal(Refusal.BadRequest, "There is no such tile.");
        var tile = Land.At(call.Turn, column, row);
        return Tree.Of(("tileinfo", Tree.Of(("tileType", tile.Kind), ("tileUserId", tile.Ruler), ("tileLevel", tile.Level))),
            ("city", tile.Kind == Constant.TileType.CITY && tile.Ruler > 0 ? 1 : 0));
    }
}

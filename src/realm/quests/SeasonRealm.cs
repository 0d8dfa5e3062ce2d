/*
 * Answers the client's requests about the season and tells it the pass, tasks and map. Season
 * holds the state and the rules of drawing and opening; the handlers here check a request, move
 * items and then have Season change. Handlers get their season through Season.Of, whose first call
 * in a new month sends what the old season still owed and starts another. Points are an item:
 * Claim gives them, and Take spends them on places, which opens the way to their neighbours.
 */
namespace Highmarch.Realm;

/// <summary>The season: its tasks bring points, and these open places on its map. Only who has the pass takes part; what he does before that counts, too.</summary>
internal sealed class SeasonRealm : IArea
{
    /// <summary>
    /// In seconds, as it is added to the time of the last free exchange: one made at t allows the
    /// next from t + 28800 on.
    /// </summary>
    internal const int ColdTime = 8 * Hour;
    private const int Pass = Constant.ItemId.SeasonPass, Free = 1, ForItem = 2;
    private const int Point = Constant.PassMission.ApItemId, Exchange = Constant.PassMission.RefreshRandomQuestItemId;

    public void Open(Endpoints at)
    {
        at.AddSeed((call, seed) =>
        {
            var season = Of(call);
            // Must come before the tasks are told below, as it may remove some of them or put
            // others in their place.
            season.DropImpossible();
            (seed["SEASON_PASS_ITEM"], seed["seasonColdTime"], seed["seasonPassEvent"]) = (new(Pass), new(ColdTime), Tell(season));
            (seed["seasonMap"], seed["passMission"]) = (season.Map, Tasks(season));
        });
        at.AddNews("seasonPassEvent", call => Tell(Of(call)));
        at.AddNews("passMission", call => Tasks(Of(call)));
        // Asks for no pass, so progress gathers without one and can be claimed once the pass is
        // there. The first deed of a month already counts for the new season.
        at.AddDeed((turn, player, deed, what, level, count) => Season.Of(turn, player).Count(deed, what, level, count));
        at.AddOwed(Season.Unclaimed);
        // A grown ruler has some of it behind him.
        at.AddStart("season", (turn, player) =>
        {
            var season = Season.Of(turn, player);
            season.HasPass = true;
            // Season.Take neither checks the state of a place nor spends points, so the order has
            // to make sense by itself: 50 is open from the start and opens 51, 39 and 49, and 40
            // lies between 39 and 41, above 51.
            foreach (var place in (int[])[50, 51, 39, 40, 49]) season.Take(place);
            foreach (var deed in (Deed[])[Deed.Build, Deed.Train, Deed.Victory, Deed.Gather]) season.Count(deed, 0, 0, 40);
            player.GiveItem(Point, 200);
        }, demo: true);
        at.Add("getSeasonTaskDetail.php", call => Tree.Of(("tasks", Tree.Copy(Of(call).Tasks)), ("seasonRefreshTime", Of(call).Exchanged)));
        at.Add("claimPassPoint.php", Claim);
        at.Add("refreshSeasonTask.php", Refresh);
        at.Add("unlockMapReward.php", Take);
        at.Add("getSeasonFinalReward.php", call =>
        {
            var season = WithPass(call);
            // The mark for the box also keeps Season.Unclaimed from sending a second one when the
            // season ends.
            if (!season.IsComplete || season.HasBox) throw new Refusal(Refusal.NotNow, "The chest is for those who have all places, once.");
            season.HasBox = true;
            call.Player.GiveItem(Season.Box, 1);
            return Tree.Of(("rewards", Season.Box));
        });
        at.Add("unlockPass.php", call =>
        {
            var season = Of(call);
            if (season.HasPass || call.Form.Int("iid") != Pass) throw new Refusal(Refusal.NotNow, "The pass is there already, or this is none.");
            call.Player.SpendItem(Pass);
            season.HasPass = true;
            return Tree.Of(("seasonMap", season.Map));
        });
    }

    private static Season Of(Call call) => Season.Of(call.Turn, call.Player);

    /// <summary>
    /// A new season's record holds no pass, so last month's does not carry over: the check is made
    /// on the season that Of returns, after any change of month.
    /// </summary>
    private static Season WithPass(Call call) =>
        Of(call) is { HasPass: true } season ? season : throw new Refusal(Refusal.Over, "The season's pass is missing.");

    private static HashObject Tell(Season season) =>
        Tree.Of(("unlockPass", season.HasPass), ("endTime", season.End), ("rewards", Season.Box), ("claimFinalReward", season.HasBox ? 1 : 0));

    /// <summary>The button of the season lights up for points that wait: not for those that only the pass would bring.</summary>
    private static HashObject Tasks(Season season) => season.HasPass ? Tree.Copy(season.Tasks) : new();

    private static HashObject Claim(Call call)
    {
        var season = WithPass(call);
        var task = season.Task(call.Form.Int("taskId"));
        if (!Season.IsDone(task) || task.Int("claimStatus") == 1) throw new Refusal(Refusal.NotNow, "This task is not done, or was claimed.");
        var points = task.Int("point");
        call.Player.GiveItem(Point, points);
        // A chance task can't be claimed twice because Replace takes it off the list. The new one
        // is drawn while the old one is still there, and so is of another kind.
        if (Season.IsRandom(task)) return Tree.Of(("point", points), ("newTask", season.Replace(task)));
        // A milestone stays on the list, and this mark alone bars a second claim and keeps its
        // points out of Season.Unclaimed.
        task.Set(1, "claimStatus");
        return Tree.Of(("point", points));
    }

    /// <summary>Exchanges a task for another one. Once in a while that costs nothing.</summary>
    private static HashObject Refresh(Call call)
    {
        var season = WithPass(call);       // a new season's tasks bear the numbers of the old one's
        var task = season.Task(call.Form.Int("taskId"));
        if (!Season.IsRandom(task)) throw new Refusal(Refusal.BadRequest, "Milestones stay.");
        // Replace would drop the task together with the points that it has earned.
        if (Season.IsDone(task)) throw new Refusal(Refusal.Over, "This task was done meanwhile: its points wait.");
        switch (call.Form.Int("type"))
        {
            // A free exchange that comes too early fails this condition and falls to the default,
            // which refuses it. Paying with the item leaves the waiting time as it was.
            case Free when call.Now >= season.Exchanged + ColdTime: season.Exchanged = call.Now; break;
            case ForItem: call.Player.SpendItem(Exchange); break;
            default: throw new Refusal(Refusal.NotNow, "Tasks can't be exchanged for nothing yet.");
        }
        return Tree.Of(("newTask", season.Replace(task)), ("seasonRefreshTime", season.Exchanged));
    }

    private static HashObject Take(Call call)
    {
        var (season, place) = (WithPass(call), call.Form.Int("lid"));
        // Closed and taken places are both refused, so a place is paid for and rewarded once in a
        // season.
        if (season.StateOf(place) != Season.Open || call.Realm.Tables.Get<GDS_SeasonPassMap>().GetItemById(place) is not { } row)
            throw new Refusal(Refusal.NotNow, "No way leads there now.");
        call.Player.SpendItem(Point, row.COST);
        foreach (var reward in Cells.Pairs(row.REWARD, ';')) call.Player.GiveItem(Cells.Int(reward.Key), reward.Number);
        return Tree.Of(("locationIds", season.Take(place)));
    }
}

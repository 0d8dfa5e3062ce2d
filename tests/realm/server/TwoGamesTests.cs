/*
 * Plays two game clients, one and two, against a single realm and compares what each of them
 * shows, or what a client shows with what the realm holds. A test prepares rulers and land through
 * realm.Realm.Do, acts through the client's own singletons, and waits with Until, because news
 * reaches each client in its own time. Bare calls to those singletons follow a call on the game
 * they are meant for, so the order of the lines counts. Three tests restart the realm midway, so
 * what they compare afterwards has outlived a restart.
 */
using Highmarch.Client;
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm.Tests;

/// <summary>Two whole clients on one realm, which is restarted while they play: what one sees agrees with what the other sees.</summary>
public sealed class TwoGamesTests : TwoGames
{
    private const int Second = 201;      // his city

    /// <summary>The clients play on without a realm for a while.</summary>
    private void RestartRealm() => realm.Restart(() => one.Play(15));

    /// <summary>The clocks differ by a second or two.</summary>
    private static bool IsSame(long time, long other) => Math.Abs(time - other) <= 2;

    /// <summary>The first ruler sends a march.</summary>
    private void Send(int type, int x, int y, Action<MarchDataManager> fill)
    {
        Compose(one, new((x, y), type), fill);
        // Returns only when a march of this type is out, so callers may use Out(type) at once. The
        // agreement stands inside the condition because it is not known at which look the question
        // will be up.
        one.Until("the march", () =>
        {
            one.Agree();        // to the end of his own protection
            return Out(type) != null;
        });
    }

    /// <summary>How the fight between the two went, as a client has stored it.</summary>
    private static string? Fight()
    {
        // The callback fills this before the return, or it stays null. Callers therefore ask again
        // through Until and take null for "not yet told".
        string? told = null;
        // Winner, fight and loot are joined into one text, so a single comparison of two clients
        // covers all three. Only an attack by "Ruler" on ruler 2 counts, and the first such row is
        // taken.
        Message.Instance.ShowReportList(1, rows => told = rows.OfType<HashObject>().Where(row => row.Int("marchtype") == MarchType.ATTACK && row.Int("defid") == 2 && row.Text("atknm") == "Ruler")
            .Select(row => string.Join(' ', new[] { "winner", "fght", "loot" }.Select(part => ReplyText.Of(row.At("boxContent", part)!)))).FirstOrDefault(), null, true);
        return told;
    }

    [Fact]
    public void AnAttackIsSeenAlikeByBothSides()
    {
        // An expiry at 0 lies long in the past, so the second ruler can be attacked.
        realm.Realm.Do(turn => turn.Player(2)!.Seed.Set(0, "player", "beginnerProtectionExpireUnixTime"));
        // Counts the second ruler's troops that are away at the war. It is taken before and after
        // the attack, and must be above 0 at first, or the equality at the end would prove
        // nothing.
        int AtWar() => two.Sees(() => March.Instance.getMarchListByFilter(march => march.marchType == MarchType.AVA_SENDTROOP).Sum(march => march.unitTotalReturn));
        var atWar = AtWar();
        Assert.True(atWar > 0);
        var city = realm.Realm.Players.Find(2)!.City(Second).Entry;
        Send(MarchType.ATTACK, city.Int("a2"), city.Int("a3"), march =>
        {
            march.item_general_data = march.generalList[0];
            foreach (var troop in march.troopList.Take(4)) troop.selectNum = 1000;
        });
        var arrival = one.Sees(() => Out(MarchType.ATTACK)!.endTime);
        // Reads the variable arrival, not a copy of it: once the hurried time is stored there, the
        // same check looks for the new time.
        bool IsWarned() => Watchtower.Instance.GetAttackList().Exists(attack => IsSame(attack.endTime, arrival));
        two.Until("the warning, before neighbours are there", IsWarned, 4);
        arrival = realm.Realm.Do(turn => MarchRealm.Hurry(turn, Outgoing.Find(turn, Outgoing.All(turn.Player(1)!).Single(march => march.Type == MarchType.ATTACK).Id)!, 5));
        two.Until("his haste", IsWarned, 4);

        // The march is still to be settled or reported when the realm goes down, so both reports
        // must come out right across the restart.
        RestartRealm();
        one.Until("the attacker's report", () => Fight() != null, 600);
        two.Until("the defender's report", () => Fight() != null);
        Assert.Equal(one.Sees(Fight), two.Sees(Fight));
        two.Until("nobody on his way", () => !IsWarned());
        Assert.Equal(atWar, AtWar());       // who is at the outpost of the war doesn't fight at home
        Assert.Empty(one.Faults.Concat(two.Faults));
    }

    /// <summary>He lives in peace, and has seen land that is nobody's. Another ruler takes it while he chooses his troops.</summary>
    [Fact]
    public void NobodyEndsHisPeaceForLandThatWasFreeWhenHeLooked()
    {
        // Picks the first free level 1 woods or hills around the first ruler's city 101; First
        // throws if there is none.
        var land = realm.Realm.Do(turn =>
        {
            turn.Player(2)!.Seed.Set(0, "player", "beginnerProtectionExpireUnixTime");
            var home = turn.Player(1)!.City(101).Entry;
            return Land.Around(home.Int("a2"), home.Int("a3"), 40).Select(place => Land.At(turn, place.X, place.Y))
                .First(spot => spot is { Ruler: 0, Left: 0, Mark: 0, Boss: 0, Level: 1, Kind: Constant.TileType.WOODS or Constant.TileType.HILLS });
        });
        // Compose is used without Send, which would wait for a march that must not set out here.
        Compose(one, new((land.X, land.Y), MarchType.ATTACK), march =>
        {
            march.item_general_data = march.generalList[0];
            foreach (var troop in march.troopList.Take(4)) troop.selectNum = 1000;
            // Runs while the march is being filled in: the client has already seen the land as
            // free, but the realm gives it to ruler 2 before the order arrives.
            realm.Realm.Do(turn => Land.Take(turn, land, 2, Second));
        });
        one.Until("why they stay at home", ErrorMgr.Instance.IsShowError, 5);
        // The refusal must be the expected one, and ruler 1 must still have his protection after
        // it.
        Assert.Equal((Datas.getArString("Error.err_206"), true), (ErrorMgr.Instance.m_errorDialog.errorMsg!.txt, realm.Realm.Do(turn => Rulers.IsProtected(turn, 1))));
        Assert.Null(Out(MarchType.ATTACK));
    }

    [Fact]
    public void MembersSeeTheSameOfWhatTheyDoForEachOther()
    {
        var band = one.Sees(() => Alliance.Instance.MyAllianceId());
        two.Do(() => Alliance.Instance.reqLeaveAlliance(null));
        // The leave has to be through before he asks to join again, or the wait for the old
        // alliance's number would be met at once.
        two.Until("the leave", () => Alliance.Instance.MyAllianceId() == 0);
        VeskNet.reqJoinAlliance("", band, "", null);
        two.Until("the new alliance", () => Alliance.Instance.MyAllianceId() == band);
        RestartRealm();

        // Recording starts before the message is sent, so that its first drawing can't be missed.
        one.Stage.Gui!.Recording = true;
        two.Do(() => VeskNet.reqSendChat([ChatMenu.ChatDataTypeAlliance, -5, "", "Who is awake?", 1, "", Datas.Instance.worldid()], null, null));
        one.Until("what he says", () => one.Stage.Gui.Drawn.Any(it => it.Text.Contains("Who is awake?", StringComparison.Ordinal)));
        one.Stage.Gui.Recording = false;
        Message.SendMessage(realm.Realm.Players.Find(2)!.Name, "From the north", "Shall we hunt together?", null);
        two.Until("the letter", () => Letters().Contains("From the north"));

        // This object is kept: the help shows in its own help_cur and endTime, which are then
        // compared with the realm's queue.
        var study = Research.Instance.getItemAtQueue(0, Second)!;
        Alliance.Instance.reqAllianceHelp(study, null);
        two.Play(1);
        one.Do(() => VeskNet.reqGiveHelp([2, Second, 2, study.id, study.level, study.id]));
        two.Until("help", () => study.help_cur > 0);
        Assert.True(IsSame(study.endTime, realm.Realm.Players.Find(2)!.Seed.Long("queue_tch", $"city{Second}", "a0", "a3")));

        Assert.Empty(one.Faults.Concat(two.Faults));
    }

    /// <summary>Goods for a member turn back when their ruler leaves the alliance: he sees them at home when they are.</summary>
    [Fact]
    public void GoodsThatTurnBackComeHomeInTime()
    {
        // Takes the member's first place that lies farthest from (400, 400), counted along both
        // axes: (410, 385) is 10 + 15 = 25 away.
        var far = realm.Realm.Do(turn => Bands.Members(turn, Bands.Of(turn, 1).Band).Select(member => Rulers.Find(turn, member)!).Where(ruler => ruler.Places.Count > 0)
            .Select(ruler => ruler.Places[0]).MaxBy(place => Math.Abs(place.X - 400) + Math.Abs(place.Y - 400)))!;
        Send(MarchType.TRANSPORT, far.X, far.Y, march =>
        {
            march.troopList.First(troop => troop.typeId == 1).selectNum = 100;
            march.resourceList[0].selectNum = 1000;
        });
        var march = Out(MarchType.TRANSPORT)!;
        // Noted before he leaves the alliance, since the march has other times once it turns back.
        var (start, arrival, planned) = (march.startTime, march.endTime, march.returnUnixTime);
        // With a start at 1000 and an arrival at 1400 this waits until the clock is past 1300.
        one.Until("the last part of the way", () => GameMain.unixtime > start + (arrival - start) * 3 / 4, 900);
        Alliance.Instance.reqLeaveAlliance(null);
        one.Until("the way back", () => Out(MarchType.TRANSPORT) is { marchStatus: MarchStatus.RETURNING });
        var home = Out(MarchType.TRANSPORT)!.endTime;
        // On the way back endTime is the time of coming home, and it must match the realm's to the
        // second.
        Assert.Equal(realm.Realm.Do(turn => Outgoing.All(turn.Player(1)!).Single(march => march.Type == MarchType.TRANSPORT).Home), home);
        Assert.True(home < planned, "He has turned back on his way.");
    }

    [Fact]
    public void BothSidesOfAWarReadTheSameScores()
    {
        Meet();
        foreach (var game in Both) Enter(game);
        RestartRealm();
        one.Until("the same scores", () =>
        {
            var (ours, theirs) = one.Sees(() => (GameMain.Ava.AvaScoreStats.UserScore, GameMain.Ava.AvaScoreStats.EnemyScore));
            // One side's own score is the other's enemy score: if one reads (30, 20), two must
            // read (20, 30). Scores of 0 don't count, and a change between the two readings only
            // means another try.
            return ours > 0 && theirs > 0 && (theirs, ours) == two.Sees(() => (GameMain.Ava.AvaScoreStats.UserScore, GameMain.Ava.AvaScoreStats.EnemyScore));
        }, 200);
        Assert.Empty(one.Faults.Concat(two.Faults));
    }

    private static List<string> Letters()
    {
        // Filled by the callback; if no rows have come yet the list is empty, and the caller's
        // Until asks again.
        List<string> subjects = [];
        Message.Instance.ShowList("inbox", 1, (_, rows) => subjects.AddRange(rows.OfType<HashObject>().Select(row => row.Text("subject"))), true, null, false, true);
        return subjects;
    }
}

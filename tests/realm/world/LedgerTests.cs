/*
 * Checks that what an absent ruler has won reaches him as one letter, in the world where he plays
 * when he is back. A table gives for each letter's subject an action that lets him win and returns
 * the second after which the prize is due. The tests run such an action, pass the clock beyond
 * that second and count the letters with the subject. A change of world is first noted under
 * "moves" in his own data and carried out by Worlds.Lead or a new signup. Contests have to be
 * running before anything can be won in them, so the clock is first advanced until AllRuns holds.
 */
using Highmarch.Client;
using Kind = Highmarch.Rules.Constant.EventCenter.GameEventType;

namespace Highmarch.Realm.Tests;

/// <summary>Something has ended, and the ruler is gone before he has claimed what he has won: he finds it once, wherever he comes back, however late.</summary>
public sealed class LedgerTests : IDisposable
{
    private const int Band = 191, Card = 900;
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    /// <summary>By the subject of the letter: how a ruler wins it, and the second at which it ends.</summary>
    private static readonly Dictionary<string, Func<Turn, Player, long>> kinds = new()
    {
        [CenterEvent.Of((int)Kind.TrainTroop).Name] = (turn, player) =>
        {
            // The second returned is already a minute after the round's end, and the callers add
            // sixty more.
            var round = EventCalendar.Of((int)Kind.TrainTroop, turn.Now);
            Standing.In(turn, player, round).Points = 1_000_000;
            return round.End + 60;
        },
        ["The wheel of fortune"] = (turn, player) =>
        {
            var wheel = WheelPlay.Of(turn, player);
            wheel.Points = 1_000_000;
            return wheel.Round.End;
        },
        [TournamentLife.PrizesSubject] = (turn, player) =>
        {
            Tournament.Of(turn).Give(player.Id, 1_000_000);
            return Tournament.Of(turn).Round.End;
        },
        ["The great beast"] = (turn, player) =>
        {
            // Null while no beast is there, which is why the tests wait for AllRuns before they
            // use this entry.
            var boss = WorldBoss.Now(turn)!;
            boss.Strike(turn, new(turn.Now, player.Id, 1, 1, 1000));
            // The blow is entered on the beast and on its board, and as one that did not kill, so
            // the round goes on to its own end.
            WorldBossBoard.Struck(turn, player, boss, killed: false);
            return boss.Home.End;
        },
        ["The dungeon's prizes"] = (turn, player) =>
        {
            // The dungeon belongs to an alliance, so he has to be in the band before its dungeon
            // is opened.
            Bands.Join(turn, player.Id, Band);
            var dungeon = Dungeon.Of(turn, Band);
            dungeon.Visitors.Set(1_000_000, Text(player.Id), "harm");
            // His harm was written straight into the record without a fight, so it is also noted
            // by hand that he expects a prize of this round.
            DungeonPrizes.Expect(turn, player.Id, dungeon.Round);
            return dungeon.Round.End;
        },
        ["The season's prize"] = (turn, player) =>
        {
            Bands.Join(turn, player.Id, Band);
            var season = WarStandings.Of(turn).Number;
            // The points count for the first war of the season. With n wars in a season, season 3
            // begins with war 3n and is over when war 4n is being prepared, which is the second
            // returned below.
            RulerScores.Earn(player, Band, season * WarStandings.WarsInSeason, 6000);
            SeasonLeagues.Expect(turn, player.Id);
            return WarCalendar.Of(turn, WarCalendar.East, (season + 1) * WarStandings.WarsInSeason).Prepare;
        },
        ["Your prize of the last war"] = (turn, player) =>
        {
            Bands.Join(turn, player.Id, Band);
            var times = War.Times(turn, player.Id);
            // If his present war is a great one, the result is kept for the next act in the same
            // region instead.
            WarResults.Keep(turn, player, Band, times.IsGreat ? WarCalendar.Of(turn, times.Region, times.ActId + 1) : times, null);
            // The result is there at once, so there is no end to wait for beyond the caller's
            // sixty seconds.
            return turn.Now;
        },
        ["The mist gives back"] = (turn, player) =>
        {
            var mist = new Expedition(turn, player);
            mist.Begin(withTicket: true);
            mist.Now.Set(5000, "earned");
            // The expedition itself ends here, but what it earned is due only when the round is
            // over.
            mist.End();
            return mist.RoundEnd;
        },
        ["The season is over"] = (turn, player) =>
        {
            // The pass is there before the thousand deeds are counted. The month's letter, next in
            // the table, shares this season's end but needs neither pass nor deeds.
            Season.Of(turn, player).HasPass = true;
            Deeds.Done(turn, player, Deed.Build, count: 1000);
            return Season.Of(turn, player).End;
        },
        ["The month is over"] = (turn, player) => Season.Of(turn, player).End,
        ["Your welcome week is over"] = (turn, player) =>
        {
            // Dated eight days back before the login is counted, so that the login meets an
            // absence of more than a week. The week that then ends starts now.
            player.Own.Set(turn.Now - 8 * Day, "return", "seen");
            Deeds.Done(turn, player, Deed.Login);
            return turn.Now + Week;
        },
        ["Your steward's carts"] = (turn, player) =>
        {
            CardRealm.Begin(turn, player, Card);
            return turn.Now + 2 * Hour;
        },
    };

    /// <summary>
    /// Twelve subjects, each for a ruler who stays and for one who moves, make 24 cases.
    /// </summary>
    public static IEnumerable<object[]> Kinds => from kind in kinds.Keys from moves in (bool[])[false, true] select new object[] { kind, moves };

    [Theory]
    [MemberData(nameof(Kinds))]
    public async Task WhatHasEndedIsPaidOnce(string subject, bool moves)
    {
        var (ruler, other) = (await test.Ruler(), await test.Ruler("device-two"));
        while (!test.Realm.Do(AllRuns)) test.Clock.Pass(600);
        var end = test.Realm.Do(turn => kinds[subject](turn, turn.Player(1)!));
        test.Clock.Pass(end + 60 - test.Realm.Now);
        // The move is only noted here and happens when he signs up again. If he stays, 31 days go
        // by in which only the other ruler sends requests, so the world runs on without the
        // winner.
        if (moves) test.Change(player => player.Own.Set(2, "moves"));
        else
            for (var day = 0; day < 31; day++, test.Clock.Pass(Day)) await other.Ask("updateSeed.php");
        // Without a world the client begins as after a fresh start, and the signup tells it where
        // it now belongs.
        ruler.World = "";
        await ruler.Ask("getServerTime.php");
        ruler.World = _Global.GetString((await ruler.Ask("signup.php")).At("worldid", "a0"));
        var here = test.Realm.Worlds.At(moves ? 2 : 1);
        Assert.Equal($"{here.Number}", ruler.World);
        if (moves) test.Clock.Pass(2 * Day);        // what he could still have claimed
        await ruler.Ask("getSeed.php");
        // Two looks an hour apart: a prize paid a second time would make a second letter and fail
        // the Single below.
        for (var looks = 0; looks < 2; looks++, test.Clock.Pass(Hour)) await ruler.Ask("updateSeed.php");

        var letter = Assert.Single(here.Do(turn => Mail.Box(turn, 1, Mail.Inbox).Children()), letter => letter.Value.Text("subject") == subject).Value;
        Assert.NotEmpty(letter.Children("itemRewards"));
        Assert.Equal(0, (await ruler.Ask("claimMessageRewards.php", ("messageId", letter.Int("messageId")), ("isSysbox", 0))).Int("error_code"));
        // The world where he does not play may keep nothing for him in its ledger, or he could be
        // paid there again.
        Assert.Empty(test.Realm.Worlds.At(moves ? 1 : 2).Do(turn => turn.File(Ledger.Folder + "1").Children()));
    }

    public static IEnumerable<object[]> Late =>
        from subject in (string[])[TournamentLife.PrizesSubject, "The great beast", "The dungeon's prizes", "The season's prize"]
        from looksBack in (bool[])[false, true]
        select new object[] { subject, looksBack };

    /// <summary>It still runs when he moves; afterwards his prize is sent after him, also when a young ruler of his plays there by then.</summary>
    [Theory]
    [MemberData(nameof(Late))]
    public async Task WhatEndsInAWorldThatHeHasLeftIsPaidWhereHePlays(string subject, bool looksBack)
    {
        var ruler = await test.Ruler();
        while (!test.Realm.Do(AllRuns)) test.Clock.Pass(600);
        var end = test.Realm.Do(turn =>
        {
            // The move is noted in the same turn in which he wins, but he is still in the first
            // world until Lead is called.
            turn.Player(1)!.Own.Set(2, "moves");
            return kinds[subject](turn, turn.Player(1)!);
        });
        // Asked from world 1, Lead carries out the move and answers with world 2, where he plays
        // from now on.
        Assert.Equal(2, test.Realm.Worlds.Lead(1, 1));
        if (looksBack) await LookBack();
        test.Clock.Pass(end + 60 - test.Realm.Now);
        // Once before the end and once after it: the young ruler in the old world has the same
        // number, and must not get the letter.
        if (looksBack) await LookBack();
        test.Realm.Worlds.Lead(1, 3);       // a look into a third world brings nothing there
        // Delivered twice on purpose. The second time must find nothing left to send, so there is
        // still a single letter.
        for (var times = 0; times < 2; times++)
        {
            Assert.Equal(2, test.Realm.Worlds.Lead(1, 2));
            test.Realm.Worlds.At(2).Do(turn =>
            {
                Ledger.Deliver(turn, turn.Player(1)!);
                Assert.NotEmpty(Assert.Single(Mail.Box(turn, 1, Mail.Inbox).Children(), letter => letter.Value.Text("subject") == subject).Value.Children("itemRewards"));
            });
        }

        async Task LookBack()
        {
            ruler.World = "";
            await ruler.Ask("getServerTime.php");
            await ruler.Ask("signup.php", ("worldid", 1));
            ruler.World = "1";
            await ruler.Ask("updateSeed.php");
            Assert.Empty(test.Letters(subject));
        }
    }

    /// <summary>Half of those who fell in a tournament, which is not over yet when he moves.</summary>
    [Fact]
    public async Task FallenComeHomeToAnotherWorld()
    {
        await test.Ruler();
        var end = test.Realm.Now + Hour;
        test.Change(player =>
        {
            // In city 101, 200 of unit 5 have fallen, and the round ends in an hour.
            player.Own["tournamentLost"] = Tree.Of(("101", Tree.Of(("5", 200))), ("round", end));
            player.Own.Set(2, "moves");
        });
        Assert.Equal(2, test.Realm.Worlds.Lead(1, 1));
        // Counted after the move, because the men are to come home to the city in world 2.
        var before = Militia();
        test.Clock.Pass(Hour + 1);
        // Half of 200 is 100. The second count shows that another look does not bring them home
        // again.
        Assert.Equal((before + 100, before + 100), (Militia(), Militia()));

        long Militia() => test.Realm.Worlds.At(2).Do(turn => turn.Player(1)!.Seed.Long("units", "city101", "unt5"));
    }

    /// <summary>He won it in a world that he had left, and comes back to it with all that he has elsewhere.</summary>
    [Fact]
    public async Task WhoComesBackFindsWhatHeHasWonThere()
    {
        await test.Ruler();
        test.Change(player => player.Own.Set(2, "moves"));
        Assert.Equal(2, test.Realm.Worlds.Lead(1, 1));
        // Noted in world 1 while he plays in world 2. No time is passed in this test, so the
        // letter has to be there as soon as he is led back.
        test.Realm.Do(turn => Ledger.Note(turn, 1, "hunt", turn.Now + Hour, "A prize", "Well fought!", [(3, 2)]));
        test.Realm.Worlds.At(2).Do(turn => turn.Player(1)!.Own.Set(1, "moves"));
        Assert.Equal(1, test.Realm.Worlds.Lead(1, 2));
        Assert.Single(test.Letters("A prize"));
    }

    /// <summary>He is away for a while in the middle of it, and looks in there once.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoIsBackBeforeItEndsIsPaidThere(bool looksBack)
    {
        var ruler = await test.Ruler();
        while (!test.Realm.Do(AllRuns)) test.Clock.Pass(600);
        var end = test.Realm.Do(turn => kinds[TournamentLife.PrizesSubject](turn, turn.Player(1)!));
        test.Change(player => player.Own.Set(2, "moves"));
        Assert.Equal(2, test.Realm.Worlds.Lead(1, 1));
        if (looksBack) await ruler.Ask("signup.php", ("worldid", 1));
        test.Realm.Worlds.At(2).Do(turn => turn.Player(1)!.Own.Set(1, "moves"));
        Assert.Equal(1, test.Realm.Worlds.Lead(1, 2));
        // Thirty days beyond the end, counted from the present second whatever the moves before it
        // took.
        test.Clock.Pass(end + 30 * Day - test.Realm.Now);
        Assert.Equal(1, test.Realm.Worlds.Lead(1, 1));
        test.Realm.Do(turn => Ledger.Deliver(turn, turn.Player(1)!));
        Assert.Single(test.Letters(TournamentLife.PrizesSubject));
    }

    /// <summary>
    /// Needs a moment at which all four contests are open together. The callers step forward by 600
    /// seconds until there is one, and would loop without end if there were none.
    /// </summary>
    private static bool AllRuns(Turn turn) => WorldBoss.Now(turn) != null && Tournament.Of(turn).Runs && DungeonRound.Now(turn).IsOpen(turn.Now)
        && EventCalendar.Of((int)Kind.TrainTroop, turn.Now).Runs(turn.Now);

    /// <summary>He had not opened his letters yet. Who comes by each day could have: his are too old after ten days.</summary>
    [Theory]
    [InlineData(40 * Day, 1, 2)]
    [InlineData(Day / 2, 24, 0)]
    public async Task GiftsOfLettersOutlastAnAbsence(int pause, int visits, int gifts)
    {
        var ruler = await test.Ruler();
        await ruler.Ask("updateSeed.php");
        test.Realm.Do(turn => Mail.Send(turn, 0, 1, "A gift", "", new Dictionary<int, long> { [5] = 2 }));
        // One visit after 40 days finds the letter outdated, and its two gifts come in a new one.
        // With 24 visits half a day apart twelve days pass as well, but he could have taken them
        // himself, so he gets none.
        for (; visits > 0; visits--)
        {
            test.Clock.Pass(pause);
            await ruler.Ask("updateSeed.php");
        }
        // One visit more than the loop makes: gifts sent twice would add up to four.
        await ruler.Ask("updateSeed.php");
        Assert.Equal(gifts, test.Letters("Gifts that still waited").Sum(letter => letter.Long("itemRewards", "5")));
    }
}

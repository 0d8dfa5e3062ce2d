using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The realm has slept, and more rulers wait for their prizes than one look sees to.</summary>
public sealed class ManyPrizesTests : IDisposable
{
    private const int Many = 60;
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    private async Task<TestClient> Rulers()
    {
        var last = await test.Ruler();
        for (var i = 2; i <= Many; i++) last = await test.Ruler($"device-{i}");
        return last;
    }

    private int Letters(int ruler, string subject) => test.Realm.Do(turn => Mail.Box(turn, ruler, "inbox").Children().Count(letter => letter.Value.Text("subject") == subject));

    [Fact]
    public async Task WhoComesHomeFromTheMistAgainHasGotHisLastPrizeBefore()
    {
        var last = await Rulers();
        test.Realm.Do(turn =>
        {
            for (var ruler = 1; ruler <= Many; ruler++) Return(new(turn, turn.Player(ruler)!));
            new Expedition(turn, turn.Player(Many)!).Begin(withTicket: false);
        });
        test.Clock.Pass(Expedition.RoundSeconds);
        Assert.Equal(0, (await last.Ask("settlement.php")).Int("error_code"));
        Assert.Equal(1, Letters(Many, "The mist gives back"));

        static void Return(Expedition mist)
        {
            mist.Begin(withTicket: true);
            mist.Now.Set(5000, "earned");
            mist.End();
        }
    }

    [Fact]
    public async Task ANewTournamentDoesNotTakeThePrizesOfAnOldOne()
    {
        await Rulers();
        var round = EventCalendar.Of(EventCalendar.Tournament, test.Realm.Now + 4 * Hour);
        test.Clock.Pass(round.Start + 60 - test.Realm.Now);
        test.Realm.Do(turn =>
        {
            for (var ruler = 1; ruler <= Many; ruler++) Tournament.Of(turn).Give(ruler, 1_000_000);
        });
        test.Clock.Pass(3 * 4 * Hour);
        test.Realm.Do(turn => Tournament.Of(turn).Give(1, 1));
        for (var looks = 0; looks < 2; looks++) test.Realm.Beat();
        Assert.All(Enumerable.Range(1, Many), ruler => Assert.Equal(1, Letters(ruler, TournamentLife.PrizesSubject)));
    }

    [Fact]
    public async Task PrizesOfAWarComeByAndByAndFirstToWhoeverAsks()
    {
        var last = await Rulers();
        test.Realm.Do(turn =>
        {
            for (var ruler = 1; ruler <= Many; ruler++)
            {
                turn.Player(ruler)!.Own["war"] = Tree.Of(("taken", 0), ("items", Tree.Of(("1003", 3))));
                turn.Plan(WarResults.MailEvent, ruler, turn.Now + 10);
            }
        });
        test.Clock.Pass(20);
        await last.Ask("updateSeed.php");
        Assert.Equal(Many - 51, test.Realm.Events.File.Tree.Children(WarResults.MailEvent).Count);
        Assert.Equal(1, Letters(Many, "Your prize of the last war"));
    }

    /// <summary>The realm has slept until nobody would know the results any more: all get their prizes, but nobody waits for all.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhatIsForgottenIsPaidByAndBy(bool ofTheDungeon)
    {
        const int Band = 191;
        var last = await Rulers();
        var (end, subject) = (0L, ofTheDungeon ? "The dungeon's prizes" : "The season's prize");
        test.Realm.Do(turn =>
        {
            var season = WarStandings.Of(turn).Number;
            for (var ruler = 1; ruler <= Many; ruler++)
            {
                Bands.Join(turn, ruler, Band);
                if (ofTheDungeon)
                {
                    Dungeon.Of(turn, Band).Visitors.Set(1_000_000_000 + ruler, Text(ruler), "harm");
                    DungeonPrizes.Expect(turn, ruler, DungeonRound.Now(turn));
                }
                else
                {
                    RulerScores.Earn(turn.Player(ruler)!, Band, season * WarStandings.WarsInSeason, 6000);
                    SeasonLeagues.Expect(turn, ruler);
                }
            }
            end = ofTheDungeon ? DungeonRound.Now(turn).Forgotten : WarCalendar.Of(turn, WarCalendar.East, (season + 2) * WarStandings.WarsInSeason).Prepare;
        });
        var (kind, letters) = ofTheDungeon ? (DungeonPrizes.Event, "dungeon letters") : ("season prize", "season letters");
        test.Clock.Pass(end - Hour / 4 - test.Realm.Now);
        test.Realm.Do(turn =>
        {
            // He is sent away between the note and the letter.
            test.Realm.Endpoints.Events[kind](turn, 1);
            Bands.Join(turn, 1, 0);
        });
        test.Clock.Pass(Hour);
        await last.Ask("updateSeed.php");
        Assert.Equal(Many - 51, test.Realm.Events.File.Tree.Children(letters).Count);
        test.Realm.Do(turn => Dungeon.Of(turn, Band));      // the next round takes the place of the old ones
        Assert.All(Enumerable.Range(1, Many), ruler => Assert.Equal(1, Letters(ruler, subject)));
    }

    /// <summary>Nobody has to ask: the realm does it by itself when it starts, also what one look leaves over.</summary>
    [Fact]
    public void WhatHasEndedWhileTheRealmWasStoppedIsItsOwnWork()
    {
        using var own = new TestRealm(options => options with { Beats = true });
        own.Realm.Do(turn =>
        {
            for (var ruler = 1; ruler <= Many; ruler++) turn.Plan(WarResults.MailEvent, ruler, turn.Now + 10);
        });
        var events = Path.Combine(own.Folder, "events.json");
        Assert.Contains(WarResults.MailEvent, File.ReadAllText(events));
        own.Restart(() => own.Clock.Pass(20));
        Assert.True(SpinWait.SpinUntil(() => !IsPlanned(), TimeSpan.FromSeconds(60)));

        bool IsPlanned()
        {
            try
            {
                return File.ReadAllText(events).Contains(WarResults.MailEvent);
            }
            catch (FileNotFoundException)       // nothing is planned any more
            {
                return false;
            }
        }
    }

    /// <summary>Nobody knows the results any more after that second, so all must have theirs before, but not all at once.</summary>
    [Fact]
    public void WhatIsForgottenSoonIsPaidOneByOneBefore()
    {
        var end = test.Realm.Now + Hour;
        test.Realm.Do(turn =>
        {
            for (var ruler = 1; ruler <= 3000; ruler++) turn.PlanBefore(DungeonPrizes.Event, ruler, end);
        });
        var seconds = test.Realm.Events.File.Tree.Children(DungeonPrizes.Event).GroupBy(it => it.Value.Long()).ToList();
        Assert.All(seconds, same => Assert.True(same.Key < end && same.Count() <= 2));
    }
}

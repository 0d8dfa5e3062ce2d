/*
 * Checks that sixty rulers get their prizes exactly once although the realm did nothing for a long
 * time. The tests sign the rulers up, let them earn something within a turn, move the clock past
 * the end, and then touch the realm in a way that could overwrite old results. The letters are
 * counted afterwards, so a lost prize and a double one both fail. The last test has a realm of its
 * own that beats by itself, and watches its file of planned events instead.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The realm has slept, and many rulers wait for their prizes.</summary>
public sealed class ManyPrizesTests : IDisposable
{
    private const int Many = 60;
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    /// <summary>
    /// Signs the rulers up one after another, as the tests address them by the numbers 1 to 60. The
    /// client returned belongs to the last one, number 60.
    /// </summary>
    private async Task<TestClient> Rulers()
    {
        var last = await test.Ruler();
        for (var i = 2; i <= Many; i++) last = await test.Ruler($"device-{i}");
        return last;
    }

    [Fact]
    public async Task WhoComesHomeFromTheMistAgainHasGotHisLastPrizeBefore()
    {
        var last = await Rulers();
        test.Realm.Do(turn =>
        {
            for (var ruler = 1; ruler <= Many; ruler++) Return(new(turn, turn.Player(ruler)!));
            // The last ruler sets out again in the same turn in which his first journey ended, so
            // that its prize is still open when the new one begins.
            new Expedition(turn, turn.Player(Many)!).Begin(withTicket: false);
        });
        test.Clock.Pass(Expedition.RoundSeconds);
        Assert.Equal(0, (await last.Ask("settlement.php")).Int("error_code"));
        Assert.Single(test.Letters("The mist gives back", Many));

        static void Return(Expedition mist)
        {
            mist.Begin(withTicket: true);
            // The gain is written between Begin and End, so that the journey ends with something
            // to pay.
            mist.Now.Set(5000, "earned");
            mist.End();
        }
    }

    [Fact]
    public async Task ANewTournamentDoesNotTakeThePrizesOfAnOldOne()
    {
        await Rulers();
        var round = EventCalendar.Of(EventCalendar.Tournament, test.Realm.Now + 4 * Hour);
        // Leads to 60 seconds after the start of the round. With a start at 10,000 and the time at
        // 3,000, the clock goes on by 7,060.
        test.Clock.Pass(round.Start + 60 - test.Realm.Now);
        test.Realm.Do(turn =>
        {
            for (var ruler = 1; ruler <= Many; ruler++) Tournament.Of(turn).Give(ruler, 1_000_000);
        });
        test.Clock.Pass(3 * 4 * Hour);
        // Twelve hours later a single point for ruler 1 calls for the tournament again, and this
        // must not wipe out the old standings before they are paid.
        test.Realm.Do(turn => Tournament.Of(turn).Give(1, 1));
        Assert.All(Enumerable.Range(1, Many), ruler => Assert.Single(test.Letters(TournamentLife.PrizesSubject, ruler)));
    }

    /// <summary>The realm has slept until nobody would know the results any more.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhatIsForgottenIsPaid(bool ofTheDungeon)
    {
        const int Band = 191;
        await Rulers();
        // The end is known only inside the turn, which writes it into this captured variable. The
        // clock is moved after the turn.
        var (end, subject) = (0L, ofTheDungeon ? "The dungeon's prizes" : "The season's prize");
        test.Realm.Do(turn =>
        {
            var season = WarStandings.Of(turn).Number;
            for (var ruler = 1; ruler <= Many; ruler++)
            {
                Bands.Join(turn, ruler, Band);
                if (ofTheDungeon)
                {
                    // The harm differs from ruler to ruler, from 1,000,000,001 to 1,000,000,060,
                    // so there are no ties.
                    Dungeon.Of(turn, Band).Visitors.Set(1_000_000_000 + ruler, Text(ruler), "harm");
                    DungeonPrizes.Expect(turn, ruler, DungeonRound.Now(turn));
                }
                else
                {
                    // Season times wars per season gives the first war of the current season. The
                    // end below uses season + 1 in the same way, and so takes the preparation of
                    // the next season's first war.
                    RulerScores.Earn(turn.Player(ruler)!, Band, season * WarStandings.WarsInSeason, 6000);
                    SeasonLeagues.Expect(turn, ruler);
                }
            }
            end = ofTheDungeon ? DungeonRound.Now(turn).End : WarCalendar.Of(turn, WarCalendar.East, (season + 1) * WarStandings.WarsInSeason).Prepare;
        });
        test.Clock.Pass(end + 60 - test.Realm.Now);
        test.Realm.Do(turn => Bands.Join(turn, 1, 0));      // he is sent away before he has claimed it
        test.Clock.Pass(3 * Day);
        test.Realm.Do(turn => Dungeon.Of(turn, Band));      // the next round takes the place of the old ones
        Assert.All(Enumerable.Range(1, Many), ruler => Assert.Single(test.Letters(subject, ruler)));
    }

    /// <summary>Nobody has to ask: the realm does it by itself when it starts.</summary>
    [Fact]
    public void WhatHasEndedWhileTheRealmWasStoppedIsItsOwnWork()
    {
        const string Event = "mist";
        // This realm beats by itself, because the test sends no request that could set off the
        // work.
        using var own = new TestRealm(options => options with { Beats = true });
        own.Realm.Do(turn =>
        {
            for (var ruler = 1; ruler <= Many; ruler++) turn.Plan(Event, ruler, turn.Now + 10);
        });
        var events = Path.Combine(own.Folder, "events.json");
        Assert.Contains(Event, File.ReadAllText(events));
        // The events are due after 10 seconds and the clock goes on by 20 during the stop, so they
        // are overdue when the realm starts again.
        own.Restart(() => own.Clock.Pass(20));
        // The beats run in real time beside the test, so it looks again and again for up to 60
        // seconds.
        Assert.True(SpinWait.SpinUntil(() => !IsPlanned(), TimeSpan.FromSeconds(60)));

        bool IsPlanned()
        {
            try
            {
                return File.ReadAllText(events).Contains(Event);
            }
            catch (FileNotFoundException)       // nothing is planned any more
            {
                return false;
            }
        }
    }
}

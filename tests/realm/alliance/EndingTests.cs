/*
 * Plays through what happens when an alliance ends, changes its leader or loses a member, and
 * checks that wars, offers, applications and planned overthrows follow suit. Two rulers are set up
 * for each case: player 1 starts free and usually founds an alliance with Found, player 2 leads an
 * existing one. The tests change the realm inside turns, move the clock past a deadline, and then
 * look at the state or let both clients ask again. Some restart the realm to see what survives
 * loading, and must fetch their clients anew afterwards.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Alliances that end, and rulers who leave them: nobody else loses anything by it.</summary>
public sealed class EndingTests : IAsyncLifetime
{
    private const int Neighbours = 191;

    private readonly TestRealm test = new();
    private TestClient one = null!, two = null!;

    /// <summary>
    /// The order of the two calls fixes the ids: the tests address the first ruler as player 1 and
    /// the second as player 2.
    /// </summary>
    public async Task InitializeAsync()
    {
        (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        test.Realm.Do(turn => Bands.Join(turn, 2, Neighbours, Bands.Leader));
    }

    public Task DisposeAsync()
    {
        test.Dispose();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Founding alone does not seat anybody here: the second step makes player 1 the leader. He is
    /// then the only player in it, so his leaving ends it unless a test adds others.
    /// </summary>
    private int Found(string name = "Short Lived") => test.Realm.Do(turn =>
    {
        var band = Charters.Found(turn, name, "", 1);
        Bands.Join(turn, 1, band, Bands.Leader);
        return band;
    });

    /// <summary>
    /// Asks for the whole seed as well as the update, for both rulers, so leftovers of an ended
    /// alliance that break either answer are noticed.
    /// </summary>
    private async Task EverybodyPlaysOn()
    {
        foreach (var client in new[] { one, two })
            foreach (var order in new[] { "getSeed.php", "updateSeed.php" }) Assert.Equal(0, (await client.Ask(order)).Int("error_code"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]      // for the great wonder
    public async Task AWarGoesOnWithoutAnAllianceThatEnded(bool isGreat)
    {
        // Steps from one act to the next until the war is of the wanted kind and its Match still
        // lies ahead. If the present war is of the right kind but already drawn, it is skipped
        // too.
        var (band, times) = (Found(), test.Realm.Do(turn => War.Times(turn, 1)));
        while (times.IsGreat != isGreat || test.Realm.Now >= times.Match) times = test.Realm.Do(turn => WarCalendar.Of(turn, times.Region, times.ActId + 1));
        test.Clock.Pass(times.Match - test.Realm.Now + 1);
        // The enemy has to be read while the alliance exists, because the standings are later
        // searched by this number.
        var enemy = test.Realm.Do(turn =>
        {
            War.Apply(turn, band, times.ActId);
            return Field.Of(turn, band)!.Enemy(band);
        });
        Assert.Equal(0, (await one.Ask("allianceLeave.php")).Int("error_code"));
        test.Clock.Pass(times.End - test.Realm.Now + 1);
        await EverybodyPlaysOn();
        // The enemy keeps his gain although his opponent is gone, and the ended alliance has no
        // place in the standings.
        var (won, left) = test.Realm.Do(turn => (WarStandings.Of(turn).Find(enemy)!.Change, WarStandings.Of(turn).Find(band)));
        Assert.True(won > 0);
        Assert.Null(left);
    }

    /// <summary>The enemy was drawn when the war began: whoever is an officer afterwards changes nothing.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]     // nobody has looked at the war before
    public void WhoeverIsPromotedMeanwhileHasFoughtAllTheSame(bool isSeen)
    {
        // Player 2 leaves first, so that no player leads the alliance when the war is drawn.
        var times = test.Realm.Do(turn =>
        {
            Bands.Join(turn, 2, 0);
            return WarCalendar.At(turn, WarCalendar.Region(turn, Neighbours), turn.Now);
        });
        while (!times.IsGreat || test.Realm.Now >= times.Match) times = test.Realm.Do(turn => WarCalendar.Of(turn, times.Region, times.ActId + 1));
        test.Clock.Pass(times.Match - test.Realm.Now + 1);
        // Reading the field here is what makes the war seen. In the other case nothing is read
        // before the promotion, so there is no enemy to compare later and 0 merely fills the
        // place.
        var (band, enemy) = isSeen ? test.Realm.Do(turn => Field.Of(turn, Neighbours) is var field ? (field!.One, field.Two) : default) : (Neighbours, 0);
        test.Realm.Do(turn =>
        {
            Bands.Join(turn, 1, band, Bands.Leader);
            Assert.True(War.TakesPart(turn, band, times));
        });
        test.Clock.Pass(times.End - test.Realm.Now + 1);
        var own = test.Realm.Do(turn => WarStandings.Of(turn).Find(band)!);
        // A change other than 0 shows that the war was counted for this alliance, whether it won
        // or lost.
        Assert.True(own.Change != 0);
        if (isSeen) Assert.Equal(enemy, own.Enemy);
    }

    /// <summary>Whoever sent his troops to the outpost would have sent them for nothing. Who founds an alliance signs it up himself.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnAllianceStaysSignedUpWhenAPlayerComesToLeadItBeforeTheDraw(bool isOld)
    {
        const int Led = 190;
        // An existing alliance fights in its own region, while for the newly founded one the
        // eastern calendar is used.
        var times = test.Realm.Do(turn => WarCalendar.At(turn, isOld ? WarCalendar.Region(turn, Led) : WarCalendar.East, turn.Now));
        while (!times.IsGreat || test.Realm.Now >= times.Match) times = test.Realm.Do(turn => WarCalendar.Of(turn, times.Region, times.ActId + 1));
        // Stops a minute before the draw, so the new leader arrives in time to matter. The 61
        // seconds that follow end one second after it.
        test.Clock.Pass(times.Match - test.Realm.Now - 60);
        var band = isOld ? Led : Found();
        test.Realm.Do(turn => Bands.Join(turn, 1, band, Bands.Leader));
        test.Clock.Pass(61);
        Assert.Equal(isOld, test.Realm.Do(turn => War.TakesPart(turn, band, times)));
    }

    /// <summary>Until the next leader has his office nobody leads: that signs up no alliance of players.</summary>
    [Fact]
    public async Task ANewLeaderSignsNobodyUp()
    {
        var (band, times) = (Found(), test.Realm.Do(turn => WarCalendar.At(turn, WarCalendar.East, turn.Now)));
        // Player 2 must be a member before the office can be handed to him. This also takes him
        // out of the alliance he led.
        test.Realm.Do(turn => Bands.Join(turn, 2, band));
        while (!times.IsGreat || test.Realm.Now >= times.Match) times = test.Realm.Do(turn => WarCalendar.Of(turn, times.Region, times.ActId + 1));
        test.Clock.Pass(times.Match - test.Realm.Now - 60);
        // The office changes hands in the last minute before the draw, which is when a moment
        // without a leader could have signed the alliance up.
        Assert.Equal(0, (await one.Ask("allianceNewChancellor.php", ("newChancellorId", 2))).Int("error_code"));
        Assert.Equal((band, Bands.Leader), test.Realm.Do(turn => Bands.Of(turn, 2)));
        test.Clock.Pass(61);
        Assert.False(test.Realm.Do(turn => War.TakesPart(turn, band, times)));
    }

    /// <summary>Also when an older realm has left its offer behind.</summary>
    [Fact]
    public async Task AnOfferEndsWithWhoeverMadeIt()
    {
        var band = Found();
        // Sets both kinds of stance, so that the end of the alliance has a friendly offer and
        // hostile entries to clear away.
        foreach (var (wanted, others) in new[] { (Bands.Friendly, $"{Neighbours}"), (Bands.Hostile, "7,8,9") })
            Assert.Equal(0, (await one.Ask("allianceSetDiplomacies.php", ("diplomacyStatus", wanted), ("allianceSelected", others))).Int("error_code"));
        int Offers(HashObject told) => told.At("seed", "allianceDiplomacies", "friendlyToYou").Children().Count;
        Assert.Equal(1, Offers(await two.Ask("getSeed.php")));
        Assert.Equal(0, (await one.Ask("allianceLeave.php")).Int("error_code"));
        // The leaving must have cleared the ledger and the stances by itself, so that is checked
        // first. Only then are an offer and a hostile stance towards the ended alliance put back
        // by hand, as leftovers.
        test.Realm.Do(turn =>
        {
            Assert.Empty(Charters.Ledger(turn, Neighbours).Children("asking"));
            Charters.Ledger(turn, Neighbours).Set(turn.Now, "asking", $"{band}");
            Assert.Empty(turn.File("alliances").Children("stances"));
            Bands.Settle(turn, 7, band, Bands.Hostile);
        });
        // The offer is still in the ledger, yet the seed must not tell of one from an alliance
        // that no longer exists.
        Assert.Equal(0, Offers(await two.Ask("getSeed.php")));
        test.Restart();
        (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        await EverybodyPlaysOn();
        // The stance planted above is dropped by the restart.
        Assert.Empty(test.Realm.Do(turn => turn.File("alliances").Children("stances")));
    }

    [Fact]
    public async Task TheHighestOfThoseWhoStayLeads()
    {
        var band = Found();
        await test.Ruler("device-three");
        // Once player 1 is packed off, the vice chancellor comes before the plain member 2.
        // Joining player 3 again without an office then leaves the alliance with nobody in charge.
        test.Realm.Do(turn =>
        {
            Bands.Join(turn, 2, band);
            Bands.Join(turn, 3, band, Constant.Alliance.ViceChancellor);
            Household.Pack(turn, turn.Player(1)!);
            Assert.Equal(3, Bands.Find(turn, band)!.Leader);
            Bands.Join(turn, 3, band);      // as an older realm has left it
        });
        test.Restart();
        await test.Ruler();
        // Both who remain now have the same rank, so the test asks only that somebody leads after
        // the restart.
        Assert.True(test.Realm.Do(turn => Bands.Find(turn, band)!.Leader) > 0);
    }

    /// <summary>Whoever follows a leader has done nothing yet: he is not the one who stayed away, even if he was not seen for long either.</summary>
    [Fact]
    public async Task AnOverthrowEndsWithTheLeaderAgainstWhomItWas()
    {
        const int Sleepy = 8;       // its officers are never there
        var next = 0;
        test.Realm.Do(turn => Bands.Join(turn, 1, Sleepy, Constant.Alliance.Officer));
        Assert.Equal(0, (await one.Ask("addInpeachChancellor.php")).Int("error_code"));
        // Removing the leader makes the next one step up within the same turn. He could be
        // overthrown himself, as MayFall confirms, so the 0 from FallsAt comes from the dropped
        // plan and not from his being exempt.
        test.Realm.Do(turn =>
        {
            Assert.True(Offices.FallsAt(turn, Sleepy) > turn.Now);
            Bands.Join(turn, Bands.Find(turn, Sleepy)!.Leader, 0);
            next = Bands.Find(turn, Sleepy)!.Leader;
            Assert.True(next > Rulers.FirstOther && Offices.MayFall(turn, Rulers.Find(turn, next)!));
            Assert.Equal(0, Offices.FallsAt(turn, Sleepy));
        });
        // Passes the time at which the first overthrow would have struck. The beat gives the realm
        // the chance to carry it out, and the successor must still lead.
        test.Clock.Pass(Offices.TimeToAnswer + 1);
        test.Realm.Beat();
        Assert.Equal(next, test.Realm.Do(turn => Bands.Find(turn, Sleepy)!.Leader));
        Assert.Equal(0, (await one.Ask("addInpeachChancellor.php")).Int("error_code"));      // against him it begins anew
        test.Clock.Pass(Offices.TimeToAnswer + 1);
        test.Realm.Beat();
        Assert.Equal(1, test.Realm.Do(turn => Bands.Find(turn, Sleepy)!.Leader));
    }

    /// <summary>His neighbours have come to plunder him meanwhile, and the realm was started anew.</summary>
    [Fact]
    public async Task AlsoAPlayerLosesHisOfficeWhenHeStaysAway()
    {
        var band = Found();
        test.Realm.Do(turn => Bands.Join(turn, 2, band, Constant.Alliance.Officer));
        // One day short of the limit, so the first attempt is refused. The later step of a day and
        // 60 seconds takes the absence just past it.
        test.Clock.Pass(Offices.Away - Day);
        // Touching his record in a turn must not count as his being there, or the absence would
        // begin anew.
        test.Realm.Do(turn => Assert.NotNull(turn.Player(1)));
        test.Restart();
        // Only the second ruler returns after the restart. Fetching the first one as well would
        // end his absence.
        two = await test.Ruler("device-two");
        Assert.NotEqual(0, (await two.Ask("addInpeachChancellor.php")).Int("error_code"));
        test.Clock.Pass(Day + 60);
        Assert.Equal(0, (await two.Ask("addInpeachChancellor.php")).Int("error_code"));
        test.Clock.Pass(Offices.TimeToAnswer + 1);
        test.Realm.Beat();
        Assert.Equal(2, test.Realm.Do(turn => Bands.Find(turn, band)!.Leader));
        Assert.Contains(test.Realm.Players.Find(2)!.Name, Assert.Single(test.Letters("Another leads now")).Text("boxContent", "messageBody"), StringComparison.Ordinal);
        Assert.Single(test.Letters("Your office has changed", 2));
    }

    /// <summary>Older realms have not kept when somebody was there. A clock that ran ahead must not keep him in office for good.</summary>
    [Fact]
    public async Task WhenAPlayerWasSeenOutlivesOldFilesAndWrongClocks()
    {
        // Taken before the restart, since it is what the missing time is worked out from: a player
        // without one counts as last seen a day before he was settled to.
        var settled = test.Player.SettledTo;
        test.Player.Own.Remove(Player.Seen);
        test.Restart();
        Assert.Equal(settled - Day, test.Player.LastSeen);

        // Tries a clock far ahead and then one far behind, and the ruler must get his seed under
        // both.
        foreach (var wrong in new[] { 400 * Day, -400 * Day })
        {
            test.Clock.Set(wrong);
            await test.Ruler();
            Assert.Equal(0, (await (await test.Ruler()).Ask("getSeed.php")).Int("error_code"));
        }
        test.Restart();
        // The time noted under the fast clock has not stuck: last seen is the present again, even
        // though that is earlier.
        Assert.Equal(test.Realm.Now, test.Player.LastSeen);
    }

    [Fact]
    public async Task NobodyTakesOverAnAllianceThatEnded()
    {
        var band = Found();
        test.Realm.Do(turn => Bands.Join(turn, 2, band, Constant.Alliance.Officer));
        // The leader has been away long enough here, so the overthrow is accepted and stays
        // planned when the one who asked for it leaves.
        test.Clock.Pass(Offices.Away + 60);
        Assert.Equal(0, (await two.Ask("addInpeachChancellor.php")).Int("error_code"));
        Assert.Equal(0, (await two.Ask("allianceLeave.php")).Int("error_code"));
        // Copied into a list first, because the joins below change the very membership that is
        // being read.
        var members = test.Realm.Do(turn => Bands.Members(turn, band).ToList());
        test.Realm.Do(turn =>
        {
            foreach (var member in members) Bands.Join(turn, member, 0);
            // With the last member gone the alliance must end, and its planned overthrow with it.
            // Otherwise the plan would come due for an alliance without members.
            Assert.False(Charters.Exists(turn, band));
            Assert.False(turn.IsPlanned("overthrow", band));
        });
        test.Clock.Pass(Offices.TimeToAnswer + 1);
        await EverybodyPlaysOn();
        // The deadline has passed without anything being written into the ended alliance's ledger
        // again.
        Assert.False(test.Realm.Do(turn => Charters.Ledger(turn, band).HasChildren));
    }

    /// <summary>Nobody takes him in, should he ever leave the other one.</summary>
    [Fact]
    public void WhoHasJoinedAnotherAllianceAsksNoMore()
    {
        var band = Found();
        test.Realm.Do(turn =>
        {
            Bands.Join(turn, 2, 0);
            // Writes the application directly, and the next check proves that it counts as long as
            // he is free.
            Recruits.Pending(turn, band).Set(turn.Now, "2");
            Assert.Equal([2], Recruits.Applicants(turn, band).Select(ruler => ruler.Id));
            Bands.Join(turn, 2, Neighbours);
            Assert.Empty(Recruits.Applicants(turn, band));
        });
        test.Clock.Pass(60);
        // Free again, he would be taken for an applicant if his old entry had only been hidden
        // while he belonged elsewhere.
        test.Realm.Do(turn =>
        {
            Bands.Join(turn, 2, 0);
            Assert.False(Recruits.Waits(turn, band, 2));
        });
        // After more time and a beat the entry itself must be gone from the pending ones, not just
        // passed over when applicants are listed.
        test.Clock.Pass(600);
        test.Realm.Beat();
        Assert.False(test.Realm.Do(turn => Recruits.Pending(turn, band).Contains("2")));       // he takes nobody else's place
    }
}

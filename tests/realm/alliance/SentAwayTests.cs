/*
 * Checks what a member keeps when he is sent away shortly before something is paid, and how far
 * one ruler can fill another's letters or the common wall. InitializeAsync seats ruler 1 as leader
 * of alliance 191 and ruler 2 as a member. The tests for prizes set up a claim, move the clock to
 * just before the end with PassTo, send him away, perhaps let him join or fight elsewhere, and
 * look at his letters after the end.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>What an officer can do to a member of his alliance again and again, or a moment before he is paid.</summary>
public sealed class SentAwayTests : IAsyncLifetime
{
    private const int Band = 191, Other = 190;

    private readonly TestRealm test = new();
    private TestClient leader = null!, member = null!;

    public async Task InitializeAsync()
    {
        (leader, member) = (await test.Ruler(), await test.Ruler("device-two"));
        test.Realm.Do(turn =>
        {
            Bands.Join(turn, 1, Band, Bands.Leader);
            Bands.Join(turn, 2, Band);
        });
    }

    public Task DisposeAsync()
    {
        test.Dispose();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Uses the leader's real order, so the realm does whatever belongs to a dismissal; only the
    /// new alliance is given by a turn.
    /// </summary>
    private async Task SendAway(bool joinsOthers = false)
    {
        Assert.Equal(0, (await leader.Ask("allianceRemoveMember.php", ("memberId", 2))).Int("error_code"));
        if (joinsOthers) test.Realm.Do(turn => Bands.Join(turn, 2, Other));
    }

    /// <summary>
    /// Takes a point in time, not a span. The beat afterwards lets the realm work off what has
    /// fallen due by then.
    /// </summary>
    private void PassTo(long second)
    {
        test.Clock.Pass(second - test.Realm.Now);
        test.Realm.Beat();
    }

    [Fact]
    public async Task HisPointsAreHisUntilHeLeavesByHimself()
    {
        test.Realm.Do(turn => Gifts.Earn(turn.Player(2)!, 500));
        test.Clock.Pass(Day + 60);
        await SendAway(joinsOthers: true);
        // Being sent away costs him nothing, even though he is already in alliance 190; only his
        // own leaving, on the next line, brings the points to zero.
        Assert.Equal(500 + 100 + 30, test.Realm.Do(turn => Gifts.Points(turn.Player(2)!)));      // with those that he had not claimed yet
        await member.Ask("allianceLeave.php");
        Assert.Equal(0, test.Realm.Do(turn => Gifts.Points(turn.Player(2)!)));
    }

    /// <summary>His next alliance, for which he may have won something as well, wins less, and may send him away, too.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    [InlineData(true, true)]
    [InlineData(true, false, true)]
    [InlineData(true, true, true)]
    public async Task HeHasPartInTheTournamentsPrize(bool joinsOthers, bool goesAgain = false, bool fightsOn = false)
    {
        PassTo(test.Realm.Do(turn => Tournament.Of(turn).Round.RewardEnd) + 1);      // he is there when the next one begins
        // The round is read again after the first step, so this is the start of the one that
        // follows.
        PassTo(test.Realm.Do(turn => Tournament.Of(turn).Round.Start) + 1);
        var (end, before) = (test.Realm.Do(turn =>
        {
            Tournament.Of(turn).Give(1, 1_000_000);
            return Tournament.Of(turn).Round.End;
        }), test.Letters(TournamentLife.PrizesSubject, 2).Count);
        PassTo(end - 9);
        await SendAway(joinsOthers);
        PassTo(end - 5);
        if (fightsOn) test.Realm.Do(turn => Tournament.Of(turn).Give(2, 1));
        if (goesAgain) test.Realm.Do(turn => Dismissal.Give(turn, 2));
        PassTo(end + 9);
        // Exactly one letter more for each row of data: the prize is neither lost with his seat
        // nor paid twice.
        Assert.Equal(before + 1, test.Letters(TournamentLife.PrizesSubject, 2).Count);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public async Task HeHasPartInTheDungeonsPrize(bool joinsOthers, bool fightsOn)
    {
        PassTo(test.Realm.Do(turn => DungeonRound.Now(turn).Start) + 6 * Hour + 1);
        var round = test.Realm.Do(turn =>
        {
            for (var blow = 0; blow < 15; blow++) Dungeon.Of(turn, Band).Strike(2, long.MaxValue / 2, []);
            DungeonPrizes.Expect(turn, 2, DungeonRound.Now(turn));
            return DungeonRound.Now(turn);
        });
        PassTo(round.End - 9);
        await SendAway(joinsOthers);
        if (fightsOn) test.Realm.Do(turn => Dungeon.Of(turn, Other).Strike(2, 1, []));
        PassTo(round.End + 9);
        // What he should have is reckoned from the boards of the finished round: the prize for his
        // old alliance's place and the one for his own. The items are then summed over his
        // letters, so it doesn't matter how many letters bring them.
        var promised = test.Realm.Do(turn => new[] { (Id: Band, IsOfBands: true), (Id: 2, IsOfBands: false) }
            .SelectMany(who => DungeonPrizes.Of(who.IsOfBands, DungeonBoard.PlaceIn(new DungeonBoard(round, who.IsOfBands).Places(turn), who.Id))).ToList());
        if (joinsOthers) test.Realm.Do(turn => Bands.Join(turn, 2, 0));       // his own prize can be claimed there
        Assert.Equal(promised.Sum(prize => prize.Count), test.Letters("The dungeon's prizes", 2).SelectMany(letter => letter.Children("itemRewards")).Sum(item => item.Value.Long()));
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(true, false, true)]
    public async Task HeHasPartInTheSeasonsPrize(bool joinsOthers, bool fightsOn, bool wasBeforeScoresWereKept = false)
    {
        var end = test.Realm.Do(turn =>
        {
            var season = WarStandings.Of(turn).Number;
            // Wars are numbered through the seasons: season 2 would begin with war 2 *
            // WarsInSeason, and the first war of season 3 closes it. The preparation of that next
            // war is therefore the end used here.
            RulerScores.Earn(turn.Player(2)!, Band, season * WarStandings.WarsInSeason, 6000);
            SeasonLeagues.Expect(turn, 2);
            return WarCalendar.Of(turn, WarCalendar.East, (season + 1) * WarStandings.WarsInSeason).Prepare;
        });
        PassTo(end - 60);
        await SendAway(joinsOthers);
        if (wasBeforeScoresWereKept)
            test.Realm.Do(turn =>
            {
                // Takes the score out of what the dismissal has kept, so this has to come after
                // SendAway.
                foreach (var (_, left) in turn.Player(2)!.Own.Children(Dismissal.Kept)) left.Remove("score");
            });
        if (fightsOn)
            test.Realm.Do(turn =>
            {
                var standings = WarStandings.Of(turn);
                Bands.Join(turn, 2, standings.Ranked.Last().Band);
                RulerScores.Earn(turn.Player(2)!, Bands.Of(turn, 2).Band, standings.Number * WarStandings.WarsInSeason + 1, 10);
            });
        PassTo(end + 60);
        Assert.Single(test.Letters("The season's prize", 2));
    }

    /// <summary>Each change of his office brings him a letter.</summary>
    [Fact]
    public async Task NobodysBoxIsFilledByOffices()
    {
        async Task<int> Appoint(int office) => (await leader.Ask("alliancePosition.php", ("memberId", 2), ("newOfficerType", office))).Int("error_code");
        for (var time = 0; time < 20; time++) Assert.Equal(0, await Appoint(time % 2 == 0 ? Constant.Alliance.Officer : Bands.Member));
        // Twenty changes have passed, the even ones to officer and the odd ones to member. The
        // last, number 19, left him a member, so this one would be a real change, and it is
        // refused because it comes too soon.
        Assert.Equal(Refusal.NotBefore, await Appoint(Constant.Alliance.Officer));
    }

    [Fact]
    public async Task WhoWritesMuchOnTheWallPushesOutNothingOfTheOthers()
    {
        Task Write(TestClient client, string text) => client.Ask("alliancewall.php", ("type", "post"), ("message", text));
        await Write(leader, "We meet at the mill.");
        for (var time = 0; time < 60; time++)
        {
            await Write(member, "Ha!");
            test.Clock.Pass(300);
        }
        var wall = (await member.Ask("alliancewall.php", ("type", "view")))["messages"]!.Select(entry => entry.Value.Text("message")).ToList();
        Assert.Contains("We meet at the mill.", wall);
        // He has written 60 times, more than the wall gives back, and yet the leader's single
        // message is still on it.
        Assert.InRange(wall.Count, 40, 50);
    }
}

/*
 * Moves a test realm's clock through wars and seasons and checks that what the client is told
 * about ranks, leagues, prizes and regions agrees with what the realm holds. Before each test,
 * ruler 1 is made and joined to Band. The tests then change the realm directly in turns, let time
 * pass, and read the outcome through the helpers Ask, All, Post and League or through the
 * standings themselves. Order matters in them: a balance must be read before the clock moves, and
 * a season's last league and score can be read only once it has ended.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>How alliances and rulers stand after their wars, also those in which no player fought.</summary>
public sealed class StandingsTests : IAsyncLifetime
{
    private const int Band = 191, Alliances = 3, Rulers = 4;

    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so no test sees the clock, the
    /// members or the points of another.
    /// </summary>
    private readonly TestRealm test = new();
    private TestClient client = null!;

    public async Task InitializeAsync()
    {
        client = await test.Ruler();
        test.Realm.Do(turn => Bands.Join(turn, 1, Band));
    }

    public Task DisposeAsync()
    {
        test.Dispose();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Fails the test when the server refuses, so it suits only requests that must succeed; Post
    /// hands the refusal back instead. An answer without data gives null.
    /// </summary>
    private async Task<T?> Ask<T>(int cmd, int subcmd, Action<PBMsgReqAVA> fill) where T : PBMessage, new()
    {
        var request = new PBMsgReqAVA { cmd = cmd, subcmd = subcmd };
        fill(request);
        var answer = PBMessage.FromBytes<PBMsgResponse>((await client.Send("ava.php", request.ToBytes())).ToArray());
        Assert.True(answer.ok, answer.msg);
        return answer.data == null ? null : PBMessage.FromBytes<T>(answer.data);
    }

    /// <summary>
    /// Pages count from 1, and the first one tells the total: with 120 rows it asks for three, as 2
    /// * 50 is still less than 120. It stops at 12 pages, so a list of more than 600 rows would
    /// come back cut short.
    /// </summary>
    private async Task<List<PBMsgAVALeaderBoard>> All(int list, int area)
    {
        var pages = new List<PBMsgAVALeaderBoard>();
        do pages.Add((await Ask<PBMsgAVALeaderBoard>(6, list, request => request.leaderboard = new() { page = pages.Count + 1, pageSize = 50, area = area, previous = 1 }))!);
        while (pages.Count * 50 < pages[0].total && pages.Count < 12);
        return pages;
    }

    [Fact]
    public async Task EachWarMovesAllAlliancesOfItsRegionAndTheirPointsStayInBalance()
    {
        // These are the points before the war. They must be read before the clock moves, as each
        // row below is checked against them.
        var before = test.Realm.Do(turn => WarStandings.Of(turn).Ranked.ToDictionary(band => band.Band, band => band.Points));
        test.Clock.Pass(3 * Hour);
        var pages = await All(Alliances, 0);
        var rows = pages.SelectMany(page => page.lblist).ToList();
        // Ranks run from 1 to the total without gaps or shared places, which also shows that no
        // page was lost or told twice.
        Assert.Equal(Enumerable.Range(1, pages[0].total), rows.Select(row => row.rank));
        Assert.Equal(rows.OrderByDescending(row => row.score).Select(row => row.score), rows.Select(row => row.score));
        // Points do not fall below zero: an alliance with 5 points and a change of -8 stands at 0,
        // though its row still tells -8.
        Assert.All(rows, row => Assert.True(row.score == Math.Max(0, before[row.allianceId] + row.scoreDiff), row.allianceName));
        Assert.InRange(rows.Sum(row => row.scoreDiff), 0, 2 * 120);       // who has nobody to fight wins
        var own = rows.Single(row => row.allianceId == Band);
        Assert.Equal((own.rank, own.score), (pages[0].position, pages[0].score));
        // Areas 1 and 2 are the two regions and area 0 is both, so their totals must add up.
        Assert.Equal(rows.Count, (await All(Alliances, 1))[0].total + (await All(Alliances, 2))[0].total);

        var result = (await Ask<PBMsgAVAResult>(1, 7, request => request.avaResult = new() { previous = 1 }))!;       // he has sent nobody
        // The own alliance comes first of the two. Its gain is the score less the initial score,
        // and must be the change that the leaderboard told; the ruler's own score is 0.
        Assert.Equal((own.scoreDiff > 0 ? 1 : 0, 2, Band, own.scoreDiff, 0),
            (result.winOrLost, result.alliances.Count, result.alliances[0].allianceId, (int)(result.alliances[0].score - result.alliances[0].initScore), (int)result.userScore));
        // Equal war scores count as won for the own alliance, hence >= and not >.
        Assert.Equal(own.scoreDiff > 0, result.alliances[0].avaScore >= result.alliances[1].avaScore);

        var best = (await All(Rulers, 1))[0];
        // A ruler without a place in the list is told -1 for both rank and score, not 0.
        Assert.Equal((-1L, -1L), (best.position, best.score));
        Assert.True(best.lblist[0].score > best.lblist[^1].score && best.lblist[0].userName != "");
    }

    [Fact]
    public void TheTableIsTheSameAfterARestartAndAfterATurnThatFailed()
    {
        string Table() => test.Realm.Do(turn => string.Join(' ', WarStandings.Of(turn).Ranked.Select(band => $"{band.Band}:{band.Points}:{band.Score}:{band.League}")));
        // The standings are made once before the time passes, so that the next look has to carry
        // them on over 30 hours.
        Table();
        test.Clock.Pass(30 * Hour);
        // Ranked is read before the throw, so the turn fails after the standings were brought up
        // to date. If that left something in memory which was not kept in the files, the table
        // would differ after the restart.
        Assert.Throws<InvalidOperationException>(() => test.Realm.Do<int>(turn => WarStandings.Of(turn).Ranked.Count > 0 ? throw new InvalidOperationException() : 0));
        var table = Table();
        test.Restart();
        Assert.Equal(table, Table());
        // Distinct keeps the order in which the leagues first appear, so this shows both that all
        // seven have members and that the ranking begins with league 1.
        Assert.Equal(Enumerable.Range(1, 7), test.Realm.Do(turn => WarStandings.Of(turn).Ranked.Select(band => band.League).Distinct().ToList()));
    }

    /// <summary>
    /// Returns whether the server agreed instead of asserting it, for the tests in which a refusal
    /// is the right answer.
    /// </summary>
    private async Task<(bool Ok, T? Reply)> Post<T>(string url, PBMessage request) where T : PBMessage, new()
    {
        var answer = PBMessage.FromBytes<PBMsgResponse>((await client.Send(url, request.ToBytes())).ToArray());
        return (answer.ok, answer.data == null ? null : PBMessage.FromBytes<T>(answer.data));
    }

    /// <summary>
    /// Act 1 asks for the running season and act 2 for the one before it. League 0 stands for the
    /// ruler's own league.
    /// </summary>
    private async Task<PBMsgAVALeagueLeaderboard> League(int act, int league, int page = 1) =>
        (await Post<PBMsgAVALeagueLeaderboard>("leagueSeason.php", new PBMsgReqAVALeagueLeaderboard { act = act, leagueNo = league, pageNo = page })).Reply!;

    /// <summary>An alliance that is younger than the last war is told by name below the list, in the league in which it begins.</summary>
    [Fact]
    public async Task AYoungAllianceReadsWhereItBegins()
    {
        await League(1, 0);
        Assert.Equal(0, (await client.Ask("allianceLeave.php")).Int("error_code"));
        Assert.Null((await League(1, 0)).userLeagueInfo);
        test.Realm.Do(turn => turn.Player(1)!.Seed.Set(new object[] { 8, 1, 20, "id20" }, "buildings", "city101", "pos20"));        // an embassy
        await client.Ask("allianceCreate.php", ("allianceName", "Hearth"), ("allianceDescription", ""), ("cityId", 101), ("languageId", 0));
        var own = (await League(1, 0)).userLeagueInfo!;
        // League 7 is the lowest. Rank 0 says that the alliance has no place in the list yet.
        Assert.Equal(("Hearth", 7, 0, 0L), (own.allianceName, own.leagueLevel, own.leagueRank, own.score));
    }

    [Fact]
    public async Task ASeasonEndsWithItsLeaguesPrizeForWhoHasEarnedIt()
    {
        var now = await League(1, 0);
        Assert.Equal(now.userLeagueInfo!.leagueLevel, now.curLeagueNo);
        test.Realm.Do(turn =>
        {
            // Wars are counted on through the seasons: Number * WarsInSeason is the first war of
            // the running season, one more is its second, and Number - 1 leads to the season
            // before. The points are booked without a fight.
            RulerScores.Earn(turn.Player(1)!, Band, WarStandings.Of(turn).Number * WarStandings.WarsInSeason, 6000);
            SeasonLeagues.Expect(turn, 1);
        });
        Assert.Equal(6000, (await League(1, 0)).individualScore);
        Assert.False((await Post<PBMsgAVALeagueLeaderboardReward>("leagueSeasonReward.php", new PBMsgReqAVALeagueLeaderboardReward())).Ok);      // it still runs

        test.Clock.Pass(now.season!.endTime - test.Realm.Now + 60);
        var (then, next) = (await League(2, 0), await League(1, 0));
        // The new season starts in the very second in which the old one ends. What the ruler
        // earned stays with the old season, and he begins the new one at 0.
        Assert.Equal((now.season.seasonName, now.season.endTime, 6000L, 0L), (then.season!.seasonName, next.season!.startTime, then.individualScore, next.individualScore));
        Assert.Equal(then.leagueList.OrderByDescending(row => row.score).Select(row => row.leagueRank), Enumerable.Range(1, then.leagueList.Count));
        Assert.Equal(1, (await client.Ask("getSeed.php")).Int("seed", "hasLeagueSeasonReward"));
        // Taken before the prize is claimed, since the claim is checked by how much each item has
        // grown. An item he did not own is missing here and counts as 0.
        var before = test.Player.Seed.Children("items").ToDictionary(item => item.Key, item => item.Value.Long());
        var prize = (await Post<PBMsgAVALeagueLeaderboardReward>("leagueSeasonReward.php", new PBMsgReqAVALeagueLeaderboardReward())).Reply!;
        var promised = test.Realm.Tables.Get<GDS_SeasonLeague>().GetItems().Find(row => row.Level == then.userLeagueInfo!.leagueLevel)!.Items;
        // The table writes a prize as item:number pairs joined by underscores. The reply must keep
        // their order, too.
        Assert.Equal(promised, string.Join('_', prize.leagueRewardItems.Select(item => $"{item.itemId}:{item.itemNum}")));
        Assert.All(prize.leagueRewardItems, item => Assert.Equal(item.itemNum, test.Player.Items(item.itemId) - before.GetValueOrDefault("i" + item.itemId)));
        Assert.False((await Post<PBMsgAVALeagueLeaderboardReward>("leagueSeasonReward.php", new PBMsgReqAVALeagueLeaderboardReward())).Ok);      // once
    }

    /// <summary>Who has fought for it gets the prize of his own alliance, wherever he is by then.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]     // he stays away until the next season is over
    public async Task ASeasonsPrizeIsSentToWhoLeavesOrIsAway(bool leaves)
    {
        var now = await League(1, 0);
        test.Realm.Do(turn =>
        {
            RulerScores.Earn(turn.Player(1)!, Band, WarStandings.Of(turn).Number * WarStandings.WarsInSeason, 6000);
            SeasonLeagues.Expect(turn, 1);
        });
        // Stops 60 s before the end; the 120 s further down then lead to 60 s after it, with no
        // look at the standings in between.
        test.Clock.Pass(now.season!.endTime - test.Realm.Now - 60);
        await League(1, 0);     // nobody looks at the standings between the season's end and his leaving
        test.Clock.Pass(120);
        if (leaves)
        {
            test.Realm.Do(turn => Bands.Join(turn, 1, 0));
            // The best league's prize is for those who fought there.
            test.Realm.Do(turn => Bands.Join(turn, 1, BestOthers(turn)));
            // The flag is about a prize that he could claim himself. His comes by letter, and his
            // new alliance's prize is not for him.
            Assert.Equal(0, (await client.Ask("getSeed.php")).Int("seed", "hasLeagueSeasonReward"));
        }
        // The season is over, so LastLeague is the league in which his old alliance ended it,
        // whichever alliance he is in now.
        var league = test.Realm.Do(turn => WarStandings.Of(turn).Find(Band)!.LastLeague);
        var promised = test.Realm.Tables.Get<GDS_SeasonLeague>().GetItems().Find(row => row.Level == league)!.Items;
        // Asked after the end, League tells the next season. The clock goes a day beyond that
        // one's end, and he has claimed nothing until then.
        if (!leaves) test.Clock.Pass((await League(1, 0)).season!.endTime - test.Realm.Now + Day);
        test.Realm.Beat();
        var letter = Assert.Single(test.Letters("The season's prize"));
        // Both sides are sorted, as the letter's order does not count. Its keys are bare item
        // numbers, while the items in the seed have an i before them.
        Assert.Equal(promised.Split('_').Order(), letter.Children("itemRewards").Select(item => $"{item.Key}:{item.Value.Long()}").Order());
    }

    /// <summary>All who see him see it, until the next season has ended.</summary>
    [Fact]
    public async Task WhoEndsASeasonInTheBestLeagueBearsItsBadge()
    {
        async Task<string> Badge() => (await client.Ask("getSeed.php")).Text("seed", "badge");
        var now = await League(1, 0);
        // A season has to end first, because BestOthers goes by the last season's league and
        // score.
        test.Clock.Pass(now.season!.endTime - test.Realm.Now + 60);
        test.Realm.Do(turn =>
        {
            var best = BestOthers(turn);
            Bands.Join(turn, 1, best);
            // Number already names the new season, so Number - 1 books the points in the one that
            // has just ended. He joins only afterwards, and these points make him one who fought
            // there.
            RulerScores.Earn(turn.Player(1)!, best, (WarStandings.Of(turn).Number - 1) * WarStandings.WarsInSeason, 10);
        });
        Assert.Equal("i6061", await Badge());
        test.Clock.Pass((await League(1, 0)).season!.endTime - test.Realm.Now + 60);
        Assert.Equal("", await Badge());
    }

    /// <summary>Of an odd number of alliances one has no enemy, and it would always be the same.</summary>
    [Theory]
    [InlineData(WarCalendar.East)]
    [InlineData(WarCalendar.West)]
    public void TheWeakestAllianceFindsAnEnemyWhenSomebodyPlaysThere(string region) => test.Realm.Do(turn =>
    {
        // Takes the next war that is not for the great wonder: after act 10 it looks at 11, 12 and
        // 13, and First throws if none of them fits.
        var war = Enumerable.Range(WarCalendar.At(turn, region, turn.Now).ActId + 1, 3).First(war => !WarTimes.IsForGreatWonder(war));
        var last = WarStandings.Of(turn).Ranked.Last(band => WarCalendar.Region(turn, band.Band, war) == region).Band;
        // The join makes this an alliance with a player. It has to come before the draw, which
        // must then give it an enemy; 0 would mean none.
        Bands.Join(turn, 1, last);
        Assert.NotEqual(0, Opponents.Drawn(turn, WarCalendar.Of(turn, region, war))[last]);
    });

    /// <summary>Those who are drawn last may be friends: neither had an enemy, and their players missed the war.</summary>
    [Fact]
    public void FriendsWhoAreLeftOverFindEnemiesToo() => test.Realm.Do(turn =>
    {
        var region = WarCalendar.East;
        var war = Enumerable.Range(WarCalendar.At(turn, region, turn.Now).ActId + 1, 3).First(war => !WarTimes.IsForGreatWonder(war));
        // Equal points are ordered by the alliance's number, so that the list has one definite
        // order. The region is asked for that war, as an alliance can change it between wars.
        var all = WarStandings.Of(turn).Ranked.OrderByDescending(band => band.Points).ThenBy(band => band.Band).Select(band => band.Band)
            .Where(band => WarCalendar.Region(turn, band, war) == region).ToList();
        // Of 7 alliances this takes the last three, of 6 the last two. Either way the first two of
        // them would be left for each other in a draw by strength, and they are the ones made
        // friends.
        var last = all[^(2 + all.Count % 2)..];       // of an odd number the very last has no enemy
        Bands.Settle(turn, last[0], last[1], Bands.Friendly);
        var pairs = Opponents.Drawn(turn, WarCalendar.Of(turn, region, war));
        Assert.Equal(all.Count % 2, pairs.Values.Count(enemy => enemy == 0));
        // Enemies must name each other, and no pair may be friends. Who has no enemy is left out,
        // since 0 is no key to look up.
        Assert.All(pairs.Where(pair => pair.Value > 0), pair => Assert.True(pairs[pair.Value] == pair.Key && Bands.Stance(turn, pair.Key, pair.Value) != Bands.Friendly));
    });

    /// <summary>
    /// The highest in the ranking, other than Band, that ended the last season in league 1 with
    /// more than 100,000 points. First throws if there is none, so call it only after a season has
    /// ended.
    /// </summary>
    private static int BestOthers(Turn turn) => WarStandings.Of(turn).Ranked.First(band => band is { LastLeague: 1, LastScore: > 100_000 } && band.Band != Band).Band;

    /// <summary>It is for members when the season ends, whatever he has earned until then.</summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]       // he is back in time
    public async Task WhoLeavesBeforeASeasonEndsHasNoPartInItsPrize(bool returns, int prizes)
    {
        var now = await League(1, 0);
        test.Realm.Do(turn =>
        {
            RulerScores.Earn(turn.Player(1)!, Band, WarStandings.Of(turn).Number * WarStandings.WarsInSeason, 6000);
            SeasonLeagues.Expect(turn, 1);
        });
        test.Clock.Pass(now.season!.endTime - test.Realm.Now - 60);
        // Joining alliance 0 means leaving. This happens 60 s before the season's end, and the end
        // is what decides: the same points bring a prize only if he is back in Band by then.
        test.Realm.Do(turn => Bands.Join(turn, 1, 0));
        if (returns) test.Realm.Do(turn => Bands.Join(turn, 1, Band));
        test.Clock.Pass(120);
        if (!returns) test.Realm.Do(turn => Bands.Join(turn, 1, BestOthers(turn)));
        Assert.Equal(prizes, (await client.Ask("getSeed.php")).Int("seed", "hasLeagueSeasonReward"));
        // The flag in the seed and the claim itself must agree, so a client that shows the prize
        // is not refused.
        Assert.Equal(prizes > 0, (await Post<PBMsgAVALeagueLeaderboardReward>("leagueSeasonReward.php", new PBMsgReqAVALeagueLeaderboardReward())).Ok);
    }

    /// <summary>What he brings along was never a part of what they have scored together.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]      // by now he has fought beside them, too
    public void ANewMemberTakesNothingFromWhatTheOthersHaveScored(bool fights)
    {
        // Lets a war pass, so that there is another alliance with a score of its own.
        test.Clock.Pass(3 * Hour);
        test.Realm.Do(turn =>
        {
            var standings = WarStandings.Of(turn);
            var other = standings.Ranked.First(band => band.Score > 0 && band.Band != Band).Band;
            Bands.Join(turn, 1, other);
            // The ranking is made anew with the standings.
            RulerScores.Earn(turn.Player(1)!, Band, standings.Number * WarStandings.WarsInSeason, 100_000_000);
            if (fights) RulerScores.Earn(turn.Player(1)!, other, standings.Number * WarStandings.WarsInSeason + 1, 1);
            // Asked after the points are booked, so that they are in the ranking.
            var scores = RulerScores.OfSeason(turn);
            Assert.Equal(100_000_000 + (fights ? 1 : 0), scores(1));
            // If his 100,000,000 were taken out of the new alliance's total, nothing would be left
            // for the others. One other member with points shows that they were kept apart.
            Assert.Contains(Bands.Members(turn, other), member => member != 1 && scores(member) > 0);
        });
    }

    [Fact]
    public async Task ALeaguesMembersTrainFasterByWhatTheyHaveBeenTold()
    {
        var seed = await client.Ask("getSeed.php");
        var league = test.Realm.Do(turn => WarStandings.Of(turn).League(Band));
        Assert.Equal(league, seed.Int("seed", "leagueLevel"));
        var bonus = test.Realm.Tables.Get<GDS_SeasonLeague>().GetItemById(league)!.TRAINING_BUFF;
        // The table holds percent and the bonus is a fraction: 15 would be 0.15. Four decimals
        // leave room for rounding.
        Assert.Equal(bonus / 100f, new Bonuses(test.Realm.Tables, new City(test.Player, 101), test.Realm.Now).OfTraining(1).League, 4);
    }

    [Fact]
    public async Task ALeaderChoosesTheRegionBetweenTwoWars()
    {
        Task<HashObject> Choose(string region, int band = Band) => client.Ask("selectAvaAllianceRegion.php", ("allianceId", band), ("region", region));
        string Region() => test.Realm.Do(turn => WarCalendar.Region(turn, Band));
        WarTimes Times() => test.Realm.Do(turn => War.Times(turn, 1));

        test.Clock.Pass(Times().Over - test.Realm.Now + 5);
        Assert.NotEqual(0, (await Choose(WarCalendar.West)).Int("error_code"));                // he is a plain member
        test.Realm.Do(turn => Bands.Join(turn, 1, Band, Bands.Leader));
        Assert.NotEqual(0, (await Choose("south")).Int("error_code"));
        Assert.NotEqual(0, (await Choose(WarCalendar.West, Band + 1)).Int("error_code"));
        Assert.Equal(0, (await Choose(WarCalendar.West)).Int("error_code"));
        // The choice is accepted but does not move the alliance at once. The region in force is
        // still the east until the clock has gone on, while the event already tells the new one.
        Assert.Equal(WarCalendar.East, Region());
        var next = (await Ask<PBMsgAVAEvent>(1, 1, _ => { }))!;
        Assert.Equal((WarCalendar.West, next.startTimeNAUnix), (next.allianceRegion, next.frozenTime));       // he sees at once what he has chosen
        test.Clock.Pass(2 * Hour);
        Assert.Equal(WarCalendar.West, Region());

        test.Clock.Pass(Times().Combat - test.Realm.Now);
        // Refused from the second in which the combat begins. At the very second of Over, below,
        // the leader may choose again.
        Assert.Equal(4421, (await Choose(WarCalendar.East)).Int("error_code"));
        test.Clock.Pass(Times().Over - test.Realm.Now);
        Assert.Equal(0, (await Choose(WarCalendar.East)).Int("error_code"));
    }

    [Fact]
    public async Task TheDaysOfTheWarsAreToldForBothRegions()
    {
        var cycle = (await client.Ask("getSeed.php")).At("seed", "avaWeeklyCycle")!;
        var today = (int)DateTimeOffset.FromUnixTimeSeconds(test.Realm.Now).DayOfWeek;
        // DayOfWeek counts from Sunday as 0, the cycle from Monday as 1 to Sunday as 7: Sunday
        // gives (0 + 6) % 7 + 1 = 7, Monday gives 1.
        Assert.Equal((today + 6) % 7 + 1, cycle.Int("a0", "startDayEU"));
        // The second entry is a day after the first, and 7 is followed by 1.
        Assert.Equal(cycle.Int("a0", "startDayNA") % 7 + 1, cycle.Int("a1", "startDayNA"));
        Assert.Equal(("00:45 UTC, then every 3 hours", "01:15 UTC, then every 3 hours", "an hour later"),
            (cycle.Text("a0", "startTimeEUShow"), cycle.Text("a1", "startTimeNAShow"), cycle.Text("a0", "endTimeEUShow")));
    }
}

/*
 * Ranks alliances within leagues and rulers by war score, for the running season or the last, and
 * pays prizes when a season is over. Open ties the pages, the planned event and the player's seed
 * to the methods below. A prize goes through several hands: Expect plans the event for the start
 * of the next season, the event calls Pay, Pay notes the prize in the Ledger, and Give claims it
 * there. Renew keeps league, bonus and badge in the seed up to date.
 */
namespace Highmarch.Realm;

/// <summary>The seasons: how a league's alliances and all rulers have done in this one or the last, and what the last one brings.</summary>
internal sealed class SeasonLeagues : IArea
{
    /// <summary>
    /// Both bars are inclusive: a ruler's 5,000 is enough, 4,999 is not. The client is told the
    /// same two numbers with the seed.
    /// </summary>
    private const int PageLength = 10, MostPages = 10_000, OwnBar = 5_000, AllianceBar = 100_000;
    /// <summary>
    /// An act is the season, plus OfRulers for the list of rulers: 1 and 2 ask for alliances, 3 and
    /// 4 for rulers. A season numbered 3 would collide with these sums.
    /// </summary>
    private const int ThisSeason = 1, LastSeason = 2, OfRulers = 2;
    /// <summary>
    /// Names both the planned event and the ledger's entry, so planning, noting and claiming must
    /// all use it.
    /// </summary>
    private const string Event = "season prize";
    private const string Level = "leagueLevel", Rank = "leagueRank", Prize = "hasLeagueSeasonReward", Badge = "badge";

    public void Open(Endpoints at)
    {
        at.AddMessage<PBMsgReqAVALeagueLeaderboard, PBMessage>("leagueSeason.php", (call, asked) => asked.act switch
        {
            ThisSeason or LastSeason => Alliances(call, asked),
            ThisSeason + OfRulers or LastSeason + OfRulers => Best(call, asked),
            _ => throw new Refusal(Refusal.BadRequest, "There is no such season."),
        });
        at.AddMessage<PBMsgReqAVALeagueLeaderboardReward, PBMsgAVALeagueLeaderboardReward>("leagueSeasonReward.php", (call, _) => Give(call));
        // PERF: thousands may come at once, so the ruler himself is only looked at. His scores change with the wars, not with his own time.
        at.AddEvent(Event, (turn, ruler) =>
        {
            if (turn.Realm.Players.Find((int)ruler) is { } player) Pay(turn, player);
        });
        at.AddState((_, seed) => seed.Complete(Tree.Of((Level, 0))));
        at.AddNews(Level, call => Renew(call));
        at.AddNews(Badge, call => call.Player.Seed.Text(Badge));
        at.AddNews(Rank, call => Standing(call)?.LeagueRank ?? 0);
        at.AddNews(Prize, call => Waits(call));
        at.AddSeed((call, seed) =>
        {
            (seed[Level], seed[Rank], seed[Prize]) = (new(Renew(call)), new(Standing(call)?.LeagueRank ?? 0), new(Waits(call)));
            // Read only after Renew has run in the statement above, since that may just have
            // changed the badge.
            seed[Badge] = new(call.Player.Seed.Text(Badge));
            (seed["selfSeasonRewardBar"], seed["allianceSeasonRewardBar"]) = (new(OwnBar), new(AllianceBar));
        });
    }

    private static WarStanding? Standing(Call call) => WarStandings.Lately(call.Turn).Find(War.BandOf(call.Turn, call.Player));

    /// <summary>Takes over the player's league, which trains his troops faster. It counts from when he has been told of it, so that both sides reckon alike.</summary>
    private static int Renew(Call call)
    {
        var league = War.BandOf(call.Turn, call.Player) is > 0 and var band ? WarStandings.Lately(call.Turn).League(band) : 0;
        if (call.Player.Seed.Int(Level) != league) call.Player.Seed.Set(league, Level);
        // The bonus holds the second when the running season ends, or 0 without a league. It is
        // set on every call, so a new season moves it on even when the league stays the same.
        call.Player.Seed.Set(league > 0 ? Begins(call.Turn, WarStandings.Lately(call.Turn).Number + 1) : 0, "bonus", "bC3100", "bT3101");
        // An empty badge is written too, which takes away one from an earlier season.
        if (BadgeOf(call) is var badge && badge != call.Player.Seed.Text(Badge)) call.Player.Seed.Set(badge, Badge);
        return league;
    }

    /// <summary>Who has fought in the last season for an alliance that ended it in the best league bears that league's badge until this one ends.</summary>
    private static string BadgeOf(Call call)
    {
        var season = WarStandings.Lately(call.Turn).Number - 1;
        // Who fought for another alliance last season gets no badge, even if his present one ended
        // in league 1.
        if (Standing(call) is not { LastLeague: 1 and var best } own || RulerScores.SideIn(call.Player, season) != own.Band) return "";
        // The part of Special before the colon makes the badge: 701:1 would give i701.
        return "i" + call.Realm.Tables.Get<GDS_SeasonLeague>().GetItems().Find(row => row.Level == best)?.Special.Split(':')[0];
    }

    private static PBMsgAVALeagueLeaderboard Alliances(Call call, PBMsgReqAVALeagueLeaderboard asked)
    {
        var (turn, last, own) = (call.Turn, asked.act == LastSeason, War.BandOf(call.Turn, call.Player));
        var (standings, page) = (WarStandings.Of(turn), (int)Given.Count(asked.pageNo, MostPages, "The page"));
        if (asked.leagueNo < 0 || asked.leagueNo > standings.Leagues) throw new Refusal(Refusal.BadRequest, "There is no such league.");
        // League 0 asks for the player's own. Without an alliance, a standing or a league in that
        // season, Math.Max turns it into 1, so the best league is shown.
        var league = asked.leagueNo > 0 ? asked.leagueNo : Math.Max(1, standings.Find(own) is { } me ? last ? me.LastLeague : me.League : 0);
        var all = standings.Ranked.Where(band => (last ? band.LastLeague : band.League) == league).OrderBy(band => last ? band.LastLeagueRank : band.LeagueRank).ToList();
        var season = standings.Number - (last ? 1 : 0);
        // The count of pages rounds up: 21 alliances give (21 + 9) / 10 = 3, none give 0. An
        // alliance without a standing is shown in the lowest league, whose number is
        // standings.Leagues.
        var told = new PBMsgAVALeagueLeaderboard
        {
            curPage = all.Count == 0 ? 0 : page, totalPage = (all.Count + PageLength - 1) / PageLength,
            curLeagueNo = league, individualScore = RulerScores.Of(call.Player, season),
            userLeagueInfo = own > 0 ? Entry(turn, standings.Find(own) ?? new(own) { League = standings.Leagues }, last, season) : null,
            season = new() { seasonName = $"Season {season - standings.First + 1}", startTime = (int)Begins(turn, season), endTime = (int)Begins(turn, season + 1) },
        };
        told.leagueList.AddRange(all.Skip((page - 1) * PageLength).Take(PageLength).Select(band => Entry(turn, band, last, season)));
        return told;
    }

    /// <summary>
    /// A season begins with the Prepare of its first war and ends where the next begins. East
    /// serves for all, because Prepare is the same in each region; only the later phases differ.
    /// </summary>
    private static long Begins(Turn turn, int season) => WarCalendar.Of(turn, WarCalendar.East, season * WarStandings.WarsInSeason).Prepare;

    /// <summary>How places have changed is told of the running season only.</summary>
    private static PBMsgAVALeagueLeaderboard.League Entry(Turn turn, WarStanding band, bool last, int season)
    {
        var flag = Bands.Emblem(turn, band.Band);
        // For the last season both battle ranks are LastPlace, so they show no change.
        return new()
        {
            seasonId = season, serverId = turn.Realm.Number, serverName = turn.Realm.Name, allianceId = band.Band,
            allianceName = Charters.Name(turn, band.Band), languageId = Charters.Language(turn, band.Band),
            leagueLevel = last ? band.LastLeague : band.League, leagueRank = last ? band.LastLeagueRank : band.LeagueRank, score = last ? band.LastScore : band.Score,
            curBattleRank = last ? band.LastPlace : band.Place, preBattleRank = band.LastPlace, preLeagueLevel = last ? 0 : band.LastLeague,
            emblem = flag == null ? null : new()
            {
                curBanner = flag.Text("curBanner"), curStyle = flag.Int("curStyle"), curStyleColor = flag.Text("curStyleColor"),
                curSymbol = flag.Int("curSymbol"), curSymbolColor = flag.Text("curSymbolColor"),
            },
        };
    }

    private static PBMsgAVALeagueUserInfoLeaderboard Best(Call call, PBMsgReqAVALeagueLeaderboard asked)
    {
        var all = RulerScores.Ranked(call.Turn, asked.act == LastSeason + OfRulers ? RulerScores.Span.LastSeason : RulerScores.Span.Season);
        var page = (int)Given.Count(asked.pageNo, MostPages, "The page");
        var own = all.FindIndex(entry => entry.Ruler == call.Player.Id);
        var told = new PBMsgAVALeagueUserInfoLeaderboard
        {
            curPage = all.Count == 0 ? 0 : page, totalPage = (all.Count + PageLength - 1) / PageLength,
            userInfo = own < 0 ? new() { userName = call.Player.Name } : Ruler(call, all, own),
        };
        // Places count from 0: page 3 covers 20 to 29, and of 23 rulers only 20 to 22 are left.
        told.leagueUserInfoList.AddRange(Enumerable.Range((page - 1) * PageLength, PageLength).Where(place => place < all.Count).Select(place => Ruler(call, all, place)));
        return told;
    }

    /// <summary>
    /// The score is capped before the cast, which could otherwise overflow into a wrong number.
    /// </summary>
    private static PBMsgAVALeagueUserInfoLeaderboard.LeagueUserInfo Ruler(Call call, List<RulerScores.Entry> all, int place) =>
        new() { rank = place + 1, userName = Rulers.Find(call.Turn, all[place].Ruler)?.Name ?? "", battleScore = (int)Math.Min(int.MaxValue, all[place].Score) };

    private static int Waits(Call call) => Ledger.Waits(call.Turn, call.Player.Id, Event) ? 1 : 0;

    /// <summary>The season is over. A prize waits when the player and his alliance have earned enough, until the next season ends.</summary>
    public static void Pay(Turn turn, Player player)
    {
        var (standings, own) = (WarStandings.Of(turn), War.BandOf(turn, player));
        var season = standings.Number - 1;
        // A side may come without a score. Then the ruler's score of the season counts if he
        // fought for that side, and otherwise 0, which fails the bar.
        var sides = Dismissal.After(player, Begins(turn, season));
        // The present alliance counts if he fought for it, or if SideIn gives 0. It must come
        // first: MinBy keeps the first of equals, so it wins over another alliance in the same
        // league.
        if (RulerScores.SideIn(player, season) is var last && (last == 0 || last == own)) sides = sides.Prepend((own, 0, RulerScores.Of(player, season)));
        // An alliance that has sent him away pays, too, if it has come into a better league.
        var best = sides.Where(side => (side.Score ?? (side.Band == last ? RulerScores.Of(player, season) : 0)) >= OwnBar)
            .Select(side => standings.Find(side.Band)).OfType<WarStanding>()
            .Where(band => band is { LastLeague: > 0, LastScore: >= AllianceBar }).MinBy(band => band.LastLeague);
        // Nothing is noted if no side passes both bars. When season 6 is paid, 7 is running and
        // Begins(8) is its end; that time goes with a prize of the present alliance, the current
        // second with one of another.
        if (best != null)
            Ledger.Note(turn, player.Id, Event, best.Band == own ? Begins(turn, season + 2) : turn.Now, "The season's prize",
                "Your league's prize of the last season still lay with the heralds. Here it is.", Of(turn, best.LastLeague), Begins(turn, season));
    }

    /// <summary>Just what the list of prizes promises.</summary>
    private static PBMsgAVALeagueLeaderboardReward Give(Call call)
    {
        var told = new PBMsgAVALeagueLeaderboardReward { isReward = 1 };
        told.leagueRewardItems.AddRange(Ledger
            .Claim(call.Turn, call.Player, Event)
            .Select(prize => new PBMsgAVALeagueLeaderboardReward.LeagueRewardItems { itemId = prize.Item, itemNum = (int)prize.Count }));
        return told;
    }

    /// <summary>A league's prize.</summary>
    private static List<(int Item, long Count)> Of(Turn turn, int level)
    {
        var league = turn.Realm.Tables.Get<GDS_SeasonLeague>().GetItems().Find(row => row.Level == level);
        // Entries are item:count, joined by underscores: 101:5_102:1 gives (101, 5) and (102, 1).
        // Only league 1 adds Special. A missing row or an empty text yields a piece without a
        // colon, which the length check drops.
        return [.. (league?.Items ?? "").Split('_').Append(league?.Level == 1 ? league.Special : "")
            .Select(entry => entry.Split(':')).Where(entry => entry.Length == 2)
            .Select(entry => (_Global.INT32(entry[0]), (long)_Global.INT32(entry[1])))];
    }

    /// <summary>The player fights in this season, and is paid when it ends.</summary>
    public static void Expect(Turn turn, int ruler) => turn.Plan(Event, ruler, Begins(turn, WarStandings.Of(turn).Number + 1));
}

/*
 * Answers requests for ranked lists by campaign score, felled troops or heroes, one page at a
 * time. For campaign and hero lists the static entry points take the realm's instance, where
 * Hourly builds or reuses a sorted list; With then puts the caller's present score into a copy,
 * and List or ByBand turns the page into a message. Alliance totals are summed from the list of
 * rulers, so that one is made first. Felled takes its order straight from RulerRanking and skips
 * the hourly store.
 */
namespace Highmarch.Realm;

/// <summary>Who has come how far. What others have achieved grows with their might.</summary>
internal sealed class CampaignBoards
{
    /// <summary>
    /// The type asked for is read as two bits: 1 turns rulers into alliances, 2 narrows the list to
    /// one chapter, so 3 is the alliances of a chapter. FirstOfBands must stay above the highest
    /// chapter number, or both kinds would share an entry.
    /// </summary>
    private const int LongestPage = 50, Alliances = 1, OfChapter = 2, FirstOfBands = 1000, HighestLevel = 80, MostRisen = 30;
    /// <summary>A level can bring so much, and a chapter has so many.</summary>
    private const int BestScore = 12_000, LevelsOfChapter = 12, Chapters = 24;

    private readonly Dictionary<int, (long Made, (int Id, long Score)[] Places)> boards = [];

    public static PBMsgPveLeaderboard Page(Call call, PBMsgReqPve asked)
    {
        if (asked.leaderboardType is < 0 or > 3) throw new Refusal(Refusal.BadRequest, "There is no such board.");
        var (alliances, chapter) = ((asked.leaderboardType & Alliances) != 0, asked.leaderboardType >= OfChapter ? asked.chapterId : 0);
        if (chapter != 0 && call.Realm.Tables.Get<GDS_PveChapter>().GetItemById(chapter) == null)
            throw new Refusal(Refusal.BadRequest, "There is no such chapter.");
        var (me, own, boards) = (call.Player.Id, (long)new Progress(call.Player, call.Now).Score(chapter), call.Realm.Of<CampaignBoards>());
        var everybody = boards.Everybody(call.Turn, chapter);
        if (!alliances) return List(call, asked, With(everybody, me, own), me, own);
        var (bands, band) = (boards.Together(call.Turn, chapter, everybody), Bands.Of(call.Turn, me).Band);
        // The alliance's total comes from the hourly list, so what the caller has gained since is
        // added: with 5,000 in the list, 6,200 now and 40,000 for the alliance, it stands at
        // 41,200.
        var since = own - Score(everybody, me);
        return ByBand(call, asked, With(bands, band, band > 0 ? Score(bands, band) + since : 0), band);
    }

    /// <summary>Who has felled the most: all time, this week, the last one.</summary>
    public static PBMsgPveLeaderboard Felled(Call call, PBMsgReqPve asked)
    {
        var when = asked.leaderboardType switch { 1 => RulerRanking.When.ThisWeek, 2 => RulerRanking.When.LastWeek, _ => RulerRanking.When.All };
        var list = RulerRanking.Of(call.Turn, RulerRanking.By.Felled, when);
        return List(call, asked, list.Places, call.Player.Id, list.Places.FirstOrDefault(place => place.Ruler == call.Player.Id).Score);
    }

    /// <summary>Rulers by the might of all their heroes, of the strongest one, and by how many they have.</summary>
    public static PBMsgPveLeaderboard OfHeroes(Call call, PBMsgReqHeroLeaderboard asked)
    {
        if (asked.leaderboardType is < 0 or > 2) throw new Refusal(Refusal.BadRequest, "There is no such board.");
        var tables = call.Realm.Tables;
        var (heroes, levels, awake) = (tables.Get<GDS_HeroBasic>().GetItems(), tables.Get<GDS_HeroLevel>(), tables.Get<GDS_HeroAwakeLevel>());
        var (kind, bare) = (heroes.Cast<DataTable.HeroBasic>().First().ID, new RelicGains([], null, null, null, null));
        // The complement turns types 0, 1 and 2 into the keys -1, -2 and -3. The scores are worked
        // out only if Hourly needs a new list.
        var places = call.Realm.Of<CampaignBoards>().Hourly(call.Turn, ~asked.leaderboardType, RulerRanking.Of(call.Turn, RulerRanking.By.Might, default).Places
            .Select(place => (place.Ruler, call.Realm.Players.Find(place.Ruler) is { } player ? Own(player) : Others(place.Ruler, place.Score))));
        var (me, mine) = (call.Player.Id, Own(call.Player));
        return List(call, new() { page = asked.page, pageSize = asked.pageSize }, With(places, me, mine), me, mine);

        long Own(Player player)
        {
            var own = Heroes.All(call.Realm.Tables, player).Where(hero => !hero.IsStranger).Select(hero => (long)hero.Might).ToList();
            return asked.leaderboardType switch { 0 => own.Sum(), 1 => own.DefaultIfEmpty().Max(), _ => own.Count };
        }

        // Heroes rise with their ruler: to level 13 at a might of 3,000, to level 65 at a million.
        long Others(int ruler, long might)
        {
            // One hero below a might of 800, and one more with each doubling until the table has
            // no more: 3,200 gives 1 + log2(8) = 4.
            var count = Math.Clamp((int)(1 + Math.Log2(Math.Max(1, might / 400.0))), 1, heroes.Count);
            var level = Math.Max(1, (int)(Math.Pow(might, 0.29) * (1 + 0.4 * Chance.Share(ruler, 159))));
            // Levels above 80 count as risen ones, 30 at most: 95 becomes 80 + 15, and 120 ends at
            // 80 + 30.
            var risen = Math.Clamp(level - HighestLevel, 0, MostRisen);
            var best = HeroRules.Might(HeroSums.Strength(new(kind, Math.Min(level, HighestLevel) + risen, risen, [], bare), levels, awake, null));
            // The sum supposes that might falls evenly from the best hero to the last: 4 heroes
            // with a best of 1,000 make 1,000 + 750 + 500 + 250 = 2,500.
            return asked.leaderboardType switch { 0 => best * (count + 1L) / 2, 1 => best, _ => count };
        }
    }

    private (int Id, long Score)[] Everybody(Turn turn, int chapter)
    {
        // Elite chapters are counted after the twelve common ones: a number ending in 03 gives 3,
        // or 15 if it is elite.
        var order = CampaignRules.IsElite(chapter) ? chapter % 100 + LevelsOfChapter : chapter % 100;
        return Hourly(turn, chapter, RulerRanking.Of(turn, RulerRanking.By.Might, default).Places
            .Select(place => (place.Ruler, Rulers.IsPlayer(place.Ruler) ? Played(turn, place.Ruler, chapter) : Reckoned(place.Ruler, place.Score, order))));
    }

    /// <summary>What the members of each alliance have achieved. PERF: to ask for the alliances of all rulers takes some time.</summary>
    private (int Id, long Score)[] Together(Turn turn, int chapter, IEnumerable<(int Id, long Score)> everybody) => Hourly(turn, FirstOfBands + chapter,
        everybody.GroupBy(ruler => Bands.Of(turn, ruler.Id).Band, ruler => ruler.Score).Where(band => band.Key > 0).Select(band => (band.Key, band.Sum())));

    /// <summary>A list is made once an hour, when somebody first asks for it. Chapters have numbers from 0 on, their alliances others, lists of heroes those below.</summary>
    private (int Id, long Score)[] Hourly(Turn turn, int board, IEnumerable<(int Id, long Score)> scores)
    {
        // Both times are cut to whole hours, so a list ends with the hour in which it was made,
        // however young it is.
        if (boards.TryGetValue(board, out var known) && known.Made / Hour == turn.Now / Hour) return known.Places;
        // Whoever has no score is left out, and equals keep the order they came in.
        var places = scores.Where(place => place.Score > 0).OrderByDescending(place => place.Score).ToArray();
        boards[board] = (turn.Now, places);
        return places;
    }

    /// <summary>Whoever asks stands where he is now.</summary>
    private static List<(int Id, long Score)> With(IEnumerable<(int Id, long Score)> all, int me, long own)
    {
        // Works on a copy, since the array may be the one that Hourly keeps for later callers.
        var places = all.Where(place => place.Id != me).ToList();
        // Needs a list in falling order. The caller goes before the first lower score and so
        // behind his equals: 70 among 90, 70 and 50 comes third. With no score he is not listed.
        if (own > 0) places.Insert(places.FindIndex(place => place.Score < own) is >= 0 and var at ? at : places.Count, (me, own));
        return places;
    }

    private static long Played(Turn turn, int ruler, int chapter) =>
        turn.Realm.Players.Find(ruler) is { } player ? new Progress(player, turn.Now).Score(chapter) : 0;

    /// <summary>How far a ruler who does not play has come: each doubling of might opens another two chapters.</summary>
    private static long Reckoned(int ruler, long might, int order)
    {
        // A might of 4,000 is 500 doubled three times, so 6 chapters are done; 500 or less gives
        // none.
        var done = Math.Clamp(2 * Math.Log2(Math.Max(1, might / 500.0)), 0, Chapters);
        // The last chapter reached counts in part: with 6.5 done, the sixth gives 1, the seventh
        // 0.5 and the eighth 0. So the parts add up to the figure for the whole road.
        var part = order == 0 ? done : Math.Clamp(done - order + 1, 0, 1);
        return (long)(part * LevelsOfChapter * BestScore * (0.65 + 0.3 * Chance.Share(ruler, 160 + order)));
    }

    private static PBMsgPveLeaderboard List(Call call, PBMsgReqPve asked, IReadOnlyList<(int Id, long Score)> places, int me, long own)
    {
        var page = new PBMsgPveLeaderboard { total = places.Count, position = Place(places, me), score = own };
        foreach (var (ruler, score) in Cut(places, asked))
        {
            var band = Bands.Of(call.Turn, ruler).Band;
            page.data.Add(new() { userId = ruler, score = score, displayName = Rulers.Find(call.Turn, ruler)?.Name
                ?? "", allianceId = band, allianceName = band > 0 ? Charters.Name(call.Turn, band) : "" });
        }
        return page;
    }

    private static PBMsgPveLeaderboard ByBand(Call call, PBMsgReqPve asked, IReadOnlyList<(int Id, long Score)> bands, int own)
    {
        var page = new PBMsgPveLeaderboard { total = bands.Count, position = Place(bands, own), score = Score(bands, own) };
        foreach (var (band, score) in Cut(bands, asked))
            page.data.Add(new() { userId = band == own
                ? call.Player.Id
                : 0, score = score, displayName = Charters.Name(call.Turn, band), allianceId = band, allianceName = Charters.Name(call.Turn, band) });
        return page;
    }

    private static long Score(IEnumerable<(int Id, long Score)> places, int id) => places.FirstOrDefault(place => place.Id == id).Score;

    /// <summary>
    /// Counts from 1; 0 means that the ID is not in the list.
    /// </summary>
    private static int Place(IReadOnlyList<(int Id, long Score)> places, int id)
    {
        for (var i = 0; i < places.Count; i++)
            if (places[i].Id == id) return i + 1;
        return 0;
    }

    private static IEnumerable<(int Id, long Score)> Cut(IReadOnlyList<(int Id, long Score)> places, PBMsgReqPve asked)
    {
        var size = Math.Clamp(asked.pageSize, 1, LongestPage);
        // Pages count from 1, and lower numbers give the first. The product is a long, so a huge
        // page number does not overflow; it is cut to the list's length and gives an empty page.
        return places.Skip((int)Math.Clamp((Math.Max(1, asked.page) - 1L) * size, 0, places.Count)).Take(size);
    }
}

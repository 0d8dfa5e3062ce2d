/*
 * Serves ranked lists of rulers in two forms: Might answers with a tree, Page with a typed
 * message. Both take a whole list from RulerRanking.Of, cut one page out of it and look up each
 * ruler's name and alliance. Their page numbers differ: Might counts from 0, Page from 1. The area
 * also hands might felled in fights on to Feats.
 */
namespace Highmarch.Realm;

/// <summary>The lists of the strongest, a page at a time.</summary>
internal sealed class RankingRealm : IArea
{
    private const int PageSize = 10, LongestPage = 50, Search = 2;

    public void Open(Endpoints at)
    {
        at.Add("getLeaderboard.php", Might);
        at.AddMessage<PBMsgReqHeroLeaderboard, PBMsgPveLeaderboard>("leaderboardlist.php", (call, asked) =>
            Page(call, RulerRanking.Of(call.Turn, asked.leaderboardType == 1 ? RulerRanking.By.Attacks : RulerRanking.By.Defence, default), asked.page, asked.pageSize));
        // Called only for its effect on Feats; nothing is added to the seed.
        at.AddSeed((call, _) => Feats.Gained(call.Turn, call.Player.Id));       // his week begins with his first visit, or when midnight passes as he plays
        at.AddDeed((turn, player, deed, _, attacked, might) =>
        {
            if (deed == Deed.Felled) Feats.Felled(turn, player, attacked == 1, might);
        });
    }

    /// <summary>Pages begin with 0 here. Who searches finds all whose names hold the word, with their places in the whole list.</summary>
    private static HashObject Might(Call call)
    {
        var (turn, form) = (call.Turn, call.Form);
        // An unknown type falls back to might, and an unknown date to the list of all time.
        var list = RulerRanking.Of(turn,
            form.Word("type") switch { "gained" => RulerRanking.By.Gained, "killed" => RulerRanking.By.Felled, _ => RulerRanking.By.Might },
            form.Word("date") switch { "thisweek" => RulerRanking.When.ThisWeek, "lastweek" => RulerRanking.When.LastWeek, _ => RulerRanking.When.All });
        var (places, total, first) = (list.Places, list.Places.Length, form.Int("page"));
        // These are indexes into places, not rows, so a match at index 41 still shows rank 42
        // after a search.
        IEnumerable<int> found = Enumerable.Range(0, total);
        if (form.Int("action") == Search && form.Line("keyword", 15) is { Length: > 0 } word)
        {
            // Made into a list at once, because both the count and the page need it and each pass
            // would read all names again. The total then counts matches only.
            var all = found.Where(at => Name(turn, places[at].Ruler).Contains(word, StringComparison.OrdinalIgnoreCase)).ToList();
            (found, total) = (all, all.Count);
        }
        // The page is clamped before it is multiplied, so a huge number can't overflow and a
        // negative one gives the first page. Of 25 rows, page 2 skips 20 and holds 5; page 9 is
        // empty. The keys a0, a1 and so on start anew on each page.
        var rows = found
            .Skip(Math.Clamp(first, 0, total) * PageSize)
            .Take(PageSize)
            .Select((at, i) => ("a" + i.ToString(System.Globalization.CultureInfo.InvariantCulture), (object?)Row(turn, (at + 1, places[at].Ruler, places[at].Score))));
        return Tree.Of(("totalPlayer", total), ("pageSize", PageSize), ("lastUpdate", list.Made), ("leaderboard", Tree.Of([.. rows])));
    }

    private static HashObject Row(Turn turn, (int Rank, int Ruler, long Score) at)
    {
        var band = Bands.Of(turn, at.Ruler).Band;
        return Tree.Of(
            ("rank", at.Rank), ("userId", at.Ruler), ("displayName", Name(turn, at.Ruler)), ("allianceId", band),
            ("allianceName", band > 0 ? Charters.Name(turn, band) : null), ("might", at.Score));
    }

    private static PBMsgPveLeaderboard Page(Call call, RulerRanking.List list, int page, int size)
    {
        var (turn, me) = (call.Turn, call.Player.Id);
        size = Math.Clamp(size, 1, LongestPage);
        // Position and score are the asker's own, whichever page he reads.
        var answer = new PBMsgPveLeaderboard { total = list.Places.Length,
            position = RulerRanking.Place(list, me),
            score = list.Places.FirstOrDefault(it => it.Ruler == me).Score };
        // 1L makes the reckoning long, and the clamp comes before the cast, so no page number
        // overflows. Page 3 of size 20 skips 40; page 0 gives the same as page 1.
        foreach (var (ruler, score) in list.Places.Skip((int)Math.Clamp((page - 1L) * size, 0, list.Places.Length)).Take(size))
        {
            var band = Bands.Of(turn, ruler).Band;
            answer.data.Add(new() { userId = ruler, score = score, displayName = Name(turn, ruler), allianceId = band, allianceName = band > 0 ? Charters.Name(turn, band) : "" });
        }
        return answer;
    }

    /// <summary>
    /// A player's name is looked up each time, since he can change it; another's is made on first
    /// use and kept in Known.
    /// </summary>
    private static string Name(Turn turn, int ruler) => Rulers.IsPlayer(ruler)
        ? turn.Realm.Players.Find(ruler)?.Name ?? ""
        : turn.Realm.Of<Known>().Names[ruler - Rulers.FirstOther] ??= Names.OfRuler(ruler - Rulers.FirstOther, turn.Realm.Number);

    /// <summary>The names of rulers who don't play. They never change, and a search reads them all.</summary>
    private sealed class Known
    {
        /// <summary>
        /// Indexed by the ruler's number less Rulers.FirstOther; a slot is null until Name fills
        /// it.
        /// </summary>
        public string?[] Names { get; } = new string?[Block.Count + 1];
    }
}

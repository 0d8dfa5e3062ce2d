/*
 * Answers the two ranking requests, one for alliances and one for rulers. Page.Of checks what was
 * asked and turns the area into a region; the ranked list is then narrowed to that region, the
 * caller's own place is looked up in it, Begin fills the head and Page.Cut picks the rows. Places
 * are positions in the narrowed list, so the sources must deliver it best first, and filtering
 * must come before numbering. Nothing is kept between requests.
 */
namespace Highmarch.Realm;

/// <summary>Who is best in the wars: all alliances and all rulers, of one region or of both.</summary>
internal sealed class WarRankings : IArea
{
    /// <summary>
    /// With these limits at most 500,000 entries are skipped, far within an int. None goes out as
    /// place and score of a caller who isn't ranked.
    /// </summary>
    private const int MostPages = 10_000, LargestPage = 50, None = -1;

    /// <summary>
    /// The index is the area number that the client sends: 0 for both regions, 1 for East, 2 for
    /// West. Changing the order changes what its requests mean.
    /// </summary>
    private static readonly string?[] regions = [null, WarCalendar.East, WarCalendar.West];

    public void Open(Endpoints at)
    {
        at.AddWar(6, 3, (call, request) => Alliances(call, Page.Of(request)));
        at.AddWar(6, 4, (call, request) => Fighters(call, Page.Of(request)));
    }

    private sealed record Page(int Number, int Size, string? Region)
    {
        public static Page Of(PBMsgReqAVA request)
        {
            var asked = request.leaderboard ?? throw new Refusal(Refusal.BadRequest, "Which page?");
            // Must precede the lookup in regions below, which would fail for any other index.
            if (asked.area < 0 || asked.area >= regions.Length) throw new Refusal(Refusal.BadRequest, "There is no such region.");
            return new((int)Given.Count(asked.page, MostPages, "The page"), (int)Given.Count(asked.pageSize, LargestPage, "The length of a page"), regions[asked.area]);
        }

        public bool Has(Turn turn, int band) => Region == null || WarCalendar.Region(turn, band) == Region;
        /// <summary>
        /// Entries are numbered before the cut, so places run on across pages: page 2 with a size
        /// of 50 begins at 51.
        /// </summary>
        public IEnumerable<(T Entry, int Place)> Cut<T>(List<T> all) => all.Select((entry, place) => (entry, place + 1)).Skip((Number - 1) * Size).Take(Size);
    }

    /// <summary>
    /// A place of 0 means that the caller isn't in the list; then both position and score become
    /// None.
    /// </summary>
    private static PBMsgAVALeaderBoard Begin(Call call, Page page, int total, int place, long score)
    {
        var band = War.BandOf(call.Turn, call.Player);
        return new()
        {
            type = 1, total = total, page = page.Number,
            position = place > 0 ? place : None, score = place > 0 ? score : None,
            serverName = call.Realm.Name, languageId = Charters.Language(call.Turn, band),
        };
    }

    private static PBMsgAVALeaderBoard Alliances(Call call, Page page)
    {
        var (turn, own) = (call.Turn, War.BandOf(call.Turn, call.Player));
        var all = WarStandings.Of(turn).Ranked.Where(band => page.Has(turn, band.Band)).ToList();
        // FindIndex gives -1 for an alliance that isn't listed, which becomes 0; the first entry
        // becomes 1. That is why the score is read at place - 1.
        var place = all.FindIndex(band => band.Band == own) + 1;
        var board = Begin(call, page, all.Count, place, place > 0 ? all[place - 1].Points : 0);
        foreach (var (band, rank) in page.Cut(all))
            board.lblist.Add(new()
            {
                rank = rank, score = band.Points, scoreDiff = (int)band.Change,
                allianceId = band.Band, allianceName = Charters.Name(turn, band.Band), emblem = Flag(turn, band.Band),
                serverId = turn.Realm.Number, serverName = turn.Realm.Name, languageId = Charters.Language(turn, band.Band),
            });
        return board;
    }

    private static PBMsgAVALeaderBoard Fighters(Call call, Page page)
    {
        var turn = call.Turn;
        var all = RulerScores.Ranked(turn, RulerScores.Span.LastWar);
        // Goes by the alliance noted in the entry and builds a new list, so the one from
        // RulerScores stays as it was.
        if (page.Region != null) all = [.. all.Where(entry => page.Has(turn, entry.Band))];
        var place = all.FindIndex(entry => entry.Ruler == call.Player.Id) + 1;
        var board = Begin(call, page, all.Count, place, place > 0 ? all[place - 1].Score : 0);
        foreach (var (entry, rank) in page.Cut(all))
            board.lblist.Add(new()
            {
                rank = rank, score = entry.Score, userId = entry.Ruler, userName = Rulers.Find(turn, entry.Ruler)?.Name ?? "",
                allianceId = entry.Band, allianceName = Charters.Name(turn, entry.Band), emblem = Flag(turn, entry.Band),
                serverId = turn.Realm.Number, serverName = turn.Realm.Name, languageId = Charters.Language(turn, entry.Band),
            });
        return board;
    }

    /// <summary>
    /// Null when the alliance has no emblem, which leaves the field out of the row.
    /// </summary>
    private static PBMsgAVALeaderBoard.Emblem? Flag(Turn turn, int band) => Bands.Emblem(turn, band) is not { } flag ? null : new()
    {
        curBanner = flag.Text("curBanner"), curStyle = flag.Int("curStyle"), curStyleColor = flag.Text("curStyleColor"),
        curSymbol = flag.Int("curSymbol"), curSymbolColor = flag.Text("curSymbolColor"),
    };
}

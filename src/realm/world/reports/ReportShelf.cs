using System.Globalization;

namespace Highmarch.Realm;

/// <summary>
/// Each player's newest reports. His list, "reports/7", tells only which number stands at which place; each report has a file of
/// its own, "reports/7/12", with its log, and a new one takes the oldest one's place.
/// </summary>
internal static class ReportShelf
{
    public const int Kept = 300;
    private const int MostShared = 500;
    private const string All = "reports", Shared = "shared";
    internal const string NewestNumber = "newestReport", NewestWarNumber = "newestWarReport";
    /// <summary>Only reports of an alliances' war have it, and clients keep these apart: the war's number.</summary>
    public const string War = "avaEventId";

    /// <summary>The number of the player's newest report. It stands in his own state, so that his news need no other file.</summary>
    public static long NewestOf(Player player) => player.Own.Long(NewestNumber);
    public static long NewestOfWar(Player player) => player.Own.Long(NewestWarNumber);

    /// <summary>The highest number that any report has.</summary>
    public static long Last(Turn turn) => turn.File(All).Long("last");

    public static void Add(Turn turn, int reader, HashObject record, HashObject? log = null, ReportCause? cause = null)
    {
        if (turn.Player(reader) is not { } player) return;
        var number = turn.File(All).Add(1, "last");
        record["marchReportId"] = new(number);
        var places = turn.File(List(reader));
        var count = places.Children().Count;
        var there = places.Children().Select(place => place.Value.Long()).ToHashSet();
        var worn = cause == null ? 0 : (cause with { Number = number, Kind = record.Int("marchType") }).TakePlace(player, there, count >= Kept);
        if (worn == number) return;
        var place = worn == 0 && count < Kept ? count
            : Enumerable.Range(0, count).MinBy(at => places.Long("a" + Text(at)) is var old && old == worn ? 0 : old);
        places.Set(number, "a" + Text(place));
        var file = turn.File(At(reader, place));
        // A copy: what it tells of goes on changing.
        file.Table = JSONParse.ParseStatic(ReplyText.Of(Tree.Of(("report", record), ("log", log))))!.Table;
        player.Own.Set(number, record.Contains(War) ? NewestWarNumber : NewestNumber);
    }

    /// <summary>The oldest of those that are newer than the one known.</summary>
    public static List<HashObject> After(Turn turn, Player player, long known, int most, bool ofWar = false)
    {
        known = Math.Max(known, 0);
        var found = turn.File(List(player.Id)).Children().Where(place => place.Value.Long() > known).OrderBy(place => place.Value.Long())
            .Select(place => Read(turn, player.Id, place.Value.Long(), place.Key))
            .OfType<HashObject>()
            .Select(file => file["report"]!)
            .Where(report => report.Contains(War) == ofWar)
            .Take(most)
            .ToList();
        // Whatever was announced and can't be read any more must not be asked for again and again.
        var newest = ofWar ? NewestWarNumber : NewestNumber;
        if (found.Count == 0 && player.Own.Long(newest) > known) player.Own.Set(known, newest);
        return found;
    }

    /// <summary>The player's newest reports, at most so many.</summary>
    public static IEnumerable<HashObject> Newest(Turn turn, Player player, int most) =>
        turn.File(List(player.Id)).Children().OrderByDescending(place => place.Value.Long()).Take(most)
        .Select(place => Read(turn, player.Id, place.Value.Long(), place.Key)?["report"]).OfType<HashObject>().Where(report => !report.Contains(War));

    /// <summary>A report with its log, under the keys "report" and "log"; null when the reader has none of that number.</summary>
    public static HashObject? Find(Turn turn, int reader, long number) => !Rulers.IsPlayer(reader) || number < 1 ? null
        : turn.File(List(reader)).Children().Where(place => place.Value.Long() == number).Select(place => Read(turn, reader, number, place.Key)).FirstOrDefault();

    public static void Share(Turn turn, int reader, int number)
    {
        var shared = turn.File(All).Make(Shared);
        shared.Set(reader, "r" + Text(number));
        if (shared.Table.Count > MostShared) shared.Remove(shared.Keys.First());
    }

    /// <summary>Who has shared the report; 0 for nobody.</summary>
    public static int SharedBy(Turn turn, int number) => turn.File(All).Int(Shared, "r" + Text(number));

    private static HashObject? Read(Turn turn, int reader, long number, string place) =>
        turn.File(At(reader, _Global.INT32(place[1..]))) is var file && file.Long("report", "marchReportId") == number ? file : null;

    /// <summary>Whether that file holds a ruler's list of reports.</summary>
    public static bool IsList(string file) => file.StartsWith(All + "/", StringComparison.Ordinal) && file.LastIndexOf('/') == All.Length;

    private static string List(int reader) => $"{All}/{Text(reader)}";

    private static string At(int reader, int place) => $"{All}/{Text(reader)}/{Text(place)}";
}

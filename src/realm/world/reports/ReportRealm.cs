namespace Highmarch.Realm;

/// <summary>Where players read what came of marches: their own reports, and those that others have shared with them.</summary>
internal sealed class ReportRealm : IArea
{
    private const int AtOnce = 100, PageSize = 10, MostPages = 30;
    private const string OfWar = "haveNewAVAReport";

    public void Open(Endpoints at)
    {
        // Clients fetch as long as their state says that there is something new, so they are also told when there is not.
        at.AddNews("hasNewReport", call => ReportShelf.NewestOf(call.Player) > call.Form.Long("maxReportId", 0), atStart: false);
        at.AddNews(OfWar, call => HasNewOfWar(call), atStart: false);
        // Those of a war they fetch only when news say so, a hundred at a time, and an answer may be lost: so it is told as long as there are more.
        at.AddRefresh((call, _) =>
        {
            if (HasNewOfWar(call)) News.Forget(call.Player, OfWar);
        });
        at.Add("getReport.php", New);
        at.Add("getReportLog.php", Log);
        at.Add("listReports.php", OfAlliance);
        at.Add("getShareReport.php", Shared);
    }

    private static bool HasNewOfWar(Call call) => ReportShelf.NewestOfWar(call.Player) > call.Form.Long("maxAVAReportId", 0);

    private static HashObject New(Call call)
    {
        var reports = ReportShelf.After(call.Turn, call.Player, call.Form.Long("maxMailId", 0), AtOnce, call.Form.Int("ava", 0) == 1);
        var reply = WithNames(call.Turn, reports);
        var told = reply.Make("arReports");
        foreach (var report in reports) told["r" + report.Text("marchReportId")] = report;
        return reply;
    }

    /// <summary>
    /// A page of the alliance's fights lately, as its members who play have lived through them, the newest first. Where several fought side by side
    /// one report tells it: the reader's own, if he was there. Who is in no alliance reads nothing.
    /// </summary>
    private static HashObject OfAlliance(Call call)
    {
        const int ByUs = 1, OnUs = 2;
        var (band, page, filter) = (Bands.Of(call.Turn, call.Player.Id).Band, (int)Given.Count(call.Form.Int("pageNo", 1), MostPages, "The page"), call.Form.Int("filterType", 0));
        var all = Members(call, band).SelectMany(member => ReportShelf.Newest(call.Turn, member, MostPages * PageSize))
            .Where(report => report.Int("marchType") is not (Constant.MarchType.TRANSPORT or Constant.MarchType.REINFORCE or Constant.MarchType.REASSIGN))
            .Where(report => filter != OnUs && report.Int("side1AllianceId") == band || filter != ByUs && report.Int("side0AllianceId") == band)
            .DistinctBy(Fight).OrderByDescending(report => report.Long("marchReportId")).ToList();
        var reports = all.Skip((page - 1) * PageSize).Take(PageSize).ToList();
        var reply = WithNames(call.Turn, reports);
        var told = reply.Make("arReports");
        foreach (var report in reports) told["r" + report.Text("marchReportId")] = report;
        reply.Set(Math.Min(MostPages, (all.Count + PageSize - 1) / PageSize), "totalPages");
        return reply;
    }

    /// <summary>The members who play, the reader before all others.</summary>
    private static IEnumerable<Player> Members(Call call, int band) => band == 0 ? []
        : Bands.Known(call.Turn, band).OrderBy(member => member != call.Player);

    /// <summary>What is the same in all reports of one fight. Where there is no place, on the old road or in a dungeon, each fights alone.</summary>
    private static (long, int, int, long, long) Fight(HashObject report)
    {
        var (x, y, losses) = (report.Int("side0XCoord"), report.Int("side0YCoord"), report.At("boxContent", "newEmailInfo"));
        return (report.Long(x == 0 || losses == null ? "marchReportId" : "reportUnixTime"), x, y, losses?.Long("s1MightLost") ?? 0, losses?.Long("s0MightLost") ?? 0);
    }

    /// <summary>Of own reports, of those that somebody has shared, and of the alliance's fights.</summary>
    private static HashObject Log(Call call)
    {
        var number = call.Form.Int("reportId");
        var file = ReportShelf.Find(call.Turn, call.Player.Id, number) ?? ReportShelf.Find(call.Turn, ReportShelf.SharedBy(call.Turn, number), number)
            ?? Members(call, Bands.Of(call.Turn, call.Player.Id).Band).Select(member => ReportShelf.Find(call.Turn, member.Id, number)).FirstOrDefault(found => found != null);
        return file?["log"] is { } log ? Tree.Of(("log", log)) : throw new Refusal(Refusal.Gone, "There is no log of this fight any more.");
    }

    /// <summary>Tells a report that its owner has shared, and no other one: numbers can be guessed.</summary>
    private static HashObject Shared(Call call)
    {
        var (owner, number) = (call.Form.Int("sharePlayerId"), call.Form.Int("reportId"));
        if (ReportShelf.SharedBy(call.Turn, number) != owner || ReportShelf.Find(call.Turn, owner, number)?["report"] is not { } report)
            throw new Refusal(Refusal.Gone, "Nobody shows this report any more.");
        var reply = WithNames(call.Turn, [report]);
        reply["report"] = report;
        return reply;
    }

    /// <summary>The names and portraits of all who stand in the reports, as they are today.</summary>
    private static HashObject WithNames(Turn turn, IReadOnlyCollection<HashObject> reports)
    {
        var reply = new HashObject();
        var (players, alliances, cities, frames) = (reply.Make("arPlayerNames"), reply.Make("arAllianceNames"), reply.Make("arCityNames"), reply.Make("arAvatarFrame"));
        foreach (var id in reports.SelectMany(report => new[] { report.Int("side1PlayerId"), report.Int("side0PlayerId") }).Distinct())
        {
            if (Rulers.Find(turn, id) is not { } ruler) continue;
            (players["p" + Text(id)], players["a" + Text(id)], frames[Text(id)]) = (new(ruler.Name), new(ruler.Portrait), new(ruler.Frame));
            foreach (var place in ruler.Places) cities["c" + Text(place.City)] = new(place.Name);
        }
        foreach (var id in reports.SelectMany(report => new[] { report.Int("side1AllianceId"), report.Int("side0AllianceId") }).Distinct())
            if (Bands.Name(turn, id) is { Length: > 0 } name) alliances["a" + Text(id)] = new(name);
        return reply;
    }
}

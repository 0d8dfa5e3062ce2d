namespace Highmarch.Client;

// Reports from the store, from the alliance's list and from chats, as rows that the screens show.
public sealed partial class Message
{
    private const int SharedReports = 100;          // the newest, for texts like "Report(12)" in a chat
    private const int MostRounds = 100;             // of pages, as many as the store can hold

    private readonly List<HashObject> reportarr = [], avaReportarr = [];

    public string getMarchReportTitle(HashObject report, HashObject? rslt) => currentReportViewingStrategy.GetMarchReportTitle(report, rslt);
    public string getMarchReportTitleLocal(HashObject report) => getMarchReportTitle(report, null);
    public bool IsSuccessReport(HashObject header, HashObject data) => currentReportViewingStrategy.IsSuccessReport(header, data);
    public string GetAttackReportType(HashObject header, HashObject data) => currentReportViewingStrategy.GetAttackReportType(header, data);
    public string ParseTileType(int type, int tileKind) => currentReportViewingStrategy.ParseTileType(type, tileKind);
    public void GoToMapFromReport(int x, int y) => currentReportViewingStrategy.GoToMapFromReport(x, y);

    /// <summary>Reads a page of stored reports into the list, or all pages up to that one in place of it.
    /// When the store can't be read just now, the exception callback runs.</summary>
    public void ShowReportList(int pageNo, Action<HashObject?[]>? resultFunc, Action? exceptionCallback, bool isShowAll)
    {
        var stored = ReadPages(g_reportHeaders, pageNo, isShowAll, (page, size) => currentReportViewingStrategy.SelectReports(dao, page, size));
        if (stored == null) exceptionCallback?.Invoke();
        if (stored == null || resultFunc == null) return;
        if (isShowAll) g_reportHeaders.Clear();
        var shared = reportViewingType == ReportViewingType.Ava ? avaReportarr : reportarr;
        foreach (var row in Rows(stored, currentReportViewingStrategy))
        {
            Merge(g_reportHeaders, row, "rid");
            if (shared.Count > 0 && !shared.Exists(known => HasRid(known, _Global.INT32(row["rid"])))) shared.Add(row);
        }
        Sort(g_reportHeaders, "rid");
        resultFunc([.. g_reportHeaders]);
    }

    /// <summary>A stored report to share, null for an unknown one. One that came later is known when the list has shown it.</summary>
    public HashObject? GetMessageByRid(int rid) => Shared(reportarr, ReportViewingType.Default, rid);
    public HashObject? GetAvaMessageByRid(int rid) => Shared(avaReportarr, ReportViewingType.Ava, rid);

    /// <summary>Reports of the alliance's dungeon since it opened, as {data, header, id}; at most so many.</summary>
    public void viewAllianceBossReport(Action<List<HashObject>>? resultFunc, int needCount)
    {
        var found = new List<HashObject>();
        var start = AllianceBossController.Instance.startTime;
        var (seen, isOver) = (0, false);
        for (var page = 1; page <= MostRounds && !isOver; page++)
        {
            isOver = true;
            ShowReportList(page, rows =>
            {
                isOver = rows.Length == seen;       // the last page was read before
                foreach (var row in rows.Skip(seen))
                    if (found.Count < needCount && IsBossReport(row)) found.Add(new() { { "data", row!["boxContent"]! }, { "header", row }, { "id", row["rid"]! } });
                seen = rows.Length;
            }, null, page == 1);
            isOver |= found.Count >= needCount;
        }
        resultFunc?.Invoke(found);

        bool IsBossReport(HashObject? row) => _Global.INT32(row?["marchtype"]) == AllianceBoss
            && (start == 0 || _Global.INT64(row!.At("boxContent", "reportUnixTime")) > start);
    }

    /// <summary>A page of the alliance's reports, which only the server has.</summary>
    public void ShowAllianceMarchReportsList(int pageNo, string? group, int filterType, Action<HashObject, HashObject?[]>? resultFunc, bool isRefresh)
    {
        var form = new Form { { "pageNo", pageNo } };
        if (group != null) form.Add("group", group);
        if (filterType > 0) form.Add("filterType", filterType);
        VeskNet.shortRequest("listReports.php", form, reply =>
        {
            if (!_Global.GetBoolean(reply["ok"]) || resultFunc == null) return;
            g_reportHeaders.Clear();
            foreach (var id in changeOrderByKey([.. reply["arReports"]?.Keys ?? []]))
            {
                var report = reply.At("arReports", "r" + id)!;
                var isOther = group == "a"
                    ? _Global.INT32(report["side1AllianceId"]) == _Global.INT32(GameMain.Instance.getSeed().At("allianceDiplomacies", "allianceId"))
                    : _Global.INT32(report["side0PlayerId"]) != Datas.Instance.tvuid();
                g_reportHeaders.Add(ReportRows.FromServer(report, reply, currentReportViewingStrategy, isOther));
            }
            resultFunc(reply, [.. g_reportHeaders]);
        }, null);
    }

    /// <summary>The ids of keys like "r12", the highest first.</summary>
    public static int[] changeOrderByKey(string[] keys) =>
        [.. keys.Select(key => int.TryParse(key.AsSpan(Math.Min(1, key.Length)), out var id) ? id : 0).Where(id => id > 0).OrderDescending()];

    /// <summary>A report that somebody shared in a chat.</summary>
    public HashObject GetReportItem(HashObject rslt, int senderid)
    {
        var report = rslt["report"] ?? new();
        var row = ReportRows.FromServer(report, rslt, currentReportViewingStrategy, senderid != _Global.INT32(report["side0PlayerId"]));
        row.Add("isShareReport", (object)true);
        return row;
    }

    private HashObject? Shared(List<HashObject> shared, ReportViewingType type, int rid)
    {
        var strategy = reportViewingStrategies[type];
        if (shared.Count == 0) shared.AddRange(Rows(strategy.SelectReports(dao, 1, SharedReports), strategy));
        return shared.Find(row => HasRid(row, rid));
    }

    private static bool HasRid(HashObject row, int rid) => _Global.INT32(row["rid"]) == rid;

    /// <summary>A report that can't be shown is left out; the first is told to the server.</summary>
    private List<HashObject> Rows(HashObject? stored, ReportViewingStrategy_Base strategy)
    {
        var rows = new List<HashObject>();
        foreach (var (_, report) in stored ?? [])
            try
            {
                rows.Add(ReportRows.FromStore(report, strategy));
            }
            catch (Exception e) when (e is FormatException or OverflowException)
            {
                if (!hasToldBadRow) VeskNet.reportErrorToServer("EmailMenu", null, "Client Exception", e.Message, false);
                hasToldBadRow = true;
            }
        return rows;
    }

    private bool hasToldBadRow;
}

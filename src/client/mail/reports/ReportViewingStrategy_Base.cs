namespace Highmarch.Client;

/// <summary>A kind of reports: where they are stored, and how they are titled, judged, pictured and found on the map.</summary>
public abstract class ReportViewingStrategy_Base
{
    private const int LongestName = 12;

    public abstract void SetReportsRead(MessageDAO dao, IReadOnlyCollection<int>? reportIds);
    public abstract void DeleteAllReports(MessageDAO dao);
    public abstract void DeleteReports(MessageDAO dao, IReadOnlyCollection<int>? reportIds);
    public abstract HashObject? SelectReports(MessageDAO dao, int pageNo, int pageSize);
    public abstract void InsertReportMessage(MessageDAO dao, IReadOnlyList<HashObject>? reports);

    public abstract int ReportPageCount(MessageStatistics statistics, int pageSize);
    public abstract int UnreadReportCount(MessageStatistics statistics);
    public abstract int AllReportCount(MessageStatistics statistics);

    /// <summary>Names stand in the reply that brought the report, or else in the report itself. "" for a march that has no report.</summary>
    public abstract string GetMarchReportTitle(HashObject report, HashObject? reply);
    public abstract string ParseTileType(int type, int tileKind);
    /// <summary>Whether what the report tells went well for the player.</summary>
    public abstract bool IsSuccessReport(HashObject header, HashObject data);
    /// <summary>The name of the picture that stands for the report in the list.</summary>
    public abstract string GetAttackReportType(HashObject header, HashObject data);
    public abstract void GoToMapFromReport(int x, int y);

    public void SetReportRead(MessageDAO dao, int reportId) => SetReportsRead(dao, [reportId]);
    public void DeleteReport(MessageDAO dao, int reportId) => DeleteReports(dao, [reportId]);

    public string GetAttackOtherPlayerReportType(HashObject header, HashObject data) => (Number(header, "side"), Number(data, "winner")) switch
    {
        (1, 1) => "attack_win",
        (1, _) => "attack_defeat",
        (0, 1) => "defend_defeat",
        (0, _) => "defend_victory",
        _ => "",
    };

    public string GetAttackWildernessReportType(HashObject header, HashObject data) => (Number(header, "side"), Number(data, "winner")) switch
    {
        (1, 1) => "wilderness_win",
        (1, _) => "wilderness_lose",
        (0, 1) => "wilderness_lose",
        (0, _) => "wilderness_win",
        _ => "",
    };

    protected static int Number(HashObject? node, string key) => _Global.INT32(node?[key]);
    protected static string Text(HashObject? node, string key) => _Global.GetString(node?[key]);
    protected static string Place(HashObject report) => $"({Text(report, "side0XCoord")},{Text(report, "side0YCoord")})";

    /// <summary>The name of a side's player.</summary>
    protected static string Player(HashObject report, HashObject? reply, int side) =>
        reply != null ? Text(reply["arPlayerNames"], "p" + Text(report, $"side{side}PlayerId")) : Text(report, $"s{side}Name");

    protected static string Cut(string name) => name.Length > LongestName ? name[..(LongestName - 3)] + "..." : name;
}

/*
 * Titles, judges and pictures the reports of the alliance war, and sends storage, counting and map
 * calls to their war counterparts. Titles are made from the raw report, with its marchType, while
 * success and picture are read from the row that ReportRows made, with its marchtype and side.
 * Three march types are known here; another one gets an empty title and counts as no success.
 */
namespace Highmarch.Client;

/// <summary>Reports of the alliances' war.</summary>
public sealed class ReportViewingStrategy_Ava : ReportViewingStrategy_Base
{
    private const int Attack = 14, Scout = 16, Rally = 17;
    private const int PlayerTile = 70;

    public override void SetReportsRead(MessageDAO dao, IReadOnlyCollection<int>? reportIds) => dao.SetAvaReportsRead(reportIds);
    public override void DeleteAllReports(MessageDAO dao) => dao.DeleteAllAvaReports();
    public override void DeleteReports(MessageDAO dao, IReadOnlyCollection<int>? reportIds) => dao.DeleteAvaReports(reportIds);
    public override HashObject? SelectReports(MessageDAO dao, int pageNo, int pageSize) => dao.SelectAvaReports(pageNo, pageSize);
    public override void InsertReportMessage(MessageDAO dao, IReadOnlyList<HashObject>? reports) => dao.InsertAvaReportMessage(reports);

    public override int ReportPageCount(MessageStatistics statistics, int pageSize) => statistics.AvaReportPageCount(pageSize);
    public override int UnreadReportCount(MessageStatistics statistics) => statistics.UnreadAvaReportCount;
    public override int AllReportCount(MessageStatistics statistics) => statistics.AllAvaReportCount;

    public override void GoToMapFromReport(int x, int y) => GameMain.Instance.gotoMap2(x, y);

    /// <summary>
    /// The kind of tile plays no part here.
    /// </summary>
    public override string ParseTileType(int type, int tileKind) => T(AvaUtility.GetTileNameKey(type));

    public override string GetMarchReportTitle(HashObject report, HashObject? reply)
    {
        var march = Number(report, "marchType");
        // The defender's own title puts him first and the attacker last, both cut to twelve
        // characters; the titles further down begin with the attacker's name uncut.
        if (Number(report, "side0PlayerId") == Datas.Instance.tvuid())
        {
            var verb = march switch { Attack => "Common.AttackedBy", Scout => "Common.ScoutedBy", Rally => "AVA.chrome_mail_RallyAttackedBy", _ => "" };
            return verb == "" ? "" : $"({Cut(Player(report, reply, 0))}) {T(verb)} {Cut(Player(report, reply, 1))}";
        }
        var who = $"({Player(report, reply, 1)}) ";
        // Only a tile that nobody holds is named, and a scout's title leaves it out.
        var tile = Number(report, "side0PlayerId") == 0 ? " - " + ParseTileType(Number(report, "side0TileType"), 0) : "";
        return march switch
        {
            Rally => $"{who}{T("AVA.chrome_mail_rallyacttackreport")} ({Text(report, "side0XCoord")}, {Text(report, "side0YCoord")}){tile}",
            Scout => $"{who}{T("Common.Scouted")} {Place(report)}",
            Attack => $"{who}{T("Common.Attacked")} {Place(report)}{tile}",
            _ => "",
        };
    }

    /// <summary>
    /// For battles the two comparisons must agree: side 1 with winner 1 is a success, side 0 with
    /// winner 1 is not, and side 0 with winner 0 is one.
    /// </summary>
    public override bool IsSuccessReport(HashObject header, HashObject data) => Number(header, "marchtype") switch
    {
        Attack or Rally => Number(header, "side") == 1 == (Number(data, "winner") == 1),
        Scout => _Global.GetBoolean(data["success"]),
        _ => false,
    };

    public override string GetAttackReportType(HashObject header, HashObject data) =>
        Number(header, "tiletype") == PlayerTile ? GetAttackOtherPlayerReportType(header, data) : GetAttackWildernessReportType(header, data);
}

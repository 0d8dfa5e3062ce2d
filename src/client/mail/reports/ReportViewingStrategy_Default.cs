/*
 * Titles, judges and pictures the reports of the world, and sends storage, counting and map calls
 * to the methods that serve them. A title is made from the raw report and has two forms: one for
 * what the player did as side 1, one for the rest. Success and picture are read from the row made
 * by ReportRows and go by march type first, then by whether the target was a camp, a castle or
 * another tile. Player and city names come from the reply when there is one, otherwise from the
 * report.
 */
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Client;

/// <summary>Reports of the world: battles, scouts, transports, gathering.</summary>
public sealed class ReportViewingStrategy_Default : ReportViewingStrategy_Base
{
    private const int Castle = Constant.TileType.CITY;          // or a camp, when nobody holds it

    public override void SetReportsRead(MessageDAO dao, IReadOnlyCollection<int>? reportIds) => dao.SetReportsRead(reportIds);
    public override void DeleteAllReports(MessageDAO dao) => dao.DeleteAllReports();
    public override void DeleteReports(MessageDAO dao, IReadOnlyCollection<int>? reportIds) => dao.DeleteReports(reportIds);
    public override HashObject? SelectReports(MessageDAO dao, int pageNo, int pageSize) => dao.SelectReports(pageNo, pageSize);
    public override void InsertReportMessage(MessageDAO dao, IReadOnlyList<HashObject>? reports) => dao.InsertReportMessage(reports);

    public override int ReportPageCount(MessageStatistics statistics, int pageSize) => statistics.ReportPageCount(pageSize);
    public override int UnreadReportCount(MessageStatistics statistics) => statistics.UnReadReportCount;
    public override int AllReportCount(MessageStatistics statistics) => statistics.AllReportCount;

    public override void GoToMapFromReport(int x, int y) => GameMain.Instance.gotoMap(x, y);

    public override string GetMarchReportTitle(HashObject report, HashObject? reply) =>
        Number(report, "side1PlayerId") == Datas.Instance.tvuid() ? TitleOfOwn(report, Player(report, reply, 1)) : TitleOfOthers(report, reply);

    /// <summary>A castle or camp has a name of its own.</summary>
    public override string ParseTileType(int type, int tileKind) => type == Castle ? "" : AvaUtility.ParseTileType(type, 0, tileKind);

    /// <summary>
    /// The order of the cases matters: raids and PVP go by the winner alone, a camp also counts
    /// winner 2 as won, and what is left needs side 1 with winner 1, or side 0 with any other
    /// winner.
    /// </summary>
    public override bool IsSuccessReport(HashObject header, HashObject data)
    {
        var (side, winner) = (Number(header, "side"), Number(data, "winner"));
        return Number(header, "marchtype") switch
        {
            MarchType.TRANSPORT or MarchType.REASSIGN => true,
            MarchType.SCOUT => _Global.GetBoolean(data["success"]),
            MarchType.RAID => winner == 0,
            MarchType.PVP => winner == 1,
            _ when IsCamp(header) => side == 1 && winner is 1 or 2,
            _ => side == 1 && winner == 1 || side == 0 && winner != 1,
        };
    }

    public override string GetAttackReportType(HashObject header, HashObject data)
    {
        var (side, winner) = (Number(header, "side"), Number(data, "winner"));
        // The raid pictures come in two variants: Next(1, 3) yields 1 or 2, so the name ends in
        // either and may differ from call to call for one report. Past the tile check only castles
        // are left, and a camp with side 0 or a winner outside 0 to 2 has no picture.
        return Number(header, "marchtype") switch
        {
            MarchType.RAID => (winner != 0 ? "barbarianraid_win" : "barbarianraid_lose") + Random.Shared.Next(1, 3),
            MarchType.PVP => winner == 1 ? "wilderness_win" : "wilderness_lose",
            _ when Number(header, "tiletype") != Castle => GetAttackWildernessReportType(header, data),
            _ when !IsCamp(header) => GetAttackOtherPlayerReportType(header, data),
            _ => (side, winner) switch
            {
                (1, 1 or 2) => "barbarian_win",
                (1, 0) => "barbarian_lose",
                _ => "",
            },
        };
    }

    /// <summary>
    /// Reads the row's keys, not the report's: defid is the side 0 player, and 0 means that nobody
    /// holds the place.
    /// </summary>
    private static bool IsCamp(HashObject header) => Number(header, "tiletype") == Castle && Number(header, "defid") == 0;

    /// <summary>What others did to the player.</summary>
    private static string TitleOfOthers(HashObject report, HashObject? reply)
    {
        // Each name is cut by itself, so Maximilianus II becomes Maximilia..., and the trim drops
        // the gap left by an empty city name. The closing space lets the verb follow directly.
        var target = $"({$"{Cut(Player(report, reply, 0))} {Cut(City(report, reply, 0))}".TrimEnd()}) ";        // a friend's city has no name here
        var isFree = Number(report, "side0PlayerId") == 0;
        // Gathering on a free tile is told as such; when side 0 has a player, the same march is
        // told as an attack.
        return Number(report, "marchType") switch
        {
            MarchType.TRANSPORT => By("Common.TransportedFrom"),
            MarchType.SCOUT => By("Common.ScoutedBy"),
            MarchType.ATTACK or MarchType.PVP => By("Common.AttackedBy"),
            MarchType.RAID => $"{target}{T("Common.AttackedBy")} {T("Common.Enemy")}",       // raiders have no name
            MarchType.COLLECT when isFree => target + Gathered(report, "Newresource.Report_Gathered", T("Newresource.tile_name_Nolevel")),
            MarchType.COLLECT_RESOURCE when isFree => target + Gathered(report, "Newresource.Report_Gathered", Resource(report)),
            MarchType.COLLECT or MarchType.COLLECT_RESOURCE => By("Common.AttackedBy"),
            _ => "",
        };

        string By(string verb) => $"{target}{T(verb)} {Cut(Player(report, reply, 1))} ({Cut(City(report, reply, 1))})";
    }

    /// <summary>What the player did.</summary>
    private string TitleOfOwn(HashObject report, string name)
    {
        var isFree = Number(report, "side0PlayerId") == 0;
        // The name isn't cut here, unlike in the titles of what others did.
        var who = $"({name}) ";
        // A reassignment names the two cities, from side 1 to side 0. For PVE and the alliance
        // boss side0LevelName is itself a text key, so it is translated.
        return Number(report, "marchType") switch
        {
            MarchType.TRANSPORT => $"{who}{T("Common.Transported")} {Place(report)}",
            MarchType.SCOUT => $"{who}{T("Common.Scouted")} {Place(report)}",
            MarchType.ATTACK or MarchType.PVP or MarchType.RALLY_ATTACK or MarchType.JION_RALLY_ATTACK => $"{who}{T("Common.Attacked")} {Place(report)}{Target(report)}",
            MarchType.REASSIGN => $"{T("ModalMessagesViewReports.ReassignFrom")} {OwnCity(report, 1)} {T("Common.To").ToLowerInvariant()} {OwnCity(report, 0)}",
            MarchType.PVE or MarchType.ALLIANCEBOSS => $"{who}{T("Common.Attacked")} {T(Text(report, "side0LevelName"))}",
            MarchType.COLLECT => who + Gathered(report, isFree ? "Newresource.Report_Gathered" : "Common.Attacked", T("Newresource.tile_name_Nolevel")),
            MarchType.COLLECT_RESOURCE => who + Gathered(report, isFree ? "Newresource.Report_Gathered2" : "Common.Attacked", Resource(report)),
            MarchType.EMAIL_WORLDBOSS => $"{who}{T("Common.Attacked")} {Place(report)} - {T("WorldBoss.BossUnit_Text1")}",
            MarchType.MistExpedition => $"({name}) {T("Common.ExpeditionBattle")}",
            _ => "",
        };
    }

    /// <summary>What was attacked, unless it is a player's castle.</summary>
    private string Target(HashObject report)
    {
        const int HighestCamp = 10;         // strongholds are counted from there on
        var (type, level) = (Number(report, "side0TileType"), Number(report, "side0TileLevel"));
        if (type != Castle) return Tile(ParseTileType(type, Number(report["boxContent"], "tileKind")), level);
        // A castle with an owner: the title ends at the coordinates.
        if (Number(report, "side0PlayerId") != 0) return "";
        // Level 10 is still a camp of level 10; level 12 becomes a BarbarianCamp2 of level 2.
        return level > HighestCamp ? Tile(T("Common.BarbarianCamp2"), level - HighestCamp) : Tile(T("Common.BarbarianCamp"), level);
    }

    private static string Gathered(HashObject report, string verb, string tile) => $"{T(verb)} {Place(report)}{Tile(tile, Number(report, "side0TileLevel"))}";

    /// <summary>
    /// The leading dash lets callers append it straight to the coordinates.
    /// </summary>
    private static string Tile(string name, int level) => $" - {name} {_Global.Level(level)}";

    private static string Resource(HashObject report) => CollectionResourcesMgr.GetResourceName(Number(report["boxContent"], "type"));

    private static string OwnCity(HashObject report, int side) => GameMain.Instance.getCityNameById(Number(report, $"side{side}CityId"));

    /// <summary>
    /// The counterpart of Player for cities: with a reply, city 88 is looked up as c88 in
    /// arCityNames; without one, s0CityName or s1CityName is read.
    /// </summary>
    private static string City(HashObject report, HashObject? reply, int side) =>
        reply != null ? Text(reply["arCityNames"], "c" + Text(report, $"side{side}CityId")) : Text(report, $"s{side}CityName");
}

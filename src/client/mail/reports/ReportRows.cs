/*
 * Turns a raw report into the flat row that the lists, the report page and the viewing strategies
 * read. Both entry points start from the same copied fields, then add outcome, read state, title,
 * side and the defender's name; they differ in where names and pictures come from, the report
 * itself or tables in the server's reply. The title is left to the strategy that is passed in. The
 * row's keys are a contract: the strategies later judge a report by side, marchtype, tiletype and
 * defid, not by the raw names.
 */
namespace Highmarch.Client;

/// <summary>Makes the record that lists and pages show from a report, wherever that came from.</summary>
internal static class ReportRows
{
    private const string NoPortrait = "oldEmail", NoFrame = "img0";
    private const int Unread = 2;

    /// <summary>
    /// Row key first, report key second. Side 0 is the defender and side 1 the attacker, so defid
    /// comes from side0PlayerId. These are copied as bare values, while the nodes below stay whole.
    /// </summary>
    private static readonly (string Key, string From)[] values =
    [
        ("rid", "marchReportId"), ("tiletype", "side0TileType"), ("tilelv", "side0TileLevel"), ("defid", "side0PlayerId"), ("messageRead", "messageRead"),
        ("marchtype", "marchType"), ("xcoord", "side0XCoord"), ("ycoord", "side0YCoord"), ("timestamp", "reportUnixTime"), ("unread", "reportStatus"),
        ("atkxcoord", "side1XCoord"), ("atkycoord", "side1YCoord"), ("atkCityId", "side1CityId"), ("defCityId", "side0CityId"), ("side0LevelName", "side0LevelName"),
    ];

    private static readonly (string Key, string From)[] nodes =
    [
        ("atknm", "s1Name"), ("boxContent", "boxContent"), ("new_defIcon", "new_defIcon"), ("new_atfIcon", "new_atfIcon"),
        ("new_defAvatarFrame", "new_defAvatarFrame"), ("new_atfAvatarFrame", "new_atfAvatarFrame"),
    ];

    public static HashObject FromStore(HashObject report, ReportViewingStrategy_Base strategy)
    {
        var row = InitMarchReportInternal(report);
        row.Add("isWin", (object)isWin(report));
        row.Add("reportsClass", _Global.GetString(report["messageRead"]) == "1" ? "read" : "unread");
        // Without a reply the strategy takes the names from the report's own s0Name and s1Name.
        row.Add("subject", strategy.GetMarchReportTitle(report, null));
        row.Add("side", (object)CalcPlayerSide(_Global.INT32(report["side0PlayerId"]), _Global.INT32(report["side0WorldId"])));
        row.Add("defnm", _Global.INT32(report["side0PlayerId"]) >= 1 ? _Global.GetString(report["s0Name"]) : Datas.getArString("Common.Enemy"));
        row.Add("heroRoziriSpeed", (object)_Global.INT32(report.At("boxContent", "heroRoziriSpeed")));
        return row;
    }

    /// <summary>Names, portraits and frames stand in the reply.</summary>
    public static HashObject FromServer(HashObject report, HashObject reply, ReportViewingStrategy_Base strategy, bool isOther)
    {
        var (defender, attacker) = (_Global.GetString(report["side0PlayerId"]), _Global.GetString(report["side1PlayerId"]));
        // Nobody holds the target: an empty id makes the lines below use the enemy's name and the
        // default pictures instead of a lookup.
        if (_Global.INT32(defender) == 0) defender = "";
        // Names are keyed by p and the id, portraits by a and the id, frames by the bare id:
        // player 512 has p512, a512 and 512.
        var (players, frames) = (reply["arPlayerNames"], reply["arAvatarFrame"]);
        var row = InitMarchReportInternal(report);
        row.Add("isWin", (object)isWin(report));
        row.Add("reportsClass", _Global.INT32(report["reportStatus"]) == Unread ? "unread" : "read");
        row.Add("subject", strategy.GetMarchReportTitle(report, reply));
        row.Add("side", (object)_Global.Bool2INT(isOther));
        row.Add("defnm", defender == "" ? Datas.getArString("Common.Enemy") : _Global.GetString(players?["p" + defender]));
        row.Add("atknm", _Global.GetString(players?["p" + attacker]));
        row.Add("new_defIcon", (defender == "" ? null : players?["a" + defender]?.Value) ?? NoPortrait);
        row.Add("new_atfIcon", players?["a" + attacker]?.Value ?? NoPortrait);
        row.Add("new_defAvatarFrame", (defender == "" ? null : frames?[defender]?.Value) ?? NoFrame);
        row.Add("new_atfAvatarFrame", frames?[attacker]?.Value ?? NoFrame);
        return row;
    }

    private static HashObject InitMarchReportInternal(HashObject report)
    {
        var time = _Global.INT64(report["reportUnixTime"]);
        var row = new HashObject { { "date", _Global.DateTime(time) }, { "date24", _Global.DateTime24(time) }, { "viewStr", "View" } };
        foreach (var (key, from) in values) row.Add(key, report[from]?.Value);
        // A field that the report lacks becomes an empty node, so the key is in the row either
        // way.
        foreach (var (key, from) in nodes) row.Table[key] = report[from] ?? new();
        return row;
    }

    /// <summary>Whether the player's alliance has won.</summary>
    private static bool isWin(HashObject report)
    {
        if (GameMain.Instance.getSeed()["allianceDiplomacies"] is not { } diplomacies) return false;
        var isOwn = _Global.GetString(report["side1AllianceId"]) == _Global.GetString(diplomacies["allianceId"]);
        // State 0 counts against side 1: if the player's alliance is side 1, 0 gives false and 1
        // gives true; if it isn't, 0 gives true.
        return isOwn != (_Global.GetString(report["marchTypeState"]) == "0");
    }

    /// <summary>On which side the player fought: 0 for the defender's, 1 for the attacker's.</summary>
    private static int CalcPlayerSide(int defenderPlayerId, int defenderWorldId) =>
        _Global.Bool2INT(defenderPlayerId != Datas.Instance.tvuid() || defenderWorldId > 0 && defenderWorldId != Datas.Instance.worldid());
}

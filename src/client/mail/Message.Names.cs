/*
 * Completes the reports of a server reply in place, before the downloads hand them to the store.
 * GetMessageList takes them one by one: NameSide fills in both sides from the reply's name tables,
 * then NameAttackers does the same for the attackers in the content. A value that the report
 * already has wins over the tables.
 */
namespace Highmarch.Client;

// Reports come with ids, and the reply with the names to them. Each report is completed, so that it can be shown by itself later.
public sealed partial class Message
{
    private const int AllianceBoss = 12;    // "marchType"

    /// <summary>The reports of a reply, with names, portraits and frames. What a report has already stays.</summary>
    public static List<HashObject> GetMessageList(HashObject rawData, ReportViewingType viewType)
    {
        var reports = new List<HashObject>();
        foreach (var (_, report) in rawData["arReports"] ?? [])
        {
            try
            {
                for (var side = 0; side < 2; side++) NameSide(report, rawData, side);
                NameAttackers(report, rawData["arPlayerNames"]);
                // Sent while the reply is still being worked through, so before DownLoadReports
                // has stored the report.
                if (viewType == ReportViewingType.Default && _Global.INT32(report["marchType"]) == AllianceBoss)
                    MenuMgr.Instance?.SendNotification(Constant.Notice.ALLIANCE_BOSS_REPORT, null);
            }
            catch (Exception e) when (e is FormatException or OverflowException)
            {
                _GlobalLog.LogWarning($"A report is odd: {e.Message}");
            }
            // Reached after a caught error too: an odd report is kept with the names it got so
            // far.
            reports.Add(report);
        }
        return reports;
    }

    /// <summary>
    /// With side 1 and side1PlayerId 57, s1Name comes from "p57" and new_atfIcon from "a57" of
    /// arPlayerNames, the frame from plain "57" of arAvatarFrame.
    /// </summary>
    private static void NameSide(HashObject report, HashObject reply, int side)
    {
        var (players, portrait, frame) = (reply["arPlayerNames"], side == 0 ? "new_defIcon" : "new_atfIcon", side == 0 ? "new_defAvatarFrame" : "new_atfAvatarFrame");
        if (Id("AllianceId") is { } alliance) Name($"s{side}AlcName", reply["arAllianceNames"]?["a" + alliance], "");
        if (Id("CityId") is { } city && reply["arCityNames"]?["c" + city] is { } name) Name($"s{side}CityName", name, "");
        if (Id("PlayerId") is not { } player) return;
        Name($"s{side}Name", players?["p" + player], "");
        // Must be asked before Name adds the portrait, or the frame would never be added.
        if (report.Contains(portrait)) return;
        Name(portrait, players?["a" + player], "oldEmail");
        report.Add(frame, reply["arAvatarFrame"]?[player]?.Value ?? "img0");      // it belongs to the portrait

        // Zero or less counts as no id, and that name is skipped.
        string? Id(string key) => _Global.INT32(report[$"side{side}{key}"]) is > 0 and var id ? _Global.ToString(id) : null;

        void Name(string key, HashObject? found, string none)
        {
            if (!report.Contains(key)) report.Add(key, found?.Value ?? none);
        }
    }

    private static void NameAttackers(HashObject report, HashObject? players)
    {
        foreach (var (_, attacker) in report.At("boxContent", "atks") ?? [])
        {
            var id = _Global.INT32(attacker["playerId"]);
            if (id > 0 && !attacker.Contains("playerName")) attacker.Add("playerName", _Global.GetString(players?["p" + id]));
        }
    }
}

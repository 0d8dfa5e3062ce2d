/*
 * Opens the profile of the ruler behind g_userId. ShowSender asks for his general info, and when
 * the answer comes Known turns it into the UserDetailInfo that the profile screen takes, with
 * RelationTo comparing his alliance with the player's own diplomacy data.
 */
namespace Highmarch.Client;

// A tap on the name tells who the other one is.
public sealed partial class InboxObj
{
    private const string UnknownContent = "---";

    private void ShowSender()
    {
        // With id 0 there is nobody to ask for, and the tap does nothing.
        if (g_userId != 0) Alliance.Instance.reqGetUserGeneralInfo(g_userId, info => MenuMgr.Instance.PushMenu("PlayerProfile", Known(info), "trans_zoomComp"));
    }

    private static UserDetailInfo Known(GeneralUserInfoVO info)
    {
        var raw = info.rawData;
        var known = new UserDetailInfo
        {
            userId = Text("userId"), userName = Told("name"), might = Told("might"), userLevel = Told("title"), badge = Text("badge"), avatarFrame = info.avatarFrame ?? "img0",
            avatar = Text("portraitname") is { Length: > 0 } avatar ? avatar : "1001", allianceEmblem = info.allianceEmblem, viewFrom = UserDetailInfo.ViewFromMail,
            allianceId = _Global.ToString(info.allianceId), allianceName = UnknownContent, allianceDip = UnknownContent,
        };
        // An alliance id of 0 means he has none, so name and relation both stay "---".
        if (info.allianceId != 0) (known.allianceName, known.allianceDip) = (Text("allianceName"), Datas.getArString(RelationTo(info.allianceId)));
        return known;

        string Text(string key) => _Global.GetString(raw?[key]);
        // Shows "---" for a missing or empty value, while Text hands it on as it is.
        string Told(string key) => Text(key) is { Length: > 0 } text ? text : UnknownContent;
    }

    /// <summary>How the player's alliance stands to another one. Who waits for an answer there is pending, whatever else is said.</summary>
    private static string RelationTo(int alliance)
    {
        const string Neutral = "Alliance.relationNeutral", Friendly = "Alliance.relationFriendly", Hostile = "Alliance.relationHostile", Pending = "Alliance.statusPending";
        var own = GameMain.Instance.getSeed()["allianceDiplomacies"];
        if (own?["allianceId"] == null) return Neutral;
        if (_Global.INT32(own["allianceId"]) == alliance) return Friendly;
        // The first match wins: an alliance listed under both hostile and friendly counts as
        // hostile.
        return Has("friendlyToYou") || Has("friendlyToThem") ? Pending : Has("hostile") ? Hostile : Has("friendly") ? Friendly : Neutral;

        // A list that is missing counts as one without the alliance.
        bool Has(string list) => own[list]?.Any(entry => _Global.INT32(entry.Value["allianceId"]) == alliance) == true;
    }
}

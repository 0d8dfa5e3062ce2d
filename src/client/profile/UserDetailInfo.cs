namespace Highmarch.Client;

/// <summary>Another ruler, as "PlayerProfile" is opened with: who he is, and what is known of him already.</summary>
public sealed class UserDetailInfo
{
    public const string ViewFromChat = "ChatMenu", ViewFromMail = "Mail", ViewFromOne2OneChat = "PrivateDetail";
    // No screens, as the whole words would say.
    public const string ViewFromLeaderBoard = "LeaderBoard" + "Menu", ViewFromTilePopUp = "Tole" + "Popup";
    private const string None = "0";

    public string userId = "", userName = "", userLevel = "", might = "", allianceName = "", allianceDip = "", desc = "", avatar = "", avatarFrame = "", badge = "";
    public string allianceId = None;
    public string kills = "", rank = "", bestKnight = "";
    public AllianceEmblemData? allianceEmblem;
    /// <summary>The kind of screen that he was seen on.</summary>
    public string viewFrom = "";

    /// <summary>Empties all but the emblem.</summary>
    public void reset()
    {
        userId = userName = userLevel = might = allianceName = allianceDip = desc = avatar = avatarFrame = badge = kills = rank = bestKnight = viewFrom = "";
        allianceId = None;
    }
}

/*
 * Opens a ruler's page as if from different places and compares the buttons it offers. The place
 * comes in with UserDetailInfo, the player's own office with SetMyAlliance, and the ruler's
 * alliance with an answer handed straight to okFunc.
 */
namespace Highmarch.Client.Tests;

/// <summary>What can be done about a ruler on his page.</summary>
public sealed class ProfileScreenTests : MenuTest
{
    /// <summary>
    /// OFFICE and BAND are replaced by numbers before parsing; until then this is not valid JSON.
    /// </summary>
    private const string Told = """{"ok": true, "userOfficerType": OFFICE, "userInfo": [{"userId": 9, "name": "Osric", "allianceId": BAND, "allianceName": "Oaks"}]}""";

    /// <summary>Only who may invite can press it, and nobody lures members away here.</summary>
    [Theory]
    [InlineData(UserDetailInfo.ViewFromLeaderBoard, 1, 0, "SendMessage, Invite_button")]
    [InlineData(UserDetailInfo.ViewFromMail, 1, 31, "SendMessage, (Invite_button)")]
    [InlineData(UserDetailInfo.ViewFromTilePopUp, 6, 0, "SendMessage, (Invite_button)")]
    [InlineData(UserDetailInfo.ViewFromChat, 1, 0, "Whisper, SendMessage, Ignore, ReportAbusive, Invite_button")]
    [InlineData(UserDetailInfo.ViewFromOne2OneChat, 1, 0, "(Whisper), SendMessage, Ignore, ReportAbusive, Invite_button")]
    public void HisButtonsFollowFromWhereHeWasSeen(string from, int office, int band, string buttons)
    {
        // The player belongs to alliance 30. Office 1 may invite and 6 may not; a ruler in
        // alliance 31 is taken already, one with 0 is free.
        Alliance.Instance.SetMyAlliance(30, "", office);
        Menus.PushMenu("PlayerProfile", new UserDetailInfo { userId = "9", userName = "Osric", viewFrom = from }, "trans_immediate");
        var page = Menus.getMenu<PlayerProfile>()!;
        page.okFunc(JSONParse.ParseStatic(Told.Replace("OFFICE", $"{office}").Replace("BAND", $"{band}"))!);
        // Hidden buttons are left out and disabled ones stand in brackets, in the order of this
        // array.
        Assert.Equal(buttons, string.Join(", ", new[] { page.btnWhisper, page.btnEmail, page.btnIgnore, page.btnReport, page.btnMarch, page.btnInvite }
            .Where(button => button.visible).Select(button => button.disabled ? $"({Name(button)})" : Name(button))));

        static string Name(Button button) => button.txt["Common.".Length..];
    }
}

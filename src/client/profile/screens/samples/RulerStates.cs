/*
 * Sets up sample states of another ruler's profile, the alliance popup and the settings menu. A
 * method settles the sample city, prepares what the state needs and pushes the menu. For the
 * profile and the popup, the full state calls the empty one to open the menu and then hands it the
 * data from Info. A change to Stranger or Nobodys therefore changes the full state as well.
 */
namespace Highmarch.Client;

/// <summary>Other rulers and their alliances, and what the player wants to read of them.</summary>
internal static class RulerStates
{
    /// <summary>
    /// One answer for two screens: the profile takes it whole, the popup only the entry within
    /// userInfo. Its userId and name are those that Stranger pushes, and should be changed together
    /// with them.
    /// </summary>
    private const string Info = """
        {"ok": true, "userInfo": [{"userId": 112721, "name": "Osric", "title": 14, "might": 48200, "portraitname": "2_3_7", "avatarFrameImg": "img0", "allianceId": 191, "allianceName": "Iron Oaks", "leagueLevel": 3,
         "allianceEmblem": {"curBanner": "2B5FA8", "curStyle": 4, "curStyleColor": "F0C040", "curSymbol": 5, "curSymbolColor": "FFFFFF"},
         "mightKilled": 15748, "rankKilled": 852, "maxkinghtlevel": 49, "badge": "", "combatInfo": {"attackVictories": 31, "attackLosses": 9, "defenseVictories": 4, "defenseLosses": 1, "lossedMight": 6385, "scoutCount": 29},
         "leaderName": "Ysolde", "number": 31, "ranking": 12, "alliancemight": 1204000, "allianceDescription": "We share bread and walls.", "level": 4, "mightLimit": 5000, "levelLimit": 3, "recrutingmode": 0}]}
        """;

    [ScreenState("PlayerProfile", "full")]
    private static void Somebody()
    {
        Stranger();
        MenuScreens.Menus.getMenuAndCall("PlayerProfile", menu => (menu as PlayerProfile)?.okFunc(JSONParse.ParseStatic(Info)!));
    }

    [ScreenState("PlayerProfile", "empty")]
    private static void Stranger()
    {
        SampleCity.Settle("""{"combatswitch": 1}""");
        // The id is text here, though Info has it as a number. MightBoardItem turns its number
        // into text for the same field.
        MenuScreens.Menus.PushMenu("PlayerProfile", new UserDetailInfo { userId = "112721", userName = "Osric", viewFrom = UserDetailInfo.ViewFromChat }, "trans_immediate");
    }

    [ScreenState("AllianceInfoPopup", "full")]
    private static void Alliance()
    {
        Nobodys();
        // The popup wants the ruler's entry and not the answer around it, so the path goes through
        // userInfo to its first element, a0.
        MenuScreens.Menus.getMenuAndCall("AllianceInfoPopup", menu => (menu as AllianceInfoPopup)?.Show(JSONParse.ParseStatic(Info)!.At("userInfo", "a0")!));
    }

    [ScreenState("AllianceInfoPopup", "empty")]
    private static void Nobodys()
    {
        SampleCity.Settle();
        MenuScreens.Menus.PushMenu("AllianceInfoPopup", null, "trans_immediate");
    }

    [ScreenState("UserSettingMenu", "full")]
    private static void Looks()
    {
        SampleCity.Settle(
            """{"chatSet": {"img": "img47301"}, "chatUnlock": [{"img": "img0", "lockStatus": 1}, {"img": "img47301", "lockStatus": 1}, {"img": "img47302", "lockStatus": 1}, {"img": "img47303", "lockStatus": 0}, {"img": "img47304", "lockStatus": 0}]}""");
        // Must follow Settle, so that the manager is given the seed with the frames above: three
        // with lockStatus 1 and two with 0, which puts both kinds on the page.
        FrameMgr.Instance.init(GameMain.Instance.getSeed());
        MenuScreens.Menus.PushMenu("UserSettingMenu", 2, "trans_immediate");
    }

    [ScreenState("UserSettingMenu", "ignored")]
    private static void Ignored()
    {
        SampleCity.Settle();
        // The ignored users are held by UserSetting and don't travel with the push, so they are
        // put there before the menu opens.
        UserSetting.Instance.initIgnoredUsers(
            JSONParse.ParseStatic("""{"ignoreList": [{"ignoreUserId": 5, "displayName": "Osric"}, {"ignoreUserId": 6, "displayName": "Ysolde"}]}""")!);
        MenuScreens.Menus.PushMenu("UserSettingMenu", 1, "trans_immediate");
    }

    [ScreenState("UserSettingMenu", "empty")]
    private static void NobodyBlocked()
    {
        SampleCity.Settle();
        MenuScreens.Menus.PushMenu("UserSettingMenu", 0, "trans_immediate");
    }
}

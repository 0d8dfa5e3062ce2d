/*
 * Sets up sample states of the chat, notice, war chat and maintenance screens from fixed JSON,
 * with no server needed. Each state first settles a sample city, then fills in the shared
 * singletons it needs, and pushes its menu. Open does this for the chat tabs and Pages for the two
 * notice screens. The war and maintenance states build on their own empty states and hand the menu
 * its lines once it has been pushed. The order matters, since the menus and ChatNotices work from
 * what was settled before.
 */
namespace Highmarch.Client;

/// <summary>The chat with lines of every kind.</summary>
internal static class ChatStates
{
    /// <summary>
    /// A reply as the chat's Know takes it, with the lines grouped by channel. A line in groups 1
    /// to 3 is an array whose entries count by position, so adding or dropping one shifts those
    /// after it; group 4 holds objects with named fields. Hild's text has the form that
    /// SharedReport.Read understands: "Ysolde:Raiders:1:77" means defender Ysolde, attacker
    /// Raiders, the attacker has won, report 77.
    /// </summary>
    private const string Talk = """
        {"ok": true, "data": {
          "newChats": {
            "1": [["Osric", "", "", "Fog over the lakes. My fishermen tell the tallest tales on such days.", "112721", "0", 12, 1700000700, 191, "Iron Oaks", "", "", "", "2_3_7:img0:img0", "", 3, "en"],
                  ["Marwen", "", "", "Who holds the lake at (412,398)? I have scouts on the road and would rather not lose them.", "112722", "0", 11, 1700000640, 192, "Golden Lions", "", "", "", "2_1_4:img0:img0", "", 5, "en"],
                  ["Hild", "", "", "Ysolde:Raiders:1:77", "112723", "0", 10, 1700000600, 0, "", "", "", "", "2_2_2:img0:img0", "", 0, "en", 1]],
            "2": [["Ysolde", "", "", "Our walls are nearly done. One more push!", "112724", "0", 13, 1700000710, 191, "Iron Oaks", "", "", "", "2_4_9:img0:img0", "", 0, "en"],
                  ["Osric", "", "", "112721,Osric,11272101,1,9,4711,5", "112721", "0", 14, 1700000720, 191, "Iron Oaks", "1", "", "", "2_3_7:img0:img0", "", 0, "en"]],
            "3": [["Brenna", "", "", "Are you awake? I have timber to spare.", "112725", "0", 15, 1700000730, 0, "", "", "", "", "2_5_1:img0:img0", "", 0, "en"]],
            "4": [{"id": 16, "fromUserId": 112724, "fromUserName": "Ysolde", "fromCityId": 11272401, "fromCityName": "Rook", "fromCityXCoord": 403, "fromCityYCoord": 398, "requestType": 1,
                   "gold": 0, "resource1": 5000, "resource2": 0, "resource3": 1200, "resource4": 0, "requestTime": 1700000740, "portraitname": "2_4_9:img0:img0", "badge": ""}]
          },
          "nextNewests": {"1": 16, "2": 16, "3": 16, "4": 16, "5": -1}, "allianceOfficer": {"112721": 2, "112724": 1}, "mvp": {"dat": [112724]}}}
        """;

    /// <summary>
    /// Both parts are keyed by player id, so an id under "data" needs its partner under "players"
    /// to have a name. Under each player the letters are keyed by their own numbers, such as 21 and
    /// 22 for Brenna. Conversation looks her up by the name given here.
    /// </summary>
    private const string Letters = """
        {"players": {"112725": {"playerName": "Brenna", "allianceName": ""}, "112721": {"playerName": "Osric", "allianceName": "Iron Oaks"}},
         "data": {"112725": {"21": ["Are you awake? I have timber to spare.", "1700000730", "", "2_5_1:img0:img0", "en", ""], "22": ["Twenty carts, if your gate is open. Mine stand ready at (418,402).", "1700000800", "", "2_5_1:img0:img0", "en", ""]},
                  "112721": {"20": ["Thank you for the ore!", "1700000200", "", "2_3_7:img0:img0", "en", ""]}}}
        """;

    [ScreenState("ChatMenu", "full")]
    private static void Realm() => Open("normal");

    [ScreenState("ChatMenu", "alliance")]
    private static void Members() => Open("alliance");

    /// <summary>
    /// Does not go through Open, which would put the player into alliance 191. It asks for the
    /// alliance tab all the same, to show that tab to a player who has no alliance.
    /// </summary>
    [ScreenState("ChatMenu", "without alliance")]
    private static void Alone()
    {
        SampleCity.Settle("""{"chatSales": {"n1": {"saleId": 1, "title": "The market has fresh goods", "sort": 1, "imgFile": "icon_A_name"}}}""");
        // Takes no argument, so the notices must already have been handed over by Settle.
        ChatNotices.Instance.InitChatNotices();
        Alliance.Instance.SetMyAlliance(0, null, 0);
        MenuScreens.Menus.PushMenu("ChatMenu", new ChatVisit("alliance"), "trans_immediate");
    }

    /// <summary>
    /// The second notice leaves out detail and destination, so turning to it shows a page without
    /// text and without the view button.
    /// </summary>
    [ScreenState("ChatRotator", "full")]
    private static void Notices() =>
        Pages(
            """{"n1": {"saleId": 1, "title": "The market has fresh goods", "sort": 1, "detail": "Boots, beams and boosts: all of it was on the road for three weeks.", "destination": "shop"}, "n2": {"saleId": 2, "title": "Two", "sort": 2}}""");

    [ScreenState("ChatRotator", "empty")]
    private static void NoNotices() => Pages("{}");

    /// <summary>
    /// Both notices have a detail and a picture, because those are what a NoticeItem shows. The
    /// titles do not appear in its rows.
    /// </summary>
    [ScreenState("NoticePopup", "full")]
    private static void AllNotices() =>
        Pages(
            """{"n1": {"saleId": 1, "title": "One", "sort": 1, "detail": "Boots, beams and boosts: all of it was on the road for three weeks.", "imgFile": "icon_A_name", "destination": "shop"}, "n2": {"saleId": 2, "title": "Two", "sort": 2, "detail": "Others build faster. An alliance helps its members.", "imgFile": "icon_alliance"}}""",
            "NoticePopup");

    [ScreenState("NoticePopup", "empty")]
    private static void NoList() => Pages("{}", "NoticePopup");

    /// <summary>
    /// Takes the notices as a JSON object, braces included, and the name of the menu that shows
    /// them.
    /// </summary>
    private static void Pages(string notices, string menu = "ChatRotator")
    {
        // With two dollar signs, only doubled braces insert a value and single ones stay JSON.
        // "{}" becomes {"chatSales": {}}.
        SampleCity.Settle($$"""{"chatSales": {{notices}}}""");
        ChatNotices.Instance.InitChatNotices();
        MenuScreens.Menus.PushMenu(menu, null, "trans_zoomComp");
    }

    [ScreenState("ChatMenu", "private")]
    private static void Private() => Open("private");

    [ScreenState("ChatMenu", "conversation")]
    private static void Conversation()
    {
        // Loads Letters before anything is looked up; without them there would be no conversation
        // with Brenna to open.
        Open("private");
        var chat = MenuScreens.Menus.getChatMenu()!;
        // Waits half a second so that the private tab is on screen before the conversation opens
        // over it. The name must match one in Letters, since the "!" does nothing about a missing
        // conversation at run time.
        MenuScreens.Menus.After(0.5f, () => chat.privateChatSheet.Open(chat.privateChatSheet.GetSingleConvData("Brenna")!));
    }

    [ScreenState("ChatMenu", "empty")]
    private static void Empty()
    {
        SampleCity.Settle();
        MenuScreens.Menus.PushMenu("ChatMenu", null, "trans_immediate");
    }

    [ScreenState("AvaChatMenu", "full")]
    private static void War()
    {
        // Lines here are one entry shorter than in Talk: the number before the language is absent.
        // Ysolde's has no text and carries a list parted by "#" instead.
        const string Said = """
            {"data": {"newChats": {"1": [["Osric", "", "", "Your north gate looked better yesterday.", "112721", "0", 12, 1700000700, 191, "Iron Oaks", "", "", "", "2_3_7:img0:img0", "", "en"]],
                                   "2": [["Ysolde", "", "", "", "112724", "0", 13, 1700000710, 191, "Iron Oaks", "1", "0#1#2#3#4#5#6#1#12#14#600", "", "2_4_9:img0:img0", "", "en"]]}, "nextNewests": {"1": 13, "2": 13}}}
            """;
        // Must come before Know, because it settles the city and pushes the menu that is to
        // receive the lines.
        Nowhere();
        MenuScreens.Menus.getAvaChatMenu()?.Know(JSONParse.ParseStatic(Said)!);
    }

    [ScreenState("AvaChatMenu", "empty")]
    private static void Nowhere()
    {
        SampleCity.Settle("""{"avaChatSwitch": 1}""");
        MenuScreens.Menus.PushMenu("AvaChatMenu", null, "trans_immediate");
    }

    [ScreenState("MaintainanceChatMenu", "full")]
    private static void Waiting()
    {
        const string Said = """
            {"maintenanceOver": "0", "interval": 5, "entry": [{"chatId": 1, "author": "Osric", "content": "How long will it take?", "portraitname": "2_3_7", "time": 1700000700},
             {"chatId": 2, "author": "Rowan", "content": "Not long, they say. My masons sleep meanwhile.", "portraitname": "2_1_4", "time": 1700000760}]}
            """;
        // Pushes the empty screen first; the lines then reach it through SuccessGetChat, as a
        // reply would.
        NobodyWaits();
        MenuScreens.Menus.getMenuAndCall("MaintainanceChatMenu", menu => ((MaintainanceChatMenu)menu!).SuccessGetChat(JSONParse.ParseStatic(Said)!));
    }

    [ScreenState("MaintainanceChatMenu", "empty")]
    private static void NobodyWaits()
    {
        SampleCity.Settle();
        MenuScreens.Menus.PushMenu("MaintainanceChatMenu", null, "trans_immediate");
    }

    /// <summary>
    /// Prepares the whole chat and opens it on the named tab. Letters and lines are handed over
    /// before the push, so the screen has them from its first frame.
    /// </summary>
    private static void Open(string tab)
    {
        SampleCity.Settle(
            """{"isTrans": "1", "chatSales": {"n1": {"saleId": 1, "title": "The market has fresh goods", "sort": 1, "detail": "Boots, beams and boosts.", "destination": "shop", "imgFile": "icon_A_name", "rollSeconds": 8}}}""");
        ChatNotices.Instance.InitChatNotices();
        Datas.Instance.setTvuid(1);
        // The id and name match the lines of Osric and Ysolde in Talk, which makes them members of
        // the player's own alliance, while Marwen's 192 is another.
        Alliance.Instance.SetMyAlliance(191, "Iron Oaks", 2);
        AvatarMgr.Instance.init(GameMain.Instance.getSeed());
        var menus = MenuScreens.Menus;
        var chat = menus.getChatMenu()!;
        chat.privateChatSheet.Know(JSONParse.ParseStatic(Letters)!);
        chat.Know(JSONParse.ParseStatic(Talk)!);
        menus.PushMenu("ChatMenu", new ChatVisit(tab), "trans_immediate");
        // Sent shortly after the push, so that the player's own line joins a chat that is already
        // open.
        menus.After(0.1f, () => chat.SendChat("Good morning, all! Is the ford still safe?"));
    }
}

/*
 * Sample states for the alliance's screens, each a method marked with the names of its screen and
 * state. They lead to Open, which settles the sample city, reads the game tables, makes the
 * alliance known from JSON and pushes the screen. The JSON is Own for a member and None for a
 * ruler without an alliance. States that need more than that then change the open menu or feed its
 * handlers with made-up answers, some after a short delay. AllianceMemberStates uses Open, Own and
 * None as well.
 */
namespace Highmarch.Client;

/// <summary>The alliance's screens, for a member and for a ruler without an alliance.</summary>
internal static class AllianceStates
{
    private const string Menu = "AllianceMenu", AtOnce = "trans_immediate";

    /// <summary>
    /// Alliance.Know reads this as an answer about the ruler's alliance. The applicants are an
    /// object keyed by the number of the request, while officers and friendly or hostile alliances
    /// are arrays, so a new entry has to follow the form of its neighbours.
    /// </summary>
    internal const string Own = """
        {"ok": true, "inAlliance": true, "userOfficerType": 1,
         "allianceInfo": {"allianceId": 12, "allianceName": "Crimson Shields", "members": 31, "might": 1284500, "ranking": 17, "leagueLevel": 3, "level": 4, "cap": 6400, "eap": 2300, "leaderName": "Rowan", "leaderId": 1,
            "description": "We share bread and walls. Whoever needs help asks for it, and whoever can gives it.", "welcomemessage": "Welcome! Greet the others on the wall.", "languageId": 1, "recrutingmode": 0, "levelLimit": 5, "mightLimit": 2000,
            "emblem": {"curBanner": "8A1F2B", "curStyle": 7, "curStyleColor": "F0C040", "curSymbol": 9, "curSymbolColor": "FFFFFF"}},
         "pendingApprovals": {"4711": {"fbuid": 9, "name": "Annika", "cities": 2, "might": 4300}, "4712": {"fbuid": 10, "name": "Bertram", "cities": 1, "might": 1200}},
         "officers": [{"id": 1, "name": "Rowan", "type": 1, "cities": 2, "might": 84000}, {"id": 2, "name": "Tharian", "type": 2, "cities": 3, "might": 67000}],
         "diplomaticAlliances": {"allianceId": 12, "friendly": [{"allianceId": 5, "allianceName": "Old Oaks", "host": "Elena", "membersCount": 28}], "hostile": [{"allianceId": 6, "allianceName": "Black Ravens", "host": "Mordan", "membersCount": 40}],
            "friendlyToThem": [], "friendlyToYou": []},
         "personalInfo": {"unclaimed": 60, "eap": 240, "count": {}}}
        """;

    /// <summary>
    /// The answer itself succeeds, and only inAlliance tells that there is no alliance.
    /// </summary>
    internal const string None = """{"ok": true, "inAlliance": false}""";

    [ScreenState(Menu, "full")]
    internal static void Member() => Open(Menu, 1, Own);

    [ScreenState(Menu, "applicants")]
    private static void Applicants() => OpenPage(AllianceInfo2.Applicants);

    [ScreenState(Menu, "diplomacy")]
    private static void Diplomacy() => OpenPage(AllianceInfo2.SetDiplomacy);

    /// <summary>
    /// The place in this array sets the numbers of the members, ranking and merits states, which
    /// fall with each name. Twelve names are the limit: at place 12 a member's might would be 84000
    /// - 7100 * 12 = -1200, and the level of an alliance would be 0.
    /// </summary>
    private static readonly string[] names = ["Tharian", "Elena", "Rowan", "Grenvian", "Brarsta", "Celmeth", "Marnard", "Kanban", "Annika", "Bertram"];

    [ScreenState(Menu, "members")]
    private static void Members()
    {
        Open(Menu, 1, Own);
        var menu = MenuScreens.Menus.getMenu<AllianceMenu>()!;
        menu.toolBar.selectedIndex = 1;
        // The rows come a tenth of a second after the tab is chosen, so they replace whatever the
        // tab has put into its list by then. Might runs from 84000 at place 0 down to 20100 at
        // place 9.
        MenuScreens.Menus.After(0.1f,
            () => menu.tab_member.scroll_list.SetData(names.Select((name, place) => new AllianceMemberVO {
                userId = place + 2, name = name, positionStr = place < 2 ? "Officer" : "Member",
                might = 84000 - 7100 * place, lastLoginTS = place * 7000 }).ToList()));
    }

    [ScreenState(Menu, "ranking")]
    private static void Ranking()
    {
        Open(Menu, 1, Own);
        var menu = MenuScreens.Menus.getMenu<AllianceMenu>()!;
        menu.toolBar.selectedIndex = 2;
        string[] colours = ["8A1F2B", "F0C040", "2B5FA8", "3B7A36", "5B2A78"];
        // The style takes the colour after the banner's, so the two differ in each row: at place 4
        // the banner has the last colour and the style wraps round to the first.
        MenuScreens.Menus.After(0.1f, () => menu.tab_alliances.alc_sv_scroll.SetData(names.Select((name, place) => new AllianceVO
        {
            allianceId = place + 2, name = name + "'s Banner", host = name, founderName = name,
            membersCount = 40 - place, level = 12 - place, might = 3_200_000 - 270_000 * place,
            topIndex = place + 1,
            emblem = new() { banner = colours[place % 5], style = place + 1, styleColor = colours[(place + 1) % 5], symbol = place + 1, symbolColor = "FFFFFF" },
        }).ToList()));
    }

    [ScreenState(Menu, "merits")]
    private static void Merits()
    {
        Open(Menu, 1, Own);
        var menu = MenuScreens.Menus.getMenu<AllianceMenu>()!;
        menu.toolBar.selectedIndex = 1;
        menu.tab_member.tab_.selectedIndex = 2;
        var board = new PBMsgLeaderboard { total = 31, position = 3, score = 1240, page = 1 };
        foreach (var (place, name) in names.Index())
            board.data.Add(new() { userId = place + 2, displayName = name, score = 2100 - 190 * place });
        // The board is turned into bytes because the controller's handler takes a message in that
        // form. The tabs are chosen before, so that the merits are in view when it arrives.
        LeaderBoardController.instance().OkMsgAllianceLeaderBoard(board.ToBytes());
    }

    [ScreenState(Menu, "battles")]
    private static void Battles()
    {
        Open(Menu, 1, Own);
        var menu = MenuScreens.Menus.getMenu<AllianceMenu>()!;
        menu.toolBar.selectedIndex = 3;
        // The remainders mix the cases over nine rows: the side alternates, marchtype is 3 for
        // rows 3, 6 and 9 and otherwise 4, and rows 4 and 8 are lost. The query is run only when
        // the delayed action below spreads it into a list.
        var rows = Enumerable.Range(1, 9).Select(i => JSONParse.ParseStatic($$"""
            {"side": {{i % 2}}, "date24": "03/12/26 14:{{i + 20}}", "atknm": "Tharian", "defnm": "Osric", "marchtype": {{(i % 3 == 0 ? 3 : 4)}}, "isWin": {{(i % 4 == 0 ? "false" : "true")}}}
            """));
        MenuScreens.Menus.After(0.5f, () =>
        {
            // The tab's handler is called by hand after the tab is selected, and the rows come
            // last so that they stand over what the handler has set.
            menu.tab_report!.tab_.SelectTab(1);
            menu.tab_report.tab_.indexChangedFunc!(1);
            menu.tab_report.list_loaded2(JSONParse.ParseStatic("""{"totalPages": 2}""")!, [.. rows]);
        });
    }

    [ScreenState(Menu, "wall")]
    private static void Wall()
    {
        Open(Menu, 1, Own);
        var menu = MenuScreens.Menus.getMenu<AllianceMenu>()!;
        menu.toolBar.selectedIndex = 3;
        string[] lines = [
            "The ford is ours again.",
            "Has anybody stone to spare? My walls have seen better days, and so have the neighbours' rams.",
            "Well fought!", "We meet at the mill before sunrise."];
        // The lines go into the JSON unescaped, so none may hold a double quote or a backslash.
        // Each seventh message can be deleted, and those are the ones with userId 2, as 7 % 7 + 2
        // = 2.
        var messages = string.Join(',', Enumerable.Range(1, 49).Select(i => $$"""
            {"messageId": {{i}}, "userId": {{i % 7 + 2}}, "displayName": "Tharian", "officerType": 6, "message": "{{lines[i % lines.Length]}}", "type": 1, "lastUpdatedTime": "Dec 3, 14:20", "modify": false, "delete": {{(i % 7 == 0 ? "true" : "false")}}}
            """));
        MenuScreens.Menus.After(0.1f, () => menu.tab_report!.wallCon!.getWallContextResult(JSONParse.ParseStatic($$"""{"messages": [{{messages}}]}""")!));
    }

    /// <summary>
    /// Opens a page of the alliance's menu by calling the handler of its entry directly, without a
    /// click. Single throws unless exactly one entry has the action.
    /// </summary>
    private static void OpenPage(string action)
    {
        Open(Menu, 1, Own);
        MenuScreens.Menus.getMenu<AllianceMenu>()!.info2.info2_main.info2_main.Entries.Single(entry => entry.Action == action).Entry.nextHandler!(action);
    }

    [ScreenState(Menu, "empty")]
    private static void Nobody() => Open(Menu, 1, None);

    /// <summary>
    /// Only the parameter differs from the state of a ruler who has no alliance but an embassy: 0
    /// in place of 1.
    /// </summary>
    [ScreenState(Menu, "without embassy")]
    private static void Homeless() => Open(Menu, 0, None);

    [ScreenState(Menu, "found one")]
    private static void Founder() => Open(Menu, new AllianceVisit(1, "createAlli"), None);

    /// <summary>
    /// An invitation is meant for a ruler without an alliance, so here the full state takes None
    /// and the empty one takes Own.
    /// </summary>
    [ScreenState("JoinAlliancePopupMenu", "full")]
    private static void Invited() => Open("JoinAlliancePopupMenu", null, None);

    [ScreenState("AllianceLanguageMenu", "full")]
    private static void Languages() => Open("AllianceLanguageMenu", AllianceLanguageMenu.Leader, Own);

    /// <summary>
    /// The new AllianceVO is only a mark: Open puts the alliance read from the JSON in its place,
    /// which does not exist yet when this argument is made.
    /// </summary>
    [ScreenState("AllianceConditionPopup", "full")]
    private static void Terms() => Open("AllianceConditionPopup", new AllianceVO(), Own);

    [ScreenState("AllianceDesPopup", "full")]
    private static void Words() => Open("AllianceDesPopup", new AllianceVO(), Own);

    /// <summary>
    /// Null is no AllianceVO, so Open passes it on unchanged and the screen gets no alliance,
    /// although the ruler has one.
    /// </summary>
    [ScreenState("AllianceDesPopup", "empty")]
    private static void NoWords() => Open("AllianceDesPopup", null, Own);

    [ScreenState("SwitchAllianceRankMenu", "full")]
    private static void Order() => Open("SwitchAllianceRankMenu", null, Own);

    [ScreenState("ItemDonateMenu", "full")]
    private static void Items() => Open("ItemDonateMenu", null, Own);

    [ScreenState("DonateResMenu", "full")]
    private static void Goods() => Open("DonateResMenu", null, Own);

    [ScreenState("MyAPMenu", "full")]
    private static void Points() => Open("MyAPMenu", null, Own);

    [ScreenState("MyAPMenu", "empty")]
    private static void NoPoints() => Open("MyAPMenu", null, None);

    [ScreenState("AllianceConditionPopup", "empty")]
    private static void NoTerms() => Open("AllianceConditionPopup", null, None);

    [ScreenState("AllianceLanguageMenu", "empty")]
    private static void LanguagesToLookAt() => Open("AllianceLanguageMenu", AllianceLanguageMenu.Member, None);

    [ScreenState("SwitchAllianceRankMenu", "empty")]
    private static void OrderOfAStranger() => Open("SwitchAllianceRankMenu", null, None);

    [ScreenState("ItemDonateMenu", "empty")]
    private static void ItemsOfAStranger() => Open("ItemDonateMenu", null, None);

    [ScreenState("DonateResMenu", "empty")]
    private static void GoodsOfAStranger() => Open("DonateResMenu", null, None);

    [ScreenState("JoinAlliancePopupMenu", "empty")]
    private static void MemberInvited() => Open("JoinAlliancePopupMenu", null, Own);

    [ScreenState("AllianceSkillMenu", "empty")]
    private static void SkillsOfAStranger() => Open("AllianceSkillMenu", null, None);

    [ScreenState("AllianceSkillMenu", "full")]
    private static void Skills()
    {
        Open("AllianceSkillMenu", null, Own);
        // The level is written to the skill that the game keeps, not to the menu, so ShowSkills
        // has to come after it to show the new level.
        GameMain.Ava.Alliance.Skills.Find(skill => skill.Id == 20)!.Level = 3;
        MenuScreens.Menus.getMenu<AllianceSkillMenu>()!.ShowSkills(0);
    }

    [ScreenState("AllianceSkillMenu", "one skill")]
    private static void Skill()
    {
        Skills();
        MenuScreens.Menus.getMenu<AllianceSkillMenu>()!.Open(GameMain.Ava.Alliance.Skills.Find(skill => skill.Id == 21)!);
    }

    [ScreenState("AllianceRequestPopup", "empty")]
    private static void Request() => Open("AllianceRequestPopup", null, Own);

    [ScreenState("AllianceRequestPopup", "troops")]
    private static void TroopRequest()
    {
        Open("AllianceRequestPopup", null, Own);
        MenuScreens.Menus.getMenu<AllianceRequestPopup>()!.listBar.SelectTab(1);
    }

    [ScreenState("AllianceRequestPopup", "full")]
    private static void MarchRequest()
    {
        Open("AllianceRequestPopup", null, Own);
        // The time is taken once, before the delay, so both marches are measured from the same
        // moment. The first has 300 of its 1800 seconds behind it, the second 900 of 1120.
        var (menu, now) = (MenuScreens.Menus.getMenu<AllianceRequestPopup>()!, GameMain.unixtime);
        menu.listBar.SelectTab(2);
        // The city marks itself when it is first drawn, and that asks for its marches.
        menu.After(0.1f, () => PvPToumamentInfoData.Instance.OnWorldMapMarchOK(new PBMsgWorldMapMarch
        {
            marchList =
            {
                new() { status = 1, xcoord = 412, ycoord = 398, marchId = 10101, cityId = 101, marchType = 4, startTime = (int)now - 300, endTime = (int)now + 1500 },
                new() { status = 1, xcoord = 408, ycoord = 401, marchId = 10102, cityId = 101, marchType = 1, startTime = (int)now - 900, endTime = (int)now + 220 },
            },
        }.ToBytes()));
    }

    [ScreenState("AvaShopMenu", "empty")]
    private static void ShopOfAStranger() => Open("AvaShopMenu", null, None);

    [ScreenState("AvaShopMenu", "full")]
    private static void Shop()
    {
        Open("AvaShopMenu", null, Own);
        var menu = MenuScreens.Menus.getMenu<AvaShopMenu>()!;
        // Pushing the shop clears the selected things, so this has to follow Open. Filling the
        // list afterwards makes the row of type 5 start out turned over, where a selection alone
        // would fade it in over a quarter of a second.
        menu.Select(5);
        menu.OnShopTypeChanged(0);
    }

    [ScreenState("AllianceLevelUpMenu", "full")]
    private static void Risen()
    {
        Open("AllianceLevelUpMenu", Datas.GetFormattedString("Alliance.AllianceUpgradeMessage", 5), Own);
        MenuScreens.Menus.getMenu<AllianceLevelUpMenu>()!.tip.StopTime = 0;
    }

    [ScreenState("AllianceLevelUpMenu", "empty")]
    private static void RisenSilently() => Open("AllianceLevelUpMenu", " ", Own);

    private const string Unlocked = """{"style": ["9"], "symbol": []}""";

    [ScreenState("AllianceEmblemEditor", "full")]
    private static void Emblem() => Open("AllianceEmblemEditor", JSONParse.ParseStatic(Unlocked), Own);

    [ScreenState("AllianceEmblemEditor", "empty")]
    private static void NobodysEmblem() => Open("AllianceEmblemEditor", null, None);

    [ScreenState("AllianceEmblemEditor", "colours")]
    private static void EmblemColors()
    {
        // The editor must be open before its button can be clicked from code.
        Emblem();
        MenuScreens.Menus.getMenu<AllianceEmblemEditor>()!.btnStyleColor.OnClick!();
    }

    /// <summary>
    /// Prepares what a screen may read before it is pushed: first the city, then the tables, then
    /// the alliance. The same steps run for each state, so a screen does not depend on the state
    /// shown before it for this data.
    /// </summary>
    internal static void Open(string screen, object? param, string alliance)
    {
        MyCitiesController.Init(SampleCity.Settle());
        SampleCity.Read<GDS_Alliancelanguage>();
        SampleCity.Read<GDS_AllianceUpgrade>();
        SampleCity.Read<GDS_AllianceDonate>();
        SampleCity.Read<GDS_AllianceSkill>();
        SampleCity.Read<GDS_AllianceShopItem>();
        SampleCity.Read<GDS_Buff>();
        Alliance.Instance.Know(JSONParse.ParseStatic(alliance)!);
        // The alliance is looked up here, after Know, so a caller's empty AllianceVO turns into
        // the one just read. Any other parameter goes through as it is.
        MenuScreens.Menus.PushMenu(screen, param is AllianceVO ? Alliance.Instance.myAlliance : param, AtOnce);
        // AllianceMenu alone gets the answer a second time, now that it is pushed. States that
        // change this menu do so after both readings.
        if (screen == Menu) Alliance.Instance.Know(JSONParse.ParseStatic(alliance)!);
    }
}

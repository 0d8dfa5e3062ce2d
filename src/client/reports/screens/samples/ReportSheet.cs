/*
 * Sets up sample screens for reports and the menus that belong to them. Each method with a
 * ScreenState settles a sample city, builds a report from the JSON texts below and opens it: Open
 * shows it on this sheet, while the others push a menu. Most variants are made by replacing or
 * appending pieces of Battle, so its exact wording matters to them. Once open, the sheet passes
 * frames and drawing on to its page.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The page of a report alone, with reports as the realm writes them.</summary>
internal sealed class ReportSheet : ComposedUIObj
{
    /// <summary>
    /// Members without outer braces, so that more can be added behind a comma. The states below
    /// search it for exact pieces, and Replace changes nothing, without an error, when a piece no
    /// longer matches. Counts should stay consistent: for s1, 12700 fought, 12110 survived and 360
    /// are wounded, which leaves 230 dead.
    /// </summary>
    private const string Battle = """
        "winner": 1, "wall": 0, "conquered": 0, "tooWeakToInspect": false, "show": false, "isDoubleReward": 0, "stealFail": 0,
        "fght": {"s1": {"u5": {"a0": 12400, "a1": 11900, "a2": 500, "a3": 320}, "u1": {"a0": 300, "a1": 210, "a2": 90, "a3": 40}}, "s0": {"u4": {"a0": 6000, "a1": 0, "a2": 6000, "a3": 0}, "f52": {"a0": 10, "a1": 0, "a2": 10, "a3": 0}}},
        "loot": [1200, 90000, 30000, 0, 0, 0, 0, 40, 0, {}], "dropItems": {"i1": 2, "i31000": 4, "i3": 1},
        "playerBoost": {"s1": {"atkBoost": 12, "lifeBoost": 5, "atkFoeBoost": -1, "lifeFoeBoost": -1}, "s0": {"atkBoost": -1, "lifeBoost": 8, "atkFoeBoost": -1, "lifeFoeBoost": -1}},
        "newEmailInfo": {"s1MightLost": 3600, "s0MightLost": 80000, "s1SpeedBoost": 10, "s1LoadBoost": 0, "s1MarchSizeBoost": 0, "s0SpeedBoost": -1, "s0LoadBoost": -1, "s0MarchSizeBoost": 500}
        """;

    /// <summary>
    /// Has the uneven cases on purpose: a count that is a text, a building with two levels,
    /// resources out of order, and a freeze that ends far in the future.
    /// </summary>
    private const string Seen = """
        "success": true, "score": 3, "unts": {"u5": 1400, "u1": 300, "u2": "about 90"}, "frt": {"frt52": 30, "frt53": 12}, "pop": 800, "gld": 12000, "hap": 90, "blds": {"b0": [7], "b11": [3, 1]},
        "rsc": {"r1": 9000, "r3": 70, "r2": 7000}, "lootitemcount": {"i1": 1}, "tch": {"t6": 2}, "tileSurveyInfo": {"canSurveyType": 1, "inSurvey": 0, "freezeEndTime": 9999999999}
        """;

    public ReportObj page = null!;

    [ScreenState("ReportSheet", "attack")]
    private static void Attack() => Open(4, Battle);

    /// <summary>The reader's city was taken, and a find for the museum with it.</summary>
    [ScreenState("ReportSheet", "robbed")]
    private static void Robbed() =>
        Open(4, Battle.Replace("40, 0, {}]", "40, 0, [20413]]").Replace("\"dropItems\": {\"i1\": 2, \"i31000\": 4, \"i3\": 1}", "\"dropItems\": {}"), reader: 0);

    /// <summary>
    /// Read from side 0, with nothing dropped and a stealFail of 3. The seed names item 924 in
    /// items2Defend and puts one of it among the player's items.
    /// </summary>
    [ScreenState("ReportSheet", "kept from thieves")]
    private static void Kept() =>
        Open(4, Battle.Replace("\"stealFail\": 0", "\"stealFail\": 3").Replace("\"dropItems\": {\"i1\": 2, \"i31000\": 4, \"i3\": 1}", "\"dropItems\": {}"), reader: 0,
        seed: """{"serverSetting": {"items2Defend": "924"}, "items": {"i924": 1}}""");

    [ScreenState("ReportSheet", "attack end")]
    private static void AttackEnd() => Open(4, Battle, end: true);

    /// <summary>Nobody came home who could tell of the enemy.</summary>
    [ScreenState("ReportSheet", "unknown enemy")]
    private static void Unknown() => Open(4, Battle.Replace("\"winner\": 1", "\"winner\": 0").Replace("Inspect\": false", "Inspect\": true"), end: true);

    /// <summary>
    /// Names s2 but gives it no troops in fght, unlike the rally below.
    /// </summary>
    [ScreenState("ReportSheet", "rally end")]
    private static void RallyEnd() => Open(21, Battle + """, "playerName": {"s2": "Rowan"}""", end: true);

    [ScreenState("ReportSheet", "scout end")]
    private static void ScoutEnd() => Open(3, Seen, end: true);

    /// <summary>
    /// Renaming the key hides the boosts from the page while the JSON stays valid.
    /// </summary>
    [ScreenState("ReportSheet", "raid")]
    private static void Raid() => Open(8, Battle.Replace("\"playerBoost\"", "\"none\""), reader: 0);

    /// <summary>
    /// The new side is put in front of s0 within fght. The search includes u4, because "s0" alone
    /// also stands in playerBoost.
    /// </summary>
    [ScreenState("ReportSheet", "rally")]
    private static void Rally() =>
        Open(21,
            Battle.Replace("\"s0\": {\"u4\"", "\"s2\": {\"u1\": {\"a0\": 300, \"a1\": 210, \"a2\": 90, \"a3\": 40}}, \"s0\": {\"u4\"")
            + """, "playerName": {"s2": "Rowan"}""");

    /// <summary>
    /// Range(2, 29) makes s2 to s30, which together with s1 are thirty sides, and the names are
    /// made for the same numbers.
    /// </summary>
    [ScreenState("ReportSheet", "thirty in a rally")]
    private static void GreatRally() =>
        Open(21, Battle.Replace("\"s0\": {\"u4\"",
            string.Concat(Enumerable.Range(2, 29).Select(at => $"\"s{at}\": {{\"u1\": {{\"a0\": 300, \"a1\": 210, \"a2\": 90, \"a3\": 40}}}}, ")) + "\"s0\": {\"u4\"")
        + ", \"playerName\": {" + string.Join(", ", Enumerable.Range(2, 29).Select(at => $"\"s{at}\": \"Rowan {at}\"")) + "}");

    [ScreenState("ReportSheet", "scout")]
    private static void Scout() => Open(3, Seen);

    [ScreenState("ReportSheet", "transport")]
    private static void Transport() => Open(1, """ "gold": 1200, "resource1": 90000, "resource2": 300, "resource7": 4 """);

    [ScreenState("ReportSheet", "gathered")]
    private static void Gathered() => Open(23, """ "type": 1, "amount": 4400, "extraResource": 400, "heroRoziriSpeed": 12, "loot": [0, 0, 0, 0, 0, 0, 0, 0, 0, {"31000": 2}] """);

    /// <summary>
    /// The troops stand under unitsJS here instead of fght; the rest of the battle stays the same.
    /// </summary>
    [ScreenState("ReportSheet", "expedition")]
    private static void Expedition() =>
        Open(102, Battle.Replace("\"fght\"", "\"unitsJS\"") + """, "getCoin": 30, "mapFloor": 2, "mapType": 1, "UnitDirectDeathTroop": {"s1": {"u5": 40}, "s0": {}}""");

    /// <summary>
    /// Begins with a comma, because it is appended to Battle.
    /// </summary>
    private const string Heroes = """
        , "s1Hero": {"1101": {"NAME": "HeroName.h101", "HEAD_ICON": "hero_101", "HEADBACKGROUND_ICON": "hero_back_1", "isAwake": 0, "inUseSkin": 0, "levelInfo": {"ATTACK": 34, "LIFE": 40, "WISE": 26, "RENOWN_LEVEL": 5},
           "skillInfo": [{"NAME": "HeroSkill.Name_10004"}, {"NAME": "HeroSkill.Name_20001"}], "newDetail": {"totalMight": 2600, "remainMightPercentage": 88}}}, "s0Hero": {},
         "newHeroInfo": {"heroBoosts": {"s1": {"attack": 34, "life": 40, "speed": 0, "load": 26, "crit": 400, "critdmg": 12000}}}, "side1CureRatio": {"base": 30, "buff": 10}
        """;

    /// <summary>
    /// Ends with a comma, because it is put in front of the first side inside fght.
    /// </summary>
    private const string Relics = """
        "attacker": {"relic": [{"userHeroId": 1101, "relicTypeId": 11, "tier": 4, "level": 5, "mainSkill": 2, "mainSkillInfo": 18, "deputySkill1Info": {"desc": "relicSkill.s1", "val": 100}},
          {"userHeroId": 1101, "relicTypeId": 13, "tier": 5, "level": 1, "mainSkill": 4, "mainSkillInfo": 100}], "relicSet": {"1101": {"two": {"a0": {"value": 0.05}}}}},
        """;

    /// <summary>
    /// A whole object with its braces, unlike the texts above, as ShowLog parses it alone.
    /// </summary>
    private const string Log = """
        {"marchType": 4, "ava": 0, "winner": 1, "s1PlayerName": "Rowan", "s1Title": "Ruler", "s1AllianceName": "Oak", "s1Unit": 100, "s1UnitRemain": 88, "s0PlayerName": "", "s0Title": "", "s0AllianceName": "", "s0Unit": 70, "s0UnitRemain": 0,
         "s0TileType": 51, "s0TileLevel": 3, "s1HeroTroops": {"1101": {"ID": 101, "total": 100}},
         "roundLog": {"1": {"1": {"kill": 30, "isCrit": 1, "hero": {"101": [{"skillId": 10101, "value": 12, "type": 40008}]}}, "0": {"kill": 3}}, "2": {"1": {"kill": 40}, "0": {"kill": 9}}}}
        """;

    [ScreenState("SubEmailDetail", "full")]
    private static void Troops()
    {
        Prepare();
        // Added after Prepare, which settles the city, and before the menu is pushed, so that the
        // wounded are there when it opens.
        GameMain.Instance.getSeed()["hospital_data"] = JSONParse.ParseStatic("""{"c101": {"unit5": 8}}""");
        var header = SampleReport.Shared(4, Battle + Heroes);
        MenuScreens.Menus.PushMenu("SubEmailDetail", new DetailObj.Report(header["boxContent"]!, header), "trans_immediate");
    }

    [ScreenState("SubEmailDetail", "empty")]
    private static void NoTroops()
    {
        Prepare();
        MenuScreens.Menus.PushMenu("SubEmailDetail", new DetailObj.Report([]), "trans_immediate");
    }

    [ScreenState("HeroReport", "empty")]
    private static void NoHeroes()
    {
        Prepare();
        MenuScreens.Menus.PushMenu("HeroReport", new HashObject(), "trans_immediate");
    }

    /// <summary>
    /// The text is a JSON array, which ShowLog puts into its own object.
    /// </summary>
    [ScreenState("ReportLogMenu", "full")]
    private static void Rounds() => ShowLog("[100, 97, 92, 91, 90, 88, 88, 87, 85]");

    [ScreenState("ReportLogMenu", "empty")]
    private static void NoRounds() => ShowLog("[]");

    [ScreenState("HeroReport", "full")]
    private static void TheirHeroes()
    {
        Prepare();
        SampleCity.Read<GDS_Relic>();
        // Relics go to the start of fght, beside the sides, and the braces are added here because
        // Battle has none.
        MenuScreens.Menus.PushMenu("HeroReport", JSONParse.ParseStatic("{" + Battle.Replace("\"fght\": {", "\"fght\": {" + Relics) + Heroes + "}")!, "trans_immediate");
    }

    [ScreenState("GearReportPopMenu", "full")]
    private static void BothKnights() => ShowKnights(Gear);

    [ScreenState("GearReportPopMenu", "difference")]
    private static void Difference() => ShowKnights(Gear, true);

    /// <summary>
    /// Six pieces, p1 to p6, whose type begins with the same digit: p1 has 1000003 and p6 has
    /// 6000003.
    /// </summary>
    private static string Gear => string.Join(", ", Enumerable.Range(1, 6).Select(kind => _Global.GetString(kind)).Select(kind => $$"""
        "p{{kind}}": {"type": {{kind}}000003, "star": 2, "level": 8, "tier": 3, "skill": {"sk1": 20000000} }
        """));

    [ScreenState("GearReportPopMenu", "empty")]
    private static void BareKnights() => ShowKnights("");

    /// <summary>
    /// The gear goes to side 1 only; side 0 has none in all of these states, so the difference is
    /// that of the player's gear alone.
    /// </summary>
    private static void ShowKnights(string gear, bool difference = false)
    {
        Prepare();
        GearStates.Settle(0);
        // Must come before the push: the menu gets no parameter and takes its knights from the
        // report that was read last.
        ReportObj.Parse(SampleReport.Shared(4, Battle + $$"""
            , "s1Kid": 10103, "s1kName": "3", "s1Order": 1, "s1KLv": 15, "s1kLegendType": 0, "s1Gear": { {{gear}} }, "s0Kid": 20104, "s0kName": "4", "s0Order": 2, "s0KLv": 9, "s0kLegendType": 0, "s0Gear": {}
            """));
        MenuScreens.Menus.PushMenu("GearReportPopMenu", null, "trans_immediate");
        if (!difference) return;
        // Comes after the push, because the menu's OnPush selects tab 0 and would undo the choice.
        MenuScreens.Menus.getMenuAndCall("GearReportPopMenu", menu =>
        {
            var tabs = ((GearReportPopMenu)menu!).tabControl;
            tabs.toolBar.SelectTab(1);
            tabs.OnTabChange(1);
        });
    }

    private static void ShowLog(string line)
    {
        Prepare();
        MenuScreens.Menus.PushMenu("ReportLogMenu",
            new ReportLogAndLineData(JSONParse.ParseStatic(Log)!, JSONParse.ParseStatic($$"""{"line": {{line}} }""")!["line"], false),
            "trans_immediate");
    }

    /// <summary>
    /// For the states that push a menu. Open settles the city itself, as it may bring a seed, and
    /// reads only the table of troops.
    /// </summary>
    private static void Prepare()
    {
        SampleCity.Settle();
        SampleCity.Read<GDS_Troop>();
        SampleCity.Read<GDS_HeroBasic>();
        SampleCity.Read<GDS_HeroSkillFate>();
        SampleCity.Read<GDS_HeroSkin>();
    }

    /// <summary>
    /// Reader 1 looks from the attackers' side, any other value from the defenders'. The city is
    /// settled before the sheet is made, and the page needs Init before setData. Scrolling comes
    /// last, as the bottom is known only when the report is filled in.
    /// </summary>
    private static void Open(int marchType, string body, int reader = 1, bool end = false, string seed = "{}")
    {
        SampleCity.Settle(seed);
        SampleCity.Read<GDS_Troop>();
        var sheet = Stage.Current.Objects.Make("sheets/Reports")!.Get<ReportSheet>()!;
        sheet.page.Init();
        sheet.page.setData(SampleReport.Shared(marchType, body, reader == 1));
        if (!end) return;
        sheet.page.scrollDisplay.MoveToBottom();
    }

    /// <summary>
    /// Left empty because Open calls the page's Init itself, right before it sets the data.
    /// </summary>
    protected override void OnCreate() { }

    protected override void OnFrame() => page.Update();

    protected override void OnGui()
    {
        // Has to precede the drawing, as the matrix applies to what is drawn after it. The sheet
        // comes first and the page on top.
        _Global.setGUIMatrix();
        Draw();
        page.Draw();
    }
}

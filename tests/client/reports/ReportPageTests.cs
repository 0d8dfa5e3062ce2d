/*
 * Feeds reports of many march types to one report page and checks the texts, pictures and objects
 * that come out. A test puts a body together from the JSON fragments below, and Read hands the
 * report to the page, lays it out, draws it once and returns the drawn texts joined by bars. Other
 * checks look at fields of the page after that call, so Read has to come first. The last test
 * skips the report and refreshes the comparison of boosts directly.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>What the page of a report tells of each kind.</summary>
public sealed class ReportPageTests : MenuTest
{
    /// <summary>
    /// A fragment, not a whole object: it needs a comma before it when something precedes it. In
    /// each kind of troop a0 is the number that fought and a1 the number that survived; s1 is the
    /// attacker's side and s0 the defender's. The 1500 at index 1 of the loot is the food that is
    /// later read as 1.50k.
    /// </summary>
    private const string Fought =
        """ "fght": {"s1": {"u5": {"a0": 100, "a1": 88, "a2": 12, "a3": 4}}, "s0": {"u4": {"a0": 60, "a1": 0, "a2": 60, "a3": 0}}}, "loot": [0, 1500, 0, 0, 0, 0, 0, 9, 0, {}] """;
    /// <summary>
    /// Starts with its own comma, so it can follow Fought directly but cannot open a body.
    /// </summary>
    private const string Boosts = """, "playerBoost": {"s1": {"atkBoost": 12}, "s0": {"atkBoost": -1}}, "newEmailInfo": {"s1MightLost": 36} """;
    /// <summary>
    /// Both targets have no player and no city. Wild is told by its tile type; Camp has none, and
    /// its level of 13 appears as Lv.3 in the title.
    /// </summary>
    private const string Wild = "\"side0TileType\": 20, \"side0PlayerId\": 0, \"side0CityId\": 0", Camp = "\"side0PlayerId\": 0, \"side0CityId\": 0, \"side0TileLevel\": 13";

    private readonly ReportObj page;

    /// <summary>
    /// The test framework builds a new instance for each case, so each starts with a fresh page.
    /// Recording has to be on before the first pass, because Read takes its texts from what was
    /// recorded.
    /// </summary>
    public ReportPageTests()
    {
        SampleCity.Settle();
        SampleCity.Read<GDS_Troop>();
        Stage.Gui!.Recording = true;
        page = Stage.Objects.Make("parts/ReportPage")!.Get<ReportObj>()!;
        page.Init();
    }

    /// <summary>All texts of the page, those out of sight too.</summary>
    private string Read(int marchType, string body, bool byAttacker = true, string target = "") =>
        Read(SampleReport.Shared(marchType, body, byAttacker, target));

    private string Read(HashObject report)
    {
        page.setData(report);
        // Rows outside the visible height would not be drawn and so would be missing from the
        // texts. The layout has to run after the change to take the new height into account.
        page.scrollDisplay.rect.Height = 5000;
        page.scrollDisplay.AutoLayout();
        Stage.Gui!.Pass(new(GuiEventKind.Repaint, default), page.Draw);
        return string.Join('|', Stage.Gui.Drawn.Select(it => it.Text).Where(text => text != ""));
    }

    /// <summary>
    /// The winner is given from the attacker's side: 1 means that the attacker won. The picture and
    /// the sign of the loot follow the reader, so winner 1 is a defeat with a minus for the
    /// defender, and winner 0 a victory with a plus.
    /// </summary>
    [Theory]
    [InlineData(4, true, 1, "", "Attack_Win", "ModalMessagesViewReportsAtkRslt.EnemyWin", "1.50k")]
    [InlineData(4, true, 0, "", "Attack_Defeat", "ModalMessagesViewReportsAtkRslt.EnemyLose", "-1.50k")]
    [InlineData(4, false, 1, "", "Attack_Defeat", "ModalMessagesViewReportsAtkRslt.ByEnemyLose", "-1.50k")]          // who was robbed reads a minus
    [InlineData(4, false, 0, "", "Attack_Win", "ModalMessagesViewReportsAtkRslt.ByEnemyWin", "1.50k")]
    [InlineData(4, true, 1, Wild, "Attack_Win", "ModalMessagesViewReportsAtkRslt.WildBarbarianWin", "1.50k")]
    [InlineData(8, false, 1, "", "Attack_Defeat", "ModalMessagesViewReports.BarbariansWin", "-1.50k")]               // "barbarianraid_win" is the raiders' victory
    [InlineData(8, false, 0, "", "Attack_Win", "ModalMessagesViewReports.BarbariansLose", "1.50k")]
    public void ABattleHasAResult(int marchType, bool byAttacker, int winner, string target, string picture, string result, string food)
    {
        var told = Read(marchType, $"\"winner\": {winner}, {Fought}{Boosts}", byAttacker, target);
        // The result is drawn in capitals, so the text has to be raised before it is looked for.
        Assert.Contains(T(result).ToUpperInvariant(), told);
        Assert.Equal(food, page.lootNumbers[1].txt);
        Assert.Equal(" -- ", page.lootNumbers[5].txt);   // carmot, of which a small castle knows nothing
        Assert.Equal(picture, ((NamedPicture)page.picture.Background!).Name);
    }

    [Theory]
    [InlineData(4)]
    [InlineData(21)]     // of a rally only the short summary is told
    public void NamesAreNoMarkup(int marchType)
    {
        // The name carries both a tag and a format placeholder. It has to come through unchanged,
        // neither read as bold nor filled in by a formatting call.
        const string Name = "<b>Ada{0}";
        var report = SampleReport.Shared(marchType, "\"winner\": 1, " + Fought + Boosts);
        (report["atknm"], report["defnm"]) = (new(Name), new(Name));
        Read(report);
        var names = Stage.Gui!.Drawn.Where(it => it.Text.Contains(Name)).ToList();
        // A check over a list passes when the list is empty, so this first proves that the names
        // were drawn at all.
        Assert.True(names.Count > 1);
        Assert.All(names, it => Assert.False(((SimpleUIObj)it.Widget!).mystyle.RichText));
    }

    /// <summary>
    /// The same Wild target is called Woods in a battle but Grain in a gathering of type 1. A
    /// battle without a known target keeps the bare "Battle at", and type 10 takes its place name
    /// from a text key in the report.
    /// </summary>
    [Theory]
    [InlineData(4, Camp, "Battle at Raiders' Stronghold Lv.3")]
    [InlineData(4, Wild, "Battle at Woods Lv.3")]
    [InlineData(4, "", "Battle at")]
    [InlineData(10, "\"side0LevelName\": \"Common.Woods\"", "Battle at Woods")]
    [InlineData(23, Wild, "Gathered at Grain Lv.3")]
    [InlineData(2, "", "")]                                                                                          // of reinforcements only time and number are told
    public void ATitleNamesThePlace(int marchType, string target, string title)
    {
        Read(marchType, marchType == 23 ? "\"type\": 1, \"amount\": 5" : "\"winner\": 1, " + Fought + Boosts, true, target);
        Assert.Equal(title, page.title.txt);
    }

    /// <summary>
    /// Each case is a victory over the same wild tile; the march type alone decides whether the
    /// line about secured land appears.
    /// </summary>
    [Theory]
    [InlineData(4, true)]
    [InlineData(10, false)]     // a level of the old road
    [InlineData(12, false)]     // a head of the dragon
    public void OnlyLandIsTaken(int marchType, bool isLand) =>
        Assert.Equal(isLand,
            Read(marchType, "\"winner\": 1, \"wall\": 0, " + Fought + Boosts, true, Wild).Contains(T("ModalMessagesViewReports.SecuredWilderness"), StringComparison.Ordinal));

    [Fact]
    public void NothingOfTheLastReportStays()
    {
        var battle = Read(4, "\"winner\": 1, \"conquered\": 1, \"s1Kid\": 7, \"s1Gear\": {}, \"s0Kid\": 8, \"s0Gear\": {}, " + Fought + Boosts);
        Assert.Contains(T("Common.Conquered"), battle);
        // The attacker reads this report, so side s1 with knight 7 is Self and s0 with knight 8 is
        // Enemy. GearReport is shared and outlives the page's report, which is why the next report
        // without gear has to clear it.
        Assert.Equal((7, 8), (GearReport.Instance.Self!.KnightID, GearReport.Instance.Enemy!.KnightID));
        // The number of the report is the last text of the page, so it is found at the end of the
        // joined string.
        Assert.Equal($"{T("ModalMessagesViewReports.ReportNo")}: 71", Read(2, "").Split('|')[^1]);
        Assert.DoesNotContain("1.50k", Read(2, ""));
        Assert.Null(GearReport.Instance.Self);
    }

    [Fact]
    public void FiveThingsStandInThreeLines()
    {
        var told = Read(4, """ "winner": 1, "isDoubleReward": 1, "dropItems": {"i1": 10, "i2": 1, "i3": 1, "i4": 1, "i5": 1}, """ + Fought + Boosts);
        // Items stand two to a line: five fill two lines and half of a third, whose right side is
        // hidden.
        Assert.Equal(3, page.scrollDisplay.getUIObject().OfType<NewSubItemPair>().Count());
        Assert.False(page.scrollDisplay.getUIObject().OfType<NewSubItemPair>().Last().Right.visible);
        // The doubled reward shows the sum and both halves: 10 + 10 = 20.
        Assert.Contains("<b>X 20</b> (10 + 10)", told);
    }

    /// <summary>
    /// A kind with a0 of 0 is left out, so its 5 and 3 do not count and 100/88 stays. With a0 of 10
    /// it joins in: 100 + 10 = 110 fought and 88 + 5 + 3 = 96 survived.
    /// </summary>
    [Theory]
    [InlineData(4, """{"a0": 0, "a1": 5, "a4": 3}""", 100, 88)]     // attackers of a kind that did not fight
    [InlineData(4, """{"a0": 10, "a1": 5, "a4": 3}""", 110, 96)]
    public void ShortSummariesCountAttackers(int marchType, string kind, int fought, int survived)
    {
        Read(marchType, "\"winner\": 0, " + Fought.Replace("\"s1\": {", "\"s1\": {\"u1\": " + kind + ", "));
        Assert.Equal($"{T("Common.Fought")}: {fought}/<color=#C81E0AFF>{survived}</color>", page.battle.attackerTroops.txt);
        Assert.EndsWith(" - " + T("Common.Winner"), page.battle.defender.txt);
    }

    [Fact]
    public void ScoutsTellInOrder()
    {
        const string seen = """
            "success": true, "tch": {"t6": 2, "avaps1": 4, "avaps99": 1}, "rsc": {"r3": 70, "r1": 9000, "rx": 1}, "lootitemcount": {"i1": 1}, "unts": {"u1": 1400, "u2": "about 90", "bad": 3, "u5": 0}, "gld": 12000, "blds": {"b0": [5, 2]},
            "tileSurveyInfo": {"canSurveyType": 1, "inSurvey": 0, "freezeEndTime": 0}
            """;
        // The skill table has to be read before the player's skills are set up; the scouted skill
        // is later told by its name, War Leader.
        SampleCity.Read<GDS_AvaSkill>();
        GameMain.Ava.PlayerSkill.Init();
        // The same findings with a score of 0 reveal no resources; the score of 1 does.
        Assert.DoesNotContain(T("Common.Resource"), Read(3, seen + ", \"score\": 0"));
        var told = Read(3, seen + ", \"score\": 1");
        // The order of the page differs from that of the JSON: r1 comes before r3 although it is
        // listed after it, and the techs move behind troops, silver, buildings and resources. An
        // estimate such as "about 90" is shown as it stands.
        string[] order = [
            T("March.ReadytoSurvey"), T("ScoutReport.AvaTroop"), "1,400", "about 90", T("Common.Silver") + ": 12,000",
            T("buildingName.b0") + ": 5,2", "9,000", "70", T("techName.t6") + ": 2", "War Leader: 4"];
        // The positions equal their own sorted list when the texts appear in this order. A missing
        // text has position -1 and could sort first unnoticed, so the next check rules that out.
        Assert.Equal(order.Select(text => told.IndexOf(text, StringComparison.Ordinal)).Order(), order.Select(text => told.IndexOf(text, StringComparison.Ordinal)));
        Assert.DoesNotContain("-1", order.Select(text => _Global.GetString(told.IndexOf(text, StringComparison.Ordinal))));
    }

    /// <summary>
    /// A boost of -1 is unknown and reads as a dash. If the reader's own is unknown there is no
    /// arrow (0); if the enemy's is unknown, 12 against -1 still points up (1), and 0 against 5
    /// points down (-1).
    /// </summary>
    [Theory]
    [InlineData(-1, 0, 0)]
    [InlineData(0, 5, -1)]
    [InlineData(12, -1, 1)]
    public void BoostsAreComparedOnTheReadersSide(int mine, int theirs, int arrow)
    {
        var boosts = page.summary.BoostsDetail_left;
        boosts.refresh(
            JSONParse.ParseStatic($$"""{"attack": {"isMine": 1, "boosets": {"attack": {{mine}}, "life": -1} }, "enemy": {"boosets": {"attack": {{theirs}}, "life": -1} } }""")!,
            true);
        Assert.Equal(arrow, boosts.ArrowAt(0));
        Assert.Equal(mine < 0 ? "-" : $"+{mine}%", BoostsDetail.TextOf(mine, true));
        // The enemy has no attack value here. The arrow of the refresh before must not remain, so
        // 0 is expected in each case.
        boosts.refresh(JSONParse.ParseStatic("""{"attack": {"boosets": {"attack": 5}}, "enemy": {"boosets": {}}}""")!, true);
        Assert.Equal(0, boosts.ArrowAt(0));
    }
}

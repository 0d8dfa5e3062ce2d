/*
 * Opens the academy screen in prepared states, presses its buttons by their text, and checks what
 * is offered, charged and sent. OpenLine settles a state and shows one line of research; Offered
 * translates the drawn texts back into the short names of the buttons, sorted so that cases
 * compare as strings. Time does not pass by itself: Seconds moves the clock and the research
 * queue, and Frames draws the screen again. A check after a change therefore needs one or both of
 * them first.
 */
namespace Highmarch.Client.Tests;

/// <summary>What the academy offers for a line, and what its buttons do.</summary>
public sealed class AcademyScreenTests : PlayedScreensTest
{
    private const int Irrigation = 1, Logging = 2, Tactics = 5, Stealth = 6, Steel = 8;

    /// <summary>
    /// The text keys that Offered looks for. It reports the part after the dot, so Common.Research
    /// becomes Research; a drawn text that matches none of them is ignored.
    /// </summary>
    private static readonly string[] Ways = ["Common.Research", "OpenAcademy.InstantResearch", "ModalBuild.InstantUpgrade", "Common.Speedup", "ModalBuild.InstantDesc",
        "OpenAcademy.CurrentlyResearching", "BuildingModal.TopLevel", "OpenAcademy.ReqNotMet", "OpenAcademy.ReseachAtOtherCity", "Common.Required"];

    private static AcademyBuilding Academy => (AcademyBuilding)MenuMgr.Instance.getMenu("AcademyBuilding")!;

    /// <summary>The ways that the player sees; "-" stands before a button that is switched off.</summary>
    private string Offered =>
        string.Join(' ', Stage.Gui!.Drawn
            .Select(it => (Way: Array.Find(Ways, way => Text(way) == it.Text), Enabled: it.Widget is not UIObject { disabled: true }))
            .Where(it => it.Way != null)
        .Select(it => (it.Enabled ? "" : "-") + it.Way!.Split('.')[1]).Order(StringComparer.Ordinal));

    /// <summary>
    /// The state and the start page are set before the screen opens, and the line is chosen after
    /// that. Changes follow Learned in the list, so a case names just what differs from it.
    /// </summary>
    private void OpenLine(int line, params string[] changes)
    {
        AcademyStates.Settle([AcademyStates.Learned, .. changes]);
        AcademyBuilding.gm_startPageIndex = 1;
        Open("AcademyBuilding", Building.Instance.buildingInfo(5, Constant.Building.ACADEMY), "trans_immediate_hide_bottom");
        Academy.showTechnologyContent(line);
        Frames();
    }

    /// <summary>
    /// Moves on one second at a time and lets the queue look at each, so a study that ends midway
    /// is noticed in its own second.
    /// </summary>
    private static void Seconds(int count)
    {
        for (; count > 0; count--)
        {
            GameMain.unixtime++;
            Research.Instance.updateQueue();
        }
    }

    /// <summary>
    /// Three numbers stand for a running study: city, line and level. So "0 1 4" is Irrigation to
    /// level 4 in this city, which offers a speed-up, while "7 1 4" is the same study elsewhere and
    /// offers nothing. Another line under study, "0 8 2", leaves Research open unless directbuyType
    /// is 0, which switches the button off. At the top level a running study changes nothing.
    /// </summary>
    [Theory]
    [InlineData(Irrigation, "InstantResearch Required Research")]
    [InlineData(Irrigation, "Required Research", AcademyStates.NewRuler)]
    [InlineData(Irrigation, "InstantDesc InstantUpgrade Required", AcademyStates.EmptyStores)]
    [InlineData(Irrigation, "ReqNotMet Required", AcademyStates.EmptyStores, AcademyStates.NewRuler)]
    [InlineData(Irrigation, "CurrentlyResearching Required Speedup", "0 1 4")]
    [InlineData(Irrigation, "Required ReseachAtOtherCity", "7 1 4")]
    [InlineData(Irrigation, "Required Research", "0 8 2")]
    [InlineData(Irrigation, "-Research Required", "0 8 2", """{"directbuyType": 0}""")]
    [InlineData(Irrigation, "ReqNotMet Required", AcademyStates.EmptyStores, "0 8 2")]
    [InlineData(Tactics, "TopLevel")]
    [InlineData(Stealth, "ReqNotMet Required")]
    [InlineData(Stealth, "TopLevel", """{"tech": {"tch6": 11}}""")]
    [InlineData(Stealth, "TopLevel", """{"tech": {"tch6": 11}}""", "0 8 2")]
    public void ALineShowsTheWaysThatAreOpen(int line, string offered, params string[] changes)
    {
        // A change that begins with a digit and has exactly three parts becomes a study; anything
        // else is passed on as JSON. The text must not be empty, since its first character is
        // read.
        OpenLine(line, Array.ConvertAll(changes, change => char.IsDigit(change[0]) && change.Split(' ') is [var city, var other, var level]
            ? AcademyStates.Study(int.Parse(city), int.Parse(other), int.Parse(level)) : change));
        Assert.Equal(offered, Offered);
    }

    /// <summary>
    /// Stealth stands at level 10, and its next level asks for an academy of level 11. At 10 the
    /// line is locked; from 11 on it is open.
    /// </summary>
    [Theory]
    [InlineData(10, true)]
    [InlineData(11, false)]
    [InlineData(12, false)]
    public void TheLastLevelOfStealthWaitsForTheAcademy(int academy, bool locked)
    {
        OpenLine(Stealth, $$"""{"tech": {"tch6": 10}, "buildings": {"city0": {"pos5": ["11", "{{academy}}", "5", "9006"]} } }""");
        Assert.Equal(locked, StudyLine.IsLocked(Research.Instance.getTechnologyList().Find(row => row.tid == Stealth)!));
    }

    /// <summary>Also when a sale has ended while the page stood open.</summary>
    [Fact]
    public void ThePriceIsWhatIsCharged()
    {
        Server.Answer = _ => """{"ok":true}""";
        OpenLine(Irrigation, AcademyStates.EmptyStores, """{"buyUpgradeRateTech": 0.5}""");
        // The sale ends while the page is open. The tick of the clock and the two frames give the
        // page the chance to show the full price before it is read.
        GameMain.Instance.getSeed().Remove("buyUpgradeRateTech");
        GameMain.unixtime++;
        Frames(2);
        var (price, gems) = (Academy.technologyContent.l_price.txt, Payment.Instance.Gems);
        Press(Text("ModalBuild.InstantUpgrade"));
        // The same number has to be on the page, in the request and in the gems that are gone.
        Assert.StartsWith($"cid=0 lv=4 tid=1 gems={price} ", Server.Own("research.php"));
        Assert.Equal((price, 4), (_Global.GetString(gems - Payment.Instance.Gems), Research.Instance.getMaxLevelForType(Irrigation)));
        Assert.StartsWith("Irrigation (Lv.4)", Academy.technologyContent.l_title.txt);
    }

    /// <summary>The player pays for the running study; perhaps another line is shown by then.</summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void ALineFollowsTheStudyThatWasPaidForItsSake(bool stays, int begun)
    {
        Server.Answer = endpoint => endpoint == "research.php" ? """{"ok":true,"timeNeeded":60}""" : """{"ok":true}""";
        OpenLine(Irrigation, AcademyStates.Study(0, Steel, 2));
        // Steel is already under study, so this press leads to an offer to finish it for gems
        // instead of starting Irrigation.
        Press(Text("Common.Research"));
        if (!stays) Academy.showTechnologyContent(Logging);
        Press(Stage.Gui!.Drawn.Last(it => it.Text.Contains(Text("SpeedUp.BuyInstantFinish"))).Text);
        Assert.Contains("act=3", Server.Own("speedupUseGems.php"));
        // The end of Steel has to pass through the queue before the study that was waiting for it
        // can start.
        Seconds(2);
        Frames();
        // The waiting study is sent if its line is still shown, and the academy closes then. If
        // the player went on to Logging, nothing is sent and the screen stays. Steel reaches level
        // 2 either way.
        Assert.Equal(begun, Requests.Count(request => request == "research.php"));
        Assert.Equal(stays ? "MainChrom" : "AcademyBuilding", Top);
        Assert.Equal(2, Research.Instance.getMaxLevelForType(Steel));
    }

    /// <summary>Gems were bought for it in the same step, while other news were still on their way.</summary>
    [Fact]
    public void WhoeverBuysTheEndOfAStudyMayGoOnAtOnce()
    {
        Server.Answer = _ => """{"ok":true}""";
        OpenLine(Irrigation, AcademyStates.Study(0, Steel, 2));
        var gems = Payment.Instance.Gems;
        // Starts another request and does not wait for it, so the purchase happens while that
        // answer is still open.
        UpdateSeed.Instance.update_seed_ajax(1, null);
        SpeedUp.Instance.useInstantSpeedUp(SpeedUp.PLAYER_ACTION_RESEARCH, 3, "1", Steel, 1, "0.99");
        Frames();
        Seconds(1);
        // The level, the three gems and the released screen must be there after one second,
        // without a call to Settle.
        Assert.Equal((2, gems - 3, false), (Research.Instance.getMaxLevelForType(Steel), Payment.Instance.Gems, MenuMgr.Instance.netBlock));
        Press(Text("Common.Details"));
        Assert.False(Academy.OnBackButton());
    }

    [Fact]
    public void AStudyThatEndsIsSeenAtOnce()
    {
        OpenLine(Irrigation, AcademyStates.Study(0, Irrigation, 4));
        // Moves the end to the next second, so that three ticks carry the study past it.
        Research.Instance.getItemAtQueue(0, 0)!.endTime = GameMain.unixtime + 1;
        Seconds(3);
        Frames(3);
        Assert.Equal(("Irrigation (Lv.4)", "InstantResearch Required Research"), (Academy.technologyContent.l_title.txt, Offered));
    }

    [Fact]
    public void TheBackKeyLeadsFromTheLineToTheList()
    {
        OpenLine(Irrigation);
        // True means that the screen used the key itself, to go from the line to the list. False,
        // at the end of the test, means that it had no step of its own to go back.
        Assert.True(Academy.OnBackButton());
        Frames();
        Assert.Contains("Logging (Lv.4)", Shown);
        Press("Logging (Lv.4)");
        Assert.Equal("Logging (Lv.4)", Academy.technologyContent.l_title.txt);
        Press(Text("Common.Details"));
        Assert.False(Academy.OnBackButton());
    }
}

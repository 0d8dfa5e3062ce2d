/*
 * Plays the hiding of troops through the castle's panel against a server that is faked. OpenPanel
 * puts a hiding state into the seed and opens the panel; the tests then press buttons, choose
 * troops and compare the request sent with the count shown. The field told holds who hides
 * according to the server, and the answer to updateSeed.php is built from it at the moment of
 * asking. A test therefore has to change told before the press that leads to a refresh.
 */
namespace Highmarch.Client.Tests;

/// <summary>Where hiding is limited: troops hide for a time, are called back, or make room for others.</summary>
public sealed class HiddenTroopsTests : PlayedScreensTest
{
    /// <summary>
    /// Seconds from now to either end of the hiding: it began so long ago and ends so far ahead.
    /// </summary>
    private const int Until = 18_000;
    private string told = "{}";

    private static NewCastleDefenseContent Panel => ((NewCastleMenu)MenuMgr.Instance.getMenu("NewCastleMenu")!).new_defenseContent;
    private int Refreshes => Requests.Count(endpoint => endpoint == "updateSeed.php");

    /// <summary>The server tells who hides with each refresh.</summary>
    public HiddenTroopsTests() => Server.Answer = endpoint => endpoint != "updateSeed.php" ? """{"ok":true}""" : $$"""{"ok":true,"hideTroopQueue":{{Limits(told)}} }""";

    /// <summary>
    /// In hideTroopLimitTime the key is what the client sends as hideTime, and the value is the
    /// hours the player reads: 72 hours go out as 12. The keys stand out of order on purpose, as
    /// the chooser has to sort by hours.
    /// </summary>
    private static string Limits(string hidden) =>
        $$"""{"isHideTroopLimitServer": 1, "limit": {"0": 500}, "hideTroopLimitTime": {"12": 72, "2": 24, "1": 8}, "hideUnitQueue": {{hidden}} }""";

    /// <summary>
    /// The times are fixed when the text is built, so moving the clock later brings the end nearer.
    /// </summary>
    private static string Hidden(string troops) =>
        $$"""{"0": {"startTime": {{GameMain.unixtime - Until}}, "endTime": {{GameMain.unixtime + Until}}, "data": {{troops}} } }""";

    /// <summary>
    /// The state must be settled first, because UpdateSeed is given the seed that results from it
    /// and the panel is opened on that.
    /// </summary>
    private void OpenPanel(string hidden)
    {
        DefenceStates.Settle($$"""{"hideTroopQueue": {{Limits(hidden)}} }""");
        UpdateSeed.Instance.init(GameMain.Instance.getSeed());
        Open("NewCastleMenu", Building.Instance.buildingInfo(0, Constant.Building.PALACE));
        Press(Text("OpenPalace.button_Hide"));
    }

    [Fact]
    public void TroopsHideForTheTimeThatThePlayerReads()
    {
        OpenPanel("{}");
        Assert.Equal("0/500", Panel.hideTroops_Count_label.txt);
        Press(Text("HideTroops.Text2"));
        var chooser = (ChooseDefenseTroopsPopMenu)MenuMgr.Instance.getMenu("ChooseDefenseTroopsPopMenu")!;
        var times = chooser.toggleArray.getUIObject().Cast<ToggleButton>().ToArray();
        Assert.Equal(["8 hours", "24 hours", "72 hours"], chooser.toggleLabelArray.getUIObject().Select(it => ((Label)it).txt));
        Assert.Equal([true, false, false], times.Select(time => time.selected));
        // Switching off the time that is chosen must leave it chosen, so that there is one at any
        // moment.
        times[2].selected = true;
        times[2].selected = false;
        Assert.Equal([false, false, true], times.Select(time => time.selected));

        chooser.Choose(row => row.troopId == 3 ? 40 : 0);
        Frames(2);
        told = Hidden("""{"u3": 40}""");
        Press(Text("Common.Done"));
        Assert.Equal(("cid=0 u3=40 hideTime=12", "NewCastleMenu"), (Server.Own("deployCityHideTroop.php"), Top));
        Assert.Equal(("40/500", true), (Panel.hideTroops_Count_label.txt, Panel.hideTroops_dimss_btn.visible));
    }

    /// <summary>A layout may have a bar that names the kinds of times.</summary>
    [Fact]
    public void TheBarOfTimesDoesNotChooseOne()
    {
        OpenPanel("{}");
        var times = new ToolBar { rect = new(30, 100, 500, 50) };
        // Registered before the press, since the chooser has to have its bar when it is pushed.
        MenuMgr.Instance.RegisterMenuOnPushPrev(menu => (menu as ChooseDefenseTroopsPopMenu)?.timeTab = times);
        Press(Text("HideTroops.Text2"));
        Assert.Equal((true, 3), (times.visible, times.toolbarStrings.Length));
        // The bar moves to its third entry, yet the order still carries hideTime=1, the 8 hours
        // chosen at the start.
        times.selectedIndex = 2;
        var chooser = (ChooseDefenseTroopsPopMenu)MenuMgr.Instance.getMenu("ChooseDefenseTroopsPopMenu")!;
        chooser.Choose(row => row.troopId == 3 ? 40 : 0);
        Frames(2);
        Press(Text("Common.Done"));
        Assert.Equal("cid=0 u3=40 hideTime=1", Server.Own("deployCityHideTroop.php"));
    }

    [Fact]
    public void OthersHideInstead()
    {
        OpenPanel(Hidden("""{"u3": 40, "u7": 60}"""));
        Assert.Equal(("100/500", 255f), (Panel.hideTroops_Count_label.txt, Panel.hideTroops_jidu_shang_label.rect.Width));
        Press(Text("HideTroops.Text3"));
        Assert.Contains(Text("HideTroops.Text9") + "100/500", Shown);
        Press(Text("HideTroops.Text12"));
        var chooser = (ChooseDefenseTroopsPopMenu)MenuMgr.Instance.getMenu("ChooseDefenseTroopsPopMenu")!;
        Assert.Equal("3:490 7:156", string.Join(' ', chooser.Rows.ToArray().Where(row => row.troopId is 3 or 7).Select(row => $"{row.troopId}:{row.troopCount}")));
        chooser.Choose(row => row.troopId == 1 ? 77 : 0);
        Frames(2);
        told = Hidden("""{"u1": 77}""");
        Press(Text("Common.Done"));
        Assert.Equal("HideTroopDimissMenu", Top);
        Assert.Contains(Text("HideTroops.Text9") + "77/500", Shown);

        // Nobody hides according to the next refresh, which brings the panel back to 0/500.
        told = "{}";
        Press(Text("HideTroops.Text11"));
        Assert.Equal(("cid=0", "NewCastleMenu", "0/500"), (Server.Own("dismissCityHideTroop.php"), Top, Panel.hideTroops_Count_label.txt));
    }

    [Fact]
    public void WhenTheTimeIsOverNewsAreAskedForOnce()
    {
        told = Hidden("""{"u3": 40}""");
        OpenPanel(told);
        var before = Refreshes;
        // This lands exactly on endTime, which already counts as over. The server goes on telling
        // of the same ended hiding, so a panel that asked again because of it would exceed the one
        // request.
        GameMain.unixtime += Until;
        Frames();
        Assert.Equal((before + 1, "0/500", true), (Refreshes, Panel.hideTroops_Count_label.txt, Panel.hideTroops_chosse_btn.visible));
    }
}

/*
 * Leads the castle's defence through its panel and checks that the panel's state, the seed, the
 * deployment queue and the troops at home agree. OpenDefence settles the city, fills the queue and
 * opens the tab in that order; the presses then send requests that a scripted server answers.
 * Troops move between home, queue and defence, so tests compare several of these places after one
 * step. Time passes only when a test moves the clock and updates the queue.
 */
using State = Highmarch.Client.CastleDefenseContent.StateType;

namespace Highmarch.Client.Tests;

/// <summary>The castle's defence as the player leads it: the gate, the deployment, the defence and its return.</summary>
public sealed class CastleDefenceTests : PlayedScreensTest
{
    /// <summary>
    /// Together 920 troops, which the panel sets against a limit of 1,000. They don't count as
    /// being at home until they are released.
    /// </summary>
    private const string Defence = """{"selective_defense": {"c0": {"u3": 300, "u4": 120, "u1": 500}}}""";

    private static SelectiveDefenseQueueMgr Queue => SelectiveDefenseQueueMgr.Instance;
    /// <summary>
    /// The menu has to be open already; before that there is no panel to ask.
    /// </summary>
    private static CastleDefenseContent Panel => ((NewCastleMenu)MenuMgr.Instance.getMenu("NewCastleMenu")!).defenseContent;
    private static State? Now => Panel.currentState?.GetStateType();
    private static string Gate => _Global.GetString(GameMain.Instance.getSeed().At("citystats", "city0", "gate"));
    private static string Defenders => string.Join(' ', CityDefence.Troops(0).Select(one => $"{one.Key}:{one.Value}"));
    private static long Home(int troop) => Barracks.Instance.getUnitCountForType(troop, 0);

    /// <summary>
    /// The lambda reads the clock when the request comes, so a deployment runs 600 seconds from the
    /// press and not from the start of the test.
    /// </summary>
    public CastleDefenceTests() => Server.Answer = endpoint => endpoint != "deployCityDefense.php" ? """{"ok":true}"""
        : $$"""{"ok":true,"queueId":"9","startTime":{{GameMain.unixtime}},"endTime":{{GameMain.unixtime + 600}}}""";

    private void OpenDefence(string changes = "{}", bool deploys = false)
    {
        DefenceStates.Settle(changes);
        Queue.updateQueue();
        // Deployment 7 has run for 100 of its 400 seconds. It is added before the menu opens, so
        // that the panel starts in the right state.
        if (deploys) Queue.AddQueue(7, 0, GameMain.unixtime - 100, GameMain.unixtime + 300, [new(3, 200), new(1, 50)]);
        Open("NewCastleMenu", Building.Instance.buildingInfo(0, Constant.Building.PALACE));
        Press(Text("SelectiveDefense.DefenseTab"));
    }

    private void Seconds(int count)
    {
        for (; count > 0; count--)
        {
            GameMain.unixtime++;
            Queue.updateQueue();
        }
        Frames(2);
    }

    /// <summary>
    /// The switch is found by the word on it, which changes with its state; on means that the
    /// troops hide.
    /// </summary>
    private void PressSwitch() => Press(Text(Panel.HideTroopsSwitch.on ? "Settings.On" : "Settings.Off"));

    [Theory]
    [InlineData("1", true, true, State.Unhiding)]
    [InlineData("0", true, true, State.HidingDeploying)]
    [InlineData("0", true, false, State.HidingDefense)]
    [InlineData("0", false, false, State.HidingNoDefense)]
    public void TheCityTellsTheState(string gate, bool defends, bool deploys, State state)
    {
        // An open gate outweighs all else, then comes a running deployment, then the defenders. A
        // count of 0 is no defence, and the key x, which names no troop, must be passed over.
        OpenDefence($$"""{"citystats": {"city0": {"gate": "{{gate}}"} }, "selective_defense": {"c0": {"u2": {{(defends ? 5 : 0)}}, "x": 3} } }""", deploys);
        Assert.Equal((state, state != State.Unhiding), (Now, Panel.HideTroopsSwitch.on));
    }

    [Fact]
    public void TheGateOpensWhenThePlayerIsSureAndTheServerAgrees()
    {
        OpenDefence(Defence);
        PressSwitch();
        Assert.DoesNotContain("gate.php", Requests);
        Assert.Contains(Shown, text => text.Contains("Highmarch", StringComparison.Ordinal));
        Press(Text("Common.Cancel"));
        Assert.Equal((State.HidingDefense, true), (Now, Panel.HideTroopsSwitch.on));

        Server.Answer = _ => """{"ok":false,"error_code":"3","msg":"no","feedback":""}""";
        PressSwitch();
        Press(Text("Common.OK_Button"));
        // After the refusal the seed, the switch and the state must all be as before. A switch
        // that had turned at the press would now be wrong.
        Assert.Equal(("cid=0 state=1", State.HidingDefense, true, "0"), (Server.Own("gate.php"), Now, Panel.HideTroopsSwitch.on, Gate));
        ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
        Frames();

        Server.Answer = _ => """{"ok":true}""";
        PressSwitch();
        Press(Text("Common.OK_Button"));
        Assert.Equal(("Cities", State.Unhiding, false, "1"), (Top, Now, Panel.HideTroopsSwitch.on, Gate));
        // Opening the gate sends the defenders home: 500 of troop 1 join the 1200 there and make
        // 1700.
        Assert.Equal(("", 1700L, 750L, 500L), (Defenders, Home(1), Home(3), Home(4)));
    }

    [Fact]
    public void TheGateClosesWithoutAQuestionAndThenRests()
    {
        OpenDefence("""{"citystats": {"city0": {"gate": "1"} } }""");
        PressSwitch();
        Assert.Equal(("cid=0 state=0", State.HidingNoDefense, "0"), (Server.Own("gate.php"), Now, Gate));

        // The rest ends one second from now. At that very second the press only brings the hint,
        // and one second later it leads to the question again.
        GameMain.Instance.getSeed()["gateCoolTime"] = JSONParse.ParseStatic($$"""[{"cityId": 0, "tkGateTime": {{GameMain.unixtime + 1}} }]""");
        Castle.Instance.init(GameMain.Instance.getSeed());
        Seconds(1);
        PressSwitch();
        Assert.Equal(("NewCastleMenu", true, true), (Top, Panel.GateCoolTimeTip.visible, Panel.HideTroopsSwitch.on));
        Seconds(1);
        PressSwitch();
        Assert.Equal((false, true), (Panel.GateCoolTimeTip.visible, Shown.Contains(Text("Common.Cancel"))));
    }

    [Fact]
    public void ChosenTroopsTakeTheirPlacesAndReplaceTheOthers()
    {
        OpenDefence(Defence);
        Press(Text("SelectiveDefense.AdjustButton"));
        var chooser = (ChooseTroopsMenu)MenuMgr.Instance.getMenu("ChooseDefenseTroopsPopMenu")!;
        // The list counts the present defenders among those who can be chosen, as a new choice
        // replaces them: troop 3 has 450 at home and 300 in defence.
        Assert.Equal("1:1700 2:60 3:750 4:500 7:96 10:12", string.Join(' ', chooser.Rows.ToArray().Select(row => $"{row.troopId}:{row.troopCount}")));
        chooser.Choose(row => row.troopId switch { 1 => 600, 7 => 96, _ => 0 });
        Frames();
        Press(Text("Common.Done"));
        Assert.Equal(("cid=0 u1=600 u7=96", "NewCastleMenu", State.HidingDeploying), (Server.Own("deployCityDefense.php"), Top, Now));
        // The old defenders are home again and the chosen ones have left: 1700 less 600 is 1100,
        // and all 96 of troop 7 are gone.
        Assert.Equal((1100L, 750L, 0L, 9, 696), (Home(1), Home(3), Home(7), Queue.First(0)!.id, Queue.First(0)!.TotalUnit));
        Assert.Contains("696/1,000", Shown);

        MenuMgr.Instance.sendNotification("SelectiveDefenseCountChanged", null);
        // One second is left of the 600, so the troops are still on their way; the next two carry
        // the clock past the end.
        Seconds(599);
        Assert.Contains("696/1,000", Shown);
        Seconds(2);
        Frames();
        Assert.Equal((State.HidingDefense, "1:600 7:96"), (Now, Defenders));
        Press(Text("SelectiveDefense.AdjustButton"));
        // Opened again, the chooser must have the present defenders already selected, or Done
        // would send them away unnoticed.
        Assert.Equal(696, ((ChooseTroopsMenu)MenuMgr.Instance.getMenu("ChooseDefenseTroopsPopMenu")!).Rows.ToArray().Sum(row => row.selectCount));
    }

    [Theory]
    [InlineData("Settings.On")]
    [InlineData("SelectiveDefense.AdjustButton")]
    [InlineData("Common.Recall")]
    public void WhileTroopsTakeTheirPlacesGemsOnlyHelp(string button)
    {
        OpenDefence("{}", true);
        Assert.Contains(Text("SelectiveDefense.DeployTime"), Shown);
        Press(Text(button));
        Assert.Contains(Text("SelectiveDefense.Popup"), Shown);
        Assert.Equal((State.HidingDeploying, true), (Now, Panel.HideTroopsSwitch.on));
        // The label also holds a price that isn't fixed here, so it is found by a part of its
        // text.
        Press(Shown.Last(text => text.Contains(Text("SpeedUp.BuyInstantFinish"), StringComparison.Ordinal)));
        Frames();
        Assert.Matches("^cid=0 act=17 gems=[0-9]+ ilist=[0-9,]+ qid=7", Server.Own("speedupUseGems.php"));
        Assert.Equal((State.HidingDefense, "3:200 1:50"), (Now, Defenders));
    }

    /// <summary>Another deployment may follow at once, as when a second device leads the same city.</summary>
    [Fact]
    public void TheBarIsThatOfTheDeploymentThatRuns()
    {
        OpenDefence("{}", true);
        Assert.Equal((400, 100), (Panel.TheTrainItem.progress.maxValue, Panel.TheTrainItem.progress.GetCurValue()));
        // The queue is set back and given deployment 8, of 60 seconds with 20 gone, while the
        // panel stays open. A bar that kept its first deployment would still count to 400.
        Queue.init(GameMain.Instance.getSeed());
        Queue.AddQueue(8, 0, GameMain.unixtime - 20, GameMain.unixtime + 40, [new(3, 200)]);
        Frames(3);
        Assert.Equal((60, 20), (Panel.TheTrainItem.progress.maxValue, Panel.TheTrainItem.progress.GetCurValue()));
    }

    [Fact]
    public void TheDefenceIsCalledHome()
    {
        OpenDefence(Defence);
        Press(Text("Common.Recall"));
        Assert.Equal(("cid=0", State.HidingNoDefense, "", 1700L), (Server.Own("dismissCityDefense.php"), Now, Defenders, Home(1)));
        Assert.Contains("0/1,000", Shown);
        Assert.Contains(Text("ModalTitle.Choose_Troops"), Shown);
    }

    [Fact]
    public void NewsOfTheDefenceAreShown()
    {
        OpenDefence(Defence);
        UpdateSeed.Instance.init(GameMain.Instance.getSeed());
        Assert.Contains("920/1,000", Shown);
        // News name only the troops that changed. Troop 1 keeps its 500, troop 3 falls to 10 and
        // troop 4 leaves, which makes 510.
        UpdateSeed.Instance.UpdateSelectiveDefenseUnits(JSONParse.ParseStatic("""{"c0": {"u3": 10, "u4": 0}}""")!);
        Frames(2);
        Assert.Contains("510/1,000", Shown);
        UpdateSeed.Instance.UpdateSelectiveDefenseUnits(JSONParse.ParseStatic("""{"c0": {"u1": 0, "u3": 0}}""")!);
        Assert.Equal(State.HidingNoDefense, Now);
    }

    [Fact]
    public void AnAnswerThatComesLateStillCounts()
    {
        OpenDefence(Defence);
        Stage.Gui!.Recording = true;
        // Called twice, and the menu is closed before any frame has passed. The 500 must still
        // come home, and only once, as 2200 would show.
        Panel.Dismiss();
        Panel.Dismiss();
        MenuMgr.Instance.PopMenu("NewCastleMenu");
        Frames();
        Assert.Equal(("", 1700L), (Defenders, Home(1)));
    }

    [Fact]
    public void WhoeverWasDeployedBeforeTheStartStandsThere()
    {
        // Deployment q1 ended before the start, so its 100 of troop 2 replace the old defenders.
        // With status 0, q2 doesn't take up the slot although its end is far off. City 5 has its
        // numbers as strings, and they must be read all the same.
        DefenceStates.Settle($$"""
            {"selective_defense": {"c0": {"u5": 20, "u2": 50} }, "selective_defense_queue":
              {"c0": {"q1": {"status": 1, "startTime": 5, "endTime": {{GameMain.unixtime - 5}}, "data": {"u2": 100, "u3": 0} }, "q2": {"status": 0, "startTime": 5, "endTime": 9000000, "data": {"u2": 1} } },
               "c5": {"q3": {"status": 1, "startTime": "5", "endTime": "9000000", "data": {"u4": "7"} } } } }
            """);
        Assert.Equal(("2:100", true, 7), (Defenders, Queue.HaveEmptyDeployingSlot, Queue.First(5)!.TotalUnit));
    }
}

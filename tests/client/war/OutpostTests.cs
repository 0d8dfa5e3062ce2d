/*
 * Checks the pages of the outpost for troops and marches through the phases of a war. Most tests
 * open a tab at some second with the Open of OutpostTest and read labels and buttons straight from
 * its panels; Tell brings news of knights, troops and heroes while the page is open. Others look
 * at MarchDataManager, which prepares the choice of troops, or click on the drawn stage and count
 * the requests.
 */
namespace Highmarch.Client.Tests;

/// <summary>The outpost tells how many marches can be sent there, and what is missing.</summary>
public sealed class OutpostTests : OutpostTest
{
    /// <summary>
    /// The limit after the slash comes from the building's level and deployMarchCount: level 25
    /// with 10 gives 2, level 9 without the setting gives 9, and a setting of 0 gives 1. The button
    /// is off when the limit is reached, without an alliance, and from second 1000 on, when the
    /// pairing has begun.
    /// </summary>
    [Theory]
    [InlineData(10, 25, "\"deployMarchCount\": 10,", 191, 0, "0/2", true)]
    [InlineData(10, 25, "\"deployMarchCount\": 10,", 191, 2, "2/2", false)]
    [InlineData(10, 9, "", 191, 0, "0/9", true)]
    [InlineData(10, 9, "\"deployMarchCount\": 0,", 191, 0, "0/1", true)]
    [InlineData(10, 25, "\"deployMarchCount\": 10,", 0, 0, "0/2", false)]
    [InlineData(1010, 25, "\"deployMarchCount\": 10,", 191, 1, "1/2", false)]
    public void TroopsAreSentWhileTheAlliancesPrepare(int second, int levels, string divisor, int alliance, int sent, string count, bool canSend)
    {
        var page = Open<OutpostTabTroopsMovement>(second, levels, divisor, alliance, sent).troopsDeploymentInfo;
        Assert.Equal((count, canSend, sent == 0), (page.lbCount.txt, !page.btnMarch.disabled, page.lbNoMarchesDesc.visible));
    }

    /// <summary>The page is open when the news come.</summary>
    [Theory]
    [InlineData(191, 0, false)]
    [InlineData(0, 191, true)]
    public void WhoeverLosesOrFindsAnAllianceSeesWhetherHeCanSendTroops(int before, int after, bool canSend)
    {
        var page = Open<OutpostTabTroopsMovement>(10, 25, "", before, 0).troopsDeploymentInfo;
        // Before the news the button is the opposite of what it must be after them, so canSend is
        // compared with disabled here and with its negation below.
        Assert.Equal(canSend, page.btnMarch.disabled);
        Alliance.Instance.updateSeed(new() { { "player", new HashObject { { "allianceId", after }, { "officerType", 3 } } } });
        Assert.Equal(canSend, !page.btnMarch.disabled);
    }

    /// <summary>
    /// The army sent from home during the preparation doesn't count here, so the first number stays
    /// 0.
    /// </summary>
    [Fact]
    public void InTheBattleItShowsTheMarchesOnTheField() => Assert.Equal("0/1", Open<OutpostTabTroopsMovement>(1400, 25, "", 191, 1).troopsMovementInfo.lbCount.txt);

    /// <summary>Nothing on the field depends on it.</summary>
    [Fact]
    public void TheOutpostPromisesNothingOfAnEmbassyAtHome()
    {
        Open<OutpostTabTroopsMovement>(1400);
        // The two texts differ only in the embassy argument, so they are equal only if the wording
        // makes no use of it.
        Assert.Equal(Told(embassy: 5), Told(embassy: 6));

        static string Told(int embassy) => Datas.GetFormattedString("AVA.Outpost_details_abilityfromhomeserver", 1, embassy, 8);
    }

    /// <summary>Who is still there when the battle ends reads so before he chooses whom to send.</summary>
    [Theory]
    [InlineData(1400, true)]
    [InlineData(5000, false)]
    public void MarchesLeaveOnlyWhileTheBattleLasts(int second, bool can)
    {
        // The battle ends at 4900. At 5000 the click must bring up an error, and at 1400 none.
        Open<OutpostTabTroopsMovement>(second, 25, "", 191, 1).troopsMovementInfo.btnMarch.OnClick!();
        Assert.Equal(can, !ErrorMgr.Instance.IsShow());
    }

    /// <summary>Once it has fought a rally is an army like others: it can be called home.</summary>
    [Theory]
    [InlineData(Constant.AvaMarchStatus.RALLYING, false, true)]
    [InlineData(Constant.AvaMarchStatus.OUTBOUND, false, true)]
    [InlineData(Constant.AvaMarchStatus.DEFENDING, true, false)]
    [InlineData(Constant.AvaMarchStatus.RETURNING, false, false)]
    public void ARallyThatHasFoughtIsAnArmyLikeOthers(int status, bool canBeRecalled, bool tellsOfAllies)
    {
        // The row is the list's template, filled directly; Init has to come before SetRowData.
        var row = Open<OutpostTabTroopsMovement>(1400).troopsMovementInfo.listItem;
        row.Init();
        row.SetRowData(new AvaRallyAttack(new() { marchId = 1, marchType = Constant.AvaMarchType.RALLYATTACK, marchStatus = status, rallyAttackInfo = new() }));
        Assert.Equal((canBeRecalled, tellsOfAllies),
            (row.btnRecall.visible, row.lbInfos.txt.Contains(Datas.getArString("AVA.coop_ralllyinfo_troopsdonated"), StringComparison.Ordinal)));
    }

    private static void Tell(int defender, params int[] heroes)
    {
        // Two kinds of 2,000,000,000 each add up to more than an int can hold, which puts the sum
        // to the test.
        var there = new PBMsgAVATroop { units = { new() { unitId = 3, num = 2_000_000_000 }, new() { unitId = 5, num = 2_000_000_000 } } };
        // The knight whose number equals defender is assigned and the others are idle; 0 matches
        // none of the three.
        for (var knight = 1; knight <= 3; knight++)
            there.knights.Add(new() {
                knightId = knight, knightName = "3", cityOrder = 1, knightLevel = knight,
                knightStatus = knight == defender ? AvaUnits.AvaGeneralStatus.Assigned : AvaUnits.AvaGeneralStatus.Idle });
        GameMain.Ava.Units.OnGetAvaUnitsOk(there);
        GameMain.Ava.Units.GetHeroList().AddRange(heroes.Select(hero => new HeroInfo(hero, 0) { Type = 101, Level = hero }));
        // The heroes are added after the reply has been taken in, so the notice comes last and the
        // open panels read knights, troops and heroes together.
        MenuMgr.Instance.SendNotification(Constant.Notice.AvaUnitsRefreshed, null);
    }

    /// <summary>
    /// The wording turns on whether one of the knights is assigned as defender: with knight 2
    /// assigned it names the defender, and with 0 it is the general text.
    /// </summary>
    [Theory]
    [InlineData(2, "AVA.Outpost_DefenderAlone")]
    [InlineData(0, "Generals.NoGeneral")]
    public void WhoseLastKnightDefendsReadsWhyNobodyCanLead(int defender, string told)
    {
        Open<OutpostTabMyTroops>(1400, 25, "", 191, 1);
        Tell(defender);
        MarchDataManager.Instance.cachedData = new() { IsAtWar = true };
        Assert.Equal(Datas.getArString(told), MarchDataManager.Instance.NoKnightText);
    }

    /// <summary>News of the troops come while he chooses, and some kinds are of one level and type.</summary>
    [Fact]
    public void WhoChoosesTroopsFindsEachRowWhereItWas()
    {
        Open<OutpostTabMyTroops>(1400, 25, "", 191, 1);
        var troops = GameMain.Ava.Units.TroopList;
        troops.Clear();
        troops.AddRange(new (int Kind, int Level)[] { (7, 2), (5, 2), (6, 2), (9, 4) }.Select(it => new BarracksBase.TroopInfo { typeId = it.Kind, level = it.Level }));
        // Higher levels come first, and equal levels are ordered by typeId: 9 with level 4, then
        // 5, 6 and 7. Reading three times shows that a repeated sort doesn't shuffle the equal
        // ones.
        for (var time = 0; time < 3; time++)
        {
            MarchDataManager.Instance.ReadAvaTroops();
            Assert.Equal([9, 5, 6, 7], MarchDataManager.Instance.troopList.Select(troop => troop.typeId));
        }
    }

    /// <summary>They were chosen, and some of them fell before the march left: rows out of sight are not asked.</summary>
    [Fact]
    public void NobodyMarchesWhoHasFallenAtTheOutpost()
    {
        Open<OutpostTabMyTroops>(1400, 25, "", 191, 1);
        var troops = GameMain.Ava.Units.TroopList;
        troops.Add(new() { typeId = 5, owned = 100, selectNum = 80 });
        // The news leave 30 of 100, so the 80 chosen before are cut to 30 when the troops are read
        // again. No list on the screen takes part in this.
        GameMain.Ava.Units.OnGetAvaUnitsOk(new() { units = { new() { unitId = 5, num = 30 } } });
        MarchDataManager.Instance.ReadAvaTroops();
        Assert.Equal(30, MarchDataManager.Instance.troopList.Single().selectNum);
    }

    // Prepare, Match, Combat, EndFrozen.
    [Theory]
    [InlineData(10, 0, "Assign", true)]
    [InlineData(1010, 2, "Relieve", true)]
    [InlineData(1400, 2, "Relieve", true)]
    [InlineData(5000, 2, "Relieve", false)]
    public void SomebodyDefendsTheOutpostUntilTheBattleIsOver(int second, int defender, string does, bool can)
    {
        // Without a defender the button offers to assign one, with knight 2 in that place to
        // relieve him. At 5000 the battle is over and the button is off, though it still says what
        // it would do.
        var panel = Open<OutpostTabMyTroops>(second, 25, "", 191, 1).innerPanel;
        Assert.Equal(("Assign", false), (panel.btnAssign.txt, !panel.btnAssign.disabled));       // nobody is there who could
        Tell(defender);
        Assert.Equal((does, can), (panel.btnAssign.txt, !panel.btnAssign.disabled));
    }

    [Fact]
    public void TheSectionsOfTheTroopsStandBelowEachOther()
    {
        var panel = Open<OutpostTabMyTroops>(10, 25, "", 191, 1).innerPanel;
        // As long as no troops are known the hint takes the place of the list, 10 below the top of
        // the lower frame.
        Assert.Equal((true, false, panel.lbLowerFrame.rect.Y + 10), (panel.lbTroopTips.visible, panel.troopList.visible, panel.lbTroopTips.rect.Y));
        Tell(0);
        Assert.Equal(
            (panel.lbHeroes.rect.Bottom, panel.lbTroopTips.rect.Bottom, "Number: 4,000,000,000"),
            (panel.lbTroopTips.rect.Y, panel.lbTroops.rect.Y, panel.lbTroopAmount.txt));
        // ToList keeps the rows as they are now. The second news must fill the same rows again
        // instead of building new ones.
        var rows = panel.knightList.items!.ToList();
        // With heroes the hint goes, the troops move up to the bottom of the hero list, and the
        // frame ends 10 below the troops.
        Tell(0, 7, 9);
        Assert.Equal((false, panel.heroList.rect.Bottom, panel.troopList.rect.Bottom + 10), (panel.lbTroopTips.visible, panel.lbTroops.rect.Y, panel.lbLowerFrame.rect.Bottom));
        Assert.Equal(rows, panel.knightList.items);
    }

    /// <summary>
    /// Zero shows no bar and no border. What has begun shows at least a tenth, so 0.05 becomes 0.1,
    /// and 2 is cut to 1. The width is rounded up: a tenth of 255 would be 26.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(0.05, 0.1, 20)]
    [InlineData(2, 1, 20)]
    public void TheBarOfHiddenTroopsShowsWhatHasBegun(float progress, float part, int border)
    {
        var panel = Open<OutpostTabMyTroops>(1400, 25, "", 191, 1).innerPanel.hideTroopsPanel;
        panel.SetProgress(progress);
        Assert.Equal((MathF.Ceiling(part * panel.lbProgressBg.rect.Width), border), (panel.lbProgress.rect.Width, panel.lbProgress.mystyle.Border.Left));
    }

    /// <summary>The next army comes under the hand when one has gone.</summary>
    [Fact]
    public void ADoubleClickCallsOneArmyHome()
    {
        // Two armies are needed, so that another row can move to the spot of the first once that
        // army is called.
        Open<OutpostTabTroopsMovement>(10, 25, "\"deployMarchCount\": 10,", 191, 2);
        ((OutpostMenu)MenuMgr.Instance.getMenu("OutpostMenu")!).SwitchTab(OutpostTab.Movement);
        var pointer = new Pointer(Stage, 0.02f);
        Stage.Gui!.Recording = true;
        pointer.Play("frames 60");
        // The spot is taken once, from the first recall button drawn, and all three clicks go
        // there.
        var recall = Stage.Gui.Drawn.First(it => it.Text == Datas.getArString("Common.Recall")).Area.Center;
        Click(1);
        // This click follows the first after only 10 frames, or 0.2 seconds, and must send
        // nothing. The 60 frames after it let the button work again for the next army.
        Click(1);
        pointer.Play("frames 60");
        Click(2);

        void Click(int recalls)
        {
            pointer.Click(recall);
            Settle();
            pointer.Play("frames 10");
            // The count covers all requests since the start of the test, so the argument is the
            // total and not the number for this click.
            Assert.Equal(recalls, Server.Asked.Count(request => request.Endpoint == "undefend.php"));
        }
    }
}

/*
 * Plays the barracks and wall screens by clicks, keys and frames, and compares what is drawn, what
 * the server was asked and what stands in the queues. A test settles the building's level, opens
 * its menu, picks a kind, writes a number and presses a button. The answers set in the constructor
 * are built from the queues as they stand, so orders follow each other without a script for each
 * test. Many tests change goods, troops or the clock between two steps of the player, and check
 * that his choice outlives it.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>Troops and wall defences are ordered, called off and sent away as the player does it.</summary>
public sealed class TrainingScreensTests : PlayedScreensTest
{
    /// <summary>
    /// The same numbers stand in the text keys, as in unitName.u5 and fortName.f53.
    /// </summary>
    private const int Militiaman = 5, ArcherTower = 53;

    /// <summary>
    /// Looked up at each use, so a test that leaves the barracks and comes back does not go on with
    /// a menu it held before.
    /// </summary>
    private static BarrackMenu Barrack => (BarrackMenu)MenuMgr.Instance.getMenu(nameof(BarrackMenu))!;
    private static WallMenu Wall => (WallMenu)MenuMgr.Instance.getMenu(nameof(WallMenu))!;
    /// <summary>
    /// Orders in queue order as "type x count", such as "5x12 4x7", and an empty text when nothing
    /// is trained.
    /// </summary>
    private static string Training => string.Join(' ', Barracks.Instance.Queue.GetTraiQueue().Select(job => $"{job.itemType}x{job.quant}"));

    /// <summary>Each order takes ten minutes, and waits for those before it.</summary>
    public TrainingScreensTests() => Server.Answer = endpoint => endpoint switch
    {
        "train.php" => Accepted("trainingId", Barracks.Instance.Queue.GetTraiQueue()),
        "fortify.php" => Accepted("fortifyId", Walls.Instance.queue.GetTraiQueue()),
        "getTroopLimit.php" => """{"ok":true,"data":120000}""",
        _ => """{"ok":true}""",
    };

    /// <summary>
    /// The slot is one more than the orders queued, and the start is the latest end among them. The
    /// present time is appended so that an empty queue has a maximum too: the first order gets slot
    /// 1 and starts now, the second gets slot 2 and starts 600 seconds later.
    /// </summary>
    private static string Accepted(string slot, IReadOnlyCollection<QueueItem> jobs) =>
        $$"""{"ok":true,"{{slot}}":{{jobs.Count + 1}},"initTS":{{jobs.Select(job => job.endTime).Append(GameMain.unixtime).Max()}},"timeNeeded":600,"ticksNeeded":600,"status":1,"canCancel":1}""";

    /// <summary>
    /// The level must be settled before the menu opens on the building in slot 3. The default of 14
    /// is high enough for the high tiers.
    /// </summary>
    private void OpenBarracks(int level = 14)
    {
        BarracksStates.Settle(level);
        Open(nameof(BarrackMenu), Building.Instance.buildingInfo(3, Constant.Building.BARRACKS));
        Press(Text("OpenBarracks.TrainTroops"));
    }

    private void OpenPage(string kind)
    {
        // The page slides in after the press, and the frames bring it to rest before anyone clicks
        // on it.
        Press(Text(kind));
        Frames();
    }

    private void Write(InputText box, string count)
    {
        // The box is found where it was last drawn, so it must be on the screen already. The click
        // opens the keyboard, which is there to be filled only after some frames. Its whole text
        // is then replaced, and the last frames carry it into the box. The keyboard stays open, so
        // a test that wants the writing ended must press Enter.
        var area = Stage.Gui!.Drawn.Last(it => it.Widget == box).Area;
        Play($"click {area.Center.X:0},{area.Center.Y:0} frames 5");
        InputText.getKeyBoard()!.Text = count;
        Frames(3);
    }

    [Fact]
    public void TwoTrainingsFollowEachOtherAndOneIsCalledOff()
    {
        OpenBarracks();
        OpenPage("unitName.u5");
        // The letter is dropped and 12 remains, as the prices and the request below show: 480, 288
        // and 336 are twelve times 40, 24 and 28.
        Write(Barrack.menuTrainTroop.trainCnt, "1a2");
        Assert.Equal(" 480 288 336", string.Concat(Barrack.menuTrainTroop.price.Where(part => part.visible).Select(part => part.txt)));   // of all twelve
        Press(Text("Common.Train"));
        Assert.Equal("cid=0 type=5 quant=12 items=0 tid=1", Server.Own("train.php"));
        Assert.Equal("5x12", Training);

        Press(Text("OpenBarracks.TrainTroops"));
        OpenPage("unitName.u4");
        Write(Barrack.menuTrainTroop.trainCnt, "7");
        Press(Text("Common.Train"));
        Assert.Equal("5x12 4x7", Training);
        Assert.Contains(Text("OpenBarracks.TroopsWaitTraining"), Shown);
        Assert.Contains(Datas.getArStringWithParams("TroopUpperLimit.Barrack", "120,000"), Shown);

        Press(Text("Common.Cancel"));       // the last one
        // Slot 2 went to the second order, so this shows that the waiting one was called off and
        // not the running one.
        Assert.Contains("trainingId=2", Server.Own("cancelTraining.php"));
        Assert.Equal("5x12", Training);
        Assert.DoesNotContain(Text("OpenBarracks.TroopsWaitTraining"), Shown);
    }

    /// <summary>The next order moves into the row, with its own "Cancel", when the first is called off or has ended by itself.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheOrderThatMovesUpIsNotCalledOffByTheSameHand(bool endsItself)
    {
        OpenBarracks();
        foreach (var (kind, count) in new[] { ("unitName.u5", "12"), ("unitName.u4", "7") })
        {
            // An order leads away from the list of troops, so the second round has to go back
            // there first.
            if (count != "12") Press(Text("OpenBarracks.TrainTroops"));
            OpenPage(kind);
            Write(Barrack.menuTrainTroop.trainCnt, count);
            Press(Text("Common.Train"));
        }
        Assert.Equal("5x12 4x7", Training);
        // The spot of the first row's button is kept as numbers, because after the first order is
        // gone another button lies there.
        var place = Stage.Gui!.Drawn.First(it => it.Text == Text("Common.Cancel")).Area.Center;
        var at = FormattableString.Invariant($"{place.X:0},{place.Y:0}");
        if (endsItself)
        {
            // The finger goes down on the first order's button, the order ends after its 600
            // seconds, and the finger is lifted over the button of the next one. That must not
            // count as a click on it.
            Play($"down {at}");
            GameMain.unixtime += 601;
            Barracks.Instance.Update();
            Play($"frames 3 up {at}");
        }
        else Play($"click {at} frames 25 click {at}");
        Assert.Equal("4x7", Training);
        // After a pause of 60 frames the same spot works again, so the button is held back only
        // for a while.
        Play($"frames 60 click {at}");
        Assert.Equal("", Training);
    }

    /// <summary>While he thinks about it his knights are there, and a few others are trained: the drill sergeant is not wasted on those.</summary>
    [Fact]
    public void OnlyTheTrainingThatHeWasAskedAboutIsDoubled()
    {
        OpenBarracks();
        foreach (var (kind, count) in new[] { ("unitName.u5", "200"), ("unitName.u4", "1") })
        {
            OpenPage(kind);
            Write(Barrack.menuTrainTroop.trainCnt, count);
            Press(Text("Common.Train"));
            if (count != "1") Press(Text("OpenBarracks.TrainTroops"));
        }
        // The row is picked by its 200 men, since both orders have a button of this kind.
        var first = Barrack.trainningList.GetItemLists().Cast<TrainItem>().First(row => row.troopInfo!.quant == 200);
        first.ratioBtn!.Click();
        Frames();
        // One second more than the first order takes. It ends while the question is open, and the
        // order for a single man becomes the first in the queue.
        GameMain.unixtime += 601;
        Barracks.Instance.Update();
        Assert.Equal("4x1", Training);
        Press(Text("Common.OK_Button"));
        // Agreeing now must send nothing: the question was about an order that is gone, and the
        // bonus must not pass to the one in its place.
        Assert.DoesNotContain(Server.Asked, request => request.Endpoint == "trainBonus.php");
        Assert.Contains(Text("Error.err_411"), Shown);
    }

    /// <summary>The rows still answer while the page slides in.</summary>
    [Fact]
    public void WhoClicksAKindTwiceComesBackToTheList()
    {
        OpenBarracks();
        // The place is taken before the first click, and no frames are asked for between the two
        // clicks. If the second one opened another page, a single Escape would not bring back the
        // list.
        var row = Stage.Gui!.Drawn.Last(it => it.Text == Text("unitName.u5")).Area.Center;
        Click(row);
        Click(row);
        Frames();
        Play("key Escape");
        Assert.Contains(Text("unitName.u4"), Shown);
    }

    /// <summary>News come while the player still thinks about the question.</summary>
    [Fact]
    public void AsManyAreSentAwayAsWereChosen()
    {
        OpenBarracks();
        OpenPage("unitName.u5");
        Press(Text("Common.Dismiss"));
        Write(Barrack.menuTrainTroop.trainCnt, "99999");
        // More than he owns cannot be chosen, so 99999 becomes 2150.
        Assert.Equal("2150", Barrack.menuTrainTroop.trainCnt.txt);
        Write(Barrack.menuTrainTroop.trainCnt, "150");
        Press(Text("Common.Dismiss"));
        // The counts are refreshed between the question and the answer to it. The request must
        // still carry 150, which leaves 2,000 of the 2150.
        Barracks.Instance.UpadateAllTroop();
        Press(Text("Common.Dismiss"));
        Assert.Equal("cid=0 type=5 quant=150", Server.Own("dismissUnits.php"));
        Assert.Contains(Text("Common.youOwn") + "\n2,000", Shown);
        Barracks.Instance.addUnitsToSeed(Militiaman, 5);
        Barracks.Instance.UpadateAllTroop();
        Frames(2);
        Assert.Contains(Text("Common.youOwn") + "\n2,005", Shown);
    }

    /// <summary>He writes the number that stands there already, and then more goods come.</summary>
    [Fact]
    public void ANumberThatWasWrittenStaysWhenMoreCanBeTrained()
    {
        OpenBarracks();
        // With iron for just one man the field already offers 1. Writing "1" changes nothing to be
        // seen, but it must count as a choice and not grow with the iron that comes later.
        SetOre(TroopMgr.CostsOf(Militiaman).First(cost => cost.Resource == Constant.ResourceType.IRON).Amount);
        OpenPage("unitName.u5");
        Write(Barrack.menuTrainTroop.trainCnt, "1");
        Play("key Enter frames 5");
        SetOre(10_000);
        Assert.Equal("1", Barrack.menuTrainTroop.trainCnt.txt);

        void SetOre(long count)
        {
            // addToSeed takes a difference, so the present amount is subtracted to reach the
            // wanted one. The second on the clock and the 90 frames give the page time to notice.
            Resource.Instance.addToSeed(Constant.ResourceType.IRON, count - Resource.Instance.getCountForType(Constant.ResourceType.IRON, 0), 0);
            Resource.Instance.UpdateRecInfo();
            GameMain.unixtime++;
            Frames(90);
        }
    }

    /// <summary>An order costs all ore while the number is still being written, and is called off again.</summary>
    [Fact]
    public void ANumberThatIsBeingWrittenOutlivesAMomentWithoutGoods()
    {
        OpenBarracks();
        OpenPage("unitName.u5");
        // Enter is not pressed here, so the number is still being written when the iron goes.
        Write(Barrack.menuTrainTroop.trainCnt, "83");
        var ore = Resource.Instance.getCountForType(Constant.ResourceType.IRON, 0);
        // First all iron is taken and then the same amount is given back. Each time the menus are
        // told before Enter is pressed, so the first Enter falls in the moment when nobody can be
        // trained.
        foreach (var change in new[] { -ore, ore })
        {
            Resource.Instance.addToSeed(Constant.ResourceType.IRON, change, 0);
            Resource.Instance.UpdateRecInfo();
            MenuMgr.Instance.UpdateData();
            GameMain.unixtime++;
            Play("key Enter");
        }
        Assert.Equal("83", Barrack.menuTrainTroop.trainCnt.txt);
    }

    /// <summary>He left the barracks while the field was open, or the page was still on its way, and comes back.</summary>
    [Theory]
    [InlineData("house")]
    [InlineData("back")]
    [InlineData("back twice")]
    public void WhoComesBackWritesTheNumberThatIsTrained(string way)
    {
        OpenBarracks();
        OpenPage("unitName.u5");
        var place = Stage.Gui!.Drawn.Last(it => it.Widget == Barrack.menuTrainTroop.trainCnt).Area.Center;
        Click(place);
        Frames(5);
        if (way == "house")
        {
            // The main screen and another menu come in between before the barracks are opened
            // again.
            MenuMgr.Instance.SwitchMenu("MainChrom", null);
            Frames();
            Open("InventoryMenu", null);
        }
        else
        {
            // Leaves the page first, and after only 5 frames the whole menu, while the page may
            // still be moving.
            if (way == "back twice") Barrack.PopSubMenu();
            Frames(5);
            MenuMgr.Instance.PopMenu("");
        }
        Frames();
        Open(nameof(BarrackMenu), Building.Instance.buildingInfo(3, Constant.Building.BARRACKS));
        Press(Text("OpenBarracks.TrainTroops"));
        OpenPage("unitName.u5");
        // Clicks the remembered place and types by keys. Write would fill the keyboard's text
        // directly and hide a field that no longer listens to it.
        Play($"click {place.X:0},{place.Y:0} frames 15 key SelectAll type 83");
        Press(Text("Common.Train"));
        Assert.Equal("5x83", Training);
    }

    /// <summary>A link or a war that ends puts away all that lies on a menu. Who goes on writing would write into nothing, and the back key would end only that.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NobodyGoesOnWritingInAMenuThatIsGone(bool atOnce)
    {
        OpenBarracks();
        OpenPage("unitName.u5");
        Write(Barrack.menuTrainTroop.trainCnt, "12");
        // Two ways to the main screen are tried, and the keyboard that Write left open must be
        // closed after both.
        if (atOnce) MenuMgr.Instance.pop2Menu("MainChrom");
        else MenuMgr.Instance.SwitchMenu("MainChrom", null);
        Frames(30);
        // The pattern is false for a missing keyboard as well as for one that is not active, so
        // either will do.
        Assert.Equal(("MainChrom", false), (Top, Stage.Gui!.Keyboard is { Active: true }));
    }

    /// <summary>The last ore goes into a building that is called off, or comes back from the mines bit by bit. Who has chosen nothing is offered as many as can be trained.</summary>
    [Theory]
    [InlineData("16")]
    [InlineData("")]
    public void GoodsThatRunOutAndComeBackLeaveTheNumberThatIsToBeTrained(string chosen)
    {
        OpenBarracks();
        OpenPage("unitName.u5");
        if (chosen != "") Write(Barrack.menuTrainTroop.trainCnt, chosen);
        Play("key Enter frames 5");
        // Either the 16 that was written or, if nothing was, the greatest number that can be
        // trained.
        var wanted = Barrack.menuTrainTroop.trainCnt.txt;
        var ore = Resource.Instance.getCountForType(Constant.ResourceType.IRON, 0);
        var forOne = TroopMgr.CostsOf(Militiaman).First(cost => cost.Resource == Constant.ResourceType.IRON).Amount;
        // The three changes add up to zero: all iron goes, enough for one man returns, then the
        // rest. The field must follow down to 0 and 1 and still climb back to the wanted number.
        foreach (var (change, shown) in new[] { (-ore, "0"), (forOne, "1"), (ore - forOne, wanted) })
        {
            Resource.Instance.addToSeed(Constant.ResourceType.IRON, change, 0);
            Resource.Instance.UpdateRecInfo();
            GameMain.unixtime++;
            Frames(90);
            Assert.Equal(shown, Barrack.menuTrainTroop.trainCnt.txt);
        }
    }

    [Fact]
    public void TroopsThatComeHomeLeaveTheNumberThatIsToBeDismissed()
    {
        OpenBarracks();
        OpenPage("unitName.u5");
        Press(Text("Common.Dismiss"));
        Write(Barrack.menuTrainTroop.trainCnt, "150");
        // Five more could now be dismissed, but the chosen 150 must not move with the new limit.
        Barracks.Instance.addUnitsToSeed(Militiaman, 5);
        Barracks.Instance.UpadateAllTroop();
        Frames(2);
        Assert.Equal("150", Barrack.menuTrainTroop.trainCnt.txt);
    }

    [Fact]
    public void AJobThatEndsLeavesTheChosenNumberOfDefences()
    {
        WallStates.Settle(12);
        Open(nameof(WallMenu), Building.Instance.buildingInfo(1, Constant.Building.WALL));
        Press(Text("Wall.TrainDefenses"));
        OpenPage("fortName.f53");
        Write(Wall.menuTrainTroop.trainCount, "5");
        // Stands for the news of a job that ended: the open page is refreshed before the order is
        // given.
        MenuMgr.Instance.UpdateData();
        Frames(2);
        Assert.Equal("5", Wall.menuTrainTroop.trainCount.txt);
        Press(Stage.Gui!.Drawn.Last(it => it.Text == Text("Common.Train")).Text);
        Assert.Equal("cid=0 type=53 quant=5 items=0 fid=1", Server.Own("fortify.php"));
        Assert.Equal(ArcherTower, Walls.Instance.queue.First()!.itemType);
        Assert.Contains(Text("Common.Train") + ": 5", Shown);
    }

    [Fact]
    public void WhatIsLockedStaysLockedWhenNewsCome()
    {
        WallStates.Settle(1);
        Open(nameof(WallMenu), Building.Instance.buildingInfo(1, Constant.Building.WALL));
        Press(Text("Wall.TrainDefenses"));
        // Type 60 is chosen through the menu's own method, so its row need not be in view.
        Wall.ClickTroop(Walls.Instance.GetTroopListInCurCity().First(kind => kind.typeId == 60));
        Frames(30);
        Assert.Contains(Text("Common.UnitLocked"), Shown);
        // The kinds are set up again and the menus told, after which the page must still show the
        // lock.
        Walls.Instance.InitTroopList();
        MenuMgr.Instance.UpdateData();
        Frames(2);
        Assert.Contains(Text("Common.UnitLocked"), Shown);
    }

    /// <summary>Another building of the city is finished while the player looks for a defence at the end of the list.</summary>
    [Fact]
    public void TheListStaysWhereThePlayerHasMovedIt()
    {
        WallStates.Settle(12);
        Open(nameof(WallMenu), Building.Instance.buildingInfo(1, Constant.Building.WALL));
        Press(Text("Wall.TrainDefenses"));
        // The drag goes up 400 points in steps with a frame between them, and 60 frames let the
        // list come to rest before its texts are noted.
        Play("down 300,700 frame drag 300,600 frame drag 300,450 frame drag 300,300 frame up 300,300 frames 60");
        var seen = string.Join('|', Shown);
        // Slot 9 is not the wall's slot 1, so the news concerns another building and the view must
        // not jump.
        MenuMgr.Instance.sendNotification(Constant.Notice.BUILDING_PROGRESS_COMPLETE, new BuildingQueueMgr.QueueElement { slotId = 9, level = 3 });
        Frames(3);
        Assert.Equal(seen, string.Join('|', Shown));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(14, true)]
    public void HighBarracksHaveHighTiers(int level, bool high)
    {
        OpenBarracks(level);
        Assert.Equal(high, Shown.Contains(Text("OpenBarracks.HighTier")));
        Assert.Contains(Text("unitName.u2"), Shown);
        // Low barracks do not show the button for high tiers, so there is nothing more to press.
        if (!high) return;
        Press(Text("OpenBarracks.HighTier"));
        Assert.Contains(Text("unitName.u14"), Shown);
        Assert.DoesNotContain(Text("unitName.u2"), Shown);
    }

    [Fact]
    public void BarracksThatArePulledDownHaveNoScreen()
    {
        OpenBarracks();
        // Level 0 in slot 3, the slot that OpenBarracks opened, means that the building on the
        // screen is gone.
        MenuMgr.Instance.sendNotification(Constant.Notice.BUILDING_PROGRESS_COMPLETE, new BuildingQueueMgr.QueueElement { slotId = 3, level = 0 });
        Frames();
        Assert.NotEqual(nameof(BarrackMenu), Top);
    }
}

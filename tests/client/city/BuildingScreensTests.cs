/*
 * Plays the raising, cancelling and pulling down of buildings by pressing texts and clicking
 * places on the drawn screens, then compares the requests sent, the seed, the job queue and the
 * menu on top. A test usually settles the sample city with JSON changes, opens a page, presses,
 * and lets frames or seconds pass. The server's answer is set in the constructor, and tests that
 * need a refusal or another reply replace it before they press. City, clock, queue and menus are
 * reached through shared static state, so a test has to settle its city before it opens a page. A
 * few tests ask BuildRules directly.
 */
namespace Highmarch.Client.Tests;

/// <summary>Building as the player does it, on screens that are clicked, before a server that the test speaks for.</summary>
public sealed class BuildingScreensTests : PlayedScreensTest
{
    /// <summary>
    /// These are changes laid over the sample city. A building is written as type, level, slot and
    /// id, so LowCastle has a castle of level 3 beside a cottage of level 4, whose next level the
    /// castle doesn't allow.
    /// </summary>
    private const string Poor = """{"resources": {"city0": {"rec1": [0, 0, 0, 0], "rec2": [0, 0, 0, 0], "rec3": [0, 0, 0, 0], "rec4": [0, 0, 0, 0]}}}""",
        New = """{"player": {"title": 1, "gems": 100}}""", LowCastle = """{"buildings": {"city0": {"pos0": ["0", "3", "0", "9001"], "pos2": ["5", "4", "2", "9003"]}}}""";

    /// <summary>
    /// One answer serves whatever endpoint is called, and its timeNeeded of 60 leaves a job in the
    /// queue that tests can look at.
    /// </summary>
    public BuildingScreensTests() =>
        Server.Answer = _ => """{"ok":true,"timeNeeded":60,"resmicrotime":1000000,"buildingId":"9020","help_cur":0,"help_max":5}""";

    /// <summary>
    /// Null when nothing is being built in city 0, which is what the test of a refusal relies on.
    /// </summary>
    private static BuildingQueueMgr.QueueElement? Job => BuildingQueueMgr.instance.first(0);

    /// <summary>
    /// Moves the clock second by second and updates the queue at each one, so that a job's end and
    /// what follows from it happen in turn. The frames come last, to let the screens catch up.
    /// </summary>
    private void Seconds(int count)
    {
        for (; count > 0; count--)
        {
            GameMain.unixtime++;
            BuildingQueueMgr.instance.update();
        }
        Frames();
    }

    /// <summary>
    /// Opens the page of the cottage of type 5 on slot 2. A busyAt of 0 or more puts a job on that
    /// slot first, so that the page already finds the builders at work when it opens; -1 leaves
    /// them free.
    /// </summary>
    private void OpenCottage(string changes = "{}", int busyAt = -1)
    {
        SampleCity.Settle(changes);
        if (busyAt >= 0) SampleCity.Work(busyAt, 5, 5, 4);
        Open("StandardBuilding", Building.Instance.buildingInfo(2, 5));
    }

    [Fact]
    public void ABuildingIsChosenAndBuilt()
    {
        SampleCity.Settle();
        Open("CreatBuilding", 7);
        Press("Knights' Hall");
        Press("Build");
        // Own gives the fields that the client sent, so a new building must be ordered as level 1
        // on the slot the page was opened for.
        Assert.Equal("cid=0 pos=7 lv=1 type=7", Server.Own("construct.php"));
        Assert.Equal((7, 7, "MainChrom"), (Job!.itemType, Job.slotId, Top));
    }

    /// <summary>The last steps of its way can't be seen.</summary>
    [Theory]
    [InlineData(8)]
    [InlineData(11)]
    [InlineData(14)]
    public void WhoPressesAsSoonAsAScreenStandsIsHeard(int frames)
    {
        OpenCottage();
        // The place of the button is measured while the page stands still. The page is then closed
        // and brought in again with trans_up, and the click goes to these remembered pixels, not
        // to wherever the button is drawn by then.
        var place = Stage.Gui!.Drawn.Last(it => it.Text == "Upgrade").Area.Center;
        MenuMgr.Instance.PopMenu("");
        Frames();
        MenuMgr.Instance.PushMenu("StandardBuilding", Building.Instance.buildingInfo(2, 5), "trans_up");
        Frames(frames);
        Play($"click {(int)place.X},{(int)place.Y}");
        Assert.Single(Requests, "construct.php");
    }

    /// <summary>Both have their back button at the same place.</summary>
    [Theory]
    [InlineData(4)]
    [InlineData(10)]
    public void ADoubleClickClosesOneScreen(int frames)
    {
        OpenCottage();
        MenuMgr.Instance.PushMenu("InventoryMenu", null, "trans_up");
        Frames();
        // The second click falls on the same point after the upper page has begun to go. If it
        // were heard by the page beneath, the cottage would close too and MainChrom would be on
        // top.
        var back = new System.Numerics.Vector2(40, 30);
        Click(back);
        Frames(frames);
        Click(back);
        Frames();
        Assert.Equal("StandardBuilding", Top);
    }

    /// <summary>When a pop-up has gone the shade that it lay on still fades.</summary>
    [Fact]
    public void WhatAPopUpUncoversCanBePressedAtOnce()
    {
        OpenCottage();
        MenuMgr.Instance.PushConfirmDialog("Look!", "", null, null);
        Frames();
        MenuMgr.Instance.PopMenu("");
        // Goes on frame by frame and stops at the first one without the pop-up's text, so that the
        // press below comes as early as a player could manage. A fixed number of frames could
        // overshoot that moment.
        do Frames(1);
        while (Shown.Contains("Look!"));
        Assert.NotEqual(3, MenuMgr.Instance.getState());
        Press("Upgrade");
        Assert.Single(Requests, "construct.php");
    }

    /// <summary>Castles need the levels of buildings whose own screens are still to come.</summary>
    [Fact]
    public void EveryBuildingCanBeRaised()
    {
        SampleCity.Settle();
        foreach (var type in Building.allBuildingTypeIds)
        {
            // Slot 9 is overwritten in each round with a building of the next type at level 1, so
            // one settled city serves for the whole list.
            GameMain.Instance.getSeed().Make("buildings", "city0")["pos9"] = JSONParse.ParseStatic($"""["{type}", "1", "9", "9077"]""");
            MenuMgr.Instance.PushMenu("MainChrom", null, "trans_immediate");
            Frames(5);
            Building.Instance.openStandardBuilding(type, 9, "trans_immediate");
            Frames();
            // One test covers all types, so the message names the building, the menu that came up
            // and the texts on it; without that a failure wouldn't tell which type it was.
            Assert.True(Shown.Contains("Upgrade"), $"{Text("buildingName.b" + type)} opens {Top}: {string.Join(", ", Shown)}");
        }
    }

    // A kind of building that a list asks for, and where a click on its row leads: to the highest one, or to building one.
    [Theory]
    [InlineData(5, "StandardBuilding", "Cottage (Lv.4)")]
    [InlineData(7, "CreatBuilding", "Build")]
    [InlineData(19, "WallMenu", "Upgrade")]
    public void WhatIsMissingLeadsThere(int type, string screen, string shown)
    {
        SampleCity.Settle();
        GameMain.Instance.curScenceLevel = GameMain.CITY_SCENCE_LEVEL;
        // The note holds a single row that asks for level 9, more than the sample city has. The
        // cottage then leads to the highest one, of level 4, while type 7 leads to the page for
        // building one.
        Open("RequirePopMenu", new RequirementsNote("", "", () => [RequirementRows.BuildingLevel(type, 9, 0)]));
        Press(Text("buildingName.b" + type));
        Frames();
        Assert.Equal(screen, Top);
        Assert.Contains(shown, Shown);
    }

    [Fact]
    public void WhatIsBeingBuiltIsNotAskedFor()
    {
        // Level 0 marks a building that is still being built. With two dollar signs doubled braces
        // enclose a C# value, so the closing braces of the JSON are kept apart by spaces; written
        // together they wouldn't compile.
        SampleCity.Settle($$"""{"buildings": {"city0": {"pos7": ["{{Constant.Building.EMBASSY}}", "0", "7", "9007"] } } }""");
        GameMain.Instance.curScenceLevel = GameMain.CITY_SCENCE_LEVEL;
        Open("BookmarkMenu", null);
        Building.Instance.AskFor(Constant.Building.EMBASSY, "Alliance.BuildAnEmbassy");
        Frames();
        Assert.Contains("Embassy: still being built. Have a little patience.", Shown);
        Press(Text("Common.View"));
        Assert.Equal("EmbassyMenu", Top);
    }

    /// <summary>One plot lies apart from the others.</summary>
    [Theory]
    [InlineData(false, "MainChrom")]
    [InlineData(true, "CreatBuilding")]
    public void WithoutAFreePlaceTheWayToANewBuildingSaysSo(bool isLastFree, string page)
    {
        // Range(2, 31) gives the slots 2 to 32, and 35 is the plot that lies apart. Slot 35
        // becomes "pos35": ["5", "1", "35", "9035"], a cottage of level 1. With isLastFree it is
        // left out, and the way must still find it.
        var slots = string.Join(',', Enumerable.Range(2, 31).Concat(isLastFree ? [] : [35]).Select(slot => $"\"pos{slot}\": [\"5\", \"1\", \"{slot}\", \"{9000 + slot}\"]"));
        SampleCity.Settle($$"""{"buildings": {"city0": { {{slots}} } } }""");
        GameMain.Instance.curScenceLevel = GameMain.CITY_SCENCE_LEVEL;
        Open("BookmarkMenu", null);
        Building.Instance.GoTo(Constant.Building.EMBASSY);
        Frames();
        // The second value ties the message to the case: it has to appear when every place is
        // taken and must be absent when slot 35 is free.
        Assert.Equal((page, !isLastFree), (Top, Shown.Contains(Text("ModalBuild.NoPlace"))));
    }

    /// <summary>The question about the price lies on the screen while the order is given.</summary>
    [Fact]
    public void ABoughtBuildingIsNotOfferedAgain()
    {
        SampleCity.Settle("""{"gemCostMsgNum": 1}""");
        // This answer names no timeNeeded, unlike the one from the constructor, as nothing is left
        // to wait for.
        Server.Answer = _ => """{"ok":true,"buildingId":"9020"}""";
        Open("CreatBuilding", 7);
        Press("Knights' Hall");
        Press("Build at once");
        Assert.Equal("SpeedUpDialog", Top);
        Press(Text("Gear.GearNotUnlockButton"));
        Seconds(2);
        Frames();
        Assert.Contains("construct.php", Requests);
        // The entry a1 is the level within the building's array. It must be 1 in the seed by now,
        // and the page that offered the building must be gone along with the question.
        Assert.Equal((1, "MainChrom"), (_Global.INT32(GameMain.Instance.getSeed().At("buildings", "city0", "pos7", "a1")), Top));
    }

    [Fact]
    public void ARefusalIsToldAndChangesNothing()
    {
        OpenCottage();
        // Only the order to build is refused. Other endpoints still agree, so the dialog can come
        // from nothing but this refusal.
        Server.Answer = endpoint => endpoint == "construct.php" ? """{"ok":false,"error_code":"3","msg":"The builders are busy.","feedback":""}""" : """{"ok":true}""";
        Press("Upgrade");
        Assert.Contains("construct.php", Requests);
        Assert.NotEqual("", Dialog);
        Assert.Null(Job);
        // The stock of resource 2 is still what the sample city starts with, so the price wasn't
        // taken, or was given back.
        Assert.Equal(25_000, Resource.Instance.getCountForType(2, 0));
    }

    // Each state: what stands on the two buttons, whether they can be pressed, and what is said.
    [Theory]
    [InlineData("{}", -1, "Upgrade", true, "Build at once", null)]
    [InlineData("{}", 2, "Cancel", true, "Speed up", "ModalBuild.ST_Upgrading")]
    [InlineData("{}", 3, "Upgrade", true, "Build at once", null)]
    [InlineData("""{"directbuyType": 0}""", 3, "Upgrade", false, "Build at once", null)]
    [InlineData(New, -1, "Upgrade", true, null, null)]
    [InlineData(New, 3, "Upgrade", true, null, "ModalBuild.BuildOneAtTime")]
    [InlineData(Poor, -1, null, false, "Buy all, at once", "ModalBuild.InstantDesc")]
    [InlineData(LowCastle, -1, "Upgrade", false, null, "ModalBuild.ReqNotMet")]
    public void TheWaysToTheNextLevel(string changes, int busyAt, string? first, bool open, string? second, string? said)
    {
        // A job on slot 2 is the cottage's own and turns the buttons into Cancel and Speed up. One
        // on slot 3 belongs to another building, and then directbuyType and the player's title
        // decide what is offered.
        OpenCottage(changes, busyAt);
        MenuMgr.Instance.mainChrom?.SetVisible(false);   // it shows the running job too
        // Draws once more, as Shown would otherwise still hold the texts of the bar that was just
        // hidden.
        Stage.Step(0.02f);
        string[] buttons = ["Upgrade", "Cancel", "Speed up", "Build at once", "Buy all, at once"];
        // Nulls are dropped on the expected side and other texts on the drawn side. What remains
        // is compared in order, so a button too many fails as well as a missing one.
        Assert.Equal(new[] { first, second }.Where(text => text != null), Shown.Where(buttons.Contains));
        if (first != null) Assert.Equal(open, Stage.Gui!.Drawn.Single(it => it.Text == first).Widget is Button { disabled: false });
        string[] reasons = ["ModalBuild.ST_Upgrading", "ModalBuild.BuildOneAtTime", "ModalBuild.InstantDesc", "ModalBuild.ReqNotMet"];
        // SingleOrDefault gives null when no reason is shown and throws when there are two, so a
        // state may explain itself once at most.
        Assert.Equal(said, reasons.SingleOrDefault(key => Shown.Contains(Text(key))));
    }

    /// <summary>Builders are faster and gems go further for a while only, and that may end while he reads.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 13)]
    public void ThePriceOnAnOpenPageIsWhatIsCharged(bool isNew, int rate)
    {
        SampleCity.Settle("""{"buyUpgradRateBuilding": 0.5}""");
        if (isNew)
        {
            Open("CreatBuilding", 7);
            Press("Knights' Hall");
        }
        else Open("StandardBuilding", Building.Instance.buildingInfo(2, 5));
        var before = Shown;
        // The rate changes in the seed beneath the open page. One second and a few frames must be
        // enough for the page to show the new price without being opened again.
        GameMain.Instance.getSeed()["buyUpgradRateBuilding"]!.Value = rate;
        GameMain.unixtime++;
        Frames(5);
        var after = Shown;
        Press("Build at once");
        // Cuts the number out of the request, so that "gems=25" among the fields gives "25".
        // Single fails if the field is missing or sent twice.
        var price = Server.Own("construct.php").Split(' ').Single(field => field.StartsWith("gems=", StringComparison.Ordinal))["gems=".Length..];
        // The charged price must be new to the page. Had it stood there from the start, finding it
        // afterwards would prove nothing.
        Assert.DoesNotContain(price, before);
        Assert.Contains(price, after);
    }

    /// <summary>
    /// The rate lowers the first price only; the second is asked for at rate 1 and is the full one.
    /// 0.8 of 101 is 80.8 and becomes 81, while 7 and 0.3 make 7.3 and become 8. A null rate is
    /// taken as 1 by the test itself.
    /// </summary>
    [Theory]
    [InlineData(0.8, 101, 0, 81, 101)]
    [InlineData(1.0, 7, 0.3f, 8, 8)]
    [InlineData(null, 7, 0, 7, 7)]
    [InlineData(1.0, 300_000, 0, 300_000, 300_000)]       // too large for a whole number of 32 bits on the way
    public void APriceIsRoundedUp(double? rate, long time, float resources, long now, long full) =>
        Assert.Equal((now, full), (BuildRules.InstantPrice(rate ?? 1, resources, time), BuildRules.InstantPrice(1, resources, time)));

    /// <summary>Resources alone are missing, for which gems would stand at any other level: prestige has to be earned.</summary>
    [Fact]
    public void ThePriceOfPrestigeIsNotPaidInGems()
    {
        // The castle of level 12 leaves room for the cottage's step from 10 to 11, so the empty
        // stores are all that stands in the way.
        SampleCity.Settle("""
            {"buildings": {"city0": {"pos0": ["0", "12", "0", "9001"], "pos2": ["5", "10", "2", "9003"]}},
            "resources": {"city0": {"rec1": [0, 0, 0, 0], "rec2": [0, 0, 0, 0], "rec3": [0, 0, 0, 0], "rec4": [0, 0, 0, 0]}}}
            """);
        Open("StandardBuilding", Building.Instance.buildingInfo(2, 5));
        Assert.True(Stage.Gui!.Drawn.Single(it => it.Widget is Button { txt: "Prestige" }).Widget is Button { disabled: true });
        Assert.DoesNotContain(Text("ModalBuild.InstantUpgrade"), Shown);
        Assert.Contains(Text("ModalBuild.ReqNotMet"), Shown);
        // The time for level 11 is told even though the button is disabled.
        Assert.Contains(Text("ModalBuild.BuildTime") + _Global.timeFormatStr(Building.Instance.getBuildTimeForLevel(5, 11)), Shown);
    }

    [Fact]
    public void ACancelledUpgradeIsAskedAboutFirst()
    {
        OpenCottage(busyAt: 2);
        Press("Cancel");
        Assert.DoesNotContain("cancelConstruction.php", Requests);
        Press("Confirm");
        // The id 9003 is that of the cottage on slot 2, so the request names the building as well
        // as its place.
        Assert.Equal("requestType=CANCEL_CONSTRUCTION cityId=0 buildingPosition=2 buildingId=9003", Server.Own("cancelConstruction.php"));
        Assert.Equal("MainChrom", Top);
    }

    /// <summary>In the city that is shown, or in another one on the same slot.</summary>
    [Theory]
    [InlineData(0, "MainChrom")]
    [InlineData(7, "StandardBuilding")]
    public void TheScreenOfABuildingThatWasPulledDownCloses(int city, string left)
    {
        OpenCottage();
        // The notice is sent by hand with just the fields that tell whose building it was. City 7
        // has the same slot and type, so a page that compared the slot alone would close wrongly.
        MenuMgr.Instance.sendNotification(Constant.Notice.BUILDING_PROGRESS_COMPLETE, new BuildingQueueMgr.QueueElement { cityId = city, slotId = 2, itemType = 5 });
        Frames();
        Assert.Equal(left, Top);
    }

    [Fact]
    public void ThePaidForBuildingFollows()
    {
        // The job on slot 3 keeps the builders busy. Upgrade therefore offers to finish that job
        // for gems, and the cottage's own upgrade has to start by itself once it is done.
        OpenCottage(busyAt: 3);
        Press("Upgrade");
        // The label is the price, four spaces and the text in one string, so the price of 25 is
        // checked by the press itself.
        Press("25    " + Text("SpeedUp.BuyInstantFinish"));
        Assert.Equal("cid=0 act=1 gems=25 ilist=2,2,3 directBuyflag=1 dollar=", Server.Own("speedupUseGems.php"));
        Seconds(2);
        Assert.Equal((2, "MainChrom"), (Job!.slotId, Top));
    }

    /// <summary>Paid for from the cottage; the player looks at a farm when the builders are free, or pays for a study instead.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NothingElseFollows(bool asked)
    {
        OpenCottage(busyAt: 3);
        if (asked)
        {
            Press("Upgrade");
            MenuMgr.Instance.PopMenu("");
            Frames();
        }
        // Sent by hand, as if the running job had been paid for. With asked the cottage's question
        // came before it; without, no building was waiting when it arrived.
        MenuMgr.Instance.sendNotification(Constant.Notice.PREVIOUS_PROGRESS_COMPLETE, null);
        if (asked)
        {
            MenuMgr.Instance.PopMenu("");
            Frames();
            // The farm's page is now open in place of the cottage's, and the end of the job must
            // start an upgrade of neither.
            MenuMgr.Instance.PushMenu("StandardBuilding", Building.Instance.buildingInfo(100, 1), "trans_immediate");
            Frames();
        }
        // An end in the past lets the next update finish the job without playing through its whole
        // length.
        Job!.endTime = 0;
        Seconds(2);
        Assert.DoesNotContain("construct.php", Requests);
    }

    [Fact]
    public void WhatMustStandStays()
    {
        // The embassy on slot 8 belongs to a player in alliance 3. The empty items matter for the
        // second press, which without an i9 must end in an explanation and not in a question.
        SampleCity.Settle("""{"buildings": {"city0": {"pos0": ["0", "6", "0", "1"], "pos8": ["8", "2", "8", "2"]}}, "allianceDiplomacies": {"allianceId": 3}, "items": {}}""");
        Open("StandardBuilding", Building.Instance.buildingInfo(8, 8));
        Press("Pull down");
        Assert.Equal(Text("ModalBuildDemolish.EmbassyWithAlliance"), Dialog);
        // The first dialog has to be closed before the next press, or its text would still be
        // there to be read.
        ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
        Frames();
        Press("Demolish at once");
        Assert.Equal(Text("ModalBuildDemolish.DestroyDesc"), Dialog);
        Assert.DoesNotContain("destroyBuilding.php", Requests);
    }

    /// <summary>A cottage of level 4 has room for a thousand, and the fields of the sample city need three hundred people: with fewer it grows nothing at all.</summary>
    [Theory]
    [InlineData("Pull down", "Confirm_Destory", 1300, 10, false)]
    [InlineData("Pull down", "Confirm_Destory", 1299, 10, true)]
    [InlineData("Demolish at once", "Confirm_Demolish", 1300, 11, true)]
    public void WhoseFieldsStandStillWithoutTheCottageIsAskedSo(string button, string question, int room, int tax, bool isTold)
    {
        // Without the cottage a room of 1300 leaves 300, just what the fields need, and 1299
        // leaves 299, one too few. At 1300 a tax of 11 drives away enough to fall short, while 10
        // does not. Three dollar signs let two closing braces stand together in the JSON; three
        // end a value.
        OpenCottage($$$"""
            {"buildings": {"city0": {"pos2": ["5", "4", "2", "9003"]}}, "items": {"i9": 1},
             "citystats": {"city0": {"gold": [0, {{{tax}}}], "pop": [1200, {{{room}}}, 100, 300]}} }
            """);
        Press(button);
        // Picks the one text that begins with the question and compares all of it, so a warning
        // that shouldn't be there fails just like a missing one.
        Assert.Equal(Text("ModalBuild." + question) + (isTold ? " " + Datas.getArStringWithParams("OpenPalace.TaxStopsFields", 300) : ""),
            Shown.Single(text => text.StartsWith(Text("ModalBuild." + question), StringComparison.Ordinal)));
    }

    /// <summary>A feast keeps people for some hours whom the taxes drive away. A farm of level 2 takes twenty of them more than one of level 1.</summary>
    [Theory]
    [InlineData(320, false)]
    [InlineData(300, true)]
    public void WhoRaisesAFieldWithGuestsOfAFeastIsAskedSo(int staying, bool isAsked)
    {
        // At a tax of 60 half of the room stays, hence the doubling: 640 keeps 320. The fields
        // need 300 now and 320 after the upgrade, so 320 is just enough and 300 is not.
        SampleCity.Settle($$$"""
            {"buildings": {"city0": {"pos0": ["0", "6", "0", "9001"], "pos100": ["1", "1", "100", "9009"]}}, "citystats": {"city0": {"gold": [25000, 60], "pop": [900, {{{2 * staying}}}, 100, 300]}} }
            """);
        Open("StandardBuilding", Building.Instance.buildingInfo(100, 1));
        Press("Upgrade");
        // When nothing has to be asked the order goes out at the first press; otherwise it must
        // wait for the OK below.
        Assert.Equal(isAsked, !Requests.Contains("construct.php"));
        if (!isAsked) return;
        Assert.Contains(Shown, text => text.EndsWith(Datas.getArStringWithParams("OpenPalace.TaxStopsFields", 320), StringComparison.Ordinal));
        Press("OK");
        Assert.Contains("construct.php", Requests);
    }

    /// <summary>The same for a new one, which takes ten.</summary>
    [Fact]
    public void ANewFieldIsAskedAboutToo()
    {
        // Half of 600 leaves 300 people, while the fields would need 310 with the new farm.
        SampleCity.Settle("""{"citystats": {"city0": {"gold": [25000, 60], "pop": [900, 600, 100, 300]}}}""");
        Open("CreatBuilding", 103);
        Press("Farm");
        Press("Build");
        Assert.DoesNotContain("construct.php", Requests);
        Press("OK");
        Assert.Equal(("cid=0 pos=103 lv=1 type=1", "MainChrom"), (Server.Own("construct.php"), Top));
    }

    [Fact]
    public void TheProtectionOfNewRulersIsGivenUpKnowingly()
    {
        SampleCity.Settle("""
            {"player": {"title": 5, "gems": 9, "beginnerProtectionExpireUnixTime": 2000000},
            "buildings": {"city0": {"pos0": ["0", "4", "0", "1"], "pos1": ["19", "4", "1", "2"], "pos2": ["7", "4", "2", "3"], "pos3": ["14", "4", "3", "4"]}}}
            """);
        Open("StandardBuilding", Building.Instance.buildingInfo(0, 0));
        // The castle would go from level 4 to 5 while a time of protection is set, so the press
        // brings up a warning and sends nothing yet.
        Press("Upgrade");
        Assert.Contains(Text("ModalBuild.CastleUpgrade"), Shown);
        Assert.DoesNotContain("construct.php", Requests);
    }

    /// <summary>The field of the tax is on the other tab, and no longer takes the back key.</summary>
    [Fact]
    public void WhoTurnsToAnotherTabHasEndedHisWriting()
    {
        SampleCity.Settle();
        Open("NewCastleMenu", Building.Instance.buildingInfo(0, 0));
        Press(Text("Common.Overview"));
        Write("type 7");
        Press(Text("Common.Production"));
        // If the hidden field still held the keyboard, Escape would only end the writing and the
        // castle's menu would stay on top.
        Play("key Escape");
        Assert.Equal("MainChrom", Top);
    }
}

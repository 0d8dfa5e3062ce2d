/*
 * Plays the gear page with mouse and buttons and compares the server requests, the pieces and the
 * bag. OpenForge shows a ring with number 5005; OpenStove, OpenRenewal and OpenStones build on it
 * and add the items and settings that their page needs. Play runs a script of clicks, drags and
 * waits in frames, and Server.Answer stands for the server's reply. Pieces, items and seed are
 * shared, so an answer has to be set before the action that asks for it. Many tests check a
 * refused, late or interrupted order, where nothing may be lost or booked twice.
 */
namespace Highmarch.Client.Tests;

/// <summary>Gear is made better with the mouse; what the server refuses leaves it as it was.</summary>
public sealed class ForgePageTests : PlayedScreensTest
{
    private static ArmMenu Forge => (ArmMenu)MenuMgr.Instance.getMenu(nameof(ArmMenu))!;
    private static Arm Current => GearData.Instance.CurrentArm!;
    private static Weaponry Store => GearManager.Instance.GearWeaponry;

    /// <summary>A recruit's ring, which has learned nothing yet, and the store around it.</summary>
    private void OpenForge()
    {
        GearStates.Settle(42);
        Arm[] rings = [.. Store.GetSortArmsByType(6)];
        // The page gets the whole sorted row and the place of 5005 in it, so the pieces before and
        // after can be reached by a swipe.
        Open(nameof(ArmMenu), new ArmMenu.Argument(rings, Array.FindIndex(rings, ring => ring.PlayerID == 5005)));
    }

    /// <summary>
    /// Gives the centre of a cell in whole numbers as "x,y", the form that Play reads. The
    /// invariant culture keeps the text the same on machines with other number formats.
    /// </summary>
    private static string At(GearScrollViewItem cell) => cell.GetAbsoluteRect().Center is var place ? FormattableString.Invariant($"{place.X:0},{place.Y:0}") : "";
    private static GearScrollViewItem Fodder(int at) => (GearScrollViewItem)Forge.swallow.weaponsView.GetItem(at)!;

    [Fact]
    public void APieceIsFedWithTwoClicksAfterAQuestion()
    {
        OpenForge();
        var food = Fodder(0).TheArm!;
        // A stone is set into the piece that will be eaten, to see later that it returns to the
        // bag.
        food.Skills[0].Stone = 42001;
        var might = WYXPlayer.Instance.getMight();
        Server.Answer = endpoint => endpoint == "knightGearUnlockSkill.php" ? """{"ok":true,"uniqId":5005,"currentExp":45,"currentLevel":1,"toExp":40}""" : """{"ok":true}""";
        // Two clicks three frames apart on the same cell count as one double click; the long wait
        // gives the question time to appear.
        Play($"click {At(Fodder(0))} frames 3 click {At(Fodder(0))} frames 60");
        Assert.Contains(Text("Gear.UseGearPopDesc"), Shown);
        Press(Text("Common.OK_Button"));
        Assert.Equal($"uniqId=5005 uniqIdList={food.PlayerID}", Server.Own("knightGearUnlockSkill.php"));
        Frames(200);
        Assert.Null(Store.GetArm(food.PlayerID));
        Assert.Equal(1, MyItems.Instance.countForItem(42001));
        // Both values are those of the reply, 45 and 1, not something reckoned on the page.
        Assert.Equal((45, 1), (Current.Experence, Current.StarLevel));
        Assert.True(WYXPlayer.Instance.getMight() > might);
    }

    /// <summary>Thousands of gems may lie in a simple piece.</summary>
    [Theory]
    [InlineData(1, 0, 3, false)]
    [InlineData(2, 0, 3, true)]
    [InlineData(1, 1, 3, true)]
    [InlineData(1, 0, 4, true)]
    public void WhatWasHammeredOrHasStarsOrATierIsAskedAbout(int level, int stars, int tier, bool asks)
    {
        OpenForge();
        // These two limits are set far out of reach, so what decides is the row's own values:
        // level 2, one star or tier 4 is each enough for the question.
        GearManager.Instance.UpdateBySeed(JSONParse.ParseStatic("""{"gear":{"gearUnlockLevelAlter":99,"skillRareSumAlter":999}}""")!);
        var food = Fodder(0).TheArm!;
        (food.SkillLevel, food.Star, food.TierLevel) = (level, stars, tier);
        Play($"click {At(Fodder(0))} frames 3 click {At(Fodder(0))} frames 60");
        // Exactly one of the two happens: either the question is shown and nothing is sent, or the
        // request goes out at once.
        Assert.Equal((asks, !asks), (Shown.Contains(Text("Gear.UseGearPopDesc")), Requests.Contains("knightGearUnlockSkill.php")));
    }

    [Fact]
    public void TwoClicksOnTwoPiecesFeedNeither()
    {
        OpenForge();
        Play($"click {At(Fodder(0))} frames 3 click {At(Fodder(1))} frames 20");
        Assert.DoesNotContain(Text("Gear.UseGearPopDesc"), Shown);
        Assert.DoesNotContain("knightGearUnlockSkill.php", Requests);
        // The mixed pair must leave nothing behind that would spoil a proper double click
        // afterwards.
        Play($"click {At(Fodder(0))} frames 3 click {At(Fodder(0))} frames 60");
        Assert.Contains(Text("Gear.UseGearPopDesc"), Shown);
    }

    [Fact]
    public void TheClickThatOpensThePageIsNoHalfOfADoubleClick()
    {
        OpenForge();
        Press(Text("Common.EquipmentInfoTab"));
        // This click lands on the tab that opens the page, and one on a piece follows after a few
        // frames. If the first were counted too, the two would feed the piece.
        Click(Stage.Gui!.Drawn.Last(it => it.Text == Text("Common.EquipmentEnhanceTab")).Area.Center);
        Frames(5);
        Play($"click {At(Fodder(0))}");
        Assert.DoesNotContain(Text("Gear.UseGearPopDesc"), Shown);
        Assert.DoesNotContain("knightGearUnlockSkill.php", Requests);
    }

    [Theory]
    [InlineData(1, 0, 1, 3, false)]
    [InlineData(2, 0, 1, 3, true)]
    [InlineData(1, 1, 1, 3, true)]
    [InlineData(1, 0, 2, 3, true)]
    [InlineData(1, 0, 1, 4, true)]
    public void SuchAPieceIsNotGivenForAStarUnasked(int level, int stars, int learned, int tier, bool asks)
    {
        ScreenStates.Show(nameof(ArmMenu), "pieces for a star");
        // Here the level limit is 2, so a piece of level 1 passes and one of level 2 brings the
        // question.
        GearManager.Instance.UpdateBySeed(JSONParse.ParseStatic("""{"gear":{"gearUnlockLevelAlter":2}}""")!);
        Frames();
        var choice = Forge.stars.gearArmUpgradeStarSelectMenu;
        // Takes the first row whose piece no knight wears, then sets what the case needs.
        // Unlocking it rules out the lock as a reason for the result.
        var row = Enumerable.Range(0, 9).Select(choice.scrollList.GetItem).OfType<GearArmUpgradeStarSelectItem>().First(row => row.TheArm!.KnightID < 1);
        (row.TheArm!.SkillLevel, row.TheArm.Star, row.TheArm.StarLevel, row.TheArm.TierLevel, row.TheArm.Locked) = (level, stars, learned, tier, false);
        choice.handleItemAction(GearArmUpgradeStarSelectItem.Clicked, row);
        Frames();
        // A piece that is asked about is not selected yet; one that needs no question is selected
        // at once.
        Assert.Equal((asks, !asks), (Shown.Contains(Text("Gear.tips2")), row.TheArm.IsSelected));
    }

    /// <summary>He may feed another one at once, and change his mind again.</summary>
    [Fact]
    public void AQuestionThatIsLeftWithTheBackKeyIsForgotten()
    {
        OpenForge();
        var food = Fodder(0).TheArm!.PlayerID;
        // The first round leaves the question with the back key, which must close the question and
        // not the page. The second round stops with the question still open, to be answered below.
        for (var times = 0; times < 2; times++)
        {
            Play($"click {At(Fodder(0))} frames 3 click {At(Fodder(0))} frames 60");
            Assert.Contains(Text("Gear.UseGearPopDesc"), Shown);
            if (times > 0) break;
            MenuMgr.Instance.UpdateAndroidBackKey();
            Frames();
            Assert.Equal(nameof(ArmMenu), Top);
        }
        var before = Store.GetArm(food);
        Store.Restore();                // meanwhile all pieces have come anew
        GearData.Instance.Renew();
        // The question was opened for an object that the store has since replaced. The order must
        // still name the same piece, so it has to rest on the piece's number.
        Assert.NotSame(before, Store.GetArm(food));
        Press(Text("Common.OK_Button"));
        Assert.Equal($"uniqId=5005 uniqIdList={food}", Server.Own("knightGearUnlockSkill.php"));
    }

    /// <summary>The piece lies in the store again, and the player is told why.</summary>
    [Fact]
    public void APieceThatTheServerDoesNotTakeComesBack()
    {
        OpenForge();
        var food = Fodder(0).TheArm!.PlayerID;
        // The request that fetches the gear never gets its answer here, so the piece can come back
        // only by what the client itself does after the refusal.
        Server.Answer = endpoint => endpoint switch
        {
            "knightGearUnlockSkill.php" => """{"ok":false,"error_code":2,"msg":"no"}""",
            "knightGears.php" => FakeServer.Hangs,
            _ => """{"ok":true}""",
        };
        Play($"click {At(Fodder(0))} frames 3 click {At(Fodder(0))} frames 60");
        Press(Text("Common.OK_Button"));
        Frames(60);
        Assert.NotNull(Store.GetArm(food));
        Assert.Equal(food, Fodder(0).TheArm!.PlayerID);
        Assert.NotEqual("", Dialog);
        Assert.Equal(0, Current.Experence);
    }

    /// <summary>The pieces that were given are gone from the row of pages, too. While he looks at what the star brings all pieces may come anew.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AStarTakesTheChosenPieces(bool comeAnew)
    {
        OpenForge();
        // Piece 5011 is made a fitting gift for the first star: the same kind as the ring, without
        // stars, at level 1 and with no skills learned.
        var other = Store.GetArm(5011)!;
        (other.GDSID, other.Star, other.SkillLevel, other.StarLevel, other.TierLevel, Current.Star) = (Current.GDSID, 0, 1, 0, 1, 0);
        foreach (var item in (int[])[5105, 5106]) MyItems.Instance.AddItem(item, 9);
        Press(Text("Geartips.title"));
        Press(Text("Geartips.button1"));
        Play("click 76,696");
        Assert.Contains(Datas.getArStringWithParams("Geartips.advance", 1, 1), Shown);
        Press(Text("Geartips.button1"));
        if (comeAnew)
        {
            // The changed values are written to the seed before the store is rebuilt, so that the
            // new objects keep them.
            Store.SynSeed();
            Store.Restore();
            GearData.Instance.Renew();
            // Arguments are evaluated from left to right: the old object is compared first, and
            // other then points to the new one for the checks below.
            Assert.NotSame(other, other = Store.GetArm(5011)!);
        }
        Press(Text("Geartips.button1"));
        Assert.Equal("tgid=5005 sourceGears=5011", Server.Own("gearUpgradationStar.php"));
        // The star costs two of item 5105, 9 - 2 = 7. The place -1 means that the given piece is
        // no longer among the pages.
        Assert.Equal((1, null, -1, 7L), (Current.Star, Store.GetArm(5011), GearData.Instance.Find(other), MyItems.Instance.countForItem(5105)));
        Assert.False(Forge.stars.IsSelect);
    }

    /// <summary>The reply tells all skills; might grows by what the tier adds.</summary>
    [Fact]
    public void ATierBringsASkillAndTakesItems()
    {
        SampleCity.Read<GDS_TierSkill>();
        GearData.Instance.GachaLevelUpMaxTier = 5;
        OpenForge();
        foreach (var item in (int[])[5105, 5106]) MyItems.Instance.AddItem(item, 9);
        // Might is noted before the answer, since only its growth is compared later.
        var (ring, might) = (Current, WYXPlayer.Instance.getMight());
        (ring.TierLevel, ring.Skills[0].Stone) = (1, 42003);
        Server.Answer = endpoint => endpoint != "gearTierLevelUp.php" ? """{"ok":true}""" : """
            {"ok":true,"gearid":5005,"currentLevel":2,"requireitem1":5105,"requirecount1":3,"requireitem2":5106,"requirecount2":1,
             "s":{"a0":{"i":10100001,"p":1,"s":0},"a1":{"i":10200001,"p":2,"s":0},"a2":{"i":10300002,"p":3,"s":0},"a3":{"i":20000000,"p":4,"s":0}}}
            """;
        Press(Text(ArmMenu.gm_GachaString));
        Press(Text("Common.LevelUp_title"));
        Assert.Equal("gearId=5005 requireitem1=5105 requirecount1=3 requireitem2=5106 requirecount2=1", Server.Own("gearTierLevelUp.php"));
        // The reply gives 0 as the s of the first skill, yet the stone 42003 set before must stay
        // in it.
        Assert.Equal((2, 10300002, 42003), (ring.TierLevel, ring.Skills[2].ID, ring.Skills[0].Stone));
        // The bag is charged with the counts of the reply: 9 - 3 = 6 and 9 - 1 = 8.
        Assert.Equal((6L, 8L), (MyItems.Instance.countForItem(5105), MyItems.Instance.countForItem(5106)));
        // The total also holds might from elsewhere, so the growth is compared with the difference
        // between tier 2 and tier 1 of this ring.
        Assert.Equal(GearManager.Instance.GetArmMight(ring.GDSID, 0, 2) - GearManager.Instance.GetArmMight(ring.GDSID, 0, 1), WYXPlayer.Instance.getMight() - might);
        Frames(60);
        Assert.Contains($"{Text("Common.Tier")} 2", Shown);
    }

    /// <summary>A good piece gets no worse skills than it was born with, and its list says so.</summary>
    [Fact]
    public void TheListOfATiersSkillsShowsThemAsThePieceGetsThem()
    {
        SampleCity.Read<GDS_TierSkill>();
        OpenForge();
        (Current.TierLevel, Current.Rare) = (1, 4);
        var skills = GearTierSkillPopup.Skills(Current);
        // Assert.All passes on an empty list, so the list has to be shown to hold something first.
        Assert.NotEmpty(skills);
        Assert.All(skills, skill => Assert.True(GearManager.Instance.GetSkillRare(skill) >= 4, $"{skill}"));
    }

    private void OpenStove()
    {
        SampleCity.Read<GDS_GearLevelUp>();
        // The limit of 50 leaves room above the ring's level 3. Five of each hammer and of the
        // material 5101 are then put in the bag.
        GameMain.Instance.getSeed().Make("serverSetting", "gearMaxLevel").Value = 50;
        OpenForge();
        Current.SkillLevel = 3;
        foreach (var item in (int[])[5001, 5002, 5101]) MyItems.Instance.AddItem(item, 5);
        Press(Text("Common.EquipmentLvUpTab"));
    }

    /// <summary>
    /// The place of a hammer in the row, counted from 0: Hammer(0) is "78,870" and Hammer(1) is
    /// "198,870".
    /// </summary>
    private static string Hammer(int at) => FormattableString.Invariant($"{78 + 120 * at},870");

    /// <summary>While the hammer swings nothing else is struck; the answer is shown when it has swung for a while.</summary>
    [Fact]
    public void AHammerSwingsBeforeItsAnswerIsShown()
    {
        OpenStove();
        Server.Answer = endpoint => endpoint == "gearStrengthen.php"
            ? """{"ok":true,"costGems":0,"costHammerCnt":1,"costItemId":5101,"costItemCnt":1,"currentLevel":4,"gearType":6}"""
            : """{"ok":true}""";
        Play($"click {Hammer(1)} frames 3 click {Hammer(1)} frames 40");
        // The fields are sorted into a fixed order, so the order of sending does not matter. An
        // unknown field gets index -1 and comes first, which makes the comparison fail.
        Assert.Equal("uniqId=5005 hammerItemId=5002 costHammerCnt=1 costItemId=5101 costItemCnt=1 gems=0",
            string.Join(' ', Server
                .Own("gearStrengthen.php")
                .Split(' ')
                .OrderBy(field => Array.IndexOf(["uniqId", "hammerItemId", "costHammerCnt", "costItemId", "costItemCnt", "gems"], field.Split('=')[0]))));
        // It is paid already: news may come meanwhile, and know of the price.
        Assert.Equal((3, 4L), (Current.SkillLevel, MyItems.Instance.countForItem(5002)));
        // A second hammer is struck while the first still swings. It sends nothing; afterwards the
        // level is 4 and the material has gone from 5 to 4, so the answer was booked once.
        Play($"click {Hammer(0)} frames 3 click {Hammer(0)}");
        Assert.Equal((4, 4L, 4L), (Current.SkillLevel, MyItems.Instance.countForItem(5002), MyItems.Instance.countForItem(5101)));
        Assert.Single(Requests, request => request == "gearStrengthen.php");
        Assert.Contains(Text("Gear.LvUpSuccessPopTitle"), Shown);
    }

    /// <summary>Gems pay for the material that is missing.</summary>
    [Fact]
    public void ADearBlowIsAskedAbout()
    {
        OpenStove();
        // This takes the last of the material, so the same blow now needs gems and opens a dialog
        // first. The request goes out when that is confirmed.
        MyItems.Instance.subtractItem(5101, 5);
        GameMain.Instance.getSeed().Make("gemCostMsgNum").Value = 1;
        GameMain.unixtime++;
        Frames();
        Play($"click {Hammer(1)} frames 3 click {Hammer(1)} frames 40");
        Assert.Equal(nameof(SpeedUpDialog), Top);
        Assert.DoesNotContain("gearStrengthen.php", Requests);
        Press(Text("Gear.GearNotUnlockButton"));
        Assert.Contains("hammerItemId=5002", Server.Own("gearStrengthen.php"));
    }

    /// <summary>Nothing was taken: the player hears why, and can strike again at once.</summary>
    [Fact]
    public void ARefusedBlowEndsSoon()
    {
        OpenStove();
        Server.Answer = endpoint => endpoint == "gearStrengthen.php" ? """{"ok":false,"error_code":2,"msg":"no"}""" : """{"ok":true}""";
        Play($"click {Hammer(1)} frames 3 click {Hammer(1)}");
        var frames = 0;
        // Counts the frames until the refusal is shown; the limit of 150 ends the loop if it never
        // comes. The range below wants it neither at once nor late.
        while (Dialog == "" && frames < 150) { frames++; Frames(1); }
        Assert.InRange(frames, 20, 140);
        Assert.Equal(Text("Error.err_default"), Dialog);
        // The hammer count is back at 5: the price that is taken when the blow is sent must be
        // returned on a refusal.
        Assert.Equal((3, 5L), (Current.SkillLevel, MyItems.Instance.countForItem(5002)));
        // The dialog is closed first, so that the next double click reaches the hammers. The
        // second request proves that the stove is free again.
        ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
        Frames(30);
        Play($"click {Hammer(0)} frames 3 click {Hammer(0)} frames 40");
        Assert.Equal(2, Requests.Count(request => request == "gearStrengthen.php"));
    }

    /// <summary>Beside the page, or while something else has come over it, no hammer strikes: it goes back, and the next one strikes with its own force.</summary>
    [Theory]
    [InlineData("-60,430", false)]
    [InlineData("700,880", false)]
    [InlineData("320,-30", false)]
    [InlineData("320,430", true)]
    public void AHammerThatIsLetGoElsewhereGoesBack(string place, bool isCovered)
    {
        OpenStove();
        // Holding for 40 frames picks up the hammer; a quick pull would move the list instead. It
        // is carried over the gear before the row's own end comes.
        Play($"down {Hammer(1)} frames 40 drag 320,430 frames 3");
        // In the covered case the hammer is let go right over the gear, so the page on top is the
        // one reason why it must not strike.
        if (isCovered) MenuMgr.Instance.PushMenu("NormalTipsMenu", "The war begins.", "trans_up");
        Play($"drag {place} frames 3 up {place} frames 30");
        if (isCovered) MenuMgr.Instance.PopMenu("NormalTipsMenu");
        Play("frames 60 move 320,430 frames 60");
        Assert.DoesNotContain("gearStrengthen.php", Requests);
        // The other hammer is used now: 5001 in the request shows that nothing of the dropped 5002
        // is left.
        Drag(Hammer(0), "320,430");
        Assert.Contains("hammerItemId=5001", Server.Own("gearStrengthen.php"));
    }

    /// <summary>Else the page would stand between two pieces.</summary>
    [Theory]
    [InlineData("700,300")]
    [InlineData("1100,300")]
    [InlineData("580,880")]         // over the hammers
    public void ASwipeTurnsToThePieceBeforeWhereverItEnds(string end)
    {
        OpenStove();
        // The neighbour is noted before the swipe, because PreviousArm is reckoned from the piece
        // that is shown now.
        var before = GearData.Instance.PreviousArm;
        // The drag passes 580 in each case and then ends inside the page, beyond its edge or over
        // the hammers.
        Play($"down 140,250 drag 180,250 drag 340,250 drag 580,250 drag {end} up {end} frames 60");
        Assert.Same(before, Current);
    }

    /// <summary>The land beside the page is none of it.</summary>
    [Fact]
    public void ASwipeThatBeginsBesideThePageTurnsNothing()
    {
        OpenStove();
        var now = Current;
        // The press is at x -300, left of the page, and the drag then crosses it as a real swipe
        // would.
        Play("down -300,250 drag -260,250 drag -100,250 drag 400,250 drag 600,250 up 600,250 frames 60");
        Assert.Same(now, Current);
    }

    /// <summary>A quick drag moves the list, which swings back.</summary>
    [Fact]
    public void HammersComeBackWhenTheyArePulledAway()
    {
        OpenStove();
        // Three frames are too short to pick up the hammer, so the drag pulls the list. After 200
        // frames its offset must be back at 0, give or take one.
        Play($"down {Hammer(0)} frames 3 drag 130,800 frames 1 drag 180,700 frames 1 drag 240,600 frames 1 drag 320,500 frames 2 up 320,500 frames 200");
        Assert.InRange(Forge.strengthen.strengthenItemsView.m_nOffSet, -1, 0);
    }

    /// <summary>What the player left for another page is booked all the same, once.</summary>
    [Fact]
    public void AnAnswerIsBookedWhenThePageIsLeft()
    {
        OpenStove();
        // The reply repeats level 3: the blow failed to raise it but still costs a hammer and
        // material.
        Server.Answer = endpoint => endpoint == "gearStrengthen.php"
            ? """{"ok":true,"costGems":0,"costHammerCnt":1,"costItemId":5101,"costItemCnt":1,"currentLevel":3,"gearType":6}"""
            : """{"ok":true}""";
        Play($"click {Hammer(0)} frames 3 click {Hammer(0)} frames 40");
        Press(Text("Geartips.title"));
        Assert.Equal((3, 4L, 4L), (Current.SkillLevel, MyItems.Instance.countForItem(5001), MyItems.Instance.countForItem(5101)));
        // Long enough for the swing to have ended, had it gone on. The count stays 4, so its end
        // books nothing a second time.
        Frames(300);
        Assert.Equal(4, MyItems.Instance.countForItem(5001));
    }

    [Fact]
    public void AnAnswerIsBookedWhenAnotherPageComesOverTheStove()
    {
        OpenStove();
        Server.Answer = endpoint => endpoint == "gearStrengthen.php"
            ? """{"ok":true,"costGems":0,"costHammerCnt":1,"costItemId":5101,"costItemCnt":1,"currentLevel":4,"gearType":6}"""
            : """{"ok":true}""";
        Play($"click {Hammer(0)} frames 3 click {Hammer(0)} frames 30");
        // The reply has not been booked here, since the hammer still swings. Covering the page
        // must bring the level to 4 without waiting for the swing.
        Assert.Equal(3, Current.SkillLevel);
        MenuMgr.Instance.PushMenu("NormalTipsMenu", "The war begins.", "trans_immediate");
        Frames(10);
        Assert.Equal(4, Current.SkillLevel);
    }

    private void OpenRenewal()
    {
        SampleCity.Read<GDS_TierSkill>();
        OpenForge();
        GameMain.Instance.getSeed().Make("serverSetting", "gearTierSkillLockItem").Value = 5107;
        // The first number of lockcount, 2, is the price for one locked skill. With freecount 0
        // the reset itself has to be paid with item 5104.
        var resets = JSONParse.ParseStatic("""{"gear": {}, "gearSkillResetCount": {"maxcount": 30, "freecount": 0, "playercount": 0, "lockcount": "2|4|8"}}""")!;
        GearManager.Instance.UpdateBySeed(resets);
        GameMain.Instance.getSeed()["gearSkillResetCount"] = resets["gearSkillResetCount"];
        foreach (var item in (int[])[5104, 5107]) MyItems.Instance.AddItem(item, 5);
        Server.Answer = endpoint => endpoint != "gearTierResetSkill.php" ? """{"ok":true}""" : """
            {"ok":true,"resetcount":1,"lockitemcount":2,"geartype":6,"gearid":5005,"skill":{"a0":10100001,"a1":10400002,"a2":20000000,"a3":20000000},"lockitem":{"a0":1,"a1":0,"a2":0,"a3":0}}
            """;
        Press(Text(ArmMenu.gm_GachaString));
        Press(Text("Common.EquipmentReset_Sub2"));
    }

    /// <summary>The strip lies over the button, and closes with a click.</summary>
    [Fact]
    public void AClickOnWhatASkillTellsDrawsNoSkillsBelow()
    {
        OpenRenewal();
        // The button's place is read before the tip opens, for the click has to hit the spot where
        // both lie.
        var (page, button) = (Forge.gacha.reset, Stage.Gui!.Drawn.Last(it => it.Text == Text("GearReset.Reset")).Area.Center);
        page.panel.curSkills[0].btnCurSkill.OnClick!();
        Frames();
        // Makes sure that the tip really covers the button; otherwise the click below would prove
        // nothing.
        Assert.True(page.skillTip.visible && page.skillTip.rect.Contains(button));
        Click(button);
        Frames();
        Assert.Equal((false, false), (page.skillTip.visible, Requests.Contains("gearTierResetSkill.php")));
    }

    /// <summary>A kept skill costs seals; the others are what the server drew.</summary>
    [Fact]
    public void SkillsAreDrawnAnewButForTheLockedOnes()
    {
        OpenRenewal();
        var kept = Current.Skills[0].ID;
        var rows = Forge.gacha.reset.panel.curSkills;
        rows[0].btnLock.Click();
        Frames(30);
        Press(Text("Common.Confirm"));
        // Locking the second skill as well is refused. The dialog is cleared afterwards, so that
        // the reset button can be pressed.
        rows[1].btnLock.Click();
        Frames(30);
        Assert.Equal(Text("GearReset.LockAllSkillError"), Dialog);
        ErrorMgr.Instance.Init();
        Press(Text("GearReset.Reset"));
        Assert.Equal("gearId=5005 resetitem=5104 resetitemcount=1 lockitem0=1", Server.Own("gearTierResetSkill.php"));
        // One lock takes two of 5107, 5 - 2 = 3, and the draw takes one of 5104, 5 - 1 = 4. The
        // second skill is the one from the reply, and the lock stays on.
        Assert.Equal((kept, 10400002, true, 3L, 4L),
            (Current.Skills[0].ID, Current.Skills[1].ID, rows[0].Locked, MyItems.Instance.countForItem(5107), MyItems.Instance.countForItem(5104)));
    }

    /// <summary>
    /// Counts in the bag, in the order of the arguments, so "1 2" means one of the first stone and
    /// two of the second.
    /// </summary>
    private static string Stones(params int[] stones) => string.Join(' ', stones.Select(stone => MyItems.Instance.countForItem(stone)));

    private void OpenStones()
    {
        OpenForge();
        Current.StarLevel = 2;
        foreach (var stone in (int[])[42001, 42201]) MyItems.Instance.AddItem(stone, 2);
        Press(Text("Common.EquipmentInfoTab"));
    }

    /// <summary>
    /// The long press picks the stone up. The target is reached twice with some frames between, so
    /// the page has seen the pointer there before it is let go.
    /// </summary>
    private void Drag(string from, string to) => Play($"down {from} frames 40 drag {to} frames 3 drag {to} frames 3 up {to} frames 40");

    private const string Ruby = "76,778", Attack = "150,410", Life = "470,410", List = "500,900";

    /// <summary>Into a skill that takes it, then out again; one that does not fit stays in the bag.</summary>
    [Fact]
    public void AStoneIsNeverLostNorDoubled()
    {
        OpenStones();
        Drag(Ruby, Life);
        Assert.Contains(Text("Gear.StoneColorDesc"), Shown);        // the skill is awake: only the colour is wrong
        // A stone that does not fit is neither taken from the bag nor set into the skill.
        Assert.Equal(("2 2", 0), (Stones(42001, 42201), Current.Skills[1].Stone));
        Drag(Ruby, Attack);
        Assert.Equal(("1 2", 42001), (Stones(42001, 42201), Current.Skills[0].Stone));
        Assert.Equal("uniqId=5005 slot_0=42001", Server.Own("knightGearMount.php"));
        Drag(Attack, List);
        Assert.Equal(("2 2", 0), (Stones(42001, 42201), Current.Skills[0].Stone));
        // Dropped at x 700 the ruby must leave nothing on the pointer; the next drag then sets it
        // as usual, and pulling it out beside the page empties the skill.
        Drag(Ruby, "700,400");              // beside the page: it hangs nowhere
        Drag(Ruby, Attack);
        Drag(Attack, "-60,400");
        Assert.Equal(("2 2", 0), (Stones(42001, 42201), Current.Skills[0].Stone));
        // The button is never released: the page closes while the stone is in the hand, and the
        // stone must be back in the bag.
        Play($"down {Ruby} frames 40 drag {Attack} frames 3");
        MenuMgr.Instance.PopMenu("");
        Frames(60);
        Assert.Equal("2 2", Stones(42001, 42201));
    }

    /// <summary>What the server refuses lies in the bag again.</summary>
    [Fact]
    public void ARefusedStoneComesBack()
    {
        OpenStones();
        // The request for the gear stays unanswered, so stone and skill have to be put right by
        // the refusal alone.
        Server.Answer = endpoint => endpoint switch
        {
            "knightGearMount.php" => """{"ok":false,"error_code":2,"msg":"no"}""",
            "knightGears.php" => FakeServer.Hangs,
            _ => """{"ok":true}"""
        };
        Drag(Ruby, Attack);
        Frames(60);
        Assert.Equal(("2 2", 0), (Stones(42001, 42201), Current.Skills[0].Stone));
    }
}

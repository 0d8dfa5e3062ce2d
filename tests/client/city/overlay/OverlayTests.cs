/*
 * Drives the main overlay inside a staged client and reads back what it shows and opens. Show()
 * sets the clock to 1000, settles the sample city with a piece of JSON, then initialises the menus
 * and the overlay and pushes "MainChrom", in that order. Tests then change the seed, the queues,
 * the clock or the window, let frames pass, and look at widget fields or at the recorded drawings
 * in Stage.Gui.Drawn. The overlay, the seed and the clock are shared through singletons and
 * statics, so what a test sets there is seen by the overlay in the next frame. GreetingMenu
 * reports through Diary with what a screen was opened.
 */
using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>What the main overlay shows, and where its buttons lead.</summary>
public sealed class OverlayTests : MenuTest
{
    private static MainChrom Overlay => MenuMgr.Instance.mainChrom!;
    private static HashObject Seed => GameMain.Instance.getSeed();

    /// <summary>
    /// The clock is set before the city is settled, so that times in the tests can be counted from
    /// 1000: an end at 1059 leaves 59 seconds. The overlay is initialised before it is pushed, and
    /// the closing Settle() lets the push finish before a test looks at anything.
    /// </summary>
    private void Show(string changes = "{}")
    {
        GameMain.unixtime = 1000;
        SampleCity.Settle(changes);
        Menus.InitMainMenu();
        Overlay.Init();
        Menus.PushMenu("MainChrom", null, "trans_immediate");
        Settle();
    }

    /// <summary>
    /// Amounts are stored 3600 times as large as they are shown: 7200000 appears as "2.00k" and
    /// 3600000 as "1.00k". The level is put in by Replace because the JSON is full of braces, and
    /// in the invariant culture so that the machine's settings cannot change the digits.
    /// </summary>
    private static string Castle(int level) =>
        """{"buildings": {"city0": {"pos0": ["0", "LEVEL", "0", "9001"]}}, "resources": {"city0": {"rec1": [7200000], "rec7": [3600000]}}}""".Replace(
            "LEVEL", level.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// Both cases hold the same stored amount, so the castle level alone decides: 21 still gives
    /// dashes, 22 gives the number.
    /// </summary>
    [Theory]
    [InlineData(21, "--")]
    [InlineData(22, "1.00k")]
    public void CarmotIsCountedFromACastleLevelOn(int castle, string shown)
    {
        Show(Castle(castle));
        Assert.Equal(shown, Overlay.roziri!.txt);
    }

    /// <summary>He could found a city, too, and its button blinks.</summary>
    [Fact]
    public void TheWarningOfAnAttackOnAnotherCityGoesWithTheAttack()
    {
        Show("""{"player": {"userId": 1, "name": "Rowan", "title": 90}, "cityReleaseTime": {"city2": 1}}""");
        CityQueue.instance.CheckNewCtiyRequirement();
        // This holds through both passes below. Without it, a sign that disappears in the second
        // pass would not prove that the chance to found a city leaves citiesNote hidden.
        Assert.True(CityQueue.instance.ReachNewCityLevel());
        // The attack comes first and its end second, so that the second pass sees a sign being
        // taken away and not one that was never there.
        foreach (var attacked in (bool[])[true, false])
        {
            CityQueue.instance.NotifyAttack = attacked;
            Menus.sendNotification(Constant.Notice.ATTACKINFO, null);
            Assert.Equal(attacked, Overlay.citiesNote!.visible);
        }
    }

    /// <summary>The window may change while a page is open. What stands out there is the overlay's, and the place that it left the scene's.</summary>
    [Fact]
    public void SignsFollowTheEdgesOfTheWindow()
    {
        Show();
        // Drawn is what Place() searches, so recording has to be on before the frame that is
        // measured.
        Stage.Gui!.Recording = true;
        Player.Frame();
        var (troops, bar) = (Place(Datas.getArString("Common.Troops")), Place(Datas.getArString("Common.Chat")));
        var (quests, attack) = (Overlay.btnStatePopup!.rect, Overlay.buffObj!.iconAttack!.rect);
        Menus.PushMenu("ChromeOrganizerMenu", null, "trans_zoomComp");
        Settle();
        // The window doubles in width while another menu lies on top, from 640 to 1280 at the same
        // height. That adds (1280 - 640) / 2 = 320 on either side, which the overlay has to take
        // up once it is back in front.
        Stage.Window = Fit.Into(1280, 960).Window;
        Player.Frame();
        Menus.PopMenu("");
        for (var i = 0; i < 60; i++) Player.Frame();
        Assert.Equal(troops.X + 320, Place(Datas.getArString("Common.Troops")).X, 1f);
        // The quest and attack signs go to the left edge, the troops button to the right one.
        // Their rects are in layout units, where the 320 of the drawn picture count as 360, a
        // factor of 1.125.
        Assert.Equal(quests.X - 360, Overlay.btnStatePopup.rect.X, 1f);      // in the layout's units
        Assert.Equal(attack.X - 360, Overlay.buffObj.iconAttack.rect.X, 1f);
        // The chat bar belongs to the middle and must not move at all, hence the exact comparison.
        Assert.Equal(bar, Place(Datas.getArString("Common.Chat")));
        // isHitUI counts heights from the bottom and drawn areas count them from the top, so Y is
        // turned over with 960 - Y. The button must be hit at its new place and, in the next line,
        // no longer at its old one, where a click belongs to the city.
        Assert.True(Overlay.isHitUI(new(troops.Center.X + 320, 960 - troops.Center.Y)));
        Assert.False(Overlay.isHitUI(new(troops.Center.X, 960 - troops.Center.Y)));
        Press(Datas.getArString("Common.Troops"));
        Assert.Same(Overlay.trainList, Overlay.myCurProgressList);
        // Back at the first width the button must stand exactly where it began, so shifts may not
        // add up from one change to the next.
        Stage.Window = Fit.Into(640, 960).Window;
        Player.Frame();
        Assert.Equal(troops, Place(Datas.getArString("Common.Troops")));

        // Takes the first drawing whose text matches exactly, and throws if there is none, so a
        // sign that is missing fails the test as well.
        RectF Place(string text) => Stage.Gui.Drawn.First(it => it.Text == text).Area;
    }

    [Fact]
    public void APopUpGrowsOutOfItsSignBesideThePicture()
    {
        Show();
        Stage.Gui!.Recording = true;
        Stage.Window = Fit.Into(1920, 1080).Window;
        Player.Frame();
        Overlay.OpenStatePopupDialog();
        var title = Datas.getArString("IconOrganize.PageTitle");
        // Stops at the first frame that draws the title, because the place where the window starts
        // is what matters and it moves while growing. If twelve frames bring no title, the
        // assertion below fails.
        for (var i = 0; i < 12 && !Stage.Gui.Drawn.Any(it => it.Text == title); i++) Player.Frame();        // the window grows dark first
        // The picture begins at x = 0, so a title whose right edge is negative lies wholly in the
        // strip to the left of it.
        Assert.Contains(Stage.Gui.Drawn, it => it.Text == title && it.Area.Right < 0);
    }

    /// <summary>A second click on a cross, or an answer that comes late, closes what is no longer there.</summary>
    [Fact]
    public void TheOverlayStaysWhateverIsClosedTwice()
    {
        Show();
        Menus.PushMenu("ChromeOrganizerMenu", null, "trans_zoomComp");
        // The first call closes the organizer. The other two find just the overlay, which has to
        // remain the current menu and stay enabled.
        for (var i = 0; i < 3; i++) Menus.PopMenu("");
        for (var i = 0; i < 30; i++) Player.Frame();
        Settle();
        Assert.Equal("MainChrom", Menus.GetCurMenuName());
        Assert.False(Overlay.disabled);
    }

    /// <summary>Another city brings a layout of its own, in which the list has no room at first.</summary>
    [Fact]
    public void RunningWorksStayInSightInAnotherCity()
    {
        Show();
        Overlay.AddBuildProgress(SampleCity.Work(3, 13, 3, 2));
        Player.Frame();
        Assert.True(Overlay.myCurProgressList!.rect.Height > 0);
        // Lays the overlay out again, as another city does. The list may be without height right
        // after this, but has to be open again within three frames although no job was added.
        Overlay.priv_initLayout();
        for (var i = 0; i < 3; i++) Player.Frame();
        Assert.True(Overlay.myCurProgressList.rect.Height > 0);
    }

    [Fact]
    public void AnUrgentNoticeStandsInAnotherCityToo()
    {
        Show("""{"chatSales": {"n1": {"saleId": 1, "title": "The dam breaks", "urgent": 1}}}""");
        ChatNotices.Instance.InitChatNotices();
        Stage.Gui!.Recording = true;
        // The first pass looks at the layout from Show(), then lays the overlay out anew; the
        // second pass checks that the notice is drawn there too, without another call of
        // InitChatNotices().
        for (var i = 0; i < 2; i++)
        {
            for (var frame = 0; frame < 3; frame++) Player.Frame();
            Assert.Contains(Stage.Gui.Drawn, it => it.Text == "The dam breaks");
            Overlay.priv_initLayout();
        }
    }

    /// <summary>What is drawn before its first frame must not be the map's, nor without numbers.</summary>
    [Fact]
    public void TheFirstPictureIsComplete()
    {
        // The steps of Show() are repeated here without its closing Settle(), since that would
        // hide the fault looked for: the values are read straight after the push, with no frame in
        // between.
        SampleCity.Settle(Castle(5));
        Menus.InitMainMenu();
        Overlay.Init();
        Menus.PushMenu("MainChrom", null, "trans_immediate");
        Assert.Equal(("2.00k", false), (Overlay.food!.txt, Overlay.MarchSearchBtn!.visible));
    }

    /// <summary>Merging worlds and the tournament's board, in the city and over the map: each has a place of its own, and both lead somewhere.</summary>
    [Theory]
    [InlineData(GameMain.CITY_SCENCE_LEVEL)]
    [InlineData(GameMain.WORLD_SCENCE_LEVEL)]
    public void EventsAreInReachOverEveryScene(int scene)
    {
        Show("""{"serverMerge": {"isOpened": 1}, "worldmap": {"available": 1}}""");
        // The scene is switched under an open overlay, and the frames below let it rearrange its
        // buttons.
        GameMain.Instance.curScenceLevel = scene;
        Stage.Gui!.Recording = true;
        for (var i = 0; i < 3; i++) Player.Frame();
        // Counts drawn buttons that react to a click. MarchSearchBtn is one of them in some scene
        // but no event, so it is left out and two have to remain.
        var entries = Stage.Gui.Drawn.Where(drawn => drawn.Widget is SimpleButton { OnClick: not null } button && button != Overlay.MarchSearchBtn).ToList();
        Assert.Equal(2, entries.Count);
        Assert.False(entries[0].Area.Overlaps(entries[1].Area));
        // Y grows downwards, so MaxBy picks the lower of the two entries. Its click has to end in
        // a floating message, which shows that it is not dead.
        Player.Click(entries.MaxBy(entry => entry.Area.Y).Area.Center);
        Assert.Equal(Datas.getArString("PVP.Battle_FailToaster"), Menus.floatMessage!.txt);
    }

    /// <summary>His page leads on to what the rank gives.</summary>
    [Theory]
    [InlineData(21)]
    [InlineData(22)]
    public void TheCrownOpensTheRulersPage(int castle)
    {
        // TrimEnd takes off all three closing braces of Castle(). The first two that are added
        // close "city0" and "resources" again, the new keys follow at the top level, and the last
        // two close "vip" and the whole.
        Show(Castle(castle).TrimEnd('}') + """}}, "vipOpened": 1, "vip": {"vipLevel": 77}}""");
        Press("77");
        Assert.Equal("PlayerInfo", Menus.GetCurMenuName());
    }

    [Fact]
    public void CountersAndNamesFollowThePlayersState()
    {
        Show(Castle(5));
        Assert.Equal("2.00k", Overlay.food!.txt);
        // The bonus ends at 1001 and the clock stands at 1000, so it is still running and the food
        // counter is coloured. The new values reach the labels with the next frame, not at once.
        Seed.Make("bonus", "bC3400", "bT3401").Value = 1001;
        Seed.Make("player", "might").Value = 12_400_000;
        Seed.Make("cities", "a0", "a1").Value = "A city with a name that nobody can read";
        Player.Frame();
        Assert.Equal(("<color=#4AA731>2.00k</color>", "Might: 12.4m"), (Overlay.food.txt, Overlay.might!.txt));
        Assert.EndsWith("...", Overlay.cityName!.txt);
        // At 1001 the end is reached, not passed, and the colour is gone already: a bonus counts
        // while the time is below its end.
        GameMain.unixtime = 1001;
        Player.Frame();
        Assert.Equal("2.00k", Overlay.food.txt);
    }

    /// <summary>News come every half minute.</summary>
    [Fact]
    public void NewsLeaveTheRowOfFeaturesWhereItIs()
    {
        Show();
        Overlay.chromBtnsScroll!.MoveToBottom();
        var place = Overlay.chromBtnsScroll.getCurOffSet();
        Overlay.UpdateChromeButtonScrolls();
        // The offset has to be negative as well as unchanged. A row too short to scroll would stay
        // at 0 and pass without proving anything.
        Assert.Equal((true, place), (place < 0, Overlay.chromBtnsScroll.getCurOffSet()));
    }

    /// <summary>It is painted a last time while the game begins anew.</summary>
    [Fact]
    public void TheOverlayOutlivesTheMenus()
    {
        Show();
        // Leaves sorting to be done by the next frame, which then runs after MenuMgr.free(). There
        // is nothing to compare: the frame itself has to get through.
        Overlay.setNeedResort(true);
        MenuMgr.free();
        Player.Frame();
    }

    /// <summary>
    /// The clock stands at 1000. An end at 1000 is over already, one at 1059 leaves "59s", and a
    /// wheelid of -1 hides the button even though time is left. A colour that cannot be read does
    /// not keep the wheel away.
    /// </summary>
    [Theory]
    [InlineData("""{"endtime": 1000, "wheelid": 3}""", false, "")]
    [InlineData("""{"endtime": 1059, "wheelid": 3, "backcolor": "#nonsense"}""", true, "59s")]
    [InlineData("""{"endtime": 1059, "wheelid": -1}""", false, "")]
    public void TheWheelStaysUntilItsEnd(string wheel, bool open, string left)
    {
        Show();
        Overlay.SetWheelGameInfo(JSONParse.ParseStatic(wheel));
        Player.Frame();
        Assert.Equal((open, left), (Overlay.btnWheelGame!.visible, Overlay.lbWheelGameLessTime!.txt));
        // With the clock at the end itself nothing is left, so the button goes without new wheel
        // data.
        GameMain.unixtime = 1059;
        Player.Frame();
        Assert.False(Overlay.btnWheelGame.visible);
    }

    [Fact]
    public void AScreenThatDoesNotExistLeavesThePlayerWhereHeIs()
    {
        Show();
        Menus.PushMenu("NobodyHasBuiltThis", null);
        Player.Frame();
        // The player stays on the overlay and gets a message, while the name of the screen goes to
        // Faults, which is read before Forgive() is called.
        Assert.Equal(("MainChrom", Datas.getArString("Common.ComingSoon")), (Menus.GetCurMenuName(), Menus.floatMessage!.txt));
        Assert.Contains("NobodyHasBuiltThis", Faults);
        Forgive();
    }

    [Fact]
    public void AnAllianceNeedsAnEmbassyInSomeCity()
    {
        Show();
        Press(Datas.getArString("MainChrome.AllianceTab_Title"));
        // The reason appears in the error dialog, and the empty floating message makes sure that
        // the player is not told twice.
        Assert.Equal((Datas.getArString("Alliance.BuildAnEmbassy"), ""), (ErrorMgr.Instance.m_errorDialog.errorMsg!.txt, Menus.floatMessage!.txt));
    }

    [Fact]
    public void ThePanelOfAllFeaturesLeadsWhereTheRowDoes()
    {
        Show("""{"pveOpened": 1}""");
        Menus.PushMenu("MainChromPopUpMenu", null, "trans_immediate");
        Settle();
        Press(Datas.getArString("Common.Research"));
        // The press starts a change of menus, and the current name is reliable after that has
        // settled.
        Settle();
        Assert.Equal("AcademyBuilding", Menus.GetCurMenuName());
    }

    [Theory]
    [InlineData(90, 40)]
    [InlineData(-200, 40)]          // a wide window shows the land there
    [InlineData(800, 900)]
    public void AClickBesideThePanelOfAllFeaturesPutsItAway(float x, float y)
    {
        Show();
        Menus.PushMenu("MainChromPopUpMenu", null, "trans_immediate");
        Settle();
        Player.Click(new(x, y));
        Settle();
        Assert.Equal("MainChrom", Menus.GetCurMenuName());
    }

    /// <summary>Half a button at the edge tells that there are more.</summary>
    [Theory]
    [InlineData(470, 100, 9, 6)]        // four and a half, three gaps
    [InlineData(430, 100, 9, 40)]       // three and a half, two gaps
    [InlineData(470, 100, 4, 23)]       // all four
    [InlineData(450, 100, 9, null)]     // it is so already
    [InlineData(150, 100, 9, null)]
    public void ButtonsAreSpacedSoThatHalfOfOneShows(float width, float button, int count, int? gap) => Assert.Equal(gap, MainChrom.Spacing(width, button, count));

    /// <summary>
    /// A stored type of 3 is handed to the dialog as 2, and of four buttons three arrive. Type 0
    /// opens nothing, nor does type 3 while playerMigrateStatus is 1. Where "tos" is present too,
    /// the terms alone are shown.
    /// </summary>
    [Theory]
    [InlineData("""{"loginPopUp": {"type": 3, "title": "News", "button": {"a0": {"a1": "A"}, "a1": {"a1": "B"}, "a2": {"a1": "C"}, "a3": {"a1": "D"}}}}""", "StartupPopDialog 2 News ABC")]
    [InlineData("""{"loginPopUp": {"type": 0, "title": "News"}}""", "")]
    [InlineData("""{"loginPopUp": {"type": 3, "title": "News"}, "playerMigrateStatus": {"status": 1}}""", "")]
    [InlineData("""{"loginPopUp": {"type": 3, "title": "News"}, "playerMigrateStatus": {"status": 0}}""", "StartupPopDialog 2 News ")]
    [InlineData("""{"tos": {"accept": "x.php"}, "loginPopUp": {"type": 3}}""", "TosPopDialog 0 Terms of service Common.Accept_buttonTos.PriPolicyTos.TermOfUse")]
    public void WhoLogsInIsGreeted(string state, string greeting)
    {
        // Both dialogs are replaced by GreetingMenu before Show(), so that the login already finds
        // them; the frames below give the greeting time to open.
        foreach (var name in (string[])["StartupPopDialog", "TosPopDialog"]) Files["Prefabs/menu/" + name] = "<GreetingMenu/>";
        Show(state);
        for (var i = 0; i < 20; i++) Player.Frame();
        Assert.Equal(greeting, Diary.Read());
    }

    [Fact]
    public void WhatOnePlayerCallsHisCityIsNoMarkup()
    {
        // The second entry of a city's array is its name. It has to reach the label unchanged, and
        // RichText has to be off there, or the tags would style the text instead of being shown.
        Show("""{"cities": [[0, "<b>X</b>", 1, 1, 1, 0, 1]]}""");
        Assert.Equal(("<b>X</b>", false), (Overlay.cityName!.txt, Overlay.cityName.mystyle.RichText));
    }

    /// <summary>The list of entries lies over the overlay, and both hear the news.</summary>
    [Fact]
    public void NewsOfMergingWorldsOpenTheirScreenOnce()
    {
        Files["Prefabs/menu/ServerMergeMenu"] = "<GreetingMenu/>";
        Show();
        Menus.PushMenu("ChromeOrganizerMenu", null, "trans_immediate");
        Settle();
        // The overlay and the organizer are both open when this is sent. If both pushed the
        // screen, Diary would hold its name twice.
        Menus.SendNotification("Get_AllServerMergeMsg_OK", null);
        Settle();
        Assert.Equal("ServerMergeMenu", Diary.Read());
    }
}

/// <summary>Writes down with what it is opened.</summary>
public sealed class GreetingMenu : WYXMenu
{
    /// <summary>
    /// Stays empty because a prefab of a bare &lt;GreetingMenu/&gt; has no children to set up.
    /// </summary>
    public override void Init() { }

    /// <summary>
    /// Button texts are joined without separators, so A, B and C read "ABC". Without buttons the
    /// line ends in the space after the title, which the expected texts contain. A parameter of
    /// another kind, or none, leaves the menu's name alone.
    /// </summary>
    public override void OnPush(object? param)
    {
        Diary.Write(param is LoginPopupParam it ? $"{menuName} {it.type} {it.title} {string.Concat(it.btnParams?.Select(button => button.txt) ?? [])}" : menuName);
    }
}

/*
 * Checks that an open page keeps up with the stores, and that a click aimed at one button does not
 * trigger another that has just come to its place. Open and Settle turn a short page name into a
 * menu and a state to suit it, Fill empties or fills the stores, and Said writes down what is
 * drawn. The click tests take a button's place, change the game while the pointer rests there, and
 * click within a few frames, which must order nothing. Several then click again after a pause and
 * expect the order, which proves that the place was live and the first click was held back.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>Stores fill and are emptied while a page tells what something takes: it goes on telling what it would if it were opened now.</summary>
public sealed class OpenPageTests : PlayedScreensTest
{
    /// <summary>
    /// Raw amounts as the seed keeps them, 3,600 for one unit: 90,000,000 are 25,000 in store.
    /// </summary>
    private static readonly Dictionary<string, long> full = new() { ["rec1"] = 90_000_000, ["rec2"] = 90_000_000, ["rec3"] = 60_000_000, ["rec4"] = 45_000_000 };

    /// <summary>
    /// Writes to the seed, has the stores reckoned anew and moves the clock by a second. It draws
    /// no frame, so the caller has to, by Said or Play, before the page can follow.
    /// </summary>
    private static void Fill(bool isFull)
    {
        var seed = GameMain.Instance.getSeed();
        foreach (var (kind, amount) in full) seed.At("resources", "city0", kind, "a0")!.Value = isFull ? amount : 0;
        seed.Make("tech")["tch13"] = new(isFull ? 4 : 1);        // for the recipe
        Resource.Instance.UpdateRecInfo();
        GameMain.unixtime++;
    }

    /// <summary>
    /// Takes a word of this switch, while the calls inside with two arguments go to the base class
    /// and name a menu. An unknown word opens nothing.
    /// </summary>
    private void Open(string page)
    {
        switch (page)
        {
            case "building":
                Open("StandardBuilding", Building.Instance.buildingInfo(2, 5));
                break;
            case "new building":
                Open("CreatBuilding", 7);
                Press("Knights' Hall");
                break;
            case "study":
                // Chosen before the menu is opened, since it is the page on which the menu starts.
                AcademyBuilding.gm_startPageIndex = 1;
                Open("AcademyBuilding", Building.Instance.buildingInfo(5, Constant.Building.ACADEMY));
                ((AcademyBuilding)MenuMgr.Instance.getMenu("AcademyBuilding")!).showTechnologyContent(1);
                break;
            case "technology":
                // The list has to be built before a technology can be looked up in it.
                Technology.Instance.InitTechnologyList();
                Open("TechnologyUpgrate", Technology.Instance.GetTechnologySkillById(1020));
                break;
            case "recipe":
                Open("WorkShopMenu", Building.Instance.buildingInfo(6, Constant.Building.WORKSHOP));
                Press(Text("Common.Crafting"));
                Press("Ruby 4");
                break;
            case "troops":
                Open(nameof(BarrackMenu), Building.Instance.buildingInfo(3, Constant.Building.BARRACKS));
                Press(Text("OpenBarracks.TrainTroops"));
                Press(Text("unitName.u5"));
                break;
        }
        Frames();
    }

    /// <summary>A new ruler, who can't buy what is missing.</summary>
    private static void Settle(string page)
    {
        switch (page)
        {
            case "study": AcademyStates.Settle(AcademyStates.Learned, AcademyStates.NewRuler); break;
            case "technology": TechnologyStates.Settle("""{"queue_technology": {}}"""); break;
            case "recipe": WorkShopStates.Settle("""{"buildings": {"city0": {"pos6": ["16", "9", "6", "9007"]}}}"""); break;
            case "troops": BarracksStates.Settle(14); break;
            default: SampleCity.Settle(AcademyStates.NewRuler); break;
        }
    }

    [Theory]
    [InlineData("building")]
    [InlineData("new building")]
    [InlineData("study")]
    [InlineData("technology")]
    [InlineData("recipe")]
    [InlineData("troops")]
    public void AnOpenPageFollowsTheStores(string page)
    {
        Settle(page);
        var seen = new Dictionary<bool, string>();
        // First the page is opened afresh with empty and with full stores, to learn what it says
        // in either case.
        foreach (var isFull in (bool[])[false, true])
        {
            Fill(isFull);
            Open(page);
            seen[isFull] = Said();
            MenuMgr.Instance.PopMenu("");
            Frames();
        }
        // If both texts were the same, the comparison below would prove nothing.
        Assert.NotEqual(seen[false], seen[true]);
        // Opened once, while the stores are still full from the loop above. It then has to follow
        // them down to empty and up again without being reopened.
        Open(page);
        foreach (var isFull in (bool[])[false, true])
        {
            Fill(isFull);
            Assert.Equal(seen[isFull], Said());
        }
    }

    /// <summary>The page stays, and offers the next level in the same place at another price.</summary>
    [Theory]
    [InlineData("building", "ModalBuild.InstantBuild", "construct.php")]
    [InlineData("study", "OpenAcademy.InstantResearch", "research.php")]
    [InlineData("technology", "OpenAcademy.InstantResearch", "technology.php")]
    public void TheSecondOfTwoClicksBuysNoSecondLevel(string page, string button, string order)
    {
        if (page == "study") AcademyStates.Settle(AcademyStates.Learned);
        else if (page == "technology") TechnologyStates.Settle("""{"queue_technology": {}}""");
        else SampleCity.Settle("""{"buyUpgradRateBuilding": 0.5}""");
        Server.Answer = _ => """{"ok":true,"buildingId":"9020"}""";
        Open(page);
        // The place is taken once, before the first click. The page keeps its layout, so the
        // second click would fall on the offer for the next level.
        var place = Stage.Gui!.Drawn.Last(it => it.Text == Text(button)).Area.Center;
        var click = FormattableString.Invariant($"click {place.X:0},{place.Y:0}");
        // 25 frames apart counts as a double click, and one order goes out.
        Play($"{click} frames 25 {click} frames 60");
        Assert.Single(Requests, order);
        // After the 60 frames of rest the same place sells again, so the missing second order was
        // not due to a missing button.
        Play(click);
        Assert.Equal(2, Requests.Count(request => request == order));
    }

    /// <summary>The work ends under his hand, and the next level is offered in that place: by the builders, or at once and for gems.</summary>
    [Theory]
    [InlineData("building", "Common.Cancel", "construct.php")]
    [InlineData("building", "Common.Speedup", "construct.php")]
    [InlineData("study", "Common.Speedup", "research.php")]
    public void WhoHurriesOrCallsOffTheLastSecondOrdersNoNextLevel(string page, string button, string order)
    {
        if (page == "study") AcademyStates.Settle(AcademyStates.Learned, AcademyStates.Study(0, 1, 4));
        else SampleCity.Settle("""{"buyUpgradRateBuilding": 0.5}""");
        if (page == "building") SampleCity.Work(2, 5, 5, 4);
        Open(page);
        var place = Stage.Gui!.Drawn.Last(it => it.Text == Text(button)).Area.Center;
        var at = FormattableString.Invariant($"{place.X:0},{place.Y:0}");
        // The pointer is there before the change, as with a player who is about to press.
        Play($"move {at}");
        if (page == "building") BuildingQueueMgr.instance.cancel(0);
        else Research.Instance.getItemAtQueue(0, 0)!.endTime = GameMain.unixtime;
        GameMain.unixtime++;
        BuildingQueueMgr.instance.update();
        Research.Instance.updateQueue();
        // Three frames are enough for the new button to be drawn, but too few for the player to
        // have meant it.
        Play($"frames 3 click {at} frames 60");
        Assert.DoesNotContain(order, Requests);
        Play($"click {at}");
        Assert.Contains(order, Requests);
    }

    /// <summary>His stores are plundered, and the same place asks gems for the goods, too.</summary>
    [Theory]
    [InlineData("building", "ModalBuild.InstantBuild", "construct.php")]
    [InlineData("study", "OpenAcademy.InstantResearch", "research.php")]
    [InlineData("technology", "OpenAcademy.InstantResearch", "technology.php")]
    public void WhoBuysTheTimePaysForNoGoods(string page, string button, string order)
    {
        if (page == "study") AcademyStates.Settle(AcademyStates.Learned);
        else if (page == "technology") TechnologyStates.Settle("""{"queue_technology": {}}""");
        else SampleCity.Settle("""{"buyUpgradRateBuilding": 0.5}""");
        SpeedUp.SetSpeedUpIsOpenHint(true);
        Open(page);
        var place = Stage.Gui!.Drawn.Last(it => it.Text == Text(button)).Area.Center;
        var at = FormattableString.Invariant($"{place.X:0},{place.Y:0}");
        Play($"move {at}");
        // The price rises under the pointer, from time alone to time and goods. The click three
        // frames later was meant for the old price and must not buy at the new one.
        Fill(false);
        Play($"frames 3 click {at} frames 60");
        Assert.DoesNotContain(order, Requests);
    }

    /// <summary>His castle is ready while his hand rests on the grey button: that moves aside, and the one that buys comes there.</summary>
    [Theory]
    [InlineData("building", "ModalBuild.ManualUpgrade")]
    [InlineData("new building", "ModalBuild.ManualBuild")]
    public void WhoWaitsUntilItCanBeBuiltBuysNothing(string page, string button)
    {
        // Keeps hold of the value in the seed itself, so that setting it later changes the
        // castle's level for the open page.
        var castle = SampleCity.Settle("""{"buyUpgradRateBuilding": 0.5}""").At("buildings", "city0", "pos0", "a1")!;
        castle.Value = 0;
        Open(page);
        var place = Stage.Gui!.Drawn.Last(it => it.Text == Text(button)).Area.Center;
        var at = FormattableString.Invariant($"{place.X:0},{place.Y:0}");
        Play($"move {at}");
        castle.Value = 10;
        GameMain.unixtime++;
        // The third tap comes more than 70 frames after the change and is still ignored, although
        // 60 quiet frames are enough for the one below. The wait therefore counts from the last
        // tap and not from the change.
        Play($"frames 3 click {at} frames 35 click {at} frames 35 click {at} frames 60");       // he taps on
        Assert.DoesNotContain("construct.php", Requests);
        Play($"click {at}");
        Assert.Contains("construct.php", Requests);
    }

    /// <summary>The one before is ready while his hand rests on "Research": half of that place belongs to the button that buys.</summary>
    [Fact]
    public void WhoWaitsForTheTechnologyBeforeBuysNothing()
    {
        TechnologyStates.Settle();
        Open("technology");
        var place = Stage.Gui!.Drawn.Last(it => it.Text == Text("Common.Research")).Area;
        // Near the right edge and not in the middle, since it is this half of the wide button that
        // the buying one takes over.
        var at = FormattableString.Invariant($"{place.Right - 30:0},{place.Center.Y:0}");
        Play($"move {at}");
        // With nothing in the queue the technology can be studied, and the buttons change places.
        TechnologyStates.Settle("""{"queue_technology": {}}""");
        GameMain.unixtime++;
        Play($"frames 3 click {at} frames 60");
        Assert.DoesNotContain("technology.php", Requests);
        Play($"click {at}");
        Assert.Contains("technology.php", Requests);
    }

    /// <summary>There was enough for them before the raid, or too little already.</summary>
    [Theory]
    [InlineData(10)]
    [InlineData(900)]
    public void WhoHealsAtOncePaysForNoGoods(int wounded)
    {
        HospitalStates.Settle("""{"hospital_data": {"c0": {"unit8": 900} } }""");
        SpeedUp.SetSpeedUpIsOpenHint(true);
        Open("HospitalHealPopMenu", 0);
        ((ChooseTroopsMenu)MenuMgr.Instance.getMenu(Top)!).Choose(row => wounded);
        Frames();
        var place = Stage.Gui!.Drawn.Last(it => it.Text == Text("Hospital.InstantHealbutton")).Area.Center;
        var at = FormattableString.Invariant($"{place.X:0},{place.Y:0}");
        Play($"move {at}");
        Fill(false);
        Play($"frames 3 click {at} frames 60");
        Assert.DoesNotContain("hospitalCure.php", Requests);
        // By now the new price has been in view for 60 frames, so this click accepts it.
        Play($"click {at}");
        Assert.Contains("hospitalCure.php", Requests);
    }

    /// <summary>The second half of a double click on what closes a window hits nothing below it. Who clicks again later does.</summary>
    [Fact]
    public void TheSecondOfTwoClicksOnACrossUsesNothingBelow()
    {
        SampleCity.Settle();
        Open("SpeedUpMenu", SampleCity.Work(2, 5, 5, 4));
        Frames();
        var place = Stage.Gui!.Drawn.Last(it => it.Text == "Use").Area.Center;
        var click = FormattableString.Invariant($"click {place.X:0},{place.Y:0}");
        MenuMgr.Instance.PushMenu("SpeedUpMenu4MarchHelp", new MarchHelpOffer(GameMain.unixtime - 300, GameMain.unixtime + 900), "trans_zoomComp");
        Frames();
        // Its cross lies just there.
        var popup = (SpeedUpMenu4MarchHelp)MenuMgr.Instance.getMenu("SpeedUpMenu4MarchHelp")!;
        var cross = Stage.Gui!.Drawn.First(it => it.Widget == popup.btnClose).Area.Center;
        // The rect is moved by the distance between the two centres on the screen, so it does not
        // matter from where the pop-up measures its own places.
        popup.btnClose!.rect.X += place.X - cross.X;
        popup.btnClose.rect.Y += place.Y - cross.Y;
        Frames(2);
        // The first click closes the pop-up, which the check of Top confirms. The second, 22
        // frames later, falls on "Use" and must not spend anything.
        Play($"{click} frames 22 {click} frames 30");
        Assert.Equal("SpeedUpMenu", Top);
        Assert.DoesNotContain("speedupConstruction.php", Requests);
        Play($"frames 30 {click} frames 60");
        Assert.Contains("speedupConstruction.php", Requests);
    }

    /// <summary>The hourglasses that come lie just where he has pressed.</summary>
    [Fact]
    public void TheSecondOfTwoClicksOnSpeedUpUsesNoHourglass()
    {
        SampleCity.Settle();
        SampleCity.Work(2, 5, 5, 4);
        Open("building");
        var place = Stage.Gui!.Drawn.Last(it => it.Text == Text("Common.Speedup")).Area.Center;
        // Several pauses, so that the second click meets the menu at different moments of its
        // opening. The menu is closed after each round to bring the first button back to its
        // place.
        foreach (var pause in new[] { 20, 25, 30, 35, 45 })
        {
            Play(FormattableString.Invariant($"click {place.X:0},{place.Y:0} frames {pause} click {place.X:0},{place.Y:0} frames 60"));
            Assert.Equal("SpeedUpMenu", Top);
            Assert.DoesNotContain("speedupConstruction.php", Requests);
            MenuMgr.Instance.PopMenu("SpeedUpMenu");
            Frames();
        }
    }

    /// <summary>The page that opens has a button just there.</summary>
    [Fact]
    public void TheSecondOfTwoClicksThatOpenAPageUsesNothingThere()
    {
        SampleCity.Settle();
        // The null selects the base class's Open. With one argument the word would go to the
        // switch above and open nothing.
        Open("ResourceMenu", null);
        var buttons = Stage.Gui!.Drawn.Where(it => it.Text == Text("Common.Boost")).Select(it => it.Area.Center).ToList();
        foreach (var place in buttons)
        {
            var click = FormattableString.Invariant($"click {place.X:0},{place.Y:0}");
            // The third click comes 30 frames after the first, when the page may have arrived, and
            // must not press what lies there either.
            Play($"{click} frames 12 {click} frames 18 {click}");       // the second one hits nothing, as the page is on its way
            Assert.Equal("BoostResource", Top);
            // Shows whether this place has a button at all. If the dialog comes up, the silence
            // before it meant something and the test is done; otherwise the next place is tried.
            Play(click);
            if (Top == "SpeedUpDialog") return;        // it asks whether so many gems are to go
            MenuMgr.Instance.PopMenu("BoostResource");
            Frames();
        }
        // Without a button under one of the places, the clicks above would have passed for no
        // reason.
        Assert.Fail("Nothing lies there.");
    }

    /// <summary>With the buttons that can't be pressed in brackets.</summary>
    private string Said()
    {
        MenuMgr.Instance.mainChrom!.SetVisible(false);      // its counters are seen round a pop-up
        Frames();
        return string.Join('\n', Stage.Gui!.Drawn.Where(it => it.Text.Length > 0).Select(it => it.Widget is Button { disabled: true } ? $"({it.Text})" : it.Text));
    }

    /// <summary>The list is longer than its place.</summary>
    [Fact]
    public void ItsListStaysWhereThePlayerHasScrolledIt()
    {
        SampleCity.Settle();
        Open("new building");
        var needs = ((CreatBuilding)MenuMgr.Instance.getMenu("CreatBuilding")!).st2_requirecon;
        // Two rows high, so that the list has to scroll; the rows per page are worked out again
        // from the new height before the offset is set.
        needs.scroll!.rect.Height = needs.scroll.rowDist * 2;
        needs.scroll.SetRow_Col_PerPage();
        needs.scroll.SetOffSet(-40);
        var before = Said();
        Fill(false);
        // The text has to differ first: an offset kept by a list that was not refreshed would say
        // nothing.
        Assert.NotEqual(before, Said());
        Assert.Equal(-40, needs.scroll.GetOffset());
    }
}

/*
 * Plays the flame screens with a simulated pointer against a fake server. The constructor puts
 * MainChrom at the bottom, gives the player six embers and one oil, and selects a hero with two
 * fires lit; the tests reckon with just these amounts. Open pushes a sheet for one place, Press
 * clicks on a text, and both run enough frames for menus and answers to finish before anything is
 * checked. The last test leaves the menus aside and looks at the scene itself.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The mountain of flames and what opens over it.</summary>
public sealed class FlameScreenTests : NetTest
{
    private const int Ember = 6042, Oil = 6043;

    private readonly Pointer player;
    private readonly HeroDestinyFlameManager flame;

    public FlameScreenTests()
    {
        MenuMgr.Instance.InitMainMenu();
        MenuMgr.Instance.InitInGameMenu();
        GameMain.unixtime = 1_000_000;
        player = new(Stage, 0.02f);
        Stage.Gui!.Recording = true;
        // Pushed without a lasting transition and before any sheet, so that closing a sheet brings
        // this name back as the current menu.
        MenuMgr.Instance.PushMenu("MainChrom", null, "trans_immediate");
        SampleHeroes.Settle();
        SampleCity.Read<GDS_HeroDestinyFlame>();
        SampleCity.Read<GDS_HeroDestinyFlameBuff>();
        // Six embers are exactly what lighting place 3 uses up, and the single oil leaves five
        // missing where six are needed.
        MyItems.Instance.AddItem(Ember, 6);
        MyItems.Instance.AddItem(Oil, 1);
        flame = HeroDestinyFlameManager.GetInstance();
        flame.currentSelectedHeroInfo = SampleHeroes.Of(301);
        // Places 1 and 2 burn. Of the second's buffs 203 is locked (_1) and 501 is open (_0),
        // which decides the cost of drawing and the state of the rows.
        flame.CurrentHeroFlameStateData =
            JSONParse.ParseStatic("""{"destinyflame":2,"refreshcount":0,"refreshtotalcount":10,"flame1":"101_0","flame2":"203_1,501_0","skill1":"0"}""");
    }

    /// <summary>
    /// Takes the key of a text, not the text, so the tests hold in any language the strings are
    /// loaded in.
    /// </summary>
    private void Press(string key)
    {
        player.ClickOn(Datas.getArString(key));
        Frames();
    }

    private void Frames()
    {
        // Ninety frames at 0.02 are 1.8 seconds, meant to outlast the opening and closing of a
        // menu; checks made sooner could meet one halfway.
        for (var n = 0; n < 90; n++) player.Frame();
    }

    /// <summary>
    /// The sheet learns from the FlamePlace which place it serves, and the skill is derived from
    /// that place so that the two can't disagree.
    /// </summary>
    private void Open(string menu, int place)
    {
        MenuMgr.Instance.PushMenu(menu,
            new FlamePlace(place, FlameRules.SkillOfPlace(place), new(120, 280, 400, 360)),
            "trans_zoomComp");
        Frames();
    }

    [Theory]
    [InlineData("HeroDestinyFlamePositionPopMenu", 4, 320)]
    [InlineData("HeroDestinyFlamePositionPopMenu", 4, -200)]        // a wide window shows the mountain there
    [InlineData("HeroDestinyFlameLightPopMenu", 2, 800)]
    public void AClickBesideTheSheetClosesIt(string sheet, int place, int x)
    {
        // Covers a place that doesn't burn yet (4) and one that does (2), as each has its own
        // sheet.
        Open(sheet, place);
        player.Click(new(x, 100));
        Frames();
        Assert.Equal("MainChrom", MenuMgr.Instance.GetCurMenuName());
    }

    [Fact]
    public void TheNextFireIsLitWhenAllIsThere()
    {
        // Gives the same answer to each request. The numbers under heroBasicInfo are told by key:
        // "4" is read back as the crit and "9" as the level.
        Server.Answer =
            _ =>
                """{"ok":true,"heroDestinyFlameDetail":{"destinyflame":3,"flame1":"101_0","flame2":"203_1,501_0","flame3":"302_0"},"heroBasicInfo":{"1":50,"2":60,"3":70,"4":800,"5":16000,"6":9000,"7":1,"8":3,"9":81}}""";
        // With two fires lit only place 3 may come next, so pressing the button at place 4 must
        // not reach the server.
        Open("HeroDestinyFlamePositionPopMenu", 4);
        Press("-Light-");                                        // its turn has not come
        Assert.DoesNotContain(Server.Asked, request => request.Endpoint == "heroDestinyFlame.php");
        MenuMgr.Instance.PopMenu("HeroDestinyFlamePositionPopMenu");
        Frames();
        Open("HeroDestinyFlamePositionPopMenu", 3);
        Press("-Light-");
        Assert.Equal("MainChrom", MenuMgr.Instance.GetCurMenuName());
        var hero = flame.currentSelectedHeroInfo!;
        // The six embers are gone and the hero himself carries the new count, level and crit, not
        // just the flame's state.
        Assert.Equal((0, 3, 2000L, 81, 800), (MyItems.Instance.GetItemCount(Ember), hero.DestinyFlameCount, hero.DestinyFlameBuffTroopLimitBoostCount, hero.Level, hero.Crit));
    }

    /// <summary>On a slow line the player may be at the next hero's flame when the answer about the first one comes.</summary>
    [Fact]
    public void AnAnswerLeavesTheNextHerosFlameAlone()
    {
        // The level is noted before the answer comes, to prove afterwards that it hasn't moved.
        var (first, next) = (flame.currentSelectedHeroInfo!, SampleHeroes.Of(101));
        var level = next.Level;
        flame.currentSelectedHeroInfo = next;
        // Take is told whose answer this is. The first hero gets level 81, while the lit count
        // stays at 2 and not the answer's 1, because the state on show belongs to the other hero.
        Assert.True(flame.Take(first, JSONParse.ParseStatic(
            """{"ok":true,"heroDestinyFlameDetail":{"destinyflame":1,"flame1":"102_0"},"heroBasicInfo":{"1":50,"2":60,"3":70,"4":800,"5":16000,"6":9000,"7":1,"8":3,"9":81}}"""), ""));
        Assert.Equal((81, level, 2), (first.Level, next.Level, flame.GetCurrentHeroFlameLightedCount()));
    }

    /// <summary>Two oils, and four more for the buff that is locked: five are missing.</summary>
    [Fact]
    public void WhatIsMissingIsBoughtOnce()
    {
        // The purchase succeeds and the drawing is refused, so what was bought must still be there
        // at the end.
        Server.Answer = endpoint => endpoint == "heroDestinyFlame.php" ? """{"ok":false,"error_code":5}""" : """{"ok":true}""";
        Open("HeroDestinyFlameBuffRefreshPopMenu", 2);
        // The button names the whole price, so this click also checks the sum: 2 + 4 needed, 1
        // owned, 5 to buy.
        player.ClickOn($"{Datas.getArString("Common.BuyAndUse_button")}: {5 * Shop.Instance.PriceAtOnce(Oil)}");
        Frames();
        Assert.DoesNotContain(Server.Asked, request => request.Endpoint == "buyItemBatch.php");       // so many gems are asked about
        player.ClickOn("Spend");
        Frames();
        Assert.Equal($"iid={Oil} buyitemamount=5", Server.Own("buyItemBatch.php"));
        // One oil owned and five bought make six: the refused drawing has taken none.
        Assert.Equal(6, MyItems.Instance.GetItemCount(Oil));
    }

    /// <summary>On a slow line the page may show another place by the time all is bought.</summary>
    [Fact]
    public void OnlyThePlaceForWhichItWasBoughtIsDrawnAnew()
    {
        // Now five oils are owned and six needed, so just one is bought, and at that price no
        // question comes up before the purchase.
        MyItems.Instance.AddItem(Oil, 4);
        Server.Answer = endpoint =>
        {
            // Switches the open page to place 1 while the purchase is being answered, which is the
            // moment when the page could forget what it was buying for.
            if (endpoint == "buyItemBatch.php") MenuMgr.Instance.getMenu("HeroDestinyFlameBuffRefreshPopMenu")!.OnPush(new FlamePlace(1));
            return """{"ok":true,"heroDestinyFlameDetail":{"destinyflame":2,"flame1":"101_0","flame2":"203_1,501_0"},"heroBasicInfo":{}}""";
        };
        Open("HeroDestinyFlameBuffRefreshPopMenu", 2);
        player.ClickOn($"{Datas.getArString("Common.BuyAndUse_button")}: {Shop.Instance.PriceAtOnce(Oil)}");
        Frames();
        // The drawing still goes to place 2, for which the button was pressed, and uses 5 + 1 = 6
        // oils.
        Assert.Contains("position=2", Server.Own("heroDestinyFlame.php"));
        Assert.Equal((0, "HeroDestinyFlameBuffRefreshPopMenu"), (MyItems.Instance.GetItemCount(Oil), MenuMgr.Instance.GetCurMenuName()));
    }

    /// <summary>The realm would refuse it, after the player has bought what it takes.</summary>
    [Theory]
    [InlineData("203_1,501_1,802_0", true)]
    [InlineData("203_1,501_1,802_1", false)]
    public void WhereAllIsLockedNothingIsDrawn(string buffs, bool draws)
    {
        var place = HeroDestinyFlameManager.GetHeroFlamePositionGDSDataByPositionIndex(2);
        // Makes sure that the tables bear the cases out: the place offers three kinds of buff, so
        // three locked ones leave nothing to draw.
        Assert.Equal(3, place.buffDic.Keys.Select(buff => FlameRules.Kind(GameMain.GdsManager.GetGds<GDS_HeroDestinyFlameBuff>(), buff)).Distinct().Count());
        // Has to be set before the sheet opens. The two cases differ only in the lock of 802: one
        // open buff is enough to allow drawing.
        flame.CurrentHeroFlameStateData = JSONParse.ParseStatic($$"""{"destinyflame":2,"refreshcount":0,"refreshtotalcount":10,"flame1":"101_0","flame2":"{{buffs}}","skill1":"0"}""");
        Open("HeroDestinyFlameLightPopMenu", 2);
        Press("Destinyflame.buff7");
        Assert.Equal(draws ? "HeroDestinyFlameBuffRefreshPopMenu" : "HeroDestinyFlameLightPopMenu", MenuMgr.Instance.GetCurMenuName());
    }

    /// <summary>Each row has a lock of its own: one is opened at once, the other closed after a question.</summary>
    [Fact]
    public void WhatAPlaceGivesIsLockedInItsRow()
    {
        Server.Answer = _ => """{"ok":true,"heroDestinyFlameDetail":{"destinyflame":2,"flame1":"101_0","flame2":"203_0,501_0"}}""";
        Open("HeroDestinyFlameLightPopMenu", 2);
        // The rows are fetched once and used on both sides of the first answer, so the sheet must
        // update these same objects and not put new ones in their place.
        var rows = ((HeroDestinyFlameLightPopMenu)MenuMgr.Instance.getMenu("HeroDestinyFlameLightPopMenu")!).scrollList
            .GetItemLists()
            .Cast<HeroDestinyFlameLighBufftItem>()
            .ToList();
        // Opening a lock sends its request at once, with no question.
        rows[0].unlockBtn.OnClick!();
        Frames();
        Assert.Equal("action=unlockBuff position=2 userHeroId=1301 unlockBuffIds=203", Server.Own("heroDestinyFlame.php"));
        // The answer tells 203 as open, so the row now offers to lock it.
        Assert.True(rows[0].lockBtn.visible);
        // Nothing is sent for the second row until OK is pressed, and then only for 501.
        rows[1].lockBtn.OnClick!();
        Frames();
        Press("Common.OK_Button");
        Assert.Equal("action=lockBuff position=2 userHeroId=1301 lockBuffIds=501", Server.Own("heroDestinyFlame.php"));
    }

    [Fact]
    public void TheSceneShowsWhatBurns()
    {
        var scene = Stage.Load("scenes/HeroDestinyFlame");
        var places = scene.Get<HeroDestinyFlameController>()!.flamePositionLst;
        scene.Get<HeroDestinyFlameController>()!.toFront();
        for (var n = 0; n < 60; n++) player.Frame();
        // Gives one value for each place, in order, telling whether the named child is active. A
        // place without such a child fails the test.
        bool[] Show(string part) => [.. places.Select(place => place.Object.Child(part)!.Active)];
        Assert.Equal([true, true, false, false, false, false], Show("Flame"));
        // Only the next place to be lit has the tip, which with two fires is the third.
        Assert.Equal([false, false, true, false, false, false], Show("LightTip"));
        // The test changes no flame data here: the call alone lights the third line, moves the tip
        // on to place 4 and starts the sound.
        scene.Get<HeroDestinyFlameController>()!.LightDestinyFlamePosition(3);
        for (var n = 0; n < 60; n++) player.Frame();
        Assert.Equal([true, true, true, false, false, false], Show("FlameLine"));
        Assert.Equal([false, false, false, true, false, false], Show("LightTip"));
        Assert.True(scene.Child("LightAudioEffect")!.Active);
    }
}

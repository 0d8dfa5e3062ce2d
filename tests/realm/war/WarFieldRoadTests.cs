using Highmarch.Client;
using Highmarch.Engine;
using Highmarch.Tests;
using static Highmarch.Rules.Constant;

namespace Highmarch.Realm.Tests;

/// <summary>A ruler fights on the field with the mouse: he takes a tile, hurries with a horn, joins a rally and calls his army home. Client and realm agree all along.</summary>
public sealed class WarFieldRoadTests : IDisposable
{
    private readonly TestRealm test = new(options => options with { Demo = true });

    public void Dispose() => test.Dispose();

    [Fact]
    public void ATileIsTakenAndARallyJoined()
    {
        using var game = new RunningGame(test);
        Enter(game);
        var war = GameMain.Ava;
        game.Until("the loading picture", () => GameMain.Instance.IsEnteringWar);
        game.Play(0.5);
        var open = MenuMgr.Instance.getStackNum();
        new Pointer(game.Stage, 1 / 30f).Key(GuiKey.Escape);
        game.Play(0.1);
        Assert.Equal(open, MenuMgr.Instance.getStackNum());         // else a question that nobody sees would lie below the field's overlay
        game.Until("the field", () => MenuMgr.Instance.GetCurMenuName() == "AvaMainChrome" && war.March.GetRallyAttackList().Count > 0 && war.Units.TroopList.Count > 0, 120);
        Assert.All(war.Units.TroopList, troop => Assert.True(troop is { speed: > 0, level: > 0 }));
        game.Play(2);
        Assert.Null(Stage.Current.Find("Loading_ava"));      // it lay in the next loading picture

        var (x, y) = Free(war.Seed);
        GameMain.Instance.SetMarchData(new((x, y), AvaMarchType.ATTACK) { IsAtWar = true });
        Compose();
        game.Until("the march", () => war.March.GetMyMarchList().Exists(march => march.Status == AvaMarchStatus.OUTBOUND));
        var march = war.March.GetMyMarchList().Find(march => march.Status == AvaMarchStatus.OUTBOUND)!;
        Press("Common.Speedup");
        var horns = MyItems.Instance.countForItem(6802);
        ((AvaSpeedUpMenu)MenuMgr.Instance.getMenu("AvaSpeedUpMenu")!).handleItemAction(AvaSpeedUpItem.Use, 6802);
        game.Until("the tile", () => war.March.GetMarchById(march.MarchId)?.Status == AvaMarchStatus.DEFENDING && MenuMgr.Instance.GetCurMenuName() == "AvaMainChrome", 40);
        Assert.Equal((horns - 1, 1), (MyItems.Instance.countForItem(6802), test.Realm.Do(turn => Field.Of(turn, War.BandOf(turn, turn.Player(1)!))!.Holder(WarLand.Number(x, y)))));

        game.Play(2);
        Press("AVA.coop_title");
        Press("AVA.coop_ralllyinfotitle");
        var room = (AvaCoopMenu)MenuMgr.Instance.getMenu("AvaCoopMenu")!;
        var rally = war.RallyShare.Summary[0];
        MenuMgr.Instance.sendNotification(Constant.Notice.AvaCoopInspectRallyDetail, rally.Id);
        game.Play(1);
        Press("Common.HeroJoinButton");
        Compose(1);     // those of the first row are on the tile
        game.Until("the rally", () => war.RallyShare.CurrentDetail?.IsSupportedByMe == true && room.rally.rallyDetail.btnJoin.disabled);
        MenuMgr.Instance.PopMenu("AvaCoopMenu");
        game.Play(1);

        war.March.RequestMarchRecall(march.MarchId);
        game.Until("the way home", () => war.March.GetMarchById(march.MarchId) is null or { Status: AvaMarchStatus.RETURNING });
        Assert.Equal(0, test.Realm.Do(turn => Field.Of(turn, War.BandOf(turn, turn.Player(1)!))!.Holder(WarLand.Number(x, y))));

        GameMain.Instance.searchWorldMap2(40, 40);
        game.Until("one shield over all of the great wonder",
            () => GameMain.Instance.getMapController2()!.Field is { } field && field.At(40, 41).GreatCover && !field.At(40, 40).Cover);
        Assert.Empty(game.Faults);

        // The first knight who is free, and as many of the first kind of troops, below the hero, as may march together.
        void Compose(int row = 0)
        {
            game.Until("the knights", () => MarchDataManager.Instance.generalList.Count > 0);
            game.Play(1.5);
            new Pointer(game.Stage, 1 / 30f).Play("click 60,255 frames 10");
            Next();
            new Pointer(game.Stage, 1 / 30f).Play($"click 550,{283 + 122 * row} frames 10");
            Next();
            Next();
        }

        void Next()
        {
            new Pointer(game.Stage, 1 / 30f).Play("click 320,845 frames 10");
            game.Play(1.5);
        }

        void Press(string key)
        {
            new Pointer(game.Stage, 1 / 30f).ClickOn(Datas.getArString(key));
            game.Play(1.5);
        }
    }

    private static void Enter(RunningGame game)
    {
        game.UntilCity();
        game.Play(3);
        while (MenuMgr.Instance.Top() is { menuName: not "MainChrom" } top)
        {
            MenuMgr.Instance.PopMenu(top.menuName);
            game.Play(1);
        }
        GameMain.Ava.Seed.RequestAvaSeed();
    }

    private static void EnterFromTheCampaign(RunningGame game)
    {
        game.UntilCity();
        game.Play(3);
        GameMain.Instance.GotoCampaignScene();
        game.Until("the campaign", () => MenuMgr.Instance.GetCurMenuName() == "PveMainChromMenu");
        game.Play(3);
        GameMain.Ava.Seed.RequestAvaSeed();
    }

    /// <summary>The campaign's overlay brings the city's back as it goes: that would lie on the field, and take clicks there.</summary>
    [Fact]
    public void WhoComesFromTheCampaignSeesTheFieldAlone()
    {
        using var game = new RunningGame(test);
        EnterFromTheCampaign(game);
        game.Until("the field", () => MenuMgr.Instance.GetCurMenuName() == "AvaMainChrome");
        game.Play(2);
        Assert.False(MenuMgr.Instance.mainChrom!.visible);
        MenuMgr.Instance.getMenu<AvaMainChrome>()!.OnHomeButton();
        game.Until("home", () => MenuMgr.Instance.GetCurMenuName() == "MainChrom" && MenuMgr.Instance.mainChrom.visible);
        Assert.Empty(game.Faults);
    }

    /// <summary>The campaign's overlay has gone when the way begins: without it nothing would lead him away from there.</summary>
    [Fact]
    public void WhoWaitsForTheFieldInVainIsNotLeftInTheCampaign()
    {
        using var game = new RunningGame(test);
        EnterFromTheCampaign(game);
        game.WaitInVain(GameMain.AVA_MINIMAP_LEVEL, isLate: false);
        game.Until("home", () => GameMain.Instance.curSceneLev() == GameMain.CITY_SCENCE_LEVEL);
        Assert.Equal((false, true, "MainChrom"), (GameMain.Instance.TouchForbidden, MenuMgr.Instance.mainChrom!.visible, MenuMgr.Instance.GetCurMenuName()));
        Assert.Empty(game.Faults);
    }

    /// <summary>The drum has sounded, and only the answer was lost: he is not told to try again, and counts one less.</summary>
    [Fact]
    public void WhatWasUsedWithoutAnAnswerIsGone()
    {
        const int drum = WarItems.Drum;
        using var game = new RunningGame(test);
        Enter(game);
        game.Until("the field", () => MenuMgr.Instance.GetCurMenuName() == "AvaMainChrome" && GameMain.Ava.Event.CurStatus == AvaEvent.AvaStatus.Combat, 120);
        Assert.True(GameMain.Ava.Event.LeadsToField);       // so does the tower in his city
        var drums = MyItems.Instance.countForItem(drum);
        test.Realm.Troubles.Make("avaBuffItemUse.php", Trouble.CutShort);
        GameMain.Ava.Inventory.UseItem(drum);
        game.Until("the dialog", () => ErrorMgr.Instance.IsShowError());
        Assert.Equal(Datas.getArString("Error.Network_error"), ErrorMgr.Instance.m_errorDialog.errorMsg!.txt);
        ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
        game.Until("the count", () => MyItems.Instance.countForItem(drum) == drums - 1, 70);
        Assert.Equal(drums - 1, test.Player.Items(drum));
        Assert.Empty(game.Faults);
    }

    /// <summary>He looks at the war room over the field when his alliance puts him out, or somebody else takes him in.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoIsPutOutLeavesTheField(bool joins)
    {
        using var game = new RunningGame(test);
        Enter(game);
        game.Until("the field", () => MenuMgr.Instance.GetCurMenuName() == "AvaMainChrome", 120);
        game.Play(2);
        MenuMgr.Instance.PushMenu("AvaCoopMenu", null);
        game.Play(2);
        test.Realm.Do(turn => Bands.Join(turn, 1, joins ? Enumerable.Range(1, Bands.Count).First(band => band != Bands.Of(turn, 1).Band) : 0));
        game.Until("the city", () => GameMain.Instance.getScenceLevel() == GameMain.CITY_SCENCE_LEVEL, 70);
        game.Until("why", () => ErrorMgr.Instance.IsShowError() && ErrorMgr.Instance.m_errorDialog.errorMsg!.txt == Datas.getArString("AVA.FightsNoMore"), 5);
    }

    /// <summary>His machine slept on the field while the battle ended, and the field was closed.</summary>
    [Theory]
    [InlineData("AvaMainChrome")]
    [InlineData("AvaCoopMenu")]
    [InlineData("AvaStatsMenu")]
    public void WhoSleepsThroughTheEndFindsHimselfInHisCity(string open)
    {
        using var game = new RunningGame(test);
        Enter(game);
        game.Until("the field", () => MenuMgr.Instance.GetCurMenuName() == "AvaMainChrome", 120);
        game.Play(2);
        if (open != "AvaMainChrome") MenuMgr.Instance.PushMenu(open, null);
        game.Play(2);
        test.Clock.Pass(test.Realm.Do(turn => War.Times(turn, 1).Closes) - test.Realm.Now + 1);
        game.Play(0.3);
        GameMain.Instance.searchWorldMap2(40, 40);
        game.Until("the city", () => GameMain.Instance.getScenceLevel() == GameMain.CITY_SCENCE_LEVEL, 70);
        game.Play(10);
        Assert.Empty(game.Faults);
    }

    /// <summary>A report has led him to a tile of the field.</summary>
    [Fact]
    public void AfterTheWarTheMapOpensAtHome()
    {
        using var game = new RunningGame(test);
        Enter(game);
        GameMain.Instance.gotoMap2(30, 31);
        game.Until("the field", () => MenuMgr.Instance.GetCurMenuName() == "AvaMainChrome", 120);
        GameMain.Instance.loadLevel(GameMain.WORLD_SCENCE_LEVEL);
        game.Until("the map", () => GameMain.Instance.curSceneLev() == GameMain.WORLD_SCENCE_LEVEL);
        var home = GameMain.Instance.getCurCityCoor(GameMain.Instance.getCurCityId());
        Assert.Equal(((int)home.X, (int)home.Y), GameMain.Instance.getMapController()!.Middle);
    }

    private (int X, int Y) Free(AvaSeed seed) => test.Realm.Do(turn =>
    {
        var field = Field.Of(turn, War.BandOf(turn, turn.Player(1)!))!;
        return WarLand.Place(Enumerable.Range(1, WarLand.Tiles).Where(tile => field.Kind(tile) == TileType.TILE_TYPE_AVA_PLAIN && field.Holder(tile) == 0)
            .MinBy(tile => Math.Abs(WarLand.Place(tile).X - seed.MyOutPostTileX) + Math.Abs(WarLand.Place(tile).Y - seed.MyOutPostTileY)));
    });
}

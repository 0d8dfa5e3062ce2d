using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>What the screens of the hero house tell while their heroes change.</summary>
public sealed class HeroScreenTests : NetTest
{
    private readonly Pointer player;

    public HeroScreenTests()
    {
        MenuMgr.Instance.InitMainMenu();
        MenuMgr.Instance.InitInGameMenu();
        GameMain.unixtime = 1_000_000;
        player = new(Stage, 0.02f);
        Stage.Gui!.Recording = true;
        MenuMgr.Instance.PushMenu("MainChrom", null, "trans_immediate");
        SampleHeroes.Settle();
        Frames(20);
    }

    private void Frames(int count = 90)
    {
        while (count-- > 0) player.Frame();
    }

    /// <summary>Only who is on his way has tries to lose. Those of the last exploration are over.</summary>
    [Theory]
    [InlineData(HeroExploreStatusType.Ready, false)]
    [InlineData(HeroExploreStatusType.Normal, true)]
    public void WhoCouldStillLookIsAsked(HeroExploreStatusType step, bool isAsked)
    {
        var screen = Explore(step, strength: 3);
        Assert.True(screen.OnBackButton());
        Frames();
        Assert.Equal(isAsked ? "HeroExploreEnd" : "MainChrom", MenuMgr.Instance.GetCurMenuName());
    }

    /// <summary>At first it takes a while until the cave is painted, and behind its empty menu the city would show.</summary>
    [Fact]
    public void HisPageStaysUntilTheCaveIsThere()
    {
        MenuMgr.Instance.PushMenu("HeroMenu", null, "trans_immediate");
        Frames();
        var row = MenuMgr.Instance.getMenu<HeroMenu>()!.heroList.GetItemLists().OfType<HeroItem>().First(item => item.explore is { visible: true, disabled: false });
        row.explore.OnClick!();
        Frames();
        Assert.Equal(("HeroExplore", true), (MenuMgr.Instance.GetCurMenuName(), ShowsPage()));
        MenuMgr.Instance.sendNotification("hero_explore_scene_loaded", null);
        Frames(2);
        Assert.False(ShowsPage());

        bool ShowsPage() => Stage.Gui!.Drawn.Any(shown => shown.Text == Datas.getArString("HeroHouse.ExploreButton"));
    }

    /// <summary>Who has found all is offered no torch for one more look, and may go home unasked.</summary>
    [Theory]
    [InlineData(0, false, "HeroExploreBuy")]
    [InlineData(0, true, "HeroExplore")]
    [InlineData(1, true, "HeroExplore")]
    public void NobodyLooksForMoreThanThereIs(int strength, bool isFound, string then)
    {
        var screen = Explore(HeroExploreStatusType.Normal, strength);
        foreach (var item in HeroManager.Instance.GetHeroExploreItemList()) item.Opened = isFound;
        screen.control.explore[0].OnClick!();
        Frames();
        Assert.Equal(then, MenuMgr.Instance.GetCurMenuName());
        if (!isFound) return;
        screen.OnBackButton();
        Frames();
        Assert.Equal("MainChrom", MenuMgr.Instance.GetCurMenuName());
    }

    private HeroExplore Explore(HeroExploreStatusType step, int strength)
    {
        var hero = SampleHeroes.Of(101);
        var told = new PBMsgInitHeroExplore
        {
            exploreId = 1, userHeroId = hero.Id, strength = strength, status = PBMsgInitHeroExplore.PBMsgHeroStatus.IN_CITY_SLEEP, sleepTime = 60,
        };
        told.itemId.Add(3);
        told.itemCount.Add(1);
        HeroManager.Instance.OnInitHeroExploreOK(told.ToBytes());
        GameMain.Instance.curScenceLevel = GameMain.HERO_EXPLORE_LEVEL;     // the cave itself is not needed
        MenuMgr.Instance.PushMenu("HeroExplore", hero, "trans_immediate");
        Frames(5);
        var screen = MenuMgr.Instance.getMenu<HeroExplore>()!;
        screen.Animation.Clear();
        screen.Begin(step);
        return screen;
    }

    /// <summary>A gift lifts him to the level of a skill: its row looks like those of the others at once.</summary>
    [Fact]
    public void ASkillThatComesIntoForceLooksSo()
    {
        var row = Stage.Objects.Make("menu/HeroDetail")!.Get<HeroDetail>()!.skillItem;
        row.Init();
        var skill = SampleHeroes.Of(103).Skill[0];
        row.SetRowData(skill);
        var before = row.caption.mystyle.Normal.TextColor;
        Assert.Equal(skill.Name, row.caption.txt);          // what he hasn't learned has no level
        skill.Actived = true;
        row.UpdateData();
        Assert.NotEqual(before, row.caption.mystyle.Normal.TextColor);
        Assert.NotEqual(skill.Name, row.caption.txt);
    }

    /// <summary>Who presses again while the realm is slow does not pay a second time.</summary>
    [Fact]
    public void ADressIsPaidOnce()
    {
        Server.Answer = endpoint => endpoint == "heroSkin.php" ? FakeServer.Hangs : """{"ok":true}""";
        var hero = SampleHeroes.Of(201);
        var dress = hero.SkinInfo.Single(skin => skin.SkinId == 2011);
        dress.IsUnlock = false;
        MyItems.Instance.AddItem(dress.HeroSkin!.ITEM, 2);
        MenuMgr.Instance.PushMenu("HeroSkinMenu", new HeroSkinMenu.Argument(hero, dress.SkinId), "trans_immediate");
        Frames(5);
        var screen = MenuMgr.Instance.getMenu<HeroSkinMenu>()!;
        Assert.True(screen.heroLock.isVisible());
        screen.heroLock.OnClick!();
        Frames();
        MenuMgr.Instance.getMenu<HeroSkinUnlockMenu>()!.go.OnClick!();
        Frames();
        Assert.Equal("HeroSkinMenu", MenuMgr.Instance.GetCurMenuName());
        Assert.False(screen.heroLock.isVisible());
        screen.EndUnlock();
        Assert.True(screen.heroLock.isVisible());
    }
}

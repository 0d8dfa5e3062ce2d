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
        var hero = SampleHeroes.Of(101);
        HeroManager.Instance.OnInitHeroExploreOK(new PBMsgInitHeroExplore {
            exploreId = 1, userHeroId = hero.Id, strength = 3,
            status = PBMsgInitHeroExplore.PBMsgHeroStatus.IN_CITY_SLEEP,
            sleepTime = 60 }.ToBytes());
        GameMain.Instance.curScenceLevel = GameMain.HERO_EXPLORE_LEVEL;     // the cave itself is not needed
        MenuMgr.Instance.PushMenu("HeroExplore", hero, "trans_immediate");
        Frames(5);
        var screen = MenuMgr.Instance.getMenu<HeroExplore>()!;
        screen.Animation.Clear();
        screen.Begin(step);
        Assert.True(screen.OnBackButton());
        Frames();
        Assert.Equal(isAsked ? "HeroExploreEnd" : "MainChrom", MenuMgr.Instance.GetCurMenuName());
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
}

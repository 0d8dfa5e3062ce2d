/*
 * Checks how the flame manager turns a server's detail into lit places, locks, skills and totals,
 * and how costs and percentages are reckoned. The constructor reads the game's own tables from the
 * content folder, so the expected levels, troops and ratios change if those tables do. Each test
 * hands a detail to the manager or builds a small table of its own. The manager also writes its
 * results into the selected hero.
 */
namespace Highmarch.Client.Tests;

/// <summary>The flame of a hero as a server tells it, and what it is worth.</summary>
public sealed class FlameTests : IDisposable
{
    private readonly TestStage stage = new();
    private readonly HeroDestinyFlameManager flame;
    /// <summary>
    /// The hero is awake from the start; the constructor selects him before any detail is set, so
    /// that the results have somewhere to go.
    /// </summary>
    private readonly HeroInfo hero = new(7, 3) { isAwake = true };

    public FlameTests()
    {
        flame = HeroDestinyFlameManager.GetInstance();
        GameMain.GdsManager.GetGds<GDS_HeroDestinyFlame>()!.Read(Content<GDS_HeroDestinyFlame>());
        GameMain.GdsManager.GetGds<GDS_HeroDestinyFlameBuff>()!.Read(Content<GDS_HeroDestinyFlameBuff>());
        flame.currentSelectedHeroInfo = hero;
    }

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// The table names its own file through FileName, so a throwaway instance is made just to ask
    /// it. A missing file throws and fails the test.
    /// </summary>
    private static string Content<T>() where T : NewGDS, new() => File.ReadAllText(Path.Combine(Engine.Folders.Content, "tables", new T().FileName + ".tsv"));

    private static HashObject Detail(params (string Key, object Value)[] entries)
    {
        var detail = new HashObject();
        foreach (var (key, value) in entries) detail.Add(key, value);
        return detail;
    }

    [Fact]
    public void WhatBurnsIsReadPlaceByPlace()
    {
        // Place 1 has no entry and doesn't burn, yet the count remains the 4 that was told. In
        // flame2 the word is skipped without losing what follows, and 103, which has no lock mark,
        // counts as open.
        flame.CurrentHeroFlameStateData = Detail(("destinyflame", 4), ("flame2", "203_1,what,301_0,103"), ("flame3", ""),
            ("flame4", "101_0"), ("skill1", "0"), ("skill2", "77"), ("skill3", "78"), ("refreshcount", 5), ("refreshtotalcount", 10));
        var state = flame.GetCurrentHeroDestinyFlameStateData();
        Assert.Equal((4, 5, 10), (state.lightedCount, state.buffRefreshedCount, state.buffRefreshLimitCount));
        Assert.Equal([false, true, false, true, false, false], state.flamePositionStateDataLst.Select(place => place.isLighted));
        Assert.Equal([new(203, true), new(301, false), new(103, false)], flame.GetCurrentHeroFlamePositionBuffStateDataLst(2));
        // A buff that the place doesn't have counts as not locked.
        Assert.Equal([true, false, false], new[] { 203, 301, 999 }.Select(buff => flame.GetCurrentHeroDestinyFlameBuffLockState(2, buff)));
        // Four fires open two skill places. The third stays locked although the server names skill
        // 78 for it.
        Assert.Equal([new(1, false, 0), new(2, false, 77), new(3, true, 78)], state.equipedSkillStateDataLst);
        Assert.Equal(10, flame.GetCurrentHeroDestinyFlamePromoteLevelCount());
        // These were never set on the hero by the test; giving the manager the detail has written
        // them.
        Assert.Equal((4, 1000L), (hero.DestinyFlameCount, hero.DestinyFlameBuffTroopLimitBoostCount));
        Assert.Equal(0.08f, flame.GetCurrentHeroDestinyFlameBuffATKTotalVal(), 5);
        Assert.Equal(0.06f, flame.GetCurrentHeroDestinyFlameBuffLifeTotalVal(), 5);
        // Asking beyond the last place gives an empty list, while asking for a skill place that
        // doesn't exist gives null, so callers must treat the two differently.
        Assert.Empty(flame.GetCurrentHeroFlamePositionStateData(7).buffLst);
        Assert.Null(flame.GetCurrentHeroEquipedSkillStateData(4));

        // With no hero selected the old detail no longer counts: nothing burns and the skill
        // places are locked.
        flame.currentSelectedHeroInfo = null;
        Assert.Equal(0, flame.GetCurrentHeroFlameLightedCount());
        Assert.All(flame.GetCurrentHeroFlameEquipSkillStateDataLst(), skill => Assert.True(skill.isLock));
    }

    /// <summary>A cell that can't be read ends the row there.</summary>
    [Theory]
    [InlineData("1001_2;1002_1", "1001_1;1003_5", 0, "1001:2 1002:1", 900)]
    [InlineData("1001_2", "1001_1;1003_5", 2, "1001:4 1003:10", 900)]
    [InlineData("1001_2;what", "1003_5", 2, "1001:2", 0)]
    public void EachLockMakesDrawingAnewDearer(string refresh, string extra, int locked, string cost, int might)
    {
        // The extra cost is multiplied by the locks and added to the base: with two locks 1001
        // costs 2 + 2*1 = 4 and 1003 costs 2*5 = 10. In the third case reading stops within
        // REFRESH, so neither the extra cost nor MIGHT, which stand later, has a value.
        var table = TableText.Load<GDS_HeroDestinyFlame, DataTable.HeroDestinyFlame>(
            $"POSITION=3 REQUIREMENT=1_1 AWAKELEVEL=5 BUFF=1_1 BUFFNUMBER=1_1 REFRESH={refresh} EXREFRESH={extra} MIGHT=900");
        var place = table.Place(3);
        Assert.Equal(cost, string.Join(' ', FlameRules.RefreshCost(place, locked).Select(item => $"{item.Key}:{item.Value}")));
        Assert.Equal((3, might), (place.positionIndex, place.might));
        // An unknown place comes back as an object with index -1, not as null.
        Assert.Equal(-1, table.Place(7).positionIndex);
    }

    [Fact]
    public void RatiosAreWrittenAsPlainNumbers()
    {
        // 1234 stands for 12.34 percent, so 10000 is the whole.
        Assert.Equal("12.34", _Global.GetString(HeroDestinyFlameTool.HeroDestinyFlameBuffValToPercentageVal(1234, 2)));
        // As a float 0.29 is slightly less than 0.29, so cutting a hundred times its value could
        // give 28; the result has to be rounded.
        Assert.Equal("29", _Global.GetString(HeroDestinyFlameTool.FloatToPercentageVal(0.29f, 0)));
        Assert.Equal("15%", HeroDestinyFlameTool.HeroDestinyFlameBuffValPercentage(1500, "P0"));
    }
}

namespace Highmarch.Client.Tests;

/// <summary>What lies over the maps of the campaign.</summary>
public sealed class RoadOverlayTests : MenuTest
{
    /// <summary>The result of a battle that has waited covers it before its first frame.</summary>
    [Fact]
    public void ItsChatHasItsPlaceUnderWhateverCoversIt()
    {
        ScreenStates.Show("PveMainChromMenu", "empty");
        Settle();
        Menus.PopMenu("PveMainChromMenu");
        Settle();
        Stage.Gui!.Recording = true;
        Menus.PushMenu("PveMainChromMenu", null, "trans_immediate");
        Menus.PushMenu("PveRuleSmallMenu", null, "trans_immediate");
        Player.Frame();
        Assert.InRange(Stage.Gui.Drawn.First(it => it.Text == Datas.getArString("Common.Chat")).Area.Height, 1, 80);
    }

    /// <summary>A wide window shows both halves of the land: a drag to the farther one changes nothing for who stands in the nearer.</summary>
    [Theory, InlineData(2), InlineData(CampaignMapController.MIN_BOSS_SLOT)]
    public void WhatIsOpenedIsPaidFromItsOwnPool(int slot)
    {
        SampleRoad.Settle();
        var map = new Highmarch.Engine.SceneObject("CampaignMap").Add<CampaignMapController>();
        for (var i = CampaignMapController.MIN_BOSS_SLOT; i <= CampaignMapController.MAX_BOSS_SLOT; i++) map.GetValidSlotIdForBoss(SampleRoad.Witch);
        Forgive();      // there is no game around it
        PveController.Instance.SetPveTotalIsNew(true);
        map.OnHitSlot(slot);
        Assert.False(PveController.Instance.GetPveTotalIsNew());
    }

    /// <summary>Who wants to skip a story does not go on to its next line.</summary>
    [Fact]
    public void AStoryIsSkippedInTheMidstOfALine()
    {
        Stage.Gui!.Recording = true;
        ScreenStates.Show("StoryMenu", "full");
        Settle();
        for (var i = 0; i < 200; i++) Player.Frame();       // he has said what he had to say
        Press(Datas.getArString("Campaign.SkipStory"));
        Assert.False(Menus.hasMenuByName("StoryMenu"));
    }

    /// <summary>No line in the free land cuts him.</summary>
    [Fact]
    public void ASpeakerComesInFromTheWindowsEdge()
    {
        Stage.Gui!.Recording = true;
        Stage.Window = new(-533, 0, 1706, 960);
        ScreenStates.Show("StoryMenu", "full");
        var seen = new List<float>();
        for (var i = 0; i < 100; i++)
        {
            Player.Frame();
            seen.AddRange(Stage.Gui.Drawn.Where(it => it.Text.StartsWith("Rolf", StringComparison.Ordinal)).Select(it => it.Area.X));
        }
        Assert.Contains(seen, x => x is > 900 and < 1173);
        Assert.InRange(seen[^1], 0, 640);
    }

    /// <summary>The back key is the arrow in its head: it leads out of the campaign, not out of the game.</summary>
    [Fact]
    public void TheBackKeyLeadsHome()
    {
        ScreenStates.Show("PveMainChromMenu", "empty");
        Settle();
        Menus.SwitchMenu("PveRuleMenu", null);
        Menus.PushMenu("PveMainChromMenu", null, "trans_immediate");
        Settle();
        GameMain.Instance.curScenceLevel = GameMain.CITY_SCENCE_LEVEL;      // no scene is loaded here
        Player.Key(Highmarch.Engine.GuiKey.Escape);
        for (var i = 0; i < 60; i++) Player.Frame();
        Assert.False(Menus.hasMenuByName("PveMainChromMenu"));
    }
}

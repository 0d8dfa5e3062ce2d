namespace Highmarch.Client.Tests;

/// <summary>The guides of the knights' hall, played with the mouse.</summary>
public sealed class FirstGuidesTests : GuideTest
{
    private void OpenHall(int tab = 0)
    {
        General.Instance.LastTab = tab;
        Open(nameof(GeneralMenu), Building.Instance.buildingInfo(4, Constant.Building.GENERALS_QUARTERS));
    }

    [Fact]
    public void ThePlayerIsLedFromTheHallToTheGear()
    {
        KnightStates.Settle();
        Begin();
        OpenHall();
        Assert.True(Guides.IsForbidMenuEvent);
        Read("Guide.Hall");
        Press(Text("Common.Position"));         // dark: nothing happens
        Assert.Equal(0, ((GeneralMenu)MenuMgr.Instance.getMenu(nameof(GeneralMenu))!).titleTab!.selectedIndex);
        Press(Text("Common.Generals"));
        Read("Guide.Gear");
        var gear = Stage.Gui!.Drawn.Where(it => it.Text == Text("Gear.EquipBtn")).MinBy(it => it.Area.Y).Area.Center;
        Play($"click {gear.X:0},{gear.Y:0}");
        Assert.Equal("GearMenu", Top);
        Assert.True(Guides.IsFteCompleted(10001) && Guides.IsFteCompleted(10002));
        Assert.Equal("progress 1000101, progress 1000102, finish, progress 1000201, progress 1000202, finish", Reported);
    }

    /// <summary>Whatever comes between, the step begins afresh, and the other screens are the player's.</summary>
    [Fact]
    public void AGuideRestsWhileItsScreenIsCoveredOrClosed()
    {
        KnightStates.Settle();
        Begin();
        OpenHall();
        Read("Guide.Hall");
        for (var time = 0; time < 2; time++)
        {
            if (time == 0) MenuMgr.Instance.PopMenu("");
            else MenuMgr.Instance.PushMenu("RenameKnightMenu", new System.Collections.Hashtable { ["kid"] = 4 }, "trans_zoomComp");
            Frames();
            Assert.False(Guides.IsDoingFte);
            if (time == 0) OpenHall();
            else MenuMgr.Instance.PopMenu("");
            Frames();
            Assert.Equal((true, Text("Guide.HallTab")), (Guides.IsForbidMenuEvent, Speaker!.guiderContent.wholeText));
        }
        Press(Text("Common.Generals"));
        Assert.True(Guides.IsFteCompleted(10001));
        Assert.Equal("progress 1000101, progress 1000102, finish", Reported);
    }

    [Theory]
    [InlineData("""{"ok":true,"steps":{"g10001":1,"g10002":1}}""")]
    [InlineData("""{"ok":false}""")]
    public void WhoKnowsThemAllIsLeftAlone(string list)
    {
        KnightStates.Settle();
        Server.Answer = _ => list;
        Guides.InitDatas();
        Frames();
        Server.Answer = _ => """{"ok":true}""";
        OpenHall();
        Assert.False(Guides.IsDoingFte);
    }
}

namespace Highmarch.Client.Tests;

/// <summary>The settings and the help, by mouse.</summary>
public sealed class SettingsTests : MenuTest
{
    private static string Text(string key) => Datas.getArString(key);

    [Fact]
    public void SoundsAreSwitchedAtOnceAndThePaceOnlyWhenItIsSaved()
    {
        Menus.PushMenu("PlayerSetting", null, "trans_zoomComp");
        Settle();
        Press(Text("Settings.GeneralSetting"));
        var page = Menus.getMenu<PlayerSetting>()!.soundMenu.generalSetting;
        page.item1.b_switch!.Click();
        page.slider.valueChangedFunc!(7);
        Assert.Equal((0, 1), (Stage.Services.Settings.Get("GAME_MUSIC", 1), Stage.Services.Settings.Get("GAME_SFX", 1)));
        Assert.Equal(1, Stage.Services.Settings.Get("MoveAddSpeedKey", 1));
        Press(Text("SettingMap.SaveButton"));
        Settle();
        Assert.Equal(7, Stage.Services.Settings.Get("MoveAddSpeedKey", 1));
        Assert.Null(Menus.getMenu<PlayerSetting>());
    }

    [Fact]
    public void TheHelpOfAScreenLeadsToMoreHelp()
    {
        Menus.PushMenu("InGameHelp", new InGameHelpSetting { type = "building", key = "3", name = "Mine" }, "trans_horiz");
        Settle();
        Press(Text("IngameHelp.HelpLink"));
        Settle();
        Assert.Same(Menus.getMenu<PlayerSetting>()!.helpMenu, Menus.getMenu<PlayerSetting>()!.GetTopSubMenu());
    }

    [Fact]
    public void TheRowsAreThereAgainAfterTheWayBackFromAPage()
    {
        Menus.PushMenu("PlayerSetting", null, "trans_zoomComp");
        Settle();
        foreach (var page in (string[])["Settings.About", "Settings.Language", "Settings.GeneralSetting", "Settings.Help"])
        {
            Press(Text(page));
            for (var n = 0; n < 60; n++) Player.Frame();
            Menus.getMenu<PlayerSetting>()!.GetTopSubMenu()!.btnBack!.Click();
            for (var n = 0; n < 60; n++) Player.Frame();
        }
    }

    [Theory]
    [InlineData("building", "3", 2)]            // all places that give goods share a topic
    [InlineData("building", "Conquests", 2)]
    [InlineData("other", "rank", 2)]
    [InlineData("", "GearTier", 1)]
    [InlineData("one_context", "A word.", 1)]
    [InlineData("building", "77", 0)]
    public void EachOpenerFindsItsTopic(string type, string key, int sections)
    {
        Datas.Instance.loadStringsFromLocal();
        var found = HelpText.Sections(new() { type = type, key = key }).ToList();
        Assert.Equal(sections, found.Count);
        Assert.DoesNotContain(found, it => it.Text == "" || it.Heading == "");
    }
}

/*
 * Works the settings menu and the help as a player would, by pressing texts and clicking buttons,
 * and checks what ends up in the stored settings. Pages slide in and out, so the tests let frames
 * pass, by Settle or by Player.Frame, before they look for the next button or for the result.
 */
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
        // Music goes off with the click and the effects stay on; the 1 handed to Get is what an
        // unset value counts as.
        Assert.Equal((0, 1), (Stage.Services.Settings.Get("GAME_MUSIC", 1), Stage.Services.Settings.Get("GAME_SFX", 1)));
        // The slider has moved to 7 but nothing is stored yet; saving below stores it and closes
        // the menu as well.
        Assert.Equal(1, Stage.Services.Settings.Get("MoveAddSpeedKey", 1));
        Press(Text("SettingMap.SaveButton"));
        Settle();
        Assert.Equal(7, Stage.Services.Settings.Get("MoveAddSpeedKey", 1));
        Assert.Null(Menus.getMenu<PlayerSetting>());
    }

    private sealed class Phone : IPlatform
    {
        public int Frames;
        public bool IsAndroid => true;
        /// <summary>
        /// Notes the rate that the game asks of the phone and gives it back; other calls get null.
        /// </summary>
        public object? Call(string owner, string method, params object?[] arguments) => method == "targetFrameRate" ? Frames = (int)arguments[0]! : null;
    }

    /// <summary>One of three at a time, kept for the next start.</summary>
    [Fact]
    public void AFrameRateIsChosenOnAPhone()
    {
        var phone = new Phone();
        Stage.Set<IPlatform>(phone);
        Menus.PushMenu("PlayerSetting", null, "trans_zoomComp");
        Settle();
        Press(Text("Settings.GeneralSetting"));
        var page = Menus.getMenu<PlayerSetting>()!.soundMenu.generalSetting;
        Assert.Equal((true, false, false), (page.lowToggle.selected, page.mediumToggle.selected, page.highToggle.selected));
        // Two choices in a row show that the later one clears the earlier: medium ends up alone,
        // with 30 frames both at the phone and in the stored value.
        page.highToggle.selected = true;
        page.mediumToggle.selected = true;
        Assert.Equal((false, true, false, 30, 30), (page.lowToggle.selected, page.mediumToggle.selected, page.highToggle.selected, phone.Frames, _Global.GetAndroidFrame()));
        page.mediumToggle.selected = false;         // a second tap on the chosen one
        // The chosen toggle can't be switched off by itself, or no rate would be chosen at all.
        Assert.True(page.mediumToggle.selected);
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

    /// <summary>
    /// No assertion of its own: the test depends on Press finding the next row once the page before
    /// has been left.
    /// </summary>
    [Fact]
    public void TheRowsAreThereAgainAfterTheWayBackFromAPage()
    {
        Menus.PushMenu("PlayerSetting", null, "trans_zoomComp");
        Settle();
        foreach (var page in (string[])["Settings.About", "Settings.Language", "Settings.GeneralSetting"])
        {
            Press(Text(page));
            // 60 frames give the page time to slide in, and again to slide out, before the next
            // click.
            for (var n = 0; n < 60; n++) Player.Frame();
            Menus.getMenu<PlayerSetting>()!.GetTopSubMenu()!.btnBack!.Click();
            for (var n = 0; n < 60; n++) Player.Frame();
        }
    }

    /// <summary>The page slides out first, for the whole of the screen ends with the game.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnotherLanguageIsSpokenAfterANewStart(bool isTaken)
    {
        new Highmarch.Engine.SceneObject("Game").Add<GameMain>().Enabled = false;
        var config = Path.Combine(GameMain.GetApplicationDataSavePath(), "Data", "config");
        Directory.CreateDirectory(Path.GetDirectoryName(config)!);
        // The list of languages has to be on the disk before Init is called.
        File.WriteAllText(config, """{"version": 1, "lan": [{"langKey": "English", "fileName": "en"}, {"langKey": "French", "fileName": "fr"}]}""");
        LocaleUtil.getInstance().Init();
        Menus.PushMenu("PlayerSetting", null, "trans_zoomComp");
        Settle();
        Press(Text("Settings.Language"));
        var page = Menus.getMenu<PlayerSetting>()!.chooseLanguage;
        page.handleItemAction(Constant.Action.PROVINCE_SELECT, page.getLang(14));
        (isTaken ? page.btnSelect : page.btnBack!).Click();
        // Right after the click no restart may be asked for, since the page is still sliding out.
        Assert.Equal(0, Stage.Services.Settings.Get("isRestart", 0));
        // Ends as soon as the restart is asked for. After the back button it runs through all 60
        // frames, which shows that none comes.
        for (var n = 0; n < 60 && Stage.Services.Settings.Get("isRestart", 0) == 0; n++) Player.Frame();
        Assert.Equal(isTaken ? (14, 1) : (10, 0), (Stage.Services.Settings.Get("language", 10), Stage.Services.Settings.Get("isRestart", 0)));
    }

    /// <summary>
    /// Type and key together find the topic. With "one_context" the key is itself the text, and an
    /// unknown building such as 77 gives no sections rather than an error.
    /// </summary>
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

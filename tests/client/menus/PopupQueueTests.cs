/*
 * Checks when menus that open by themselves have to wait, and when they may not come at all. The
 * constructor supplies a prefab for each menu and fixes the clock at 100,000, so the tests can
 * count seconds from there. Open and Close push and pop without an animation and run a few frames,
 * after which the name of the current menu tells who got through.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class PopupQueueTests : MenuTest
{
    private const string At = "trans_immediate";

    public PopupQueueTests()
    {
        foreach (var name in (string[])["MenuA", "LevelupMenu", "DailyLoginRewardMenu", "GambleMenu"]) Files["Prefabs/menu/" + name] = $"<{name}/>";
        Menus.InitMainMenu();
        GameMain.unixtime = 100_000;
    }

    /// <summary>
    /// Returns the menu that is on top afterwards, which need not be the one asked for; it is empty
    /// when the push was refused and nothing else is open.
    /// </summary>
    private string Open(string name, bool cool = false)
    {
        Menus.PushMenu(name, null, At, cool);
        for (var i = 0; i < 4; i++) Player.Frame();
        return Menus.GetCurMenuName();
    }

    private void Close()
    {
        Menus.PopMenu("");
        for (var i = 0; i < 4; i++) Player.Frame();
    }

    [Fact]
    public void PopUpsThatComeByThemselvesWaitForEachOther()
    {
        Menus.PushMenu("LevelupMenu", null, At);
        Menus.PushMenu("DailyLoginRewardMenu", null, At);
        // MenuA does not wait in the line and opens at once. Each Close then lets the next waiting
        // menu in, in the order of the pushes.
        Assert.Equal("MenuA", Open("MenuA"));
        Close();
        Assert.Equal("LevelupMenu", Menus.GetCurMenuName());
        Close();
        Assert.Equal("DailyLoginRewardMenu", Menus.GetCurMenuName());
    }

    [Fact]
    public void TheServerCanSwitchTheLineOff()
    {
        GameMain.Instance.getSeed()["serverSetting"] = new HashObject { ["disablePopupQueue"] = new HashObject(1) };
        Open("LevelupMenu");
        Assert.Equal("DailyLoginRewardMenu", Open("DailyLoginRewardMenu"));
    }

    /// <summary>
    /// The pause is 3600 seconds and must be exceeded: 3600 still refuses, 3601 opens. Without cool
    /// the pause is not looked at, but the stamp is renewed all the same; a refused push leaves it
    /// alone.
    /// </summary>
    [Theory]
    [InlineData(600, true, "")]
    [InlineData(3600, true, "")]
    [InlineData(3601, true, "GambleMenu")]
    [InlineData(600, false, "GambleMenu")]
    public void SomeDoNotComeTooOften(int after, bool cool, string shown)
    {
        Open("GambleMenu", true);
        Close();
        GameMain.unixtime += after;
        Assert.Equal(shown, Open("GambleMenu", cool));
        var stamp = Stage.Services.Settings.Get("LASTPOPTIME_GambleMenu", 0);
        Assert.Equal(shown.Length > 0 ? 100_000 + after : 100_000, stamp);
    }

    [Fact]
    public void AManagedMenuThatLiesBelowComesBackAtOnce()
    {
        Open("LevelupMenu");
        Open("MenuA");
        Menus.SwitchMenu("LevelupMenu", null);
        for (var i = 0; i < 40; i++) Player.Frame();
        // One menu on the stack means that MenuA is gone and LevelupMenu was not opened a second
        // time.
        Assert.Equal(("LevelupMenu", 1), (Menus.GetCurMenuName(), Menus.getStackNum()));
    }
}

/*
 * Checks who receives the back key and when the map may be touched. The constructor registers
 * small prefabs and opens MainChrom, so every test starts with one menu on the stack. Open and
 * Back let the menus come to rest, and Back reports the top menu and the stack's size in one
 * string. Tests that need a moment in mid-transition call Menus directly instead.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>Two pages, of which the back key takes one away.</summary>
public sealed class PageHost : WYXMenu
{
    public NavigatorController Pages { get; } = new();

    public override void Init()
    {
        // Emptied first, so that Init leaves exactly two pages however often it runs.
        Pages.clear();
        Pages.push(new SceneObject("root").Add<UIObject>());
        Pages.push(new SceneObject("page").Add<UIObject>());
    }

    public override void OnPush(object? param) { }
    public override NavigatorController? getmyNacigator() => Pages;
    /// <summary>
    /// The pages are stepped from here; a pop needs these steps to run its course.
    /// </summary>
    public override void FixedStep() => Pages.u_FixedUpdate();
}

public sealed class BackKeyAndTouchTests : MenuTest
{
    public BackKeyAndTouchTests()
    {
        // MonsterMenu is built from the MenuA class, so only its name can make the back key treat
        // it differently.
        foreach (var name in (string[])["MenuA", "AvaMainChrome", "PageHost", "MonsterMenu"]) Files["Prefabs/menu/" + name] = $"<{(name == "MonsterMenu" ? "MenuA" : name)}/>";
        Menus.InitMainMenu();
        Open("MainChrom");
    }

    private void Open(string name, string transition = "trans_immediate")
    {
        Menus.PushMenu(name, null, transition);
        Settle();
    }

    /// <summary>
    /// Twelve frames pass before the key, because a press too soon after the last one is ignored,
    /// and sixty after it for the closing. "PageHost2" means PageHost on top of a stack of two.
    /// </summary>
    private string Back()
    {
        for (var i = 0; i < 12; i++) Player.Frame();
        Player.Key(GuiKey.Escape);
        for (var i = 0; i < 60; i++) Player.Frame();
        return Menus.GetCurMenuName() + Menus.getStackNum();
    }

    [Fact]
    public void TheBackKeyTakesWhatLiesInFront()
    {
        Open("PageHost");
        Open("MenuA", "trans_zoomComp");
        Assert.Equal("PageHost2", Back());
        Assert.Equal("PageHost2", Back());   // its page
        Assert.Equal(1, Menus.getMenu<PageHost>()!.Pages.uiNumbers);
        Assert.Equal("MainChrom1", Back());
        Open("MenuA");
        Gui.Current.OpenKeyboard("");
        Assert.Equal("MenuA2", Back());         // the writing
        Assert.Equal("MainChrom1", Back());
        Open("MonsterMenu");
        Assert.Equal("MonsterMenu2", Back());   // it does not listen
        Menus.PopMenu("");
        Settle();
        // With the key enabled, Escape over MainChrom would open the question whether to quit and
        // the stack would be two.
        Menus.AndroidBackEnable = false;
        Assert.Equal("MainChrom1", Back());
    }

    [Fact]
    public void AnErrorGoesBeforeAllMenusIfItMayBeClosed()
    {
        Open("MenuA");
        new SceneObject("Errors").Add<ErrorsInFront>();
        // The last argument forbids closing, so the key must leave this error standing.
        ErrorMgr.Instance.PushError("", "stay", false);
        Back();
        Assert.True(ErrorMgr.Instance.IsShow());
        ErrorMgr.Instance.ForcePushError("", "go");
        Assert.Equal("MenuA2", Back());
        Assert.False(ErrorMgr.Instance.IsShow());
    }

    [Fact]
    public void TheMapIsTouchedOnlyUnderItsOverlays()
    {
        Assert.True(Menus.CanTouchMap());
        Menus.netBlock = true;
        Assert.False(Menus.CanTouchMap());
        Menus.netBlock = false;
        Open("AvaMainChrome");
        Assert.True(Menus.CanTouchMap());
        // Pushed without settling: the map must be closed to touch while MenuA is still coming in,
        // not only once it has arrived.
        Menus.PushMenu("MenuA", null);
        Assert.False(Menus.CanTouchMap());
        Settle();
        Assert.False(Menus.CanTouchMap());
        Assert.False(Menus.isHitUI(Vector2.Zero));
    }

    [Fact]
    public void AFreedManagerShowsOnlyTheOverlay()
    {
        Open("MenuA");
        // Reading empties the diary, so the read below covers only the frame after the manager was
        // freed.
        Diary.Read();
        MenuMgr.free();
        Player.Frame();
        Assert.Equal(("", true), (Diary.Read(), MenuMgr.Instance == null));
    }
}

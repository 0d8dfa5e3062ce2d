/*
 * Checks how pages are stacked and slid inside a menu: by a ComposedMenu, by a
 * NavigatorController, and by the two transitions that move a swipe or a single view. ToldPage and
 * PagedMenu write their callbacks and draws into the Diary, and the tests compare that text with
 * the expected order. Reading the Diary also empties it, so each Read or Painted marks where the
 * next expectation begins. The tests step the slides by hand, which lets them look at a slide
 * before, during and after its run.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>A page that writes down what it is told.</summary>
public sealed class ToldPage : SubMenu
{
    public string name = "";

    public override void OnPush(object? param) => Diary.Write(name + ".OnPush");
    public override void OnPop() => Diary.Write(name + ".OnPop");
    public override void OnPopOver() => Diary.Write(name + ".OnPopOver");
    public override void Draw() => Diary.Write(name);
}

public sealed class PagedMenu : ComposedMenu
{
    public UIObject?[]? Tabs { set => tabArray = value; }
    public State CurState => curState;

    protected override void prot_OnSubMenuTransFin(SubMenu? menu, bool isPush) => Diary.Write($"Fin({(menu as ToldPage)?.name},{isPush})");
}

public sealed class PageTests : MenuTest
{
    private static ToldPage Page(string name)
    {
        var page = new SceneObject(name).Add<ToldPage>();
        page.name = name;
        return page;
    }

    /// <summary>
    /// Throws away what the steps wrote, so the next assertion starts with an empty diary. Twenty
    /// steps are enough for a slide here to end.
    /// </summary>
    private static void Steps(Action step, int count = 20)
    {
        for (var i = 0; i < count; i++) step();
        Diary.Read();
    }

    /// <summary>
    /// Empties the diary before the repaint, so the result holds the names from this repaint alone,
    /// in drawing order: "tab one" means that one is painted over tab.
    /// </summary>
    private string Painted(UIObject menu)
    {
        Diary.Read();
        Gui.Current.Repaint(default, menu.Draw);
        return Diary.Read();
    }

    [Fact]
    public void PagesSlideOverTheTabsPageAndBack()
    {
        Player.Frame();
        var menu = new SceneObject("menu").Add<PagedMenu>();
        var (tab, one, two) = (Page("tab"), Page("one"), Page("two"));
        (menu.setDefautlFrame, menu.Tabs) = (false, [tab]);
        menu.Init();
        menu.OnPush(null);
        menu.SetVisible(true);
        // With no page pushed the menu does not use the back button. Further down, with two on
        // top, the same call returns true and takes that page off.
        Assert.False(menu.OnBackButton());
        Assert.Equal("tab", Painted(menu));
        menu.PushSubMenu(one, null);
        Assert.Equal("one.OnPush Fin(tab,False)", Diary.Read());
        Assert.Equal("tab one", Painted(menu));
        menu.PushSubMenu(two, null);   // the first slide ends at once
        // A push during a slide first finishes the running one, hence Fin(one,True) before
        // two.OnPush. Then one is the page being covered and gets its own Fin with False.
        Assert.Equal("Fin(one,True) two.OnPush Fin(one,False)", Diary.Read());
        Assert.Equal("one two", Painted(menu));
        Steps(menu.FixedStep);
        Assert.Equal((ComposedMenu.State.Normal, 0f), (menu.CurState, two.rect.X));
        Assert.Equal("two", Painted(menu));
        Assert.True(menu.OnBackButton());
        Steps(menu.FixedStep);
        menu.PopSubMenu();
        Assert.Equal("one.OnPop", Diary.Read());
        Assert.Equal("tab one", Painted(menu));
        Steps(menu.FixedStep);
        menu.PopSubMenu();
        Assert.Equal(("tab", 0f, true), (Painted(menu), tab.rect.X, menu.GetTopSubMenu() == null));
    }

    [Fact]
    public void AMenuThatLeftDuringASlideBeginsWithoutIt()
    {
        Player.Frame();
        var menu = new SceneObject("menu").Add<PagedMenu>();
        (menu.setDefautlFrame, menu.Tabs) = (false, [Page("tab")]);
        menu.SetVisible(true);
        menu.PushSubMenu(Page("one"), null);
        menu.PopSubMenu();
        // Nothing has stepped since the push and the pop, so a slide is still pending here, and
        // OnPush has to drop it.
        menu.OnPush(null);
        Assert.Equal("tab", Painted(menu));
    }

    [Fact]
    public void ANavigatorKeepsItsRootAndIgnoresWhatComesDuringASlide()
    {
        Player.Frame();
        var pages = new NavigatorController {
            pushedFunc = (_, p) => Diary.Write("covered " + ((ToldPage)p!).name),
            popedFunc = (_, p) => Diary.Write("left " + ((ToldPage)p!).name) };
        var (root, one, two) = (Page("root"), Page("one"), Page("two"));
        pages.push(root);
        Assert.Equal((true, true, 1), (root.visible, pages.isNormaState, pages.uiNumbers));
        // Popping the root does nothing; otherwise the count below would be 1 and not 2.
        pages.pop();
        pages.push(one);
        pages.push(two);   // too soon
        Assert.Equal((2, false), (pages.uiNumbers, one.visible));
        pages.u_FixedUpdate();
        Assert.True(one.visible);
        for (var i = 0; i < 20; i++) pages.u_FixedUpdate();
        // First read of this test, so it also shows that pushing the root reports nothing and that
        // the refused push of two left no trace.
        Assert.Equal("covered root", Diary.Read());
        // Negative indexes count from the top, -1 being the topmost page. An index outside the
        // stack gives null.
        Assert.Equal((one, root, null, null), (pages.getUIAtIndex(-1), pages.getUIAtIndex(-2), pages.getUIAtIndex(-3), pages.getUIAtIndex(2)));
        pages.pop2UI(one);
        Assert.Equal(2, pages.uiNumbers);
        pages.pop2UI(root);
        for (var i = 0; i < 20; i++) pages.u_FixedUpdate();
        Assert.Equal("one.OnPopOver left one", Diary.Read());
        pages.push(one);
        pages.u_FixedUpdate();
        // Comes one step into the slide, and must put both pages back at 0 and allow touches again
        // without further steps.
        pages.pop3Root();
        Assert.Equal((root, 1, 0f, 0f, false), (pages.topUI, pages.uiNumbers, root.rect.X, one.rect.X, GameMain.Instance.TouchForbidden));
    }

    /// <summary>
    /// Values beyond 1 or -1 wrap by 2, as -1.5 + 2 = 0.5, while both ends stay as they are.
    /// </summary>
    [Theory]
    [InlineData(2.5f, 0.5f)]
    [InlineData(-1.5f, 0.5f)]
    [InlineData(1f, 1f)]
    [InlineData(-1f, -1f)]
    public void ASwipeGoesAround(float put, float got) => Assert.Equal(got, new HorizontalTransition { Current = put }.Current);

    [Fact]
    public void ASwipeSnapsToANeighbourThatIsThere()
    {
        var view = Page("view");
        view.visible = true;
        var swipe = new HorizontalTransition();
        swipe.Begin(view, 640, null);
        Assert.True(view.visible);
        swipe.Begin(view, 640, ["a", "b", "c"]);
        Assert.False(view.visible);
        // The list holds the previous, current and next object. At 0.2 the swipe already goes on
        // to the next, but at -0.2 it still falls back to the current one.
        Assert.Equal([0, 1, 0, -1], new[] { 0.19f, 0.2f, -0.2f, -0.21f }.Select(swipe.CalculateDestination));
        swipe.Current = 0.25f;
        swipe.Update();
        Assert.Equal((-160f, 0.5f, 480f), (swipe.GetObject(0)!.rect.X, swipe.GetObject(0)!.alpha, swipe.GetObject(1)!.rect.X));
        swipe.Finish();
        Assert.True(view.visible);
        swipe.Begin(view, 640, [null, "b", "c"]);
        Assert.Equal((0, null), (swipe.CalculateDestination(-0.9f), swipe.GetObject(-1)));
        swipe.Finish();
    }

    [Fact]
    public void ASingleViewSlidesPastItsEndBeforeItStops()
    {
        var (view, slide, ended) = (Page("view"), new SingleObjTransition(), 0);
        slide.BeginPush(view, null, () => ended++);
        Assert.Equal([460, 280, 100, -80, 0, 0], Run());
        slide.BeginPop(view, () => ended++);
        Assert.Equal([180, 360, 540, 720, 640, 640], Run());
        slide.BeginPush(view, null, null);
        slide.Speed = 160;
        // At 160 a step the fourth lands exactly on 0, yet the slide goes on to -160 and only then
        // snaps back: it ends after passing its goal, not on reaching it.
        Assert.Equal([480, 320, 160, 0, -160, 0], Run());
        Assert.Equal(2, ended);

        int[] Run() => [.. Enumerable.Range(0, 6).Select(_ => { slide.Update(); return (int)view.rect.X; })];
    }
}

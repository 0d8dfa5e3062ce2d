using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// A full screen with a header, a row of tabs, a page for each tab, and a stack of sub-pages that slide in over the page from the right.
/// </summary>
public partial class ComposedMenu : WYXMenu
{
    public enum State { Normal, Push, Pop }

    public ToolBar? titleTab;
    /// <summary>What the header is copied from.</summary>
    public MenuHead? clone_menuHead;
    [Live] public MenuHead? menuHead { get; set; }
    protected int selectedTab, lastTab;
    /// <summary>The page of each tab; screens fill it.</summary>
    protected UIObject?[]? tabArray;

    public override void Init() => Init(true);

    /// <summary>Screens that set their tabs up themselves leave the tab bar out.</summary>
    public virtual void Init(bool bInitToolBar)
    {
        base.Init();
        if (menuHead is not { Alive: true } && clone_menuHead != null) menuHead = clone_menuHead.Object.Copy(Object).Get<MenuHead>();
        menuHead?.Init();
        if (bInitToolBar) titleTab?.Init();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        DropPages();
    }

    /// <summary>A page that still slides is in its place first: from there it slides the next time.</summary>
    public override void OnPop()
    {
        base.OnPop();
        FinishSlide();
    }

    public override void Update()
    {
        menuHead?.Update();
        GetTopSubMenu()?.Update();
    }

    public override void FixedStep()
    {
        base.FixedStep();
        UpdateTransition();
    }

    public override void OnPopOver()
    {
        if (clone_menuHead != null && menuHead != null)
        {
            TryDestroy(menuHead);
            menuHead = null;
        }
        if (curSubMenu != null) prot_OnSubMenuTransFin(curSubMenu, false);
        curSubMenu = null;
        base.OnPopOver();
    }

    /// <summary>The key does what the page's own back button does.</summary>
    public override bool OnBackButton()
    {
        if (GetTopSubMenu() is not { } page) return false;
        if (page.btnBack != null) page.DefaultBack(null);
        else PopSubMenu();
        return true;
    }

    /// <summary>The player shares a report that a page shows.</summary>
    public virtual void ClickShareReport(object? param) { }
    /// <summary>Opens the form of a mail, filled with what the table tells.</summary>
    public virtual void clickCompose(object? param) { }

    public override void Draw()
    {
        if (Draws) DrawWhole();
    }

    protected override void DrawBody()
    {
        DrawBackground();
        DrawTitle();
        if (subMenuStack.Count == 0) DrawItem();
        DrawSubMenu();
    }

    public override void DrawBackground()
    {
        menuHead?.Draw();
        if (!IsPaint()) return;
        var top = titleTab == null ? 85 : (int)MathF.Round(titleTab.rect.Bottom - 10);
        bgStartY = top;
        DrawMiddleBg();
        if (frameTop == null) return;
        frameTop.rect.X = 0;
        frameTop.rect.Y = top;
        frameTop.Draw();
    }

    /// <summary>Draws the tabs. Turning to another one drops all sub-pages at once.</summary>
    public override void DrawTitle()
    {
        if (titleTab == null) return;
        titleTab.Draw();
        selectedTab = titleTab.selectedIndex;
        if (selectedTab == lastTab) return;
        ClearMenuStack();
        lastTab = selectedTab;
    }

    public override void DrawItem() => TabPage?.DrawNow();

    private UIObject? TabPage => tabArray != null && selectedTab >= 0 && selectedTab < tabArray.Length ? tabArray[selectedTab] : null;
}

namespace Highmarch.Client;

// The stack of sub-pages. A new slide ends the one that still runs.
public partial class ComposedMenu
{
    protected readonly List<SubMenu> subMenuStack = [];
    private readonly TransHorMove trans = new();
    /// <summary>The page that slides out.</summary>
    private SubMenu? popMenu;
    /// <summary>What lies under the page that slides in.</summary>
    private UIObject? oldMenu;
    private SubMenu? curSubMenu;
    protected State curState;

    public virtual SubMenu? GetTopSubMenu() => subMenuStack.Count > 0 ? subMenuStack[^1] : null;

    /// <summary>Drops all sub-pages without telling them.</summary>
    public void ClearMenuStack() => subMenuStack.Clear();

    /// <summary>The menu begins anew, even if it left while a page was sliding.</summary>
    private void DropPages()
    {
        curState = State.Normal;
        popMenu = null;
        oldMenu = null;
        ClearMenuStack();
    }

    public virtual void PushSubMenu(SubMenu menu, object? param)
    {
        _GlobalLog.Log("Push SubMenu : " + menu.Object.Name + " is OnPushOver");
        FinishSlide();
        curSubMenu = menu;
        subMenuStack.Add(menu);
        oldMenu = subMenuStack.Count == 1 ? TabPage : subMenuStack[^2];
        curState = State.Push;
        menu.OnPush(param);
        menu.JustShown();
        trans.StartTrans(oldMenu, menu);
        menu.SetVisible(true);
        trans.FadeinUpdate();
        prot_OnSubMenuTransFin(oldMenu as SubMenu, false);
        MenuMgr.HideKeyboard();
    }

    public virtual void PopSubMenu()
    {
        if (subMenuStack.Count == 0) return;
        FinishSlide();
        if (GetTopSubMenu() is not { } top) return;   // the end of the slide may have dropped it
        popMenu = top;
        subMenuStack.RemoveAt(subMenuStack.Count - 1);
        oldMenu = null;
        popMenu.OnPop();
        curState = State.Pop;
        trans.StartTrans(popMenu, GetTopSubMenu() ?? TabPage);
        trans.FadeoutUpdate();
        MenuMgr.HideKeyboard();
    }

    /// <summary>A slide ended: the page that is on top now, or the one that is covered or gone.</summary>
    protected virtual void prot_OnSubMenuTransFin(SubMenu? menu, bool isPush) { }

    public virtual void DrawSubMenu()
    {
        if (curState != State.Normal) oldMenu?.Draw();
        GetTopSubMenu()?.DrawNow();
        popMenu?.Draw();
    }

    private void UpdateTransition()
    {
        switch (curState)
        {
            case State.Pop:
                trans.FadeoutUpdate();
                if (!trans.IsFin()) break;
                curState = State.Normal;
                var gone = popMenu;
                popMenu = null;
                oldMenu = null;
                prot_OnSubMenuTransFin(gone, false);
                break;
            case State.Push:
                trans.FadeinUpdate();
                if (!trans.IsFin()) break;
                curState = State.Normal;
                if (GetTopSubMenu() is not { } top) break;
                oldMenu = null;
                prot_OnSubMenuTransFin(top, true);
                break;
        }
    }

    protected void FinishSlide()
    {
        trans.Hurry();
        while (curState != State.Normal) UpdateTransition();
    }
}

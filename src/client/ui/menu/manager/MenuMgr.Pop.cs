using Highmarch.Engine;

namespace Highmarch.Client;

// Closing menus. Each leaves with the transition that brought it.
public sealed partial class MenuMgr
{
    /// <summary>Menus that were taken from under others; they are told so in the next GUI pass.</summary>
    private readonly List<WYXMenu> m_needOnPopOverMenu = [];

    /// <summary>Closes the named menu and all that lie on it; an empty name means the top one.</summary>
    public void PopMenu(string menuName)
    {
        if (GetCurMenuName() == MonsterMenu) Transition.SetMonsterMenuBool();
        Run(PopSteps(menuName));
    }

    /// <summary>A menu leaves as it came, whatever transition is told.</summary>
    public void PopMenu(string menuName, Transition? transition) => Run(PopSteps(menuName));

    public void PopMenu(string menuName, string transition)
    {
        if (transitionTable.ContainsKey(transition)) PopMenu(menuName, (Transition?)null);
        else PopMenu(menuName);
    }

    private IEnumerator<Wait?> PopSteps(string name)
    {
        // As a push waits, so that all come in the order in which they were asked for: a pop that came later would take the new menu away.
        while (menuStack.Count > 0 && state != State.Idle) yield return null;
        if (menuStack.Count == 0) yield break;   // an earlier pop may have taken the last one
        _GlobalLog.LogWarning("to PopMenu : " + name);
        // Without a name the main overlay is never meant: what was to go is gone already, by a second click or before a late answer.
        var menu = IsOpen(name, out var named) ? named : name.Length == 0 && Top() is { } top && top != mainChrom ? top : null;
        if (menu != null)
        {
            Leave(menu);
            UIBIMgr.Instance.OnMenuPop(popMenu!.menuName);
        }
        CloseInput();
        DoRegisterMenuActionDelegate("OnPop", curMenu);
    }

    /// <summary>Takes away what lies on a menu, moves that one out and uncovers the next.</summary>
    private void Leave(WYXMenu menu)
    {
        state = State.Popping;
        NoteLeaving();
        GestureManager.Instance.ForgetClick();
        while (Top() is { } above && above != menu) TakeAway(above);
        popMenu = menu;
        priv_PopMenu();
        curMenu = Top();
        Tell(menu, static m => m.OnPop());
        menu.SetDisabled(true);
        Uncover();
        curMenu?.SetDisabled(false);
        curTransition = menu.transition ?? new Transition();
        curTransition.StartTrans(menu, curMenu);
        curTransition.FadeoutUpdate();
    }

    /// <summary>Round a pop-up the menu below is seen. A full screen that was moved from between them may have hidden that.</summary>
    private void Uncover()
    {
        for (var i = menuStack.Count - 1; i >= 0; i--)
        {
            menuStack[i].SetVisible(true);
            if (menuStack[i] is not PopMenuComponent) return;
        }
    }

    /// <summary>Closes the last question that was asked. What has come over it meanwhile stays.</summary>
    public void PopQuestion()
    {
        if (menuStack.FindLast(menu => Unwrapped(menu) is ConfirmDialog) is not { } question) return;
        if (question == Top()) PopMenu("");
        else TakeAway(question);
    }

    /// <summary>Takes a menu away at once. What has come over it stays.</summary>
    public void TakeAway(string menuName)
    {
        if (!IsOpen(menuName, out var menu)) return;
        TakeAway(menu);
        curMenu = Top();
        Uncover();
        curMenu?.SetDisabled(false);
    }

    /// <summary>Takes a menu away without a transition.</summary>
    private void TakeAway(WYXMenu menu)
    {
        if (menu == Top()) priv_PopMenu();
        else menuStack.Remove(menu);
        Tell(menu, static m => m.OnPop());
        m_needOnPopOverMenu.Add(menu);
        menu.SetDisabled(true);
        unloadMenu(menu);
    }

    /// <summary>Closes all above the named menu at once. It neither waits nor moves anything.</summary>
    public void pop2Menu(string menuName)
    {
        if (!IsOpen(menuName, out var menu)) return;
        var wasCovered = menu != Top();
        UncoverTo(menu);
        if (wasCovered) CloseInput();
    }

    private void UncoverTo(WYXMenu menu)
    {
        curMenu = menu;
        while (Top() is { } above && above != menu) TakeAway(above);
        popMenu = null;
        Uncover();
        menu.SetDisabled(false);
    }

    public void SwitchMenu(string menuName, object? param) => SwitchMenu(menuName, param, false);
    public void SwitchMenu(string menuName, object? param, bool needCoolDown) => SwitchMenu(menuName, param, new Transition(), needCoolDown);
    public void SwitchMenu(string menuName, object? param, string transition) => SwitchMenu(menuName, param, transition, false);
    public void SwitchMenu(string menuName, object? param, string transition, bool needCoolDown) => SwitchMenu(menuName, param, MakeTransition(transition), needCoolDown);
    public void SwitchMenu(string menuName, object? param, Transition transition) => SwitchMenu(menuName, param, transition, false);

    /// <summary>Brings a menu to the top: closes what lies on it, or opens it.</summary>
    public void SwitchMenu(string menuName, object? param, Transition transition, bool needCoolDown) => Run(SwitchSteps(menuName, param, transition, needCoolDown));

    private IEnumerator<Wait?> SwitchSteps(string name, object? param, Transition transition, bool needCoolDown)
    {
        if (IsCurrent(name)) yield break;
        if (hasMenuByName(name))
        {
            if (IsRefused(name, needCoolDown)) yield break;
            // A menu that holds the turn itself would wait for its own end.
            if (!PopupQueue.Instance.HasTurn(name) && MustWait(name, needCoolDown)) yield return Wait.For(PopupQueue.Instance.WaitForPopup(name, needCoolDown));
            while (state != State.Idle) yield return null;
            if (IsCurrent(name)) yield break;
            if (IsOpen(name, out var menu))
            {
                Leave(menuStack[menuStack.IndexOf(menu) + 1]);
                CloseInput();
                yield break;
            }
            PopupQueue.Instance.Dequeue(name);   // closed meanwhile: it is opened anew, and asks again
        }
        yield return Wait.For(PushMenu(name, param, transition, System.Numerics.Vector2.Zero, needCoolDown));
    }

    /// <summary>Tells a menu that it is gone, before it is opened anew or when the time has come.</summary>
    private void EndLeft(WYXMenu menu)
    {
        if (m_needOnPopOverMenu.Count > 0 && m_needOnPopOverMenu.Find(left => Is(left, menu)) is { } entry) End(entry);
    }

    private void EndAllLeft()
    {
        while (m_needOnPopOverMenu.Count > 0) End(m_needOnPopOverMenu[0]);
    }

    private void End(WYXMenu left)
    {
        m_needOnPopOverMenu.Remove(left);
        Tell(left, static m => m.OnPopOver());
        if (IsLoadable(left.menuName) && needInstanceMenuList.Contains(left.menuName)) Discard(left);
    }
}

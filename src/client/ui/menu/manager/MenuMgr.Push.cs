using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// Opening menus.
public sealed partial class MenuMgr
{
    private const string MonsterMenu = "MonsterMenu";

    public void PushMenu(string menuName, object? param) => PushMenu(menuName, param, "");
    public void PushMenu(string menuName, object? param, bool needCoolDown) => PushMenu(menuName, param, "", needCoolDown);
    public void PushMenu(string menuName, object? param, string transition) => PushMenu(menuName, param, transition, Vector2.Zero);
    public void PushMenu(string menuName, object? param, string transition, bool needCoolDown) => PushMenu(menuName, param, transition, Vector2.Zero, needCoolDown);

    /// <summary>Opens the menu of a class. What it is given goes to its OnPush; the transition may begin at a point of the canvas.</summary>
    public void PushMenu(string menuName, object? param, string transition, Vector2 startPosition, bool needCoolDown = false) =>
        Run(PushMenu(menuName, param, MakeTransition(transition), startPosition, needCoolDown));

    public void PushMenu(string menuName, object? param, Transition transition) => PushMenu(menuName, param, transition, false);
    public void PushMenu(string menuName, object? param, Transition transition, bool needCoolDown) => Run(PushMenu(menuName, param, transition, Vector2.Zero, needCoolDown));

    /// <summary>The steps of a push, for a routine of the caller's.</summary>
    public IEnumerator<Wait?> PushMenu(string menuName, object? param, Transition transition, Vector2 startPosition, bool needCoolDown)
    {
        // The monsters' page lets nothing open while it comes. What follows a page that leaves it waits as elsewhere.
        if (state != State.Idle && menuName == MonsterMenu || state == State.Pushing && GetCurMenuName() == MonsterMenu) yield break;
        if (IsRefused(menuName, needCoolDown)) yield break;
        if (MustWait(menuName, needCoolDown)) yield return Wait.For(PopupQueue.Instance.WaitForPopup(menuName, needCoolDown));
        while (state != State.Idle) yield return null;

        GameMain.Instance.hideTileInfoPopup();
        // A menu that does not come must not keep the others in line.
        if (IsCurrent(menuName) || Open(menuName) is not { } menu) PopupQueue.Instance.Dequeue(menuName);
        else Show(menu, param, transition, startPosition);
    }

    /// <summary>Whether the menu may not open yet: with the cool-down on, some pop-ups do not come too often.</summary>
    private static bool IsRefused(string name, bool needCoolDown) =>
        needCoolDown && !PopupQueue.Instance.IsDisabled() && !PopupQueue.Instance.IsCooledDown(name);

    private static bool MustWait(string name, bool needCoolDown) =>
        !PopupQueue.Instance.IsDisabled() && !PopupQueue.Instance.TryPopup(name, needCoolDown);

    /// <summary>Loads, initialises and registers the menu; null where the name leads to none.</summary>
    private WYXMenu? Open(string name)
    {
        if (!IsLoadable(name)) return menuArray.GetValueOrDefault(name);
        if (loadMenu(name) is not { } menu) return null;
        EndLeft(menu);
        if (!Tell(menu, static m => m.Init()))
        {
            SayFailed();
            return null;
        }
        menu.menuName = name;
        menuArray.TryAdd(name, menu);
        return menuArray[name] is { Alive: true } registered ? registered : null;
    }

    private void Show(WYXMenu menu, object? param, Transition transition, Vector2 startPosition)
    {
        state = State.Pushing;   // before anybody hears of it: what listeners open waits
        NoteComing();
        var previous = curMenu;
        previous?.SetDisabled(true);
        menuStack.RemoveAll(entry => Is(entry, menu));   // it may lie covered, in another form: the name leads to this one only
        curMenu = transition is Transition_ZoomComponent ? menuArray[menu.menuName] = Host(menu) : menu;
        priv_PushMenu(curMenu);
        Begin(transition);
        DoRegisterMenuActionDelegate("OnPushPrev", menu);
        Enter(previous, curMenu, param, startPosition);
        DoRegisterMenuActionDelegate("OnPush", menu);
        if (IsLoadable(menu.menuName)) UIBIMgr.Instance.OnMenuPush(menu.menuName);
    }

    /// <summary>Shows a pop-up that is no menu of a name: hosted, with the zoom, without events.</summary>
    private void PushHosted(PopMenu dialog, object? param)
    {
        state = State.Pushing;
        NoteComing();
        var previous = curMenu;
        previous?.SetDisabled(true);
        curMenu = Host(dialog);
        priv_PushMenu(curMenu);
        Begin(new Transition_ZoomComponent());
        Enter(previous, curMenu, param, Vector2.Zero);
    }

    /// <summary>Puts a dim sheet behind a pop-up, and both into one menu.</summary>
    private PopMenuComponent Host(WYXMenu menu)
    {
        menu.transition = new Transition_ZoomMovePop();
        var host = popMenuComp!.Object.Copy(Object).Get<PopMenuComponent>()!;
        host.SetPopMenu(menu);
        host.Init();
        host.menuName = menu.menuName;
        return host;
    }

    private void Begin(Transition transition)
    {
        curMenu!.SetVisible(true);
        curMenu.SetDisabled(false);
        curMenu.transition = curTransition = transition;
        GestureManager.Instance.ForgetClick();
    }

    private void Enter(WYXMenu? previous, WYXMenu menu, object? param, Vector2 startPosition)
    {
        menu.Faults = Tell(menu, m =>
        {
            m.OnPush(param);
            Unwrapped(m)?.JustShown();
        }) ? 0 : MostFaults;
        curTransition!.StartTrans(previous, menu);
        curTransition.SetStartPos(startPosition);
        popMenu = null;
        curTransition.FadeinUpdate();
        if (Unwrapped(menu) is not INotice) CloseInput();
    }

    /// <summary>Nobody goes on writing into a field of a menu that is covered or gone.</summary>
    private static void CloseInput()
    {
        HideKeyboard();
        InputBox.OutInputBox_OnPop();
    }

    internal static void HideKeyboard() => InputText.getKeyBoard()?.Active = false;
}

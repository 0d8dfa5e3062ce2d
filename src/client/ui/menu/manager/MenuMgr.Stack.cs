namespace Highmarch.Client;

// The stack of open menus and what is known of it.
public sealed partial class MenuMgr
{
    private enum State { None, Pushing, Popping, Idle }

    /// <summary>The bottom menu first.</summary>
    private readonly List<WYXMenu> menuStack = [];
    /// <summary>Comes in, lies on top, or is being uncovered.</summary>
    private WYXMenu? curMenu;
    /// <summary>The menu that is on its way out.</summary>
    private WYXMenu? popMenu;
    private Transition? curTransition;
    private State state;

    public WYXMenu? Top() => menuStack.Count > 0 ? menuStack[^1] : null;
    public WYXMenu? GetCurMenu() => curMenu;
    public string GetCurMenuName() => curMenu?.menuName ?? "";
    public int getStackNum() => menuStack.Count;
    public int GetStackLength() => menuStack.Count;
    public bool MenuStackIsEmpty() => menuStack.Count < 1;
    public bool CheckMainChromeInMenuStack(string menuName) => menuName == "MainChrom" || !MenuStackIsEmpty();
    /// <summary>1 while a menu comes in, 2 while one leaves, 3 when all stand still.</summary>
    public int getState() => (int)state;

    /// <summary>A menu is on its way in.</summary>
    public bool IsFadingIn => state == State.Pushing;

    public WYXMenu? getMenu(string menuClassName) => getMenu(menuClassName, false);

    /// <summary>The loaded menu of that name, whether it is open or not; with <paramref name="bOrig"/> the host that stands for a pop-up.</summary>
    public WYXMenu? getMenu(string menuClassName, bool bOrig)
    {
        var menu = menuArray.GetValueOrDefault(menuClassName);
        return bOrig ? menu : Unwrapped(menu);
    }

    private static WYXMenu? Unwrapped(WYXMenu? menu) => menu is PopMenuComponent host ? host.GetPopMenu() : menu;

    public T? getMenu<T>(bool bOrig = false) where T : WYXMenu => (T?)getMenu(typeof(T).Name, bOrig);

    public bool hasMenuByName(string menuName) => IsOpen(menuName, out _);

    private bool IsOpen(string name, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out WYXMenu? menu) =>
        menuArray.TryGetValue(name, out menu) && menuStack.Contains(menu);

    private bool IsCurrent(string name) => curMenu != null && menuArray.TryGetValue(name, out var menu) && menu == curMenu;

    /// <summary>Whether a menu, or the host around it, is the current one.</summary>
    internal bool ShowsOnTop(WYXMenu menu) => Is(curMenu, menu);

    /// <summary>Whether a menu, or the host around it, is open, on top or below others. One that leaves is open no longer.</summary>
    internal bool Holds(WYXMenu menu) => menuStack.Exists(entry => Is(entry, menu));

    /// <summary>Whether an entry of the stack is that menu or its host.</summary>
    private static bool Is(WYXMenu? entry, WYXMenu menu) => entry == menu || Unwrapped(entry) == menu;

    /// <summary>The run ends: open menus keep what the player has written there.</summary>
    internal void KeepWords()
    {
        foreach (var menu in menuStack) Unwrapped(menu)?.KeepWords();
    }

    private void priv_PushMenu(WYXMenu menu)
    {
        menuStack.Remove(menu);
        var before = Top()?.menuName;
        menuStack.Add(menu);
        OnChangeMenu(before, menu.menuName, "push");
    }

    private WYXMenu priv_PopMenu()
    {
        var old = menuStack[^1];
        OnChangeMenu(old.menuName, menuStack.Count > 1 ? menuStack[^2].menuName : null, "pop");
        PopupQueue.Instance.Dequeue(old.menuName);
        menuStack.Remove(old);   // a listener may have changed the stack
        return old;
    }

    private void OnChangeMenu(string? oldMenu, string? newMenu, string tag) => sendNotification("top_menu_change", new[] { oldMenu, newMenu, tag });
}

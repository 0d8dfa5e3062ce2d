using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Opens screens by their class name, stacks, steps and draws them, and closes them again. One change runs at a time:
/// each push, pop and switch waits until the one before has moved its menu into place.
/// </summary>
public sealed partial class MenuMgr : Component
{
    public const int SCREEN_WIDTH = 640, SCREEN_HEIGHT = 960;

    protected override bool IsVital => true;

    /// <summary>The stage's manager; null before the game's scene stands, and again from a restart on: what may run then asks with "?.".</summary>
    public static MenuMgr Instance => Stage.Current.Has<MenuMgr>()!;

    // What the scene's file brings: menus that live as long as the manager, and what copies are made from.
    public MainChrom? mainChrom;
    public ChatMenu? chatMenu;
    public AvaChatMenu? avaChatMenu;
    public NewShareMenu? shareMenu;
    public NetConnectMenu? netConnectMenu;
    public EventDoneDialog? EventDonePopup;
    public ConfirmDialog? confirmDialog;
    public PopMenuComponent? popMenuComp;
    public FloatMessage? floatMessage, scenceMessage;
    public CommonTips? commonTips;

    protected override void OnCreate()
    {
        Stage.Current.Set(this);
        Stage.Current.Covered = CoversScene;
        ConnectToast();
        mainChrom ??= MakeOverlay();
        commonTips?.Down();
    }

    protected override void OnDestroy()
    {
        if (Instance == this) free();
        TvChatBarMgr.closeChatBar();
    }

    /// <summary>From now on only the main overlay is drawn, until a new scene brings a new manager.</summary>
    public static void free() => Stage.Current.Set<MenuMgr>(null);

    /// <summary>Makes the menus that are needed from the start of the program.</summary>
    public void InitMainMenu()
    {
        netBlock = false;
        netConnectMenu?.Init();
        confirmDialog?.Init();
        UIObject.TryDestroy(catch_confirmDialog);
        catch_confirmDialog = null;
        ConfirmDialog.ForgetAll();
        menuPaths = GetMenuResConfig();
        menuArray.Clear();
        menuTestArray.Clear();
        foreach (var (name, menu) in SceneMenus)
        {
            if (menu == null) continue;
            menuArray[name] = menuTestArray[name] = menu;
            menu.menuName = name;
        }
        state = State.Idle;
    }

    /// <summary>Makes the menus that need the player's data, once these are there.</summary>
    public void InitInGameMenu()
    {
        EventDonePopup?.Init();
        mainChrom?.Init();
        chatMenu?.Init();
        avaChatMenu?.Init();
        shareMenu?.Init();
    }

    public void InitInGameMenuAfterChangeCity()
    {
        mainChrom?.InitAfterChangeCity();
        Watchtower.Instance.SynDataWithSeed();
        BuffAndAlert.Instance.resetBuffAndAlert();
    }

    public ChatMenu? getChatMenu() => chatMenu;
    public AvaChatMenu? getAvaChatMenu() => avaChatMenu;
    public MainChrom? GetMainChromeMenu() => mainChrom;

    private (string, WYXMenu?)[] SceneMenus =>
        [("MainChrom", mainChrom), ("ChatMenu", chatMenu), ("AvaChatMenu", avaChatMenu), ("NetConnectMenu", netConnectMenu), ("ShareMenu", shareMenu)];

    /// <summary>The overlay survives in the scene; the first manager makes it.</summary>
    private MainChrom? MakeOverlay()
    {
        var made = Stage.Current.Find("MainChrome(Clone)") ?? TextureMgr.Instance.LoadPrefab("menu/MainChrome")?.Copy(Object);
        return made?.Get<MainChrom>();
    }
}

using Highmarch.Engine;

namespace Highmarch.Client;

// Where menus come from. A name's file is read once; its object is the menu, hidden between its openings.
public sealed partial class MenuMgr
{
    /// <summary>Menus that begin anew at each opening: their object is a copy that ends with the menu.</summary>
    private static readonly HashSet<string> needInstanceMenuList = ["EmailMenu", "MainChrom", "HeroGift"];

    private const string MenuFolder = "menu/";

    /// <summary>The menu, or the host around it, of each loaded name.</summary>
    private readonly Dictionary<string, WYXMenu> menuArray = [];
    /// <summary>Menus of the scene, which are never loaded or unloaded.</summary>
    private readonly Dictionary<string, WYXMenu> menuTestArray = [];
    private readonly Dictionary<string, SceneObject> kept = [];
    private Dictionary<string, string> menuPaths = [];

    private bool IsLoadable(string name) => !menuTestArray.ContainsKey(name);

    /// <summary>
    /// The file of each class that can be opened: "menu/" and its name, unless the configuration names another.
    /// </summary>
    private static Dictionary<string, string> GetMenuResConfig()
    {
        var paths = Stage.Current.Objects.Names.Where(name => name.StartsWith(MenuFolder, StringComparison.Ordinal))
            .ToDictionary(name => name[(name.LastIndexOf('/') + 1)..]);
        if (TextureMgr.Instance.LoadText("MenuResConfig", TextureType.DATA) is { } text && JSONParse.ParseStatic(text.text) is { } config)
            foreach (var name in _Global.GetObjectKeys(config)) paths[name] = _Global.GetString(config[name]);
        return paths;
    }

    /// <summary>The menu's object; null, with an error in the log, where a name leads to none.</summary>
    private WYXMenu? loadMenu(string name)
    {
        if (menuArray.TryGetValue(name, out var known) && Reopen(name, known) is { } menu) return menu;
        if (!menuPaths.TryGetValue(name, out var path))
        {
            _GlobalLog.LogError($"<color=#FF008EFF> no this menu config path data : <color=#FF0000FF>{name} </color> , see [Resurces/MenuResConfig.json] file.</color>");
            PushMessage(Datas.getArString("Common.ComingSoon"));
            return null;
        }
        var own = needInstanceMenuList.Contains(name);
        if (!own && kept.TryGetValue(path, out var there) && there.Alive) return there.Get<WYXMenu>();
        using var step = FrameLog.Begin("loads the screen", name);
        if (TextureMgr.Instance.LoadPrefab(path) is not { } template) return null;
        var made = Make(template, own ? name : template.Name);
        if (!own) kept[path] = made;
        return made.Get<WYXMenu>();
    }

    /// <summary>Reads and makes a menu while nobody waits for it: it lies hidden until it is opened.</summary>
    public void MakeAhead(string name)
    {
        if (!menuArray.ContainsKey(name)) loadMenu(name);
    }

    /// <summary>
    /// A loaded menu ends its last opening before the next. A pop-up that lies buried leaves its old host, which goes for good.
    /// </summary>
    private WYXMenu? Reopen(string name, WYXMenu known)
    {
        if (known.Alive)
        {
            if (menuStack.Contains(known)) Tell(known, static m => m.OnPop());
            Tell(known, static m => m.OnPopOver());
        }
        var menu = known is PopMenuComponent host ? host.GetPopMenu() : known;
        if (menu == known && menu.Alive) return menu;
        menuStack.Remove(known);
        menuArray.Remove(name);
        return menu is { Alive: true } ? menu : null;
    }

    /// <summary>A live copy below the manager, named so that nobody takes it for a passing one.</summary>
    private SceneObject Make(SceneObject template, string name)
    {
        var gui = Gui.Here;
        var color = gui?.Color ?? default;
        gui?.Color = Color.White;   // a menu keeps the colour it is made under, and the button that opens it may be fading
        var made = template.Copy(Object);
        gui?.Color = color;
        made.Name = name;
        return made;
    }

    private void unloadMenu(WYXMenu? menu)
    {
        if (menu == null) return;
        var name = menu.menuName;
        if (menuTestArray.TryGetValue(name, out var ofScene))
        {
            menuArray[name] = ofScene;   // a host may have stood for it
            return;
        }
        if (menuArray.TryGetValue(name, out var registered) && registered == menu) menuArray.Remove(name);
        menu.SetVisible(false);
        if (needInstanceMenuList.Contains(name) && !m_needOnPopOverMenu.Contains(menu)) Discard(menu);
    }

    private static void Discard(WYXMenu menu)
    {
        (menu as PopMenuComponent)?.GetPopMenu()?.Object.Destroy();
        menu.Object.Destroy();
    }
}

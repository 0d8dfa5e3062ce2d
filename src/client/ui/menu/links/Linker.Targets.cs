/*
 * Maps link words to the actions that open menus, scenes or web pages. DefaultActionHandler looks
 * a word up in Targets and hands its parameter to the action, which may ignore it. The methods
 * below do the work for targets that need a building, a parsed parameter or a condition first;
 * where a needed building is absent they ask for it or show an error instead of opening an empty
 * menu. HelpWords and ButtonWords limit only what setInnerLinker accepts, not what the handler can
 * reach.
 */
using Highmarch.Engine;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// Where links lead.
public partial class Linker
{
    /// <summary>Seconds in which somebody writes an address down.</summary>
    private const float TimeToNote = 10;

    private protected static readonly string[] HelpWords =
        [LinkerType.SHOP, LinkerType.INVENTORY, LinkerType.ALLIANCE, LinkerType.QUEST, LinkerType.GET_GEMS, LinkerType.TAVIK_ID, LinkerType.HELP];

    /// <summary>
    /// Static fields are initialised in the order of the text, so HelpWords has to stand above this
    /// line; below it, it would still be null here and the spread would throw.
    /// </summary>
    private static readonly string[] ButtonWords = [.. HelpWords, LinkerType.ROUNDTOWER, LinkerType.SURVEYOPENHELP, LinkerType.EVENTVENTER, LinkerType.SERVERMERGE];

    /// <summary>
    /// Keys are matched exactly, with upper and lower case. Only the URL, inventory menu,
    /// blacksmith and chat entries use the parameter. The event centre opens its menu in the
    /// callback of its request, not at once.
    /// </summary>
    private static readonly Dictionary<string, Action<string?>> Targets = new()
    {
        [LinkerType.URL] = OpenUrl,
        [LinkerType.INVENTORY_MENU] = OpenInventoryMenu,
        [LinkerType.OFFER] = _ => MenuAccessor.OpenUniversalOffer(),
        [LinkerType.SHOP] = _ => OpenInventory(0),
        [LinkerType.INVENTORY] = _ => OpenInventory(1),
        [LinkerType.ALLIANCE] = _ => Overlay?.openAlliance(null),
        [LinkerType.QUEST] = _ => Overlay?.OpenMission(),
        [LinkerType.GET_GEMS] = _ => Overlay?.OpenPayment(),
        [LinkerType.TAVIK_ID] = _ => MenuAccessor.OpenTavikId(),
        [LinkerType.HELP] = _ => MenuAccessor.OpenHelp(),
        [LinkerType.SHARE] = _ => Overlay?.OpenShare(),
        [LinkerType.ROUNDTOWER] = _ => OpenRoundTower(),
        [LinkerType.SURVEYOPENHELP] = _ => OpenCastle(),
        [LinkerType.EVENTVENTER] = _ => EventCenter.Instance.reqGetEventList(() => Menus.PushMenu("EventCenterMenu", null)),
        [LinkerType.SERVERMERGE] = _ => OpenServerMerge(),
        [LinkerType.CITY] = _ => Game.loadLevel(2),
        [LinkerType.FIELD] = _ => Game.loadLevel(3),
        [LinkerType.AVA_MINIMAP] = _ => OpenAVAMinimap(),
        [LinkerType.WORLD] = _ => Game.loadLevel(4),
        [LinkerType.TRAINING] = _ => Overlay?.OpenBarrack(),
        [LinkerType.HERO_HOUSE] = _ => OpenHeroHouse(),
        [LinkerType.PVE] = _ => Overlay?.GotoCampaignScene(),
        [LinkerType.GAMBLE] = _ => Menus.PushMenu("GambleMenu", null),
        [LinkerType.PREMIUM_GAMBLE] = _ => Menus.PushMenu("GambleMenu", true),
        [LinkerType.BLACKSMITH] = OpenBlacksmith,
        [LinkerType.HEAL] = _ => OpenHospital(),
        [LinkerType.CHAT] = tab => Menus.PushMenu("ChatMenu", string.IsNullOrEmpty(tab) ? null : new ChatVisit(tab)),
    };

    private static MenuMgr Menus => MenuMgr.Instance;
    /// <summary>
    /// May be null, so links that go through it do nothing while there is no main chrome.
    /// </summary>
    private static MainChrom? Overlay => Menus.mainChrom;
    private static GameMain Game => GameMain.Instance;

    public static void DefaultActionHandler(string? operationType) => DefaultActionHandler(operationType, null);

    /// <summary>Goes where a link word leads. Other words lead nowhere.</summary>
    public static void DefaultActionHandler(string? operationType, string? param)
    {
        // An unknown word is ignored without a message, so a link word needs an entry in Targets
        // before it does anything.
        if (operationType != null && Targets.TryGetValue(operationType, out var go)) go(param);
    }

    public static void OpenAVAMinimap() => GameMain.Ava.Seed.RequestAvaSeed();
    public static void OpenHeroHouse() => Game.OpenHero();

    /// <summary>The museum's events; an error dialog where the city has no museum.</summary>
    public static void OpenRoundTower()
    {
        // The check comes before the slot is looked up, so that OpenPage gets a position only
        // where a museum stands.
        if (Building.Instance.hasBuildingbyType(Game.getCurCityId(), Constant.Building.MUSEUM))
            OpenPage("MuseumBuilding", Building.Instance.getPositionForType(Constant.Building.MUSEUM), Constant.Building.MUSEUM);
        else Building.Instance.AskFor(Constant.Building.MUSEUM, "MessagesModal.BuildMuseum");
    }

    public static void OpenBlacksmith(string? tab)
    {
        var slot = Building.Instance.getPositionForType(Constant.Building.BLACKSMITH);
        // A slot of -1 means that there is no blacksmith. Otherwise "equipment" opens page 1, and
        // any other tab, null included, page 0.
        if (slot == -1) Building.Instance.AskFor(Constant.Building.BLACKSMITH, "DailyQuest.NoBlacksmithTips");
        else Menus.PushMenu("BlackSmithMenu", new BuildingPage(Building.Instance.buildingInfo(slot, Constant.Building.BLACKSMITH), tab == "equipment" ? 1 : 0));
    }

    /// <summary>In the system's browser; only web addresses, for servers and players write them.</summary>
    internal static void OpenUrl(string? address)
    {
        // Ends here for an empty address or when the desktop has opened it. Only a failed opening
        // goes on to the log and to a message that shows the address long enough to copy it by
        // hand.
        if (string.IsNullOrEmpty(address) || Stage.Current.Services.Desktop.Open(address)) return;
        _GlobalLog.LogWarning("No web page is opened for " + address);
        Menus?.PushMessage(Datas.GetFormattedString("Common.NoBrowser", address), TimeToNote, true);
    }

    private static void OpenInventory(int tab) => Menus.PushMenu("InventoryMenu", new BagPage(tab));

    /// <summary>"tab:list:item", or the whole parameter as JSON. One that cannot be read opens the menu as usual.</summary>
    private static void OpenInventoryMenu(string? param)
    {
        BagPage? page = null;
        try
        {
            // An opening brace tells JSON from the short form. An empty parameter leaves page
            // null, as does one that fails with a format or overflow error; other exceptions pass
            // on to the caller.
            if (!string.IsNullOrEmpty(param)) page = param[0] == '{' ? BagPage.Of(JSONParse.ParseStatic(param)) : Choice(param);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            // The conversion has logged it.
        }
        Menus.PushMenu("InventoryMenu", page);
    }

    private static BagPage Choice(string param)
    {
        // The two nulls pad the array, so that index 2 exists even for a single piece: "2:5"
        // becomes 2, 5, null. Pieces after the third are dropped, so "1:4:77:9" gives 1, 4, 77.
        int?[] told = [.. param.Split(':').Take(3).Select(piece => (int?)_Global.INT32(piece)), null, null];
        return new(told[0], told[1], told[2]);
    }

    private static void OpenCastle() => OpenPage("NewCastleMenu", 0, Constant.Building.PALACE);

    /// <summary>Opens a building's menu on its third page.</summary>
    private static void OpenPage(string menu, int slot, int type) =>
        Menus.PushMenu(menu, new BuildingPage(Building.Instance.buildingInfo(slot, type), 2));

    private static void OpenServerMerge()
    {
        // Does nothing while server merging is not open; otherwise it only sends the request and
        // pushes no menu itself.
        if (Game.IsServerMergeOpened()) MergeServerManager.Instance.RequestAllServerMergeMsg();
    }

    /// <summary>Opens the hospital in the first city that has one.</summary>
    private static void OpenHospital()
    {
        // A seed without "cities" counts as an empty list, so the player gets the error below
        // rather than an exception.
        foreach (var (_, city) in Game.getSeed()["cities"] ?? [])
        {
            var id = _Global.INT32(city["a0"]);
            // A highest level below 1 means that this city has no hospital. The city's id, not its
            // place in the list, goes to the menu.
            if (Building.Instance.getMaxLevelForType(Constant.Building.HOSPITAL, id) < 1) continue;
            Menus.PushMenu("HospitalHealPopMenu", id, "trans_zoomComp");
            return;
        }
        // Reached only when no city has passed the check, since the first hit returns.
        ErrorMgr.Instance.PushError("", Datas.getArString("DailyQuest.NoHospitalTips"));
    }
}

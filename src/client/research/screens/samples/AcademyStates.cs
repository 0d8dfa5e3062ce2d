/*
 * Opens the academy in prepared situations, one method for each named state. Open settles a seed,
 * sets the start page, pushes the menu and then asks it for a line, if one is given. The
 * situations are JSON texts laid over a sample city by Settle, a later text over an earlier one.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The academy, in all that it may say about a line.</summary>
internal static class AcademyStates
{
    private const string Screen = "AcademyBuilding";
    /// <summary>
    /// The lines are the numbers of the "tch" keys in Learned, and Slot is that of its "pos5"; they
    /// have to change together.
    /// </summary>
    private const int Slot = 5, Irrigation = 1, Tactics = 5, Stealth = 6, Steel = 8, Roads = 11;

    internal const string Learned = """
        {"tech": {"tch1": 3, "tch2": 4, "tch3": 2, "tch4": 5, "tch5": 10, "tch6": 10, "tch8": 1, "tch9": 0, "tch10": 0, "tch11": 0, "tch12": 0, "tch13": 0, "tch14": 2, "tch15": 0, "tch16": 1},
         "buildings": {"city0": {"pos0": ["0", "12", "0", "9001"], "pos5": ["11", "8", "5", "9006"], "pos6": ["15", "4", "6", "9007"], "pos7": ["14", "4", "7", "9008"], "pos8": ["13", "5", "8", "9009"],
            "pos100": ["1", "5", "100", "9010"], "pos101": ["2", "5", "101", "9011"], "pos102": ["3", "3", "102", "9012"], "pos103": ["4", "6", "103", "9013"]}}}
        """;

    internal const string EmptyStores = """{"resources": {"city0": {"rec1": [0, 0, 0, 0], "rec2": [0, 0, 0, 0], "rec3": [0, 0, 0, 0], "rec4": [0, 0, 0, 0]}}}""";
    internal const string NewRuler = """{"player": {"name": "Rowan", "title": 1, "gems": 0}}""";

    [ScreenState(Screen, "full")]
    private static void Lines() => Open(Learned);

    [ScreenState(Screen, "empty")]
    private static void Nothing() => Open("""{"tech": {}}""");

    [ScreenState(Screen, "building")]
    private static void House() => Open(Learned, page: 0);

    [ScreenState(Screen, "ready")]
    private static void Ready() => Open(Learned, Irrigation);

    [ScreenState(Screen, "new ruler")]
    private static void ReadyNew() => Open(Learned, Irrigation, NewRuler);

    [ScreenState(Screen, "studying")]
    private static void Studying() => Open(Learned, Irrigation, Study(0, Irrigation, 4));

    [ScreenState(Screen, "city busy")]
    private static void Busy() => Open(Learned, Irrigation, Study(0, Steel, 2));

    [ScreenState(Screen, "city busy, no buying off")]
    private static void BusyForGood() => Open(Learned, Irrigation, Study(0, Steel, 2), """{"directbuyType": 0}""");

    /// <summary>
    /// The queue belongs to city 7, while Learned has buildings only for city 0.
    /// </summary>
    [ScreenState(Screen, "another city studies it")]
    private static void Elsewhere() => Open(Learned, Irrigation, Study(7, Irrigation, 4));

    [ScreenState(Screen, "resources missing")]
    private static void Poor() => Open(Learned, Irrigation, EmptyStores);

    [ScreenState(Screen, "something missing")]
    private static void Unmet() => Open(Learned, Roads, """{"tech": {"tch11": 8}}""");

    /// <summary>
    /// Learned has this line at 10; the state holds only while ResearchRules.Top gives no more than
    /// that.
    /// </summary>
    [ScreenState(Screen, "highest level")]
    private static void Top() => Open(Learned, Tactics);

    [ScreenState(Screen, "last level of stealth")]
    private static void LastOfStealth() => Open(Learned, Stealth);

    /// <summary>
    /// Runs from 100 seconds ago to 9000 seconds ahead, so the sale is on whenever the state is
    /// opened.
    /// </summary>
    [ScreenState(Screen, "sale")]
    private static void Sale() => Open(Learned, Irrigation, string.Create(System.Globalization.CultureInfo.InvariantCulture,
        $$$"""{"buyUpgradeRateTech": 0.7, "upgradeRate": {"research": {"isShow": 1, "startTime": {{{GameMain.unixtime - 100}}}, "endTime": {{{GameMain.unixtime + 9000}}} } } }"""));

    /// <summary>
    /// Began 900 seconds ago and ends in 4000; the 4900 in the row is their sum and has to follow
    /// when either changes.
    /// </summary>
    internal static string Study(int city, int line, int level) => string.Create(System.Globalization.CultureInfo.InvariantCulture,
        $$$"""{"queue_tch": {"city{{{city}}}": [[{{{line}}}, {{{level}}}, {{{GameMain.unixtime - 900}}}, {{{GameMain.unixtime + 4000}}}, 0, 4900, 0, 0, 0]]}}""");

    /// <summary>
    /// A line of 0 stays on the page itself; page 1 is the list of studies, 0 the building.
    /// </summary>
    private static void Open(string levels, int line = 0, string changes = "{}", string more = "{}", int page = 1)
    {
        Settle(levels, changes, more);
        // Has to be set before PushMenu, because the academy takes its start page while it is
        // pushed.
        AcademyBuilding.gm_startPageIndex = page;
        MenuScreens.Menus.PushMenu(Screen, Building.Instance.buildingInfo(Slot, Constant.Building.ACADEMY), "trans_immediate");
        if (line != 0) MenuScreens.Menus.getMenuAndCall(Screen, menu => (menu as AcademyBuilding)?.showTechnologyContent(line));
    }

    /// <summary>A city that studies; each change goes over the last.</summary>
    internal static void Settle(params ReadOnlySpan<string> changes)
    {
        // Empties the queue and the sales first, so that a state has only those that its own
        // changes bring.
        var seed = SampleCity.Settle("""{"queue_tch": {}, "buyUpgradeRateTech": 1, "upgradeRate": {}}""");
        foreach (var change in changes)
            foreach (var (key, node) in JSONParse.ParseStatic(change)!) seed[key] = node;
        // The changes go in before any init, since all of these read the same seed. A key is
        // replaced as a whole, never merged with its former node.
        Building.Instance.init(seed);
        Player.Instance.init(seed);
        Resource.Instance.init(seed);
        var vip = GameMain.GdsManager.GetGds<GDS_Vip>()!;
        vip.Read(File.ReadAllText(Path.Combine(Folders.Content, "tables", vip.FileName + ".tsv")));
        Research.Instance.init(seed);
    }
}

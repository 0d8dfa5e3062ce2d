/*
 * Opens the castle's page of defence, the choice of troops and the recall of hidden ones in sample
 * states. Settle puts City and then the changes of a state into the seed, reads the table of
 * troops and starts the managers from it. Panel and Chooser settle and open in one go. States with
 * times that depend on the clock settle first, add their data and open the screen last.
 */
namespace Highmarch.Client;

/// <summary>The castle's defence in each of its states, the choice of troops, and troops that hide for a time.</summary>
internal static class DefenceStates
{
    private const string Castle = "NewCastleMenu", Choice = "ChooseDefenseTroopsPopMenu", Recall = "HideTroopDimissMenu", At = "trans_immediate";

    /// <summary>
    /// The ground for all states here: troops at home, nobody chosen, no queue running and nobody
    /// hidden.
    /// </summary>
    private const string City = """
        {"units": {"city0": {"unt1": 1200, "unt2": 60, "unt3": 450, "unt4": 380, "unt7": 96, "unt10": 12}}, "selective_defense_capacity": {"c0": 1000},
         "selective_defense": {"c0": {}}, "selective_defense_queue": {}, "gateCoolTime": {"a": {"cityId": 0, "tkGateTime": -1}}, "hideTroopQueue": {}}
        """;

    private const string Defenders = """{"selective_defense": {"c0": {"u3": 300, "u4": 120, "u1": 500, "u7": 40, "u10": 5}}}""";

    private const string Strongbox = """{"serverSetting": {"items2Defend": "924"}, "items": {"i924": 1}}""";

    /// <summary>Two times to hide for are offered; the second state has troops that do.</summary>
    private const string Limited = """{"hideTroopQueue": {"isHideTroopLimitServer": 1, "limit": {"0": 500}, "hideTroopLimitTime": {"1": 8, "2": 24, "3": 72}}}""";

    [ScreenState(Castle, "gate open")]
    private static void Out() => Panel("""{"citystats": {"city0": {"gate": "1"}}}""");

    [ScreenState(Castle, "gate rests")]
    private static void Rest()
    {
        Settle("{}");
        var seed = GameMain.Instance.getSeed();
        // The time has to follow the clock, so it cannot be a constant. Three dollar signs let the
        // two closing braces of the data stand next to the value.
        seed["gateCoolTime"] = JSONParse.ParseStatic($$$"""{"a": {"cityId": 0, "tkGateTime": {{{GameMain.unixtime + 250}}}}}""");
        // Settle has already started the castle from the old gate time, so it is started again
        // with the new one.
        Client.Castle.Instance.init(seed);
        OpenPanel();
    }

    [ScreenState(Castle, "no defence")]
    private static void Hiding() => Panel("{}");

    /// <summary>A thing that keeps thieves away has a row of its own.</summary>
    [ScreenState(Castle, "strongbox")]
    private static void Safe() => Panel(Strongbox);

    [ScreenState(Castle, "hiding with strongbox")]
    private static void SafeAndHidden()
    {
        Settle(Limited);
        // Settle takes only one set of changes, so the second is copied in here. The two have no
        // key in common, and neither overwrites the other.
        foreach (var (key, node) in JSONParse.ParseStatic(Strongbox)!) GameMain.Instance.getSeed()[key] = node;
        OpenPanel();
    }

    [ScreenState(Castle, "deploying")]
    private static void Deploying()
    {
        Settle("{}");
        // Began 500 ago and ends in 900, so 500 of 1400 have passed.
        SelectiveDefenseQueueMgr.Instance.AddQueue(7, 0, GameMain.unixtime - 500, GameMain.unixtime + 900, [new(3, 300), new(4, 120), new(1, 500)]);
        OpenPanel();
    }

    [ScreenState(Castle, "defence")]
    private static void Defence() => Panel(Defenders);

    [ScreenState(Castle, "hiding")]
    private static void NobodyHides() => Panel(Limited);

    [ScreenState(Castle, "hidden")]
    private static void SomeHide()
    {
        Settle(Limited);
        // Has to follow Settle, which replaces the whole "hideTroopQueue", and precede the opening
        // of the page.
        Hide();
        OpenPanel();
    }

    [ScreenState(Choice, "full")]
    private static void Choose() => Chooser(Defenders);

    /// <summary>
    /// Counted on the units in City, halves make 600 + 30 + 225 + 190 + 48 + 6 = 1099, above the
    /// capacity of 1000 given there; eighths, rounded down, make 273.
    /// </summary>
    [ScreenState(Choice, "too many")]
    private static void TooMany() => Chooser(Defenders, 2);

    [ScreenState(Choice, "empty")]
    private static void NobodyToChoose() => Chooser("""{"units": {}}""");

    [ScreenState(Choice, "hiding")]
    private static void ChooseToHide() => Chooser(Limited);

    [ScreenState(Recall, "full")]
    private static void Hidden()
    {
        Settle(Limited);
        var records = new List<BarracksBase.TroopInfo>();
        // The counts add up to 505, the number in the text handed over below, so both must be
        // changed together. A troop without a record is left out.
        foreach (var (troop, count) in ((int, long)[])[(3, 40), (7, 60), (1, 300), (4, 100), (10, 5)])
            if (Barracks.Instance.GetTroopInfo(troop) is { } record)
            {
                record.owned = count;
                records.Add(record);
            }
        List(records, "505/1000");
    }

    [ScreenState(Recall, "empty")]
    private static void NobodyHidden()
    {
        Settle(Limited);
        List([], "0/1000");
    }

    private static void List(List<BarracksBase.TroopInfo> records, string size) =>
        MenuScreens.Menus.PushMenu(Recall, new HideTroopDimissMenu.Argument(size, "7h12m9s", records), At);

    /// <summary>
    /// Lasts 10000 + 18800 = 28800, which is eight hours in seconds and the first of the times in
    /// Limited.
    /// </summary>
    private static void Hide() => GameMain.Instance.getSeed().Make("hideTroopQueue", "hideUnitQueue")["0"] = JSONParse.ParseStatic(
        $$$"""{"startTime": {{{GameMain.unixtime - 10000}}}, "endTime": {{{GameMain.unixtime + 18800}}}, "data": {"u3": 40, "u7": 60}}""");

    /// <summary>Opens it with that part of each kind chosen.</summary>
    private static void Chooser(string changes, int part = 8)
    {
        Settle(changes);
        MenuScreens.Menus.PushMenu(Choice, new ChooseDefenseTroopsPopMenu.Argument(CityDefence.Capacity(0), GameMain.Instance.GetHideTroopData()?["hideTroopLimitTime"]), At);
        MenuScreens.Menus.getMenuAndCall(Choice, menu => (menu as ChooseTroopsMenu)?.Choose(row => row.troopCount / part));
    }

    private static void Panel(string changes)
    {
        Settle(changes);
        OpenPanel();
    }

    private static void OpenPanel()
    {
        MenuScreens.Menus.PushMenu(Castle, Building.Instance.buildingInfo(0, Constant.Building.PALACE), At);
        MenuScreens.Menus.getMenuAndCall(Castle, menu => (menu as NewCastleMenu)?.toolBar.selectedIndex = 3);
    }

    internal static void Settle(string changes)
    {
        var seed = SampleCity.Settle(City);
        // Replaces the whole value of a top key and merges nothing: changes to "units" must name
        // every city and troop they want to keep.
        foreach (var (key, node) in JSONParse.ParseStatic(changes)!) seed[key] = node;
        var troops = GameMain.GdsManager.GetGds<GDS_Troop>()!;
        troops.Read(File.ReadAllText(Path.Combine(Engine.Folders.Content, "tables", troops.FileName + ".tsv")));
        // The managers start last, when seed and table are complete. The longer name is needed
        // because the constant Castle hides the class within this one.
        Client.Castle.Instance.init(seed);
        Barracks.Instance.init(seed);
        SelectiveDefenseQueueMgr.Instance.init(seed);
    }
}

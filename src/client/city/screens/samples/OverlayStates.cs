/*
 * Stages the main overlay, and the menus that open from it, in different situations of the player.
 * Most states call Rule, which settles the sample city and lays a richer ruler over it, then Show,
 * which initialises the overlay, sets its view and pushes it. Progress rows and chat lines are
 * added last, on the overlay that is already shown. The plainest states settle the bare sample
 * city instead.
 */
namespace Highmarch.Client;

/// <summary>The main overlay and what opens from it.</summary>
internal static class OverlayStates
{
    /// <summary>
    /// Every key here replaces the sample city's whole node of that name, so "player" keeps nothing
    /// of the sample's player, while buildings and resources stay as they were.
    /// </summary>
    private const string Ruler = """
        {"player": {"title": 128, "might": 12400000, "gems": 12480, "allianceId": 7}, "players": {"u0": {"n": "Wilhelmina of the Long Water"}, "u1": {"n": "Wilhelmina of the Long Water"}}, "xp": {"xp": 62, "nextlvlxp": 99, "lvl": 28},
         "cities": [[0, "Highmarch by the Lake", 421, 388, 1, 0, 1]], "vipOpened": 1, "vip": {"vipLevel": 7}, "hasFreePlay": 2, "pveOpened": 1, "worldmap": {"available": 1}, "EXPEDITION_SWITCH": 1, "geEvent": {"events": []}}
        """;

    /// <summary>
    /// Looked up anew at each use. The overlay has to exist already, as a missing one throws at the
    /// first member called on it.
    /// </summary>
    private static MainChrom Overlay => MenuMgr.Instance.mainChrom!;

    [ScreenState("MainChrom", "full")]
    internal static void Rich()
    {
        Rule();
        Show();
        // Work queues the job and returns it, so the row and the building queue share one object:
        // slot 3 going from level 11 to 12.
        Overlay.AddBuildProgress(SampleCity.Work(3, 13, 12, 11));
        Overlay.addBuildProgress(Job<QueueItem>(QueueType.ResearchQueue, "Irrigation", 7));
        Say("Rowan: the eastern pass is free, who rides with me?", "Edda has joined the alliance.");
    }

    /// <summary>The overlay with as much as there ever is: ten rows in each list.</summary>
    [ScreenState("MainChrom", "busy")]
    private static void Busy()
    {
        Rule();
        Show();
        // The counter serves as id and level, and through Job as the time left, so the ten rows of
        // a list all differ.
        for (var i = 1; i <= 10; i++)
        {
            Overlay.addBuildProgress(Job<QueueItem>(QueueType.ResearchQueue, "Irrigation", i));
            // Each row needs an object of its own, so the overlay's slot is copied as a template
            // before it is filled.
            var recruits = Copies.Of(Overlay.progressSlot!);
            recruits.Init(Job<QueueItem>(QueueType.Hero, "Recruits", i));
            Overlay.trainList!.AddItem(recruits);
            Overlay.AddConqueredWild(Job<WildernessVO>(QueueType.WildernessQueue, "Lake", i));
            // The name stays blank because the title is set on the next line, "Attack on (401,
            // 388)" for the first march.
            var march = Job<MarchVO>(QueueType.MarchQueue, "", i);
            (march.titleStr, march.marchStatus, march.buffs) = ($"Attack on ({400 + i}, 388)", 1, [3290, 3291, 3292, 3299]);
            Overlay.addMarchProgress(march);
        }
        Say("Rowan: the eastern pass is free, who rides with me?", "Edda has joined the alliance.");
    }

    private static T Job<T>(QueueType type, string name, int level) where T : QueueItem, new()
    {
        var now = GameMain.unixtime;
        // Higher levels last a minute longer each: level 3 has 1200 + 180 = 1380 seconds left and,
        // with the 400 gone, runs 1780 in all. timeRemaining has to stay equal to endTime less
        // now.
        return new() { id = level, classType = type, itemName = name, level = level, startTime = now - 400, endTime = now + 1200 + 60 * level, timeRemaining = 1200 + 60 * level };
    }

    /// <summary>The overlay of a grown city: with carmot, on the second layout.</summary>
    [ScreenState("MainChrom", "grown")]
    private static void Grown()
    {
        // Replaces all buildings, so that only pos0 is left, at level 24 instead of 6.
        Rule("""{"buildings": {"city0": {"pos0": ["0", "24", "0", "9001"]}}}""");
        Show();
        Say("Rowan: the eastern pass is free, who rides with me?", "");
    }

    /// <summary>The overlay while armies march against the city.</summary>
    [ScreenState("MainChrom", "attacked")]
    private static void Attacked()
    {
        // Has no braces of its own, as it is spliced into both marches below. They differ only in
        // arrival, 700 and 1700 seconds from now.
        const string march = """ "marchType": 4, "score": 7, "toTileType": 51 """;
        var (city, now) = (GameMain.Instance.getCurCityId(), GameMain.unixtime);
        Rule($$"""{"queue_atkinc": {"m1": { {{march}}, "toCityId": {{city}}, "arrivalTime": {{now + 700}} }, "m2": { {{march}}, "toCityId": {{city}}, "arrivalTime": {{now + 1700}} } } }""");
        // The order matters: Rule puts the marches into the seed, the watchtower reads that seed,
        // and the alert is brought up to date before the overlay is shown.
        Watchtower.Instance.init(GameMain.Instance.getSeed());
        BuffAndAlert.Instance.updateAlert();
        Show();
        Say("Rowan: the eastern pass is free, who rides with me?", "Edda has joined the alliance.");
    }

    /// <summary>The overlay while worlds merge, for a ruler who has come back.</summary>
    [ScreenState("MainChrom", "events")]
    private static void Events()
    {
        // The merge begins one day from now, 86400 seconds.
        Rule($$"""{"serverMerge": {"isOpened": 1, "startTime": {{GameMain.unixtime + 86400}}}, "NEW_RECALL_EVENT_SWITCH": 1, "RECALL_FLAG": 1}""");
        Show();
    }

    /// <summary>The overlay over the world map.</summary>
    [ScreenState("MainChrom", "map")]
    private static void Map()
    {
        Rule();
        // Set to the same level that Show hands to SetView, so game and overlay agree on the
        // scene.
        GameMain.Instance.curScenceLevel = GameMain.WORLD_SCENCE_LEVEL;
        Show(GameMain.WORLD_SCENCE_LEVEL);
        Overlay.AddBuildProgress(SampleCity.Work(3, 13, 12, 11));
        Say("Rowan: the eastern pass is free, who rides with me?", "Edda has joined the alliance.");
    }

    [ScreenState("MainChrom", "hint")]
    private static void Hint()
    {
        Rule();
        Show();
        Overlay.ShowTechHint(320, 480);
    }

    [ScreenState("MainChrom", "empty")]
    private static void Young()
    {
        // Leaves out Rule, so the sample city's own figures show, such as 0 might and 2480 gems.
        SampleCity.Settle();
        Show();
    }

    [ScreenState("MainChromPopUpMenu", "full")]
    private static void AllFeatures()
    {
        Rule();
        Open("MainChromPopUpMenu");
    }

    [ScreenState("MainChromPopUpMenu", "empty")]
    private static void FirstFeatures()
    {
        SampleCity.Settle();
        Open("MainChromPopUpMenu");
    }

    [ScreenState("ChromeOrganizerMenu", "full")]
    private static void Museum()
    {
        SampleCity.Settle();
        // The flag, the paying status and the blue light progress of 450 out of 500 are all in
        // place before the menu opens.
        ChromeOrganizerMenu.IsShowRoundTowerButton = true;
        PaymentOfferManager.Instance.UpdateDataWithHashObject(JSONParse.ParseStatic("""{"payingStatus": 2}"""));
        Payment.Instance.blueLightData.updateWithData(JSONParse.ParseStatic("""{"cur": 450, "max": 500, "level": 1}"""));
        Open("ChromeOrganizerMenu");
    }

    [ScreenState("ChromeOrganizerMenu", "empty")]
    private static void OnlyTasks()
    {
        SampleCity.Settle();
        Open("ChromeOrganizerMenu");
    }

    private static void Rule(string more = "{}")
    {
        SampleCity.Settle(more);
        // Runs after Settle has merged "more", so where both name a key the Ruler's node wins. A
        // state can't change "player" or "cities" through "more".
        foreach (var (key, node) in JSONParse.ParseStatic(Ruler)!) GameMain.Instance.getSeed()[key] = node;
    }

    private static void Show(int scene = GameMain.CITY_SCENCE_LEVEL)
    {
        Overlay.Init();
        Overlay.SetView(scene);
        MenuMgr.Instance.PushMenu("MainChrom", null, "trans_immediate");
    }

    private static void Open(string menu)
    {
        // The overlay is initialised here too, although it is another menu that gets pushed.
        Overlay.Init();
        MenuMgr.Instance.PushMenu(menu, null, "trans_immediate");
    }

    private static void Say(string first, string second)
    {
        // A label that the overlay lacks is skipped without an error.
        Overlay.chatText1?.txt = first;
        Overlay.chatText2?.txt = second;
    }
}

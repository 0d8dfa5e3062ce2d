/*
 * Opens the relic menus on sample data, one method for each state that its attribute names. They
 * all go through Open, which settles the sample heroes and relics, only then works out the menu's
 * parameter, and pushes the menu. What a menu is to be told once it is open, such as a place or
 * food, follows as a notification after Open.
 */
namespace Highmarch.Client;

/// <summary>The screens of relics.</summary>
internal static class RelicStates
{
    [ScreenState("HeroRelic", "full")]
    private static void Worn() => Open("HeroRelic", () => SampleHeroes.Of(201));

    [ScreenState("HeroRelic", "awake")]
    private static void Awake() => Open("HeroRelic", () =>
    {
        // The sample's hero list tells nothing of being awake, so that and the figures are set by
        // hand. This works because Open calls the function after the heroes are settled.
        var hero = SampleHeroes.Of(201);
        (hero.isAwake, hero.Attack, hero.Health, hero.Load, hero.Crit, hero.CritDmg) = (true, 12_345, 23_456, 34_567, 1_234, 10_456);
        return hero;
    });

    [ScreenState("HeroRelic", "a place is open")]
    private static void Place()
    {
        Open("HeroRelic", () => SampleHeroes.Of(201));
        MenuMgr.Instance.sendNotification(Constant.HeroRelic.RelicEquipDisplay, 1);
    }

    [ScreenState("HeroRelic", "empty")]
    private static void Bare() => Open("HeroRelic", () => SampleHeroes.Of(105), 0);

    [ScreenState("HeroRelicWarehouseMenu", "full")]
    private static void Store() => Open("HeroRelicWarehouseMenu", () => null);

    [ScreenState("HeroRelicWarehouseMenu", "a thousand")]
    private static void FullStore() => Open("HeroRelicWarehouseMenu", () => null, 1000);

    [ScreenState("HeroRelicWarehouseMenu", "empty")]
    private static void NoStore() => Open("HeroRelicWarehouseMenu", () => null, 0);

    [ScreenState("HeroRelicSearchMenu", "full")]
    private static void Search() => Open("HeroRelicSearchMenu", () => null);

    [ScreenState("HeroRelicUpgradePopMenu", "full")]
    private static void Meal()
    {
        // Counted from the end, so the sorted list needs at least twenty relics; with fewer the
        // index throws.
        Open("HeroRelicUpgradePopMenu", () => HeroRelicManager.Instance.GetLevelSortRelics()[^20]);
        foreach (var food in HeroRelicManager.Instance.GetUpgradeRelicsNoSelf(0).Take(2)) MenuMgr.Instance.sendNotification(Constant.HeroRelic.RelicAddUpgradeItem, food);
    }

    /// <summary>
    /// With a single relic in the store, the one to be upgraded leaves no other to feed it.
    /// </summary>
    [ScreenState("HeroRelicUpgradePopMenu", "empty")]
    private static void NoFood() => Open("HeroRelicUpgradePopMenu", () => HeroRelicManager.Instance.GetAllRelics()[0], 1);

    [ScreenState("HeroRelicOneClickUpgrade", "full")]
    private static void OneClick() => Open("HeroRelicOneClickUpgrade", () => HeroRelicManager.Instance.GetAllRelics()[^1]);

    [ScreenState("HeroRelicSearchMenu", "empty")]
    private static void NothingToSearch() => Open("HeroRelicSearchMenu", () => null, 0);

    [ScreenState("HeroRelicOneClickUpgrade", "empty")]
    private static void Grown() => Open("HeroRelicOneClickUpgrade", () => SampleRelics.Grown());

    /// <summary>
    /// The parameter comes as a function because the heroes and relics that it looks up are there
    /// only after Settle.
    /// </summary>
    private static void Open(string menu, Func<object?> param, int relics = 48)
    {
        SampleRelics.Settle(relics);
        MenuScreens.Menus.PushMenu(menu, param(), "trans_immediate");
    }
}

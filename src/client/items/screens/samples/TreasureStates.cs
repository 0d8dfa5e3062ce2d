/*
 * Sets up sample situations for the popup of treasure chest 3111. Open settles the stock, fills
 * the shop and then shows the chest with the given finds. Found goes one step further and reports
 * an opened chest to the live popup.
 */
namespace Highmarch.Client;

/// <summary>A treasure chest of the storehouse.</summary>
internal static class TreasureStates
{
    [ScreenState("TreasurePopmenu", "full")]
    private static void Keys() => Open("""{"0": {"itemId": 2, "num": 2}, "3001": {"itemId": 3, "num": 3}, "3002": {"itemId": 4, "num": 4}, "3003": {"itemId": 5, "num": 3}}""");

    [ScreenState("TreasurePopmenu", "empty")]
    private static void ByHand() => Open("""{"0": {"itemId": 2, "num": 2}}""");

    /// <summary>
    /// Reports 4 of item 4, the same as the find under "3002", the one key that the stock holds.
    /// The amount is called "count" here, as BoxContent reads it, and "num" in the finds.
    /// </summary>
    [ScreenState("TreasurePopmenu", "open")]
    private static void Found()
    {
        Keys();
        MenuScreens.Menus.getMenuAndCall("TreasurePopmenu", menu => ((TreasurePopmenu)menu!).successOpenChest([new() { { "itemId", 4 }, { "count", 4 } }]));
    }

    private static void Open(string finds)
    {
        MyItems.Instance.init(SampleCity.Settle("""{"items": {"i3002": 2, "i3111": 1}}"""));
        SampleShop.Open();
        Treasure.Instance.Show(3111, JSONParse.ParseStatic(finds)!);
    }
}

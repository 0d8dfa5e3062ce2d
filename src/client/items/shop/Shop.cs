using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// What gems buy: a list of offers for each category, as the server tells them. Until the first answer there are none, and prices
/// come from the item table.
/// </summary>
public sealed partial class Shop
{
    public const int GENERAL = 1, SPEEDUP = 2, ATTACK = 3, PRODUCT = 4, CHEST = 5, PIECE = 8, BUFF = 21, TROOPS = 22, GEAR = 23, HERO = 24, EXCHANGE = 25, CITY_SKIN_PROP = 26;

    private static readonly int[] Categories = [GENERAL, SPEEDUP, ATTACK, PRODUCT, CHEST, PIECE, BUFF, TROOPS, GEAR, HERO, EXCHANGE, CITY_SKIN_PROP];
    private static readonly int[] Searched = [SPEEDUP, GENERAL, ATTACK, PRODUCT, CHEST, PIECE];

    private Dictionary<int, List<HashObject>>? lists;
    private Action? callBackFunc;

    public static Shop Instance => Stage.Current.One<Shop>();

    /// <summary>The offers are old, and must be asked for again before they are read.</summary>
    public bool updateShop { get; set; } = true;
    /// <summary>The tab that the server wants to be seen first.</summary>
    public int DefaultSelTabID { get; private set; }

    public List<HashObject>? dataProduct => List(PRODUCT);

    private List<HashObject>? List(int category) => lists?.GetValueOrDefault(category);

    /// <summary>A copy of the category's offers, none before the first answer.</summary>
    public HashObject[]? getArrayByType(int category) => List(category)?.ToArray();

    public bool itemExistInShop(int category, int itemId) => List(category)?.Exists(row => Id(row) == itemId) == true;
    public bool IsInShopList(int itemId) => itemId != -1 && Array.Exists(Searched, category => itemExistInShop(category, itemId));

    /// <summary>An old list is asked for first. Of several who ask at once the last one is told, by each answer.</summary>
    public void getShopData(Action? callback, bool forceNoConnectMenu = false)
    {
        if (!updateShop)
        {
            callback?.Invoke();
            return;
        }
        callBackFunc = callback;
        VeskNet.GetInventoryList(successGetShopData, null, forceNoConnectMenu);
    }

    /// <summary>Other prices count from now on, also those of the chests that the server tells apart. Who is in the shop sees them.</summary>
    public void Renew()
    {
        updateShop = true;
        MystryChest.Instance.Renew(() =>
        {
            updateShop = true;
            // Not by way of getShopData: a screen that waits for its own answer would never hear of it.
            VeskNet.GetInventoryList(reply =>
            {
                if (Take(reply)) MenuMgr.Instance?.sendNotification(Constant.Notice.PRICES_CHANGED, null);
            }, null, true);
        });
    }

    /// <summary>For lists of things that may be owned already: they show at once, and once more when newer prices have come.</summary>
    public void ShowOffers(Action show)
    {
        show();
        if (updateShop) getShopData(show);
    }

    private static ISettings Store => Stage.Current.Services.Settings;

    public void SetMemoryTabPage(int page) => Store.Set(Constant.ShopAndMyItemsTabMemory.ShopTabMemory, page);
    public int GetMemoryTabPage() => Store.Get(Constant.ShopAndMyItemsTabMemory.ShopTabMemory, 0);

    private static int Id(HashObject row) => _Global.INT32(row["ID"]);
    private static HashObject? Table(int itemId) => Datas.Instance.itemlist()?["i" + Text(itemId)];
}

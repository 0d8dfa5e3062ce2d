using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Makes every kind of timed job shorter, by items or by gems, and knows what that costs.</summary>
public sealed partial class SpeedUp : JobKinds
{
    /// <summary>The category of the shop that sells what makes jobs faster.</summary>
    private const int ShopCategory = 2;

    private readonly Dictionary<int, bool> itemsInShop = [];
    private HashObject seed = [];

    public static SpeedUp Instance => Stage.Current.One<SpeedUp>();

    /// <summary>The speed-up screens set it just before a row takes a click; a row ignores clicks while it is off.</summary>
    public bool CanClickSpeedUpItem { get; set; }

    public void init(HashObject seed) => this.seed = seed;

    /// <summary>The player wants to spend gems without being asked.</summary>
    public static bool GetSpeedUpIsOpenHint() => Stage.Current.Services.Settings.Get(HintKey, 0) != 0;
    public static void SetSpeedUpIsOpenHint(bool open) => Stage.Current.Services.Settings.Set(HintKey, open ? 1 : 0);

    /// <summary>Others who play on this machine are asked all the same.</summary>
    private static string HintKey => Datas.KeyHere(Constant.SpeedUpHintType.GemsCost + _Global.GetString(Datas.Instance.tvuid()));

    /// <summary>Looks anew which hourglasses the shop sells.</summary>
    public void resetItemsInShop()
    {
        for (var hourglass = 1; hourglass <= SpeedUpItems.HourglassCount; hourglass++)
        {
            var item = SpeedUpItems.ItemOf(hourglass);
            itemsInShop[item] = Shop.Instance.itemExistInShop(ShopCategory, item);
        }
    }

    /// <summary>The next smaller hourglass that is sold, by its number; 1 when none is, -1 when there is no smaller one.</summary>
    public int getClosestItem(int itemId)
    {
        var hourglass = SpeedUpItems.HourglassOf(itemId);
        if (hourglass <= 1) return -1;
        do hourglass--;
        while (hourglass > 1 && !itemsInShop.GetValueOrDefault(SpeedUpItems.ItemOf(hourglass)));
        return hourglass;
    }

    /// <summary>How many of each hourglass fill the time. While the tutorial runs all are taken for sold.</summary>
    public int[] getTotalItemArray(long timeLeft)
    {
        resetItemsInShop();
        return SpeedUpItems.Hourglasses(timeLeft, FTEMgr.Instance is null or { isFinished: true } ? item => itemsInShop[item] : null);
    }

    /// <summary>What it costs to end a job now that has so many seconds left.</summary>
    public int getTotalGemCost(long timeLeft) =>
        Gems(getTotalItemArray(timeLeft).Select((count, i) => (SpeedUpItems.ItemOf(i + 1), count)));

    /// <summary>The items that would fill the time, written as the server wants them: "3,3,5".</summary>
    public string getItemListString(long timeLeft) =>
        string.Join(',', getTotalItemArray(timeLeft).SelectMany((count, i) => Enumerable.Repeat(SpeedUpItems.ItemOf(i + 1), count)));

    public int[] getTechItemArray(long timeLeft) => [.. SpeedUpItems.Technologies(timeLeft)];
    public int getTechGemCost(long timeLeft) => Gems(SpeedUpItems.Technologies(timeLeft).Select(item => (item, 1)));
    public string getTechSpeedUpItemListString(long timeLeft) => string.Join(',', SpeedUpItems.Technologies(timeLeft));

    /// <summary>The place among the technology items; 0 also for any other item.</summary>
    public int getTechSpeedUpItemsIndex(int itemId) =>
        itemId is >= SpeedUpItems.FirstTechnology and < SpeedUpItems.FirstTechnology + SpeedUpItems.TechnologyCount ? itemId - SpeedUpItems.FirstTechnology : 0;

    /// <summary>The numbers of the hourglasses, as the speed-up screens list them.</summary>
    public int[] sortSpeedUpItems(long timeLeft) => SpeedUpItems.HourglassOrder(timeLeft);
    public int[] sortTechSpeedUpItems(long timeLeft) => SpeedUpItems.TechnologyOrder(timeLeft);

    private static int Gems(IEnumerable<(int Item, int Count)> items)
    {
        var list = Datas.Instance.itemlist();
        var sum = items.Where(item => item.Count > 0).Sum(item => (long)item.Count * _Global.INT32(list?.At("i" + item.Item, "price")));
        return (int)Math.Min(sum, int.MaxValue);
    }
}

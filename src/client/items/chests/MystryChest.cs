using Highmarch.Engine;
using Chests = Highmarch.Rules.PBData.PBMsgResMystryChest;

namespace Highmarch.Client;

/// <summary>The chests whose contents, prices and times the server decides.</summary>
public sealed partial class MystryChest
{
    private const int FirstMystery = 60000;

    private Dictionary<int, Chests.ChestData>? chests;
    private Dictionary<int, Chests.LevelData> levels = [];
    private List<int> forSale = [];
    private int[] order = [];

    /// <summary>Each look takes over what a worker has brought.</summary>
    public static MystryChest Instance
    {
        get
        {
            var chests = Stage.Current.One<MystryChest>();
            chests.TakeOver();
            return chests;
        }
    }

    /// <summary>By its number alone, for who can't wait until the chests are known.</summary>
    public static bool IsMystryChest_Temp(int id) => id >= FirstMystery;

    /// <summary>Before the list has come the number decides, unless it comes as a tree.</summary>
    public bool IsMystryChest(int id) => chests == null ? DataType != AsTree && IsMystryChest_Temp(id) : GetChestItemRawData(id) is { isExchange: not 1 };
    public bool IsExchangeChest(int id) => GetChestItemRawData(id) is { isExchange: 1 };
    public bool IsLevelChest(int id) => levels.ContainsKey(id);

    /// <summary>The player's level from which it can be opened; 0 for other chests.</summary>
    public int GetLevelOfChest(int id) => levels.GetValueOrDefault(id)?.level ?? 0;
    public string GetLevelChestImage(int id) => levels.GetValueOrDefault(id)?.icon ?? "";
    public string GetChestImage(int id) => GetChestItemRawData(id)?.icon ?? "";

    public string GetChestName(int id) => Datas.getArString("itemName.i" + Text(id));
    public string GetChestDesc(int id) => Datas.getArString("itemDesc.i" + Text(id));
    /// <summary>The long text, on what may be in it.</summary>
    public string GetChestDescMyst(int id) => Datas.getArString("itemDescMyst.i" + Text(id));

    public Chests.ChestData? GetChestItemRawData(int id) => chests?.GetValueOrDefault(id);

    /// <summary>The ids in the order of the shop; others come behind them.</summary>
    public int[] ChestOrder => order;

    /// <summary>What the player's world sells, as rows of the shop, in the order of the server's list. The times of sale are not looked at.</summary>
    public IEnumerable<HashObject> ChestList => forSale.Select(GetChestItemData).OfType<HashObject>();

    /// <summary>The chest as the shop shows it.</summary>
    public HashObject? GetChestItemData(int id)
    {
        if (GetChestItemRawData(id) is not { } chest) return null;
        var isReduced = chest.discountPrice != 0;
        return new()
        {
            ["ID"] = new(id),
            ["salePrice"] = new(chest.SalePrice),
            ["price"] = new(chest.price),
            ["Count"] = new(0),
            ["Category"] = new((int)MyItems.Category.MystryChest),
            ["startTime"] = new(chest.starttime),
            ["endTime"] = new(chest.finishtime),
            ["discountStartTime"] = new(isReduced ? chest.discountStarttime : 0L),
            ["discountEndTime"] = new(isReduced ? chest.discountFinishtime : 0L),
            ["isShow"] = new(1),
            ["isExchange"] = new(chest.isExchange),
        };
    }

    /// <summary>Whether the player chooses what is in the chest.</summary>
    public bool priv_IsChest(int id) => GetChestItemRawData(id) is { Rewards.Count: > 0 };

    /// <summary>The row of a chest whose contents the player chooses, with all that there is to choose from.</summary>
    public HashObject? priv_ChestItem(int id)
    {
        if (!priv_IsChest(id) || GetChestItemData(id) is not { } row) return null;
        var chest = GetChestItemRawData(id)!;
        row["isCustomChest"] = new(true);
        row["SelectLimit"] = new(chest.SelectLimit);
        row["RewardArray"] = new();
        foreach (var (item, count) in chest.Rewards)
            row["RewardArray"]![_Global.ap + row["RewardArray"]!.Table.Count] = new() { ["ItemId"] = new(item), ["ItemCount"] = new(count) };
        return row;
    }

    /// <summary>Takes over a list of chests. Of two with one id the last counts.</summary>
    private void Apply(Chests list)
    {
        var known = new Dictionary<int, Chests.ChestData>();
        foreach (var chest in list.data) known[chest.id] = chest;
        levels = [];
        foreach (var chest in list.ldata) levels[chest.id] = chest;
        var world = Datas.Instance.worldid();
        forSale = [.. known.Values.Where(chest => chest.IsSoldIn(world)).Select(chest => chest.id)];
        order = [.. list.order];
        chests = known;
    }
}

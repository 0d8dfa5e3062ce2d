using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// Things that were found, taken or dropped, two in a line.
public sealed partial class ReportObj
{
    public Label itemHeader = null!, scoreRow = null!;
    /// <summary>The row from which all rows of items are copied.</summary>
    public NewSubItemPair itemPair = null!;

    /// <summary>Lists the items that were won or lost. False when there are none.</summary>
    private bool AddObtainedOrLostItemsToScrollView()
    {
        List<InventoryInfo> items = [];
        AddLootItems(items);
        AddDropItems(items);
        UpdateScrollViewWithObtainedOrLostItems(items);
        return items.Count > 0;
    }

    /// <summary>Adds the items that stand in the last place of the loot. Of a city one item is taken at most, and its number stands there alone.</summary>
    private void AddLootItems(List<InventoryInfo> list)
    {
        if (g_data["loot"] is not { Table.Count: 6 or 10 } loot || loot["a" + _Global.GetString(loot.Table.Count - 1)] is not { HasChildren: true } items) return;
        var isTheft = Header("defCityId") != 0 && items.Contains("a0");
        foreach (var (key, count) in items)
        {
            var (id, quant) = isTheft ? (_Global.INT32(items["a0"]), 1) : (_Global.INT32(key), _Global.INT64(count));
            if (ReportKind.IsGathering(g_marchType) || Museum.Instance.isItemExist(id)) list.Add(new() { id = id, quant = quant });
        }
    }

    private void AddDropItems(List<InventoryInfo> list)
    {
        if (!g_data.Contains("dropItems")) return;
        var chest = GearReport.Instance;
        chest.ParseChest(g_data);
        var isDouble = _Global.INT32(g_data["isDoubleReward"]);
        list.AddRange(chest.ItemIds.Zip(chest.ItemCounts, (id, count) => new InventoryInfo { id = id, quant = count, customParam1 = isDouble }));
    }

    private void UpdateScrollViewWithObtainedOrLostItems(List<InventoryInfo> list)
    {
        if (list.Count == 0) return;
        if (g_marchType == MarchType.EMAIL_WORLDBOSS && g_data["worldBossScore"] is { } score)
        {
            scoreRow.txt = $"{T("WorldBoss.Report_Text1")}+{_Global.NumFormat(_Global.INT64(score))}";
            Add(scoreRow);
        }
        itemHeader.txt = T(texturePath == Lost && Header("defCityId") != 0 ? "StealItem.Taken" : "WorldBoss.Report_Text2");
        Add(itemHeader);
        foreach (var pair in list.Chunk(2))
        {
            var row = Copies.Of(itemPair);
            row.Init();
            row.SetData(pair[0], pair.ElementAtOrDefault(1));
            Add(row);
        }
    }

    /// <summary>Why nothing could be stolen, as far as the player owns what would have helped.</summary>
    private string GetStealFailTipTxt()
    {
        var (reason, item) = (_Global.INT32(g_data["stealFail"]), ServerSettingUtils.GetItemToDefendId());
        return reason > 0 && item > 0 ? Datas.GetFormattedString("StealItem.FailReason" + _Global.GetString(reason), T("itemName.i" + _Global.GetString(item))) : "";
    }
}

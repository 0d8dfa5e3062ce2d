using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The items that let more troops join one march. The player chooses one of them, or none.</summary>
public sealed class AddMarchSizeData
{
    public sealed class MarchBuffItemData
    {
        /// <summary>The item that makes the march larger; 0 for the row that chooses none.</summary>
        public int itemId;
        public long itemCount, marchSize;
        public bool selected;
    }

    public static AddMarchSizeData getInstance() => Stage.Current.One<AddMarchSizeData>();

    public List<MarchBuffItemData> BuffItemList { get; } =
    [
        new(), .. ((int[])[MarchItems.CallToArms, MarchItems.GreatCall]).Select(item => new MarchBuffItemData { itemId = item, marchSize = MarchItems.Find(item)?.Room ?? 0 }),
    ];

    public AddMarchSizeData() => ResetBuffListData();

    /// <summary>Counts the player's items anew, and chooses none of them for the next march.</summary>
    public void ResetBuffListData()
    {
        foreach (var item in BuffItemList) UpdateDataItem(item.itemId, item.itemId == 0);
    }

    public void OnToggleBuffItem(MarchBuffItemData data)
    {
        foreach (var item in BuffItemList) item.selected = item.itemId == data.itemId;
    }

    public void UpdateDataItem(int itemId, bool selected)
    {
        if (BuffItemList.Find(item => item.itemId == itemId) is not { } found) return;
        found.itemCount = itemId == 0 ? 0 : MyItems.Instance.countForItem(itemId);
        found.selected = selected;
    }

    public int GetSelectedBuffItemId() => Chosen?.itemId ?? 0;
    public long GetSelectedBuffSize() => Chosen?.marchSize ?? 0;

    private MarchBuffItemData? Chosen => BuffItemList.Find(item => item.selected);
}

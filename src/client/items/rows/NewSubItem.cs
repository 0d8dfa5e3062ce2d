/*
 * Shows one item in a row: its picture, name, count, frame and, where needed, a dark cover.
 * SetRowData takes the item out of what it is given and fills the labels, and DrawItem draws them
 * in layers. The cover is made only when first asked for, so rows that are never covered don't
 * carry one.
 */
using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A thing with its whole picture, a count that may be doubled, and a cover for what can't be claimed any more.</summary>
public sealed class NewSubItem : SubItem
{
    private const int Gear = 14;
    private static readonly Color ItemCoverColor = new(0, 0, 0, 0.7f);

    public ItemPic itemPic = null!;
    /// <summary>The count reads "X 20".</summary>
    public bool withProductSign;

    private Label? itemCover;

    public Label ItemCover
    {
        get
        {
            if (itemCover != null) return itemCover;
            var cover = new SceneObject("cover");
            cover.Attach(Object, Keep.Local);
            // The field must be set before SetItemCoverTexture runs, because that reads ItemCover
            // again and would otherwise make covers without end.
            itemCover = cover.Add<Label>();
            (itemCover.rect, itemCover.visible) = (itemPic.rect, false);
            SetItemCoverTexture("item_progress_cover", TextureType.ICON_ELSE, ItemCoverColor);
            return itemCover;
        }
    }

    public void SetItemCoverTexture(string name, string type, Color color)
    {
        ItemCover.setBackground(name, type);
        ItemCover.SetColor(color);
        (ItemCover.alpha, ItemCover.alphaEnable) = (color.A, true);     // what it covers can still be made out
    }

    public override void Init()
    {
        title?.Init();
        description?.Init();
        itemPic.Init();
    }

    /// <summary>An <see cref="InventoryInfo"/>, or a table of it and whether it is covered.</summary>
    public override void SetRowData(object? data)
    {
        var table = data as Hashtable;
        // A table without an "InventoryInfo" falls back to the data itself, which is then no item,
        // so the row keeps what it showed.
        if ((table?["InventoryInfo"] ?? data) is not InventoryInfo item) return;
        m_data = item;
        var isCovered = table?["ShouldCover"] is true;
        // A row used again must lose an earlier cover, but an uncovered row without one shouldn't
        // create it.
        if (isCovered || itemCover != null) ItemCover.SetVisible(isCovered);
        description?.txt = CountOf(item);
        title?.txt = NameOf(item);
        if (item.category == Gear) itemPic.SetItemInventoryInfo(item);
        else itemPic.SetId(item.id);
        frame?.SetVisible(item.category != Gear && MystryChest.Instance.IsLevelChest(item.id));
    }

    private string CountOf(InventoryInfo item)
    {
        // A customParam1 of 1 doubles the count: 10 reads "<b>20</b> (10 + 10)", and with the sign
        // "<b>X 20</b> (10 + 10)".
        var isDouble = item.customParam1 == 1;
        var count = _Global.NumFormat(isDouble ? item.quant * 2 : item.quant);
        if (withProductSign) count = "X " + count;
        var once = _Global.NumFormat(item.quant);
        return isDouble ? $"<b>{count}</b> ({once} + {once})" : count;
    }

    private static string NameOf(InventoryInfo item)
    {
        var (id, chests) = (_Global.GetString(item.id), MystryChest.Instance);
        if (item.category == Gear) return Datas.getArString("gearName.g" + id);
        // Mystery chests are asked about before chests of levels, so an id that is both takes the
        // mystery chest's name.
        if (chests.IsMystryChest(item.id)) return chests.GetChestName(item.id);
        return chests.IsLevelChest(item.id) ? Datas.GetFormattedString("Common.LevelChestName", chests.GetLevelOfChest(item.id)) : Datas.getArString("itemName.i" + id);
    }

    public override void DrawItem()
    {
        if (!visible) return;
        backLabel?.Draw();
        title?.Draw();
        itemPic.Draw();
        // The field, not the property, is drawn, so drawing creates no cover. The count comes
        // after it and stays on top.
        itemCover?.Draw();
        description?.Draw();
        frame?.Draw();
    }
}

/*
 * Shows one item that a lesson takes, with its name, its description and how many are owned
 * against how many are needed. KnightMulitItemExpBoostMenu builds the data, and its scroll list
 * hands it to SetRowData.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What a lesson takes from a knight of rank.</summary>
public sealed class KnightMulitItemExpBoostMenuItemData
{
    public int ID, currentNum, requireNum, tier;
}

/// <summary>An item that a lesson takes, and whether there is enough of it.</summary>
public sealed class KnightMulitItemExpBoostMenuItem : ListItem
{
    public Label l_Line = null!, itemtagImg = null!, ownLabel = null!, enoughLabel = null!;
    public KnightMulitItemExpBoostMenuItemData? itemData;

    public override void Init()
    {
        base.Init();
        l_Line.setBackground("between line_list_small", TextureType.DECORATION);
    }

    public override void SetRowData(object? data)
    {
        itemData = data as KnightMulitItemExpBoostMenuItemData;
        // Other data empties itemData but leaves the labels with their former texts.
        if (itemData == null) return;
        var id = _Global.GetString(itemData.ID);
        // The picture is the same for each item; the tag tells them apart by the knight's tier, so
        // tier 2 asks for "knight_item_tag_tier_2".
        icon.ShowIcon("knight_level_up_item");
        itemtagImg.ShowIcon("knight_item_tag_tier_" + _Global.GetString(itemData.tier));
        title?.txt = Datas.getArString("itemName.i" + id);
        description?.txt = Datas.getArString("itemDesc.i" + id);
        KnightViews.ShowNeed(ownLabel, enoughLabel, itemData.currentNum, itemData.requireNum);
    }

    public override void Draw()
    {
        // A hidden row leaves before BeginGroup, which keeps the group calls paired.
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        l_Line.Draw();
        icon?.Draw();
        itemtagImg.Draw();
        title?.Draw();
        description?.Draw();
        ownLabel.Draw();
        enoughLabel.Draw();
        Gui.Current.EndGroup();
    }
}

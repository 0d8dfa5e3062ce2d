/*
 * Draws a row for the item that a promotion takes, with its name, its description and the count
 * owned against the count needed. KnightPromoteMenu supplies the data, SetRowData builds the text
 * keys from the item's id, and KnightViews.ShowNeed sets the count, its colour and the mark.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What a promotion takes.</summary>
public sealed class KnightPromoteRequireItemData
{
    public int ID, currentNum, requireNum;
}

/// <summary>An item that a promotion takes, and whether there is enough of it.</summary>
public sealed class KnightPromoteRequireItem : ListItem
{
    public Label enoughLabel = null!, lineImng = null!, ownIabel = null!;

    public override void Init()
    {
        base.Init();
        // Set once here and not in SetRowData, so the picture does not follow the row's ID.
        icon.ShowIcon("knight_tier_item");
        lineImng.setBackground("between line_list_small", TextureType.DECORATION);
    }

    public override void SetRowData(object? data)
    {
        if (data is not KnightPromoteRequireItemData row) return;
        var id = _Global.GetString(row.ID);
        title?.txt = Datas.getArString("itemName.i" + id);
        description?.txt = Datas.getArString("itemDesc.i" + id);
        // Owning 4 of 20 gives a red count and the unsatisfactory mark; 20 of 20 counts as enough.
        KnightViews.ShowNeed(ownIabel, enoughLabel, row.currentNum, row.requireNum);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        icon?.Draw();
        title?.Draw();
        enoughLabel.Draw();
        description?.Draw();
        ownIabel.Draw();
        lineImng.Draw();
        Gui.Current.EndGroup();
    }
}

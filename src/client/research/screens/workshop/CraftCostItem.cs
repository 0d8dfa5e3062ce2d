/*
 * Fills and draws one row of a recipe's costs: the item, the owned and needed counts, and a mark
 * that tells whether they suffice.
 */
namespace Highmarch.Client;

/// <summary>An item that a recipe takes, and how many of them the player has.</summary>
public sealed class CraftCostItem : ListItem
{
    private const int MarkDistance = 10;

    public Label l_name = null!, l_right = null!, l_wrong = null!, l_Owned = null!, l_line = null!;
    public ItemPic itemPic = null!;

    public override void Init()
    {
        base.Init();
        itemPic.Init();
    }

    public override void SetRowData(object? data)
    {
        // Data of another kind, or null, leaves the row as it was.
        if (data is not HashObject cost) return;
        var (item, needed) = (_Global.INT32(cost["id"]), _Global.INT32(cost["num"]));
        var owned = MyItems.Instance.countForItem(item);
        l_name.SetFont(FontSize.Font_18, FontType.TREBUC);
        l_name.txt = Recipe.Name(item);
        itemPic.SetId(item);
        l_Owned.txt = $"{_Global.Owned(owned)}/{_Global.NumFormat(needed)}";
        // The marks follow the measured name, so font and text must be set before this: a name at
        // 80 that is 120 wide puts them at 210.
        l_right.rect.X = l_wrong.rect.X = l_name.rect.X + l_name.GetWidth() + MarkDistance;
        // Just one of the two marks shows; owning exactly the needed count, say 5 of 5, is enough.
        l_right.SetVisible(owned >= needed);
        l_wrong.SetVisible(owned < needed);
    }

    public override void DrawItem()
    {
        itemPic.Draw();
        l_name.Draw();
        l_Owned.Draw();
        l_right.Draw();
        l_wrong.Draw();
        l_line.Draw();
    }
}

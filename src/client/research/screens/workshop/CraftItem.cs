/*
 * Shows one recipe as a list row and reports clicks on it to the list's handler. SetRowData keeps
 * the recipe and works out from WorkShop whether it is locked, craftable or short of something.
 * UpdateData runs the same path again with the kept recipe, so a change in stock or study shows
 * without new row data. The row itself doesn't decide which page opens; it only hands over the
 * recipe.
 */
namespace Highmarch.Client;

/// <summary>A recipe in its list: locked until it is studied, then with a mark that tells whether it can be crafted.</summary>
public sealed class CraftItem : FullClickItem
{
    public const string OpenRecipe = "open_craft_content";

    public Label l_bg = null!, l_title = null!, l_description = null!, l_Owned = null!;
    public Button btn_next = null!;
    public Label sl_lock1 = null!, l_lock2 = null!, l_right = null!, l_wrong = null!;
    public ItemPic itemPic = null!;

    /// <summary>The line below the row, only where rows lie on one sheet.</summary>
    public Label? l_line;

    private HashObject? m_data;

    public override void Init()
    {
        base.Init();
        itemPic.Init();
        // The click area takes the background's rectangle, so a click anywhere on the row does the
        // same as btn_next.
        btnDefault.rect = l_bg.rect;
        btnDefault.OnClick = btn_next.OnClick = onClick;
        l_right.SetVisible(false);
        l_line?.setBackground("between line_list_small", TextureType.DECORATION);
        l_line?.rect.Height = 4;
        l_lock2.txt = Datas.getArString("Common.Study");
    }

    public override void SetRowData(object? data)
    {
        if (data is not HashObject recipe) return;
        m_data = recipe;
        var (id, item) = (Recipe.Id(recipe), Recipe.Reward(recipe));
        l_title.SetFont(FontSize.Font_20, FontType.TREBUC);
        l_title.txt = Recipe.Name(item);
        l_description.txt = Recipe.Description(item);
        itemPic.SetId(item);
        l_Owned.txt = Recipe.Owned(item);
        var known = Recipe.IsKnown(id);
        // The costs are checked only for a known recipe. An unknown one shows both lock labels and
        // neither mark; a known one shows exactly one mark.
        var possible = known && Recipe.CanBeCrafted(id);
        sl_lock1.SetVisible(!known);
        l_lock2.SetVisible(!known);
        l_right.SetVisible(possible);
        l_wrong.SetVisible(known && !possible);
    }

    /// <summary>
    /// Holds what can change while the row stays on the same recipe: the owned count, the study
    /// state and whether it can be crafted.
    /// </summary>
    protected override object?[] Now => m_data is { } recipe && Recipe.Id(recipe) is var id
        ? [Recipe.Owned(Recipe.Reward(recipe)), Recipe.IsKnown(id), Recipe.CanBeCrafted(id)]
        : [];

    /// <summary>
    /// Before any recipe was set m_data is null, and SetRowData then returns at once.
    /// </summary>
    public override void UpdateData() => SetRowData(m_data);

    private void onClick() => handlerDelegate?.handleItemAction(OpenRecipe, m_data);

    public override void DrawItem()
    {
        l_bg.Draw();
        base.DrawItem();
        itemPic.Draw();
        l_title.Draw();
        l_description.Draw();
        l_Owned.Draw();
        sl_lock1.Draw();
        l_lock2.Draw();
        l_right.Draw();
        l_wrong.Draw();
        btn_next.Draw();
        l_line?.Draw();
    }
}

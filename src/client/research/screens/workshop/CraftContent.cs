/*
 * Shows one known recipe with its costs and sends the order to craft it. updateData reads stock
 * and costs anew from WorkShop and MyItems, so calling it again is the way to refresh the page.
 * OnCraft sends the request, and OnCraftSuccess books rewards and costs before it refreshes. Init
 * has to run first, because it gives the cost list the row that it copies.
 */
namespace Highmarch.Client;

/// <summary>A recipe that the player knows: what it takes, and the button that makes the gem.</summary>
public sealed class CraftContent : RecipePage
{
    public Label l_owned = null!, l_resCost = null!, l_reqBg = null!, l_wrong = null!, l_right = null!;
    public Button btn_craft = null!;
    public ScrollList costList = null!;
    public CraftCostItem costItem = null!;

    public override void Init()
    {
        base.Init();
        btn_craft.OnClick = OnCraft;
        btn_craft.txt = Datas.getArString("Workshop.CraftBtn");
        costList.Init(costItem);
        l_reqBg.setBackground("square_black", TextureType.DECORATION);
    }

    public override void updateData(HashObject recipe)
    {
        base.updateData(recipe);
        var id = Recipe.Id(recipe);
        var (hasResources, hasItems) = (WorkShop.Instance.isCraftCostResEnough(id), WorkShop.Instance.isCraftCostItemsEnough(id));
        l_owned.txt = Recipe.Owned(Recipe.Reward(recipe));
        l_requirement.txt = Datas.getArString("Workshop.MaterialsRequired");
        l_resCost.txt = Datas.getArString("Workshop.CraftingCost") + WorkShop.Instance.getCraftCostRes(id);
        l_right.SetVisible(hasResources);
        l_wrong.SetVisible(!hasResources);
        // With IsFollowing set, the rows are neither cleared nor moved back to the start, so a
        // refresh doesn't disturb a player who has scrolled.
        if (!IsFollowing) costList.Clear();
        costList.SetData(Costs(id));
        if (!IsFollowing) costList.ResetPos();
        // The marks above tell of resources alone, while the button needs the items too: with
        // enough resources but one item short, l_right shows and the button still isn't blue.
        btn_craft.EnableBlueButton(hasResources && hasItems);
    }

    /// <summary>
    /// The numbers and states that updateData puts on the page: a recipe with two cost items gives
    /// four values. It is empty without a recipe.
    /// </summary>
    protected override object?[] Now => m_data is { } recipe && Recipe.Id(recipe) is var id
        ? [Recipe.Owned(Recipe.Reward(recipe)), WorkShop.Instance.isCraftCostResEnough(id), .. Costs(id).Select(cost => Recipe.Owned(_Global.INT32(cost["id"])))]
        : [];

    private static HashObject[] Costs(string id) => WorkShop.Instance.getCraftCostItems(id);

    private void OnCraft()
    {
        if (m_data == null) return;
        // The city is read before the request goes out, since the player may have moved to another
        // one by the time the reply comes.
        var city = GameMain.Instance.getCurCityId();
        WorkShop.Instance.reqRecipeCraft(Recipe.Id(m_data), reply => OnCraftSuccess(reply, city));
    }

    /// <summary>The costs are the city's from which the order went out.</summary>
    private void OnCraftSuccess(HashObject reply, int city)
    {
        MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.CraftingSuccess"));
        if (reply["recipeId"] is { } id)
        {
            foreach (var reward in _Global.GetObjectValues(reply["rewards"])) MyItems.Instance.AddItem(_Global.INT32(reward["id"]), _Global.INT64(reward["num"]));
            WorkShop.Instance.SubResAndItemAfterCraftSuccess(_Global.GetString(id), city);
        }
        // Clear empties m_data, so a late reply still books its items but leaves the page alone.
        // The refresh comes after the booking because updateData reads the new stock.
        if (m_data != null) updateData(m_data);
    }

    public override void Clear()
    {
        base.Clear();
        costList.Clear();
    }

    public override void Update() => costList.Update();

    protected override void DrawRecipe()
    {
        l_owned.Draw();
        l_reqBg.Draw();
        l_requirement.Draw();
        costList.Draw();
        l_resCost.Draw();
        l_right.Draw();
        l_wrong.Draw();
        btn_craft.Draw();
    }
}

namespace Highmarch.Client;

/// <summary>What the workshop's rows and pages know alike of a recipe.</summary>
internal static class Recipe
{
    private static WorkShop Shop => WorkShop.Instance;

    public static string Id(HashObject recipe) => _Global.GetString(recipe["recipeId"]);

    /// <summary>The item that it makes.</summary>
    public static int Reward(HashObject recipe) => _Global.INT32(recipe.At("reward", "id"));

    /// <summary>Whether the recipe was studied, or needs no study.</summary>
    public static bool IsKnown(string id) => !Shop.needStudyRecipe(id) || Shop.hasStudyRecipe(id);

    public static bool CanBeCrafted(string id) => Shop.isCraftCostResEnough(id) && Shop.isCraftCostItemsEnough(id);

    public static string Name(int item) => Datas.getArString("itemName.i" + _Global.GetString(item));
    public static string Description(int item) => Datas.getArString("itemDesc.i" + _Global.GetString(item));
    public static string Owned(int item) => _Global.Owned(MyItems.Instance.countForItem(item));
}

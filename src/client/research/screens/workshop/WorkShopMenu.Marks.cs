namespace Highmarch.Client;

// Which tabs hold something that can be crafted now.
public sealed partial class WorkShopMenu
{
    // PERF: the costs of forty recipes; stores and items change with the second or with what the player does here.
    protected override void OnSecond()
    {
        if (selectedIndex == CraftingPage && recipePage == null) ShowMarks();
    }

    private void ShowMarks()
    {
        for (var gem = 0; gem < Marks.Length; gem++) Marks[gem].SetVisible(hasSatisfyItem(Recipes(gem)));
    }

    public static bool hasSatisfyItem(HashObject[]? recipes) =>
        recipes != null && Array.Exists(recipes, recipe => _Global.GetString(recipe["recipeId"]) is var id && Recipe.IsKnown(id) && Recipe.CanBeCrafted(id));
}

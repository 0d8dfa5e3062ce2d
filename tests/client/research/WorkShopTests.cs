/*
 * Loads seven recipes from a local data file and checks how WorkShop sorts them into four lists
 * and keeps what has been studied. The data must be loaded before init, which adds the player's
 * own records to it.
 */
namespace Highmarch.Client.Tests;

/// <summary>The recipes, by the gem that they make, and which of them the player knows.</summary>
public sealed class WorkShopTests : NetTest
{
    [Fact]
    public void RecipesAreSortedByTheirGems()
    {
        // These are the first and last numbers of each gem's hundred. Recipe numbers run down from
        // 12 to 6, so the expected lists show an order by recipe number, compared as a number: 6
        // before 12.
        var rewards = new[] { 42099, 42100, 42199, 42200, 42299, 42300, 42000 };
        var recipes = rewards.Select((reward, i) => $$"""{"recipeId":"{{12 - i}}","reward":{"id": {{reward}} ,"num":1},"needStudy":"{{i % 2}}"}""");
        Files["Data/d"] = $$$"""{"ok":true,"version":1,"data":{"recipeData":[{{{string.Join(',', recipes)}}}]}}""";
        Datas.Instance.loadDataFromLocal();
        var shop = WorkShop.Instance;
        shop.init(JSONParse.ParseStatic("""{"playerRecipe":[{"id":"11","status":"0"},{"id":"9","status":"1"}]}""")!);
        // A second init must not double the lists.
        shop.init(JSONParse.ParseStatic("""{"playerRecipe":[{"id":"11","status":"0"},{"id":"9","status":"1"}]}""")!);
        Assert.Equal("6 12 | 10 11 | 8 9 | 7", string.Join(" | ", new[] { shop.getRubyListData(), shop.getEmeraldListData(), shop.getSapphireListData(), shop.getDiamondListData() }
            .Select(list => string.Join(' ', list.Select(recipe => recipe["recipeId"]!.Value)))));
        Assert.Equal((true, false, false, true), (shop.needStudyRecipe("11"), shop.needStudyRecipe("12"), shop.hasStudyRecipe("11"), shop.hasStudyRecipe("9")));
        shop.setRecipeStudyStatus("11", "1");
        // Recipe 12 has no record with the player, so setting its status changes nothing.
        shop.setRecipeStudyStatus("12", "1");
        Assert.Equal((true, false, null), (shop.hasStudyRecipe("11"), shop.hasStudyRecipe("12"), shop.getStudyRequirements("11")));
    }
}

/*
 * Reads a recipe's table to tell what making and learning it take, and books the cost once it is
 * made. Costs, Items and Levels turn parts of the table into plain lists, empty where a part is
 * missing, and the public methods build on them. The checks look at the current city, while the
 * booking uses the city it is given. The booking doesn't check stocks itself, so it must run once,
 * after a success.
 */
namespace Highmarch.Client;

// What the workshop's recipes take from the current city.
public sealed partial class Utility
{
    /// <summary>
    /// The order matters: getCraftCostRes names the first of these with a cost above zero.
    /// </summary>
    private static readonly int[] RecipeResources = [Constant.ResourceType.FOOD, Constant.ResourceType.LUMBER, Constant.ResourceType.STONE, Constant.ResourceType.IRON];

    public bool isCraftCostItemsEnough(string recipeId) => getCraftCostItems(recipeId).TrueForAll(item => MyItems.Instance.countForItem(Id(item)) >= Count(item));

    public List<HashObject> getCraftCostItems(string recipeId) => Items(Recipe(recipeId), "costItem");

    /// <summary>The first resource that it takes: "500 Wood". Null when it takes none.</summary>
    public string? getCraftCostRes(string recipeId) => Costs(recipeId)
        .Select(cost => _Global.NumFormat(cost.Amount) + " " + RequirementRows.ResourceName(cost.Resource)).FirstOrDefault();

    public bool isCraftCostResEnough(string recipeId) => Costs(recipeId).All(cost => Resource.Instance.getCountForTypeInSeed(cost.Resource, City) >= cost.Amount);

    /// <summary>What it takes to learn the recipe; null when it needs no learning.</summary>
    public Requirement[]? checkRecipeStudyReq(string recipeId)
    {
        // Null means that studyReq is absent; a recipe that has one gets an array, even an empty
        // one. Items to study with are listed only in the second case.
        if (Recipe(recipeId) is not { } recipe || recipe["studyReq"] is not { } needs) return null;
        var rows = new List<Requirement>();
        if (_Global.INT32(needs.At("r11", "p2")) is > 0 and var ruler) rows.Add(RequirementRows.PlayerLevel(ruler));
        rows.AddRange(Levels(needs["r1"]).Select(need => RequirementRows.BuildingLevel(need.Id, need.Level, City)));
        rows.AddRange(Levels(needs["r2"]).Select(need => RequirementRows.ResearchLevel(need.Id, need.Level)));
        rows.AddRange(Items(recipe, "studyCostItem").Select(item => RequirementRows.Item(Id(item), Count(item))));
        return [.. rows];
    }

    /// <summary>Takes what a recipe that was just made has cost.</summary>
    public void SubResAndItemAfterCraftSuccess(string recipeId, int city)
    {
        if (Recipe(recipeId) == null) return;
        // The amount is negated because addToSeed adds; the shown resources are refreshed once,
        // after the whole loop.
        foreach (var (resource, amount) in Costs(recipeId)) Resource.Instance.addToSeed(resource, -amount, city);
        Resource.Instance.UpdateRecInfo();
        foreach (var item in getCraftCostItems(recipeId)) MyItems.Instance.subtractItem(Id(item), Count(item));
    }

    private static HashObject? Recipe(string id) => Datas.Instance.getOneRecipe(id);

    private static List<HashObject> Items(HashObject? recipe, string kind) => recipe?[kind] is { HasChildren: true } items ? [.. items.Table.Values] : [];

    private static IEnumerable<(int Resource, long Amount)> Costs(string recipeId)
    {
        var cost = Recipe(recipeId)?["cost"];
        // Amounts are stored under "a" and the resource's id. Zero amounts drop out, so a resource
        // that costs nothing is neither checked nor booked.
        return RecipeResources.Select(id => (id, _Global.INT64(cost?["a" + id]))).Where(part => part.Item2 > 0);
    }

    /// <summary>
    /// A key is one letter and an id: "x12" with the value 3 gives (12, 3). Entries of level 0 ask
    /// for nothing and are skipped.
    /// </summary>
    private static IEnumerable<(int Id, int Level)> Levels(HashObject? needs) =>
        (needs ?? []).Select(need => (_Global.INT32(need.Key[1..]), _Global.INT32(need.Value))).Where(need => need.Item2 > 0);

    private static int Id(HashObject item) => _Global.INT32(item["id"]);
    private static int Count(HashObject item) => _Global.INT32(item["num"]);
}

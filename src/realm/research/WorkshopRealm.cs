/*
 * Two endpoints turn recipes from the data tables into items. Studying checks the workshop and the
 * recipe's needs, takes the study items and marks the recipe's entry in the player's state as
 * studied. Crafting reads that mark where a recipe asks for it, then takes resources and items
 * from city and player and gives the reward. Both find the recipe first and refuse an unknown id.
 */
namespace Highmarch.Realm;

/// <summary>The workshop's recipes: some must be studied once, then each makes something out of goods and items.</summary>
internal sealed class WorkshopRealm : IArea
{
    private const string Studied = "1";

    public void Open(Endpoints at)
    {
        at.Add("recipeStudy.php", Study);
        at.Add("recipeCraft.php", Craft);
    }

    private static HashObject Study(Call call)
    {
        var (player, city, recipe) = (call.Player, call.Player.City(call.Form, "cityId"), Recipe(call));
        // Studying only marks an entry that the player's state holds already; it creates none.
        if (Entry(player, recipe) is not { } entry) throw new Refusal(Refusal.NotNow, "There is nothing to study.");
        var answer = Tree.Of(("recipeId", recipe.Text("recipeId")));
        if (entry.Text("status") == Studied) return answer;      // the first answer was lost, and he orders anew
        CheckWorkshop(city);
        Needs.Check(city, 11, 0, recipe.Int("studyReq", "r11", "p2"));
        // The key holds the building's type behind one letter, the value the level it needs: "x12"
        // with 3 asks for building 12 at level 3.
        foreach (var (building, level) in recipe.Children("studyReq", "r1")) Needs.Check(city, 1, Id(building), level.Int());
        foreach (var (line, level) in recipe.Children("studyReq", "r2")) Needs.Check(city, 2, Id(line), level.Int());
        foreach (var (_, item) in recipe.Children("studyCostItem")) player.SpendItem(item.Int("id"), item.Int("num"));
        // Set last, so that a refusal above leaves the recipe unstudied.
        entry.Set(Studied, "status");
        return answer;
    }

    private static HashObject Craft(Call call)
    {
        var (player, city, recipe) = (call.Player, call.Player.City(call.Form, "cityId"), Recipe(call));
        CheckWorkshop(city);
        if (recipe.Int("needStudy") == 1 && Entry(player, recipe).Text("status") != Studied)
            throw new Refusal(Refusal.NotNow, "This recipe must be studied first.");
        // Resources 1 to 4 are read from "a1" to "a4"; Spend passes over amounts of zero.
        for (var resource = City.Food; resource <= City.Ore; resource++) city.Spend(resource, recipe.Long("cost", $"a{resource}"));
        foreach (var (_, item) in recipe.Children("costItem")) player.SpendItem(item.Int("id"), item.Int("num"));
        // A reward whose count is 0 still gives one item.
        var (made, count) = (recipe.Int("reward", "id"), Math.Max(1, recipe.Int("reward", "num")));
        player.GiveItem(made, count);
        return Tree.Of(("recipeId", recipe.Text("recipeId")), ("rewards", new[] { Tree.Of(("id", made), ("num", count)) }));
    }

    /// <summary>
    /// The default pair has a null Value, which is how an unknown id reaches the refusal.
    /// </summary>
    private static HashObject Recipe(Call call) =>
        call.Realm.Tables.Data.Children("recipeData").FirstOrDefault(recipe => recipe.Value.Text("recipeId") == call.Form.Word("recipeId")).Value
        ?? throw new Refusal(Refusal.BadRequest, $"There is no recipe {call.Form.Word("recipeId")}.");

    private static HashObject? Entry(Player player, HashObject recipe) =>
        player.Seed.Children("playerRecipe").FirstOrDefault(known => known.Value.Text("id") == recipe.Text("recipeId")).Value;

    private static void CheckWorkshop(City city) => Needs.Check(city, 1, Constant.Building.WORKSHOP, 1);

    /// <summary>The number in a key, behind the letter that names the kind.</summary>
    private static int Id(string key) => _Global.INT32(key[1..]);
}

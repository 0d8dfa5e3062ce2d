namespace Highmarch.Realm;

/// <summary>
/// The state's entries for each kind of troops, defence, study, technology and recipe, and the places of the training queues.
/// The client writes only into entries that are there.
/// </summary>
internal static class KnownKinds
{
    /// <summary>How many places there are for orders: as many trainings as a city has room for barracks, so that none must be added later.</summary>
    private const int Trainings = 32, Fortifyings = 3;

    private static readonly string[] Training = [.. Fortifying, "ratio", "techNumRadio"];
    private static string[] Fortifying => ["type", "quant", "eta", "ticker", "needed", "progress", "status", "canCancel"];

    /// <summary>Adds what is missing, also when the tables have grown since the state was saved.</summary>
    public static void Complete(Tables tables, HashObject seed)
    {
        int[] all = [.. tables.Get<GDS_Troop>().GetItems().Cast<DataTable.Troop>().Select(row => row.ID).Order()];
        foreach (var city in seed.CityIds().Select(id => Text(id)))
        {
            Count(seed.Make("units", "city" + city), "unt", all.Where(id => id < GDS_Troop.MAX_UNIT));
            Count(seed.Make("fortifications", "city" + city), "fort", all.Where(id => id >= GDS_Troop.MAX_UNIT));
            Places(seed.Make("training_queue", "c" + city), "t", Trainings, Training);
            Places(seed.Make("fortify_queue", "c" + city), "f", Fortifyings, Fortifying);
        }
        Count(seed.Make("tech"), "tch", ResearchRules.Lines);
        Count(seed.Make("technology"), "tech", tables.Get<GDS_Technology>().GetItems().Cast<DataTable.Technology>().Select(row => row.id).Distinct());
        var recipes = seed.Make("playerRecipe");
        foreach (var (_, recipe) in tables.Data.Children("recipeData"))
            if (recipe.Int("needStudy") == 1 && !recipes.Children().Any(known => known.Value.Text("id") == recipe.Text("recipeId")))
                recipes.Push(Tree.Of(("id", recipe.Text("recipeId")), ("status", "0")));
    }

    private static void Count(HashObject counts, string word, IEnumerable<int> ids)
    {
        foreach (var id in ids)
            if (!counts.Contains(word + Text(id))) counts[word + Text(id)] = new(0);
    }

    private static void Places(HashObject queue, string letter, int count, string[] fields)
    {
        for (var id = 1; id <= count; id++)
        {
            if (queue.Contains(letter + Text(id))) continue;
            var place = Tree.Of(("id", id));
            foreach (var field in fields) place[field] = new(0);
            queue[letter + Text(id)] = place;
        }
    }
}

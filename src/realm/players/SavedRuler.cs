namespace Highmarch.Realm;

/// <summary>Tells a ruler's file from one that was damaged, but still reads as a tree.</summary>
internal static class SavedRuler
{
    private const int HighestLevel = 10_000;

    /// <summary>What all rules rely on without looking; the rest is completed when it is missing.</summary>
    public static bool IsWhole(HashObject file, int id)
    {
        var (seed, cities) = (file["seed"], file.Children("seed", "cities"));
        return file.Text("own", "device").Length + file.Long("own", "account") > 0
            && seed.Long("player", "userId") == id
                && Lies(seed, 1, HighestLevel, "player", "title")
            && cities.Count > 0 && cities.All(city => city.Value.Long("a0") / 100 == id
                && Lies(city.Value, 0, Constant.Map.WIDTH, "a2") && Lies(city.Value, 0, Constant.Map.WIDTH, "a3"))
            && cities.All(city => file.At("seed", "buildings", $"city{city.Value.Long("a0")}", "pos0") is { } castle && Lies(castle, 1, HighestLevel, "a1"))
            && file.Children("seed", "buildings").All(city => city.Value.Children().All(building => Lies(building.Value, 0, HighestLevel, "a1")));
    }

    /// <summary>Whether his cities and their works can be reckoned with: a number may be none, or beyond all bounds.</summary>
    public static bool Works(HashObject file, int id, Realm realm)
    {
        try
        {
            var player = new Player(Document.New("", file));
            NewPlayer.Complete(realm, player.Seed, id);
            foreach (var city in player.Cities)
                for (var resource = City.Gold; resource <= City.Ore; resource++) Economy.Hourly(realm.Tables, new(player, city), resource, realm.Now);
            foreach (var queue in realm.Endpoints.Queues) queue.Next(player);
            return true;
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            return false;
        }
    }

    private static bool Lies(HashObject? tree, long least, long most, params ReadOnlySpan<string> path) =>
        tree.Long(path) is var number && number >= least && number <= most;
}

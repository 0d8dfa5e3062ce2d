/*
 * Gathers what scouts see on a tile into one HashObject, with keys such as "unts", "frt" and "rsc"
 * that Reports.Scouted takes over into its body. Of counts the garrison first, for any target.
 * Then it goes one of three ways: land and unowned cities show survey and deposit, a player's city
 * is read from his own data by Look, and another ruler's goods are reckoned by Neighbours.
 */
using TileType = Highmarch.Rules.Constant.TileType;

namespace Highmarch.Realm;

/// <summary>What a scout finds on a tile, in the form of his report.</summary>
internal static class Sight
{
    private static readonly int[] Stores = [City.Food, City.Wood, City.Stone, City.Ore, City.Carmot];

    public static HashObject Of(Turn turn, Spot target)
    {
        var (troops, defences) = (new Dictionary<int, long>(), new HashObject());
        // Several armies may stand there, so counts of a kind are summed: 300 and 200 make 500.
        // Defences go apart under "frt", all else under "unts".
        foreach (var (kind, count) in Garrison.Of(turn, target).SelectMany(army => army.Party.Troops))
            if (TroopRules.IsDefence(kind)) defences.Add(count, "frt" + Text(kind));
            else troops[kind] = troops.GetValueOrDefault(kind) + count;
        var owner = turn.Player(target.Ruler);
        // Behind a closed gate nobody is seen but those who defend the city.
        var hides = owner != null && target.Kind == TileType.CITY && new City(owner, target.City).Stats.Text("gate") == "0";
        var found = Tree.Of((hides ? "defending_unts" : "unts", ReportForm.Counts("u", troops)), ("frt", defences));
        if (target.Kind != TileType.CITY || target.Ruler == 0)
        {
            if (target.Kind < TileType.CITY) found["tileSurveyInfo"] = Surveys.Tell(turn, target);
            // Deposits and cities number gold differently; the key takes the city's number.
            // Reports.Gathered translates the other way.
            if (Deposits.At(turn, target.X, target.Y) is { } goods) found["rsc"] = Tree.Of(("r" + Text(goods.Type == Deposits.Gold ? City.Gold : goods.Type), goods.Left));
        }
        else if (owner != null) Look(new(owner, target.City), found);
        else if (Rulers.Find(turn, target.Ruler) is { } ruler)
        {
            var goods = Neighbours.Goods(turn, ruler);
            found["gld"] = new(goods[City.Gold]);
            // Empty stores are left out here, while Look lists them with 0. Gold isn't in Stores,
            // as it has its own key "gld".
            found["rsc"] = Tree.Of([.. Stores.Where(resource => goods[resource] > 0).Select(resource => ("r" + Text(resource), (object?)goods[resource]))]);
            // Only one building is told, in an array, since Look also gives a list of levels for
            // each kind.
            found["blds"] = Tree.Of(("b0", new[] { target.Level }));
        }
        return found;
    }

    private static void Look(City city, HashObject found)
    {
        found["gld"] = new(city.Stock(City.Gold));
        found["pop"] = new(city.Stats.Long("pop", "a0"));
        found["hap"] = new(city.Stats.Long("pop", "a2"));
        found["rsc"] = Tree.Of([.. Stores.Select(resource => ("r" + Text(resource), (object?)city.Stock(resource)))]);
        found["lootitemcount"] = ReportForm.Counts("i", Thieves.Finds(city.Player));
        // Slots of level 0 are passed over. The rest are grouped by kind, so two buildings of kind
        // 4 with levels 3 and 7 become "b4" with [3, 7].
        var buildings = city.Buildings.Children()
            .Select(slot => (Kind: slot.Value.Int("a0"), Level: slot.Value.Int("a1")))
            .Where(building => building.Level > 0)
            .GroupBy(building => building.Kind, building => building.Level)
            .OrderBy(kind => kind.Key);
        found["blds"] = Tree.Of([.. buildings.Select(kind => ("b" + Text(kind.Key), (object?)kind.ToArray()))]);
        found["tch"] = Studies(city.Player);
    }

    /// <summary>What the ruler has studied, and how far.</summary>
    public static HashObject Studies(Player player) => Tree.Of([
        .. ResearchRules.Lines.Select(line => (Line: line, Level: ResearchRules.Level(player.Seed, line))).Where(study => study.Level > 0)
            .Select(study => ("t" + Text(study.Line), (object?)study.Level))]);
}

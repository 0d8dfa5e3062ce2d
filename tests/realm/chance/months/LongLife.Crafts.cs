using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

// What he makes of what he finds out there: gems, dresses and fires.
internal sealed partial class LongLife
{
    private const int MostGems = 10, ByTheTailor = 3, Ember = 6042;

    /// <summary>He learns new recipes, and cuts the finest gems that he can for a small part of his goods.</summary>
    private bool? Craft()
    {
        if (Home.Level(Constant.Building.WORKSHOP) == 0) return null;
        var made = 0;
        foreach (var recipe in game.Tables.Data.Children("recipeData").Select(entry => entry.Value).OrderByDescending(recipe => recipe.Int("reward", "id") % 100).ToList())
        {
            var order = new (string, object)[] { ("cityId", Home.Id), ("recipeId", recipe.Text("recipeId")) };
            if (!IsKnown(recipe) && (!Has(recipe, "studyCostItem") || !Fits(() => CheckStudy(recipe)) || !game.Send("recipeStudy.php", order))) continue;
            while (made < MostGems && Has(recipe, "costItem") && Enumerable.Range(City.Food, 4).All(good => recipe.Long("cost", "a" + Text(good)) * Cheap * Cheap <= Home.Stock(good)) && game.Send("recipeCraft.php", order)) made++;
        }
        return made > 0;
    }

    private bool IsKnown(HashObject recipe) => recipe.Int("needStudy") == 0
        || Ruler.Seed.Children("playerRecipe").Any(known => known.Value.Text("id") == recipe.Text("recipeId") && known.Value.Text("status") == "1");

    private bool Has(HashObject recipe, string costs) => recipe.Children(costs).All(item => Ruler.Items(item.Value.Int("id")) >= item.Value.Int("num"));

    private void CheckStudy(HashObject recipe)
    {
        Needs.Check(Home, 11, 0, recipe.Int("studyReq", "r11", "p2"));
        foreach (var kind in (int[])[1, 2])
            foreach (var (what, level) in recipe.Children("studyReq", "r" + Text(kind))) Needs.Check(Home, kind, _Global.INT32(what[1..]), level.Int());
    }

    /// <summary>A dress for the hero for whom it was made.</summary>
    private bool? Tailor()
    {
        var (hero, row) = game.Ask(turn => Undressed(turn).FirstOrDefault(dress => Ruler.Items(dress.Row.ITEM) > 0));
        return hero > 0 && game.Send("heroSkin.php", ("playerHeroId", hero), ("skinId", row.SKIN_ID), ("type", ByTheTailor), ("iid", row.ITEM));
    }

    /// <summary>His heroes without the dress that there is for them.</summary>
    private IEnumerable<(long Hero, DataTable.HeroSkin Row)> Undressed(Turn turn) =>
        from hero in Heroes.All(turn.Realm.Tables, Ruler)
        where !hero.IsStranger
        from row in turn.Realm.Tables.Get<GDS_HeroSkin>().GetItems().Cast<DataTable.HeroSkin>()
        where row.HERO_ID == hero.Type && !hero.Skins.Contains(Text(row.SKIN_ID))
        select (hero.Id, row);

    /// <summary>The next place on the mountain of a hero who has awakened.</summary>
    private bool? LightAFire()
    {
        var fires = game.Ask(turn => Heroes.All(turn.Realm.Tables, Ruler).Where(hero => hero.IsAwake && hero.Flame.Lit < FlameRules.Places).Select(hero => (hero.Id, Place: hero.Flame.Lit + 1, Needs: hero.Flame.Row(hero.Flame.Lit + 1).unlockRequireItemDic)).ToList());
        if (fires.Count == 0) return null;
        var (hero, place, needs) = fires.MinBy(fire => fire.Place);
        return needs.All(need => Ruler.Items(need.Key) >= need.Value) && game.Send("heroDestinyFlame.php", ("action", "unlockPos"), ("userHeroId", hero), ("position", place));
    }

    /// <summary>What he chooses from among other things: fuel once somebody has awakened, and no summons or dress for which he has no use.</summary>
    private int Use(int item) => item == Ember && game.Ask(turn => Heroes.All(turn.Realm.Tables, Ruler).Any(hero => hero.IsAwake)) ? 2
        : IsKnown(item) || item is > 47000 and < 47200 && (Ruler.Items(item) > 0 || !game.Ask(turn => Undressed(turn).Any(dress => dress.Row.ITEM == item))) ? 0 : 1;
}

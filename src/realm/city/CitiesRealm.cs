/*
 * Lets a ruler found further cities on conquered plains, leave them and rename them. Cities are
 * told apart by their order number, and Rule looks up what each order demands in the buildCityReqs
 * section of the game's data. Found, HasDeed and the seed entry written at Open all rest on that
 * lookup, so an order without a rule is neither offered nor founded. NewPlayer does the actual
 * founding and leaving; the checks and the payment happen here.
 */
using System.Globalization;

namespace Highmarch.Realm;

/// <summary>Founding, naming and leaving cities.</summary>
internal sealed class CitiesRealm : IArea
{
    /// <summary>Every ruler's further cities have been open ever since.</summary>
    private const int OpenSince = 1;

    public void Open(Endpoints at)
    {
        at.Add("buildCity.php", Found);
        at.Add("abandonCity.php", Leave);
        at.Add("changeCityName.php", Rename);
        // The second argument of Range is a count, not an end: with bounds of 1 and 4 it is 3,
        // which gives the orders 2, 3 and 4. Orders without a rule are left out of the seed.
        at.AddSeed((call, seed) => seed["cityReleaseTime"] = Tree.Of([.. Enumerable.Range(FoundingRule.FirstCity + 1, FoundingRule.MostCities - FoundingRule.FirstCity)
            .Where(order => Rule(call, order) != null).Select(order => ("city" + order.ToString(CultureInfo.InvariantCulture), (object?)OpenSince))]));
    }

    /// <summary>A new city rises on a conquered plain, which is wild land no more. The client starts anew afterwards.</summary>
    private static HashObject? Found(Call call)
    {
        var (player, form) = (call.Player, call.Form);
        var (order, name) = (form.Int("cityType"), form.Text("cname", Limits.ShortestName, Limits.LongestName));
        if (order is <= FoundingRule.FirstCity or > FoundingRule.MostCities) throw new Refusal(Refusal.BadRequest, "There is no such city to found.");
        if (Has(player, order)) throw new Refusal(Refusal.NotNow, "This city stands already.");
        // Only the city just before must stand, not all the earlier ones: as far as this check
        // goes, a ruler with cities 1 and 3 may found 2 or 4.
        if (Rule(call, order) is not { } rule || !Has(player, order - 1))
            throw new Refusal(Refusal.NotNow, "This city can't be founded yet.");
        // The level must reach BuildLevel but exceed UnlockLevel. If both are 5, level 5 is
        // refused and the message names 6, the larger of 5 and 5 + 1.
        if (player.Level() < rule.BuildLevel || player.Level() <= rule.UnlockLevel)
            throw new Refusal(Refusal.NotNow, $"Rulers of level {Math.Max(rule.BuildLevel, rule.UnlockLevel + 1)} found this city.");
        // The plain is sought before the deed is spent, so a wrong tile id costs nothing.
        var tile = PlainOf(player, form.Int("tid"));
        player.SpendItem(rule.Item);
        NewPlayer.Found(call.Turn, player, order, name, tile.Int("xCoord"), tile.Int("yCoord"));
        return null;
    }

    /// <summary>Whether the item is the deed of a city that stands, or lies in the ruler's bag already.</summary>
    internal static bool HasDeed(Call call, int item) => Enumerable.Range(FoundingRule.FirstCity + 1, FoundingRule.MostCities - FoundingRule.FirstCity)
        .Any(order => Rule(call, order)?.Item == item && (Has(call.Player, order) || call.Player.Items(item) > 0));

    private static bool Has(Player player, int order) => player.Cities.Any(city => new City(player, city).Order == order);

    private static FoundingRule? Rule(Call call, int order) => FoundingRule.Of(call.Realm.Tables.Data["buildCityReqs"], order);

    private static HashObject? Leave(Call call)
    {
        var city = call.Player.City(call.Form);
        if (city.Order == 1) throw new Refusal(Refusal.NotNow, "The main city is never left.");
        NewPlayer.Leave(call.Turn, city);
        return null;
    }

    private static HashObject? Rename(Call call)
    {
        var (city, name) = (call.Player.City(call.Form), call.Form.Text("cityname", Limits.ShortestName, Limits.LongestName));
        // The item is checked before the name, so a wrong item is refused even when the name would
        // stay the same.
        if (call.Form.Int("iid") != Constant.ItemId.CityCharter) throw new Refusal(Refusal.BadRequest, "This item gives no name.");
        if (name == city.Entry.Text("a1")) return null;      // the first answer was lost, and he orders anew
        call.Player.SpendItem(Constant.ItemId.CityCharter);
        city.Entry.Set(name, "a1");
        return null;
    }

    /// <summary>
    /// Looks through the wild land of all the ruler's cities, not just one. A tile that has the id
    /// but is no building site is passed over, and ends in the same refusal as a tile he doesn't
    /// hold.
    /// </summary>
    private static HashObject PlainOf(Player player, int id)
    {
        foreach (var (_, tiles) in player.Seed.Children("wilderness"))
            foreach (var tile in tiles.Children())
                if (tile.Value.Int("tileId") == id && FoundingRule.IsSite(tile.Value)) return tile.Value;
        throw new Refusal(Refusal.Missing, string.Create(CultureInfo.InvariantCulture, $"The plain {id} is not yours."));
    }
}

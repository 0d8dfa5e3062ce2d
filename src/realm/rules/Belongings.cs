using System.Globalization;

namespace Highmarch.Realm;

/// <summary>What belongs to the player, not to a city: gems, items, experience.</summary>
public static class Belongings
{
    /// <summary>The ids of the cities in a ruler's state, the main city first.</summary>
    public static IEnumerable<int> CityIds(this HashObject seed) => seed.Children("cities").Select(city => city.Value.Int("a0"));

    public static long Items(this Player player, int item) => player.Seed.Long("items", Key(item));

    public static void GiveItem(this Player player, int item, long count) => player.Seed.Add(count, "items", Key(item));

    public static void GiveItems(this Player player, IEnumerable<KeyValuePair<int, long>> items)
    {
        foreach (var (item, count) in items) player.GiveItem(item, count);
    }

    /// <summary>Takes the items, or refuses the request.</summary>
    public static void SpendItem(this Player player, int item, long count = 1)
    {
        if (count <= 0) return;
        player.CheckItem(item, count);
        player.GiveItem(item, -count);
    }

    /// <summary>Refuses the request when there are not so many.</summary>
    public static void CheckItem(this Player player, int item, long count)
    {
        if (player.Items(item) < count) throw new Refusal(new Shortage(Shortage.Item, item, count), "The item is missing.");
    }

    /// <summary>All gems, bought and free ones together.</summary>
    public static long Gems(this Player player) => player.Seed.Long("player", "gems");

    public static void GiveGems(this Player player, long count) => player.Seed.Add(count, "player", "gems");

    /// <summary>Gives gems that were not bought. They count among all gems too.</summary>
    public static void GiveFreeGems(this Player player, long count)
    {
        player.GiveGems(count);
        player.Seed.Add(count, "player", "shadowGems");
    }

    /// <summary>Takes gems, the free ones first, or refuses the request.</summary>
    public static void SpendGems(this Player player, long count)
    {
        if (count < 0) throw new Refusal(Refusal.BadRequest, "A price is never negative.");
        if (player.Gems() < count) throw new Refusal(Refusal.NoGems, "There are not enough gems.");
        player.Seed.Add(-count, "player", "gems");
        player.SpentGems += count;
        player.Seed.Set(Math.Max(0, player.Seed.Long("player", "shadowGems") - count), "player", "shadowGems");
    }

    /// <summary>Takes bought gems only, or refuses the request: free ones stay.</summary>
    public static void SpendPaidGems(this Player player, long count)
    {
        var free = player.Seed.Long("player", "shadowGems");
        if (player.Gems() - free < count) throw new Refusal(Refusal.NoGems, "There are not enough bought gems.");
        player.SpendGems(count);
        player.Seed.Set(free, "player", "shadowGems");
    }

    /// <summary>Takes the realm's own price; refuses a client that offered less.</summary>
    public static void PayGems(this Call call, long price)
    {
        if (call.Form.Long("gems") < price) throw new Refusal(Constant.ErrorCode.OtherPrice, $"The price is {price} gems now.");
        call.Player.SpendGems(price);
    }

    public static int Level(this Player player) => player.Seed.Int("player", "title");

    /// <summary>Adds experience; each full bar is a level. The level stands twice in the state, and both places are kept alike.</summary>
    public static void GiveExperience(this Player player, long amount)
    {
        var (level, have) = (player.Level(), player.Seed.Long("xp", "xp") + amount);
        for (; have >= Needed(level); level++) have -= Needed(level);
        player.Seed.Set(have, "xp", "xp");
        player.Seed.Set(level, "xp", "lvl");
        player.Seed.Set(Needed(level) - 1, "xp", "nextlvlxp");   // the client adds one
        player.Seed.Set(level, "player", "title");
    }

    internal static long Needed(int level) => 50L * level * (level + 1);

    private static string Key(int item) => "i" + item.ToString(CultureInfo.InvariantCulture);
}

using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>Items that shorten a running job, and what it costs to end one at once.</summary>
public static class Hourglass
{
    /// <summary>Takes one item from the player and tells the seconds that it is worth. Technologies have items of their own.</summary>
    public static long Use(Player player, int item, bool technology = false)
    {
        var seconds = Worth(item, technology);
        player.TakeItem(item);
        return seconds;
    }

    private static long Worth(int item, bool technology) =>
        SpeedUpItems.MinutesOf(item) is > 0 and var minutes && technology == item is >= SpeedUpItems.FirstTechnology and < SpeedUpItems.FirstTechnology + SpeedUpItems.TechnologyCount
            ? minutes * 60L
            : throw new Refusal(Refusal.BadRequest, $"Item {item} does not shorten this.");

    /// <summary>
    /// The price in gems of a list of items that the client chose to fill a time. Refuses a list that does not fill it.
    /// The list may be a few seconds short, as the job ran on meanwhile on a slightly faster clock.
    /// </summary>
    public static long Price(Tables tables, string list, long seconds, bool technology = false)
    {
        long price = 0, filled = 0;
        foreach (var part in list.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (!int.TryParse(part, NumberStyles.None, CultureInfo.InvariantCulture, out var item)) throw new Refusal(Refusal.BadRequest, $"'{part}' is no item.");
            filled += Worth(item, technology);
            price += tables.Data.Long("itemlist", "i" + part, "price");
        }
        return filled + 5 >= seconds ? price : throw new Refusal(Refusal.BadRequest, "The items do not fill the time.");
    }
}

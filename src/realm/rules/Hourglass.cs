using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>Items that shorten a running job, and what it costs to end one at once.</summary>
public static class Hourglass
{
    /// <summary>Takes one item from the player and tells the seconds that it is worth.</summary>
    public static long Use(Player player, int item)
    {
        if (SpeedUpItems.MinutesOf(item) is not (> 0 and var minutes)) throw new Refusal(Refusal.BadRequest, $"Item {item} shortens nothing.");
        player.TakeItem(item);
        return minutes * 60L;
    }

    /// <summary>
    /// The price in gems of a list of items that the client chose to fill a time. Refuses a list that does not fill it.
    /// The list may be a few seconds short, as the job ran on meanwhile on a slightly faster clock.
    /// </summary>
    public static long Price(Tables tables, string list, long seconds)
    {
        long price = 0, filled = 0;
        foreach (var part in list.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (!int.TryParse(part, NumberStyles.None, CultureInfo.InvariantCulture, out var item) || SpeedUpItems.MinutesOf(item) is not (> 0 and var minutes))
                throw new Refusal(Refusal.BadRequest, $"'{part}' shortens nothing.");
            price += tables.Data.Long("itemlist", "i" + part, "price");
            filled += minutes * 60L;
        }
        return filled + 5 >= seconds ? price : throw new Refusal(Refusal.BadRequest, "The items do not fill the time.");
    }
}

using System.Globalization;

namespace Highmarch.Realm;

/// <summary>Items that shorten a running job, and what it costs to end one at once.</summary>
public static class Hourglass
{
    /// <summary>Some hundred items fill the longest time that a job can take.</summary>
    private const int LongestList = 1000;

    /// <summary>Takes one item from the player and tells the seconds that it is worth. Technologies have items of their own.</summary>
    public static long Use(Player player, int item, bool technology = false)
    {
        var seconds = Worth(item, technology);
        player.SpendItem(item);
        return seconds;
    }

    /// <summary>
    /// Takes one item and tells by how many seconds it shortens a march that ends then. Spurs, mules and sickles take a share of the time that is left.
    /// The order tells in "until" when the player has seen it end.
    /// </summary>
    public static long UseOnMarch(Call call, int item, long end)
    {
        var share = item switch
        {
            Constant.ItemId.Spurs or Constant.ItemId.Mule or Constant.ItemId.Sickle => 4,
            Constant.ItemId.GoldenSpurs or Constant.ItemId.TeamOfMules or Constant.ItemId.GoldenSickle => 2,
            _ => 0,
        };
        var told = call.Form.Long("until", 0);
        CheckSeen(end, told, call.Now, Seconds(told));
        call.Player.SpendItem(item);
        return Seconds(end);

        long Seconds(long until) => share == 0 ? Worth(item, false) : (until - call.Now + share - 1) / share;
    }

    /// <summary>Whoever goes with a march can hurry it, and so can friends: nobody gives half an hour for the last minute that another one has left, or for the way home.</summary>
    /// <param name="told">When the player has seen it end; 0 where his client doesn't say.</param>
    /// <param name="seconds">What he gives for it.</param>
    public static void CheckSeen(long end, long told, long now, long seconds)
    {
        if (told > 0 && (end < Math.Min(told, now + seconds) - Minute || end > told + Minute))
            throw new Refusal(Constant.ErrorCode.MarchIsSooner, "Somebody has hurried it since.");
    }

    private static long Worth(int item, bool technology) =>
        SpeedUpItems.MinutesOf(item) is > 0 and var minutes
            && technology == item is >= SpeedUpItems.FirstTechnology and < SpeedUpItems.FirstTechnology + SpeedUpItems.TechnologyCount
            ? minutes * 60L
            : throw new Refusal(Refusal.BadRequest, $"Item {item} does not shorten this.");

    /// <summary>
    /// The price in gems of the items in "ilist", which the client chose to fill a time. Refuses a list that does not fill it.
    /// The list may be a few seconds short, as the job ran on meanwhile on a slightly faster clock, but no time is free.
    /// </summary>
    public static long Price(Tables tables, Form form, long seconds, bool technology = false)
    {
        var items = form.List("ilist", LongestList);
        var price = items.Sum(item => PriceOf(tables, item));
        return items.Sum(item => Worth(item, technology)) + (items.Count > 0 ? 5 : 0) >= seconds
            ? price
            : throw new Refusal(Refusal.BadRequest, "The items do not fill the time.");
    }

    private static long PriceOf(Tables tables, int item) => tables.Data.Long("itemlist", "i" + item.ToString(CultureInfo.InvariantCulture), "price") is > 0 and var price
        ? price
        : throw new Refusal(Refusal.BadRequest, $"Item {item} has no price.");
}

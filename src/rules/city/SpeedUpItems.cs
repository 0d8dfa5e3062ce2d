namespace Highmarch.Rules;

/// <summary>
/// The items that make a job shorter, and which of them fill a remaining time. A price in gems is the price of such a
/// filling, so client and server reckon with this one.
/// </summary>
public static class SpeedUpItems
{
    public const int HourglassCount = 10, TechnologyCount = 8, FirstTechnology = 4301;
    /// <summary>The hourglasses whose items have their own numbers, and pictures.</summary>
    public const int BaseItems = 7;
    private const int LargeItemsBegin = 89, Dusk = 24, Comet = 34;

    /// <summary>Items that shorten every job too, but with which no price is reckoned.</summary>
    public static readonly int[] Extras = [Dusk, Comet];

    private static readonly int[] Minutes = [1, 15, 60, 150, 480, 900, 1440, 4320, 10080, 144000];

    /// <summary>From how many minutes on an item is the first choice. The last one serves all that is longer.</summary>
    private static readonly int[] From = [0, 5, 30, 120, 360, 690, 1200, 3900, 9600, 100000];

    /// <summary>The item of an hourglass, which are numbered from 1: the large ones have ids from 97 on.</summary>
    public static int ItemOf(int hourglass) => hourglass <= BaseItems ? hourglass : hourglass + LargeItemsBegin;

    public static int HourglassOf(int itemId) => itemId <= BaseItems ? itemId : itemId - LargeItemsBegin;

    /// <summary>0 for an item that shortens nothing, or whose worth only the server knows.</summary>
    public static int MinutesOf(int itemId) => itemId switch
    {
        >= 1 and <= BaseItems => Minutes[itemId - 1],
        > BaseItems + LargeItemsBegin and <= HourglassCount + LargeItemsBegin => Minutes[itemId - LargeItemsBegin - 1],
        >= FirstTechnology and < FirstTechnology + TechnologyCount => Minutes[itemId - FirstTechnology],
        Dusk => 2160,
        Comet => 2880,
        _ => 0,
    };

    /// <summary>How many of each hourglass fill the time, the first hourglass first. One that is not sold gives way to the next smaller one that is.</summary>
    public static int[] Hourglasses(long seconds, Func<int, bool>? sold = null)
    {
        var counts = new int[HourglassCount];
        Fill(seconds, choice => Sold(choice, sold), (hourglass, count) => counts[hourglass - 1] += count);
        return counts;
    }

    /// <summary>The technology items that fill the time, one after the other.</summary>
    public static List<int> Technologies(long seconds)
    {
        var items = new List<int>();
        Fill(seconds, choice => Math.Min(choice, TechnologyCount), (number, count) => items.AddRange(Enumerable.Repeat(FirstTechnology + number - 1, count)));
        return items;
    }

    /// <summary>All hourglasses in the order in which they are offered: the one that just ends the job, the smaller ones, the larger ones.</summary>
    public static int[] HourglassOrder(long seconds)
    {
        var best = Array.FindIndex(Minutes, minutes => minutes >= seconds / 60) + 1;
        if (best == 0) best = HourglassCount;
        return [.. Enumerable.Range(1, best).Reverse(), .. Enumerable.Range(best + 1, HourglassCount - best)];
    }

    /// <summary>All technology items: first the one that just ends the job, then the others from small to large.</summary>
    public static int[] TechnologyOrder(long seconds)
    {
        var best = Array.FindIndex(Minutes, 0, TechnologyCount, minutes => minutes >= seconds / 60);
        if (best < 0) best = TechnologyCount - 1;
        return [FirstTechnology + best, .. Enumerable.Range(FirstTechnology, TechnologyCount).Where(item => item != FirstTechnology + best)];
    }

    private static int Sold(int choice, Func<int, bool>? sold)
    {
        while (choice > 1 && sold?.Invoke(ItemOf(choice)) == false) choice--;
        return choice;
    }

    private static void Fill(long seconds, Func<int, int> choose, Action<int, int> take)
    {
        while (seconds > 0)
        {
            var bracket = Array.FindLastIndex(From, from => from * 60L <= seconds);
            var item = choose(bracket + 1);
            // PERF: a year of the smallest item would be half a million rounds, so all that the bracket takes is taken at once.
            var (length, floor) = (Minutes[item - 1] * 60L, From[bracket] * 60L);
            var count = bracket == 0 ? (seconds + length - 1) / length : (seconds - floor) / length + 1;
            take(item, (int)Math.Min(count, int.MaxValue));
            seconds -= count * length;
        }
    }
}

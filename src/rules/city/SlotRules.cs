namespace Highmarch.Rules;

/// <summary>
/// The slots in which a city trains troops, or builds defences, as the player's tree keeps them. They form one chain: the first
/// order runs, each other one begins when the one before it ends. Client and realm move them with the same functions.
/// </summary>
public static class SlotRules
{
    /// <summary>An order that ended so many seconds ago has ended by every clock.</summary>
    public const long LongAgo = 10;

    /// <summary>By so much a clock may be set back when the server tells the time.</summary>
    private const int ClockDifference = 2;

    public static long Start(HashObject slot) => _Global.INT64(slot["ticker"]);
    public static long End(HashObject slot) => _Global.INT64(slot["eta"]);

    /// <summary>Whether the slot holds an order that has not ended.</summary>
    public static bool IsBusy(HashObject slot, long now) => End(slot) > now;

    /// <summary>The busy slots, the next one to end first.</summary>
    public static List<HashObject> Busy(IEnumerable<HashObject> slots, long now) =>
        [.. slots.Where(slot => IsBusy(slot, now)).OrderBy(slot => _Global.DOULBE64(slot["eta"]))];

    /// <summary>The order that runs. One that should still wait, though nobody is before it, begins now.</summary>
    public static HashObject? Running(IEnumerable<HashObject> slots, long now)
    {
        HashObject? first = null;
        foreach (var slot in slots)
            if (IsBusy(slot, now) && (first == null || _Global.DOULBE64(slot["eta"]) < _Global.DOULBE64(first["eta"]))) first = slot;
        if (first != null && _Global.DOULBE64(first["ticker"]) > now + ClockDifference)
        {
            Set(first, "eta", _Global.DOULBE64(first["eta"]) - _Global.DOULBE64(first["ticker"]) + now);
            first.Make("ticker").Value = now;
        }
        return first;
    }

    /// <summary>The second at which a new order begins: when the last one has ended, or now.</summary>
    public static long Next(IEnumerable<HashObject> slots, long now) => slots.Select(End).Append(now).Max();

    /// <summary>The seconds that an order would still take, without those that it waits.</summary>
    public static double Left(HashObject slot, long now) =>
        Math.Max(0, _Global.DOULBE64(slot["eta"]) - Math.Max(_Global.DOULBE64(slot["ticker"]), now));

    /// <summary>Takes an order out of the chain: those behind it move up by so many seconds. The slot ends at the time given.</summary>
    public static void Stop(IReadOnlyCollection<HashObject> slots, HashObject slot, double seconds, long freeFrom)
    {
        var end = _Global.DOULBE64(slot["eta"]);
        if (seconds > 0) MoveUp(slots.Where(other => other != slot && _Global.DOULBE64(other["ticker"]) >= end), seconds);
        slot.Make("eta").Value = freeFrom;
    }

    /// <summary>Lets orders begin and end so many seconds earlier.</summary>
    public static void MoveUp(IEnumerable<HashObject> slots, double seconds)
    {
        foreach (var slot in slots)
            foreach (var time in (string[])["ticker", "eta"]) Set(slot, time, _Global.DOULBE64(slot[time]) - seconds);
    }

    // The server may tell parts of seconds; whole ones stay whole numbers.
    private static void Set(HashObject slot, string name, double time) =>
        slot.Make(name).Value = time == Math.Floor(time) ? (object)(long)time : time;
}

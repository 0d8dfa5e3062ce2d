namespace Highmarch.Realm;

/// <summary>Numbers that look like chance and are the same on every machine: whoever asks for the same thing gets the same number.</summary>
internal static class Chance
{
    /// <param name="of">What it is about: a tile, a ruler, a day.</param>
    /// <param name="purpose">Another one for each question about the same thing.</param>
    public static uint Of(long of, int purpose)
    {
        var mix = unchecked((ulong)of * 0x9E3779B97F4A7C15 + (ulong)(purpose + 1) * 0xD1B54A32D192ED03);
        mix = unchecked((mix ^ mix >> 32) * 0xD6E8FEB86659FD93);
        mix = unchecked((mix ^ mix >> 32) * 0xD6E8FEB86659FD93);
        return (uint)(mix ^ mix >> 32);
    }

    /// <summary>A whole number from 0 to one less than the limit. The same arguments always give the same.</summary>
    public static int Below(int limit, long of, int purpose) => (int)((ulong)Of(of, purpose) * (ulong)limit >> 32);

    /// <summary>A number from 0 to 1. The same arguments always give the same.</summary>
    public static double Share(long of, int purpose) => Of(of, purpose) / (double)uint.MaxValue;
}

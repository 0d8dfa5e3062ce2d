/*
 * Turns prize text into pairs of item and count, and back. Read cuts at brackets and commas alike,
 * so one path serves each notation; Of writes only the bracketed one.
 */
using System.Globalization;

namespace Highmarch.Rules;

/// <summary>Reads what prizes hold: "[1001:5][3:2]", "[1001:5,3:2]" or "1001:5" are items with their counts.</summary>
public static class PrizeText
{
    private static readonly char[] ends = ['[', ']', ','];

    /// <summary>In the order of the text. What can't be read costs itself.</summary>
    public static List<(int Item, long Count)> Read(string? text)
    {
        var prizes = new List<(int, long)>();
        foreach (var piece in (text ?? "").Split(ends, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            // Parts after the second are ignored: "3:2:9" gives item 3, count 2. The range check
            // keeps the cast to int from overflowing; counts may be zero or negative.
            if (piece.Split(':') is [var item, var count, ..] && Whole(item, out var id) && id is > 0 and <= int.MaxValue && Whole(count, out var number))
                prizes.Add(((int)id, number));
            else RuleLog.Warning?.Invoke($"A prize can't be read: {piece}");
        }
        return prizes;
    }

    public static string Of(params IEnumerable<(int Item, long Count)> prizes) =>
        string.Concat(prizes.Select(prize => string.Create(CultureInfo.InvariantCulture, $"[{prize.Item}:{prize.Count}]")));

    /// <summary>
    /// Allows a leading sign but no inner spaces, so "3: 2" fails.
    /// </summary>
    private static bool Whole(string text, out long number) =>
        long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out number);
}

using System.Globalization;
using System.Text.RegularExpressions;

namespace Highmarch.Rules;

// What is read out of texts: numbers, positions, dates, item keys.
public static partial class _Global
{
    public static string[] GetStringListByString(string? text) => text?.Split(';') ?? [];

    /// <summary>Splits a text at the first letter of the separator.</summary>
    public static string[] GetStringListByString(string? text, string? separator) =>
        text == null || separator == null ? [] : text.Split(separator[0]);

    /// <summary>The number that all digits of the text make together: 12 for "a1b-2".</summary>
    public static long GetNumerFromString(string text) => INT64(string.Concat(text.Where(char.IsAsciiDigit)));

    /// <summary>
    /// Looks for the first "(x,y)" of a text. Numbers are told as they are; only a place on the map is a match, and its
    /// letters are marked by a colour. A number that is too large is no position.
    /// </summary>
    public static void GetPositionFromString(string? text, ref string? marked, ref bool isMatch, ref int x, ref int y)
    {
        if (string.IsNullOrEmpty(text))
        {
            isMatch = false;
            marked = text;
            return;
        }
        var found = Position().Match(text);
        if (!found.Success || !int.TryParse(found.Groups[1].ValueSpan, CultureInfo.InvariantCulture, out var across)
            || !int.TryParse(found.Groups[2].ValueSpan, CultureInfo.InvariantCulture, out var down)) return;
        (x, y) = (across, down);
        if (x is < 1 or > Constant.Map.WIDTH || y is < 1 or > Constant.Map.WIDTH) return;
        isMatch = true;
        marked = text.Replace(found.Value, $"<color=#00A0E9>{found.Value}</color>");
    }

    /// <summary>The number of an item's key: 1001 for "i1001" and for "1001".</summary>
    public static int GetIdFromKey(string key) => INT32(key.StartsWith('i') ? key.Split('i')[1] : key);

    /// <summary>Compares two item keys by their ids.</summary>
    public static int SortItemKeys(string key1, string key2) => GetIdFromKey(key1).CompareTo(GetIdFromKey(key2));

    /// <summary>The kind of a gear stone (42150 gives 42100), -1 for any other item.</summary>
    public static int GetStoneType(int id) => id is >= Constant.StoneType.Smallest and <= Constant.StoneType.Largetest ? id / 100 * 100 : -1;

    [GeneratedRegex(@"\(([0-9]+),([0-9]+)\)")]
    private static partial Regex Position();
}

/*
 * Converts text to uint, int, bool or float, each method giving null instead of throwing when the
 * text does not parse.
 */
using System.Globalization;

namespace Highmarch.Client;

/// <summary>Numbers and truth values, written alike on every machine.</summary>
[HaveValueCast]
public static class DefConver
{
    /// <summary>
    /// A leading sign passes the style, but "-1" is out of range and gives null.
    /// </summary>
    [ValueCast(Order = -1)]
    public static uint? ConvertToUInt32(string text) => uint.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : null;

    [ValueCast(Order = -1)]
    public static int? ConvertToInt32(string text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : null;

    [ValueCast(Order = -1)]
    public static bool? ConvertToBoolean(string text) => bool.TryParse(text, out var truth) ? truth : null;

    /// <summary>
    /// A comma only groups digits and is no decimal sign: "1.5" gives 1.5, but "1,5" gives 15.
    /// </summary>
    [ValueCast(Order = -1)]
    public static float? ConvertToFloat(string text) =>
        float.TryParse(text, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out var number) ? number : null;
}

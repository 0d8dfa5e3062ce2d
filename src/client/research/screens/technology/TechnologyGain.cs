using System.Globalization;

namespace Highmarch.Client;

/// <summary>What a level gives, in words: the table holds counts, hundredths of a percent and, in its first columns, plain percents or pairs.</summary>
internal static class TechnologyGain
{
    private const int LastPlain = 4;

    private static bool IsCount(int position) => position is 5 or 12 or >= 27 and <= 30;

    public static string Nothing(int position) => position <= LastPlain || IsCount(position) ? "+0" : "+0%";

    /// <summary>Tells what an effect brings; "" for a level that the table lacks.</summary>
    public static string Text(int position, string value)
    {
        if (value == "") return "";
        if (position > LastPlain) return IsCount(position) ? "+" + value : Percent(value);
        if (double.TryParse(value, CultureInfo.InvariantCulture, out _)) return "+" + value + "%";
        return value.Split('_') is [_, var gain, ..] ? Percent(gain) : "";
    }

    private static string Percent(string hundredths) => "+" + (_Global.INT32(hundredths) / 100m).ToString("0.##", CultureInfo.InvariantCulture) + "%";
}

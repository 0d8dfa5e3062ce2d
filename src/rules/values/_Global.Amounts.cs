using System.Globalization;

namespace Highmarch.Rules;

// How amounts are written.
public static partial class _Global
{
    private static readonly string[] Steps = ["", "k", "m", "b"];

    /// <summary>The number with commas between its thousands: 1,234,567.</summary>
    public static string NumFormat(long n) => n.ToString("#,0", CultureInfo.InvariantCulture);

    /// <summary>More than a million is written in millions, cut to four digits: 12.34M.</summary>
    public static string NumOnlyToMillion(long n) => n switch
    {
        <= 1_000_000 => NumFormat(n),
        < 100_000_000 => (n / 10_000 / 100m).ToString("0.##", CultureInfo.InvariantCulture) + "M",
        _ => (n / 100_000 / 10m).ToString("0.#", CultureInfo.InvariantCulture) + "M",
    };

    /// <summary>Writes a ratio as a percentage: 0.125 with "P1" is 12.5%.</summary>
    public static string Percent(double ratio, string format) =>
        ratio.ToString(format, CultureInfo.InvariantCulture).Replace(" ", "", StringComparison.Ordinal);

    /// <summary>Sets the digits of a whole number in groups; any other text comes back as it is.</summary>
    public static string NumFinancial(string text) =>
        IsNumber(text) && long.TryParse(text, CultureInfo.InvariantCulture, out var number) ? NumFormat(number) : text;

    /// <summary>Whether the text is made of digits only; one line feed may follow them.</summary>
    public static bool IsNumber(string? text) =>
        !string.IsNullOrEmpty(text) && text.AsSpan(0, text.EndsWith('\n') ? text.Length - 1 : text.Length).IndexOfAnyExceptInRange('0', '9') < 0;

    /// <summary>Three digits and a letter for the thousands: 1.23k, 12.3k, 123k. Digits are cut, never rounded.</summary>
    public static string NumSimlify(long n) => NumSimlify(n, 3, false);

    public static string NumSimlify(long n, int keepNumLen, bool removeLastZero)
    {
        var unit = 1L;
        var step = 0;
        for (; step < Steps.Length - 1 && n >= unit * 1000; step++) unit *= 1000;
        var text = (n / unit).ToString(CultureInfo.InvariantCulture);
        if (step == 0 || text.Length >= keepNumLen) return text + Steps[step];

        var rest = n % unit;
        if (rest != 0)
        {
            text += "." + rest.ToString("D" + 3 * step, CultureInfo.InvariantCulture);
            if (text.Length > keepNumLen + 1) text = text[..(keepNumLen + 1)];
            if (removeLastZero) text = text.TrimEnd('0').TrimEnd('.');
        }
        if (!removeLastZero && text.Length < keepNumLen) text += (rest == 0 ? "." : "") + new string('0', keepNumLen - text.Length);
        return text + Steps[step];
    }

    /// <summary>Whole below a million, then as 1.23m, and from a billion on in thousands: 1,234,567k.</summary>
    public static string NumSimlify2(long n) => n switch
    {
        < 1_000_000 => NumFormat(n),
        < 1_000_000_000 => NumSimlify(n),
        _ => NumFormat(n / 1000) + "k",
    };

    /// <summary>The text's digits, at most 18.</summary>
    public static string FilterStringToNumberStr(string? text) => string.Concat((text ?? "").Where(char.IsAsciiDigit).Take(18));
}

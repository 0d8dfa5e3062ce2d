using System.Globalization;

namespace Highmarch.Rules;

/// <summary>All files of rules, client and realm know <see cref="Text"/> by its short name.</summary>
public static class NumberText
{
    /// <summary>A number as keys, files and requests write it, whatever the machine's language.</summary>
    public static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);
}

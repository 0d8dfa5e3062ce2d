using System.Globalization;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>How long and how large a game of chance is: numbers that whoever starts it may set as a variable.</summary>
internal static class Wish
{
    public static int[] Of(string variable, params int[] usual) =>
        Environment.GetEnvironmentVariable(variable) is { Length: > 0 } told
            ? [.. told.Split(',').Select(number => int.Parse(number, CultureInfo.InvariantCulture))]
            : usual;

    /// <summary>Whether a name holds one of the parts that somebody wants: "Train|Build". Without a wish all are wanted.</summary>
    public static bool Allows(string variable, string name) =>
        (Environment.GetEnvironmentVariable(variable) ?? "").Split('|').Any(part => name.Contains(part, StringComparison.OrdinalIgnoreCase));
}

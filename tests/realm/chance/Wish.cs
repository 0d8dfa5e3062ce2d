using System.Globalization;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>How long and how large a game of chance is: numbers that whoever starts it may set as a variable.</summary>
internal static class Wish
{
    public static int[] Of(string variable, params int[] usual) =>
        Environment.GetEnvironmentVariable(variable) is { Length: > 0 } told
            ? [.. told.Split(',').Select(number => int.Parse(number, CultureInfo.InvariantCulture))]
            : usual;
}

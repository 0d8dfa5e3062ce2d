/*
 * Writes where the client's seed differs from the realm's to the file named by CHANCE_ALL, and
 * returns two equal strings either way, so it only reports.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

internal static partial class State
{
    [Both]
    private static (string, string) All(ChanceGame game)
    {
        if (Environment.GetEnvironmentVariable("CHANCE_ALL") is not { Length: > 0 } file) return ("", "");
        var (mine, theirs) = (Leaves("", GameMain.Instance.getSeed()).ToDictionary(), Leaves("", game.Ruler.Seed).ToDictionary());
        // A leaf the client lacks is passed over if the realm has 0 or nothing there. The first
        // column turns city101 and city102 into city#, for grouping.
        File.AppendAllLines(file, theirs.Where(leaf => mine.GetValueOrDefault(leaf.Key, "") != leaf.Value && !(leaf.Value is "0" or "" && !mine.ContainsKey(leaf.Key)))
            .Select(leaf => $"{Digits.Replace(leaf.Key, "#")}\t{leaf.Key}\t{mine.GetValueOrDefault(leaf.Key, "-")}\t{leaf.Value}"));
        return ("", "");
    }

    private static IEnumerable<KeyValuePair<string, string>> Leaves(string path, HashObject tree) => tree.HasChildren
        ? tree.SelectMany(child => Leaves(path + "." + child.Key, child.Value))
        : [new(path, Convert.ToString(tree.Value, CultureInfo.InvariantCulture) ?? "")];

    [GeneratedRegex(@"\d+")]
    private static partial Regex Digits { get; }
}

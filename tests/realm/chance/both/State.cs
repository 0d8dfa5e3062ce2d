using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>All that the realm keeps for the client to read is held against what the client knows, so that each new node is compared, too.</summary>
internal static class State
{
    /// <summary>
    /// Jobs that have ended stay in their slots until each side clears them, and those that run do so by its own clock; frames and bought gems have managers who remember them;
    /// goods grow from second to second; and boosts are compared by themselves.
    /// </summary>
    private static readonly HashSet<string> apart =
    [
        "training_queue", "fortify_queue", "queue_con", "queue_tch", "queue_technology", "outgoing_marches", "scouting", "gateCoolTime",
        "avatarUnlock", "chatUnlock", "blueLight", "resources", "citystats", "bonus",
    ];

    [Both]
    private static (string, string) Everything(Wanderer game)
    {
        var mine = Leaves("", GameMain.Instance.getSeed()).ToDictionary();
        var other = Leaves("", game.Ruler.Seed).Where(leaf => !IsProvince(leaf.Key) && !leaf.Key.EndsWith("/knightRemark", StringComparison.Ordinal) && !Same(mine.GetValueOrDefault(leaf.Key, "0"), leaf.Value)).ToList();
        return (string.Join(' ', other.Select(leaf => $"{leaf.Key}={mine.GetValueOrDefault(leaf.Key)}")), string.Join(' ', other.Select(leaf => $"{leaf.Key}={leaf.Value}")));
    }

    /// <summary>A client whose city moves to a chosen place learns its province at the next start.</summary>
    private static bool IsProvince(string path) => path.StartsWith("/cities/", StringComparison.Ordinal) && path.EndsWith("/a4", StringComparison.Ordinal);

    /// <summary>The client reckons some ends by itself when the answer comes, and a second may have passed: moments may be a little apart.</summary>
    private static bool Same(string mine, string theirs) => mine == theirs
        || long.TryParse(mine, CultureInfo.InvariantCulture, out var one) && long.TryParse(theirs, CultureInfo.InvariantCulture, out var other)
        && Math.Min(one, other) > 1_000_000_000 && Math.Abs(one - other) <= 2;

    private static IEnumerable<KeyValuePair<string, string>> Leaves(string path, HashObject tree) => tree.HasChildren
        ? tree.Where(child => path != "" || !apart.Contains(child.Key)).SelectMany(child => Leaves($"{path}/{child.Key}", child.Value))
        : [new(path, Convert.ToString(tree.Value, CultureInfo.InvariantCulture) is { Length: > 0 } told ? told : "0")];
}

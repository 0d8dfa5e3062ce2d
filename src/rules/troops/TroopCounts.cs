namespace Highmarch.Rules;

/// <summary>Counts by troop id, as the player's tree keeps them: "unit" or another word and the id, each with its number.</summary>
public static class TroopCounts
{
    /// <summary>All counts above 0, in the tree's order.</summary>
    public static List<KeyValuePair<int, int>> Read(HashObject? node, string word)
    {
        var counts = new List<KeyValuePair<int, int>>();
        foreach (var (key, value) in node ?? [])
            if (key.StartsWith(word, StringComparison.Ordinal) && _Global.INT32(value) is > 0 and var count)
                counts.Add(new(_Global.INT32(key[word.Length..]), count));
        return counts;
    }
}

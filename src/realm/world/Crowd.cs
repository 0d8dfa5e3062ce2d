namespace Highmarch.Realm;

/// <summary>What goes from a full list that many write to.</summary>
internal static class Crowd
{
    /// <summary>The oldest of whoever has the most there: however much a few send, they push out nothing of the others.</summary>
    /// <param name="entries">The oldest first.</param>
    /// <param name="sender">The field that tells whose an entry is.</param>
    public static string Next(IEnumerable<KeyValuePair<string, HashObject>> entries, string sender) =>
        entries.GroupBy(entry => entry.Value.Int(sender)).MaxBy(his => his.Count())!.First().Key;
}

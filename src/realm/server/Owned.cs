namespace Highmarch.Realm;

/// <summary>
/// What a ruler's client was told last of his items, his gems and his might. Each answer, and all news of his own, bring the counts that have changed since, whatever has changed
/// them: the client may count by itself, but what it is told settles it. An order only gives and takes.
/// </summary>
internal sealed class Owned(Player player)
{
    private readonly Dictionary<string, long> told = [];
    private string client = "";

    /// <summary>The client may not have heard what it was told: the next answer tells all.</summary>
    public void Forget() => told.Clear();

    public bool IsForgotten => told.Count == 0;

    /// <summary>Null when nothing has changed.</summary>
    /// <param name="number">Higher than any before: what comes late is older than what is known.</param>
    /// <param name="to">The client that gets an answer. News may not arrive, so what they tell is told again.</param>
    public string? News(long number, string? to = null)
    {
        if (to != null && to != client)
        {
            Forget();
            client = to;
        }
        var changed = new HashObject();
        foreach (var (name, count) in Counts())
            if (!told.TryGetValue(name, out var known) || known != count) changed.Add(name, count);
        if (!changed.HasChildren) return null;
        if (to != null)
            foreach (var (name, count) in changed) told[name] = count.Long();
        return ReplyText.Of(Tree.Of(("number", number), ("counts", changed)));
    }

    private IEnumerable<(string Name, long Count)> Counts()
    {
        foreach (var (item, count) in player.Seed["items"] ?? []) yield return (item, count.Long());
        foreach (var own in (string[])["gems", "shadowGems", "might"]) yield return (own, player.Seed.Long("player", own));
    }
}

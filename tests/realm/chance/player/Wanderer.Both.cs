/*
 * Runs every marked fact on this wanderer and keeps those whose two strings, the client's and the
 * realm's, are not equal.
 */
namespace Highmarch.Realm.Tests.Chance;

// What both sides must tell alike of him: methods marked with [Both].
internal sealed partial class Wanderer
{
    private static readonly (string Name, BothAttribute, Func<Wanderer, (string, string)> Tell)[] facts = [.. Marked<BothAttribute, Func<Wanderer, (string, string)>>()];

    /// <summary>
    /// Lazy: each enumeration asks both sides anew, so two passes may tell different moments.
    /// </summary>
    private IEnumerable<(string Name, string Mine, string Theirs)> Told()
    {
        foreach (var (name, _, tell) in facts)
        {
            var (mine, theirs) = tell(this);
            yield return (name, mine, theirs);
        }
    }

    private IEnumerable<(string Name, string Mine, string Theirs)> Apart() => Told().Where(fact => fact.Mine != fact.Theirs);

    /// <summary>Only what differs.</summary>
    internal static (string, string) Difference(IEnumerable<string> client, IEnumerable<string> realm)
    {
        var (mine, theirs) = (client.ToList(), realm.ToList());
        // Except works on sets, so order and repeats don't count: a, b, b against b, c gives ("a",
        // "c").
        return (string.Join("; ", mine.Except(theirs)), string.Join("; ", theirs.Except(mine)));
    }
}

using Xunit.Abstractions;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>How often each order was obeyed, and refused for what reason: what is nearly always refused tests nothing.</summary>
internal sealed class Tally(TestRealm test)
{
    private const string Refused = " refused with ";

    private readonly SortedDictionary<string, int> counts = new(StringComparer.Ordinal);
    private readonly HashSet<string> done = [];

    /// <summary>Kinds that were obeyed at least once.</summary>
    public int Done => done.Count;

    public void Add(string what, string endpoint, int code)
    {
        if (code == 0) done.Add(what);
        var told = code == 0 ? what : $"{what}, refused with {Why(endpoint)}";
        counts[told] = counts.GetValueOrDefault(told) + 1;
    }

    private string Why(string endpoint)
    {
        lock (test.Log) return test.Log.LastOrDefault(line => line.StartsWith(endpoint, StringComparison.Ordinal) && line.Contains(Refused, StringComparison.Ordinal))?.Split(Refused)[1] ?? "no word";
    }

    public void Tell(ITestOutputHelper output)
    {
        foreach (var (what, count) in counts) output.WriteLine($"{what}: {count}");
    }
}

using System.Globalization;
using Xunit.Abstractions;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>How often each order was obeyed, and refused with which code: what is nearly always refused tests nothing.</summary>
internal sealed class Tally
{
    private readonly SortedDictionary<string, int> counts = new(StringComparer.Ordinal);
    private readonly HashSet<string> done = [];

    /// <summary>Kinds that were obeyed at least once.</summary>
    public int Done => done.Count;

    public void Add(string what, int code)
    {
        if (code == 0) done.Add(what);
        var told = code == 0 ? what : string.Create(CultureInfo.InvariantCulture, $"{what}, refused with {code}");
        counts[told] = counts.GetValueOrDefault(told) + 1;
    }

    public void Tell(ITestOutputHelper output)
    {
        foreach (var (what, count) in counts) output.WriteLine($"{what}: {count}");
    }
}

using System.Diagnostics;
using Xunit.Abstractions;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>More rulers, for longer, who think for up to five seconds before each order: CROWD=200,60,5 ./test --filter Crowd.</summary>
public sealed class CrowdTests(ITestOutputHelper output)
{
    [Fact]
    public async Task ManyRulersAtOnceLoseAndGainNothing()
    {
        var told = Wish.Of("CROWD", 20, 3, 0);
        using var crowd = new Crowd(told[0]);
        await crowd.Play(TimeSpan.FromSeconds(told[1]), TimeSpan.FromSeconds(told[2]));
        var waits = crowd.Waits;
        output.WriteLine(
            $"{waits.Count} orders, median {waits[waits.Count / 2]:0.0} ms, 99 % {waits[waits.Count * 99 / 100]:0.0} ms, longest {waits[^1]:0.0} ms, {GC.GetTotalMemory(true) >> 20} MB, working set {Process.GetCurrentProcess().WorkingSet64 >> 20} MB");
        Assert.Empty(crowd.Faults());
    }
}

using System.Diagnostics;
using Xunit.Abstractions;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Whatever neighbours do to each other, nobody and nothing is lost on the way. For an hour, with other feuds: FEUDS=3600,77 ./test --filter Feud.</summary>
public sealed class FeudTests(ITestOutputHelper output)
{
    [Fact]
    public async Task EverySoldierIsSomewhereOrHasFallen()
    {
        var told = Wish.Of("FEUDS", 3, 1);
        var watch = Stopwatch.StartNew();
        for (var number = told[1]; watch.Elapsed.TotalSeconds < told[0]; number++)
        {
            using var feud = new Feud(number);
            var step = 0;
            for (; step < 1000 && watch.Elapsed.TotalSeconds < told[0]; step++)
                if (await feud.Step() is { Count: > 0 } faults) Assert.Fail($"feud {number}, step {step}:\n{string.Join("\n", faults)}\n{feud.Story}");
            feud.Orders.Tell(output);
            if (step > 500) Assert.InRange(feud.Orders.Done, 12, int.MaxValue);
        }
    }
}

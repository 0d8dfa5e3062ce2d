using System.Diagnostics;
using Xunit.Abstractions;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Whatever players of both sides do in a war, each soldier is somewhere or has fallen. For an hour, with other wars: WARS=3600,77 ./test --filter Wars.</summary>
public sealed class WarsTests(ITestOutputHelper output)
{
    [Fact]
    public async Task WhoFightsOnTheFieldComesHomeOrHasFallen()
    {
        var told = Wish.Of("WARS", 3, 1);
        var watch = Stopwatch.StartNew();
        for (var number = told[1]; watch.Elapsed.TotalSeconds < told[0]; number++)
        {
            using var wars = new Wars(number);
            for (var step = 0; step < 2000 && watch.Elapsed.TotalSeconds < told[0]; step++)
                if (await wars.Step() is { Count: > 0 } faults) Assert.Fail($"wars {number}, step {step}:\n{string.Join("\n", faults)}\n{wars.Story}");
            wars.Orders.Tell(output);
        }
    }
}

using System.Diagnostics;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Whatever ends in a realm, every ruler goes on playing. For an hour, with other lives: LIVES=3600,77 ./test --filter Lives.</summary>
public sealed class LivesTests
{
    [Fact]
    public async Task NobodyIsHurtByWhatEnds()
    {
        var told = Wish.Of("LIVES", 9, 1);
        var watch = Stopwatch.StartNew();
        for (var number = told[1]; watch.Elapsed.TotalSeconds < told[0]; number++)
        {
            using var lives = new Lives(number);
            var day = 0;
            for (; day < 30 && watch.Elapsed.TotalSeconds < told[0]; day++)
                if (await lives.Day() is { Count: > 0 } faults) Assert.Fail($"lives {number}, day {day}:\n{string.Join("\n", faults)}\n{lives.Story}");
            if (day > 5) Assert.InRange(lives.Ventures, 6, int.MaxValue);
        }
    }
}

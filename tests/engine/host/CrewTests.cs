namespace Highmarch.Engine.Tests;

public sealed class CrewTests
{
    /// <summary>Threads that come late from a short run find the next, longer one.</summary>
    [Fact]
    public void EachPartIsDoneOnceWhateverRanBefore()
    {
        var done = new int[64];
        Action<int> work = part => Interlocked.Increment(ref done[part]);
        for (var run = 0; run < 20_000; run++)
        {
            var count = run % 3 == 0 ? 64 : run % 3;
            Array.Clear(done);
            Crew.Run(count, work);
            for (var part = 0; part < done.Length; part++) Assert.Equal(part < count ? 1 : 0, done[part]);
        }
    }

    [Fact]
    public void WhatAPartThrowsReachesTheCallerAndTheNextRunWorks()
    {
        var done = 0;
        Assert.Throws<PlainError>(() => Crew.Run(8, part =>
        {
            if (part % 2 == 0) throw new PlainError("No");
            Interlocked.Increment(ref done);
        }));
        Crew.Run(8, _ => Interlocked.Increment(ref done));
        Assert.Equal(12, done);
    }
}

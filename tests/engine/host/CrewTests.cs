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

    /// <summary>The caller goes on while the others work; whatever is run next finds it done.</summary>
    [Fact]
    public void WhatWasBegunIsDoneBeforeTheNextRun()
    {
        var done = 0;
        for (var run = 1; run <= 2000; run++)
        {
            Crew.Begin(7, _ => Interlocked.Increment(ref done));
            if (run % 2 == 0) Crew.End();
            else Crew.Run(3, _ => Assert.Equal(7 * run, Volatile.Read(ref done)));
            Assert.Equal(7 * run, done);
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

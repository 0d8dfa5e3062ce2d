namespace Highmarch.Engine.Tests;

public sealed class AsideTests
{
    /// <summary>Pictures are painted in loops of their own, more of them at once than there are threads.</summary>
    [Fact]
    public async Task LoopsWithinLoopsEnd()
    {
        var (count, done) = (4 * Environment.ProcessorCount, 0);
        var all = Task.Run(() => Parallel.For(0, count, Aside.Loop, _ => Parallel.For(0, 20, Aside.Loop, _ =>
        {
            Thread.Sleep(1);
            Interlocked.Increment(ref done);
        })));
        await all.WaitAsync(TimeSpan.FromMinutes(1));
        Assert.Equal(20 * count, done);
    }
}

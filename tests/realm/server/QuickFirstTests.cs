namespace Highmarch.Realm.Tests;

/// <summary>Many rulers ask at once for what takes 20 ms. An order takes one.</summary>
public sealed class QuickFirstTests
{
    private readonly Time time = new();
    private readonly QuickFirst line;

    public QuickFirstTests() => line = new(time);

    [Fact]
    public async Task AnOrderWaitsForNoHundredSearchesAndASearchNotForGood()
    {
        foreach (var (endpoint, takes) in ((string, int)[])[("search", 20), ("order", 1)])
            for (var i = 0; i < 30; i++)
                using (await line.Enter(endpoint)) time.Pass(takes);

        var now = await line.Enter("search");
        var searches = Enumerable.Range(0, 100).Select(_ => line.Enter("search")).ToList();
        var order = line.Enter("order");
        now.Dispose();
        now = await order;
        Assert.DoesNotContain(searches, search => search.IsCompleted);

        // They have waited for so long now that an order which comes only then waits for them.
        time.Pass(5_000);
        order = line.Enter("order");
        now.Dispose();
        foreach (var search in searches) (await search).Dispose();
        (await order).Dispose();
        Assert.True(line.Enter("search").IsCompleted);
    }

    private sealed class Time : TimeProvider
    {
        private long now;

        public override long TimestampFrequency => 1000;
        public override long GetTimestamp() => now;
        public void Pass(int milliseconds) => now += milliseconds;
    }
}

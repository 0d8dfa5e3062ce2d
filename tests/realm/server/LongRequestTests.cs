/*
 * Holds the realm to its limits on the size of requests: many long requests must not stay in
 * memory, and requests beyond the limits must be refused without creating a player.
 */
namespace Highmarch.Realm.Tests;

/// <summary>
/// Tests running beside this one would allocate in the same process and spoil the measurement. The
/// name must match the one in the Collection attribute.
/// </summary>
[CollectionDefinition("alone", DisableParallelization = true)]
public sealed class Alone;

/// <summary>The longest requests that the realm takes. They run alone, for memory is counted.</summary>
[Collection("alone")]
public sealed class LongRequestTests : IDisposable
{
    private const int Clients = 20, Longest = 65_000;
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    [Fact]
    public async Task TheyLeaveNothingBehind()
    {
        var rulers = new List<TestClient>();
        for (var i = 0; i < Clients; i++) rulers.Add(await test.Ruler($"device-{i}"));
        // Two rounds come first, so that what is set up once is not counted as left behind.
        await Order(2);
        var before = GC.GetTotalMemory(true);
        await Order(LastAnswers.Most);
        // Only growth beyond 20 MiB fails, and a shrunken heap passes.
        Assert.InRange(GC.GetTotalMemory(true) - before, long.MinValue, 20 << 20);      // the requests themselves: 42 MB

        async Task Order(int times)
        {
            for (var i = 0; i < times; i++)
                await Task.WhenAll(rulers.Select(ruler => ruler.Ask("buyItemBatch.php", ("iid", 1), ("buyitemamount", 1), ("more", new string('x', Longest)))));
        }
    }

    [Fact]
    public async Task LongerOnesAndLongIdsAreRefused()
    {
        var ruler = await test.Ruler();
        // 130,000 characters fail as an HTTP error, while the long device id and the 600 fields
        // below get an ordinary answer with an error code.
        await Assert.ThrowsAnyAsync<HttpRequestException>(() => ruler.Ask("buyItemBatch.php", ("iid", 1), ("buyitemamount", 1), ("more", new string('x', 2 * Longest))));
        Assert.Equal(Refusal.BadRequest, (await test.Client(new string('d', 1000)).Ask("signup.php")).Int("error_code"));
        Assert.Equal(Refusal.BadRequest, (await ruler.Ask("updateSeed.php", [.. Enumerable.Range(0, 600).Select(i => ($"f{i}", (object)i))])).Int("error_code"));
        Assert.Single(test.Realm.Players.All);
    }
}

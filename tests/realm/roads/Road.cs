namespace Highmarch.Realm.Tests;

/// <summary>A way through the game that a player goes, in as many runs as he likes: what he leaves lies in a folder of its own.</summary>
public abstract class Road : IDisposable
{
    protected readonly string data = Directory.CreateTempSubdirectory("highmarch").FullName;
    private readonly TestClock clock = new();

    /// <summary>The realm's time in seconds. The next run goes on where the one before has ended.</summary>
    protected long Now => clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>Begins a run.</summary>
    /// <param name="demo">New rulers find a grown city.</param>
    /// <param name="tutorial">The way on which new rulers are led; none leaves that out, and the later guides.</param>
    /// <param name="asks">Who has not agreed to what is kept of him is asked.</param>
    protected StagedGame Play(bool demo = false, int? tutorial = null, bool asks = false) => new(data,
        new(options => options with { Clock = clock, Data = Path.Combine(data, "realm"), Demo = demo, Tutorial = tutorial, Guides = tutorial != null }), asks: asks);

    /// <summary>A worker may still be writing a picture into the cache.</summary>
    public void Dispose()
    {
        for (var tries = 50; ; tries--)
            try
            {
                Directory.Delete(data, true);
                return;
            }
            catch (IOException) when (tries > 0)
            {
                Thread.Sleep(100);
            }
    }
}

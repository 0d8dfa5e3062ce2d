namespace Highmarch.Realm.Tests.Chance;

/// <summary>Rulers who give orders by chance, while time passes and the realm starts anew.</summary>
internal abstract class Rivals : IDisposable
{
    private const int Told = 120;

    protected readonly TestRealm test = new(options => options with { Demo = true });
    protected readonly TestClient[] clients;
    protected readonly Random chance;
    protected readonly Losses losses;
    protected readonly List<string> faults = [];
    private readonly Queue<string> story = new();

    protected Rivals(int number, int size)
    {
        (chance, losses, Orders) = (new(number), new(test), new(test));
        clients = [.. Enumerable.Range(1, size).Select(ruler => test.Ruler($"device-{ruler}").Result)];
    }

    public Tally Orders { get; }

    /// <summary>What has happened last, for whoever looks for a fault.</summary>
    public string Story => string.Join("\n", story);

    protected void Tell(string what)
    {
        story.Enqueue(what);
        while (story.Count > Told) story.Dequeue();
    }

    protected void Note(string what, string endpoint, int code)
    {
        Orders.Add(what, endpoint, code);
        Tell($"  → {code}");
    }

    protected Task Pass(long seconds)
    {
        test.Clock.Pass(seconds);
        return Task.CompletedTask;
    }

    protected Task Restart()
    {
        test.Restart();
        for (var at = 0; at < clients.Length; at++) clients[at] = new(clients[at], test.Realm.SubDomain);
        return Task.CompletedTask;
    }

    /// <summary>Adds what the realm's log and its armies tell of faults.</summary>
    protected void LookRound()
    {
        lock (test.Log) faults.AddRange(test.Log.Where(line => line.Contains(" failed", StringComparison.Ordinal)));
        faults.AddRange(Whereabouts.Faults(test));
    }

    public void Dispose() => test.Dispose();
}

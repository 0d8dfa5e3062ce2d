using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>A ruler of round values whose city has one of each building that serves the army.</summary>
public abstract class ArmyTest : IAsyncLifetime
{
    private const int FirstPlace = 10;
    private static readonly int[] Buildings = [13, 16, 19, 22, 23, 12];

    protected TestClient Client { get; set; } = null!;

    protected TestRealm Test { get; } = TestRealm.OfRoundValues();

    /// <summary>The state as the realm keeps it, to change it.</summary>
    protected HashObject Theirs => Test.Player.Seed;

    public async Task InitializeAsync()
    {
        Client = await Test.Ruler();
        for (var i = 0; i < Buildings.Length; i++) Build(FirstPlace + i, Buildings[i]);
        Theirs.Set(0, "player", "might");        // what armies and knowledge add to it is looked at here
    }

    public Task DisposeAsync()
    {
        Test.Dispose();
        return Task.CompletedTask;
    }

    protected void Build(int slot, int type, int level = 1) => Theirs.Set(new[] { $"{type}", $"{level}", $"{slot}", $"id{slot}" }, "buildings", "city101", $"pos{slot}");

    /// <summary>Posts a form that is written as "cid=101 type=2".</summary>
    protected Task<HashObject> Ask(string endpoint, string form = "") =>
        Client.Ask(endpoint, [.. form.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(field => (field.Split('=')[0], (object)field.Split('=')[1]))]);

    /// <summary>Posts a form under the number of an earlier one, as a client does that repeats it.</summary>
    protected async Task<HashObject> AskAgain(string endpoint, string form, int requestsAgo = 1)
    {
        var next = Client.Slot;
        Client.Slot -= requestsAgo;
        var reply = await Ask(endpoint, form);
        Client.Slot = next;
        return reply;
    }

    /// <summary>The state that a starting client gets.</summary>
    protected async Task<HashObject> Seen() => (await Ask("getSeed.php"))["seed"]!;

    protected async Task Restart(double seconds)
    {
        Test.Restart(() => Test.Clock.Pass(seconds));
        await RestartClient();
    }

    protected async Task RestartClient() => Client = await Test.Ruler();

    protected static long Food(HashObject reply) => reply.Long("updateSeed", "city", "101", "production", "resource1x3600") / 3600;
}

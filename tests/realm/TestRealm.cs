namespace Highmarch.Realm.Tests;

/// <summary>A realm of its own for one test, with a clock that the test moves.</summary>
public sealed class TestRealm : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("realm-").FullName;
    private readonly RealmOptions options;
    private string? content;

    public TestRealm(Func<RealmOptions, RealmOptions>? change = null)
    {
        options = new RealmOptions { Data = folder, Content = Content, Clock = new TestClock(), Beats = false, Guides = false, Log = line => { lock (Log) Log.Add(line); } };
        if (change != null) options = change(options);
        Clock = (TestClock)options.Clock;
        Realm = Realm.Start(options);
    }

    public static string Content { get; } = Path.Combine(Root(AppContext.BaseDirectory), "content");

    public Realm Realm { get; private set; }
    /// <summary>Who signed up first.</summary>
    public Player Player => Realm.Players.Find(1)!;

    /// <summary>Changes who signed up first, between two requests: a client that plays asks by itself, and a refused request would take this back.</summary>
    public void Change(Action<Player> change) => Realm.Do(turn => change(turn.Player(1)!));

    /// <summary>The letters that a ruler finds when he is here, with what he has won meanwhile.</summary>
    public List<HashObject> Letters(string subject, int ruler = 1) => Realm.Do(turn =>
    {
        Ledger.Deliver(turn, turn.Player(ruler)!);
        return Mail.Box(turn, ruler, Mail.Inbox).Children().Select(letter => letter.Value).Where(letter => letter.Text("subject") == subject).ToList();
    });

    /// <summary>How often the season has seen a ruler do that.</summary>
    internal long Season(Deed deed, int ruler = 1) => Realm.Do(turn =>
        Highmarch.Realm.Season.Of(turn, turn.Player(ruler)!).Tasks.Select(task => task.Value).First(task => task.Int("deed") == (int)deed && !Highmarch.Realm.Season.IsRandom(task)).Long("value"));

    /// <summary>In this test areas fail on purpose. In all others such a fault, which a ruler would hardly notice, fails the test.</summary>
    public bool AreasMayFail { get; set; }

    public TestClock Clock { get; }
    public List<string> Log { get; } = [];
    /// <summary>Where all stands that the realm has kept.</summary>
    public string Folder
    {
        get
        {
            Realm.Files.Rest();
            return folder;
        }
    }
    public string PlayerFile(int id) => Path.Combine(Folder, "players", $"{id}.json");

    public TestClient Client(string device = "device-one") => new(Realm.SubDomain, Path.Combine(Content, "data", "connection.txt"), device);

    /// <summary>A realm with tables of its own, whose values the tests know.</summary>
    public static TestRealm OfRoundValues()
    {
        var content = TestTables.Write(Directory.CreateTempSubdirectory("realm-content-").FullName);
        return new TestRealm(options => options with { Content = content }) { content = content };
    }

    /// <summary>A realm with a copy of the game's tables and texts, which the test edits.</summary>
    public static TestRealm OfEditedTables()
    {
        var content = Directory.CreateTempSubdirectory("realm-content-").FullName;
        foreach (var part in new[] { "tables", "texts", "data" }) Copy(Path.Combine(Content, part), Path.Combine(content, part));
        return new TestRealm(options => options with { Content = content }) { content = content };
    }

    /// <summary>A client that has signed up.</summary>
    public async Task<TestClient> Ruler(string device = "device-one")
    {
        var client = Client(device);
        await client.Ask("getServerTime.php");
        await client.Ask("signup.php");
        client.World = "1";
        return client;
    }

    /// <summary>Changes a file of the realm's own tables, later than everything that stands there.</summary>
    public void Edit(string file, string text)
    {
        var path = Path.Combine(content!, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        File.SetLastWriteTimeUtc(path, DateTime.UtcNow.AddMinutes(1));
    }

    public void Restart(Action? between = null)
    {
        Realm.Dispose();
        between?.Invoke();
        Realm = Realm.Start(options);
    }

    /// <summary>The realm ends without a word, and starts again with what it had written by then.</summary>
    public void Kill(Action? between = null)
    {
        var written = folder + "-killed";
        foreach (var world in Realm.Worlds.Settled) world.Files.Rest();        // no file can be copied while it is written
        Copy(Folder, written);
        Restart(() =>
        {
            Directory.Delete(folder, true);
            Directory.Move(written, folder);
            between?.Invoke();
        });
    }

    private static void Copy(string from, string to)
    {
        foreach (var file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories).Where(file => Path.GetFileName(file) != "lock"))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    public void Dispose()
    {
        Realm.Dispose();
        Directory.Delete(folder, true);
        if (content != null) Directory.Delete(content, true);
        if (!AreasMayFail && Log.Find(line => line.Contains(FaultyShares.LeftOut, StringComparison.Ordinal)) is { } fault) throw new InvalidOperationException(fault);
    }

    private static string Root(string from) =>
        File.Exists(Path.Combine(from, "Highmarch.slnx")) ? from : Root(Path.GetDirectoryName(from) ?? throw new IOException("There is no checkout."));
}

/// <summary>Stands still until the test, or the game that plays on the realm, moves it: a busy machine changes no time.</summary>
public sealed class TestClock : TimeProvider
{
    /// <summary>Always the same morning, or what runs by the calendar would fail towards midnight.</summary>
    private readonly DateTimeOffset start = new(2026, 12, 16, 9, 10, 0, TimeSpan.Zero);
    private TimeSpan passed, wrong;

    public override DateTimeOffset GetUtcNow() => start + passed + wrong;
    public override long GetTimestamp() => passed.Ticks;
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public void Pass(double seconds)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(seconds);
        passed += TimeSpan.FromSeconds(seconds);
    }

    /// <summary>Somebody sets the machine's clock by so much, and no time passes.</summary>
    public void Set(double seconds) => wrong += TimeSpan.FromSeconds(seconds);

    /// <summary>Whether the realm holds something back on purpose: such delays run in real time.</summary>
    public bool IsWaitedFor => Volatile.Read(ref delays) > 0;

    private int delays;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        Interlocked.Increment(ref delays);
        return new Delay(this, base.CreateTimer(callback, state, dueTime, period));
    }

    private sealed class Delay(TestClock clock, ITimer timer) : ITimer
    {
        private int ended;

        public bool Change(TimeSpan dueTime, TimeSpan period) => timer.Change(dueTime, period);

        public void Dispose()
        {
            if (Interlocked.Exchange(ref ended, 1) == 0) Interlocked.Decrement(ref clock.delays);
            timer.Dispose();
        }

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }
}

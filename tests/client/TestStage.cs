using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>
/// A stage for one test: settings and log in memory, files in a folder of its own, the repository's content. When it is given a folder,
/// the settings are there too, and it stays for the next stage.
/// </summary>
public sealed class TestStage : IDisposable
{
    private readonly FileSettings? stored;

    public TestStage(IWeb? web = null, string? folder = null)
    {
        Files = new(folder);
        if (folder != null) stored = new(Path.Combine(Files.Data, "settings.txt"), Log, Datas.WhoPlays);
        Stage = new Stage
        {
            Services = new Services { Settings = stored ?? (ISettings)Settings, Log = Log, Files = Files, Web = web ?? new NoWeb(), Sound = Sound, Desktop = Desktop },
        };
        Stage.Current = Stage;
        PrivacyPolicyMenu.GoOnUnasked();
    }

    public Stage Stage { get; }
    public MemorySettings Settings { get; } = new();
    public TestLog Log { get; } = new();
    public TestDesktop Desktop { get; } = new();
    public TestSound Sound { get; } = new();
    public TestFiles Files { get; }

    public void Dispose()
    {
        stored?.Dispose();
        Files.Dispose();
    }

    /// <summary>All managers take the player's state, as when the game begins.</summary>
    public static void GiveSeed()
    {
        foreach (var turn in Managers.At(Moment.Seed)) turn();
    }

    private sealed class NoWeb : IWeb
    {
        public Task<WebReply> Send(WebRequest request, CancellationToken cancel) => Task.FromException<WebReply>(new HttpRequestException("There is no web in this test."));
    }
}

/// <summary>Plays nothing, and keeps the names of what was to be heard.</summary>
public sealed class TestSound : ISound
{
    private readonly SilentSound silent = new();
    public bool IsHeard => false;

    public List<string> Played { get; } = [];

    private readonly List<Voice> voices = [];

    public Voice Play(Clip clip, float volume, bool loop = false)
    {
        Played.Add(clip.Name);
        voices.Add(silent.Play(clip, volume, loop));
        return voices[^1];
    }

    /// <summary>All that sounds has come to its end.</summary>
    public void EndAll() => voices.ForEach(voice => voice.Stop());
}

/// <summary>A window that the test minimises and closes.</summary>
public sealed class TestDesktop : IDesktop
{
    public event Action<bool>? Paused;
    public event Action<bool>? Focused;
    public event Action? Quitting;

    public string Clipboard { get; set; } = "";
    public List<string> Opened { get; } = [];
    public bool HasQuit { get; private set; }

    public bool Open(string address)
    {
        Opened.Add(address);
        return true;
    }

    public void BeginText(RectF area) { }
    public void EndText() { }
    public List<Reminder> Reminders { get; } = [];
    public void Remind(IEnumerable<Reminder> reminders)
    {
        Reminders.Clear();
        Reminders.AddRange(reminders);
    }

    public void Quit() => HasQuit = true;

    public void Minimise() => Paused?.Invoke(true);
    public void ComeBack() => Paused?.Invoke(false);
    public void Focus(bool on) => Focused?.Invoke(on);
    public void Close() => Quitting?.Invoke();
}

public sealed class TestLog : ILog
{
    public event Action<LogLine>? Written;
    public List<LogLine> Lines { get; } = [];

    public void Write(LogKind kind, string text, string stack = "")
    {
        lock (Lines) Lines.Add(new(kind, text, stack));
        Written?.Invoke(new(kind, text, stack));
    }
}

/// <summary>Built-in files are those of the repository, unless the test puts a text of its own in their place.</summary>
public sealed class TestFiles : IFiles, IDisposable
{
    private readonly Dictionary<string, string?> own = [];
    private readonly string folder;
    private readonly bool stays;
    private readonly ContentFiles files;

    public TestFiles(string? folder = null)
    {
        stays = folder != null;
        this.folder = folder ?? Directory.CreateTempSubdirectory("highmarch").FullName;
        files = new(Folders.Content, Path.Combine(this.folder, "data"), Path.Combine(this.folder, "cache"));
    }

    public string Data => files.Data;
    public string Cache => files.Cache;

    /// <summary>Gives a built-in name a text; null takes the file away.</summary>
    public string? this[string name]
    {
        set
        {
            var path = Path.Combine(folder, "content", name + ".txt");
            if (value != null) SafeFile.Write(path, value);
            own[name] = value == null ? null : path;
        }
    }

    /// <summary>A built-in file with its folder text and extension: "Textures/UI/icon/sword.png".</summary>
    public void Put(string file, byte[] bytes)
    {
        var path = Path.Combine(folder, "content", file);
        SafeFile.Write(path, bytes);
        own[Path.ChangeExtension(file, null)] = path;
    }

    public string? Content(string name) => own.TryGetValue(name, out var path) ? path : files.Content(name);

    public IEnumerable<string> ContentNames(string folder) =>
        files.ContentNames(folder).Concat(own.Keys.Where(name => name.StartsWith(folder, StringComparison.Ordinal))).Distinct();

    /// <summary>A worker may still be writing a picture into the cache.</summary>
    public void Dispose()
    {
        if (stays) return;
        for (var tries = 50; ; tries--)
            try
            {
                Directory.Delete(folder, true);
                return;
            }
            catch (IOException) when (tries > 0)
            {
                Thread.Sleep(100);
            }
    }
}

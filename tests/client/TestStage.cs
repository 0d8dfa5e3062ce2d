using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>A stage for one test: settings and log in memory, files in a folder of its own, the repository's content.</summary>
public sealed class TestStage : IDisposable
{
    public TestStage()
    {
        Stage = new Stage
        {
            Services = new Services { Settings = Settings, Log = Log, Files = Files, Web = new NoWeb(), Sound = null!, Desktop = null! },
        };
        Stage.Current = Stage;
    }

    public Stage Stage { get; }
    public TestSettings Settings { get; } = new();
    public TestLog Log { get; } = new();
    public TestFiles Files { get; } = new();

    public void Dispose() => Files.Dispose();

    private sealed class NoWeb : IWeb
    {
        public Task<WebReply> Send(WebRequest request, CancellationToken cancel) => Task.FromException<WebReply>(new HttpRequestException("There is no web in this test."));
    }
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

public sealed class TestSettings : ISettings
{
    private readonly Dictionary<string, object> values = [];

    public int Get(string key, int none) => Get<int>(key, none);
    public float Get(string key, float none) => Get<float>(key, none);
    public string Get(string key, string none) => Get<string>(key, none);
    public void Set(string key, int value) => values[key] = value;
    public void Set(string key, float value) => values[key] = value;
    public void Set(string key, string value) => values[key] = value;
    public bool Has(string key) => values.ContainsKey(key);
    public void Delete(string key) => values.Remove(key);
    public void Flush() { }

    private T Get<T>(string key, T none) => values.TryGetValue(key, out var value) && value is T right ? right : none;
}

/// <summary>Built-in files are those of the repository, unless the test puts a text of its own in their place.</summary>
public sealed class TestFiles : IFiles, IDisposable
{
    private static readonly string Repository = FindRepository();
    private readonly Dictionary<string, string?> own = [];
    private readonly string folder = Directory.CreateTempSubdirectory("highmarch").FullName;

    public string Data => Directory.CreateDirectory(Path.Combine(folder, "data")).FullName;
    public string Cache => Directory.CreateDirectory(Path.Combine(folder, "cache")).FullName;

    /// <summary>Gives a built-in name a text; null takes the file away.</summary>
    public string? this[string name]
    {
        set
        {
            if (value == null)
            {
                own[name] = null;
                return;
            }
            var path = Path.Combine(folder, "content", name + ".txt");
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, value);
            own[name] = path;
        }
    }

    public string? Content(string name)
    {
        if (own.TryGetValue(name, out var path)) return path;
        var slash = name.IndexOf('/');
        var place = new FileInfo(Path.Combine(Repository, "content", name[..slash].ToLowerInvariant() + name[slash..]));
        return place.Directory is { Exists: true } there ? there.EnumerateFiles(place.Name + ".*").FirstOrDefault()?.FullName : null;
    }

    public IEnumerable<string> ContentNames(string folder) => own.Keys.Where(name => name.StartsWith(folder, StringComparison.Ordinal));

    public void Dispose() => Directory.Delete(folder, true);

    private static string FindRepository()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (folder != null && !File.Exists(Path.Combine(folder.FullName, "Highmarch.slnx"))) folder = folder.Parent;
        return folder?.FullName ?? throw new DirectoryNotFoundException("The tests run outside of the repository.");
    }
}

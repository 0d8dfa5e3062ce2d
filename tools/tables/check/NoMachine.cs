/*
 * Serves as web, log and desktop while ObjectCheck loads content: Lend hands the object out in
 * these roles beside settings that it makes, and Dispose closes those settings.
 */
using Highmarch.Engine;

namespace Highmarch.Tables;

/// <summary>A machine without window, web and settings: enough to read files.</summary>
sealed class NoMachine : IWeb, ILog, IDesktop, IDisposable
{
    /// <summary>
    /// Kept for Dispose, which does nothing if Lend was not called. It holds only the latest
    /// settings, so lend once per machine.
    /// </summary>
    FileSettings? settings;

    public event Action<LogLine>? Written;
    /// <summary>
    /// The empty accessors drop subscribers, as nothing here raises these events.
    /// </summary>
    public event Action<bool>? Paused { add { } remove { } }
    public event Action<bool>? Focused { add { } remove { } }
    public event Action? Quitting { add { } remove { } }

    public string Clipboard { get; set; } = "";

    public Services Lend(ContentFiles files) => new()
    {
        Settings = settings = new(Path.Combine(files.Data, "settings.txt"), this), Web = this, Sound = new SilentSound(), Log = this, Files = files, Desktop = this,
    };

    public void Dispose() => settings?.Dispose();

    /// <summary>
    /// The error sits in the task, so it appears where the reply is awaited and not at the call.
    /// </summary>
    public Task<WebReply> Send(WebRequest request, CancellationToken cancel) => Task.FromException<WebReply>(new HttpRequestException("There is no web here."));
    public void Write(LogKind kind, string text, string stack = "") => Written?.Invoke(new(kind, text, stack));
    public bool Open(string address) => false;
    public void BeginText(RectF area) { }
    public void EndText() { }
    public void Remind(IEnumerable<Reminder> reminders) { }
    public void Quit() { }
}

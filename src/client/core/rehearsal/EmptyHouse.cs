/*
 * Builds the services for a rehearsal's stage, so that the game's code can run there unchanged.
 * Reading game content goes through to the real files, while the paths for written data lead to
 * the folder given, which the caller creates and deletes.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What a stage is lent that nobody sees: the game's files, and else nothing. Nothing is heard, told or answered there.</summary>
internal static class EmptyHouse
{
    /// <param name="data">A folder for what is written.</param>
    public static Services Of(IFiles files, string data) => new()
    {
        Settings = new MemorySettings(), Web = new Silence(), Sound = new SilentSound(), Log = new NoLog(), Files = new BorrowedFiles(files, data), Desktop = new NoDesktop(),
    };

    internal sealed class Silence : IWeb
    {
        /// <summary>
        /// This task never completes, not even when cancel is signalled, so code that awaits it
        /// gets neither a reply nor a failure.
        /// </summary>
        public Task<WebReply> Send(WebRequest request, CancellationToken cancel) => new TaskCompletionSource<WebReply>().Task;
    }

    private sealed class NoLog : ILog
    {
        public event Action<LogLine>? Written { add { } remove { } }
        public void Write(LogKind kind, string text, string stack = "") { }
    }

    private sealed class BorrowedFiles(IFiles files, string data) : IFiles
    {
        /// <summary>
        /// Data and cache share one folder, so deleting it removes both.
        /// </summary>
        public string Data => data;
        public string Cache => data;
        public string? Content(string name) => files.Content(name);
        public IEnumerable<string> ContentNames(string folder) => files.ContentNames(folder);
    }

    private sealed class NoDesktop : IDesktop
    {
        public event Action<bool>? Paused { add { } remove { } }
        public event Action<bool>? Focused { add { } remove { } }
        public event Action? Quitting { add { } remove { } }
        public string Clipboard { get => ""; set { } }
        /// <summary>
        /// False tells the caller that no page was opened.
        /// </summary>
        public bool Open(string address) => false;
        public void BeginText(RectF area) { }
        public void EndText() { }
        public void Remind(IEnumerable<Reminder> reminders) { }
        public void Quit() { }
    }
}

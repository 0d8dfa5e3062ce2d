using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Where the client writes its diagnostic lines, from any thread.</summary>
public static class _GlobalLog
{
    // Worker threads have no stage of their own: their lines go where those of the thread that started them go.
    private static readonly AsyncLocal<LogState?> starter = new();

    public static bool IsShowLog { get => State.Show; set => State.Show = value; }
    public static Action<string>? LogCallback { get => State.Line; set => State.Line = value; }
    public static Action<string>? LogWarningallback { get => State.Warning; set => State.Warning = value; }
    public static Action<string>? LogErrorCallback { get => State.Error; set => State.Error = value; }

    public static void Log(string message) => Write(LogKind.Line, message, State.Line);

    public static void LogWarning(string message) => Write(LogKind.Warning, message, State.Warning);

    /// <summary>In a debug build such a line counts as a fatal error of the game: only for what must not happen.</summary>
    public static void LogError(string message) => Write(LogKind.Error, message, State.Error);

    public static string GetNowTime() => DateTime.Now.ToString("HH:mm:ss:fff", CultureInfo.InvariantCulture);

    private static void Write(LogKind kind, string message, Action<string>? callback)
    {
        if (!IsShowLog) return;
        State.Log?.Write(kind, $"[{GetNowTime()}] {message}");
        callback?.Invoke(message);
    }

    private static LogState State
    {
        get
        {
            if (Stage.Here is not { } stage) return starter.Value ??= new();
            var state = stage.One<LogState>();
            if (starter.Value != state) starter.Value = state;
            return state;
        }
    }

    private sealed class LogState
    {
        public readonly ILog? Log = Stage.Here?.Services?.Log;
        public bool Show = true;
        public Action<string>? Line, Warning, Error;
    }
}

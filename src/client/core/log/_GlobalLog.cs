using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Where the client writes its diagnostic lines, from any thread.</summary>
public static class _GlobalLog
{
    public static bool IsShowLog { get => State.Show; set => State.Show = value; }
    public static Action<string>? LogCallback { get => State.Line; set => State.Line = value; }
    public static Action<string>? LogWarningallback { get => State.Warning; set => State.Warning = value; }
    public static Action<string>? LogErrorCallback { get => State.Error; set => State.Error = value; }

    public static void Log(string message) => Write(LogKind.Line, message, State.Line);

    public static void LogWarning(string message) => Write(LogKind.Warning, message, State.Warning);

    /// <summary>In a debug build such a line counts as a fatal error of the game: only for what must not happen.</summary>
    public static void LogError(string message) => Write(LogKind.Error, message, State.Error);

    public static string GetNowTime() => DateTime.Now.ToString("HH:mm:ss:fff", CultureInfo.InvariantCulture);

    /// <summary>Whether a line of the log came from here: such lines begin with their time.</summary>
    internal static bool Wrote(string line) => line.Length > 14 && line[0] == '[' && line[3] == ':' && line[13] == ']';

    private static void Write(LogKind kind, string message, Action<string>? callback)
    {
        if (!IsShowLog) return;
        message = JSONParseError.Cut(message);
        Stage.Home?.Services?.Log.Write(kind, $"[{GetNowTime()}] {message}");
        callback?.Invoke(message);
    }

    private static LogState State => Stage.Home?.One<LogState>() ?? new();

    private sealed class LogState : IKept
    {
        public volatile bool Show = true;
        public volatile Action<string>? Line, Warning, Error;
    }
}

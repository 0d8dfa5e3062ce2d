using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Where the client writes its diagnostic lines, from any thread.</summary>
public static class _GlobalLog
{
    /// <summary>How long the same warning is not written again.</summary>
    private const double WarningPause = 10;

    /// <summary>Plain lines are written only while this is set; warnings and errors always.</summary>
    public static bool IsShowLog { get => State.Show; set => State.Show = value; }
    public static Action<string>? LogCallback { get => State.Line; set => State.Line = value; }
    public static Action<string>? LogWarningallback { get => State.Warning; set => State.Warning = value; }
    public static Action<string>? LogErrorCallback { get => State.Error; set => State.Error = value; }

    public static void Log(string message) => Write(LogKind.Line, message, State.Line);

    public static void LogWarning(string message) => Write(LogKind.Warning, message, State.Warning);

    /// <summary>For what must not happen: the server is told too. The same line is written once.</summary>
    public static void LogError(string message) => Write(LogKind.Error, message, State.Error);

    public static string GetNowTime() => DateTime.Now.ToString("HH:mm:ss:fff", CultureInfo.InvariantCulture);

    private static void Write(LogKind kind, string message, Action<string>? callback)
    {
        if (kind == LogKind.Line && !IsShowLog) return;
        message = JSONParseError.Cut(message);
        if (kind == LogKind.Error && !State.Told.IsNew(message) || kind == LogKind.Warning && !State.Told.IsNew(message, WarningPause)) return;
        Stage.Home?.Services?.Log.Write(kind, $"[{GetNowTime()}] {message}");
        callback?.Invoke(message);
    }

    private static LogState State => Stage.Home?.One<LogState>() ?? new();

    private sealed class LogState : IKept
    {
        public readonly Repeats Told = new();
        public volatile bool Show = true;
        public volatile Action<string>? Line, Warning, Error;
    }
}

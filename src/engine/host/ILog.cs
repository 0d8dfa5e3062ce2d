namespace Highmarch.Engine;

/// <summary>An exception has cost no more than what failed; a fatal one hit what the game can't do without.</summary>
public enum LogKind { Error = 0, Assert = 1, Warning = 2, Line = 3, Exception = 4, Fatal = 5 }

public readonly record struct LogLine(LogKind Kind, string Text, string Stack);

public interface ILog
{
    /// <summary>Raised on the thread that wrote the line.</summary>
    event Action<LogLine> Written;
    void Write(LogKind kind, string text, string stack = "");
}

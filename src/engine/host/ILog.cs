namespace Highmarch.Engine;

public enum LogKind { Error = 0, Assert = 1, Warning = 2, Line = 3, Exception = 4 }

public readonly record struct LogLine(LogKind Kind, string Text, string Stack);

public interface ILog
{
    /// <summary>Raised on the thread that wrote the line.</summary>
    event Action<LogLine> Written;
    void Write(LogKind kind, string text, string stack = "");
}

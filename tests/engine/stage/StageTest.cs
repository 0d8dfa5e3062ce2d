namespace Highmarch.Engine.Tests;

/// <summary>Gives each test a stage of its own, a journal and a log.</summary>
public abstract class StageTest
{
    protected readonly Stage stage;
    protected readonly MemoryLog log = new();
    protected readonly List<string> lines = [];

    protected StageTest()
    {
        stage = new()
        {
            Services = new() { Log = log, Settings = null!, Web = null!, Sound = null!, Files = null!, Desktop = null! },
        };
        Stage.Current = stage;
        Journal.Lines.Value = lines;
    }

    /// <summary>What was written down since the last call.</summary>
    protected string Told()
    {
        var told = string.Join(", ", lines);
        lines.Clear();
        return told;
    }

    protected sealed class MemoryLog : ILog
    {
        public readonly List<LogLine> Lines = [];
        public event Action<LogLine>? Written;

        public void Write(LogKind kind, string text, string stack = "")
        {
            Lines.Add(new(kind, text, stack));
            Written?.Invoke(Lines[^1]);
        }
    }
}

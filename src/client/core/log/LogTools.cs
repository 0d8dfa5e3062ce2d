using System.Text;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The log file of builds for ourselves: written from any thread, searched by the log window. A failing disk loses lines, nothing else.</summary>
public sealed class LogTools : IKept
{
    public enum FilterType { None, normal, Start, End }

    private readonly Lock lockObj = new();
    private readonly string path = GameMain.GetApplicationDataSavePath() + "/log.txt";
    private volatile bool isSaveLog;

    public static LogTools Instacne => Stage.Home!.One<LogTools>();

    /// <summary>How a search text is compared with a line.</summary>
    public FilterType filterType { get; set; } = FilterType.Start;
    /// <summary>Messages are written only while this is set.</summary>
    public bool IsSaveLog { get => isSaveLog; set => isSaveLog = value; }
    /// <summary>Empties the file at the start.</summary>
    public bool ClearOldFile { get; set; } = true;

    public void Init()
    {
        var settings = Stage.Current.Services.Settings;
        if (settings.Has("clearLogFlag")) ClearOldFile = settings.Get("clearLogFlag", 0) > 0;
        if (ClearOldFile) ClearLog();
    }

    public void ClearLog() => Guard(() =>
    {
        if (File.Exists(path)) File.WriteAllText(path, "\n");
    });

    public void SaveLog(string line)
    {
        if (isSaveLog) SaveToFile(line);
    }

    public void SaveToFile(string line) => Guard(() => File.AppendAllText(path, line + "\n"));

    /// <summary>The lines whose text fits the filter, without their prefix; without a filter all lines as they are.</summary>
    public string getLog(string? filter, out int count)
    {
        string[] lines = [];
        Guard(() => lines = File.Exists(path) ? File.ReadAllLines(path) : []);
        var found = new StringBuilder();
        count = 0;
        foreach (var line in lines)
        {
            if (line.Length == 0 || Fitting(line, filter) is not { } text) continue;
            count++;
            found.Append(text).Append('\n');
            Stage.Current.Services.Log.Write(LogKind.Line, text);
        }
        return found.ToString();
    }

    private string? Fitting(string line, string? filter)
    {
        if (string.IsNullOrEmpty(filter)) return line;
        var text = line[(line.IndexOf(':') + 1)..];
        var fits = text.Length > 0 && filterType switch
        {
            FilterType.None => true,
            FilterType.normal => text.Contains(filter, StringComparison.Ordinal),
            FilterType.Start => text.StartsWith(filter, StringComparison.Ordinal),
            FilterType.End => text.EndsWith(filter, StringComparison.Ordinal),
            _ => false,
        };
        return fits ? text : null;
    }

    private void Guard(Action access)
    {
        try
        {
            lock (lockObj) access();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Whoever logs must not fail for it.
        }
    }
}

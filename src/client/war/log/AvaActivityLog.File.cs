/*
 * Keeps the war's log on disk as text, one file for each player and world: a label with the format
 * version, the war's number, then the raw lines. Init takes war and lines from here, and Update
 * rewrites the whole file after new lines have been merged. Input and format errors end in a
 * warning, so the log goes on with what it has in memory.
 */
using System.Globalization;
using System.Text;
using Highmarch.Engine;

namespace Highmarch.Client;

// The log's file: what it is, its war, then a line for each line.
public sealed partial class AvaActivityLog
{
    private const string magicLabel = "ActivityLog";
    private const int currentFormatVersion = 1;

    public static string DataFilePath =>
        Path.Combine(SerializationUtils.FILEPATH, string.Create(CultureInfo.InvariantCulture, $"user_{Datas.Instance.tvuid()}"),
            string.Create(CultureInfo.InvariantCulture, $"world_{Datas.Instance.worldid()}"), "avtivity_log.txt");

    /// <summary>What can be read: all up to the first damaged line.</summary>
    private static (int, List<AvaActivityLogDataItem>) ReadLogsFromFile()
    {
        var (war, logs) = (0, new List<AvaActivityLogDataItem>());
        try
        {
            if (!File.Exists(DataFilePath)) return (0, logs);
            var lines = File.ReadAllLines(DataFilePath);
            // At least two lines must be there, and the first must hold exactly two words:
            // "ActivityLog 1" passes, "ActivityLog" alone throws.
            if (lines is not [var head, var id, .. var rest] || head.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [magicLabel, var version])
                throw new FormatException("[AvaActivityLog] Invalid file.");
            if (int.Parse(version, CultureInfo.InvariantCulture) > currentFormatVersion) throw new FormatException("[AvaActivityLog] Unsupported format version.");
            war = int.Parse(id, CultureInfo.InvariantCulture);
            // A damaged or blank line throws here, which ends the loop; war and the lines added
            // before it are still returned below. Trimming matters because the numbers are parsed
            // without allowing spaces.
            foreach (var line in rest) logs.Add(new(line.Trim()));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or FormatException or OverflowException)
        {
            _GlobalLog.LogWarning($"The war's log can't be read: {e.Message}");
        }
        // The sort is stable, so lines with equal timestamps stay in file order.
        return (war, [.. logs.OrderBy(log => log.Timestamp)]);
    }

    public static bool WriteLogsToFile(int currentEventId, IEnumerable<AvaActivityLogDataItem> logs)
    {
        var text = new StringBuilder(string.Create(CultureInfo.InvariantCulture, $"{magicLabel} {currentFormatVersion}\n{currentEventId}\n"));
        foreach (var log in logs) text.Append(log.RawData).Append('\n');
        try
        {
            SafeFile.Write(DataFilePath, text.ToString());
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _GlobalLog.LogWarning($"The war's log can't be written: {e.Message}");
            return false;
        }
    }
}

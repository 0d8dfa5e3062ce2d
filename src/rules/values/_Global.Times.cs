using System.Globalization;

namespace Highmarch.Rules;

// How durations (in seconds) and moments (in seconds since 1970) are written.
public static partial class _Global
{
    /// <summary>1d1h1m, 1h0m0s, 5s: seconds only below a day.</summary>
    public static string timeFormatStr(long s)
    {
        var (days, hours, minutes, seconds) = Parts(s);
        return (days > 0 ? $"{days}d" : "")
            + (days > 0 || hours > 0 ? $"{hours}h" : "")
            + (days > 0 || hours > 0 || minutes > 0 ? $"{minutes}m" : "")
            + (days == 0 ? $"{seconds}s" : "");
    }

    /// <summary>Like `timeFormatStr`, but 0s for a time that has passed.</summary>
    public static string timeFormatStrPlus(long s) => timeFormatStr(Math.Max(0, s));

    public static string timeTotalFormatStr(long s, bool total) => timeFormatStr(s);

    /// <summary>The two largest parts, hours being the largest (25h3m); all three with "total". Nothing for no time.</summary>
    public static string timeFormatShortStr(long s, bool total)
    {
        var (_, _, minutes, seconds) = Parts(s);
        return s switch
        {
            >= 3600 when total => $"{s / 3600}h {minutes}m {seconds}s",
            >= 3600 => $"{s / 3600}h{minutes}m",
            >= 60 => $"{minutes}m{seconds}s",
            >= 1 => $"{seconds}s",
            _ => "",
        };
    }

    /// <summary>Like `timeFormatShortStr`, but days and hours from a day on.</summary>
    public static string timeFormatShortStrEx(long s, bool total) => s >= 86400 ? $"{s / Day}d{s / 3600 % 24}h" : timeFormatShortStr(s, total);

    public static string timeFormatShortStrNotNull(long s, bool total) => timeFormatShortStrEx(s, total) is { Length: > 0 } text ? text : "0s";

    /// <summary>Writes hours, minutes and seconds, but only those that are there: 1h5s.</summary>
    public static string timeFormatAbridged(long s)
    {
        var (_, hours, minutes, seconds) = Parts(s);
        var text = (hours > 0 ? $"{hours}h" : "") + (minutes > 0 ? $"{minutes}m" : "");
        return seconds > 0 || text == "" ? text + $"{seconds}s" : text;
    }

    /// <summary>Writes hours and minutes of the day: 1:02.</summary>
    public static string timeFormatExceptDate(long s)
    {
        var (_, hours, minutes, _) = Parts(s);
        return $"{hours}:{(minutes <= 9 ? "0" : "")}{minutes}";
    }

    /// <summary>How a chat writes a moment.</summary>
    public const string ChatForm = "dd/MM HH:mm";

    /// <summary>Reads what <see cref="DateTimeChatFormat"/> writes, in the current year; -1 for anything else.</summary>
    public static long DateTimeChatToTicks(string text) => DateTimeChatToTicksWithFormat(text, ChatForm);

    /// <summary>The moment as it is written, in units of 100 ns since the year 1; -1 when the text has not that form.</summary>
    public static long DateTimeChatToTicksWithFormat(string text, string pattern)
    {
        if (System.DateTime.TryParseExact(text, pattern, CultureInfo.InvariantCulture, DateTimeStyles.None, out var moment)) return moment.Ticks;
        RuleLog.Line?.Invoke("Can not parse the custom dateTime format");
        return -1;
    }

    public static long DateTimeTicksToUnixTimestamp(long ticks) => (ticks - System.DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerSecond;

    internal static (long Days, long Hours, long Minutes, long Seconds) Parts(long s) => (s / Day, s / 3600 % 24, s / 60 % 60, s % 60);
}

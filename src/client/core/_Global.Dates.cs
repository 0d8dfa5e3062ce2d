using System.Globalization;

namespace Highmarch.Client;

// Moments and durations as the player reads them, and the entries of his inventory.
public static partial class _GlobalClient
{
    extension(_Global)
    {
        /// <summary>Seconds since 1970 of a date that was written in the server's kind of time; 0 for anything else.</summary>
        public static long GetTimeFromString(string? text) =>
            System.DateTime.TryParse(text, CultureInfo.InvariantCulture, out var written) ? _Global.MomentOf(written) : 0;

        /// <summary>Seconds since 1970 of what a clock of the server's kind of time shows.</summary>
        public static long MomentOf(System.DateTime shown) =>
            (long)((GameMain.getTimeKind() == "local" ? shown.ToUniversalTime() : shown) - System.DateTime.UnixEpoch).TotalSeconds;

        /// <summary>The entries of an inventory node, by ascending id.</summary>
        public static List<InventoryInfo> GetItems(HashObject? node) =>
            _Global.GetObjectKeys(node)
                .OrderBy(_Global.GetIdFromKey)
                .Select(key => new InventoryInfo { id = _Global.GetIdFromKey(key), quant = _Global.INT64(node![key]) })
                .ToList();

        /// <summary>The largest part in words: "2 hours"; less than a minute counts as one.</summary>
        public static string timeFormatStrAbout(long s) => _Global.Parts(s) switch
        {
            ( >= 1 and var days, _, _, _) => $"{days} {Datas.getArString("Common.Days")}",
            (_, >= 1 and var hours, _, _) => $"{hours} {Datas.getArString("Common.Hours")}",
            (_, _, >= 1 and var minutes, _) => $"{minutes} {Datas.getArString("Common.Minutes")}",
            (_, _, _, >= 1) => $"1 {Datas.getArString("Common.Minutes")}",
            _ => "",
        };

        public static string DateTime(long t) => Write(t, "MMM d, HH:mm");
        public static string DateTimeChatFormat(long t) => Write(t, _Global.ChatForm);
        public static string DateTimeChatFormat2(long t) => Write(t, "yyyy/MM/dd HH:mm");
        public static string DateTime24(long t) => Write(t, "MMM d\n HH:mm");
        public static string HourTimeWithoutSecond(long t) => Write(t, "h:mm");
        public static string HourTime24WithoutSecond(long t) => Write(t, "HH:mm");

        /// <summary>When the realm's next day begins, by the player's clock.</summary>
        public static string NewDay() => Datas.GetFormattedString("Common.NewDay", _Global.HourTime24WithoutSecond((GameMain.unixtime / Day + 1) * Day));

        /// <summary>That moment as the player's clock counts it, for what reads the time of day from the seconds alone.</summary>
        public static long OnClock(long t) => (long)(Clock(t) - System.DateTime.UnixEpoch).TotalSeconds;
    }

    private static string Write(long t, string pattern) => Clock(t).ToString(pattern, CultureInfo.InvariantCulture);

    private static DateTime Clock(long t)
    {
        var moment = System.DateTime.UnixEpoch.AddSeconds(t);
        return GameMain.getTimeKind() == "local" ? moment.ToLocalTime() : moment;
    }
}

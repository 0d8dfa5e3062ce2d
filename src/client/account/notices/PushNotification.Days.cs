/*
 * Keeps a count of notices for each type and day in the settings. loadLastLoginInfor must come
 * first, since it takes the time that saveLoginInfor later writes as the date; between them
 * comparePushTimesByType raises the counts.
 */
using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

// How often a day each kind has been told, kept over restarts.
public sealed partial class PushNotification
{
    /// <summary>
    /// These are places in g_pushTimes and pushTimes, so a new type needs a limit at the same
    /// place.
    /// </summary>
    public const int TIMES_BUILDING = 0, TIMES_RESEARCH = 1, TIMES_MARCH = 2, TIMES_FOOD = 3;

    private const string LastDate = "lastLoginDate", LastCounts = "lastLoginInfor";
    private const int secondOfDay = 86400;

    private static readonly int[] g_pushTimes = [2, 2, 2, 1];

    private int[] pushTimes = new int[g_pushTimes.Length];
    private long present;

    private static ISettings Store => Stage.Current.Services.Settings;

    public void loadLastLoginInfor()
    {
        present = GameMain.unixtime;
        string[] told = [.. Store.Get(LastCounts, "").Split('@')];
        // Counts survive only if they were saved after today's midnight and there is one for each
        // type. Saved at 90000, they still hold at 100000 (midnight 86400), but are zeros again at
        // 180000 (midnight 172800).
        pushTimes = present - present % secondOfDay >= _Global.INT64(Store.Get(LastDate, "")) || told.Length != g_pushTimes.Length
            ? new int[g_pushTimes.Length]
            : [.. told.Select(count => _Global.INT32(count))];
    }

    public void saveLoginInfor()
    {
        Store.Set(LastDate, present.ToString(CultureInfo.InvariantCulture));
        Store.Set(LastCounts, string.Join('@', pushTimes));
    }

    /// <summary>Counts one more notice of the type today, up to the day's limit.</summary>
    public void comparePushTimesByType(int type)
    {
        if (pushTimes[type] < g_pushTimes[type]) pushTimes[type]++;
    }

    public static bool isSameDay(string lastPushTime) => _Global.INT64(lastPushTime) / secondOfDay == GameMain.unixtime / secondOfDay;
}

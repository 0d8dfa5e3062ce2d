/*
 * Puts the seconds since a visit into words: up to 24 hours is today, up to 48 yesterday, and
 * beyond that whole days, so 71 hours gives 2. IsOnline accepts 0 to 300 seconds, so a negative,
 * unknown age is never online.
 */
namespace Highmarch.Client;

/// <summary>In words how long ago somebody was here.</summary>
internal static class LastSeen
{
    private const int Online = 5 * 60, Never = 9999 * Day;

    /// <param name="seconds">Below 0: nobody knows.</param>
    public static string Text(long seconds) => TimeSpan.FromSeconds(seconds < 0 ? Never : seconds) switch
    {
        { TotalHours: <= 24 } => Datas.getArString("Alliance.MemberToday"),
        { TotalHours: <= 48 } => Datas.getArString("Alliance.MemberYesterday"),
        var span => Datas.GetFormattedString("Alliance.MemberXDaysAgo", span.Days),
    };

    public static bool IsOnline(long seconds) => seconds is >= 0 and <= Online;
}

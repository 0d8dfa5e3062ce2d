namespace Highmarch.Rules;

/// <summary>In seconds. All files know them by their short names.</summary>
public static class Duration
{
    public const int Minute = 60, Hour = 3600, Day = 24 * Hour, Week = 7 * Day;

    /// <summary>The number of the week in which a second lies. Weeks begin on Monday.</summary>
    public static long WeekOf(long second) => (second + 3 * Day) / Week;

    /// <summary>The first second of the week in which a second lies.</summary>
    public static long StartOfWeek(long second) => WeekOf(second) * Week - 3 * Day;
}

namespace Highmarch.Rules;

/// <summary>In seconds. All files know them by their short names.</summary>
public static class Duration
{
    public const int Minute = 60, Hour = 3600, Day = 24 * Hour, Week = 7 * Day;
}

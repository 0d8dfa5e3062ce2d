/*
 * Checks that StartOfWeek takes a moment in Unix seconds back to midnight UTC of its Monday:
 * Sunday's last second still belongs to the old week, and Monday's first begins the new one.
 */
namespace Highmarch.Client.Tests;

public sealed class WeekTests
{
    /// <summary>Rankings and the road begin anew in the night to Monday.</summary>
    [Theory]
    [InlineData("2026-12-27T23:59:59Z", "2026-12-21T00:00:00Z")]
    [InlineData("2026-12-28T00:00:00Z", "2026-12-28T00:00:00Z")]
    [InlineData("2026-12-31T12:00:00Z", "2026-12-28T00:00:00Z")]
    public void AWeekBeginsOnMonday(string moment, string start) => Assert.Equal(At(start), StartOfWeek(At(moment)));

    private static long At(string time) => DateTimeOffset.Parse(time, System.Globalization.CultureInfo.InvariantCulture).ToUnixTimeSeconds();
}

/*
 * Checks when a loaded state counts as out of date. 23:00 to 02:00 stays within one game day, but
 * the same kind of night across the end of a month asks for a restart.
 */
using System.Globalization;

namespace Highmarch.Client.Tests;

/// <summary>
/// The pair a year apart shows that equal day and month are not enough.
/// </summary>
public sealed class GameDayTests
{
    /// <summary>A game day begins at four in the morning.</summary>
    [Theory]
    [InlineData("2026-05-12 03:30", "2026-05-12 04:10", true)]
    [InlineData("2026-05-12 04:30", "2026-05-12 23:00", false)]
    [InlineData("2026-05-12 23:00", "2026-05-13 02:00", false)]
    [InlineData("2026-05-12 23:00", "2026-05-13 04:00", true)]
    [InlineData("2026-05-31 23:00", "2026-06-01 01:00", true)]
    [InlineData("2025-05-12 10:00", "2026-05-12 10:00", true)]
    [InlineData("2026-05-11 10:00", "2026-05-13 02:00", true)]
    public void AStateOfAnotherGameDayIsOutOfDate(string loaded, string now, bool restart) =>
        Assert.Equal(restart, GameMain.needRestart(DateTime.Parse(loaded, CultureInfo.InvariantCulture), DateTime.Parse(now, CultureInfo.InvariantCulture)));
}

/*
 * Checks how SpeedUpItems picks items for a time given in seconds. Hourglasses returns a count for
 * each kind, which Told writes as kind and count, such as 3x2; Technologies returns one id for
 * each item used. The two order methods sort the items for offering, and MinutesOf tells what a
 * single item is worth.
 */
namespace Highmarch.Client.Tests;

/// <summary>Which items fill a time: all prices of "at once" follow from it.</summary>
public sealed class SpeedUpItemsTests
{
    private const long Minute = 60;

    /// <summary>
    /// Time is rounded up to whole minutes: 270 and 299 seconds both need five items of one minute.
    /// Zero and negative times need none.
    /// </summary>
    [Theory]
    [InlineData(0, "")]
    [InlineData(-5, "")]
    [InlineData(180, "1x3")]
    [InlineData(270, "1x5")]
    [InlineData(299, "1x5")]
    [InlineData(300, "2x1")]
    [InlineData(400 * Minute, "5x1")]
    [InlineData(525_600 * Minute, "7x2 9x9 10x3")]     // a year
    [InlineData(1_000_000 * Minute, "10x7")]
    public void LargeItemsComeFirst(long seconds, string items) => Assert.Equal(items, Told(SpeedUpItems.Hourglasses(seconds)));

    /// <summary>
    /// With nothing sold the one-minute item still fills the time, 400 of them for 400 minutes. The
    /// last item may overshoot: 17 items of 60 minutes give 1,020 for 1,000.
    /// </summary>
    [Theory]
    [InlineData(400, "1,2,3,4,6,7", "3x2 4x2")]              // the fifth is missing: 400, 250, 100, 40, -20
    [InlineData(400, "", "1x400")]
    [InlineData(1000, "3", "3x17")]
    [InlineData(524_160, "1", "1x524160")]
    public void WhatIsNotSoldGivesWayToSmallerItems(long minutes, string sold, string items) =>
        Assert.Equal(items, Told(SpeedUpItems.Hourglasses(minutes * Minute, item => sold.Split(',').Contains(item.ToString()))));

    /// <summary>
    /// Two items of 60 minutes cover 100 minutes, and the id is listed once for each of them.
    /// </summary>
    [Theory]
    [InlineData(0, "")]
    [InlineData(100, "4303,4303")]
    [InlineData(10_000, "4308,4308,4307")]
    public void TechnologiesHaveItemsOfTheirOwn(long minutes, string items) => Assert.Equal(items, string.Join(',', SpeedUpItems.Technologies(minutes * Minute)));

    /// <summary>
    /// For 100 minutes 60 are too few, so the fourth item leads. Hourglasses then go down to the
    /// smallest before the larger ones follow; for technologies only the leading item changes its
    /// place.
    /// </summary>
    [Theory]
    [InlineData(0, "1,2,3,4,5,6,7,8,9,10", "4301,4302,4303,4304,4305,4306,4307,4308")]
    [InlineData(100, "4,3,2,1,5,6,7,8,9,10", "4304,4301,4302,4303,4305,4306,4307,4308")]
    [InlineData(5000, "9,8,7,6,5,4,3,2,1,10", "4308,4301,4302,4303,4304,4305,4306,4307")]
    [InlineData(200_000, "10,9,8,7,6,5,4,3,2,1", "4308,4301,4302,4303,4304,4305,4306,4307")]
    public void TheItemThatJustEndsTheJobIsOfferedFirst(long minutes, string hourglasses, string technologies) => Assert.Equal((hourglasses, technologies),
        (string.Join(',', SpeedUpItems.HourglassOrder(minutes * Minute)), string.Join(',', SpeedUpItems.TechnologyOrder(minutes * Minute))));

    /// <summary>
    /// This takes item ids, not places among the ten hourglasses: 8 gives 0 here, although
    /// HourglassOrder lists an 8. An id without minutes gives 0.
    /// </summary>
    [Theory]
    [InlineData(7, 1440)]
    [InlineData(8, 0)]
    [InlineData(24, 2160)]
    [InlineData(34, 2880)]
    [InlineData(96, 0)]
    [InlineData(97, 4320)]
    [InlineData(99, 144_000)]
    [InlineData(100, 0)]
    [InlineData(4303, 60)]
    [InlineData(4309, 0)]
    public void AnItemHasItsMinutes(int item, int minutes) => Assert.Equal(minutes, SpeedUpItems.MinutesOf(item));

    private static string Told(int[] counts) =>
        string.Join(' ', counts.Select((count, i) => (count, i)).Where(item => item.count > 0).Select(item => $"{item.i + 1}x{item.count}"));
}

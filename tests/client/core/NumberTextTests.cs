/*
 * Checks how _Global turns amounts, durations, moments, chat positions and item keys into text and
 * back. Most tests are tables in which one input is passed to several formatters, so a row shows
 * where they differ. The rows sit at the limits where a unit changes, a digit is cut or the input
 * stops being valid.
 */
namespace Highmarch.Client.Tests;

public sealed class NumberTextTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Digits are cut, not rounded: 99,999,999 gives 99.9m and 1,005 gives 1.00k. The second format
    /// switches to M just above a million, so 1,000,000 itself stays whole. The last keeps whole
    /// numbers below a million and turns to grouped thousands for the billions. Negative amounts
    /// are not shortened.
    /// </summary>
    [Theory]
    [InlineData(0, "0", "0", "0", "0")]
    [InlineData(-1234, "-1,234", "-1,234", "-1234", "-1,234")]
    [InlineData(999, "999", "999", "999", "999")]
    [InlineData(1_000, "1,000", "1,000", "1.00k", "1,000")]
    [InlineData(1_005, "1,005", "1,005", "1.00k", "1,005")]
    [InlineData(1_234, "1,234", "1,234", "1.23k", "1,234")]
    [InlineData(5_100, "5,100", "5,100", "5.10k", "5,100")]
    [InlineData(12_345, "12,345", "12,345", "12.3k", "12,345")]
    [InlineData(123_456, "123,456", "123,456", "123k", "123,456")]
    [InlineData(1_000_000, "1,000,000", "1,000,000", "1.00m", "1.00m")]
    [InlineData(1_000_001, "1,000,001", "1M", "1.00m", "1.00m")]
    [InlineData(12_345_678, "12,345,678", "12.34M", "12.3m", "12.3m")]
    [InlineData(99_999_999, "99,999,999", "99.99M", "99.9m", "99.9m")]
    [InlineData(123_456_789, "123,456,789", "123.4M", "123m", "123m")]
    [InlineData(1_234_567_890, "1,234,567,890", "1234.5M", "1.23b", "1,234,567k")]
    [InlineData(1_000_000_000_000, "1,000,000,000,000", "1000000M", "1000b", "1,000,000,000k")]
    public void Amounts(long n, string whole, string millions, string three, string mixed) =>
        Assert.Equal((whole, millions, three, mixed), (_Global.NumFormat(n), _Global.NumOnlyToMillion(n), _Global.NumSimlify(n), _Global.NumSimlify2(n)));

    /// <summary>
    /// The last argument drops zeros at the end, so 1.20k becomes 1.2k and 1.00k becomes 1k.
    /// </summary>
    [Fact]
    public void AmountsWithoutTrailingZeros() =>
        Assert.Equal(("1.2k", "1k"), (_Global.NumSimlify(1200, 3, true), _Global.NumSimlify(1000, 3, true)));

    /// <summary>
    /// A number here is a text of digits alone, without a sign. Twenty digits exceed a long, so
    /// grouping returns them unchanged, and the filter stops after 18 digits but keeps leading
    /// zeros.
    /// </summary>
    [Theory]
    [InlineData("", false, "", "")]
    [InlineData("0012", true, "12", "0012")]
    [InlineData("1234567", true, "1,234,567", "1234567")]
    [InlineData("12a", false, "12a", "12")]
    [InlineData("-1", false, "-1", "1")]
    [InlineData("12345678901234567890", true, "12345678901234567890", "123456789012345678")]
    public void TypedNumbers(string text, bool isNumber, string grouped, string digits) =>
        Assert.Equal((isNumber, grouped, digits), (_Global.IsNumber(text), _Global.NumFinancial(text), _Global.FilterStringToNumberStr(text)));

    /// <summary>
    /// 90,000 seconds are one day and one hour. The first format then drops the seconds, the second
    /// counts 25 hours, and the last two leave the day out. For zero and below, the short format is
    /// empty where its NotNull variant gives 0s.
    /// </summary>
    [Theory]
    [InlineData(0, "0s", "", "0s", "0s", "0:00")]
    [InlineData(-5, "-5s", "", "0s", "-5s", "0:00")]
    [InlineData(59, "59s", "59s", "59s", "59s", "0:00")]
    [InlineData(61, "1m1s", "1m1s", "1m1s", "1m1s", "0:01")]
    [InlineData(3_600, "1h0m0s", "1h0m", "1h0m", "1h", "1:00")]
    [InlineData(3_725, "1h2m5s", "1h2m", "1h2m", "1h2m5s", "1:02")]
    [InlineData(86_399, "23h59m59s", "23h59m", "23h59m", "23h59m59s", "23:59")]
    [InlineData(90_000, "1d1h0m", "25h0m", "1d1h", "1h", "1:00")]
    public void Durations(long s, string full, string shorter, string notEmpty, string abridged, string ofDay) =>
        Assert.Equal((full, shorter, notEmpty, abridged, ofDay),
            (_Global.timeFormatStr(s), _Global.timeFormatShortStr(s, false),
                _Global.timeFormatShortStrNotNull(s, false), _Global.timeFormatAbridged(s),
                _Global.timeFormatExceptDate(s)));

    [Fact]
    public void DurationsInWords()
    {
        // With true the parts are spaced and the seconds stay, where false gives 1h2m.
        Assert.Equal("1h 2m 5s", _Global.timeFormatShortStr(3725, true));
        // The largest unit alone is named, 30 seconds already count as one minute, and zero gives
        // an empty text.
        Assert.Equal(["1 Common.Minutes", "2 Common.Hours", "3 Common.Days", ""], new[] { 30L, 7200, 3 * Day, 0 }.Select(_Global.timeFormatStrAbout));
    }

    [Fact]
    public void Moments()
    {
        const long moment = 1_700_000_000;   // 2023-11-14 22:13:20 UTC
        Assert.Equal(["Nov 14, 22:13", "14/11 22:13", "2023/11/14 22:13", "Nov 14\n 22:13", "10:13", "22:13"],
            new[] {
                _Global.DateTime(moment), _Global.DateTimeChatFormat(moment), _Global.DateTimeChatFormat2(moment),
                _Global.DateTime24(moment), _Global.HourTimeWithoutSecond(moment), _Global.HourTime24WithoutSecond(moment) });
        // The text has no seconds, so reading it back loses the 20 seconds of 22:13:20.
        Assert.Equal(moment - 20, _Global.DateTimeTicksToUnixTimestamp(_Global.DateTimeChatToTicksWithFormat("2023/11/14 22:13", "yyyy/MM/dd HH:mm")));
        Assert.Equal(moment, _Global.GetTimeFromString("2023-11-14 22:13:20"));
        // Unreadable or missing text gives 0 from GetTimeFromString, but -1 from
        // DateTimeChatToTicks, here because there is no month 31.
        Assert.Equal((0, 0, -1), (_Global.GetTimeFromString("soon"), _Global.GetTimeFromString(null), _Global.DateTimeChatToTicks("31/31 10:00")));
    }

    [Theory]
    [InlineData("go to (12,345) now", "go to <color=#00A0E9>(12,345)</color> now", true, 12, 345)]
    [InlineData("go to (801,5) now", "old", false, 801, 5)]
    [InlineData("(99999999999,1)", "old", false, -1, -1)]
    [InlineData("nowhere", "old", false, -1, -1)]
    [InlineData("", "", false, -1, -1)]
    public void PositionsInChatLines(string text, string marked, bool isMatch, int x, int y)
    {
        // The starting values are recognisable, so the table shows which of them the call leaves
        // untouched.
        string? mark = "old";
        var found = false;
        int across = -1, down = -1;
        // The position (801,5) is read but rejected, so the coordinates are set while the mark
        // stays old. 99999999999 does not fit an int and leaves them at -1. An empty text still
        // overwrites the mark.
        _Global.GetPositionFromString(text, ref mark, ref found, ref across, ref down);
        Assert.Equal((marked, isMatch, x, y), (mark, found, across, down));
    }

    [Fact]
    public void ItemKeys()
    {
        Assert.Equal((1001, 1001), (_Global.GetIdFromKey("i1001"), _Global.GetIdFromKey("1001")));
        // Ids are cut down to their hundred, 42399 to 42300, and those from 42400 up or at 41999
        // give -1.
        Assert.Equal([42300, -1, 42100, -1], new[] { 42399, 42400, 42150, 41999 }.Select(_Global.GetStoneType));
        var items = _Global.GetItems(JSONParse.ParseStatic("""{"i30":"5","i4":7}"""));
        // The result is ordered by numeric id, not as in the text, and quantities may be strings
        // or numbers.
        Assert.Equal([(4, 7L), (30, 5L)], items.Select(item => (item.id, item.quant)));
        // All digits are joined and everything else is dropped, including the minus sign.
        Assert.Equal(12, _Global.GetNumerFromString("a1b-2"));
    }
}

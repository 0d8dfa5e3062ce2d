/*
 * Checks how text is measured, broken into lines, cut to a width and kept in the cache. Tests on
 * real fonts go through one TextCache and one look of size 20, and compare results with each other
 * or with line heights. Break places and reading order are asked of LineBreaker and Directions
 * directly, where no font plays a part.
 */
namespace Highmarch.Engine.Tests;

/// <summary>Layouts with the machine's real fonts; the exact widths are theirs, the rules are ours.</summary>
public sealed class TextLayoutTests : IDisposable
{
    static readonly TextLook Look = new("text", 20, false, false, true);

    readonly TextCache cache = new(40);

    public void Dispose() => cache.Dispose();

    string[] Lines(string text, float width)
    {
        var layout = cache.Get(text, Look, width);
        return [.. layout.Lines.Select(l => layout.Text.Plain[l.Start..l.End])];
    }

    [Fact]
    public void ATextFitsIntoTheSizeMeasuredForIt()
    {
        foreach (var text in new[] { "Barracks", "Train 1,000 swordsmen in 2 hours", "AVATAR To. fi", "WWW iii", "Größe – naïve" })
        {
            // The size measured without a limit is fed back as the limit: the text must just fit,
            // and 2 less must break it, even a single word like "Barracks".
            var size = cache.Get(text, Look).Size;
            Assert.Equal(24, size.Y);
            Assert.Equal([text], Lines(text, size.X));
            Assert.Equal(text.Length, cache.Get(text, Look).Fit(size.X));
            Assert.True(Lines(text, size.X - 2).Length > 1, text);
        }
    }

    /// <summary>
    /// With 12 for each char, "one " ends at 48 and fits into 50, while "one two" would need 84.
    /// With 20, four letters fill 80; when a full stop comes fifth, the fourth letter moves down
    /// with it.
    /// </summary>
    [Theory]
    [InlineData("one two", 50, "one|two")]
    [InlineData("one\r\ntwo\n\nthree", 500, "one|two||three")]
    [InlineData("one     ", 40, "one     ")]                    // spaces hang over
    [InlineData("中文字體測試。", 80, "中文字體|測試。")]
    [InlineData("中文字體。測試", 80, "中文字|體。測試")]            // no line begins with a full stop
    [InlineData("", 50, "")]
    public void LinesBreakWhereReadersExpect(string text, float width, string expected)
    {
        // Letters of the missing scripts are drawn as boxes of another width: give each the same.
        var edges = Enumerable.Range(0, text.Length + 1).Select(i => i * (text.Length > 0 && text[0] > 0x2000 ? 20f : 12f)).ToArray();
        Assert.Equal(expected.Split('|'), LineBreaker.Break(text, edges, width).Select(l => text[l.Start..l.End]));
    }

    [Fact]
    public void AWordWiderThanALineIsBrokenBetweenWholeLetters()
    {
        var text = string.Concat(Enumerable.Repeat("e\u0301x", 30));
        var lines = Lines(text, 100);
        Assert.True(lines.Length > 2);
        Assert.Equal(text, string.Concat(lines));
        Assert.DoesNotContain(lines, l => l.StartsWith('\u0301'));
    }

    [Fact]
    public void FitGivesTheLongestPrefixWithoutHalfATag()
    {
        const string text = "<color=red>Swords</color><b>men</b>";
        for (var width = 0; width < 120; width++)
        {
            var prefix = text[..cache.Get(text, Look).Fit(width)];
            Assert.True(cache.Get(prefix, Look).Size.X <= width, $"{prefix} at {width}");
            // Half a tag would count as letters in Plain, and "Swordsmen" contains no "<", so a
            // cut inside a tag fails here.
            Assert.Contains(RichText.Parse(prefix).Plain, "Swordsmen");
        }
    }

    [Fact]
    public void TagsChangeSizeAndColourOnly()
    {
        var layout = cache.Get("a <size=40>B</size>\n<color=red>c</color>d", Look);
        // The largest size in a line sets its height: 48 for size 40, 24 for size 20.
        Assert.Equal([48, 24], layout.Lines.Select(l => l.Height));
        Assert.Equal([1, 2], layout.Lines.Select(l => l.Pieces.Length));
    }

    [Fact]
    public void WordsOfRightToLeftScriptsStandInReadingOrder()
    {
        // The first letter of the line's text stands right of the last one when the script runs to the left.
        var levels = Directions.Levels("ab שלום 12 עולם cd")!;
        // One digit for each char: 0 and 2 run to the right, 1 to the left. The number 12 gets 2
        // because digits keep their own order inside Hebrew text.
        Assert.Equal("000111112211111000", string.Concat(levels));
        Assert.Null(Directions.Levels("only “latin”, 中文 and 한글"));
    }

    [Fact]
    public void TheCacheStaysWithinItsLimit()
    {
        var kept = cache.Get("kept", Look);
        for (var i = 0; i < 500; i++)
        {
            cache.Get("text " + i, Look);
            // Asking for the kept entry in each turn keeps it in use, so it must outlive 500
            // newcomers although the limit is 40.
            Assert.Same(kept, cache.Get("kept", Look));
            Assert.True(cache.Count <= 41);
        }
    }
}

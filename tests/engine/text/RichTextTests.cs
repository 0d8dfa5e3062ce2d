/*
 * Parses marked-up strings with RichText.Parse and writes each span as its letters plus its look,
 * so one expected string checks the split and the looks together. Look supplies the part after the
 * colon. RichText.Cut is checked apart, against a limit that counts the letters of tags too.
 */
namespace Highmarch.Engine.Tests;

public class RichTextTests
{
    [Theory]
    [InlineData("plain", "plain")]
    [InlineData("a<b>b</b>c", "a|b:bold|c")]
    [InlineData("<color=red>r<color=#00FF0080>g</color>r</color>w", "r:#ff0000ff|g:#00ff0080|r:#ff0000ff|w")]
    [InlineData("<size=30><i>x</i></size><COLOR=\"White\">y</color>", "x:30 italic|y:#ffffffff")]
    [InlineData("<b>open", "open:bold")]                                   // cut texts lose their closing tags
    [InlineData("1 < 2 <tag> </b> <color=nocolour>x</color> <size=-3>", "1 < 2 <tag> </b> <color=nocolour>x</color> <size=-3>")]
    [InlineData("<b><i>x</b>y</i>z", "x:bold italic|y:italic|z")]
    [InlineData("<color=#ff0000", "<color=#ff0000")]
    [InlineData("", "")]
    public void TagsGiveLooksAndTheRestShows(string text, string expected)
    {
        var rich = RichText.Parse(text);
        Assert.Equal(expected, string.Join('|', rich.Spans.Select(s => rich.Plain[s.Start..s.End] + Look(s))));
        // With false as second argument the tags stay in Plain as letters, so the input has to
        // come back unchanged.
        Assert.Equal(text, string.Join("", RichText.Parse(text, false).Plain));
    }

    /// <summary>
    /// Expected strings must keep this order of looks; a span without any adds nothing, not even
    /// the colon.
    /// </summary>
    static string Look(RichText.Span span)
    {
        var looks = new List<string>();
        if (span.Color?.ToSkia() is { } c) looks.Add($"#{c.Red:x2}{c.Green:x2}{c.Blue:x2}{c.Alpha:x2}");
        if (span.Size > 0) looks.Add(FormattableString.Invariant($"{span.Size}"));
        if (span.Bold) looks.Add("bold");
        if (span.Italic) looks.Add("italic");
        return looks.Count == 0 ? "" : ":" + string.Join(' ', looks);
    }

    /// <summary>
    /// The limit counts chars: "ab" and the tag take 2 + 11 = 13, so 14 leaves room for the c. The
    /// family takes 8, so a limit of 4 leaves just the a.
    /// </summary>
    [Theory]
    [InlineData("abcdef", 3, "abc")]
    [InlineData("ab<color=red>cd</color>", 5, "ab")]         // never half a tag
    [InlineData("ab<color=red>cd</color>", 14, "ab<color=red>c")]
    [InlineData("a<xy>b", 3, "a<x")]                         // no tag: letters like any other
    [InlineData("a👨‍👩‍👧b", 4, "a")]                             // never half a letter
    [InlineData("e\u0301e\u0301", 3, "e\u0301")]
    public void CutsKeepLettersAndTagsWhole(string text, int max, string expected) => Assert.Equal(expected, RichText.Cut(text, max));
}

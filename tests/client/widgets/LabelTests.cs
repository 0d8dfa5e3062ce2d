/*
 * Checks how a Label cuts, clips, colours and paints its text and picture, along with
 * BlowUpLabel's animation and the names of font sizes. A test sets properties on a label from the
 * stage, draws it, and compares the recorded calls, through Paint as strings or through Calls with
 * colour and area. Several tests draw twice, because what matters is the state that the first
 * drawing or setting leaves behind.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class LabelTests : IDisposable
{
    private readonly WidgetStage at = new();

    public void Dispose() => at.Dispose();

    [Theory]
    [InlineData("abcdef", 3, "abc")]
    [InlineData("ab👍🏽cd", 4, "ab")]
    [InlineData("a<b>bc</b>", 2, "a")]
    [InlineData("abc", 999, "abc")]
    public void ALongTextIsCutForGoodBetweenWholeLetters(string text, int max, string shown)
    {
        var label = at.Make<Label>(new(0, 0, 200, 20), text);
        label.maxChar = max;
        at.Paint(label.Draw);
        // The limit is raised after the first drawing, yet the text stays short, since drawing
        // cuts the stored text itself. Index 1 is the text; the picture is painted before it.
        label.maxChar = 999;
        Assert.Equal($"text 0,0,200,20 {shown}", at.Paint(label.Draw)[1]);
    }

    [Theory]
    [InlineData("The March Lord", " (12)", 300, "The March Lord (12)")]
    [InlineData("The March Lord", " (12)", 130, "The M... (12)")]
    [InlineData("The March Lord", " (12)", 20, "... (12)")]
    [InlineData("The March Lord", null, 80, "The M...")]
    public void TheEndOfAClippedTextStaysWhole(string text, string? end, float width, string shown)
    {
        var label = at.Make<Label>(new(0, 0, width, 20));
        label.SetTextClip(text, end);
        Assert.Equal(shown, label.txt);
    }

    [Theory]
    [InlineData(false, false, 1, 1, 0.5f)]
    [InlineData(true, false, 1, 1, 1)]
    [InlineData(false, true, 1, 0.3f, 0.5f)]
    [InlineData(true, true, 0.8f, 0.3f, 0.8f)]
    public void ALabelTakesItsOwnAlphaAndItsGreyAndLeavesTheColourAsItWas(bool own, bool grey, float alpha, float red, float seen)
    {
        var label = at.Make<Label>(new(0, 0, 10, 10));
        (label.alphaEnable, label.grey, label.alpha) = (own, grey, alpha);
        var outside = Color.White.WithAlpha(0.5f);
        var calls = at.Calls(() =>
        {
            at.Gui.Color = outside;
            label.Draw();
            // Compared before the action ends, because the label has to put the outer colour back
            // itself.
            Assert.Equal(outside, at.Gui.Color);
        });
        Assert.Equal(new Color(red, red, red, seen), calls[0].Color);
    }

    /// <summary>What is not the player's yet is darkened so; a cover shines through.</summary>
    [Fact]
    public void LabelsAndButtonsTakeTheColourTheyAreTold()
    {
        var shade = new Color(0.5f, 0.5f, 0.5f, 0.7f);
        foreach (var part in (UIObject[])[at.Make<Label>(new(0, 0, 10, 10)), at.Make<Button>(new(0, 0, 10, 10))])
        {
            part.SetColor(shade);
            // The alpha of 0.7 must arrive as well, not just the darker colour.
            Assert.Equal(shade, at.Calls(part.Draw)[0].Color);
        }
    }

    [Fact]
    public void ATileTakesThePlaceOfThePicture()
    {
        var label = at.Make<Label>(new(5, 5, 40, 40));
        label.useTile = true;
        // No tile has been named yet, so the ordinary background is still painted although useTile
        // is on.
        Assert.Equal(["picture 5,5,40,40 face"], at.Paint(label.Draw));
        label.mystyle.Normal.Background = null;
        label.TileSprite = TextureMgr.Instance.IconSpt;
        label.TileName = "sword";
        Assert.Equal("sword", label.tileName);
        Assert.Equal(["picture 5,5,40,40 sword"], at.Paint(label.Draw));
        // Takes width and height from the sprite, 100 by 50 for the sword, and leaves the position
        // at 5,5.
        label.SetRectWHFromTile();
        Assert.Equal(new(5, 5, 100, 50), label.rect);
        var copy = Copies.Of(label);
        // A change to the copy must not reach the label it was made from, so the tile may not be
        // shared between them.
        copy.TileName = "shield";
        Assert.Equal(["picture 5,5,100,50 sword"], at.Paint(label.Draw));
    }

    [Fact]
    public void ANamedBackgroundIsLookedForOnce()
    {
        var label = at.Make<Label>(new(0, 0, 10, 10));
        // Empty and null names load nothing, and a name that finds no picture is remembered too,
        // so "nothing" is tried once. Gate comes back at the end without a second load.
        foreach (var name in (string?[])["gate", "", null, "nothing", "nothing", "gate"]) label.setBackground(name, TextureType.ICON);
        Assert.Equal(["gate", "nothing"], at.Loaded);
        Assert.Equal("gate", ((NamedPicture)label.Background!).Name);
    }

    [Fact]
    public void AFilesStyleKeepsItsFontUntilAnotherIsWanted()
    {
        var label = at.Make<Label>(new(0, 0, 10, 10), "x");
        label.Wear(new() { Font = "heading", FontSize = 31, Normal = { TextColor = Color.Red } });
        Assert.Equal(Color.Red, at.Calls(label.Draw)[0].Color);
        Assert.Equal(("heading", 31), (label.mystyle.Font, label.mystyle.FontSize));
        // Without a font type only the size changes and "heading" stays. Naming a type replaces
        // the font too, and the number in the name is not always the size: Font_36 with TREBUC
        // gives 40.
        label.SetFont(FontSize.Font_25);
        label.SetNormalTxtColor(FontColor.Blue);
        Assert.Equal(("heading", 25), (label.mystyle.Font, label.mystyle.FontSize));
        Assert.Equal(new Color(0, 160 / 255f, 233 / 255f), at.Calls(label.Draw)[0].Color);
        label.SetFont(FontSize.Font_36, FontType.TREBUC);
        Assert.Equal(("text", 40), (label.mystyle.Font, label.mystyle.FontSize));
    }

    [Fact]
    public void ALabelPopsInAndTellsWhenItStands()
    {
        var label = at.Make<BlowUpLabel>(new(0, 0, 100, 100));
        (label.speedBlowUp, label.speedReduce, label.moreScale) = (2, 1, 0.2f);
        var over = 0;
        label.SetOverFuncton(() => over++);
        label.Init();
        label.Begin();
        var widths = new List<float>();
        at.Frames(10, 0.1f, () =>
        {
            label.Update();
            widths.Add(MathF.Round(at.Calls(label.Draw)[0].Area.Width));
        });
        // In steps of 0.1 s, speed 2 adds 20 a frame up to 120, the full size plus moreScale;
        // speed 1 then takes off 10 a frame down to 100. The callback comes once, although Update
        // goes on being called.
        Assert.Equal([20, 40, 60, 80, 100, 120, 110, 100, 100, 100], widths);
        Assert.Equal(1, over);
    }

    [Theory]
    [InlineData("font_middle_bold", FontSize.Font_22)]
    [InlineData("Font_44", FontSize.Font_44)]
    [InlineData("4", FontSize.Font_25)]
    public void FontSizesHaveNames(string name, FontSize size) => Assert.Equal(size, FontMgr.GetFontSize(name));

    [Fact]
    public void AnUnknownFontSizeIsAnError() => Assert.Throws<ArgumentException>(() => FontMgr.GetFontSize("font_huge"));
}

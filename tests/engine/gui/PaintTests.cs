/*
 * Tests where and in which colours the gui paints, by reading the calls that a RecordingPainter
 * notes instead of drawing pixels. A test sets up a style, runs a Repaint pass and compares the
 * recorded pictures and texts, written as kind, rectangle and content. The last tests ask a style
 * directly for colours that can be read on its ground.
 */
using System.Numerics;

namespace Highmarch.Engine.Tests;

public class PaintTests
{
    static readonly NamedPicture Board = new("board", 60, 60), Icon = new("icon", 40, 30);

    readonly RecordingPainter painter = new();
    readonly Gui gui;
    readonly GuiStyle style = new();

    public PaintTests()
    {
        gui = new(painter);
        style.Normal.Background = Board;
    }

    /// <summary>What a draw of (10, 20, 100, 40) gives on the screen under groups, scroll positions and matrices.</summary>
    public static TheoryData<string, Action<Gui>, string> Places => new()
    {
        { "plain", _ => { }, "10,20,100,40" },
        { "groups add up", g => { g.BeginGroup(new(100, 200, 300, 300)); g.BeginGroup(new(5, 6, 50, 50)); }, "115,226,100,40" },
        { "scrolled", g => g.BeginScroll(new(100, 200, 300, 300), new(30, 40), new(0, 0, 900, 900)), "80,180,100,40" },
        { "the matrix of the draw call counts", g => { g.BeginGroup(new(100, 100, 300, 300)); g.Matrix = Matrix3x2.CreateScale(2); }, "220,240,200,80" },
        { "turned by a quarter about its middle", g => g.Matrix = Matrix3x2.CreateRotation(MathF.PI / 2, new(60, 40)), "40,-10,40,100" },
        { "mirrored", g => g.Matrix = Matrix3x2.CreateScale(-1, 1, new(60, 0)), "10,20,100,40" },
    };

    /// <summary>
    /// Offsets add up: 100 + 5 + 10 gives x 115, and a scroll position is taken away, 100 - 30 + 10
    /// = 80. A matrix works on the place within its groups, so (100 + 10) * 2 gives 220. The
    /// quarter turn about the middle (60, 40) swaps width and height, and mirroring about x 60
    /// changes nothing.
    /// </summary>
    [Theory]
    [MemberData(nameof(Places))]
    public void RectanglesFollowGroupsAndMatrix(string what, Action<Gui> place, string expected)
    {
        Vector2 pixels = default, canvas = default;
        gui.Pass(new(GuiEventKind.Repaint), () =>
        {
            place(gui);
            gui.Label(new(10, 20, 100, 40), new("x"), style);
            pixels = gui.ToPixels(new(10, 20));
            canvas = gui.ToCanvas(new(10, 20));
        });
        var painted = painter.Calls.Last(c => c.Kind == "picture");
        Assert.True(painted.ToString() == $"picture {expected} board", $"{what}: {painted}");
        // ToCanvas counts groups but not the matrix, while ToPixels counts both, so the matrix of
        // the draw call must lead from the one to the other.
        Assert.Equal(Vector2.Transform(canvas, painted.Matrix), pixels);
        Assert.Equal(0, painter.OpenClips);   // groups left open are closed
    }

    /// <summary>
    /// Four sides are given as left, right, top, bottom. Padding leaves 200 - 10 - 20 = 170 by 100
    /// - 5 - 15 = 80, and the offset then moves the text to (13, 9). Overflow widens only the
    /// background, 50 + 1 + 2 = 53 by 100 + 3 + 4 = 107.
    /// </summary>
    public static TheoryData<string, Action<GuiStyle>, string> Styles => new()
    {
        { "text only", _ => { }, "text 0,0,200,100 abc" },
        { "padding, offset", s => { s.Padding = new(10, 20, 5, 15); s.ContentOffset = new(3, 4); }, "text 13,9,170,80 abc" },
        { "overflow, fixed size", s => { s.Normal.Background = Board; s.Overflow = new(1, 2, 3, 4); s.FixedWidth = 50; }, "picture -1,-3,53,107 board; text 0,0,50,100 abc" },
    };

    [Theory]
    [MemberData(nameof(Styles))]
    public void StylesPlaceBackgroundAndText(string what, Action<GuiStyle> set, string expected)
    {
        var own = new GuiStyle();
        set(own);
        Assert.True(Paint(new("abc"), own) == expected, what);
    }

    /// <summary>
    /// "abc" measures 30 by 20 here and the icon 40 by 30. Side by side they take 70, so centred
    /// they start at (200 - 70) / 2 = 65 with the text at 105. Stacked they take 50, so the icon
    /// starts at 25 and the text at 55.
    /// </summary>
    [Theory]
    [InlineData(Align.UpperLeft, PicturePosition.Left, "picture 0,0,40,30 icon; text 40,0,30,100 abc")]
    [InlineData(Align.MiddleCenter, PicturePosition.Left, "picture 65,35,40,30 icon; text 105,0,30,100 abc")]
    [InlineData(Align.MiddleCenter, PicturePosition.Above, "picture 80,25,40,30 icon; text 0,55,200,20 abc")]
    [InlineData(Align.LowerRight, PicturePosition.Above, "picture 160,50,40,30 icon; text 0,80,200,20 abc")]
    [InlineData(Align.MiddleCenter, PicturePosition.PictureOnly, "picture 80,35,40,30 icon")]
    [InlineData(Align.MiddleCenter, PicturePosition.TextOnly, "text 0,0,200,100 abc")]
    public void PictureAndTextStandTogether(Align align, PicturePosition position, string expected) =>
        Assert.Equal(expected, Paint(new("abc", Icon), new() { Alignment = align, PicturePosition = position }));

    [Fact]
    public void AStateThatSetsNothingShowsTheNormalOne()
    {
        var pressed = new NamedPicture("pressed", 1, 1);
        style.Active.Background = pressed;
        style.Normal.TextColor = Color.Red;
        style.OnNormal.TextColor = Color.Black;
        // With several looks at once, Active goes before Hover. It sets no text colour, so that
        // comes from Normal.
        Assert.Equal((pressed, Color.Red), (style.Background(StyleLook.Hover | StyleLook.Active), style.TextColor(StyleLook.Active)));
        Assert.Equal((Board, Color.Red), (style.Background(StyleLook.Hover), style.TextColor(StyleLook.Focus)));
        // OnNormal sets only a text colour: looks with On take black from it, but the background
        // still comes from Normal.
        Assert.Equal((Board, Color.Black), (style.Background(StyleLook.On), style.TextColor(StyleLook.On | StyleLook.Hover)));
    }

    [Fact]
    public void OneColourTintsAllButMaterials()
    {
        gui.Pass(new(GuiEventKind.Repaint), () =>
        {
            gui.Color = new(0.5f, 1, 1, 0.5f);
            style.Normal.TextColor = Color.Red;
            gui.Label(new(0, 0, 9, 9), new("x"), style);
            gui.Picture(new(0, 0, 9, 9), Icon, material: new());
        });
        // The tint is multiplied in: red times (0.5, 1, 1, 0.5) gives (0.5, 0, 0, 0.5). The
        // picture with a material is recorded in plain white.
        Assert.Equal([new(0.5f, 1, 1, 0.5f), new(0.5f, 0, 0, 0.5f), Color.White], painter.Calls.Select(c => c.Color));
    }

    [Fact]
    public void TheTipIsThatOfTheControlUnderThePointer()
    {
        void Draw()
        {
            gui.Label(new(0, 0, 50, 50), new("a", tip: "first"), style);
            gui.Label(new(50, 0, 50, 50), new("b", tip: "second"), style);
        }
        gui.Pass(new(GuiEventKind.Repaint, new(60, 10)), Draw);
        Assert.Equal("second", gui.Tip);
        // At y 90 the pointer is over neither label, and the tip of the pass before must not
        // linger.
        gui.Pass(new(GuiEventKind.Repaint, new(60, 90)), Draw);
        Assert.Equal("", gui.Tip);
    }

    string Paint(GuiContent content, GuiStyle own)
    {
        // xunit makes a new instance for each case, so the painter holds the calls of this one
        // pass only.
        gui.Pass(new(GuiEventKind.Repaint), () => gui.Label(new(0, 0, 200, 100), content, own));
        return string.Join("; ", painter.Calls);
    }

    [Theory]
    [InlineData("light text with a shadow: dark ground, so red becomes lighter", 0.6f, 1f, true)]
    [InlineData("dark text with a shadow: paper, where red can be read", 0.6f, 0.2f, false)]
    [InlineData("no shadow: paper", 0f, 1f, false)]
    public void WordsCanBeReadOnTheirGround(string what, float shadow, float text, bool lighter)
    {
        style.Shadow = Color.Black.WithAlpha(shadow);
        var shown = style.Readable(Color.Red, new(text, text, text));
        // Besides getting lighter or darker, the colour has to stay a red: its red part is the
        // largest, and green and blue stay equal.
        Assert.True((shown.Light > Color.Red.Light) == lighter && shown.R > shown.G && Math.Abs(shown.G - shown.B) < 0.001f, $"{what}: {shown}");
        Assert.Equal(Color.White, style.Readable(Color.White, Color.White));
        style.Shadow = Color.Clear;
        Assert.True(style.Readable(new(0, 0.63f, 0.91f), Color.Black).Light < 0.33f, "A light word on paper is made darker.");
    }

    /// <summary>
    /// The text itself is darkened first, and its coloured words are then judged against that
    /// darker ink. With a full black shadow the ochre is left as it is.
    /// </summary>
    [Fact]
    public void TextOfMiddleLightIsMadeDarkerWithItsWords()
    {
        Color ochre = new(0.6f, 0.42f, 0.2f), blue = new(0, 0.63f, 0.91f);
        var ink = style.Readable(ochre);
        Assert.InRange(ink.Light, 0.25f, 0.33f);
        Assert.InRange(style.Readable(blue, ink).Light, 0.25f, 0.33f);
        Assert.Equal(Color.White, style.Readable(Color.White));     // it stands on dark ground
        style.Shadow = Color.Black;
        Assert.Equal(ochre, style.Readable(ochre));
    }
}

/*
 * Checks the canvas matrix, the cutting of texts to a width and the reading and writing of colours
 * in _Global and Constant. The constructor makes a Gui with a recording painter the current one;
 * the tests set its matrix, call the helpers and look at where points land. The painter's count of
 * measurements shows whether a cut text was remembered.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class ScreenTests : IDisposable
{
    /// <summary>
    /// Shared by all tests of the class, so the larger FontSize that one of them sets stays for
    /// those that run after it.
    /// </summary>
    private static readonly GuiStyle Style = new() { Padding = new(1, 1, 0, 0) };
    private readonly TestStage stage = new();
    private readonly RecordingPainter painter = new();

    /// <summary>
    /// The field initializers have run by now, so the stage exists before its Gui is replaced.
    /// </summary>
    public ScreenTests() => Gui.Current = new(painter);

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TheLastUnitOfTheCanvasLiesOnTheEdge()
    {
        _Global.setGUIMatrix();
        // The scale is 640/639 across and 960/959 down, which moves the last unit onto the edge
        // itself.
        Assert.Equal(new Vector2(640, 960), Vector2.Transform(new(639, 959), Gui.Current.Matrix));
        Assert.True(_Global.IsFitLogicScreen());
        Assert.Equal(new Vector2(0, 960), _Global.TransCoordFromScrren(Vector2.Zero));
    }

    [Fact]
    public void PicturesKeepTheirProportionsUnderAnyMatrix()
    {
        Gui.Current.Matrix = Matrix3x2.CreateScale(2, 3);
        // The matrix stretches by 2 and 3. With the width kept, the height must shrink to 2/3,
        // since 3 * 2/3 is 2 again.
        Assert.Equal(new Vector2(1, 2 / 3f), _Global.CalcScreenAspectScale(true, false));
        Assert.Equal(Vector2.One, _Global.CalcScreenAspectScale(true, true));
        _Global.MultiplyAspectAdjustMatrix(new(10, 10, 20, 20), true, false);
        Assert.Equal(new Vector2(40, 60), Vector2.Transform(new(20, 20), Gui.Current.Matrix));   // the centre stays
        // The corner lies ten units from the centre: 2 * 10 across and 3 * 2/3 * 10 down, so 20
        // both ways from (40, 60).
        Assert.Equal(new Vector2(60, 80), Vector2.Transform(new(30, 30), Gui.Current.Matrix));
    }

    [Fact]
    public void TurningIsAboutTheCentreAndBeforeTheMatrix()
    {
        Gui.Current.Matrix = Matrix3x2.CreateScale(2, 1);
        _Global.MultiplyRotateScaleMatrix(new(0, 0, 20, 20), 90, new(1, 2));
        // From the centre (10, 10) the point is (10, 0) away. The scale (1, 2) leaves that, the
        // turn makes it (0, 10), so it stands at (10, 20), and the matrix then doubles x to 20.
        var right = Vector2.Transform(new(20, 10), Gui.Current.Matrix);
        Assert.True(Vector2.Distance(new(20, 20), right) < 1e-3, right.ToString());
    }

    /// <summary>Each letter is ten units wide, the padding two.</summary>
    [Theory]
    [InlineData("abcdef", 62, "abcdef")]
    [InlineData("abcdef", 61, "abcde")]
    [InlineData("abcdef", 0, "")]
    [InlineData("ab😀", 35, "ab")]
    public void PlainCuts(string text, float width, string expected) => Assert.Equal(expected, _Global.GUIClipToWidth(Style, text, width));

    /// <summary>
    /// The dots appear where something was cut, the bracket even where it has no room itself. A cut
    /// before a colour tag leaves no half of the tag behind.
    /// </summary>
    [Theory]
    [InlineData("name", 100, "name)")]
    [InlineData("a long name", 100, "a lon..)")]
    [InlineData("a long name", 11, ")")]
    [InlineData("name<color=red>less</color>", 77, "name..)")]
    [InlineData(null, 100, ")")]
    public void MarkedCuts(string? text, float width, string expected) => Assert.Equal(expected, _Global.GUIClipToWidth(Style, text, width, "..", ")"));

    [Fact]
    public void CutTextsAreMeasuredOnce()
    {
        var text = "a long name";
        _Global.GUIClipToWidth(Style, text, 100, "..", ")");
        var measured = painter.Measured;
        for (var i = 0; i < 50; i++) _Global.GUIClipToWidth(Style, text, 100, "..", ")");
        Assert.Equal(measured, painter.Measured);
        // Text, width and marks are the same as before, so a remembered cut must also depend on
        // the style's size.
        Style.FontSize++;
        _Global.GUIClipToWidth(Style, text, 100, "..", ")");
        Assert.True(painter.Measured > measured);
    }

    [Fact]
    public void ColoursFromAndToTexts()
    {
        Assert.Equal(Color.White, _Global.ARGB("0xFFFFFFFF"));
        // Six digits carry no alpha, and it is read as 0, not as opaque.
        Assert.Equal(Color.Red.WithAlpha(0), _Global.ARGB("FF0000"));
        Assert.Equal(Color.White, _Global.ARGB(""));
        Assert.Equal("#ff0010ff", _Global.ColorToString(new(1, 0, 16.5f / 255)));
        // 300 is held at 255, and an alpha of ff is added.
        Assert.Equal("#05c8ffff", Constant.ColorValue.ToHTMLHexString(5, 200, 300));
        Assert.Equal(Color.Red, Constant.ColorValue.FromHTMLHexString("#ff0000"));
    }
}

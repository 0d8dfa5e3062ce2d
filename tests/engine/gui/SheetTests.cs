/*
 * Draws a small sheet of labels, buttons, a slider and pictures with the real SkiaPainter and
 * compares it with stored pictures. Frame wraps one repaint of Draw between the painter's Begin
 * and End, and the painter and the gui are kept from frame to frame. Another test compares the raw
 * pixels of two matrices.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Engine.Tests;

/// <summary>A small sheet with each kind of drawing, compared with its picture.</summary>
public sealed class SheetTests : IDisposable
{
    readonly SkiaPainter painter = new();
    readonly Gui gui;

    public SheetTests() => gui = new(painter);

    public void Dispose() => painter.Dispose();

    void Draw()
    {
        var skin = gui.Skin;
        gui.Label(new(5, 5, 310, 310), new(), skin.Box);
        gui.Label(new(20, 15, 280, 50), new("Level 7"), skin.Title);
        gui.Label(new(20, 65, 280, 80), new("A <b>bold</b> and <color=#8a1f1f>red</color> text that wraps in its rectangle, kerned: AVATAR To."), skin.Label);
        gui.Paint(new(20, 145, 130, 56), new("Build"), skin.Button, StyleLook.Normal);
        gui.Paint(new(165, 145, 130, 56), new("Build"), skin.Button, StyleLook.Active);
        // The toggle reaches beyond its group on the four sides, so the picture shows whether
        // clipping works.
        gui.BeginGroup(new(20, 210, 100, 40));
        gui.Label(new(-10, -10, 130, 56), new("Cut"), skin.Toggle);
        gui.EndGroup();
        var whole = gui.Matrix;
        // The turn is multiplied from the left, so it acts first, in the gui's own units, and the
        // matrix of the pass follows. That one is put back afterwards for the controls below.
        gui.Matrix = Matrix3x2.CreateRotation(-0.15f, new(230, 240)) * whole;
        gui.Label(new(170, 215, 120, 50), new("Turned"), skin.Button);
        gui.Matrix = whole;
        // The colour stays in force until it is set again, so it dims the whole slider.
        gui.Color = new(1, 1, 1, 0.5f);
        gui.Slider("slider", new(20, 265, 130, 40), 3, 0, 4, skin.Slider, skin.Thumb);
        gui.Color = new(0.3f, 0.3f, 0.3f);
        gui.Picture(new(170, 275, 64, 24), skin.Button.Normal.Background!, new(0, 0, 1, 0.5f));
    }

    void Frame(SKCanvas canvas)
    {
        painter.Begin(canvas);
        gui.Repaint(Vector2.Zero, Draw);
        painter.End();
    }

    [Theory]
    [InlineData("sheet", 1)]
    [InlineData("sheet-large", 1.4f)]
    public void TheSheetLooksAsItDid(string name, float density)
    {
        Golden.NeedFonts();
        // The sheet is 320 units wide, which takes 448 pixels at a density of 1.4; the canvas is
        // scaled to match.
        var side = (int)(320 * density);
        // The second frame takes its pictures ready-made: nothing of that may be seen.
        for (var frame = 0; frame < 2; frame++)
            Assert.Null(Golden.Check(name, side, side, canvas =>
            {
                canvas.Scale(density);
                Frame(canvas);
            }));
    }

    [Fact]
    public void TheStandardMatrixMovesNothingThatStandsUpright()
    {
        // It stretches 639 units over 640 pixels: drawn as told, each picture would be scaled and blurred.
        byte[] Pixels(Matrix3x2 matrix)
        {
            using var bitmap = new SKBitmap(320, 320);
            using var canvas = new SKCanvas(bitmap);
            painter.Begin(canvas);
            gui.Repaint(Vector2.Zero, () =>
            {
                gui.Matrix = matrix;
                gui.Label(new(5, 5, 310, 310), new(), gui.Skin.Box);
                gui.Label(new(200, 245, 110, 56), new("Build"), gui.Skin.Button);
            });
            painter.End();
            return bitmap.Bytes;
        }
        // The shifts stay below half a pixel, so edges can settle on the same pixels: the box's
        // right edge at 315 would go to about 315.49.
        Assert.Equal(Pixels(Matrix3x2.Identity), Pixels(Matrix3x2.CreateScale(640 / 639f, 960 / 959f)));
    }
}

/*
 * Draws with a SkiaPainter into a bitmap of 200 by 200 and judges the result by its pixels, mostly
 * by counting or probing the green and red halves of a small atlas. The painter, canvas and bitmap
 * are shared by the steps of a test, so each drawing clears the canvas first, then goes through
 * Begin, the matrix if there is one, the painting and End, before pixels are read. Pictures that
 * are slow or never ready stand in for textures still being made. What is compared is mostly a
 * tolerance, since smoothed edges differ slightly.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Engine.Tests;

public sealed class SkiaPainterTests : IDisposable
{
    /// <summary>Green on the left half, red on the right.</summary>
    readonly DrawnPicture atlas = new(64, 32, canvas =>
    {
        canvas.Clear(SKColors.Red);
        using var green = new SKPaint { Color = SKColors.Lime };
        canvas.DrawRect(0, 0, 32, 32, green);
    });
    readonly SkiaPainter painter = new();
    readonly SKBitmap bitmap = new(200, 200);
    readonly SKCanvas canvas;

    /// <summary>
    /// The canvas is made here because a field initialiser cannot refer to another instance field.
    /// </summary>
    public SkiaPainterTests() => canvas = new(bitmap);

    public void Dispose()
    {
        // What uses something goes before what it uses: the painter before the atlas, and the
        // canvas before its bitmap.
        painter.Dispose();
        canvas.Dispose();
        bitmap.Dispose();
        atlas.Dispose();
    }

    (int Green, int Red) Draw(RectF to, RectF part, float turn = 0, RectOffset border = default, Material? material = null, Color? tint = null)
    {
        canvas.Clear();
        painter.Begin(canvas);
        painter.Matrix = Matrix3x2.CreateRotation(turn);
        painter.Picture(to, atlas, part, border, tint ?? Color.White, material);
        painter.End();
        int green = 0, red = 0;
        foreach (var pixel in bitmap.Pixels)
        {
            // The low threshold also counts faint pixels, so a slight shine of the wrong colour is
            // noticed. A pixel that mixes both colours counts for both.
            if (pixel.Green > 3) green++;
            if (pixel.Red > 3) red++;
        }
        return (green, red);
    }

    /// <summary>It takes long to make for any other size.</summary>
    sealed class MadeOnce : ITexture
    {
        readonly Patch patch = new(SKColors.Red);
        public Vector2 Size => patch.Size;
        public SKImage Image(float density) => patch.Image(density);
        /// <summary>
        /// Asking does not start anything here, so at any density but 1 the picture stays unready
        /// for good.
        /// </summary>
        public bool Ask(float density) => Has(density);
        public bool Has(float density) => density == 1;
    }

    [Fact]
    public void WhileAWindowGrowsPicturesStayAsTheyWere()
    {
        // With no time to wait, the painter cannot have the picture made at 1.5 or 2 and has to go
        // on with the one for density 1.
        painter.Wait.Most = 0;
        var picture = new MadeOnce();
        foreach (var density in (float[])[1, 1.5f, 2])
        {
            canvas.Clear();
            canvas.SetMatrix(SKMatrix.CreateScale(density, density));
            painter.Begin(canvas);
            painter.Picture(new(0, 0, 100, 100), picture, new(0, 0, 1, 1), default, Color.White, null);
            painter.End();
            // The point lies near the right edge, at 95, 142 and 190 pixels, so a picture that
            // kept its old size on the screen would miss it.
            Assert.Equal(SKColors.Red, bitmap.GetPixel((int)(95 * density), 50));
        }
    }

    [Theory]
    [InlineData(100, 40, 1, 40)]
    [InlineData(40, 100, 1, 40)]
    [InlineData(100, 40, 0.8f, 32)]      // an overlay's units are narrower, so these are 40 pixels, too
    public void ACoinStaysRoundInAWidePlace(float width, float height, float slim, float drawn)
    {
        using var coin = new DrawnPicture(64, 64, canvas => canvas.Clear(SKColors.Red)) { IsRound = true };
        canvas.Clear();
        painter.Begin(canvas);
        // With slim at 0.8 a unit is 1.25 pixels wide. The place is then 125 by 40 pixels, and the
        // coin must fill 40 by 40, which is 32 units across.
        painter.Matrix = Matrix3x2.CreateScale(1 / slim, 1);
        painter.Picture(new(10, 10, width, height), coin, new(0, 0, 1, 1), default, Color.White, null);
        painter.End();
        var red = Enumerable.Range(0, 200 * 200).Where(i => bitmap.GetPixel(i % 200, i / 200).Red > 128).ToList();
        var side = drawn / slim;
        // The first and last red pixel both belong to the coin, hence the added one.
        Assert.Equal((side, side), (red.Max(i => i % 200) - red.Min(i => i % 200) + 1, red.Max(i => i / 200) - red.Min(i => i / 200) + 1));
        Assert.Equal((10 + width / 2) / slim, (red.Max(i => i % 200) + red.Min(i => i % 200) + 1) / 2f, 1f);
    }

    [Theory]
    [InlineData(32, 32, 0, 0)]
    [InlineData(111, 77, 0, 0)]
    [InlineData(9, 7, 0, 0)]
    [InlineData(90, 80, 0, 8)]
    [InlineData(100, 90, 0.2f, 0)]
    [InlineData(100, 90, 0.2f, 8)]
    public void NeighboursInAnAtlasDoNotShineIn(float width, float height, float turn, float border)
    {
        for (var frame = 0; frame < 3; frame++)   // drawn directly, then ready-made
        {
            // The part is the green half, so a red pixel can only come from smoothing across the
            // border inside the atlas.
            var (green, red) = Draw(new(60, 10, width, height), new(0, 0, 0.5f, 1), turn, new(border, border, border, border));
            Assert.Equal(0, red);
            // The area must be filled as well, or leaving out the edge would pass. For 32 by 32
            // that allows 1024 to 1085 pixels; a turned picture may lose a little at its slanted
            // edges.
            Assert.InRange(green, width * height * (turn == 0 ? 1 : 0.97f), width * height * 1.06f);
        }
    }

    /// <summary>A bar that has just begun: its middle is squeezed from side to side, but its upper edge stays sharp.</summary>
    [Fact]
    public void AShortBarKeepsItsEdge()
    {
        using var bar = new DrawnPicture(200, 22, canvas =>
        {
            canvas.Clear(SKColors.Red);
            using var edge = new SKPaint { Color = SKColors.Lime };
            canvas.DrawRect(0, 0, 200, 4, edge);
        });
        painter.Begin(canvas);
        // The ends keep their 12 units, so the middle is squeezed from 176 to 20. The height
        // doubles without a border, which makes the green edge 8 high, from 10 to 18: one probe
        // lies within it and one below.
        painter.Picture(new(10, 10, 44, 44), bar, new(0, 0, 1, 1), new(12, 12, 0, 0), Color.White, null);
        painter.End();
        Assert.Equal((SKColors.Lime, SKColors.Red), (bitmap.GetPixel(32, 12), bitmap.GetPixel(32, 24)));
    }

    /// <summary>Two pictures side by side, the right one mirrored, in a mesh: they look as they do triangle by triangle, and show no joint.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.3f)]
    public void WholePicturesInAMeshLookLikeTheirTriangles(float turn)
    {
        Vector2[] points = [
            new(60, 10), new(60, 90), new(100, 10), new(60, 90), new(100, 90), new(100, 10),
            new(100, 10), new(100, 90), new(140, 10), new(100, 90), new(140, 90), new(140, 10)];
        // The second half runs from 1 at the joint to 0 at its far side, so red meets red at 100
        // and a gap would stand out.
        Vector2[] parts = [new(0, 0), new(0, 1), new(1, 0), new(0, 1), new(1, 1), new(1, 0), new(1, 0), new(1, 1), new(0, 0), new(1, 1), new(0, 1), new(0, 0)];
        using Mesh whole = new(points, parts), single = new(points, parts, [.. points.Select(_ => Color.White)]);
        SKColor[][] seen = [.. new[] { whole, single }.Select(mesh =>
        {
            canvas.Clear();
            painter.Begin(canvas);
            painter.Matrix = Matrix3x2.CreateRotation(turn, new(100, 50));
            painter.Triangles(mesh, atlas, new(1, 0.5f, 1));
            painter.End();
            return bitmap.Pixels;
        })];
        Assert.Equal((true, false), (whole.Sheets != null, single.Sheets != null));
        // The first point is the centre of the turn and lies on the joint, so it is pure red at
        // either angle. The second lies in the left green part, halved by the tint.
        Assert.Equal((new SKColor(255, 0, 0), new SKColor(0, 128, 0)), (seen[0][50 * 200 + 100], seen[0][50 * 200 + 70]));
        // Edges may be smoothed differently, so up to 200 of the 40000 pixels may differ clearly.
        Assert.InRange(seen[0].Zip(seen[1]).Count(p => Math.Abs(p.First.Red - p.Second.Red) + Math.Abs(p.First.Green - p.Second.Green) > 40), 0, 200);
    }

    /// <summary>A small one is filled, a large one copied: nobody sees which.</summary>
    [Theory]
    [InlineData(255, 1, 1, 1, 1)]
    [InlineData(255, 1, 1, 1, 0.4f)]
    [InlineData(128, 0.5f, 1, 0.2f, 0.6f)]
    public void SheetsOfOneColourLookAlike(byte alpha, float r, float g, float b, float a)
    {
        SKColor[] seen = [.. new[] { 16, 100 }.Select(size =>
        {
            using var sheet = new DrawnPicture(size, size, c => c.Clear(new(200, 120, 250, alpha)));
            // On white the sheet's alpha shows in the colour, too; on an empty canvas a wrong
            // blend could hide in the alpha, which is not compared.
            canvas.Clear(SKColors.White);
            painter.Begin(canvas);
            painter.Picture(new(0, 0, 100, 100), sheet, new(0, 0, 1, 1), default, new(r, g, b, a), null);
            painter.End();
            return bitmap.GetPixel(50, 50);
        })];
        Assert.InRange(seen[0].Red - seen[1].Red, -2, 2);
        Assert.InRange(seen[0].Green - seen[1].Green, -2, 2);
        Assert.InRange(seen[0].Blue - seen[1].Blue, -2, 2);
    }

    [Fact]
    public void MaterialsMoveMaskAndFill()
    {
        var whole = new RectF(0, 0, 1, 1);
        var to = new RectF(10, 10, 64, 32);
        // The place has 64 * 32 = 2048 pixels, so a plain material gives 1024 of each colour. The
        // pairs below are green first, then red.
        Assert.Equal((1024, 1024), Draw(to, whole, material: new()));
        Assert.Equal((1024, 0), Draw(to, whole, material: new() { Look = MaterialLook.Bar, Amount = 0.5f }));
        // The pie grows with the angle in Amount: half a turn uncovers the left half, nothing
        // shows at zero, and a full turn shows everything.
        Assert.Equal((1024, 0), Draw(to, whole, material: new() { Look = MaterialLook.Pie, Amount = MathF.PI }));
        Assert.Equal((0, 0), Draw(to, whole, material: new() { Look = MaterialLook.Pie }));
        Assert.Equal((1024, 1024), Draw(to, whole, material: new() { Look = MaterialLook.Pie, Amount = MathF.Tau }));
        var threeQuarters = new Material { Look = MaterialLook.Pie, Amount = MathF.PI * 1.5f };
        // The mask belongs to the picture and not to the place. A part cut from the missing
        // quarter therefore shows nothing, while one from an uncovered quarter fills all 2048
        // pixels.
        Assert.Equal((0, 0), Draw(to, new(0.5f, 0, 0.5f, 0.5f), material: threeQuarters));
        Assert.Equal(2048, Draw(to, new(0.5f, 0.5f, 0.5f, 0.5f), material: threeQuarters).Red);
        // Repeating by 0.5 stretches the green half over the whole place, and the offset below
        // moves on to the red half. The 64 pixels allowed are two columns.
        Assert.InRange(Draw(to, whole, material: new() { Repeat = new(0.5f, 1) }).Red, 0, 64);   // smooth at its ends
        Assert.InRange(Draw(to, whole, material: new() { Repeat = new(0.5f, 1), Offset = new(0.5f, 0) }).Green, 0, 64);
        // A colour without red turns the right half black, which counts for neither side.
        Assert.Equal((1024, 0), Draw(to, whole, material: new() { Color = new(0, 1, 1) }));
        Assert.Equal((0, 0), Draw(to, whole, material: new() { Look = MaterialLook.Glow, Amount = 0 }));
    }

    sealed class SlowPicture(ITexture of) : ITexture
    {
        public bool Ready;
        public Vector2 Size => of.Size;
        /// <summary>
        /// The test decides when the picture is ready, while Image delivers it at once whenever the
        /// painter insists.
        /// </summary>
        public bool Ask(float density) => Ready;
        public SKImage Image(float density) => of.Image(density);
    }

    [Fact]
    public void AFrameDoesNotWaitForPicturesBeyondItsPatience()
    {
        var slow = new SlowPicture(atlas);
        // The picture is not ready yet, but with the usual patience the painter has it made within
        // the frame. With none left it draws nothing, and draws again once Ask says yes.
        Assert.True(Seen());
        painter.Wait.Most = 0;
        Assert.False(Seen());
        slow.Ready = true;
        Assert.True(Seen());

        bool Seen()
        {
            canvas.Clear();
            painter.Begin(canvas);
            painter.Picture(new(0, 0, 64, 32), slow, new(0, 0, 1, 1), default, Color.White, null);
            painter.End();
            return bitmap.GetPixel(10, 10).Alpha > 0;
        }
    }

    [Theory]
    [InlineData(255, 16 * 32)]       // all points come from 16 units further right
    [InlineData(0, 48 * 32)]         // 16 units further left
    [InlineData(255, 32 * 32, 0)]    // but not where it is still
    public void RipplesPushThePicture(byte red, int green, byte where = 255)
    {
        using var waves = new DrawnPicture(8, 8, c => c.Clear(new(red, 128, 0)));
        using var mask = new DrawnPicture(8, 8, c => c.Clear(new(255, 255, 255, where)));
        var drawn = Draw(new(10, 10, 64, 32), new(0, 0, 1, 1), material: new() { Ripple = new() { Picture = waves, Where = mask, Strength = 16 } });
        // Full red fetches each point from 16 units to the right, so green remains in 32 - 16 = 16
        // columns; zero red leaves 48. The tolerance is one column.
        Assert.InRange(drawn.Green, green - 32, green + 32);
        // The other pixels must be red, so points fetched from beyond the picture's edge may not
        // stay empty.
        Assert.InRange(drawn.Red, 64 * 32 - green - 32, 64 * 32 - green + 32);
    }

    [Theory]
    [InlineData(1, 1, 10, 20, true)]
    [InlineData(-1, 1, 10, 20, false)]
    [InlineData(1, -1, 10, 20, true)]
    [InlineData(-1, -1, 10, 20, false)]
    public void MirroredPicturesLieInTheirPlace(int across, int down, float left, float top, bool greenLeft)
    {
        for (var frame = 0; frame < 2; frame++)
        {
            canvas.Clear();
            painter.Begin(canvas);
            // The mirroring is about the centre of the place, so the area stays the same and just
            // the colours change sides. Turning it upside down leaves them where they are, as both
            // halves run from top to bottom.
            painter.Matrix = Matrix3x2.CreateScale(across, down, new(left + 32, top + 16));
            painter.PushClip(new(left, top, 64, 32));
            painter.Picture(new(left, top, 64, 32), atlas, new(0, 0, 1, 1), default, Color.White, null);
            painter.PopClip();
            painter.End();
            // The first and last pixel inside and the first one beyond are probed, so a shift by a
            // single pixel fails.
            Assert.Equal(greenLeft ? SKColors.Lime : SKColors.Red, bitmap.GetPixel((int)left, (int)top));
            Assert.Equal(greenLeft ? SKColors.Red : SKColors.Lime, bitmap.GetPixel((int)left + 63, (int)top + 31));
            Assert.Equal(SKColors.Empty, bitmap.GetPixel((int)left + 64, (int)top));
        }
    }

    /// <summary>The game's matrix stretches by one part in 640, which the painter leaves out; so it does for the half that is mirrored.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void AMirroredHalfStaysAtTheHeightOfTheOther(int across)
    {
        canvas.Clear();
        painter.Begin(canvas);
        // With the stretch, 1000 would land at 1001.6 - 980 = 21.6. Left out, it lands on row 20,
        // which must be the first one painted whether mirrored or not.
        painter.Matrix = new(across * 1.0016f, 0, 0, 1.0016f, 40, -980);
        painter.Picture(new(-32, 1000, 64, 32), atlas, new(0, 0, 1, 1), default, Color.White, null);
        painter.End();
        Assert.Equal(SKColors.Empty, bitmap.GetPixel(40, 19));
        Assert.NotEqual(SKColors.Empty, bitmap.GetPixel(40, 20));
    }

    [Fact]
    public void TintsMultiply()
    {
        // Green times red is black, so only the right half still counts; without alpha nothing
        // does.
        Assert.Equal((0, 1024), Draw(new(0, 0, 64, 32), new(0, 0, 1, 1), tint: Color.Red));
        Assert.Equal((0, 0), Draw(new(0, 0, 64, 32), new(0, 0, 1, 1), tint: Color.White.WithAlpha(0)));
    }

    [Fact]
    public void LettersKeepTheirProportionsWhereAUnitIsWiderThanHigh()
    {
        var style = new GuiStyle { FontSize = 20 };
        int Width(float across)
        {
            canvas.Clear();
            painter.Begin(canvas);
            painter.Matrix = Matrix3x2.CreateScale(across, 1);
            // The place is divided by the stretch to stay 190 pixels wide, so that both runs have
            // equal room.
            painter.Text(new(0, 0, 190 / across, 40), "Highmarch", style, Color.White);
            // Measure answers in units of the current matrix, so it is asked before End and
            // multiplied back into pixels.
            var measured = painter.Measure("Highmarch", style).X * across;
            painter.End();
            var columns = Enumerable.Range(0, 200).Where(x => Enumerable.Range(0, 60).Any(y => bitmap.GetPixel(x, y).Alpha > 60)).ToArray();
            Assert.InRange(measured, columns[^1] - 4, columns[^1] + 6);
            return columns[^1] - columns[0];
        }
        // The letters must take the same number of pixels although a unit is 1.185 times as wide.
        Assert.InRange(Width(1.185f), Width(1) - 1, Width(1) + 1);
    }

    /// <summary>Whatever was painted last, a text is measured where it will stand, and a click meets the letter that is seen.</summary>
    [Theory]
    [InlineData(Align.MiddleLeft)]
    [InlineData(Align.MiddleCenter)]
    [InlineData(Align.MiddleRight)]
    public void ATextIsMeasuredAndTouchedUnderTheMatrixOfTheGui(Align align)
    {
        var (gui, style, field) = (new Gui(painter), new GuiStyle { FontSize = 20, Alignment = align }, new RectF(30, 10, 150, 40));
        var plain = gui.Painter.Measure("421, 388", style).X;
        gui.Matrix = Matrix3x2.CreateScale(1.185f, 1);
        // No frame has begun: setting the matrix of the Gui has to be enough for its painter to
        // measure by it.
        Assert.Equal(plain, gui.Painter.Measure("421, 388", style).X * 1.185f, 0.1f);
        // The text has eight letters and so nine places for the caret. Each must lead back to its
        // own index when touched 5 units further down.
        for (var i = 0; i <= 8; i++) Assert.Equal(i, gui.Painter.Letter(field, "421, 388", style, gui.Painter.Caret(field, "421, 388", style, i) + new Vector2(0, 5)));
        var (start, end) = (gui.Painter.Caret(field, "421, 388", style, 0).X, gui.Painter.Caret(field, "421, 388", style, 8).X);
        var free = field.Width - (end - start);
        // The remainder by 3 gives 0 for left, 1 for centre and 2 for right, so none, half or all
        // of the free width lies before the text.
        Assert.Equal(field.X + free * ((int)align % 3) / 2, start, 1f);
        gui.Matrix = Matrix3x2.Identity;
        Assert.Equal(plain, gui.Painter.Measure("421, 388", style).X);
    }
}

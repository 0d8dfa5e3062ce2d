/*
 * Draws sprites, lines, captions and ground through a camera that looks straight down, and reads
 * the colours back from a surface of 640 by 960. The constructor adds the camera, Draw clears to
 * black and steps the stage by a hundredth of a second, and At reads the pixel over a point of the
 * ground, so black stands for nothing drawn. Some tests compare whole frames byte by byte instead,
 * and one counts the memory that frames allocate.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Engine.Tests;

public sealed class DrawingTests : StageTest, IDisposable
{
    readonly SKSurface surface = SKSurface.Create(new SKImageInfo(640, 960, SKColorType.Bgra8888, SKAlphaType.Premul));

    public DrawingTests()
    {
        var camera = new SceneObject("camera") { LocalPosition = new(0, 30, 0), LocalAngles = new(90, 0, 0) }.Add<Camera>();
        camera.Size = 7.5f;   // 64 canvas units are one unit
    }

    /// <summary>
    /// The origin lies in the middle and z runs up the picture: At(-1, 0) reads pixel (256, 480).
    /// This holds for the straight view alone; the test that tilts the camera asks the camera for
    /// the pixel.
    /// </summary>
    SKColor At(float x, float z)
    {
        using var image = surface.Snapshot();
        using var pixels = image.PeekPixels();
        return pixels.GetPixelColor((int)(320 + x * 64), (int)(480 - z * 64));
    }

    void Draw()
    {
        surface.Canvas.Clear(SKColors.Black);
        stage.Step(0.01f, surface.Canvas);
    }

    byte[] Drawn()
    {
        Draw();
        using var image = surface.Snapshot();
        using var pixels = image.PeekPixels();
        // Copied, because the span points into pixels that are released on return.
        return pixels.GetPixelSpan().ToArray();
    }

    [Fact]
    public void MaterialsTintGlowFillMoveAndRepeat()
    {
        var sprite = new SceneObject("it").Add<Sprite>();
        (sprite.Picture, sprite.Size, sprite.Color) = (new Halves(), new(4, 4), new(1, 0.5f, 1));
        Draw();
        // The sprite's colour multiplies the picture's: red stays 200 × 1, green becomes 200 × 0.5
        // = 100.
        Assert.Equal((new SKColor(200, 0, 0), new SKColor(0, 100, 0)), (At(-1, 0), At(1, 0)));
        sprite.Material = new() { Look = MaterialLook.Glow, Amount = 0.5f };   // at rest it changes nothing
        Draw();
        Assert.Equal(new SKColor(200, 0, 0), At(-1, 0));
        sprite.Material.Amount = 0.6f;
        Draw();
        // The range lies around 200 × 0.6 / 0.5 = 240, with 0.5 as the amount that changes
        // nothing.
        Assert.InRange(At(-1, 0).Red, 235, 245);
        sprite.Material = new() { Look = MaterialLook.Bar, Amount = 0.25f };
        Draw();
        // A quarter of the width of 4 is one unit, so the bar ends at -1.
        Assert.Equal((new SKColor(200, 0, 0), SKColors.Black), (At(-1.5f, 0), At(-0.5f, 0)));
        sprite.Material = new() { Offset = new(0.5f, 0) };
        Draw();
        // An offset of half a picture makes the two halves change places.
        Assert.Equal((new SKColor(0, 100, 0), new SKColor(200, 0, 0)), (At(-1, 0), At(1, 0)));
        sprite.Material = new() { Repeat = new(2, 1) };
        Draw();
        // Two copies share the 4 units, so each half is one unit wide.
        Assert.Equal((new SKColor(200, 0, 0), new SKColor(0, 100, 0), new SKColor(200, 0, 0), new SKColor(0, 100, 0)), (At(-1.5f, 0), At(-0.5f, 0), At(0.5f, 0), At(1.5f, 0)));
        sprite.Material = new() { Mask = new Halves(true) };
        Draw();
        Assert.Equal((new SKColor(200, 0, 0), SKColors.Black), (At(-1, 0), At(1, 0)));
        (sprite.Material, sprite.Object.Alpha) = (null, 0.5f);
        Draw();
        // Half of 200 over black, with one to spare for rounding.
        Assert.InRange(At(-1, 0).Red, 99, 101);
        sprite.Object.LocalScale = new(-1, 1, 1);
        sprite.Object.Alpha = 1;
        Draw();
        Assert.Equal(new SKColor(0, 100, 0), At(-1, 0));
    }

    /// <summary>Red on the left, green (or nothing) on the right.</summary>
    sealed class Halves(bool cut = false) : ITexture
    {
        readonly SKImage image = Make(cut);
        public Vector2 Size => new(64, 64);
        public SKImage Image(float density) => image;

        static SKImage Make(bool cut)
        {
            using var surface = SKSurface.Create(new SKImageInfo(64, 64, SKColorType.Bgra8888, SKAlphaType.Premul));
            surface.Canvas.Clear(new(200, 0, 0));
            // Clear keeps to the clip, so the left half stays red.
            surface.Canvas.ClipRect(new(32, 0, 64, 64));
            surface.Canvas.Clear(cut ? SKColors.Transparent : new(0, 200, 0));
            return surface.Snapshot();
        }
    }

    /// <summary>Of a large picture only the parts are drawn where something shows. A breath of black all over it has it drawn as a whole.</summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(-1.37f, 0)]
    [InlineData(1.37f, 33)]
    public void PartsOfALargePictureLookLikeTheWhole(float scale, float turn)
    {
        // The uneven place, sizes and turn put the picture's points between those of the canvas,
        // where a part drawn slightly off would show.
        var sprite = new SceneObject("guards") { LocalPosition = new(0.173f, 0, 0.061f), LocalAngles = new(0, turn, 0), LocalScale = new(scale, 1, 1) }.Add<Sprite>();
        sprite.Size = new(9, 14);
        // One step per byte is allowed, since the breath of black may itself shift a value that
        // far.
        Assert.Equal(Shown(false), Shown(true), (parts, whole) => Math.Abs(parts - whole) <= 1);

        byte[] Shown(bool full)
        {
            // Has to live until the frame is drawn; the next call gives the sprite a new picture
            // before it draws again.
            using var sheet = new DrawnPicture(500, 800, canvas =>
            {
                if (full) canvas.Clear(SKColors.Black.WithAlpha(1));
                using var paint = new SKPaint { IsAntialias = true, Color = SKColors.Gold };
                // The first two circles nearly touch, with centres 49 apart and radii that add up
                // to 45.5, and two others are cut off by the picture's edge.
                foreach (var (x, y, radius) in ((float, float, float)[])[(60, 90, 25.5f), (100, 118, 20), (499, 400, 30), (250, 640, 60.3f), (0, 799, 3)])
                    canvas.DrawCircle(x, y, radius, paint);
            });
            sprite.Picture = sheet;
            Draw();
            using var image = surface.Snapshot();
            using var pixels = image.PeekPixels();
            return pixels.GetPixelSpan().ToArray();
        }
    }

    [Fact]
    public void ALineLeadsFromPointToPointInTwoColours()
    {
        var line = new SceneObject("march").Add<Line>();
        (line.Width, line.Color, line.Passed) = (0.5f, Color.Red, Color.White);
        line.Span(new(-4, 0, -1), new(4, 0, 1));
        line.Progress = 0.5f;
        Draw();
        // The line follows z = x / 4, so the first two points lie on its passed and its coming
        // half, and the third 1.5 units below it.
        Assert.Equal((SKColors.White, SKColors.Red, SKColors.Black), (At(-3, -0.75f), At(3, 0.75f), At(3, -0.75f)));
    }

    /// <summary>Marches come from hundreds of tiles away, far behind the tilted camera.</summary>
    [Fact]
    public void ALineFromBehindTheCameraStillShowsWhereItArrives()
    {
        var camera = stage.Find("camera")!.Get<Camera>()!;
        (camera.Flat, camera.Tilt) = (false, new(new(-48.6f, 19, -47), new(35, 45, 0), 9));
        var line = new SceneObject("march").Add<Line>();
        (line.Width, line.Picture) = (1, new NamedPicture("dash", 20, 20));
        line.Span(new(-900, 0, -500), new(0, 0, 0));
        Draw();
        // This point is on the line, as 900 / 500 = 1.8, about two units before its end.
        var before = camera.Seen.ToCanvas(new(-1.8f, 0, -1));
        using var image = surface.Snapshot();
        using var pixels = image.PeekPixels();
        Assert.Equal(SKColors.SaddleBrown, pixels.GetPixelColor((int)before.X, (int)before.Y));
        // With one end behind the camera the bounds must still meet the canvas, or the line could
        // be taken for out of sight.
        Assert.True(camera.Bounds(line.Object)!.Value.Overlaps(new(0, 0, 640, 960)));
    }

    [Fact]
    public void ACaptionStandsWhereItsAlignmentPutsIt()
    {
        var caption = new SceneObject("name").Add<Caption>();
        (caption.Text, caption.FontSize, caption.Align) = ("HHHH", 100, Align.MiddleLeft);
        Draw();
        var area = caption.Area;
        Assert.Equal(0, area.X);
        Assert.InRange(area.Width, 2, 4);
        // A hundred points across the middle of the text must meet a letter somewhere, and a
        // hundred over the two units left of it none.
        Assert.Contains(SKColors.White, Enumerable.Range(0, 100).Select(i => At(i * area.Width / 100, 0)));
        Assert.DoesNotContain(SKColors.White, Enumerable.Range(1, 100).Select(i => At(-i / 50f, 0)));
    }

    [Fact]
    public void TheGroundRepeatsItsPictureAndEndsInMist()
    {
        var ground = new SceneObject("ground") { LocalPosition = new(-3, 0, 3) }.Add<Ground>();
        (ground.Field, ground.Across, ground.Mist, ground.MistColor) = (new(0, 0, 6, 6), 2, 2, Color.White);
        ground.Picture = new Halves();
        Draw();
        SKColor red = new(200, 0, 0), green = new(0, 200, 0);
        // From the field's edge at -3 the picture repeats every 2 units, red in the first and
        // green in the second: 1.5 is red again and 2.5 green.
        Assert.Equal((red, green, red, green), (At(-2.5f, 2.5f), At(-1.5f, 2.5f), At(1.5f, -2.5f), At(2.5f, 0)));
        Assert.Equal((SKColors.White, SKColors.White, SKColors.White), (At(0, 5.2f), At(4.9f, -5.2f), At(0, -5.2f)));   // a corner too
        // Neither half of the picture has any blue, so blue tells how much white mist lies over
        // it, here 0.2 and then 1 unit beyond the edge.
        Assert.InRange(At(0.5f, 3.2f).Blue, 40, 70);
        Assert.InRange(At(0.5f, 4).Blue, 130, 160);
        ground.Object.Active = false;
        for (var frame = 0; frame < 2; frame++) Draw();       // what it keeps for the next look is given back
        Assert.Equal(SKColors.Black, At(-2.5f, 2.5f));
        ground.Object.Active = true;
        // Shown again after its kept things were given back, the ground has to make them anew and
        // look the same.
        Draw();
        Assert.Equal((red, green), (At(-2.5f, 2.5f), At(-1.5f, 2.5f)));
        ground.Object.Destroy();
        Draw();
        Assert.Equal(SKColors.Black, At(0, 0));
    }

    /// <summary>Level and upright ones, and slanted ones: where all is in sight they are reckoned, beside the mist Skia draws them.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    [InlineData(45)]
    public void LinesBetweenTilesLookAlikeHoweverTheyAreDrawn(float turn)
    {
        var ground = new SceneObject("ground") { LocalPosition = new(-30, 0, 30), LocalAngles = new(0, turn, 0) }.Add<Ground>();
        (ground.Across, ground.Mist, ground.MistColor) = (2, 100, Color.Clear);
        (ground.Picture, ground.Border) = (new Halves(), new(new(1, 0.9f, 0.8f, 0.5f), 1.7f));
        ground.Field = new(-100, -100, 200, 200);
        var reckoned = Drawn();
        // The field now lies far from what is in view, which is thus drawn the other way. The mist
        // is clear, so the look should stay.
        ground.Field = new(-100, -100, -99, -99);
        var drawn = Drawn();
        ground.Border = default;
        // Without borders the frame must differ plainly, or two frames that both lack lines would
        // pass as alike.
        Assert.True(Unlike(reckoned, Drawn(), 60) > 10_000);

        static int Unlike(byte[] one, byte[] other, int far) => one.Zip(other).Count(pair => Math.Abs(pair.First - pair.Second) > far);
        // Counts bytes, four to a pixel, so 100 of about 2.4 million may be further off than 20.
        Assert.InRange(Unlike(reckoned, drawn, 20), 0, 100);     // Skia rounds a few points more coarsely
    }

    [Fact]
    public void AnUnchangedFrameAllocatesNothing()
    {
        for (var i = 0; i < 50; i++)
        {
            var it = new SceneObject("it") { LocalPosition = new(i * 0.1f, 0, 0) };
            it.Add<Sprite>().Picture = new Patch(SKColors.Red);
            it.Add<Caption>().Text = "name " + i;
            it.Add<Line>().Picture = new Patch(SKColors.Blue);
            it.Add<Journal>();
            it.Add<Window>();
        }
        // Lines collected by the journals would count as allocations too.
        Journal.Lines.Value = null!;
        stage.Gui = new(new SkiaPainter());
        // The first frames may compile code and fill what is kept between frames, so they are not
        // counted.
        for (var i = 0; i < 200; i++) stage.Step(0.01f, surface.Canvas);
        Assert.Equal(0, Enumerable.Range(0, 5).Select(_ => TenFrames()).ToArray().Min());     // the runtime itself may allocate once

        long TenFrames()
        {
            // Both readings are taken in here, so what the query around the five runs allocates is
            // left out.
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < 10; i++) stage.Step(0.01f, surface.Canvas);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    private sealed class Window : Component
    {
        protected override void OnGui() => Gui.Current.Label(new(0, 0, 90, 20), content, style);

        /// <summary>
        /// Kept in fields, because making them in OnGui would allocate in every frame.
        /// </summary>
        private readonly GuiContent content = new("name");
        private readonly GuiStyle style = new();
    }

    public void Dispose() => surface.Dispose();
}

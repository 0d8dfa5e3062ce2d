/*
 * Checks what is drawn while pictures are not ready, when finer ones are asked for, and where the
 * ground's picture lies. The tests use textures whose answers they control: Late is ready when
 * told, Detailed remembers the finest density it was asked for. Draw blackens the bitmap and steps
 * the stage onto it, after which a test reads pixels or the texture's record.
 */
using SkiaSharp;

namespace Highmarch.Engine.Tests;

public sealed class LatePictureTests : StageTest, IDisposable
{
    readonly SKBitmap bitmap = new(new SKImageInfo(640, 960, SKColorType.Bgra8888, SKAlphaType.Premul));
    readonly SKCanvas canvas;
    readonly Camera camera;

    public LatePictureTests()
    {
        canvas = new(bitmap);
        camera = new SceneObject("camera") { LocalPosition = new(0, 30, 0), LocalAngles = new(90, 0, 0) }.Add<Camera>();
        camera.Size = 7.5f;
    }

    void Draw()
    {
        // Black in a pixel thus means that nothing was painted there in this frame.
        canvas.Clear(SKColors.Black);
        stage.Step(0.01f, canvas);
    }

    internal sealed class Late(SKColor colour, float size = 100) : ITexture
    {
        readonly Patch patch = new(colour, size, size);
        public bool Ready;
        public System.Numerics.Vector2 Size => patch.Size;
        public SKImage Image(float density) => patch.Image(density);
        /// <summary>
        /// The test decides the answer; Image would deliver at any time, so what is left out is
        /// left out because of this.
        /// </summary>
        public bool Ask(float density) => Ready;
    }

    [Fact]
    public void WhatIsStillBeingPaintedIsLeftOutAndTheOneBeforeStays()
    {
        stage.PictureWait.Most = 0;
        Late first = new(SKColors.Red), next = new(SKColors.Blue);
        var sprite = new SceneObject("house").Add<Sprite>();
        sprite.Picture = first;
        Draw();
        Assert.Equal(SKColors.Black, bitmap.GetPixel(320, 480));
        first.Ready = true;
        // This frame has to paint the first picture, or there would be none to stay while the next
        // is not ready.
        Draw();
        sprite.Picture = next;
        Draw();
        Assert.Equal(SKColors.Red, bitmap.GetPixel(320, 480));
        next.Ready = true;
        Draw();
        Assert.Equal(SKColors.Blue, bitmap.GetPixel(320, 480));
        sprite.Picture = new Late(SKColors.Lime, 1400);      // a ground: the scene would lie in the dark
        Draw();
        Assert.Equal(SKColors.Lime, bitmap.GetPixel(320, 480));
    }

    sealed class Detailed : ITexture
    {
        readonly Patch patch = new(SKColors.Red);
        public float Finest;
        public System.Numerics.Vector2 Size => patch.Size;
        public SKImage Image(float density) => patch.Image(density);
        /// <summary>
        /// True up to the finest density asked for so far, as if that picture had been kept.
        /// </summary>
        public bool Has(float density) => density <= Finest;
        public bool Ask(float density)
        {
            Finest = Math.Max(Finest, density);
            return true;
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyAZoomThatRestsHasPicturesPaintedLarger(bool farAway)
    {
        var picture = new Detailed();
        var house = new SceneObject("house");
        // Dividing by PictureUnits gives the backdrop a size in units of the scene, taken from the
        // picture's own size.
        if (farAway) (house.Add<Backdrop>().Picture, house.Get<Backdrop>()!.Size) = (picture, picture.Size / PictureRenderer.PictureUnits);
        else house.Add<Sprite>().Picture = picture;
        camera.Size = 16;
        Draw();
        var first = picture.Finest;
        // A smaller camera size shows things larger. It changes again about every 80 ms, so the
        // zoom does not come to rest, and the finest density must stay as it was.
        for (var size = 5f; size > 4.6f; size -= 0.1f)
        {
            Thread.Sleep(80);
            camera.Size = size;
            Draw();
        }
        Assert.Equal(first, picture.Finest);
        // Rest is counted in real time: the stage's own clock moves just 0.01 in a Draw.
        Thread.Sleep(300);
        Draw();
        Assert.True(picture.Finest > first);
    }

    /// <summary>Each quarter of its picture has a colour of its own; three pictures away it is still in its place.</summary>
    [Fact]
    public void TheGroundLiesInItsPlaceUnderATiltedCamera()
    {
        SKColor[] colours = [SKColors.Red, SKColors.Lime, SKColors.Blue, SKColors.Yellow];
        using var quarters = new DrawnPicture(256, 256, c =>
        {
            for (var i = 0; i < 4; i++)
            {
                using var paint = new SKPaint { Color = colours[i] };
                // Index 0 is top left, 1 top right, 2 bottom left, 3 bottom right.
                c.DrawRect(i % 2 * 128, i / 2 * 128, 128, 128, paint);
            }
        });
        (camera.Flat, camera.Tilt) = (false, new(new(-48.6f, 19, -47), new(35, 45, 0), 9));
        var ground = new SceneObject("ground").Add<Ground>();
        (ground.Field, ground.Across, ground.Picture) = (new(-200, -200, 200, 200), 2, quarters);
        Draw();
        var seen = 0;
        for (var x = -12; x < 12; x++)
            for (var y = -12; y < 12; y++)
            {
                // With two units across a picture, a quarter covers one unit, and this is the
                // middle of such a square. z is negated because the picture's rows run towards
                // negative z. For x = -3, y = 2 the point is (-2.5, 0, -2.5), and the index 1 + 2
                // * 0 gives Lime; & 1 also works for negative numbers.
                var at = camera.Seen.ToCanvas(new(x + 0.5f, 0, -y - 0.5f));
                if (at.X is < 0 or >= 640 || at.Y is < 0 or >= 960) continue;
                seen++;
                Assert.Equal(colours[(x & 1) + 2 * (y & 1)], bitmap.GetPixel((int)at.X, (int)at.Y));
            }
        // Guards against a loop that skipped nearly everything. 24 * 24 = 576 points are tried, so
        // the lower bound is the one that matters.
        Assert.InRange(seen, 20, 600);
    }

    public void Dispose()
    {
        canvas.Dispose();
        bitmap.Dispose();
    }
}

/*
 * Times frames of a small scene built in code, with one drawn disc as the picture of ground,
 * sprites and lines. Build makes the stage, and its flag decides whether the sprites get a
 * component that moves them. FieldInStrips records each frame once and replays it in parallel onto
 * several surfaces, while FieldUnchanged steps the resting scene straight onto one canvas.
 */
using System.Numerics;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Bench;

/// <summary>A tilted meadow with 100 moving sprites and 20 march lines.</summary>
public static class StageBench
{
    sealed class Dot : ITexture
    {
        readonly SKImage image = Make();
        public Vector2 Size => new(64, 64);
        /// <summary>
        /// One image serves every density, so no picture is made while frames are timed.
        /// </summary>
        public SKImage Image(float density) => image;

        static SKImage Make()
        {
            using var surface = SKSurface.Create(new SKImageInfo(64, 64, SKColorType.Bgra8888, SKAlphaType.Premul));
            using var paint = new SKPaint { Color = SKColors.Gold, IsAntialias = true };
            surface.Canvas.DrawCircle(32, 32, 30, paint);
            // The snapshot stays valid after the surface is disposed.
            return surface.Snapshot();
        }
    }

    sealed class Walker : Component
    {
        /// <summary>
        /// A step is at most 0.01 along x, and its sign follows the sine of the clock, so a sprite
        /// sways instead of wandering off.
        /// </summary>
        protected override void OnFrame() => Object.LocalPosition += new Vector3(MathF.Sin((float)Object.Stage.Clock.Now + Object.LocalPosition.Y), 0, 0) * 0.01f;
    }

    static Stage Build(bool moving)
    {
        // The objects below are not handed a stage, so the current one is set first.
        var stage = Stage.Current = new();
        var eye = new SceneObject("camera") { LocalPosition = new(0, 30, 0), LocalAngles = new(90, 0, 0) }.Add<Camera>();
        (eye.Flat, eye.FieldOfView, eye.Tilt) = (false, 9, new(new(-48.6f, 19, -47), new(35, 45, 0), 19));
        var dot = new Dot();
        var ground = new SceneObject("ground") { LocalPosition = new(-25, 0, 25) }.Add<Ground>();
        (ground.Tile, ground.Field, ground.Picture, ground.Across) = (new(2.02f), new(0, 0, 24, 25), dot, 1);
        // The fixed seed gives the same places in each run, which keeps timings comparable.
        var random = new Random(1);
        // x and z lie from -15 to just under 15, a little above the ground at 0.1.
        Vector3 Anywhere() => new(random.NextSingle() * 30 - 15, 0.1f, random.NextSingle() * 30 - 15);
        for (var i = 0; i < 100; i++)
        {
            var sprite = new SceneObject("troop") { LocalPosition = Anywhere() }.Add<Sprite>();
            (sprite.Picture, sprite.Size, sprite.Stance) = (dot, new(1.5f), Stance.Facing);
            if (moving) sprite.Object.Add<Walker>();
        }
        for (var i = 0; i < 20; i++)
        {
            var line = new SceneObject("march").Add<Line>();
            (line.Picture, line.Width, line.Passed) = (dot, 0.4f, Color.Red);
            line.Span(Anywhere(), Anywhere());
            line.Progress = 0.4f;
        }
        return stage;
    }

    /// <summary>The whole frame as the window's presenter makes it: recorded, then replayed in strips on all cores.</summary>
    public static Action FieldInStrips()
    {
        var stage = Build(true);
        var recorder = new SKPictureRecorder();
        var strips = Enumerable
            .Range(0, Math.Clamp(Environment.ProcessorCount, 1, 8))
            .Select(_ => SKSurface.Create(new SKImageInfo(640, 120, SKColorType.Bgra8888, SKAlphaType.Opaque)))
            .ToArray();
        return () =>
        {
            // The stage is stepped once, on the calling thread; only the finished recording is
            // shared by the workers, each of which has its own surface.
            stage.Step(1 / 60f, recorder.BeginRecording(SKRect.Create(640, 960)));
            using var picture = recorder.EndRecording();
            Parallel.For(0, strips.Length, i =>
            {
                var canvas = strips[i].Canvas;
                canvas.Save();
                // With eight strips, strip 3 moves the picture up by 360 and so shows its rows 360
                // to 479. Without Save and Restore these shifts would add up from frame to frame.
                canvas.Translate(0, -i * 960f / strips.Length);
                canvas.DrawPicture(picture);
                canvas.Restore();
            });
        };
    }

    /// <summary>The same field when nothing moves, on one core: it allocates nothing.</summary>
    public static Action FieldUnchanged()
    {
        var stage = Build(false);
        var surface = SKSurface.Create(new SKImageInfo(640, 960, SKColorType.Bgra8888, SKAlphaType.Opaque));
        var canvas = surface.Canvas;
        // The first frame is drawn here, so what is done only once stays out of the timing.
        stage.Step(1 / 60f, canvas);
        // If SHOT holds a path, that first frame is written there as a PNG, to check by eye what
        // is timed.
        if (Environment.GetEnvironmentVariable("SHOT") is { } file)
        {
            using var image = surface.Snapshot();
            using var png = image.Encode(SKEncodedImageFormat.Png, 100);
            File.WriteAllBytes(file, png.ToArray());
        }
        return () => stage.Step(1 / 60f, canvas);
    }
}

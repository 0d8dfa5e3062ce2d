/*
 * Draws a small world of coloured sprites through one camera and checks that the colour at a pixel
 * and the object a cast finds there agree. Build places the sprites with Put, Look makes the
 * camera in one of five ways, and the tests then step the stage or cast into it. Pixels count down
 * from the top while screen points count up from the bottom, so 960 - y leads from one to the
 * other. A tilted camera uses its other pose for conversions while the result of Bend is held.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Engine.Tests;

/// <summary>What is drawn last at a pixel is what a tap there hits.</summary>
public sealed class CameraTests : StageTest, IDisposable
{
    /// <summary>
    /// Sprites are told apart by colour alone, so no two names may share one, and black must stay
    /// free for places where nothing is drawn.
    /// </summary>
    static readonly Dictionary<string, SKColor> Colours = new()
    {
        ["ground"] = SKColors.DarkGreen, ["left"] = SKColors.Red, ["right"] = SKColors.Blue, ["high"] = SKColors.Yellow, ["first"] = SKColors.Cyan,
        ["second"] = SKColors.Magenta, ["over"] = SKColors.White, ["tower"] = SKColors.Orange, ["cloud"] = SKColors.Gray, ["turned"] = SKColors.Lime,
    };

    readonly SKBitmap picture = new(new SKImageInfo(640, 960, SKColorType.Bgra8888, SKAlphaType.Premul));

    /// <summary>x to the right, z up the screen, y towards the viewer; 64 canvas units are one unit of the world in the flat view.</summary>
    void Build()
    {
        Put("ground", new(0, 0, 0), new(8, 8));
        Put("left", new(-2, 1, 0), new(1, 1));
        Put("right", new(2, 1, 0), new(1, 1));
        Put("high", new(2.5f, 2, 0), new(1, 1));   // later height wins, not the place in the tree
        Put("first", new(0, 1, 2), new(1, 1));
        Put("second", new(0.5f, 1, 2), new(1, 1));   // the same height: the later in the tree lies above
        Put("over", new(2, 0.5f, 0.5f), new(0.5f, 0.5f)).Order = 1;   // order wins over height
        Put("tower", new(0, 1, -2), new(1, 2), Stance.Standing);
        Put("cloud", new(-2, 3, 3), new(1, 1)).Object.Layers = 1 << 14;
        Put("turned", new(-2, 1, -2), new(2, 0.5f)).Object.LocalAngles = new(0, 90, 0);
        // Mirrored, it must still be drawn and hit like the others.
        stage.Find("left")!.LocalScale = new(-1, 1, 1);
    }

    static Sprite Put(string name, Vector3 at, Vector2 size, Stance stance = Stance.Flat)
    {
        var it = new SceneObject(name) { LocalPosition = at };
        var sprite = it.Add<Sprite>();
        (sprite.Picture, sprite.Size, sprite.Stance) = (new Patch(Colours[name]), size, stance);
        it.Add<Collider>();
        return sprite;
    }

    static Camera Look(string kind)
    {
        // Looks straight down. Size is half the height in view, so 960 / 15 = 64, and the world
        // point (x, z) lies at pixel (320 + 64x, 480 - 64z).
        var it = new SceneObject("camera") { LocalPosition = new(0, 30, 0), LocalAngles = new(90, 0, 0) };
        var camera = it.Add<Camera>();
        (camera.Size, camera.Layers) = (7.5f, 1);
        switch (kind)
        {
            case "flat": break;
            // Half the height now holds the same 15 units, so a unit takes 32 and the centre lies
            // at (320, 240): "left" at x = -2 is found at 256.
            case "upper half": camera.View = new(0, 0.5f, 1, 0.5f); break;
            case "clouds only": camera.Layers = 1 << 14; break;
            // At the ground, 30 away, this angle shows as much as the flat view. "right" is 29
            // away and reaches from about 419 to 485, "high" is 28 away and begins at 457, so 452
            // meets "right" here but "high" in the flat view.
            case "perspective": (camera.Flat, camera.FieldOfView) = (false, 2 * MathF.Atan(7.5f / 30) * 180 / MathF.PI); break;
            case "tilted": (camera.Flat, camera.Tilt) = (false, new(new(-48.6f, 19, -47), new(35, 45, 0), 9)); break;
        }
        return camera;
    }

    [Theory]
    [InlineData("flat", 320, 480, "ground")]
    [InlineData("flat", 192, 480, "left")]
    [InlineData("flat", 440, 480, "right")]
    [InlineData("flat", 455, 480, "high")]
    [InlineData("flat", 500, 480, "high")]
    [InlineData("flat", 448, 450, "over")]
    [InlineData("flat", 300, 352, "first")]
    [InlineData("flat", 336, 352, "second")]
    [InlineData("flat", 320, 608, "ground")]   // what stands is a line from above
    [InlineData("flat", 192, 288, "ground")]   // a cloud is on a layer of its own
    [InlineData("flat", 192, 560, "turned")]   // a quarter turn: two units along the screen's height
    [InlineData("flat", 240, 608, "ground")]
    [InlineData("flat", 10, 480, "")]
    [InlineData("upper half", 320, 240, "ground")]
    [InlineData("upper half", 256, 240, "left")]
    [InlineData("upper half", 320, 500, "")]
    [InlineData("clouds only", 192, 288, "cloud")]
    [InlineData("clouds only", 320, 480, "")]
    [InlineData("perspective", 320, 480, "ground")]
    [InlineData("perspective", 452, 480, "right")]   // a unit nearer of thirty: 3 % further out
    [InlineData("perspective", 190, 480, "left")]
    [InlineData("tilted", 320, 480, "ground")]
    public void AWorldIsDrawnAndHitAlike(string kind, float x, float y, string expected)
    {
        Build();
        var camera = Look(kind);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Black);
        stage.Step(0, canvas);
        var drawn = picture.GetPixel((int)x, (int)y);
        // A colour that belongs to no sprite is reported as text, so that a failure shows what was
        // there.
        Assert.Equal(expected, Colours.FirstOrDefault(c => c.Value == drawn).Key ?? (drawn == SKColors.Black ? "" : drawn.ToString()));
        // Held to the end of the test, since the cast and ToScreen must use the pose the picture
        // was drawn in.
        using var bent = camera.Bend();
        var hit = stage.Cast(camera, new(x + 0.5f, 960 - y - 0.5f));
        Assert.Equal(expected, hit?.Object.Name ?? "");
        if (hit is { } h) Assert.True(Vector2.Distance(new(x + 0.5f, 960 - y - 0.5f), new(camera.ToScreen(h.Point).X, camera.ToScreen(h.Point).Y)) < 0.1f);
    }

    [Fact]
    public void TheTiltedPoseSeesWhatStandsAndLeavesTheLogicAlone()
    {
        Build();
        var camera = Look("tilted");
        var tower = stage.Find("tower")!;
        var before = camera.ToScreen(tower.Position);
        Vector3 seen;
        using (camera.Bend()) seen = camera.ToScreen(tower.Position + new Vector3(0, 0.5f, 0));
        // The tilt ended with the using statement, so the same point converts as it did before.
        Assert.Equal(before, camera.ToScreen(tower.Position));
        using var canvas = new SKCanvas(picture);
        stage.Step(0, canvas);
        Assert.Equal(Colours["tower"], picture.GetPixel((int)seen.X, (int)(960 - seen.Y)));
        // Asked for without Bend, yet the bounds must hold the point seen in the tilted pose, with
        // y running down.
        var bounds = camera.Bounds(tower)!.Value;
        Assert.True(bounds.Contains(new(seen.X, 960 - seen.Y)));
    }

    [Theory]
    [InlineData("flat")]
    [InlineData("upper half")]
    [InlineData("perspective")]
    [InlineData("tilted")]
    public void ConversionsLeadBack(string kind)
    {
        var camera = Look(kind);
        using var bent = camera.Bend();
        // For "upper half" this point lies just below the view, which begins at 480, so the
        // conversion must also hold outside it.
        var world = camera.ToWorld(new(123, 456, 70));
        var back = camera.ToScreen(world);
        Assert.True(Vector3.Distance(new(123, 456, 70), back) < 0.05f, back.ToString());
        var (from, along) = camera.Ray(new(123, 456));
        // The ray must pass through the converted point, with a direction of length one.
        var step = Vector3.Normalize(world - from);
        Assert.True(Vector3.Distance(step, along) < 0.001f);
    }

    [Fact]
    public void HiddenAndSwitchedOffThingsAreNotHit()
    {
        Build();
        var camera = Look("flat");
        var left = stage.Find("left")!;
        left.Get<Collider>()!.Enabled = false;
        // The cast goes through to what lies below, and it needs no frame in between to notice the
        // change.
        Assert.Equal("ground", stage.Cast(camera, new(192, 480))?.Object.Name);
        left.Get<Collider>()!.Enabled = true;
        Assert.Equal("left", stage.Cast(camera, new(192, 480))?.Object.Name);
        left.Active = false;
        Assert.Equal("ground", stage.Cast(camera, new(192, 480))?.Object.Name);
    }

    public void Dispose() => picture.Dispose();
}

/*
 * Draws a stage into a window wider than the 640 by 960 picture and checks pixels and clicks
 * beside that picture. Screen plays different GUI screens according to its Kind, while ground, a
 * large green sprite, stands for the scene behind. Look runs one whole frame and returns a pixel
 * in window coordinates; pointer scripts, Cast and the GUI count from the picture's left edge,
 * which lies at 320 in a window of 1280. So x = -200 in a script is pixel 120.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Engine.Tests;

/// <summary>A window of twice the picture's width: the scene goes on left and right of it, screens stay in the middle.</summary>
public sealed class WideWindowTests : StageTest, IDisposable
{
    /// <summary>Paints at its place, dims everything, or brings boards.</summary>
    sealed class Screen : Component
    {
        public string Kind = "";
        public int Clicks;
        public float Top;
        static readonly GuiStyle Plain = new();
        readonly GuiStyle button = new() { Normal = { Background = new Patch(SKColors.Lime) } }, sheet = new() { Normal = { Background = new Patch(SKColors.Black, 64, 64) } };

        protected override void OnGui()
        {
            var gui = Gui.Current;
            // Lies just right of the picture, at pixels 960 to 1160, where it must be neither seen
            // nor clicked.
            if (Kind == "parked" && gui.Button(this, new(640, 0, 200, 960), new(), button)) Clicks++;
            if (Kind.StartsWith("sign", StringComparison.Ordinal))
            {
                // Room is filled in blue out to the sides, as a ground for what follows.
                using (gui.Beside()) gui.Picture(gui.Room, new Patch(SKColors.Blue));
                gui.BeginGroup(new(100, 100, 50, 50));
                // Beside lifts the group's cut but keeps its origin: the button lies at 800 to 900
                // across and 400 to 500 down, which is pixel 1120 to 1220 across.
                using (gui.Beside())
                    if (gui.Button(this, new(700, 300, 100, 100), new(), button)) Clicks++;
                // Far larger than the group, so red outside 50 by 50 would show that the cut did
                // not come back when Beside ended.
                gui.Picture(new(-400, -100, 1500, 960), new Patch(SKColors.Red, 100, 100));     // the group cuts again
                gui.EndGroup();
            }
            if (Kind is "dim" or "sign dimmed")
            {
                // Half of black over the scene's green of 128 leaves 64, the 40 in the expected
                // colours.
                gui.Color = Color.White.WithAlpha(0.5f);
                gui.Label(new(0, 0, 640, 960), new(), sheet);
            }
            // The first place is the button's, the optional second a group around it, which moves
            // and cuts the button.
            if (Kind.Split(' ') is ["catcher", var place, ..] words)
            {
                if (words is [_, _, var around]) gui.BeginGroup(At(around));
                if (gui.Button(this, At(place), new(), button)) Clicks++;
                if (words is [_, _, _]) gui.EndGroup();
            }
            if (Kind == "boards" && gui.Event.Kind == GuiEventKind.Repaint) gui.Sides.Board(Top, 1);
        }
    }

    /// <summary>
    /// Reads "x,y,width,height"; any other count of numbers gives an empty rectangle.
    /// </summary>
    static RectF At(string place) => place.Split(',').Select(float.Parse).ToArray() is [var x, var y, var width, var height] ? new(x, y, width, height) : default;

    SKBitmap picture = new(new SKImageInfo(1280, 960, SKColorType.Bgra8888, SKAlphaType.Premul));
    readonly SkiaPainter painter = new();
    readonly Camera camera;
    readonly Screen screen;
    readonly Sprite ground;

    public WideWindowTests()
    {
        stage.Gui = new(painter) { Sides = { Frame = new Patch(SKColors.Brown, 520, 960), Post = new Patch(SKColors.Gold, 40, 960) } };
        stage.Window = Fit.Into(1280, 960).Window;
        camera = new SceneObject("camera") { LocalPosition = new(0, 30, 0), LocalAngles = new(90, 0, 0) }.Add<Camera>();
        (camera.Size, camera.View) = (7.5f, new(0, 0.1f, 1, 0.8f));      // between the bars of an overlay
        ground = new SceneObject("ground").Add<Sprite>();
        (ground.Picture, ground.Size) = (new Patch(SKColors.Green), new(40, 40));
        ground.Object.Add<Collider>();
        screen = new SceneObject("screen").Add<Screen>();
    }

    [Theory]
    [InlineData("", 100, 30, "#ff008000")]          // the scene, also where the overlay's bars are in the middle
    [InlineData("", 1200, 940, "#ff008000")]
    [InlineData("parked", 1000, 480, "#ff008000")]  // what waits to slide in is cut off at the picture's edge
    [InlineData("dim", 640, 480, "#ff004000")]      // a sheet over the whole picture dims the sides too
    [InlineData("dim", 100, 480, "#ff004000")]
    [InlineData("dim", 1200, 480, "#ff004000")]
    [InlineData("sign", 1170, 450, "#ff00ff00")]    // what stands beside the picture lies over what was laid there before
    [InlineData("sign", 1100, 200, "#ff0000ff")]
    [InlineData("sign", 600, 200, "#ff0000ff")]     // and the group cuts again
    [InlineData("sign dimmed", 1170, 450, "#ff007f00")]
    public void TheSidesShowTheSceneAndWhatScreensLayOverIt(string kind, int x, int y, string colour)
    {
        screen.Kind = kind;
        var seen = Look(x, y);
        var expected = SKColor.Parse(colour);
        // The three differences are summed, which leaves room for rounding when colours are
        // blended.
        Assert.True(Math.Abs(seen.Red - expected.Red) + Math.Abs(seen.Green - expected.Green) + Math.Abs(seen.Blue - expected.Blue) < 5, $"{seen} instead of {expected}");
    }

    SKColor Look(int x, int y)
    {
        using var canvas = new SKCanvas(picture);
        var fit = Fit.Into(picture.Width, picture.Height);
        // Set anew for each frame, so a test can change the window by replacing picture.
        stage.Window = fit.Window;
        // The stage's time stands still here; the tests sleep where real time has to pass.
        fit.Draw(canvas, c => stage.Step(0, c));
        return picture.GetPixel(x, y);
    }

    [Fact]
    public void WithoutASceneBoardsRiseWithTheirScreen()
    {
        camera.Enabled = false;
        (screen.Kind, screen.Top) = ("boards", 240);
        // With Top at 240 the boards cover y = 300 and leave y = 200 black.
        Assert.Equal([SKColors.Brown, SKColors.Brown, SKColors.Black], [Look(100, 300), Look(1279, 300), Look(100, 200)]);
    }

    [Fact]
    public void AFullScreenStandsBetweenItsPostsBeforeTheSceneThatLiesStillInTheDark()
    {
        screen.Kind = "boards";
        Assert.InRange(Look(100, 480).Green, 40, 90);       // also in its first frame
        stage.Covered = () => screen.Kind == "boards";
        // The posts are 40 wide and stand against the picture, at 280 to 320 and 960 to 1000; 270
        // below is just outside.
        Assert.Equal([SKColors.Gold, SKColors.Gold], [Look(300, 5), Look(980, 955)]);
        var dark = Look(100, 480);
        Assert.InRange(dark.Green, 40, 90);
        Assert.Equal([dark, dark], [Look(270, 5), Look(1279, 955)]);

        ground.Picture = new Patch(SKColors.Red);
        Thread.Sleep(250);
        // Even after a pause the change of the ground is not taken over while the screen covers
        // the picture.
        Assert.Equal(dark, Look(100, 480));
        stage.RenewStill();                         // another city
        Assert.True(Look(100, 480).Red > 80);
        // Green again before the window grows, so that the new size can be compared with the same
        // dark colour.
        ground.Picture = new Patch(SKColors.Green);
        picture = new(new SKImageInfo(1600, 960, SKColorType.Bgra8888, SKAlphaType.Premul));
        Assert.Equal([dark, dark], [Look(10, 480), Look(1599, 480)]);

        screen.Top = 480;                           // on its way out it takes post and dark along
        // In 1600 pixels the picture begins at 480, so the left post stands at 440 to 480.
        Assert.Equal(SKColors.Gold, Look(460, 500));
        Assert.NotEqual(SKColors.Gold, Look(460, 400));
        // Covered reads Kind, so this also ends the covering and the live scene returns
        // undarkened.
        screen.Kind = "";
        Assert.Equal(SKColors.Green, Look(10, 480));
    }

    [Fact]
    public void BesideAFullScreenNoSignsAreSeen()
    {
        // Moves the ground to the layer of signs, which is drawn in the open scene but left out
        // beside a full screen.
        ground.Object.Layers = Stage.Signs;
        Assert.Equal(SKColors.Green, Look(100, 480));
        screen.Kind = "boards";
        stage.Covered = () => true;
        Assert.InRange(Look(100, 480).Green, 0, 30);
    }

    [Fact]
    public void WhatIsStillBeingPaintedComesIntoTheStillScene()
    {
        stage.PictureWait.Most = 0;
        var late = new LatePictureTests.Late(SKColors.Red);
        // The view is 0.8 of 960 = 768 pixels high for 15 units, so 51.2 a unit: -10.5 lies near
        // pixel 102, under the one read at 100.
        var house = new SceneObject("house") { LocalPosition = new(-10.5f, 1, 0) }.Add<Sprite>();
        (house.Picture, house.Size) = (late, new(4, 4));
        screen.Kind = "boards";
        // Draws a first frame with the house still missing.
        Look(0, 0);
        Assert.True(Look(100, 480).Red < 60);
        late.Ready = true;
        Thread.Sleep(250);
        // No RenewStill is needed for a picture that has become ready.
        Assert.True(Look(100, 480).Red > 80);
    }

    [Fact]
    public void AClickBesideThePictureHitsWhatIsSeenThere()
    {
        screen.Kind = "parked";
        Assert.Equal("ground", stage.Cast(camera, new(-300, 480))?.Object.Name);
        new Pointer(stage).Play("move 700,480 click 700,480");
        Assert.Equal(0, screen.Clicks);
        screen.Kind = "sign";
        // The first click is on the button beside the picture, the second left of its edge at 800,
        // so one counts.
        new Pointer(stage).Play("move 850,450 click 850,450 click 750,450");
        Assert.Equal(1, screen.Clicks);
    }

    /// <summary>
    /// The cases agree on one rule: what is left of the button after its group's cut must span the
    /// whole width of 640 and at least half the height, 480. In "0,700,640,960" just 260 remain
    /// inside the picture.
    /// </summary>
    [Theory]
    [InlineData("0,0,640,480", 1)]
    [InlineData("0,480,640,480", 1)]
    [InlineData("0,0,640,470", 0)]                      // a wide button
    [InlineData("0,700,640,960", 0)]                    // or one that is scrolled away
    [InlineData("0,0,600,960", 0)]                      // a sheet
    [InlineData("-10,0,700,960 0,0,640,960", 1)]
    [InlineData("0,0,640,960 20,100,600,800", 0)]       // on a sheet
    [InlineData("0,0,640,960 640,0,640,960", 0)]        // on a page that waits to slide in
    public void WhatCoversThePictureHearsClicksBesideIt(string place, int clicks)
    {
        screen.Kind = "catcher " + place;
        // One place left of the picture near the top, one right of it near the bottom; a button in
        // the upper half has to hear both.
        foreach (var at in (string[])["-200,20", "800,900"])
        {
            screen.Clicks = 0;
            new Pointer(stage).Play($"move {at} click {at}");
            Assert.Equal(clicks, screen.Clicks);
        }
    }

    [Fact]
    public void WhatIsReckonedInUnitsOfTheScreenStaysWithThePicture()
    {
        var wide = camera.ToScreen(new Vector3(3, 0, 2));
        stage.Window = new(0, 0, 640, 960);
        Assert.Equal(camera.ToScreen(new Vector3(3, 0, 2)), wide);
        Assert.Null(stage.Cast(camera, new(-300, 480)));
        // The view ends at 0.9 of the height, y = 864, so 950 lies in the lower bar.
        Assert.Null(stage.Cast(camera, new(320, 950)));
    }

    public void Dispose()
    {
        painter.Dispose();
        picture.Dispose();
    }
}

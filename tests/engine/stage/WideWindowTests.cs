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
        static readonly GuiStyle Plain = new();
        readonly GuiStyle button = new() { Normal = { Background = new Patch(SKColors.Lime) } }, sheet = new() { Normal = { Background = new Patch(SKColors.Black, 64, 64) } };

        protected override void OnGui()
        {
            var gui = Gui.Current;
            if (Kind == "parked" && gui.Button(this, new(640, 0, 200, 960), new(), button)) Clicks++;
            if (Kind.StartsWith("sign", StringComparison.Ordinal))
            {
                gui.Sides.Picture(gui.Sides.Window, new Patch(SKColors.Blue), Color.White);
                gui.BeginGroup(new(100, 100, 50, 50));
                using (gui.Beside())
                    if (gui.Button(this, new(700, 300, 100, 100), new(), button)) Clicks++;
                gui.Picture(new(-400, -100, 1500, 960), new Patch(SKColors.Red, 100, 100));     // the group cuts again
                gui.EndGroup();
            }
            if (Kind is "dim" or "sign dimmed")
            {
                gui.Color = Color.White.WithAlpha(0.5f);
                gui.Label(new(0, 0, 640, 960), new(), sheet);
            }
            if (Kind == "boards" && gui.Event.Kind == GuiEventKind.Repaint) gui.Sides.Board(240, 1);
        }
    }

    readonly SKBitmap picture = new(new SKImageInfo(1280, 960, SKColorType.Bgra8888, SKAlphaType.Premul));
    readonly SkiaPainter painter = new();
    readonly Camera camera;
    readonly Screen screen;

    public WideWindowTests()
    {
        stage.Gui = new(painter) { Sides = { Frame = new Patch(SKColors.Brown, 520, 960) } };
        stage.Window = Fit.Into(1280, 960).Window;
        camera = new SceneObject("camera") { LocalPosition = new(0, 30, 0), LocalAngles = new(90, 0, 0) }.Add<Camera>();
        (camera.Size, camera.View) = (7.5f, new(0, 0.1f, 1, 0.8f));      // between the bars of an overlay
        var ground = new SceneObject("ground").Add<Sprite>();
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
    [InlineData("boards", 100, 300, "#ffa52a2a")]   // boards rise with their screen
    [InlineData("boards", 1279, 300, "#ffa52a2a")]
    [InlineData("boards", 100, 200, "#ff008000")]
    [InlineData("sign", 1170, 450, "#ff00ff00")]    // what stands beside the picture lies over what was laid there before
    [InlineData("sign", 1100, 200, "#ff0000ff")]
    [InlineData("sign", 600, 200, "#ff008000")]     // and the group cuts again
    [InlineData("sign dimmed", 1170, 450, "#ff007f00")]
    public void TheSidesShowTheSceneAndWhatScreensLayOverIt(string kind, int x, int y, string colour)
    {
        screen.Kind = kind;
        using var canvas = new SKCanvas(picture);
        Fit.Into(1280, 960).Draw(canvas, c => stage.Step(0, c));
        var seen = picture.GetPixel(x, y);
        var expected = SKColor.Parse(colour);
        Assert.True(Math.Abs(seen.Red - expected.Red) + Math.Abs(seen.Green - expected.Green) + Math.Abs(seen.Blue - expected.Blue) < 5, $"{seen} instead of {expected}");
    }

    [Fact]
    public void AClickBesideThePictureHitsWhatIsSeenThere()
    {
        screen.Kind = "parked";
        Assert.Equal("ground", stage.Cast(camera, new(-300, 480))?.Object.Name);
        new Pointer(stage).Play("move 700,480 click 700,480");
        Assert.Equal(0, screen.Clicks);
        screen.Kind = "sign";
        new Pointer(stage).Play("move 850,450 click 850,450 click 750,450");
        Assert.Equal(1, screen.Clicks);
    }

    [Fact]
    public void WhatIsReckonedInUnitsOfTheScreenStaysWithThePicture()
    {
        var wide = camera.ToScreen(new Vector3(3, 0, 2));
        stage.Window = new(0, 0, 640, 960);
        Assert.Equal(camera.ToScreen(new Vector3(3, 0, 2)), wide);
        Assert.Null(stage.Cast(camera, new(-300, 480)));
        Assert.Null(stage.Cast(camera, new(320, 950)));
    }

    public void Dispose()
    {
        painter.Dispose();
        picture.Dispose();
    }
}

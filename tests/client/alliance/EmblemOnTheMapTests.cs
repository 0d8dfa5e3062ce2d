/*
 * Draws a flag through a camera and counts the red points to see which colours an alliance's
 * emblem has. SetAllianceEmblem is called again and again on one flag, so that each look must
 * replace the one before it.
 */
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client.Tests;

public sealed class EmblemOnTheMapTests : IDisposable
{
    private readonly TestStage test = new();

    public void Dispose() => test.Dispose();

    [Fact]
    public void AFlagShowsInTheColoursOfItsAllianceUntilThereIsNone()
    {
        // The three parts are plain white, so any colour that is seen comes from the emblem's own
        // values.
        using (var white = new SKBitmap(20, 20))
        {
            white.Erase(SKColors.White);
            foreach (var part in new[] { "Banner", "Banner_Graph1", "Banner_Pattern1" })
                test.Files.Put($"Textures/UI/icon/{part}.png", white.Encode(SKEncodedImageFormat.Png, 100).ToArray());
        }
        // The camera hangs 30 above the flag and is turned 90 degrees to look straight down on it.
        var camera = new SceneObject("camera") { LocalPosition = new(0, 30, 0), LocalAngles = new(90, 0, 0) }.Add<Camera>();
        camera.Size = 7.5f;
        var flag = new SceneObject("flag");
        var emblem = flag.Add<AllianceEmblemRenderer>();
        emblem.Size = new(10, 10);
        MapController.SetAllianceEmblem(flag, new("ff0000", 1, "ff0000", 1, "ff0000"));
        Assert.True(Reds() > 1000);
        MapController.SetAllianceEmblem(flag, new("0000ff", 1, "0000ff", 1, "0000ff"));
        Assert.Equal(0, Reds());
        MapController.SetAllianceEmblem(flag, new("ff0000", 1, "ff0000", 1, "ff0000"));
        // Without an emblem the renderer is switched off, so the red set just before must not stay
        // visible.
        MapController.SetAllianceEmblem(flag, null);
        Assert.Equal((false, 0), (emblem.Enabled, Reds()));
        // An object without a renderer must be accepted; the call passes if it does not throw.
        MapController.SetAllianceEmblem(new SceneObject("bare"), new("ff0000", 1, "ff0000", 1, "ff0000"));
    }

    /// <summary>Points on the canvas that are red and nothing else.</summary>
    private int Reds()
    {
        using var seen = new SKBitmap(new SKImageInfo(640, 960, SKColorType.Bgra8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(seen);
        canvas.Clear(SKColors.Black);
        // The step draws the scene onto the black canvas, so the points are counted after it.
        test.Stage.Step(0.01f, canvas);
        return seen.Pixels.Count(it => it.Red > 100 && it.Green < 50 && it.Blue < 50);
    }
}

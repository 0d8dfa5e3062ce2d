using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client.Tests;

/// <summary>Opens every screen that can be looked at alone, in each of its states.</summary>
public class ScreenStatesTests
{
    public static IEnumerable<object[]> All => ScreenStates.All.Select(it => new object[] { it.Screen, it.State });

    [Theory]
    [MemberData(nameof(All))]
    public void AScreenOpensDrawsAndTellsNoFault(string screen, string state)
    {
        using var test = new TestStage();
        using var painted = new PaintedPictures();
        using var painter = new SkiaPainter();
        ContentObjects.Prepare(test.Stage, painted.Find);
        test.Stage.Gui = new(painter);
        ScreenStates.Show(screen, state);
        foreach (var density in new[] { 1f, 1.5f })   // the window's size is nothing but the density of the picture
        {
            using var picture = new SKBitmap(new SKImageInfo((int)(640 * density), (int)(960 * density), SKColorType.Bgra8888, SKAlphaType.Opaque));
            using var canvas = new SKCanvas(picture);
            canvas.Scale(test.Stage.Density = density);
            for (var frame = 0; frame < 20; frame++) test.Stage.Step(1 / 60f, canvas);
            Assert.True(picture.Pixels.Distinct().Skip(20).Any(), "The picture is empty.");
        }
        Assert.DoesNotContain(test.Log.Lines, line => line.Kind != LogKind.Line);
    }
}

using Highmarch.Engine;
using Highmarch.Realm.Tests;
using SkiaSharp;

namespace Highmarch.Bench;

/// <summary>The running game as a whole, with its realm.</summary>
public static class GameBench
{
    /// <summary>A frame of the city in which nothing happens. The aim is under 16.6 ms, and next to nothing allocated.</summary>
    public static Action FrameOfTheCity()
    {
        var painter = new SkiaPainter();
        var game = new RunningGame(new(), painter);
        painter.Wait.Most = game.Stage.PictureWait.Most = PictureWait.Short;
        game.UntilCity();
        var surface = SKSurface.Create(new SKImageInfo(640, 960, SKImageInfo.PlatformColorType, SKAlphaType.Opaque));
        return () => game.Stage.Step(1 / 60f, surface.Canvas);
    }

    /// <summary>The same without drawing.</summary>
    public static Action StepOfTheCity()
    {
        var game = new RunningGame(new());
        game.UntilCity();
        return () => game.Stage.Step(1 / 60f);
    }
}

using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Bench;

/// <summary>The world map near a grown city, with the armies of its neighbours, drawn in strips on all cores.</summary>
public static class MapBench
{
    public static Action AtRest() => Frames(static (_, _) => { });
    /// <summary>From the farthest zoom, to and fro.</summary>
    public static Action Dragged() => Frames(SceneBench.Drag);
    public static Action WideDragged() => Frames(SceneBench.Drag, 1920, 1080);

    private static Action Frames(Action<Input, int> play, int width = 640, int height = 960)
    {
        var (game, host) = SceneBench.Open(width, height);
        GameMain.Instance.loadLevel(GameMain.WORLD_SCENCE_LEVEL);
        game.Until("the map", () => GameMain.Instance.curSceneLev() == GameMain.WORLD_SCENCE_LEVEL);
        Action<SkiaSharp.SKCanvas> draw = canvas => game.Stage.Step(1 / 60f, canvas);
        for (var i = 0; i < 300; i++)
        {
            game.Stage.Clock.Real += 1 / 60f;
            host.Show(draw);
            Thread.Sleep(10);                                             // pictures are painted aside
        }
        var frame = 0;
        return () =>
        {
            play(game.Stage.Input, ++frame);
            game.Stage.Clock.Real += 1 / 60f;
            host.Show(draw);
        };
    }
}

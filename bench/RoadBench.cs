using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Bench;

/// <summary>The old road, drawn in strips on all cores: the map of all chapters, and the second one with its levels and mist.</summary>
public static class RoadBench
{
    public static Action AtRest() => Frames(false, static (_, _) => { });
    public static Action Dragged() => Frames(false, SceneBench.Drag);
    public static Action ChapterAtRest() => Frames(true, static (_, _) => { });
    public static Action ChapterDragged() => Frames(true, SceneBench.Drag);

    private static Action Frames(bool chapter, Action<Input, int> play)
    {
        var (game, host) = SceneBench.Open();
        PveController.Instance.ReqPveInfo();
        game.Until("the road", () => GameMain.Instance.curSceneLev() == GameMain.CAMPAIGNMAP_SCENE_LEVEL);
        if (chapter)
        {
            GameMain.Instance.SetCurChapterId(102);
            GameMain.Instance.loadLevel(GameMain.CHAPTERMAP_SCENE_LEVEL);
            game.Until("the chapter", () => GameMain.Instance.curSceneLev() == GameMain.CHAPTERMAP_SCENE_LEVEL);
        }
        Action<SkiaSharp.SKCanvas> draw = canvas => game.Stage.Step(1 / 60f, canvas);
        for (var i = 0; i < 400; i++)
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

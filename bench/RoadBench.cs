/*
 * Measures frames of the campaign's screens in a running game. Each benchmark names a way to its
 * screen and what the player does there; Frames opens the game, waits for the road, goes that way
 * and hands over to SceneBench.
 */
using Highmarch.Client;
using Highmarch.Engine;
using Highmarch.Realm.Tests;

namespace Highmarch.Bench;

/// <summary>The old road, drawn in strips on all cores: the map of all chapters, the second one with its levels and mist, and the dungeon below.</summary>
public static class RoadBench
{
    public static Action AtRest() => Frames(null, static (_, _) => { });
    public static Action Dragged() => Frames(null, SceneBench.Drag);
    public static Action ChapterAtRest() => Frames(Enter, static (_, _) => { });
    public static Action ChapterDragged() => Frames(Enter, SceneBench.Drag);
    public static Action DungeonAtRest() => Frames(GoDown, static (_, _) => { });

    /// <summary>
    /// The chapter is chosen before its level is loaded, and the wait keeps frames of the road out
    /// of the measurement.
    /// </summary>
    private static void Enter(RunningGame game)
    {
        GameMain.Instance.SetCurChapterId(102);
        GameMain.Instance.loadLevel(GameMain.CHAPTERMAP_SCENE_LEVEL);
        game.Until("the chapter", () => GameMain.Instance.curSceneLev() == GameMain.CHAPTERMAP_SCENE_LEVEL);
    }

    /// <summary>
    /// The boss menu is pushed only once the list has opened, so that it lies on top.
    /// </summary>
    private static void GoDown(RunningGame game)
    {
        AllianceBossController.Instance.ReqAllianceBossInfo();
        game.Until("the hall", () => MenuMgr.Instance.GetCurMenuName() == "AllianceBossListMenu");
        MenuMgr.Instance.PushMenu("AllianceBossMenu", 1, "trans_immediate");
    }

    /// <summary>
    /// Without a way to go, the road itself is measured.
    /// </summary>
    private static Action Frames(Action<RunningGame>? go, Action<Input, int> play)
    {
        var (game, host) = SceneBench.Open();
        PveController.Instance.ReqPveInfo();
        game.Until("the road", () => GameMain.Instance.curSceneLev() == GameMain.CAMPAIGNMAP_SCENE_LEVEL);
        go?.Invoke(game);
        return SceneBench.Frames(game, host, play, 400);
    }
}

using System.Numerics;
using Highmarch.Client;
using Highmarch.Client.Tests;
using Highmarch.Engine;
using Highmarch.Realm.Tests;
using SkiaSharp;

namespace Highmarch.Bench;

/// <summary>The first tutorial.</summary>
public static class LessonBench
{
    /// <summary>A way's table at its first use. Aim: 5 ms.</summary>
    public static Action Table()
    {
        _ = new TestStage();
        return () => StageFile.Read("stage0");
    }

    /// <summary>All that was learned, once more at a start near the end. Aim: 20 ms.</summary>
    public static Action Replay()
    {
        var game = Begin();
        FTEMgr.Instance!.Debug_SkipTo(FTEConstant.Step.END_NPC_2);
        game.Play(1);
        return () => FTELocalServer.Instance.firstInitSeed();
    }

    /// <summary>What a step draws over a plot of the city: button, light, hand and the dark around them. Aim for each of these: 0.1 ms.</summary>
    public static Action Mark() => Marked(FTEConstant.Step.BUILD_HOUSE_CLICK_SLOT);

    /// <summary>The same over a widget, which is looked up by its name.</summary>
    public static Action MarkOfAWidget() => Marked(FTEConstant.Step.TASK_1_CLICK_QUESTS);

    /// <summary>Recorded, as the window does it: the pixels of the dark are filled by all cores, and cost as much as those of any dialog.</summary>
    private static Action Marked(int step)
    {
        var (painter, recorder) = (new SkiaPainter(), new SKPictureRecorder());
        painter.Begin(recorder.BeginRecording(SKRect.Create(640, 960)));
        var game = Begin(painter);
        FTEMgr.Instance!.Debug_SkipTo(step);
        FTEMgr.Instance.handleItemAction(FTEConstant.Action.Show_GlobalMask, false);    // the story's night
        game.Until("something to tap", () => FTEMgr.Instance.View!.Offered != null);
        if (FTEMgr.Instance.View!.Offered is { clickParam: FTEConstant.Action.ShowNext } adviser) adviser.OnClickWithParam!(adviser.clickParam);
        game.Play(2);
        var gui = game.Stage.Gui = Gui.Current = new(painter);
        Action draw = FTEMgr.Instance.Draw;
        return () =>
        {
            painter.Begin(recorder.BeginRecording(SKRect.Create(640, 960)));
            gui.Repaint(Vector2.Zero, draw);
            painter.End();
            recorder.EndRecording().Dispose();
        };
    }

    private static RunningGame Begin(IPainter? painter = null)
    {
        var game = new RunningGame(new(options => options with { Tutorial = 0 }), painter);
        game.Until("the story", () => FTEMgr.Instance is { View: not null });
        return game;
    }
}

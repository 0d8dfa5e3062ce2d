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

    /// <summary>What a step draws over a plot of the city: button, light, hand and the dark around them. Where the plot lies is looked up once a frame.</summary>
    public static Action Mark()
    {
        var (painter, surface) = (new SkiaPainter(), SKSurface.Create(new SKImageInfo(640, 960)));
        painter.Begin(surface.Canvas);
        var game = Begin(painter);
        FTEMgr.Instance!.Debug_SkipTo(FTEConstant.Step.BUILD_HOUSE_CLICK_SLOT);
        FTEMgr.Instance.handleItemAction(FTEConstant.Action.Show_GlobalMask, false);    // the story's night
        game.Until("the adviser's arrow", () => FTEMgr.Instance.View!.Offered is { } arrow && arrow.clickParam as string == FTEConstant.Action.ShowNext);
        var adviser = FTEMgr.Instance.View!.Offered!;
        adviser.OnClickWithParam!(adviser.clickParam);
        game.Play(2);
        var gui = game.Stage.Gui = Gui.Current = new(painter);
        Action draw = FTEMgr.Instance.Draw;
        return () =>
        {
            painter.Begin(surface.Canvas);
            gui.Repaint(Vector2.Zero, draw);
            painter.End();
        };
    }

    private static RunningGame Begin(IPainter? painter = null)
    {
        var game = new RunningGame(new(options => options with { Tutorial = 0 }), painter);
        game.Until("the story", () => FTEMgr.Instance is { View: not null });
        return game;
    }
}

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
        var game = Begin();
        FTEMgr.Instance!.Debug_SkipTo(FTEConstant.Step.BUILD_HOUSE_CLICK_SLOT);
        game.Play(3);
        FTEMgr.Instance.View!.setGroupUIVisible(true);
        game.Play(1);
        var (painter, surface) = (new SkiaPainter(), SKSurface.Create(new SKImageInfo(640, 960)));
        var gui = game.Stage.Gui = Gui.Current = new(painter);
        return () =>
        {
            painter.Begin(surface.Canvas);
            gui.Repaint(Vector2.Zero, FTEMgr.Instance.Draw);
            painter.End();
        };
    }

    private static RunningGame Begin()
    {
        var game = new RunningGame(new(options => options with { Tutorial = 0 }));
        game.Until("the story", () => FTEMgr.Instance is { View: not null });
        return game;
    }
}

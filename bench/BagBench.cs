using Highmarch.Client;
using Highmarch.Client.Tests;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Bench;

/// <summary>The bag of a ruler who has some of every item.</summary>
public static class BagBench
{
    /// <summary>All rows anew, as at each login. Aim: 5 ms.</summary>
    public static Action Lists()
    {
        Begin();
        return MyItems.Instance.InitItemList;
    }

    /// <summary>The screen opens. Aim: 100 ms with its pictures.</summary>
    public static Action Open()
    {
        var (stage, surface) = Begin();
        return () =>
        {
            MenuMgr.Instance.PushMenu("InventoryMenu", new System.Collections.Hashtable { ["selectedTab"] = 1 }, "trans_immediate");
            stage.Step(0.02f, surface.Canvas);
            MenuMgr.Instance.PopMenu("InventoryMenu");
            stage.Step(0.02f, surface.Canvas);
        };
    }

    /// <summary>A still page of it. Aim: 99 of 100 frames within 16.6 ms, and nothing allocated.</summary>
    public static Action Page()
    {
        var (stage, surface) = Begin();
        MenuMgr.Instance.PushMenu("InventoryMenu", new System.Collections.Hashtable { ["selectedTab"] = 1 }, "trans_immediate");
        for (var i = 0; i < 120; i++) stage.Step(0.02f, surface.Canvas);
        return () => stage.Step(0.02f, surface.Canvas);
    }

    private static (Stage Stage, SKSurface Surface) Begin()
    {
        var stage = new TestStage().Stage;
        ContentObjects.Prepare(stage, new PaintedPictures().Find);
        stage.Gui = new(new SkiaPainter());
        SampleCity.Settle();
        var seed = GameMain.Instance.getSeed();
        foreach (var (key, _) in Datas.Instance.itemlist()!) seed.Make("items", key).Value = 7;
        MyItems.Instance.InitItemList();
        return (stage, SKSurface.Create(new SKImageInfo(640, 960)));
    }
}

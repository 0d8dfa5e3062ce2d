using System.Collections;
using Highmarch.Client;
using Highmarch.Client.Tests;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Bench;

/// <summary>The forge of a ruler with 500 pieces, whose gear has 50 levels.</summary>
public static class ForgeBench
{
    private const int Pieces = 500;

    /// <summary>The pieces that can be fed, sorted anew: after each meal. Aim: 5 ms.</summary>
    public static Action Fodder()
    {
        var (forge, _, _) = Open();
        return forge.swallow.ArmSelect.UpdateCurrent;
    }

    /// <summary>The page of the food while nothing happens. Aim: 99 of 100 frames within 16.6 ms.</summary>
    public static Action Feeding()
    {
        var (_, stage, surface) = Open();
        return () => stage.Step(0.02f, surface.Canvas);
    }

    /// <summary>The hammers and what they need, after each blow and each other piece. Aim: 0.2 ms.</summary>
    public static Action Hammers()
    {
        var (forge, stage, surface) = Open();
        SampleCity.Read<GDS_GearLevelUp>();
        GameMain.Instance.getSeed().Make("serverSetting", "gearMaxLevel").Value = 50;
        foreach (var item in (int[])[5001, 5002, 5003, 5101, 5102]) MyItems.Instance.AddItem(item, 7);
        forge.tabControl.toolBar.selectedIndex = 1;
        for (var i = 0; i < 60; i++) stage.Step(0.02f, surface.Canvas);
        return forge.strengthen.UpdateItemData;
    }

    private static (ArmMenu Forge, Stage Stage, SKSurface Surface) Open()
    {
        var stage = new TestStage().Stage;
        ContentObjects.Prepare(stage, new PaintedPictures().Find);
        stage.Gui = new(new SkiaPainter());
        var surface = SKSurface.Create(new SKImageInfo(640, 960));
        GearStates.Settle(Pieces);
        var arms = GearManager.Instance.GearWeaponry.GetSortArmsByType(6);
        MenuMgr.Instance.PushMenu(nameof(ArmMenu), new Hashtable { ["arms"] = arms, ["currentarm"] = 0, ["disableGacha"] = false }, "trans_immediate");
        for (var i = 0; i < 120; i++) stage.Step(0.02f, surface.Canvas);
        return ((ArmMenu)MenuMgr.Instance.getMenu(nameof(ArmMenu))!, stage, surface);
    }
}

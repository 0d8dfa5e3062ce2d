using Highmarch.Engine;
using Highmarch.Tests;

namespace Highmarch.Client.Tests;

public sealed class AttackFlashTests : MenuTest
{
    [Theory]
    [InlineData(640, 960, 1)]
    [InlineData(1280, 960, 3)]      // the game's picture, and what lies left and right of it
    public void TheRedEdgesAreThoseOfTheWindow(int width, int height, int parts)
    {
        TextureMgr.Instance.Painters = name => new NamedPicture(name, 200, 200);
        Stage.Window = Fit.Into(width, height).Window;
        var painter = new RecordingPainter();
        Stage.Gui = new(painter);
        AttackFlash.SetEnable(true);
        Player.Frame();
        var red = painter.Calls.Where(call => call.Text == "Attack_warning_red").ToList();
        Assert.Equal(parts, red.Count);
        Assert.All(red, call => Assert.Equal(Stage.Window, call.Area));
    }

    /// <summary>It lies over the whole page, but hides nothing: who reads the screen must know it from a sheet.</summary>
    [Fact]
    public void WhatIsDrawnSaysWhoseTheRedEdgesAre()
    {
        TextureMgr.Instance.Painters = name => new NamedPicture(name, 200, 200);
        Stage.Gui!.Recording = true;
        AttackFlash.SetEnable(true);
        Player.Frame();
        Assert.IsType<AttackFlash>(Stage.Gui.Drawn[^1].Widget);
    }
}

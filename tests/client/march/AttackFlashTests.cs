using Highmarch.Engine;
using Highmarch.Tests;

namespace Highmarch.Client.Tests;

public sealed class AttackFlashTests : MenuTest
{
    [Theory]
    [InlineData(640, 960)]
    [InlineData(1280, 960)]
    public void TheRedEdgesAreThoseOfTheWindow(int width, int height)
    {
        TextureMgr.Instance.Painters = name => new NamedPicture(name, 200, 200);
        Stage.Window = Fit.Into(width, height).Window;
        var painter = new RecordingPainter();
        Stage.Gui = new(painter);
        AttackFlash.SetEnable(true);
        Player.Frame();
        Assert.Equal(Stage.Window, Assert.Single(painter.Calls, call => call.Text == "Attack_warning_red").Area);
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

    /// <summary>News of the same attack comes every few seconds, and another one may come before the first is over.</summary>
    [Fact]
    public void TheBellRingsOnceForEachAttack()
    {
        foreach (string[] coming in (string[][])[["m1"], ["m1"], ["m1", "m2"], ["m2"], [], ["m3", "m4"]]) AttackFlash.SetAttacks(coming);
        Assert.Equal(["open_watchtower", "open_watchtower", "open_watchtower"], Sound.Played);
    }
}

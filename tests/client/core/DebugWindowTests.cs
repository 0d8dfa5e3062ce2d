/*
 * Drives the log window and the timer window through a simulated pointer, then checks what was
 * drawn and what state is left. The constructor puts a Gui on a fresh stage and builds the pointer
 * over that stage, so both tests send their frames, clicks and typing through the same pair.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class DebugWindowTests : IDisposable
{
    private readonly TestStage stage = new();
    private readonly Pointer pointer;

    public DebugWindowTests()
    {
        stage.Stage.Gui = new Gui(new SkiaPainter());
        pointer = new Pointer(stage.Stage);
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TheLogWindowSavesSearchesAndForgets()
    {
        LogWindow.Instance.Active = true;
        pointer.Play("frame");
        foreach (var line in new[] { "log-normal:seed ok", "log-error:map", "log-normal:seed late" }) LogTools.Instacne.SaveLog(line);
        pointer.ClickOn("+");
        pointer.Click(new(130, 73));
        pointer.Type("seed");
        pointer.ClickOn("search");
        Assert.Contains(stage.Stage.Gui!.Drawn, drawn => drawn.Text == "seed ok\nseed late\n");
        pointer.ClickOn("clear");
        Assert.Equal("", LogTools.Instacne.getLog("", out _));
        pointer.ClickOn("[x] ClearOnLoad");
        // The fallback 5 differs from the stored 0, so a setting that was never written would fail
        // here.
        Assert.Equal(0, stage.Settings.Get("clearLogFlag", 5));
    }

    [Fact]
    public void TheWindowOfTimersIsDraggedAndClosed()
    {
        LoadingProfiler.Instance.Active = true;
        LoadingProfiler.Instance.StartTimer("Load GameMain");
        pointer.Play("frame down 200,8 drag 260,108 up 260,108 frame");
        // The drag moved the window by (60,100), so what lay at (16,16) before is now hit at
        // (76,116).
        pointer.Click(new(76, 116));
        Assert.False(LoadingProfiler.Instance.Active);
    }
}

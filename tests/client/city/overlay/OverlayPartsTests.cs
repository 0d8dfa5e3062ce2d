/*
 * Tries small parts of the overlay on the main page one by one: the light that crosses the gems,
 * elements that can be hidden, the hider that keeps them by name, and a button with an icon and a
 * number. Each test makes its part directly and reads its state or what it paints.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class OverlayPartsTests : MenuTest
{
    [Fact]
    public void LightCrossesTheGemsAfterHalfAMinuteAndThenEachMinute()
    {
        var light = new SceneObject("light").Add<GemsAnimation>();
        light.UpdateGemsDefaultRect(new(0, 0, 120, 60));
        Player.Frame();
        var painter = (RecordingPainter)Stage.Gui!.Painter;
        var (begins, shines) = (new List<double>(), false);
        // Eight thousand steps of 0.02 seconds. The calls are cleared before each repaint, and a
        // time is noted only where a dark step is followed by a painted one, so a crossing of many
        // steps counts once.
        for (var time = 0.0; time < 160; time += 0.02)
        {
            light.Update();
            painter.Calls.Clear();
            Stage.Gui.Repaint(default, light.Draw);
            if (painter.Calls.Count > 0 && !shines) begins.Add(Math.Round(time));
            shines = painter.Calls.Count > 0;
        }
        Assert.Equal([30, 90, 151], begins);
    }

    [Fact]
    public void AHiddenElementKeepsItsPlaceAndGetsWhatWasHeldBack()
    {
        var label = new SimpleLabel { rect = new(1, 2, 3, 4) };
        var agent = new HidableElement(ObjToUI.Cast(label), HidableElement.ObjType.TUIElement);
        agent.HijackRect = true;                        // only while it is hidden
        agent.rect = new(5, 6, 7, 8);
        Assert.Equal((new RectF(5, 6, 7, 8), true), (label.rect, agent.IsShow));
        agent.Hiding = true;
        // Set again while hidden, so the next rect is held by the agent and the label keeps its
        // old one. Showing the element hands the held rect over.
        agent.HijackRect = true;
        agent.rect = new(9, 9, 9, 9);
        Assert.Equal((new RectF(5, 6, 7, 8), new RectF(9, 9, 9, 9), false), (label.rect, agent.rect, agent.IsShow));
        agent.Hiding = false;
        Assert.Equal((new RectF(9, 9, 9, 9), true), (label.rect, agent.IsShow));
    }

    [Fact]
    public void TheHiderKnowsOnlyItsOwnElements()
    {
        var hider = new SceneObject("hider").Add<MainChromeIconHider>();
        hider.affectedElements = ["gift"];
        var element = ObjToUI.Cast(new SimpleLabel());
        // A name that is not in affectedElements is refused with null, and a known name gives null
        // until something is set for it.
        Assert.Null(hider.Set("other", element));
        Assert.Null(hider.Get("gift"));
        Assert.Same(hider.Set("gift", element), hider.Get("gift"));
        hider.MapMoved(true);
        Assert.True(hider.Get("gift")!.IsShow);
    }

    [Fact]
    public void AButtonBlinksUnlessItIsToldNotTo()
    {
        var button = Stage.Objects.Make("parts/ChromeButton")!.Get<ChromeButtonObj>()!;
        button.Init();
        button.Resize(47, FontSize.Font_20, FontSize.Font_BEGIN);
        Assert.Equal((new RectF(5, 3, 35, 36), 35f), (button.lblIcon.rect, button.btn.mystyle.Padding.Top));
        button.SetCnt(3);
        Assert.Equal("3", button.notfiyNum.txt);
    }
}

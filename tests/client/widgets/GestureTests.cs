/*
 * Plays pointer tracks against two overlapping touchables and compares what a registered receiver
 * hears from GestureManager. A Host component draws the manager, the touchables and the receiver's
 * active function in each GUI event, and tests swap its Draw action to change what is on screen.
 * GestureManager is reached through a shared Instance, so the constructor registers the touchables
 * and the receiver before any track is played.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>What receivers hear of the pointer, a frame of 0.02 s for each step of its track.</summary>
public sealed class GestureTests : MenuTest
{
    /// <summary>
    /// The two share the square from 200 to 300, so a pointer at 250,250 is over both, at 150,150
    /// only over below, and at 10,10 over neither.
    /// </summary>
    private readonly OcupiedTouchable below = new() { rect = new(100, 100, 200, 200) }, above = new() { rect = new(200, 200, 200, 200) };
    private readonly Ear ear = new();
    private readonly Host host;

    public GestureTests()
    {
        below.SetName("below");
        above.SetName("above");
        above.SetZOrder(2);
        GestureManager.Instance.RegistTouchable(below);
        GestureManager.Instance.RegistTouchable(above);
        // Registered a second time on purpose: a click over both is still told as above+below,
        // with below named once.
        GestureManager.Instance.RegistTouchable(below);
        GestureManager.Instance.RegistReceiver(ear);
        host = new SceneObject("host").Add<Host>();
        host.Draw = () =>
        {
            GestureManager.Instance.Draw();
            below.Draw();
            above.Draw();
            ear.Active!(ear);
        };
    }

    /// <summary>
    /// Passes the GUI callback on to the test. Draw has to be set before the first frame is played,
    /// as it is called without a null check.
    /// </summary>
    private sealed class Host : Component
    {
        public Action? Draw;
        protected override void OnGui() => Draw!();
    }

    private sealed class Ear : GestureReceiver
    {
        public readonly List<string> Heard = [];
        public Action<GestureReceiver>? Active;

        public void SetReceiverActiveFunction(Action<GestureReceiver>? callback) => Active = callback;

        public void OnGesture(GestureEventType type, List<ITouchable> touchables, object? arg)
        {
            // Trim takes off the blank that is left when no touchable is under the pointer. Only
            // neighbouring repeats are dropped, so the same gesture is noted again once its
            // touchables change.
            var told = $"{type} {string.Join('+', touchables.Select(t => t.GetName()))}".Trim();
            if (Heard.LastOrDefault() != told) Heard.Add(told);   // moves are told in each event
        }
    }

    [Theory]
    [InlineData("frame down 250,250 frames 10 up 250,250 frames 35", "")]
    [InlineData("frame down 250,250 frames 10 up 250,250 frames 45", "Clicked above+below")]
    [InlineData("frame [ move 150,150 click 150,150 ] frames 90", "Clicked below")]
    [InlineData("frame down 150,150 up 150,150 frames 20 down 150,150 up 150,150 frames 90", "DoubleClicked below")]
    [InlineData("frame down 150,150 up 161,150 frames 90", "SlidePress below, SlideOver below")]   // strayed too far for a click
    [InlineData("frame down 10,10 frames 30 up 10,10 frames 90", "LongPress, LongMove, LongRelease")]
    [InlineData("frame down 150,150 drag 160,150 drag 210,210 drag 220,250 up 500,250", "SlidePress below, SlideMove below, SlideMove above+below, SlideMove, SlideOver")]
    [InlineData("frame down 150,150 frames 12 drag 162,150 drag 162,150 up 162,150", "")]   // far enough, but slow
    [InlineData("frame down 10,10 frames 30 right 10,10 drag 150,150 up 150,150", "LongPress, LongMove, LongMove below, SlidePress below, LongMove below, SlideMove below, LongMove below, LongRelease below, SlideMove below, SlideOver below")]
    [InlineData("frame right 150,150 frames 90 [ right 150,150 ] frames 90", "")]
    public void ReceiversHearWhatThePointerDoes(string track, string heard)
    {
        Player.Play(track);
        Assert.Equal(heard, string.Join(", ", ear.Heard));
    }

    [Fact]
    public void WhatWasDestroyedIsGoneAtOnce()
    {
        var button = new SceneObject("button").Add<Button>();
        (button.rect, button.visible) = (new(100, 100, 200, 200), true);
        button.SetName("button");
        GestureManager.Instance.RegistTouchable(button);
        var draw = host.Draw!;
        host.Draw = () =>
        {
            draw();
            button.Draw();
        };
        // The button must be drawn first, or it would be missing later merely for not being on
        // screen. It covers the same area as below, so it would be named beside it if the manager
        // still held it.
        Player.Play("frames 2");
        host.Draw = draw;
        button.Object.Destroy();
        Player.Play("down 150,150 drag 190,190");
        Assert.Equal(["SlidePress below", "SlideMove below"], ear.Heard);
    }

    [Fact]
    public void WhatIsNotDrawnIsNotThere()
    {
        Player.Play("frame");
        host.Draw = () =>
        {
            GestureManager.Instance.Draw();
            above.Draw();
            ear.Active!(ear);
        };
        // 250,250 lies in both rects, but below has not been drawn in the last frames and is
        // therefore not told, although it is still registered.
        Player.Play("frames 5 down 250,250 frames 30");
        Assert.Equal("LongPress above, LongMove above", string.Join(", ", ear.Heard));
        // The release falls into the time when the manager is off, so no LongRelease is heard;
        // after that the receiver is removed and the click stays unheard too.
        GestureManager.Instance.Enable = false;
        Player.Play("up 250,250 frames 5");
        GestureManager.Instance.Enable = true;
        GestureManager.Instance.RemoveReceiver(ear);
        Player.Play("click 250,250 frames 100");
        Assert.Equal(2, ear.Heard.Count);
    }

    [Fact]
    public void AWipeTellsItsDirections()
    {
        var ways = new List<string>();
        var toucher = new Toucher();
        // The callbacks go in the order left, right, up, down. They all have the same type, so a
        // swapped pair would still compile.
        toucher.Init(() => ways.Add("left"), () => ways.Add("right"), () => ways.Add("up"), () => ways.Add("down"), 30);
        host.Draw = () =>
        {
            // The host draws in each GUI event, so the toucher is limited to the paint event and
            // does not see the same pointer several times a frame.
            if (UIObject.IsPaint()) toucher.Update();
        };
        foreach (var to in new[] { "140,60", "60,120", "129,71" }) Player.Play($"down 100,100 drag {to} up {to}");
        Assert.Equal(["down", "right", "left"], ways);
    }
}

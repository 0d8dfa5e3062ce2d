/*
 * Checks in which order the stage calls the OnGui of its components, and when an object made
 * during a click is first seen. Host writes its object's name and the event's kind into a list
 * that Make shares between the hosts, so that one list holds the order across them. A test queues
 * events on stage.Input, calls stage.Step and compares the list or a pixel; it clears the queue
 * itself before the next frame.
 */
using SkiaSharp;

namespace Highmarch.Engine.Tests;

public class GuiHostTests : StageTest
{
    sealed class Host : Component
    {
        public int Depth;
        public List<string> Told = [];
        public Action? Also;

        public override int GuiDepth => Depth;

        protected override void OnGui()
        {
            Told.Add($"{Object.Name} {Gui.Current.Event.Kind}");
            Also?.Invoke();
        }
    }

    readonly List<string> told = [];

    Host Make(string name, int depth)
    {
        var host = new SceneObject(name).Add<Host>();
        (host.Depth, host.Told) = (depth, told);
        return host;
    }

    [Fact]
    public void TheFrontIsAskedFirstAndPaintedLastOnceAFrame()
    {
        Gui.Current = stage.Gui = new(new RecordingPainter());
        var menu = Make("menu", 1);
        Make("bars", 10);
        Make("error", 0);
        stage.Input.Events.Add(new(GuiEventKind.Down, new(10, 10)));
        stage.Step(0.1f);
        Assert.Equal(["error Down", "menu Down", "bars Down", "bars Repaint", "menu Repaint", "error Repaint"], told);

        // Who acts on an event uses it up; who fails ends only his own part.
        stage.Input.Events.Clear();
        stage.Input.Events.Add(new(GuiEventKind.Up, new(10, 10)));
        told.Clear();
        // This runs in the Repaint pass as well, so menu throws twice in one step. Using up the
        // Repaint does not reach error, which is painted later and still sees Repaint.
        menu.Also = () =>
        {
            Gui.Current.Event.Use();
            throw new InvalidOperationException();
        };
        stage.Step(0.1f);
        Assert.Equal(["error Up", "menu Up", "bars Used", "bars Repaint", "menu Repaint", "error Repaint"], told);
        Assert.Single(log.Lines);                                     // it failed in both passes, and is told once
        stage.Input.Events.Clear();
        (menu.Also, menu.Object.Active) = (null, false);
        told.Clear();
        stage.Step(0.1f);
        Assert.Equal(["bars Repaint", "error Repaint"], told);
    }

    /// <summary>Sets itself up before it shows.</summary>
    sealed class Hidden : Component
    {
        protected override void OnStart() => Object.Alpha = 0;
    }

    [Fact]
    public void WhatAClickBringsIsNotSeenBeforeItsFirstFrameHook()
    {
        Gui.Current = stage.Gui = new(new RecordingPainter());
        new SceneObject("camera") { LocalPosition = new(0, 10, 0), LocalAngles = new(90, 0, 0) }.Add<Camera>();
        Make("menu", 1).Also = () =>
        {
            // Without this check the Repaint pass would make a second object.
            if (Gui.Current.Event.Kind != GuiEventKind.Down) return;
            var made = new SceneObject("made");
            made.Add<Sprite>().Picture = new Patch(SKColors.Red, 500, 500);
            made.Add<Hidden>();
        };
        stage.Input.Events.Add(new(GuiEventKind.Down, new(10, 10)));
        using var picture = new SKBitmap(640, 960);
        using var canvas = new SKCanvas(picture);
        for (var frame = 0; frame < 3; frame++)
        {
            stage.Step(0.1f, canvas);
            stage.Input.Events.Clear();
            Assert.NotEqual(SKColors.Red, picture.GetPixel(320, 480));
        }
        // Proves that the sprite was there and merely transparent; the loop alone would also pass
        // if it could never be painted.
        stage.Find("made")!.Alpha = 1;
        stage.Step(0.1f, canvas);
        Assert.Equal(SKColors.Red, picture.GetPixel(320, 480));
    }
}

/*
 * Covers three kinds of shaking: Shake, which leads an offset along a path of points, RectShaker,
 * which pulses a rectangle, and CameraShake, which disturbs a scene object. Make starts a shake at
 * 100 units a second and Run steps frames of 0.01 s, so one frame is one unit and frame numbers
 * can be read as distances. Callbacks write the finished part or "end" with its frame into told.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class ShakeTests : IDisposable
{
    private readonly WidgetStage at = new();
    private readonly List<string> told = [];

    public void Dispose() => at.Dispose();

    private Shake Make(params Vector2[] path)
    {
        var shake = new Shake { shakeLocation = path, speedShake = 100 };
        shake.Init(() => told.Add($"end@{at.Stage.Clock.Frame}"));
        shake.SetNextFunction(part => told.Add($"{part}@{at.Stage.Clock.Frame}"));
        shake.Begin();
        return shake;
    }

    /// <summary>The offsets after those frames of 0.01 s.</summary>
    private string Run(Shake shake, params int[] frames) => string.Join(' ', frames.Select(frame =>
    {
        // The numbers are frames of the stage's clock, not durations, so they have to rise from
        // one call to the next.
        while (at.Stage.Clock.Frame < frame)
        {
            at.Stage.Step(0.01f);
            shake.Update();
        }
        return MathF.Round(shake.TrsMatrix.M31).ToString(System.Globalization.CultureInfo.InvariantCulture);
    }));

    [Fact]
    public void APathLeadsBackToRest()
    {
        // Ten frames out, twenty across to -10 and ten back make 40. The way back is no part of
        // its own and reports only the end.
        Assert.Equal("5 10 0 -10 -5 0 0", Run(Make(new(10, 0), new(-10, 0)), 5, 10, 20, 30, 35, 40, 60));
        Assert.Equal("1@10 2@30 end@40", string.Join(' ', told));
    }

    [Fact]
    public void RunsRepeatAfterAPause()
    {
        var shake = Make(new Vector2(10, 0));
        (shake.repeatTime, shake.repeatInterval) = (2, 0.5f);
        // Out and back takes 20 frames and the pause 50. The second run counts from frame 71: 5 at
        // 76, 10 at 81, back at 91.
        Assert.Equal("10 0 0 5", Run(shake, 10, 20, 69, 76));
        Run(shake, 200);
        Assert.Equal("1@10 1@81 end@91", string.Join(' ', told));
    }

    [Fact]
    public void ItWaitsAfterEachPartAndMayStayOut()
    {
        var shake = Make(new Vector2(10, 0), new(10, 0), new(30, 0));
        (shake.endType, shake.nextType) = (Shake.END_TYPE.NOT_RECOVER, Shake.NEXT_TYPE.PAUSE);
        // The first point was reached at frame 10, but with PAUSE the shake waits there until
        // RecoverShake.
        Assert.Equal("10", Run(shake, 50));
        shake.RecoverShake();
        Run(shake, 51);
        shake.RecoverShake();
        Assert.Equal("30 30", Run(shake, 75, 90));
        // The second point equals the first, so that part is over in a single frame. The third
        // needs 20 frames, and NOT_RECOVER leaves the offset at 30.
        Assert.Equal("1@10 2@51 end@71", string.Join(' ', told));
        shake.Begin();
        told.Clear();
        shake.ForceNext();
        // ForceNext jumps to the end of the first part without telling anyone.
        Assert.Equal((10, 0), (shake.TrsMatrix.M31, told.Count));
    }

    [Fact]
    public void WhatIsDrawnBetweenMovesByUnitsOfTheScreen()
    {
        var (shake, label) = (Make(new Vector2(10, 0)), at.Make<Label>(new(0, 0, 50, 50)));
        Run(shake, 10);
        // The scale of 2 doubles the label to 100 but leaves the offset at 10, so the shake is
        // applied after the scale.
        Assert.StartsWith("picture 10,0,100,100", Assert.Single(at.Paint(() =>
        {
            at.Gui.Matrix = Matrix3x2.CreateScale(2);
            shake.ShakeMatrixBegin();
            label.Draw();
            shake.ShakeMatrixEnd();
        }), line => line.StartsWith("picture", StringComparison.Ordinal)));
    }

    [Fact]
    public void ARectanglePulsesAndIsItselfAgain()
    {
        var shaker = new RectShaker();
        shaker.Init(new(100, 100, 50, 50), 10, 1.1f, 0.5f, 3, () => told.Add($"end@{at.Stage.Clock.Frame}"));
        shaker.Play();
        for (var frame = 1; frame <= 200; frame++)
        {
            at.Stage.Step(0.01f);
            shaker.Update();
            if (frame != 25) continue;
            // Frame 25 is the middle of the first pulse of 0.5 s. There the enlargement and the
            // shift are at twice the given 0.1 and 10.
            Assert.Equal(1.2f, shaker.CurrentScaleFactor, 0.001f);
            Assert.Equal(20, Vector2.Distance(new(100), shaker.CurrentRect.Position), 0.01f);
        }
        Assert.Equal((new RectF(100, 100, 50, 50), 1f, false), (shaker.CurrentRect, shaker.CurrentScaleFactor, shaker.IsPlaying));
        // Three pulses of 50 frames end at 150; the slice drops "end@".
        Assert.InRange(int.Parse(Assert.Single(told)[4..]), 150, 152);
    }

    [Fact]
    public void ACameraTremblesAndStandsStillAgain()
    {
        var camera = new SceneObject("camera") { LocalPosition = new(1, 2, 3) };
        camera.Add<CameraShake>();
        // Lets the component live through a frame at rest before the static call reaches it.
        at.Frames(1, 0.02f);
        CameraShake.ShakeFor(0.5f, 0.3f);
        at.Frames(20, 0.02f, () => Assert.InRange(Vector3.Distance(new(1, 2, 3), camera.LocalPosition), 0.0001f, 0.3f));
        at.Frames(10, 0.02f);
        // After 0.6 s the shake of 0.5 s is over, and the place must be exactly the old one, with
        // no remainder of the last offset.
        Assert.Equal(new(1, 2, 3), camera.LocalPosition);
    }
}

/*
 * Plays clips, flipbooks and particles on a gate with a flag as its child, and checks them after
 * steps of chosen length. The clip player and a Journal sit on the gate; clip events reach the
 * test as lines, from which Sent picks the names. Sent empties the lines as it reads, so a call
 * tells what came since the one before. The flag is what the tracks move, and it carries the
 * flipbook and the particles.
 */
using System.Numerics;

namespace Highmarch.Engine.Tests;

public class ClipTests : StageTest
{
    readonly ClipPlayer player;
    readonly SceneObject flag;

    public ClipTests()
    {
        var gate = new SceneObject("gate") { LocalPosition = new(5, 0, 5) };
        player = gate.Add<ClipPlayer>();
        gate.Add<Journal>();
        flag = new("flag") { LocalPosition = new(1, 0, 0) };
        flag.Attach(gate, Keep.Local);
        // Building the scene may have left lines, which would mix with those of the test.
        lines.Clear();
    }

    static MotionClip Clip(string name, float length, params (float At, string Name)[] events) => new()
    {
        Name = name, Length = length, Events = [.. events.Select(e => new MotionEvent { At = e.At, Name = e.Name })],
    };

    string Sent()
    {
        // The line of an event ends with "=" and has the name as its second word; other lines are
        // passed over.
        var sent = string.Join(" ", lines.Where(l => l.EndsWith('=')).Select(l => l.Split(' ')[1].TrimEnd('=')));
        lines.Clear();
        return sent;
    }

    [Fact]
    public void EventsComeOnceInOrderAlsoWhenOneFrameJumpsOverSeveral()
    {
        // The times decide, not the order of the list. The steps lead to 0.05, 0.55 and 5.55, so
        // "a" and "b" share a frame and "c" comes in the one that passes the end.
        player.Clips.Add(Clip("open", 1, (0.8f, "c"), (0.1f, "a"), (0.2f, "b")));
        var ended = 0;
        player.Ended += _ => ended++;
        player.Play("open");
        stage.Step(0.05f);
        Assert.Equal("", Sent());
        stage.Step(0.5f);
        Assert.Equal("a b", Sent());
        stage.Step(5);
        Assert.Equal("c", Sent());
        stage.Step(5);
        Assert.Equal("", Sent());
        Assert.Equal(1, ended);
    }

    [Theory]
    [InlineData("destroy")]
    [InlineData("play")]
    [InlineData("stop")]
    public void AHandlerThatEndsTheClipDropsTheOtherEvents(string what)
    {
        player.Clips.Add(Clip("open", 1, (0.1f, "a"), (0.2f, "b")));
        player.Clips.Add(Clip("idle", 1));
        player.Object.Get<Journal>()!.Also = hook =>
        {
            // Other hooks are ignored, so that only an event ends the clip. Both events are due in
            // the one step, and what "a" does here must keep "b" from coming.
            if (!hook.EndsWith('=')) return;
            if (what == "destroy") player.Object.Destroy();
            else if (what == "play") player.Play("idle");
            else player.Stop();
        };
        player.Play("open");
        stage.Step(1);
        Assert.Equal("a", Sent());
        stage.Step(1);
        Assert.Equal("", Sent());
    }

    [Fact]
    public void WhatTheGameWaitsForComesAlsoFromAMissingClipAndAHiddenObject()
    {
        // With no clip to take times from, the expected names come in their order about 0.3
        // seconds after Play: none by 0.29, both by 0.31.
        stage.Clips.Expect("unlock", "step", "over");
        player.Play("unlock");
        player.Object.Active = false;
        stage.Step(0.29f);
        Assert.Equal("", Sent());
        stage.Step(0.02f);
        Assert.Equal("step over", Sent());

        player.Clips.Add(Clip("unlock", 1, (0.1f, "step")));   // it is there now, but lacks an event
        player.Play("unlock");
        stage.Step(0.5f);
        Assert.Equal("step", Sent());
        // The clip has no "over", so it comes late: not by 0.5, but by 1.1, just past the length
        // of 1. The object is still hidden.
        stage.Step(0.6f);
        Assert.Equal("over", Sent());
    }

    [Fact]
    public void TracksMoveFromWhereThingsRest()
    {
        // Moves count from the place of rest: a quarter of the way to z = 4 adds 1 to (1, 0, 0).
        // Step holds the scale at 1 until the key at 0.5 and does not blend. The track that names
        // no object acts on the player's own.
        player.Clips.Add(new()
        {
            Name = "wave", Tracks =
            [
                new() { On = "flag", Kind = MotionKind.Move, Ease = MotionEase.Linear, Keys = MotionKeys.Parse("0 0,0,0; 1 0,0,4") },
                new() { On = "flag", Kind = MotionKind.Scale, Ease = MotionEase.Step, Keys = MotionKeys.Parse("0 1; 0.5 2") },
                new() { Kind = MotionKind.Alpha, Ease = MotionEase.Linear, Keys = MotionKeys.Parse("0 1; 1 0") },
            ],
        });
        for (var i = 0; i < 2; i++)   // the second time from the same place, not from where the first ended
        {
            player.Play("wave");
            stage.Step(0.25f);
            Assert.Equal((new(1, 0, 1), Vector3.One, 0.75f), (flag.LocalPosition, flag.LocalScale, player.Object.Alpha));
            // Now past the last keys, the tracks leave their final values in place.
            stage.Step(2);
            Assert.Equal((new(1, 0, 4), new(2), 0f), (flag.LocalPosition, flag.LocalScale, player.Object.Alpha));
        }
        flag.LocalPosition = new(9, 9, 9);   // the game has put it elsewhere: it rests there now
        player.Play("wave");
        stage.Step(0.25f);
        Assert.Equal(new(9, 9, 10), flag.LocalPosition);
        player.Stop(true);
        Assert.Equal(new(9, 9, 9), flag.LocalPosition);
    }

    [Fact]
    public void NumbersChooseTheClipAndShowingBeginsTheStartClip()
    {
        player.Clips.AddRange([Clip("idle", 1), Clip("hit", 1), Clip("dead", 1)]);
        (player.Clips[0].Loop, player.Start) = (true, "idle");
        // The state without numbers plays when neither of the others fits: action 2 gives "idle"
        // even with parameter 101, which counts only together with action 1.
        player.States.AddRange([new() { Action = 0, Clip = "dead" }, new() { Action = 1, Parameter = 101, Clip = "hit" }, new() { Clip = "idle" }]);
        player.Object.Active = false;
        player.Object.Active = true;
        Assert.Equal("idle", player.Playing);
        player.SetNumber("action", 2);
        player.SetNumber("parameter", 101);
        Assert.Equal("idle", player.Playing);
        player.SetNumber("action", 1);
        Assert.Equal("hit", player.Playing);
        player.SetNumber("action", 0);
        Assert.Equal("dead", player.Playing);
        Assert.Equal(101, player.Number("parameter"));
    }

    [Fact]
    public void AFlipbookShowsItsFramesTellsMarksAndEnds()
    {
        var book = flag.Add<Flipbook>();
        var told = "";
        book.Clips.Add(new() { Name = "walk", Rate = 10, Loop = false, Frames = [.. Enumerable.Range(0, 5).Select(_ => new Patch(SkiaSharp.SKColors.Red))], Marks = [1, 3] });
        book.Marked += frame => told += frame;
        book.Ended += name => told += name;
        book.Play("walk");
        // At ten frames a second this reaches frame 2 and passes mark 1. The next step runs over
        // the end, where mark 3 is still told and the last frame stays.
        stage.Step(0.25f);
        Assert.Equal((2, "1"), (book.Frame, told));
        stage.Step(1);
        Assert.Equal((4, "13walk", false), (book.Frame, told, book.Playing));
        // A clip that is not there still ends, between 0.2 and 0.4 seconds later, so that code
        // waiting for Ended goes on.
        book.Play("missing");
        stage.Step(0.2f);
        Assert.True(book.Playing);
        stage.Step(0.2f);
        Assert.Equal("13walkmissing", told);
    }

    [Fact]
    public void ParticlesComeAtTheirRateFlyAlikeAndNeverExceedTheirNumber()
    {
        var snow = flag.Add<Particles>();
        (snow.Rate, snow.Life, snow.Duration, snow.Loop) = (20, new(1, 1), 2, false);
        var twin = flag.Copy().Get<Particles>()!;
        snow.Play();
        twin.Play();
        for (var i = 0; i < 10; i++) stage.Step(0.1f);
        // One second at 20 a second, and none has outlived its own second yet.
        Assert.InRange(snow.Count, 18, 20);
        Assert.Equal(snow.Count, twin.Count);
        var camera = new SceneObject("camera") { LocalPosition = new(0, 30, 0), LocalAngles = new(90, 0, 0) }.Add<Camera>();
        Assert.True(Vector2.Distance(camera.Bounds(snow.Object)!.Value.Size, camera.Bounds(twin.Object)!.Value.Size) < 0.01f);
        for (var i = 0; i < 25; i++) stage.Step(0.1f);
        // At 3.5 seconds the last, born by 2, are gone after their one second.
        Assert.Equal((0, false), (snow.Count, snow.Playing));   // it does not loop
        (snow.Rate, snow.Burst, snow.Life) = (10000, 200, new(5, 5));
        snow.Play();
        stage.Step(0.5f);
        // 200 at once and half a second at 10000 would make 5200, so the count stops at the limit.
        Assert.Equal(Particles.Most, snow.Count);
    }
}

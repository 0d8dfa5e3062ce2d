/*
 * Pins down when the stage runs the hooks of components: creation, frames, switching on and off,
 * destruction, messages and faults. Make puts a Journal on a new object, and the Journal adds a
 * line to the shared list for each hook it gets. Told returns those lines joined and empties the
 * list, so each comparison covers what happened since the last call. A Journal's Also lets a test
 * act or throw inside a chosen hook.
 */
namespace Highmarch.Engine.Tests;

public class HookTests : StageTest
{
    static SceneObject Make(string name, SceneObject? parent = null)
    {
        var made = new SceneObject(name);
        made.Attach(parent, Keep.Local);
        made.Add<Journal>();
        return made;
    }

    [Fact]
    public void AFrameRunsItsHooksInOrder()
    {
        var a = Make("a");
        var b = Make("b", a);
        Assert.Equal("a create, a enable, b create, b enable", Told());

        stage.Step(0.02f);
        Assert.Equal("a start, b start, a fixed, b fixed, a frame, b frame", Told());
        stage.Step(1 / 60f);   // what moves by steps moves in each frame
        Assert.Equal("a fixed, b fixed, a frame, b frame", Told());
        // Fixed steps keep ahead of the time passed. At 0.02 a step, the sum of 0.02 + 0.0167 +
        // 0.03 = 0.0667 needs four steps, and two were made before, so two follow here.
        stage.Step(0.03f);
        Assert.Equal("a fixed, b fixed, a fixed, b fixed, a frame, b frame", Told());
        stage.Step(10);   // a long pause makes eight fixed steps, not five hundred
        // Eight fixed steps and one frame, for two objects: 18 lines.
        Assert.Equal(2 * 8 + 2, lines.Count);
        Told();

        a.Active = false;
        Assert.Equal("a disable, b disable", Told());
        // b is hidden already through a, so this brings no hook, but it keeps b out when a is
        // shown again.
        b.Active = false;
        a.Active = true;
        Assert.Equal("a enable", Told());
        a.Destroy();
        Assert.Equal("", Told());   // nobody finds it any more, but what runs may finish
        stage.Step(0);
        // b has no disable here, since it was disabled before.
        Assert.Equal("a disable, a destroy, b destroy", Told());
    }

    [Fact]
    public void ACopyStandsWholeBeforeItsHooksRunAndChildrenComeFirst()
    {
        var a = Make("a");
        Make("b", a);
        // An inactive child is created in the copy but not enabled.
        Make("c", a).Active = false;
        Told();
        a.Copy();
        Assert.Equal("b create, b enable, c create, a(Clone) create, a(Clone) enable", Told());
    }

    /// <summary>What it could not bear may have gone until its scene is shown again.</summary>
    [Fact]
    public void WhatFaultsHaveSwitchedOffIsTriedAgainWhenItIsNextShown()
    {
        var scene = new SceneObject("scene");
        var a = Make("a", scene);
        var part = a.Get<Journal>()!;
        // Start fails along with frame, so it never completes and is due again after the component
        // is switched back on.
        part.Also = hook => { if (hook is "start" or "frame") throw new InvalidOperationException("in " + hook); };
        for (var round = 0; round < 2; round++)
        {
            for (var i = 0; i < 40; i++) stage.Step(0.01f);
            Assert.False(part.Enabled);
            scene.Active = false;
            // The first round shows the scene with the fault still in place, the second without
            // it, so the component stays on after the loop.
            if (round == 1) part.Also = null;
            scene.Active = true;
        }
        Told();
        stage.Step(0.01f);
        // Whether a step of 0.01 holds a fixed step depends on the time summed up so far, so those
        // lines are taken out.
        Assert.Equal("a start, a frame", Told().Replace("a fixed, ", ""));

        part.Enabled = false;       // whoever is switched off on purpose stays so
        scene.Active = false;
        scene.Active = true;
        Assert.False(part.Enabled);
    }

    [Fact]
    public void WhatAHookDoesToOthersHoldsAtOnce()
    {
        var a = Make("a");
        var b = Make("b");
        a.Get<Journal>()!.Also = hook =>
        {
            if (hook != "frame") return;
            b.Destroy();
            Make("late");
        };
        // A step of 0 makes no fixed steps. b has started but gets no frame, and its disable and
        // destroy come at the end of this step; late is enabled at once but starts in the next.
        stage.Step(0);
        Assert.Equal("a create, a enable, b create, b enable, a start, b start, a frame, late create, late enable, b disable, b destroy", Told());
        a.Get<Journal>()!.Also = null;
        stage.Step(0);
        Assert.Equal("late start, a frame, late frame", Told());
    }

    [Fact]
    public void AnErrorEndsOnlyItsOwnHook()
    {
        var a = Make("a");
        Make("b");
        a.Get<Journal>()!.Also = hook => throw new InvalidOperationException("in " + hook);
        a.Get<Journal>()!.After(0, () => throw new InvalidOperationException("in a call"));
        a.Get<Journal>()!.Run(Steps());
        Told();
        stage.Step(0.02f);
        // Journal writes its line before it calls Also, so the hooks that throw are listed too.
        Assert.Equal("a start, b start, a fixed, b fixed, a frame, b frame", Told());
        Assert.Equal(["in start", "in fixed", "in frame", "in a call", "in a routine"], log.Lines.Select(l => l.Text.Split(": ")[1]));
        Assert.All(log.Lines, l => Assert.Equal(LogKind.Exception, l.Kind));

        static IEnumerator<Wait?> Steps()
        {
            // The throw lies behind a yield, so it comes when the stage resumes the routine, after
            // the delayed call.
            yield return null;
            throw new InvalidOperationException("in a routine");
        }
    }

    [Fact]
    public void AComponentCanLeaveAnObjectThatStays()
    {
        var a = Make("a");
        var (first, second) = (a.Get<Journal>()!, a.Add<Journal>());
        second.After(0.1f, () => Assert.Fail("It is gone."));
        stage.Step(0);
        Told();
        first.Also = hook =>
        {
            if (hook == "hit=") second.Destroy();
        };
        a.Send("hit");                                // it goes while messages are handed round
        Assert.Equal("a hit=, a disable", Told());
        Assert.Equal((true, false), (a.Alive, second.Alive));
        Assert.Same(first, Assert.Single(a.All<Journal>()));
        stage.Step(0.01f);
        stage.Step(0.1f);
        Assert.Equal("a frame, a destroy, a frame", string.Join(", ", Told().Split(", ").Where(l => l != "a fixed")));
        // The stage catches and logs what a delayed call throws, so a failed Assert in second's
        // call would show up here and nowhere else. By now 0.11 seconds have passed, more than its
        // 0.1.
        Assert.Empty(log.Lines);
    }

    [Fact]
    public void MessagesReachTheObjectsComponentsUnlessItIsDead()
    {
        var a = Make("a");
        Told();
        Assert.True(a.Send("SetState", "Open"));
        // False means that no component took the message, yet the Journal did receive it and wrote
        // it down.
        Assert.False(a.Send("unknown"));
        Assert.False(new SceneObject("empty").Send("SetState"));
        a.Destroy();
        Assert.False(a.Send("SetState"));
        Assert.Equal("a SetState=Open, a unknown=", Told());
    }
}

/*
 * Checks the animations that bring a menu in and take it out, by stepping each Transition directly
 * without the manager. Push and Pop start a transition between the two menus and record the place
 * of the moving one after each step until IsFin. The tests compare the number of steps, the path,
 * and the state left behind: place, scale, colour, visibility and whether touches are allowed.
 * Both menus begin visible and fill the canvas.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class TransitionTests : MenuTest
{
    private readonly WYXMenu below, menu;

    public TransitionTests() => (below, menu) = (Make(new(0, 0, 640, 960)), Make(new(0, 0, 640, 960)));

    private static WYXMenu Make(RectF rect)
    {
        var made = new SceneObject("menu").Add<WYXMenu>();
        made.rect = rect;
        made.SetVisible(true);
        return made;
    }

    /// <summary>Steps as the manager makes them; the menu's place after each.</summary>
    private List<Vector2> Push(Transition t, Vector2 start = default)
    {
        Player.Frame();   // a step lasts 0.02 s
        t.StartTrans(below, menu);
        t.SetStartPos(start);
        return Steps(t, t.FadeinUpdate, menu);
    }

    /// <summary>
    /// The leaving menu is the first argument and the one below it the second, the reverse of Push.
    /// The steps follow the leaving menu.
    /// </summary>
    private List<Vector2> Pop(Transition t)
    {
        t.StartTrans(menu, below);
        return Steps(t, t.FadeoutUpdate, menu);
    }

    private static List<Vector2> Steps(Transition t, Action step, WYXMenu moving)
    {
        var places = new List<Vector2>();
        // The limit turns a transition that never ends into a wrong count instead of a test that
        // hangs.
        while (!t.IsFin() && places.Count < 100)
        {
            step();
            places.Add(moving.rect.Position);
        }
        step();   // changes nothing any more
        Assert.Equal(places[^1], moving.rect.Position);
        return places;
    }

    /// <summary>
    /// Name of the transition, steps to come, steps to go, and whether the menu below is still
    /// visible after the push.
    /// </summary>
    public static TheoryData<string, int, int, bool> Lengths => new()
    {
        { nameof(Transition), 15, 14, false },
        { nameof(Transition_Up), 28, 27, true },
        { nameof(TransHorMove), 14, 8, true },
        { nameof(Transition_immediate), 1, 1, true },
        { nameof(Transition_HideBottom), 1, 1, false },
        { nameof(Transition_BlowUp), 18, 10, true },
        { nameof(Transition_ZoomMovePop), 19, 19, true },
        { nameof(Transition_ZoomPop), 9, 9, true },
    };

    [Theory, MemberData(nameof(Lengths))]
    public void EachComesAndGoesInItsTimeAndLeavesAllAsItWas(string name, int push, int pop, bool belowStays)
    {
        var t = (Transition)Activator.CreateInstance(typeof(Transition).Assembly.GetType("Highmarch.Client." + name)!)!;
        Assert.Equal(push, Push(t).Count);
        Assert.Equal((menu.rect, true, 1f, Color.White), (new RectF(0, 0, 640, 960), menu.isVisible(), menu.m_scale, menu.GetColor()));
        Assert.Equal(belowStays, below.isVisible());
        Assert.False(GameMain.Instance.TouchForbidden);
        below.SetVisible(true);
        // Disabled by hand, so that the check after the pop proves that the transition itself
        // enables the menu below.
        below.SetDisabled(true);
        Assert.Equal(pop, Pop(t).Count);
        Assert.Equal((menu.rect, false, 1f, Color.White), (new RectF(0, 0, 640, 960), menu.isVisible(), menu.m_scale, menu.GetColor()));
        Assert.Equal((below.rect, false), (new RectF(0, 0, 640, 960), below.disabled));
        Assert.False(GameMain.Instance.TouchForbidden);
    }

    [Fact]
    public void TheSlideUpStartsFastAndStopsAtTheMenusPlace()
    {
        Assert.Equal([863, 681, 502, 354, 242], Push(new()).Take(5).Select(p => (int)p.Y));
        // The goal is the place the menu has when the transition starts, not 0, so the slide must
        // end at 100.
        menu.rect.Y = 100;
        Assert.Equal(100, Push(new())[^1].Y);
    }

    /// <summary>
    /// The first two steps do not move the menu; after that each step is longer than the one
    /// before, up to 104 for the last.
    /// </summary>
    [Fact]
    public void TheSlideFromTheRightGathersSpeed() =>
        Assert.Equal([640, 640, 637, 629, 615, 593, 562, 520, 466, 398, 316, 218, 104, 0], Push(new TransHorMove()).Select(p => (int)p.X));

    [Fact]
    public void TheDropBouncesOnceAndLeavesTheMenuBelowToItsCaller()
    {
        var t = new Transition_Down();
        var way = Push(t).Select(p => p.Y).ToList();
        // The menu falls past its place to 100, springs back to -50 and comes to rest at 0.
        Assert.Equal((100f, -50f, 0f), (way.Max(), way.Skip(way.IndexOf(100)).Min(), way[^1]));
        below.SetDisabled(true);
        Pop(t);
        Assert.True(below.disabled);
    }

    [Fact]
    public void ZoomsBeginAtTheirPointAndReturnToIt()
    {
        menu.rect = new(20, 210, 600, 540);
        var t = new Transition_ZoomMovePop();
        Assert.Equal(new Vector2(20, 210), Push(t, new(100, 900))[^1]);
        t.StartTrans(menu, below);
        // One step short of the 19 that this pop takes, because the last one puts the menu back at
        // its own place and size.
        for (var i = 0; i < 18; i++) t.FadeoutUpdate();
        // The place is multiplied by the scale to compare it with the point on the canvas. One
        // step before the end it may still be up to 20 away.
        Assert.InRange(Vector2.Distance(menu.rect.Position * menu.m_scale, new(100, 900)), 0, 20);
    }

    [Fact]
    public void ASlideCanBeEndedAtOnce()
    {
        var t = new TransHorMove();
        // Before any start this has to do nothing, as there are no menus to move yet.
        t.instantFinishTrans(true);
        t.StartTrans(below, menu);
        t.FadeinUpdate();
        t.instantFinishTrans(true);
        // Ending it this way leaves touches forbidden, unlike a slide that runs to its end, so
        // whoever calls it has to allow them again.
        Assert.Equal((0f, 0f, true, true), (menu.rect.X, below.rect.X, t.IsFin(), GameMain.Instance.TouchForbidden));
    }

    [Fact]
    public void AMenuDestroyedOnItsWayHoldsNobodyUp()
    {
        var t = new Transition();
        t.StartTrans(below, menu);
        menu.Object.Destroy();
        // The next step notices that the menu is gone, ends the transition and allows touches
        // again.
        t.FadeinUpdate();
        Assert.Equal((true, false), (t.IsFin(), GameMain.Instance.TouchForbidden));
    }

    [Fact]
    public void TheMonsterLeavesAtOnce()
    {
        var t = new Transition();
        Push(t);
        Transition.SetMonsterMenuBool();
        // The switch is static but holds for one pop: this one takes a single step, the next its
        // usual 14.
        Assert.Single(Pop(t));
        Push(t);
        Assert.Equal(14, Pop(t).Count);
    }
}

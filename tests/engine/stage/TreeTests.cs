/*
 * Checks the tree of scene objects: finding by path, changing parents, angles, copying, restarting
 * the stage, and letting go of what was destroyed. Make builds the tests' trees from paths such as
 * "City/36/36/open", and reuses the objects that already stand on the way. Near compares vectors
 * with a tolerance.
 */
using System.Numerics;

namespace Highmarch.Engine.Tests;

public class TreeTests : StageTest
{
    static SceneObject Make(string path)
    {
        SceneObject? at = null;
        foreach (var name in path.Split('/'))
        {
            var next = at == null ? Stage.Current.Top.FirstOrDefault(o => o.Name == name) : at.Children.FirstOrDefault(o => o.Name == name);
            // Attached before the walk goes on, so the next name is looked up among its children;
            // a null parent leaves it at the top.
            if (next == null) (next = new(name)).Attach(at, Keep.Local);
            at = next;
        }
        return at!;
    }

    [Fact]
    public void TheStageFindsVisibleObjectsOnlyAndAnObjectAlsoHiddenOnes()
    {
        Make("hidden/36/36/open").Parent!.Parent!.Parent!.Active = false;
        var open = Make("City/36/36/open");
        var city = open.Parent!.Parent!.Parent!;
        Assert.Same(open, stage.Find("36/36/open"));
        Assert.Same(open, stage.Find("open"));
        Assert.Same(open, stage.Find("City/36/36/open"));
        // A path may begin at any depth, as "36/36/open" does, but its further names must follow
        // from parent to child without a gap.
        Assert.Null(stage.Find("City/36/open"));
        city.Active = false;
        Assert.Null(stage.Find("open"));
        // Searching from the object itself still works while city is inactive.
        Assert.Same(open, city.Child("36/36/open"));
        Assert.Same(open.Parent, city.Child("36")!.Child("36"));   // the own child before one further down
        open.Destroy();
        Assert.Null(city.Child("open"));
    }

    [Fact]
    public void DestroyPlaceAndSearchInOneFrameFindsTheNewObject()
    {
        // Its place is free at once, before any step, so the second Make creates a new object
        // instead of returning this one.
        Make("map/1").Destroy();
        var second = Make("map/1");
        Assert.Same(second, stage.Find("1"));
        Assert.Single(second.Parent!.Children);
    }

    [Fact]
    public void ChildrenMayChangeWhileTheyAreWalked()
    {
        for (var i = 0; i < 5; i++) Make("list/" + i);
        var seen = 0;
        // The walk covers the five children present at its start. Were the new ones walked too,
        // each would bring another and the loop would not end.
        foreach (var child in Make("list").Children)
        {
            child.Destroy();
            Make("list/new" + seen++);
        }
        Assert.Equal(5, seen);
        Assert.Equal(5, Make("list").Children.Count);
    }

    [Fact]
    public void AnotherParentKeepsWhatItIsToldToKeep()
    {
        var from = Make("from");
        (from.LocalPosition, from.LocalAngles, from.LocalScale) = (new(10, 0, 5), new(0, 90, 0), new(2, 2, 2));
        var to = Make("to");
        (to.LocalPosition, to.LocalAngles) = (new(-3, 1, 0), new(30, 40, 50));
        var it = Make("from/it");
        (it.LocalPosition, it.LocalScale) = (new(1, 2, 3), new(1, -1, 1));
        // (1, 2, 3) is doubled to (2, 4, 6), turned to (6, 4, -2) and moved by (10, 0, 5), which
        // gives (16, 4, 3).
        Near(new(16, 4, 3), it.Position);   // a quarter about the upright axis turns z into x
        it.Attach(to, Keep.World);
        Near(new(16, 4, 3), it.Position);
        Near(new(0, 90, 0), Angles.Of(it.Rotation));
        // The old parent's scale of 2 is taken over into the local scale, since the new parent has
        // none of its own.
        Near(new(2, -2, 2), it.LocalScale);
        // Going back with Keep.World restores the local place (1, 2, 3), which Keep.Local then
        // carries over unchanged.
        it.Attach(from, Keep.World);
        it.Attach(to, Keep.Local);
        Near(new(1, 2, 3), it.LocalPosition);
        // it is a child of to by now, so this would close a circle.
        Assert.Throws<ArgumentException>(() => to.Attach(it, Keep.World));
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(90, 0, 0)]
    [InlineData(35, 45, 0)]
    [InlineData(300, 200, 100)]
    [InlineData(-10, 370, -715)]
    public void AnglesComeBackAsTheyWereSet(float x, float y, float z)
    {
        var it = Make("it");
        it.LocalAngles = new(x, y, z);
        // Round is applied to the expected side because different numbers can mean one turn: 370
        // is 10, and -715 is 5.
        Near(Angles.Round(new(x, y, z)), it.LocalAngles);
        // Here the angles are worked out from the rotation, where rounding costs more, hence the
        // wider tolerance.
        Near(Angles.Round(new(x, y, z)), Angles.Of(it.LocalRotation), 0.05f);
    }

    [Fact]
    public void ARestartDropsAllButTheKept()
    {
        var kept = new SceneObject("kept");
        kept.Attach(stage.Kept, Keep.Local);
        stage.Set(kept.Add<Journal>());
        var gone = Make("city");
        gone.Add<Journal>();
        stage.One<List<int>>().Add(1);
        Told();
        stage.Clear();
        // Clear runs the hooks itself, without waiting for a step.
        Assert.Equal("city disable, city destroy", Told());
        Assert.False(gone.Alive);
        Assert.Same(kept, stage.Find("kept"));
        // What One made is dropped and made afresh, while the component given to Set lives on with
        // its kept object.
        Assert.Empty(stage.One<List<int>>());
        Assert.Same(kept.Get<Journal>(), stage.Has<Journal>());
    }

    [Fact]
    public void TheDeadAreLeftAlone()
    {
        var dead = Make("dead");
        var it = Make("it");
        dead.Destroy();
        it.Attach(dead, Keep.World);
        Assert.Null(it.Parent);
        dead.Attach(it, Keep.World);
        Assert.Empty(it.Children);
        // A copy under a dead parent is still returned, but it is not alive.
        Assert.False(it.Copy(dead).Alive);
        it.Destroy(1);
        // 0.9 is short of the delay of 1 second; the next step brings the sum to 1.1.
        stage.Step(0.9f);
        Assert.True(it.Alive);
        stage.Step(0.2f);
        Assert.False(it.Alive);
    }

    [Fact]
    public void NothingHoldsWhatIsDestroyed()
    {
        var gone = Fill();
        stage.Step(0.1f);
        stage.Step(0.1f);
        GC.Collect();
        Assert.False(gone.IsAlive);

        // Kept as a call of its own, so that no local of it lives on in the test's frame and holds
        // the journal through the collection.
        [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
        WeakReference Fill()
        {
            var it = Make("screen/widget");
            var journal = it.Add<Journal>();
            it.Add<Sprite>();
            it.Add<Collider>();
            it.Add<ClipPlayer>().Play("none");
            // The call captures the journal and is due in an hour, as is the routine below: both
            // would hold it if destruction did not drop them.
            journal.After(3600, () => journal.Cancel());
            journal.Run(Wait());
            stage.Step(0.1f);
            it.Parent!.Destroy();
            return new(journal);
        }

        static IEnumerator<Wait?> Wait()
        {
            // Engine is named because this local function hides the type Wait.
            yield return Engine.Wait.Seconds(3600);
        }
    }

    static void Near(Vector3 expected, Vector3 actual, float by = 0.001f) =>
        Assert.True((expected - actual).Length() < by, $"expected {expected}, found {actual}");
}

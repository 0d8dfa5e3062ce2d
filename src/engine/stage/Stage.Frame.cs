using SkiaSharp;

namespace Highmarch.Engine;

public sealed partial class Stage
{
    const int MostFixedSteps = 8;

    readonly List<Component> fixedSteps = [], frames = [], hosts = [], advancing = [];
    readonly List<Component> expected = [];   // visible, but their first-frame hook has not run
    readonly List<Routine> routines = [];
    long made;
    bool stale;

    /// <summary>
    /// One frame. With a canvas it is drawn there, in canvas units, between the routines and the end of the frame;
    /// without one the GUI's repaint still runs, so that it can be asked what it would show.
    /// </summary>
    public void Step(float seconds, SKCanvas? canvas = null)
    {
        Clock.Frame++;
        Clock.Now += seconds;
        Clock.Delta = seconds;
        HandOver();
        FixedSteps(seconds);
        Clock.Delta = seconds;
        Starts();
        for (int i = 0, n = frames.Count; i < n; i++) frames[i].Call(Hooks.Frame);
        Calls.Run();
        for (int i = 0, n = routines.Count; i < n; i++) routines[i].Advance(this, false);
        for (int i = 0, n = advancing.Count; i < n; i++) Advance(advancing[i]);
        FreeDead();
        Forget();
        GuiPasses(canvas);
        for (int i = 0, n = routines.Count; i < n; i++) routines[i].Advance(this, true);
        routines.RemoveAll(static r => r.Done);
    }

    void Advance(Component component)
    {
        if (!component.Alive) return;
        try
        {
            ((IAdvancing)component).Advance(Clock.Delta);
        }
        catch (Exception e)
        {
            Report(e);
        }
    }

    /// <summary>
    /// A frame is divided into equal steps, none longer than a fixed one: what moves by steps moves in each frame. After a long pause the rest is dropped.
    /// </summary>
    void FixedSteps(float seconds)
    {
        var steps = (int)MathF.Ceiling(seconds / Clock.FixedStep - 0.01f);
        Clock.Delta = steps > MostFixedSteps ? Clock.FixedStep : seconds / steps;
        for (var n = Math.Min(steps, MostFixedSteps); n > 0; n--)
        {
            Starts();
            for (int i = 0, count = fixedSteps.Count; i < count; i++) fixedSteps[i].Call(Hooks.FixedStep);
        }
    }

    /// <summary>First-frame hooks, in order of creation; what they create has its own run at once.</summary>
    void Starts()
    {
        for (var done = 0; done < expected.Count;)
        {
            var end = expected.Count;
            expected.Sort(done, end - done, ByAge);
            for (; done < end; done++) Start(expected[done]);
        }
        expected.Clear();
    }

    static readonly Comparer<Component> ByAge = Comparer<Component>.Create((a, b) => a.Age.CompareTo(b.Age));

    static void Start(Component component)
    {
        if (!component.On || component.Started) return;   // hidden again: it comes back with its next showing
        component.Started = true;
        component.Call(Hooks.Start);
    }

    internal void Expect(Component component) => expected.Add(component);

    /// <summary>Puts a new component into the lists of its hooks.</summary>
    internal long Enlist(Component component)
    {
        var hooks = component.Hooks;
        if ((hooks & Hooks.FixedStep) != 0) fixedSteps.Add(component);
        if ((hooks & Hooks.Frame) != 0) frames.Add(component);
        if ((hooks & Hooks.Gui) != 0) hosts.Add(component);
        switch (component)
        {
            case Renderer renderer: renderers.Add(renderer); break;
            case Collider collider: colliders.Add(collider); break;
            case Camera camera: cameras.Add(camera); break;
        }
        if (component is IAdvancing) advancing.Add(component);
        return made++;
    }

    /// <summary>Takes the dead out of the lists. Only between the phases of a frame: they are being walked else.</summary>
    void Forget()
    {
        if (!stale) return;
        stale = false;
        static bool Gone(Component c) => !c.Alive;
        fixedSteps.RemoveAll(Gone);
        frames.RemoveAll(Gone);
        hosts.RemoveAll(Gone);
        renderers.RemoveAll(Gone);
        colliders.RemoveAll(Gone);
        cameras.RemoveAll(Gone);
        advancing.RemoveAll(Gone);
        expected.RemoveAll(Gone);
    }

    internal void Begin(Routine routine)
    {
        routine.Step(this);
        if (!routine.Done) routines.Add(routine);
    }
}

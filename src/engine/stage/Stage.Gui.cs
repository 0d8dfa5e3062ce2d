using SkiaSharp;

namespace Highmarch.Engine;

public sealed partial class Stage
{
    // PERF: a comparer would be wrapped anew at each sorting.
    static readonly Comparison<Component> BackFirst =
        (a, b) => a.GuiDepth != b.GuiDepth ? b.GuiDepth.CompareTo(a.GuiDepth) : a.Age.CompareTo(b.Age);

    readonly List<Component> showing = [];
    Action? inFront, fromBack;
    Action<Exception>? failed;
    SKNoDrawCanvas? blind;

    /// <summary>What the objects' OnGui draws with; without one they are not asked. It becomes the thread's current one.</summary>
    public Gui? Gui
    {
        get;
        set
        {
            field = value;
            if (value != null) Gui.Current = value;
        }
    }

    /// <summary>
    /// The cameras draw, then comes one pass for each thing that the input tells, the front asked first; then the repaint, painted back to front; at last
    /// clicks do what they do.
    /// What a click brings into the scene is not seen before its first-frame hook has run.
    /// </summary>
    void GuiPasses(SKCanvas? canvas)
    {
        if (canvas != null) DrawCameras(canvas);
        if (Gui != null)
        {
            Gui.Composing = Input.Composing;
            Gui.Sides.Window = Window;
            for (var i = 0; i < Input.Events.Count; i++) Tell(Input.Events[i]);
        }
        Paint(canvas);
        Gui?.DoNow(failed ??= e => Report(e));
    }

    /// <summary>The hosts that show, back to front. A click may show or hide some, so each pass asks anew.</summary>
    void Order()
    {
        showing.Clear();
        foreach (var host in hosts)
            if (host.On && host.Object.Alive) showing.Add(host);
        showing.Sort(BackFirst);
    }

    void Tell(GuiEvent e)
    {
        Order();
        using var step = FrameLog.Begin("input");
        Gui!.Pass(e, inFront ??= () =>
        {
            for (var i = showing.Count - 1; i >= 0; i--) Host(showing[i]);
        });
    }

    void Paint(SKCanvas? canvas)
    {
        if (Gui == null) return;
        using var step = FrameLog.Begin("the GUI");
        Order();
        Gui.Painter.Begin(canvas ?? (blind ??= new((int)Screen.X, (int)Screen.Y)));
        Gui.Sides.Clear();
        (Gui.Sides.Window, Gui.Sides.HasScene, Gui.Sides.Still) = (Window, HasScene, still.IsThere ? still : null);
        Gui.Sides.MakeStill = canvas == null ? null : makeStill ??= MakeStill;
        Gui.Painter.PushClip(new(0, 0, Screen.X, Screen.Y));   // what slides in comes from behind the picture's edge; Gui.Beside opens it
        Gui.Repaint(new(Input.Pointer.X, Screen.Y - Input.Pointer.Y), fromBack ??= () =>
        {
            for (var i = 0; i < showing.Count; i++) Host(showing[i]);
        });
        Gui.Painter.PopClip();
        Gui.Sides.Draw(Gui.Painter);
        Gui.Painter.End();
    }

    void Host(Component host)
    {
        Gui!.Reset();
        host.Call(Hooks.Gui);
    }

    /// <summary>Draws the stage as the last frame left it, in canvas units. It moves nothing on.</summary>
    public void Draw(SKCanvas canvas)
    {
        DrawCameras(canvas);
        Paint(canvas);
    }
}

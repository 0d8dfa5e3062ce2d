using System.Numerics;
using SkiaSharp;

namespace Highmarch.Engine;

public sealed partial class Stage
{
    static readonly GuiKey[] Keys = Enum.GetValues<GuiKey>();
    static readonly Comparer<Component> BackFirst = Comparer<Component>.Create(
        (a, b) => a.GuiDepth != b.GuiDepth ? b.GuiDepth.CompareTo(a.GuiDepth) : a.Age.CompareTo(b.Age));

    readonly List<Component> showing = [];
    Action? inFront, fromBack;
    SKNoDrawCanvas? blind;
    Vector2 lastPointer;

    /// <summary>What the objects' OnGui draws with; without one they are not asked.</summary>
    public Gui? Gui { get; set; }

    /// <summary>One pass for each thing that the input tells, the front asked first; then the repaint, painted back to front.</summary>
    void GuiPasses(SKCanvas? canvas)
    {
        if (Gui != null)
        {
            Order();
            var point = new Vector2(Input.Pointer.X, Screen.Y - Input.Pointer.Y);
            if (point != lastPointer) Tell(new(Input.HeldBits != 0 && Input.DownBits == 0 || Input.UpBits != 0 ? GuiEventKind.Drag : GuiEventKind.Move, point));
            lastPointer = point;
            for (var button = 0; button < 3; button++)
            {
                if (Input.Down(button)) Tell(new(GuiEventKind.Down, point, button));
                if (Input.Up(button)) Tell(new(GuiEventKind.Up, point, button));
            }
            if (Input.Wheel != 0) Tell(new(GuiEventKind.Wheel, point) { Wheel = new(0, Input.Wheel) });
            if (Input.KeysDown.Count > 0)
                foreach (var key in Keys)
                    if (Input.KeyDown(key)) Tell(new(GuiEventKind.Key, point) { Key = key });
        }
        Paint(canvas);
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
        Gui!.Pass(e, inFront ??= () =>
        {
            for (var i = showing.Count - 1; i >= 0; i--) Host(showing[i]);
        });
    }

    void Paint(SKCanvas? canvas)
    {
        if (canvas != null) DrawCameras(canvas);
        if (Gui == null) return;
        Order();
        Gui.Painter.Begin(canvas ?? (blind ??= new((int)Screen.X, (int)Screen.Y)));
        Gui.Pass(repaint, fromBack ??= () =>
        {
            for (var i = 0; i < showing.Count; i++) Host(showing[i]);
        });
        Gui.Painter.End();
    }

    readonly GuiEvent repaint = new(GuiEventKind.Repaint);

    void Host(Component host)
    {
        Gui!.Reset();
        host.Call(Hooks.Gui);
    }

    /// <summary>Draws the stage as the last frame left it, in canvas units. It moves nothing on.</summary>
    public void Draw(SKCanvas canvas) => Paint(canvas);
}

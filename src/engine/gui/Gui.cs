using System.Numerics;

namespace Highmarch.Engine;

/// <summary>The immediate-mode GUI: all logic, no window and no canvas of its own.</summary>
public sealed partial class Gui(IPainter painter)
{
    [ThreadStatic] static Gui? current;

    public static Gui Current
    {
        get => current ?? throw new InvalidOperationException("There is no GUI on this thread: set Gui.Current first.");
        set => current = value;
    }

    public IPainter Painter { get; } = painter;
    public GuiEvent Event => throw new NotImplementedException();
    public Matrix3x2 Matrix { get; set; } = Matrix3x2.Identity;
    public Color Color { get; set; } = Color.White;
    public int Depth { get; set; }
    public bool Enabled { get; set; } = true;
    /// <summary>The pointer in the units of the current group.</summary>
    public Vector2 Pointer => throw new NotImplementedException();
    /// <summary>The tip of the control under the pointer, set while repainting.</summary>
    public string Tip { get; set; } = "";

    /// <summary>Draws everything once for one event.</summary>
    public void Pass(GuiEvent e, Action draw) => throw new NotImplementedException();
    /// <summary>Forgets the pressed control, so that its release clicks nothing.</summary>
    public void FreeHot() => throw new NotImplementedException();
    public Vector2 ToCanvas(Vector2 local) => throw new NotImplementedException();
    public Vector2 ToPixels(Vector2 local) => throw new NotImplementedException();
    public void BeginGroup(RectF r) => throw new NotImplementedException();
    public void EndGroup() => throw new NotImplementedException();
    public void BeginScroll(RectF view, Vector2 scroll, RectF content) => throw new NotImplementedException();
    public void EndScroll() => throw new NotImplementedException();
    public void Paint(RectF r, GuiContent content, GuiStyle style, StyleLook look) => throw new NotImplementedException();
    public void Label(RectF r, GuiContent content, GuiStyle style) => throw new NotImplementedException();
    public bool Button(object id, RectF r, GuiContent content, GuiStyle style) => throw new NotImplementedException();
    public bool Toggle(object id, RectF r, bool on, GuiContent content, GuiStyle style) => throw new NotImplementedException();
    public int ToolBar(object id, RectF r, int selected, IReadOnlyList<GuiContent> cells, GuiStyle style) => throw new NotImplementedException();
    public double Slider(object id, RectF r, double value, double left, double right, GuiStyle track, GuiStyle thumb) => throw new NotImplementedException();
    public string TextField(object id, RectF r, string text, int max, GuiStyle style, bool multiLine = false, bool secret = false) => throw new NotImplementedException();
    public void Picture(RectF to, ITexture texture, RectF? part = null, RectOffset? border = null, Material? material = null) => throw new NotImplementedException();
}

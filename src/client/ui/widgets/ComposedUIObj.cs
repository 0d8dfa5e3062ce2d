using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// A container: the widgets that its file gives it, and behind them in order those that code adds, drawn in a group of its own.
/// </summary>
public partial class ComposedUIObj : UIObject
{
    public UIObject[] component = [];
    public List<UIObject>? newComponent = [];
    public int gapHeight = 10;
    public float m_scale = 1;
    public int m_depth = 1;

    [Live]
    public bool show { get => visible; set => visible = value; }

    public override void Init()
    {
        foreach (var child in component) child?.Init();
        newComponent = [];
    }

    public virtual void OnShow(object? data) { }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.Depth = m_depth;
        var matrix = gui.Matrix;
        if (m_scale != 1) gui.Matrix = matrix * Matrix3x2.CreateScale(m_scale);
        prot_calcScreenRect();
        gui.BeginGroup(rect);
        DrawBackGround();
        foreach (var child in component)
        {
            if (child == null) continue;
            var color = gui.Color;
            if (child.grey) gui.Color = Greyed;
            child.DrawNow();
            gui.Color = color;
        }
        newComponent?.Draw();
        gui.EndGroup();
        gui.Matrix = matrix;
    }

    /// <summary>The background lies upside down: it was made so.</summary>
    public virtual void DrawBackGround()
    {
        if (background == null) return;
        var whole = new RectF(0, 0, background.Size.X, background.Size.Y);
        DrawTextureClipped(background, whole, whole, UIRotation.FLIPXY);
    }

    public override void Update()
    {
        UpdateCacheList();
        foreach (var child in component) child?.Update();
        newComponent?.Update();
    }

    public override void FixedStep()
    {
        foreach (var child in component) child?.FixedStep();
        newComponent?.Walk(static child => child.FixedStep());
    }

    /// <summary>Stacks the added children while it draws them, and takes their height.</summary>
    public void AutoPositionDraw()
    {
        if (newComponent == null) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        float next = 0, bottom = 0;
        for (var i = 0; i < newComponent.Count; i++)
        {
            var child = newComponent[i];
            child.rect.Y = next;
            next += child.rect.Height + gapHeight;
            child.Draw();
            bottom = child.rect.Bottom;   // it may have grown
        }
        rect.Height = bottom;
        gui.EndGroup();
    }

    /// <summary>Stacks all children and takes their height.</summary>
    public virtual void AutoLayout()
    {
        rect.Height = 0;
        foreach (var child in component) Stack(child);
        if (newComponent == null) return;
        foreach (var child in newComponent) Stack(child);

        void Stack(UIObject? child)
        {
            if (child == null) return;
            child.rect.Y = rect.Height;
            rect.Height += child.rect.Height;
        }
    }
}

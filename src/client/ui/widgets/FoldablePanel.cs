using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A panel that shows its children moved and cut at a border. Its owner moves it, and tells it when it is folded.</summary>
public class FoldablePanel : UIObject
{
    public enum Status { UNFOLDED, FOLDED, ANIMATING }
    public enum FoldingDirection { LEFT, RIGHT, UP, DOWN }

    private const float transThreshold = 0.01f;

    /// <summary>How far the children may stick out to the left, the top, the right and the bottom.</summary>
    public RectF visibleBorder;
    public float foldingDuration = 0.5f, unfoldingDuration = 0.5f;
    public float elasticAmplitude, elasticPeriod = 0.9f;
    /// <summary>By how much the children are moved inside the panel.</summary>
    public Vector2 innerTrans;
    public List<UIObject>? children = [];

    public Status status { get; protected set; }

    public override void Init()
    {
        base.Init();
        children ??= [];
        if (children.Count == 0 && Alive)
            foreach (var child in Object.Children)
                if (child.Get<UIObject>() is { } widget) children.Add(widget);
        status = innerTrans.Length() <= transThreshold ? Status.UNFOLDED : Status.FOLDED;
    }

    public virtual void OnUnfold() => (visible, status) = (true, Status.ANIMATING);
    public virtual void OnFold() => status = Status.ANIMATING;
    public virtual void OnUnfolded() => status = Status.UNFOLDED;
    public virtual void OnFolded() => (visible, status) = (false, Status.FOLDED);

    // This panel has no motion of its own: classes that derive from it fold and unfold it.
    public void Fold(FoldingDirection direction) { }
    public void Fold(FoldingDirection direction, float delay) { }
    public void Unfold() { }
    public void Unfold(float delay) { }
    public void Toggle(FoldingDirection direction) { }
    public void UnfoldByStatus() { }
    public void FoldByStatus(FoldingDirection direction) { }
    public override void Update() { }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        var border = visibleBorder;
        gui.BeginGroup(new(rect.X - border.X, rect.Y - border.Y, rect.Width + border.Width + border.X, rect.Height + border.Height + border.Y));
        gui.BeginGroup(new(innerTrans.X, innerTrans.Y, rect.Width, rect.Height));
        children?.Draw();
        gui.EndGroup();
        gui.EndGroup();
    }
}

using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What a guide points at: a widget, or one tab of a bar.</summary>
public sealed record GuideTarget(UIObject It, int Tab = GuideTarget.Whole)
{
    public const int Whole = -1;

    /// <summary>Where the widget is painted now; empty while it is not. Some only tell the gestures where they are.</summary>
    public RectF Widget => It.SeenAt() ?? (It is ITouchable cell ? cell.GetAbsoluteRect() : default);

    public RectF Place => It is ToolBar bar && Tab >= 0 && Tab < bar.toolbarStrings.Length ? bar.PlaceOfTab(Tab, Widget) : Widget;
}

/// <summary>A mark that stays with a widget of the open screen.</summary>
public abstract class NewFteMark : UIObject
{
    public GuideTarget? Traced { get; set; }

    /// <summary>Where the widget is on the screen now. Told before each painting.</summary>
    public abstract void GetTraceRect(RectF traceRect);
}

/// <summary>A value that swings to and fro between 0 and 1.</summary>
internal sealed class Swing(float parts)
{
    private float way;
    private bool isBack;

    /// <param name="parts">Parts of the way a second.</param>
    public float Step()
    {
        way += Stage.Current.Clock.Delta * (isBack ? -parts : parts);
        if (way is <= 0 or >= 1) (isBack, way) = (way >= 1, Math.Clamp(way, 0, 1));
        return way;
    }
}

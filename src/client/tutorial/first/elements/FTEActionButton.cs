using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A place to tap, mostly without a picture, that can lie on something that moves.</summary>
public class FTEActionButton : SimpleButton
{
    private Func<RectF>? m_getRect;

    [Live] public Func<RectF>? RectGen { get => m_getRect; set => m_getRect = value; }

    /// <summary>The widget that it lies on, as a text for <see cref="ScreenPath"/>. While that is seen, it shows its own look.</summary>
    internal string? Covered { get; set; }

    public override void Draw()
    {
        if (m_getRect != null) rect = m_getRect();
        if (Covered != null && Gui.Current.Event.Kind == GuiEventKind.Repaint && ScreenPath.Place(Covered) != null) return;
        using var beside = Gui.Current.Beside();
        base.Draw();
    }

    public override void focusCamera(float cx, float by) => (rect.X, rect.Y) = (cx - rect.Width / 2, by - rect.Height);
}

using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A place to tap, mostly without a picture, that can lie on something that moves.</summary>
public class FTEActionButton : SimpleButton
{
    private Func<RectF>? m_getRect;

    [Live] public Func<RectF>? RectGen { get => m_getRect; set => m_getRect = value; }

    public override void Draw()
    {
        if (m_getRect != null) rect = m_getRect();
        base.Draw();
    }

    public override void focusCamera(float cx, float by) => (rect.X, rect.Y) = (cx - rect.Width / 2, by - rect.Height);
}

using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>How much of a building on the map still stands: a bar above its tile.</summary>
public sealed class TileStateUnderAttackHUD : UIObject
{
    public Label m_hpMeter = null!, m_hpFilling = null!;

    private float m_maxWidth;

    public bool Is2x2 { get; set; }
    public long MaxHP { get; set; }
    public int MaxFillingWidth => (int)m_maxWidth;

    public override int GuiDepth => 4;

    protected override void OnCreate() => (Enabled, visible, m_maxWidth) = (true, true, m_hpFilling.rect.Width);

    public long CurHP { set => m_hpFilling.rect.Width = MaxHP < 1 ? 0 : m_maxWidth * Math.Clamp(value / (float)MaxHP, 0, 1); }

    protected override void OnGui()
    {
        if (!visible || MenuMgr.Instance is not { } menus || !menus.CanTouchMap() || !IsPaint()) return;
        _Global.setGUIMatrix();
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        m_hpMeter.Draw();
        m_hpFilling.Draw();
        gui.EndGroup();
    }

    /// <summary>Puts the sign over a point of the canvas, centred.</summary>
    internal void Above(Vector2 point, float up) => (rect.X, rect.Y) = (point.X - m_hpMeter.rect.Width / 2, point.Y - up);
}

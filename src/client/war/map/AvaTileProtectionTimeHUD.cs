using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The countdown of one tile's protection.</summary>
public sealed class AvaTileProtectionTimeHUD : UIObject
{
    public Label m_labelBG = null!, m_labelTime = null!;

    private long shown = -1;

    public bool Is2x2 { get; set; }
    /// <summary>When the protection ends. Until then nobody can attack the tile.</summary>
    public long Time { get; set; }

    public override int GuiDepth => 10;

    protected override void OnCreate() => (Enabled, visible) = (true, true);

    protected override void OnFrame()
    {
        var left = Math.Max(0, Time - GameMain.unixtime);
        if (left == shown) return;
        shown = left;
        m_labelTime.txt = _Global.timeFormatStrPlus(left);
        if (left == 0) visible = false;
    }

    protected override void OnGui()
    {
        if (!visible || !IsWhole || MenuMgr.Instance is not { } menus || !menus.CanTouchMap() || !IsPaint()) return;
        _Global.setGUIMatrix();
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        m_labelBG.Draw();
        m_labelTime.Draw();
        gui.EndGroup();
    }

    /// <summary>Whether all of it lies on the canvas: half a time reads as another one.</summary>
    private bool IsWhole => rect.X >= 0 && rect.X + m_labelBG.rect.Width <= Fit.Width;

    /// <summary>Centred above a point of the canvas.</summary>
    internal void Above(Vector2 point, float up) => (rect.X, rect.Y) = (point.X - m_labelBG.rect.Width / 2, point.Y - up);
}

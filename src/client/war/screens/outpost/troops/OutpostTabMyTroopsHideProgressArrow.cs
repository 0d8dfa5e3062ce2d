using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>From then on so many hide: an arrow that points at its second on the bar.</summary>
public sealed class OutpostTabMyTroopsHideProgressArrow : UIObject
{
    public Label lbPercent = null!, lbArrow = null!, lbTime = null!;
    /// <summary>Where the three lie, seen from the arrow's own place.</summary>
    public Vector2 offsetPercent, offsetArrow, offsetTime;

    [Live] public string Percentage { get => lbPercent.txt; set => lbPercent.txt = value; }
    [Live] public string Time { get => lbTime.txt; set => lbTime.txt = value; }

    public override void Init()
    {
        base.Init();
        lbArrow.setBackground("Pointing_arrow_down", TextureType.DECORATION);
    }

    public void AdjustPosition()
    {
        foreach (var (label, offset) in ((Label, Vector2)[])[(lbPercent, offsetPercent), (lbArrow, offsetArrow), (lbTime, offsetTime)])
            (label.rect.X, label.rect.Y) = (rect.X + offset.X, rect.Y + offset.Y);
    }

    public override void Draw()
    {
        if (!visible) return;
        lbPercent.Draw();
        lbArrow.Draw();
        lbTime.Draw();
    }
}

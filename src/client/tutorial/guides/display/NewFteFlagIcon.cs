using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Marks a place until it is touched.</summary>
public sealed class NewFteFlagIcon : NewFteMark
{
    public Label iconLabel = null!;

    public Action? touchDoneDel { get; set; }

    public override void GetTraceRect(RectF traceRect)
    {
        var at = traceRect.Center - iconLabel.rect.Size / 2;
        (iconLabel.rect.X, iconLabel.rect.Y) = (at.X, at.Y);
    }

    /// <summary>Hears a touch on the mark. What lies below hears of it, too.</summary>
    public override void Update()
    {
        if (visible && NewFteDisplayMgr.IsTouched && iconLabel.rect.Contains(_Global.TransCoordFromScrren(Stage.Current.Input.Pointer))) touchDoneDel?.Invoke();
    }

    public override void Draw()
    {
        if (visible) iconLabel.Draw();
    }
}

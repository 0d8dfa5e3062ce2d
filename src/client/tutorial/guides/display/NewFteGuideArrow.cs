using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>An arrow that rocks towards a widget.</summary>
public sealed class NewFteGuideArrow : NewFteMark
{
    private const float RockDis = 10;

    public Label arrow = null!;

    private readonly Swing rocking = new(1.5f);
    private Vector2 away;
    private float rocked;

    /// <summary>The picture that points that way, and the side of the widget on which the arrow stands; none for any other word.</summary>
    private static (string Picture, Vector2 Side)? Way(string layout) => layout switch
    {
        NewFteConstants.GUILayout.ArrowUpwards => ("pointing_up", new(0, 1)),
        NewFteConstants.GUILayout.ArrowDownwards => ("pointing_down", new(0, -1)),
        NewFteConstants.GUILayout.ArrowLeftwards => ("pointing_left", new(1, 0)),
        NewFteConstants.GUILayout.ArrowRightwards => ("pointing_right", new(-1, 0)),
        _ => null,
    };

    public static bool Knows(string layout) => Way(layout) != null;

    public void Point(string layout)
    {
        if (Way(layout) is not var (picture, side)) return;
        away = side;
        GearSysHelpUtils.SetLabelTexture(arrow, TextureMgr.Instance.LoadTexture(picture, TextureType.FTE));
    }

    public override void Update() => rocked = RockDis * rocking.Step();

    /// <summary>Puts the arrow at a widget's edge, or a little off.</summary>
    public override void GetTraceRect(RectF traceRect)
    {
        var size = arrow.rect.Size;
        var at = traceRect.Center + away * ((traceRect.Size + size) / 2 + new Vector2(rocked));
        arrow.rect = new(at.X - size.X / 2, at.Y - size.Y / 2, size.X, size.Y);
    }

    public override void Draw()
    {
        if (visible) arrow.Draw();
    }
}

using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Zooms a menu out of a point, the middle of the canvas if none is told, and back into it.</summary>
public sealed class Transition_ZoomMovePop : Transition
{
    public const float FadeInDuration = 0.05f, FadeOutDuration = 0.05f, ScaleEpsilon = 0.02f;

    public float startAlpha = 0.3f;
    private Vector2 startPos;
    private float scale;

    public override void SetStartPos(Vector2 position) => startPos = position == Vector2.Zero ? new(320, 480) : position;

    protected override bool Come(UIObject menu)
    {
        Zoom(1, FadeInDuration);
        scale = 1 - scale < ScaleEpsilon ? 1 : Math.Max(scale, ScaleEpsilon);
        Show(menu, rectNextMenu);
        return scale == 1;
    }

    protected override void Arrive(UIObject? covered, UIObject? arrived)
    {
        arrived?.rect = rectNextMenu;
        arrived?.SetDisabled(false);
    }

    protected override bool Leave(UIObject menu)
    {
        Zoom(0, FadeOutDuration);
        if (scale < ScaleEpsilon) return true;
        Show(menu, rectCurMenu);
        return false;
    }

    protected override void Uncover(UIObject? gone, UIObject? uncovered)
    {
        base.Uncover(gone, uncovered);
        gone?.rect = rectCurMenu;
        MakeWhole(gone, Color.White);
    }

    /// <summary>Each step begins at rest, so the way that is left shrinks by the same factor.</summary>
    private void Zoom(float goal, float time)
    {
        var rest = 0f;
        scale = Damp(scale, goal, ref rest, time);
    }

    private void Show(UIObject menu, RectF place)
    {
        var corner = (startPos + scale * (place.Position - startPos)) / scale;
        menu.rect = new(corner.X, corner.Y, place.Width, place.Height);
        menu.SetColor(Color.White.WithAlpha(Math.Max(scale, startAlpha)));
        (menu as WYXMenu)?.SetScale(scale);
    }
}

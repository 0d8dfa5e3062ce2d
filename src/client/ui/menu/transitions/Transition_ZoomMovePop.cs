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
    private RectF shown;

    public override void StartTrans(UIObject? curMenu, UIObject? nextMenu)
    {
        base.StartTrans(curMenu, nextMenu);
        shown = rectNextMenu;
    }

    public override void SetStartPos(Vector2 position) => startPos = position == Vector2.Zero ? new(320, 480) : position;

    protected override bool Come(UIObject menu)
    {
        Zoom(1, FadeInDuration);
        scale = 1 - scale < ScaleEpsilon ? 1 : Math.Max(scale, ScaleEpsilon);
        Follow(menu.rect);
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
        var way = new Smooth { Value = 1 };
        scale = goal + (scale - goal) * MathF.Pow(way.Step(0, time, Clock.FixedStep), Stride);
    }

    /// <summary>An answer that comes on the way may have given the menu another size: it grows into that.</summary>
    private void Follow(RectF now) => rectNextMenu = new(
        now.X == shown.X ? rectNextMenu.X : now.X, now.Y == shown.Y ? rectNextMenu.Y : now.Y,
        now.Width == shown.Width ? rectNextMenu.Width : now.Width, now.Height == shown.Height ? rectNextMenu.Height : now.Height);

    private void Show(UIObject menu, RectF place)
    {
        var corner = (startPos + scale * (place.Position - startPos)) / scale;
        menu.rect = shown = new(corner.X, corner.Y, place.Width, place.Height);
        menu.SetColor(Color.White.WithAlpha(Math.Max(scale, startAlpha)));
        (menu as WYXMenu)?.SetScale(scale);
    }
}

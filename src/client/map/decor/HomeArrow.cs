using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Points home from the edge of the view, and tells how many tiles that is; a tap leads there. While home is in view it hides.</summary>
public sealed class HomeArrow : UIObject
{
    private const float Margin = 64, Slant = 0.57f, Half = 30, Step = 6;

    public Label arrow = null!, distance = null!;

    private int told = -1;

    public override int GuiDepth => 3;

    protected override void OnCreate() => (Enabled, visible) = (true, false);

    /// <summary>Home lies so many tiles away on the map; the view is the part of the map at whose edges signs stand.</summary>
    public void Point(int x, int y, RectF view, bool isSeen)
    {
        visible = !isSeen;
        if (isSeen) return;
        // On the ground: a point behind the camera has no place on the screen that could be trusted.
        var way = Vector2.Normalize(new(x + y, -(x - y) * Slant));
        var half = new Vector2(view.Width / 2 - Margin, view.Height / 2 - Margin);
        var reach = MathF.Min(half.X / MathF.Max(MathF.Abs(way.X), 0.01f), half.Y / MathF.Max(MathF.Abs(way.Y), 0.01f));
        var at = view.Center + way * reach;
        // The bars and buttons over the map cover no part of it.
        for (var inwards = at.Y > view.Center.Y ? -Step : Step; MathF.Abs(at.Y - view.Center.Y) > Step && (IsCovered(at, Half) || IsCovered(at, -Half)); at.Y += inwards) { }
        (arrow.rect.X, arrow.rect.Y) = (at.X - arrow.rect.Width / 2, at.Y - arrow.rect.Height / 2);
        arrow.rotateAngle = MathF.Atan2(way.X, -way.Y) * 180 / MathF.PI;
        (distance.rect.X, distance.rect.Y) = (at.X - distance.rect.Width / 2 - way.X * 52, at.Y - distance.rect.Height / 2 - way.Y * 52);
        var tiles = (int)MathF.Sqrt(x * x + y * y);
        if (tiles != told) distance.txt = _Global.GetString(told = tiles);
    }

    private static bool IsCovered(Vector2 at, float below) => MenuMgr.Instance?.isHitUI(new(at.X, Stage.Current.Screen.Y - at.Y - below)) == true;

    /// <summary>Whether a point of the canvas lies on it.</summary>
    public bool Covers(Vector2 point) => visible && (arrow.rect.Contains(point) || distance.rect.Contains(point));

    protected override void OnGui()
    {
        if (!visible || MenuMgr.Instance is not { } menus || !menus.CanTouchMap() || !IsPaint()) return;
        _Global.setGUIMatrix();
        using var beside = Gui.Current.Beside();
        arrow.Draw();
        distance.Draw();
    }
}

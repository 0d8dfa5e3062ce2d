using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Darkens all that may be drawn on, but for what the player shall see.</summary>
public sealed class NewFteBGMask : UIObject
{
    public Label maskLabel = null!;

    private List<RectF> parts = [], cut = [];

    /// <summary>The places that the mask leaves open.</summary>
    public List<RectF> Lit { get; } = [];

    public override void Draw()
    {
        if (!visible || !IsPaint()) return;
        var whole = maskLabel.rect;
        var room = Gui.Current.Room;
        parts.Clear();
        parts.Add(whole with { X = whole.X + room.X, Width = room.Width });
        foreach (var place in Lit)
        {
            cut.Clear();
            foreach (var part in parts) Cut(part, place);
            (parts, cut) = (cut, parts);
        }
        foreach (var part in parts)
        {
            maskLabel.rect = part;
            maskLabel.Draw();
        }
        maskLabel.rect = whole;
    }

    /// <summary>What is left of a part: above, below, left and right of the place.</summary>
    private void Cut(RectF part, RectF place)
    {
        float left = Math.Clamp(place.X, part.X, part.Right), right = Math.Clamp(place.Right, part.X, part.Right);
        float top = Math.Clamp(place.Y, part.Y, part.Bottom), bottom = Math.Clamp(place.Bottom, part.Y, part.Bottom);
        if (left >= right || top >= bottom)
        {
            cut.Add(part);
            return;
        }
        Keep(part.X, part.Y, part.Right, top);
        Keep(part.X, bottom, part.Right, part.Bottom);
        Keep(part.X, top, left, bottom);
        Keep(right, top, part.Right, bottom);
    }

    private void Keep(float left, float top, float right, float bottom)
    {
        if (right > left && bottom > top) cut.Add(new(left, top, right - left, bottom - top));
    }
}

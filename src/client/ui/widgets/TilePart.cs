using Highmarch.Engine;

namespace Highmarch.Client;

internal static class TilePart
{
    /// <summary>Draws of a tile's place in the shared icon atlas as much as the last rectangle tells, in the widget's own alpha.</summary>
    public static void Draw(UIObject widget, RectF dest, ITexture texture, string tileName, RectF textureRect)
    {
        var gui = Gui.Current;
        var color = gui.Color;
        if (widget.alphaEnable) gui.Color = color.WithAlpha(widget.alpha);
        var part = TextureMgr.Instance.ElseIconSpt.GetRelativeSourceRect(tileName);
        part.Width *= textureRect.Width;
        part.Height *= textureRect.Height;
        part.X += textureRect.X * part.Width;
        part.Y += textureRect.Y * part.Height;
        // Atlases count from the bottom of the page, pictures from the top.
        gui.Picture(dest, texture, new(part.X, 1 - part.Y - part.Height, part.Width, part.Height));
        gui.Color = color;
    }
}

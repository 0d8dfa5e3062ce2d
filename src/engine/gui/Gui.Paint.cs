using System.Numerics;

namespace Highmarch.Engine;

public sealed partial class Gui
{
    static readonly RectF WholePicture = new(0, 0, 1, 1);

    /// <summary>Paints a widget in one look: background, then picture and text. Does nothing but in the repaint event.</summary>
    public void Paint(RectF r, GuiContent content, GuiStyle style, StyleLook look)
    {
        if (Event.Kind != GuiEventKind.Repaint) return;
        r = style.Fixed(r);
        if (style.Background(look) is { } background)
        {
            var whole = style.Overflow.Add(r).Moved(group.Origin);
            Painter.Picture(whole, background, WholePicture, style.Border.IsEmpty ? background.Border : style.Border, Color, null);
            if (!beside) Sides.Sheet(whole, background, Color);
        }
        var inner = style.Padding.Remove(r).Moved(group.Origin + style.ContentOffset);
        var text = style.PicturePosition == PicturePosition.PictureOnly ? "" : content.Text;
        var picture = style.PicturePosition == PicturePosition.TextOnly ? null : content.Picture;
        if (picture != null) inner = Beside(inner, picture, text, style);
        if (text.Length > 0) Painter.Text(inner, text, style, Color * style.TextColor(look));
        if (content.Tip.Length > 0 && r.Contains(Pointer)) Tip = content.Tip;
        Record(r, text);
    }

    /// <summary>Paints text and picture in their normal look.</summary>
    public void Label(RectF r, GuiContent content, GuiStyle style) => Paint(r, content, style, StyleLook.Normal);

    /// <summary>
    /// Paints a picture or a part of it (0 to 1, y downwards). Groups cut it, and the colour tints it
    /// unless it has a material, which brings its own.
    /// </summary>
    public void Picture(RectF to, ITexture texture, RectF? part = null, RectOffset? border = null, Material? material = null)
    {
        if (Event.Kind != GuiEventKind.Repaint) return;
        Painter.Picture(to.Moved(group.Origin), texture, part ?? WholePicture, border ?? default, material == null ? Color : Color.White, material);
        if (material == null && !beside) Sides.Sheet(to.Moved(group.Origin), texture, Color);
        Record(to, "");
    }

    /// <summary>Paints the picture of a content and returns where its text goes; both together are aligned as the style tells.</summary>
    RectF Beside(RectF inner, ITexture picture, string text, GuiStyle style)
    {
        var above = style.PicturePosition == PicturePosition.Above;
        var written = text.Length == 0 ? Vector2.Zero : Painter.Measure(text, style);
        var room = inner.Size - (above ? new Vector2(0, written.Y) : Vector2.Zero);
        var size = picture.Size * Math.Clamp(Math.Min(room.X / picture.Size.X, room.Y / picture.Size.Y), 0, 1);
        var beside = size.X + (text.Length == 0 ? 0 : style.PictureGap);
        written = Vector2.Min(written, above ? inner.Size : inner.Size - new Vector2(beside, 0));
        var block = above ? new Vector2(Math.Max(size.X, written.X), size.Y + written.Y) : new Vector2(beside + written.X, Math.Max(size.Y, written.Y));
        int column = (int)style.Alignment % 3, row = (int)style.Alignment / 3;
        var corner = inner.Position + (inner.Size - block) * new Vector2(column / 2f, row / 2f);
        var shift = above ? new Vector2((block.X - size.X) * column / 2f, 0) : new Vector2(0, (block.Y - size.Y) * row / 2f);
        Painter.Picture(new(corner.X + shift.X, corner.Y + shift.Y, size.X, size.Y), picture, WholePicture, default, Color, null);
        return above ? new(inner.X, corner.Y + size.Y, inner.Width, written.Y) : new(corner.X + beside, inner.Y, written.X, inner.Height);
    }
}

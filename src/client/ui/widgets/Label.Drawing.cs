/*
 * Draws a label in three ways: as tile or picture with text in the label's style, as part of an
 * atlas page, or as the bare background with a material. The plain Draw works on repaint events
 * only and changes matrix, colour, widget and group of the shared Gui; it puts them back at its
 * end, so that later widgets are not affected.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

public partial class Label
{
    public override void Draw()
    {
        var gui = Gui.Current;
        if (!visible || gui.Event.Kind != GuiEventKind.Repaint) return;
        // Taken before applyRotationAndScaling, so that the old matrix can be restored when that
        // reports a turn.
        var (matrix, widget) = (gui.Matrix, gui.Widget);
        var turned = applyRotationAndScaling();
        prot_calcScreenRect();
        SetFont();
        SetNormalTxtColor();
        CutText();
        var color = Tint();
        gui.Widget = this;
        var place = rect;
        if (InGroup)
        {
            gui.BeginGroup(rect);
            // Inside the group coordinates start at its corner: a rect at (40, 20) is drawn at (0,
            // 0).
            place = new(0, 0, rect.Width, rect.Height);
        }
        if (useTile && _tile is { IsValid: true })
        {
            _tile.rect = place;
            _tile.Draw(drawTileByGraphics && gui.Color.A == 1);
            // The tile has already drawn the picture, so the text goes over it without an image.
            if (!string.IsNullOrEmpty(txt)) gui.Label(place, prot_getGUIContent(txt, null, tips), mystyle);
        }
        else gui.Label(place, prot_getGUIContent(txt, image, tips), mystyle);
        if (InGroup) gui.EndGroup();
        gui.Color = color;
        gui.Widget = widget;
        if (turned) gui.Matrix = matrix;
    }

    /// <summary>Draws a part of an atlas page: of the label's tile, and of that as much as the last rectangle tells (0 to 1).</summary>
    public void Draw(RectF dest, ITexture? texture, RectF textureRect)
    {
        if (!visible || !IsPaint() || texture == null || tileName.Length == 0) return;
        CutText();
        TilePart.Draw(this, dest, texture, tileName, textureRect);
    }

    public void DrawTexture() => DrawTexture(material);
    public void DrawTexture(Material? mat) => DrawTexture(rect, mat);

    /// <summary>Draws the background alone, with a material.</summary>
    public void DrawTexture(RectF dest, Material? mat)
    {
        if (!visible || !IsPaint() || useTile || Background is not { } picture) return;
        CutText();
        Gui.Current.Picture(dest, picture, material: mat);
    }
}

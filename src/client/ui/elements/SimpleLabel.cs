/*
 * Paints a light text, picture or tile and measures it. Draw works only in the repaint event: it
 * applies font and colour to the style, paints with its own colour and matrix, then puts the GUI's
 * state back for whatever is drawn next. The measuring methods apply the font themselves, since
 * they may run before a Draw has done so.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A light text, picture or tile.</summary>
public class SimpleLabel : SimpleUIElement
{
    public ITexture? image;
    public bool useTile;
    public Tile? tile;

    public override void Draw()
    {
        var gui = Gui.Current;
        if (!visible || gui.Event.Kind != GuiEventKind.Repaint) return;
        var (matrix, color, widget) = (gui.Matrix, gui.Color, gui.Widget);
        var turned = applyRotationAndScaling();
        gui.Color = color * m_color;
        gui.Widget = this;
        SetFont();
        SetNormalTxtColor();
        // A tile that is missing or not valid falls back to the label with image.
        if (useTile && tile is { IsValid: true })
        {
            tile.rect = rect;
            tile.Draw(rect);
        }
        else gui.Label(rect, Content(image, tips), mystyle);
        (gui.Color, gui.Widget) = (color, widget);
        if (turned) gui.Matrix = matrix;
    }

    public void setBackground(string picPath, string textureType) => mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(picPath, textureType);

    /// <summary>The height that the text needs at the element's width.</summary>
    public int GetTxtHeight()
    {
        SetFont();
        return (int)_Global.CalcTextHeight(mystyle, txt, rect.Width);
    }

    /// <summary>The width of picture and text on one line.</summary>
    public int GetWidth()
    {
        SetFont();
        return (int)_Global.GUICalcWidth(mystyle, Content(image, tips));
    }

    /// <summary>
    /// Text, picture and tile stay as they were; Wear resets font and colours to those of the
    /// style.
    /// </summary>
    public void Copy(SimpleLabel src) => Take(src.rect, src.mystyle, src.category, src.content);
    public void Copy(Label src) => Take(src.rect, src.mystyle, src.category, src.content);
}

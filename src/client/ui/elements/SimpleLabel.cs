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
        if (!visible) return;
        var gui = Gui.Current;
        var (matrix, color) = (gui.Matrix, gui.Color);
        var turned = applyRotationAndScaling();
        gui.Color = color * m_color;
        SetFont();
        SetNormalTxtColor();
        if (useTile && tile is { IsValid: true })
        {
            tile.rect = rect;
            tile.Draw(rect);
        }
        else gui.Label(rect, Content(image, tips), mystyle);
        gui.Color = color;
        if (turned) gui.Matrix = matrix;
    }

    public void setBackground(string picPath, string textureType) => mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(picPath, textureType);
}

using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A picture of the tutorials, stretched into its place.</summary>
public class SimpleTexture2D : UIElement
{
    public ITexture? texture;

    /// <summary>Takes the size of the picture, when there is one.</summary>
    public string texturePath
    {
        set
        {
            texture = TextureMgr.Instance.LoadTexture(value, TextureType.FTE);
            if (texture != null) (rect.Width, rect.Height) = (texture.Size.X, texture.Size.Y);
        }
    }

    /// <summary>Sets the size. A length of 0 or less leaves that side as it is.</summary>
    public void setWH(float w, float h)
    {
        if (w > 0) rect.Width = w;
        if (h > 0) rect.Height = h;
    }

    public override void Draw()
    {
        if (texture != null) Gui.Current.Picture(rect, texture);
    }
}

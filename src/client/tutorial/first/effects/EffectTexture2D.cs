using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A picture on the lower edge that slides sideways.</summary>
public sealed class EffectTexture2D : EffectElement
{
    private const float Bottom = 960;

    public int fromX, toX;
    private ITexture? texture;

    /// <summary>Takes the size of the picture, when there is one.</summary>
    public string texturePath
    {
        set
        {
            texture = TextureMgr.Instance.LoadTexture(value, TextureType.FTE);
            if (texture != null) (rect.Width, rect.Height) = (texture.Size.X, texture.Size.Y);
        }
    }

    public override void Init(ElementVO record)
    {
        base.Init(record);
        (startTime, endTime) = (record.getFloat("startTime"), record.getFloat("endTime"));
        totalTime = endTime;   // not the difference: the slide ends on its way
        (fromX, toX) = (record.getInt("fromX"), record.getInt("toX"));
        rect = default;
        texturePath = record.getString("texturePath") ?? "";
        rect.X = fromX;
        if (record.getInt("height") is not 0 and var height) rect.Height = height;
        rect.Y = Bottom - rect.Height;
    }

    public override void doEffect(float percent) => rect.X = Effect.func_linear(fromX, toX, percent);

    public override void Draw()
    {
        if (texture != null) Gui.Current.Picture(rect, texture);
    }
}

using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A label that follows its scene object: clips move, turn, scale and fade it. It may be painted with a material.</summary>
public sealed class AnimLabel : Label
{
    public bool useMaterial, useMask, useColor, useAnimation;
    /// <summary>The label's place among its siblings: the lowest lies behind.</summary>
    public int layer;
    public string imageName = "", mainTextureName = "", maskName = "";
    public Color color = Color.White;

    public override void Init()
    {
        base.Init();
        if (imageName.Length > 0) Background = Load(imageName);
        if (!useMaterial) return;
        material = material?.Copy() ?? new();
        if (mainTextureName.Length > 0) material.Picture = Load(mainTextureName);
        Background ??= material.Picture;
        if (useMask && maskName.Length > 0) material.Mask = Load(maskName);
        if (useColor) material.Color = color;
    }

    private static ITexture? Load(string name) => TextureMgr.Instance.LoadTexture(name, TextureType.LOAD);

    public void SetLayer(int layer) => this.layer = layer;

    public override void Draw()
    {
        if (useAnimation && Alive) Follow();
        if (!useMaterial)
        {
            base.Draw();
            return;
        }
        var matrix = Gui.Current.Matrix;
        applyRotationAndScaling();
        DrawTexture();
        Gui.Current.Matrix = matrix;
    }

    /// <summary>Place and scale of the object are those of the widget; its depth is the alpha.</summary>
    private void Follow()
    {
        var (place, scale) = (Object.LocalPosition, Object.LocalScale);
        setXY(place.X, place.Y);
        (scaleX, scaleY, rotateAngle) = (scale.X, scale.Y, Object.LocalAngles.Z);
        if (alphaEnable) alpha = place.Z;
    }
}

using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>An alliance's emblem on an object of a map, over its shadow. Without an emblem nothing shows.</summary>
public sealed class AllianceEmblemRenderer : PlaneRenderer
{
    private EmblemPart[] parts = [];
    private ITexture? shadow;

    /// <summary>The emblem's size in units of the world.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    public AllianceEmblemData? Data
    {
        set
        {
            Enabled = value is { IsEmpty: false };
            parts = Enabled ? EmblemPart.Of(value!) : [];
            if (Enabled) shadow ??= TextureMgr.Instance.LoadTexture("Flag_Shadow2", TextureType.DECORATION);
        }
    }

    public override RectF Area => parts.Length == 0 ? default : new(-Size.X / 2, -Size.Y / 2, Size.X, Size.Y);

    protected override void Paint(SceneCanvas canvas)
    {
        canvas.Picture(Area, shadow, Color.White);
        foreach (var (picture, color) in parts)
        {
            if (picture.prop is not { } image) continue;
            var uv = image.uvRect;
            // Atlases count from the bottom of the page, pictures from the top.
            canvas.Picture(image.GetRealRect(Area), picture.sprite?.ValidateTexture(image.texIdx), color, part: new(uv.X, 1 - uv.Y - uv.Height, uv.Width, uv.Height));
        }
    }
}

using System.Numerics;

namespace Highmarch.Engine;

public enum MaterialLook { Plain, Glow, Bar }

/// <summary>How a picture is painted: its colour multiplies it, offset and repeat move and tile it, the amount drives the look.</summary>
public sealed class Material
{
    public ITexture? Picture { get; set; }
    public ITexture? Mask { get; set; }
    public Color Color { get; set; } = Color.White;
    public Vector2 Offset { get; set; }
    public Vector2 Repeat { get; set; } = Vector2.One;
    public float Amount { get; set; }
    public MaterialLook Look { get; set; }

    public Material Copy() => (Material)MemberwiseClone();
}

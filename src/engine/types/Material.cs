using System.Numerics;

namespace Highmarch.Engine;

/// <summary>Bars are filled from the left up to the amount, 0 to 1; of pies the last part of a turn is there, as
/// many radians as the amount tells; they are neither moved, tiled nor masked.</summary>
public enum MaterialLook { Plain, Glow, Bar, Pie }

/// <summary>How a picture is painted: its colour multiplies it, offset and repeat move and tile it, the amount drives the look.</summary>
public sealed class Material
{
    public ITexture? Picture { get; set; }
    /// <summary>A picture that cuts the shown one: where the mask is clear, nothing is seen.</summary>
    public ITexture? Mask { get; set; }
    /// <summary>Makes the picture waver; the GUI alone paints it.</summary>
    public Ripple? Ripple { get; set; }
    public Color Color { get; set; } = Color.White;
    public Vector2 Offset { get; set; }
    public Vector2 Repeat { get; set; } = Vector2.One;
    public float Amount { get; set; }
    public MaterialLook Look { get; set; }

    public Material Copy() => (Material)MemberwiseClone();
}

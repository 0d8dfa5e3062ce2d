using System.Numerics;

namespace Highmarch.Engine;

/// <summary>A picture in the world. A scale below 0 mirrors it.</summary>
public sealed class Sprite : PlaneRenderer
{
    /// <summary>How many units of a picture make one unit of the world, where no size is told.</summary>
    public const float PictureUnits = 100;

    /// <summary>Comes before the material's picture.</summary>
    public ITexture? Picture { get; set; }
    /// <summary>Shared by copies; null paints plainly.</summary>
    public Material? Material { get; set; }
    public Color Color { get; set; } = Color.White;
    /// <summary>Units of the world; without one the picture's own size counts, and with one side 0 its proportion.</summary>
    public Vector2 Size { get; set; }
    /// <summary>The point of the picture that stands at the object's place: 0 to 1, y from the bottom.</summary>
    public Vector2 Pivot { get; set; } = new(0.5f, 0.5f);

    public ITexture? Shown => Picture ?? Material?.Picture;

    public override RectF Area => Lay(Shown, Size, Pivot);

    protected override void Paint(SceneCanvas canvas) => canvas.Picture(Area, Shown, Color, Material);
}

using System.Numerics;

namespace Highmarch.Engine;

/// <summary>A single picture in the world, whichever it is at the moment. A scale below 0 mirrors it.</summary>
public abstract class PictureRenderer : PlaneRenderer
{
    /// <summary>How many units of a picture make one unit of the world, where no size is told.</summary>
    public const float PictureUnits = 100;

    /// <summary>Shared by copies; null paints plainly. To highlight, lend another one and give the own one back.</summary>
    public Material? Material { get; set; }
    public Color Color { get; set; } = Color.White;
    /// <summary>Units of the world; without one the picture's own size counts, and with one side 0 its proportion.</summary>
    public Vector2 Size { get; set; }
    /// <summary>The point of the picture that stands at the object's place: 0 to 1, y from the bottom.</summary>
    public Vector2 Pivot { get; set; } = new(0.5f, 0.5f);

    /// <summary>The picture that shows now.</summary>
    public abstract ITexture? Shown { get; }

    public sealed override RectF Area => AreaOf(Shown);

    RectF AreaOf(ITexture? picture)
    {
        var own = picture?.Size ?? default;
        var size = Size;
        if (size == default) size = own / PictureUnits;
        else if (size.X == 0 && own.Y > 0) size.X = size.Y * own.X / own.Y;
        else if (size.Y == 0 && own.X > 0) size.Y = size.X * own.Y / own.X;
        return new(-Pivot.X * size.X, (Pivot.Y - 1) * size.Y, size.X, size.Y);
    }

    /// <summary>How many units of the picture show on one unit of the world: who has it painted ahead needs it in that size.</summary>
    public float UnitsShown => Shown is { Size.X: > 0 and var own } && Area.Width * MathF.Abs(Object.WorldScale.X) is > 0.01f and var wide ? own / wide : PictureUnits;

    ITexture? last;
    long lastAt;

    /// <summary>While a picture is still being made, the one before it stays: a walker doesn't vanish between two steps, nor a house that was built higher.</summary>
    protected sealed override void Paint(SceneCanvas canvas)
    {
        var now = Object.Stage.Clock.Frame;
        if (canvas.Picture(Area, Shown, Color, Material)) last = Shown;
        else if (last == null || now - lastAt > 1 || !canvas.Picture(AreaOf(last), last, Color, Material)) return;
        lastAt = now;
    }
}

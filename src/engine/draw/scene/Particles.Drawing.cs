/*
 * Bounds and paints the live grains for one camera, taking each from the object's space through
 * its world matrix to the canvas. Painting also derives size and colour from the grain's age,
 * which the simulation advances. Both passes only read the grains, and skip those whose projected
 * depth isn't above 0.
 */
using System.Numerics;

namespace Highmarch.Engine;

public sealed partial class Particles
{
    public override RectF? Cover(in Projection seen)
    {
        if (grains.Count == 0) return null;
        var world = Object.World;
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var grain in grains)
        {
            var at = seen.ToCanvas(Vector3.Transform(grain.At, world));
            if (at.Z <= 0) continue;
            low = Vector2.Min(low, new(at.X, at.Y));
            high = Vector2.Max(high, new(at.X, at.Y));
        }
        // With no grain in front of the camera, low keeps its huge start value, still above high,
        // so null comes back.
        return low.X > high.X ? null : new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    /// <summary>Draws the grains, each turned to the camera.</summary>
    public override void Draw(SceneCanvas canvas)
    {
        if (grains.Count == 0 || Picture == null) return;
        var world = Object.World;
        var seen = canvas.Projection;
        var scale = MathF.Abs(Object.WorldScale.X);
        foreach (var grain in grains)
        {
            var at = Vector3.Transform(grain.At, world);
            var middle = seen.ToCanvas(at);
            if (middle.Z <= 0) continue;
            // Below 1, because Move drops a grain once its age reaches its life.
            var part = grain.Age / grain.Life;
            // With Growth 3, a grain halfway through its life is drawn at twice its size.
            var size = grain.Size * scale * (1 + (Growth - 1) * part);
            // Projecting a second point, one size along the camera's right, gives the width on the
            // canvas at that depth.
            var edge = seen.ToCanvas(at + seen.Right * size);
            var width = edge.X - middle.X;
            var area = new RectF(middle.X - width / 2, middle.Y - width / 2, width, width);
            if (!area.Overlaps(seen.Shown)) continue;
            var color = Shade(part);
            if (grain.Angle == 0)
            {
                canvas.Picture(area, Picture, color);
                continue;
            }
            // Save and Restore keep this turn from reaching the next grain.
            canvas.Canvas.Save();
            canvas.Canvas.RotateDegrees(grain.Angle, middle.X, middle.Y);
            canvas.Picture(area, Picture, color);
            canvas.Canvas.Restore();
        }
    }

    Color Shade(float part)
    {
        if (Colors.Count == 0) return Color.White;
        var at = part * (Colors.Count - 1);
        // With three colours, part 0.75 gives at 1.5: halfway between the second and third.
        var i = Math.Min((int)at, Colors.Count - 1);
        return Color.Lerp(Colors[i], Colors[Math.Min(i + 1, Colors.Count - 1)], at - i);
    }
}

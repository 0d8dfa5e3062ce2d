using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Smooth curves through points.</summary>
public static class Spline
{
    /// <summary>The point between the second and the third at t, from 0 to 1.</summary>
    public static Vector3 CatmullRomPoint(float t, Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3) =>
        p1 + 0.5f * (p2 - p0) * t + 0.5f * (2 * p0 - 5 * p1 + 4 * p2 - p3) * t * t + 0.5f * (-p0 + 3 * p1 - 3 * p2 + p3) * t * t * t;

    /// <summary>
    /// A new texture with a curve through the points, x to the right and y up from the lower left corner, in pixels. The line
    /// grows downwards.
    /// </summary>
    internal static ITexture Draw(IReadOnlyList<Vector3> points, int width, int height, int segments, int thickness, Color line, Color ground)
    {
        var canvas = new PixelCanvas(width, height, ground);
        for (var i = 1; i <= segments; i++)
            for (var k = 0; k < points.Count - 1; k++)
            {
                var at = CatmullRomPoint((float)i / segments, points[Math.Max(k - 1, 0)], points[k], points[k + 1], points[Math.Min(k + 2, points.Count - 1)]);
                var (x, y) = ((int)MathF.Round(at.X), (int)MathF.Round(at.Y));
                for (var down = 0; down < thickness; down++) canvas.Set(x, y - down, line);
            }
        return canvas.Texture();
    }
}

using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// A smooth curve on a canvas of pixels: the graph of a battle's rounds.
public sealed partial class TextureMgr
{
    public delegate void DrawTextureOK();

    /// <summary>Called when a curve is drawn, before <see cref="InitCanvas"/> returns.</summary>
    public event DrawTextureOK? onDrawTextureOK;

    public Color m_lineColor = new(0.79f, 0.23f, 0.16f), m_bgColor = Color.Clear;
    /// <summary>Samples between two points.</summary>
    public int segmentNum = 1000;

    /// <summary>The canvas of the last curve.</summary>
    public ITexture? m_texure { get; private set; }

    /// <summary>Replaces all who wait for curves.</summary>
    public void RegisterDrawTextureOKFunc(DrawTextureOK? ok) => onDrawTextureOK = ok;

    /// <summary>Draws a curve through the points, x to the right and y up from the lower left corner, into a new texture.</summary>
    public void InitCanvas(IReadOnlyList<Vector3> points, int width, int height)
    {
        var canvas = new PixelCanvas(width, height, m_bgColor);
        for (var i = 1; i <= segmentNum; i++)
            for (var k = 0; k < points.Count - 1; k++)
            {
                var at = CatmullRomPoint((float)i / segmentNum, points[Math.Max(k - 1, 0)], points[k], points[k + 1], points[Math.Min(k + 2, points.Count - 1)]);
                var (x, y) = ((int)MathF.Round(at.X), (int)MathF.Round(at.Y));
                for (var down = 0; down < 3; down++) canvas.Set(x, y - down, m_lineColor);
            }
        m_texure = canvas.Texture();
        onDrawTextureOK?.Invoke();
    }

    /// <summary>The point between the second and the third at t, from 0 to 1.</summary>
    public static Vector3 CatmullRomPoint(float t, Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3) =>
        p1 + 0.5f * (p2 - p0) * t + 0.5f * (2 * p0 - 5 * p1 + 4 * p2 - p3) * t * t + 0.5f * (-p0 + 3 * p1 - 3 * p2 + p3) * t * t * t;
}

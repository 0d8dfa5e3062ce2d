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
    /// <summary>How many samples of the curve are drawn between two of its points.</summary>
    public int segmentNum = 1000;

    /// <summary>The canvas of the last curve.</summary>
    public ITexture? m_texure { get; private set; }

    /// <summary>Calls this one when a curve is drawn, and none of those who asked before.</summary>
    public void RegisterDrawTextureOKFunc(DrawTextureOK? ok) => onDrawTextureOK = ok;

    /// <summary>Draws a curve through the points, x to the right and y up from the lower left corner, into a new texture.</summary>
    public void InitCanvas(IReadOnlyList<Vector3> points, int width, int height)
    {
        m_texure = Spline.Draw(points, width, height, segmentNum, 3, m_lineColor, m_bgColor);
        onDrawTextureOK?.Invoke();
    }

    public static Vector3 CatmullRomPoint(float t, Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3) => Spline.CatmullRomPoint(t, p0, p1, p2, p3);
}

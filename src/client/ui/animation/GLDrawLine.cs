using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Draws line charts into textures. The first one stays for the whole run.</summary>
public sealed class GLDrawLine : Component
{
    public Color m_lineColor = Color.White, m_bgColor = Color.Clear;
    /// <summary>How many samples of the curve are drawn between two of its points.</summary>
    public int segmentNum = 1000;

    /// <summary>Told when a drawing is finished.</summary>
    public event Action? onDrawTextureOK;

    public static GLDrawLine? instance => Stage.Current.Has<GLDrawLine>();

    public ITexture? m_texure { get; private set; }

    protected override void OnCreate()
    {
        if (instance is { Alive: true })
        {
            Object.Destroy();
            return;
        }
        Object.Attach(Stage.Current.Kept, Keep.World);
        Stage.Current.Set(this);
    }

    /// <summary>Calls this one when a drawing is finished, and none of those who asked before.</summary>
    public void RegisterDrawTextureOKFunc(Action? ok) => onDrawTextureOK = ok;

    /// <summary>Draws a curve through the points: x to the right, y up, in pixels.</summary>
    public void InitCanvas(IReadOnlyList<Vector3> points, int width = 460, int height = 174)
    {
        m_texure = Spline.Draw(points, width, height, segmentNum, 2, m_lineColor, m_bgColor);
        onDrawTextureOK?.Invoke();
    }

    public static Vector3 CatmullRomPoint(float t, Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3) => Spline.CatmullRomPoint(t, p0, p1, p2, p3);

    /// <summary>The point of a Bezier curve at t; with fewer points the curve has fewer bends.</summary>
    public static Vector3 CalculateCubicBezierPoint(float t, Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3) =>
        Vector3.Lerp(CalculateCubicBezierPoint(t, p0, p1, p2), CalculateCubicBezierPoint(t, p1, p2, p3), t);

    public static Vector3 CalculateCubicBezierPoint(float t, Vector3 p0, Vector3 p1, Vector3 p2) =>
        Vector3.Lerp(Vector3.Lerp(p0, p1, t), Vector3.Lerp(p1, p2, t), t);

    public static Vector3 CalculateCubicBezierPoint(float t, Vector3 p0, Vector3 p1) => Vector3.Lerp(p0, p1, t);
}

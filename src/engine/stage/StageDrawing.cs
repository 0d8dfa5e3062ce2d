using System.Numerics;
using SkiaSharp;

namespace Highmarch.Engine;

public sealed partial class Stage
{
    void DrawCameras(SKCanvas canvas)
    {
    }

    /// <summary>The top-most collider under a screen point (y from the bottom).</summary>
    public Hit? Cast(Camera camera, Vector2 point) => throw new NotImplementedException();

    /// <summary>Adds a scene file and returns its top object; destroying that unloads the scene.</summary>
    public SceneObject Load(string scene) => throw new NotImplementedException();
}

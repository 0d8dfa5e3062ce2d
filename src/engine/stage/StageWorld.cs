using System.Numerics;
using SkiaSharp;

namespace Highmarch.Engine;

public sealed partial class Stage
{
    /// <summary>What hangs here survives <see cref="Clear"/>.</summary>
    public SceneObject Kept => throw new NotImplementedException();

    /// <summary>Adds a scene file and returns its top object; destroying that unloads the scene.</summary>
    public SceneObject Load(string scene) => throw new NotImplementedException();

    /// <summary>Restart: destroys everything outside <see cref="Kept"/> and forgets every One.</summary>
    public void Clear() => throw new NotImplementedException();

    /// <summary>The first visible object of that name or path, at any depth: "210", "36/36/open".</summary>
    public SceneObject? Find(string path) => throw new NotImplementedException();

    /// <summary>The top-most collider under a screen point (y from the bottom).</summary>
    public Hit? Cast(Camera camera, Vector2 point) => throw new NotImplementedException();

    /// <summary>One frame.</summary>
    public void Step(float seconds) => throw new NotImplementedException();

    /// <summary>Draws what the last frame left, in canvas units.</summary>
    public void Draw(SKCanvas canvas) => throw new NotImplementedException();

    /// <summary>Runs a call on the stage's thread at the start of the next frame. Any thread may ask.</summary>
    public void Post(Action call) => throw new NotImplementedException();
}

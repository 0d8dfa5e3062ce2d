using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Makes the camera beside it show a picture as wide as the screen.</summary>
public sealed class ResizeFullscreenCamera : Component
{
    protected override void OnStart()
    {
        var screen = Stage.Current.Screen;
        if (Object.Get<Camera>() is { } camera) camera.Size = screen.Y * 3.1f / screen.X;
    }
}

using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A light that points at a place of the screen.</summary>
public sealed class TechnologyHint : Component
{
    public SceneObject? fteLight;
    /// <summary>The object with the camera that shows the light.</summary>
    public SceneObject? cameraObj;

    /// <summary>Shows the light at a place in screen units, y from the bottom.</summary>
    public void SetLightPos(float x, float y)
    {
        Object.Active = true;
        if (fteLight == null || cameraObj?.Get<Camera>() is not { } camera) return;
        fteLight.Position = camera.ToWorld(new Vector3(x, y, 0));
        _GlobalLog.Log($"Hint : Pos : {fteLight.Position}");
    }
}

using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The controller of a scene: its camera, which the player drags and zooms.</summary>
public abstract class GestureController : Component
{
    private const float Least = 6, Most = 16;

    protected float curScaleFactor = 14;
    protected Camera? curCamera;

    /// <summary>Scenes take taps and drags themselves.</summary>
    public static bool MouseSupport => false;

    /// <summary>Where the scene takes touches: pixels, y upwards.</summary>
    public RectF viewRect => curCamera is { Alive: true } camera
        ? new(camera.View.X * Stage.Current.Screen.X, camera.View.Y * Stage.Current.Screen.Y, camera.View.Width * Stage.Current.Screen.X, camera.View.Height * Stage.Current.Screen.Y)
        : default;

    public Camera? getCurCamera() => curCamera;
    public float getCurScaleFactor() => curScaleFactor;

    public virtual void toFront() => SetShown(true);
    public virtual void toBack() => SetShown(false);
    public virtual void Unload() { }
    public virtual void onTouchBegin(Vector2 point) { }

    protected virtual void actScale()
    {
        curScaleFactor = Math.Clamp(curScaleFactor, Least, Most);
        curCamera?.Size = curScaleFactor;
    }

    private void SetShown(bool on)
    {
        Object.Active = on;
        curCamera?.Object.Active = on;
    }
}

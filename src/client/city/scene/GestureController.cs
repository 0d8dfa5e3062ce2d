using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The controller of a scene that lies under a camera: it tells taps, drags and zooms apart and calls the operations that a
/// scene fills in. It moves nothing by itself but the zoom.
/// </summary>
public abstract partial class GestureController : Component
{
    public const float MIN_SCALE_FACTOR = 8, MAX_SCALE_FACTOR = 14, MAX_MAX_SCALE_FACTOR = 16, MIN_MIN_SCALE_FACTOR = 6;

    /// <summary>Scenes that size their cameras themselves.</summary>
    private static readonly string[] OwnZoom = ["MovePlane", "CampaignMap", "ChapterMap", "MistExpeditionMap", "HeroDestinyFlame"];
    protected bool HasOwnZoom => OwnZoom.Contains(Object.Name);

    /// <summary>Half the height that shows, in units.</summary>
    protected float curScaleFactor = 12;
    protected Camera? curCamera;
    protected bool isCameraCanMove = true;

    /// <summary>Whether a mouse is used instead of fingers.</summary>
    public static bool MouseSupport { get => GameInput.Mouse; set => GameInput.Mouse = value; }

    /// <summary>Where the scene takes touches: pixels, y upwards. It follows the camera, whose part of the screen the overlay sets.</summary>
    public virtual RectF viewRect => curCamera is { Alive: true } camera
        ? new(camera.View.X * Stage.Current.Screen.X, camera.View.Y * Stage.Current.Screen.Y,
            camera.View.Width * Stage.Current.Screen.X, camera.View.Height * Stage.Current.Screen.Y)
        : default;

    /// <summary>Whether a touch there reaches the scene: between the overlay's bars, and wherever a wide window shows it beside the picture.</summary>
    protected bool Reaches(Vector2 point) => viewRect.Contains(point)
        || (point.X < 0 || point.X >= Stage.Current.Screen.X) && curCamera is { Alive: true } camera && camera.Now.Shown.Contains(new(point.X, Stage.Current.Screen.Y - point.Y));

    public Camera? getCurCamera() => curCamera;
    public float getCurScaleFactor() => curScaleFactor;

    /// <summary>Takes a tap on a sign in front of the scene; what it does, each scene decides.</summary>
    public virtual void hitNGUI(Vector2 point) { }

    /// <summary>A tap: finds what lies under it.</summary>
    public virtual void hit(Vector2 point)
    {
        if (curCamera == null || !Reaches(point) || MenuMgr.Instance?.isHitUI(point) == true) return;
        if (Stage.Current.Cast(curCamera, point) is { } found) hitSlot(found);
    }

    public virtual void hitSlot(Hit hit) { }
    protected virtual void onMoveBegin(Touch touch) { }
    /// <summary>The finger's way in this frame, on the ground.</summary>
    protected virtual void move(Vector3 way) { }
    /// <summary>Does not come when the drag turns into a pinch.</summary>
    protected virtual void onMoveEnd(Touch touch) { }
    protected virtual void onScaleBegin(Touch first, Touch second) { }
    public virtual void onTouchBegin(Vector2 point) { }
    /// <summary>Called when a slide of the camera has arrived.</summary>
    protected virtual void onUpdateCameraPosEnd() { }
    /// <summary>Shortens a way so that the view stays on the land.</summary>
    protected virtual Vector3 edgeCheck(Vector3 way) => way;

    /// <summary>Comes to the front; the scenes before go back.</summary>
    public virtual void toFront() => SetShown(true);
    public virtual void toBack() => SetShown(false);
    public virtual void Unload() { }

    /// <summary>What is hidden on purpose stays hidden: only the scene's own flag changes.</summary>
    protected void SetShown(bool on)
    {
        Object.Active = on;
        if (curCamera is { Alive: true } camera) camera.Object.Active = on;
    }

    public static void setGameObjectVisibleRecursively(SceneObject? it, bool visible)
    {
        if (it == null) return;
        foreach (var renderer in it.All<Renderer>(true)) renderer.Enabled = visible;
    }

    protected override void OnFrame()
    {
        if (MenuMgr.Instance is not { } menus || !menus.CanTouchMap() || GameMain.Instance.TouchForbidden)
        {
            Interrupt();
            return;
        }
        UpdateCameraPos();
        if (MouseSupport) MouseStep(menus);
        else TouchStep(menus);
    }
}

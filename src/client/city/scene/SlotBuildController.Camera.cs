using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// Panning, with a short glide, inside the bounds of the ground.
public abstract partial class SlotBuildController
{
    private const float FarZoom = 14, CloudZoom = 0.7f, Still = 0.001f, Blur = 0.01f;

    /// <summary>The last pan was held back at the edge of the ground.</summary>
    private bool onEdge;
    /// <summary>Units in a thirtieth of a second, and what they lose in the next.</summary>
    private Vector3 moveSpeed, moveAcceleration;
    /// <summary>How fast the finger went lately.</summary>
    private Vector3 swing;

    public override void onTouchBegin(Vector2 point) => moveSpeed = moveAcceleration = swing = default;

    protected override void onMoveBegin(Touch touch) => SetLevelObjsVisible(true);

    protected override void move(Vector3 way)
    {
        swing = Vector3.Lerp(way / Math.Max(Stage.Current.Clock.Beat, 0.01f), swing, 0.5f);      // a mouse often stands still in the frame of its release
        Pan(way);
    }

    protected override void onMoveEnd(Touch touch)
    {
        moveSpeed = swing;
        moveAcceleration = swing * 0.1f;
        SetLevelObjsVisible(false);
    }

    /// <summary>A drag that becomes a pinch has no end of its own.</summary>
    protected override void onScaleBegin(Touch first, Touch second) => SetLevelObjsVisible(false);

    private void Pan(Vector3 way)
    {
        if (VerifyMenu.IsOpen) return;
        way = edgeCheck(way * getMoveMapAddSpeed());
        MenuMgr.Instance.mainChrom?.iconHider?.MapMoved(onEdge);
        if (isCameraCanMove && way.Length() > Still && curCamera is { Alive: true } camera) camera.Object.Position -= way;
    }

    /// <summary>After a drag the scene glides on for a third of a second, slower and slower.</summary>
    private void Glide()
    {
        if (moveSpeed.LengthSquared() <= moveAcceleration.LengthSquared() * 1.01f || moveSpeed == default) return;
        var beat = Stage.Current.Clock.Beat;
        var next = moveSpeed - moveAcceleration * beat;
        moveSpeed = Vector3.Dot(next, moveAcceleration) > 0 ? next : default;
        Pan(moveSpeed * beat);
    }

    /// <summary>The ground fills the view: its upper left and lower right corner stay outside.</summary>
    protected override Vector3 edgeCheck(Vector3 way)
    {
        onEdge = false;
        if (leftTop == null || rightBottom == null || curCamera is not { Alive: true } camera) return way;
        var view = viewRect;
        var corner = camera.ToScreen(leftTop.Position + way);
        bool left = corner.X > Blur, top = corner.Y < view.Bottom - Blur;
        if (left || top) way = Held(camera, leftTop, new(Math.Min(corner.X, 0), Math.Max(corner.Y, view.Bottom), corner.Z));
        if (left && top) return way;
        corner = camera.ToScreen(rightBottom.Position + way);
        if (corner.X < Stage.Current.Screen.X - Blur || corner.Y > view.Y + Blur)
            way = Held(camera, rightBottom, new(Math.Max(corner.X, Stage.Current.Screen.X), Math.Min(corner.Y, view.Y), corner.Z));
        return way;
    }

    private Vector3 Held(Camera camera, SceneObject marker, Vector3 screen)
    {
        onEdge = true;
        return (camera.ToWorld(screen) - marker.Position) with { Y = 0 };
    }

    /// <summary>Zooms, and shows the clouds that lie over the scene only from far above.</summary>
    protected override void actScale()
    {
        base.actScale();
        updateBirdRange(curScaleFactor);                    // the window may have grown, too
        if (curScaleFactor > CloudZoom)
        {
            if (CloudMgr.Instance is { } clouds && clouds.isEnabled()) clouds.setEnable(false);
            return;
        }
        updateCloudRange();
        if (CloudMgr.Instance is { } hidden && !hidden.isEnabled()) hidden.setEnable(true);
        if (BirdMgr.Instance is { } birds && !birds.isEnabled()) birds.setEnable(true);
    }

    public void updateCloudRange()
    {
        if (Land is { } land) CloudMgr.Instance?.setRange(land);
    }

    public void updateBirdRange(float curScaleFactor)
    {
        if (Land is { } land) BirdMgr.Instance?.setRange(land, curScaleFactor);
    }

    /// <summary>All the land that can come into view: the scene's ground between its corners, and what a wide window shows around it. x and z.</summary>
    private RectF? Land
    {
        get
        {
            if (leftTop is not { Position: var from } || rightBottom is not { Position: var to } || curCamera is not { Alive: true } camera) return null;
            var seen = camera.Seen;
            var (view, shown, unit) = (seen.View, seen.Shown, 2 * camera.Size / seen.View.Height);
            float left = from.X - (view.X - shown.X) * unit, right = to.X + (shown.Right - view.Right) * unit;
            float low = to.Z - (shown.Bottom - view.Bottom) * unit, high = from.Z + (view.Y - shown.Y) * unit;
            return new(left, low, right - left, high - low);
        }
    }

    /// <summary>Shows a place of the ground from far above.</summary>
    public void SetCityCameraPos(Vector2 pos)
    {
        curScaleFactor = FarZoom;
        curCamera?.Object.LocalPosition = curCamera.Object.LocalPosition with { X = pos.X, Z = pos.Y };
        actScale();
    }

    public Vector2 getSlotScreenPos(int slotId) => OnScreen(Marker(slotId));
    public Vector2 getBuildingPos(int slotId) => OnScreen(Standing(slotId)?.Child(Text(slotId)));

    private Vector2 OnScreen(SceneObject? it)
    {
        if (it == null || curCamera is not { Alive: true } camera) return default;
        var point = camera.ToScreen(it.Position);
        return new(point.X, point.Y);
    }

    /// <summary>A moving thing at a place of the world.</summary>
    public SceneObject? CreateAnimation(string name, string type, Vector3 positon, float y)
    {
        var made = TextureMgr.Instance.loadAnimationSprite(name, type)?.Copy();
        made?.Name = name;
        made?.Position = positon with { Y = y };
        TextureMgr.Instance.unloadUnusedAssets();
        return made;
    }

    /// <summary>A moving thing below another.</summary>
    public SceneObject? CreateAnimation(string name, string type, SceneObject parentTrans, Vector3 positon, Quaternion rotation)
    {
        var made = TextureMgr.Instance.loadAnimationSprite(name, type)?.Copy(parentTrans);
        made?.Name = name;
        made?.LocalPosition = positon;
        made?.LocalRotation = rotation;
        TextureMgr.Instance.unloadUnusedAssets();
        return made;
    }

    public void DestroyAnimation(string name, SceneObject? parentTrans) => (parentTrans == null ? Stage.Current.Find(name) : parentTrans.Child(name))?.Destroy();
}

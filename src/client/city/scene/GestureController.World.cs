using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// From the screen to the world, and the camera that slides to a place.
public abstract partial class GestureController
{
    private const float SMOOTH_TIME = 0.15f, Near = 0.01f;

    /// <summary>A slide to <see cref="targetValue"/> runs.</summary>
    protected bool isNeedMove;
    /// <summary>Where the slide leads: the camera's local x.</summary>
    protected float targetValue;
    protected float speed;

    /// <summary>How fast the player wants to pan: 1 to 10.</summary>
    public static int getMoveMapAddSpeed() => Stage.Current.Services.Settings.Get(Constant.Map.MOVE_ADD_SPEED_KEY, 1);

    public Vector3 getMoveWorldDis(int fromX, int fromY, int toX, int toY) => getMoveWorldDis((float)fromX, fromY, 1, toX, toY, 1) with { Y = 0 };

    public Vector3 getMoveWorldDis(float fromX, float fromY, float fromZ, float toX, float toY, float toZ)
    {
        if (curCamera == null) return default;
        var flat = curCamera.Flat;
        if (GameMain.Instance.curSceneLev() is GameMain.WORLD_SCENCE_LEVEL or GameMain.AVA_MINIMAP_LEVEL) curCamera.Flat = true;
        var way = curCamera.ToWorld(new(toX, toY, toZ)) - curCamera.ToWorld(new(fromX, fromY, fromZ));
        curCamera.Flat = flat;
        return way;
    }

    /// <summary>How far the finger or mouse has moved in this frame, on the ground.</summary>
    public Vector3 getInputMoveWorldDis()
    {
        var input = Stage.Current.Input;
        var (from, to) = MouseSupport ? (mouseLastPos, input.Pointer) : input.Touches is [var touch, ..] ? (touch.At - touch.Moved, touch.At) : default;
        // Whole pixels would let a slow drag stand still: the ground stays under the finger.
        return getMoveWorldDis(from.X, from.Y, 1, to.X, to.Y, 1) with { Y = 0 };
    }

    public Vector3 getCurInputMovePos() => new(MouseSupport ? mouseLastPos : Stage.Current.Input.Touches is [var touch, ..] ? touch.At : default, 0);

    private void UpdateCameraPos()
    {
        if (!isNeedMove || curCamera is not { Alive: true } camera) return;
        var at = camera.Object.LocalPosition;
        if (MathF.Abs(at.X - targetValue) <= Near)
        {
            isNeedMove = false;
            camera.Object.LocalPosition = at with { X = targetValue };
            onUpdateCameraPosEnd();
            return;
        }
        var slide = new Smooth { Value = at.X, Speed = speed };
        camera.Object.LocalPosition = at with { X = slide.Step(targetValue, SMOOTH_TIME, Stage.Current.Clock.Delta) };
        speed = slide.Speed;
    }
}

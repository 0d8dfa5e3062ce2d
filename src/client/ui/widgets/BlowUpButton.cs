/*
 * Animates a button through two matrices instead of its rect. Init leaves it tiny and waiting,
 * Begin starts the growth, and Update carries it on to shrinking and then to rest, where the
 * callback runs. Update computes the matrices and Draw applies them, so both must be called in
 * each frame. The speeds, moreScale and frameRect have to be set by the owner, and with a speed of
 * 0 its phase does not end.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A button that pops in on its frame: it grows beyond its size and shrinks back to it.</summary>
public class BlowUpButton : Button, PveMenuState
{
    public enum BTN_STATE { NONE, BLOW_UP, REDUCE, OVER }

    private const float Smallest = 0.001f;

    /// <summary>Where the button sits.</summary>
    public RectF frameRect;
    /// <summary>Scale units a second, and how far past its size it grows.</summary>
    public float speedBlowUp, speedReduce, moreScale;
    public float HdW;

    private BTN_STATE btnState;
    private Matrix3x2 trsMatrix = Matrix3x2.Identity, scaleMatrix = Matrix3x2.Identity;
    private float mScale;
    private Action? overFuntion;

    public override void Init()
    {
        base.Init();
        // Taken from the rect as it was laid out, before the next lines replace that with the
        // frame's size.
        HdW = rect.Height / rect.Width;
        (btnState, mScale) = (BTN_STATE.NONE, Smallest);
        // The rect stays at the corner because trsMatrix carries the position; otherwise it would
        // count twice.
        rect = new(0, 0, frameRect.Width, frameRect.Height);
        Place(Smallest, frameRect.Position);
    }

    /// <summary>
    /// The scale goes on from where it is. After a finished run that is 1, so it swells from full
    /// size unless Init is called first.
    /// </summary>
    public virtual void Begin() => btnState = BTN_STATE.BLOW_UP;

    public override void Update()
    {
        var time = Stage.Current.Clock.Delta;
        switch (btnState)
        {
            case BTN_STATE.NONE:
                Place(Smallest, frameRect.Position);
                break;
            case BTN_STATE.BLOW_UP:
                // With moreScale 0.2, speedBlowUp 4 and steps of 0.1 seconds, the scale goes
                // 0.001, 0.401, 0.801 and then 1.2, where it is capped and turns round.
                mScale = Math.Min(1 + moreScale, mScale + speedBlowUp * time);
                PlaceInMiddle();
                if (mScale >= 1 + moreScale) btnState = BTN_STATE.REDUCE;
                break;
            case BTN_STATE.REDUCE:
                mScale = Math.Max(1, mScale - speedReduce * time);
                PlaceInMiddle();
                if (mScale <= 1) Finish();
                break;
            case BTN_STATE.OVER:
                Place(1, frameRect.Position);
                break;
        }
    }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        var saved = gui.Matrix;
        // The scale works from the group's corner, wherever that lies.
        var corner = gui.ToCanvas(Vector2.Zero);
        // Read from left to right: the corner moves to the origin, the button is scaled and
        // placed, and the corner moves back.
        gui.Matrix = Matrix3x2.CreateTranslation(-corner) * scaleMatrix * trsMatrix * Matrix3x2.CreateTranslation(corner) * saved;
        base.Draw();
        gui.Matrix = saved;
    }

    public virtual void End() => Finish();

    private void Finish()
    {
        // The state is set before the callback, so a callback that calls Begin starts a new run
        // that isn't overwritten.
        btnState = BTN_STATE.OVER;
        overFuntion?.Invoke();
    }

    /// <summary>
    /// Shows the button at rest without running the callback. Its full size comes with the next
    /// Update.
    /// </summary>
    public virtual void DefaultShow()
    {
        SetVisible(true);
        btnState = BTN_STATE.OVER;
    }

    public virtual Action? GetOverFuncton() => overFuntion;
    public virtual void SetOverFuncton(Action? action) => overFuntion = action;

    /// <summary>
    /// Half of the missing size goes on each side: at scale 0.5 a frame 100 wide starts 25 further
    /// right.
    /// </summary>
    private void PlaceInMiddle() => Place(mScale, frameRect.Position + (1 - mScale) * frameRect.Size * 0.5f);

    private void Place(float scale, Vector2 at) => (scaleMatrix, trsMatrix) = (Matrix3x2.CreateScale(scale), Matrix3x2.CreateTranslation(at));
}

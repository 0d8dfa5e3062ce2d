/*
 * Animates a label's scale from tiny to past full size and back to 1. Begin starts it, Update
 * moves it from phase to phase, and End closes the run and tells the callback. Draw hands the
 * scale to the label just before painting.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A label that pops in: it grows beyond its size and shrinks back to it. Its owner calls its own Init, Update and Draw.</summary>
public class BlowUpLabel : Label, PveMenuState
{
    public enum LABEL_STATE { NONE, BLOW_UP, REDUCE, OVER }

    private const float Smallest = 0.001f;

    public RectF frameRect;
    /// <summary>Scale units a second, and how far past its size it grows.</summary>
    public float speedBlowUp, speedReduce, moreScale;
    public float beginScale;
    public float HdW;

    protected LABEL_STATE labelState;
    protected float mScale;
    private Action? overFuntion;

    /// <summary>
    /// This hides the inherited method instead of overriding it, as Update and Draw do, so a call
    /// through Label does not get here.
    /// </summary>
    public new virtual void Init()
    {
        base.Init();
        (labelState, mScale) = (LABEL_STATE.NONE, Smallest);
    }

    /// <summary>
    /// Each Begin starts afresh from beginScale, or from the smallest scale if that is 0 or less.
    /// </summary>
    public virtual void Begin() => (labelState, mScale) = (LABEL_STATE.BLOW_UP, beginScale > 0 ? beginScale : Smallest);

    public new virtual void Update()
    {
        var time = Stage.Current.Clock.Delta;
        switch (labelState)
        {
            case LABEL_STATE.NONE:
                mScale = Smallest;
                break;
            case LABEL_STATE.BLOW_UP:
                // The cap also holds for a large beginScale: from 3, with moreScale 0.2, the first
                // step drops to 1.2 and shrinking follows.
                mScale = Math.Min(1 + moreScale, mScale + speedBlowUp * time);
                if (mScale >= 1 + moreScale) labelState = LABEL_STATE.REDUCE;
                break;
            case LABEL_STATE.REDUCE:
                mScale = Math.Max(1, mScale - speedReduce * time);
                if (mScale <= 1) End();
                break;
            case LABEL_STATE.OVER:
                mScale = 1;
                break;
        }
    }

    public virtual void End()
    {
        // Set first, so that the callback may call Begin again.
        labelState = LABEL_STATE.OVER;
        overFuntion?.Invoke();
    }

    /// <summary>
    /// Skips the animation and its callback. The scale becomes 1 at the next Update.
    /// </summary>
    public virtual void DefaultShow()
    {
        SetVisible(true);
        labelState = LABEL_STATE.OVER;
    }

    public virtual Action? GetOverFuncton() => overFuntion;
    public virtual void SetOverFuncton(Action? action) => overFuntion = action;

    public new virtual void Draw()
    {
        // This overwrites whatever scale was set on the label from outside.
        scaleX = scaleY = mScale;
        base.Draw();
    }
}

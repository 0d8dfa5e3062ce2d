/*
 * Moves bottomDesc up through its area while a small state machine drives the alpha: LIGHT fades
 * in, PAUSE holds the text still, DARK fades out. Begin puts the text at the bottom and picks the
 * first state; from then on Draw advances the run, so time passes only while the owner draws it in
 * paint events. A run finishes through End, which calls endFunction, whereas Stop hides the text
 * without that call.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A text that rises inside an area while it fades in, pauses and fades out. Its owner draws it.</summary>
public class RiseTips : Component
{
    public enum ALPHA_TYPE { START_WHITH_ZERO, START_ZERO_END_ZERO, START_WHITH_FULL, START_LOW_FINISH_FAST }

    public enum ALPHA_STATE { LIGHT, PAUSE, DARK, NONE }

    /// <summary>The place of the text in its owner's group.</summary>
    public RectF rect;
    public ALPHA_TYPE alphaType = ALPHA_TYPE.START_WHITH_FULL;
    /// <summary>Units a second; the second one on the way out, where the type has another one for it.</summary>
    public float riseSpeed, riseSpeed2;
    public float pauseTime;
    public SimpleLabel? bottomDesc;

    private Action? endFunction, beforePauseFunction, afterPauseFunction;
    private float curAlpha, alphaSpeed, alphaSpeed2, curPauseTime;
    private ALPHA_STATE curAlphaState = ALPHA_STATE.NONE;
    private bool isVisible;

    [Live]
    public float RiseSpeed { set => riseSpeed = value; }
    [Live]
    public float PauseTime { set => pauseTime = value; }

    [Live]
    public string? txt { get => bottomDesc?.txt; set => bottomDesc?.txt = value ?? ""; }

    public void Init() => isVisible = false;

    public void Init(Action? end)
    {
        endFunction = end;
        Init();
    }

    public void Init(ALPHA_TYPE type, Action? end)
    {
        alphaType = type;
        Init(end);
    }

    public void SetBeforePauseFunction(Action? call) => beforePauseFunction = call;
    public void SetAfterPauseFunction(Action? call) => afterPauseFunction = call;
    public void SetVisible(bool visible) => isVisible = visible;
    public bool IsVisible() => isVisible;

    public void Begin()
    {
        if (bottomDesc == null) return;
        (curPauseTime, isVisible) = (0, true);
        // The text starts at the bottom of its area, and way is its distance to the top, at least
        // 1 so that the division below holds. Area 100 and text 20 give way 80; at riseSpeed 40 a
        // pace of 1 / way fades fully in 2 seconds, just as the top is reached, and 2 / way in 1
        // second, at half the way.
        var way = Math.Max(1, bottomDesc.rect.Y = rect.Height - bottomDesc.rect.Height);
        var full = alphaType == ALPHA_TYPE.START_WHITH_FULL;
        var pace = alphaType is ALPHA_TYPE.START_ZERO_END_ZERO or ALPHA_TYPE.START_LOW_FINISH_FAST ? 2 / way : 1 / way;
        (curAlpha, alphaSpeed, alphaSpeed2) = (full ? 1 : 0, riseSpeed * pace, riseSpeed2 * pace);
        Enter(!full ? ALPHA_STATE.LIGHT : pauseTime > 0 ? ALPHA_STATE.PAUSE : ALPHA_STATE.DARK);
    }

    public void End()
    {
        // Hidden before the call, so that an endFunction which calls Begin leaves the text
        // visible.
        isVisible = false;
        endFunction?.Invoke();
    }

    public void Stop() => isVisible = false;

    /// <summary>Shows the text at rest, without rising.</summary>
    public void NormalDraw()
    {
        (isVisible, curAlpha) = (true, 1);
        // Step has no branch for NONE, so the text stays where it is until the next Begin.
        Enter(ALPHA_STATE.NONE);
    }

    public void Draw()
    {
        if (!isVisible || !UIObject.IsPaint()) return;
        var gui = Gui.Current;
        var color = gui.Color;
        gui.BeginGroup(rect);
        gui.Color = color.WithAlpha(curAlpha);
        bottomDesc?.Draw();
        gui.Color = color;
        gui.EndGroup();
        Step(Stage.Current.Clock.Delta);
    }

    private void Enter(ALPHA_STATE state)
    {
        // Entering the state that already holds does nothing, so the pause callbacks run only on a
        // real change.
        if (state == curAlphaState) return;
        var before = curAlphaState;
        curAlphaState = state;
        if (before == ALPHA_STATE.PAUSE) afterPauseFunction?.Invoke();
        if (state == ALPHA_STATE.PAUSE) beforePauseFunction?.Invoke();
    }

    private void Step(float time)
    {
        if (curAlphaState == ALPHA_STATE.PAUSE)
        {
            curPauseTime += time;
            // A pauseTime of 0 after fading in still passes through PAUSE for one step, and both
            // callbacks run.
            if (curPauseTime >= pauseTime) Enter(ALPHA_STATE.DARK);
        }
        else if (curAlphaState == ALPHA_STATE.LIGHT)
        {
            // At the top Rise has already ended the run, so the alpha must not be touched any
            // more.
            if (!Rise(riseSpeed * time) || (curAlpha += alphaSpeed * time) < 1) return;
            curAlpha = 1;
            if (alphaType == ALPHA_TYPE.START_WHITH_ZERO) End();
            else Enter(ALPHA_STATE.PAUSE);
        }
        else if (curAlphaState == ALPHA_STATE.DARK)
        {
            var fast = alphaType == ALPHA_TYPE.START_LOW_FINISH_FAST;
            // Whichever comes first ends the run, the top or zero alpha; the && keeps End from
            // being called twice in one step.
            if (Rise((fast ? riseSpeed2 : riseSpeed) * time) && (curAlpha -= (fast ? alphaSpeed2 : alphaSpeed) * time) <= 0) End();
        }
    }

    /// <summary>Moves the text up. At the top of its area it ends; then this is false.</summary>
    private bool Rise(float way)
    {
        if (bottomDesc == null || (bottomDesc.rect.Y -= way) > 0) return true;
        End();
        return false;
    }
}

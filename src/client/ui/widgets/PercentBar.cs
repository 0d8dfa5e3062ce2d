/*
 * Draws a fill as wide as curValue's share of maxValue and can slide it to a new value inside a
 * fading halo. The thumb must be set before Init, which sets the values, loads missing pictures
 * and places the lights. updateWithAnimation only sets a target and a state; with needAnimation,
 * Update then leads the bar through FADE_IN, SLIDE_WITH_ANIMATION and FADE_OUT back to STOP. Draw
 * shows the alpha and rectangles that these steps leave behind.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

public enum PercentBarState { STOP, FADE_IN, SLIDE_WITH_ANIMATION, FADE_OUT }

/// <summary>A bar that is filled to a part. A light can run over it, and a halo shines while it grows. Its owner calls its own Draw.</summary>
public class PercentBar : UIObject, IStyled
{
    private const int slideSpeed = 400;
    private const float alphaSpeed1 = 2, haloMaxAlpha = 1;
    /// <summary>Close enough to the target, in the bar's own units.</summary>
    private const float Near = 3;

    public float maxValue, curValue;
    /// <summary>The part of the bar that is filled.</summary>
    public Label thumb = null!;
    /// <summary>How far the fill stays away from the bar's edges.</summary>
    public RectOffset border;
    public GuiStyle mystyle = new();
    public GuiStyle slideLightStyle = new(), decorationLightStyle = new(), haloStyle = new(), whiteBar = new();
    public float smoothTime = 0.2f;
    public bool needAnimation;

    private readonly GuiContent none = new();
    private PercentBarState curState;
    /// <summary>
    /// The target is an amount on the scale of curValue, not a percentage. xVelocity carries the
    /// speed from one frame's smoothing into the next.
    /// </summary>
    private float targetPercent, xVelocity, haloAlpha;
    private RectF slideLightRect, decoLightRect, haloRect;

    public RectF ThumbOuterRect => border.Remove(rect);

    public void Wear(GuiStyle style) => mystyle = style;

    public void Init(float current, float max) => Init(current, max, false);

    public void Init(float current, float max, bool needAnimation)
    {
        (maxValue, curValue, targetPercent, this.needAnimation) = (max, current, current, needAnimation);
        mystyle.Normal.Background ??= TextureMgr.Instance.LoadTexture("progress_bar_bottom", TextureType.DECORATION);
        thumb.Background ??= TextureMgr.Instance.LoadTexture("progress_bar2_rate", TextureType.DECORATION);
        // The fill is sized first, because the light and halo rectangles below are measured from
        // it.
        FocusRecalcPercentBarWidth();
        curState = PercentBarState.STOP;
        slideLightRect = new(-142, 0, 142, thumb.rect.Height);
        decoLightRect = new(thumb.rect.Width - 26, 0, 26, thumb.rect.Height);
        haloRect = new(thumb.rect.X - 10, thumb.rect.Y - 14, ThumbOuterRect.Width + 20, thumb.rect.Height + 28);
    }

    /// <summary>Shows a value at once, without a motion. Does nothing while a motion runs.</summary>
    public void update(float current)
    {
        if (curState != PercentBarState.STOP) return;
        curValue = current;
        FocusRecalcPercentBarWidth();
    }

    public void updateWithAnimation(float target)
    {
        // Only a resting bar starts its halo from nothing. During FADE_OUT the halo brightens
        // again from the alpha it has, and during FADE_IN or the slide only the target changes.
        if (curState == PercentBarState.STOP) haloAlpha = 0;
        if (curState is PercentBarState.STOP or PercentBarState.FADE_OUT) curState = PercentBarState.FADE_IN;
        targetPercent = target;
    }

    public void updateWithCompleteAnimation() => updateWithAnimation(maxValue);

    public PercentBarState getCurBarState() => curState;
    public PercentBarState GetCurstate() => curState;

    public void changeBG(string name, string kind) => mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(name, kind);
    public void changeThumbBG(string name, string kind) => thumb.Background = TextureMgr.Instance.LoadTexture(name, kind);

    public void FocusRecalcPercentBarWidth()
    {
        // A maximum of zero or less gives an empty bar. With 200 by 20 units, 50 of 100 fills 100
        // units, while 2 of 100 fills 10, half the height, instead of 4.
        thumb.rect = ProgressBar.Filled(ThumbOuterRect, maxValue > 0 ? Math.Clamp(curValue / maxValue, 0, 1) : 0);
    }

    public override void Update()
    {
        if (!needAnimation) return;
        var time = Stage.Current.Clock.Delta;
        slideLightRect.X += time * slideSpeed;
        // Once past the full bar's right end, the light starts again just outside the left edge.
        if (slideLightRect.X > thumb.rect.X + ThumbOuterRect.Width) slideLightRect.X = -slideLightRect.Width;
        decoLightRect.X = thumb.rect.Width - decoLightRect.Width;
        switch (curState)
        {
            case PercentBarState.FADE_IN:
                haloAlpha = Math.Min(haloMaxAlpha, haloAlpha + alphaSpeed1 * time);
                // Math.Min returns the limit itself, so the exact comparison holds; at 2 per
                // second the fade takes half a second.
                if (haloAlpha == haloMaxAlpha) curState = PercentBarState.SLIDE_WITH_ANIMATION;
                break;
            case PercentBarState.SLIDE_WITH_ANIMATION:
                Slide(time);
                break;
            case PercentBarState.FADE_OUT:
                haloAlpha = Math.Max(0, haloAlpha - alphaSpeed1 * time);
                if (haloAlpha == 0) curState = PercentBarState.STOP;
                break;
        }
    }

    private void Slide(float time)
    {
        var smooth = new Smooth { Value = curValue, Speed = xVelocity };
        curValue = smooth.Step(targetPercent, smoothTime, time);
        xVelocity = smooth.Speed;
        // Smoothing only creeps towards its target, so the rest is jumped: with target 100,
        // reaching 97 sets 100 and starts the fade. A target below the current value is taken
        // after one step.
        if (targetPercent <= curValue + Near) (curState, curValue) = (PercentBarState.FADE_OUT, targetPercent);
        FocusRecalcPercentBarWidth();
    }

    /// <summary>
    /// This hides the base method instead of overriding it, so a call through a UIObject reference
    /// doesn't come here.
    /// </summary>
    public new void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.Label(rect, none, mystyle);
        thumb.Draw();
        if (needAnimation)
        {
            // The group cuts both lights at the fill's edge and makes their positions relative to
            // it.
            gui.BeginGroup(thumb.rect);
            gui.Label(slideLightRect, none, slideLightStyle);
            gui.Label(decoLightRect, none, decorationLightStyle);
            gui.EndGroup();
        }
        if (curState == PercentBarState.STOP) return;
        var color = gui.Color;
        gui.Color = color.WithAlpha(haloAlpha);
        gui.Label(haloRect, none, haloStyle);
        gui.Label(thumb.rect, none, whiteBar);
        gui.Color = color;
    }
}

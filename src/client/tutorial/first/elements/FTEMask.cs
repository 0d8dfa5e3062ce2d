/*
 * Lays black over its rect, whole or as four strips around an opening, and moves its opacity in
 * fixed steps. A start method sets target and direction, FixedUpdate walks there and stops, and
 * Draw paints whatever alpha holds. The opacity reached is kept in FTERun.Current, so the next
 * fade, even of another mask, begins from it without a jump.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The dark between the game and what the tutorial shows. It takes no input.</summary>
public class FTEMask : SimpleUIElement
{
    protected enum Phase { Still, FadingIn, FadingOut }

    private const float TH = 960, Pace = 0.05f, Near = 0.001f;

    protected Phase flag;
    private float destAlpha;
    private RectF dRect;

    private static float globalAlpha { get => FTERun.Current.MaskAlpha; set => FTERun.Current.MaskAlpha = value; }

    public override void Init()
    {
        alpha = 0.5f;
        mystyle.Normal.Background = TextureMgr.Instance.LoadTexture("fte_black", TextureType.FTE);
        mystyle.Border = default;
        dRect = default;
    }

    public void startFadeIn() => startFadeInToAlpha(0.5f, Phase.FadingIn);
    public void startFadeOut() => startFadeInToAlpha(0, Phase.FadingOut);

    /// <summary>Changes the darkness, from where the last change stopped to the given value.</summary>
    public void startFadeInToAlpha(float d) => startFadeInToAlpha(d, d < globalAlpha ? Phase.FadingOut : Phase.FadingIn);

    /// <summary>
    /// A target equal to the present darkness counts as fading in; the next step passes it and is
    /// set back to it exactly.
    /// </summary>
    private void startFadeInToAlpha(float d, Phase way) => (destAlpha, alpha, flag, visible) = (d, globalAlpha, way, true);

    /// <summary>Leaves a place open in the darkness.</summary>
    public void drillRect(RectF rect) => dRect = rect;

    public override void FixedUpdate()
    {
        if (flag == Phase.Still) return;
        // At a stride of 1 a fade from 0 to 0.5 takes ten steps of 0.05.
        alpha += (flag == Phase.FadingIn ? Pace : -Pace) * Stage.Current.Clock.Stride;
        // Near absorbs rounding in the added steps, which could otherwise cost one step more.
        if (flag == Phase.FadingIn ? alpha >= destAlpha - Near : alpha <= destAlpha + Near)
        {
            // Only a fade to nothing hides the mask; one from 0.5 to 0.3 leaves it visible.
            if (flag == Phase.FadingOut && destAlpha <= 0) visible = false;
            (alpha, flag) = (destAlpha, Phase.Still);
        }
        globalAlpha = alpha;
    }

    public override void Draw()
    {
        var gui = Gui.Current;
        if (!visible || gui.Event.Kind != GuiEventKind.Repaint) return;
        var color = gui.Color;
        gui.Color = new(0, 0, 0, Math.Clamp(alpha, 0, 1));
        gui.BeginGroup(rect);
        if (dRect is { Width: > 0, Height: > 0 })
        {
            using var beside = gui.Beside();        // so may lie what is to be seen
            var (left, right) = (gui.Room.X, gui.Room.Right);
            // The strips meet at the opening's edges without overlapping, since half-clear black
            // laid twice would show as a darker band.
            drawByRect(new(left, 0, right - left, dRect.Y));
            drawByRect(new(left, dRect.Y, dRect.X - left, dRect.Height));
            drawByRect(new(left, dRect.Bottom, right - left, TH - dRect.Bottom));
            drawByRect(new(dRect.Right, dRect.Y, right - dRect.Right, dRect.Height));
        }
        else drawByRect(new(0, 0, rect.Width, rect.Height));
        gui.EndGroup();
        gui.Color = color;
    }

    private void drawByRect(RectF place) => Gui.Current.Label(place, Content(null, ""), mystyle);
}

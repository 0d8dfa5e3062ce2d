/*
 * Moves a strip of light over the gems in three phases: it waits, grows from the left edge to full
 * width, then runs out at the right. Update advances the phases by the stage's clock and picks the
 * part of the texture to show, and Draw paints that part onto the strip. The phase is not stored
 * by name but read from the waiting time and the strip's left edge.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A light that crosses the gems once a minute.</summary>
public sealed class GemsAnimation : SimpleUIObj
{
    /// <summary>
    /// Pace is in units a second, Pause in seconds.
    /// </summary>
    private const float Pace = 500, Pause = 60;

    private RectF m_screenGemsDefaultRect = new(502, 10, 120, 63), screenGemsAnimation = new(502, 10, 1, 63), soureGemsAnimation = new(0, 0, 1, 1);
    private ITexture? gemsLightTex;
    private float gemsAnimationWaitingTime = 30;

    /// <summary>Where the gems are now. A light that is on its way goes on there.</summary>
    public void UpdateGemsDefaultRect(RectF place)
    {
        m_screenGemsDefaultRect = new(place.X + 12, place.Y + 10, place.Width - 24, place.Height - 20);
        // While a light is on its way the waiting time is normally below zero; otherwise the strip
        // starts afresh in the new area.
        if (!visible || gemsAnimationWaitingTime >= 0) Restart();
        else (screenGemsAnimation.Y, screenGemsAnimation.Height) = (m_screenGemsDefaultRect.Y, m_screenGemsDefaultRect.Height);
    }

    private void Restart() => screenGemsAnimation = m_screenGemsDefaultRect with { Width = 1 };

    public override void Update()
    {
        var time = Stage.Current.Clock.Delta;
        if (gemsAnimationWaitingTime > 0)
        {
            gemsAnimationWaitingTime -= time;
            return;
        }
        var (area, step) = (m_screenGemsDefaultRect, MathF.Round(time * Pace));
        // A strip still at the left edge is growing. With an area 120 wide and steps of 10 it goes
        // 1, 11 and so on to 111, then 120, and moves from the next frame on.
        if (screenGemsAnimation.X == area.X && screenGemsAnimation.Width < area.Width)
        {
            screenGemsAnimation.Width = Math.Min(area.Width, screenGemsAnimation.Width + step);
            ShowPart(fromLeft: false);
            return;
        }
        screenGemsAnimation.X += step;
        if (screenGemsAnimation.X > area.Right)
        {
            Restart();
            gemsAnimationWaitingTime = Pause;
            return;
        }
        // Width lost equals the distance moved, so the right end stays at the area's edge: after
        // 10 units, 110 of 120 are left.
        screenGemsAnimation.Width -= step;
        ShowPart(fromLeft: true);
    }

    private void ShowPart(bool fromLeft)
    {
        // A strip of 30 in an area of 120 shows a quarter of the texture: while growing the last
        // quarter, from 0.75, and while leaving the first. So the picture seems to slide through
        // instead of being squeezed.
        var width = Math.Max(0, screenGemsAnimation.Width / m_screenGemsDefaultRect.Width);
        soureGemsAnimation = new(fromLeft ? 0 : 1 - width, 0, width, 1);
    }

    public override void Draw()
    {
        if (!visible || gemsAnimationWaitingTime > 0 || !IsPaint()) return;
        gemsLightTex ??= TextureMgr.Instance.LoadTexture("GetMore_bright_flash", TextureType.GETMORE);
        if (gemsLightTex != null && screenGemsAnimation.Width > 0) Gui.Current.Picture(screenGemsAnimation, gemsLightTex, soureGemsAnimation);
    }
}

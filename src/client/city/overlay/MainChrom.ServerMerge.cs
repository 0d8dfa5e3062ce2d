/*
 * Shows the entries for merging worlds, for the alliances' war and for the notice pad, and plays a
 * light around the merge entry. RefreshServerMergePosition decides which entries are visible,
 * layoutServerMerge shifts them and puts the lights in place, and DrawServerMerge paints the
 * lights. UpdateMergeServer moves the light and the countdown on. The light's state is stepDoing
 * together with the colours and the circle's rect, which InitServerMerge sets to the start.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// Three entries beside each other: worlds that merge, and either the war of alliances or the tournament's board.
public sealed partial class MainChrom
{
    private const float Near = 25, Far = 50;

    /// <summary>By how much the merge's light grows and fades in a frame.</summary>
    public float flashSpeed = 0.04f;
    public float CIRCLE_OFFSET_X, CIRCLE_OFFSET_Y, ARROW1_OFFSET_X, ARROW1_OFFSET_Y, ARROW2_OFFSET_X, ARROW2_OFFSET_Y;

    /// <summary>
    /// 1 and 2 brighten the arrows in turn, 3 plays the circle, and 4 falls to the default branch,
    /// which fades both arrows and goes back to 1.
    /// </summary>
    private int stepDoing = 1;

    private float LightStep => flashSpeed * Stage.Current.Clock.Beat;

    private void InitServerMerge()
    {
        foreach (var (light, picture) in new[] {
            (sl_MergeServerCircle, "ui_merge_ef_loop"), (sl_MergeServerArrow1, "ui_merge_ef_the arrow1"), (sl_MergeServerArrow2, "ui_merge_ef_the arrow2") })
        {
            light.setBackground(picture, TextureType.ICON);
            light.m_color = Color.White.WithAlpha(0);
            // The arrows take the size of their picture, so it has to be set first. The circle is
            // left out because its width is the progress of its animation.
            if (light != sl_MergeServerCircle && light.mystyle.Normal.Background is { } image) light.rect = light.rect with { Width = image.Size.X, Height = image.Size.Y };
        }
        sl_MergeServerCircle.rect = default;
        stepDoing = 1;
    }

    /// <summary>The world's monster needs the place on its map.</summary>
    public void RefreshServerMergePosition()
    {
        var game = GameMain.Instance;
        // False only on the world map while isRealWorldBoss is set.
        var free = !isRealWorldBoss || game.getScenceLevel() != GameMain.WORLD_SCENCE_LEVEL;
        var merges = game.IsServerMergeOpened();
        // A merge rules out the war, and the war rules out the pad; a merge and the pad can stand
        // together, which layoutServerMerge provides for.
        var war = !merges && GameMain.Ava.Event.CurStatus is >= AvaEvent.AvaStatus.Prepare and <= AvaEvent.AvaStatus.EndFrozen;
        Entry(m_btnMergeServer, merges && free, openServerMerge ??= OpenServerMerge);
        Entry(m_bgMergeServer, merges && free, null);
        Entry(m_btnAvaEvent, war && free, openAvaEvent ??= OpenAvaEvent);
        Entry(m_btnNoticePad, !war && free && game.IsWorldMapActivityOpened(), openNoticePad ??= OpenNoticePad);
        sl_MergeServerCircle.SetVisible(merges);
        sl_MergeServerArrow1.SetVisible(merges);
        sl_MergeServerArrow2.SetVisible(merges);
    }

    private bool BothEventsShow => m_btnMergeServer is { IsShow: true } && (m_btnAvaEvent is { IsShow: true } || m_btnNoticePad is { IsShow: true });

    private Action? openServerMerge, openAvaEvent, openNoticePad;

    private static void Entry(IUIElement? element, bool show, Action? open)
    {
        if (element?.RealObj is not UIElement entry) return;
        entry.SetVisible(show);
        entry.OnClick = open;
    }

    /// <summary>The time until the worlds merge, and the light that draws attention to it.</summary>
    public void UpdateMergeServer()
    {
        if (m_btnMergeServer == null || m_bgMergeServer?.RealObj is not SimpleLabel countdown || !GameMain.Instance.IsServerMergeOpened()) return;
        StepMergeLight();
        var left = GameMain.Instance.GetServerMergeStartTime() - GameMain.unixtime;
        // Once hidden here, the countdown waits for RefreshServerMergePosition to show it again;
        // the light goes on as long as the merge is opened.
        if (left < 1) countdown.SetVisible(false);
        else if (shown.Changes(countdown, left, out _)) countdown.txt = _Global.timeFormatStr(left);
    }

    private void StepMergeLight()
    {
        switch (stepDoing)
        {
            case 1: if (Raise(sl_MergeServerArrow1)) stepDoing = 2; break;
            case 2: if (Raise(sl_MergeServerArrow2)) stepDoing = 3; break;
            case 3: if (GrowCircle()) stepDoing = 4; break;
            default:
                // Max stops at exactly 0, so the comparison below is met and the cycle starts
                // again.
                var alpha = Math.Max(0, sl_MergeServerArrow1.m_color.A - LightStep);
                SetAlpha(sl_MergeServerArrow1, alpha);
                SetAlpha(sl_MergeServerArrow2, alpha);
                if (alpha == 0) stepDoing = 1;
                break;
        }
    }

    private bool Raise(SimpleLabel light)
    {
        SetAlpha(light, Math.Min(1, light.m_color.A + LightStep));
        return light.m_color.A >= 1;
    }

    /// <summary>Moves the circle of light on: it brightens as it grows, and fades as it grows on. True when it has gone.</summary>
    private bool GrowCircle()
    {
        var circle = sl_MergeServerCircle;
        // Taken before the growth. At a LightStep of 0.04 the circle grows by 1 and its alpha by
        // 0.04: it brightens up to a width of about 25, then fades until about 50.
        var brightens = circle.rect.Width < Near;
        if (circle.rect.Width < Far)
        {
            var by = 25 * LightStep;
            // Half the growth goes to the left and up, which keeps the centre in place.
            circle.rect = new(circle.rect.X - by / 2, circle.rect.Y - by / 2, circle.rect.Width + by, circle.rect.Height + by);
            SetAlpha(circle, Math.Clamp(circle.m_color.A + (brightens ? LightStep : -LightStep), 0, 1));
            if (brightens || circle.m_color.A > 0) return false;
        }
        circle.m_color = Color.White.WithAlpha(0);
        circle.rect = new(MergePlace.X + CIRCLE_OFFSET_X, MergePlace.Y + CIRCLE_OFFSET_Y, 0, 0);
        return true;
    }

    private Vector2 MergePlace => m_btnMergeServer?.rect.Position ?? default;

    private static void SetAlpha(SimpleLabel light, float alpha) => light.m_color = light.m_color with { A = alpha };

    /// <summary>
    /// Y is moved from its present value, so the entries need their plain layout places before each
    /// call; a second call in a row would move them by EntrySize again.
    /// </summary>
    public void layoutServerMerge()
    {
        if (BothEventsShow)
        {
            // They have room for two: the merge with its time above.
            foreach (var (entry, by) in new (IUIElement?, float)[] { (m_bgMergeServer, -EntrySize), (m_btnAvaEvent, EntrySize), (m_btnNoticePad, EntrySize) })
                entry?.rect = entry.rect with { Y = entry.rect.Y + by };
        }
        Move(sl_MergeServerCircle, CIRCLE_OFFSET_X, CIRCLE_OFFSET_Y);
        Move(sl_MergeServerArrow1, ARROW1_OFFSET_X, ARROW1_OFFSET_Y);
        Move(sl_MergeServerArrow2, ARROW2_OFFSET_X, ARROW2_OFFSET_Y);

        void Move(SimpleLabel light, float x, float y) => light.rect = light.rect with { X = MergePlace.X + x, Y = MergePlace.Y + y };
    }

    private void DrawServerMerge()
    {
        if (IsMap(GameMain.Instance.getScenceLevel())) return;
        sl_MergeServerArrow1.Draw();
        sl_MergeServerArrow2.Draw();
        sl_MergeServerCircle.Draw();
    }

    public void PushServerMergeMenu() => MenuMgr.Instance.PushMenu("ServerMergeMenu", null, Zoom, OnCanvas(m_btnMergeServer?.rect.Center ?? default));
}

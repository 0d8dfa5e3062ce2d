/*
 * Gives the mailbox's pages their paper, lower bar and frame: OnPush picks the textures and
 * DrawTitle paints them, so a page that overrides OnPush has to call the base.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A page of the mailbox: paper between the head and the bar below.</summary>
public abstract class MailSheet : SubMenu
{
    protected EmailMenu Screen => (EmailMenu)m_parent!;

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        bgMiddleBodyPic = BackgroundTile("ui_paper_bottomSystem");
        bgBottomBodyPic = TextureMgr.Instance.BackgroundSpt.GetTile("tool bar_bottomnew");
        bgStartY = 85;
        frameTop?.rect = frameTop.rect with { X = 0, Y = 69 };
    }

    public override void DrawBackground() { }

    public override void DrawTitle()
    {
        if (!IsPaint()) return;
        titleBack?.Draw();
        DrawMiddleBg();
        // The bar always ends at 980: one 100 high starts at 880.
        if (bgBottomBodyPic is { } bar) bar.Draw(new RectF(0, 980 - bar.rect.Height, 640, bar.rect.Height));
        frameTop?.Draw();
    }
}

/*
 * Shows one speaker of a story and moves him in and out. SetData fills the parts from a row and
 * resets the state; the owner then sets the end position, picks a move with setUpdateState and
 * calls startTyping. Update carries out the move, and Draw reads its progress from rect.X,
 * m_alphaPer and showbg. When the words are all typed the item is armed, and the next tap sends
 * next_story and switches the button off.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A speaker with one line of a story. He slides in, his words are typed, and a tap goes on.</summary>
public sealed class DialogItem : FullClickItem
{
    public enum UpdateState { normal, inImmediate, outImmediate, fadeOut, fadeIn, inToLeft, inToRight, wait }

    /// <summary>
    /// Reach limits how far the slide's target may run, and Push is its speed in units a second.
    /// The fades are rates: going out takes 1 / 2.4, about 0.42 seconds. While he comes in,
    /// m_alphaPer grows by 3.6 a second, so the bubble begins to show at 2.6, after about 0.72
    /// seconds, and is full at 3.6, after 1 second.
    /// </summary>
    private const float Reach = 1000, Push = 2700, Pull = 2, FadesOut = 2.4f, ComesIn = 3.6f, BubbleFrom = 2.6f, Typed = 90;

    public Label? bubble, bubbleFrame, nameBack, speaker, portrait;
    public TypingText? words;
    /// <summary>The portraits of bosses, heroes and the book lie in different places, and so do their words.</summary>
    public RectF bossRect, heroRect, bookRect, textRect, bookTextRect;

    private readonly FTENPCNextButton next = new();
    private UpdateState curState;
    private DataTable.PveStory? data;
    private float endX, currentX, desiredX, m_alphaPer, waited;
    /// <summary>
    /// isArmed decides what a tap does, while showNextBtn only decides whether the button is drawn.
    /// </summary>
    private bool showbg, showNextBtn, isArmed;

    public DataTable.PveStory? getData() => data;
    public UpdateState getUpdateState() => curState;
    public void setEndPos(float x) => endX = x;
    public void Setshowbg(bool shows) => showbg = shows;
    public void startTyping() => words?.startTyping();

    public void setUpdateState(UpdateState state)
    {
        curState = state;
        if (state == UpdateState.fadeOut) m_alphaPer = 0;
        // A slide starts from where the item is now, so the owner must have placed rect.X on the
        // side he comes from.
        if (state is UpdateState.inToLeft or UpdateState.inToRight) (currentX, desiredX, m_alphaPer) = (rect.X, rect.X, 0);
    }

    /// <summary>Shows or hides the button that makes the speaker go on.</summary>
    public void SetDisable(bool shows)
    {
        btnDefault.visible = shows;
        if (!shows) showNextBtn = false;
    }

    public void SetData(DataTable.PveStory row)
    {
        base.Init();
        (data, curState, m_alphaPer, showbg, showNextBtn, isArmed) = (row, UpdateState.normal, 0, false, false, false);
        // The button covers the whole item so that a tap anywhere counts; its pictures are removed
        // because they would cover it too.
        btnDefault.rect = new(0, 0, rect.Width, rect.Height);
        btnDefault.mystyle.Normal.Background = btnDefault.mystyle.Active.Background = null;
        btnDefault.OnClick = endTyping;
        next.Init();
        nameBack?.setBackground("bossname-bg", TextureType.DECORATION);
        bubble?.setBackground("ui_paper_bottom", TextureType.BACKGROUND);
        bubbleFrame?.useTile = true;
        bubbleFrame?.tile = TextureMgr.Instance.IconSpt.GetTile("popup1_transparent");
        speaker?.txt = Datas.getArString(row.NAME);
        // A NAME of "0" means that nobody is named, so the plate is hidden along with the text.
        foreach (var part in (Label?[])[speaker, nameBack]) part?.SetVisible(row.NAME != "0");
        ShowPortrait(row.ICON);
        // Without words nothing arms the item, so a tap does nothing and the next button stays
        // hidden.
        if (words == null) return;
        words.Init();
        (words.wholeText, words.numPerSec, words.typeEndFunc) = (Datas.getArString(row.CONTENT), Typed, _ => onEndTyping());
    }

    /// <summary>
    /// Looks for the big picture, then the plain one, then a hero's tile, and keeps potrait_NoPic
    /// when all of these fail. An icon of "0" means no portrait.
    /// </summary>
    private void ShowPortrait(string icon)
    {
        portrait?.SetVisible(icon != "0");
        var book = icon == "potrait_Book";
        // Set before the portrait is checked, so the words get their place even when there is no
        // portrait label.
        words?.rect = book ? bookTextRect : textRect;
        if (portrait == null) return;
        (portrait.useTile, portrait.Background) = (false, null);
        if (icon == "0") return;
        portrait.rect = book ? bookRect : bossRect;
        portrait.Background = TextureMgr.Instance.FindPicture("big" + icon) ?? TextureMgr.Instance.FindPicture(icon);
        if (portrait.Background != null) return;
        portrait.Background = TextureMgr.Instance.LoadTexture("potrait_NoPic", TextureType.PVEBOSS);
        if (TextureMgr.Instance.GetHeroSpt.GetTile(icon) is not { IsValid: true } hero) return;
        (portrait.useTile, portrait.tile, portrait.rect) = (true, hero, heroRect);
    }

    /// <summary>A tap shows all the words at once; the next one goes on.</summary>
    public void endTyping()
    {
        if (isArmed) gotoNext();
        else if (words is { canEndType: true }) words.endTyping();
    }

    /// <summary>
    /// Runs as typeEndFunc of the words; from here on a tap goes to the next line.
    /// </summary>
    private void onEndTyping() => isArmed = showNextBtn = true;

    private void gotoNext()
    {
        // Disarmed and switched off before the notification, so that a second tap can't send it
        // again and a listener may set up the next line at once.
        isArmed = false;
        SetDisable(false);
        MenuMgr.Instance.sendNotification("next_story", null);
    }

    public override void Update()
    {
        var time = Stage.Current.Clock.Delta;
        words?.Update();
        next.Update();
        switch (curState)
        {
            case UpdateState.inImmediate: (rect.X, showbg, curState) = (endX, true, UpdateState.normal); break;
            // The state stays as it is, so each update holds him at 1000 until the owner picks
            // another move.
            case UpdateState.outImmediate: (rect.X, showbg, showNextBtn) = (Reach, false, false); break;
            case UpdateState.fadeOut:
                m_alphaPer += FadesOut * time;
                // After the fade he waits, undrawn, for 0.1 seconds before he is moved away.
                if (m_alphaPer >= 1) (curState, waited) = (UpdateState.wait, 0);
                break;
            case UpdateState.wait:
                waited += time;
                if (waited >= 0.1f) curState = UpdateState.outImmediate;
                break;
            case UpdateState.inToLeft: Slide(-1, time); break;
            case UpdateState.inToRight: Slide(1, time); break;
        }
    }

    /// <summary>His words become visible a little later than he does.</summary>
    private void Slide(int way, float time)
    {
        // The target runs ahead and the item follows by a share of the gap. From 1000 to the left
        // with a time of 0.1 the target goes to 730 and the item to 1000 - 270 * 0.2 = 946. The
        // share is at most 1, so a long frame can't carry the item past the target.
        desiredX = Math.Clamp(desiredX + way * Push * time, -Reach, Reach);
        currentX += (desiredX - currentX) * Math.Min(1, Pull * time);
        // Once past the end on its way, the item is held exactly at endX; the comparison below
        // relies on this.
        rect.X = (currentX - endX) * way > 0 ? endX : currentX;
        m_alphaPer += ComesIn * time;
        // The slide ends only when he has arrived and the bubble has fully appeared, whichever
        // comes later.
        if (m_alphaPer > ComesIn && rect.X == endX) (showbg, curState) = (true, UpdateState.normal);
    }

    public override void Draw()
    {
        if (!visible || curState is UpdateState.wait or UpdateState.fadeIn) return;
        var gui = Gui.Current;
        var saved = gui.Color;
        var slides = curState is UpdateState.inToLeft or UpdateState.inToRight;
        if (curState == UpdateState.fadeOut) gui.Color = saved with { A = saved.A * Math.Clamp(1 - m_alphaPer, 0, 1) };
        using var beside = gui.Beside();
        // Only a copy of rect is changed, so the slide's own numbers stay untouched. A place of 0
        // is not shifted by this.
        gui.BeginGroup(rect with { X = rect.X * (1 - Stage.Current.Shown.X / rect.Width) });     // he comes in from the window's edge
        btnDefault.Draw();
        // Taken after the fade-out was applied, so the bubble's own alpha is multiplied with it
        // and then removed again for the portrait and the name.
        var drawn = gui.Color;
        if (slides) gui.Color = drawn with { A = drawn.A * Math.Clamp(m_alphaPer - BubbleFrom, 0, 1) };
        if (slides || showbg)
        {
            bubble?.Draw();
            bubbleFrame?.Draw();
        }
        gui.Color = drawn;
        // The words wait until the slide is over, even though the bubble already shows.
        if (showbg && !slides) words?.Draw();
        portrait?.Draw();
        nameBack?.Draw();
        speaker?.Draw();
        if (showNextBtn && bubble != null)
        {
            // Placed on each draw, 20 from the right and 16 from the bottom of the bubble, so it
            // follows a bubble that is moved or resized.
            next.rect = next.rect with { X = bubble.rect.Right - next.rect.Width - 20, Y = bubble.rect.Bottom - next.rect.Height - 16 };
            next.Draw();
        }
        gui.EndGroup();
        gui.Color = saved;
    }
}

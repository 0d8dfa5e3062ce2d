using Highmarch.Engine;

namespace Highmarch.Client;

// A press: idle, fading in, held, fading out. The click runs after the first repaint of the fading out.
public partial class Button
{
    private const StyleLook Pressed = StyleLook.Active | StyleLook.Hover;
    /// <summary>So many frames without the button, and the player is elsewhere. No time: a slow machine may paint few frames in a second.</summary>
    private const int Away = 30;

    /// <summary>Parts of the fade a second; the second one finishes a fade-in whose press is over already.</summary>
    public int normalSpeed = 5, speedup = 10;

    private bool m_bClicked, isDown;
    private bool isPlay, isFadein, isFadeout;
    private int speed;
    private float curGUICounter;   // from 1 down to 0 in each fade
    private long drawnIn;

    public override void Draw()
    {
        var gui = Gui.Current;
        var (color, matrix) = (gui.Color, gui.Matrix);
        priv_DrawBYRect(rect, true);
        (gui.Color, gui.Matrix) = (color, matrix);
    }

    /// <summary>Draws the button moved, and neither turned nor scaled.</summary>
    public void Draw(float x, float y)
    {
        var gui = Gui.Current;
        var color = gui.Color;
        priv_DrawBYRect(rect.Moved(new(x, y)), false);
        gui.Color = color;
    }

    private void priv_DrawBYRect(RectF tempRect, bool isDoRotationAndScaling)
    {
        var gui = Gui.Current;
        Notice(gui, tempRect);
        if (!visible) return;
        if (Stage.Current.Clock.Frame - drawnIn > Away) Forget();
        drawnIn = Stage.Current.Clock.Frame;
        DrawInterface();
        UpdateAbsoluteVector();
        var kind = gui.Event.Kind;
        if (kind != GuiEventKind.Repaint && disabled) return;
        if (isDoRotationAndScaling) applyRotationAndScaling();
        prot_calcScreenRect();
        SetFont();
        SetNormalTxtColor();
        SetOnNormalTxtColor();
        if (isDown) Follow(gui, tempRect);
        if (kind == GuiEventKind.Repaint) Paint(gui, tempRect);
        else Listen(gui, tempRect, kind);
    }

    /// <summary>The press ends where the pointer leaves the button or is released, which a row of a sliding list is not told.</summary>
    private void Follow(Gui gui, RectF place)
    {
        var kind = gui.Event.Kind;
        if (place.Contains(gui.Pointer) && kind != GuiEventKind.Up && (kind != GuiEventKind.Repaint || Stage.Current.Input.Held())) return;
        isDown = false;
        if (isPlay) FadeOut();
    }

    private void Listen(Gui gui, RectF place, GuiEventKind kind)
    {
        if (gui.Button(this, place, prot_getGUIContent(txt, image), mystyle))
        {
            if (!WasMeantForAnother(txt)) Press();
        }
        else if (takesReturn && gui.Event is { Kind: GuiEventKind.Key, Key: GuiKey.Enter, Again: false } && gui.Keyboard is not { Active: true })
        {
            gui.Event.Use();
            Press();
        }
        else if (kind == GuiEventKind.Down && gui.Event.Kind == GuiEventKind.Used && !isPlay)
        {
            (isDown, isPlay, isFadein, isFadeout) = (true, true, true, false);
            (curGUICounter, speed) = (1, normalSpeed);
        }
    }

    /// <summary>Does what a click does, at the next repaint.</summary>
    internal void Press()
    {
        if (!visible || disabled || m_bClicked && (!isStep || isFadein) || IsUnderTheHand || GameMain.Instance.ForceTouchForbidden && !isAlwaysOn) return;
        // The click belongs to the start of a fading out: one that runs already, or is over, starts anew.
        if (!isPlay || isFadeout && !isFadein) (isPlay, curGUICounter) = (true, 1);
        FadeOut();
        m_bClicked = true;
    }

    protected bool WasMeantForAnother(string text) => Stage.Current.Has<MenuMgr>()?.WasMeantForAnother(this, text, mystyle.Normal.Background) == true;

    /// <summary>What it belonged to has gone from under the pointer: the press, and a click that still waits, were meant for that.</summary>
    internal void Forget()
    {
        if (Gui.Current.Hot == this) Gui.Current.FreeHot();
        isDown = isPlay = isFadein = isFadeout = m_bClicked = false;
    }

    /// <summary>While it runs, whatever costs gems can ask the button.</summary>
    private void RunClick()
    {
        var menus = Stage.Current.Has<MenuMgr>();
        menus?.Clicked = this;
        try
        {
            Click();
        }
        catch
        {
            Forget();       // it would fail again in each frame, and might order something each time
            throw;
        }
        finally
        {
            menus?.Clicked = null;
        }
    }

    private void FadeOut()
    {
        isFadeout = true;
        speed = isFadein ? speedup : normalSpeed;
    }

    private void Paint(Gui gui, RectF place)
    {
        gui.Color *= m_color;
        if (!isPlay || !isFadein && !isFadeout)
        {
            gui.Color = Faded(gui.Color * (isDown ? activeColor : normalColor), alpha);
            Paint(gui, place, isDown);
            return;
        }
        if (!isFadein && curGUICounter == 1 && m_bClicked) MenuMgr.DoLater(this, RunClick);
        curGUICounter = Math.Max(0, curGUICounter - Stage.Current.Clock.Delta * speed);
        if (hasOnlyDownBG)
        {
            gui.Color = Faded(gui.Color * normalColor, alpha * (isFadein ? 1 - curGUICounter : curGUICounter));
            Paint(gui, place, true);
        }
        else
        {
            // The look that comes lies below, the one that goes fades away over it.
            var below = gui.Color = Faded(gui.Color * (isFadein ? activeColor : normalColor), alpha);
            Paint(gui, place, isFadein);
            gui.Color = Faded(below * (isFadein ? normalColor : activeColor), alpha * curGUICounter);
            Paint(gui, place, !isFadein);
        }
        if (curGUICounter > 0) return;
        if (isFadein) (isFadein, curGUICounter, speed) = (false, 1, normalSpeed);
        else isPlay = m_bClicked = false;
    }

    /// <summary>Paints it once more, above what darkens its screen. Nothing else comes of it.</summary>
    internal void PaintAgain(RectF place)
    {
        if (!visible) return;
        var gui = Gui.Current;
        var color = gui.Color;
        gui.Color = Faded(color * m_color * (isDown ? activeColor : normalColor), alpha);
        Paint(gui, place, isDown);
        gui.Color = color;
    }

    private void Paint(Gui gui, RectF place, bool pressed)
    {
        var widget = gui.Widget;
        gui.Widget = this;
        gui.Paint(place, prot_getGUIContent(txt, image), mystyle, pressed ? Pressed : StyleLook.Normal);
        gui.Widget = widget;
    }

    private static Color Faded(Color color, float by) => color with { A = color.A * by };
}

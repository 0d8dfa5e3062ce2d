/*
 * Handles a button's drawing and input in one method: Draw runs for each GUI event, paints on
 * Repaint and offers other events to gui.Button. A completed press is queued through
 * MenuMgr.DoLater, which is given Click to run. Click then opens or closes a menu, or calls a
 * handler. isDown links the two sides, as input sets it and Paint reads it for the pressed look.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A light button. Its file can tell which menu it opens or closes.</summary>
public class SimpleButton : SimpleUIElement
{
    public ITexture? image;
    public string action = "", actionParam = "", transition = "";

    /// <summary>A press on the button has neither ended nor left it.</summary>
    [Live] public bool isDown { get; private set; }

    public override void Draw()
    {
        var gui = Gui.Current;
        // Read before gui.Button can use up the event: Down here and Used afterwards means that
        // this button took the press.
        var kind = gui.Event.Kind;
        // A disabled button still paints, but gets no input.
        if (!visible || disabled && kind != GuiEventKind.Repaint) return;
        var matrix = gui.Matrix;
        var turned = applyRotationAndScaling();
        prot_calcScreenRect();
        SetFont();
        SetNormalTxtColor();
        // A list that slides gives its rows no events: the release may have passed unseen.
        if (isDown && (!rect.Contains(gui.Pointer) || kind == GuiEventKind.Up || kind == GuiEventKind.Repaint && !Stage.Current.Input.Held())) isDown = false;
        if (kind == GuiEventKind.Repaint) Paint(gui);
        else if (gui.Button(this, rect, Content(image, ""), mystyle))
        {
            // With no MenuMgr on the stage the comparison is null != true, so the click counts.
            if (Stage.Current.Has<MenuMgr>()?.WasMeantForAnother(this, txt, mystyle.Normal.Background) != true) MenuMgr.DoLater(this, () => Click());
        }
        else if (kind == GuiEventKind.Down && gui.Event.Kind == GuiEventKind.Used) isDown = true;
        if (turned) gui.Matrix = matrix;
    }

    public override int Click()
    {
        SoundMgr.Instance.PlayEffect("on_tap", TextureType.AUDIO);
        // A menu action wins over the handlers and returns 0. Otherwise one handler runs, OnClick
        // before XmlOnClick before ClickWithParam, and the result is -1.
        if (action == "pushMenu") MenuMgr.Instance.PushMenu(actionParam, null, transition);
        else if (action == "popMenu") MenuMgr.Instance.PopMenu(actionParam, transition);
        else
        {
            if (OnClick != null) OnClick();
            else if (XmlOnClick != null) ClicXmlClick();
            else ClickWithParam();
            return -1;
        }
        return 0;
    }

    /// <summary>Makes the button blue, or grey and switched off.</summary>
    public void EnableBlueButton(bool enable) => Face(enable, "button_60_blue_normalnew", "button_60_blue_downnew");
    public void EnableGreenButton(bool enable) => Face(enable, "button_60_green_normalnew", "button_60_green_downnew");

    public void DrawBackground() { }

    public void Copy(SimpleButton src) => Take(src.rect, src.mystyle, src.category, src.content);
    public void Copy(Button src) => Take(src.rect, src.mystyle, src.category, src.content);

    private void Paint(Gui gui)
    {
        // Both are shared by what is drawn next, so they are put back after painting.
        var (color, widget) = (gui.Color, gui.Widget);
        if (alpha < 1) gui.Color = color.WithAlpha(alpha);
        gui.Widget = this;
        gui.Paint(rect, Content(image, ""), mystyle, isDown ? StyleLook.Hover | StyleLook.Active : StyleLook.Normal);
        (gui.Color, gui.Widget) = (color, widget);
    }

    private void Face(bool enable, string normal, string pressed)
    {
        const string grey = "button_60_grey_normalnew";
        disabled = !enable;
        // When switched off, both looks get the same grey picture, so the face stays grey even if
        // pressed.
        mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(enable ? normal : grey, TextureType.BUTTON);
        mystyle.Active.Background = TextureMgr.Instance.LoadTexture(enable ? pressed : grey, TextureType.BUTTON);
    }
}

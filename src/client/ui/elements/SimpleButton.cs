using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A light button. Its file can tell which menu it opens or closes.</summary>
public class SimpleButton : SimpleUIElement
{
    public ITexture? image;
    public string action = "", actionParam = "", transition = "";

    public override void Draw()
    {
        var gui = Gui.Current;
        var paints = gui.Event.Kind == GuiEventKind.Repaint;
        if (!visible || disabled && !paints) return;
        var (matrix, color) = (gui.Matrix, gui.Color);
        var turned = applyRotationAndScaling();
        prot_calcScreenRect();
        SetFont();
        SetNormalTxtColor();
        if (paints && alpha < 1) gui.Color = color.WithAlpha(alpha);
        var clicked = gui.Button(this, rect, Content(image, ""), mystyle);
        gui.Color = color;
        if (turned) gui.Matrix = matrix;
        if (clicked) Click();
    }

    public override int Click()
    {
        SoundMgr.Instance.PlayEffect("on_tap", TextureType.AUDIO);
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
}

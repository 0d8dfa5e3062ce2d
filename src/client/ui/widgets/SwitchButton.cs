using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>An on/off switch with a picture and a caption for each.</summary>
public class SwitchButton : Button
{
    public ITexture? textureOn, textureOff;
    public GuiStyle styleOn = new(), styleOff = new();
    /// <summary>The places of the texts inside the button.</summary>
    public RectF textRectOn, textRectOff;
    public string textOn = "", textOff = "";
    public bool on, canNotClick;

    public void SetDefaultInfo()
    {
        textureOn = TextureMgr.Instance.LoadTexture("button_switch_small_L", TextureType.BUTTON);
        textureOff = TextureMgr.Instance.LoadTexture("button_switch_small_R", TextureType.BUTTON);
        textOn = Datas.getArString("Settings.On");
        textOff = Datas.getArString("Settings.Off");
    }

    public void SetOn(bool b)
    {
        on = b;
        mystyle.Normal.Background = b ? textureOn : textureOff;
    }

    public override void Draw()
    {
        if (!visible || disabled && !IsPaint()) return;
        var gui = Gui.Current;
        if (gui.Button(this, rect, prot_getGUIContent("", null), mystyle) && !WasMeantForAnother("")) MenuMgr.DoLater(this, Click);
        gui.BeginGroup(rect);
        gui.Label(on ? textRectOn : textRectOff, prot_getGUIContent(on ? textOn : textOff, null), on ? styleOn : styleOff);
        gui.EndGroup();
    }

    /// <summary>Switches over, silently, and tells: the plain callback, or the one with the parameter, else with the new state.</summary>
    public new void Click()
    {
        if (canNotClick) return;
        SetOn(!on);
        if (OnClick is { } click) click();
        else ClickWithParam(clickParam ?? on);
    }
}

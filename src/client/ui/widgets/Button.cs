using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// A button. Pressed, it fades over to its other look; it clicks when the press is released on it and that fade has ended.
/// </summary>
public partial class Button : SimpleUIObj, ITouchable
{
    private const string OnTap = "on_tap";

    public string action = "", actionParam = "", transition = "";
    public ITexture? image;
    public Color normalColor = Color.White, activeColor = Color.White;
    /// <summary>Goes to <see cref="UIObject.OnClickWithParam"/>, which is asked when there is no plain <see cref="UIObject.OnClick"/>.</summary>
    public object? clickParam;
    public ITexture? normalTexture;
    /// <summary>The style has a picture for the pressed look only.</summary>
    public bool hasOnlyDownBG;
    public bool _enableSound = true;
    /// <summary>Whether it answers while touches are forbidden, too: a message can come on the way from one scene to another, and has to be read away.</summary>
    public bool isAlwaysOn;
    /// <summary>The return key presses it, too: it is the only answer to a message.</summary>
    public bool takesReturn;
    /// <summary>It only turns to the next thing: of quick clicks each counts, where other buttons take the second for a slip.</summary>
    public bool isStep;
    /// <summary>The sound of a click; empty for the common one.</summary>
    public string _clickSound = "";

    public void hasOnlyDownBackground(bool flag) => hasOnlyDownBG = flag;

    /// <summary>Takes over place and style; the style is the same object from then on.</summary>
    public void Copy(Button src) => (rect, mystyle, category, content) = (src.rect, src.mystyle, src.category, src.content);

    public void DrawBackground() { }

    /// <summary>Makes it the "OK" of a message that has no other button: the return key presses it, too.</summary>
    public void BeOnlyAnswer() => (txt, takesReturn) = (Datas.getArString("Common.OK_Button"), true);

    public override void OnPopOver() => TryDestroy(this);

    public override int Click()
    {
        var game = GameMain.Instance;
        game.IsOnClick = true;
        if (game.TouchForbidden && !isAlwaysOn) return -1;
        if (_enableSound) SoundMgr.Instance.PlayEffect(string.IsNullOrEmpty(_clickSound) ? OnTap : _clickSound, TextureType.AUDIO);
        if (OnClick is { } click) click();
        else ClickWithParam(clickParam);
        return -1;
    }
}

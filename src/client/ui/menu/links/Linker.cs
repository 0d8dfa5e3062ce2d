using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A button that leads to a place in the game or to a web page.</summary>
public partial class Linker : Button
{
    public string linkerType = "";
    /// <summary>Runs when nobody else waits for the click.</summary>
    public Action? InnerClick;
    public string url = "";

    /// <summary>The links that such a button can take.</summary>
    protected virtual string[] Words => ButtonWords;

    /// <summary>With any other word only the caption changes.</summary>
    public void setInnerLinker(string txt, string? linkerType)
    {
        (this.txt, this.linkerType) = (txt, linkerType ?? "");
        if (Words.Contains(linkerType)) InnerClick = () => DefaultActionHandler(linkerType);
        autoSize();
    }

    public void setUrlLinker(string txt, string url)
    {
        (this.txt, this.url, linkerType) = (txt, url, Constant.LinkerType.URL);
        InnerClick = () => OpenUrl(this.url);
        autoSize();
    }

    /// <summary>As large as the caption with some air.</summary>
    public void autoSize()
    {
        SetFont();
        var size = Gui.Current.Painter.Measure(txt, mystyle);
        (rect.Width, rect.Height) = (size.X + mystyle.Padding.Horizontal + 30, size.Y + mystyle.Padding.Vertical + 50);
    }

    public override int Click()
    {
        SoundMgr.Instance.PlayEffect("on_tap", TextureType.AUDIO);
        if (OnClick is { } click) click();
        else if (OnClickWithParam is { } call) call(clickParam);
        else InnerClick?.Invoke();
        return -1;
    }
}

/// <summary>The same under the pages of the help, with fewer places.</summary>
public sealed class LinkButton : Linker
{
    protected override string[] Words => HelpWords;
}

using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A button that leads to a place in the game or to a web page.</summary>
public partial class Linker : Button
{
    public string linkerType = "";
    /// <summary>Where the link leads. Used when the button has no other action.</summary>
    public Action? InnerClick;
    public string url = "";

    /// <summary>The kinds of links that this button knows.</summary>
    protected virtual string[] Words => ButtonWords;

    /// <summary>Gives the button a caption and a link of the game. A kind that it doesn't know changes the caption only.</summary>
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

    /// <summary>Makes the button as large as its caption, with some air around it.</summary>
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

/// <summary>A link under the pages of the help, which leads to fewer places.</summary>
public sealed class LinkButton : Linker
{
    protected override string[] Words => HelpWords;
}

using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// A widget with a text in a style. Size, font and colours are told by the fields; the style gets them when they change.
/// </summary>
public class SimpleUIObj : UIObject, IStyled
{
    /// <summary>END, here and in <see cref="fontType"/>: as the style has it.</summary>
    public FontSize font = FontSize.Font_18;
    public GuiStyle mystyle = new();
    public string category = "", content = "";
    public string txt = "";
    public FontType fontType;
    public FontColor normalTxtColor, onNormalTxtColor;

    private AppliedFont applied = new();
    private GuiContent? m_contentForDraw;

    /// <summary>A file's style keeps its own font and colours until somebody asks for others.</summary>
    public void Wear(GuiStyle style)
    {
        (mystyle, applied) = (style, new());
        (font, fontType) = (FontSize.END, FontType.END);
        normalTxtColor = onNormalTxtColor = FontColor.Default;
    }

    public void SetFont() => applied.SetFont(mystyle, font, fontType);

    public void SetFont(FontSize size)
    {
        font = size;
        SetFont();
    }

    public void SetFont(FontSize size, FontType type)
    {
        fontType = type;
        SetFont(size);
    }

    public void SetNormalTxtColor() => applied.SetNormal(mystyle, normalTxtColor);

    public void SetNormalTxtColor(FontColor color)
    {
        normalTxtColor = color;
        SetNormalTxtColor();
    }

    /// <summary>The text has its style's own colour again, whatever stood in its place.</summary>
    public void GiveBackTxtColor()
    {
        normalTxtColor = FontColor.Default;
        applied.GiveBackNormal(mystyle);
    }

    /// <summary>Colours the text that shows while the widget is switched on.</summary>
    public void SetOnNormalTxtColor() => applied.SetOnNormal(mystyle, onNormalTxtColor);

    public void SetOnNormalTxtColor(FontColor color)
    {
        onNormalTxtColor = color;
        SetOnNormalTxtColor();
    }

    public void setBorder(int left, int top, int right, int bottom) => mystyle.Border = new(left, right, top, bottom);

    /// <summary>Shows the text and the end; what is too wide for the widget is cut from the text, so that the end stays whole.</summary>
    public void SetTextClip(string? Clipable, string? Endstring)
    {
        if (font != FontSize.END) FontMgr.SetStyleFont(mystyle, font, FontType.TREBUC);
        txt = Clipable + Endstring;
        if (_Global.GUICalcWidth(mystyle, txt) <= rect.Width) return;
        var tail = "..." + Endstring;
        txt = _Global.GUIClipToWidth(mystyle, Clipable, rect.Width - _Global.GUICalcWidth(mystyle, tail)) + tail;
    }

    public void SetTextClip(string? text) => SetTextClip(text, null);

    public void ClipText() => SetTextClip(txt, null);

    /// <summary>What is drawn: text, picture and tip. One object serves every draw, so that drawing allocates nothing.</summary>
    protected GuiContent prot_getGUIContent(string? txt, ITexture? image, string? tips = null)
    {
        m_contentForDraw ??= new();
        (m_contentForDraw.Picture, m_contentForDraw.Text, m_contentForDraw.Tip) = (image, txt ?? "", tips ?? "");
        return m_contentForDraw;
    }
}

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

    // What the style got last.
    private FontType m_curFontType = FontType.END;
    private FontSize m_curFontSize = FontSize.END;
    private FontColor m_curNormalTxtColor = FontColor.Default, m_curOnNormalTxtColor = FontColor.Default;
    private GuiContent? m_contentForDraw;

    /// <summary>A file's style keeps its own font and colours until somebody asks for others.</summary>
    public void Wear(GuiStyle style)
    {
        mystyle = style;
        (font, fontType) = (m_curFontSize, m_curFontType) = (FontSize.END, FontType.END);
        normalTxtColor = onNormalTxtColor = m_curNormalTxtColor = m_curOnNormalTxtColor = FontColor.Default;
    }

    public void SetFont()
    {
        if (font == m_curFontSize && fontType == m_curFontType) return;
        (m_curFontSize, m_curFontType) = (font, fontType);
        var (ownSize, ownFace) = (mystyle.FontSize, mystyle.Font);
        FontMgr.SetStyleFont(mystyle, font, fontType);
        if (font == FontSize.END) mystyle.FontSize = ownSize;
        if (fontType == FontType.END) mystyle.Font = ownFace;
    }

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

    public void SetNormalTxtColor() => SetColor(normalTxtColor, ref m_curNormalTxtColor, mystyle.Normal);

    public void SetNormalTxtColor(FontColor color)
    {
        normalTxtColor = color;
        SetNormalTxtColor();
    }

    /// <summary>The text of what is switched on.</summary>
    public void SetOnNormalTxtColor() => SetColor(onNormalTxtColor, ref m_curOnNormalTxtColor, mystyle.OnNormal);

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

    /// <summary>One object serves every draw, so that drawing allocates nothing.</summary>
    protected GuiContent prot_getGUIContent(string? txt, ITexture? image, string? tips = null)
    {
        m_contentForDraw ??= new();
        (m_contentForDraw.Picture, m_contentForDraw.Text, m_contentForDraw.Tip) = (image, txt ?? "", tips ?? "");
        return m_contentForDraw;
    }

    private static void SetColor(FontColor wanted, ref FontColor current, StyleState state)
    {
        if (wanted == current) return;
        current = wanted;
        FontMgr.SetStyleTextColor(state, wanted);
    }
}

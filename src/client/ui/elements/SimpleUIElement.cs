using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A light element with a text in a style, which gets font and colours when they change.</summary>
public class SimpleUIElement : UIElement, IStyled
{
    public GuiStyle mystyle = new();
    public string category = "", content = "";
    public FontSize font = FontSize.Font_18;
    public string txt = "";
    public FontType fontType;
    public FontColor normalTxtColor, onNormalTxtColor;

    // What the style got last.
    private FontType m_curFontType = FontType.END;
    private FontSize m_curFontSize = FontSize.END;
    private FontColor m_curNormalTxtColor = FontColor.Default, m_curOnNormalTxtColor = FontColor.Default;
    private readonly GuiContent drawn = new();

    [Live] public RectF Region { get => rect; set => rect = value; }

    public override void Sys_Constructor()
    {
        base.Sys_Constructor();
        Init();
    }

    public virtual void Init() { }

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
        FontMgr.SetStyleFont(mystyle, font, fontType);
    }

    public void SetFont(FontSize size, FontType type)
    {
        (font, fontType) = (size, type);
        SetFont();
    }

    public void SetNormalTxtColor() => Set(normalTxtColor, ref m_curNormalTxtColor, mystyle.Normal);

    public void SetNormalTxtColor(FontColor color)
    {
        normalTxtColor = color;
        SetNormalTxtColor();
    }

    /// <summary>The text of what is switched on.</summary>
    public void SetOnNormalTxtColor() => Set(onNormalTxtColor, ref m_curOnNormalTxtColor, mystyle.OnNormal);

    public void SetOnNormalTxtColor(FontColor color)
    {
        onNormalTxtColor = color;
        SetOnNormalTxtColor();
    }

    private static void Set(FontColor wanted, ref FontColor applied, StyleState state)
    {
        if (wanted == applied) return;
        applied = wanted;
        FontMgr.SetStyleTextColor(state, wanted);
    }

    /// <summary>One object serves every draw, so that drawing allocates nothing.</summary>
    protected GuiContent Content(ITexture? image, string tip)
    {
        (drawn.Text, drawn.Picture, drawn.Tip) = (txt, image, tip);
        return drawn;
    }
}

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

    private AppliedFont applied = new();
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
        (mystyle, applied) = (style, new());
        (font, fontType) = (FontSize.END, FontType.END);
        normalTxtColor = onNormalTxtColor = FontColor.Default;
    }

    public void SetFont() => applied.SetFont(mystyle, font, fontType);

    public void SetFont(FontSize size, FontType type)
    {
        (font, fontType) = (size, type);
        SetFont();
    }

    public void SetNormalTxtColor() => applied.SetNormal(mystyle, normalTxtColor);

    public void SetNormalTxtColor(FontColor color)
    {
        normalTxtColor = color;
        SetNormalTxtColor();
    }

    /// <summary>Colours the text that shows while the element is switched on.</summary>
    public void SetOnNormalTxtColor() => applied.SetOnNormal(mystyle, onNormalTxtColor);

    public void SetOnNormalTxtColor(FontColor color)
    {
        onNormalTxtColor = color;
        SetOnNormalTxtColor();
    }

    /// <summary>Takes over place and style; the style is the same object from then on.</summary>
    private protected void Take(RectF rect, GuiStyle style, string category, string content)
    {
        (this.rect, this.category, this.content) = (rect, category, content);
        Wear(style);
    }

    /// <summary>What is drawn: text, picture and tip. One object serves every draw, so that drawing allocates nothing.</summary>
    protected GuiContent Content(ITexture? image, string tip)
    {
        (drawn.Text, drawn.Picture, drawn.Tip) = (txt, image, tip);
        return drawn;
    }
}

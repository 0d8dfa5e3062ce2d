/*
 * Lets a layout frame place and draw light elements: each wrapper makes one element, and its
 * properties write straight into that element's rectangle, style and colour. UIObjContainForLayout
 * sets rect in its layout pass, and UIElementMgr then calls Draw and asks IsShow when it looks for
 * hits. Setting a picture overwrites the size, which counts for elements whose own size is locked
 * in the frame.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What a layout can tell a light element that it makes itself.</summary>
public abstract class SimpleElementImple<TElement> : ModifyPropertysContains, IUIElement where TElement : SimpleUIElement, new()
{
    private protected TElement Element { get; } = new();

    public object RealObj => Element;
    public RectF rect { get => Element.rect; set => Element.rect = value; }
    public void Draw() => Element.Draw();
    public bool IsShow => Element.visible;

    /// <summary>The background's picture. Setting it gives the element the picture's size.</summary>
    public ITexture? NormalBackground
    {
        get => Element.mystyle.Normal.Background;
        // The assigned value goes on to Resize, so null clears the picture but keeps the last
        // size.
        set => Resize(Element.mystyle.Normal.Background = value);
    }

    public ITexture? ActiveBackground
    {
        get => Element.mystyle.Active.Background;
        // This resizes as well, so of two pictures the one set last decides the size.
        set => Resize(Element.mystyle.Active.Background = value);
    }

    public RectOffset BackgroundBorder { get => Element.mystyle.Border; set => Element.mystyle.Border = value; }
    /// <summary>
    /// SetFont stores size and type together, so the current type is passed along and the two can
    /// be set in either order.
    /// </summary>
    public FontSize FontSizeEnum { set => Element.SetFont(value, Element.fontType); }
    public FontType FontTypeEnum { set => Element.SetFont(Element.font, value); }
    public FontColor NormalTextColorEnum { set => Element.SetNormalTxtColor(value); }
    public Align Alignment { get => Element.mystyle.Alignment; set => Element.mystyle.Alignment = value; }
    public string? Text { get => Element.txt; set => Element.txt = value ?? ""; }

    private void Resize(ITexture? picture)
    {
        if (picture != null) (Element.rect.Width, Element.rect.Height) = (picture.Size.X, picture.Size.Y);
    }
}

[UIFrameLayout("Label")]
public sealed class SimpleLabelImple : SimpleElementImple<SimpleLabel>
{
    public string Name { get; set; } = "";
    public float Alpha { get => Element.m_color.A; set => Element.m_color = Element.m_color with { A = value }; }

    public void SetNormalBackground(ITexture? tex, bool bSycRect)
    {
        // The property also resizes; the direct write leaves the rectangle alone.
        if (bSycRect) NormalBackground = tex;
        else Element.mystyle.Normal.Background = tex;
    }
}

[UIFrameLayout("Button")]
public sealed class SimpleButtonImple : SimpleElementImple<SimpleButton>
{
    /// <summary>A layout names an operation of the screen that owns it.</summary>
    public Action? OnClick { get => Element.XmlOnClick; set => Element.XmlOnClick = value; }
}

/*
 * Passes place, drawing and visibility straight to the light element, and the text settings to the
 * same object seen as a SimpleUIElement.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A light element as a layout element.</summary>
public sealed class CUIWithUIElement(UIElement m_uiElement) : IUIElement
{
    /// <summary>
    /// Null for an element of another class: the text setters then do nothing, and the getters give
    /// MiddleCenter or null.
    /// </summary>
    private readonly SimpleUIElement? worded = m_uiElement as SimpleUIElement;

    public object RealObj => m_uiElement;
    public RectF rect { get => m_uiElement.rect; set => m_uiElement.rect = value; }
    public void Draw() => m_uiElement.Draw();
    public bool IsShow => m_uiElement.visible;
    /// <summary>
    /// SetFont takes size and type together, so the current type goes along unchanged.
    /// </summary>
    public FontSize FontSizeEnum { set => worded?.SetFont(value, worded.fontType); }
    public FontType FontTypeEnum { set => worded?.SetFont(worded.font, value); }
    public FontColor NormalTextColorEnum { set => worded?.SetNormalTxtColor(value); }

    public Align Alignment
    {
        get => worded?.mystyle.Alignment ?? Align.MiddleCenter;
        set
        {
            if (worded != null) worded.mystyle.Alignment = value;
        }
    }

    public string? Text
    {
        get => worded?.txt;
        set
        {
            if (worded != null) worded.txt = value ?? "";
        }
    }
}

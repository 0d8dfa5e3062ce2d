/*
 * Passes place, drawing and visibility on to the widget, and font, colour, alignment and text to
 * the same object seen as a SimpleUIObj.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A widget as a layout element.</summary>
public sealed class CUIWithUIObject(UIObject m_uiObj) : IUIElement
{
    /// <summary>
    /// Null when the widget is of another class; text settings are then dropped without an error.
    /// </summary>
    private readonly SimpleUIObj? worded = m_uiObj as SimpleUIObj;

    public object RealObj => m_uiObj;
    public RectF rect { get => m_uiObj.rect; set => m_uiObj.rect = value; }
    public void Draw() => m_uiObj.Draw();
    public bool IsShow => m_uiObj.isVisible();
    public FontSize FontSizeEnum { set => worded?.SetFont(value); }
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
            // Null is stored as an empty text, so reading it back gives "" and not null.
            if (worded != null) worded.txt = value ?? "";
        }
    }
}

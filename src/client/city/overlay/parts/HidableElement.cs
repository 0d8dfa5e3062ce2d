using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Stands before an element of a layout. While that is hidden it can be drawn faintly, and keep its place though others move.</summary>
public sealed class HidableElement(IUIElement element, HidableElement.ObjType mType) : IUIElement
{
    /// <summary>What stands behind the element.</summary>
    public enum ObjType { TUIObject, TUIElement, TTile }

    private RectF mRect = element.rect;
    private bool mHiding, mHijackRect;

    public float alpha { get; set; } = 1;
    public ObjType Type => mType;
    public object? RealObj => element.RealObj;
    public bool IsShow => !mHiding && element.IsShow;

    public RectF rect
    {
        get => mHijackRect ? mRect : mRect = element.rect;
        set
        {
            mRect = value;
            if (!mHijackRect) element.rect = value;
        }
    }

    /// <summary>The place of the element behind this one, whatever place is held here.</summary>
    public RectF realRect { get => element.rect; set => element.rect = value; }

    public bool Hiding
    {
        get => mHiding;
        set
        {
            if (mHiding && !value) HijackRect = false;
            mHiding = value;
        }
    }

    /// <summary>Holds the element's place; at the end the element gets what was held. Only while it is hidden.</summary>
    public bool HijackRect
    {
        get => mHijackRect;
        set
        {
            if (!mHiding || value == mHijackRect) return;
            if (value) mRect = element.rect;
            else element.rect = mRect;
            mHijackRect = value;
        }
    }

    /// <summary>Draws the element. While it is hidden it hears no input.</summary>
    public void Draw()
    {
        if (mHiding && !UIObject.IsPaint()) return;
        var gui = Gui.Current;
        var color = gui.Color;
        gui.Color = color.WithAlpha(color.A * alpha);
        element.Draw();
        gui.Color = color;
    }

    public FontSize FontSizeEnum { set => element.FontSizeEnum = value; }
    public FontType FontTypeEnum { set => element.FontTypeEnum = value; }
    public FontColor NormalTextColorEnum { set => element.NormalTextColorEnum = value; }
    public Align Alignment { get => element.Alignment; set => element.Alignment = value; }
    public string? Text { get => element.Text; set => element.Text = value; }
}

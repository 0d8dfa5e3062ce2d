using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Hands font and text colours to a style, only when they have changed since.</summary>
internal struct AppliedFont()
{
    private FontSize size = FontSize.END;
    private FontType type = FontType.END;
    private FontColor normal = FontColor.Default, onNormal = FontColor.Default;
    /// <summary>The style's own colour, since another one stands in its place.</summary>
    private Color? own;

    /// <summary>Sets size and font of a style; END leaves the style its own.</summary>
    public void SetFont(GuiStyle style, FontSize size, FontType type)
    {
        if (size == this.size && type == this.type) return;
        (this.size, this.type) = (size, type);
        var (ownSize, ownFace) = (style.FontSize, style.Font);
        FontMgr.SetStyleFont(style, size, type);
        if (size == FontSize.END) style.FontSize = ownSize;
        if (type == FontType.END) style.Font = ownFace;
    }

    public void SetNormal(GuiStyle style, FontColor color)
    {
        if (color != normal) own ??= style.Normal.TextColor;
        Set(style.Normal, color, ref normal);
    }

    /// <summary>The text has the style's own colour again, which <see cref="FontColor.Default"/> doesn't bring back.</summary>
    public void GiveBackNormal(GuiStyle style)
    {
        if (own is { } color) style.Normal.TextColor = color;
        normal = FontColor.Default;
    }

    /// <summary>Colours the text that shows while the widget is switched on.</summary>
    public void SetOnNormal(GuiStyle style, FontColor color) => Set(style.OnNormal, color, ref onNormal);

    private static void Set(StyleState state, FontColor wanted, ref FontColor applied)
    {
        if (wanted == applied) return;
        applied = wanted;
        FontMgr.SetStyleTextColor(state, wanted);
    }
}

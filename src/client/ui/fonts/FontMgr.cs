using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The fonts of the GUI, their sizes and text colours.</summary>
public static partial class FontMgr
{
    // Roles of the engine, which finds the machine's best family for each.
    private const string Plain = "text", Bold = "heading";

    /// <summary>Has the fonts ready before the first screen needs them.</summary>
    public static void Init()
    {
        foreach (var type in (FontType[])[FontType.TREBUC, FontType.GEORGIAB])
        {
            var style = new GuiStyle();
            SetStyleFont(style, FontSize.Font_18, type);
            Gui.Current.Painter.Measure("Aa", style);
        }
    }

    public static void SetStyleFont(GuiStyle style, FontSize size, FontType type)
    {
        style.Font = type == FontType.GEORGIAB ? Bold : Plain;
        style.FontSize = size == FontSize.Font_36 && style.Font == Plain ? 40 : Pixels(size);
    }

    /// <summary>Leaves the colour alone for <see cref="FontColor.Default"/> and <see cref="FontColor.END"/>.</summary>
    public static void SetStyleTextColor(StyleState stylestate, FontColor colorType)
    {
        if (colorType is not (FontColor.Default or FontColor.END)) stylestate.TextColor = GetColorFromTextColorEnum(colorType);
    }

    /// <summary>A size by the name that layouts use for it, or by its own name or number.</summary>
    public static FontSize GetFontSize(string sizeStr) => sizeStr switch
    {
        "font_small" or "font_small_bold" => FontSize.Font_18,
        "font_middle" or "font_middle_bold" => FontSize.Font_22,
        "font_big" or "font_big_bold" => FontSize.Font_25,
        _ => Enum.Parse<FontSize>(sizeStr),
    };

    private static int Pixels(FontSize size) => size switch
    {
        FontSize.Font_16 => 16,
        FontSize.Font_20 => 20,
        FontSize.Font_22 => 22,
        FontSize.Font_25 => 25,
        FontSize.Font_32 => 32,
        FontSize.Font_36 => 36,
        FontSize.Font_40 => 40,
        FontSize.Font_44 => 44,
        FontSize.Font_50 => 50,
        FontSize.Font_80 => 80,
        _ => 18,
    };
}

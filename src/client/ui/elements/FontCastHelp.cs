namespace Highmarch.Client;

/// <summary>Enumerations of texts as layouts write them: by the exact name, or by the number.</summary>
[HaveValueCast]
public static class FontCastHelp
{
    [ValueCast]
    public static FontSize? CastToFontSize(string fontSize) => Choice<FontSize>(fontSize);

    [ValueCast]
    public static FontType? CastToFontType(string fontType) => Choice<FontType>(fontType);

    [ValueCast]
    public static FontColor? CastToFontColor(string fontColor) => Choice<FontColor>(fontColor);

    internal static T? Choice<T>(string text) where T : struct, Enum => Enum.TryParse<T>(text, out var choice) ? choice : null;
}

namespace Highmarch.Engine;

/// <summary>What of a style decides how its text is laid out.</summary>
public readonly record struct TextLook(string Font, float Size, bool Bold, bool Italic, bool Rich)
{
    public const float DefaultSize = 18;

    /// <summary>Whole units, the same with every font, so that screens keep their layout on every machine.</summary>
    public float LineHeight => HeightOf(Size);

    public static float HeightOf(float size) => MathF.Round(size * 1.2f);

    public static TextLook Of(GuiStyle style) => new(style.Font, style.FontSize > 0 ? style.FontSize : DefaultSize, style.Bold, style.Italic, style.RichText);
}

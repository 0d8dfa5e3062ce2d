namespace Highmarch.Engine;

/// <summary>What a widget shows: text, a picture, and a tip for the pointer that rests on it.</summary>
public sealed class GuiContent(string text = "", ITexture? picture = null, string tip = "")
{
    /// <summary>Neither text nor picture, for backgrounds alone. It is shared, so nobody changes it.</summary>
    internal static readonly GuiContent None = new();

    public string Text { get; set; } = text;
    public ITexture? Picture { get; set; } = picture;
    public string Tip { get; set; } = tip;
}

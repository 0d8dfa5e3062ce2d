using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The backgrounds that a widget was given by name: callers may name one at every draw.</summary>
internal sealed class NamedBackgrounds
{
    private readonly Dictionary<string, ITexture?> known = [];

    /// <summary>No name changes nothing. What was not found is not looked for again.</summary>
    public void Put(GuiStyle style, string? picPath, string textureType)
    {
        if (string.IsNullOrEmpty(picPath)) return;
        if (!known.TryGetValue(picPath, out var picture)) known[picPath] = picture = TextureMgr.Instance.LoadTexture(picPath, textureType);
        style.Normal.Background = picture;
    }
}

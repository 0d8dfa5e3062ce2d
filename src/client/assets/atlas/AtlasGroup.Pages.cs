using Highmarch.Engine;

namespace Highmarch.Client;

public partial class AtlasGroup
{
    /// <summary>The textures that are loaded, in the order of the pages. It counts as use of all.</summary>
    public ITexture?[]? SourceImages => m_textureInfo?.Select(page => page.texHandle).ToArray();

    /// <summary>The page's texture, loaded when needed; none where it cannot be found.</summary>
    public ITexture? ValidateTexture(uint texIdx)
    {
        if (GetTextureInfo(texIdx) is not { } page) return null;
        return page.texHandle ??= Load(page);
    }

    /// <summary>The page of the name's first image.</summary>
    public ITexture? GetTextureByName(string name) => prot_tryGetFirstImage(name, out var img) ? ValidateTexture(img.texIdx) : null;

    /// <summary>Whether a bundle brings the page.</summary>
    public bool IsOTA(uint texIdx) => GetTextureInfo(texIdx) is { } page && TextureMgr.Instance.IsOTA(page.AssetName, m_rootPath + "/");

    public void ClearTextures() => m_textureInfo?.ForEach(page => page.ClearTexture());

    /// <summary>Lets go of pages that were not used since the last few updates.</summary>
    public void Update()
    {
        if (m_textureInfo == null) return;
        for (var i = 0; i < m_textureInfo.Count; i++) m_textureInfo[i].Tick();
    }

    /// <summary>Measures the images anew by the textures as they are now; once for each group.</summary>
    public void LoadFromResource()
    {
        if (m_isLoadFromResource) return;
        m_isLoadFromResource = true;
        Remeasure(page => true);
    }

    private ITexture? Load(TextureInfo page) => TextureMgr.Instance.LoadTexture(page.AssetName, m_rootPath + "/");

    /// <summary>Of the pages that are not loaded only those asked for are looked at.</summary>
    private void Remeasure(Predicate<int> asked)
    {
        if (m_imgDatasDic == null || m_textureInfo == null) return;
        for (var i = 0; i < m_textureInfo.Count; i++)
        {
            var page = m_textureInfo[i];
            if (!m_imgDatasDic.TryGetValue((uint)i, out var images) || (page.texHandle ?? (asked(i) ? Load(page) : null)) is not { } texture) continue;
            foreach (var image in images) image.RecalcRect(texture.Size.X, texture.Size.Y, page.width, page.height);
        }
    }
}

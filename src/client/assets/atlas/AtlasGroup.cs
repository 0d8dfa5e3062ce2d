using System.Diagnostics.CodeAnalysis;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Texture pages and the named images cut out of them. A name usually has one image; several are drawn one over the other.
/// Pages are loaded when one of their images is drawn.
/// </summary>
public partial class AtlasGroup
{
    public const byte GM_FILE_VERSION = 1;

    private string m_rootPath = "";
    private List<TextureInfo>? m_textureInfo;
    /// <summary>Pairs of a page and a place in its list of images.</summary>
    private Dictionary<string, int[]>? m_name2Idx;
    private Dictionary<uint, List<Image>>? m_imgDatasDic;
    private bool m_isLoadFromResource;

    public IReadOnlyList<TextureInfo>? TextureInfos => m_textureInfo;
    public IReadOnlyDictionary<uint, List<Image>>? ImgDatasDic => m_imgDatasDic;
    public IReadOnlyDictionary<string, int[]>? Name2Idx => m_name2Idx;
    /// <summary>The folder of the pages, without the last "/".</summary>
    public string RootPath => m_rootPath;

    /// <summary>Where single pictures come from for names that no page holds. Each becomes a page of its own.</summary>
    internal Func<string, ITexture?>? Singles { private get; init; }

    /// <summary>The texture of a group that is one page without images.</summary>
    internal ITexture Whole { init => m_textureInfo = [new("", value)]; }

    private protected bool HasImages => m_imgDatasDic != null || Singles != null;

    public TextureInfo? GetTextureInfo(uint idx) => idx < (m_textureInfo?.Count ?? 0) ? m_textureInfo![(int)idx] : null;

    public bool IsTileExist(string tileName) => IndexOf(tileName) != null;

    /// <summary>The natural size and place of the name's first image; empty for an unknown name.</summary>
    public RectF GetFullRect(string tileName) => prot_tryGetFirstImage(tileName, out var img) ? img.LogicRect : default;

    /// <summary>Where the name's first image lies in its page, from 0 to 1, counted from the bottom.</summary>
    public RectF GetRelativeSourceRect(string tileName) => prot_tryGetFirstImage(tileName, out var img) ? img.uvRect : default;

    protected internal bool prot_tryGetFirstImage(string tileName, [NotNullWhen(true)] out Image? img)
    {
        img = IndexOf(tileName) is { } pairs ? ImageAt(pairs, 0) : null;
        return img != null;
    }

    protected internal bool prot_tryGetImages(string tileName, out Image[] imgs)
    {
        var pairs = IndexOf(tileName);
        imgs = pairs == null ? [] : [.. Enumerable.Range(0, pairs.Length / 2).Select(at => ImageAt(pairs, at))];
        return pairs != null;
    }

    /// <summary>The image that a pair of the index leads to.</summary>
    private protected Image ImageAt(int[] pairs, int at) => m_imgDatasDic![(uint)pairs[at * 2]][pairs[at * 2 + 1]];

    private protected int[]? IndexOf(string? tileName)
    {
        if (string.IsNullOrEmpty(tileName)) return null;
        if (m_name2Idx != null && m_name2Idx.TryGetValue(tileName, out var pairs)) return pairs;
        return Singles?.Invoke(tileName) is { } picture ? Take(tileName, picture) : null;
    }

    private int[] Take(string name, ITexture picture)
    {
        var (pages, images) = (m_textureInfo ??= [], m_imgDatasDic ??= []);
        var page = new TextureInfo(name, picture) { texIdx = pages.Count };
        var image = new Image { texIdx = (uint)pages.Count, uvRect = new(0, 0, 1, 1), cborder = picture.Border.IsEmpty ? null : picture.Border };
        image.RecalcRect(page.width, page.height, page.width, page.height);
        pages.Add(page);
        images.Add(image.texIdx, [image]);
        return (m_name2Idx ??= [])[name] = [page.texIdx, 0];
    }

    private static void Tell(string fault) => Stage.Current.Services?.Log.Write(LogKind.Error, fault);
}

using System.Collections.Concurrent;
using Highmarch.Engine;

namespace Highmarch.Client;

public sealed partial class TextureMgr
{
    /// <summary>Bytes of pixels from files that are kept while nobody draws them.</summary>
    private const long PixelBudget = 64 << 20;

    /// <summary>Built-in pictures by their place, and those of bundles by their name; none for what is no picture or damaged.</summary>
    private readonly ConcurrentDictionary<string, FilePicture?> builtIn = [], bundled = [];
    private Dictionary<string, string>? byName;

    /// <summary>The picture of a name in a folder, or at an address of the web. None where nobody has it.</summary>
    public ITexture? LoadTexture(string? name, string type)
    {
        if (string.IsNullOrEmpty(name)) return null;
        if (name.Contains(':')) return LoadRemote(name, null);
        if (name == "square_black2") name = "square_black3";
        return Bundled(name) ?? Known(ThemeFolder(type) + name) ?? Known(type + name) ?? Anywhere(name);
    }

    /// <summary>The picture of "name@folder", or at an address of the web.</summary>
    public ITexture? LoadTexture(string name) => LoadTexture(name, default(AsyncLoadTextureMgr.LoadTextureFinishHandle));

    /// <summary>The picture of "name@folder", or at an address of the web. The callback hears of it once, for a remote picture when it has arrived.</summary>
    public ITexture? LoadTexture(string name, AsyncLoadTextureMgr.LoadTextureFinishHandle? onLoadTextureFinish)
    {
        if (name.Contains(':')) return LoadRemote(name, onLoadTextureFinish);
        var folder = name.IndexOf('@');
        var found = folder < 0 ? null : LoadTexture(name[..folder], name[(folder + 1)..]);
        onLoadTextureFinish?.Invoke(found != null, name, found);
        return found;
    }

    /// <summary>The picture of a name, in whatever folder it lies.</summary>
    internal ITexture? FindPicture(string name) => name.Length == 0 ? null : Bundled(name) ?? Anywhere(name);

    /// <summary>What the first part of a building's template shows; without a template the building's painted picture.</summary>
    public ITexture? loadBuildingTextureFromSprite(string name) => loadAnimationSprite(name, "Building") is { } template
        ? template.Children.FirstOrDefault()?.Get<PictureRenderer>()?.Shown : FindPicture(name);

    private FilePicture? Bundled(string name)
    {
        if (!AssetBundleManager.Instance.IsResExist(name)) return null;
        if (!bundled.TryGetValue(name, out var known)) bundled[name] = known = FromBundle(name, AssetKind.Picture, asset => Open(asset, 1));
        return known;
    }

    /// <summary>A built-in file. Its name may end in "@2x" or "@3x": so many of its pixels make a unit.</summary>
    private FilePicture? Known(string path)
    {
        if (builtIn.TryGetValue(path, out var known)) return known;
        foreach (var (detail, end) in ((int, string)[])[(3, "@3x"), (2, "@2x"), (1, "")])
            if (BuiltIn(path + end, AssetKind.Picture) is { } file) return builtIn[path] = Try(path, () => Open(file, detail));
        return null;
    }

    private ITexture? Anywhere(string name)
    {
        byName ??= Stage.Current.Services?.Files.ContentNames("Textures/").Select(path => path.Split("@", 2)[0])
            .GroupBy(path => path[(path.LastIndexOf('/') + 1)..]).ToDictionary(group => group.Key, group => group.First());
        return byName?.GetValueOrDefault(name) is { } path && Known(path) is { } found ? found : Painters(name);
    }

    private FilePicture Open(Asset file, int detail) => new(file, detail, Trim);

    private void Trim() =>
        Raster.Trim(builtIn.Values.Concat(bundled.Values).OfType<FilePicture>().Concat(m_asyncLoadTextureMgr?.Pictures ?? []).Select(picture => picture.Raster), PixelBudget);
}

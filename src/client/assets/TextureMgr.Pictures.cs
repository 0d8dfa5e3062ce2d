using System.Collections.Concurrent;
using Highmarch.Engine;

namespace Highmarch.Client;

public sealed partial class TextureMgr
{
    /// <summary>Bytes of pixels from files that are kept while nobody draws them.</summary>
    private const long PixelBudget = 64 << 20;

    /// <summary>Pictures from files, by their place; those from bundles by their name.</summary>
    private readonly ConcurrentDictionary<string, FilePicture> pictures = [];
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
    public ITexture? LoadTexture(string name) => LoadTexture(name, default(LoadTextureFinishHandle));

    /// <summary>The same; the callback hears of it once, for a remote picture when it has arrived.</summary>
    public ITexture? LoadTexture(string name, LoadTextureFinishHandle? onLoadTextureFinish)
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

    private ITexture? Bundled(string name)
    {
        if (pictures.TryGetValue(name, out var known)) return known;
        return FromBundle(name, AssetKind.Picture, asset => Keep(name, asset, 1));
    }

    /// <summary>A built-in file. Its name may end in "@2x" or "@3x": so many of its pixels make a unit.</summary>
    private ITexture? Known(string path)
    {
        if (pictures.TryGetValue(path, out var known)) return known;
        foreach (var (detail, end) in ((int, string)[])[(3, "@3x"), (2, "@2x"), (1, "")])
            if (BuiltIn(path + end, AssetKind.Picture) is { } file && Try(path, () => Keep(path, file, detail)) is { } found) return found;
        return null;
    }

    private ITexture? Anywhere(string name)
    {
        byName ??= Stage.Current.Services?.Files.ContentNames("Textures/").Select(path => path.Split("@", 2)[0])
            .GroupBy(path => path[(path.LastIndexOf('/') + 1)..]).ToDictionary(group => group.Key, group => group.First());
        return byName?.GetValueOrDefault(name) is { } path && Known(path) is { } found ? found : Painters(name);
    }

    private FilePicture Keep(string key, Asset file, int detail) =>
        pictures[key] = new(file, detail, () => Raster.Trim(pictures.Values.Select(picture => picture.Raster), PixelBudget));
}

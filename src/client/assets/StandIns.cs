using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The pictures and other built-in or downloaded things.</summary>
public sealed class TextureMgr
{
    public static TextureMgr Instance => Stage.Current.One<TextureMgr>();

    public TileSprite IconSpt { get; } = new();
    public TileSprite ItemSpt => IconSpt;
    public TileSprite ElseIconSpt => IconSpt;
    public TileSprite BackgroundSpt => IconSpt;

    public ITexture? LoadTexture(string? name, string type) => string.IsNullOrEmpty(name) ? null : Stage.Current.Pictures(name);
    /// <summary>A remote picture, or "name@folder".</summary>
    public ITexture? LoadTexture(string name) => name.Contains('@') ? LoadTexture(name.Split('@')[0], "") : null;
    public SceneObject? loadAnimationSprite(string name, string spriteType) => LoadPrefab("AnimationPrefab/" + spriteType + "/" + name);
    public string? LoadText(string name, string type) => null;
    public SceneObject? LoadPrefab(string name) => Stage.Current.Objects.Template(name);
    public ITexture? loadBuildingTextureFromSprite(string name) => Stage.Current.Pictures(name);
    public Tile GetGearIcon(string name) => IconSpt.GetTile(name);

    public string LoadTileNameOfItem(int itemId) => "";
}

/// <summary>An atlas: named pictures for widgets.</summary>
public sealed class TileSprite
{
    private readonly ITexture? only;

    public TileSprite() { }
    private TileSprite(ITexture image) => only = image;

    public static Tile CreateTile(ITexture image, string name) => new(new(image), name) { rect = new(0, 0, image.Size.X, image.Size.Y) };

    public Tile GetTile(string? name) => new(this, name);

    /// <summary>Where a picture lies in its page, from 0 to 1, counted from the bottom.</summary>
    public RectF GetRelativeSourceRect(string tileName) => Find(tileName) == null ? default : new(0, 0, 1, 1);

    internal ITexture? Find(string? name) => only ?? (string.IsNullOrEmpty(name) ? null : Stage.Current.Pictures(name));
}

public static class AtlasGroup
{
    /// <summary>One picture of an atlas.</summary>
    public sealed record Image(RectF LogicRect);
}

/// <summary>A picture of an atlas, held by a widget.</summary>
public sealed class Tile(TileSprite sprite, string? name) : ICopied
{
    public Tile() : this(new(), null) { }

    public TileSprite sprite { get; set; } = sprite;
    public string? name { get; set; } = name;
    public RectF rect { get; set; }
    public bool IsValid => sprite != null;
    public AtlasGroup.Image? prop => sprite.Find(name) is { } found ? new(new(0, 0, found.Size.X, found.Size.Y)) : null;

    public void Draw(bool useGraphics = false) => Draw(rect, useGraphics);

    public void Draw(RectF position, bool useGraphics = false)
    {
        if (sprite.Find(name) is { } found) Gui.Current.Picture(position, found);
    }
}

/// <summary>The downloaded bundles.</summary>
public static class AssetBundleManager
{
    public static void ClearAll() { }
}

public interface IDownloadManager;

/// <summary>The downloads.</summary>
public sealed class DownloadManager(Framework framework) : FrameworkModule(framework), IDownloadManager
{
    public override string Name => "Download";
}

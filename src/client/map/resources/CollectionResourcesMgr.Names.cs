/*
 * Turns the type and level of goods into picture names, texts and icons. Carmot has its own branch
 * in each of these, the other types are looked up in Kinds, and a type found in neither yields an
 * empty string or null. The methods that take a key read collectResources through the private
 * indexer, so the key must have the form "x_y", and they give a fallback where no goods lie.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// How goods are called and shown.
public sealed partial class CollectionResourcesMgr
{
    private static readonly Dictionary<int, string> Kinds = new() { [1] = "Food", [2] = "Wood", [3] = "Stone", [4] = "Ore", [10] = "Gold" };

    private CollectResourcesInfo? this[string key] => collectResources.GetValueOrDefault(key);

    /// <summary>The march that gathers on a tile; -1 where no goods lie.</summary>
    public int GetResourcesMarchIdByCoord(string coordx, string coordy) => this[$"{coordx}_{coordy}"]?.marchId ?? -1;
    /// <summary>
    /// The fallback here is level 1, not 0.
    /// </summary>
    public int GerResourcesLevel(string key) => this[key]?.level ?? 1;
    public int GetResourcesType(string key) => this[key]?.resourcesType ?? 0;
    public string GetResourcesTextureName(string key) => this[key] is { } goods ? PictureOf(goods) : "";
    public string GetResourcesTileName(string key) => this[key] is { } goods ? NameOf(goods) : "";
    public ITexture? GetTilePopUpIcon(string key) => this[key] is { } goods ? GetResourceIcon(goods.resourcesType) : null;

    /// <summary>
    /// Levels up to 2 share picture 1, levels 3 and 4 picture 2, higher ones picture 3: Wood of
    /// level 4 gives "collectResWood_2". On an empty result SetResource leaves the ground of the
    /// tile as it was.
    /// </summary>
    internal static string PictureOf(CollectResourcesInfo goods) => goods.resourcesType == Carmot ? $"RoziriCave_{_Global.GetString(goods.level)}_1"
        : Kinds.TryGetValue(goods.resourcesType, out var kind) ? $"collectRes{kind}_{(goods.level <= 2 ? "1" : goods.level <= 4 ? "2" : "3")}" : "";

    public static string NameOf(CollectResourcesInfo goods) => goods.resourcesType == Carmot
        ? Datas.GetFormattedString("Newresource.tile_name", goods.level) : _Global.WithLevel(GetResourceName(goods.resourcesType), goods.level);

    public static string GetResourceName(int tileType) =>
        tileType == Carmot ? Datas.getArString("Newresource.tile_name") : Kinds.TryGetValue(tileType, out var kind) ? Datas.getArString("Newresource." + kind) : "";

    public static ITexture? GetResourceIcon(int tileType) => tileType == Carmot ? TextureMgr.Instance.LoadTexture("resource_Roziri_icon", TextureType.MAP17D3A_NEWRESOURCES)
        : Kinds.TryGetValue(tileType, out var kind) ? TextureMgr.Instance.LoadTexture($"resource_{kind}_icon", TextureType.ICON) : null;
}

/*
 * Links bundle names to the folders of their assets and judges what a server sends along with
 * them. The name with its system is cut by castBundleName first, since the table's keys end in
 * ".assetbundle" and otaPackageNameToType finds nothing under a longer name:
 * "gear.assetbundle.android" becomes "gear.assetbundle", which leads to TextureType.GEAR. The null
 * for another system may be passed on as it is and gives null again. IsOTA asks AssetBundleManager
 * by the asset's name alone; its type plays no part.
 */
namespace Highmarch.Client;

// Names of the bundles that a server offers.
public sealed partial class TextureMgr
{
    /// <summary>
    /// Keys are compared with their case, so "buildingSprite.assetbundle" is found only with its
    /// capital S. A folder can't be worked out from the bundle's name ("map" leads to
    /// MAP17D3A_TILE, "layout" to UILAYOUT), so a new bundle needs its own entry. A key written
    /// twice would not throw: the later entry replaces the earlier one.
    /// </summary>
    private static readonly Dictionary<string, string> packages = new()
    {
        ["fte.assetbundle"] = TextureType.FTE,
        ["font.assetbundle"] = TextureType.FONT,
        ["report.assetbundle"] = TextureType.REPORT,
        ["build_animation.assetbundle"] = TextureType.BUILD_ANIMATION,
        ["map.assetbundle"] = TextureType.MAP17D3A_TILE,
        ["background.assetbundle"] = TextureType.BACKGROUND,
        ["gears.assetbundle"] = TextureType.GEARS,
        ["gear.assetbundle"] = TextureType.GEAR,
        ["audio.assetbundle"] = TextureType.AUDIO,
        ["audiogear.assetbundle"] = TextureType.AUDIO_GEAR,
        ["audiohero.assetbundle"] = TextureType.AUDIO_HERO,
        ["audioopenmenu.assetbundle"] = TextureType.AUDIO_OPENMENU,
        ["audiopve.assetbundle"] = TextureType.AUDIO_PVE,
        ["audioselecttroop.assetbundle"] = TextureType.AUDIO_SELECTTROOP,
        ["audiowheelgame.assetbundle"] = TextureType.AUDIO_WHEELGAME,
        ["buildingSprite.assetbundle"] = TextureType.BUILDING_SPRITE,
        ["icon_else.assetbundle"] = TextureType.ICON_ELSE,
        ["building.assetbundle"] = TextureType.BUILDING,
        ["campaign.assetbundle"] = TextureType.PVE_CAMPAIGN,
        ["campaignanimation.assetbundle"] = TextureType.PVE_CAMPAIGN_ANIMATION,
        ["campaignlevels.assetbundle"] = TextureType.PVE_CAMPAIGN_LEVELS,
        ["chaptermap100.assetbundle"] = TextureType.PVE_CAMPAIGN_CHAPTERMAP100,
        ["chaptermap101.assetbundle"] = TextureType.PVE_CAMPAIGN_CHAPTERMAP101,
        ["chaptermap102.assetbundle"] = TextureType.PVE_CAMPAIGN_CHAPTERMAP102,
        ["chaptermap103.assetbundle"] = TextureType.PVE_CAMPAIGN_CHAPTERMAP103,
        ["chaptermap104.assetbundle"] = TextureType.PVE_CAMPAIGN_CHAPTERMAP104,
        ["chaptermap105.assetbundle"] = TextureType.PVE_CAMPAIGN_CHAPTERMAP105,
        ["load.assetbundle"] = TextureType.LOAD,
        ["prefab.assetbundle"] = TextureType.PREFAB,
        ["effect.assetbundle"] = TextureType.EFFECT,
        ["icons.assetbundle"] = TextureType.ICONS,
        ["decoration.assetbundle"] = TextureType.DECORATION,
        ["button.assetbundle"] = TextureType.BUTTON,
        ["level.assetbundle"] = TextureType.LEVEL,
        ["icon.assetbundle"] = TextureType.ICON,
        ["getmore.assetbundle"] = TextureType.GETMORE,
        ["loading.assetbundle"] = TextureType.LOADING,
        ["layout.assetbundle"] = TextureType.UILAYOUT,
        ["wheelgames.assetbundle"] = TextureType.WHEELGAME,
        ["hero.assetbundle"] = TextureType.HERO,
        ["pveboss.assetbundle"] = TextureType.PVEBOSS,
        ["castle_skin.assetbundle"] = TextureType.CITYSKIN,
    };

    /// <summary>Whether a bundle brings the asset.</summary>
    public bool IsOTA(string name, string type) => AssetBundleManager.Instance.IsResExist(name);

    /// <summary>The folder that a bundle's assets belong to, none for an unknown bundle.</summary>
    public static string? otaPackageNameToType(string? otaPackageName) => otaPackageName == null ? null : packages.GetValueOrDefault(otaPackageName);

    /// <summary>A bundle's name without the system that it was made for; none where that is another than the servers know us as.</summary>
    public static string? castBundleName(string bundleName) => Path.GetExtension(bundleName) switch
    {
        ".android" => bundleName[..^".android".Length],
        ".ios" => null,
        _ => bundleName,
    };

    /// <summary>
    /// Goes through the headers one by one instead of looking the key up, because the dictionary
    /// may tell upper from lower case: "content-encoding: GZIP" counts too. The whole value must be
    /// "gzip"; a list such as "gzip, br" gives false, as do no headers at all.
    /// </summary>
    public static bool IsGZip(IReadOnlyDictionary<string, string> headers) => headers.Any(header =>
        header.Key.Equals("Content-Encoding", StringComparison.OrdinalIgnoreCase) && header.Value.Equals("gzip", StringComparison.OrdinalIgnoreCase));
}

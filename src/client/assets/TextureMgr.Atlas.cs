using Highmarch.Engine;

namespace Highmarch.Client;

// The atlas of all icons, shared by all who ask.
public sealed partial class TextureMgr
{
    private const string AnyIcon = "icon_default", AnyChest = "i10005";

    private TileSprite? m_iconSpt, gearSpt;

    /// <summary>What stands where an icon is missing.</summary>
    internal ITexture? DefaultIcon { get; set; }

    public TileSprite IconSpt
    {
        get
        {
            InitSpt();
            return m_iconSpt!;
        }
    }

    public TileSprite ItemSpt => IconSpt;
    public TileSprite ElseIconSpt => IconSpt;
    public TileSprite SlotSpt => IconSpt;
    public TileSprite UnitSpt => IconSpt;
    public TileSprite GeneralSpt => IconSpt;
    public TileSprite ResearchSpt => IconSpt;
    public TileSprite BuildingSpt => IconSpt;
    public TileSprite ActivitySpt => IconSpt;
    public TileSprite BackgroundSpt => IconSpt;
    public TileSprite GetHeroSpt => IconSpt;
    public TileSprite GetTechSkillSpt => IconSpt;
    public TileSprite GetSpriteFromSetting(string key) => IconSpt;

    /// <summary>Builds the atlas of icons, unless it is there already.</summary>
    public void InitSpt()
    {
        if (m_iconSpt == null) ReInitSpt();
    }

    /// <summary>Builds it anew, from the built-in description and what the bundles have changed since. Their pictures and sounds are found from now on.</summary>
    public void ReInitSpt()
    {
        bundled.Clear();
        clips.Clear();
        var icons = Atlas("Icons", TextureType.ICONS, false) ?? new TileSprite { Singles = FindPicture };
        var changed = (icons.TextureInfos ?? []).Where((_, page) => icons.IsOTA((uint)page)).Select(page => page.name).ToArray();
        if (Atlas("Icons", TextureType.ICONS, true) is { } update) icons.Combine(update, changed);
        m_iconSpt = gearSpt = icons;
        DefaultIcon = LoadTexture(AnyIcon, TextureType.ICON);
    }

    /// <summary>Names that the description lacks are single pictures.</summary>
    private TileSprite? Atlas(string name, string folder, bool bundles) => Load(name, folder, AssetKind.Text, asset =>
    {
        var atlas = new TileSprite { Singles = FindPicture };
        return atlas.Read(new MemoryStream(asset.Read())) ? atlas : null;
    }, bundles);

    public TileSprite GetGearSpt() => gearSpt ??= Atlas("Icons", TextureType.ICONS, true) ?? IconSpt;
    public Tile GetGearIcon(string? name) => GetGearSpt().GetTile(name);
    /// <summary>Lets go of the pages; they come back with their next use.</summary>
    public void DestroyGearSpt() => gearSpt?.ClearTextures();

    /// <summary>The atlas of the wheel of fortune, a new one for each who asks.</summary>
    public TileSprite GetWheelGamesSpt() => Atlas("Wheelgames", TextureType.WHEELGAME, true) ?? new TileSprite { Singles = FindPicture };

    public Tile LoadTileOfItem(int itemId) => IconSpt.GetTile(LoadTileNameOfItem(itemId));

    /// <summary>The icon of an item; the default icon's name where it has none.</summary>
    public string LoadTileNameOfItem(int itemId)
    {
        var own = "i" + _Global.GetString(itemId);
        var chests = MystryChest.Instance;
        string Chest(string image, string none) => IconSpt.IsTileExist(image) ? image : none;
        string? name;
        if (HeroRelicManager.Instance.IsShopProp(itemId)) name = HeroRelicManager.Instance.GetRelicImageName(itemId);
        else if (chests.IsMystryChest(itemId)) name = Chest(chests.GetChestImage(itemId), AnyChest);
        else if (chests.IsLevelChest(itemId)) name = Chest(chests.GetLevelChestImage(itemId), AnyChest);
        else if (chests.IsExchangeChest(itemId)) name = Chest(chests.GetChestImage(itemId), own);
        else if (Datas.Instance.itemlist()?[own] is not { } item) name = null;
        else if (_Global.INT32(item["category"]) == 5) name = Chest(own, AnyChest);
        else name = Datas.Instance.imageResourceData()?[own] is { } image ? _Global.GetString(image["a1"]) : own;
        return name != null && IconSpt.IsTileExist(name) ? name : AnyIcon;
    }

    /// <summary>The image that the data file names for a key, "" for none.</summary>
    public string LoadTileNameFromSetting(string key) => Datas.Instance.imageResourceData()?["i" + key]?["a1"] is { } name ? _Global.GetString(name) : "";
}

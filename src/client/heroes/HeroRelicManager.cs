using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>To which kind of list the rows with relics belong.</summary>
public enum SimpleRelicItemType
{
    /// <summary>Rows of relics that a hero could wear.</summary>
    EquipType,
    /// <summary>What another relic could eat.</summary>
    UpgradeType,
    WareHouseType,
}

/// <summary>The player's relics. They change only when an answer comes, and then all menus are told.</summary>
public sealed partial class HeroRelicManager
{
    public const int Free = 1, Locked = 2;
    private const int Most = Limits.MostRelics;

    /// <summary>What can be eaten with one click: free relics of level 1.</summary>
    private readonly Dictionary<int, HeroRelicInfo> heroRelicOneClickUpgradesList = [];
    private readonly Dictionary<int, HeroRelicInfo> heroRelicList = [];

    public static HeroRelicManager Instance => Stage.Current.One<HeroRelicManager>();

    /// <summary>The kind of the list that was filled last: it decides what a tap on a relic does.</summary>
    public SimpleRelicItemType simpleRelicItemType { get; set; }

    private static GDS_Relic? Kinds => GameMain.GdsManager.GetGds<GDS_Relic>();

    public bool CanOpenHeroRelic() => heroRelicList.Count > 0;
    public string GetHeroRelicCount() => Text(heroRelicList.Count);
    public HeroRelicInfo? GetHeroRelicInfo(int relicId) => heroRelicList.GetValueOrDefault(relicId);

    /// <summary>The item can be made into a relic.</summary>
    public bool IsShopProp(int itemId) => Kinds?.relic_Diction.ContainsKey(itemId) == true;

    /// <summary>Of an item that stands for a relic, or of a kind of relic.</summary>
    public string GetRelicImageName(int itemId) => Kinds is { } kinds ? kinds.getIconName(kinds.relic_Diction.GetValueOrDefault(itemId, itemId)) : "";

    public void SetHeroRelicSelectState(int relicId, bool isSelect) => GetHeroRelicInfo(relicId)?.IsSelected = isSelect;

    public void SetAllHeroRelicNoSelect()
    {
        foreach (var relic in heroRelicList.Values) relic.IsSelected = false;
    }

    /// <summary>Keeps a relic in place of its older record.</summary>
    internal void Keep(HeroRelicInfo relic)
    {
        heroRelicList[relic.RelicId] = relic;
        if (relic.Status == Free && relic.Level <= 1) heroRelicOneClickUpgradesList[relic.RelicId] = relic;
        else heroRelicOneClickUpgradesList.Remove(relic.RelicId);
    }

    private void Forget(HeroRelicInfo relic)
    {
        heroRelicList.Remove(relic.RelicId);
        heroRelicOneClickUpgradesList.Remove(relic.RelicId);
    }
}

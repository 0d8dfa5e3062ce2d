/*
 * Sorts an item id into one ItemAction by trying a table of tests from top to bottom. Of returns
 * the action of the first row whose test passes, so the order of the rows is part of the rules.
 * Tests compare the id with ranges and tables, or ask the caller's IItemKinds where the id alone
 * doesn't tell. The result names a family only: 1008 counts as a Crate, yet ItemWorth.Crate gives
 * null for it.
 */
namespace Highmarch.Rules;

/// <summary>Which action an item has. The first row that takes it counts, so that a chest of the server's list is a chest whatever its id.</summary>
public static class ItemActions
{
    /// <summary>
    /// Rows above Chest win even over the server's list: 750 stops at the None row for 701 to 899
    /// before IsMystryChest is asked. Such None rows in the middle therefore matter, though the
    /// last row gives None too. Troops has no upper bound, so rows below it only see ids under
    /// 50000, and a new family above that must stand before it.
    /// </summary>
    private static readonly (ItemAction Action, Func<int, IItemKinds, bool> Takes)[] Rows =
    [
        (ItemAction.ResourceBoost, (id, _) => IsResourceBoost(id)),
        (ItemAction.CombatBoost, (id, _) => BoostItems.IsForFights(id)),
        (ItemAction.GatherBoost, (id, _) => BoostItems.IsForGatherers(id)),
        (ItemAction.MarchSize, (id, _) => BoostItems.IsMarchSize(id)),
        (ItemAction.Healing, (id, _) => BoostItems.IsHealing(id)),
        (ItemAction.Rations, (id, _) => BoostItems.IsRations(id)),
        (ItemAction.CampaignLuck, (id, _) => BoostItems.IsCampaignLuck(id)),
        (ItemAction.MapLuck, (id, _) => BoostItems.IsLuckOnLand(id)),
        (ItemAction.Spear, (id, _) => id == Constant.ItemId.Spear),
        (ItemAction.Medal, (id, _) => IsMedal(id)),
        (ItemAction.None, (id, _) => id is >= 511 and <= 514),
        (ItemAction.Volunteers, (id, _) => ItemWorth.Volunteers.ContainsKey(id)),
        (ItemAction.None, (id, _) => id is >= Constant.ItemId.RoadBread and <= Constant.ItemId.LastRoadBread),
        (ItemAction.Gems, (id, _) => ItemWorth.Gems(id) != null),
        (ItemAction.None, (id, _) => id is >= 701 and <= 899),
        (ItemAction.Crate, (id, _) => id is >= ItemWorth.FirstCrate and <= ItemWorth.LastCrate),
        (ItemAction.Chest, (id, kinds) => id is >= 10000 and <= 19999 || kinds.IsMystryChest(id)),
        (ItemAction.Hero, (id, _) => id is >= 20500 and <= 20599),
        (ItemAction.LevelChest, (id, kinds) => id is >= 30001 and <= 30100 || kinds.IsLevelChest(id)),
        (ItemAction.Troops, (id, _) => id >= ItemWorth.FirstTroops),
        (ItemAction.Rank, (id, _) => IsRank(id)),
        (ItemAction.DrillSergeant, (id, _) => id == Constant.ItemId.DrillSergeant),
        (ItemAction.Cities, (id, _) => id == 1202),
        (ItemAction.ShadowGems, (id, kinds) => kinds.IsShadowGem(id)),
        (ItemAction.Emblem, (id, _) => id is >= 6100 and <= 6599),
        (ItemAction.HeadFrame, (id, _) => id is >= 47200 and <= 47299),
        (ItemAction.ChatFrame, (id, _) => id is >= 47300 and <= 47399),
        (ItemAction.Relic, (id, kinds) => kinds.IsRelic(id)),
        (ItemAction.Plan, (id, kinds) => PlanItems.IsOne(id) || kinds.IsKnight(id)),
        (ItemAction.Feast, (id, _) => ItemWorth.Feasts.ContainsKey(id)),
        (ItemAction.Song, (id, _) => id == Constant.ItemId.BardsSong),
        (ItemAction.Wizard, (id, _) => id == Constant.ItemId.WizardsToken),
        (ItemAction.Dove, (id, _) => Constant.ItemId.Doves.Contains(id)),
        (ItemAction.Province, (id, _) => id == Constant.ItemId.WanderingStar),
        (ItemAction.Teleport, (id, _) => Constant.ItemId.Stars.Contains(id)),
        (ItemAction.RulerName, (id, _) => id == Constant.ItemId.RulerName),
        (ItemAction.CityName, (id, _) => id == Constant.ItemId.CityCharter),
        (ItemAction.Purse, (id, _) => id == 942),
        (ItemAction.Portrait, (id, _) => id == Constant.ItemId.Portrait),
        (ItemAction.Map, (id, _) => ItemWorth.Maps.ContainsKey(id)),
        (ItemAction.None, (_, _) => true),
    ];

    /// <summary>
    /// First can't come up empty, because the last row takes any id. Kinds is only asked when no
    /// earlier row has matched.
    /// </summary>
    public static ItemAction Of(int id, IItemKinds kinds) => Rows.First(row => row.Takes(id, kinds)).Action;

    /// <summary>
    /// The last digit cuts out the gaps between the resources' groups of three: 112 passes, 114 and
    /// 120 don't.
    /// </summary>
    public static bool IsResourceBoost(int id) => id is >= 101 and <= 143 && id % 10 is >= 1 and <= 3;

    /// <summary>
    /// Both ends count; 511 to 514 have a None row of their own.
    /// </summary>
    public static bool IsMedal(int id) => id is >= 501 and <= 503;

    /// <summary>Whether the item raises the player's rank.</summary>
    public static bool IsRank(int id) => id is >= Constant.Vip.VipItemBegin and <= Constant.Vip.VipItemEnd
        or >= Constant.Vip.TempVipItemBegin and <= Constant.Vip.TempVipItemEnd;
}

namespace Highmarch.Rules;

/// <summary>Which action an item has. The first row that takes it counts, so that a chest of the server's list is a chest whatever its id.</summary>
public static class ItemActions
{
    private static readonly (ItemAction Action, Func<int, IItemKinds, bool> Takes)[] Rows =
    [
        (ItemAction.ResourceBoost, (id, _) => IsResourceBoost(id)),
        (ItemAction.CombatBoost, (id, _) => id is >= 261 and <= 265 or >= 271 and <= 275 or 281 or 291 or 301 or 311),
        (ItemAction.GatherBoost, (id, _) => id is >= 144 and <= 149),
        (ItemAction.MarchSize, (id, _) => id is >= 410 and <= 412),
        (ItemAction.Healing, (id, _) => id is >= 3300 and <= 3399),
        (ItemAction.Rations, (id, _) => id is >= 3400 and <= 3499),
        (ItemAction.CampaignLuck, (id, _) => id is >= 3500 and <= 3599),
        (ItemAction.MapLuck, (id, _) => id is >= 3600 and <= 3699),
        (ItemAction.Spear, (id, _) => id == Constant.ItemId.Spear),
        (ItemAction.Medal, (id, _) => id is >= 501 and <= 503),
        (ItemAction.None, (id, _) => id is >= 511 and <= 514),
        (ItemAction.Volunteers, (id, _) => id is >= 521 and <= 524),
        (ItemAction.None, (id, _) => id is >= 21100 and <= 21103),
        (ItemAction.Gems, (id, _) => id is >= 2101 and <= 2106),
        (ItemAction.None, (id, _) => id is >= 701 and <= 899),
        (ItemAction.Crate, (id, _) => id is >= 1001 and <= 1079),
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
        (ItemAction.Plan, (id, kinds) => id is 48000 or 48010 or 48020 or 48030 or >= 48201 and <= 48203 or >= 48211 and <= 48213 || kinds.IsKnight(id)),
        (ItemAction.Feast, (id, _) => id is >= 351 and <= 353),
        (ItemAction.Song, (id, _) => id == 355),
        (ItemAction.Wizard, (id, _) => id == 599),
        (ItemAction.Dove, (id, _) => id is 901 or >= 903 and <= 905),
        (ItemAction.Province, (id, _) => id == 911),
        (ItemAction.Teleport, (id, _) => id is 912 or 915 or 916),
        (ItemAction.RulerName, (id, _) => id == Constant.ItemId.RulerName),
        (ItemAction.CityName, (id, _) => id == 923),
        (ItemAction.Purse, (id, _) => id == 942),
        (ItemAction.Portrait, (id, _) => id == Constant.ItemId.Portrait),
        (ItemAction.Map, (id, _) => id is 3201 or 3202),
    ];

    public static ItemAction Of(int id, IItemKinds kinds) => Array.Find(Rows, row => row.Takes(id, kinds)).Action;

    public static bool IsResourceBoost(int id) => id is >= 101 and <= 143 && id % 10 is >= 1 and <= 3;

    /// <summary>Whether the item raises the player's rank.</summary>
    public static bool IsRank(int id) => id is >= 21000 and <= 21002 or >= 21501 and <= 21509;
}

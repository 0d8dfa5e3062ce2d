/*
 * Names the outcomes that ItemActions.Of picks from for an item id; None, the zero value, stands
 * for ids without an action.
 */
namespace Highmarch.Rules;

/// <summary>What using an item does.</summary>
public enum ItemAction
{
    None, ResourceBoost, CombatBoost, GatherBoost, MarchSize, Healing, Rations, CampaignLuck, MapLuck, Spear, Medal, Volunteers, Gems, Crate, Chest, Hero,
    LevelChest, Troops, Rank, DrillSergeant, Cities, ShadowGems, Emblem, HeadFrame, ChatFrame, Relic, Plan, Feast, Song, Wizard, Dove, Province, Teleport,
    RulerName, CityName, Purse, Portrait, Map,
}

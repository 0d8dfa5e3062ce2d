namespace Highmarch.Client;

/// <summary>What the tasks of the day ask for. Nothing reports the world boss and tiers: only the server counts these.</summary>
public enum DailyQuestType
{
    Invalid, Building, Training, Exploration, Pve, WorldBoss, Gamble, Healing, ResetGear, UseGearTierItem, FightPict, FightPlayer, AllianceMarchHelp, ForgeGear,
}

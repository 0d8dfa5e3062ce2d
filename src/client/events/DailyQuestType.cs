namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>What the quests of the day count.</summary>
public enum DailyQuestType { Building = 1, Training = 2, Exploration = 3, Pve = 4, Healing = 7, AllianceMarchHelp = 12 }

namespace Highmarch.Realm;

/// <summary>What waits at a point, as the table numbers it.</summary>
internal enum MistExpeditionKind { None, Fight, HardFight, Merchant, Station, Random, Chest, Boss }

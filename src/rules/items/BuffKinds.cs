namespace Highmarch.Rules;

/// <summary>Where a boost acts: in the player's cities, or in the war of the alliances.</summary>
public enum BuffScene { Home = 1, Ava }

public enum BuffTarget { UnitSpeed = 1, Life, Attack, CreateSpeed, Limit, Storage, Exp, CutAttack = 12, CutLife, Roziri }

public enum BuffSubtargetType { UnitType = 1, BuildingType, KnightId, ResourceTransport }

/// <summary>Who has a buff.</summary>
public enum BuffScope { Player = 1, Alliance }

/// <summary>How its amount is read: in percent, as it is, or in hundredths of a percent.</summary>
public enum BuffValueType { Percent = 1, Int, Thethousand }

/// <summary>What a buff comes from.</summary>
public enum BuffSource { AllianceSkill = 1, Item, AvaTile }

namespace Highmarch.Client;

/// <summary>What must hold before a skill is in force.</summary>
public enum HeroSkillConditionType
{
    /// <summary>No condition: the skill is always in force.</summary>
    Actived,
    /// <summary>The hero has come to a level.</summary>
    Level,
    /// <summary>Another hero stands by him.</summary>
    Hero,
    /// <summary>He bears a piece of gear.</summary>
    Gear,
}

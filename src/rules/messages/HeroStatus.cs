namespace Highmarch.Rules;

/// <summary>The messages have the same numbers, without the first.</summary>
public enum HeroStatus
{
    /// <summary>The player does not have him.</summary>
    Locked = 0,
    Unlocked = 1,
    /// <summary>The hero is at home in a city's hero house.</summary>
    Assigned = 2,
    Marching = 3,
    Sleeping = 4,
    /// <summary>The hero lives in no city.</summary>
    Unassigned = 5,
}

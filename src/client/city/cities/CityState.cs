namespace Highmarch.Client;

public enum CityState
{
    Founded,
    /// <summary>Other players can found this city already, this one not yet.</summary>
    Locked,
    /// <summary>To be founded as soon as its requirements are met.</summary>
    Unlocked,
    /// <summary>Nobody can found this city yet.</summary>
    Unreleased,
}

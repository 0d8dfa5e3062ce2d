namespace Highmarch.Client;

public enum CityState
{
    Founded,
    /// <summary>Open to all, but not yet to this player.</summary>
    Locked,
    /// <summary>To be founded as soon as its requirements are met.</summary>
    Unlocked,
    /// <summary>Not open to anybody yet.</summary>
    Unreleased,
}

namespace Highmarch.Client;

/// <summary>One of the cities that a player may have, founded or not.</summary>
public sealed class City
{
    public CityState state = CityState.Unreleased;
    /// <summary>The city's id; 0 while it is not founded.</summary>
    public int cityId;
    /// <summary>The city's number: 1 for the main city, up to 5.</summary>
    public int citySequence;
    public string? cityName;
    public int x, y, provinceId;

    /// <summary>The player has all that is needed to found the city.</summary>
    public bool bCreat;
    /// <summary>The player has just reached the level that it needs.</summary>
    public bool flash;
    public bool bAttacked;

    /// <summary>The time from which it may be founded, and whether the server has told one.</summary>
    public long UnblockedTime;
    public bool isOpenedByServer;

    /// <summary>The number of the city that must be founded before this one; 0 for none.</summary>
    public int dependencyCityId;
    /// <summary>When waiting for the other city begins and ends, -1 for no such time.</summary>
    public long closeDependTimeStart = -1, closeDependTimeEnd = -1;

    public BuildRequirement reqLevel { get; set; } = new();
    public BuildRequirement reqItem { get; set; } = new();
    public BuildRequirement reqPlain { get; set; } = new();

    /// <summary>A thing that is needed to found the city.</summary>
    public sealed class BuildRequirement
    {
        public string title { get; set; } = "";
        /// <summary>The item, where one is needed.</summary>
        public int need { get; set; }
        public bool needItem { get; set; }
        public bool isMet { get; set; }
    }
}

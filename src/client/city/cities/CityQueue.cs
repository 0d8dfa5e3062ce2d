using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The five cities that a player may have: those he has, and what he needs for the next one.</summary>
public sealed partial class CityQueue
{
    private HashObject seed = [];
    private bool noteOnMainchrome;

    public static CityQueue instance => Stage.Current.One<CityQueue>();

    /// <summary>All cities that a player can have, in their order; none before <see cref="init"/>.</summary>
    public List<City> Cities { get; } = [];
    public int MaxCityCnt => FoundingRule.MostCities;
    public int MaxReleasedCityCnt => FoundingRule.MostCities;

    /// <summary>Somebody marches against a city that is not the current one.</summary>
    public bool NotifyAttack { get; set; }

    public void init(HashObject seed)
    {
        this.seed = seed;
        Cities.Clear();
        for (var order = FoundingRule.FirstCity; order <= MaxCityCnt; order++)
            Cities.Add(new() { citySequence = order, dependencyCityId = order - 1 });
        SyncWithSeed();
    }

    public City? GetCity(int cityId) => Cities.Find(city => city.cityId == cityId);

    /// <summary>The city at that place of the list, when the player has it.</summary>
    public City? GetCreatedCityByIdx(int index) =>
        index >= 0 && index < Cities.Count && Cities[index] is { state: CityState.Founded } city ? city : null;

    /// <summary>The id of the player's city with that place in the order; 0 when he does not have it.</summary>
    public int GetCityIdByCityOrder(int order) => Cities.Find(city => city.citySequence == order)?.cityId ?? 0;

    public void ClearAttackInfo() => Cities.ForEach(city => city.bAttacked = false);

    /// <summary>The player has reached the level for a city, and has not looked at his cities since.</summary>
    public bool ReachNewCityLevel() => noteOnMainchrome;

    public void StopNote()
    {
        noteOnMainchrome = false;
        Cities.ForEach(city => city.flash = false);
        MenuMgr.Instance?.sendNotification("note_newcity", null);
    }
}

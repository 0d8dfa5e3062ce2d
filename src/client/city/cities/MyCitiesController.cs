using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The cities that the player has, for lists from which one is chosen.</summary>
public static class MyCitiesController
{
    private sealed class Held
    {
        public List<CityInfo> Cities { get; set; } = [];
    }

    public static void Init(HashObject seed) =>
        Stage.Current.One<Held>().Cities = [
            .. (seed["cities"] ?? []).Select(city => city.Value).Where(city => city.HasChildren).Select(city => new CityInfo(city)).OrderBy(city => city.Id)];

    /// <summary>The player's cities in the order of their ids.</summary>
    public static List<CityInfo> MyCities() => Stage.Current.One<Held>().Cities;
}

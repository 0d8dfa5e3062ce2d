namespace Highmarch.Client;

/// <summary>A menu that lists the player's cities, and those that he may found.</summary>
public interface ICityListMenu
{
    void ShowCities(IReadOnlyList<City> cities);
}

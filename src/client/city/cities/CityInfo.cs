namespace Highmarch.Client;

/// <summary>A city in a list from which one is chosen.</summary>
public sealed class CityInfo
{
    public string Name = "";
    public int Id, X, Y;
    public bool Selected;

    public CityInfo() { }

    /// <summary>From the city's entry in the player's state.</summary>
    public CityInfo(HashObject entry)
    {
        (Id, Name) = (entry.AsCity.Id, entry.AsCity.Name);
        (X, Y) = (entry.AsCity.X, entry.AsCity.Y);
    }
}

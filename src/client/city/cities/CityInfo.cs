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
        (Id, Name) = (_Global.INT32(entry["a0"]), _Global.GetString(entry["a1"]));
        (X, Y) = (_Global.INT32(entry["a2"]), _Global.INT32(entry["a3"]));
    }
}

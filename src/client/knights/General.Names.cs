namespace Highmarch.Client;

// A knight's name is a number that stands for another name in each city, unless the player has given him one.
public sealed partial class General
{
    /// <summary>The name that the number stands for, of anybody's knight.</summary>
    public string getKnightNameByCityOrderAndName(string? name, int cityOrder) =>
        string.IsNullOrEmpty(name) ? "" : Datas.getArString($"Generals.city{Text(cityOrder)}_GenName{name}");

    /// <summary>The knight's name as the player reads it; "" when the current city has no such knight.</summary>
    public string getKnightName(int kid) => Record(City, kid) is { } knight ? Called(knight, GameMain.Instance.getCurCityOrder()) : "";

    /// <summary>Whether the player has given the knight another name.</summary>
    public bool isRenamedKnithtName(int kid) => Record(City, kid) is { } knight
        && Remark(knight) is { Length: > 0 } given && given != Born(knight, GameMain.Instance.getCurCityOrder());

    public void setKnightName(int kid, string name) => Record(City, kid)?.Make("knightRemark").Value = name;

    /// <summary>The number that stands for the name with which the knight came.</summary>
    public string getOriginalKnightName(int kid) => _Global.GetString(Record(City, kid)?["knightName"]);

    public string getKnightNameInTotalCities(int kid) => Find(kid) is { Knight: { } knight } found ? Called(knight, found.Order) : "";
    public string getOriginalKnightNameInTotalCities(int kid) => _Global.GetString(Find(kid).Knight?["knightName"]);

    /// <summary>What the knight of that name is called in the city of that order; "" when nobody there has it.</summary>
    public string getKnightShowName(string? name, int cityOrder)
    {
        if (string.IsNullOrEmpty(name)) return "";
        foreach (var (_, knight) in KnightsOf(GameMain.Instance.getCityIdByCityOrder(cityOrder)))
            if (_Global.GetString(knight["knightName"]) == name) return Called(knight, cityOrder);
        return "";
    }

    /// <summary>The name with which the knight came.</summary>
    public string getKnightShowNameById(int kid) => Find(kid) is { Knight: { } knight } found ? Born(knight, found.Order) : "";

    public string getKnightTexNameById(int kid) =>
        Find(kid) is { Knight: { } knight } found ? getGeneralTextureName(_Global.GetString(knight["knightName"]), found.Order) : "";

    /// <summary>Whether the item brings a knight.</summary>
    public bool IsShopProp(int itemId) => GameMain.GdsManager.GetGds<GDS_KnightBasic>()?.GetItemById(itemId) != null;

    private string Called(HashObject knight, int order) => Remark(knight) is { Length: > 0 } given ? given : Born(knight, order);
    private string Born(HashObject knight, int order) => getKnightNameByCityOrderAndName(_Global.GetString(knight["knightName"]), order);
    private static string Remark(HashObject knight) => _Global.GetString(knight["knightRemark"]);

    /// <summary>A knight of any of the player's cities, and the order of his.</summary>
    private static (HashObject? Knight, int Order) Find(int kid)
    {
        for (int i = 0, count = GameMain.Instance.getCitiesNumber(); i < count; i++)
            if (Seed.At("cities", _Global.ap + i).AsCity is var city && Record(city.Id, kid) is { } knight) return (knight, city.Order);
        return default;
    }
}

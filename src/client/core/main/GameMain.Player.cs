using System.Numerics;

namespace Highmarch.Client;

// What the seed tells of the player and of his cities.
public sealed partial class GameMain
{
    private const int UnknownLevel = 10, MainCity = 1;

    public int getUserId() => _Global.INT32(seed.At("player", "userId"));
    public int getPlayerLevel() => seed.At("player", "title") is { } level ? _Global.INT32(level) : UnknownLevel;
    public long getPlayerMight() => _Global.INT64(seed.At("player", "might"));
    public int getPlayerGems() => _Global.INT32(seed.At("player", "gems"));
    public int getPlayerWorldGems() => _Global.INT32(seed.At("player", "worldGems"));
    public int getPlayerShadowGems() => _Global.INT32(seed.At("player", "shadowGems"));
    public string? getPlayerName() => seed.At("player", "name")?.Value as string;
    public string getUserName() => _Global.GetString(seed.At("players", "u" + Datas.Instance.tvuid(), "n"));
    /// <summary>When the player signed up, in seconds since 1970.</summary>
    public long getJoinTime() => _Global.INT64(seed.At("player", "datejoinUnixTime"));
    public long GetAllianceMight() => _Global.INT64(seed["allianceMight"]);

    public int getCurCityId() => curCityId;
    public int getCurCityOrder() => curCityOrder;
    public int getCitiesNumber() => seed["cities"] is { HasChildren: true } cities ? cities.Table.Count : 0;
    public int getPlayerCityCount() => getCitiesNumber();

    public Vector2 getCurCityCoor(int cityId) => CityQueue.instance.GetCity(cityId) is { } city ? new(city.x, city.y) : default;

    /// <summary>The current city's order when there is no such city.</summary>
    public int getCityOrderWithCityId(int cid) => Numbered("a0", cid) is { } city ? city.AsCity.Order : curCityOrder;

    /// <summary>The current city's id when there is no such city.</summary>
    public int getCityIdByCityOrder(int order) => Numbered("a6", order) is { } city ? city.AsCity.Id : curCityId;

    /// <summary>The city's record, the first city's when there is no such city.</summary>
    public HashObject? GetCityInfo(int cityId) => AnyCity(city => city.AsCity.Id == cityId) ?? seed.At("cities", "a0");

    public bool isMainCity() => GetCityInfo(curCityId) is { } city && city.AsCity.Order == MainCity;
    public int getMainCityId() => AnyCity(city => city.AsCity.Order == MainCity).AsCity.Id;
    public string getCityNameById(int id) => NameOf(AnyCity(city => city.AsCity.Id == id));
    public string getCityNameByXY(int x, int y) => NameOf(AnyCity(city => city.AsCity.X == x && city.AsCity.Y == y));

    private static string NameOf(HashObject? city) => city != null ? city.AsCity.Name : Datas.getArString("ModalMessagesViewReports.NoCityName");

    internal HashObject? AnyCity(Func<HashObject, bool> test)
    {
        foreach (var (_, city) in seed["cities"] ?? [])
            if (test(city)) return city;
        return null;
    }

    /// <summary>Looks at as many numbered records as there are cities: one behind a gap may be missed.</summary>
    private HashObject? Numbered(string field, int value)
    {
        for (int i = 0, count = getCitiesNumber(); i < count; i++)
            if (seed["cities"]![_Global.ap + i] is { } city && _Global.INT32(city[field]) == value) return city;
        return null;
    }
}

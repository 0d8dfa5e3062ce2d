namespace Highmarch.Client;

// Knights who lead marches. Those who are on their way belong to a city too.
public sealed partial class General
{
    /// <summary>Nothing when the city has no such knight.</summary>
    public void setGeneralStatus(int cityId, int knightId, int status)
    {
        if (GameMain.Instance.getSeed().At("knights", "city" + cityId, "knt" + knightId) is { } knight) knight.Make("knightStatus").Value = _Global.GetString(status);
    }

    /// <summary>The current city's knights who have nothing to do.</summary>
    public List<GeneralInfoVO> getMarchAbleKinghtList(int selected)
    {
        var knights = new List<GeneralInfoVO>();
        foreach (var (_, knight) in GameMain.Instance.getSeed().At("knights", "city" + GameMain.Instance.getCurCityId()) ?? [])
        {
            var id = _Global.INT32(knight["knightId"]);
            if (id <= 0 || _Global.INT32(knight["knightStatus"]) != Constant.GeneralStatus.IDLE) continue;
            knights.Add(new()
            {
                knightId = id, knightName = _Global.GetString(knight["knightName"]), knightLevel = _Global.INT32(knight["knightLevel"]),
                cityOrder = GameMain.Instance.getCurCityOrder(), selected = id == selected,
            });
        }
        return knights;
    }

    /// <summary>The name that is stored.</summary>
    public string getOriginalKnightName(int knightId) =>
        _Global.GetString(GameMain.Instance.getSeed().At("knights", "city" + GameMain.Instance.getCurCityId(), "knt" + knightId, "knightName"));

    public string getOriginalKnightNameInTotalCities(int knightId) => Find(knightId).Name;

    /// <summary>The name that the player reads.</summary>
    public string getKnightNameInTotalCities(int knightId) =>
        Find(knightId) is { Name.Length: > 0 } found ? getKnightShowName(found.Name, GameMain.Instance.GetCityInfo(found.City)?.AsCity.Order ?? 0) : "";

    private static (string Name, int City) Find(int knightId)
    {
        if (knightId <= 0) return ("", 0);
        foreach (var (city, knights) in GameMain.Instance.getSeed()["knights"] ?? [])
            if (knights["knt" + knightId] is { } knight) return (_Global.GetString(knight["knightName"]), _Global.INT32(city["city".Length..]));
        return ("", 0);
    }
}

using System.Globalization;

namespace Highmarch.Client;

// What the server tells of the cities: which there are, when the others open, and which must come first.
public sealed partial class CityQueue
{
    private IEnumerable<City> Later => Cities.Skip(FoundingRule.FirstCity);

    /// <summary>Reads the player's state anew. A city that was founded stays so until the game starts again.</summary>
    public void SyncWithSeed()
    {
        for (var i = 0; seed["cities"]?[_Global.ap + i] is { } told; i++)
        {
            Found(told);
            if (i == MaxCityCnt - 1) Datas.Instance.saceHospitalCityId(told.AsCity.Id);
        }
        foreach (var city in Later)
        {
            if (city.state != CityState.Founded) NameRequirements(city);
            if (ReleaseTime(city) is not { } time) city.UnblockedTime = GameMain.unixtime - 1;
            else (city.UnblockedTime, city.isOpenedByServer) = (time, true);
        }
        UpdateCityDependency(seed);
    }

    private void Found(HashObject told)
    {
        var order = told.AsCity.Order;
        if (order < FoundingRule.FirstCity || order > Cities.Count)
        {
            _GlobalLog.LogWarning($"The server tells of a city with the number {order}.");
            return;
        }
        var city = Cities[order - 1];
        city.state = CityState.Founded;
        (city.cityId, city.cityName) = (told.AsCity.Id, told.AsCity.Name);
        (city.x, city.y, city.provinceId) = (told.AsCity.X, told.AsCity.Y, told.AsCity.Province);
    }

    /// <summary>The text of the level has even numbers, 2 for the second city and 8 for the fifth.</summary>
    private static void NameRequirements(City city)
    {
        const string title = "PlayerInfo.NewCityReqTitle";
        city.state = CityState.Locked;
        (city.reqItem.title, city.reqItem.needItem) = (Datas.getArString(title + "1"), true);
        city.reqLevel.title = Datas.getArString(title + _Global.GetString(2 * (city.citySequence - 1)));
        city.reqPlain.title = Datas.getArString(title + "3");
    }

    private long? ReleaseTime(City city) =>
        seed.At("cityReleaseTime", "city" + _Global.GetString(city.citySequence)) is { } time ? _Global.INT64(time) : null;

    /// <summary>The times at which cities open have been told anew.</summary>
    public void updateQueue()
    {
        var due = false;
        foreach (var city in Later)
        {
            var time = ReleaseTime(city);
            city.UnblockedTime = time ?? GameMain.unixtime - 1;
            var closed = time == null && city.isOpenedByServer;
            city.isOpenedByServer = time != null;
            due |= !closed && city.UnblockedTime <= GameMain.unixtime;
        }
        if (due) CheckNewCtiyRequirement();
    }

    /// <summary>Reads which city waits for which. Without news the cities wait as before.</summary>
    public void UpdateCityDependency(HashObject root)
    {
        foreach (var city in Cities) city.closeDependTimeStart = city.closeDependTimeEnd = -1;
        foreach (var (name, told) in root["cityDependency"] ?? [])
        {
            if (Numbered(name, "city") is { } waiting) waiting.dependencyCityId = _Global.INT32(told);
            else if (Numbered(name, "dependency") is { } timed)
                (timed.closeDependTimeStart, timed.closeDependTimeEnd) = (_Global.INT64(told["start"]), _Global.INT64(told["end"]));
        }
    }

    /// <summary>The city whose number stands behind the word.</summary>
    private City? Numbered(string name, string word) =>
        name.StartsWith(word, StringComparison.Ordinal)
        && int.TryParse(name.AsSpan(word.Length), NumberStyles.None, CultureInfo.InvariantCulture, out var order)
        && order >= FoundingRule.FirstCity && order <= Cities.Count ? Cities[order - 1] : null;
}

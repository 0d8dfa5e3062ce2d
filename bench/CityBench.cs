using Highmarch.Client;
using Highmarch.Client.Tests;

namespace Highmarch.Bench;

/// <summary>What a player's cities are asked for again and again.</summary>
public static class CityBench
{
    private const int Cities = 5, Buildings = 60;

    /// <summary>Each second. Aim: nothing allocated.</summary>
    public static Action Second()
    {
        Begin();
        return Resource.Instance.Update;
    }

    /// <summary>After every refresh.</summary>
    public static Action Rebuild()
    {
        Begin();
        return Resource.Instance.UpdateRecInfo;
    }

    /// <summary>The price of a year when the shop sells the smallest hourglass only, as a screen asks for it in each frame.</summary>
    public static Action PriceOfAYear()
    {
        Begin();
        return () => SpeedUpItems.Hourglasses(364 * 86400L, item => item == 1);
    }

    /// <summary>What an empty slot offers: thirteen kinds with all that they take.</summary>
    public static Action EmptySlot()
    {
        Begin();
        return () => _ = Building.cityBuildListOrder1.Select(type => Building.Instance.buildingInfo(-1, type)).ToList();
    }

    private static void Begin()
    {
        _ = new TestStage();
        Datas.Instance.init();
        Datas.Instance.loadStringsFromLocal();
        GameMain.GdsManager.GetGds<GDS_Building>()!.Load.LoadFromLocal();
        var seed = GameMain.Instance.getSeed();
        seed.Table = JSONParse.ParseStatic("{" + string.Join(',',
            $"\"cities\":[{Each(city => $"[{city},\"City\",1,1,1,0,{city}]")}]",
            Node("buildings", _ => string.Join(',', Enumerable.Range(100, Buildings).Select(slot => $"\"pos{slot}\":[\"{slot % 4 + 1}\",\"9\",\"{slot}\",\"{slot}\"]"))),
            Node("resources", _ => string.Join(',', new[] { 1, 2, 3, 4, 7 }.Select(id => $"\"rec{id}\":[3600000,7200000,1000,0]"))),
            Node("citystats", _ => "\"gold\":[9,9],\"pop\":[9,9,9,9]")) + "}")!.Table;
        Building.Instance.init(seed);
        Resource.Instance.init(seed);
    }

    private static string Node(string name, Func<int, string> city) => $"\"{name}\":{{{Each(id => $"\"city{id}\":{{{city(id)}}}")}}}";

    private static string Each(Func<int, string> part) => string.Join(',', Enumerable.Range(1, Cities).Select(part));
}

using static Highmarch.Client.Constant;

namespace Highmarch.Client;

/// <summary>The outpost before the battle and in it.</summary>
internal static class OutpostStates
{
    private const int Prepares = -3000, Fights = 1200;

    [ScreenState("OutpostMenu", "full")]
    private static void Deployed()
    {
        SampleWar.Begin(Prepares);
        var (seed, city, now) = (GameMain.Instance.getSeed(), GameMain.Instance.getCurCityId(), GameMain.unixtime);
        seed["knights"] = JSONParse.ParseStatic("""{"city0": {"knt1": {"knightId": 1, "knightName": "3", "knightLevel": 12}, "knt2": {"knightId": 2, "knightName": "4", "knightLevel": 7}}}""")!;
        seed["buildings"] = JSONParse.ParseStatic("""{"city0": {"pos1": ["12", "30", "1", "9002"]}}""")!;
        for (var knight = 1; knight < 3; knight++)
        {
            var record = March.Instance.addToSeed(_Global.GetString(100 + knight), now - 100, now - 10, "404", "402", _Global.GetString(MarchType.AVA_SENDTROOP), _Global.GetString(knight), "1", "51", "3", 0, MarchStatus.DEFENDING, 0, 0);
            March.Instance.addSeedMarchObj2Mgr(city, record);
        }
        Show();
    }

    [ScreenState("OutpostMenu", "empty")]
    private static void Nobody()
    {
        SampleWar.Begin(Prepares);
        Show();
    }

    [ScreenState("OutpostMenu", "battle")]
    private static void Battle()
    {
        SampleWar.Begin(Fights);
        WarStates.March(5, AvaMarchType.ATTACK, AvaMarchStatus.OUTBOUND);
        WarStates.March(6, AvaMarchType.ATTACK, AvaMarchStatus.DEFENDING);
        WarStates.March(7, AvaMarchType.SCOUT, AvaMarchStatus.RETURNING);
        Show();
    }

    [ScreenState("OutpostMenu", "no march")]
    private static void Quiet()
    {
        SampleWar.Begin(Fights);
        Show();
    }

    private static void Show() => MenuScreens.Menus.PushMenu("OutpostMenu", null, "trans_immediate");
}

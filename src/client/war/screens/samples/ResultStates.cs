/*
 * Builds sample results of a finished war. Result begins the war and makes the message with the
 * player's own alliance in it, Won adds the enemy, rewards and troops, and Show turns the message
 * into bytes and pushes the menu with them. Everything must therefore be added before Show.
 */
namespace Highmarch.Client;

/// <summary>How wars end.</summary>
internal static class ResultStates
{
    [ScreenState("AvaResultMenu", "full")]
    private static void Won()
    {
        var result = Result(won: true);
        // The enemy loses the 120 points that the own alliance gains: 1510 falls to 1390 while
        // 1480 rises to 1600.
        result.alliances.Add(new() { allianceId = 9, allianceName = SampleWar.Theirs, initScore = 1510, score = 1390, avaScore = 97250, serverId = World });
        result.rewards.AddRange([new() { itemId = 1, count = 1 }, new() { itemId = 3, count = 2 }, new() { itemId = 97, count = 1 }]);
        // Kinds 2 to 9 get falling counts by integer division: kind 2 has 625000 in the fight,
        // 490000 surviving and 21000 injured.
        for (var kind = 2; kind < 10; kind++) result.troops.Add(new() { type = kind, fight = 1250000 / kind, survive = 980000 / kind, injure = 42000 / kind });
        Show(result);
    }

    [ScreenState("AvaResultMenu", "troops")]
    private static void Troops()
    {
        Won();
        MenuMgr.Instance.getMenuAndCall("AvaResultMenu", menu => ((AvaResultMenu)menu!).toolBar.selectedIndex = 1);
    }

    /// <summary>
    /// A lost war without an enemy: one alliance, no rewards and no troops.
    /// </summary>
    [ScreenState("AvaResultMenu", "empty")]
    private static void Alone() => Show(Result(won: false));

    private static int World => _Global.INT32(Datas.Instance.worldid());

    private static PBMsgAVAResult Result(bool won)
    {
        // At 3700 seconds the battle, which lasts 3600, ended 100 seconds ago, and the reward time
        // is 500 seconds ahead. Losing also means alone, so the war has no enemy.
        SampleWar.Begin(3700, alone: !won);
        var result = new PBMsgAVAResult {
            userScore = won ? 12450 : 0, winOrLost = won ? 1 : 0, allianceEXP = 42000,
            allianceEXPNext = 60000, userGainedEAP = won ? 600 : 0, allianceGainedEAP = won ? 600 : 0 };
        result.alliances.Add(new() { allianceId = 7, allianceName = SampleWar.Ours, initScore = 1480, score = won ? 1600 : 1360, avaScore = won ? 128400 : 0, serverId = World });
        return result;
    }

    private static void Show(PBMsgAVAResult result) =>
        MenuScreens.Menus.PushMenu("AvaResultMenu", new WarResult(result.ToBytes(), IsNew: true), "trans_zoomComp");
}

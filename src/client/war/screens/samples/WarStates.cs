/*
 * Builds sample states of the main war screen at different moments of the battle. Each begins a
 * SampleWar at its own second, adds marches through March and then pushes the screen. March puts
 * its records into the shared march manager, and OutpostStates uses it for its own battle.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>What is seen while the alliances fight.</summary>
internal static class WarStates
{
    [ScreenState("AvaMainChrome", "full")]
    private static void Battle()
    {
        SampleWar.Begin(1200);
        March(5, AvaMarchType.ATTACK, AvaMarchStatus.OUTBOUND);
        March(6, AvaMarchType.ATTACK, AvaMarchStatus.DEFENDING);
        March(7, AvaMarchType.SCOUT, AvaMarchStatus.RETURNING);
        // Nothing but an id is given, enough to make the list of incoming attacks not empty.
        GameMain.Ava.March.IncomingAttackList.Add(new() { marchId = 9 });
        Show();
    }

    [ScreenState("AvaMainChrome", "twelve marches")]
    private static void Busy()
    {
        SampleWar.Begin(1200);
        // Ids 5 to 16 make twelve marches. Those divisible by 3, namely 6, 9, 12 and 15, are
        // defending, and the other eight are outbound.
        for (var id = 5; id < 17; id++) March(id, AvaMarchType.ATTACK, id % 3 == 0 ? AvaMarchStatus.DEFENDING : AvaMarchStatus.OUTBOUND);
        Show();
    }

    [ScreenState("AvaMainChrome", "empty")]
    private static void Before()
    {
        // The battle is 200 seconds ahead, yet the event's startTime passed 100 seconds ago.
        SampleWar.Begin(-200);
        Show();
    }

    [ScreenState("AvaMainChrome", "last minutes")]
    private static void LastMinutes()
    {
        // The battle lasts 3600 seconds, so 100 are left, and there is no enemy.
        SampleWar.Begin(3500, alone: true);
        Show();
    }

    /// <summary>
    /// Type and status are both plain ints, so the compiler won't notice if they are swapped. The
    /// target follows from the id: march 5 goes to x 38, y 23, which is tile 80 * 22 + 38 = 1798.
    /// Ids have to differ within a state.
    /// </summary>
    internal static void March(int id, int type, int status)
    {
        var march = new PBMsgAVAMarchList.MarchInfo
        {
            marchId = id, marchType = type, marchStatus = status, fromPlayerId = 1, fromPlayerName = "Rowan",
            toTileId = 80 * 22 + 33 + id, toTileType = TileType.TILE_TYPE_AVA_WONDER, toXCoord = 33 + id, toYCoord = 23,
            marchTimestamp = (int)GameMain.unixtime - 20, oneWaySecond = 60, destinationEta = (int)GameMain.unixtime + 40, returnEta = (int)GameMain.unixtime + 40,
        };
        march.unitlist.Add(new() { unitId = 2, count = 12500 });
        // The same troops stand in both lists, so a returning march has them too.
        march.returnunit.Add(new() { unitId = 2, count = 12500 });
        GameMain.Ava.March.AddMarch(march);
    }

    private static void Show() => MenuScreens.Menus.PushMenu("AvaMainChrome", null, "trans_immediate");
}

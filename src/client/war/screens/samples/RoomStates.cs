/*
 * Builds sample states of the war room: its rallies, the shared tiles, the log and the choice of a
 * rally's waiting time. Rally and Share turn a few arguments into complete records and hand them
 * to GameMain.Ava, whose managers the menus share. Rallies and log lines are added before the menu
 * is pushed, while shared tiles are taken after it. OutpostStates uses Rally as well.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>The war room in the middle of a battle.</summary>
internal static class RoomStates
{
    [ScreenState("AvaCoopMenu", "full")]
    private static void Rallies()
    {
        SampleWar.Begin(1200);
        // Two rallies still gather and one has left: the -20 of rally 32 means it set out 20
        // seconds ago. The long name and the room for 10 try the width of a row.
        Rally(31, "Marwen", 8, 95, 3);
        Rally(32, "Corlan of the Nine Long Bridges", 9, -20, 10);
        Rally(33, "Rowan", 1, 200, 2);
        Show(true);
    }

    /// <summary>
    /// Asks for rally 31, which is still gathering for 95 seconds; Rallies has to add it and open
    /// the menu first.
    /// </summary>
    [ScreenState("AvaCoopMenu", "rally")]
    private static void Detail()
    {
        Rallies();
        MenuMgr.Instance.sendNotification(Constant.Notice.AvaCoopInspectRallyDetail, 31);
    }

    [ScreenState("AvaCoopMenu", "empty")]
    private static void Quiet()
    {
        SampleWar.Begin(1200);
        Show(true);
    }

    [ScreenState("AvaCoopMenu", "tiles")]
    private static void Tiles()
    {
        SampleWar.Begin(1200);
        Show(null);
        Share(leads: true);
    }

    [ScreenState("AvaCoopMenu", "order")]
    private static void Order()
    {
        Tiles();
        // Only the click is delayed by 0.2 seconds. The OnClick handler itself is read at once, so
        // it has to be assigned by the time the menu is handed over.
        MenuMgr.Instance.getMenuAndCall("AvaCoopMenu", menu => menu!.After(0.2f, ((AvaCoopMenu)menu).share.btnEdit.OnClick!));      // when it stands
    }

    [ScreenState("AvaCoopMenu", "log")]
    private static void Log()
    {
        SampleWar.Begin(1200);
        var (now, world) = (_Global.GetString(GameMain.unixtime), _Global.GetString(Datas.Instance.worldid()));
        // Fields are separated by '#', and an empty field still holds its place, so a doubled '#'
        // must not be shortened. The 12 is the actId of the event that Begin sets.
        foreach (var line in (string[])
        [
            $"1#12#{now}#{SampleWar.Ours}", $"3#12#{now}##8#Marwen#{world}#71#38#41#240", $"7#12#{now}##1#Rowan#{world}#71#38#41####8#Marwen#{world}#",
            $"4#12#{now}##8#Marwen#{world}#71#38#41##1#1250####1:1250#8#712",
            $"6#12#{now}##1#Rowan#{world}#70#30#21##0#120####1:120",
            $"8#12#{now}##1#Rowan#{world}#71#38#41####8#Marwen#{world}#",
            .. Enumerable.Range(1, 9).Select(number => $"4#12#{now}##7#Tessaly#{world}#{70 + number}#{number}#41##1#250####7:250##"),
        ]) GameMain.Ava.ActivityLog.Data.Add(new(line));
        Show(null);
        // The log is the third tab, at index 2, and it is filled before the menu opens.
        MenuMgr.Instance.getMenuAndCall("AvaCoopMenu", menu => ((AvaCoopMenu)menu!).titleTab.selectedIndex = 2);
    }

    /// <summary>
    /// One method serves both state names, because the menu needs only a target and a march type.
    /// </summary>
    [ScreenState("AvaRallyAttackTimeSettings", "full"), ScreenState("AvaRallyAttackTimeSettings", "empty")]
    private static void Waiting()
    {
        SampleWar.Begin(1200);
        MenuScreens.Menus.PushMenu("AvaRallyAttackTimeSettings", new MarchStart((38, 41), AvaMarchType.RALLYATTACK), "trans_immediate");
    }

    private static void Share(bool leads)
    {
        var share = new PBMsgAVAShare { isLeader = leads, total = 34, myTileCount = 3 };
        // Status decides the rest: 3 gets no user, no alliance and no might, 1 belongs to the
        // enemy, and the others to the own alliance.
        foreach (var (status, type) in new[] {
            (3, TileType.TILE_TYPE_AVA_WONDER), (4, TileType.TILE_TYPE_AVA_ATTACK),
            (5, TileType.TILE_TYPE_AVA_ITEM), (1, TileType.TILE_TYPE_AVA_SUPER_WONDER1),
            (1, TileType.TILE_TYPE_AVA_PLAYER) })
            share.items.Add(new()
            {
                xcoord = 30 + share.items.Count, ycoord = 41, tileId = 3000 + share.items.Count,
                status = status, tileType = type, userName = status == 3 ? "" : "Corlan of the Nine Bridges",
                allianceName = status == 3 ? "" : status == 1 ? SampleWar.Theirs : SampleWar.Ours, might = status == 3 ? 0 : 12400000,
            });
        GameMain.Ava.TileShare.Take(share);
    }

    /// <summary>
    /// Makes a rally of two members, the starter and Tessaly, whatever the room. A leavesIn above 0
    /// gives RALLYING, and 0 or less gives OUTBOUND. The march lasts 120 seconds after leaving: 95
    /// means leaving in 95 and arriving in 215, while -20 means arriving in 100. Ids also serve as
    /// the target's x, so 31 aims at tile 3231, x 31, y 41.
    /// </summary>
    internal static void Rally(int id, string starter, int player, int leavesIn, int room)
    {
        var now = (int)GameMain.unixtime;
        var march = new PBMsgAVAMarchList.MarchInfo
        {
            marchId = id, marchType = AvaMarchType.RALLYATTACK,
            marchStatus = leavesIn > 0 ? AvaMarchStatus.RALLYING : AvaMarchStatus.OUTBOUND,
            fromPlayerId = player, fromPlayerName = starter,
            fromXCoord = 28, fromYCoord = 22, toTileId = 80 * 40 + id,
            toTileType = TileType.TILE_TYPE_AVA_WONDER, toXCoord = id, toYCoord = 41,
            marchTimestamp = now - 140, oneWaySecond = 120,
            destinationEta = now + leavesIn + 120, rallyAttackInfo = new() { rallyNumber = room, leaveTime = now + leavesIn },
        };
        // The starter has role 1, is already there and keeps the rally's own march id. Tessaly
        // arrives in 45 seconds under id + 100, so rally ids should lie less than 100 apart to
        // stay clear of hers.
        foreach (var (role, name, who) in new[] { (1, starter, player), (2, "Tessaly", 11) })
        {
            var member = new PBMsgAVAMarchList.RallyPlayerInfo {
                role = role, playerId = who, playerName = name, knightName = _Global.GetString(who % 5 + 1),
                knightCityOrder = 2, arrivalTime = now + (role == 1 ? -140 : 45), marchId = role == 1 ? id : id + 100 };
            foreach (var (unit, count) in new[] { (2, 12500), (4, 8000), (7, 640) }) member.unitlist.Add(new() { unitId = unit, count = count });
            if (role == 1) member.herolist.Add(new() { heroId = 1, heroTypeId = 102, level = 14 });
            march.rallyAttackInfo.rallyPlayerList.Add(member);
        }
        GameMain.Ava.March.AddMarch(march);
    }

    /// <summary>
    /// The rally states pass true, while the tile and log states pass null.
    /// </summary>
    private static void Show(object? param) => MenuScreens.Menus.PushMenu("AvaCoopMenu", param, "trans_immediate");
}

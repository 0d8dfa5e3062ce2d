/*
 * Builds sample states for the menus that open over the field, each method tagged by ScreenState
 * with a menu and a state name. A state calls SampleWar.Begin first, directly or through another
 * state, then fills the shared game singletons with sample records and pushes its menu through
 * Open. Some states reuse a fuller one and then steer the open menu with a notification or an item
 * action.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>What opens over the field: armies on a tile, attacks on the way, horns.</summary>
internal static class FieldStates
{
    [ScreenState("AvaSpeedUpMenu", "full")]
    private static void Horns()
    {
        SampleWar.Begin(1200);
        foreach (var (horn, count) in new[] { (6802, 12), (6803, 3), (6805, 1) }) MyItems.Instance.AddItem(horn, count);
        var now = (int)GameMain.unixtime;
        // The three times have to agree: 400 seconds are gone and 300 are left, which makes the
        // 700 of origTotalTime.
        Open("AvaSpeedUpMenu", new AvaSpeedUp.AvaSpeedUpData { id = 5, type = AvaSpeedUpType.AvaMarchSpeedUp, startTime = now - 400, endTime = now + 300, origTotalTime = 700 });
    }

    /// <summary>
    /// Adds no horns of its own, and the 600 seconds start now, so none of the wait has passed yet.
    /// </summary>
    [ScreenState("AvaSpeedUpMenu", "empty")]
    private static void NoHorns()
    {
        SampleWar.Begin(1200);
        var now = (int)GameMain.unixtime;
        Open("AvaSpeedUpMenu", new AvaSpeedUp.AvaSpeedUpData { id = 5, type = AvaSpeedUpType.AvaHeroSpeedUp, startTime = now, endTime = now + 600, origTotalTime = 600 });
    }

    [ScreenState("AvaTileTroopMenu", "full")]
    private static void Armies()
    {
        SampleWar.Begin(1200);
        // The menu opens for the tile before Take delivers its troops, so both have to name tile
        // 3238. The number fits the coordinates: 80 * 40 + 38 = 3238 for x 38, y 41, the same sum
        // that WarStates.March uses.
        Open("AvaTileTroopMenu", 3238);
        var there = new PBMsgAvaTileTroops { tileId = 3238, tileType = TileType.TILE_TYPE_AVA_WONDER, xCoord = 38, yCoord = 41, playerId = 1, playerName = "Rowan" };
        foreach (var (player, name) in new[] { (1, "Rowan"), (8, "Marwen"), (9, "Corlan") })
        {
            // Player 1 attacks and the other two reinforce. Ids and origins derive from the
            // player, so player 8 gets march 800 from y 28, and march ids stay distinct while the
            // players do.
            var march = new PBMsgAvaTileTroops.MarchInfo
            {
                marchId = player * 100, marchType = player == 1 ? AvaMarchType.ATTACK : AvaMarchType.REINFORCE,
                marchStatus = AvaMarchStatus.DEFENDING, fromPlayerId = player, fromPlayerName = name, fromXCoord = 28,
                fromYCoord = 20 + player,
                knightName = _Global.GetString(player), cityOrder = 2, knightLevel = 12,
            };
            // Integer division gives each kind its own count: 6250 of unit 2, 1785 of unit 7, 1041
            // of unit 12.
            foreach (var unit in (int[])[2, 4, 7, 9, 12]) march.unitList.Add(new() { unitId = unit, count = 12500 / unit });
            march.heroList.Add(new() { heroId = 900, heroTypeId = 102, level = 14 });
            there.marchList.Add(march);
        }
        GameMain.Ava.March.Take(there);
    }

    /// <summary>
    /// Needs Armies first, for the open menu and for the marches; entry 0 is the attack of player
    /// 1, because that one is added first.
    /// </summary>
    [ScreenState("AvaTileTroopMenu", "march")]
    private static void Army()
    {
        Armies();
        MenuMgr.Instance.getMenuAndCall("AvaTileTroopMenu", menu => ((AvaTileTroopMenu)menu!).handleItemAction("", GameMain.Ava.March.TileTroopInfo.marchList[0]));
    }

    /// <summary>
    /// Takes a plain tile without marches, again after the menu is open.
    /// </summary>
    [ScreenState("AvaTileTroopMenu", "empty")]
    private static void Nobody()
    {
        SampleWar.Begin(1200);
        Open("AvaTileTroopMenu", 3238);
        GameMain.Ava.March.Take(new() { tileId = 3238, tileType = TileType.TILE_TYPE_AVA_PLAIN, xCoord = 38, yCoord = 41 });
    }

    [ScreenState("AvaIncomingAttackMenu", "full")]
    private static void Attacks()
    {
        SampleWar.Begin(1200);
        // The skill table is read before PlayerSkill.Init, and both come before march 1 names a
        // skill by its id.
        SampleCity.Read<GDS_AvaSkill>();
        GameMain.Ava.PlayerSkill.Init();
        var now = (int)GameMain.unixtime;
        foreach (var (id, eta, type) in new[] { (1, 95, AvaMarchType.ATTACK), (2, 240, AvaMarchType.RALLYATTACK), (3, 0, AvaMarchType.ATTACK) })
        {
            var march = new PBMsgAvaIncommingAttackList.MarchInfo {
                marchId = id, marchType = type, toTileId = 3200 + id,
                toTileType = TileType.TILE_TYPE_AVA_WONDER, toXCoord = 38 + id,
                toYCoord = 41 };
            // March 3 has an eta of 0, so its destinationEta is left unset; march 1 arrives 95
            // seconds from now.
            if (eta > 0) march.destinationEta = now + eta;
            // Only march 1 carries a name, troops, a hero, techs and skills. The other two keep
            // these fields unset, which gives the list both known and unknown attackers.
            if (id == 1)
            {
                (march.fromPlayerName, march.knightLevel) = ("Corlan", 18);
                foreach (var unit in (int[])[2, 4, 7, 9, 12, 13]) march.unitlist.Add(new() { unitId = unit, count = 12500 / unit });
                march.herolist.Add(new() { heroId = 1, heroTypeId = 102, level = 14 });
                // Studies 1, 2 and 3 get levels 5, 6 and 7.
                for (var study = 1; study < 4; study++) march.techlist.Add(new() { Id = study, level = 4 + study });
                march.avaPlayerSkillList.Add(new() { Id = 2, level = 3 });
            }
            GameMain.Ava.March.IncomingAttackList.Add(march);
        }
        Open("AvaIncomingAttackMenu", null);
    }

    /// <summary>
    /// Sends the id of march 1, the one with details, after Attacks has opened the menu.
    /// </summary>
    [ScreenState("AvaIncomingAttackMenu", "attack")]
    private static void Attack()
    {
        Attacks();
        MenuMgr.Instance.SendNotification(Constant.Notice.AvaInspectIncomingAttackDetail, 1);
    }

    /// <summary>
    /// Sends the id of march 3, which has neither an arrival time nor any detail about its sender.
    /// </summary>
    [ScreenState("AvaIncomingAttackMenu", "unseen")]
    private static void Unseen()
    {
        Attacks();
        MenuMgr.Instance.SendNotification(Constant.Notice.AvaInspectIncomingAttackDetail, 3);
    }

    [ScreenState("AvaIncomingAttackMenu", "empty")]
    private static void Peace()
    {
        SampleWar.Begin(1200);
        Open("AvaIncomingAttackMenu", null);
    }

    /// <summary>
    /// StatsStates opens its menus through this too. The menu name is a plain string that the
    /// compiler can't check, and param has to be of the type that menu takes.
    /// </summary>
    internal static void Open(string menu, object? param) => MenuScreens.Menus.PushMenu(menu, param, "trans_immediate");
}

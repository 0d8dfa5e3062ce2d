/*
 * Builds sample states for the war's standings, its boosts, the match result, the teleport and the
 * march boosts. Boosts begins a war with buffs on both sides, and Match begins one that was just
 * matched; the other states begin a plain war. Menus are opened through FieldStates.Open.
 * Standings and ranks are then handed straight to the open menu's pages, so they can't be given
 * before it is pushed.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>How a war stands, and what strengthens its armies.</summary>
internal static class StatsStates
{
    [ScreenState("AvaStatsMenu", "full")]
    private static void Alliances()
    {
        Boosts();
        FieldStates.Open("AvaStatsMenu", null);
        var world = _Global.INT32(Datas.Instance.worldid());
        var stats = new PBMsgAVAStats();
        // The parts have to add up: 61000 + 36250 = 97250 here and 90150 + 38250 = 128400 below.
        // Totals and wonder counts also repeat those in SampleWar's seed.
        stats.alliances.Add(new() {
            allianceId = 9, serverId = world, totalScore = 97250, wonderScore = 61000, troopKillScore = 36250,
            wonders = 4, wonderTime = 5025, superWonders = 0, troopKills = 1250400, buffTiles = 3 });
        stats.alliances.Add(new() {
            allianceId = 7, serverId = world, totalScore = 128400, wonderScore = 90150, troopKillScore = 38250, wonders = 3,
            wonderTime = 6125, superWonders = 1, superWonderTime = 410, troopKills = 980000, buffTiles = 2 });
        Menu(menu => menu.info.OnGetAvaStatsOK(stats));
    }

    [ScreenState("AvaStatsMenu", "rulers")]
    private static void Rulers()
    {
        Alliances();
        var world = _Global.INT32(Datas.Instance.worldid());
        var ranks = new PBMsgAVAScoreRank { page = 1, totals = 46, userRank = 3, userScore = 12450 };
        // Place 3 is the player: user 1, Rowan, in line with userRank. The others get ids from 21
        // up. Odd places belong to alliance 7 and even ones to 9, which keeps Rowan in the own
        // alliance. Scores fall with the place, from 1234567 to 123456.
        for (var place = 1; place <= 10; place++)
            ranks.players.Add(new() {
                rank = place, userId = place == 3 ? 1 : 20 + place, userName = place == 3 ? "Rowan" : "Corlan of Nine",
                score = 1234567 / place, allianceId = place % 2 == 1 ? 7 : 9, serverId = world });
        Menu(menu =>
        {
            // The rank tab is chosen before its page gets the ranks.
            menu.titleTab!.selectedIndex = 1;
            menu.scoreRank.OnGetScoreRankOK(ranks);
        });
    }

    /// <summary>
    /// Opens the menu without handing it any standings.
    /// </summary>
    [ScreenState("AvaStatsMenu", "empty")]
    private static void Nothing()
    {
        SampleWar.Begin(1200);
        FieldStates.Open("AvaStatsMenu", null);
    }

    [ScreenState("AvaBuffInfoPopMenu", "full")]
    private static void Sources()
    {
        Boosts();
        FieldStates.Open("AvaBuffInfoPopMenu", null);
    }

    [ScreenState("AvaBuffInfoPopMenu", "empty")]
    private static void NoBoosts()
    {
        SampleWar.Begin(1200);
        FieldStates.Open("AvaBuffInfoPopMenu", null);
    }

    [ScreenState("AvaMatchResultTipsMenu", "full")]
    private static void Enemy() => Match(SampleWar.Theirs);

    [ScreenState("AvaMatchResultTipsMenu", "empty")]
    private static void NoEnemy() => Match("");

    /// <summary>
    /// Both state names share this method; 6800 is passed to the menu as its parameter.
    /// </summary>
    [ScreenState("AvaTeleport", "full"), ScreenState("AvaTeleport", "empty")]
    private static void Place()
    {
        SampleWar.Begin(1200);
        FieldStates.Open("AvaTeleport", 6800);
    }

    [ScreenState("MarchBoostComplex", "war")]
    private static void Songs()
    {
        Boosts();
        // Two of each item are owned, but only the great drum also gets running time, 410 seconds,
        // so one boost is active beside two that are not.
        foreach (var song in (int[])[WarItems.Drum, WarItems.GreatDrum, WarItems.HealersChest]) MyItems.Instance.AddItem(song, 2);
        GameMain.PlayerBuffs.AddTimeToRunningBuff(WarItems.GreatDrum, BuffSource.Item, 410);
        // Set before the menu opens, so that the boosts are shown for an attack in the war.
        MarchDataManager.Instance.SetMarchType(AvaMarchType.ATTACK);
        FieldStates.Open("MarchBoostComplex", null);
    }

    private static void Boosts()
    {
        SampleWar.Begin(1200);
        // Of takes a buff id and its source. For an AvaTile source the id is the tile type, for
        // AllianceSkill it is a skill's number, so the two arguments have to fit each other.
        GameMain.PlayerBuffs.InitAvaSelfBuffs([
            Of(10103, BuffSource.AllianceSkill), Of(10402, BuffSource.AllianceSkill),
            Of(TileType.TILE_TYPE_AVA_ATTACK, BuffSource.AvaTile),
            Of(TileType.TILE_TYPE_AVA_SPEED, BuffSource.AvaTile)]);
        GameMain.PlayerBuffs.InitAvaEnemyBuffs([Of(10202, BuffSource.AllianceSkill), Of(TileType.TILE_TYPE_AVA_LIFE, BuffSource.AvaTile)]);

        static PBMsgAvaBuffList.BuffItem Of(int id, BuffSource from) => new() { buffId = id, from = (int)from };
    }

    private static void Match(string enemy)
    {
        // The battle is 400 seconds ahead and the match time 500 before it, so the match was made
        // 100 seconds ago.
        SampleWar.Begin(-400);
        FieldStates.Open("AvaMatchResultTipsMenu",
            new PBMsgAvaMatchMakingResult {
                myAllianceName = SampleWar.Ours, myAllianceScore = 1480, myAllianceRank = 12,
                enemyAllianceName = enemy, enemyAllianceScore = 1510, enemyAllianceRank = 10 });
    }

    /// <summary>
    /// Saves each state the cast; act runs on the menu that is already pushed.
    /// </summary>
    private static void Menu(System.Action<AvaStatsMenu> act) => MenuMgr.Instance.getMenuAndCall("AvaStatsMenu", menu => act((AvaStatsMenu)menu!));
}

/*
 * Puts the campaign's screens into named states, each made by the method that carries the
 * ScreenState attribute. A method first lays down sample data, mostly through SampleRoad.Settle,
 * then changes what its state needs and pushes the menu. Over does the settling and the pushing in
 * one call; a method that must change data in between settles by itself and ends with Open. The
 * leaderboards are the exception in order: their menu is pushed first and the reply is fed to it
 * afterwards.
 */
namespace Highmarch.Client;

/// <summary>The screens of the campaign, over a ruler who has come some way.</summary>
internal static class CampaignStates
{
    private static PveController Pve => PveController.Instance;

    [ScreenState("PveMainChromMenu", "full")]
    private static void Overlay() => Over("PveMainChromMenu");

    [ScreenState("PveMainChromMenu", "empty")]
    private static void Quiet()
    {
        // Settles the city alone, so this state gets none of the level results, stamina or boss
        // that SampleRoad adds.
        SampleCity.Settle();
        Open("PveMainChromMenu");
    }

    [ScreenState("BossMenu", "full")]
    private static void WonLevel() => Over("BossMenu", new LevelVisit(SampleRoad.First));

    [ScreenState("BossMenu", "empty")]
    private static void NewLevel() => Over("BossMenu", new LevelVisit(SampleRoad.Next));

    /// <summary>
    /// The level ID becomes 601100001.
    /// </summary>
    [ScreenState("BossMenu", "night")]
    private static void ByNight() => Over("BossMenu", new LevelVisit(SampleRoad.First + 500_000_000));

    [ScreenState("BossMenu", "marching")]
    private static void Marching()
    {
        SampleRoad.Settle();
        // The march began 35 seconds ago and ends in 25, so the screen opens in the middle of a
        // 60-second march. Its level is the one that the menu visits.
        var march = Pve.GetPveMarchInfo();
        (march.levelID, march.marchTime, march.marchEndTime) = (SampleRoad.Next, GameMain.unixtime - 35, GameMain.unixtime + 25);
        Open("BossMenu", new LevelVisit(SampleRoad.Next));
    }

    [ScreenState("PveResultMenu", "full")]
    private static void Victory() => Result(3, record: true);

    [ScreenState("PveResultMenu", "empty")]
    private static void Defeat() => Result(0, record: false);

    [ScreenState("PveResultMenu", "boss")]
    private static void BossBeaten() => Result(3, record: false, SampleRoad.Witch, Constant.PveType.HIDDENBOSS);

    /// <summary>
    /// Fills the object that the controller hands out and pushes the menu without a param, so the
    /// result travels through the controller. The score follows the stars: 3 give 9360, 2 give 6240
    /// and 0 give 0. Without stars there are no items either.
    /// </summary>
    private static void Result(int stars, bool record, int level = SampleRoad.First + 3, int type = Constant.PveType.NORMAL)
    {
        SampleRoad.Settle();
        var result = Pve.GetResultInfo();
        (result.levelID, result.type, result.star, result.score, result.isNewrecord) = (level, type, stars, stars * 3120, record);
        (result.gold, result.food, result.wood, result.stone, result.ore) = (1200, 5400, 4300, 2100, 900);
        result.itemList = stars > 0 ? [1, 1, 3, 960] : [];
        MenuScreens.Menus.PushMenu("PveResultMenu", null, "trans_down");
    }

    [ScreenState("StoryMenu", "full")]
    private static void Told() => Over("StoryMenu", new AfterBattle(1011));

    [ScreenState("StoryMenu", "book")]
    private static void Read() => Over("StoryMenu", new AfterBattle(1013));

    [ScreenState("StoryMenu", "empty")]
    private static void Untold() => Over("StoryMenu", new AfterBattle(0));

    [ScreenState("ReportMenu", "full")]
    private static void Fought() => Over("ReportMenu", SampleRoad.First);

    [ScreenState("ReportMenu", "empty")]
    private static void NeverFought() => Over("ReportMenu", SampleRoad.Next);

    [ScreenState("UnlockHeroMenu", "full")]
    private static void Joins() => Over("UnlockHeroMenu", new AfterBattle(0, 102));

    /// <summary>
    /// Hero 0 takes the path in UnlockHeroMenu.OnPush for a hero who is not found.
    /// </summary>
    [ScreenState("UnlockHeroMenu", "empty")]
    private static void NobodyJoins() => Over("UnlockHeroMenu", new AfterBattle(0, 0));

    [ScreenState("RefillStaminaMenu", "full")]
    private static void Tired() => Over("RefillStaminaMenu");

    [ScreenState("RefillStaminaMenu", "empty")]
    private static void NoneForSale()
    {
        SampleRoad.Settle();
        // Must come after Settle, which sets a stamina of its own. This new object leaves out
        // leftBuyNum and the advanced values that SampleRoad fills in.
        Pve.SetPveStamina(new() { energy = 2, time = GameMain.unixtime - 40, recoverTime = 120, maxEnergy = 60, itemID = 960, gem = 60 });
        Open("RefillStaminaMenu");
    }

    [ScreenState("HidenBossMenu", "full")]
    private static void Hidden() => Over("HidenBossMenu");

    [ScreenState("HidenBossMenu", "empty")]
    private static void NoStars()
    {
        // Without stars, Settle stops before it adds level results, stamina and the witch.
        SampleRoad.Settle(stars: false);
        Open("HidenBossMenu");
    }

    /// <summary>
    /// Both states share one look, since the menu is described by its argument alone. The key for
    /// the name becomes Campaign.Boss_201100001.
    /// </summary>
    [ScreenState("HidenBossDescMenu", "full")]
    [ScreenState("HidenBossDescMenu", "empty")]
    private static void Shape() =>
        Over("HidenBossDescMenu", new HidenBossDescMenu.Argument(41, 60, "Campaign.Boss_" + Text(SampleRoad.Witch), "bigpotrait_Witch"));

    [ScreenState("PveFteMenu", "full")]
    [ScreenState("PveFteMenu", "empty")]
    private static void RoadIsOpen() => Over("PveFteMenu");

    [ScreenState("PveRuleMenu", "full")]
    [ScreenState("PveRuleMenu", "empty")]
    private static void Rules() => Over("PveRuleMenu");

    [ScreenState("PveRuleSmallMenu", "full")]
    [ScreenState("PveRuleSmallMenu", "empty")]
    private static void RulesOverAResult()
    {
        // Result has already settled the data and pushed the result screen, so the rules are
        // opened over it with Open; Over would settle everything again.
        Result(2, record: false);
        Open("PveRuleSmallMenu");
    }

    [ScreenState("PveLeaderboardMenu", "full")]
    private static void Ranked()
    {
        Over("PveLeaderboardMenu", 1);
        var board = new PBMsgPveLeaderboard { total = 35, position = 4, score = 6710 };
        // The scores fall by 790 a place, from 9210 to 2100. Index 3, the fourth row, gets the
        // player's own user ID to agree with position 4; the others get their index plus 2.
        foreach (var (place, name) in ((string[])["Tharian", "Elena", "Rowan", "Grenvian", "Brarsta", "Celmeth", "Marnard", "Kanban", "Annika", "Bertram"]).Index())
            board.data.Add(new() { userId = place == 3 ? Datas.Instance.tvuid() : place + 2, displayName = name, score = 9210 - 790 * place });
        // The board is turned into bytes and given to the controller's reply handler, so the
        // screen is filled through the handler and not directly.
        LeaderBoardController.instance().OkMsgHeroLeaderBoard(board.ToBytes());
    }

    [ScreenState("PveLeaderboardMenu", "empty")]
    private static void NobodyRanked()
    {
        Over("PveLeaderboardMenu", 1);
        // A reply with a total of 0 and no rows is still sent, so this state shows an answered
        // board and not one that waits.
        LeaderBoardController.instance().OkMsgHeroLeaderBoard(new PBMsgPveLeaderboard { total = 0 }.ToBytes());
    }

    /// <summary>
    /// Settles before it opens, so that the menu finds its data when it is pushed.
    /// </summary>
    private static void Over(string menu, object? param = null)
    {
        SampleRoad.Settle();
        Open(menu, param);
    }

    private static void Open(string menu, object? param = null) => MenuScreens.Menus.PushMenu(menu, param, "trans_immediate");
}

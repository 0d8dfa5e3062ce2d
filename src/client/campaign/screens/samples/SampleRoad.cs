/*
 * Lays down the campaign that screen states build on. Settle resets the city, reads the game
 * tables, tells PveController that they are ready and then adds level results, stamina and the
 * witch. The tables must be read before PveGDSOnReady and before the levels are looked up.
 */
namespace Highmarch.Client;

/// <summary>A campaign for screen states and tests: chapter 1 is won, chapter 2 begun, and a witch is about.</summary>
internal static class SampleRoad
{
    public const int First = 101100001, Next = 102101002, Witch = 201100001;

    public static void Settle(string changes = "", bool stars = true)
    {
        // Changes replace the default JSON as a whole and are not merged with it, so a caller must
        // repeat the fields it still needs.
        SampleCity.Settle(changes == "" ? """{"pveOpened": 1, "pveBossOpened": 1, "campaignLimit": 7000, "xp": {"lvl": 20}}""" : changes);
        SampleCity.Read<GDS_PveChapter>();
        SampleCity.Read<GDS_PveLevel>();
        SampleCity.Read<GDS_PveBoss>();
        SampleCity.Read<GDS_PveMap>();
        SampleCity.Read<GDS_PveDrop>();
        SampleCity.Read<GDS_PveStory>();
        SampleCity.Read<GDS_HeroBasic>();
        SampleCity.Read<GDS_Troop>();
        var pve = PveController.Instance;
        pve.PveGDSOnReady();
        if (!stars) return;
        var i = 0;
        // Takes all levels of chapter 101 and the first five of chapter 102. The third of every
        // four gets 2 stars, the others 3. The index grows in highestTactics, the last field that
        // uses it; a field added after that would see the next index. For index 2 the best score
        // is 9640.
        foreach (var level in GameMain.GdsManager.GetGds<GDS_PveLevel>()!.OfChapter(101).Concat(GameMain.GdsManager.GetGds<GDS_PveLevel>()!.OfChapter(102).Take(5)))
            pve.AddLevelData(new()
            {
                levelID = level.ID, highestScore = 9300 + 170 * i, highestStar = i % 4 == 2 ? 2 : 3,
                highestSpeed = 2400, highestVitality = 4700 + 90 * i, highestTactics = 2200 + 60 * i++,
                lastScore = 8100, lastStar = 2, lastSpeed = 2100, lastVitality = 4100, lastTactics = 1900, attackNum = 3,
            });
        pve.SetPveStamina(new() {
            energy = 42, time = GameMain.unixtime - 40, recoverTime = 120, maxEnergy = 60, itemID = 960, gem = 60,
            leftBuyNum = 4, advancedEnergy = 60, advancedItemPrice = 60, advancedItemLeftBuyNum = 5 });
        // The witch is about for another 4000 seconds; without data for 201 this step is skipped.
        pve.GetHidenBossItemData(201)?.Take(Witch, GameMain.unixtime + 4000, 640, 1000);
    }
}

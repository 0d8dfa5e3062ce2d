/*
 * Fights on the campaign map and in the alliance's dungeon, and refills strength. Each deed passes
 * through SeeTheRoad, which leaves the campaign map in front, and then hits a slot by its number
 * instead of clicking a picture. Levels and monsters go on to Fight, which presses attack, lets
 * March send the troops and may wait for the result; the dragon has its own list and uses March
 * alone. The puzzle can come up after the order or during the wait, so both places look for it.
 */
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>The old road with its levels and monsters, and the alliance's dungeon below it.</summary>
internal static class RoadDeeds
{
    private const int Bottle = CampaignMapController.ENERGYBOTTLE_SLOT, Cave = CampaignMapController.ALLIANCE_BOSS_SLOT;

    private static PveController Road => PveController.Instance;

    [Deed]
    private static bool FightALevel(Wanderer game)
    {
        if (!SeeTheRoad(game)) return false;
        var (chapters, levels) = (GameMain.GdsManager.GetGds<GDS_PveChapter>()!, GameMain.GdsManager.GetGds<GDS_PveLevel>()!);
        // Twelve normal slots and twelve elite ones. Those without a chapter, or with a locked
        // one, are dropped in the next line.
        var slots = Enumerable.Range(CampaignMapController.MIN_CHAPTER_SLOT, 12).Concat(Enumerable.Range(CampaignMapController.MIN_CHAPTER_SLOT_ELIT, 12));
        if (game.One(slots.Where(slot => chapters.GetChapterIdFromSlotId(slot) is > 0 and var chapter && Road.IsChapterUnlock(chapter))) is not (> 0 and var slot)) return false;
        // The place is counted from 1 before locked levels are dropped: with the first and third
        // of three open, the places are 1 and 3. It must stay so, for the place is what is hit as
        // a slot below.
        var open = levels.OfChapter(chapters.GetChapterIdFromSlotId(slot)).Select((level, place) => (level.ID, Place: place + 1)).Where(level => Road.IsLevelUnlock(level.ID)).ToList();
        game.Tap(slot <= CampaignMapController.MAX_CHAPTER_SLOT ? "Campaign.Title_Normal" : "Campaign.Title_Elite");
        GameMain.Instance.onHitSlot(slot);
        // The same call takes a chapter on the campaign map and a level on the chapter's map, so
        // the scene must have changed before the second hit.
        if (!game.Comes(() => GameMain.Instance.curSceneLev() == GameMain.CHAPTERMAP_SCENE_LEVEL, 15)) return false;
        game.Rest();
        GameMain.Instance.onHitSlot(game.One(open).Place);
        return Fight(game);
    }

    [Deed]
    private static bool FightAMonster(Wanderer game)
    {
        if (!SeeTheRoad(game)) return false;
        var map = GameMain.Instance.getCampaignMapController()!;
        // Slots without a monster give no id above 0 and are left out. When none remains there is
        // nothing to fight.
        if (game.One(Enumerable.Range(CampaignMapController.MIN_BOSS_SLOT, 10).Where(slot => map.GetBossIdFromSlotId(slot) > 0)) is not (> 0 and var monster)) return false;
        GameMain.Instance.onHitSlot(monster);
        return Fight(game);
    }

    [Deed]
    private static bool DrinkStrength(Wanderer game)
    {
        if (!SeeTheRoad(game)) return false;
        // With 130 of 120, beyond is 10 and the realm spends 15, which leaves 115: always five
        // below the most he can hold.
        if (Road.GetSimina() - Road.GetMaxStamina() is >= 0 and var beyond)         // a level brings more than there is room for
        {
            game.Ask(turn =>
            {
                new Pools(turn.Realm.Tables, turn.Player(game.Ruler.Id)!, turn.Now).Spend(Road.GetPveTotalInfo().isNew, (int)beyond + 5);
                return 0;
            });
            Road.ReqPveInfo();          // whoever has all his strength is offered nothing
            game.Rest();
        }
        GameMain.Instance.onHitSlot(Bottle);
        game.Rest();
        // Which bottle is used depends on isNew, and exactly one of it must be gone afterwards.
        return game.Order("Common.Use_button", (MyItems.GetItemName(Road.GetPveTotalInfo().isNew ? 961 : 960), -1));
    }

    [Deed]
    private static bool FightTheDragon(Wanderer game)
    {
        if (!SeeTheRoad(game)) return false;
        GameMain.Instance.onHitSlot(Cave);
        if (!game.Comes(() => MenuMgr.Instance.GetCurMenuName() == "AllianceBossListMenu", 15)) return false;
        game.Rest();
        game.Tap(Datas.GetFormattedString("Dungeon.Level", 1 + game.Number(3)));
        game.Comes(() => game.Buttons("Common.Attack").Any());
        // The outcome is kept rather than returned at once, because the list must be closed and
        // the map be back in either case.
        var fought = game.Press("Common.Attack") && March(game);
        game.Wait(fought ? 20 : 0);
        MenuMgr.Instance.PopMenu("AllianceBossListMenu");
        game.Comes(() => GameMain.Instance.curSceneLev() == GameMain.CAMPAIGNMAP_SCENE_LEVEL, 15);
        return fought;
    }

    /// <summary>
    /// Without troops he does not set out. Reaching the scene is what counts; the menu over it is
    /// only waited for, and its absence does not end the deed.
    /// </summary>
    private static bool SeeTheRoad(Wanderer game)
    {
        game.GoHome();
        if (!game.HasTroops || !game.Press("Common.Campaign") || !game.Comes(() => GameMain.Instance.curSceneLev() == GameMain.CAMPAIGNMAP_SCENE_LEVEL, 15)) return false;
        game.Comes(() => MenuMgr.Instance.GetCurMenuName() == "PveMainChromMenu");
        game.Rest();
        return true;
    }

    /// <summary>From a level's page to the end of its battle.</summary>
    private static bool Fight(Wanderer game)
    {
        game.Rest();
        if (!game.Press("Common.Attack") || !March(game)) return false;
        if (game.Number(3) == 0) return true;       // he does something else meanwhile
        // This wait ends with the puzzle solved or with the result shown. After a puzzle the
        // result is still to come, which is why it is waited for once more below.
        game.Comes(() => SolveThePuzzle(game) || MenuMgr.Instance.GetCurMenuName() == "PveResultMenu", 120);
        if (game.Comes(() => MenuMgr.Instance.GetCurMenuName() == "PveResultMenu"))
            game.Comes(() => game.Press("Common.OK_Button"), 15);         // it is celebrated first
        return true;
    }

    /// <summary>Now and then the realm wants to know whether he is human, and tells no result before.</summary>
    private static bool SolveThePuzzle(Wanderer game)
    {
        if (!VerifyMenu.IsOpen || VerifyMenu.GetInstance() is not { sldier: { } slider } puzzle || Road.VerifyStatus is not { } asked) return false;
        // The slider runs in ten-thousandths of the width less the offset. With width 300, offset
        // 50 and x 100 it is (100 + 150 - 50) / 250, so 8000, and 10 more.
        slider.SetCurValue((long)((asked.x + 0.5 * puzzle.width - puzzle.offset) / (puzzle.width - puzzle.offset) * 10_000) + 10);
        return game.Press("Verification_Button");
    }

    /// <summary>Chooses troops, and lets them march.</summary>
    private static bool March(Wanderer game)
    {
        game.Press(game.Buttons("Common.Edit").Any() ? "Common.Edit" : "Common.Attack");         // or a knight is chosen first
        if (!game.Choose()) return false;
        // The choice is read while its page is open, for the order promises these very troops as
        // lost from the city.
        var troops = game.Chosen;
        game.ExpectThemBack();
        // Two kinds of page lead on: one with a next button, whose order is the march, and one
        // where attack is pressed twice, the second time as the order.
        var goes = game.Press("Common.Next_Button") ? game.Order("Common.March", troops) : game.Press("Common.Attack") && game.Order("Common.Attack", troops);
        SolveThePuzzle(game);
        return goes;
    }
}

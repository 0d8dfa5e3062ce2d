/*
 * Carries out a step's deed on the real screens and then moves the tutorial on. handlerStepAction
 * runs Act and offers the following step to checkNextFTE, which loads it; loadStep in turn calls
 * readyForNextStep before the new step shows. HelpScreen also runs Act, to repeat earlier deeds
 * when a screen is missing. The deeds share m_pfnUpdate: KeepMoving sets it so that one screen
 * goes on being updated, and a later deed has to clear it.
 */
namespace Highmarch.Client;

// What the player's tap does: the step's own deed, done for him on the real screens.
public sealed partial class FTEMgr
{
    private const int House = Constant.Building.VILLA, Academy = Constant.Building.ACADEMY, FirstLine = 1, ChestPage = 5;

    private static MenuMgr Menus => MenuMgr.Instance;

    /// <summary>Does what the step asked for and goes on.</summary>
    public void handlerStepAction(int step, object? param = null)
    {
        var next = getNextStepBy(step);
        // Cleared before Act, because step 1204 sets new Gains there. They then stay until an
        // action comes while the shown step has a time2Next of 0.
        if (_curSVO is { time2Next: 0 }) fteDlg?.Gains = null;
        Act(step);
        // These lead to another scene, which tells when it stands.
        if (step is not (FTEConstant.Step.VIEW_CHANGE or FTEConstant.Step.TASK_2_CLICK_SWITCH)) checkNextFTE(next);
    }

    /// <summary>
    /// A number without a case does nothing here, and the tutorial still goes on from it.
    /// </summary>
    private void Act(int step)
    {
        switch (step)
        {
            case 201 or 301: handleItemAction(FTEConstant.Action.Show_GlobalMask, false); break;
            case 302: GameMain.Instance.onHitSlot(FTEConstant.Data.Slot_House); break;
            case 303: Page("CreatBuilding", House); break;
            case 304 or 803: Press("CreatBuilding.st2_btn_build"); break;
            case 305: Menus.mainChrom?.chromBtnsScroll?.MoveToTop(); break;
            case 401: Menus.mainChrom?.OpenMission(); break;
            case 402:
                Page("Mission", FTEConstant.Data.Quest_Comoplete_Id1);
                // Holds until 405, 703 or 704 clears m_pfnUpdate. There is one slot, so a later
                // KeepMoving takes the place of an earlier one.
                KeepMoving("Mission");
                break;
            case 403: Press("Mission.missionItemObj.btnGetReward"); break;
            case 404: Page("Mission", FTEConstant.Data.Quest_Detail_Id1); break;
            case 405 or 704:
                m_pfnUpdate = null;
                Close("Mission");
                break;
            case 501: GameMain.Instance.loadLevel(GameMain.FIELD_SCENCE_LEVEL); break;
            case 601: GameMain.Instance.onHitSlot(FTEConstant.Data.Slot_Farm); break;
            case 602: Press("StandardBuilding.buildingContent.btn_ac1"); break;
            case 604: OpenSpeedUp(BuildingQueueMgr.instance.first(City)); break;
            case 605: Shorten(SpeedUp.PLAYER_ACTION_CONSTRUCT, BuildingQueueMgr.instance.first(City)); break;
            case 606 or 1003: RaiseLevel(); break;
            case 701:
                GameMain.Instance.loadLevel(GameMain.FIELD_SCENCE_LEVEL);
                // The module is made ready before Quests checks, since quests look at what is
                // done, and the mission screen opens after both.
                fteLS?.readyForNextFTEModule(FTEConstant.Module.TASK_2);
                Quests.Instance.checkForBuilding();
                Menus.mainChrom?.OpenMission();
                KeepMoving("Mission");
                break;
            case 703:
                m_pfnUpdate = null;
                Press("Mission.btnClaim");
                break;
            case 705: GameMain.Instance.loadLevel(GameMain.CITY_SCENCE_LEVEL); break;
            case 801 or 901: GameMain.Instance.onHitSlot(FTEConstant.Data.Slot_Academy); break;
            case 802: Page("CreatBuilding", Academy); break;
            case 902: Turn("AcademyBuilding.toolBar", 1); break;
            case 903: Page("AcademyBuilding", FirstLine); break;
            case 904: Press("AcademyBuilding.technologyContent.btn_research"); break;
            case 1001: OpenSpeedUp(Research.Instance.getItemAtQueue(0, City)); break;
            case 1002: Shorten(SpeedUp.PLAYER_ACTION_RESEARCH, Research.Instance.getItemAtQueue(0, City)); break;
            case 1101: Press("LevelupMenu.bntClaim"); break;
            case 1102:
                Menus.mainChrom?.chromBtnsScroll?.MoveToTop();
                Press("LevelRewards.bntClaim");
                break;
            case 1201:
                // Opened for the chest, the bag has it on top of its page.
                Menus.PushMenu("InventoryMenu", new BagPage(0, Item: FTEConstant.Data.Used_ItemId));
                KeepMoving("InventoryMenu");
                break;
            case 1202:
                Turn("InventoryMenu.itemShop", 1);
                Page("InventoryMenu", 0);
                break;
            case 1203: Page("InventoryMenu", ChestPage); break;
            case 1204:
                // The bag stops moving before it is closed. Gains is filled after
                // handlerStepAction has emptied it, so the chest's contents outlast this deed.
                m_pfnUpdate = null;
                MyItems.Instance.Use(FTEConstant.Data.Used_ItemId);
                fteDlg?.Gains = new(FTELocalServer.InTheChest);
                Close("InventoryMenu");
                break;
            case 1301: Turn("InventoryMenu.listbar", 0); break;
            case 1302:
                fteLS?.FinishWorks();       // first: quests look whether they are done
                // Claimed directly, quest by quest, where 403 presses the screen's own button.
                foreach (var quest in FTELocalServer.LastQuests) FTELocalServer.Claim(quest);
                Menus.mainChrom?.StopQuestAnimation();
                Quests.Instance.checkForBuilding();
                break;
        }
    }

    /// <summary>Prepares the screen before the step is shown.</summary>
    private void readyForNextStep(int step)
    {
        // The mask goes on here and comes off with the deed of 201 or 301.
        if (step == FTEConstant.Step.MAP_1) handleItemAction(FTEConstant.Action.Show_GlobalMask, true);
        if (step != FTEConstant.Step.LEVEL_UP_CLAIM) return;
        // One update by hand, as screens stand still during the tutorial.
        Menus.mainChrom?.Update();
        RaiseLevel();
    }

    /// <summary>
    /// The module is made ready first, so that LevelUp finds the new level when it checks.
    /// HelpScreen may call this every two seconds while the screen is missing, so it must bear
    /// being repeated.
    /// </summary>
    private void RaiseLevel()
    {
        fteLS?.readyForNextFTEModule(FTEConstant.Module.LEVEL_UP);
        LevelUp.Instance.check();
    }

    // A screen that is not open is passed over.

    private static void Press(string button) => (ScreenPath.Find(button) as UIObject)?.Click();
    /// <summary>
    /// What thing means depends on the screen: a building type for CreatBuilding, a quest id for
    /// Mission, a page number for InventoryMenu. A screen that is no IGuidedMenu is passed over
    /// too.
    /// </summary>
    private static void Page(string screen, int thing) => (Menus.getMenu(screen) as IGuidedMenu)?.ShowPage(thing);
    private static void Turn(string bar, int tab) => (ScreenPath.Find(bar) as ToolBar)?.selectedIndex = tab;
    private static void Close(string screen) => Menus.getMenu(screen)?.close();

    /// <summary>Screens stand still while the tutorial runs. This one goes on.</summary>
    private void KeepMoving(string screen) => m_pfnUpdate = () => Menus.getMenu(screen)?.Update();

    /// <summary>
    /// The screen's list is frozen here and stays so until Shorten turns updateable on again.
    /// </summary>
    private static void OpenSpeedUp(QueueItem? job)
    {
        Menus.PushMenu("SpeedUpMenu", job, "trans_pop");
        Menus.getMenuAndCall("SpeedUpMenu", static menu => (menu as SpeedUpMenu)?.listView.updateable = false);
    }

    /// <summary>Uses the hourglass that the screen offers first.</summary>
    private static void Shorten(int kind, QueueItem? job)
    {
        // Without a job nothing is applied, yet the screen is still closed below. With one,
        // Hourglasses must offer at least one kind, because First throws on an empty sequence.
        if (job != null) SpeedUp.Instance.apply(kind, SpeedUpKinds.Hourglasses(job.timeRemaining).First(), job.id, job, null);
        if (Menus.getMenu("SpeedUpMenu") is not SpeedUpMenu menu) return;
        menu.close();
        menu.listView.updateable = true;
    }
}

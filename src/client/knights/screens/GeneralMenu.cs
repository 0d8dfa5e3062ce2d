/*
 * Runs the hall's page with three tabs: the building, its knights and the posts. OnPush takes the
 * building and the tab to start on, fills both lists and selects the tab; General.Instance.LastTab
 * carries the choice from OnPop to the next opening. While the page is open, notifications renew
 * the lists or the building, and Update drives only the selected tab. The building content is a
 * copy made in Init and destroyed in OnPopOver.
 */
namespace Highmarch.Client;

/// <summary>The knights' hall: the building, the knights of the city, and the posts that they hold.</summary>
public sealed class GeneralMenu : ComposedMenu, ITabsToUnlock
{
    /// <summary>
    /// These numbers are positions in tabArray and in the titles, so all three must keep the same
    /// order.
    /// </summary>
    private const int BuildingTab = 0, KnightsTab = 1, PostsTab = 2;
    private const int HeadHeight = 150;

    public StandardBuildingContent clone_content = null!;
    public PositionItem positionItem = null!;
    public ScrollList positionList = null!;
    public GeneralTabContent generalTab = null!;
    public Label newFuncIcon = null!;

    private StandardBuildingContent? content;
    private Building.BuildingInfo? buildingInfo;

    public override void Init()
    {
        base.Init();
        positionList.Init(positionItem);
        // OnPopOver sets content to null, so a new copy is made only when none is left.
        content ??= Copies.Of(clone_content);
        content.Init();
        generalTab.Init();
        tabArray = [content, generalTab, positionList];
        newFuncIcon.Init();
        newFuncIcon.SetVisible(false);
        // Only the tab bar is set up below, so a page without one can stop here.
        if (titleTab == null) return;
        titleTab.indexChangedFunc = OnTabIndexChanged;
        titleTab.ToMainTabTexture();
        titleTab.toolbarStrings = [Datas.getArString("Common.Details"), Datas.getArString("Common.Generals"), Datas.getArString("Common.Position")];
    }

    /// <summary>The hall itself, or a <see cref="BuildingPage"/>.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var hall = param as Building.BuildingInfo;
        // A BuildingPage overwrites the remembered tab before it is read below; a plain building
        // leaves it as the last visit set it.
        if (param is BuildingPage page) (hall, General.Instance.LastTab) = (page.Info, page.Tab);
        menuHead?.rect.Height = HeadHeight;
        content?.rect.Y = HeadHeight;
        UpdateData(hall);
        titleTab?.SelectTab(General.Instance.LastTab);
        (selectedTab, lastTab) = (General.Instance.LastTab, General.Instance.LastTab);
        // Opening the page moves both lists back to the top, unlike ShowKnights, which only renews
        // the rows.
        generalTab.setListData(General.Instance.getGenerals());
        positionList.SetData(General.Instance.getLeaders());
        positionList.ResetPos();
        if (hall != null) SoundMgr.Instance.PlayOpenBuildMenu(hall.typeId);
    }

    public override void OnPushOver()
    {
        base.OnPushOver();
        CheckNewFuncIcon();
    }

    /// <summary>Gear can be worn, and nobody has shown the player how.</summary>
    public void CheckNewFuncIcon()
    {
        // The icon needs all four: guides still open, this one not completed, and the gear system
        // both open and unlocked. Update asks again on each pass, so the icon goes once one of
        // them fails.
        var guides = NewFteMgr.Instance;
        newFuncIcon.SetVisible(!guides.IsAllFteCompleted
            && !guides.IsFteCompleted(NewFteConstants.FteIds.ChangeEquipFteId)
            && GearSysController.IsOpenGearSys()
            && GearSysController.IsGearSysUnlocked());
    }

    /// <summary>Whether a guide's page stands behind the chosen tab and is open: gear begins on the knights' page.</summary>
    public bool IsOpen(int page, int chosenTab) => page == chosenTab && (page != KnightsTab || GearSysController.IsOpenGearSys() && GearSysController.IsGearSysUnlocked());

    public void UpdateData(object? param)
    {
        // Anything but a BuildingInfo becomes null, and the content and head are then updated with
        // null. FollowWork also gets this method as its callback.
        buildingInfo = param as Building.BuildingInfo;
        ShowPlace(buildingInfo?.typeId);
        content?.UpdateData(buildingInfo);
        menuHead?.ShowBuilding(buildingInfo);
    }

    public void OnTabIndexChanged(int index)
    {
        // The posts are fetched anew each time their tab is chosen.
        if (index == PostsTab) positionList.SetData(General.Instance.getLeaders());
    }

    /// <summary>A knight or a post has changed; the lists stay where the player has moved them.</summary>
    private void ShowKnights()
    {
        generalTab.Renew(General.Instance.getGenerals());
        positionList.SetData(General.Instance.getLeaders());
    }

    public override void Update()
    {
        base.Update();
        switch (selectedTab)
        {
            case BuildingTab: content?.Update(); break;
            // The list is updated directly, as GeneralTabContent has no Update of its own.
            case KnightsTab: generalTab.generalList.Update(); break;
            case PostsTab: positionList.Update(); break;
        }
        CheckNewFuncIcon();
    }

    public override void Draw()
    {
        base.Draw();
        // Drawn after the base, so that the icon lies over the tabs.
        newFuncIcon.Draw();
    }

    public override void handleNotification(string? type, object? body)
    {
        switch (type)
        {
            case Constant.Notice.PREVIOUS_PROGRESS_COMPLETE: content?.setWaitingFlagTrue(); break;
            // A body of another type arrives as null, which handleComplete accepts.
            case Constant.Notice.BUILDING_PROGRESS_COMPLETE: handleComplete(body as BuildingQueueMgr.QueueElement); break;
            case Constant.Notice.KnightsChanged: ShowKnights(); break;
            case Constant.Notice.TOP_MENU_CHANGE: OnTopMenuChanged(body as string[]); break;
        }
    }

    public void handleComplete(BuildingQueueMgr.QueueElement? job) => this.FollowWork(buildingInfo, job, UpdateData);

    /// <summary>Back from the gear: the knights of its lesson go.</summary>
    public void OnTopMenuChanged(string[]? change)
    {
        // Needs at least three entries, with "GearMenu" first and "pop" third; the second may be
        // anything, so ["GearMenu", "x", "push"] is ignored.
        if (change is not ["GearMenu", _, "pop", ..]) return;
        // The guide's knights must go before getGenerals is read again, or the list could be
        // filled with them once more.
        General.Instance.ClearFteKnights();
        generalTab.Clear();
        generalTab.setListData(General.Instance.getGenerals());
    }

    /// <summary>
    /// During a guide the button counts as handled, and the base is not asked, so the player can't
    /// leave halfway.
    /// </summary>
    public override bool OnBackButton() => NewFteMgr.Instance.IsDoingFte || base.OnBackButton();

    /// <summary>Tells the player that this knight has learned all he can, and may rise.</summary>
    public void CheckKnightStarLevelMax(Knight? knight)
    {
        if (knight?.IsCanPromoteKnight() == true) MenuMgr.Instance.PushMenu("KnightLevelMax", knight, KnightViews.Zoom);
    }

    public override void OnPop()
    {
        base.OnPop();
        newFuncIcon.SetVisible(false);
        // Read by the next OnPush; without a tab bar the first tab is remembered.
        General.Instance.LastTab = titleTab?.selectedIndex ?? 0;
    }

    public override void OnPopOver()
    {
        content?.Clear();
        // The copy is cleared before it is destroyed, and the field emptied so that Init makes
        // another.
        TryDestroy(content);
        content = null;
        generalTab.Clear();
        positionList.Clear();
        base.OnPopOver();
    }
}

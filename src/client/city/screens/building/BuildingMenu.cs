namespace Highmarch.Client;

/// <summary>The base of buildings with pages of their own: the first tab shows what all buildings show, the others are the screen's.</summary>
public abstract class BuildingMenu : HeadedMenu
{
    protected const int HeadHeight = 150;

    public ToolBar toolBar = null!;
    public StandardBuildingContent clone_content = null!;

    protected StandardBuildingContent? buildingContent { get; private set; }
    /// <summary>The building that the screen was opened for.</summary>
    protected Building.BuildingInfo? buildInfo { get; private set; }
    /// <summary>The tab in front; 0 for the building itself.</summary>
    protected int selectedIndex { get; private set; }

    /// <summary>The shown page, when it is not the building's.</summary>
    protected abstract void DrawPage();
    protected abstract void UpdatePage();

    public override void Init()
    {
        base.Init();
        buildingContent ??= Copies.Of(clone_content);
        buildingContent.Init();
        toolBar.Init();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        menuHead?.rect.Height = HeadHeight;
        buildingContent?.rect.Y = HeadHeight;
        Open(0);
        frameTop?.rect = new(0, 130, 640, 52);
        UpdateData(param);
        if (buildInfo != null) SoundMgr.Instance.PlayOpenBuildMenu(buildInfo.typeId);
    }

    /// <summary>Turns to a page before anything is seen.</summary>
    protected void Open(int page)
    {
        toolBar.SelectTab(page);
        selectedIndex = page;
    }

    /// <summary>Shows the building anew: it may have another level.</summary>
    public virtual void UpdateData(object? param)
    {
        buildInfo = param as Building.BuildingInfo;
        buildingContent?.UpdateData(buildInfo);
        menuHead?.ShowBuilding(buildInfo);
        ShowPlace(buildInfo?.typeId);
    }

    public override void handleNotification(string? type, object? body)
    {
        switch (type)
        {
            // On another page it was another job that the player paid for.
            case Constant.Notice.PREVIOUS_PROGRESS_COMPLETE when selectedIndex == 0: buildingContent?.setWaitingFlagTrue(); break;
            case Constant.Notice.BUILDING_PROGRESS_COMPLETE: handleComplete(body as BuildingQueueMgr.QueueElement); break;
        }
    }

    public void handleComplete(BuildingQueueMgr.QueueElement? qItem) => this.FollowWork(buildInfo, qItem, UpdateData);

    public override void Update()
    {
        base.Update();
        if (selectedIndex == 0) buildingContent?.Update();
        else UpdatePage();
    }

    public override void DrawTitle()
    {
        toolBar.Draw();
        selectedIndex = toolBar.selectedIndex;
    }

    public override void DrawItem()
    {
        if (selectedIndex == 0) buildingContent?.Draw();
        else DrawPage();
    }

    public override void OnPopOver()
    {
        buildingContent?.Clear();
        TryDestroy(buildingContent);
        buildingContent = null;
        base.OnPopOver();
    }
}

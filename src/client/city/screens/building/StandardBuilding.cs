/*
 * Hosts the shared building content under a menu head. OnPush and finished work both lead to
 * UpdateData, which hands the same building to content and head. The content is a copy made in
 * Init and destroyed in OnPopOver, so it exists only between the two.
 */
namespace Highmarch.Client;

/// <summary>The screen of buildings that have none of their own.</summary>
public sealed class StandardBuilding : HeadedMenu
{
    /// <summary>
    /// The content's own Init puts it at 150, so OnPush has to move it to 90 afterwards, and OnPop
    /// moves it back.
    /// </summary>
    private const int ContentY = 90, UsualContentY = 150;

    public StandardBuildingContent clone_content = null!;

    private StandardBuildingContent? buildingContent;
    private Building.BuildingInfo? buildInfo;

    public override void Init()
    {
        base.Init();
        // A repeated Init keeps the copy there is and only initialises it again.
        buildingContent ??= Copies.Of(clone_content);
        buildingContent.Init();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        rect.Y = 0;
        buildingContent?.rect.Y = ContentY;
        UpdateData(param);
        // Comes after UpdateData, which sets buildInfo; without a building there is no sound.
        if (buildInfo != null) SoundMgr.Instance.PlayOpenBuildMenu(buildInfo.typeId);
    }

    public void UpdateData(object? param)
    {
        buildInfo = param as Building.BuildingInfo;
        buildingContent?.UpdateData(param);
        menuHead?.ShowBuilding(buildInfo);
        ShowPlace(buildInfo?.typeId);
    }

    public override void handleNotification(string? type, object? body)
    {
        // The second notice concerns work paid for on another slot, after which the content may
        // start its own upgrade.
        if (type == Constant.Notice.BUILDING_PROGRESS_COMPLETE) handleComplete(body as BuildingQueueMgr.QueueElement);
        else if (type == Constant.Notice.PREVIOUS_PROGRESS_COMPLETE) buildingContent?.setWaitingFlagTrue();
    }

    private void handleComplete(BuildingQueueMgr.QueueElement? element) => this.FollowWork(buildInfo, element, UpdateData);

    /// <summary>Guides press the first button for the player.</summary>
    public void ClickBuildUpgrade() => buildingContent?.ClickFirst();

    public override void Update()
    {
        base.Update();
        buildingContent?.Update();
    }

    public override void DrawItem() => buildingContent?.Draw();

    public override void OnPop()
    {
        base.OnPop();
        buildingContent?.rect.Y = UsualContentY;
    }

    public override void OnPopOver()
    {
        buildingContent?.Clear();
        TryDestroy(buildingContent);
        buildingContent = null;
        base.OnPopOver();
    }
}

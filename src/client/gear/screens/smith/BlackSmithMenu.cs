/*
 * Runs the blacksmith's two pages: the building's details and the gear he keeps. Init copies the
 * details page and ties both pages to the title tabs. OnPush stores the building, starts on the
 * details and moves to the equipment if the parameter asks for it. Later, notifications refresh
 * the building or the gear, and OnPopOver destroys the copy.
 */
namespace Highmarch.Client;

/// <summary>The blacksmith: the building, and all gear that he keeps.</summary>
public sealed class BlackSmithMenu : ComposedMenu
{
    private const int HeadHeight = 150, Details = 0, Equipment = 1;

    public StandardBuildingContent clone_content = null!;
    public BlackSmithEquipTab equipTab = null!;

    private StandardBuildingContent? content;
    private Building.BuildingInfo? buildInfo;

    public override void Init()
    {
        base.Init();
        content ??= Copies.Of(clone_content);
        content.Init();
        equipTab.Init();
        // The order must match Details, Equipment and the tab names below.
        tabArray = [content, equipTab];
        if (titleTab == null) return;
        titleTab.indexChangedFunc = OnMenuTabChanged;
        titleTab.ToMainTabTexture();
        titleTab.toolbarStrings = [Datas.getArString("Common.Details"), Datas.getArString("Common.BlacksmithEquipTab")];
    }

    /// <summary>The building, or a <see cref="BuildingPage"/>.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var page = param as BuildingPage;
        menuHead?.rect.Height = HeadHeight;
        content?.rect.Y = HeadHeight;
        // The parameter may be the building itself or a page that holds it; with anything else the
        // building is null.
        UpdateBuildingInfo(param as Building.BuildingInfo ?? page?.Info);
        titleTab?.SelectTab(Details);
        (selectedTab, lastTab) = (Details, Details);
        // The building's sound is left out when the equipment opens first, because that tab has a
        // sound of its own in OnMenuTabChanged.
        if (page?.Tab == Equipment) titleTab?.selectedIndex = Equipment;
        else if (buildInfo != null) SoundMgr.Instance.PlayOpenBuildMenu(buildInfo.typeId);
    }

    public void UpdateBuildingInfo(Building.BuildingInfo? info)
    {
        buildInfo = info;
        menuHead?.ShowBuilding(info);
        content?.UpdateData(info);
    }

    public void OnMenuTabChanged(int index)
    {
        if (index != Equipment) return;
        SoundMgr.Instance.PlayRelativeToGear("WYX_8_Blacksmith_v01");
        equipTab.OnMenuTabChanged();
    }

    public override void handleNotification(string? type, object? body)
    {
        switch (type)
        {
            case Constant.Notice.BUILDING_PROGRESS_COMPLETE: this.FollowWork(buildInfo, body as BuildingQueueMgr.QueueElement, UpdateBuildingInfo); break;
            // Matches a message of three or more parts, with "ArmMenu" first and "pop" third. The
            // tab is refreshed directly, so the list shows the forge's changes without the
            // blacksmith's sound playing again.
            case Constant.Notice.TOP_MENU_CHANGE when body is string[] and ["ArmMenu", _, "pop", ..] && titleTab?.selectedIndex == Equipment: equipTab.OnMenuTabChanged(); break;
        }
    }

    public override void Update()
    {
        base.Update();
        if (selectedTab == Details) content?.Update();
        else equipTab.Update();
    }

    /// <summary>
    /// An open tip on the equipment tab gets the key first; if it doesn't take it, the menu does.
    /// </summary>
    public override bool OnBackButton() => selectedTab == Equipment && equipTab.TakesBackKey() || base.OnBackButton();

    public override void OnPopOver()
    {
        content?.Clear();
        TryDestroy(content);
        // Set to null so that Init makes a new copy instead of using the destroyed one.
        content = null;
        equipTab.OnClear();
        base.OnPopOver();
    }
}

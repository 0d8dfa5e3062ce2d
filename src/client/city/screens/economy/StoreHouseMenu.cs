namespace Highmarch.Client;

/// <summary>The storehouse: the building, and the treasures that surveys bring home.</summary>
public sealed class StoreHouseMenu : HeadedMenu, IEventHandler
{
    private const int HeadHeight = 150, TreasureChest = 11, TreasureItem = 12;

    public ToolBar toolBar = null!;
    public TreasureItem itemTreasure = null!;
    public ScrollList treasureList = null!;
    public Label lockIcon = null!, lockDes = null!, treasureDes = null!;
    public StandardBuildingContent clone_content = null!;

    private StandardBuildingContent? buildingContent;
    private Building.BuildingInfo? buildInfor;
    private int selectedIndex;

    public override void Init()
    {
        base.Init();
        buildingContent ??= Copies.Of(clone_content);
        buildingContent.Init();
        itemTreasure.Init();
        treasureList.Init(itemTreasure);
        treasureList.itemDelegate = this;
        (lockIcon.useTile, lockIcon.tile) = (true, TextureMgr.Instance.ElseIconSpt?.GetTile("Multi_city_Lock"));
        toolBar.Init();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        menuHead?.rect.Height = HeadHeight;
        buildingContent?.rect.Y = HeadHeight;
        var open = March.Instance.isSurveyOpen();
        lockIcon.SetVisible(!open);
        lockDes.SetVisible(!open);
        treasureDes.SetVisible(open);
        (treasureList.rect.Y, treasureList.rect.Height) = open ? (243, 720) : (285, 670);
        lockDes.txt = Datas.getArString("MessagesModal.SurveyingLevel15");
        toolBar.selectedIndex = selectedIndex = 0;
        resetTreasureList();
        frameTop?.rect = new(0, 130, 640, 52);
        UpdateData(param as Building.BuildingInfo);
        if (buildInfor != null) SoundMgr.Instance.PlayOpenBuildMenu(buildInfor.typeId);
    }

    public void UpdateData(Building.BuildingInfo? buildingInfo)
    {
        buildInfor = buildingInfo;
        buildingContent?.UpdateData(buildingInfo, true);
        if (buildingInfo == null) return;
        toolBar.toolbarStrings = [buildingInfo.buildName, Datas.getArString("Common.Treasure")];
        var shown = GameMain.GdsManager.GetGds<GDS_Building>()!.getPrestigeDataFromRealLv(buildingInfo.typeId, buildingInfo.curLevel);
        menuHead?.setTitle(buildingInfo.buildName, _Global.INT32(shown["level"]), _Global.INT32(shown["prestige"]));
    }

    public void resetTreasureList()
    {
        var items = MyItems.Instance;
        items.updateTreasureChest();
        var chests = items.GetList(TreasureChest);
        treasureDes.txt = Datas.getArString(chests.Count > 0 ? "MainChrome.TreasureTabDesc2" : "MainChrome.TreasureTabDesc");
        treasureDes.rect.Height = treasureDes.GetTxtHeight();
        treasureList.SetData(chests.Concat(items.GetList(TreasureItem)).ToArray());
        treasureList.ResetPos();
    }

    public void handleItemAction(string action, object? param) { }

    public override void handleNotification(string? type, object? body)
    {
        switch (type)
        {
            case Constant.Notice.PREVIOUS_PROGRESS_COMPLETE: buildingContent?.setWaitingFlagTrue(); break;
            case Constant.Notice.BUILDING_PROGRESS_COMPLETE: handleComplete(body as BuildingQueueMgr.QueueElement); break;
            case "updateTreasureItems": resetTreasureList(); break;
        }
    }

    private void handleComplete(BuildingQueueMgr.QueueElement? qItem)
    {
        if (qItem == null || buildInfor == null) return;
        if (qItem.level == 0 && qItem.slotId == buildInfor.slotId) close();
        else UpdateData(Building.Instance.buildingInfo(buildInfor.slotId, buildInfor.typeId));
    }

    public override void Update()
    {
        base.Update();
        if (selectedIndex == 1) treasureList.Update();
        else buildingContent?.Update();
    }

    public override void DrawTitle()
    {
        toolBar.Draw();
        selectedIndex = toolBar.selectedIndex;
    }

    public override void DrawItem()
    {
        lockIcon.Draw();
        if (selectedIndex == 0)
        {
            buildingContent?.Draw();
            return;
        }
        treasureDes.Draw();
        treasureList.Draw();
        lockDes.Draw();
    }

    public override void OnPopOver()
    {
        treasureList.Clear();
        buildingContent?.Clear();
        TryDestroy(buildingContent);
        buildingContent = null;
        base.OnPopOver();
    }
}

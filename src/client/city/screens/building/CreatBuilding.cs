namespace Highmarch.Client;

/// <summary>What may be built on an empty slot: a list, and for the chosen building what it takes and the ways to build it.</summary>
public sealed partial class CreatBuilding : HeadedMenu, IGuidedMenu
{
    private const int TutorialStep = 304, PanelY = 320;

    public ScrollList buildingList = null!;
    public CreatBuildingItem ins_buildingItem = null!;

    private readonly WaitingBuild waiting = new();
    private NavigatorController nc = new();
    private int slotId;
    /// <summary>Something stands on the slot now. A question may have lain on this screen when the order for it went out.</summary>
    private bool taken;
    private Building.BuildingInfo[] bd_list = [];

    public override void Init()
    {
        base.Init();
        nc = new() { pushedFunc = (_, _) => updateTitle(), popedFunc = (_, _) => LeaveDetail() };      // the back key pops too
        buildingList.Init(ins_buildingItem);
        InitDetail();
        nc.push(buildingList);
        waiting.Forget();
        taken = false;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        nc.pop2Root();
        ShowPlace("site");
        buildingList.rect.X = con2.rect.X = 0;
        st2_requirecon.rect.Y = PanelY;
        updateTitle();
        st2_btn_buildnow.SetVisible(MayBuy);
        UpdateData(param);
    }

    /// <summary>Offers what fits that slot; a table with "slotId" and "typeId" opens the page of a kind.</summary>
    public void UpdateData(object? param)
    {
        var wish = param as NewBuilding;
        slotId = wish?.Slot ?? _Global.INT32(param);
        bd_list = Building.Instance.getCreatBuildingList(GameMain.Instance.getCurCityId(), slotId);
        foreach (var info in bd_list) (info.callBack, info.slotId) = (gotoStandardBuilding, slotId);
        buildingList.Clear();
        buildingList.SetData(bd_list);
        buildingList.ResetPos();
        if (wish != null) gotoCreatBuilding(wish.Type);
    }

    /// <summary>The first offered building of that kind; none changes nothing.</summary>
    public void gotoCreatBuilding(int typeId)
    {
        if (Array.Find(bd_list, info => info.typeId == typeId) is { } found) gotoStandardBuilding(found);
    }

    void IGuidedMenu.ShowPage(int typeId) => gotoCreatBuilding(typeId);

    public override NavigatorController getmyNacigator() => nc;

    public override void handleNotification(string? type, object? body)
    {
        if (type == Constant.Notice.BUILDING_PROGRESS_COMPLETE && body is BuildingQueueMgr.QueueElement job)
        {
            taken |= job.slotId == slotId && job.cityId == GameMain.Instance.getCurCityId();
            if (!taken && ShowsDetail && buildingInfo != null) gotoStandardBuilding(null);
        }
        else if (type == Constant.Notice.PREVIOUS_PROGRESS_COMPLETE) setWaitingFlagTrue();
    }

    public override void Update()
    {
        base.Update();
        if (taken) close();
        nc.u_Update();
        if (ShowsDetail) st2_requirecon.Update();
    }

    public override void FixedStep()
    {
        nc.u_FixedUpdate();
        if (sc_l_saleComp.isShowSale) sc_l_saleComp.Update();
    }

    public override void DrawItem()
    {
        if (isStatus_time && buildingInfo?.otherQueueStatus is { } other) countdown.Show(st2_l_time, freeIn, other.timeRemaining);
        nc.DrawItems();
    }

    /// <summary>Closes the screen while it is in front.</summary>
    public override void close()
    {
        if (MenuMgr.Instance.ShowsOnTop(this)) MenuMgr.Instance.PopMenu("");
    }

    public override void OnPop()
    {
        base.OnPop();
        menuLeft();
        waiting.Forget();
    }

    public override void OnPopOver()
    {
        nc.pop2Root();
        buildingList.Clear();
        st2_requirecon.Clear();
        con2.ClearChild();
        base.OnPopOver();
    }

    private bool ShowsDetail => nc.topUI == con2;
    private static bool MayBuy => Player.Instance.CanBuyInstantBuildOrResearch;

    /// <summary>Goes back to the list of buildings.</summary>
    private void menuLeft()
    {
        nc.pop();
        LeaveDetail();
    }

    private void LeaveDetail()
    {
        menuHead?.leftHandler = null;
        ShowPlace("site");
        updateTitle();
    }

    private void updateTitle()
    {
        menuHead?.setTitle(ShowsDetail ? buildingInfo?.buildName ?? "" : Datas.getArString("ModalTitle.Create_Building"));
        FTEMgr.Instance?.showFTENext(TutorialStep);
    }
}

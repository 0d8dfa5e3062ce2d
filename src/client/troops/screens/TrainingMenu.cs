using System.Collections;

namespace Highmarch.Client;

/// <summary>
/// The base of the screens of barracks and walls: the building, the kinds that can be ordered, the orders, and a page that slides
/// in to order one kind.
/// </summary>
public abstract class TrainingMenu : ComposedMenu, ITrainingMenu
{
    protected const int KindsTab = 1, OrdersTab = 2;
    private const int HeadHeight = 150;

    public StandardBuildingContent clone_content = null!;
    public ScrollList trainningList = null!;
    /// <summary>The picture and the text that show while there are no orders.</summary>
    public Label trainBack = null!, trainEmpty = null!;
    public ComposedUIObj trainTab = null!;

    protected StandardBuildingContent? content { get; private set; }
    protected Building.BuildingInfo? buildingInfo { get; private set; }

    protected abstract TrainPage Page { get; }
    protected abstract TrainingRow OrderRow { get; }
    /// <summary>The orders themselves: the list follows them.</summary>
    protected abstract IList Jobs { get; }
    /// <summary>The page of the second tab, and the tab's name.</summary>
    protected abstract UIObject Kinds { get; }
    protected abstract string KindsTitle { get; }

    /// <summary>Reads counts and requirements anew.</summary>
    protected abstract void CheckKinds();

    public override void Init()
    {
        base.Init();
        trainningList.Init(OrderRow);
        trainTab.component = [trainningList, trainBack, trainEmpty];
        content ??= Copies.Of(clone_content);
        content.Init();
        tabArray = [content, Kinds, trainTab];
        Page.Init(this);
        trainEmpty.txt = Datas.getArString("Common.NoTrainning");
        if (titleTab == null) return;
        titleTab.ToMainTabTexture();
        titleTab.toolbarStrings = [Datas.getArString("Common.Details"), Datas.getArString(KindsTitle), Datas.getArString("OpenBarracks.InTraining")];
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        menuHead?.rect.Height = HeadHeight;
        content?.rect.Y = HeadHeight;
        UpdateData(param);
        ShowOrders();
        if (buildingInfo != null) SoundMgr.Instance.PlayOpenBuildMenu(buildingInfo.typeId);
    }

    /// <summary>The building may have another level, and allow more.</summary>
    public void UpdateData(object? param)
    {
        buildingInfo = param as Building.BuildingInfo;
        content?.UpdateData(buildingInfo);
        menuHead?.ShowBuilding(buildingInfo);
        ShowPlace(buildingInfo?.typeId);
        CheckKinds();
    }

    protected void ShowOrders()
    {
        trainningList.SetData(Jobs);
        trainningList.ResetPos();
    }

    /// <summary>Opens the page on which the kind can be ordered. The rows still answer while it slides in.</summary>
    public virtual void ClickTroop(BarracksBase.TroopInfo troop)
    {
        if (GetTopSubMenu() == Page) return;
        selectedTab = lastTab = titleTab?.selectedIndex ?? KindsTab;
        PushSubMenu(Page, troop);
    }

    /// <summary>An order was accepted: it can be seen in the list.</summary>
    public void SwitchToTrainList()
    {
        titleTab?.SelectTab(OrdersTab);
        ShowOrders();
    }

    public override void Update()
    {
        base.Update();
        if (GetTopSubMenu() != null || curState != State.Normal) return;
        switch (selectedTab)
        {
            case OrdersTab:
                trainningList.Update();
                var none = Jobs.Count == 0;
                trainBack.SetVisible(none);
                trainEmpty.SetVisible(none);
                break;
            case KindsTab: UpdateKinds(); break;
            default: content?.Update(); break;
        }
    }

    protected abstract void UpdateKinds();

    public override void handleNotification(string? type, object? body)
    {
        switch (type)
        {
            case Constant.Notice.PREVIOUS_PROGRESS_COMPLETE: content?.setWaitingFlagTrue(); break;
            case Constant.Notice.BUILDING_PROGRESS_COMPLETE: handleComplete(body as BuildingQueueMgr.QueueElement); break;
            case Constant.Notice.Train or Constant.Notice.CANCEL_TRAINING: CheckKinds(); break;
        }
    }

    public void handleComplete(BuildingQueueMgr.QueueElement? qItem) => this.FollowWork(buildingInfo, qItem, UpdateData);

    public override void OnPopOver()
    {
        trainningList.Clear();
        Page.Clear();
        content?.Clear();
        TryDestroy(content);
        content = null;
        base.OnPopOver();
    }
}

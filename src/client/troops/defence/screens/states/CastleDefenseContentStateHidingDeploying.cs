using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Troops are on their way to their places. Whatever the player wants now, he can only end that for gems.</summary>
public sealed class CastleDefenseContentStateHidingDeploying : CastleDefenseContentStateListing
{
    private readonly Material coverMaterial = new() { Color = new(1, 1, 1, 0.5f), Look = MaterialLook.Pie };
    private Barracks.TrainInfo? trainInfo;
    private ITexture? coverTexture;
    /// <summary>The list's place on the screen when its items were last told of it.</summary>
    private RectF listOnScreen;
    private bool haveUpdatedAmount;

    public override CastleDefenseContent.StateType GetStateType() => CastleDefenseContent.StateType.HidingDeploying;

    private SelectiveDefenseQueueItem? Deployment => SelectiveDefenseQueueMgr.Instance.First(owner.CurrentCityId);

    public override void OnEnter()
    {
        (haveUpdatedAmount, trainInfo, listOnScreen) = (false, null, default);
        base.OnEnter();
        coverMaterial.Picture = coverTexture = TextureMgr.Instance.LoadTexture("item_progress_cover", TextureType.ICON_ELSE);
        owner.TheTrainItem.rect.Y = owner.ContentTop;
        PlaceList(owner.ContentTop + owner.YOffsetForScrollView);
        PopulateScrollView([.. Deployment?.GetUnitsData() ?? []]);
    }

    protected override void Dress(TroopListItem item)
    {
        item.CoverTexture = coverTexture;
        item.CoverMaterial = coverMaterial;
        item.CoverIsVisible = true;
    }

    public override void Draw()
    {
        base.Draw();
        owner.TheTrainItem.Draw();
        var list = owner.TheScrollView;
        list.Draw();
        // The panel may still slide in with its screen.
        if (list.ScreenRect == listOnScreen) return;
        listOnScreen = list.ScreenRect;
        EachItem(item => item.ClipScreenRect = listOnScreen);
    }

    public override void Update()
    {
        base.Update();
        owner.TheScrollView.Update();
        if (Deployment is not { } deployment)
        {
            owner.GoToState(CastleDefenseContent.StateType.HidingDefense);
            return;
        }
        Follow(deployment);
        owner.TheTrainItem.Update();
    }

    private void Follow(SelectiveDefenseQueueItem deployment)
    {
        if (trainInfo == null || trainInfo.id != deployment.id || trainInfo.endTime != deployment.endTime)
        {
            trainInfo = new() { needed = deployment.needed, startTime = deployment.startTime, endTime = deployment.endTime, id = deployment.id };
            owner.TheTrainItem.progress.Init(trainInfo, 0, trainInfo.needed);
            owner.TheTrainItem.SetTrainInfo(trainInfo);
        }
        else if (trainInfo.timeRemaining == deployment.timeRemaining) return;
        trainInfo.timeRemaining = deployment.timeRemaining;
        ShowProgress(1 - (float)trainInfo.timeRemaining / Math.Max(1, trainInfo.endTime - trainInfo.startTime));
    }

    // PERF: apart from its caller, which runs in every frame and would make the callback's state each time.
    private void ShowProgress(float progress) => EachItem(item => item.Progress = progress);

    private void EachItem(Action<TroopListItem> tell) => owner.TheScrollView.forEachNewComponentObj(row =>
    {
        if (row is not TroopListItemPair pair) return;
        tell(pair.Left);
        tell(pair.Right);
    });

    /// <summary>Turns the switch back, which has moved already: nothing can be changed now.</summary>
    public override void OnHideTroopsSwitch()
    {
        owner.HideTroopsSwitch.SetOn(!owner.HideTroopsSwitch.on);
        AskPlayerToBuyInstantFinish();
    }

    public override void OnRechooseTroops() => AskPlayerToBuyInstantFinish();
    public override void OnDismissTroops() => AskPlayerToBuyInstantFinish();

    private void AskPlayerToBuyInstantFinish()
    {
        if (Deployment is not { } deployment) return;
        var (city, time) = (owner.CurrentCityId, deployment.timeRemaining);
        var price = SpeedUp.Instance.getTotalGemCost(time);
        Utility.Instance.InstantFinishEvent(time, price, Datas.getArString("SelectiveDefense.Popup"), Constant.BIType.INSTANT_DEFENSE_DEPLOYING, (_, _, _) =>
        {
            // It may have ended while the player thought about it: then nothing is to be paid.
            if (deployment.endTime > GameMain.unixtime)
                SpeedUp.Instance.useInstantSpeedUp(SpeedUp.PLAYER_ACTION_SELECTIVE_DEFENSE, price, SpeedUp.Instance.getItemListString(time), deployment.id, currentcityid: city);
        });
    }

    /// <summary>Takes over who leaves for his place, once. What the server tells besides is of the defence before.</summary>
    public override void OnSelectiveDefenseCountChanged()
    {
        if (haveUpdatedAmount) return;
        haveUpdatedAmount = true;
        base.OnSelectiveDefenseCountChanged();
    }

    public override long CalculateSelectiveDefenseAmount() => SelectiveDefenseQueueMgr.Instance.Queue().Sum(item => (long)((SelectiveDefenseQueueItem)item).TotalUnit);
}

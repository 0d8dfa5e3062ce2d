using Highmarch.Engine;

namespace Highmarch.Client;

// What the game tells the main overlay.
public sealed partial class MenuMgr
{
    private bool isAvaWaitingLabelVisible;

    /// <summary>The game begins. What opened by itself while it was loading lies over the overlay: under it, it would never end, and keep all taps from the city.</summary>
    public void PushOverlay()
    {
        PushMenu("MainChrom", null, "trans_immediate");
        Run(LayUnderAll());
    }

    private IEnumerator<Wait?> LayUnderAll()
    {
        while (state != State.Idle || !menuStack.Contains(mainChrom!)) yield return null;
        if (menuStack[0] == mainChrom) yield break;
        menuStack.Remove(mainChrom!);
        menuStack.Insert(0, mainChrom!);
        mainChrom!.SetDisabled(true);
        curMenu = Top();
        curMenu!.SetDisabled(false);
    }

    public void ClearAllianceChatInfo() => chatMenu?.ClearAllianceChatInfo();
    public void OnStartBuild(QueueItem item) => mainChrom?.AddBuildProgress(item);
    public void onResearch(QueueItem item) => mainChrom?.addBuildProgress(item);
    public void OnStartMarch(QueueItem item) => mainChrom?.addMarchProgress(item);
    public void OnAddConqueredWild(QueueItem item) => mainChrom?.AddConqueredWild(item);
    public void UpdateTrainProgress() => mainChrom?.AddTrainProgress();
    public void mainChromHideAllList() => mainChrom?.HideAllList();
    public void SetWorldBossInfoVis(bool show, object? bossInfo) => mainChrom?.SetWorldBossInfoVis(show, bossInfo);

    public void setCoordinateBar(string x, string y)
    {
        mainChrom?.coordinateBar?.setXFieldContent(x);
        mainChrom?.coordinateBar?.setYFieldContent(y);
    }

    public float getCoordinateBarHeight() => mainChrom?.CoordingBarHeight ?? 0;
    public RectF GetCoordinateBarRect() => mainChrom?.coordinateBar?.rect ?? default;
    public RectF GetCoordinateBarShowMarchLineBtnRect() => mainChrom?.coordinateBar?.showMarchLineBtn?.rect ?? default;
    public int GetTopOfferTypeOfMainChrome() => mainChrom?.topOfferType ?? 0;

    /// <summary>Shows or hides the word "Loading" over the moving world map.</summary>
    public void setWaitingLabelVisiable(bool v) => mainChrom?.moveMapLoadingLabel?.SetVisible(v);

    /// <summary>Shows or hides the word "Loading" over the war's map; the connecting menu stays away meanwhile.</summary>
    public void setAvaWaitingLabelVisiable(bool v)
    {
        if (getMenu("AvaMainChrome") is not AvaMainChrome overlay) return;
        overlay.waitingLabel?.SetVisible(v);
        isAvaWaitingLabelVisible = v;
    }

    public void PushPaymentMenu() => PushPaymentMenu(2);
    public void PushPaymentMenu(int biType) => Payment.Instance.PushPaymentMenu(biType);

    /// <summary>Troops began their training: an open barracks or wall menu shows it.</summary>
    public void OnTrain()
    {
        if (Open("BarrackMenu") is { } barracks)
        {
            MenuAccessor.BarrackMenuSwitchToTrainList(barracks);
            sendNotification(Constant.Notice.Train, null);
        }
        else if (Open("WallMenu") is { } wall)
        {
            sendNotification(Constant.Notice.Train, null);
            (wall as ITrainingMenu)?.SwitchToTrainList();
        }

        WYXMenu? Open(string name) => IsCurrent(name) ? getMenu(name) : null;
    }

    public void OnDismiss()
    {
        if (IsCurrent("BarrackMenu")) MenuAccessor.BarrackMenuOnDismissOK(getMenu("BarrackMenu")!);
    }
}

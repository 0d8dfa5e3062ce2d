namespace Highmarch.Client;

/// <summary>
/// The base of the pop-ups that make a running job shorter: its time as a bar, and the items for it. They close when the job
/// has ended, after the bar has run full when it was the player who ended it.
/// </summary>
public abstract partial class SpeedUpScreen : PopMenu, IEventHandler
{
    private const int TutorialHint = 1002, PriceStep = 60;
    /// <summary>A job that takes no longer ends before the server hears of an item for it.</summary>
    private const int LastSeconds = 3;

    public Label? separateLine1, timeTxtLabel, timeIconLabel, gemOnButton;
    public PercentBar percentBar = null!;
    public Button instantFinishBtn = null!;
    public ScrollList listView = null!;
    public SpeedUpItem speedUpItem = null!;
    public Label? l_gem_label, l_gem;

    /// <summary>The job; none when it had ended before the screen could open.</summary>
    protected QueueItem? speedUpData { get; private set; }
    /// <summary>The kind of the job, as the speed-up service names it.</summary>
    protected int typeId { get; private set; }
    protected List<SpeedUpRow> data { get; private set; } = [];

    private readonly Countdown countdown = new();
    private long onMinAgo;
    private bool isCloseAfterAnimationFinish, leaving, wasUnderWay;

    /// <summary>Full seconds of a job, however much shorter it has become since.</summary>
    public static int getDuration(QueueItem q) => JobDurations.Of(q);

    /// <summary>The kind of a job, by which prices and requests differ.</summary>
    protected abstract int KindOf(QueueItem job);
    /// <summary>Lists the items for the job.</summary>
    protected abstract void Offer();
    /// <summary>Whether a row whose last item was used goes away.</summary>
    protected abstract bool Vanishes(int itemId);
    protected internal virtual int PriceFor(long seconds) => SpeedUp.Instance.getTotalGemCost(seconds);

    protected bool Animates => percentBar.getCurBarState() != PercentBarState.STOP;
    /// <summary>Whether items can be used: not while the bar shows the last order, nor once the job is over.</summary>
    private bool TakesOrders => !Animates && !isCloseAfterAnimationFinish && !leaving;
    protected internal long getTimeLeft() => (speedUpData?.endTime ?? 0) - GameMain.unixtime;

    public override void Init()
    {
        base.Init();
        listView.Init(speedUpItem);
        listView.itemDelegate = this;
        title?.txt = Datas.getArString("Common.Speedup");
        separateLine1?.setBackground("between line", TextureType.DECORATION);
        l_gem_label?.txt = Datas.getArString("Common.Gems");
        if (l_gem_label != null) l_gem?.rect.X = l_gem_label.rect.X + l_gem_label.GetWidth() + 8;
        isCloseAfterAnimationFinish = leaving = false;
        btnClose?.OnClick = OnCloseClick;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        speedUpData = param as QueueItem;
        if (speedUpData is not { } job) return;
        typeId = KindOf(job);
        wasUnderWay = job is MarchVO { marchStatus: Constant.MarchStatus.OUTBOUND };
        onMinAgo = job.timeRemaining;
        Shop.Instance.ShowOffers(Offer);
        var duration = getDuration(job);
        percentBar.Init(duration - job.timeRemaining, duration, true);
        checkAllianceHelp();
        ShowGems();
    }

    public override void Update()
    {
        base.Update();
        if (speedUpData is not { } job)
        {
            Leave();
            return;
        }
        listView.Update();
        var left = Math.Max(0, getTimeLeft());
        countdown.Show(timeTxtLabel, "", left);
        if (left > 0 && job.endTime > 0)
        {
            percentBar.update(getDuration(job) - left);
            if (onMinAgo - left > PriceStep) ShowPrice(onMinAgo = left);
            if (job is WildernessVO { tileStatus: 1 })
            {
                Leave();
                MenuMgr.Instance.sendNotification(Constant.Notice.SPEED_WILDER_OK, job.id);
            }
        }
        else if (!isCloseAfterAnimationFinish && !Animates) Leave();
        // An army is there: its time now is that of its stay, which nothing shortens.
        if (wasUnderWay && job is MarchVO { marchStatus: Constant.MarchStatus.DEFENDING }) Leave();
        if (isCloseAfterAnimationFinish && !Animates) Leave();
        percentBar.Update();
        if (MenuMgr.Instance.getMenu("ChatMenu") is ChatMenu chat && chat.whetherGetChat(false)) chat.getChat(true);
        if (job.helpNeedCheck) checkAllianceHelp();
    }

    /// <summary>Writes the price on the button that ends the job at once.</summary>
    protected void ShowPrice(long seconds) =>
        instantFinishBtn.txt = _Global.NumFormat(PriceFor(seconds)) + " " + Datas.getArString("SpeedUp.BuyInstantFinish");

    protected void OfferInstantFinish(Action click)
    {
        instantFinishBtn.SetVisible(true);
        ShowPrice(speedUpData!.timeRemaining);
        instantFinishBtn.OnClick = () =>
        {
            if (TakesOrders && getTimeLeft() > 0) click();
        };
    }

    /// <summary>Fills the list with these items, in their order.</summary>
    protected void List(IEnumerable<int> items)
    {
        data = [.. items.Select(item => new SpeedUpRow(typeId, item, speedUpData!))];
        ShowRows();
    }

    private void ShowRows()
    {
        listView.SetData(data);
        listView.ResetPos();
        foreach (var row in listView.GetItemLists()) row.btnSelect?.ComesUnderTheHand();
    }

    public override void handleNotification(string? type, object? body)
    {
        if (speedUpData == null) return;
        switch (type)
        {
            case "alliance_help_arrived": checkAllianceHelp(); break;
            case "gems_updated": ShowGems(); break;
            case "speedup_items_updated": UpdateItems(); break;
        }
    }

    /// <summary>Shows the list anew after an item or gems have changed the job.</summary>
    private void UpdateItems()
    {
        if (data.Exists(IsUsedUp))
        {
            data = data.FindAll(row => !IsUsedUp(row));
            ShowRows();
        }
        var left = getTimeLeft();
        if (speedUpData!.endTime < 1 || left < 1)
        {
            isCloseAfterAnimationFinish = true;
            percentBar.updateWithCompleteAnimation();
        }
        else percentBar.updateWithAnimation(getDuration(speedUpData) - left);

        bool IsUsedUp(SpeedUpRow row) => Vanishes(row.itemId) && MyItems.Instance.countForItem(row.itemId) == 0;
    }

    /// <summary>Rows take clicks only while the bar stands still.</summary>
    public void handleItemAction(string action, object? param)
    {
        if (action == SpeedUpItem.Use) SpeedUp.Instance.CanClickSpeedUpItem = TakesOrders && getTimeLeft() > LastSeconds;
    }

    public override void DrawItem()
    {
        separateLine1?.Draw();
        listView.Draw();
        percentBar.Draw();
        timeIconLabel?.Draw();
        timeTxtLabel?.Draw();
        l_gem?.Draw();
        l_gem_label?.Draw();
    }

    public override void OnPop()
    {
        base.OnPop();
        FTEMgr.Instance?.hideFTE(TutorialHint);
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        listView.Clear();
    }

    private void OnCloseClick() => MenuMgr.Instance.PopMenu(menuName);

    private void Leave()
    {
        if (!leaving) OnCloseClick();
        leaving = true;
    }

    private void ShowGems() => l_gem?.txt = _Global.NumFormat(Payment.Instance.DisplayGems);
}

namespace Highmarch.Client;

/// <summary>The base of rows that show an order of troops or defences: how long it takes while it waits, and how far it is then.</summary>
public abstract class TrainingRow : ListItem
{
    /// <summary>The row's background, behind all its other parts.</summary>
    public Label? back;
    public Label? trainTime, leftTime, owned, seperateLine;
    /// <summary>The label that tells that other orders come first.</summary>
    public Label? wait;
    public Button? btnCancel;
    public ProgressBar progress = null!;

    private readonly Countdown countdown = new();

    public Barracks.TrainInfo? troopInfo { get; protected set; }

    /// <summary>Whether other orders of the chain come first.</summary>
    public bool bWait => troopInfo is { } job && GameMain.unixtime < job.startTime;

    protected bool Runs => troopInfo != null && !bWait;

    public override void Init()
    {
        base.Init();
        useGroupDraw = false;
        btnCancel?.txt = Datas.getArString("Common.Cancel");
        btnCancel?.OnClickWithParam = param =>
        {
            if (Payment.IsMeant) CancelTrain(param);         // half of the goods would be lost
        };
        if (btnSelect != null)
        {
            btnSelect.txt = Datas.getArString("Common.Speedup");
            btnSelect.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture("button_60_green_normalnew", TextureType.BUTTON);
            btnSelect.mystyle.Active.Background = TextureMgr.Instance.LoadTexture("button_60_green_downnew", TextureType.BUTTON);
            btnSelect.mystyle.Border = default;
            btnSelect.OnClickWithParam = SpeedUp;
        }
        seperateLine?.setBackground("between line_list_small", TextureType.DECORATION);
        progress.setBackground("progress_bar_bottom", TextureType.DECORATION);
        wait?.txt = Datas.getArString("OpenBarracks.TroopsWaitTraining");
    }

    public override void SetRowData(object? data)
    {
        if (data is not Barracks.TrainInfo job) return;
        SetTrainInfo(job);
        title?.SetFont(FontSize.Font_20, FontType.TREBUC);
        title?.txt = job.itemName;
        owned?.txt = $"{Datas.getArString("Common.Train")}: {_Global.NumFormat(job.quant)}";
        btnCancel?.SetVisible(job.canCancel);
        btnCancel?.IsAbout(job);
        var duration = _Global.timeFormatStr(job.needed);
        trainTime?.txt = duration;
        description?.txt = duration;
        if (icon != null) (icon.useTile, icon.tile) = (true, TextureMgr.Instance.UnitSpt.GetTile("ui_" + _Global.ToString(job.itemType)));
        progress.Init(job, 0, job.needed);
    }

    /// <summary>Sets the job that the row follows. Screens that show jobs of their own in this row set its texts themselves.</summary>
    public void SetTrainInfo(Barracks.TrainInfo? info)
    {
        troopInfo = info;
        countdown.Forget();
    }

    public override void Update()
    {
        if (!Runs) return;
        countdown.Show(leftTime, "", troopInfo!.timeRemaining);
        progress.SetCurValue(troopInfo.needed - troopInfo.timeRemaining);
    }

    /// <summary>What a running job shows behind its bar.</summary>
    protected virtual void DrawBehind() { }

    public override void DrawItem()
    {
        if (troopInfo == null) return;
        back?.Draw();
        if (bWait)
        {
            (trainTime ?? description)?.Draw();
            wait?.Draw();
        }
        else
        {
            DrawBehind();
            btnSelect?.Draw();
            progress.Draw();
            leftTime?.Draw();
        }
        title?.Draw();
        icon?.Draw();
        owned?.Draw();
        btnCancel?.Draw();
        seperateLine?.Draw();
    }

    protected abstract void CancelTrain(object? param);

    protected static void Cancelled() => MenuMgr.Instance.sendNotification(Constant.Notice.CANCEL_TRAINING, null);

    private void SpeedUp(object? param)
    {
        if (troopInfo != null) MenuMgr.Instance.PushMenu("SpeedUpMenu", troopInfo, "trans_zoomComp");
    }
}

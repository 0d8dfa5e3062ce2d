namespace Highmarch.Client;

/// <summary>A training. Technology and an item make more troops of those that are trained; the item can be used from here.</summary>
public sealed class TrainItem : TrainingRow
{
    private const int Gap = 10;
    private const float CountX = 430;

    /// <summary>The label that tells how many times as many troops come out.</summary>
    public Label? l_ratio;
    public Label? l_progressShine, ratioBackground1, ratioBackground2;
    /// <summary>The button that offers to double the troops.</summary>
    public Button? ratioBtn;
    public Label? ratioIcon;

    private bool offers;

    public override void Init()
    {
        base.Init();
        ratioBackground1?.setBackground("Orange_AndDown_gradient", TextureType.DECORATION);
        ratioBackground2?.setBackground("Brown_Gradients", TextureType.DECORATION);
        l_progressShine?.setBackground("Progress_Glow", TextureType.DECORATION);
        ratioBtn?.OnClick = MoveCityDialog;
        ShowMore(false);
        Offer(false);
    }

    public override void SetRowData(object? data)
    {
        base.SetRowData(data);
        if (troopInfo is not { } job) return;
        var more = job.realRatio > 0;
        ShowMore(more);
        l_ratio?.txt = more ? "x" + _Global.ToString(job.realRatio) : "";
        title?.SetNormalTxtColor(more ? FontColor.Button_White : FontColor.Title);
        progress.thumb.setBackground(more ? "payment_Progressbar_Orange" : "progress_bar2_rate", TextureType.DECORATION);
        if (owned != null)
        {
            owned.rect.X = more && l_ratio != null ? l_ratio.rect.X - Gap - owned.rect.Width : CountX;
            owned.image = job.ratio > 0 ? TextureMgr.Instance.LoadTexture("buff_i2501", TextureType.ICON) : null;
        }
        offers = job.ratio <= 0;
        Offer(offers && Runs);
    }

    private void ShowMore(bool more)
    {
        foreach (var part in (Label?[])[ratioBackground1, ratioBackground2, l_progressShine]) part?.SetVisible(more);
    }

    private void Offer(bool shown)
    {
        ratioBtn?.SetVisible(shown);
        ratioIcon?.SetVisible(shown);
    }

    public override void Update()
    {
        base.Update();
        Offer(offers && Runs);
    }

    protected override void DrawBehind()
    {
        ratioBackground1?.Draw();
        ratioBackground2?.Draw();
        l_ratio?.Draw();
        l_progressShine?.Draw();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        if (troopInfo == null) return;
        ratioBtn?.Draw();
        ratioIcon?.Draw();
    }

    protected override void CancelTrain(object? param)
    {
        if (troopInfo is { } job)
            Barracks.Instance.removeTraining(job.id, job.cityId, job.itemType, job.quant, job.endTime, job.startTime, job.needed, Cancelled);
    }

    /// <summary>The item doubles the training that runs. It is not wasted on the next one, when this has ended while the player thought about it.</summary>
    private void MoveCityDialog()
    {
        var asked = troopInfo;
        MenuMgr.Instance.Ask(new(Datas.getArString("ConscriptHotKey.Confirm"), () =>
        {
            if (asked?.endTime > GameMain.unixtime) MyItems.Instance.Use(Constant.ItemId.DrillSergeant);
            else ErrorMgr.Instance.PushError("", Datas.getArString("Error.err_" + Text(Constant.ErrorCode.Over)));
        })
        {
            Item = (Constant.ItemId.DrillSergeant, 1), Shape = new(450, 80),
        });
    }
}

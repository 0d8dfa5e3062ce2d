using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A line of the academy: what its next level takes, and the ways to it.</summary>
public sealed partial class TechnologyContent : UIObject
{
    public const string ACTION_RESEARCH = "research", ACTION_RESEARCH_PREVIOUS = "previous_research", ACTION_CANCEL = "cancel",
        ACTION_SPEEDUP = "speed_up", ACTION_INSTANT = "Instant";

    private const int RequirementsY = 255, LargeBack = 62;

    public Button btn_back = null!, btn_research = null!, btn_cancel = null!, btn_speedup = null!, btn_instantResearch = null!;
    public Label l_title = null!, l_icon = null!, l_description = null!, l_bg = null!;
    /// <summary>The pictures behind the ways to the next level.</summary>
    public Label l_band = null!, l_emblem = null!;
    /// <summary>To begin a study, to make the running one faster, why there is none, and gems in place of resources.</summary>
    public SubContainer status_con1 = null!, status_con2 = null!, status_con3 = null!, status_con4 = null!;
    public Label l_cm_time = null!, l_up_status = null!, l_up_time = null!, l_price = null!, l_notmet = null!, l_instanttip = null!;
    public SaleComponent sc_l_saleComp = null!;
    public RequireContent clone_requirecon = null!;

    /// <summary>Called to go back to the list of studies.</summary>
    public Action? f_click_callBack;

    private readonly PaidStart<int> waiting = new();
    private readonly Countdown countdown = new();
    private RequireContent? requirecon;
    private SubContainer? cur_statuc_con;
    private TechVO? tvo;

    private static Research Academy => Research.Instance;

    /// <summary>The study of the current city. One that has ended stays in its queue for a moment.</summary>
    private static Research.ResearchQueueElement? Running =>
        Academy.getItemAtQueue(0, GameMain.Instance.getCurCityId()) is Research.ResearchQueueElement { timeRemaining: > 0 } job ? job : null;

    public override void Init()
    {
        base.Init();
        uiName = "TECHNOLOGYCONTENT";
        requirecon ??= Copies.Of(clone_requirecon);
        requirecon.Init();
        requirecon.rect.Y = RequirementsY;
        sc_l_saleComp.Init();
        Fill(status_con1, btn_research, btn_instantResearch, l_cm_time, l_price, sc_l_saleComp);
        Fill(status_con2, btn_speedup, btn_cancel, l_up_status, l_up_time);
        Fill(status_con3, l_notmet);
        Fill(status_con4, btn_instantResearch, l_price, sc_l_saleComp, l_instanttip);
        Offer(btn_research, ACTION_RESEARCH, "Common.Research");
        Offer(btn_speedup, ACTION_SPEEDUP, "Common.Speedup");
        Offer(btn_cancel, ACTION_CANCEL, "Common.Cancel");
        Offer(btn_instantResearch, ACTION_INSTANT, "OpenAcademy.InstantResearch");
        btn_cancel.SetVisible(false);
        l_icon.useTile = true;
        btn_back.OnClick = onClick;
        BackButton.Fit(btn_back, LargeBack);
        Leave();
    }

    private static void Fill(SubContainer panel, params UIObject[] parts)
    {
        panel.ClearChild();
        foreach (var part in parts) panel.addChild(part);
    }

    private void Offer(Button button, string action, string text)
    {
        (button.clickParam, button.OnClickWithParam) = (action, buttonHandler);
        button.txt = Datas.getArString(text);
    }

    /// <summary>The running study was paid for: when it was from here, the shown line begins as soon as the city is free.</summary>
    public void setWaitingFlagTrue() => waiting.Paid();

    /// <summary>Whoever leaves a line no longer waits for it.</summary>
    public void Leave() => waiting.Forget();

    public void onClick() => f_click_callBack?.Invoke();

    public void buttonHandler(object? param)
    {
        if (tvo is not { } row) return;
        switch (param as string)
        {
            case ACTION_RESEARCH: Academy.upgrade(row.tid, row.level + 1); break;
            case ACTION_INSTANT: Academy.instantResearch(row.tid, row.level + 1, playEndSound, ResourceGems(row)); break;
            case ACTION_SPEEDUP when Running is { } job: MenuMgr.Instance.PushMenu("SpeedUpMenu", job, "trans_zoomComp"); break;
            case ACTION_RESEARCH_PREVIOUS when Running is { } job:
                waiting.Ask(row.tid);
                Utility.Instance.instantFinishPreQueue(job, SpeedUp.Instance.getTotalGemCost(job.timeRemaining), SpeedUp.PLAYER_ACTION_RESEARCH);
                break;
        }
    }

    public void playEndSound() => EndSound.Follow(this);

    public void Clear()
    {
        Leave();
        requirecon?.Clear();
        TryDestroy(requirecon);
        requirecon = null;
    }

    public void ClearScrollListOfRequireCon() => requirecon?.Clear();

    public override void Update() => requirecon?.Update();

    public override void FixedStep()
    {
        if (sc_l_saleComp.isShowSale) sc_l_saleComp.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        if (tvo?.queueStatus is { } own) countdown.Show(l_up_time, Datas.getArString("Common.TimeRemining"), own.timeRemaining);
        else if (Running is { } other) countdown.Show(l_cm_time, Datas.getArString("ModalBuild.AvailableTime"), other.timeRemaining);
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        l_bg.Draw();
        btn_back.Draw();
        l_title.Draw();
        l_icon.Draw();
        l_description.Draw();
        l_band.Draw();
        l_emblem.Draw();
        cur_statuc_con?.Draw();
        requirecon?.Draw();
        gui.EndGroup();
    }
}

/*
 * Lets the player mark an account, then keep it for good or enter its world first. A row reports a
 * tap to handleItemAction, which moves the mark, and Refresh derives buttons, tip and gems from
 * the mark and the saved choice. Choosing leads through ServerMergeConfirmMenu to the manager,
 * whose SaveServerOK notification brings control back to Refresh. The merge detail and its
 * accounts are the manager's own objects, shared with the rows and the confirm menu, so a mark set
 * here is seen by all of them.
 */
namespace Highmarch.Client;

/// <summary>Worlds become one: the player says which of his rulers lives on, or visits them first.</summary>
public sealed class ServerMergeMenu : PopMenu, IEventHandler
{
    private const string Zoom = "trans_zoomComp";

    public Label l_Desc = null!, l_StartTime = null!, l_Target = null!, l_ReturnGems = null!, l_Tip = null!;
    public Label? l_Bg, l_Line, l_TitleBack, l_Flower;
    public Button btn_Help = null!, btn_Enter = null!, btn_Choose = null!, btn_Reset = null!;
    public ScrollList scroll_MergeServer = null!;
    public MyServerItem item = null!;

    private ServerMergeDetail? m_ServerMergeDetail;
    /// <summary>
    /// The account whose bSelected is set, or null. Both are changed together in handleItemAction,
    /// so that no more than one account is marked.
    /// </summary>
    private FromServerDetail? m_SelectedItemData;

    public override void Init()
    {
        base.Init();
        l_TitleBack?.setBackground("level_up_bg", TextureType.DECORATION);
        l_Line?.setBackground("between line", TextureType.DECORATION);
        foreach (var (part, key) in ((SimpleUIObj?, string)[])[
            (title, "MergeServer.Title"), (l_Desc, "MergeServer.Desc"), (btn_Enter, "MergeServer.EnterBtn"),
            (btn_Choose, "Common.Choose"), (btn_Reset, "MergeServer.ResetBtn"), (l_Tip, "MergeServer.Tip")])
            part?.txt = Datas.getArString(key);
        // These states hold until Refresh runs, which OnPush leaves out when no merge concerns the
        // player.
        btn_Enter.EnableBlueButton(false);
        btn_Choose.EnableBlueButton(false);
        btn_Reset.changeToRedNew();
        btn_Reset.SetVisible(false);
        l_Tip.SetVisible(false);
        scroll_MergeServer.Init(item);
        scroll_MergeServer.itemDelegate = this;
        btn_Help.OnClick = () => MenuMgr.Instance.PushMenu("ServerMergeHelpMenu", null, Zoom);
        btn_Enter.OnClick = OnEnter;
        btn_Choose.OnClick = () =>
        {
            if (m_SelectedItemData != null) MenuMgr.Instance.PushMenu("ServerMergeConfirmMenu", m_SelectedItemData, Zoom);
        };
        // World 0 takes the saved choice back; the answer then makes Refresh show the other two
        // buttons again.
        btn_Reset.OnClick = () => MergeServerManager.Instance.RequestChoice(0);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // An earlier opening may have left the button disabled, and without a merge Refresh isn't
        // there to enable it.
        btnClose?.SetDisabled(false);
        m_ServerMergeDetail = MergeServerManager.Instance.MyServerMergeDetail;
        // The mark lives in the account, not in the menu, so one that was set before the menu
        // closed is found again here.
        m_SelectedItemData = m_ServerMergeDetail?.MyDetailServerList.Find(account => account.bSelected);
        scroll_MergeServer.SetData(m_ServerMergeDetail?.MyDetailServerList ?? []);
        scroll_MergeServer.ResetPos();
        if (m_ServerMergeDetail is not { } merge) return;
        l_Target.txt = Datas.GetFormattedString("MergeServer.Notice", merge.TargetServerName);
        Refresh(merge);
    }

    protected override void OnSecond()
    {
        if (m_ServerMergeDetail is not { } merge) return;
        var left = merge.StartTime - GameMain.unixtime;
        // With one second left the countdown still shows; from the start time on, when left is 0
        // or less, the second text takes its place.
        l_StartTime.txt = left < 1 ? Datas.getArString("MergeServer.Countdown2") : Datas.GetFormattedString("MergeServer.Countdown", _Global.timeFormatStr(left));
        l_StartTime.SetNormalTxtColor(left < Day ? FontColor.Red : FontColor.New_Title_Yellow);
    }

    private void Refresh(ServerMergeDetail merge)
    {
        // A saved choice leaves Reset alone; otherwise Choose and Enter are shown, both disabled
        // until an account is marked. Enter also stays disabled for the world in which the player
        // already is.
        var (isSaved, marked) = (merge.LastChoiceServerId != 0, merge.GetSelectServerId());
        btn_Reset.SetVisible(isSaved);
        btn_Choose.SetVisible(!isSaved);
        btn_Enter.SetVisible(!isSaved);
        btn_Choose.EnableBlueButton(marked != 0);
        btn_Enter.EnableBlueButton(marked != 0 && marked != Datas.Instance.worldid());
        // With nothing to choose from he could never leave.
        var mustChoose = !isSaved && merge.MyDetailServerList.Count > 0 && GameMain.Instance.isForceServerMerge() == 1;
        // OnBackButton reads this same state, so it blocks the back key as well.
        btnClose?.SetDisabled(mustChoose);
        l_Tip.SetVisible(mustChoose);
        l_ReturnGems.txt = Datas.GetFormattedString("MergeServer.RestoreGem", _Global.NumFormat(merge.GetTotalReturnGems()));
        // With nothing marked or saved the sum would take in all accounts, as though none were
        // kept, so it is hidden.
        l_ReturnGems.SetVisible(isSaved || marked != 0);
    }

    public void handleItemAction(string action, object? detail)
    {
        if (action != Constant.Action.SERVERMERGE_ITEM_SELECT || detail is not FromServerDetail account || m_ServerMergeDetail is not { } merge) return;
        // The old mark goes before the new one is set. In the other order, an account reported
        // twice in a row would end up unmarked.
        m_SelectedItemData?.bSelected = false;
        (m_SelectedItemData, account.bSelected) = (account, true);
        Refresh(merge);
    }

    public override void handleNotification(string? type, object? body)
    {
        // The manager writes the new choice into this same detail before it notifies, so Refresh
        // already reads the saved value.
        if (type == Constant.MergeServer.SaveServerOK && m_ServerMergeDetail is { } merge) Refresh(merge);
    }

    private void OnEnter()
    {
        if (m_SelectedItemData is not { } account) return;
        // Entering a world is no choice to keep it, so the mark is taken off before the request
        // goes out.
        account.bSelected = false;
        VeskNet.signup(account.serverId, _ =>
        {
            // Set when the signup has been answered and before the restart, so that the game comes
            // up in the entered world.
            Datas.Instance.setWorldid(account.serverId);
            GameMain.Instance.restartGame();
        }, null);
    }

    /// <summary>Lets the back key close no more than the button does.</summary>
    public override bool OnBackButton() => btnClose is { disabled: true };

    public override void Update()
    {
        base.Update();
        scroll_MergeServer.Update();
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject?>)[
            l_Bg, l_Desc, btn_Help, l_StartTime, l_Target, l_Line, scroll_MergeServer, l_ReturnGems, btn_Choose, btn_Enter, btn_Reset, l_Tip])
            part?.Draw();
    }

    /// <summary>
    /// Left empty because DrawLastItem paints the title, after its backing and the flower; drawn
    /// here as well, it would appear twice.
    /// </summary>
    public override void DrawTitle() { }

    public override void DrawLastItem()
    {
        l_TitleBack?.Draw();
        l_Flower?.Draw();
        title?.Draw();
    }

    public override void OnPopOver()
    {
        scroll_MergeServer.Clear();
        base.OnPopOver();
    }
}

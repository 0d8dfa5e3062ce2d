/*
 * Runs a chat screen with tabs: the tab bar picks the list that Current gives, and writing,
 * placing and drawing follow it. Init has to run first, as it builds the lists and sets IsReady,
 * without which no news is asked for and no notification handled; OnPush then resets the pace and
 * picks a tab for each opening. In each frame Update lets the pace decide when a waiting line
 * flows in and when getChat is called. Derived classes supply the list in front, the flow and the
 * asking, while unsent text is kept for each group of listeners.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What the realm's chat and that of the alliances' war have in common: a tab for each channel, the realm's notices above it, and a field for writing below.</summary>
public abstract partial class ChannelChat : WYXMenu
{
    public const int SheetGlobal = 0, SheetAlliance = 1, SheetPrivate = 2;

    private const float FramesTop = 190, NoticeHeight = 78;

    private static readonly Dictionary<string, int> tabNameToIndex = new() { ["normal"] = SheetGlobal, ["alliance"] = SheetAlliance, ["private"] = SheetPrivate };

    public MenuHead? clone_headMenu;
    [Live] public MenuHead? g_headMenu { get; private set; }
    public ToolBar g_toolBar = null!;
    public NotifyBug[] notifyBugs = [];
    public ScrollView globalScrollView = null!, allianceScrollView = null!;
    public MessageBalloon tempItem = null!;
    public InputBox g_messageTxt = null!;
    public NoticeBar noticeBar = null!;
    public Button g_buttonSend = null!;
    public Label inputImply = null!, g_bgBottom = null!, allianceAlert = null!;

    private protected readonly ChatPace pace = new();
    private protected ChatList global = null!, members = null!;
    /// <summary>A platform's own bar covers the input, and the list gives way to its keyboard.</summary>
    private protected AndroidChat androidChat = new();

    private protected bool IsReady { get; private set; }
    private protected static bool IsInAlliance => Alliance.Instance.MyAllianceId() > 0;

    /// <summary>The list in front; none for who is in no alliance.</summary>
    private protected abstract ChatList? Current { get; }
    private protected virtual bool CanWrite => Current != null;

    public override void Init()
    {
        base.Init();
        if (clone_headMenu != null && g_headMenu is not { Alive: true }) g_headMenu = clone_headMenu.Object.Copy(Object).Get<MenuHead>();
        g_headMenu?.Init();
        g_headMenu?.SetVisible(true);
        foreach (var part in (UIObject[])[globalScrollView, allianceScrollView, g_toolBar, g_messageTxt, noticeBar]) part.Init();
        (global, members) = (new(globalScrollView), new(allianceScrollView));
        g_messageTxt.Sender = g_buttonSend;
        g_messageTxt.ActiveClick = () => g_messageTxt.SetInputBoxMaxChars(Constant.ChatMaxLength);
        g_toolBar.indexChangedFunc = _ => ChooseTab();
        g_buttonSend.txt = T("Common.Send_button");
        androidChat = new()
        {
            sendChat = SendChat, allianceRequestPop = Hide, CanShowPlus = () => false, CanShowBar = top => top == menuName && CanWrite,
            GetViewY = () => Current?.View.rect.Y ?? FramesTop,
            GetViewHeight = () => g_bgBottom.rect.Y - (Current?.View.rect.Y ?? FramesTop),
            SetChatHistoryHeight = SetChatHistoryHeight,
        };
        foreach (var badge in notifyBugs) badge.SetCnt(0);
        // Set last, as whetherGetChat and handleNotification use what is built above.
        IsReady = true;
    }

    private void SetChatHistoryHeight(float height)
    {
        if (Current is not { View: var view }) return;
        view.rect.Height = height;
        view.AutoLayout();
        view.MoveToBottom();
    }

    /// <summary>Takes a <see cref="ChatVisit"/>, or nothing.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        bgMiddleBodyPic = BackgroundTile("ui_paper_bottomSystem");
        bgStartY = 85;
        g_headMenu?.setTitle(T("ModalTitle.Chat"));
        CheckChatLimitStatus();
        pace.Reset();
        // Opening counts as having said something: for 30 seconds news is due once more than 5
        // seconds have passed since the last answer, afterwards only after more than 20.
        pace.LastSent = GameMain.unixtime;
        var visit = param as ChatVisit;
        // An unknown name, or a tab that this bar does not have, leaves the tab as it was:
        // "private" is 2 and fails with two tabs. ChooseTab runs in either case, so that the list
        // is placed and the badge cleared.
        if (tabNameToIndex.TryGetValue(visit?.Tab ?? "", out var tab) && tab < g_toolBar.toolbarStrings.Length) g_toolBar.SelectTab(tab);
        ChooseTab();
        // Comes after ChooseTab, since Bring puts a half-written line aside for the listeners that
        // KeepBegun has just set.
        if (visit?.Report is { } report) Share(report);
    }

    public override void OnPop()
    {
        base.OnPop();
        pace.Reset();
        g_messageTxt.Done();
        TrimPreview();
    }

    private protected virtual void ChooseTab()
    {
        g_messageTxt.Done();
        ShowTab();
        androidChat.OnIndexChanged();
    }

    /// <summary>Shows a tab: another one was chosen, or what the player may do there has changed.</summary>
    private protected virtual void ShowTab()
    {
        // Swaps the field's text only when the listeners have changed, so ShowTab may be called
        // again for the same tab.
        KeepBegun();
        allianceAlert.txt = T(Current == null ? "Common.NoAlliance" : "Chat.NothingSaid");
        if (g_toolBar.selectedIndex < notifyBugs.Length) notifyBugs[g_toolBar.selectedIndex].SetCnt(0);
        foreach (var part in (UIObject[])[g_messageTxt, g_buttonSend, g_bgBottom]) part.SetVisible(CanWrite);
        Place();
    }

    /// <summary>The list fills what notice, tabs and input leave free.</summary>
    private protected void Place()
    {
        // The list begins at 190, or at 190 + 78 = 268 under a visible notice, unless PlaceAbove
        // moves it. That is called even without a list, so that what stands there gets its place.
        var top = PlaceAbove(FramesTop + (noticeBar.visible ? NoticeHeight : 0));
        if (Current is not { View: var view }) return;
        // Read before the size changes: who was at the end stays at the end, and who has scrolled
        // up is not pulled down.
        var follows = !view.More.Behind;
        view.rect = new(view.rect.X, top, view.rect.Width, g_bgBottom.rect.Y - top);
        view.AutoLayout();
        if (follows) view.MoveToBottom();
    }

    /// <summary>Gives a place to what stands between the notice and the list, and tells where that begins.</summary>
    private protected virtual float PlaceAbove(float top) => top;

    public override void Update()
    {
        g_headMenu?.Update();
        g_toolBar.Update();
        var current = Current;
        current?.View.Update();
        // Step comes before whetherGetChat, which reads the touch state that it sets: while the
        // list is being moved no line flows in, and one question at most goes out.
        if (pace.Step(current?.View.IsMoved() == true)) FlowIn();
        if (whetherGetChat(true)) getChat(false);
        if (noticeBar.Follow()) Place();
        inputImply.SetVisible(CanWrite && !g_messageTxt.OnFocus && g_messageTxt.GetText() == "");
    }

    /// <summary>Moves one waiting line into the list in front.</summary>
    private protected abstract void FlowIn();

    /// <summary>
    /// Not a mere question: a true answer is noted in the pace as asked, and holds back further
    /// ones while the list is touched. Call getChat right after it.
    /// </summary>
    public bool whetherGetChat(bool inChatMenu) => IsReady && pace.IsDue(inChatMenu);

    /// <summary>Asks for news.</summary>
    public abstract void getChat(bool isOut);

    /// <summary>The player is done with writing.</summary>
    public void Return() => g_messageTxt.Done();
    public void Hide() => g_messageTxt.Done();
    /// <summary>Does nothing: no keyboard covers the input here.</summary>
    public void setMoveSpeed(float keyboardHeight) { }

    public override void handleNotification(string? type, object? body)
    {
        if (!IsReady) return;
        androidChat.handleNotification(type, body);
        switch (type)
        {
            case Constant.Notice.BUILDING_PROGRESS_COMPLETE: Toast("ToastMsg.Building_Completed"); break;
            case Constant.Notice.RESEARCH_COMPLETE: Toast("ToastMsg.Research_Completed"); break;
            case Constant.Notice.TRAIN_COMPLETED: Toast("ToastMsg.Train_Completed"); break;
            case Constant.Notice.MARCH_ITEM_REMOVED when body is MarchVO { marchStatus: Constant.MarchStatus.WAITING_FOR_REPORT }: Toast("ToastMsg.March_Arrived"); break;
            // Current and CanWrite may have changed with the alliance. It is ShowTab and not
            // ChooseTab, so that writing is not broken off.
            case Constant.Notice.ALLIANCE_INFO_LOADED: ShowTab(); break;
        }
    }

    private protected static void Toast(string key) => MenuMgr.Instance.PushMessage(T(key));

    public override void DrawBackground()
    {
        if (!IsPaint()) return;
        DrawMiddleBg();
        if (frameTop == null) return;
        frameTop.rect = frameTop.rect with { X = 0, Y = g_toolBar.rect.Bottom - 10 };
        frameTop.Draw();
    }

    public override void DrawTitle() => g_headMenu?.Draw();

    public override void DrawItem()
    {
        g_toolBar.Draw();
        DrawBadges(notifyBugs, g_toolBar);
        DrawChannel();
        foreach (var part in (ReadOnlySpan<UIObject>)[noticeBar, g_bgBottom, g_messageTxt, inputImply, g_buttonSend]) part.Draw();
    }

    private protected virtual void DrawChannel()
    {
        Current?.View.Draw();
        // True for no list as well as for an empty one; ShowTab has chosen the words for the first
        // case or the second.
        if (Current is not { IsEmpty: false }) allianceAlert.Draw();
    }

    /// <summary>Draws each badge at the right upper corner of its tab.</summary>
    private protected static void DrawBadges(NotifyBug[] badges, ToolBar tabs)
    {
        for (var i = 0; i < Math.Min(badges.Length, tabs.toolbarStrings.Length); i++)
        {
            // With a bar at 0, 600 wide, three tabs and a badge 30 wide, the second badge (i = 1)
            // gets 2 * 600 / 3 - 30 = 370 and so ends at 400, where its tab ends.
            badges[i].setXY(tabs.rect.X + (i + 1) * tabs.rect.Width / tabs.toolbarStrings.Length - badges[i].rect.Width, tabs.rect.Y - 4);
            badges[i].Draw();
        }
    }
}

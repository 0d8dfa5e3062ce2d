using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The chat with the whole realm, the alliance and single rulers. It lives as long as the game's menus: it asks for news while it is closed,
/// too, and the overlays show its last lines.
/// </summary>
public sealed partial class ChatMenu : WYXMenu
{
    public const int ChatDataTypeGlobal = 1, ChatDataTypeAlliance = 2, ChatDataTypePrivate = 3, ChatDataTypeAllianceHelp = 4, ChatDataTypeAllianceOfficer = 5;
    public const int SheetGlobal = 0, SheetAlliance = 1, SheetPrivate = 2, SheetAllianceMember = 0, SheetAllianceOfficer = 1;

    private const int LongestLine = 140, InputId = 1;
    private const float FramesTop = 190, NoticeHeight = 78;

    private static readonly Dictionary<string, int> tabNameToIndex = new() { ["normal"] = SheetGlobal, ["alliance"] = SheetAlliance, ["private"] = SheetPrivate };

    public MenuHead? clone_headMenu;
    [Live] public MenuHead? g_headMenu { get; private set; }
    public ToolBar g_toolBar = null!, allianceChatToolbar = null!;
    public NotifyBug[] notifyBugs = [], allianceNotifyBugs = [];
    public ScrollView globalScrollView = null!, allianceScrollView = null!, allianceOfficerScrollView = null!;
    public MessageBalloon tempItem = null!;
    public PrivateChatSheet privateChatSheet = null!;
    public InputBox g_messageTxt = null!;
    public NoticeBar noticeBar = null!;
    public Button g_buttonSend = null!, g_buttonRequest = null!, toBottonBtn = null!, userSettingBtn = null!, allianceBtn = null!;
    public Label inputImply = null!, g_bgBottom = null!, toButtonLable = null!, allianceAlert = null!;

    private readonly ChatPace pace = new();
    private ChatList global = null!, members = null!, officers = null!;
    private bool isReady, hasOfficerPermission, isFirstLoginChat = true, hasNewLine;
    private int userTitle = 6;

    /// <summary>Seconds of silence after which the time is told again, and after which it is told anyway.</summary>
    internal static (int Pause, int Most) TimeSeparatorIntervals
    {
        get
        {
            var setting = GameMain.Instance.getSeed()["serverSetting"];
            return (Seconds("chatTimeLabelInterval1", 60), Seconds("chatTimeLabelInterval2", 300));

            int Seconds(string key, int usual) => setting?[key] is { } told ? _Global.INT32(told) : usual;
        }
    }

    private static bool IsInAlliance => Alliance.Instance.MyAllianceId() > 0;

    private bool ShowsPrivate => g_toolBar.selectedIndex == SheetPrivate;
    private bool CanWrite => ShowsPrivate ? privateChatSheet.ShowsDetail : Current != null;
    private bool ShowsAlliance => g_toolBar.selectedIndex == SheetAlliance;
    private bool ShowsOfficers => ShowsAlliance && hasOfficerPermission && allianceChatToolbar.selectedIndex == SheetAllianceOfficer;

    /// <summary>The list in front; none for who is in no alliance.</summary>
    private ChatList? Current => g_toolBar.selectedIndex == SheetGlobal ? global : ShowsAlliance && IsInAlliance ? ShowsOfficers ? officers : members : null;

    /// <summary>A platform's own bar covers the input, and the list gives way to its keyboard.</summary>
    private AndroidChat androidChat = new();

    private void SetChatHistoryHeight(float height)
    {
        if (Current is not { View: var view }) return;
        view.rect.Height = height;
        view.AutoLayout();
        view.MoveToBottom();
    }

    /// <summary>The tab in front.</summary>
    public int getChatType() => g_toolBar.selectedIndex;

    public override void Init()
    {
        base.Init();
        if (clone_headMenu != null && g_headMenu is not { Alive: true }) g_headMenu = clone_headMenu.Object.Copy(Object).Get<MenuHead>();
        g_headMenu?.Init();
        g_headMenu?.SetVisible(true);
        foreach (var view in (ScrollView[])[globalScrollView, allianceScrollView, allianceOfficerScrollView]) view.Init();
        (global, members, officers) = (new(globalScrollView), new(allianceScrollView), new(allianceOfficerScrollView));
        foreach (var part in (UIObject[])[g_toolBar, allianceChatToolbar, g_messageTxt, toBottonBtn, noticeBar]) part.Init();
        g_messageTxt.Guid = InputId;
        g_messageTxt.ActiveClick = () => g_messageTxt.SetInputBoxMaxChars(LongestLine);
        (g_toolBar.indexChangedFunc, allianceChatToolbar.indexChangedFunc) = (_ => ChooseTab(), _ => ShowTab());
        g_toolBar.toolbarStrings = [T("Common.Global"), T("Common.Alliance"), T("Chat.PrivateTab")];
        allianceChatToolbar.toolbarStrings = [T("Common.Member"), T("Common.Officer")];
        (g_buttonSend.txt, allianceAlert.txt, allianceBtn.txt, toButtonLable.txt) = (T("Common.Send_button"), T("Common.NoAlliance"), T("Common.JoinAlliance"), "");
        foreach (var (button, click) in new (Button, Action)[]
        {
            (g_buttonRequest, () => MainChrom.Open("AllianceRequestPopup", null, "trans_zoomComp")), (allianceBtn, () => MenuMgr.Instance.mainChrom?.openAlliance(null)),
            (toBottonBtn, () => Current?.View.MoveToBottom()), (userSettingBtn, () => MainChrom.Open("UserSettingMenu", new Hashtable { ["barIndex"] = 1 })),
        })
            button.OnClick = click;
        androidChat = new()
        {
            sendChat = SendChat, allianceRequestPop = () => g_buttonRequest.OnClick?.Invoke(), CanShowPlus = () => g_buttonRequest.visible, CanShowBar = top => top == menuName && CanWrite,
            GetViewY = () => Current?.View.rect.Y ?? FramesTop, GetViewHeight = () => g_bgBottom.rect.Y - (Current?.View.rect.Y ?? FramesTop), SetChatHistoryHeight = SetChatHistoryHeight,
        };
        privateChatSheet.PageChanged = ShowTab;
        privateChatSheet.Init();
        foreach (var badge in notifyBugs.Concat(allianceNotifyBugs)) badge.SetCnt(0);
        isReady = true;
        CheckChatLimitStatus();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        bgMiddleBodyPic = BackgroundTile("ui_paper_bottomSystem");
        bgStartY = 85;
        g_headMenu?.setTitle(T("ModalTitle.Chat"));
        CheckChatLimitStatus();
        pace.Reset();
        pace.LastSent = GameMain.unixtime;
        userTitle = Alliance.Instance.MyOfficerType() is > 0 and var office ? office : 6;
        if (isFirstLoginChat) global.Waiting.Add(ChatRow.System(Constant.ChatType.CHAT_RULE, ""));
        isFirstLoginChat = false;
        var told = param as Hashtable ?? [];
        if (tabNameToIndex.TryGetValue(_Global.GetString(told["tabName"]), out var tab) && tab < g_toolBar.toolbarStrings.Length) g_toolBar.SelectTab(tab);
        ChooseTab();
        if (told["ReportShare"] is SharedReport report) Share(report);
        else if (_Global.GetString(told["marchShare"]) is { Length: > 0 } place) g_messageTxt.SetText(place);
    }

    public override void OnPop()
    {
        base.OnPop();
        pace.Reset();
        g_messageTxt.Done();
        TrimPreview();
    }

    /// <summary>Another tab, or what the player may do there has changed.</summary>
    private void ShowTab()
    {
        hasOfficerPermission = IsInAlliance && Alliance.Instance.IsHaveRights(AllianceRights.RightsType.OfficerChat);
        allianceChatToolbar.SetVisible(ShowsAlliance && hasOfficerPermission);
        if (g_toolBar.selectedIndex < notifyBugs.Length) notifyBugs[g_toolBar.selectedIndex].SetCnt(0);
        if (ShowsAlliance) allianceNotifyBugs[ShowsOfficers ? SheetAllianceOfficer : SheetAllianceMember].SetCnt(0);
        var canWrite = CanWrite;
        foreach (var part in (UIObject[])[g_messageTxt, g_buttonSend, g_bgBottom]) part.SetVisible(canWrite);
        g_buttonRequest.SetVisible(canWrite && ShowsAlliance && !ShowsOfficers);
        var right = g_buttonRequest.visible ? g_buttonRequest.rect.X - 8 : g_buttonRequest.rect.Right;
        g_buttonSend.rect.X = right - g_buttonSend.rect.Width;
        g_messageTxt.rect.Width = g_buttonSend.rect.X - 8 - g_messageTxt.rect.X;
        inputImply.rect.Width = g_messageTxt.rect.Width - 30;
        Place();
    }

    private void ChooseTab()
    {
        g_messageTxt.Done();
        ShowTab();
        androidChat.OnIndexChanged();
        if (ShowsPrivate) privateChatSheet.Enter();
    }

    /// <summary>The list fills what notice, tabs and input leave free.</summary>
    private void Place()
    {
        var top = FramesTop + (noticeBar.visible ? NoticeHeight : 0);
        privateChatSheet.Place(top);
        allianceChatToolbar.rect.Y = top;
        if (allianceChatToolbar.visible) top += allianceChatToolbar.rect.Height + 6;
        if (Current is not { View: var view }) return;
        var follows = !view.More.Behind;
        view.rect = new(view.rect.X, top, view.rect.Width, g_bgBottom.rect.Y - top);
        view.AutoLayout();
        if (follows) view.MoveToBottom();
    }

    public override void Update()
    {
        g_headMenu?.Update();
        g_toolBar.Update();
        var current = Current;
        current?.View.Update();
        if (ShowsPrivate) privateChatSheet.Update();
        var isAway = hasNewLine && current?.View.More.Behind == true;
        hasNewLine = isAway;
        toBottonBtn.SetVisible(isAway);
        toButtonLable.SetVisible(isAway);
        if (pace.Step(current?.View.IsMoved() == true)) FlowIn();
        if (whetherGetChat(true)) getChat(false);
        if (noticeBar.Follow()) Place();
        inputImply.SetVisible(CanWrite && !g_messageTxt.OnFocus && g_messageTxt.GetText() == "");
    }

    private void FlowIn()
    {
        if (Current is { } list && list.Flow(tempItem, newestFirst: list == global)) hasNewLine = true;
    }

    /// <summary>Begins a whisper.</summary>
    public void activeKeyboard(string name)
    {
        if (name == "") return;
        ShowTab();
        Whisper(name);
        g_messageTxt.SetFocus();
    }

    /// <summary>The player is done with writing.</summary>
    public void Return() => g_messageTxt.Done();
    public void Hide() => g_messageTxt.Done();
    /// <summary>No keyboard covers the input here.</summary>
    public void setMoveSpeed(float keyboardHeight) { }

    public override void handleNotification(string? type, object? body)
    {
        if (!isReady) return;
        androidChat.handleNotification(type, body);
        switch (type)
        {
            case Constant.Notice.BUILDING_PROGRESS_COMPLETE: Toast("ToastMsg.Building_Completed"); break;
            case Constant.Notice.RESEARCH_COMPLETE: Toast("ToastMsg.Research_Completed"); break;
            case Constant.Notice.TRAIN_COMPLETED: Toast("ToastMsg.Train_Completed"); break;
            case Constant.Notice.MARCH_ITEM_REMOVED when body is MarchVO { marchStatus: Constant.MarchStatus.WAITING_FOR_REPORT }: Toast("ToastMsg.March_Arrived"); break;
            case Constant.Notice.ALLIANCE_INFO_LOADED: ShowTab(); break;
        }
    }

    private static void Toast(string key) => MenuMgr.Instance.PushMessage(T(key));
    private static string T(string key) => Datas.getArString(key);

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
        for (var i = 0; i < notifyBugs.Length; i++) DrawBadge(notifyBugs[i], g_toolBar, i);
        userSettingBtn.Draw();
        if (ShowsPrivate) privateChatSheet.Draw();
        else if (Current is { } list) list.View.Draw();
        else
        {
            allianceAlert.Draw();
            allianceBtn.Draw();
        }
        if (allianceChatToolbar.visible)
        {
            allianceChatToolbar.Draw();
            for (var i = 0; i < allianceNotifyBugs.Length; i++) DrawBadge(allianceNotifyBugs[i], allianceChatToolbar, i);
        }
        noticeBar.Draw();
        g_bgBottom.Draw();
        g_messageTxt.Draw();
        inputImply.Draw();
        g_buttonSend.Draw();
        g_buttonRequest.Draw();
        toBottonBtn.Draw();
        toButtonLable.Draw();
    }

    /// <summary>At the right upper corner of its tab.</summary>
    internal static void DrawBadge(NotifyBug badge, ToolBar tabs, int index)
    {
        if (index >= tabs.toolbarStrings.Length) return;
        badge.setXY(tabs.rect.X + (index + 1) * tabs.rect.Width / tabs.toolbarStrings.Length - badge.rect.Width, tabs.rect.Y - 4);
        badge.Draw();
    }
}

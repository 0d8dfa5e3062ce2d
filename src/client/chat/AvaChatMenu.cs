using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The talk of those who fight in the alliances' war: with all of them, and with the own alliance. It has no whispers.</summary>
public sealed partial class AvaChatMenu : WYXMenu
{
    private const int Global = 1, Members = 2, SheetGlobal = 0, SheetAlliance = 1;
    private const int LongestLine = 140, InputId = 4;
    private const float FramesTop = 190, BelowNotice = 268;

    private static readonly Dictionary<string, int> tabNameToIndex = new() { ["normal"] = SheetGlobal, ["alliance"] = SheetAlliance };

    public MenuHead? clone_headMenu;
    [Live] public MenuHead? g_headMenu { get; private set; }
    public ToolBar g_toolBar = null!;
    public NotifyBug[] notifyBugs = [];
    public ScrollView globalScrollView = null!, allianceScrollView = null!;
    public MessageBalloon tempItem = null!;
    public NoticeBar noticeBar = null!;
    public InputBox g_messageTxt = null!;
    public Button g_buttonSend = null!;
    public Label inputImply = null!, g_bgBottom = null!, allianceAlert = null!;

    private readonly ChatPace pace = new();
    private ChatList global = null!, members = null!;
    private bool isReady;

    private static string T(string key) => Datas.getArString(key);
    private static bool IsInAlliance => Alliance.Instance.MyAllianceId() > 0;

    private ChatList? Current => g_toolBar.selectedIndex == SheetGlobal ? global : IsInAlliance ? members : null;

    public override void Init()
    {
        base.Init();
        if (clone_headMenu != null && g_headMenu is not { Alive: true }) g_headMenu = clone_headMenu.Object.Copy(Object).Get<MenuHead>();
        g_headMenu?.Init();
        g_headMenu?.setBackButtonMotif(MenuHead.BACK_BUTTON_MOTIF_OUTPOST);
        foreach (var part in (UIObject[])[globalScrollView, allianceScrollView, g_toolBar, g_messageTxt, noticeBar]) part.Init();
        (global, members) = (new(globalScrollView), new(allianceScrollView));
        g_messageTxt.Guid = InputId;
        g_messageTxt.ActiveClick = () => g_messageTxt.SetInputBoxMaxChars(LongestLine);
        g_toolBar.toolbarStrings = [T("Common.Global"), T("Common.Alliance")];
        g_toolBar.indexChangedFunc = _ => ShowTab();
        (g_buttonSend.txt, allianceAlert.txt) = (T("Common.Send_button"), T("Common.NoAlliance"));
        foreach (var badge in notifyBugs) badge.SetCnt(0);
        isReady = true;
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
        var told = param as Hashtable ?? [];
        if (tabNameToIndex.TryGetValue(_Global.GetString(told["tabName"]), out var tab)) g_toolBar.SelectTab(tab);
        ShowTab();
        if (told["ReportShare"] is SharedReport report) Share(report);
    }

    public override void OnPop()
    {
        base.OnPop();
        pace.Reset();
        g_messageTxt.Done();
        TrimPreview();
    }

    private void ShowTab()
    {
        if (g_toolBar.selectedIndex < notifyBugs.Length) notifyBugs[g_toolBar.selectedIndex].SetCnt(0);
        foreach (var part in (UIObject[])[g_messageTxt, g_buttonSend, g_bgBottom]) part.SetVisible(Current != null);
        Place();
    }

    private void Place()
    {
        if (Current is not { View: var view }) return;
        var top = noticeBar.visible ? BelowNotice : FramesTop;
        view.rect = new(view.rect.X, top, view.rect.Width, g_bgBottom.rect.Y - top);
        view.AutoLayout();
        view.MoveToBottom();
    }

    public override void Update()
    {
        g_headMenu?.Update();
        g_toolBar.Update();
        var current = Current;
        current?.View.Update();
        if (pace.Step(current?.View.IsMoved() == true)) current?.Flow(tempItem);
        if (whetherGetChat(true)) getChat(false);
        if (noticeBar.Follow()) Place();
        inputImply.SetVisible(current != null && !g_messageTxt.OnFocus && g_messageTxt.GetText() == "");
    }

    public void Return() => g_messageTxt.Done();
    public void Hide() => g_messageTxt.Done();
    /// <summary>No keyboard covers the input here.</summary>
    public void setMoveSpeed(float keyboardHeight) { }

    public override void handleNotification(string? type, object? body)
    {
        if (isReady && type == Constant.Notice.ALLIANCE_INFO_LOADED) ShowTab();
    }

    /// <summary>The war rests: all that was said is forgotten.</summary>
    public void Clear()
    {
        if (!isReady) return;
        global.Clear();
        members.Clear();
        g_itemsAll.Clear();
        foreach (var badge in notifyBugs) badge.SetCnt(0);
    }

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
        for (var i = 0; i < notifyBugs.Length; i++) ChatMenu.DrawBadge(notifyBugs[i], g_toolBar, i);
        if (Current is { } list) list.View.Draw();
        else allianceAlert.Draw();
        foreach (var part in (UIObject[])[noticeBar, g_bgBottom, g_messageTxt, inputImply, g_buttonSend]) part.Draw();
    }
}

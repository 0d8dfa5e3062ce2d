/*
 * Decides from the two toolbars which list is in front, whether the player can write and what is
 * drawn; the overrides fit this into ChannelChat's own steps. Init must run first, for it builds
 * the officers' list and wires the buttons. ShowTab then reads the officers' right anew and lays
 * out the input row before the base shows the tab. The private tab has no list here:
 * privateChatSheet is updated and drawn in its place. FlowIn raises hasNewLine, and Update clears
 * it and shows the button to the bottom by it.
 */
namespace Highmarch.Client;

/// <summary>
/// The chat with the whole realm, the alliance and single rulers. It lives as long as the game's menus: it asks for news while it is closed,
/// too, and the overlays show its last lines.
/// </summary>
public sealed partial class ChatMenu : ChannelChat
{
    /// <summary>
    /// These numbers go to the server as the channel in reqSendChat, so they can't be renumbered
    /// here alone.
    /// </summary>
    public const int ChatDataTypeGlobal = 1, ChatDataTypeAlliance = 2, ChatDataTypePrivate = 3, ChatDataTypeAllianceHelp = 4, ChatDataTypeAllianceOfficer = 5;
    /// <summary>
    /// Places in allianceChatToolbar's strings and in allianceNotifyBugs alike; all must keep one
    /// order.
    /// </summary>
    public const int SheetAllianceMember = 0, SheetAllianceOfficer = 1;

    private const int InputId = 1;

    public ToolBar allianceChatToolbar = null!;
    public NotifyBug[] allianceNotifyBugs = [];
    public ScrollView allianceOfficerScrollView = null!;
    public PrivateChatSheet privateChatSheet = null!;
    public Button g_buttonRequest = null!, toBottonBtn = null!, userSettingBtn = null!, allianceBtn = null!;
    public JoinAllianceDes joinAllianceDes = null!;
    public Label toButtonLable = null!;

    private ChatList officers = null!;
    private bool hasOfficerPermission, isFirstLoginChat = true, hasNewLine;
    private int userTitle = 6;

    /// <summary>Seconds of silence after which the time is told again, and after which it is told anyway.</summary>
    internal static (int Pause, int Most) TimeSeparatorIntervals
    {
        get
        {
            var setting = GameMain.Instance.getSeed()["serverSetting"];
            return (Seconds("chatTimeLabelInterval1", 60), Seconds("chatTimeLabelInterval2", 300));

            // A missing key, or no serverSetting at all, gives the usual value; a told 0 is kept.
            // With only the first interval told, as 30, the result is (30, 300).
            int Seconds(string key, int usual) => setting?[key] is { } told ? _Global.INT32(told) : usual;
        }
    }

    private bool ShowsPrivate => g_toolBar.selectedIndex == SheetPrivate;
    private bool ShowsAlliance => g_toolBar.selectedIndex == SheetAlliance;
    /// <summary>
    /// The toolbar may still stand on the officers' page after the right is lost;
    /// hasOfficerPermission, refreshed by ShowTab, then leads back to the members.
    /// </summary>
    private bool ShowsOfficers => ShowsAlliance && hasOfficerPermission && allianceChatToolbar.selectedIndex == SheetAllianceOfficer;

    private protected override bool CanWrite => ShowsPrivate ? privateChatSheet.ShowsDetail : Current != null;
    /// <summary>
    /// Null means that no channel list is in front: in the private tab, or in the alliance tab of a
    /// player without an alliance.
    /// </summary>
    private protected override ChatList? Current => g_toolBar.selectedIndex == SheetGlobal ? global : ShowsAlliance && IsInAlliance ? ShowsOfficers ? officers : members : null;

    /// <summary>
    /// Compare the results with Equals: the alliance pair is boxed anew on each call, so equal
    /// listeners are not the same object.
    /// </summary>
    private protected override object Listeners => ShowsPrivate ? privateChatSheet.chatDetailMenu.Talk ?? (object)"nobody"
        : ShowsAlliance ? (Alliance.Instance.MyAllianceId(), ShowsOfficers) : "all";

    /// <summary>The tab in front.</summary>
    public int getChatType() => g_toolBar.selectedIndex;

    public override void Init()
    {
        base.Init();
        foreach (var part in (UIObject[])[allianceOfficerScrollView, allianceChatToolbar, toBottonBtn]) part.Init();
        officers = new(allianceOfficerScrollView);
        joinAllianceDes.Init();
        joinAllianceDes.SetLayout(nameof(ChatMenu));
        g_messageTxt.Guid = InputId;
        allianceChatToolbar.indexChangedFunc = _ => ShowTab();
        g_toolBar.toolbarStrings = [T("Common.Global"), T("Common.Alliance"), T("Chat.PrivateTab")];
        allianceChatToolbar.toolbarStrings = [T("Common.Member"), T("Common.Officer")];
        (allianceBtn.txt, toButtonLable.txt) = (T("Common.JoinAlliance"), "");
        foreach (var (button, click) in new (Button, Action)[]
        {
            (g_buttonRequest, () => MenuMgr.Instance.PushMenu("AllianceRequestPopup", null, "trans_zoomComp")), (allianceBtn, () => MenuMgr.Instance.mainChrom?.openAlliance(null)),
            (toBottonBtn, () => Current?.View.MoveToBottom()), (userSettingBtn, () => MenuMgr.Instance.PushMenu("UserSettingMenu", 1)),
        })
            button.OnClick = click;
        (androidChat.allianceRequestPop, androidChat.CanShowPlus) = (() => g_buttonRequest.OnClick?.Invoke(), () => g_buttonRequest.visible);
        privateChatSheet.PageChanged = ShowTab;
        privateChatSheet.Init();
        foreach (var badge in allianceNotifyBugs) badge.SetCnt(0);
        CheckChatLimitStatus();
    }

    /// <summary>Takes a <see cref="ChatVisit"/>, or nothing.</summary>
    public override void OnPush(object? param)
    {
        userTitle = Alliance.Instance.MyOfficerType() is > 0 and var office ? office : 6;
        if (isFirstLoginChat) TellRules();
        isFirstLoginChat = false;
        base.OnPush(param);
        if (param is ChatVisit { MarchShare: { Length: > 0 } place }) Bring(place);
    }

    /// <summary>Puts the chat's rules above all that was said.</summary>
    private void TellRules()
    {
        var rules = ChatRow.System(Constant.ChatType.CHAT_RULE, "");
        // The rules take the time of the first waiting row, so they don't seem later than what
        // stands below them.
        if (global.Waiting.Count > 0) rules.time = global.Waiting[0].time;
        global.Waiting.Insert(0, rules);
    }

    private protected override void ShowTab()
    {
        // Must be set first: the toolbar, the badge and the request button below all depend on it.
        hasOfficerPermission = IsInAlliance && Alliance.Instance.IsHaveRights(AllianceRights.RightsType.OfficerChat);
        allianceChatToolbar.SetVisible(ShowsAlliance && hasOfficerPermission);
        if (ShowsAlliance) allianceNotifyBugs[ShowsOfficers ? SheetAllianceOfficer : SheetAllianceMember].SetCnt(0);
        g_buttonRequest.SetVisible(CanWrite && ShowsAlliance && !ShowsOfficers);
        // The row is laid out from the right. With the request button from 500 to 560, a send
        // button 80 wide and the input at 20, send stands at 412 and the input is 384 wide; with
        // the request button hidden, these are 480 and 452.
        var right = g_buttonRequest.visible ? g_buttonRequest.rect.X - 8 : g_buttonRequest.rect.Right;
        g_buttonSend.rect.X = right - g_buttonSend.rect.Width;
        g_messageTxt.rect.Width = g_buttonSend.rect.X - 8 - g_messageTxt.rect.X;
        inputImply.rect.Width = g_messageTxt.rect.Width - 30;
        base.ShowTab();
    }

    private protected override void ChooseTab()
    {
        base.ChooseTab();
        if (ShowsPrivate) privateChatSheet.Enter();
    }

    private protected override float PlaceAbove(float top)
    {
        privateChatSheet.Place(top);
        allianceChatToolbar.rect.Y = top;
        // Tells where the space below begins: for a top of 100 and a toolbar 40 high, 146 while
        // the toolbar shows, else 100.
        return allianceChatToolbar.visible ? top + allianceChatToolbar.rect.Height + 6 : top;
    }

    public override void Update()
    {
        base.Update();
        if (ShowsPrivate) privateChatSheet.Update();
        // The mark lasts only while the list in front has more behind; without a list the
        // comparison is false and clears it.
        hasNewLine = hasNewLine && Current?.View.More.Behind == true;
        toBottonBtn.SetVisible(hasNewLine);
        toButtonLable.SetVisible(hasNewLine);
    }

    /// <summary>Whether the player may read a line: without his office he sees no more of what the officers say.</summary>
    private protected override bool MayRead(ChatRow row) =>
        row.type != Constant.ChatType.CHAT_ALLIANCE_OFFICER || Alliance.Instance.IsHaveRights(AllianceRights.RightsType.OfficerChat);

    private protected override void FlowIn()
    {
        if (Current is { } list && list.Flow(tempItem)) hasNewLine = true;
    }

    /// <summary>Begins a whisper.</summary>
    public void activeKeyboard(string name)
    {
        if (name == "") return;
        ShowTab();
        // What stands in the box must be put aside before Whisper overwrites it.
        PutAside(g_messageTxt.GetText());
        Whisper(name);
        g_messageTxt.SetFocus();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        foreach (var part in (ReadOnlySpan<UIObject>)[g_buttonRequest, toBottonBtn, toButtonLable]) part.Draw();
    }

    private protected override void DrawChannel()
    {
        userSettingBtn.Draw();
        if (ShowsPrivate) privateChatSheet.Draw();
        else
        {
            base.DrawChannel();
            // The private tab has taken the other branch, so null here stands for a missing
            // alliance.
            if (Current == null)
            {
                joinAllianceDes.Draw();
                allianceBtn.Draw();
            }
        }
        if (!allianceChatToolbar.visible) return;
        allianceChatToolbar.Draw();
        DrawBadges(allianceNotifyBugs, allianceChatToolbar);
    }
}

using System.Collections;

namespace Highmarch.Client;

/// <summary>Whose letters the player refuses, whom he ignores in the chats, and how his own lines look there.</summary>
public sealed class UserSettingMenu : HeadedMenu, IEventHandler
{
    private const int Letters = 0, Talk = 1, Looks = 2;
    private const string RefusesInvitations = "2";

    public ToolBar toolBar = null!;
    public ScrollList scrollList = null!, frameList = null!;
    public UserSettingItem userSettingItem = null!;
    public UserSettingFrameItem userSettingFrameItem = null!;
    public Label noUserSetting = null!, invitationBg = null!;
    public SoundItem invitationRecvEnable = null!;
    public Button btnOK = null!;

    private int barIndex;
    private bool isDisPlay;
    private int listed;
    private string selectedFrame = "", initialFrame = "";

    /// <summary>Alliances may invite the player.</summary>
    public static bool IsAllianceAllowInvitations => !_Global.GetBoolean(GameMain.Instance.getSeed().At("playerSettings", "s2"));

    public int getListType() => barIndex;

    public override void Init()
    {
        base.Init();
        toolBar.Init();
        toolBar.toolbarStrings = [T("Settings.UserBlock"), T("Settings.UserChat"), T("UserSetting.ChatBox")];
        toolBar.indexChangedFunc = index =>
        {
            barIndex = index;
            displayInfor();
        };
        scrollList.Init(userSettingItem);
        frameList.Init(userSettingFrameItem);
        frameList.itemDelegate = this;
        (noUserSetting.txt, btnOK.txt, btnOK.OnClick) = (T("Settings.UserBlockNone"), T("Common.OK_Button"), OnOKClicked);
        invitationRecvEnable.b_switch?.SetDefaultInfo();
        invitationRecvEnable.Init(true);
        invitationRecvEnable.l_text?.txt = T("Alliance.AllowInvitations");
    }

    /// <param name="param">The tab.</param>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        menuHead?.setTitle(T("Settings.UserSettings"));
        menuHead?.setPaymentContentsVisible(false);
        bgMiddleBodyPic = BackgroundTile("ui_paper_bottomSystem");
        barIndex = Math.Clamp(_Global.INT32(param), Letters, Looks);
        isDisPlay = false;
        listed = 0;
        toolBar.SelectTab(barIndex);
        displayInfor();
        invitationRecvEnable.b_switch?.SetOn(IsAllianceAllowInvitations);
    }

    public void displayInfor()
    {
        scrollList.Clear();
        var shown = barIndex;
        if (barIndex == Letters) UserSetting.Instance.getBlockUserList(Show);
        else if (barIndex == Talk) UserSetting.Instance.getIgnoreUserList(Show);
        else updateFrameList();

        void Show(Hashtable[] users)
        {
            if (Alive && shown == barIndex) successGetDataList(users);
        }
    }

    private void successGetDataList(Hashtable[] users)
    {
        isDisPlay = users.Length == 0;
        scrollList.SetData(users);
        scrollList.ResetPos();
        // The rows are new ones: who has just taken somebody from the list had clicked on another's.
        if (users.Length < listed) foreach (var row in scrollList.GetItemLists()) row.ComesUnderTheHand();
        listed = users.Length;
    }

    private void updateFrameList()
    {
        selectedFrame = initialFrame = FrameMgr.Instance.PlayerChatFrame;
        frameList.Clear();
        frameList.SetData(FrameMgr.Instance.GetChatFrames().ToArray());
        frameList.ResetPos();
        Choose(selectedFrame);
    }

    private void Choose(string frame)
    {
        selectedFrame = frame;
        foreach (var row in frameList.GetItemLists().OfType<UserSettingFrameItem>()) row.Highlight = row.FrameName == frame;
        btnOK.EnableBlueButton(selectedFrame != initialFrame);
    }

    public void handleItemAction(string action, object? param)
    {
        if (param is not UserSettingFrameItem row) return;
        if (action == UserSettingFrameItem.Clicked) Choose(row.FrameName);
        else row.Highlight = row.FrameName == selectedFrame;
    }

    private void OnOKClicked()
    {
        if (selectedFrame != initialFrame) FrameMgr.Instance.decorationUpdate("chat", selectedFrame);
    }

    public override void handleNotification(string? type, object? body)
    {
        if (type != Constant.Notice.DecorationUpdate) return;
        initialFrame = FrameMgr.Instance.PlayerChatFrame;
        btnOK.EnableBlueButton(selectedFrame != initialFrame);
    }

    /// <summary>The switch is told to the realm when the player leaves, and only if it stands otherwise than before.</summary>
    public override void OnPop()
    {
        if (invitationRecvEnable.b_switch is { } allows && allows.on != IsAllianceAllowInvitations)
        {
            var (refuses, setting) = (allows.on ? 0 : 1, GameMain.Instance.getSeed().Make("playerSettings", "s2"));
            setting.Value = refuses;
            VeskNet.ChangeUserSetting(_Global.INT32(RefusesInvitations), _Global.GetString(refuses), _ => { }, told =>
            {
                setting.Value = 1 - refuses;        // the realm still holds the other one
                KnightViews.ShowRefusal(told);
            });
        }
        base.OnPop();
    }

    public override void OnPopOver()
    {
        scrollList.Clear();
        frameList.Clear();
        base.OnPopOver();
    }

    public override void Update()
    {
        base.Update();
        (barIndex == Looks ? frameList : scrollList).Update();
    }

    public override void DrawItem()
    {
        toolBar.Draw();
        if (barIndex == Looks)
        {
            frameList.Draw();
            invitationBg.Draw();
            btnOK.Draw();
            return;
        }
        if (isDisPlay) noUserSetting.Draw();
        else scrollList.Draw();
        if (barIndex != Letters) return;
        invitationBg.Draw();
        invitationRecvEnable.Draw();
    }
}

namespace Highmarch.Client;

// What can be done about him.
public sealed partial class PlayerProfile
{
    public Button btnMarch = null!, btnWhisper = null!, btnEmail = null!, btnIgnore = null!, btnReport = null!, btnInvite = null!;

    private Button[] Buttons => buttons ??= [btnWhisper, btnEmail, btnIgnore, btnReport, btnMarch, btnInvite];
    private Button[]? buttons;

    private const float Foot = 34;

    private (int X, int Y) home;

    private bool IsFromTalk => userInfo.viewFrom is UserDetailInfo.ViewFromChat or UserDetailInfo.ViewFromOne2OneChat;
    private bool IsOwn => userInfo.userId == _Global.ToString(Datas.Instance.tvuid());

    private void InitButtons()
    {
        foreach (var (button, text, click) in ((Button, string, Action)[])[
            (btnMarch, "Common.March", March), (btnWhisper, "Common.Whisper", Whisper),
            (btnEmail, "Common.SendMessage", Write),
            (btnIgnore, "Common.Ignore", Ignore), (btnReport, "Common.ReportAbusive", Report), (btnInvite, "Common.Invite_button", Invite)])
        {
            button.txt = T(text);
            button.OnClick = click;
        }
    }

    /// <summary>Two stand side by side. Who is met in the alliance's or a private talk gets goods and troops, others an invitation.</summary>
    private void ShowButtons()
    {
        var isFriend = IsFromTalk && MenuMgr.Instance.getChatMenu()?.getChatType() != ChatMenu.SheetGlobal;
        foreach (var button in (Button[])[btnWhisper, btnIgnore, btnReport]) button.SetVisible(IsFromTalk && !IsOwn);
        btnEmail.SetVisible(true);
        btnMarch.SetVisible(isFriend && !IsOwn);
        btnInvite.SetVisible(!isFriend && !IsOwn);
        btnEmail.EnableBlueButton(!IsOwn);
        btnWhisper.EnableBlueButton(userInfo.viewFrom == UserDetailInfo.ViewFromChat);
        btnInvite.EnableBlueButton(_Global.INT32(userInfo.allianceId) <= 0 && Alliance.Instance.CanInviteUser(_Global.INT32(userInfo.userId), 0));
        Button[] shown = [.. Buttons.Where(button => button.visible)];
        var top = lbFrameCombat.visible ? lbFrameCombat.rect.Bottom : lbFrame.rect.Bottom;
        for (var i = 0; i < shown.Length; i++)
        {
            var isAlone = i == shown.Length - 1 && i % 2 == 0;
            shown[i].setXY(isAlone
                ? (rect.Width - shown[i].rect.Width) / 2
                : rect.Width / 2 + (i % 2 == 0 ? -8 - shown[i].rect.Width : 8), top + 14 + i / 2 * (shown[i].rect.Height + 8));
        }
        rect.Height = (shown.Length == 0 ? top : shown[^1].rect.Bottom) + Foot;
        rect.Y = (960 - rect.Height) / 2;
        resetLayout();
    }

    /// <summary>To his first city; who does not know it tells a place.</summary>
    private void March()
    {
        if (!TileInfoPopUp.checkMarch(Constant.MarchType.TRANSPORT)) return;
        MarchDataManager.Instance.SetData(new(home is { X: > 0, Y: > 0 } ? home : null)
        {
            Types = [Constant.MarchType.TRANSPORT, Constant.MarchType.REINFORCE], DefaultSelectType = Constant.MarchType.TRANSPORT,
        });
    }

    private void Whisper()
    {
        var name = userInfo.userName;
        close();
        MenuMgr.Instance.getChatMenu()?.activeKeyboard(name);
    }

    private void Write() => EmailMenu.Write(userInfo.userName);

    private void Ignore() => ChatMenu.ignoreUser(_Global.INT32(userInfo.userId), userInfo.userName, _ =>
    {
        MenuMgr.Instance.PopMenu(menuName);
        MenuMgr.Instance.PushMessage(T("Common.actionSucess"));
    });

    private void Report() => ChatMenu.reportUser(_Global.INT32(userInfo.userId), 0, 0);

    private void Invite()
    {
        Alliance.Instance.DoInviteUser(userInfo.userName, _Global.INT32(userInfo.userId));
        VeskNet.SendAllianceInvitationClickBI(userInfo.viewFrom);
    }
}

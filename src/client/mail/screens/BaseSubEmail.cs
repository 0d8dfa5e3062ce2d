using System.Globalization;

namespace Highmarch.Client;

/// <summary>
/// A page that shows an entry of the mailbox over its list, and walks on to the next ones. It opens with a <see cref="MailPage"/>; mails and
/// reports say in <see cref="ShowHeader"/> how they look.
/// </summary>
public abstract class BaseSubEmail : MailSheet
{
    protected const int AllianceInvite = 1, AllianceSys = 2, AllianceChangePosition = 3, AllianceRequestJoin = 4;

    public Button btnPre = null!, btnNext = null!, btnDelete = null!, btnBlock = null!;
    public Button? btnReply, btnAccept, btnRefuse, btnInviteBlock, btnFwd;

    protected int _MessageType, g_index, g_type;
    /// <summary>The ruler who wrote the mail or got it; 0 for nobody.</summary>
    protected int g_userId;
    protected HashObject? g_header;

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        foreach (var (button, click, text) in new (Button?, Action, string)[]
        {
            (btnPre, preEmail, ""), (btnNext, nextEmail, ""), (btnDelete, handleDelete, "Common.Delete"),
            (btnBlock, handleBlock, "Common.Block"), (btnFwd, Forward, "MessagesModal.FWD"),
            (btnReply, handleReplyBtn, "Common.Reply"), (btnAccept, OnAccept, "Alliance.InviteAccept"),
            (btnRefuse, OnRefuse, "Alliance.InviteRefuse"), (btnInviteBlock, handleBlock, "Alliance.InviteBlock"),
        })
        {
            if (button == null) continue;
            button.Init();
            button.OnClick = click;
            if (text != "") button.txt = Datas.getArString(text);
        }
        btnPre.isStep = btnNext.isStep = true;
        _MessageType = 0;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        if (param is not MailPage page) return;
        (g_type, g_header) = (page.Type, null);
        if (page.Shared != null) return;        // no list has it
        g_index = Message.Instance.FindHeader(g_type, page.Id, page.IsSys);
        if (g_index >= 0) Show(Message.Instance.getMessageHeader(g_type, g_index)!);
    }

    /// <summary>Shows the entry; runs again for each one that the player walks on to, and after it has changed.</summary>
    protected abstract void ShowHeader();

    private void Show(HashObject header)
    {
        g_header = header;
        var (id, isSys) = EmailItem.KeyOf(g_type, header);
        Screen.setEmailItemRead(g_type, id, isSys);
        var others = Message.Instance.getHeadersCount(g_type) > 1;
        btnPre.SetVisible(others);
        btnNext.SetVisible(others);
        ShowHeader();
    }

    public virtual void nextEmail() => Walk(1);
    public virtual void preEmail() => Walk(-1);

    /// <summary>Around the list, past deleted entries. When nothing is left the page closes.</summary>
    private void Walk(int way)
    {
        var (mails, count) = (Message.Instance, Message.Instance.getHeadersCount(g_type));
        if (g_header != null)
        {
            var (id, isSys) = EmailItem.KeyOf(g_type, g_header);
            if (mails.FindHeader(g_type, id, isSys) is >= 0 and var here) g_index = here;
        }
        for (var step = 0; step < count; step++)
        {
            g_index = ((g_index + way) % count + count) % count;
            if (mails.getMessageHeader(g_type, g_index) is not { } header) continue;
            Show(header);
            return;
        }
        Screen.resetPageInfor();
        Screen.PopSubMenu();
    }

    public override void OnPop()
    {
        base.OnPop();
        Screen.resetTipAndAlert();
        Screen.resetComponentsUnclicked();
    }

    public override void DrawItem()
    {
        btnBack?.Draw();
        btnPre.Draw();
        btnNext.Draw();
        var invites = _MessageType == AllianceInvite;
        if (!invites)
        {
            btnDelete.Draw();
            btnReply?.Draw();
        }
        if (g_type != Message.REPORT_TYPE)
            foreach (var button in invites ? Answers : Others) button?.Draw();
    }

    // PERF: made once, not in each frame.
    private Button?[] Answers => answers ??= [btnAccept, btnRefuse, btnInviteBlock];
    private Button?[] Others => others ??= [btnBlock, btnFwd];
    private Button?[]? answers, others;

    /// <summary>The old subject behind a mark; a mail without one leaves the mark alone.</summary>
    protected string After(string mark) => _Global.GetString(g_header?["subject"]) is { Length: > 0 } subject ? $"{Datas.getArString(mark)}:{subject}" : Datas.getArString(mark);

    public virtual void handleReplyBtn() => Screen.clickCompose(new LetterDraft(_Global.GetString(g_header?["displayName"]), After("Common.Rep")));

    public virtual void handleDelete() { }
    public virtual void Forward() { }
    public virtual void OnAccept() { }
    public virtual void OnRefuse() { }
    public virtual string GetDetailContent() => "";

    /// <summary>Asks first. The question stays when the server refuses.</summary>
    public virtual void handleBlock()
    {
        if (g_userId == Datas.Instance.tvuid() || g_header is not { } header) return;
        var id = _Global.INT32(header["messageId"]).ToString(CultureInfo.InvariantCulture);
        ConfirmDialog? question = null;
        question = MenuMgr.Instance.Ask(new(Datas.getArString("Common.BlockUser"),
            () => UserSetting.Instance.BlockUser(id, g_userId, header["displayName"]?.Value as string ?? "", _ => Blocked(question!), null))
        {
            StaysOpen = true, Shape = QuestionShape.OfPeople,
        });
    }

    private void Blocked(ConfirmDialog question)
    {
        if (MenuMgr.Instance.ShowsOnTop(question)) question.Close();
        if (Screen.GetTopSubMenu() == this) Screen.PopSubMenu();
        MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.BlockSuccess"));
        Screen.resetPageInfor();
        Screen.resetMessageCurPage();
    }

    /// <summary>Invitations are answered from the players' list alone.</summary>
    public virtual void UpdateButtonState()
    {
        if (_MessageType != AllianceInvite) return;
        foreach (var button in Answers) button?.EnableBlueButton(g_type == Message.INBOX_TYPE2);
    }
}

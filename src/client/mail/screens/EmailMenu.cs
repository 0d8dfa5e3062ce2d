using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The mailbox: mails of the realm and of other rulers, reports, and what the player has sent. A row opens in a page that slides in over its list.</summary>
public sealed partial class EmailMenu : ComposedMenu
{
    public const string SUBMENU_COMPOSE = "compose";

    private const int ReportTab = 2;

    public ScrollViewForMail scrollInbox = null!, scrollInbox2 = null!, scrollReport = null!, scrollSent = null!;
    public EmailItem emailItem = null!;
    public SubEmailInbox inboxMenu = null!;
    public BaseSubEmail reportMenu = null!;
    public SubEmailCompose composeMenu = null!;
    /// <summary>The whole screen, when it was opened to write.</summary>
    public ComposeObj composeObject = null!;
    public Button btnHome = null!, btnEdit = null!, btnCompose = null!, btnEmpty = null!, btnDelete = null!, btnMarkAsRead = null!, userSettingBtn = null!;
    public ToggleButton btnSelectAll = null!;
    public Label tipForMessages = null!, tipForNewMessages = null!, NoMailAlert = null!, bgBottom = null!;

    private MailTab[] tabs = [];
    private bool g_isEdit, g_isCompose, g_hasEmail;
    private bool isFilled;
    private int filledTab = -1;
    /// <summary>How many entries were stored when the screen looked last, and whether one of them isn't in the lists yet.</summary>
    private int known;
    private bool hasMore;

    /// <summary>The mailbox, once it was opened.</summary>
    public static EmailMenu? Instance => Stage.Current.Has<EmailMenu>() is { Alive: true } screen ? screen : null;

    /// <summary>The tab that the player left last: the screen opens there.</summary>
    private static LastTab Last => Stage.Current.One<LastTab>();

    /// <summary>The letter that is being written.</summary>
    private ComposeObj? Form => g_isCompose ? composeObject : GetTopSubMenu() == composeMenu ? composeMenu.composeObject : null;

    /// <summary>Whether a page lies over the list.</summary>
    public bool isInSubMenu => subMenuStack.Count > 0;

    private MailTab Tab => tabs[Math.Clamp(titleTab!.selectedIndex, 0, tabs.Length - 1)];

    public override void Init()
    {
        base.Init();
        Stage.Current.Set(this);
        MakeTabs();
        tabArray = [.. tabs.Select(tab => tab.List)];
        inboxMenu.Init(this);
        reportMenu.Init(this);
        composeMenu.Init(this);
        composeObject.Init();
        userSettingBtn.OnClick = () => MenuMgr.Instance.PushMenu("UserSettingMenu", 0);
        (btnCompose.OnClick, btnEmpty.OnClick, btnDelete.OnClick) = (handleCompose, handleEmpty, handleDelete);
        (btnMarkAsRead.OnClick, btnEdit.OnClick, btnHome.OnClick) = (handleMarkAsRead, () => SetEditing(!g_isEdit), close);
        btnSelectAll.valueChangedFunc = _ => ShowTicks();
        (btnHome.txt, btnCompose.txt, btnDelete.txt) = (T("Common.Back"), T("Common.Compose"), T("Common.Delete"));
        (btnMarkAsRead.txt, NoMailAlert.txt) = (T("Common.Mark"), T("MessagesModal.NoEmail"));
        menuHead?.setTitle(T("ModalTitle.Email"));
    }

    /// <summary>Opens the page on which a letter to that ruler is written.</summary>
    public static void Write(string? name) => Message.Write(new(name));

    /// <summary>Opens the page of reports. From the campaign an arrow leads back there.</summary>
    public static void ShowReports(bool fromCampaign = false)
    {
        if (Instance is { } open && MenuMgr.Instance.ShowsOnTop(open)) open.TurnToReports();
        else MenuMgr.Instance.PushMenu(nameof(EmailMenu), new MailboxVisit(ToReports: true, BackButton: fromCampaign ? MenuHead.BACK_BUTTON_MOTIF_ARROW : null));
    }

    /// <summary>Whoever is writing a letter goes on with that.</summary>
    private void TurnToReports()
    {
        if (Form != null) return;
        while (isInSubMenu) PopSubMenu();
        titleTab!.SelectTab(ReportTab);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var visit = param as MailboxVisit ?? new();
        Clear();
        foreach (var tab in tabs) tab.Page = 1;
        g_hasEmail = true;
        (known, hasMore) = (Stored, false);
        if (visit.BackButton is { } motif) menuHead?.setBackButtonMotif(motif);
        menuHead?.setPaymentContentsVisible(false);
        g_isCompose = visit.Letter != null;
        if (visit.Letter is { } letter)
        {
            bgMiddleBodyPic = BackgroundTile("ui_paper_bottomSystem");
            composeObject.setData(letter);
        }
        if (visit.ToReports) Last.Index = ReportTab;
        titleTab!.SelectTab(Last.Index);
        resetPageInfor();
        resetTipAndAlert();
    }

    public override void OnPop()
    {
        Form?.clearKeyboard();      // its page isn't told when all screens close at once
        base.OnPop();
    }

    public override void KeepWords() => Form?.KeepWords();

    public override void OnPopOver()
    {
        Clear();
        base.OnPopOver();
    }

    private void Clear()
    {
        foreach (var tab in tabs) tab.List.clearUIObject();
        ClearMenuStack();
        Message.Instance.clearMessageHeader();
    }

    /// <summary>Leaves edit mode, and reads the tab's page anew.</summary>
    public void resetPageInfor()
    {
        SetEditing(false);
        isFilled = false;
    }

    public void resetMessageCurPage()
    {
        foreach (var tab in tabs) tab.Page = 1;
    }

    public override void Update()
    {
        base.Update();
        if (g_isCompose) composeObject.Update();
        if (g_isCompose) return;
        TakeNews();
        if (titleTab!.selectedIndex != filledTab) resetPageInfor();
        if (!isFilled) Fill();
        Tab.List.scrollAble = !isInSubMenu;
        Tab.List.Update();
        Tab.List.AutoLayout();
        if (!g_isEdit) SetEmptyButtonState();
    }

    private int Stored => tabs.Sum(tab => tab.Count.All);

    /// <summary>Something new has come: it appears as soon as the player looks at the top of a list.</summary>
    private void TakeNews()
    {
        hasMore |= Stored > known;
        known = Stored;
        if (!hasMore || !isFilled || isInSubMenu || g_isEdit || Tab.Page > 1 && Tab.List.More.Before) return;
        hasMore = false;
        ReadAnew();
    }

    /// <summary>All lists begin anew with their first page.</summary>
    private void ReadAnew()
    {
        Clear();
        foreach (var tab in tabs) (tab.Page, tab.Loaded) = (1, 0);
        resetPageInfor();
    }

    private sealed class LastTab : IKept
    {
        public int Index;
    }
}

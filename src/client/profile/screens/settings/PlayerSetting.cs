using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The settings: a column of rows, each of which slides in a page of its own.</summary>
public sealed class PlayerSetting : ComposedMenu
{
    public ScrollView scroll = null!;
    public Label? backLabel2, frameLabel, line;
    public SettingItem tavikId = null!, sound = null!, about = null!, language = null!, help = null!,
        redeemInviteCode = null!, notification = null!, games = null!, gameCenterId = null!;
    public SoundSubMenu soundMenu = null!;
    public PushSubMenu pushMenu = null!;
    public MoreTavikGamesSubMenu gamesMenu = null!;
    public About aboutMenu = null!;
    public ChooseLanguage chooseLanguage = null!;
    public HelpMenu helpMenu = null!;
    public TavikId tavikIdMenu = null!;
    public CreatTavikId creatTavikIdMenu = null!;
    public TavikLogin login = null!;
    public LoginState loginState = null!;
    public RedeemInviteCodeSubMenu redeemInviteCodeMenu = null!;
    public GameCenterId gameCenterIdMenu = null!;
    /// <summary>Runs once, when the menu has closed.</summary>
    public Action? CloseCallback;
    /// <summary>The area in which the pages slide in and out.</summary>
    public RectF animClipRect;

    private const int FromSettings = 3;
    private const float DrawingHeight = 294, Margin = 8;

    /// <summary>What the server has said about the page of codes: 0 nothing yet, 1 yes, 2 no.</summary>
    private int redeemInviteCodeStatus;
    private ComposedUIObj settingContent = null!;
    private RectF backRect;
    /// <summary>Most pages are shorter than the sheet: its foot is drawn on.</summary>
    private ITexture? drawing;

    private SettingItem[] Rows => [tavikId, gameCenterId, sound, about, notification, language, redeemInviteCode, games];

    public override void Init()
    {
        base.Init();
        btnClose?.OnClick = CloseMenu;
        line?.setBackground("between line", TextureType.DECORATION);
        if (frameLabel != null)
        {
            (frameLabel.useTile, frameLabel.tile) = (true, TextureMgr.Instance.IconSpt?.GetTile("popup1_transparent"));
            frameLabel.mystyle.Border = new(68, 68, 68, 68);
            frameLabel.rect = new(0, 0, rect.Width + 2, rect.Height);
        }
        bgMiddleBodyPic = BackgroundTile("ui_paper_bottomSystem");
        drawing = TextureMgr.Instance.FindPicture("ink_castle");
        backRect = new(5, 8, rect.Width, rect.Height - 16);
        if (animClipRect is not { Width: > 0, Height: > 0 }) animClipRect = new(10, 0, rect.Width, rect.Height);
        title?.txt = Datas.getArString("Common.Settings_Title");
        Bind(tavikId, "Settings.TavikID", OpenTavikId);
        Bind(gameCenterId, Datas.GetPlatform() == (int)Datas.AppStore.ITunes ? "Common.GameCenterID" : "Common.GameCenterID_android", OpenGameCenterId);
        Bind(redeemInviteCode, "Giftcode.Title", OpenRedeemInviteCode);
        Bind(sound, "Settings.GeneralSetting", OpenSound);
        Bind(notification, "Settings.Notification", OpenPush);
        Bind(language, "Settings.Language", OpenLanguage);
        Bind(games, "Settings.MoreTavikGames", OpenGames);
        Bind(about, "Settings.About", OpenAbout);
        Bind(help, "Settings.Help", OpenHelp);
        var rows = new SceneObject("rows");      // slides only put living widgets back in their place
        rows.Attach(Object, Keep.Local);
        settingContent = rows.Add<ComposedUIObj>();
        settingContent.rect = new(0, 0, rect.Width, rect.Height);
        settingContent.component = [.. ((UIObject?[])[title, line, backLabel2, scroll]).OfType<UIObject>()];
        tabArray = [settingContent];
        foreach (var page in (SubMenu[])[
            soundMenu, pushMenu, gamesMenu, chooseLanguage, aboutMenu, helpMenu, tavikIdMenu,
            creatTavikIdMenu, login, loginState, redeemInviteCodeMenu, gameCenterIdMenu])
            page.Init(this);
        PopulateScrollView();
        if (redeemInviteCodeStatus == 0) ReqCheckRedeemEntrance();
    }

    private void ReqCheckRedeemEntrance() => VeskNet.reqWWW("inviteCode.php", new() { ["op"] = "check_redeem_entrance" }, reply =>
    {
        redeemInviteCodeStatus = _Global.GetBoolean(reply["canOpenRedeemUI"]) ? 1 : 2;
        if (Alive) RefreshLayout();
    }, null);

    private static void Bind(SettingItem row, string text, Action<object?> open)
    {
        row.Init();
        row.title?.txt = Datas.getArString(text);
        row.title?.SetFont(FontSize.Font_20, FontType.TREBUC);
        row.SetClickFunc(open);
    }

    private void PopulateScrollView()
    {
        scroll.Init();
        foreach (var row in Rows) scroll.addUIObject(row);
    }

    /// <summary>The panel is as high as the rows that show.</summary>
    private void RefreshLayout()
    {
        var height = Rows.Where(row => row.visible).Sum(row => row.rect.Height);
        scroll.rect.Height = height;
        backLabel2?.rect.Height = height + 15;
        scroll.AutoLayout();
        scroll.MoveToTop();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        gameCenterId.SetVisible(Datas.GetPlatform() is (int)Datas.AppStore.ITunes or (int)Datas.AppStore.GooglePlay);
        redeemInviteCode.SetVisible(GameMain.Instance.IsOpenGiftCodeMenu());
        games.SetVisible(Datas.Instance.GetTavikGamesLink() != "");
        RefreshLayout();
    }

    /// <summary>Who is signed in, or what an account is good for.</summary>
    public void OpenTavikId(object? param)
    {
        if (Datas.Instance.getTavikId() != 0)
        {
            PushSubMenu(loginState, param);
            return;
        }
        PushSubMenu(tavikIdMenu, false);
        TavikId.BIPosition = FromSettings;
        VeskNet.SendTavikBI(TavikId.BIPosition, 0);
    }

    public void OpenGameCenterId(object? param) => PushSubMenu(gameCenterIdMenu, param);
    public void OpenRedeemInviteCode(object? param) => PushSubMenu(redeemInviteCodeMenu, param);
    public void OpenSound(object? param) => PushSubMenu(soundMenu, param);
    public void OpenPush(object? param) => PushSubMenu(pushMenu, param);
    public void OpenGames(object? param) => PushSubMenu(gamesMenu, param);
    public void OpenLanguage(object? param) => PushSubMenu(chooseLanguage, param);
    public void OpenAbout(object? param) => PushSubMenu(aboutMenu, param);
    public void OpenHelp(object? param) => PushSubMenu(helpMenu, param);

    public void SetNotification(bool on) => Datas.Instance.setPushNotification(on ? 1 : 0);

    /// <summary>Leads a player who has made an account to the fortune game, if he can play for nothing.</summary>
    public void OpenGamebleAfterTavikID()
    {
        if (_Global.INT32(GameMain.Instance.getSeed()["hasFreePlay"]) > 0) MenuMgr.Instance.SwitchMenu("GambleMenu", null);
    }

    /// <summary>The help alone, without the rows below it.</summary>
    public void SwitchToHelp() => Only(helpMenu);

    /// <summary>The account alone, as it is offered after the tutorial.</summary>
    public void SwitchToTavikID() => Only(tavikIdMenu);
    public void SwitchToLoginState() => Only(loginState);

    private void Only(SubMenu page)
    {
        ClearMenuStack();
        PushSubMenu(page, true);
        FinishSlide();
    }

    public override void PushSubMenu(SubMenu menu, object? param)
    {
        menu.rect.X = -animClipRect.X;
        base.PushSubMenu(menu, param);
    }

    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        gameCenterIdMenu.handleNotification(type, body);
        if (type == "app_become_active" && GetTopSubMenu() == pushMenu) pushMenu.OnPush(null);
    }

    /// <summary>The player turns back from a page that was to win him for an account.</summary>
    private void CloseMenu()
    {
        if (GetTopSubMenu() is { } page && (page == tavikIdMenu ? 2 : page == creatTavikIdMenu ? 302 : page == login ? 402 : 0) is > 0 and var step)
            VeskNet.SendTavikBI(TavikId.BIPosition, step);
        MenuMgr.Instance.PopMenu("");
    }

    protected override void prot_OnSubMenuTransFin(SubMenu? menu, bool isPush)
    {
        if (!isPush && menu == chooseLanguage) chooseLanguage.OnPopOver();
    }

    /// <summary>Lets the back key close the settings as a whole.</summary>
    public override bool OnBackButton() => false;

    public override void OnPop()
    {
        base.OnPop();
        pushMenu.OnPop();
        ClearMenuStack();
    }

    public override void OnPopOver()
    {
        var callback = CloseCallback;
        CloseCallback = null;
        callback?.Invoke();
        chooseLanguage.OnPopOver();      // its page may have been on its way out
        base.OnPopOver();
    }

    public override void Update()
    {
        base.Update();
        scroll.Update();
        if (redeemInviteCode.visible == GameMain.Instance.IsOpenGiftCodeMenu()) return;
        redeemInviteCode.SetVisible(!redeemInviteCode.visible);
        RefreshLayout();
    }

    protected override void DrawBody()
    {
        DrawBackground();
        frameLabel?.Draw();
        Gui.Current.BeginGroup(animClipRect);
        if (subMenuStack.Count == 0) DrawItem();
        DrawSubMenu();
        Gui.Current.EndGroup();
        btnClose?.Draw();
    }

    public override void DrawBackground()
    {
        if (!IsPaint()) return;
        Gui.Current.BeginGroup(backRect);
        DrawMiddleBg(rect.Width - 22, 6);
        if (drawing is { } castle) DrawCastle(castle);
        Gui.Current.EndGroup();
    }

    /// <summary>On the foot of the sheet. It is as large as the space below the planks of the first page, and left out where hardly any is left.</summary>
    private void DrawCastle(ITexture castle)
    {
        var free = subMenuStack.Count > 0 || backLabel2 == null ? DrawingHeight : Math.Min(DrawingHeight, backRect.Bottom - backLabel2.rect.Bottom - Margin);
        if (free < DrawingHeight / 2) return;
        var (width, middle) = ((rect.Width - 26) * free / DrawingHeight, (rect.Width - 10) / 2);
        Gui.Current.Picture(new(middle - width / 2, backRect.Height - free, width, free), castle);
    }
}

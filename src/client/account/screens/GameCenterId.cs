/*
 * Shows the player's state in the game service of the store in use, Apple's or Google's, and
 * offers to link an account or open the service's screens. Init sets what stays fixed for the
 * store; initUIViewAndTexts then reads the changing part anew on each opening, on two kinds of
 * notification and after a binding. It hands over to ShowApple or ShowGoogle, and the fields these
 * fill decide what bindGameCenter does on a press.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The settings' page of the phone's game service: who is signed in there, and the ways to its own screens.</summary>
public sealed class GameCenterId : SubMenu
{
    private const string LinkText = "GameCenter.LinkGameCenterBtn", SwitchText = "GameCenter.SwitchAccountBtn";

    public Label username = null!, message = null!, gcIntroMessage = null!, gcIntroIcon = null!;
    public Button btnBind = null!, btnChallenge = null!, btnAchievement = null!, btnLeaderborad = null!;
    public Label lblAchievement = null!, lblLeaderboard = null!, lblBack = null!, line = null!, line2 = null!, gamecenterIdBind = null!, tavikId = null!;

    private Button[] uis = [];
    /// <summary>
    /// Both ids are filled by ShowApple alone: auth is the player signed in on the device, bind the
    /// one bound to the account. Empty means there is none.
    /// </summary>
    private string bind = "", auth = "";
    private bool isSignIn;

    private static bool IsApple => GameCenter.Store == Datas.AppStore.ITunes;
    private static bool IsGoogle => GameCenter.Store == Datas.AppStore.GooglePlay;
    /// <summary>What the keys of texts end with: one of the two services has texts of its own.</summary>
    private static string Own => IsApple ? "" : "_android";

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        uis = [btnLeaderborad, btnAchievement, btnChallenge];
        title?.txt = Datas.getArString("GameCenter.Title" + Own);
        gcIntroMessage.txt = Datas.getArString("GameCenter.Description" + Own);
        gcIntroIcon.setBackground(IsApple ? "gamecentericon" : "googlegamecentericon", TextureType.ICON);
        line2.setBackground("between line", TextureType.DECORATION);
        lblAchievement.setBackground("gameservice_achievements_icon", TextureType.ICON);
        lblLeaderboard.setBackground("gameservice_leaderboard_icon", TextureType.ICON);
        (btnChallenge.txt, btnAchievement.txt, btnLeaderborad.txt) = (Datas.getArString("GameCenter.Challenges"),
            Datas.getArString("GameCenter.Achievements"), Datas.getArString("GameCenter.Leaderboards"));

        btnBind.rect = new(145, 335, 300, 68);
        if (IsApple) btnBind.setNorAndActBG("button_60_grey_normalnew", "button_60_grey_normalnew");
        else btnBind.setNorAndActBG("btn_g+base", "btn_g+press");
        btnBind.mystyle.Border = IsApple ? new(35, 35, 0, 0) : new(70, 10, 1, 1);
        btnBind.mystyle.ContentOffset = new(IsApple ? 0 : 17, 0);
        btnBind.OnClick = bindGameCenter;
        btnLeaderborad.OnClick = GameCenterHelper.ShowLeaderboardUI;
        btnAchievement.OnClick = GameCenterHelper.ShowAchievementsUI;
        btnChallenge.OnClick = GameCenterHelper.showChallengeUI;
        // Only ShowGoogle shows the two icons later, so under Apple's store they stay hidden.
        ShowIcons(false);
    }

    public override void OnPush(object? param)
    {
        // Disabled first because initUIViewAndTexts touches these buttons only for the two known
        // stores; with any other store they stay disabled.
        foreach (var button in uis) button.EnableBlueButton(false);
        initUIViewAndTexts();
    }

    public override void handleNotification(string? type, object? body)
    {
        if (type is "gamecenter_id_changed" or "server_setting_changed") initUIViewAndTexts();
    }

    private void initUIViewAndTexts()
    {
        // The seed keys a player by "u" and the id, so id 12 is looked up as players, u12, n.
        username.txt = _Global.GetString(GameMain.Instance.getSeed().At("players", "u" + _Global.GetString(Datas.Instance.tvuid()), "n"));
        tavikId.txt = $"{Datas.getArString("Settings.TavikID")}: {Datas.Instance.getEmail()}";
        if (IsApple) ShowApple();
        else if (IsGoogle) ShowGoogle();
    }

    private void ShowApple()
    {
        var player = Datas.Instance;
        (auth, bind) = (player.GetGameCenterPlayerId(), player.GetGameCenterPlayerId_Binded());
        message.txt = auth == "" ? Datas.getArString("GameCenter.NotLoggedIn") : Datas.getArString("GameCenter.SignedInAs") + "\n" + player.GetGameCenterAlias();
        gamecenterIdBind.txt = $"{Datas.getArString("Common.GameCenterID")}: {player.GetGameCenterAlias_Binded()}";
        // The server's switch must be 1 and somebody must be signed in, or both linking and the
        // service's screens stay disabled.
        var isOpen = auth != "" && _Global.INT32(GameMain.Instance.getSeed().At("serverSetting", "gameCenterBindOpen")) == 1;
        // With the switch on, auth "A" and bind "" offer to link; "A" and "B" offer to switch; "A"
        // and "A" disable this button and enable the three below instead.
        btnBind.txt = Datas.getArString(isOpen && auth != bind && bind != "" ? SwitchText : LinkText);
        btnBind.EnableBlueButton(isOpen && auth != bind);
        foreach (var button in uis) button.EnableBlueButton(isOpen && auth == bind);
        btnChallenge.SetVisible(player.getDeviceInfo().IsSupportGameCenterV6());
    }

    private void ShowGoogle()
    {
        var account = "";
        // If either call throws, both values are reset together, so the page never shows an
        // account name beside a failed sign-in check.
        try
        {
            account = " " + NativeCaller.GetGoogleAccountName();
            isSignIn = NativeCaller.IsSignInGameServices();
        }
        catch (Exception e)
        {
            _GlobalLog.LogWarning("The game service does not tell who is signed in: " + e.Message);
            (isSignIn, account) = (false, "");
        }
        gamecenterIdBind.txt = Datas.getArString("Common.GameCenterID_android") + ": " + account;
        message.txt = isSignIn ? "" : Datas.getArString("GameCenter.NotLoggedIn_android") + "\r\n" + Datas.Instance.GetGameCenterAlias();
        btnBind.txt = Datas.getArString(isSignIn ? SwitchText : LinkText + Own);
        btnBind.SetVisible(!isSignIn);
        foreach (var button in uis)
        {
            // Challenges stay hidden here even for a signed-in player; the other two appear only
            // after signing in.
            button.SetVisible(isSignIn && button != btnChallenge);
            button.EnableBlueButton(isSignIn);
        }
        ShowIcons(isSignIn);
    }

    private void ShowIcons(bool show)
    {
        lblAchievement.SetVisible(show);
        lblLeaderboard.SetVisible(show);
    }

    /// <summary>
    /// For Google the sign-in is started and the page goes back twice, here and once more in
    /// showBack. For Apple a request goes out only if the signed-in id differs from the bound one,
    /// and the page is refreshed through the callback.
    /// </summary>
    private void bindGameCenter()
    {
        if (IsGoogle)
        {
            NativeCaller.AuthehticatLocalUser();
            DefaultBack(null);
            Run(showBack());
        }
        else if (IsApple && auth != "" && auth != bind) GameMain.Instance.CheckGameCenterIdForBind(initUIViewAndTexts, auth, Datas.Instance.GetGameCenterAlias());
    }

    /// <summary>The service's own screen comes over the settings: their pages close below it.</summary>
    private IEnumerator<Wait?> showBack()
    {
        // Puts the second step back off until the routine is resumed, so it does not run within
        // the same press as the first.
        yield return null;
        DefaultBack(null);
    }

    public override void Update() { }
    public override void DrawBackground() { }
    public override void DrawTitle() { }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject?>)[
            lblBack, username, btnBack, message, btnBind, gamecenterIdBind, tavikId, line, line2, gcIntroIcon, title,
            gcIntroMessage, btnLeaderborad, btnAchievement, btnChallenge, lblAchievement, lblLeaderboard])
            part?.Draw();
    }
}

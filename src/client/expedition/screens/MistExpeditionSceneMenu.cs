/*
 * Draws the bars, chat lines and buttons that lie over the expedition's land, and opens other
 * menus from them. Init gathers the widgets into two groups, parts and chat, since the chat is
 * moved when the window is wide. OnPush registers the coin callbacks and schedules the offer to
 * choose a leader; OnPopOver undoes both. The troop, buff, bag, report and event point buttons
 * first pass CheckLeaderSelectState. Drawing and isHitUI must agree on where things stand, so that
 * presses meant for the land get through.
 */
using System.Numerics;
using Highmarch.Engine;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>Lies over the land in the mist: coins, the chat's last lines, and the ways to all that the expedition carries.</summary>
public sealed class MistExpeditionSceneMenu : HeadedMenu, IOverlay
{
    private const string Coins = "RefreshMistExpeditionCoin";
    private const int height = 66;
    private const float autoShowLeaderSelectDelayTime = 2, High = 960, Gap = 8;

    public string langKey_menuTitle = "", langKey_exitMistExpeditionTips = "", langKey_btnTroopInfoText = "",
        langKey_btnBuffText = "", langKey_btnReportText = "", langKey_btnBagText = "", langKey_btnExitText = "";
    public Label mistExpeditionCoinImgBG = null!, mistExpeditionCoinImg = null!, mistExpeditionCoinLabel = null!;
    public Button chatText = null!, btnChat = null!;
    public Label chatText1 = null!, chatText2 = null!, chatIcon1 = null!, chatIcon2 = null!;
    public ITexture? TextureGlobal, TextureAlliance, TextureWhisper;
    public Color redColor = new(0.9f, 0.2f, 0.15f), blackColor = Color.Black;
    public Label weeklyLimit = null!, btnBG = null!;
    public Button btnExit = null!, btnTroopInfo = null!, btnBuff = null!, btnReport = null!, btnBag = null!, btnEventPoints = null!;

    private ChatLines said = null!;
    private UIObject[] parts = [], chat = [];
    /// <summary>Where the chat lies in the picture.</summary>
    private RectF chatPlace;

    private static MistExpeditionManager Expedition => MistExpeditionManager.GetInstance();

    protected override bool HasBoards => false;

    public override void Init()
    {
        base.Init();
        menuHead?.backTile?.rect = new(0, 0, 640, height);
        menuHead?.btn_back?.setNorAndActBG("button_back2_normal", "button_back2_down");
        menuHead?.btn_back?.OnClick = OnBackBtnClick;
        parts = [
            mistExpeditionCoinImgBG, mistExpeditionCoinImg, mistExpeditionCoinLabel, weeklyLimit, btnBG, btnExit, btnTroopInfo, btnBuff, btnReport, btnBag];
        chat = [chatText, btnChat, chatText1, chatText2, chatIcon1, chatIcon2];
        foreach (var part in (IEnumerable<UIObject>)[.. parts, .. chat]) part.Init();
        // Kept before PlaceChat first moves the widgets, so that the chat can go back when the
        // window is narrow again.
        chatPlace = chatText.rect;
        btnEventPoints.Init();
        weeklyLimit.txt = "";
        chatText.OnClick = btnChat.OnClick = OpenChat;
        btnExit.OnClick = OnExitMistExpedition;
        btnTroopInfo.OnClick = OpenTroopDetailMenu;
        btnBuff.OnClick = OpenBuffMenu;
        btnReport.OnClick = OpenReportMenu;
        btnBag.OnClick = OpenBagMenu;
        btnEventPoints.OnClick = OpenEventPoints;
        foreach (var (button, key) in new[] {
            (btnTroopInfo, langKey_btnTroopInfoText), (btnBuff, langKey_btnBuffText),
            (btnReport, langKey_btnReportText), (btnBag, langKey_btnBagText), (btnExit, langKey_btnExitText),
            (btnChat, "Common.Chat") })
            button.txt = Datas.getArString(key);
        // The textures are read each time the lambda runs, but the colours are handed over once:
        // assigning blackColor or redColor after Init changes nothing here. UpdateMessage needs
        // said, so it comes after.
        said = new([chatText1, chatText2], [chatIcon1, chatIcon2], type => ChatLines.PictureOf(type, TextureGlobal, TextureAlliance, TextureWhisper), blackColor, redColor);
        UpdateMessage();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        checkIphoneXAdapter();
        Expedition.AddExpeditionDataUpdateCallback(RefreshMistExpeditionCoin);
        // Taking the key out first means the add below does not meet an entry left by an earlier
        // push.
        Expedition.RemoveExpeditionDataUpdateCallbackDic(Coins);
        Expedition.AddExpeditionDataUpdateCallbackDic(Coins, RefreshMistExpeditionCoin);
        MenuMgr.Instance.getMenu("MainChrom")?.SetVisible(false);
        menuHead?.setTitle(Datas.getArString(langKey_menuTitle));
        RefreshMistExpeditionCoin();
        // Cancel must come before After, or it would drop the offer just scheduled.
        Cancel();
        After(autoShowLeaderSelectDelayTime, OfferLeaders);
    }

    /// <summary>Not over the clouds: the land may be a while in coming.</summary>
    private void OfferLeaders()
    {
        // While the clouds are there this tries again every 0.2 seconds; the leader is asked for
        // once they have gone.
        if (GameMain.Instance.AreCloudsThere) After(0.2f, OfferLeaders);
        else CheckLeaderSelectState();
    }

    public override void OnPopOver()
    {
        Cancel();                                                       // who has left needs no leader
        // Undoes both registrations of OnPush, so that no later update writes to the coin label of
        // a closed menu.
        Expedition.RemoveExpeditionDataUpdateCallback(RefreshMistExpeditionCoin);
        Expedition.RemoveExpeditionDataUpdateCallbackDic(Coins);
        base.OnPopOver();
    }

    public void RefreshMistExpeditionCoin() => mistExpeditionCoinLabel.txt = _Global.ToString(Expedition.GetCurrentExpeditionResidueCoinCount());

    public override void Update()
    {
        base.Update();
        said.Update();
    }

    public void UpdateMessage() => said.Show();

    /// <summary>Not while the clouds close and open: until they have gone, nothing here could be pressed.</summary>
    public override void Draw()
    {
        if (!GameMain.Instance.AreCloudsThere) base.Draw();
        else if (IsPaint()) Gui.Current.AskFor(Stage.Current.Density, base.Draw);
    }

    public override void DrawItem()
    {
        foreach (var part in parts) part.Draw();
        PlaceChat();
        using (Gui.Current.Beside())
            foreach (var part in chat) part.Draw();
        // Holds to the end of the method, so of all the widgets only btnEventPoints is drawn at
        // the right edge; isHitUI maps the point with WindowEdge.OnRight to match.
        using var edge = WindowEdge.Right();
        btnEventPoints.Draw();
    }

    /// <summary>In a wide window the chat stands in its lower left corner, as over the other maps.</summary>
    private void PlaceChat()
    {
        // A column above 0 means a wide window. With a chat 60 high and a column of 200, y is 960
        // - 8 - 60 = 892 and the width is 200 - 2 * 8 = 184. Otherwise the place is the one kept
        // by Init.
        var place = WindowEdge.Column is > 0 and var column ? new RectF(Gap - WindowEdge.Away, High - Gap - chatPlace.Height, column - 2 * Gap, chatPlace.Height) : chatPlace;
        // The shift is measured from where chatText stands now, not from its first place, so it is
        // zero once the chat has arrived and repeated draws do not add up.
        var (way, wider) = (place.Position - chatText.rect.Position, place.Width - chatText.rect.Width);
        if (way == default && wider == 0) return;
        foreach (var part in chat) part.rect = part.rect with { X = part.rect.X + way.X, Y = part.rect.Y + way.Y };
        // Only the text fields grow; the icons and btnChat are shifted but keep their widths.
        foreach (var part in (ReadOnlySpan<UIObject>)[chatText, chatText1, chatText2]) part.rect.Width += wider;
    }

    /// <summary>Leaves the land; the expedition waits where it stands.</summary>
    public void OnBackBtnClick() => GameMain.Instance.ExitMistExpeditionScene();

    public override bool OnBackButton()
    {
        OnBackBtnClick();
        return true;
    }

    public override void OnBack(string preMenuName)
    {
        base.OnBack(preMenuName);
        UpdateMessage();
    }

    public void OpenChat() => MenuMgr.Instance.PushMenu("ChatMenu", null);

    /// <summary>Ends the expedition, when the player is sure.</summary>
    public void OnExitMistExpedition() => MistExpeditionMenuManager.PopupConfirmDialog("", langKey_exitMistExpeditionTips, _ => Expedition.Settle(() =>
    {
        // Runs only when Settle calls back: the dialog is closed first, then the settlement is
        // shown.
        MistExpeditionMenuManager.CloseDialog();
        MistExpeditionMenuManager.ShowSettlement();
    }), _ => MistExpeditionMenuManager.CloseDialog());

    /// <summary>Whether somebody leads; if not, the player is asked to choose.</summary>
    public bool CheckLeaderSelectState()
    {
        // Callers go on only with true. With false the chooser opens and the wish is not
        // remembered, so the player has to press the button again after choosing.
        if (Expedition.IsHaveLeader()) return true;
        MistExpeditionMenuManager.Open(MistExpeditionConst.SceneMenu_LeaderSelect, "trans_pop");
        return false;
    }

    public void OpenTroopDetailMenu() => Open(MistExpeditionConst.SceneMenu_TroopInfo);
    public void OpenBuffMenu() => Open(MistExpeditionConst.SceneMenu_Buff);
    public void OpenBagMenu() => Open(MistExpeditionConst.SceneMenu_Bag);
    public void OpenEventPoints() => Open(MistExpeditionConst.SceneMenu_EventPoints);

    public void OpenReportMenu()
    {
        if (CheckLeaderSelectState()) EmailMenu.ShowReports(fromCampaign: true);
    }

    private void Open(string menu)
    {
        if (CheckLeaderSelectState()) MistExpeditionMenuManager.Open(menu);
    }

    /// <summary>Whether a point lies on the header, one of the bars, the chat or a sign: all else is the land's, also beside them in a wide window.</summary>
    public bool isHitUI(Vector2 pos)
    {
        // The y of pos counts from the bottom, that of the rectangles from the top: a pos.Y of 900
        // becomes 60.
        var point = new Vector2(pos.X, High - pos.Y);
        // A hidden menu hits nothing. The header counts only for x from 0 up to 640, and without a
        // menuHead the comparison with null is false.
        return visible && (point.X is >= 0 and < 640 && point.Y < menuHead?.rect.Height || btnBG.rect.Contains(point) || chatText.rect.Contains(point)
            || mistExpeditionCoinImgBG.rect.Contains(point) || btnEventPoints.rect.Contains(WindowEdge.OnRight(point)));
    }
}

/*
 * Lays out the features of the main overlay as a grid of buttons on a panel that grows upwards
 * from a fixed lower edge. Init dresses the fixed parts, lets FillGrid collect the buttons, and
 * then sets counts and lights on them. Add derives the place of a button from the length of
 * listItem, so the order of the Add calls is the order on the screen. A tap pops the panel first
 * and then runs the overlay's own opener. DrawItem draws the grid from listItem, so a button that
 * was not added stays out of sight even if its field is set.
 */
using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>All features of the main overlay at once. A tap closes the panel and goes there.</summary>
public sealed class MainChromPopUpMenu : WYXMenu, IFeaturePanel
{
    /// <summary>
    /// The first is the height of one background tile and divides the panel into repeats; Margin is
    /// the room left under the last row.
    /// </summary>
    private const float UI_BG_WOOD_WEN_HEIGHT = 20, ButtonHeight = 94, Margin = 12;

    public Button? backBtn;
    public SimpleLabel? titleImage, iphoneXBottomFrame;
    public Label? titleText;
    public ChromeButtonObj? chromBtnShop, chromBtnQuest, chromBtnAlliance, chromBtnMail, chromBtnGamble, chromBtnCampaign, chromBtnHeroRelic;
    public ChromeButtonObj? chromBtnTrain, chromBtnResearch, chromBtnLeaderBoard, chromBtnSetting, chromBtnShare, chromBtnOpenGear;
    /// <summary>The first place of the grid; as far as it is wide and high the next ones lie.</summary>
    public RectF btnViewRect = new(10, 90, 104, 112);
    /// <summary>
    /// Divides in Add and resetLayout, so it must be above zero. Places are worked out once, when a
    /// button is added, so a change after Init does not move the buttons already there.
    /// </summary>
    public int perRow = 6;

    private readonly List<UIObject> listItem = [];
    private readonly SimpleButton beside = new() { OnClick = OnClickBeside };
    private RectF backRect;

    /// <summary>
    /// Must exist before Init: FillGrid binds most of the openers to the overlay found at that
    /// moment, not at the tap.
    /// </summary>
    private static MainChrom Overlay => MenuMgr.Instance.mainChrom!;

    public override void Init()
    {
        base.Init();
        backBtn?.setNorAndActBG("button_chromepopup_normal", "button_chromepopup_down");
        backBtn?.OnClick = OnClickPopUp;
        // The decoration is only a fallback: a background already set in the style stays, and a
        // missing titleImage fails the pattern too.
        if (titleImage is { mystyle.Normal.Background: null }) titleImage.setBackground("chrome_Decoration", TextureType.DECORATION);
        iphoneXBottomFrame?.setBackground("iphoneX_Bottom", TextureType.LOAD);
        iphoneXBottomFrame?.rect = iphoneXBottomFrame.rect with { Y = 420, Height = 38 };
        titleText?.setBackground("Brown_Gradients", TextureType.DECORATION);
        titleText?.txt = Datas.getArString("Common.Mainchrome_Title");
        bgMiddleBodyPic = BackgroundTile("ui_bg_wood");
        marginT = TextureMgr.Instance.LoadTexture("ui_bg_wood_wen", TextureType.DECORATION);
        // Has to come before the counts, because Add gives its button the number 0 and its plain
        // picture.
        FillGrid();
        SetChromObjCount();
        // ShowCampaignLight can only switch the light on, so it is switched off here first.
        chromBtnCampaign?.animationLabel?.SetVisible(false);
        ShowCampaignLight();
    }

    /// <summary>The panel is as high as its rows, and stands on the lower edge.</summary>
    public void resetLayout()
    {
        // The lower edge is read before the height changes, since it follows from Y and Height.
        // The rows are rounded up: 13 buttons at 6 a row give (13 + 5) / 6 = 3 rows, so the height
        // is 90 + 112 * 3 + 12 = 438.
        var (foot, rows) = (rect.Bottom, (listItem.Count + perRow - 1) / perRow);
        rect.Height = btnViewRect.Y + btnViewRect.Height * rows + Margin;
        rect.Y = foot - rect.Height;
        // Cut to whole tiles: a height of 438 gives 423 / 20, so 21 repeats.
        repeatTimes = (int)((rect.Height - 15) / UI_BG_WOOD_WEN_HEIGHT);
        backRect = new(0, 5, rect.Width, rect.Height);
    }

    private void FillGrid()
    {
        listItem.Clear();
        // One discount in any of the five groups is enough for the other picture. It is chosen
        // while the grid is filled and not looked at again here.
        Add(chromBtnShop, Enumerable.Range(1, 5).Any(Shop.Instance.HasDiscountItem) ? "button_icon_shop2" : "button_icon_shop", "Common.Inventory", Overlay.OpenShop);
        Add(chromBtnQuest, "button_icon_quests", "MainChrome.QuestsTab_Title", Overlay.OpenMission);
        Add(chromBtnAlliance, "button_icon_Allise", "MainChrome.AllianceTab_Title", static () => Overlay.openAlliance(null));
        Add(chromBtnMail, "button_icon_Mail", "MainChrome.MessagesTab_Title", Overlay.OpenEmail);
        Add(chromBtnGamble, "button_icon_item", "Common.Gamble", Overlay.OpenGamble);
        // While the campaign is closed its button takes no place, and the later ones move up by
        // one.
        if (GameMain.Instance.IsPveOpened()) Add(chromBtnCampaign, "button_icon_campaign", "Common.Campaign", Overlay.GotoCampaignScene);
        Add(chromBtnHeroRelic, "button_icon_heroRelic", "HeroRelic.Warehouse", Overlay.OpenHeroRelic);
        Add(chromBtnTrain, "button_icon_train", "Common.Train", Overlay.OpenBarrack);
        Add(chromBtnResearch, "button_icon_research", "Common.Research", Overlay.OpenAcademy);
        Add(chromBtnLeaderBoard, "button_icon_leaderboard", "Common.Rank", Overlay.OpenLeaderBoard);
        Add(chromBtnSetting, "button_icon_setting", "Common.Settings_Title", Overlay.OpenSetting);
        Add(chromBtnShare, "button_icon_share", "Common.Share", Overlay.OpenShare);
        // The gear button is added from a callback. Add takes the next free place and measures the
        // panel again, so the layout holds whenever the callback runs.
        GearSysController.CheckIsGearSysUnlocked(() =>
        {
            if (GearSysController.IsOpenGearSys()) Add(chromBtnOpenGear, MainChrom.GearPicture, "Gear.ChromeEntrance", Overlay.OpenGear);
        }, null);
    }

    private void Add(ChromeButtonObj? button, string picture, string name, Action open)
    {
        if (button == null) return;
        button.Init();
        // The panel is popped before the feature opens; in the other order the pop would come
        // after the feature's own opening.
        button.OnClick = () =>
        {
            OnClickPopUp();
            open();
        };
        button.setData(new Hashtable { ["icon"] = picture, ["txt"] = Datas.getArString(name), ["num"] = 0 });
        button.Resize(ButtonHeight, FontSize.Font_20, FontSize.Font_BEGIN);
        // Count is still the index of this button, as it joins the list only afterwards. The
        // eighth button has index 7: column 1, row 1, so X = 10 + 104 = 114 and Y = 90 + 112 =
        // 202.
        button.setXY(btnViewRect.X + btnViewRect.Width * (listItem.Count % perRow), btnViewRect.Y + btnViewRect.Height * (listItem.Count / perRow));
        listItem.Add(button);
        resetLayout();
    }

    public void SetChromObjCount()
    {
        chromBtnMail?.SetCnt(Message.Instance.MessageStatistics?.UnreadCount ?? 0);
        chromBtnQuest?.SetCnt(Quests.Instance.GetQuestComp());
        chromBtnCampaign?.SetCnt(PveController.Instance.GetActiveBossCount());
        // The number of free plays serves twice: as the count, and above zero as the reason for
        // another picture. Zero leaves the picture as it is.
        var free = _Global.INT32(GameMain.Instance.getSeed()["hasFreePlay"]);
        chromBtnGamble?.SetCnt(free);
        if (free > 0) chromBtnGamble?.setPicture("button_icon_item2");
    }

    private void ShowCampaignLight()
    {
        // Needs both an open campaign and the lowest level for it. Called again on "level_up", so
        // the light can come on while the panel is there.
        if (GameMain.Instance.IsPveOpened() && GameMain.Instance.getPlayerLevel() >= PveController.Instance.GetPveMinLevel()) chromBtnCampaign?.animationLabel?.SetVisible(true);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Takes over the state of the overlay's own gamble button, so that both blink or neither
        // does; no such button counts as not blinking.
        UpdateGambleAnimation(Overlay.chromBtnGamble?.IsPlayingAnimation == true);
    }

    public void UpdateGambleAnimation(bool isPlay)
    {
        if (isPlay) chromBtnGamble?.PlayNoticeAnimation();
        else chromBtnGamble?.StopNoticeAnimation();
    }

    public override void handleNotification(string? type, object? body)
    {
        if (type == "level_up") ShowCampaignLight();
    }

    private static void OnClickPopUp() => MenuMgr.Instance.PopMenu("");

    /// <summary>The next click is meant for what lay there all the time.</summary>
    private static void OnClickBeside()
    {
        MenuMgr.Instance.ForgetClick();
        OnClickPopUp();
    }

    /// <summary>Moves the one button that blinks; nothing else moves here.</summary>
    public override void Update() => chromBtnGamble?.Update();

    /// <summary>A click beside the panel puts it away.</summary>
    public override void Draw()
    {
        base.Draw();
        // The strip above the panel is handled only outside the painting pass: it takes clicks and
        // shows nothing. Its size is set each time because rect.Y moves with the number of rows.
        if (!Draws || IsPaint()) return;
        beside.rect = new(0, 0, rect.Width, rect.Y);
        beside.Draw();
    }

    public override void DrawBackground()
    {
        if (!IsPaint()) return;
        Gui.Current.BeginGroup(backRect);
        DrawMiddleBg(backRect.Width);
        Gui.Current.EndGroup();
    }

    public override void DrawItem()
    {
        titleText?.Draw();
        titleImage?.Draw();
        if (_Global.isIphoneX()) iphoneXBottomFrame?.Draw();
        backBtn?.Draw();
        listItem.Draw();
    }
}

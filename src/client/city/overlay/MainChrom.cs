/*
 * Drives the main overlay's life. Init binds and prepares the widgets, OnPush fills them before
 * the first drawing, and Update then does each frame's work by calling, one after another, the
 * steps kept in the other parts of the class. Notifications alter single entries between frames,
 * whether or not the overlay is being stepped, and SecondUpdate keeps only the city defence status
 * going.
 */
namespace Highmarch.Client;

/// <summary>
/// The main overlay over city, fields and world map. There is one for the whole run, at the bottom of all menus; it steps
/// only while no other menu is above it.
/// </summary>
public sealed partial class MainChrom : WYXMenu, IOverlay
{
    public override void Init()
    {
        base.Init();
        BindEntries();
        BindQueues();
        InitTopBar();
        InitChat();
        InitNotice();
        InitTimedEntries();
        InitParts();
        priv_initChromeButtonScrolls();
        Quests.Instance.createDisplayInfor();
        priv_initLayout();
        MystryChest.Instance.AddLoadMystryChestCallback(OnMystryChestLoaded);
    }

    private void InitParts()
    {
        coordinateBar?.Init();
        buffObj?.Init();
        buffObj?.SetDisabled(false);
        worldMapBuff?.Init();
        missionBalloon?.Init();
        waitingLabel?.Init();
        var size = _Global.IsLargeResolution() ? 256 : 128;
        // The size is 256 at large resolution and 128 otherwise; a missing label is passed over.
        waitingLabel?.rect = new(0, 0, size, size);
        moveMapLoadingLabel?.Init();
        btnPopUpLight?.Init();
        (mailCnt, lastFinishedQuestNum, m_stopGambleAnimation) = (0, 0, false);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        InitProgress();
        CityQueue.instance.CheckNewCtiyRequirement();
        Update();       // it is drawn before its first frame
    }

    public override void OnPushOver()
    {
        _GlobalLog.Log("[MainChrom OnPushOver]");
        Update();
        ShowNewPrivaliage();
        RefreshServerMergePosition();
    }

    public override void Update()
    {
        // A hidden overlay does no work here, so what these steps refresh stands still until it is
        // visible again. This holds for the calls from OnPush and OnPushOver as well.
        if (!visible) return;
        LookAround();
        UpdateWorldEntries();
        iconHider?.Step();
        ShowRuler();
        ShowStores();
        UpdateVIPLevel();
        UpdateProgressListAnimation();
        UpdateQueues();
        said?.Update();
        gemsAnimation?.Update();
        UpdateBadges();
        buffObj?.Update();
        worldMapBuff?.Update();
        waitingLabel?.Update();
        moveMapLoadingLabel?.Update();
        chromBtnsScroll?.Update();
        FlashCities();
        UpdateNotice();
        UpdateTimedEntries();
        // These two come after the steps that show or hide entries, such as UpdateWorldEntries, so
        // that the layout works with this frame's visibility and not the last one's.
        CloseGaps();
        priv_resetLayout();
    }

    /// <summary>Called once a second, also while other menus lie above.</summary>
    public void SecondUpdate() => UpdateCityDefenseStatus();

    public override void handleNotification(string? type, object? body)
    {
        // The match is on the exact text. A type that is not listed, null included, has no effect,
        // and the base is not told.
        switch (type)
        {
            case "AttackInfo": ShowAttack(); break;
            case "level_up": ShowCampaignLight(); break;
            case "note_newcity": cityBack?.TileName = ""; break;
            case "wilder_slots_update": wildernessSlots.FreeEnded(); break;
            case "DailyLoginRewardFeatureOnOrOff" or "DailyLoginRewardClaimSuccess": UpdateDailyLoginBtnVisibility(); break;
            case "DailyLoginRewardUpdateDataSuccess":
                UpdateDailyLoginBtnVisibility();
                SetShouldOpenDailyLoginRewardMenu();
                break;
            case Constant.MergeServer.GetAllServerMergeMsgOk: PushServerMergeMenu(); break;
            // UpdateWorldEntries makes the same call in each visible frame; this one also serves
            // while the overlay is not stepped.
            case "ServerMergeSwitchChanged" or "WorldMapActivityChanged" or Constant.AvaNotification.StatusChanged: RefreshServerMergePosition(); break;
            case "DailyQuestProgressIncreased": RefreshCurrentMission(); break;
        }
    }
}

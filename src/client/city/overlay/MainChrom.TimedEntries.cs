/*
 * Shows and hides the entries of events and keeps their pictures and countdowns up to date.
 * InitTimedEntries loads pictures and sets the first state, then UpdateTimedEntries asks the
 * managers and the seed again at each call, so a switched entry follows without any news. The
 * wheel game differs: SetWheelGameInfo starts it, and it then runs on m_endTime alone until it is
 * over.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// Entries that come and go with events and with what the server switches on.
public sealed partial class MainChrom
{
    private const float RecallPause = 0.15f;

    /// <summary>The returning player's event moves through them and back.</summary>
    public ITexture[] newRecallEventTextures = [];

    private ITexture? eventBackNormal, eventBackActive;
    /// <summary>
    /// Name of the picture the season button has now, so the texture is loaded on a change and not
    /// at each call.
    /// </summary>
    private string seasonPicture = "";
    private long m_endTime;
    private int newRecallEventIndex, newRecallEventSub = 1;
    private float newRecallEventFrameTimeCtrl;

    /// <summary>Seconds until the wheel game ends.</summary>
    public long WheelGameLeftTotalSecond => Math.Max(0, m_endTime - GameMain.unixtime);

    private void InitTimedEntries()
    {
        var textures = TextureMgr.Instance;
        eventBackNormal = textures.LoadTexture("Event_icon_normal", TextureType.ICON);
        eventBackActive = textures.LoadTexture("Event_icon_Award", TextureType.ICON);
        btnMistExpedition?.mystyle.Normal.Background = textures.LoadTexture("mistexpedition_btn_icon_enter", TextureType.MISTEXPEDITION);
        btnNewRecallEvent?.mystyle.Normal.Background = textures.LoadTexture("NewRecallEventQuest_btn_enter", TextureType.NEWREACLLEVENT);
        btnEventCenter?.SetVisible(false);
        SetSwitchedEntries();
        InitDailyLogin();
        InitOffers();
        InitServerMerge();
        updateSalesIcon();
        SetWheelGameInfo(GameMain.Instance.getSeed()["wheelgame"]);
    }

    private void UpdateTimedEntries()
    {
        SetSeasonPassData();
        UpdateMergeServer();
        UpdateEventCenter();
        SetSwitchedEntries();
        UpdateWheelGame();
        UpdateOffers();
        TurnRecallEvent();
    }

    public void SetMistExpeditionOpenState() => btnMistExpedition?.SetVisible(GameMain.Instance.IsMistExpeditionOpened());
    public void SetThirdPartyPaymentOpenState() => btnThirdPartyPayment?.SetVisible(GameMain.Instance.IsOpenThirdPartyPayment());

    public void SetNewRecallEvnetOpenState()
    {
        btnNewRecallEvent?.SetVisible(GameMain.Instance.IsOpenNewRecallEvent());
        btnNewRecallEventRed?.SetVisible(GameMain.Instance.IsOpenNewRecallEvent() && GameMain.Instance.IsOpenNewRecallEventRed());
    }

    private void SetSwitchedEntries()
    {
        SetMistExpeditionOpenState();
        SetThirdPartyPaymentOpenState();
        SetNewRecallEvnetOpenState();
    }

    public void SetSeasonPassData()
    {
        var (map, quests) = (PassMissionMapManager.Instance, PassMissionQuestManager.Instance);
        var open = map.CanSeeOpenBtn();
        btnSeasonPass?.SetVisible(open);
        labelSeasonPassTimer?.SetVisible(open);
        var picture = open && (map.GetBoxRewardState() == 1 || quests.HaveCanCaimed()) ? "btnPassSeasonRed" : "btnPassSeason";
        // Where the button is missing, the right side is not evaluated and seasonPicture keeps its
        // old name.
        if (picture != seasonPicture) btnSeasonPass?.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(seasonPicture = picture, TextureType.BUTTON);
        if (open && shown.Changes(labelSeasonPassTimer, GameMain.unixtime, out _)) labelSeasonPassTimer!.txt = map.SeasonPassTimer();
    }

    private void UpdateEventCenter()
    {
        var events = GameMain.Instance.getSeed()["geEvent"];
        // Either kind of event is enough, but the entry waits until MystryChest has finished
        // loading.
        var open = (events?["events"] ?? events?["seasons"]) != null && MystryChest.Instance.IsLoadFinish;
        btnEventCenter?.SetVisible(open);
        if (!open || !shown.Changes(btnEventCenter, GameMain.unixtime, out _)) return;
        btnEventCenter!.mystyle.Normal.Background = btnEventCenter.mystyle.Active.Background = GameMain.Instance.haveAwardEvent() ? eventBackActive : eventBackNormal;
    }

    /// <summary>The wheel game runs until its "endtime"; none ends it.</summary>
    public void SetWheelGameInfo(HashObject? node)
    {
        // The old game is closed first, so an absent node or one whose end has passed leaves the
        // entry hidden.
        m_endTime = 0;
        ShowWheelGame(-1);
        var end = _Global.INT64(node?["endtime"]);
        if (node == null || GameMain.unixtime >= end) return;
        // Takes # and eight hex digits: "#80FFAA00" becomes "0x80FFAA00", while the six digits of
        // "#FFAA00" leave the colour as it was.
        if (_Global.GetString(node["backcolor"]) is ['#', .. { Length: 8 } color] && color.All(char.IsAsciiHexDigit))
            WheelGameTurnplate.SetBackgroundColor(_Global.ARGB("0x" + color));
        m_endTime = end;
        ShowWheelGame(_Global.INT32(node["wheelid"]));
    }

    private void ShowWheelGame(int wheel)
    {
        btnWheelGame?.clickParam = wheel;
        // 0 is a wheel like the others; a negative number hides the entry.
        btnWheelGame?.SetVisible(wheel >= 0);
        lbWheelGameLessTime?.SetVisible(wheel >= 0);
    }

    private void UpdateWheelGame()
    {
        if (lbWheelGameLessTime is not { visible: true }) return;
        if (WheelGameLeftTotalSecond < 1) ShowWheelGame(-1);
        else if (shown.Changes(lbWheelGameLessTime, WheelGameLeftTotalSecond, out var left)) lbWheelGameLessTime.txt = _Global.timeFormatShortStrEx(left, false);
    }

    private void TurnRecallEvent()
    {
        if (newRecallEventTextures.Length == 0 || (newRecallEventFrameTimeCtrl -= Stage.Current.Clock.Delta) >= 0) return;
        newRecallEventIndex += newRecallEventSub;
        // With three textures the index goes 1, 2, 2, 1, 0, 0, 1: a step past an end is pulled
        // back to it and turns the direction, so the end pictures stay for two pauses. A single
        // texture stays at 0.
        if (newRecallEventIndex >= newRecallEventTextures.Length) (newRecallEventIndex, newRecallEventSub) = (newRecallEventTextures.Length - 1, -1);
        else if (newRecallEventIndex < 0) (newRecallEventIndex, newRecallEventSub) = (0, 1);
        btnNewRecallEvent?.mystyle.Normal.Background = newRecallEventTextures[newRecallEventIndex];
        // Added, not set, so lateness counts: at -0.02 the next pause is 0.13 s. After a long
        // frame it turns once in each call until it has caught up.
        newRecallEventFrameTimeCtrl += RecallPause;
    }
}

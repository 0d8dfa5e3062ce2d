/*
 * Shows one event or season: its texts and countdown, the best prize or a score bar, the ranking
 * and the button for a won prize. showDetailInfo takes the list entry (m_data) and the server's
 * details (m_detailInfo), sets three flags from them and lays out the page. After that Update
 * calls ShowPhase, which changes what depends on the clock or on the prize's state. Further pages
 * are pushed on the menu's own NavigatorController, so Init has to come first. The ranking and the
 * score bar are in the other half of the class.
 */
using System.Collections;
using Highmarch.Engine;
using Kind = Highmarch.Rules.Constant.EventCenter;

namespace Highmarch.Client;

/// <summary>The page of one event: how long it lasts, what it pays, who leads, and the prize when there is one.</summary>
public sealed partial class EventInfo : ComposedUIObj
{
    private const string Prize = "PRIZE", Help = "HELP", AllRewards = "VIEW_ALL_REWARD", Groups = "VIEW_GROUPS_INFO";

    public Button btn_Prize = null!, btn_Help = null!, btnClass = null!, bossBeatXYBtn = null!, viewAllRewardBtn = null!, userGroupInfoBtn = null!;
    public Label eventName = null!, eventTime = null!, timeDescription = null!, Eventdescription = null!,
        coordinate = null!, icon = null!, l_ClickTip = null!, fenge1 = null!, fenge2 = null!;
    public Label topRewardGroupBg = null!, topRewardIcon = null!, topRewardName = null!, topRewardCount = null!;

    private NavigatorController? nc;
    private HashObject m_data = [], m_detailInfo = [];
    /// <summary>
    /// Set together for each event shown. Where both a score bar and a best prize would apply,
    /// isScoreType wins, since they share one strip.
    /// </summary>
    private bool isShowViewPrize, isSeasonEvent, isScoreType;
    private EventPlayerGroups? eventPlayerGroups;
    private EventAllRewardPage? eventAllReward;

    /// <summary>The header of the menu that the page belongs to, lent on to further pages.</summary>
    [Live] public MenuHead? MenuHead { get; set; }

    /// <summary>The event's id; a season has none, and the text is empty.</summary>
    internal string EventId => _Global.GetString(m_data["eventId"]);

    private UIObject[] TopReward => field ??= [topRewardGroupBg, topRewardIcon, topRewardName, topRewardCount];
    /// <summary>
    /// The order is also the order of drawing, so backgrounds come before what lies on them. A
    /// widget that is missing here is neither drawn nor switched on for a new event.
    /// </summary>
    private UIObject[] Parts => field ??=
    [
        fenge1, fenge2, icon, eventName, Eventdescription, timeDescription, eventTime, coordinate,
        bossBeatXYBtn, .. TopReward, .. ScoreBar, userGroupInfoBtn, viewAllRewardBtn, .. RankParts,
        tipsOnLeaderboard, l_ClickTip, btnClass, titleCustm1, myCustm1, btn_Prize, btn_Help,
    ];

    public void Init(NavigatorController nc)
    {
        this.nc = nc;
        foreach (var picture in (Label[])[icon, topRewardIcon]) (picture.useTile, picture.tile) = (true, TextureMgr.Instance.ItemSpt.GetTile(null));
        // The buttons share one handler, and the text in clickParam tells it which was pressed.
        foreach (var (button, what) in ((Button, string)[])[(btn_Prize, Prize), (btn_Help, Help), (viewAllRewardBtn, AllRewards), (userGroupInfoBtn, Groups)])
            (button.clickParam, button.OnClickWithParam) = (what, buttonHandler);
        viewAllRewardBtn.txt = Datas.getArString("Tournament.Prizebutton");
        btnClass.txt = Datas.getArString("SeasonRank.ClassPageTitle");
        btnClass.OnClick = ShowClassifications;
        bossBeatXYBtn.OnClickWithParam = locatePos;
        InitRanks();
    }

    /// <param name="rankDataList">The first page of the ranking, none when it is empty.</param>
    public void showDetailInfo(HashObject data, HashObject info, HashObject[]? rankDataList, EventPlayerGroups? eventPlayerGroups, EventAllRewardPage? eventAllReward)
    {
        (m_data, m_detailInfo, this.eventPlayerGroups, this.eventAllReward) = (data, info, eventPlayerGroups, eventAllReward);
        // The event shown before may have hidden any of these, so all are switched on and the
        // steps below hide what this event lacks.
        foreach (var part in Parts) part.SetVisible(true);
        (eventName.txt, Eventdescription.txt) = (_Global.GetString(data["name"]), _Global.GetString(data["desc1"]));
        icon.TileName = _Global.GetString(data["image"]);
        (isShowViewPrize, isSeasonEvent, isScoreType) = (EventCenterUtils.IsShowViewPrize(data),
            EventCenterUtils.IsSeasonEvent(data), EventCenterUtils.isScoreRewardsOpen(info["scoreRewards"]));
        // Needs isSeasonEvent from the assignment above, as does PlaceRanks.
        ec_Btn4Page.pageChangedHandler = isSeasonEvent ? ec_seasonGotoPage : ec_gotoPage;
        var hasStrip = isScoreType || isShowViewPrize;
        PlaceRanks(hasStrip);
        foreach (var part in (UIObject[])[fenge1, fenge2, viewAllRewardBtn]) part.SetVisible(hasStrip);
        foreach (var part in ScoreBar) part.SetVisible(isScoreType);
        // A first setting; SetTopRewardDisplayInfo hides the parts again when it finds no item.
        ShowTopReward(isShowViewPrize && !isScoreType);
        if (isScoreType) SetScoreTypeData();
        else if (isShowViewPrize) SetTopRewardDisplayInfo();
        ShowGroup(isShowViewPrize && !isScoreType && EventCenterUtils.EventIsGrouped(info));
        // In the strip the button is large and takes the place of the best prize; otherwise it is
        // small and stands beside the description. ShowPrizeButton tells the two apart by Y, 273
        // or 148, so this has to be set before ShowPhase.
        btn_Prize.rect = isShowViewPrize && !isScoreType ? new(170, 273, 300, 76) : new(412, 148, 158, 48);
        showRank(rankDataList);
        // Forces ShowPhase to run. Without it a second event opened within the same second, with
        // the same prize state, would keep the clock and buttons of the first.
        shown = default;
        ShowPhase();
    }

    private void ShowTopReward(bool shown)
    {
        foreach (var part in TopReward) part.SetVisible(shown);
    }

    private void ShowGroup(bool isGrouped)
    {
        userGroupInfoBtn.SetVisible(isGrouped);
        if (!isGrouped) return;
        // One picture for both states, so the shield stays the same while pressed.
        userGroupInfoBtn.mystyle.Normal.Background = userGroupInfoBtn.mystyle.Active.Background =
            TextureMgr.Instance.LoadTexture(EventCenterUtils.ShieldOf(EventCenterUtils.GetUserGroupIndexFromEvent(m_detailInfo)), TextureType.DECORATION);
        userGroupInfoBtn.txt = EventCenterUtils.GetGroupLongTitleFromGroupInfo(EventCenterUtils.GetUserGroupInfoFromEvent(m_detailInfo));
    }

    private void SetTopRewardDisplayInfo()
    {
        // Item 0 stands for no prize found, and the strip is then left without one.
        var (item, count) = (0, 0L);
        if (m_data["topReward"] is { } text)
        {
            // The text may list several prizes; the page has room for the first.
            if (PrizeText.Read(_Global.GetString(text)) is [var first, ..]) (item, count) = first;
        }
        else if (m_data["groupedTournament"] is { } group) (item, count) = (_Global.INT32(group["topReward"]), _Global.INT64(group["topRewardQty"]));
        ShowTopReward(item != 0);
        if (item == 0) return;
        topRewardIcon.TileName = TextureMgr.Instance.LoadTileNameOfItem(item);
        topRewardCount.txt = "X " + _Global.NumFormat(count);
        topRewardName.txt = MyItems.GetRowName(item);
    }

    public void buttonHandler(object? clickParam)
    {
        // A parameter that is not text becomes null and matches no case.
        switch (clickParam as string)
        {
            case Prize: reqGetPrize(); break;
            case Help: MenuMgr.Instance.PushMenu("EventRulesMenu", _Global.GetString(m_data["desc2"]), "trans_zoomComp"); break;
            case AllRewards: ViewAllReward(); break;
            case Groups: ViewGroupsInfo(); break;
        }
    }

    private void reqGetPrize()
    {
        if (EventPhase.IsCertain(m_data))
            EventCenter.Instance.reqGetPrize(_Global.GetString(m_data["eventId"]), won => MenuMgr.Instance.PushMenu("EventAwardMenu", won, "trans_zoomComp"));
    }

    public void ViewAllReward()
    {
        // Not while pages slide: a second quick tap would push the page twice.
        if (eventAllReward == null || nc is not { isNormaState: true }) return;
        // A reward table for the whole event goes first; without one, the bands of the player's
        // own group are shown.
        var bands = m_detailInfo["rewardConfig"] is { } config ? EventCenterUtils.GetGroupRewardsFromRewardConfig(config)
            : EventCenterUtils.GetGroupRewardsFromGroupInfo(EventCenterUtils.GetUserGroupInfoFromEvent(m_detailInfo));
        eventAllReward.MenuHead = MenuHead;
        // An event that pays by score has two sets of rewards, by rank and by score, and the page
        // gets both.
        if (isScoreType) eventAllReward.ResetAndShowAll(bands, EventCenterUtils.GetGroupRewardsFromScoreRewards(m_detailInfo["scoreRewards"]), EventCenterUtils.RankType.ScoreType);
        else eventAllReward.ResetAndShowRanking(bands);
        nc?.push(eventAllReward);
    }

    public void ViewGroupsInfo()
    {
        if (eventPlayerGroups == null || nc is not { isNormaState: true }) return;
        eventPlayerGroups.MenuHead = MenuHead;
        eventPlayerGroups.Show(m_detailInfo);
        nc?.push(eventPlayerGroups);
    }

    public void ShowClassifications() => EventCenter.Instance.reqGetSeasonClassifications(_Global.GetString(m_detailInfo["seasonId"]), classes =>
    {
        // The player's own standing comes from the details already held here and is added to the
        // answer before the menu gets it.
        if (m_detailInfo.At("ranking", "myScore") is { } mine) classes["myScore"] = mine;
        MenuMgr.Instance.PushMenu("SeasonEventClassification", classes, "trans_zoomComp");
    });

    public void locatePos(object? clickParam)
    {
        // The table is put into clickParam by ShowBossPlace; before a place is known there is none
        // and the tap does nothing.
        if (clickParam is Hashtable place) ReportPlace.GoTo((_Global.INT32(place["x"]), _Global.INT32(place["y"])));
    }

    public override void Update()
    {
        rankList.Update();
        ShowPhase();
    }

    /// <summary>
    /// The second and the prize state that the page was last brought up to date for.
    /// </summary>
    private (long Now, string Prize) shown;

    /// <summary>Anew each second, and when the prize was taken.</summary>
    private void ShowPhase()
    {
        var now = (GameMain.unixtime, _Global.GetString(m_data["prize"]));
        // Update may call this many times a second; the work below is done when the second or the
        // prize state has changed.
        if (now == shown) return;
        shown = now;
        var phase = EventPhase.Of(m_data, GameMain.unixtime);
        // Hides the texts, buttons and ranking, then stops before the lines below could switch
        // some of them on again. The next showDetailInfo brings them back.
        if (phase.At == EventPhase.Step.Over)
        {
            foreach (var part in (UIObject[])[btn_Prize, btn_Help, eventName, eventTime, timeDescription, Eventdescription, coordinate, bossBeatXYBtn, icon, userGroupInfoBtn])
                part.SetVisible(false);
            ShowTopReward(false);
            setRankComponentVisible(false);
            return;
        }
        // An uncertain prize is played for, and slotTimes counts the plays left. At 0 the prize is
        // recorded as taken, and the phase is changed to match for the rest of this pass.
        if (phase.HasPrize && !EventPhase.IsCertain(m_data) && _Global.INT32(m_detailInfo["slotTimes"]) < 1)      // all of it was played
        {
            EventCenter.Instance.setEventItemPrizeInfo(_Global.GetString(m_data["eventId"]), Kind.PrizeStatus.HAVEGOTPRIZE);
            // Until 0 also removes the countdown further down.
            phase = phase with { Text = "EventCenter.AlreadyClaimed", Until = 0 };
        }
        // The clock's place depends on the length of the text before it; a running event also
        // makes room for btnClass when that is visible, so 265 instead of 300.
        var clockX = phase.At switch { EventPhase.Step.Before => 260, EventPhase.Step.Running => btnClass.visible ? 265 : 300, _ => 400 };
        timeDescription.txt = Datas.getArString(phase.Text);
        // The text begins at 24 and ends 10 short of the clock: with clockX 260 it is 226 wide and
        // ends at 250. Without a countdown it has the full width and is centred.
        timeDescription.rect = new(24, 198, phase.Until > 0 ? clockX - 34 : 592, 30);
        timeDescription.mystyle.Alignment = phase.Until > 0 ? Align.MiddleRight : Align.MiddleCenter;
        eventTime.SetVisible(phase.Until > 0);
        eventTime.rect = new(clockX, 198, 208, 30);
        if (phase.Until > 0) eventTime.txt = _Global.timeFormatStrPlus(phase.Until - GameMain.unixtime);
        ShowPrizeButton(phase.HasPrize);
        // The flag was switched on with the rest of the ranking; here it is kept for a won prize.
        bgFlag.SetVisible(phase.HasPrize && EventPhase.IsRanked(m_data));
        ShowBossPlace(phase.At == EventPhase.Step.Running);
    }

    private void ShowPrizeButton(bool hasPrize)
    {
        btn_Prize.SetVisible(hasPrize);
        // The small button at 148 stands to the right of the description, which is narrowed to
        // 290. The large one lies below and leaves it 450.
        Eventdescription.rect.Width = hasPrize && btn_Prize.rect.Y < 200 ? 290 : 450;
        if (!hasPrize)
        {
            // The name was hidden while the prize button stood in the strip, so a hidden name
            // means that the best prize has to be put back. Once it is visible this is not
            // repeated.
            if (isShowViewPrize && !isScoreType && !topRewardName.isVisible()) SetTopRewardDisplayInfo();       // it was just claimed
            return;
        }
        btn_Prize.txt = EventPhase.IsCertain(m_data)
            ? Datas.getArString("EventCenter.ClaimBtn")
            : $"{Datas.getArString("EventCenter.PlaySlot")}({_Global.GetString(m_detailInfo["slotTimes"])})";
        if (!isShowViewPrize || isScoreType) return;
        // The best prize gives way to the large button. The background is hidden along with it, so
        // the next line has to come after this one.
        ShowTopReward(false);
        topRewardGroupBg.SetVisible(userGroupInfoBtn.visible);      // the group's name is written in light letters
    }

    private void ShowBossPlace(bool isRunning)
    {
        // Other kinds of reward, and events that do not run, get the default place (0, 0), which
        // counts as none.
        var place = isRunning && _Global.GetString(m_data["rewardType"]) is Kind.RewardType.RANK_CERTAINPRIZE or Kind.RewardType.GROUPED_RANK_CERTAINPRIZE
            ? GameMain.Instance.getBossCoord(_Global.GetString(m_data["eventId"])) : default;
        var (x, y) = ((int)place.X, (int)place.Y);
        coordinate.SetVisible(x != 0 && y != 0);
        bossBeatXYBtn.SetVisible(x != 0 && y != 0);
        // A zero in either coordinate means no place, so (0, 35) hides the text and the button as
        // well.
        if (x == 0 || y == 0) return;
        fenge1.SetVisible(false);       // they stand where the line is
        coordinate.txt = Datas.getArString("Common.Coordinates") + ": ";
        bossBeatXYBtn.txt = $" ({Text(x)},{Text(y)})";
        // Read by locatePos when the button is tapped, under the same two keys.
        bossBeatXYBtn.clickParam = new Hashtable { ["x"] = x, ["y"] = y };
    }

    public override void Draw()
    {
        if (!visible) return;
        // The parts' places count from the page's own corner, so they move with it while it
        // slides.
        Gui.Current.BeginGroup(rect);
        foreach (var part in Parts) part.Draw();
        Gui.Current.EndGroup();
    }

    /// <summary>
    /// Drops the ranking's rows. The event's data stays until the next showDetailInfo, so EventId
    /// alone does not tell whether the page is open.
    /// </summary>
    public void Clear() => rankList.Clear();
}

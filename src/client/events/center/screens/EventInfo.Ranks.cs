/*
 * Lays out and fills the lower part of an event's page: the ranking with the player's own row, and
 * the score bar with up to three milestones. showDetailInfo in the other half of the class calls
 * PlaceRanks, SetScoreTypeData and showRank in that order, after it has set the event's data and
 * flags. Turning a page sends a request instead, whose answer goes to setRankList and changes the
 * rows and the page numbers. Seasons share the widgets but have their own columns, row distance
 * and request.
 */
namespace Highmarch.Client;

// The ranking with the player's own place, and the bar of an event that pays by score.
public sealed partial class EventInfo
{
    private const float BarLength = 522;

    public ScrollList rankList = null!;
    public EventRankItem rankItem = null!;
    public Label bgRankList = null!, bgRankTitle = null!, titleRank = null!, titleName = null!, titleScore = null!, titleCustm1 = null!, tipsOnLeaderboard = null!;
    public Label myRank = null!, myName = null!, myScore = null!, myCustm1 = null!, bgMyRankMsg = null!, bgFlag = null!;
    public Input2Page ec_Btn4Page = null!;

    public Label scoreTypeBackground = null!, scoreTypeProgressBar = null!, scoreTypeCurPos = null!, scoreBack = null!;
    public Label scoreOne = null!, scoreTwo = null!, scoreThree = null!, scoreOnePos = null!, scoreTwoPos = null!,
        scoreThreePos = null!, scoreOneArrow = null!, scoreTwoArrow = null!, scoreThreeArrow = null!;

    /// <summary>
    /// Built on first use and then kept, so it must not be asked for before the widgets are
    /// assigned. Parts that depend on the kind of event are left out and handled in
    /// setRankComponentVisible.
    /// </summary>
    private UIObject[] RankParts => field ??= [bgRankList, bgRankTitle, titleRank, titleName, titleScore, rankList, bgMyRankMsg, bgFlag, myRank, myName, myScore, ec_Btn4Page];
    private UIObject[] ScoreBar => field ??=
        [
            scoreBack, scoreTypeBackground, scoreTypeProgressBar, scoreOnePos, scoreTwoPos, scoreThreePos,
            scoreOneArrow, scoreTwoArrow, scoreThreeArrow, scoreTypeCurPos, scoreOne, scoreTwo, scoreThree];

    private void InitRanks()
    {
        bgMyRankMsg.setBackground("Event_mytiao", TextureType.DECORATION);
        bgFlag.setBackground("icon_map_view_flag_yellow_0", TextureType.ICON_ELSE);
        rankList.Init(rankItem);
        ec_Btn4Page.Init();
        // Names are shown as written; with rich text on, tags within a name would act as
        // formatting.
        myName.mystyle.RichText = false;
    }

    /// <summary>Puts the ranking below the strip of prizes, or further up when there is none.</summary>
    private void PlaceRanks(bool hasStrip)
    {
        // The lower edges stay put and the top moves. With a strip the list runs from 496 for 322,
        // without one from 297 for 521; both end at 818, just above the player's own row at 822.
        var top = hasStrip ? 459f : 260f;
        bgRankList.rect = new(24, top, 590, 860 - top);
        bgRankTitle.rect = new(29.6f, top + 5, 582, 35);
        rankList.rect = new(25, top + 37, 590, 818 - top - 37);
        rankList.rowDist = isSeasonEvent ? 40 : 70;
        // Initialised again because the list's size and row distance have just changed.
        rankList.Init(rankItem);
        // The columns of seasons lie elsewhere.
        var (rankX, nameX, scoreX) = isSeasonEvent ? (75, 89, 390) : (92, 163, 363);
        (titleRank.rect, titleName.rect, titleScore.rect) = (new(rankX, top + 7, 200, 30), new(nameX, top + 7, 300, 30), new(scoreX, top + 7, 300, 30));
        titleCustm1.rect = new(240, top + 7, 300, 30);
        (myName.rect, myScore.rect) = (new(nameX, 822, 300, 30), new(scoreX, 822, 300, 30));
        myCustm1.rect = new(240, 822, 300, 30);
    }

    public void showRank(HashObject[]? listData)
    {
        rankList.SetData(listData ?? []);
        rankList.ResetPos();
        l_ClickTip.txt = Datas.getArString(listData is { Length: > 0 } ? "EventCenter.CheckRewards" : "EventCenter.NoRanks");
        var ranking = m_detailInfo["ranking"];
        var isRanked = EventPhase.IsRanked(m_data) && ranking != null;
        // Also settles btnClass, whose visibility ShowPhase uses to place the clock, so showRank
        // has to come before it.
        setRankComponentVisible(isRanked);
        // Beyond this point ranking is not null. The player's own entry may still be missing,
        // hence the checks on mine.
        if (!isRanked) return;
        var mine = ranking!["myScore"];
        // Rank 0 means no place yet and is left blank.
        myRank.txt = _Global.INT32(mine?["rank"]) == 0 ? "" : _Global.GetString(mine!["rank"]);
        // Cut to a width of 140 so that a long name does not run into the next column.
        myName.txt = _Global.GUIClipToWidth(myName.mystyle, _Global.GetString(mine?["name"]), 140, "...", null);
        myScore.txt = _Global.NumFinancial(_Global.GetString(mine?["score"]));
        titleRank.txt = Datas.getArString("EventCenter.EventRank");
        titleName.txt = Datas.getArString("EventCenter.RankName");
        titleScore.txt = isSeasonEvent ? Datas.getArString("SeasonRank.ScoreName") : _Global.GetString(m_data["scoreName"]);
        titleCustm1.txt = Datas.getArString("SeasonLeaderboard.World");
        myCustm1.txt = _Global.GetString(mine?["world"]);
        tipsOnLeaderboard.txt = $"{Datas.getArString("Leaderboard.tipPre")} {_Global.HourTime24WithoutSecond(_Global.INT64(ranking["lastUpdateTime"]))}";
    }

    public void setRankComponentVisible(bool shown)
    {
        foreach (var part in RankParts) part.SetVisible(shown);
        ec_Btn4Page.setAllComponentVisible(shown);
        // The world column and class button are for seasons; the tips on the next line are for the
        // other events.
        foreach (var part in (UIObject[])[myCustm1, titleCustm1, btnClass]) part.SetVisible(shown && isSeasonEvent);
        foreach (var part in (UIObject[])[tipsOnLeaderboard, l_ClickTip]) part.SetVisible(shown && !isSeasonEvent);
    }

    public void setPage(int cur, int total) => ec_Btn4Page.setPages(cur, total);

    public void ec_gotoPage(int page) => EventCenter.Instance.reqGetPageOfRanking(page, _Global.GetString(m_detailInfo["eventId"]), setRankList);
    public void ec_seasonGotoPage(int page) => EventCenter.Instance.reqGetPageOfSeasonRanking(page, _Global.GetString(m_detailInfo["seasonId"]), setRankList);

    /// <summary>An empty page leaves the rows of the last one.</summary>
    public void setRankList(int cur, int total, HashObject[]? listData)
    {
        setPage(cur, total);
        // Null keeps the old rows, although the page number has already changed. An array of
        // length 0 would empty the list.
        if (listData == null) return;
        rankList.SetData(listData);
        rankList.ResetPos();
    }

    /// <summary>The bar is full at the last of three milestones.</summary>
    private void SetScoreTypeData()
    {
        // Score rewards are turned into the same groups as rank rewards, so FromRank holds the
        // score of a milestone here.
        var bands = EventCenterGroupRewards.CreateFromHashObject(EventCenterUtils.GetGroupRewardsFromScoreRewards(m_detailInfo["scoreRewards"]));
        // Pixels per point, measured at the third milestone, or the last if there are fewer. With
        // 100, 200 and 400 it is 522 / 400 = 1.305. Math.Max keeps a milestone of 0 from dividing
        // by zero, and no milestones give 0.
        var perPoint = bands.Count == 0 ? 0 : BarLength / Math.Max(1, bands[Math.Min(bands.Count, 3) - 1].FromRank);
        Label[][] marks = [[scoreOne, scoreOnePos, scoreOneArrow], [scoreTwo, scoreTwoPos, scoreTwoArrow], [scoreThree, scoreThreePos, scoreThreeArrow]];
        for (var i = 0; i < marks.Length; i++)
        {
            foreach (var part in marks[i]) part.SetVisible(i < bands.Count);
            if (i >= bands.Count) continue;
            marks[i][0].txt = _Global.NumSimlify(bands[i].FromRank, 3, false);
            if (i == marks.Length - 1) continue;        // the last one stands at the end
            // In the example above 100 points give x = 130.5. The three offsets allow for the
            // different widths and origins of the widgets: text at -105.5, value mark at 185,
            // arrow at 173.5.
            var x = perPoint * bands[i].FromRank;
            (marks[i][0].rect.X, marks[i][1].rect.X, marks[i][2].rect.X) = (x - 236, x + 54.5f, x + 43);
        }
        // Clamped so that 500 points do not run past the end: 652.5 becomes 522.
        scoreTypeProgressBar.rect.Width = Math.Clamp(perPoint * _Global.FLOAT(m_detailInfo.At("ranking", "myScore", "score")), 0, BarLength);
        // Follows the clamped width, with the same 43 that the arrows use, so marker and arrows
        // share one scale.
        scoreTypeCurPos.rect.X = scoreTypeProgressBar.rect.Width + 43;
    }
}

/*
 * Sends the requests for events, seasons and boss events through VeskNet, and stores what the
 * answers bring before the caller's callback runs. Ordinary and boss events each have an
 * EventRanking, whose Asked holds the id of the wanted event; seasons use askedSeason and
 * classification instead. The detail request comes first: it sets the id against which answers
 * with pages are checked, and for seasons it brings the classes without which no page is asked
 * for. A dropped answer runs no callback, so a caller can't count on hearing back.
 */
namespace Highmarch.Client;

// What is asked of the server. Failures show the usual dialogs and change nothing. An answer counts only for what was asked for last.
public sealed partial class EventCenter
{
    /// <summary>
    /// One for ordinary events and one for boss events, so that a request for one kind doesn't make
    /// the other's answer stale.
    /// </summary>
    private readonly EventRanking ranking = new(), bossRanking = new();
    private string askedSeason = "";

    private static string Language => Datas.Instance.getGameLanguageAb();

    public HashObject? getCurEventDetailInfo() => ranking.Detail;
    public HashObject[]? getCurEventCurPageList() => ranking.PageList;
    public int getRankCurPage() => ranking.Page;
    public int getRankTotalPage() => ranking.Total;
    public void setRankCurPage(int page) => ranking.Page = page;
    public void setRankTotalPage(int page) => ranking.Total = page;
    public void setCurEventDetailInfo(HashObject data) => ranking.Show(data);
    public void setCurEventCurPageData(HashObject data) => ranking.Turn(data);

    public HashObject? getCurBossEventDetailInfo() => bossRanking.Detail;
    public HashObject[]? getCurBossEventCurPageList() => bossRanking.PageList;
    public int getBossRankCurPage() => bossRanking.Page;
    public int getBossRankTotalPage() => bossRanking.Total;
    public void setBossRankCurPage(int page) => bossRanking.Page = page;
    public void setBossRankTotalPage(int page) => bossRanking.Total = page;
    public void setCurBossEventDetailInfo(HashObject data) => bossRanking.Show(data);
    public void setCurBossEventCurPageData(HashObject data) => bossRanking.Turn(data);

    /// <summary>Fetches the list; the callback runs when it is there.</summary>
    /// <param name="quiet">The player hasn't asked for it: he may be clicking just now, so the screen isn't covered.</param>
    public void reqGetEventList(Action? resultFunc, bool quiet = false) => VeskNet.reqGetEventList(["list", Language], reply =>
    {
        // Stored and sorted before the callback, which can therefore read the list in its new
        // order.
        setEventListData(reply);
        SortEventList();
        resultFunc?.Invoke();
    }, null, quiet);

    /// <summary>The entry of the list, the details, and the first page of the ranking, if there is one.</summary>
    public void reqGetEventDetailInfo(string eventId, Action<HashObject?, HashObject, HashObject[]?>? resultFunc)
    {
        // Set before sending, because the answer is compared with it. When event 7 is asked for
        // and then event 8, the answer for 7 finds 8 here and is dropped.
        ranking.Asked = eventId;
        VeskNet.reqGetEventDetailInfo(["detail", Language, eventId], reply =>
        {
            if (reply["event"] is not { } detail || ranking.Asked != eventId) return;
            setCurEventDetailInfo(detail);
            // The entry is looked up by the id in the answer, and the page is read from the
            // ranking that the line above has filled.
            resultFunc?.Invoke(getOneEventData(_Global.GetString(detail["eventId"])), detail, getCurEventCurPageList());
        });
    }

    /// <summary>The page, how many there are, and its rows.</summary>
    public void reqGetPageOfRanking(int page, string eventId, Action<int, int, HashObject[]?>? resultFunc) =>
        VeskNet.reqGetEventPageOfRanking(["ranking", eventId, Text(page)], reply => TakePage(ranking, eventId, reply, resultFunc));

    public void reqGetPrize(string eventId, Action<EventCenterAwardInfo>? resultFunc)
    {
        // Without a callback nothing is sent, so the prize isn't claimed either.
        if (resultFunc == null) return;
        VeskNet.reqGetEventPrize(["claim", eventId], reply =>
        {
            setPrizeListData(reply);
            setEventItemPrizeInfo(_Global.GetString(reply["eventId"]), _Global.GetString(reply["prize"]));
            resultFunc(awardInfo!);
        });
    }

    public void ReqClaimSpendNGetReward(int eventId, int milestoneIndex, Action<HashObject>? okFunc) => VeskNet.reqWWW(
        "eventcenter.php", new() { ["eventId"] = eventId, ["type"] = "claim", ["milestoneIndex"] = milestoneIndex }, reply =>
        {
            setEventItemPrizeInfo(_Global.GetString(reply["eventId"]), _Global.GetString(reply["prize"]));
            okFunc?.Invoke(reply);
        }, null);

    /// <summary>The entry of the list, the whole answer, and the first page of the ranking.</summary>
    public void reqGetSeasonEventDetailInfo(string seasonId, Action<HashObject?, HashObject, HashObject[]?>? resultFunc)
    {
        askedSeason = seasonId;
        VeskNet.reqGetSeasonEventInfo(["detail", seasonId], reply =>
        {
            if (askedSeason != seasonId) return;
            // Has to come before the check and the two uses of classification below, since these
            // work with the classes of this answer.
            setClassification(reply);
            if (classification == null || reply["ranking"] is not { } ranks) return;
            // Writes the class into the player's own score within the answer, so the callback
            // finds it there.
            classification.ClassifyMyScore(ranks["myScore"]);
            resultFunc?.Invoke(getOneSeaonEventData(_Global.GetString(reply["seasonId"])), reply, classification.CreatePageList(ranks));
        });
    }

    public void reqGetPageOfSeasonRanking(int page, string seasonId, Action<int, int, HashObject[]?>? resultFunc)
    {
        // The rows get their pictures from the classes, so the details of a season must have come
        // before its pages can be asked for.
        if (classification == null) return;
        VeskNet.reqGetSeasonEventInfo(["ranking", seasonId, Text(page)], reply =>
        {
            // Checked again, as another season may have been asked for while the answer was under
            // way.
            if (askedSeason != seasonId || classification == null) return;
            classification.ClassifyMyScore(reply["myScore"]);
            resultFunc?.Invoke(_Global.INT32(reply["page"]), _Global.INT32(reply["total"]), classification.CreatePageList(reply));
        });
    }

    public void reqGetSeasonClassifications(string seasonId, Action<HashObject>? resultFunc)
    {
        if (resultFunc == null) return;
        VeskNet.reqGetSeasonEventInfo(["class", seasonId], reply =>
        {
            if (reply["classification"] is not { } classes || classification == null) return;
            // Adds the pictures to the entries of the answer itself, which is why the callback
            // gets the whole reply.
            Classification.SetBackgroundFileNames(classes);
            resultFunc(reply);
        });
    }

    public void reqGetBossEventDetailInfo(int eventId, Action<HashObject?, HashObject[]?>? resultFunc)
    {
        // Asked holds text, and pages of boss events are asked for with a text id, so the number
        // is converted here and in the check below.
        bossRanking.Asked = Text(eventId);
        VeskNet.reqGetBossEventDetailInfo(["detail", Text(eventId)], reply =>
        {
            if (reply["event"] is not { } detail || bossRanking.Asked != Text(eventId)) return;
            setCurBossEventDetailInfo(detail);
            resultFunc?.Invoke(detail, getCurBossEventCurPageList());
        });
    }

    public void reqGetBossPageOfRanking(int page, string eventId, Action<int, int, HashObject[]?>? resultFunc) =>
        VeskNet.reqGetBossEventPageOfRanking(["ranking", eventId, Text(page)], reply => TakePage(bossRanking, eventId, reply, resultFunc));

    /// <summary>
    /// Shared by ordinary and boss events: the parameter hides the field of the same name, so only
    /// the ranking passed in changes.
    /// </summary>
    private static void TakePage(EventRanking ranking, string eventId, HashObject reply, Action<int, int, HashObject[]?>? resultFunc)
    {
        if (ranking.Asked != eventId) return;
        if (reply["ranking"] is not { } page)
        {
            // An answer without a ranking empties the page, and the callback doesn't run.
            ranking.Empty();
            return;
        }
        ranking.Turn(page);
        resultFunc?.Invoke(ranking.Page, ranking.Total, ranking.PageList);
    }
}

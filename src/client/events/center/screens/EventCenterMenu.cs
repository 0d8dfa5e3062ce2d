/*
 * Holds the event list and the pages that open over it, with one NavigatorController, nc, that
 * slides and counts them. A tap on a row comes in through handleItemAction, which asks the server
 * for details; the answer reaches ViewEventDetail or ViewSeasonEventDetail, which fill a page and
 * push it. Answers arrive late, so each is checked against the header and nc before it is used.
 * Update also looks every few seconds whether results are awaited, and TakeResults then renews the
 * list and the open page. Init must run before OnPush, as it makes the header and puts the list at
 * the root of nc.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The event center: what runs, what is to come, what has brought a prize. An event's pages slide in over the list.</summary>
public sealed class EventCenterMenu : WYXMenu, IEventHandler
{
    /// <summary>
    /// Patience is the number of seconds between two looks for awaited results.
    /// </summary>
    private const int BodyY = 68, FairGround = 9, Patience = 5;

    public MenuHead clone_menuHead = null!;
    public ScrollList eventList = null!;
    public EventCenterItem listItem = null!;
    public EventInfo detailInfo = null!;
    public EventInfoSpendNGet detailInfoSpendNGet = null!;
    public EventPlayerGroups eventPlayerGroups = null!;
    public EventAllRewardPage eventAllReward = null!;
    /// <summary>Said while there are no events.</summary>
    public Label emptyNote = null!;

    private NavigatorController nc = new();
    /// <summary>
    /// Null once the menu has been popped, which late answers take as the sign to do nothing.
    /// </summary>
    private MenuHead? g_headMenu;
    /// <summary>When results that the server was still reckoning are asked for next.</summary>
    private long askAt;

    public override void Init()
    {
        base.Init();
        eventList.Init(listItem);
        eventList.itemDelegate = this;
        // OnPopOver destroys the copy, so a new one is made here when none is left.
        g_headMenu ??= Copies.Of(clone_menuHead);
        g_headMenu.Init();
        g_headMenu.SetVisible(true);
        nc = new();
        foreach (var page in (UIObject[])[eventList, detailInfo, detailInfoSpendNGet, eventPlayerGroups, eventAllReward]) page.rect.X = page == eventList ? 10 : 0;
        // The list is the root, so uiNumbers is 1 while no page is open. The pages below get this
        // same controller, which is why it is replaced before they are initialised.
        nc.push(eventList);
        detailInfo.Init(nc);
        detailInfoSpendNGet.Init(nc);
        eventPlayerGroups.Init(nc);
        eventAllReward.Init(nc);
        canBeBottom = false;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        g_headMenu?.setTitle(Datas.getArString("EventCenter.EventCenter"));
        emptyNote.txt = Datas.getArString("EventCenter.NoEvents");
        bgMiddleBodyPic = BackgroundTile("ui_paper_bottomSystem");
        SetBody(BodyY, EventCenterUtils.EventCenterMenuRankFrameTopY);
        ShowPlace(FairGround);
        nc.pop2Root();
        FreshenEventListData();
    }

    /// <summary>Where the paper begins, and the metal bar on it.</summary>
    public void SetBody(int paperY, int frameY)
    {
        bgStartY = paperY;
        frameTop?.rect = frameTop.rect with { X = 0, Y = frameY };
    }

    public override void OnPushOver() => canBeBottom = true;

    /// <summary>The list from its start.</summary>
    public void FreshenEventListData()
    {
        eventList.Clear();
        ShowEvents();
        // Going back to the top is kept out of ShowEvents, so that TakeResults can renew the rows
        // without moving the list under the player's finger.
        eventList.ResetPos();
    }

    /// <summary>The list as it was fetched last, with what the player has looked at.</summary>
    private void ShowEvents()
    {
        var rows = EventCenter.Instance.getAllEventListData();
        // Several marks may carry one id, and ToDictionary would throw on the second. Grouping
        // first lets the last mark win.
        var marks = Message.Instance.ReadEventCenterTable()?.Values.GroupBy(mark => mark.eventId).ToDictionary(same => same.Key, same => same.Last().isRead);
        // Writes into the fetched row itself. Rows without a mark keep the isRead they came with,
        // and EventCenterItem shows the red point unless it is 1.
        foreach (var row in rows)
            if (marks != null && marks.TryGetValue(IdOf(row), out var isRead)) row["isRead"] = new(Text(isRead));
        eventList.SetData(rows);
        emptyNote.SetVisible(rows.Length == 0);
    }

    /// <summary>The id under which an entry is marked as seen. Events and seasons share the marks.</summary>
    internal static int IdOf(HashObject entry) => _Global.INT32(entry["eventId"]) is not 0 and var id ? id : _Global.INT32(entry["seasonId"]);

    public void handleItemAction(string action, object? param)
    {
        if (action != EventCenterItem.Next || param is not HashObject entry) return;
        // Seasons and events are asked for by different ids and requests, and their answers carry
        // the page numbers in different places.
        if (EventCenterUtils.IsSeasonEvent(entry)) EventCenter.Instance.reqGetSeasonEventDetailInfo(_Global.GetString(entry["seasonId"]), ViewSeasonEventDetail);
        else EventCenter.Instance.reqGetEventDetailInfo(_Global.GetString(entry["eventId"]), ViewEventDetail);
    }

    public void ViewEventDetail(HashObject? eventData, HashObject detail, HashObject[]? rankData)
    {
        if (eventData == null || !IsFree) return;
        if (_Global.INT32(eventData["eventType"]) == (int)Constant.EventCenter.GameEventType.SpendNGet)
        {
            detailInfoSpendNGet.SetData(eventData, detail);
            ShowPlace(null);
            Show(detailInfoSpendNGet);
            return;
        }
        var center = EventCenter.Instance;
        // For an event the page numbers are read from EventCenter; a season brings them in its own
        // details.
        ShowDetail(eventData, detail, rankData, center.getRankCurPage(), center.getRankTotalPage());
    }

    public void ViewSeasonEventDetail(HashObject? eventData, HashObject detail, HashObject[]? rankData)
    {
        if (IsFree && EventCenterUtils.IsSeasonEvent(eventData))
            ShowDetail(eventData!, detail, rankData, _Global.INT32(detail.At("ranking", "page")), _Global.INT32(detail.At("ranking", "total")));
    }

    /// <summary>The answer may come when the player has left, or has opened another event.</summary>
    private bool IsFree => g_headMenu != null && nc is { isNormaState: true, uiNumbers: 1 };

    /// <summary>
    /// Fills the page without pushing it, so it serves both for opening an event and for renewing
    /// one that is already on screen.
    /// </summary>
    private void Fill(HashObject eventData, HashObject detail, HashObject[]? rankData, int page, int total)
    {
        detailInfo.MenuHead = g_headMenu;
        detailInfo.showDetailInfo(eventData, detail, rankData, eventPlayerGroups, eventAllReward);
        detailInfo.setPage(page, total);
    }

    private void ShowDetail(HashObject eventData, HashObject detail, HashObject[]? rankData, int page, int total)
    {
        Fill(eventData, detail, rankData, page, total);
        ShowPlace(EventPhase.IsRanked(eventData) ? null : FairGround);     // without a ranking the lower half is free
        Show(detailInfo);
    }

    private void Show(UIObject page)
    {
        g_headMenu?.setBackButtonMotif(MenuHead.BACK_BUTTON_MOTIF_ARROW);
        g_headMenu?.leftHandler = menuLeft;
        nc.push(page);
    }

    /// <summary>Goes one page back, from the header's button or the back key. While pages slide nothing happens.</summary>
    public void menuLeft()
    {
        if (!nc.isNormaState) return;
        // Read before the pop: with 2 the list will be left alone, so the header turns back to its
        // home button. With 3, as when the rewards lie over an event, the arrow and its handler
        // stay.
        if (nc.uiNumbers <= 2)
        {
            g_headMenu?.leftHandler = null;
            g_headMenu?.setBackButtonMotif(MenuHead.BACK_BUTTON_MOTIF_HOME);
        }
        nc.pop();
    }

    public override NavigatorController? getmyNacigator() => nc;

    public override bool OnBackButton()
    {
        // False leaves the key to the caller when the list stands alone. During a slide the key
        // counts as handled, though menuLeft does nothing with it.
        if (nc.uiNumbers < 2 && nc.isNormaState) return false;
        menuLeft();
        return true;
    }

    public override void Update()
    {
        g_headMenu?.Update();
        nc.u_Update();
        // askAt starts at 0, so the first Update looks at once; at time 1000 the next look is due
        // at 1005.
        if (GameMain.unixtime < askAt) return;
        askAt = GameMain.unixtime + Patience;
        if (EventCenter.Instance.AwaitsResults) EventCenter.Instance.reqGetEventList(TakeResults, quiet: true);
    }

    /// <summary>An event has ended while the player looked on.</summary>
    private void TakeResults()
    {
        if (g_headMenu == null) return;
        ShowEvents();
        var spends = nc.topUI == detailInfoSpendNGet;
        // Goes on if a page lies directly over the list and has an event id. Seasons give an empty
        // id and are left as they are, and so is an event with a further page over it.
        if (nc.uiNumbers != 2 || (spends ? detailInfoSpendNGet.EventId : detailInfo.EventId) is not { Length: > 0 } shown) return;
        // The event is no longer in the renewed list, so its page has nothing to stand for.
        if (EventCenter.Instance.getOneEventData(shown) == null)
        {
            menuLeft();         // it has made room for the next one
            return;
        }
        if (spends) return;
        EventCenter.Instance.reqGetEventDetailInfo(shown, (entry, detail, ranks) =>
        {
            // Checked again, because the player may have gone back or opened another event while
            // the request was under way.
            if (entry != null && g_headMenu != null && nc is { isNormaState: true, uiNumbers: 2 } && detailInfo.EventId == shown)
                Fill(entry, detail, ranks, EventCenter.Instance.getRankCurPage(), EventCenter.Instance.getRankTotalPage());
        });
    }

    public override void FixedStep() => nc.u_FixedUpdate();

    public override void DrawBackground()
    {
        g_headMenu?.Draw();
        if (!IsPaint()) return;
        DrawMiddleBg();
        frameTop?.Draw();
    }

    public override void DrawItem()
    {
        nc.DrawItems();
        // The note belongs to the list, so it is not drawn under a page or during a slide.
        if (nc.uiNumbers == 1 && nc.isNormaState) emptyNote.Draw();
    }

    public override void OnPopOver()
    {
        nc.pop3Root();
        eventList.Clear();
        detailInfo.Clear();
        detailInfoSpendNGet.Clear();
        eventPlayerGroups.Clear();
        eventAllReward.Clear();
        TryDestroy(g_headMenu);
        // From here on IsFree is false and TakeResults returns early, so an answer still under way
        // cannot open a page in a closed menu.
        g_headMenu = null;
        base.OnPopOver();
    }
}

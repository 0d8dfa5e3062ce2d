/*
 * Draws one row of the event list and keeps it in step with the clock. SetRowData stores the entry
 * and fills in what does not change with time; OnSecond then works out the event's phase and
 * decides which parts are seen and what the countdown says. A tap goes through ViewDetail, which
 * hands the entry to the list's handler and marks it as read. Visibility doubles as state here:
 * ViewDetail asks whether btnSelect is visible, and DrawItem asks the same of l_bg.
 */
using Highmarch.Engine;
using Kind = Highmarch.Rules.Constant.EventCenter;

namespace Highmarch.Client;

/// <summary>An event in the list: how long until it starts or ends, its best prizes, and whether something was won.</summary>
public sealed class EventCenterItem : FullClickItem
{
    /// <summary>Tells the list that an event is to be opened.</summary>
    public const string Next = "eventcenter_item_next";

    public Label eventName = null!, eventNameBack = null!, eventTime = null!, timeDescription = null!,
        l_bg = null!, l_bg_Cup = null!, lTimeicon = null!, lNew = null!, prizeIcon = null!, redPoint = null!;
    /// <summary>The pictures of the three best prizes.</summary>
    public Label[] topRewardIcon = [];
    public Label? l_goldFrame;
    public RectOffset l_goldFrame_offset;

    /// <summary>
    /// Null until the first SetRowData; OnSecond and ViewDetail do nothing until then.
    /// </summary>
    private HashObject? m_data;

    public bool ShouldShowTopReward => m_data != null && EventCenterUtils.IsShowViewPrize(m_data);

    public override void Init()
    {
        base.Init();
        lNew.setBackground("Event_New", TextureType.DECORATION);
        prizeIcon.setBackground("Beginners-offer_gamble", TextureType.ICON_ELSE);
        foreach (var picture in (Label?[])[icon, .. topRewardIcon]) (picture!.useTile, picture.tile) = (true, TextureMgr.Instance.ItemSpt.GetTile(null));
        btnSelect!.OnClick = ViewDetail;
        btnDefault.mystyle.Active.Background = null;
        btnDefault.OnClick = ViewDetail;
        // The row stays hidden until OnSecond has an entry and knows its phase.
        setAllComponentVisible(false);
    }

    public override void SetRowData(object? data)
    {
        if (data is not HashObject entry) return;
        // Must be set before ShouldShowTopReward is asked below, which reads this field.
        m_data = entry;
        ID = EventCenterMenu.IdOf(entry);
        eventName.txt = _Global.GetString(entry["name"]);
        icon!.TileName = _Global.GetString(entry["image"]);
        if (ShouldShowTopReward) ShowTopRewards(entry);
    }

    private void ShowTopRewards(HashObject entry)
    {
        // The text under topReward may name several prizes, while a grouped tournament gives one
        // item id. With neither, the list is empty.
        List<int> items = entry["topReward"] is { } text ? [.. PrizeText.Read(_Global.GetString(text)).Select(prize => prize.Item)]
            : entry.At("groupedTournament", "topReward") is { } top ? [_Global.INT32(top)] : [];
        // With two prizes and three pictures the third gets an empty name, and
        // SetTopRewardGroupVisible hides pictures without a name. This also wipes what an earlier
        // entry left in a reused row.
        for (var i = 0; i < topRewardIcon.Length; i++) topRewardIcon[i].TileName = i < items.Count ? TextureMgr.Instance.LoadTileNameOfItem(items[i]) : "";
    }

    protected override void OnSecond()
    {
        if (m_data == null) return;
        var phase = EventPhase.Of(m_data, GameMain.unixtime);
        if (phase.At == EventPhase.Step.Over)
        {
            setAllComponentVisible(false);
            return;
        }
        // Turns everything on first, so that a row that was hidden before comes back; the lines
        // below then take away what does not fit the phase.
        setAllComponentVisible(true);
        var (isBefore, isRunning) = (phase.At == EventPhase.Step.Before, phase.At == EventPhase.Step.Running);
        var isSpendNGet = _Global.INT32(m_data["eventType"]) == (int)Kind.GameEventType.SpendNGet;
        lNew.SetVisible(isBefore);
        lTimeicon.SetVisible(isBefore || isRunning);
        l_bg_Cup.SetVisible(phase.HasPrize);
        // A SpendNGet event can show its prize while it still runs; the others wait until the
        // phase reports one.
        prizeIcon.SetVisible(phase.HasPrize || isRunning && isSpendNGet && _Global.GetString(m_data["prize"]) == Kind.PrizeStatus.PRIZE);
        // Before the start the button appears if the entry allows a look ahead. Hiding it also
        // stops taps on the rest of the row, because ViewDetail checks it.
        btnSelect!.SetVisible(!isBefore || _Global.GetString(m_data["viewDetail"]) == Kind.CANVIEWDETAIL);
        SetTopRewardGroupVisible(isRunning);
        redPoint.SetVisible(_Global.INT32(m_data["isRead"]) != 1);
        timeDescription.txt = Datas.getArString(phase.Text);
        // With a countdown the text moves up to 45 and leaves room for the time; alone it sits at
        // 65.
        timeDescription.rect = new(170, phase.Until > 0 ? 45 : 65, 345, 60);
        eventTime.SetVisible(phase.Until > 0);
        // The time starts at 204 to clear the clock picture, or at 170 without it, so lTimeicon
        // has to be settled before this line.
        eventTime.rect.X = lTimeicon.isVisible() ? 204 : 170;
        // Until is a moment, not a duration: with Until 1060 and the clock at 1000, 60 seconds are
        // written.
        if (phase.Until > 0) eventTime.txt = _Global.timeFormatStrPlus(phase.Until - GameMain.unixtime);
    }

    public void SetTopRewardGroupVisible(bool visibility)
    {
        foreach (var picture in topRewardIcon) picture.SetVisible(visibility && ShouldShowTopReward && picture.TileName.Length > 0);
    }

    public void setAllComponentVisible(bool bVisible)
    {
        foreach (var part in (UIObject[])[eventName, eventNameBack, eventTime, timeDescription, l_bg, icon!, l_bg_Cup, lTimeicon, lNew, prizeIcon, redPoint, btnSelect!])
            part.SetVisible(bVisible);
        SetTopRewardGroupVisible(bVisible);
    }

    /// <summary>Opens the event, which is no longer marked as new from now on.</summary>
    public void ViewDetail()
    {
        if (handlerDelegate == null || m_data == null || !btnSelect!.isVisible()) return;
        handlerDelegate.handleItemAction(Next, m_data);
        // The mark has to be set before the list is refreshed below, since the refresh copies the
        // marks into the rows.
        Message.Instance.SetEventCenterRead(EventCenterMenu.IdOf(m_data));
        redPoint.SetVisible(false);
        (MenuMgr.Instance.getMenu("EventCenterMenu") as EventCenterMenu)?.FreshenEventListData();
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[
            l_bg, eventNameBack, eventName, eventTime, timeDescription, icon!, lTimeicon, l_bg_Cup, lNew, prizeIcon, btnSelect!, redPoint])
            part.Draw();
        foreach (var picture in topRewardIcon) picture.Draw();
        // setAllComponentVisible does not touch btnDefault, so the background's visibility decides
        // for it.
        if (l_bg.isVisible()) btnDefault.Draw();
        if (l_goldFrame is not { visible: true }) return;
        // The frame is worked out anew from the row's size, widened by the offset on its four
        // sides.
        l_goldFrame.rect = l_goldFrame_offset.Add(new(0, 0, rect.Width, rect.Height));
        l_goldFrame.Draw();
    }
}

/*
 * Reads the overlay's layout, builds a second head and body for the maps, and places everything
 * again when something has changed. priv_initLayout does the reading and must come first: without
 * m_layOutMain, priv_resetLayout returns at once. priv_resetLayout is cheap to repeat, since it
 * stops early unless m_needResort is set, the window's edge has moved, the queues have a new
 * height or the scene has changed. Other code asks for a new pass by setting m_needResort, not by
 * reordering directly.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// Its places: told by layout files, another body for the world map, laid out anew only after a change.
public sealed partial class MainChrom
{
    /// <summary>
    /// Height of the server merge row, and the side of the corner cell that holds the same entries
    /// on the world map.
    /// </summary>
    private const uint EntrySize = 104;
    /// <summary>From the window's lower edge to the chat's upper one, less the gap that is left there.</summary>
    private const int Foot = 162;
    private const string Middle = "MainChrom.MiddelFrame", Right = Middle + ".LeftIconsGrid.RightDats";

    /// <summary>Stands before the elements that may make room for the scene.</summary>
    public MainChromeIconHider? iconHider;

    private readonly UIElementMgr m_uiElementMgr = new();
    private Grid? m_layOutMain, m_timeBar, m_middelFrame, mapLists;
    private UIFrame? m_topBar, m_noticeBar, m_coordUI, m_bodyPanelInCityAndField, m_bodyPanelInWorld;
    private IUIElement? m_bodyFrameCityAndField, m_bodyFrameInWorld, m_bodyFrame;
    private IUIElement? m_vipBG, m_vipLevel, m_btnMergeServer, m_bgMergeServer, m_btnNoticePad, m_btnAvaEvent;
    private IUIElement? buffObjElem, dailyLoginRedDotElem, btnDailyLoginElem;
    private SimpleLabel? cityDefenseStatusLabel;
    private UISize? m_progressViewSize;
    private UIObjContainForLayout? m_progressView;
    /// <summary>
    /// The scene level of the last pass. It is put back to -1 after a layout is read, so that the
    /// next pass inserts the head and body again even if the scene is the same.
    /// </summary>
    private int timeBarHeight, m_lastGameViewType = -1;
    private bool m_needResort, m_needRevisite = true;
    /// <summary>Where the window's edge was when its places were told.</summary>
    private float edge;

    /// <summary>Lies between the overlay's bars: there the scene is seen.</summary>
    public IUIElement? BodyElement => m_bodyFrame;

    public void setNeedResort(bool need) => m_needResort = need;

    /// <summary>Reads the layout for the castle's level; again when that changes the bars, and in another city.</summary>
    public void priv_initLayout()
    {
        // The castle's level picks the file. Only the second one is asked for a time bar, so
        // m_timeBar is null and timeBarHeight 0 with the first.
        var second = Resource.Instance.GetCastleLevel() >= Constant.RoziriLimitLevel;
        var root = Read(second ? "MainChrome2" : "MainChrome1");
        m_layOutMain = Need<Grid>(root, "MainChrom");
        cityDefenseStatusLabel = Item(root, "CityDefenseStatus", 0)?.RealObj as SimpleLabel;
        UpdateCityDefenseStatus();
        m_topBar = root.FindItem("MainChrom.TopBar");
        m_timeBar = second ? Need<Grid>(root, "MainChrom.TopBar.TopButtonFrame.TopResourcesArea.TopResourceBar.TopTime.TopGrid") : null;
        timeBarHeight = (int)(m_timeBar?.Row(0).Value ?? 0);
        (m_vipBG, m_vipLevel) = (Item(root, "VIPLevel", 0), Item(root, "VIPLevel", 1));
        // The four elements are taken by position, so their order in the layout file must stay
        // merge button, its background, notice pad, event.
        var entries = Need<UIObjContainForLayout>(root, "RoundTower_ServerMerge");
        (m_btnMergeServer, m_bgMergeServer, m_btnNoticePad, m_btnAvaEvent) = (entries.GetElement(0), entries.GetElement(1), entries.GetElement(2), entries.GetElement(3));
        if (m_vipLevel?.RealObj is SimpleLabel vip) vip.mystyle.PicturePosition = PicturePosition.Above;
        // Must precede the two additions to entryRows below, because it clears the list.
        FindEntryRows(root);
        RefreshServerMergePosition();
        if (entries.Parent is Grid column) entryRows.Add((column, 0, EntrySize, entries));
        // Adds the world map's row to entryRows as the last one, which CloseGaps relies on. It
        // also needs the queues' frame that priv_initCenterLayout returns.
        priv_initWorldMapHead(priv_initCenterLayout(root), entries);
        (m_needResort, m_needRevisite, m_lastGameViewType) = (true, true, -1);
        // The reading above replaced the notice bar, so an urgent notice that is showing has to be
        // put into its stage again.
        if (noticeUrgent != null && noticeButton?.visible == true) priv_changeNoticeStage(true);
        LetElementsHide();
        UIElementMgr.Reorder(m_layOutMain);
        if (curProgressList is { } list && !list.IsHide()) list.ShowAll();   // the new places begin without room for it
    }

    /// <summary>The parts of the middle; the grid of the queues is lent to the world map.</summary>
    private UIFrame? priv_initCenterLayout(UIFrame root)
    {
        m_bodyPanelInCityAndField = root.FindItem("BodyFrame");
        m_bodyFrame = m_bodyFrameCityAndField = Need<UIObjContainForLayout>(root, "_BodyFrame").GetElement(0);
        m_middelFrame = Need<Grid>(root, Middle);
        m_noticeBar = Read("NoticeBar");
        Need<UIObjContainForLayout>(root, Right + ".TopBuffIconsGrid.TopBuffIconsFrame").SetChrFrame(buffObj?.UIFrame);
        // Without a buff frame its row is folded to 0, so that it leaves no hole above the queues.
        if (buffObj?.UIFrame == null) Need<Grid>(root, Right).Row(0).Value = 0;
        buffObjElem = ObjToUI.Cast(buffObj);
        m_progressViewSize = Need<Grid>(root, Right + ".MarchProgressGrid").Row(0);
        // The queues start without room; priv_resetLayout gives the row the height of the current
        // list.
        m_progressViewSize.Value = 0;
        m_progressView = Need<UIObjContainForLayout>(root, Right + ".MarchProgressGrid.ProgressView");
        priv_unpdateCurProgressList();
        return root.FindItem("ProgressView");
    }

    /// <summary>The map has no column of entries: those that lead to its events lie above the queues.</summary>
    private void priv_initWorldMapHead(UIFrame? queues, UIObjContainForLayout events)
    {
        m_coordUI = coordinateBar?.UIFrame;
        var body = new UIObjContainForLayout { Name = "WaitingUI", Parent = m_layOutMain };
        m_bodyFrameInWorld = ObjToUI.Cast(moveMapLoadingLabel) ?? (IUIElement)ObjToUI.CreateNullElement();
        body.AddItem(m_bodyFrameInWorld, 0, FillHorizon.Center, FillVertical.Center, LockType.LockSize);
        // The weighted column and row take up the rest, which pushes the entries into a cell of
        // 104 by 104 at the lower right.
        var corner = new Grid(2, 1);
        corner.Col(0).Weight = 1;
        corner.Col(1).Value = EntrySize;
        var column = new Grid(1, 2);
        column.Row(0).Weight = 1;
        column.Row(1).Value = EntrySize;
        column.AddItem(events, 0, 1);
        corner.AddItem(column, 1, 0);
        // Has to remain the last addition to entryRows: CloseGaps finds the place that may need
        // double height through the final element.
        entryRows.Add((column, 1, EntrySize, events));
        mapLists = new(1, 2);
        mapLists.Row(0).Weight = 1;
        mapLists.AddItem(corner, 0, 0);
        // The same queue frame that the city's layout holds, here in the row below the entries.
        mapLists.AddItem(queues, 0, 1);
        var buff = new UIObjContainForLayout();
        buff.AddItem(ObjToUI.Cast(worldMapBuff), 0, FillHorizon.DockRight, FillVertical.DockTop, LockType.LockSize);
        buff.AddItem(mapLists);
        var right = new Grid(1, 1) { Outwards = 1 };
        right.Row(0).Weight = 1;
        right.AddItem(buff);
        body.AddItem(right);
        m_bodyPanelInWorld = body;
    }

    private void LetElementsHide()
    {
        iconHider?.Add(UIElementMgr.GetElements(m_layOutMain!), true);
        iconHider?.Add(UIElementMgr.GetElements(m_noticeBar!), false);
        priv_unpdateCurProgressList();
        buffObjElem = Hidable("BuffObj", buffObjElem);
        dailyLoginRedDotElem = Hidable("dailyLoginRedDot", ObjToUI.Cast(dailyLoginRedDot));
        btnDailyLoginElem = iconHider?.Get("btnDailyLogin");
        m_btnMergeServer = Hidable("btnMergeServer", m_btnMergeServer);
        m_bgMergeServer = Hidable("bgMergeServer", m_bgMergeServer);
        m_btnNoticePad = Hidable("btnNoticePad", m_btnNoticePad);
        m_btnAvaEvent = Hidable("btnAvaEvent", m_btnAvaEvent);
    }

    /// <summary>The element itself, or what stands before it.</summary>
    private IUIElement? Hidable(string name, IUIElement? element) => iconHider?.Set(name, element) ?? element;

    /// <summary>The world map and the war's map have a head and a body of their own.</summary>
    private void priv_testIsNeedChangeMainLayout()
    {
        var level = GameMain.Instance.getScenceLevel();
        // Compares with the level recorded at the end of the last full pass, so head and body are
        // exchanged only on a change of scene.
        if (level == m_lastGameViewType) return;
        var world = IsMap(level);
        m_layOutMain!.AddItem(world ? m_coordUI : m_topBar, 0, 0);
        m_layOutMain.AddItem(world ? m_bodyPanelInWorld : m_bodyPanelInCityAndField, 0, 1);
        m_bodyFrame = world ? m_bodyFrameInWorld : m_bodyFrameCityAndField;
        m_needResort = m_needRevisite = true;
    }

    private void priv_resetLayout()
    {
        if (m_layOutMain == null) return;
        // Held at 0 or more before the cast, since a negative height would turn into a huge
        // unsigned number. No list counts as 0.
        var height = (uint)Math.Max(0, curProgressList?.rect.Height ?? 0);
        if (m_progressViewSize != null && m_progressViewSize.Min != height) m_needResort = true;
        priv_testIsNeedChangeMainLayout();
        // A change of queue height or scene has set m_needResort by now, so this one test covers
        // those as well as a moved edge.
        if (!m_needResort && edge == WindowEdge.Away) return;
        (m_needResort, edge) = (false, WindowEdge.Away);
        m_progressViewSize?.Value = height;
        // Sizes are set before Reorder, which works with them. The steps after it read the
        // finished rects, as the scroll area and the spacing of the features do, and would use old
        // places if moved up.
        WindowEdge.Lower(mapLists, marchList?.rect.Width ?? 0, Foot);
        UIElementMgr.Reorder(m_layOutMain);
        priv_layoutDailyLoginRedDot();
        if (_Global.IsMiniResolution()) chromBtnsScroll?.ResetActRect();
        else chromBtnsScroll?.ActRect = chromBtnsScroll.rect;
        priv_recalcChromScrollIntervalSize();
        // Recorded only after the pass has gone through; the next call compares the scene with it.
        m_lastGameViewType = GameMain.Instance.getScenceLevel();
        GameMain.Instance.setViewPort();
        xpBar?.FocusRecalcPercentBarWidth();
        gemsAnimation?.UpdateGemsDefaultRect(gemsAnimation.rect);
        layoutServerMerge();
    }

    private static bool IsMap(int level) => level is GameMain.WORLD_SCENCE_LEVEL or GameMain.AVA_MINIMAP_LEVEL;

    private UIFrame Read(string file) => TextureMgr.Instance.LoadUILayout(file, new Dictionary<string, object> { [UIMenu.ThisMenu] = this })
        ?? throw new InvalidDataException($"The overlay has no layout {file}.");

    /// <summary>
    /// For parts the overlay cannot do without. A part of another type fails like a missing one,
    /// and the exception names the type and the place wanted.
    /// </summary>
    private static T Need<T>(UIFrame root, string name) where T : UIFrame =>
        root.FindItem(name) as T ?? throw new InvalidDataException($"The overlay's layout has no {typeof(T).Name} named {name}.");

    /// <summary>
    /// The lenient counterpart of Need: a missing container, one of another type, or one with too
    /// few elements gives null. Item 1 needs a Count of at least 2.
    /// </summary>
    private static IUIElement? Item(UIFrame root, string container, int item) =>
        root.FindItem(container) is UIObjContainForLayout found && found.Count > item ? found.GetElement(item) : null;
}

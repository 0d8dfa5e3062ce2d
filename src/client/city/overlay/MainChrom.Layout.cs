using Highmarch.Engine;

namespace Highmarch.Client;

// Its places: told by layout files, another body for the world map, laid out anew only after a change.
public sealed partial class MainChrom
{
    private const string Middle = "MainChrom.MiddelFrame", Right = Middle + ".LeftIconsGrid.RightDats";
    /// <summary>From this castle level on there is carmot, and a bar for it.</summary>
    private const int SecondLayout = 22;

    private readonly UIElementMgr m_uiElementMgr = new();
    private Grid? m_layOutMain, m_timeBar, m_middelFrame;
    private UIFrame? m_topBar, m_noticeBar, m_coordUI, m_bodyPanelInCityAndField, m_bodyPanelInWorld;
    private IUIElement? m_bodyFrameCityAndField, m_bodyFrameInWorld, m_bodyFrame;
    private IUIElement? m_vipBG, m_vipLevel, m_btnMergeServer, m_bgMergeServer, m_btnNoticePad, m_btnAvaEvent;
    private SimpleLabel? cityDefenseStatusLabel;
    private UISize? m_progressViewSize;
    private UIObjContainForLayout? m_progressView;
    private int timeBarHeight, m_lastGameViewType = -1;
    private bool m_needResort, m_needRevisite = true;

    /// <summary>Lies between the overlay's bars: there the scene is seen.</summary>
    public IUIElement? BodyElement => m_bodyFrame;

    public void setNeedResort(bool need) => m_needResort = need;

    public override void Init()
    {
        base.Init();
        foreach (var (button, text) in new (Button?, string)[]
        {
            (btnBuildQueue, "Common.Building"), (btnTrain, "Common.Troops"), (btnMarch, "Common.March"), (btnExplore, "Common.Wilds"), (btnChat, "Common.Chat"),
        })
            button?.txt = Datas.getArString(text);
        btnSwitchView?.OnClick = SwitchView;
        BindEntries();
        priv_initChromeButtonScrolls();
        UpdateData();
        priv_initLayout();
    }

    /// <summary>Reads the layout for the castle's level; again when that changes the bars, and in another city.</summary>
    public void priv_initLayout()
    {
        var second = Resource.Instance.GetCastleLevel() >= SecondLayout;
        var root = Read(second ? "MainChrome2" : "MainChrome1");
        m_layOutMain = Need<Grid>(root, "MainChrom");
        cityDefenseStatusLabel = Item(root, "CityDefenseStatus", 0)?.RealObj as SimpleLabel;
        m_topBar = root.FindItem("MainChrom.TopBar");
        m_timeBar = second ? Need<Grid>(root, "MainChrom.TopBar.TopButtonFrame.TopResourcesArea.TopResourceBar.TopTime.TopGrid") : null;
        timeBarHeight = (int)(m_timeBar?.Row(0).Value ?? 0);
        (m_vipBG, m_vipLevel) = (Item(root, "VIPLevel", 0), Item(root, "VIPLevel", 1));
        var entries = Need<UIObjContainForLayout>(root, "RoundTower_ServerMerge");
        (m_btnMergeServer, m_bgMergeServer, m_btnNoticePad, m_btnAvaEvent) = (entries.GetElement(0), entries.GetElement(1), entries.GetElement(2), entries.GetElement(3));
        // Each is shown when its time comes.
        for (var i = 0; i < entries.Count; i++) (entries.GetElement(i).RealObj as UIElement)?.SetVisible(false);
        m_coordUI = coordinateBar?.UIFrame;
        BindWorldMapHead(BindCenter(root));
        m_lastGameViewType = -1;
        m_needResort = m_needRevisite = true;
        UIElementMgr.Reorder(m_layOutMain);
    }

    /// <summary>The parts of the middle; the grid of the queues is lent to the world map.</summary>
    private UIFrame? BindCenter(UIFrame root)
    {
        m_bodyPanelInCityAndField = root.FindItem("BodyFrame");
        m_bodyFrame = m_bodyFrameCityAndField = Need<UIObjContainForLayout>(root, "_BodyFrame").GetElement(0);
        m_middelFrame = Need<Grid>(root, Middle);
        m_noticeBar = Read("NoticeBar");
        m_progressViewSize = Need<Grid>(root, Right + ".MarchProgressGrid").Row(0);
        m_progressViewSize.Value = 0;
        m_progressView = Need<UIObjContainForLayout>(root, Right + ".MarchProgressGrid.ProgressView");
        return root.FindItem("ProgressView");
    }

    private void BindWorldMapHead(UIFrame? queues)
    {
        var body = new UIObjContainForLayout { Name = "WaitingUI", Parent = m_layOutMain };
        m_bodyFrameInWorld = ObjToUI.Cast(moveMapLoadingLabel) ?? (IUIElement)ObjToUI.CreateNullElement();
        body.AddItem(m_bodyFrameInWorld, 0, FillHorizon.Center, FillVertical.Center, LockType.LockSize);
        var below = new Grid(1, 2);
        below.AddItem(queues, 0, 1);
        body.AddItem(below);
        body.AddItem(ObjToUI.Cast(worldMapBuff), 1, FillHorizon.DockRight, FillVertical.DockTop, LockType.LockSize);
        m_bodyPanelInWorld = body;
    }

    /// <summary>The world map and the war's map have a head and a body of their own.</summary>
    private void priv_testIsNeedChangeMainLayout()
    {
        var level = GameMain.Instance.getScenceLevel();
        if (level == m_lastGameViewType) return;
        var world = IsMap(level);
        m_layOutMain!.AddItem(world ? m_coordUI : m_topBar, 0, 0);
        m_layOutMain.AddItem(world ? m_bodyPanelInWorld : m_bodyPanelInCityAndField, 0, 1);
        m_bodyFrame = world ? m_bodyFrameInWorld : m_bodyFrameCityAndField;
        foreach (var effect in (SimpleLabel[])[sl_MergeServerCircle, sl_MergeServerArrow1, sl_MergeServerArrow2]) effect.SetVisible(!world);
        m_needResort = m_needRevisite = true;
    }

    private void priv_resetLayout()
    {
        priv_testIsNeedChangeMainLayout();
        if (!m_needResort) return;
        m_needResort = false;
        m_progressViewSize?.Value = (uint)Math.Max(0, curProgressList?.rect.Height ?? 0);
        UIElementMgr.Reorder(m_layOutMain!);
        m_lastGameViewType = GameMain.Instance.getScenceLevel();
        GameMain.Instance.setViewPort();
        xpBar?.FocusRecalcPercentBarWidth();
        priv_recalcChromScrollIntervalSize();
    }

    private static bool IsMap(int level) => level is 4 or 9;

    private UIFrame Read(string file) => TextureMgr.Instance.LoadUILayout(file, new Dictionary<string, object> { [UIMenu.ThisMenu] = this })
        ?? throw new InvalidDataException($"The overlay has no layout {file}.");

    private static T Need<T>(UIFrame root, string name) where T : UIFrame => root.FindItem(name) as T ?? throw new InvalidDataException($"The overlay's layout has no {typeof(T).Name} named {name}.");

    private static IUIElement? Item(UIFrame root, string container, int item) =>
        root.FindItem(container) is UIObjContainForLayout found && found.Count > item ? found.GetElement(item) : null;
}

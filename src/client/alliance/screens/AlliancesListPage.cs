/*
 * Lets a ruler browse alliances in two tabs, which share the column titles, the frames and the
 * warning label. Each tab is a ListInfo, and Show makes one of them m_activeInfo, which Draw and
 * Update then work on. A change of tab goes through priv_chgTabel, which asks the server only if
 * that list hasn't been asked for yet; searches and page changes go through alc_gotoPage. Init has
 * to come first, as m_activeInfo is null until then, and OnPush sends the first request.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Alliances for a ruler without one: some that suit him, and all of them.</summary>
public sealed class AlliancesListPage : UIObject
{
    /// <summary>
    /// Recommended and All are places in m_listInfo and must match the order of the tab titles.
    /// FirstPages is sent in place of a page number for the recommended list.
    /// </summary>
    private const int Recommended = 0, All = 1, FirstPages = -1;

    public ToolBar m_tabBar = null!;
    public ListInfo[] m_listInfo = [];
    public Button btnBack = null!, btn_switchRank = null!;
    public Label alc_l_warning = null!, lbTitle = null!, frameHeader = null!, frameBody = null!,
        alc_l_t1 = null!, alc_l_t2 = null!, alc_l_t4 = null!, alc_l_t5 = null!, lbRecommandDiscription = null!;
    public Button4Page alc_sv_b4g = null!;
    public AllianceSearchBar alc_as_bar = null!;
    public AllianceInfoItem allianceInfoItem = null!;
    public ScrollList recommendedList = null!, allList = null!;
    public Action? onGoBackClick;

    private ListInfo m_activeInfo = null!;
    /// <summary>
    /// Sent with each page of the full list, so turning pages keeps the search. It changes only
    /// when a search is started or cleared, not while the player types.
    /// </summary>
    private string searchStr = "";

    /// <summary>One of the two lists, with what is drawn around it.</summary>
    public sealed class ListInfo
    {
        public UIObject[] uiArray = [];
        public ScrollList alliancesList = null!;
        public RectF bodyFrameRect, titleFrameRect;
        public float titleYPos;
        /// <summary>Whether the list has been asked for since the screen was opened.</summary>
        public bool isBeLoaded;
    }

    public void Init(IEventHandler evtHandle)
    {
        base.Init();
        searchStr = "";
        Alliance.Instance.RankType = Constant.AllianceRankType.LEVEL;
        m_tabBar.Init();
        m_tabBar.toolbarStrings = [Datas.getArString("Alliancerecommended.Title"), Datas.getArString("AllianceAll.Title")];
        // Selected before the handler is attached: on the first Init m_listInfo is still empty
        // here, and priv_chgTabel could not be given an entry.
        m_tabBar.SelectTab(Recommended);
        m_tabBar.indexChangedFunc = index => priv_chgTabel(m_listInfo[index]);
        frameBody.setBackground("square_blackorg", TextureType.DECORATION);
        lbTitle.txt = Datas.getArString("AllianceInfo.BrowseAlliance");
        lbRecommandDiscription.txt = Datas.getArString("Alliance.RecommendTips");
        // Fresh entries have isBeLoaded false, so after each Init both lists are asked for again.
        // The body ends at 246 + 594 = 840 in the first tab and at 780 in the second, which also
        // draws the page buttons.
        m_listInfo =
        [
            new() { alliancesList = recommendedList, uiArray = [
                frameBody, frameHeader, lbRecommandDiscription, recommendedList,
                alc_l_warning], titleYPos = 208, titleFrameRect = new(10, 206, 620, 40), bodyFrameRect = new(10, 246, 620, 594) },
            new() { alliancesList = allList, uiArray = [
                frameBody, frameHeader, alc_as_bar, btn_switchRank, allList, alc_sv_b4g,
                alc_l_warning], titleYPos = 208, titleFrameRect = new(10, 206, 620, 40), bodyFrameRect = new(10, 246, 620, 534) },
        ];
        foreach (var info in m_listInfo)
        {
            // Actions in the rows go to the caller's handler, not to this page. Both lists are
            // given the same row item.
            info.alliancesList.itemDelegate = evtHandle;
            info.alliancesList.Init(allianceInfoItem);
        }
        alc_as_bar.Init();
        (alc_as_bar.callback_x, alc_as_bar.callback_search) = (alc_callback_x, alc_callback_search);
        alc_sv_b4g.Init();
        alc_sv_b4g.pageChangedHandler = alc_gotoPage;
        btnBack.OnClick = () => onGoBackClick?.Invoke();
        btn_switchRank.OnClick = AllianceRanking.Choose;
        (alc_l_t1.txt, alc_l_t2.txt, alc_l_t4.txt) = (Datas.getArString("Common.NO_"), Datas.getArString("Alliance.AllianceNameAndOwner"), Datas.getArString("Alliance.Members"));
        alc_l_warning.SetVisible(false);
        // Only lays the page out; the request waits for OnPush.
        Show(m_listInfo[Recommended]);
    }

    /// <summary>The page stands: what it shows first is asked for now.</summary>
    public void OnPush()
    {
        if (!m_activeInfo.isBeLoaded) priv_queryFillScrollList();
    }

    private void Show(ListInfo info)
    {
        // The titles belong to both tabs, so they are moved at each change.
        foreach (var title in (Label[])[alc_l_t1, alc_l_t2, alc_l_t4, alc_l_t5]) title.rect.Y = info.titleYPos;
        (frameHeader.rect, frameBody.rect, m_activeInfo) = (info.titleFrameRect, info.bodyFrameRect, info);
    }

    private void priv_chgTabel(ListInfo info)
    {
        // The search bar is drawn only in the second tab, so an input still open is closed before
        // the change.
        InputText.closeActiveInput();
        Show(info);
        // The warning label is shared too and may still show the other tab's state, so it is set
        // anew from this list's length.
        if (info.isBeLoaded) alc_l_warning.SetVisible(info.alliancesList.GetDataLength() == 0);
        else priv_queryFillScrollList();
    }

    private void priv_queryFillScrollList()
    {
        // Set when asking, not when the answer comes, so going to and fro between the tabs
        // meanwhile doesn't ask twice.
        m_activeInfo.isBeLoaded = true;
        alc_l_warning.SetVisible(false);
        if (m_activeInfo == m_listInfo[Recommended]) Alliance.Instance.reqAllianceGetOtherInfO(Alliance.Instance.RankType, FirstPages, alc_listload);
        else alc_gotoPage(1);
    }

    /// <summary>
    /// Serves the page buttons, the search and the first load of the full list. The rank type is
    /// read at each call, so a request carries the one chosen last.
    /// </summary>
    public void alc_gotoPage(int page)
    {
        alc_l_warning.SetVisible(false);
        Alliance.Instance.reqAllianceGetOtherInfO(Alliance.Instance.RankType, page, searchStr, alc_listload);
    }

    private void alc_listload(HashObject result, AllianceVO[] list)
    {
        AllianceRanking.Show(list, m_activeInfo.alliancesList, alc_l_warning);
        if (m_activeInfo == m_listInfo[All]) alc_sv_b4g.setPages(_Global.INT32(result["currentPage"]), _Global.INT32(result["noOfPages"]));
    }

    private void alc_callback_x()
    {
        // Without a search the full list is already what is shown, so nothing is asked for.
        if (searchStr == "") return;
        searchStr = "";
        alc_gotoPage(1);
    }

    private void alc_callback_search()
    {
        // The old page number belonged to another result, so a new search begins at page 1.
        searchStr = alc_as_bar.getSearchText();
        alc_gotoPage(1);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        btnBack.Draw();
        lbTitle.Draw();
        m_tabBar.Draw();
        // Drawn in the array's order, which is why the frames stand first there: what follows lies
        // over them. The column titles come last, above the header frame.
        foreach (var part in m_activeInfo.uiArray) part.Draw();
        alc_l_t1.Draw();
        alc_l_t2.Draw();
        alc_l_t4.Draw();
        alc_l_t5.Draw();
        Gui.Current.EndGroup();
    }

    public override void Update()
    {
        m_activeInfo.alliancesList.Update();
        // Unlike the other titles, which Init sets once, this one is read at each update and so
        // follows the chosen ranking.
        alc_l_t5.txt = AllianceRanking.Title;
    }

    public void Clear()
    {
        // Does nothing before Init, when m_listInfo is empty.
        foreach (var info in m_listInfo) info.alliancesList.Clear();
    }
}

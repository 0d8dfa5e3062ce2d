/*
 * Lists rulers by might, gain or kills, or by siege attack and defence, as the ERankType given to
 * OnPush decides. OnPush fixes the kinds in indexToType, sets the texts that depend on them and
 * asks for page 1. Load sends the request for the current tab, and its callback gives the places
 * to setData, which fills list and pager. The tab bars come to Load through Reload, the pager
 * directly. Typed text counts only once OnSearch has copied it to keyword; the week and the
 * keyword go only with the normal lists.
 */
namespace Highmarch.Client;

/// <summary>The lists of the strongest rulers, with a search; or those of who besieges and who is besieged.</summary>
public sealed class LeaderboardMenu : ComposedMenu
{
    public enum ERankType { NormalRank, CitySiegeRank }

    private const int HeadHeight = 150;

    /// <summary>
    /// Must hold each type that OnPush can put in indexToType, for a missing one throws when the
    /// tabs are named.
    /// </summary>
    private static readonly Dictionary<string, string> typeToTitleKey = new()
    {
        [Leaderboard.Type.Might] = "Leaderboard.Might", [Leaderboard.Type.Gained] = "Leaderboard.MightGained", [Leaderboard.Type.Killed] = "Leaderboard.TroopsKilled",
        [Leaderboard.Type.Attack] = "Common.Attack", [Leaderboard.Type.Defend] = "SelectiveDefense.DefenseTab",
    };

    /// <summary>
    /// In the order of the strings given to dateTab in Init, because CurrentDate looks a date up by
    /// the tab's index.
    /// </summary>
    private static readonly string[] dates = [Leaderboard.DateType.All, Leaderboard.DateType.ThisWeek, Leaderboard.DateType.LastWeek];

    public ToolBar dateTab = null!;
    public InputText it_search = null!;
    public Button btn_x = null!, btn_search = null!, btn_help = null!;
    public Label? sheetBack, tipBack, tip1, tip2, column, rankTitle, nameTitle, scoreTitle, noResult, myRank, myPoint;
    public ScrollList list = null!;
    public MightBoardItem itemTemplate = null!;
    public Input2Page pager = null!;

    private ERankType m_rankType;
    /// <summary>
    /// The types in the order of the title tabs. It is empty until OnPush, and CurrentType can't be
    /// read before that, since its fallback takes element 0.
    /// </summary>
    private string[] indexToType = [];
    /// <summary>
    /// The word last searched for, which may differ from what stands in it_search. Empty means that
    /// no search is on.
    /// </summary>
    private string keyword = "";

    private bool IsSiege => m_rankType == ERankType.CitySiegeRank;
    /// <summary>
    /// An index past the end falls back to the first type, such as a 2 left from three tabs when a
    /// siege has only two.
    /// </summary>
    private string CurrentType => indexToType.ElementAtOrDefault(titleTab?.selectedIndex ?? 0) ?? indexToType[0];
    private string CurrentDate => dates.ElementAtOrDefault(dateTab.selectedIndex) ?? dates[0];

    public override void Init()
    {
        base.Init();
        dateTab.Init();
        dateTab.ToSubTabTexture();
        dateTab.toolbarStrings = [T("Leaderboard.AllTime"), T("Leaderboard.CurrentWeek"), T("Leaderboard.LastWeek")];
        FormFields.Init(btn_search, it_search);
        (it_search.maxChar, it_search.hidInput) = (Limits.LongestName, true);
        btn_search.txt = T("Common.Search");
        noResult?.txt = T("Alliance.NO_Alliances");
        rankTitle?.txt = T("Rank.CampaignRank_Tex1");
        nameTitle?.txt = T("Rank.CampaignRank_Tex2");
        it_search.txt = keyword = "";
        list.Init(itemTemplate);
        pager.Init();
        pager.pageChangedHandler = Load;
        btn_search.OnClick = OnSearch;
        btn_x.OnClick = ClearSearch;
        btn_help.OnClick = OnHelp;
        titleTab?.indexChangedFunc = _ =>
        {
            ShowTips();
            Reload();
        };
        dateTab.indexChangedFunc = _ => Reload();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // A param of another type, null included, opens the normal lists.
        m_rankType = param is ERankType type ? type : ERankType.NormalRank;
        // On a PvP server the kills are the only type, so the first tab already has the weeks in
        // place of the tips.
        indexToType = IsSiege ? [Leaderboard.Type.Attack, Leaderboard.Type.Defend]
            : GameMain.Instance.IsPvpServer ? [Leaderboard.Type.Killed] : [Leaderboard.Type.Might, Leaderboard.Type.Gained, Leaderboard.Type.Killed];
        titleTab?.toolbarStrings = Array.ConvertAll(indexToType, name => T(typeToTitleKey[name]));
        foreach (var part in (UIObject[])[it_search, btn_x, btn_search]) part.SetVisible(!IsSiege);
        myRank?.SetVisible(IsSiege);
        myPoint?.SetVisible(IsSiege);
        menuHead?.setTitle(T(IsSiege ? "CitySiegeRank.Title" : "Leaderboard.Title"));
        menuHead?.rect.Height = HeadHeight;
        menuHead?.setBackButtonMotif(MenuHead.BACK_BUTTON_MOTIF_ARROW);
        scoreTitle?.txt = T(IsSiege ? "CitySiegeRank.Point" : "Rank.CampaignRank_Tex3");
        tip1?.txt = T(IsSiege ? "CitySiegeRank.AtkTips" : "Leaderboard.tipTrain");
        tip2?.txt = IsSiege ? "" : T("Leaderboard.tipDaily");
        titleTab?.SelectTab(0);
        dateTab.SelectTab(0);
        ShowTips();
        Load(1);
    }

    /// <summary>Lists that are made anew each week have their weeks in the place of the tips.</summary>
    private void ShowTips()
    {
        var weekly = CurrentType is Leaderboard.Type.Gained or Leaderboard.Type.Killed;
        dateTab.SetVisible(weekly);
        foreach (var label in (Label?[])[tipBack, tip1, tip2]) label?.SetVisible(!weekly);
        if (IsSiege) tip1?.txt = T(CurrentType == Leaderboard.Type.Attack ? "CitySiegeRank.AtkTips" : "CitySiegeRank.DefTips");
    }

    private void Reload()
    {
        InputText.FinishWriting();      // or what he was writing would come back below
        // A word typed but never searched for is dropped here, so that the field shows what the
        // request will use.
        it_search.txt = keyword;
        Load(1);
    }

    private void Load(int page)
    {
        var type = CurrentType;      // an answer counts only for the list that is shown
        if (IsSiege)
            CitySiegeRanking.Request(type == Leaderboard.Type.Attack, page, ranking =>
            {
                // The type is read again when the answer comes. If the player has gone from attack
                // to defence meanwhile, the two differ and the answer is dropped.
                if (!Alive || type != CurrentType) return;
                myRank?.txt = ranking.MyRank;
                myPoint?.txt = ranking.MyPoints;
                setData(ranking.Places, ranking.Total, CitySiegeRanking.PageSize, page);
            });
        else
        {
            // Copies of what is asked for, since the fields may change before the answer comes.
            // After a switch from this week to the last one the dates differ, and the late answer
            // is dropped.
            var (word, date) = (keyword, CurrentDate);
            Leaderboard.ReqLeaderBoard((places, total, size, told) =>
            {
                // The pager gets the page named in the answer, whereas the siege list uses the
                // page it asked for.
                if (Alive && (type, word, date) == (CurrentType, keyword, CurrentDate)) setData(places, total, size, told);
            }, page, keyword, type, date);
        }
    }

    /// <summary>
    /// Fills the screen with one page of places, while total counts those of all pages. RankStates
    /// calls it too, with places of its own.
    /// </summary>
    internal void setData(List<MightItem> places, int total, int pageSize, int page)
    {
        list.SetData(places.ToArray());
        list.ResetPos();
        // Rounds up: 35 places at 10 a page make (35 + 9) / 10 = 4 pages. Without a page size
        // there is one page if there are places at all, otherwise none.
        var pages = pageSize > 0 ? (total + pageSize - 1) / pageSize : total > 0 ? 1 : 0;
        pager.setPages(pages == 0 ? 0 : page, pages);
        noResult?.SetVisible(places.Count == 0);
        if (CurrentType == Leaderboard.Type.Might) tip2?.txt = Age();
    }

    /// <summary>
    /// Tells how long ago the list was made, held at 1 or more so that a clock running behind gives
    /// no zero or negative span: now 1000 and made 1003 give 1. Without a time above 0 the daily
    /// tip stands instead.
    /// </summary>
    private static string Age() => Leaderboard.GetLastUpdate() is > 0 and var made
        ? $"{T("Leaderboard.tipPre")} {_Global.timeFormatStrAbout(Math.Max(1, GameMain.unixtime - made))} {T("Leaderboard.ago")}" : T("Leaderboard.tipDaily");

    private void OnSearch()
    {
        InputText.closeActiveInput();
        // Too short a word is refused before keyword is touched, so paging goes on with the former
        // search.
        if (it_search.txt.Length < Limits.ShortestName)
        {
            ErrorMgr.Instance.PushError("", T("Leaderboard.inputErr"));
            return;
        }
        keyword = it_search.txt;
        Load(1);
    }

    private void ClearSearch()
    {
        InputText.closeActiveInput();
        it_search.Empty();
        // Without a search the list is already the right one, and emptying the field is enough.
        if (keyword.Length == 0) return;
        keyword = "";
        Load(1);
    }

    private void OnHelp() => MenuMgr.Instance.PushMenu("InGameHelp", IsSiege
        ? new InGameHelpSetting { type = "raw", key = "BattleRank", name = T("CitySiegeRank.Title") }
        : new InGameHelpSetting { type = "other", key = "rank", name = T("Leaderboard.Title") }, "trans_horiz");

    public override void Update()
    {
        base.Update();
        list.Update();
    }

    public override void DrawItem()
    {
        // Later parts are drawn over earlier ones, so sheetBack has to stay ahead of the list and
        // the search field.
        foreach (var part in (ReadOnlySpan<UIObject?>)[
            tipBack, dateTab, btn_help, tip1, tip2, column, rankTitle, nameTitle, scoreTitle,
            sheetBack, it_search, btn_x, btn_search, list, noResult, pager, myRank, myPoint])
            part?.Draw();
    }

    public override void OnPop()
    {
        base.OnPop();
        // Runs on leaving the menu, after the base has done its part, and only when Leaderboard
        // has set shouldPopUp.
        if (Leaderboard.shouldPopUp) GameMain.Instance.CheckAndOpenRaterAlert("leaderboard");
    }

    public override void OnPopOver()
    {
        list.Clear();
        base.OnPopOver();
    }
}

/*
 * Shows the rulers' ranking for two rounds, with a pager and the player's own row. Opening the
 * tab, switching the round and turning the page all go through ShowToolBarPage, which asks the
 * server and, on the answer, cuts out one page, fills the selected list and sets the own row and
 * the pager. The tool bar's selected index decides the round, while the number passed around is
 * the page, counted from 1. MistLeaderList holds what both lists share, and its rows open a
 * ruler's profile.
 */
namespace Highmarch.Client;

/// <summary>Who has brought most coins out of the mist, in this round and in the last one, page by page.</summary>
public sealed class MistExpeditionMenuLeaderBoard : UIObject
{
    /// <summary>
    /// Rows on one page; Page and OnPageCount must use the same number, or the pager would not fit
    /// the rows shown.
    /// </summary>
    public const int CITY_SIEGE_RANK_PAGE = 30;

    public string[] toolBarStringKeys = [];
    public string langKey_Rank_Text1 = "", langKey_Rank_Text2 = "", langKey_Rank_Text3 = "", langKey_Rank_Text1_i = "", langKey_Rank_RewardView = "";
    public ToolBar toolBar = null!;
    public MistExpeditionMenuLeaderBoardCurrentWeek currentWeek = null!;
    public MistExpeditionMenuLeaderBoardLastWeek lastWeek = null!;
    public Input2Page inputPager = null!;
    public MistExpeditionMenuLeaderBoardSelfItem m_selfItem = null!;
    public Button infoBtn = null!, rewardsBtn = null!;
    public Label back = null!, headBack = null!, lblRank = null!, lblAlcAndName = null!, lblMight = null!;

    private MistLeaderList currentUI = null!;

    /// <summary>
    /// Index 0 is the current round; any other index is the last one.
    /// </summary>
    private MistLeaderList Selected => toolBar.selectedIndex == 0 ? currentWeek : lastWeek;

    public override void Init()
    {
        base.Init();
        toolBar.indexChangedFunc = null;
        toolBar.Init();
        toolBar.toolbarStrings = [.. toolBarStringKeys.Select(Datas.getArString)];
        toolBar.indexChangedFunc = toolBarTypes_SelectedIndex_Changed;
        // The assignment sets the starting list, which Update and Draw use without a null check.
        // It also has the type of its left side, MistLeaderList, which gives the array a common
        // type for the two different lists.
        foreach (var page in new[] { currentUI = currentWeek, lastWeek }) page.Init();
        inputPager.Init();
        // Despite its name, this handler gets a page number from the pager, not a tab.
        inputPager.pageChangedHandler = OnTabIndexChanged;
        m_selfItem.Init();
        infoBtn.OnClick = OnExpeditionLearboardIntoBtnClickHandler;
        rewardsBtn.txt = Datas.getArString(langKey_Rank_RewardView);
        rewardsBtn.OnClick = OnViewPrize;
        (lblRank.txt, lblAlcAndName.txt, lblMight.txt) = (Datas.getArString(langKey_Rank_Text1), Datas.getArString(langKey_Rank_Text2), Datas.getArString(langKey_Rank_Text3));
    }

    public void SetData() => ShowToolBarPage(1);
    /// <summary>
    /// The index is ignored here because ShowToolBarPage reads the round from the tool bar; the
    /// argument 1 is the first page, as the other round may have fewer pages.
    /// </summary>
    public void toolBarTypes_SelectedIndex_Changed(int index) => ShowToolBarPage(1);
    public void OnTabIndexChanged(int index) => ShowToolBarPage(index);

    /// <summary>The answer fills the list that is selected when it comes.</summary>
    public void ShowToolBarPage(int index)
    {
        // The list is switched at once, so until the answer comes it shows what it last held.
        currentUI = Selected;
        VeskNet.reqMistExpeditionEventLeaderBoard(reply =>
        {
            // The reply holds the rounds under separate names: "currentWeek" gives the keys
            // "currentWeekLeaderboard" and "currentWeekUserLeaderboard".
            var week = toolBar.selectedIndex == 0 ? "currentWeek" : "lastWeek";
            var ranked = _Global.GetObjectValues(reply.At("result", week + "Leaderboard"));
            Selected.Show(Page(ranked, index));
            m_selfItem.SetItemUIData(reply.At("result", week + "UserLeaderboard"));
            OnPageCount(ranked.Length, CITY_SIEGE_RANK_PAGE, index);
        }, null);
    }

    // PERF: of thousands of rulers only those of the page are read.
    internal static List<MightItem> Page(HashObject[] ranked, int page)
    {
        // Of 65 rulers, page 3 starts at 60 and holds the last 5. With 30 rulers or fewer the
        // start is 0 whatever page is asked for.
        var from = ranked.Length > CITY_SIEGE_RANK_PAGE ? CITY_SIEGE_RANK_PAGE * (page - 1) : 0;
        return [.. ranked.Skip(from).Take(CITY_SIEGE_RANK_PAGE).Select((place, i) =>
        {
            var who = MistExpeditionManager.Nested(place["a0"]);
            // The rank comes from the position in the answer. Since i starts at 0 on each page,
            // from is added: the first row of page 3 gets 60 + 0 + 1 = 61.
            return new MightItem {
                Rank = from + i + 1, Name = _Global.GetString(who?["displayName"]),
                AllianceName = _Global.GetString(who?["allianceName"]), UserId = _Global.INT32(who?["userId"]),
                Might = _Global.INT32(place["a1"]) };
        })];
    }

    public void OnPageCount(int total, int pagesize, int pageindex)
    {
        // Rounds up: 65 rulers give (65 + 29) / 30 = 3 pages, 60 give 2 and none give 0. The page
        // size must not be 0.
        var pages = (total + pagesize - 1) / pagesize;
        // Without any rulers the pager stands on page 1 of 0.
        inputPager.setPages(pages == 0 ? 1 : pageindex, pages);
    }

    public void OnExpeditionLearboardIntoBtnClickHandler() => MistExpeditionMenuManager.Help(langKey_Rank_Text1, langKey_Rank_Text1_i);
    public void OnViewPrize() => MenuMgr.Instance.PushMenu("MistExpeditionMenuLeaderBoardRewardsPerview", null, "trans_zoomComp");

    public override void Update()
    {
        toolBar.Update();
        currentUI.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        foreach (var part in (ReadOnlySpan<UIObject>)[back, headBack, lblRank, lblAlcAndName, lblMight, currentUI, toolBar, infoBtn, rewardsBtn, inputPager, m_selfItem])
            part.Draw();
    }

    public void OnPop()
    {
        // Both lists are emptied, since either may have been filled while the menu was open.
        currentWeek.Clear();
        lastWeek.Clear();
    }
}

/// <summary>A list of ranked rulers.</summary>
public abstract class MistLeaderList : UIObject
{
    public ScrollList scroll = null!;
    public MistExpeditionMenuLeaderItem item = null!;

    public override void Init()
    {
        base.Init();
        // The item serves as the pattern for the rows, so Init must run before Show hands over any
        // rulers.
        scroll.Init(item);
    }

    public void Show(List<MightItem> rulers)
    {
        scroll.SetData(rulers);
        // A new page or round starts at the top, not where the last one was scrolled to.
        scroll.ResetPos();
    }

    public void Clear() => scroll.Clear();
    public override void Update() => scroll.Update();
    public override void Draw() => scroll.Draw();
}

public sealed class MistExpeditionMenuLeaderBoardCurrentWeek : MistLeaderList;
public sealed class MistExpeditionMenuLeaderBoardLastWeek : MistLeaderList;

/// <summary>A ranked ruler; a tap shows who he is.</summary>
public sealed class MistExpeditionMenuLeaderItem : FullClickItem
{
    public Label backLabel = null!, rankLabel = null!, nameLabel = null!, allianceLabel = null!, scoreLabel = null!;

    public override void SetIndexInList(int index)
    {
        base.SetIndexInList(index);
        // Rows 0, 2, 4 and so on get the background, which makes stripes.
        backLabel.SetVisible(index % 2 == 0);
    }

    public override void SetRowData(object? data)
    {
        if (data is not MightItem ruler) return;
        (rankLabel.txt, nameLabel.txt, allianceLabel.txt, scoreLabel.txt) = (_Global.ToString(ruler.Rank), ruler.Name, ruler.AllianceName, _Global.NumFormat(ruler.Might));
        // The handler holds on to this ruler, so it is set again with each new row data; otherwise
        // a tap would open the profile of the ruler shown before.
        btnDefault.OnClick = () => onItemClick(ruler);
    }

    public void onItemClick(object? param)
    {
        if (param is MightItem ruler)
            MenuMgr.Instance.PushMenu("PlayerProfile", new UserDetailInfo {
                userId = _Global.ToString(ruler.UserId), userName = ruler.Name,
                allianceId = _Global.ToString(ruler.AllianceId),
                viewFrom = UserDetailInfo.ViewFromLeaderBoard }, "trans_zoomComp");
    }

    public override void DrawItem()
    {
        // Drawn first so that the stripe lies beneath the texts.
        backLabel.Draw();
        base.DrawItem();
        foreach (var label in (ReadOnlySpan<Label>)[rankLabel, nameLabel, allianceLabel, scoreLabel]) label.Draw();
    }
}

/// <summary>The player's own place.</summary>
public sealed class MistExpeditionMenuLeaderBoardSelfItem : UIObject
{
    private const string None = "---";

    public Label back = null!, rankLabel = null!, nameLabel = null!, allianceLabel = null!, scoreLabel = null!;

    public void SetItemUIData(HashObject? data)
    {
        // A missing rank becomes -1, because 0 is a real rank here: the first place.
        var (who, score, rank) = (MistExpeditionManager.Nested(data?["info"]), _Global.INT32(data?["score"]), data?["rank"] is { } place ? _Global.INT32(place) : -1);
        (nameLabel.txt, allianceLabel.txt) = (_Global.GetString(who?["displayName"]), _Global.GetString(who?["allianceName"]));
        // Score and rank are judged apart: a score of 0 with rank 4 shows "---" and 5. Without the
        // player's info both show "---".
        scoreLabel.txt = who == null || score < 1 ? None : _Global.NumFormat(score);
        rankLabel.txt = who == null || rank < 0 ? None : _Global.ToString(rank + 1);
    }

    public override void Draw()
    {
        Engine.Gui.Current.BeginGroup(rect);
        foreach (var label in (ReadOnlySpan<Label>)[back, rankLabel, nameLabel, allianceLabel, scoreLabel]) label.Draw();
        Engine.Gui.Current.EndGroup();
    }
}

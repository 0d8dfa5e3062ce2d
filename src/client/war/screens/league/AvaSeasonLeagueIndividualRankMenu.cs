/*
 * Shows a paged list of rulers with their battle scores, and the player's own place in a row of
 * its own. The opener fetches the first page and passes it to OnPush; turning a page goes through
 * PageIndexChanged to the server. Both ways end in OnGetAVAIndividualRankOK, which fills the page
 * control, the list and the own row from one answer, so the three fit together. The season is the
 * one that the leaderboard has left in SeasonLeagueMgr.CurSeasonNo.
 */
namespace Highmarch.Client;

/// <summary>What the best rulers have earned in a season, and how much it takes for a prize.</summary>
public sealed class AvaSeasonLeagueIndividualRankMenu : PopMenu
{
    private const int Gap = 5;

    public Label line = null!, rankTitleBg = null!, rankBg = null!, rank = null!, allianceMember = null!, battleScore = null!, descMinScore = null!, minScore = null!;
    public Input2Page page_navigator = null!;
    public ScrollList scrollList = null!;
    public AvaSeasonLeagueIndividualRankItem itemTemplate = null!;
    public AvaSeasonLeagueIndividualRankSelfItem selfItem = null!;

    public override void Init()
    {
        base.Init();
        (string Key, Label? Label)[] texts =
        [
            ("AVA.LeagueLeaderboard_IndividualTitle", title), ("AVA.LeagueLeaderboard_IndividualRewardsScore", descMinScore), ("AVA.LeagueLeaderboard_IndividualTitleRank", rank),
            ("AVA.LeagueLeaderboard_IndividualTitleName", allianceMember), ("AVA.LeagueLeaderboard_IndividualTitleScore", battleScore),
        ];
        // The title may be missing, so a null label is passed over.
        foreach (var (key, label) in texts) label?.txt = Datas.getArString(key);
        minScore.txt = _Global.NumFormat(GameMain.Instance.SelfSeasonRewardBar());
        // The number follows its description, whose width depends on the language, so this must
        // come after both the text and its style are set. With the description at 20 and 180 wide,
        // the number starts at 20 + 180 + 5 = 205.
        minScore.rect.X = descMinScore.rect.X + _Global.GUICalcWidth(descMinScore.mystyle, descMinScore.txt) + Gap;
        rankBg.setBackground("Quest_kuang", TextureType.DECORATION);
        rankTitleBg.setBackground("Decorative_strips2", TextureType.DECORATION);
        scrollList.Init(itemTemplate);
        page_navigator.Init();
        page_navigator.pageChangedHandler = PageIndexChanged;
        selfItem.Init();
    }

    /// <param name="param">The first page.</param>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Without a usable first page an empty message is shown instead of null, because null
        // would return early and leave the rows of the last visit standing.
        OnGetAVAIndividualRankOK(param as PBMsgAVALeagueUserInfoLeaderboard ?? new());
    }

    /// <summary>
    /// The act carries both the season and the kind of list: the season's number plus Rulers asks
    /// for rulers instead of alliances. The league number is 1 for each page, just as for the first
    /// one in OnOpenIndividualRankMenu.
    /// </summary>
    private void PageIndexChanged(int page) => WarRequests.Post<PBMsgAVALeagueUserInfoLeaderboard>("leagueSeason.php",
        new PBMsgReqAVALeagueLeaderboard { act = SeasonLeagueMgr.Instance.CurSeasonNo + AvaSeasonLeagueLeaderBoard.Rulers, pageNo = page, leagueNo = 1 },
        OnGetAVAIndividualRankOK, latest: "league rulers");

    private void OnGetAVAIndividualRankOK(PBMsgAVALeagueUserInfoLeaderboard? board)
    {
        // No answer keeps the page that is already shown.
        if (board == null) return;
        // The page comes from the answer and not from the click, so the control shows what the
        // server really sent.
        page_navigator.setPages(board.curPage, board.totalPage);
        scrollList.SetData(board.leagueUserInfoList);
        scrollList.ResetPos();
        selfItem.SetItemUIData(board.userInfo);
    }

    public override void Update()
    {
        base.Update();
        scrollList.Update();
        page_navigator.Update();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        foreach (var part in (ReadOnlySpan<UIObject>)[line, rankBg, rankTitleBg, rank, allianceMember, battleScore, descMinScore, minScore, scrollList, selfItem, page_navigator])
            part.Draw();
    }

    public override void OnPopOver()
    {
        // The rows are dropped on closing; the next OnPush brings a fresh first page.
        base.OnPopOver();
        scrollList.Clear();
    }
}

/// <summary>A ruler and what he has earned.</summary>
public sealed class AvaSeasonLeagueIndividualRankItem : FullClickItem
{
    public Label l_Rank = null!, l_Name = null!, l_Score = null!;

    public override void SetRowData(object? data)
    {
        // Data of another type leaves the row's former words in place.
        if (data is not PBMsgAVALeagueUserInfoLeaderboard.LeagueUserInfo ruler) return;
        (l_Rank.txt, l_Name.txt, l_Score.txt) = (_Global.ToString(ruler.rank), ruler.userName, _Global.NumSimlify(ruler.battleScore));
    }

    public override void Draw()
    {
        if (!visible) return;
        // The parts are drawn inside the row's own group, so their rects count from the row's
        // corner.
        Engine.Gui.Current.BeginGroup(rect);
        DrawDefaultBtn();
        foreach (var label in (ReadOnlySpan<Label>)[l_Rank, l_Name, l_Score]) label.Draw();
        line.Draw();
        Engine.Gui.Current.EndGroup();
    }
}

/// <summary>The player himself.</summary>
public sealed class AvaSeasonLeagueIndividualRankSelfItem : UIObject
{
    private const string None = "---";

    public Label l_Background = null!, l_Rank = null!, l_PlayerName = null!, l_Score = null!;

    public override void Init()
    {
        base.Init();
        // A background that is already set is kept; the default fills in just where there is none.
        if (l_Background.Background == null) l_Background.setBackground("ui_hero_tiao", TextureType.DECORATION);
    }

    public void SetItemUIData(object? data)
    {
        // Null or another type isn't an error here: it means that the player has no entry, and the
        // row then shows his name between dashes.
        var own = data as PBMsgAVALeagueUserInfoLeaderboard.LeagueUserInfo;
        // A rank counts from 1, so rank 7 shows as "7", while 0 or no entry shows as "---". The
        // score follows the same rule on its own, so a ranked player with score 0 has a number and
        // dashes.
        l_Rank.txt = own is { rank: > 0 } ? _Global.ToString(own.rank) : None;
        l_PlayerName.txt = GameMain.Instance.getUserName();
        l_Score.txt = own is { battleScore: > 0 } ? _Global.NumSimlify(own.battleScore) : None;
    }

    public override void Draw()
    {
        if (!visible) return;
        Engine.Gui.Current.BeginGroup(rect);
        foreach (var label in (ReadOnlySpan<Label>)[l_Background, l_Rank, l_PlayerName, l_Score]) label.Draw();
        Engine.Gui.Current.EndGroup();
    }
}

/*
 * Shows the leaderboard of alliances or of players, one page at a time. ChooseRanks sets the kind,
 * goes back to page 1 and sends a request; the answer reaches ShowRanks through
 * handleNotification. ShowRanks then fills the list or, if a prize waits on a later page, first
 * asks for that page. The request reads the kind and the page number from shared state, so both
 * must be set before it is sent.
 */
namespace Highmarch.Client;

// The third page: who leads.
public sealed partial class NoticePadMenu
{
    private const int RowsAbove = 4;

    public ToggleButton tb_AllRank = null!, tb_IndividualRank = null!;
    public Label tb_lb_AllRank = null!, tb_lb_IndividualRank = null!, label_Rank = null!, label_Name = null!,
        label_Integration = null!, label_Reward = null!, rank_background = null!, rankSheet = null!;
    public ScrollList toumamentRankList = null!;
    public ToumamentRankItem toumamentRankTemplate = null!;
    public Button4Page rankPages = null!;

    private void InitRanks()
    {
        toumamentRankList.Init(toumamentRankTemplate);
        (tb_lb_AllRank.txt, tb_lb_IndividualRank.txt) = (Datas.getArString("PVP.Event_Leaderboard_Alliance"), Datas.getArString("PVP.Event_Leaderboard_Player"));
        (label_Rank.txt, label_Name.txt, label_Integration.txt, label_Reward.txt) =
            (Datas.getArString("PVP.Event_Leaderboard_SubTitle1"), Datas.getArString("PVP.Event_Leaderboard_SubTitle2"),
             Datas.getArString("PVP.Event_Leaderboard_SubTitle3"), Datas.getArString("PVP.Event_Leaderboard_SubTitle4"));
        tb_AllRank.Init();
        tb_IndividualRank.Init();
        // Switching one toggle off chooses the other kind, so one of them stays on.
        tb_AllRank.valueChangedFunc = on => ChooseRanks(on);
        tb_IndividualRank.valueChangedFunc = on => ChooseRanks(!on);
        rankPages.Init();
        rankPages.pageChangedHandler = _ => RefreshRankedPageData();
    }

    private void RequestAndInitRankData()
    {
        UpdateSeed.Instance.update_seed_ajax_Force();
        ChooseRanks(true);
    }

    private void ChooseRanks(bool ofAlliances)
    {
        isAllianRank = ofAlliances;
        tb_AllRank.SetSelected(ofAlliances);
        tb_IndividualRank.SetSelected(!ofAlliances);
        // The number of pages is not known yet; ShowRanks sets it from the answer.
        rankPages.setPages(1, 1);
        looksForPrize = true;
        RefreshRankedPageData();
    }

    private void RefreshRankedPageData() => Board.RequestRankInfo(isAllianRank ? 1 : 2, rankPages.curPage, Board.rankPageSize);

    /// <summary>The ranks were just opened: a prize is claimed on the player's own place, so that page comes first.</summary>
    private bool looksForPrize;

    private void ShowRanks()
    {
        // Positions count from 1. With 10 rows a page, position 23 gives 22 / 10 + 1 = 3. Position
        // 0 gives page 1, as -1 / 10 is cut to 0.
        var own = (Board.rankData.position - 1) / Board.rankPageSize + 1;
        if (looksForPrize && Board.rankData.status == 1 && own > 1)
        {
            // Cleared before asking again; otherwise the next answer would meet the same condition
            // and the requests would not end.
            looksForPrize = false;
            rankPages.setPages(own, Board.rankTotalPage);
            RefreshRankedPageData();
            return;
        }
        looksForPrize = false;
        rankPages.setPages(rankPages.curPage, Board.rankTotalPage);
        var rows = Board.GetRankRows(isAllianRank, rankPages.curPage);
        toumamentRankList.SetData(rows.ToArray());
        // The row's index within the page: position 23 at 10 a page gives 2. Without a prize on
        // this page it is 0, the top.
        var (pitch, place) = (toumamentRankTemplate.rect.Height, Board.rankData.status == 1 && own == rankPages.curPage ? (Board.rankData.position - 1) % Board.rankPageSize : 0);
        // Leaves up to four rows above the player's own. With rows of 100, 20 of them and a list
        // 800 high, index 12 gives (12 - 4) * 100 = 800, below the limit of 1200, so the offset is
        // -800. The inner Max keeps the limit from going below 0 when the rows do not fill the
        // list, for Clamp throws if its maximum is less than its minimum.
        toumamentRankList.SetOffSet(-Math.Clamp((place - RowsAbove) * pitch, 0, Math.Max(0, rows.Count * pitch - toumamentRankList.rect.Height)));
    }

    private void DrawRanks()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[
            rankSheet, rank_background, tb_AllRank, tb_IndividualRank, toumamentRankList, label_Rank,
            label_Name, label_Integration, label_Reward, rankPages, tb_lb_AllRank, tb_lb_IndividualRank])
            part.Draw();
    }
}

/*
 * Ranks the alliance's members by donations or by war score, page by page, with the player's own
 * place below. Choosing a tab resets the view and goes through pageChangedHandler, which asks
 * LeaderBoardController for a page. The answer arrives later as a notification, and only then does
 * RefreshMenu fill the list, the pager and the player's own row. The owner has to pass on
 * notifications, updates and OnPopOver.
 */
using Highmarch.Engine;
using static Highmarch.Client.LeaderBoardInfoBase;

namespace Highmarch.Client;

/// <summary>The members by what they have given, or by what they have done in the alliance's wars.</summary>
public sealed class AllianceLeaderBoard : UIObject
{
    /// <summary>
    /// Marks the answers meant for this board; LEADERBOARD_DATA_OK with another body is ignored.
    /// </summary>
    private const string Answer = "AllianceLeaderBoard";

    public ScrollList leaderList = null!;
    public AllianceLeaderBoardItem itemTemplate = null!;
    public Label bg1 = null!, bg2 = null!, rank = null!, nameTitle = null!, score = null!;
    public AllianceBossSelectItem donation = null!, avaScore = null!;
    public Button4Page inputPager = null!;
    public LeaderBoardSelfItem selfItem = null!;

    /// <summary>
    /// The pager needs both numbers at once, but the count is known only from an answer; until then
    /// pages holds the last known value, or 1 after a change of tab.
    /// </summary>
    private int page = 1, pages = 1;

    public override void Init()
    {
        base.Init();
        leaderList.Init(itemTemplate);
        bg1.setBackground("square_blackorg", TextureType.DECORATION);
        foreach (var (choice, text, click) in ((AllianceBossSelectItem, string, Action)[])
            [(donation, "Alliance.members_performancedonationtab", handleSelectDonation), (avaScore, "Alliance.members_performance_AVAscoretab", handleSelectAvaScore)])
        {
            choice.Init();
            choice.txt = Datas.getArString(text);
            choice.OnClick = click;
        }
        inputPager.Init();
        inputPager.pageChangedHandler = pageChangedHandler;
        (rank.txt, nameTitle.txt, score.txt) = (Datas.getArString("Alliance.members_performance_rank"),
            Datas.getArString("Alliance.members_performance_name"), Datas.getArString("Alliance.members_performance_AVAscore"));
        selfItem.Init();
    }

    public void handleSelectDonation() => Choose(true);
    public void handleSelectAvaScore() => Choose(false);

    /// <summary>
    /// The tabs must be set before the request, since pageChangedHandler reads the kind of ranking
    /// back from donation.isSelect. Likewise pages goes back to 1 first, or the pager would show
    /// the other ranking's count. List and own row are emptied so that no old scores stand under
    /// the new heading.
    /// </summary>
    private void Choose(bool byGifts)
    {
        donation.SetState(byGifts ? AllianceBossSelectItem.State.SELECTED : AllianceBossSelectItem.State.UN_SELECTED);
        avaScore.SetState(byGifts ? AllianceBossSelectItem.State.UN_SELECTED : AllianceBossSelectItem.State.SELECTED);
        score.txt = Datas.getArString(byGifts ? "Alliance.members_performance_AVAdonation" : "Alliance.members_performance_AVAscore");
        leaderList.Clear();
        selfItem.SetVisible(false);
        pages = 1;
        pageChangedHandler(1);
    }

    private void pageChangedHandler(int curPage)
    {
        inputPager.setPages(page = curPage, pages);
        LeaderBoardController.instance().ReqAllianceLeaderBoard(
            (int)(donation.isSelect ? LEADERBOARD_TYPE.LEADERBOARD_TYPE_ALLIANCE_DONATION : LEADERBOARD_TYPE.LEADERBOARD_TYPE_ALLIANCE_AVA_SCORE), page);
    }

    public void handleNotification(string? type, object? body)
    {
        if (type == Constant.Notice.LEADERBOARD_DATA_OK && body is Answer) RefreshMenu();
    }

    private void RefreshMenu()
    {
        // The notification carries no data, so the board is fetched from the controller; without
        // one the view stays as it is.
        if (LeaderBoardController.instance().GetLeaderBoard() is not { } board) return;
        leaderList.SetData(board.leaderBoardList.ToList());
        leaderList.UpdateData();
        leaderList.MoveToTop();
        // The rows are given their click handler after SetData, on each refresh. A row passes in
        // the member it shows at the moment of the click.
        foreach (var row in leaderList.GetItemLists().OfType<AllianceLeaderBoardItem>())
            row.clickFunc = member => MenuMgr.Instance.PushMenu("AllianceUserProfile", new AllianceMemberVO { userId = member.userID }, "trans_zoomComp");
        // Rounds up: a total of exactly PAGESIZE gives one page, one more gives two. An empty
        // ranking still counts as one page.
        inputPager.setPages(page, pages = board.total < 1 ? 1 : (board.total - 1) / PAGESIZE + 1);
        (selfItem.Rank, selfItem.Name, selfItem.Score) = (board.position, GameMain.Instance.getUserName(), board.score);
        selfItem.SetVisible(true);
    }

    public override void Update() => leaderList.Update();

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject>)[bg2, bg1, leaderList, donation, avaScore, inputPager, rank, nameTitle, score, selfItem]) part.Draw();
        Gui.Current.EndGroup();
    }

    public override void OnPopOver() => leaderList.Clear();
}

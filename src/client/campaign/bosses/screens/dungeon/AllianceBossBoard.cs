/*
 * Common ground for the dungeon's paged rankings. Restart empties the list and calls Ask, which
 * the subclass turns into its own request; the pager calls Ask as well. The answer arrives as a
 * notification, and RefreshMenu then reads the board from LeaderBoardController and fills list and
 * pager. A subclass supplies the texts' prefix, the answer's name and the request, and calls
 * Restart when it is pushed.
 */
using static Highmarch.Client.LeaderBoardInfoBase;

namespace Highmarch.Client;

/// <summary>A ranking of the dungeon, a page at a time. The first request asks for the page with the player's own place.</summary>
public abstract class AllianceBossBoard : PopMenu
{
    public Label? line, darkBack2, ranking, nameTmp, damage;
    /// <summary>Says that nobody has a place yet.</summary>
    public Label? none;
    public ScrollList? leaderList;
    public PveLeaderListItem? leaderItem;
    public Button4Page? inputPager;

    /// <summary>What the beginning of its texts' keys and its answers are called.</summary>
    protected abstract string Texts { get; }
    /// <summary>
    /// Compared with the notification's body, so that answers meant for another ranking are passed
    /// over.
    /// </summary>
    protected abstract string Answer { get; }

    protected static LeaderBoardController Boards => LeaderBoardController.instance();

    /// <summary>
    /// Page 0 stands for the player's own page; the answer's curPage then tells the pager which one
    /// that is.
    /// </summary>
    protected abstract void Ask(int page);

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString(Texts + "_Title");
        // Keys are made from the prefix: "Dungeon.Buff" gives "Dungeon.Buff_Subtitle1" to
        // "Dungeon.Buff_Subtitle3".
        foreach (var (head, number) in ((Label?, int)[])[(ranking, 1), (nameTmp, 2), (damage, 3)]) head?.txt = Datas.getArString($"{Texts}_Subtitle{Text(number)}");
        none?.txt = Datas.getArString("Dungeon.Leaderboard_None");
        DungeonFrame.Default(darkBack2, "square_black2");
        leaderItem?.Init();
        if (leaderItem != null) leaderList?.Init(leaderItem);
        inputPager?.Init();
        inputPager?.pageChangedHandler = Ask;
        inputPager?.l_label?.SetFont(FontSize.Font_25);
        inputPager?.l_label?.SetNormalTxtColor(FontColor.SmallTitle);
        btnClose?.OnClick = close;
    }

    /// <summary>Empties the board for another ranking.</summary>
    protected void Restart()
    {
        // Until the answer comes the pager stands at 0 of 1, and the "nobody" text stays hidden,
        // since an empty list does not yet mean an empty ranking.
        inputPager?.setPages(0, 1);
        leaderList?.Clear();
        none?.SetVisible(false);
        Ask(0);
    }

    public override void handleNotification(string? type, object? body)
    {
        if (type == Constant.Notice.LEADERBOARD_DATA_OK && body as string == Answer) RefreshMenu();
    }

    protected virtual void RefreshMenu()
    {
        if (Boards.GetLeaderBoard() is not { } board || leaderList == null) return;
        leaderList.Clear();
        leaderList.SetData(board.leaderBoardList.ToList());
        leaderList.UpdateData();
        leaderList.MoveToTop();
        none?.SetVisible(board.leaderBoardList.Count == 0);
        // Rounds up to whole pages. With a page size of 10, 20 places make 2 pages and 21 make 3;
        // none at all still gives 1.
        inputPager?.setPages(board.curPage, (board.total - 1) / PAGESIZE + 1);
    }

    public override void Update()
    {
        base.Update();
        leaderList?.Update();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        leaderList?.Clear();
    }

    public override void DrawItem()
    {
        // The array is made at the first draw and then kept, so a part assigned to its field later
        // would not be drawn. Its order is the order of drawing.
        foreach (var part in parts ??= [line, darkBack2, ranking, nameTmp, damage, leaderList, none, inputPager]) part?.Draw();
    }

    private UIObject?[]? parts;
}

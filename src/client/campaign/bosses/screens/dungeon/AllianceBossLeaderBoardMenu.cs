/*
 * The damage ranking, with a tab for this time or the last and a choice between alliances and
 * rulers. Tab and choice together give the Type that Ask sends, so both must be set before Restart
 * runs. When the answer arrives, RefreshMenu lets the base fill the list, then fits each row to
 * the kind of ranking and updates the marks for prizes waiting. Tapping a place shows its reward,
 * and claims go through LeaderBoardController.
 */
using static Highmarch.Client.LeaderBoardInfoBase;
using Choice = Highmarch.Client.AllianceBossSelectItem.State;

namespace Highmarch.Client;

/// <summary>Who has done most harm to the dragon: alliances or rulers, this time or the last. Prizes are taken here.</summary>
public sealed class AllianceBossLeaderBoardMenu : AllianceBossBoard
{
    private const int ThisTime = 0, LastTime = 1;

    public Label? darkBack1, currentNotic, lastTimeNotic, allianceNotic, personalNotic;
    public ToolBar? listbar;
    public AllianceBossSelectItem? alliance, personal;

    protected override string Texts => "Dungeon.Leaderboard";
    protected override string Answer => "AllianceBossDamageLeaderBoard";

    /// <summary>
    /// The only record of the choice; anything but a selected alliance item counts as rulers.
    /// </summary>
    private bool OfAlliances => alliance is { isSelect: true };

    private LEADERBOARD_TYPE Type => (listbar?.selectedIndex, OfAlliances) switch
    {
        (ThisTime, true) => LEADERBOARD_TYPE.LEADERBOARD_TYPE_ALLIANCEBOSS_DAMAGE_ALLIANCE_CURRENT,
        (ThisTime, false) => LEADERBOARD_TYPE.LEADERBOARD_TYPE_ALLIANCEBOSS_DAMAGE_PERSONAL_CURRENT,
        (LastTime, true) => LEADERBOARD_TYPE.LEADERBOARD_TYPE_ALLIANCEBOSS_DAMAGE_ALLIANCE_LASTTIME,
        (LastTime, false) => LEADERBOARD_TYPE.LEADERBOARD_TYPE_ALLIANCEBOSS_DAMAGE_PERSONAL_LASTTIME,
        _ => 0,
    };

    protected override void Ask(int page) => Boards.ReqAllianceBossDamageLeaderBoard((int)Type, page);

    public override void Init()
    {
        base.Init();
        DungeonFrame.Default(line, "between line");
        DungeonFrame.Default(darkBack1, "square_black2");
        // The marks stay hidden until an answer tells which prizes are waiting.
        foreach (var mark in (Label?[])[currentNotic, lastTimeNotic, allianceNotic, personalNotic])
        {
            DungeonFrame.Default(mark, "RoundTower_icon2");
            mark?.SetVisible(false);
        }
        listbar?.Init();
        listbar?.toolbarStrings = [Datas.getArString("Dungeon.Leaderboard_Tab1"), Datas.getArString("Dungeon.Leaderboard_Tab2")];
        listbar?.indexChangedFunc = SelectTab;
        DungeonFrame.Dress(listbar);
        foreach (var (choice, key, click) in ((AllianceBossSelectItem?, string, Action)[])[
            (alliance, "Alliance", handleSelectAlliance), (personal, "Player", handleSelectPersonal)])
        {
            choice?.Init();
            choice?.txt = Datas.getArString("Dungeon.Leaderboard_" + key);
            choice?.OnClick = click;
        }
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Must come before SelectTab, which reads the choice; this way the page opens with
        // alliances each time.
        alliance?.SetState(Choice.SELECTED);
        listbar?.SelectTab(ThisTime);
        // Called directly as well, so that the ranking is asked for even without a tab bar.
        SelectTab(ThisTime);
    }

    public void SelectTab(int index)
    {
        // Choosing the same side again is what starts the new request. The index itself is not
        // read here: Type takes the tab from listbar, whose selectedIndex must already be the new
        // one.
        if (OfAlliances) handleSelectAlliance();
        else handleSelectPersonal();
    }

    public void handleSelectAlliance() => Select(alliance, personal);
    public void handleSelectPersonal() => Select(personal, alliance);

    private void Select(AllianceBossSelectItem? chosen, AllianceBossSelectItem? other)
    {
        // Both states are set before Restart, because its request reads them through Type.
        chosen?.SetState(Choice.SELECTED);
        other?.SetState(Choice.UN_SELECTED);
        Restart();
    }

    public override void handleNotification(string? type, object? body)
    {
        // After a prize is taken the board at hand is shown again, without a new request.
        if (type == Constant.Notice.ALLIANCE_BOSS_REWARD_REFRESH) RefreshMenu();
        else base.handleNotification(type, body);
    }

    protected override void RefreshMenu()
    {
        // The answer may be for another screen's ranking.
        if (Boards.GetLeaderBoard() is not AllianceBossDamageLeaderBoard board) return;
        // Fills the list first, since the loop below works on its rows.
        base.RefreshMenu();
        // Ends at the first index that yields no such row, which also covers an empty or missing
        // list.
        for (var i = 0; leaderList?.GetItem(i) is PveLeaderListItem row; i++)
        {
            row.SetJudgeType(OfAlliances ? PveLeaderListItem.JUDGE_TYPE.ALLIANCE_ID : PveLeaderListItem.JUDGE_TYPE.USER_ID);
            row.SetDisplayNameType(OfAlliances ? PveLeaderListItem.DISPLAYE_NAME_TYPE.ALLIANCE_NAME : PveLeaderListItem.DISPLAYE_NAME_TYPE.UER_NAME_AND_ALLIANCE_NAME);
            row.SetClickFunction(handleItemClick);
            row.SetClickReceiveFunction(_ => handleReceiveClick());
            // The base has already filled the row, but before its types were set; giving it the
            // same data again makes it follow them.
            row.SetRowData(row.GetData());
        }
        UpdateNotice(board);
    }

    private void UpdateNotice(AllianceBossDamageLeaderBoard board)
    {
        // A tab is marked if either side has a prize there, a side only for the open tab. If just
        // lastAlReward is set while this time is open, the last tab alone is marked; the
        // alliance's mark follows once that tab's answer is in.
        currentNotic?.SetVisible(board.curAlReward || board.curPerReward);
        lastTimeNotic?.SetVisible(board.lastAlReward || board.lastPerReward);
        var last = listbar?.selectedIndex == LastTime;
        allianceNotic?.SetVisible(last ? board.lastAlReward : board.curAlReward);
        personalNotic?.SetVisible(last ? board.lastPerReward : board.curPerReward);
    }

    /// <summary>Shows what a place earns, when it is tapped.</summary>
    public void handleItemClick(LeaderBoardItemInfo place)
    {
        // Compares alliances or rulers according to the choice, as the place then stands for one
        // or the other.
        var mine = OfAlliances ? place.allianceId == Alliance.Instance.MyAllianceId() : place.userID == Datas.Instance.tvuid();
        // The second argument is true only for the player's own place with a reward waiting; a
        // missing board counts as none.
        ChestDetail4IndividualProps.Show(place.reward, mine && Boards.GetLeaderBoard()?.hasReward == true, "pve");
    }

    public void handleReceiveClick() => Boards.ReqGetLeaderBoardReward();

    public override void DrawItem()
    {
        darkBack1?.Draw();
        base.DrawItem();
        // Drawn after the base's parts, with the marks last so that they lie on top of tabs and
        // choices.
        foreach (var part in parts ??= [listbar, alliance, personal, currentNotic, lastTimeNotic, allianceNotic, personalNotic]) part?.Draw();
    }

    /// <summary>
    /// Separate from the private array of the same name in the base class, which draws its own
    /// parts.
    /// </summary>
    private UIObject?[]? parts;
}

using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The tournament's board: what it is about, the tiles that the alliance shares, and the ranks. It keeps the last answer of each kind.</summary>
public sealed partial class PvPToumamentInfoData
{
    private const string Endpoint = "worldmap.php", Board = "NoticePadMenu";
    private const int AsBoard = 33;

    /// <summary>Whether the next answer opens the board.</summary>
    private bool isPopMenu;

    public static PvPToumamentInfoData Instance => Stage.Current.One<PvPToumamentInfoData>();

    public int sharePageSize => 20;
    public int rankPageSize => 20;
    /// <summary>The page on which the board opens: 0 the tournament, 1 shared tiles, 2 ranks.</summary>
    public int noticeIndexOfSelectTab { get; set; }
    /// <summary>Whose rewards are shown: 0 those of alliances, 1 of players.</summary>
    public int indexOfSelectTabForToumament { get; set; }
    public string labelIntroduction { get; private set; } = "";
    public long actionStartTime { get; private set; }
    public long actionEndTime { get; private set; }
    public List<ToumamentInfoItemData> itemDataList { get; } = [];
    public List<PBMsgWorldMapEvent.Reward> rewardsList { get; private set; } = [];

    /// <summary>The one that runs or is announced, otherwise the last one.</summary>
    public PBMsgWorldMapEvent? m_tournamentInfo { get; private set; }
    /// <summary>The last tournament, while another one is announced.</summary>
    public PBMsgWorldMapEvent? m_tournamentFinishInfo { get; private set; }
    public PBMsgWorldMapShare shareData { get; private set; } = new();
    public PBMsgLeaderboard rankData { get; private set; } = new();
    public PBMsgWorldMapMarch marchData { get; private set; } = new();
    public List<PBMsgWorldMapUserStatus.unit> m_troopRestoredList { get; private set; } = [];

    /// <summary>Fetches what a page shows; the board opens when it is there.</summary>
    public void PopUpNoticePad(int whichTab)
    {
        if (whichTab == 0) RequestToumamentInfo(true, true);
        else if (whichTab == 1) RequestSharedInfo(3, 1, sharePageSize, true);
        else if (whichTab == 2) RequestRankInfo(1, 1, rankPageSize, true);
    }

    /// <summary>Makes the rows of the first page from the tournament that is known.</summary>
    public void UpdateActivityInfoData()
    {
        if (m_tournamentInfo is not { } info) return;
        (actionStartTime, actionEndTime) = (info.starttime, info.endtime);
        if (indexOfSelectTabForToumament is 0 or 1) rewardsList = indexOfSelectTabForToumament == 0 ? info.rewards : info.playerRewards;
        itemDataList.Clear();
        var first = 1;
        foreach (var band in RankBand.Of(rewardsList).OrderBy(band => band.Min))
        {
            var (last, number) = (FindMaxByMin(first), itemDataList.Count + 1);
            var row = new ToumamentInfoItemData
            {
                itemDataTitle = first == last
                    ? Datas.GetFormattedString("Tournament.Rankreward_1", first)
                    : Datas.GetFormattedString("PVP.Event_Detail_Rank", first, last), itemDataRankTexName = "Rank_" + Text(number), index = number,
            };
            foreach (var (item, count) in band.Items) row.m_bonus.Add(Text(item), Text(count));
            itemDataList.Add(row);
            first = last + 1;
        }
        labelIntroduction = Datas.getArString("PVP.Event_Detail_Desc");
        PopUp(0, "trans_horiz");
        Tell("ToumamentInfoOK");
    }

    /// <summary>The last rank that earns what that one earns.</summary>
    public int FindMaxByMin(int min) => rewardsList.Find(reward => reward.min == min)?.max ?? min;

    private static void Tell(string news, object? about = null) => MenuMgr.Instance?.SendNotification(news, about);

    private void PopUp(int tab, string transition = "")
    {
        if (!isPopMenu) return;
        isPopMenu = false;
        noticeIndexOfSelectTab = tab;
        MenuMgr.Instance?.PushMenu(Board, AsBoard, transition);
    }
}

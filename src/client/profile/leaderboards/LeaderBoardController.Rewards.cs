/*
 * Claims and previews the rewards of the alliance monster's damage rankings. A claim is sent with
 * isGet 1, and its answer ends in Claimed, which adds the winnings to the player's items, names
 * them in a message, marks the board and raises the reward notice. A preview is sent with isGet 0
 * and opens a chest window with the items of the reply. Both take the ranking from
 * leaderBoarddata, which the page requests replace.
 */
using System.Collections;

namespace Highmarch.Client;

// What the ranks by damage to the alliance's monster earn.
public sealed partial class LeaderBoardController
{
    /// <summary>Takes the player's reward of the ranking that is shown.</summary>
    public void ReqGetLeaderBoardReward()
    {
        var board = leaderBoarddata;      // another one may be shown when the answer comes
        // The content of the answer is not read: the winnings come from the places already loaded
        // in the captured board.
        Ask("pveReward.php", Reward(Me, Alliance.Instance.MyAllianceId(), 1), _ => Claimed(board));
    }

    /// <summary>Takes a claimed reward, for the ranking that is shown now.</summary>
    public void OkMsgReqGetLeaderBoardReward(byte[]? data) => Claimed(leaderBoarddata);

    /// <summary>Shows what a place earns.</summary>
    public void ReqLeaderBoardReward(int userId, int allianceId) =>
        Ask("pveLeaderboard.php", Reward(userId, allianceId, 0), data => OkMsgLeaderBoardReward(data, userId == Me && allianceId == Alliance.Instance.MyAllianceId()));

    /// <summary>The alliance's monster shows whether any reward waits.</summary>
    public void RefreshAllianceBossReward(AllianceBossDamageLeaderBoard board)
    {
        AllianceBossController.Instance.isHaveReward = board.AnyReward;
        Tell(Constant.Notice.ALLIANCE_BOSS_REWARD_REFRESH);
    }

    public static void OkMsgLeaderBoardReward(byte[]? data, bool isOwn)
    {
        if (data == null) return;
        var reward = _Global.DeserializePBMsgFromBytes<PBMsgLeaderboardReward>(data);
        if (reward.isGet != 0) return;
        // The lists are paired by index, and Zip would silently drop the surplus of the longer
        // one, so unequal lengths are logged and nothing is shown.
        if (reward.itemList.Count != reward.itemNumList.Count)
        {
            _GlobalLog.LogError("PBMsgLeaderboardReward error! ");
            return;
        }
        var items = new Hashtable();
        // An item listed twice keeps its last count.
        foreach (var (item, count) in reward.itemList.Zip(reward.itemNumList)) items[Text(item)] = count;
        MenuMgr.Instance?.PushMenu("ChestDetail4IndividualProps", new PlacePrizes(new HashObject(items), isOwn, "pve"), "trans_zoomComp");
    }

    private static int Me => Datas.Instance.tvuid();

    private PBMsgReqLeaderboardReward Reward(int userId, int allianceId, int isGet) =>
        new() { leaderboardType = (int)(leaderBoarddata?.leaderBoardType ?? 0), userId = userId, allianceId = allianceId, isGet = isGet };

    private void Claimed(LeaderBoardInfoBase? shown)
    {
        if (shown is not AllianceBossDamageLeaderBoard board) return;
        // Built once, before the board is marked below, and used for both the items and the
        // message.
        var won = board
            .Mine(Me, Alliance.Instance.MyAllianceId())
            .SelectMany(place => place.reward ?? [])
            .Select(it => (Item: _Global.INT32(it.Key), Count: _Global.INT32(it.Value)))
            .ToList();
        foreach (var (item, count) in won) MyItems.Instance.AddItemWithCheckDropGear(item, count);
        if (won.Count > 0)
            MenuMgr.Instance?.PushMessage(Datas.GetFormattedString("ToastMsg.OfferReward",
                string.Join(", ", won.Select(it => $"{MyItems.GetItemName(it.Item)} {_Global.Times(it.Count)}"))));
        // Comes before the refresh, which reads AnyReward from this board; it runs even when
        // nothing was won.
        board.Claimed();
        RefreshAllianceBossReward(board);
    }
}

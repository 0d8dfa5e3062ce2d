/*
 * Takes in what the server pushes about the alliance's dungeon while the player is subscribed.
 * SendSocketRegister and SendSocketUnRegister turn the subscription on and off, and
 * OkMsgAllianceBossSocket hands each packet to the handler of its type. The handlers write into
 * the state shared by the whole class, then notify the menus through Tell. They need the layerList
 * that OkMsgAllianceBossInfo fills, because a layer outside it is logged and dropped. Layers
 * arrive counted from 1 and are kept from 0.
 */
using System.Collections;

namespace Highmarch.Client;

// What other members do, while the player looks.
public sealed partial class AllianceBossController
{
    private const int Word = 1, Attack = 2, Reset = 3, Join = 4;
    private const int Subscribe = 1, Leave = 2;

    /// <summary>
    /// Set only by Send. Update reads it too: without a subscription it neither shows a failed
    /// fight nor asks for a new round.
    /// </summary>
    private bool isAcceptSocket;

    /// <summary>Whoever looks after a pause of the line asks for the state again.</summary>
    public AllianceBossController() => NewSocketNet.Instance.RegisterNetworkSignUpFunc(OnNetworkConnected);

    public void OnNetworkConnected() => Tell(Constant.Notice.SOCKET_RE_CONNECT);
    public void OnNetworkError(int code, string message) => Tell(Constant.Notice.SOCKET_ERROR);

    public void SendSocketRegister() => Send(true);
    public void SendSocketUnRegister() => Send(false);

    public void OkMsgAllianceBossSocket(byte[]? bytes)
    {
        // A packet that comes after leaving is answered with another unsubscribe and changes no
        // state.
        if (!isAcceptSocket)
        {
            SendSocketUnRegister();
            _GlobalLog.LogWarning("OkMsgAllianceBossSocket do not need recive!");
            return;
        }
        if (bytes == null)
        {
            _GlobalLog.LogWarning("OkMsgAllianceBossSocket recive a empty packet!");
            return;
        }
        var news = _Global.DeserializePBMsgFromBytes<PBMsgAllianceBossSocket>(bytes);
        switch (news.type)
        {
            case Word when Whole(news, "msg"): OnMsg(news); break;
            case Attack when Whole(news, "attack"): OnAttackOver(news); break;
            case Reset: OnReset(news); break;
            case Join when Whole(news, "join player"): OnJoinPlayer(news); break;
            // Reached when Whole has refused the packet. It is logged there already, and without
            // this case it would be reported as an invalid type as well.
            case Word or Attack or Join: break;
            default: _GlobalLog.LogWarning("PBMsgAllianceBossSocket use an invalid type!"); break;
        }
        _GlobalLog.Log($"PBMsgAllianceBossSocket recive a packet, type = {news.type}");
    }

    private static bool Whole(PBMsgAllianceBossSocket news, string what)
    {
        if (!news.IsWhole) _GlobalLog.Log($"PBMsgAllianceBossSocket {what} invalid");
        return news.IsWhole;
    }

    private void OnMsg(PBMsgAllianceBossSocket news)
    {
        var layer = news.layer - 1;
        if (!IsLayerLegal("OnMsg", layer)) return;
        // -1 when the layer has no such level; the word is then dropped without a log entry.
        var index = GetLevelIndex(layer, news.levelId);
        if (index < 0) return;
        (layerList[layer].leaveMsg[index], layerList[layer].avatar[index]) = (news.leaveMsg, news.avatar);
        Tell(Constant.Notice.ALLIANCE_BOSS_MSG, new Hashtable { ["layer"] = layer, ["levelIndex"] = index, ["msg"] = news.leaveMsg, ["avatar"] = news.avatar });
    }

    /// <summary>News of a level that the alliance has left behind change nothing.</summary>
    private void OnAttackOver(PBMsgAllianceBossSocket news)
    {
        var (layer, mine) = (news.layer - 1, IsMe(news.attackerName));
        // With the alliance at layer 0, index 2, news of index 1 is old, while index 2 or any
        // level of layer 1 is new. An unknown level in the current layer gives -1 and so counts as
        // old.
        var isNew = layer > curLayer || layer == curLayer && GetLevelIndex(layer, news.levelId) >= curLevelIndex;
        if (isNew && !IsLayerLegal("OnAttackOver", layer)) isNew = false;
        if (isNew) TakeAttack(news, layer);
        // Stands before the return, so the player's own march is ended even when the news is old.
        if (mine) PveController.Instance.OnAllianceBossMarchOver();
        if (!isNew) return;
        if (isBossDie && mine)
        {
            foreach (var (item, count) in rewardItem) MyItems.Instance.AddItemWithCheckDropGear(_Global.INT32(item), _Global.INT32(count));
            ShowResult("alliance_boss");
            isAllianceBossDie = true;
        }
        else if (IsFail()) ShowResult("alliance_boss");
        else Tell(Constant.Notice.ALLIANCE_BOSS_OTHER_ATTACK);
    }

    private void TakeAttack(PBMsgAllianceBossSocket news, int layer)
    {
        isBossDie = news.isBossDie == 1;
        (curDamage, attackerName, rewardItem) = (news.damage, news.attackerName, news.Items());
        (buff, increbuff, leftAttackNum) = (news.totalbuff, news.increbuff, news.leftAttackNum);
        (totalBossHp, curBossHp) = (news.curtotalBossHp, news.curBossHp);
        Stand(layer, news.levelId);
        // A packet without this time leaves the earlier one in force.
        if (news.disappearTimeSpecified) disappearTime = news.disappearTime;
        // Needs the health, attacks and time set above. Setting it here keeps Update from showing
        // the same failure a second time.
        isCurBossFail = IsFail();
    }

    private void OnReset(PBMsgAllianceBossSocket news)
    {
        if (!IsLayerLegal("OnReset", news.layer - 1)) return;
        Stand(news.layer - 1, news.levelId);
        (disappearTime, leftAttackNum, buff) = (news.disappearTime, news.leftAttackNum, news.totalbuff);
        (totalBossHp, curBossHp) = (news.curtotalBossHp, news.curBossHp);
        // Worked out anew from the fresh values; once it is false, Update can report the next
        // failure.
        isCurBossFail = IsFail();
        if (IsMe(news.attackerName)) MyItems.Instance.subtractItem(RESET_ITEM_ID);
        Tell(Constant.Notice.ALLIANCE_BOSS_RESET, MenuMgr.Instance?.GetCurMenuName() == "AllianceBossResetMenu" ? "first" : "second");
    }

    private void OnJoinPlayer(PBMsgAllianceBossSocket news)
    {
        joinPlayerNum = news.joinPlayerNum;
        Tell(Constant.Notice.ALLIANCE_BOSS_JOINPLAYER);
        Tell(Constant.Notice.ALLIANCE_BOSS_MSG);     // the list of layers looks anew at each word
    }

    private void Send(bool accept)
    {
        // Changes at once, without waiting for an answer, so packets are refused from the moment
        // of leaving.
        isAcceptSocket = accept;
        NewSocketNet.Instance.Send(new battleInfo
        {
            userId = Datas.Instance.tvuid(), type = BattleInfoHandler.BATTLE_TYPE_PVE, cmd = accept ? Subscribe : Leave,
            worldId = Datas.Instance.worldid(), id = 1, subId = Alliance.Instance.MyAllianceId(),
        });
    }
}

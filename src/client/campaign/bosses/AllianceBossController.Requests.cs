/*
 * Sends the dungeon's requests to one endpoint and turns the answers into controller state or
 * menus. The way in is ReqAllianceBossInfo: its answer replaces the layers, sets where the
 * alliance stands, loads the scene and subscribes to the news. Requests to leave a word or to
 * reset ignore their direct answers, since the outcome arrives through OkMsgAllianceBossSocket.
 * Answers about troops and rewards are shown in menus.
 */
using System.Collections;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// What is asked of the server, and its answers.
public sealed partial class AllianceBossController
{
    private const string Endpoint = "pveAllianceBoss.php";

    /// <summary>The scene for which the player was bound when he asked: the campaign, from which he wants to go down, or the dungeon, when his line was broken there.</summary>
    private int askedIn = GameMain.CAMPAIGNMAP_SCENE_LEVEL;

    public void ReqAllianceBossInfo()
    {
        // Kept until the answer comes, which loads the dungeon only if the player is still bound
        // for this scene.
        askedIn = GameMain.Instance.IsBoundFor(GameMain.ALLIANCE_BOSS_LEVEL) ? GameMain.ALLIANCE_BOSS_LEVEL : GameMain.CAMPAIGNMAP_SCENE_LEVEL;
        Ask(PVE_REQ_Type.ALLIANCE_BOSS_REQ_TYPE_INFO, OkMsgAllianceBossInfo);
    }

    /// <summary>Leaves a word at a level. The layer counts from 1. It comes back as news.</summary>
    public void ReqAllianceBossMsg(string msg, int levelID, int layerID)
    {
        if (!IsLayerLegal("ReqAllianceBossMsg", layerID - 1)) return;
        VeskNet.RequestForGPB(Endpoint, new PBMsgReqPve
        {
            type = (int)PVE_REQ_Type.ALLIANCE_BOSS_REQ_TYPE_MSG, allianceBossMsg = PBMsgReqPve.CutMessage(msg), levelId = levelID, layerId = layerID,
        }, _ => { });
    }

    /// <summary>Gives a monster that was not beaten another chance; only while the event runs.</summary>
    public void ReqAllianceBossReset()
    {
        // IsFail holds only for a monster with health left whose attacks or time have run out. The
        // new values are taken over in OnReset.
        if (IsInProgress() && IsFail()) Ask(PVE_REQ_Type.ALLIANCE_BOSS_REQ_TYPE_RESET, _ => { });
    }

    public void ReqAllianceBossTroopInfo() => Ask(PVE_REQ_Type.ALLIANCE_BOSS_TROOP_INFO, OkMsgAllianceBossTroopInfo);

    public void ReqAllianceBossTroopReturn()
    {
        // Zero or a missing entry means there is nothing to ask for. UpdateSeed also comes through
        // here when troops wait.
        if (_Global.INT32(Seed?["troopReturn"]) != 0) Ask(PVE_REQ_Type.ALLIANCE_BOSS_TROOP_RETURN, OkMsgAllianceBossTroopReturn);
    }

    public void ReqAllianceBossReward() => Ask(PVE_REQ_Type.ALLIANCE_BOSS_REWARD, OkMsgAllianceBossReward);

    public void OkMsgAllianceBossInfo(byte[]? data)
    {
        if (data == null) return;
        var info = _Global.DeserializePBMsgFromBytes<PBMsgAllianceBossInfo>(data);
        // An answer without layers keeps the ones already known.
        var layers = info.layerList.Count > 0 ? info.layerList.ConvertAll(AllianceBossLayerInfo.Of) : layerList;
        var (before, layer) = (layerList, info.curLayer - 1);
        // Put in place before the check, because IsLayerLegal looks into layerList. If the current
        // layer doesn't fit, the old list returns, so that it still matches the old position.
        layerList = layers;
        if (!IsLayerLegal("OkMsgAllianceBossInfo", layer))
        {
            layerList = before;
            return;
        }
        // Needs the new layerList to find the level's index; a level that isn't in it is placed at
        // index 0.
        Stand(layer, info.curLevelId);
        (disappearTime, leftAttackNum, buff) = (info.disappearTime, info.leftAttackNum, info.buff);
        (totalBossHp, curBossHp) = (info.totalBossHp, info.curBossHp);
        (joinPlayerNum, damageRank, isHaveReward) = (info.joinPlayerNum, info.damageRank, info.hasReward == 1);
        // A fight that has already failed on arrival is marked here, so Update doesn't open the
        // result page for it.
        isCurBossFail = IsFail();
        // Remembers the round these heads belong to, so that Change doesn't call for the state
        // again when the same round starts.
        roundToldOf = startTime;
        if (!GameMain.Instance.IsBoundFor(askedIn)) return;       // he has gone elsewhere meanwhile
        GameMain.Instance.loadLevel(GameMain.ALLIANCE_BOSS_LEVEL);
        // Comes after the layers are filled, since the handlers of the news check each layer
        // against them.
        SendSocketRegister();
    }

    public void OkMsgAllianceBossTroopInfo(byte[]? data)
    {
        // Here an empty answer is told to the player, whereas the other handlers pass over it
        // silently.
        if (data == null) MenuMgr.Instance?.PushMessage(Datas.getArString("Event.Losttroop_Empty"));
        else ShowTroops(_Global.DeserializePBMsgFromBytes<PBMsgWorldMapReturnTroop>(data), true);
    }

    /// <summary>The troops are home again, each in its city.</summary>
    public void OkMsgAllianceBossTroopReturn(byte[]? data)
    {
        if (data == null) return;
        var troops = _Global.DeserializePBMsgFromBytes<PBMsgWorldMapReturnTroop>(data);
        troops.ComeHome();
        ShowTroops(troops, false);
        // Clears the mark in the local seed, so ReqAllianceBossTroopReturn sends nothing more
        // until the seed brings a new value.
        Seed?["troopReturn"]?.Value = 0;
    }

    public void OkMsgAllianceBossReward(byte[]? data)
    {
        if (data == null) return;
        var rewards = _Global.DeserializePBMsgFromBytes<PBMsgPveAllianceBossEvent>(data);
        MenuMgr.Instance?.PushMenu("AllianceBossRewardMenu", new DungeonPrizeBands(Bands(rewards.rewards, true), Bands(rewards.playerRewards, false)), "trans_zoomComp");
    }

    private static void Ask(PVE_REQ_Type type, GpbOk ok) => VeskNet.RequestForGPB(Endpoint, new PBMsgReqPve { type = (int)type }, ok);

    /// <summary>
    /// Makes one row for each band of ranks, numbered from 1, with the item ids as text keys to
    /// their counts. The flag tells the alliance's rows from the player's.
    /// </summary>
    private static Hashtable[] Bands(IEnumerable<IRankReward> rewards, bool isAlliance) => [.. RankBand.Of(rewards).Select((band, i) =>
    {
        var items = new HashObject();
        foreach (var (item, count) in band.Items) items[Text(item)] = new(count);
        return new Hashtable { ["nIndex"] = i + 1, ["min"] = band.Min, ["max"] = band.Max, ["isAlliance"] = isAlliance, ["bonus"] = items };
    })];

    private static void ShowTroops(PBMsgWorldMapReturnTroop troops, bool onlyShown)
    {
        const string menu = "TournamentTroopRestoreMenu";
        var told = new TroopsRestored(onlyShown, TroopText.Of(troops));
        // A menu that is already open gets the new data as a notification instead of being pushed
        // a second time.
        if (MenuMgr.Instance?.GetCurMenuName() == menu) Tell(Constant.Notice.ALLIANCE_BOSS_TROOP_DATA_OK, told);
        else MenuMgr.Instance?.PushMenu(menu, told, "trans_zoomComp");
    }
}

/*
 * Carries a sent march into the player's state once the server has replied. excuteMarchOK settles
 * clock, items, camp attempts and heroes, has Record write the march into the seed, takes troops
 * and goods from the city, and then hands the same record to March for its queue. The city comes
 * from the SentMarch, as the player may be looking at another by now. TellAlliance follows only
 * for a march that answers a request.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// The march has left.
public sealed partial class MarchDataManager
{
    /// <summary>
    /// Kept as the record's worldBossId when the target is a world boss; 0 stands for other
    /// targets.
    /// </summary>
    private const int WorldBoss = 999;

    private void excuteMarchOK(SentMarch sent, HashObject reply)
    {
        GameMain.adjustUnixtime(reply);
        if (reply["itemCount"] is { } items) MyItems.Instance.subtractItem(MarchItems.Everybody, _Global.INT64(items));
        AddMarchSizeData.getInstance().ResetBuffListData();
        // A top camp uses up its own remaining times, a lower one the attack times; level 0
        // touches neither.
        if (sent is { Type: MarchType.ATTACK, CampLevel: >= TopCamp }) Datas.Instance.reducePicCampRemainTimes(1);
        else if (sent is { Type: MarchType.ATTACK, CampLevel: > 0 }) Datas.Instance.reducePicCampAttackTimes(1);
        foreach (var (_, hero) in reply["userHeroIds"] ?? []) HeroManager.Instance.SetHeroMarchStatus(_Global.INT64(hero));

        var record = Record(sent, reply);
        foreach (var (kind, count) in sent.Troops) Barracks.Instance.addUnitsToSeed(kind, -count, sent.City);
        foreach (var (resource, amount) in sent.Goods) Resource.Instance.addToSeed(resource, -amount, sent.City);
        Resource.Instance.UpdateRecInfo();
        Barracks.Instance.UpadateAllTroop();
        March.Instance.addSeedMarchObj2Mgr(sent.City, record);
        // Seconds are rounded up to whole minutes: 60 give (60 + 59) / 60 = 1, and 61 give 2.
        if (sent.Request > 0) TellAlliance(sent, (int)((_Global.INT64(reply["eta"]) - _Global.INT64(reply["initTS"]) + 59) / 60));

        if (_Global.GetBoolean(reply["needCancelPeace"]))
        {
            WYXPlayer.Instance.setTruceExpireUnixTime(0);
            BuffAndAlert.Instance.updateBuff(1, -1);
            BuffAndAlert.Instance.EndProtection();
        }
        if (sent.Type == MarchType.AVA_SENDTROOP) GameMain.Instance.seedUpdate(false);
    }

    /// <summary>Somebody has asked for it: the alliance's chat tells who helps, with what, and when it is there.</summary>
    private static void TellAlliance(SentMarch sent, int minutes)
    {
        if (MenuMgr.Instance?.getChatMenu() is not { } chat) return;
        var name = ChatRow.OwnName;
        if (sent.Type == MarchType.TRANSPORT)
        {
            // Indexed by resource id, which must stay below 8. An amount below 1 becomes an empty
            // text but keeps its underscore, so the position still tells the resource.
            var amounts = new long[8];
            foreach (var (resource, amount) in sent.Goods) amounts[resource] = amount;
            chat.AllianceRequestAnswer(1, sent.RequestName, minutes, string.Join('_', amounts.Select(amount => amount < 1 ? "" : _Global.NumSimlify(amount))),
                Datas.getArStringWithParams("Alliance.ResourceStatus", name, sent.RequestName, AllianceRequest.ResString(amounts[..5]), minutes));
        }
        else if (sent.Type == MarchType.REINFORCE)
        {
            var troops = sent.Troops.Sum(troop => troop.Count);
            chat.AllianceRequestAnswer(0, sent.RequestName, minutes, Text(troops),
                Datas.getArStringWithParams("Alliance.ReinforceStatus", name, sent.RequestName, troops, minutes));
        }
    }

    /// <summary>The march as the player's state keeps it, by this device's clock.</summary>
    private static HashObject Record(SentMarch sent, HashObject reply)
    {
        // The travel time is the server's, counted from now: eta 1300 and initTS 1000 mean arrival
        // at now + 300, even if the clocks differ.
        var now = GameMain.unixtime;
        var boss = WorldBossController.instance.isWorldBoss(sent.X, sent.Y) ? WorldBoss : 0;
        if (boss != 0) WorldBossController.instance.Remember(sent.X, sent.Y);
        var type = sent.Type == MarchType.GIANTTPWER ? MarchType.REASSIGN : sent.Type;
        var record = March.Instance.addToSeed(sent.City, Told("marchId"), now, now + _Global.INT64(reply["eta"]) - _Global.INT64(reply["initTS"]),
            Text(sent.X), Text(sent.Y), Text(type), Text(sent.Knight), Told("tileId"), Told("tileType"), Told("tileLevel"), 0,
            _Global.INT32(reply["marchState"]), _Global.INT32(reply["rallyId"]), boss);
        if (reply["breaksPeace"] is { } breaks) record["breaksPeace"] = breaks;
        if (Told("buffItems") is { Length: > 0 } boosts) record["buffItems"] = new(boosts);
        // For these types all troops count as returning from the start; for others 0 stands until
        // a later update tells who survived.
        var back = type is MarchType.TRANSPORT or MarchType.REINFORCE or MarchType.AVA_SENDTROOP;
        foreach (var (kind, count) in sent.Troops)
        {
            record["unit" + kind + "Count"] = new(count);
            record["unit" + kind + "Return"] = new(back ? count : 0);
        }
        return record;

        string Told(string key) => _Global.GetString(reply[key]);
    }
}

/*
 * Copies the server's replies into the one shared data object, converting each value by its key.
 * UpdateSeed calls UpdateTimes for the schedule alone, while UpdatePlayerInfo takes the schedule
 * and both monsters together. In AttackMonster, UpdatePlayerInfo comes before UpdateAttackResult,
 * and only then may Take and the Hit notification read the data. Values are overwritten in place,
 * so whoever holds data sees the new ones without being handed a new object.
 */
namespace Highmarch.Client;

// How the server's answers become what is known of the monsters.
public sealed partial class MonsterController
{
    private void UpdateTimes(HashObject told)
    {
        data.eventId = _Global.INT32(told["eventId"]);
        (data.startTime, data.endTime, data.openTime) = (Text("startTime"), Text("endTime"), Text("openTime"));
        (data.startUnixTime, data.endUnixTime) = (_Global.INT64(told["startUnixTime"]), _Global.INT64(told["endUnixTime"]));

        string Text(string key) => _Global.GetString(told[key]);
    }

    public void UpdatePlayerInfo(HashObject told)
    {
        // AttackMonster asks IsMonsterOpen right after this method, so the times have to be as new
        // as the monsters.
        UpdateTimes(told);
        data.dailyFree = Number("dailyFree");
        (data.curCommonBossId, data.curCommonBossBlood, data.curCommonSort, data.curCommonPool) =
            (Number("curCommonBossId"), Number("curCommonBossBlood"), Number("curCommonSort"), Number("curCommonPool"));
        (data.commonName, data.commonBackground, data.commonPicture, data.commonDescription) =
            (Text("commonName"), Text("commonBackground"), Text("commonPicture"), Text("commonDescription"));
        (data.commonCost, data.commonFree) = (Number("commonCost"), Number("commonFree"));
        (data.curEliteBossId, data.curEliteBossBlood, data.curEliteSort, data.curElitePool) =
            (Number("curEliteBossId"), Number("curEliteBossBlood"), Number("curEliteSort"), Number("curElitePool"));
        (data.eliteName, data.eliteBackground, data.elitePicture, data.eliteDescription) =
            (Text("eliteName"), Text("eliteBackground"), Text("elitePicture"), Text("eliteDescription"));
        (data.eliteCost, data.eliteFree) = (Number("eliteCost"), Number("eliteFree"));

        int Number(string key) => _Global.INT32(told[key]);
        string Text(string key) => _Global.GetString(told[key]);
    }

    /// <summary>
    /// Take reads Rewards and dropGems next, so both must be filled here. The prizes for the kill
    /// come under "deathReward" but are kept in deadReward.
    /// </summary>
    public void UpdateAttackResult(HashObject told, int bossType)
    {
        (data.getFreeTimes, data.isDead, data.isRun, data.crit, data.dropGems) = (Number("getFreeTimes"), Number("isDead"), Number("isRun"), Number("crit"), Number("dropGems"));
        (data.attackReward, data.deadReward) = ([.. EventCenterUtils.Elements(told["attackReward"])], [.. EventCenterUtils.Elements(told["deathReward"])]);
        // ClearAttackData sets getFreeTimes back to 0 but leaves these two, so each monster keeps
        // its own last number.
        if (bossType == MonsterEventData.Common) data.commonFreeOnce = data.getFreeTimes;
        else if (bossType == MonsterEventData.Elite) data.eliteFreeOnce = data.getFreeTimes;

        int Number(string key) => _Global.INT32(told[key]);
    }
}

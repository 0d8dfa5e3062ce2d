using System.Globalization;

namespace Highmarch.Client;

/// <summary>What one spear has done.</summary>
public class MonsterEventAttackData
{
    /// <summary>Free throws that it has won.</summary>
    public int getFreeTimes;
    /// <summary>1 when the monster has fallen, or has run away.</summary>
    public int isDead, isRun;
    /// <summary>How hard the spear has hit; 0 for a plain hit.</summary>
    public int crit;
    /// <summary>What the player gets for the hit, and what for the kill.</summary>
    public HashObject[]? attackReward, deadReward;
    public int dropGems;

    /// <summary>Items with their counts, those for the kill first.</summary>
    public IEnumerable<(int Item, int Count)> Rewards =>
        (deadReward ?? []).Concat(attackReward ?? []).Select(reward => (_Global.INT32(reward["itemId"]), _Global.INT32(reward["itemNum"])));
}

/// <summary>The two monsters at the gate as this ruler sees them, and what his last spear has done.</summary>
public sealed class MonsterEventData : MonsterEventAttackData
{
    public const int Common = 1, Elite = 2;

    public int eventId;
    /// <summary>When the event begins and ends, as the server writes it.</summary>
    public string startTime = "", endTime = "";
    public long startUnixTime, endUnixTime;
    /// <summary>From when to when they are there each day: "20:00-22:00".</summary>
    public string openTime = "";

    /// <summary>Free throws at the common one that each day brings.</summary>
    public int dailyFree;

    // Health is told in percent, the cost in spears a throw.
    public int curCommonBossId, curCommonBossBlood, curCommonSort, curCommonPool, commonCost, commonFree, commonFreeOnce;
    public string commonName = "", commonBackground = "", commonPicture = "", commonDescription = "";
    public int curEliteBossId, curEliteBossBlood, curEliteSort, curElitePool, eliteCost, eliteFree, eliteFreeOnce;
    public string eliteName = "", eliteBackground = "", elitePicture = "", eliteDescription = "";

    /// <summary>One of the two monsters at the gate.</summary>
    /// <param name="Blood">Its health, in percent.</param>
    /// <param name="Free">So many throws cost none, beside those that the day brings.</param>
    /// <param name="Sort">2: something special.</param>
    public readonly record struct Monster(string Name, string Background, string Picture, int Blood, int Free, int Sort, int Pool);

    public Monster Of(int bossType) => bossType == Elite
        ? new(eliteName, eliteBackground, elitePicture, curEliteBossBlood, eliteFree, curEliteSort, curElitePool)
        : new(commonName, commonBackground, commonPicture, curCommonBossBlood, commonFree, curCommonSort, curCommonPool);

    public int GetCurCost(int bossType) => bossType == Common
        ? dailyFree < 1 && commonFree < 1 ? commonCost : 0
        : eliteFree < 1 ? eliteCost : 0;

    public void ClearAttackData()
    {
        (crit, isDead, isRun, getFreeTimes) = (0, 0, 0, 0);
        attackReward = deadReward = null;
    }

    public int GetOpenStartHour() => Opening(0, 0);
    public int GetOpenStartMin() => Opening(0, 1);
    public int GetOpenEndHour() => Opening(1, 0);
    public int GetOpenEndMin() => Opening(1, 1);

    /// <summary>When the monsters come today, by the player's own clock.</summary>
    public long GetStartOpenTimeUnix() => Today(GetOpenStartHour(), GetOpenStartMin());
    public long GetEndOpenTimeUnix() => Today(GetOpenEndHour(), GetOpenEndMin());

    private int Opening(int end, int part) =>
        int.TryParse(openTime.Split('-').ElementAtOrDefault(end)?.Split(':').ElementAtOrDefault(part), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)
            ? number
            : 0;

    private static long Today(int hour, int minute) =>
        new DateTimeOffset(DateTimeOffset.FromUnixTimeSeconds(GameMain.unixtime).LocalDateTime.Date.AddHours(hour).AddMinutes(minute)).ToUnixTimeSeconds();
}

/// <summary>Somebody has won gems from a pool.</summary>
public sealed class MonsterPoolEventData(HashObject told)
{
    public int logId = _Global.INT32(told["logId"]), playerId = _Global.INT32(told["playerId"]), serverId = _Global.INT32(told["serverId"]);
    public string playerName = _Global.GetString(told["playerName"]), serverName = _Global.GetString(told["serverName"]), rewardTime = _Global.GetString(told["rewardTime"]);
    public int bossType = _Global.INT32(told["type"]), gems = _Global.INT32(told["gems"]);
}

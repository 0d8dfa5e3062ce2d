namespace Highmarch.Client;

/// <summary>The two monsters at the gate as this ruler sees them, and what his last spear has done.</summary>
public sealed class MonsterEventData
{
    public const int Common = 1, Elite = 2;

    /// <summary>One of the two.</summary>
    /// <param name="Blood">Its health, in percent.</param>
    /// <param name="Cost">So many spears a throw.</param>
    /// <param name="Free">So many throws cost none.</param>
    /// <param name="Sort">2: something special.</param>
    public sealed record Monster(int Id, string Name, string Background, string Picture, int Cost, int Blood, int Free, int Sort, int Pool);

    private static readonly Monster None = new(0, "", "", "", 0, 0, 0, 0, 0);

    public int eventId;
    public long startUnixTime, endUnixTime;
    /// <summary>Free throws at the common one that each day brings.</summary>
    public int dailyFree;
    public int getFreeTimes, crit, dropGems;
    public bool isDead, isRun;
    /// <summary>For the kill first, then for the hit.</summary>
    public List<(int Item, int Count)> rewards = [];

    private Monster common = None, elite = None;

    public Monster Of(int bossType) => bossType == Elite ? elite : common;

    public bool IsFree(int bossType) => Of(bossType).Free > 0 || bossType == Common && dailyFree > 0;
    public int GetCurCost(int bossType) => IsFree(bossType) ? 0 : Of(bossType).Cost;

    public void ReadPools(HashObject told) =>
        (common, elite) = (common with { Pool = _Global.INT32(told["curCommonPool"]) }, elite with { Pool = _Global.INT32(told["curElitePool"]) });

    public void ReadTimes(HashObject? told) =>
        (eventId, startUnixTime, endUnixTime) = (_Global.INT32(told?["eventId"]), _Global.INT64(told?["startUnixTime"]), _Global.INT64(told?["endUnixTime"]));

    public void ReadPlayer(HashObject told)
    {
        ReadTimes(told);
        dailyFree = _Global.INT32(told["dailyFree"]);
        common = Read("common", "curCommon");
        elite = Read("elite", "curElite");

        Monster Read(string kind, string now) => new(_Global.INT32(told[now + "BossId"]), _Global.GetString(told[kind + "Name"]), _Global.GetString(told[kind + "Background"]), _Global.GetString(told[kind + "Picture"]),
            _Global.INT32(told[kind + "Cost"]), _Global.INT32(told[now + "BossBlood"]), _Global.INT32(told[kind + "Free"]), _Global.INT32(told[now + "Sort"]), _Global.INT32(told[now + "Pool"]));
    }

    public void ReadAttack(HashObject told)
    {
        (getFreeTimes, crit, dropGems) = (_Global.INT32(told["getFreeTimes"]), _Global.INT32(told["crit"]), _Global.INT32(told["dropGems"]));
        (isDead, isRun) = (_Global.INT32(told["isDead"]) == 1, _Global.INT32(told["isRun"]) == 1);
        rewards = [.. EventCenterUtils.Elements(told["deathReward"]).Concat(EventCenterUtils.Elements(told["attackReward"])).Select(reward => (_Global.INT32(reward["itemId"]), _Global.INT32(reward["itemNum"])))];
    }

    public void ClearAttackData()
    {
        (getFreeTimes, crit, dropGems, isDead, isRun) = (0, 0, 0, false, false);
        rewards = [];
    }
}

/// <summary>Somebody has won gems from a pool.</summary>
public sealed record MonsterPoolEventData(string PlayerName, string ServerName, int Gems);

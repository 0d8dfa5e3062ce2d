/*
 * Holds the best and the last result on one level, with the state of its monster. One Of copies
 * what the server tells about a level, the other turns a single battle result into the same shape,
 * and TakeLast replaces the last result without touching the best.
 */
namespace Highmarch.Client;

/// <summary>What the player has achieved on a level.</summary>
public sealed class PveLevelData
{
    public int levelID;
    public int highestScore, highestStar, highestSpeed, highestVitality, highestTactics;
    public int lastScore, lastStar, lastSpeed, lastVitality, lastTactics;
    /// <summary>
    /// Both stay 0 unless a battle result carried the two values together.
    /// </summary>
    public long bossCurHP, bossTotalHP;
    /// <summary>Where the monster goes next; 0 for nowhere.</summary>
    public int bossNextLevelID;
    public int attackNum, attackNumPerDay;
    /// <summary>When the monster is back.</summary>
    public long bossRenascenceTime;

    /// <summary>
    /// Copies results and attack counts only; the monster's strength, next level and return time
    /// keep their default of 0.
    /// </summary>
    internal static PveLevelData Of(PBMsgPveInfo.PBMsgPveLevelInfo told) => new()
    {
        levelID = told.levelID,
        highestScore = told.highestScore,
        highestStar = told.highestStar,
        highestSpeed = told.highestSpeed,
        highestVitality = told.highestVitality,
        highestTactics = told.highestTactics,
        lastScore = told.lastScore,
        lastStar = told.lastStar,
        lastSpeed = told.lastSpeed,
        lastVitality = told.lastVitality,
        lastTactics = told.lastTactics,
        attackNum = told.attackNum,
        attackNumPerDay = told.attackNumPerDay,
    };

    /// <summary>A battle is both the last and, for now, the best.</summary>
    internal static PveLevelData Of(PBMsgPveResultInfo result)
    {
        var level = new PveLevelData
        {
            levelID = result.levelID,
            highestScore = result.score,
            highestStar = result.star,
            highestSpeed = result.speed,
            highestVitality = result.vitality,
            highestTactics = result.tactics,
            bossNextLevelID = result.nextLevelID,
            attackNum = result.attackNum,
            attackNumPerDay = result.attackNumPerDay,
            bossRenascenceTime = result.activeTime,
        };
        // Copied from the best values just set, so both sets are equal: a score of 500 is
        // highestScore and lastScore.
        level.TakeLast(level.highestScore, level.highestStar, level.highestSpeed, level.highestVitality, level.highestTactics);
        // Taken as a pair or not at all, so a current value never stands beside a missing total.
        if (result.bossCurHPSpecified && result.bossTotalHPSpecified) (level.bossCurHP, level.bossTotalHP) = (result.bossCurHP, result.bossTotalHP);
        return level;
    }

    internal void TakeLast(int score, int star, int speed, int vitality, int tactics) =>
        (lastScore, lastStar, lastSpeed, lastVitality, lastTactics) = (score, star, speed, vitality, tactics);
}

/*
 * Answers questions about boss events straight from the seed and keeps no copy, so an answer
 * changes as soon as the seed or unixtime does. There are two separate sources. The members named
 * after the world boss read the single worldBossEvent record or worldBossMarchConfig, while the
 * others search the list under geEvent, by tile, by event id or for a bossInfo key.
 */
using System.Numerics;

namespace Highmarch.Client;

// The monsters on the world map: the great one with an event of its own, and those of older events.
public sealed partial class GameMain
{
    private HashObject? WorldBoss => seed["worldBossEvent"];
    private long WorldBossTime(string which) => _Global.INT64(WorldBoss?[which]);

    public bool IsHaveBossEvent() => WorldBoss != null;
    public int GetCurBossEventId() => _Global.INT32(WorldBoss?["eventId"]);
    /// <summary>Whether a monster of the world can be fought now.</summary>
    public bool IsHaveRealWorldBoss() => WorldBoss != null && WorldBossTime("startTime") < unixtime && unixtime < WorldBossTime("endTime");
    public string GetWorldBossEndTime() => IsHaveRealWorldBoss() ? _Global.timeFormatStr(WorldBossTime("endTime") - unixtime) : "";

    /// <summary>
    /// Each phase ends where the next begins. With start 100, end 200 and reward end 300, time 150
    /// gives Time_Text2 with 50 seconds formatted into it, 250 gives Time_Text3 without a
    /// countdown, and 300 gives an empty text.
    /// </summary>
    public string GetWorldBossTimeTip()
    {
        if (WorldBoss == null) return "";
        if (unixtime < WorldBossTime("startTime")) return Left("WorldBoss.Time_Text1", "startTime");
        if (unixtime < WorldBossTime("endTime")) return Left("WorldBoss.Time_Text2", "endTime");
        return unixtime < WorldBossTime("rewardEndTime") ? Datas.getArString("WorldBoss.Time_Text3") : "";

        string Left(string key, string until) => Datas.GetFormattedString(key, _Global.timeFormatStr(WorldBossTime(until) - unixtime));
    }

    /// <summary>How many marches a player may have against it.</summary>
    public int GetWorldBossCount() => _Global.INT32(WorldBoss?["marchLimit"]) + CitySkinDataManager.Instance.CurrentCitySkinIncreaseWorldBossMarchLimit();
    public float GetWorldBossSqrt() => _Global.FLOAT(WorldBoss?["speedCutFactor"]);
    public string GetWorldBossRankLastUpdateTime(long lastTime) => lastTime == 0 ? "-" : _Global.timeFormatExceptDate(_Global.OnClock(lastTime));
    public int getWorldBossMarchMaxNum() => _Global.INT32(seed.At("worldBossMarchConfig", "marchNum"));
    public int getWorldBossXMaxNum() => _Global.INT32(seed.At("worldBossMarchConfig", "horseNum"));

    /// <summary>
    /// Evaluated anew on each use, and empty rather than null when the seed has no events, so the
    /// searches below need no check.
    /// </summary>
    private IEnumerable<HashObject> Events => seed.At("geEvent", "events")?.Select(entry => entry.Value) ?? [];

    /// <summary>The first tile on which an event's monster stands.</summary>
    private static HashObject? BossTile(HashObject ofEvent)
    {
        if (ofEvent.At("bossInfo", "tiles") is { } tiles)
            foreach (var (_, tile) in tiles) return tile;
        return null;
    }

    /// <summary>PERF: the map asks for each of its tiles, so nothing is made here.</summary>
    private HashObject? BossEvent(int x, int y)
    {
        // Walks the list itself and not Events, whose Select would make an iterator object for
        // each tile asked about.
        if (seed.At("geEvent", "events") is not { } events) return null;
        // Only an event's first tile counts: with tiles (5,7) and (6,7) listed in that order, the
        // event is found at (5,7) alone.
        foreach (var (_, one) in events)
            if (BossTile(one) is { } tile && _Global.INT32(tile["x"]) == x && _Global.INT32(tile["y"]) == y) return one;
        return null;
    }

    /// <summary>
    /// Takes the first event whose bossInfo holds the key and passes over those without it; null
    /// when none does.
    /// </summary>
    private HashObject? BossInfo(string key) => Events.Select(one => one.At("bossInfo", key)).FirstOrDefault(value => value != null);

    public bool isBoss(int x, int y) => BossEvent(x, y) != null;
    /// <summary>A host of robbers has its castle there now.</summary>
    public bool IsBossNow(int x, int y) => isBoss(x, y) && getBossStartTime() <= unixtime && unixtime <= getBossEndTime();
    public string? getEventIdFromBossCoord(int x, int y) => BossEvent(x, y) is { } found ? _Global.GetString(found["eventId"]) : null;

    /// <summary>
    /// Gives (0,0) when no event with this id has a tile, which looks the same as a real tile at
    /// (0,0).
    /// </summary>
    public Vector2 getBossCoord(string eventId) =>
        Events.Where(one => _Global.GetString(one["eventId"]) == eventId).Select(BossTile).FirstOrDefault(tile => tile != null) is { } at
            ? new(_Global.INT32(at["x"]), _Global.INT32(at["y"])) : default;

    public long getBossStartTime() => _Global.INT64(BossInfo("startTime"));
    public long getBossEndTime() => _Global.INT64(BossInfo("endTime"));
    public int getBossAttackCount() => _Global.INT32(BossInfo("attackcount"));
    public string? getBossName() => BossInfo("name") is { } name ? _Global.GetString(name) : null;
    public bool haveAwardEvent() => Events.Any(one => _Global.GetString(one["prize"]) == "1");
}

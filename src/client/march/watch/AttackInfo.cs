/*
 * Holds one hostile march as a queue row, filled from the march's data and from names looked up in
 * the seed. Read can run again on the same object as news comes, while ReadPlace is a separate
 * step for the target tile. marchScore gates what is shown, so Read sets it before anything that
 * depends on it.
 */
namespace Highmarch.Client;

/// <summary>Somebody who marches against the player. The watchtower's level decides how much is known of him.</summary>
public sealed class AttackInfo : QueueItem
{
    /// <summary>
    /// Lowest marchScore for each kind of knowledge: a score of 6 shows alliance and army size, but
    /// neither troop counts nor studies.
    /// </summary>
    private const int SeesAlliance = 4, SeesSize = 5, SeesCounts = 7, SeesStudies = 8;

    public string cityName = "", armySize = "", allianceName = "", attackerName = "", marchKey = "", toTileName = "";
    public int marchScore, generalLevel = -1, toTileX, toTileY, toTileType, marchStatus;
    public List<BarracksBase.TroopInfo> troops = [];
    public List<TechVO> techs = [];

    public bool KnowsAlliance => marchScore >= SeesAlliance;
    public bool KnowsStudies => marchScore >= SeesStudies;

    /// <summary>Takes over what is told of him; place and state stay as they were when he was first seen.</summary>
    public void Read(HashObject march, HashObject seed)
    {
        marchScore = _Global.INT32(march["score"]);
        showTime = march["arrivalTime"] != null;
        // Without an arrival time the row shows no time, and the huge end keeps it from running
        // out or sorting ahead of known arrivals.
        endTime = showTime ? _Global.INT64(march["arrivalTime"]) : long.MaxValue;
        cityId = _Global.INT32(march["toCityId"]);
        cityName = Watchtower.Instance.cityIdToName(cityId);
        generalLevel = march.At("knt", "cbt") is { } level ? _Global.INT32(level) : -1;
        // Needs the score, an alliance id and a name in the seed: id 12 is looked up as "a12". If
        // one is missing, the text for none is shown.
        allianceName = KnowsAlliance && march["aid"] is { } alliance && seed.At("allianceNames", "a" + _Global.GetString(alliance)) is { } name
            ? _Global.GetString(name) : Datas.getArString("Common.None");
        attackerName = march["pid"] is { } attacker ? _Global.GetString(seed.At("players", "u" + _Global.GetString(attacker), "n")) : Datas.getArString("WatchTower.UpgradeMsg");
        armySize = marchScore >= SeesSize && march["cnt"] is { } size ? _Global.GetString(size) : "";
        // Cuts the first letter off the key to get the kind, so "u6" becomes 6. Below the score
        // for counts the troop is still listed, with an empty description.
        troops = [.. (march["unts"] ?? []).Select(unit => Troop(_Global.INT32(unit.Key[1..]), _Global.GetString(unit.Value)))];
        techs = [.. (march["tech"] ?? []).Select(line => Tech(_Global.INT32(line.Key[1..]), _Global.INT32(line.Value)))];
    }

    private BarracksBase.TroopInfo Troop(int kind, string count) => new()
    {
        typeId = kind, troopName = Datas.getArString("unitName.u" + kind), description = marchScore >= SeesCounts ? count : "",
    };

    private static TechVO Tech(int line, int level) => new() { tid = line, name = Datas.getArString("techName.t" + line), level = level };

    public void ReadPlace(HashObject march)
    {
        (toTileX, toTileY, toTileType) = (_Global.INT32(march["toTileX"]), _Global.INT32(march["toTileY"]), _Global.INT32(march["toTileType"]));
        toTileName = March.getTileTypeString(toTileType);
    }

    public override void calcRemainingTime() => timeRemaining = endTime - GameMain.unixtime;
}

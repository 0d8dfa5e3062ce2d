using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>A march in its queue, made from the record in the player's state.</summary>
public sealed partial class MarchVO : QueueItem
{
    private const int Kinds = 35;

    // PERF: sixty marches with all kinds of troops come at a time, so the names are made once.
    private static readonly (string Count, string Return)[] Units =
        [.. Enumerable.Range(0, Kinds).Select(kind => ($"unit{kind}Count", $"unit{kind}Return"))];

    public int marchId, marchType, marchStatus, rallyId, worldBossId;
    public int fromPlayerId, fromCityId, fromAllianceId, fromXCoord, fromYCoord;
    public int toPlayerId, toCityId, toTileId, toAllianceId, toXCoord, toYCoord, toTileType, toTileLevel;
    public long marchUnixTime, destinationUnixTime, returnUnixTime;
    public string marchTypeStr = "", marchStatusStr = "", marchTimestamp = "", destinationEta = "", returnEta = "";
    /// <summary>How its battle ended: 0 for no result, 1 lost, 2 won.</summary>
    public int isWinner;
    /// <summary>How many of each kind come home. Kinds of which nobody is left keep their last count.</summary>
    public Dictionary<int, int> unitReturnHash { get; } = [];
    public Dictionary<int, int> UnitCountHash { get; } = [];
    public int unitTotalReturn;
    public int speed, knightId, knightCombat, knightLevel, knightSkillPointsApplied, fromInformatics, fromLoadTech;
    public string knightCombatBoostExpiration = "", knightName = "", knightShowName = "";
    public int surveyRewardId;
    /// <summary>Whether nothing, or nothing more, is to be collected of what the march has found.</summary>
    public bool isOpenedReward;
    /// <summary>Whether the march is under way; false for a free slot.</summary>
    public bool isActive = true;
    /// <summary>The boosts that it was sent with, as far as they are shown.</summary>
    public List<int>? buffs;
    /// <summary>Whether its times come from the push socket.</summary>
    public bool isSocketMarchData;
    /// <summary>Whether the map shows its battle, and since when.</summary>
    public bool isFighting;
    public int fightingTime;
    public int fromMarchSkinID;

    /// <summary>The end that the screens and the server have been told of.</summary>
    internal long EndTold = -1;

    private HashObject? priv_marchInfo;

    /// <summary>All that the server tells of the march, asked for by a screen.</summary>
    public HashObject? c_marchInfo
    {
        get => priv_marchInfo;
        set
        {
            priv_marchInfo = value;
            if (value?["march"] is { } march) mergeDataFrom(march);
        }
    }

    public bool Gathers => marchType is MarchType.COLLECT or MarchType.COLLECT_RESOURCE;
    public bool InRally => marchType is MarchType.RALLY_ATTACK or MarchType.JION_RALLY_ATTACK;
    public bool ComesHome => marchStatus is MarchStatus.SITUATION_CHANGED or MarchStatus.RETURNING;
    /// <summary>A place of the campaign or the alliance's boss, off the map.</summary>
    public bool OffTheMap => marchType is MarchType.PVE or MarchType.ALLIANCEBOSS;

    public override long GetReturnUnixTime() => returnUnixTime;
    public override long GetDestinationUnixTime() => destinationUnixTime;

    public void setUnitReturn(string uid, int intV) => unitReturnHash[_Global.INT32(uid)] = intV;
    public void setUnitCount(string uid, int intV) => UnitCountHash[_Global.INT32(uid)] = intV;

    public void changeToReturing()
    {
        marchStatus = MarchStatus.RETURNING;
        (startTime, endTime) = (destinationUnixTime, returnUnixTime);
        marchStatusStr = March.getMarchStatusString(marchStatus);
    }

    public override void mergeDataFrom(object? src)
    {
        base.mergeDataFrom(src);
        if (rawData is not { } record) return;
        classType = QueueType.MarchQueue;
        isSocketMarchData = false;
        startTime = marchUnixTime = Long("marchUnixTime");
        endTime = destinationUnixTime = Long("destinationUnixTime");
        returnUnixTime = Long("returnUnixTime");
        (rallyId, worldBossId) = (Int("rallyId"), Int("worldBossId"));
        id = marchId = Int("marchId");
        (toXCoord, toYCoord) = (Int("toXCoord"), Int("toYCoord"));
        isActive = toXCoord != 0 || toYCoord != 0;
        if (!isActive) return;

        (marchType, marchStatus) = (Int("marchType"), Int("marchStatus"));
        marchTypeStr = March.getMarchTypeString(marchType);
        if (ComesHome) (startTime, endTime) = (destinationUnixTime, returnUnixTime);
        if (marchStatus == MarchStatus.INACTIVE) isActive = false;
        titleStr = marchStatusStr = March.getMarchStatusString(marchStatus);
        ReadEnds();
        isWinner = record["winner"] is { } winner ? _Global.INT32(winner) == 1 ? 2 : 1 : 0;
        surveyRewardId = _Global.INT32(record.At("rewards", "a0", "itemId"));
        isOpenedReward = record["surveyStatus"] is { } survey && _Global.INT32(survey) == 0;
        fromMarchSkinID = _Global.INT32(record["fromPlayerSkinId"]?.Value ?? MarchSkinDataManager.Instance.GetCurrentUseMarchSkinID());
        ReadTroops(record);
        knightName = General.Instance.getOriginalKnightNameInTotalCities(knightId);
        knightShowName = General.Instance.getKnightNameInTotalCities(knightId);
        NameWay();
        buffs = [.. getIntArrayFromString(Text("buffItems"), ',').Where(item => MarchItems.Find(item) is { Room: 0 })];

        int Int(string key) => _Global.INT32(record[key]);
        long Long(string key) => _Global.INT64(record[key]);
        string Text(string key) => _Global.GetString(record[key]);

        void ReadEnds()
        {
            (fromPlayerId, fromCityId, fromAllianceId) = (Int("fromPlayerId"), Int("fromCityId"), Int("fromAllianceId"));
            (fromXCoord, fromYCoord) = (Int("fromXCoord"), Int("fromYCoord"));
            (toPlayerId, toCityId, toTileId, toAllianceId) = (Int("toPlayerId"), Int("toCityId"), Int("toTileId"), Int("toAllianceId"));
            (toTileType, toTileLevel) = (Int("toTileType"), Int("toTileLevel"));
            (marchTimestamp, destinationEta, returnEta) = (Text("marchTimestamp"), Text("destinationEta"), Text("returnEta"));
            (speed, knightId, knightCombat, knightLevel) = (Int("speed"), Int("knightId"), Int("knightCombat"), Int("knightLevel"));
            knightCombatBoostExpiration = Text("knightCombatBoostExpiration");
            (knightSkillPointsApplied, fromInformatics, fromLoadTech) = (Int("knightSkillPointsApplied"), Int("fromInformatics"), Int("fromLoadTech"));
        }
    }

    private void ReadTroops(HashObject record)
    {
        unitTotalReturn = 0;
        for (var kind = 0; kind < Kinds; kind++)
        {
            var (countKey, returnKey) = Units[kind];
            var count = _Global.INT32(record[countKey]);
            // Nothing has happened there: all come home.
            if (marchStatus == MarchStatus.SITUATION_CHANGED && (count > 0 || record[returnKey] != null)) record.Make(returnKey).Value = count;
            var back = _Global.INT32(record[returnKey]);
            if (back > 0) unitReturnHash[kind] = back;
            if (count > 0) UnitCountHash[kind] = count;
            unitTotalReturn += back;
        }
    }
}

namespace Highmarch.Rules;

// Marches come one by one, in lists of their own, and as part of other answers. All become this record.
public sealed partial class PBMsgMarchInfo
{
    /// <summary>Names this leg of the march: another status or start is another line on the map.</summary>
    public string LegKey => $"{marchId}_{marchStatus}_{startTimeStamp}";

    public string TargetKey => $"{toX}_{toY}";

    public bool IsRally => marchType is Constant.MarchType.RALLY_ATTACK or Constant.MarchType.JION_RALLY_ATTACK;

    public bool IsGathering => marchType is Constant.MarchType.COLLECT or Constant.MarchType.COLLECT_RESOURCE;

    public bool IsReturning(bool inWar) =>
        marchStatus == Constant.MarchStatus.RETURNING || inWar && marchStatus == Constant.AvaMarchStatus.RETURNING;

    /// <summary>Whether the map draws it: others stand still or are over.</summary>
    public bool IsOnTheWay(bool inWar) => marchStatus is Constant.MarchStatus.OUTBOUND or Constant.MarchStatus.RALLYING || IsReturning(inWar);

    /// <summary>From target to start. Rallies are told anew for their way back, so they never do.</summary>
    public bool RunsBackwards(bool inWar) => IsReturning(inWar) && !IsRally;

    /// <summary>How much of the leg lies behind at that time, from 0 to 1.</summary>
    public double Progress(double now) =>
        oneWayTime > 0 ? Math.Clamp(1 - (endTimeStamp - now) / oneWayTime, 0, 1) : now < endTimeStamp ? 0 : 1;

    /// <summary>A colour of <see cref="Constant.MarchLineType"/>. A gathering march may aim at a tile whose alliance the map knows better.</summary>
    public int LineType(int player, int alliance, int? targetAlliance = null) =>
        fromPlayerId == player ? Constant.MarchLineType.GREEN
        : alliance == 0 ? Constant.MarchLineType.WHITE
        : fromAllianceId == alliance ? Constant.MarchLineType.BLUE
        : (targetAlliance ?? toAllianceId) == alliance ? Constant.MarchLineType.RED
        : Constant.MarchLineType.WHITE;

    /// <summary>Makes the message of a march in the world's list of rallies.</summary>
    public static PBMsgMarchInfo Of(HashObject march) => new()
    {
        marchId = _Global.INT32(march["marchId"]),
        fromPlayerId = _Global.INT32(march["fromPlayerId"]),
        fromX = _Global.INT32(march["fromX"]),
        fromY = _Global.INT32(march["fromY"]),
        toX = _Global.INT32(march["toX"]),
        toY = _Global.INT32(march["toY"]),
        marchType = _Global.INT32(march["marchType"]),
        marchStatus = _Global.INT32(march["marchStatus"]),
        startTimeStamp = _Global.INT32(march["startTimeStamp"]),
        endTimeStamp = _Global.INT32(march["endTimeStamp"]),
        oneWayTime = _Global.INT32(march["oneWayTime"]),
        worldBossId = _Global.INT32(march["worldBossId"]),
        rallyId = _Global.INT32(march["rallyId"]),
        fromAllianceId = _Global.INT32(march["fromAllianceId"]),
        toAllianceId = _Global.INT32(march["toAllianceId"]),
    };

    /// <summary>A march against a world boss. How its battle ended is not told there.</summary>
    public static PBMsgMarchInfo Of(PBMsgWorldBossInfo.PBMsgMarch march) => new()
    {
        marchId = march.marchId,
        fromPlayerId = march.fromPlayerId,
        fromX = march.fromX,
        fromY = march.fromY,
        toX = march.toX,
        toY = march.toY,
        marchType = march.marchType,
        marchStatus = march.marchStatus,
        startTimeStamp = march.startTimeStamp,
        endTimeStamp = march.endTimeStamp,
        oneWayTime = march.oneWayTime,
        worldBossId = march.worldBossId,
        fromAllianceId = march.fromAllianceId,
        toAllianceId = march.toAllianceId,
    };

    /// <summary>Makes the message of another player's march in the war.</summary>
    public static PBMsgMarchInfo Of(PBMsgAVAMarchLineList.MarchLineInfo march) => new()
    {
        marchId = march.marchId,
        fromPlayerId = march.fromPlayerId,
        fromX = march.fromX,
        fromY = march.fromY,
        toX = march.toX,
        toY = march.toY,
        marchType = march.marchType,
        marchStatus = march.marchStatus,
        startTimeStamp = march.startTimeStamp,
        endTimeStamp = march.endTimeStamp,
        oneWayTime = march.oneWayTime,
        worldBossId = march.worldBossId,
        isWin = march.isWin,
        fromAllianceId = march.fromAllianceId,
        toAllianceId = march.toAllianceId,
    };
}

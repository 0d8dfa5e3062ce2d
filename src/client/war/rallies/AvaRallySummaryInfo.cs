namespace Highmarch.Client;

/// <summary>A rally in a list.</summary>
public sealed class AvaRallySummaryInfo
{
    public AvaRallySummaryInfo(AvaRallyAttack rawData)
    {
        var (march, rally) = (rawData.MarchData, rawData.MarchData.rallyAttackInfo ?? new());
        var starter = rally.rallyPlayerList.FirstOrDefault();
        (Id, StarterPlayerId, StarterPlayerName) = (march.marchId, march.fromPlayerId, march.fromPlayerName);
        (GeneralName, CityOrder, TroopCount) = (starter?.knightName ?? "", starter?.knightCityOrder ?? 0, rawData.TroopCount);
        (MaxMarchSlotCnt, CurMarchSlotCnt) = (rally.rallyNumber, rally.rallyPlayerList.Count);
        (StartingTime, LeavingTime, BattleTime) = (march.marchTimestamp, rally.leaveTime, march.destinationEta);
        TargetTileTypeName = Datas.getArString(AvaUtility.GetTileNameKey(march.toTileType));
    }

    public int Id { get; }
    public int StarterPlayerId { get; }
    public string StarterPlayerName { get; }
    /// <summary>The knight who leads it. None while nobody is in it.</summary>
    public string GeneralName { get; }
    public int CityOrder { get; }
    public long TroopCount { get; }
    /// <summary>How many marches it can hold, and how many it has.</summary>
    public int MaxMarchSlotCnt { get; }
    public int CurMarchSlotCnt { get; }
    public long StartingTime { get; }
    public long LeavingTime { get; }
    public long BattleTime { get; }
    public string TargetTileTypeName { get; }
}

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>A march in its queue.</summary>
public sealed class MarchVO : QueueItem
{
    public List<int>? buffs;
    public int marchStatus, marchId, rallyId, fromCityId, marchType, worldBossId;
    public int fromXCoord, fromYCoord, toXCoord, toYCoord;
    public string marchTypeStr = "", marchStatusStr = "";
    /// <summary>0 for no result, 1 lost, 2 won.</summary>
    public int isWinner;
    /// <summary>Its times come from the push socket.</summary>
    public bool isSocketMarchData;
    /// <summary>The map shows its battle, since that time.</summary>
    public bool isFighting;
    public int fightingTime;
    public long marchUnixTime, destinationUnixTime, returnUnixTime;

    public override void mergeDataFrom(object? march) => base.mergeDataFrom(march);
}

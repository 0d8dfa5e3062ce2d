namespace Highmarch.Client;

/// <summary>The march of the campaign: there is one at a time.</summary>
public sealed class PveMarchData
{
    /// <summary>All are -1 while no march is on its way.</summary>
    public int marchID = -1, levelID = -1, cityID = -1, knightId = -1;
    /// <summary>When the march began, and when it arrives.</summary>
    public long marchTime, marchEndTime;
    /// <summary>How many of each kind of troops, the first kind first.</summary>
    public List<int> units { get; } = [];
    public List<long> marchHeroList { get; } = [];
    public bool isAllianceBoss;
    /// <summary>Whether the battle's result is still to be fetched.</summary>
    public bool needRequest;

    public void clear()
    {
        marchID = levelID = cityID = knightId = -1;
        marchTime = marchEndTime = 0;
        units.Clear();
        marchHeroList.Clear();
        isAllianceBoss = needRequest = false;
    }
}

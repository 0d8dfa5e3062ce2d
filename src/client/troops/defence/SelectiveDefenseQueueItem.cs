namespace Highmarch.Client;

/// <summary>Troops on their way to their places in a city's defence.</summary>
public sealed class SelectiveDefenseQueueItem : TroopJob
{
    public SelectiveDefenseQueueItem(int cityId, int queueId, long startTime, long endTime, IEnumerable<KeyValuePair<int, int>> units)
        : base(cityId, queueId, startTime, endTime, units) => classType = QueueType.SelectiveDefense;

    public int TotalUnit => Total;

    /// <summary>Troop ids and counts.</summary>
    public IEnumerable<KeyValuePair<int, int>> GetUnitsData() => Troops ?? Enumerable.Empty<KeyValuePair<int, int>>();
}

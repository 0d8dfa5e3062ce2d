namespace Highmarch.Client;

/// <summary>A timed job of some troops of a city: they are healed, or take their places.</summary>
public abstract class TroopJob : QueueItem, ITroopJob
{
    private Dictionary<int, int>? troops;

    protected TroopJob(int cityId, int id, long startTime, long endTime, IEnumerable<KeyValuePair<int, int>> troops)
    {
        (this.cityId, this.id, this.startTime, this.endTime, timeRemaining) = (cityId, id, startTime, endTime, endTime - startTime);
        foreach (var (troop, count) in troops)
        {
            (this.troops ??= [])[troop] = count;
            Total += count;
        }
    }

    /// <summary>Troop ids and counts; none when the job has no troops.</summary>
    protected IReadOnlyDictionary<int, int>? Troops => troops;
    protected int Total { get; }

    protected override bool IsSameAs(QueueItem told) => base.IsSameAs(told) && told is TroopJob other && other.Total == Total;

    long ITroopJob.Amount => Total;
    float ITroopJob.Ratio => 0;
}

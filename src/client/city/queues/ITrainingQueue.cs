namespace Highmarch.Client;

/// <summary>Jobs that wait for each other, as those of barracks and walls.</summary>
public interface ITrainingQueue
{
    /// <summary>The current city's jobs.</summary>
    QueueItem[] GetTraiQueue();

    /// <summary>All jobs of that city end so many seconds earlier.</summary>
    void SpeedUp(int slotId, long reduceTime, int cityId);
}

namespace Highmarch.Client;

/// <summary>Where statistics go. The game brings nobody who takes them, so nothing leaves the machine.</summary>
public interface IAnalyticsClient
{
    string DeviceId { get; }
    string DistinctId { get; }
    /// <summary>What is known of the device; null for nothing.</summary>
    IReadOnlyDictionary<string, object>? PresetProperties { get; }
    void Start(AnalyticsManager settings);
    /// <summary>One of the operations of <see cref="AnalyticsManager"/>, by its name, with what it was given.</summary>
    void Take(string operation, params object?[] values);
}

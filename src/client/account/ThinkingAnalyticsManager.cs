/*
 * Accepts every call for counting the player's ways and keeps none of it, so callers can report
 * events without asking whether a service is set up.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>What is counted of the player's ways, where a service for that is set up.</summary>
public sealed class ThinkingAnalyticsManager
{
    public static ThinkingAnalyticsManager Instance => Stage.Current.One<ThinkingAnalyticsManager>();

    public void Init() { }
    public void CalibrateTime(long milliseconds) { }
    public void ClearAccountID() { }
    public void ClearSuperProperties() { }
    public void SetAccountID(string id) { }
    public void SetDistinctID(string id) { }
    /// <summary>
    /// Does not give back what SetDistinctID was told: the answer is an empty text at any time.
    /// </summary>
    public string GetDistinctId() => "";
    public void SetSuperProperties(Dictionary<string, object> properties) { }
    /// <summary>
    /// The provider is not stored and so never asked for its values.
    /// </summary>
    public void SetDynamicSuperProperties(object provider) { }
    public void EnableAutoTrack(bool on) { }
    public void SetUserProperty(Dictionary<string, object> properties) { }
    public void SetUserPropertyOnce(Dictionary<string, object> properties) { }
    public void StartTimeTrackEvent(string name) { }
    /// <summary>
    /// Needs no earlier StartTimeTrackEvent of the same name, since no start times are kept.
    /// </summary>
    public void EndTimeTrackEvent(string name, Dictionary<string, object>? properties = null) { }
    public void TrackEvent(string name, Dictionary<string, object> properties) { }
    public void TrackFirstEvent(string name, Dictionary<string, object> properties) { }
    public void TrackFirstEvent(string name, string checkId, Dictionary<string, object> properties) { }
}

/*
 * Passes the game's counting calls on to an optional statistics client. Init takes the client from
 * the stage once, hands it this manager as its settings and keeps it in started. After that,
 * reports run through Tell, which forwards the calling method's name and its arguments to
 * IAnalyticsClient.Take, while the getters read from Client directly. Client is worked out anew at
 * each call, so callers need no checks of their own. Several short methods only fill in defaults
 * and lead to a fuller one, whose name is then the one the client hears.
 */
using System.Runtime.CompilerServices;
using Highmarch.Engine;
using Properties = System.Collections.Generic.Dictionary<string, object>;

namespace Highmarch.Client;

/// <summary>The door to the statistics. Who calls never asks whether there are any: before the player has agreed, and without a client, all of it is dropped.</summary>
public sealed class AnalyticsManager
{
    /// <summary>Adds something to everything that is counted.</summary>
    public interface IDynamicSuperProperties
    {
        Properties GetDynamicSuperProperties();
    }

    /// <summary>
    /// These go out as the one argument of SetTrackStatus: Pause reaches the client as the
    /// operation "SetTrackStatus" with 1, not as one named "Pause".
    /// </summary>
    private const int StatusPause = 1, StatusStop = 2, StatusSaveOnly = 3, StatusNormal = 4;

    /// <summary>
    /// IS_ENABLE is looked at on every call, so clearing it later silences a client that has
    /// already begun.
    /// </summary>
    public bool IS_ENABLE = true, enableLog = true, enableAutoTrack = true;
    /// <summary>The kinds that are counted by themselves: start 1, end 2, crash 16, installation 32.</summary>
    public int autoTrackType = 51;
    /// <summary>1 for the client's own rule, 2 for wireless networks only, 3 for all.</summary>
    public int networkType = 1;
    public string appID = "", serverURL = "";
    public int mode, timeZone;

    /// <summary>
    /// Null until Init has found a client. It is set once and also marks that the start is done.
    /// </summary>
    private IAnalyticsClient? started;

    public static AnalyticsManager Instance => Stage.Current.One<AnalyticsManager>();

    private IAnalyticsClient? Client => IS_ENABLE && PrivacyPolicyMenu.IsPrivacyPolicyServiced() ? started : null;

    public void Init()
    {
        // Without a client started stays null, so a later call may try again; once one has begun,
        // further calls do nothing.
        if (!IS_ENABLE || started != null || Stage.Current.Has<IAnalyticsClient>() is not { } client) return;
        _GlobalLog.LogWarning("The statistics begin.");
        (started = client).Start(this);
        // Must follow the assignment of started, since Tell finds no client before it.
        EnableAutoTrack();
    }

    public void Init((string AppId, string Server, int Mode, int TimeZone) token, bool enableLog, bool enableAutoTrack, int autoTrackType, int networkType)
    {
        // Settings that come after the start are ignored as a whole, so the fields keep showing
        // what the client was started with.
        if (started != null) return;
        (appID, serverURL, mode, timeZone) = token;
        (this.enableLog, this.enableAutoTrack, this.autoTrackType, this.networkType) = (enableLog, enableAutoTrack, autoTrackType, networkType);
        // Comes last because Start is given this manager and can read only what is already set.
        Init();
    }

    /// <summary>
    /// False also while the privacy policy is not agreed to, even if a client has begun.
    /// </summary>
    public bool IsInitOK() => Client != null;

    /// <summary>
    /// The compiler fills in operation with the name of the calling method, so renaming a method
    /// here changes what the client is told. SetAccountID("x") arrives as "SetAccountID" with
    /// ["x"].
    /// </summary>
    private void Tell(object?[] values, [CallerMemberName] string operation = "") => Client?.Take(operation, values);

    public void EnableAutoTrack()
    {
        // The kinds travel as one sum: the usual 51 is 1 + 2 + 16 + 32.
        if (enableAutoTrack) Tell([autoTrackType]);
    }

    public void EnableAutoTrack(bool enable)
    {
        enableAutoTrack = enable;
        EnableAutoTrack();
    }

    // Who plays
    public string GetDeviceId() => Client?.DeviceId ?? "";
    public string GetDistinctId() => Client?.DistinctId ?? "";
    public IReadOnlyDictionary<string, object>? GetPresetProperties() => Client?.PresetProperties;
    public void SetAccountID(string id) => Tell([id]);
    public void ClearAccountID() => Tell([]);
    public void SetDistinctID(string id) => Tell([id]);

    // What is known of the player
    public void SetUserProperty(Properties properties, DateTime? time = null) => Tell([properties, time]);
    public void SetUserPropertyOnce(Properties properties, DateTime? time = null) => Tell([properties, time]);
    /// <summary>
    /// Wraps the single value in a dictionary, so the client gets the same form from both
    /// overloads.
    /// </summary>
    public void AddUserProperty(string name, double value) => AddUserProperty(new() { [name] = value });
    public void AddUserProperty(Properties properties, DateTime? time = null) => Tell([properties, time]);
    public void AppendUserProperty(Properties properties, DateTime? time = null) => Tell([properties, time]);
    public void UniqAppendUserProperty(Properties properties, DateTime? time = null) => Tell([properties, time]);
    public void UnsetUserProperty(string name) => UnsetUserProperty([name]);
    public void UnsetUserProperty(List<string> names, DateTime? time = null) => Tell([names, time]);
    public void DeleteUserProperty(DateTime? time = null) => Tell([time]);

    // What goes with each event
    public void SetSuperProperties(Properties properties) => Tell([properties]);
    public void UnsetSuperProperty(string name) => Tell([name]);
    public void ClearSuperProperties() => Tell([]);
    public void SetDynamicSuperProperties(IDynamicSuperProperties provider) => Tell([provider]);

    // Events. One whose time was started carries how long it took.
    public void TrackEvent(string name, Properties? properties = null, DateTime? time = null) => Tell([name, properties, time]);
    public void StartTimeTrackEvent(string name) => Tell([name]);
    /// <summary>
    /// Reaches the client as "TrackEvent"; the name is what ties it to the earlier
    /// StartTimeTrackEvent.
    /// </summary>
    public void EndTimeTrackEvent(string name, Properties? properties = null, DateTime? time = null) => TrackEvent(name, properties, time);
    public void TrackFirstEvent(string name, Properties? properties = null) => TrackFirstEvent(name, "", properties);
    /// <param name="checkId">Of whom it is the first; "" for the device.</param>
    public void TrackFirstEvent(string name, string checkId, Properties? properties = null) => Tell([name, checkId, properties ?? []]);
    /// <summary>
    /// Null properties become an empty dictionary here, whereas TrackEvent hands null on.
    /// </summary>
    public void TrackUpdatableEvent(string name, Properties? properties, string eventId) => Tell([name, properties ?? [], eventId]);
    public void TrackOverWritableEvent(string name, Properties? properties, string eventId) => Tell([name, properties ?? [], eventId]);

    // The client itself
    public void Flush() => Tell([]);
    public void Pause() => SetTrackStatus(StatusPause);
    public void Stop() => SetTrackStatus(StatusStop);
    public void SaveOnly() => SetTrackStatus(StatusSaveOnly);
    public void Resume() => SetTrackStatus(StatusNormal);
    private void SetTrackStatus(int status) => Tell([status]);
    public void CalibrateTime(long timestamp) => Tell([timestamp]);
    public void CalibrateTimeWithNtp(string server) => Tell([server]);
}

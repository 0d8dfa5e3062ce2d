using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Marks of the start and of a live reload. A restart begins with new ones.</summary>
public sealed class Flags
{
    private readonly Dictionary<string, object> _hash = [];

    public static Flags Instance => Stage.Current.One<Flags>();

    /// <summary>The question for texts has ended, well or not; cleared while it runs. The same for the data file.</summary>
    public bool GM_STR_LOADED = true, GM_DATA_LOADED;
    /// <summary>A live reload runs; its two parts are done.</summary>
    public bool D_ALL_RELOAD, D_DATA_LOADED, D_STR_LOADED;
    public bool NeedRestartForData, NeedRestartForStrings;
    /// <summary>Whether the mystery chests are known.</summary>
    public bool MYSTRY_CHEST_CONFIG;

    public bool NeedRestartForGds => GdsManagerHelper.NeedRestartGame(GameMain.GdsManager);

    public bool GetRestartGameFlag() => NeedRestartForData || NeedRestartForStrings || NeedRestartForGds;

    /// <summary>Stores a value; false when there was one already and it is not forced.</summary>
    public bool SetValue(string key, object value, bool force = true)
    {
        if (!force) return _hash.TryAdd(key, value);
        _hash[key] = value;
        return true;
    }

    public object? GetValue(string key) => _hash.GetValueOrDefault(key);

    /// <summary>Gives the value kept under a key, and forgets it.</summary>
    public object? PopValue(string key) => _hash.Remove(key, out var value) ? value : null;
}

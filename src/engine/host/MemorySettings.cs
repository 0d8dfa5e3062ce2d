/*
 * Keeps settings in a dictionary that lives as long as the object, with the typed getters sharing
 * one generic lookup.
 */
namespace Highmarch.Engine;

/// <summary>Settings that end with their stage: for tests, and where nobody plays.</summary>
public sealed class MemorySettings : ISettings
{
    readonly Dictionary<string, object> values = [];

    public int Get(string key, int none) => Get<int>(key, none);
    public float Get(string key, float none) => Get<float>(key, none);
    public string Get(string key, string none) => Get<string>(key, none);
    public void Set(string key, int value) => values[key] = value;
    public void Set(string key, float value) => values[key] = value;
    public void Set(string key, string value) => values[key] = value;
    public bool Has(string key) => values.ContainsKey(key);
    public void Delete(string key) => values.Remove(key);
    public void Flush() { }

    /// <summary>
    /// A value of another type counts as missing: after Set("a", 1), Get("a", 0.5f) gives 0.5,
    /// though Has("a") is true.
    /// </summary>
    T Get<T>(string key, T none) => values.TryGetValue(key, out var value) && value is T right ? right : none;
}

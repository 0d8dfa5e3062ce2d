using System.Globalization;

namespace Highmarch.Client;

/// <summary>Reads a record of the tutorial: its step, an element, an effect. A path like "inEffect.time" leads into its tables.</summary>
public class FTEBaseVO
{
    public HashObject? rawData;

    public virtual FTEBaseVO? itemVOCreater(string? key) => null;

    public virtual void mergeDataFrom(object? source) => rawData = source is HashObject { Value: null } record ? record : null;

    public object? getValue(string keyPath) => getValue(rawData, keyPath);

    /// <summary>A path that runs into a plain value ends there.</summary>
    public static object? getValue(object? map, string keyPath)
    {
        foreach (var part in keyPath.Split('.'))
        {
            if (map is not HashObject { Value: null } table) break;
            map = table[part];
        }
        return map;
    }

    public int getInt(string keyPath) => _Global.INT32(getValue(keyPath));
    public long getLong(string keyPath) => _Global.INT64(getValue(keyPath));
    public float getFloat(string keyPath) => _Global.FLOAT(getValue(keyPath));
    public string? getString(string keyPath) => getValue(keyPath) is { } value ? _Global.GetString(value) : null;

    /// <summary>A reader for each entry of a table, in the table's order.</summary>
    public FTEBaseVO[] getList(string key)
    {
        if (rawData?[key] is not { } table) return [];
        var readers = new List<FTEBaseVO>();
        foreach (var (_, entry) in table)
        {
            if (itemVOCreater(key) is not { } reader) continue;
            reader.mergeDataFrom(entry);
            readers.Add(reader);
        }
        return [.. readers];
    }

    public static int[] getIntArrayFromString(string text, char separator) =>
        [.. text.Split(separator, StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(piece => int.Parse(piece, CultureInfo.InvariantCulture))];
}

namespace Highmarch.Client;

/// <summary>An object over a node of a tree. Key paths are names with dots between them: "a.b".</summary>
public class BaseVO
{
    public HashObject? rawData;

    public virtual void mergeDataFrom(object? src) => rawData = src as HashObject;

    /// <summary>When a march is back; 0 for what is none.</summary>
    public virtual long GetReturnUnixTime() => 0;

    /// <summary>When a march arrives; 0 for what is none.</summary>
    public virtual long GetDestinationUnixTime() => 0;

    public HashObject? getValue(string keyPath) => Datas.getValue(rawData, keyPath);

    public int getInt(string keyPath) => _Global.INT32(getValue(keyPath));

    public long getLong(string keyPath) => _Global.INT64(getValue(keyPath));

    public float getFloat(string keyPath) => _Global.FLOAT(getValue(keyPath));

    /// <summary>The node's text; null when the node is missing.</summary>
    public string? getString(string keyPath) => getValue(keyPath) is { } node ? _Global.GetString(node) : null;

    /// <summary>Makes the objects of a list.</summary>
    public virtual BaseVO? itemVOCreater(string key) => null;

    public static int[] getIntArrayFromString(string str, char split) =>
        str.Split(split).Where(part => !string.IsNullOrWhiteSpace(part)).Select(part => _Global.INT32(part)).ToArray();
}

using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Local state of the client.</summary>
public sealed class Datas
{
    public static Datas Instance => Stage.Current.One<Datas>();

    int world;

    public int worldid() => world;
    public void setWorldid(int id) => world = id;
    public string? getDataVersion() => null;
}

/// <summary>Named timers of loading time.</summary>
public sealed class LoadingProfiler
{
    public static LoadingProfiler Instance => Stage.Current.One<LoadingProfiler>();

    public void StartTimer(string name) { }
    public void EndTimer(string name) { }
}

public static partial class _Global
{
    /// <summary>Reads a message; bytes that hold none fail.</summary>
    public static T DeserializePBMsgFromBytes<T>(byte[] bytes) => ProtoBuf.Serializer.Deserialize<T>((ReadOnlySpan<byte>)bytes);
}

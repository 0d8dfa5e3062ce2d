using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The world that the player is in.</summary>
public sealed class World
{
    public static World instance() => Stage.Current.One<World>();

    /// <summary>Whether the player is in a test world, where gems are no treasure.</summary>
    public bool IsTestWorld() => _Global.GetBoolean(GameMain.Instance.getSeed().At("player", "inTestWorld"));
}

/// <summary>A world that can be entered.</summary>
public sealed class WorldInfo(HashObject node)
{
    public int worldId { get; } = _Global.INT32(node["worldId"]);
    public string worldName { get; } = _Global.GetString(node["worldName"]);
    /// <summary>The player's ruler there; none where he has none.</summary>
    public string? playerName { get; } = node["playerName"]?.Value is { } name ? _Global.GetString(name) : null;
    public string worldDate { get; } = _Global.GetString(node["worldDate"]);
    public bool isTest { get; } = _Global.GetBoolean(node["isTestWorld"]);
    /// <summary>How crowded it is, from 0 to 2.</summary>
    public int population { get; } = _Global.INT32(node["population"]);
    public string language { get; } = _Global.GetString(node["language"]);

    public bool IsCurrent => worldId == Datas.Instance.worldid();
}

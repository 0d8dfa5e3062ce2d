namespace Highmarch.Client;

/// <summary>A layer of the alliance's dungeon: its levels in the order in which they are fought.</summary>
public sealed class AllianceBossLayerInfo
{
    public List<int> levelList { get; private init; } = [];
    /// <summary>The layer's number, from 0.</summary>
    public int layer { get; private init; }
    /// <summary>How strong its monsters are, in per cent.</summary>
    public int factor { get; private init; }
    /// <summary>What somebody has left at each level, "" for nothing, and his portrait.</summary>
    public string[] leaveMsg { get; private init; } = [];
    /// <inheritdoc cref="leaveMsg"/>
    public string[] avatar { get; private init; } = [];

    internal static AllianceBossLayerInfo Of(PBMsgAllianceBossInfo.PBMsgLayerInfo told) => new()
    {
        levelList = [.. told.levelList],
        layer = told.layer - 1,
        factor = told.factor,
        leaveMsg = [.. told.levelList.Select((_, i) => told.leaveMsg.ElementAtOrDefault(i) ?? "")],
        avatar = [.. told.levelList.Select((_, i) => told.avatar.ElementAtOrDefault(i) ?? "")],
    };
}

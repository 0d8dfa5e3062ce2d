using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What "GambleChestPopMenu" is opened with: nine prizes, where the box stood that holds them, and what follows when the player has seen them.</summary>
public sealed record GambleParam(RectF from, IReadOnlyList<int> ids, Action callBack)
{
    /// <summary>Another picture for the box, which then does not fly in, and whose prizes come out of lights.</summary>
    public Tile? tile { get; init; }
}

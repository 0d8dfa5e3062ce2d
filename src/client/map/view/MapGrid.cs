using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Shows the borders of all seen tiles, while the player drags the map.</summary>
public sealed class MapGrid : Component
{
    private static readonly Border border = new(new(1, 0.98f, 0.882f, 0.2745f), 1.5f);

    public Engine.Ground? Ground { get; set; }

    protected override void OnEnable() => Ground?.Border = border;

    protected override void OnDisable() => Ground?.Border = default;
}

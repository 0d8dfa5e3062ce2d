using System.Numerics;

namespace Highmarch.Client;

/// <summary>Where tiles lie in the world: map x grows towards x, map y towards -z. Tile (1, 1) lies at (xOrg, yOrg).</summary>
public readonly record struct TileFrame(float xOrg, float yOrg, float W, float H)
{
    /// <summary>The height at which tiles lie: taps meet the ground there.</summary>
    public const float Ground = 1;

    /// <summary>The middle of a tile.</summary>
    public Vector3 Tile(int x, int y, float height = Ground) => new(xOrg + W * (x - 1), height, yOrg - H * (y - 1));

    /// <summary>A point between tiles, for armies on their way.</summary>
    public Vector3 MarchPoint(float x, float y) => new(xOrg + W * (x - 1), Ground, yOrg - H * (y - 1));

    /// <summary>The tile under a point of the ground, which may lie beyond the map.</summary>
    public (int X, int Y) At(Vector3 ground) =>
        ((int)MathF.Floor((ground.X - xOrg) / W + 0.5f) + 1, (int)MathF.Floor((yOrg - ground.Z) / H + 0.5f) + 1);

    /// <summary>Where a ray from a camera meets the ground.</summary>
    public static Vector3? Meet((Vector3 From, Vector3 Along) ray) =>
        ray.Along.Y < -1e-4f ? ray.From + ray.Along * ((Ground - ray.From.Y) / ray.Along.Y) : null;
}

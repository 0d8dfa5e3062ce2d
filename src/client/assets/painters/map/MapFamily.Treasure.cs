namespace Highmarch.Client;

internal static partial class MapFamily
{
    /// <summary>A land of its own for a treasure map, as wide as ten tiles and as deep.</summary>
    internal static void Treasure(Model m)
    {
        foreach (var (x, z, size, land) in ((float, float, float, Action<Model>)[])
        [
            (-3.3f, -4.2f, 1.05f, n => Mountain(n, 3)), (-0.9f, -4.9f, 0.85f, n => Mountain(n, 2)), (2.1f, -5, 0.8f, n => Woods(n, 3)), (4, -3.6f, 0.75f, n => Hills(n, 2)),
            (-4, -1.2f, 0.75f, n => Woods(n, 2)), (0.8f, -1.9f, 0.9f, n => Lake(n, 3)), (3.9f, -0.6f, 0.8f, n => Ruins(n, 2)), (-1.7f, 0.2f, 0.8f, n => Hills(n, 3)),
            (1.7f, 1.7f, 0.75f, n => Woods(n, 3)), (-3.9f, 2.4f, 0.85f, n => Bog(n)), (-0.9f, 3.7f, 0.85f, n => Cave(n, 6)), (3.7f, 3.1f, 0.8f, n => Grassland(n, 3)),
        ]) m.At(x, 0, z, land, 0, size);
    }
}

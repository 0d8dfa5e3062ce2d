/*
 * Adds the outlying places of the city and field scenes to Landmarks, together with two builders,
 * Hamlet and Mill, that only these lists use. The lists hold the same Place records as City and
 * Fields and mix the new builders with the shared ones. Their places lie at least 24.2 from the
 * middle sideways, while the inner lists end at 18.8, so the two sets do not meet.
 */
namespace Highmarch.Client;

// Who lives beyond the ruler's own land, where only a wide window looks.
internal static partial class Landmarks
{
    public static IReadOnlyList<Place> AroundCity { get; } =
    [
        new(new(-29.5f, 0.4f), 3.4f, Hamlet), new(new(-31, 13.5f), 2.4f, Rocks),
        new(new(-24.2f, -3.4f), 2.6f, Pasture), new(new(-43.5f, -4.5f), 3.2f, Mill),
        new(new(-45, 14), 2.4f, Rocks),
        new(new(29.8f, 5.6f), 3.4f, Hamlet), new(new(31.5f, 14.6f), 1.9f, Shrine),
        new(new(27.4f, -3.2f), 2.6f, Orchard), new(new(43, 2.4f), 3.2f, Mill),
        new(new(44.5f, -8.4f), 2.4f, Rocks),
    ];

    public static IReadOnlyList<Place> AroundFields { get; } =
    [
        new(new(-29, 7.4f), 3.2f, Mill), new(new(-30.4f, -4.6f), 3.4f, Hamlet),
        new(new(-28.6f, -14.2f), 2.6f, Garden), new(new(-43.6f, -9.4f), 2.4f, Rocks),
        new(new(-44.5f, 3.4f), 2.6f, Orchard),
        new(new(29.4f, 3.2f), 3.4f, Hamlet), new(new(28.2f, -13.6f), 2.4f, Rocks),
        new(new(30.2f, 9.6f), 2.6f, Pasture), new(new(43.5f, 6.2f), 3.2f, Mill),
        new(new(45, -10), 1.9f, Camp),
    ];

    /// <summary>Three huts around a fire.</summary>
    static void Hamlet(Model m)
    {
        // One look serves the three huts: tier 2 means plaster walls and tiled roofs in brick
        // colour.
        var k = new Look(2, Palette.Brick);
        // The profile runs from the rim inwards to radius 0 at height 0.02, which closes the disc;
        // huts, fire and people are set at that height.
        m.Turned(0, 0, 0, Look.Earth, [(1.9f, 0), (1.8f, 0.02f), (0, 0.02f)], 18);
        foreach (var (x, z, wide, turn) in ((float, float, float, float)[])[(-0.95f, -0.75f, 0.9f, 8), (0.85f, -0.95f, 0.8f, -12), (1.15f, 0.6f, 0.75f, 80)])
            m.At(x, 0.02f, z, n => CityBuildings.House(n, k, wide, 0.62f, 0.5f, 0.44f, true, null, 1), turn);
        m
            .Campfire(0, 0.02f, 0.3f, 1.1f)
            .Pile(-1.1f, 0.02f, 0.35f, 3, 0.6f, 0.08f, 20)
            .Ball(-0.4f, 0, 1.15f, 0.26f, Look.Hay, 0.85f)
            .Tree(-1.75f, 0, -0.1f, 1.5f)
            .Tree(0, 0, -1.75f, 1.6f, Look.LightLeaf);
        m.Person(0.35f, 0.02f, 0.75f, new(Palette.Leaf, Headgear.Hair), 40, 0.85f).Person(-0.45f, 0.02f, 0.55f, new(Palette.Amber, Headgear.Hood), 130, 0.85f);
    }

    /// <summary>A farm with its mill among corn.</summary>
    static void Mill(Model m)
    {
        // The building is picked by its index, so a new order in Kinds would change what stands
        // here.
        FieldBuildings.Kinds[1].Build(m, new(3, Palette.Brick));
        m.Tree(-1.6f, 0, -0.9f, 1.5f).Tree(1.7f, 0, 0.4f, 1.4f, Look.LightLeaf).Bush(0.9f, 0, 1.6f, 1.5f);
    }
}

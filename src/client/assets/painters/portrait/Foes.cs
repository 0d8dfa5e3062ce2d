/*
 * Builds heads from simple solids on a Model that the caller hands over, picked by name from
 * Heads. Each entry is an action that adds its shapes to that model and returns nothing. The heads
 * are laid out about x = 0, and the eyes, ears and fangs of the golem and the wolf come from loops
 * over -1 and 1 that flip the sign of x.
 */
namespace Highmarch.Client;

/// <summary>Heads of those who are no people, as models: they stand on maps too.</summary>
internal static class Foes
{
    /// <summary>
    /// Names are matched with their case, so "wolf" does not find "Wolf", and the indexer throws
    /// for a name that is not here.
    /// </summary>
    public static IReadOnlyDictionary<string, Action<Model>> Heads { get; } = new Dictionary<string, Action<Model>>
    {
        ["Golem"] = Golem,
        ["Wolf"] = Wolf,
        ["Dragon"] = m =>
        {
            m.Turned(0, -0.1f, -0.1f, Look.Solid(Palette.Crimson) with { Grain = Grain.Tiles, Size = 0.5f }, [(0.42f, 0), (0.26f, 0.4f)], 22, false);
            m.At(0, 0.14f, 0, head => Things.Beast(head, Palette.Crimson));
        },
    };

    static void Golem(Model m)
    {
        var rock = new Coat(Palette.Mix(Palette.Shade(Palette.Slate, 0.1f)), Grain.Rock);
        m.Boulder(0, -0.05f, -0.05f, 0.42f, rock).Boulder(-0.42f, -0.06f, 0, 0.27f, rock).Boulder(0.42f, -0.06f, 0, 0.27f, rock)
            .Box(0, 0.4f, 0.02f, 0.46f, 0.44f, 0.4f, rock, null, 0.86f).Box(0, 0.36f, 0.08f, 0.4f, 0.16f, 0.36f, rock)
            .Box(0, 0.66f, 0.17f, 0.46f, 0.1f, 0.12f, rock);
        foreach (int s in (ReadOnlySpan<int>)[-1, 1]) m.Ball(0.11f * s, 0.57f, 0.18f, 0.045f, Look.Warm, 0.8f, 10);
        m.Ball(-0.1f, 0.8f, 0, 0.12f, Look.LightLeaf, 0.5f, 10).Ball(0.28f, 0.2f, 0.25f, 0.1f, Look.LightLeaf, 0.5f, 10);
    }

    static void Wolf(Model m)
    {
        var fur = Look.Solid(Palette.Slate) with { Grain = Grain.Thatch, Size = 0.35f };
        var pale = Look.Solid(Palette.Steel) with { Grain = Grain.Thatch, Size = 0.35f };
        m
            .Turned(0, -0.1f, -0.05f, fur, [(0.46f, 0), (0.4f, 0.25f), (0.25f, 0.45f)], 20, false)
            .Ball(0, 0.32f, -0.02f, 0.29f, fur, 1, 18)
            .Ball(0, 0.36f, 0.22f, 0.14f, pale, 0.85f, 12)
            .Bar(new(0, 0.5f, 0.2f), new(0, 0.46f, 0.46f), 0.09f, fur, 0.7f)
            .Ball(0, 0.44f, 0.47f, 0.05f, Look.Solid(Palette.Ink, 0.5f), 0.8f, 10);
        foreach (int s in (ReadOnlySpan<int>)[-1, 1])
        {
            // The dark pupil lies at depth 0.245 against 0.21 for the eye, so it shows in front of
            // the eye and is not swallowed by it.
            m
                .Turned(0.18f * s, 0.78f, -0.04f, fur, [(0.1f, 0), (0.06f, 0.12f), (0, 0.26f)], 8)
                .Ball(0.12f * s, 0.6f, 0.21f, 0.045f, Look.Warm, 0.7f, 10)
                .Ball(0.118f * s, 0.612f, 0.245f, 0.02f, Look.Solid(Palette.Ink), 1, 8)
                .Bar(new(0.05f * s, 0.67f, 0.25f), new(0.19f * s, 0.71f, 0.2f), 0.022f, Look.Solid(Palette.Ink));
            // The profile opens from 0 to 0.02 on its way up, so the fang points down; the ears
            // close from 0.1 to 0 and point up.
            m.Turned(0.05f * s, 0.33f, 0.37f, Look.Solid(Palette.Cream), [(0, 0), (0.02f, 0.08f)], 6);
        }
    }
}

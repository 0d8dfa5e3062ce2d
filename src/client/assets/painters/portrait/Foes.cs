using SkiaSharp;

namespace Highmarch.Client;

/// <summary>Heads of stone and scales, which are models.</summary>
internal static class Foes
{
    public static IReadOnlyDictionary<string, Action<Model>> Heads { get; } = new Dictionary<string, Action<Model>>
    {
        ["Golem"] = Golem,
        ["Dragon"] = m => { m.Turned(0, -0.1f, -0.1f, Look.Solid(Palette.Leaf) with { Grain = Grain.Tiles, Size = 0.5f }, [(0.42f, 0), (0.26f, 0.4f)], 22, false); m.At(0, 0.14f, 0, Things.All["dragon"]); },
    };

    static void Golem(Model m)
    {
        var rock = new Coat(Palette.Mix(Palette.Shade(Palette.Slate, 0.1f)), Grain.Rock);
        m.Boulder(0, -0.05f, -0.05f, 0.42f, rock).Boulder(-0.42f, -0.06f, 0, 0.27f, rock).Boulder(0.42f, -0.06f, 0, 0.27f, rock).Box(0, 0.4f, 0.02f, 0.46f, 0.44f, 0.4f, rock, null, 0.86f).Box(0, 0.36f, 0.08f, 0.4f, 0.16f, 0.36f, rock).Box(0, 0.66f, 0.17f, 0.46f, 0.1f, 0.12f, rock);
        foreach (int s in (ReadOnlySpan<int>)[-1, 1]) m.Ball(0.11f * s, 0.57f, 0.18f, 0.045f, Look.Warm, 0.8f, 10);
        m.Ball(-0.1f, 0.8f, 0, 0.12f, Look.LightLeaf, 0.5f, 10).Ball(0.28f, 0.2f, 0.25f, 0.1f, Look.LightLeaf, 0.5f, 10);
    }
}

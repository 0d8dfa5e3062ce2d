using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The city wall, 44 units wide: equal stretches with a tower at each joint, and the gate in the middle.</summary>
internal static class WallPainter
{
    public const float Wide = Grounds.Wide * View.Unit, High = 320;
    const float Stretch = 352, Foot = 214;
    /// <summary>The wall goes on to both sides, as far as a wide window looks.</summary>
    public const float On = 6 * Stretch;

    /// <summary>Tier 0 is the bare line of posts, -1 the wall in work.</summary>
    public static SKImage Draw(int tier, float density)
    {
        using var piece = Part(tier, density, false);
        using var gate = Part(tier, density, true);
        return Sheet.Draw(Wide, High, density, c =>
        {
            c.ResetMatrix();
            float middle = Wide * density / 2;
            for (int i = -4; i <= 4; i++)
                if (i != 0) c.DrawImage(piece, MathF.Round(middle + i * Stretch * density - piece.Width / 2f), 0, SKSamplingOptions.Default);
            c.DrawImage(gate, MathF.Round(middle - gate.Width / 2f), 0, SKSamplingOptions.Default);
        });
    }

    /// <summary>The wall beside the city. It begins in the middle of a stretch, where the city's own wall ends.</summary>
    public static SKImage GoOn(int tier, float density)
    {
        using var piece = Part(tier, density, false);
        return Sheet.Draw(On, High, density, c =>
        {
            c.ResetMatrix();
            for (int i = 0; i <= 6; i++) c.DrawImage(piece, MathF.Round(i * Stretch * density - piece.Width / 2f), 0, SKSamplingOptions.Default);
        });
    }

    static SKImage Part(int tier, float density, bool gate)
    {
        var model = new Model();
        // Turned by 45 degrees the wall runs along the picture's width.
        model.At(0, 0, 0, m => Build(m, tier, gate), 45);
        return Render.Draw(model, new Shot(Stretch + 96, High, new((Stretch + 96) / 2, Foot)), density);
    }

    /// <summary>A piece of wall for an icon, with the gate or without.</summary>
    public static void Sample(Model m, int tier, bool gate = true) => Build(m, tier, gate, 1.7f);

    static void Build(Model m, int tier, bool gate, float half = Stretch / View.Unit / 2)
    {
        if (tier <= 0) { Stakes(m, tier, gate, half); return; }
        var k = new Look(tier, Palette.Royal);
        // The wall turns its front half away from the sun: its stone is lighter to make up for it.
        var wall = (tier >= 4 ? Look.PaleStone : tier == 1 ? Look.Planks : Look.Stone).Tint(1.22f);
        float high = 0.7f + 0.13f * tier;
        m.Box(0, 0, 0, half * 2, high, 0.42f, wall).Box(0, 0, 0, half * 2, 0.16f, 0.54f, Look.Stone);
        m.Box(0, high - 0.06f, 0.03f, half * 2, 0.08f, 0.5f, k.Trim).Teeth(0, high, 0, half * 2, 0.44f, wall, 0.2f);
        foreach (int s in (ReadOnlySpan<int>)[-1, 1]) m.Tower(half * s, 0, 0, 0.46f, high + 0.45f, wall, k.Trim, tier >= 3 ? Look.Tiles(Palette.Royal) : null, 0.95f);
        if (!gate)
        {
            if (tier >= 2) m.Banner(-half / 2, high - 0.08f, 0.22f, k.Accent, 0.3f, high * 0.66f).Banner(half / 2, high - 0.08f, 0.22f, k.Accent, 0.3f, high * 0.66f);
            return;
        }
        m.Box(0, 0, 0.05f, 1.7f, high + 0.35f, 0.85f, wall).Teeth(0, high + 0.35f, 0.05f, 1.7f, 0.85f, wall, 0.2f);
        m.Arch(0, 0, 0.5f, 0.95f, high * 0.95f, k.Trim, Look.DarkWood);
        foreach (int s in (ReadOnlySpan<int>)[-1, 1])
            m.Tower(0.98f * s, 0, 0.2f, 0.4f, high + 0.8f, wall, k.Trim, tier >= 2 ? Look.Tiles(Palette.Royal) : null, 1).Flame(0.62f * s, 0.55f, 0.56f, 0.6f);
        m.Box(0, 0, 0.95f, 1.1f, 0.06f, 1.0f, Look.Planks);
        if (tier >= 3) m.Flag(0, high + 0.5f, 0, 0.9f, k.Accent);
    }

    static void Stakes(Model m, int tier, bool gate, float half)
    {
        for (float x = -half; x < half; x += 0.2f)
        {
            if (gate && MathF.Abs(x) < 0.75f) continue;
            float high = 0.42f + 0.08f * Noise.Cell((int)(x * 40), 4);
            m.Column(x, 0, 0, 0.09f, high, Look.Planks, 1, 7).Turned(x, high, 0, Look.PaleWood, [(0.09f, 0), (0, 0.15f)], 7);
        }
        if (gate) foreach (int s in (ReadOnlySpan<int>)[-1, 1]) m.Box(0.8f * s, 0, 0, 0.3f, 1, 0.3f, Look.Planks).Hip(0.8f * s, 1, 0, 0.36f, 0.35f, 0.36f, Look.Hay, 0.08f);
        if (tier == 0) return;
        m.Box(0, 0, -0.1f, half * 2, 0.6f, 0.4f, Look.Stone);
        for (int i = 0; i < 4; i++) Scaffold(m, (i - 1.5f) * half / 2, 0.28f, half / 2, 0.95f);
    }

    /// <summary>Poles with a plank walk between them.</summary>
    internal static void Scaffold(Model m, float x, float z, float wide, float high)
    {
        foreach (int s in (ReadOnlySpan<int>)[-1, 1])
            m.Column(x + s * wide / 2, 0, z, 0.035f, high, Look.Wood, 1, 6).Column(x + s * wide / 2, 0, z + 0.28f, 0.035f, high, Look.Wood, 1, 6);
        m.Box(x, high * 0.55f, z + 0.14f, wide + 0.1f, 0.05f, 0.34f, Look.PaleWood);
        m.Bar(new(x - wide / 2, 0.05f, z + 0.3f), new(x + wide / 2, high * 0.95f, z + 0.3f), 0.022f, Look.Wood, 1, 5);
    }
}

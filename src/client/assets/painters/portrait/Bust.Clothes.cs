/*
 * Dresses the bust from the neck down. Shoulders builds trunk, arms and collar in cloth or steel,
 * then the buttons or the ridge on the breast, and calls Mantle when the face has a cape. Mantle
 * lays a wider shell over that body and adds the fur collar and the clasp.
 */
using System.Numerics;

namespace Highmarch.Client;

// What covers neck and shoulders: a tunic with its buttons, armour, a mantle over either, and ermine for those who wear a crown.
internal static partial class Bust
{
    const float Deep = 0.66f;               // of the body, for a unit of its width

    static readonly Coat Steel = Look.Steel.Tint(0.6f), Polished = Look.Steel.Tint(0.78f);

    static void Shoulders(Model m, Face f)
    {
        var cloth = f.Armour ? Steel : Look.Cloth(f.Cloth);
        var trim = f.Armour ? Look.Gold : Look.Cloth(Palette.Shade(f.Cloth, -0.35f));
        // Only the trunk is flattened by Deep: its widest ring of 0.36 becomes 0.24 deep. The
        // buttons and the ridge below are set by hand to that surface and have to move with it.
        m.At(Matrix4x4.CreateScale(1, 1, Deep), n => n
            .Turned(0, -0.1f, 0, cloth, [(0.3f, 0), (0.36f, 0.2f), (0.34f, 0.34f), (0.2f, 0.43f), (0.13f, 0.46f)], 32, false)
            .Turned(0, 0.19f, 0, trim, [(0.357f, 0), (0.352f, 0.035f), (0.348f, 0.035f)], 32, false));
        foreach (int s in (ReadOnlySpan<int>)[-1, 1])
        {
            m.Turned(0.345f * s, -0.1f, 0, cloth, [(0.13f, 0), (0.135f, 0.14f), (0.11f, 0.25f), (0, 0.31f)], 20, false);
            if (!f.Armour) continue;
            // The second plate is 0.02 narrower but starts 0.07 higher, so its top at 0.30 rises
            // out of the first one's at 0.23.
            for (int i = 0; i < 2; i++) m.Turned(0.35f * s, 0.02f + i * 0.07f, 0, i == 0 ? Steel : Polished, [(0.172f - i * 0.02f, 0), (0.165f - i * 0.02f, 0.07f), (0.11f - i * 0.02f, 0.17f), (0, 0.21f)], 20, false);
            m.Turned(0.35f * s, 0.01f, 0, Look.Gold, [(0.18f, 0), (0.178f, 0.025f)], 20);
        }
        // A cape takes the place of the collar, even over armour.
        if (f.Cape is { } cape) Mantle(m, cape, f.Hat == Headgear.Crown);
        else if (f.Armour) m.Turned(0, 0.3f, -0.01f, Polished, [(0.19f, 0), (0.15f, 0.05f), (0.158f, 0.1f)], 24, false).Turned(0, 0.395f, -0.01f, Look.Gold, [(0.162f, 0), (0.162f, 0.018f)], 24);
        else m.Turned(0, 0.3f, -0.01f, trim, [(0.19f, 0), (0.145f, 0.05f), (0.155f, 0.1f)], 24, false, 50);
        if (f.Armour) m.Bar(new(0, 0.18f, 0.236f), new(0, -0.1f, 0.205f), 0.014f, Polished, 1, 6);
        else for (int i = 0; i < 3; i++) m.Ball(0, 0.115f - i * 0.085f, 0.235f - i * 0.006f, 0.02f, Look.Gold, 1, 10);
    }

    static void Mantle(Model m, SkiaSharp.SKColor color, bool ermine)
    {
        m.At(Matrix4x4.CreateScale(1.06f, 1, 0.8f), n => n
            .Turned(0, 0.12f, 0, Look.Cloth(color), [(0.4f, 0), (0.385f, 0.07f), (0.33f, 0.15f), (0.21f, 0.215f), (0.15f, 0.24f)], 32, false)
            .Turned(0, 0.11f, 0, Look.Gold, [(0.408f, 0), (0.405f, 0.028f)], 32));
        if (ermine)
            for (int i = 0; i < 20; i++)
            {
                // The half step keeps the front middle free for the clasp. Balls of 0.052 stand
                // about 0.07 apart or less, so they overlap into a closed ring.
                var (s, c) = MathF.SinCos((i + 0.5f) * MathF.Tau / 20);
                m.Ball(s * 0.235f, 0.27f, c * 0.19f, 0.052f, Look.White, 0.95f, 9);
            }
        m.Ball(0, 0.215f, 0.262f, 0.042f, Look.Gold, 1, 14).Ball(0, 0.228f, 0.288f, 0.024f, Look.Solid(Palette.Crimson, 1), 1, 10);
    }
}

/*
 * Builds a portrait figure out of simple solids. Build adds shoulders, neck, head and face to the
 * model it is given, then beard, hair and headgear as the Face asks. Paired parts run once for s =
 * -1 and once for 1, which mirrors x. The headgear decides how much hair is made: Heads gives the
 * full head of it, Sides alone what hangs down below a hat. The solids may run into each other,
 * since the nearest surface wins when the model is painted.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>A head with shoulders, 1.1 units high, looking towards z.</summary>
internal static partial class Bust
{
    /// <summary>
    /// Face, hair and hats are placed from here, but the shoulders, the neck, the tip of a long
    /// beard and the hood's collar stand at fixed heights and do not follow a change.
    /// </summary>
    const float Middle = 0.68f;             // height of the head's middle

    public static void Build(Model m, Face f)
    {
        var skin = Look.Solid(f.Skin, 0.08f);
        Shoulders(m, f);
        m.Column(0, 0.3f, -0.01f, 0.11f, 0.2f, skin);
        // Narrows only the two rings at the chin, 0.185 to 0.167 for the upper one. The skull
        // above stays the same, so hair and hats fit every head.
        float jaw = f.Woman ? 0.9f : 1;
        m.Turned(0, Middle - 0.3f, 0, skin, [(0, 0), (0.1f * jaw, 0.02f), (0.185f * jaw, 0.1f), (0.245f, 0.24f), (0.25f, 0.36f), (0.21f, 0.49f), (0.12f, 0.57f), (0, 0.6f)], 28, false);
        foreach (int s in (ReadOnlySpan<int>)[-1, 1])
        {
            m.Ball(0.245f * s, Middle - 0.08f, -0.02f, 0.05f, skin, 1.3f, 10);
            Eye(m, f, s);
        }
        m.Ball(0, Middle - 0.095f, 0.245f, f.Woman ? 0.032f : 0.042f, skin.Tint(1.03f), 1, 12).Bar(new(0, Middle + 0.03f, 0.232f), new(0, Middle - 0.04f, 0.262f), 0.018f, skin, 1.3f);
        var lips = Look.Solid(f.Woman ? new SKColor(0xc4, 0x52, 0x52) : Palette.Between(f.Skin, Palette.Brick, 0.5f));
        m.Bar(new(-0.055f, Middle - 0.148f, 0.208f), new(0, Middle - 0.158f, 0.226f), 0.013f, lips, 1, 6).Bar(new(0, Middle - 0.158f, 0.226f), new(0.055f, Middle - 0.148f, 0.208f), 0.013f, lips, 1, 6);
        if (f.Scar) m.Bar(new(0.13f, Middle + 0.13f, 0.2f), new(0.17f, Middle - 0.08f, 0.19f), 0.008f, Look.Solid(Palette.Rose), 1, 5);
        var hair = Look.Solid(f.HairColor, 0.1f) with { Grain = Grain.Thatch, Size = 0.32f };
        Beards(m, f, hair);
        // Under other hats the cap of hair is left out, as its 0.276 would come through a helmet's
        // 0.275. What hangs down stays for kinds from Long on, so this rests on the order of the
        // Hair enum.
        if (f.Hat is null or Headgear.Crown or Headgear.Hair) Heads(m, f, hair);
        else if (f.Hair >= Hair.Long) Sides(m, hair);
        if (f.Hat is { } hat) Hats(m, f, hat);
    }

    static void Eye(Model m, Face f, int s)
    {
        // The patch is for the side of positive x only, and the return leaves out the eye, lid and
        // brow beneath it.
        if (f.Patch && s > 0)
        {
            m.Ball(0.1f, Middle - 0.045f, 0.18f, 0.07f, Look.Solid(Palette.Ink), 1, 14).Bar(new(-0.24f, Middle + 0.17f, 0.08f), new(0, Middle + 0.13f, 0.25f), 0.012f, Look.Solid(Palette.Ink)).Bar(new(0, Middle + 0.13f, 0.25f), new(0.13f, Middle + 0.05f, 0.23f), 0.012f, Look.Solid(Palette.Ink));
            return;
        }
        // y is the line of the upper lid. White, iris and pupil each hang below it by about their
        // own radius, so their tops meet there, and their fronts at 0.248, 0.255 and 0.259 let
        // each show before the last.
        float x = 0.098f * s, y = Middle + 0.025f;
        m.Ball(x, y - 0.058f, 0.19f, 0.058f, Look.Solid(Palette.Cream, 0.5f), 1, 16);
        m.Ball(x - 0.004f, y - 0.037f, 0.218f, 0.037f, Look.Solid(f.Eyes, 0.5f), 1, 14).Ball(x - 0.005f, y - 0.022f, 0.238f, 0.021f, Look.Solid(Palette.Ink, 0.9f), 1, 10);
        // The offset is not multiplied by s, so the glint lies on the same side in both eyes, as
        // from one light. Grain.Glow makes Render.Lit return its colour without light or shadow.
        m.Ball(x - 0.019f, y + 0.005f, 0.251f, 0.0085f, Look.White with { Grain = Grain.Glow }, 1, 6);
        // The upper lid, and for women a lash at its end.
        var dark = Look.Solid(f.Woman ? Palette.Ink : Palette.Between(f.Skin, Palette.Ink, 0.65f));
        float lid = f.Woman ? 0.013f : 0.01f;
        m.Bar(new(x - 0.057f, y + 0.02f, 0.222f), new(x - 0.01f, y + 0.058f, 0.24f), lid, dark, 1, 6).Bar(new(x - 0.01f, y + 0.058f, 0.24f), new(x + 0.055f, y + 0.02f, 0.222f), lid, dark, 1, 6);
        if (f.Woman) m.Bar(new(x + 0.054f * s, y + 0.02f, 0.222f), new(x + 0.08f * s, y + 0.045f, 0.2f), 0.01f, dark, 0.2f, 5);
        var brow = Look.Solid(Palette.Shade(f.HairColor, -0.25f));
        m.Bar(new(x - 0.052f * s, y + 0.1f, 0.242f), new(x + 0.058f * s, y + 0.116f, 0.205f), f.Woman ? 0.013f : 0.02f, brow, 0.6f, 6);
    }

    static void Beards(Model m, Face f, Coat hair)
    {
        // Each kind builds on the one before: a moustache stops after the two bars, a short beard
        // after the jaw, and only the long one gets the hanging part.
        if (f.Beard == Beard.None) return;
        foreach (int s in (ReadOnlySpan<int>)[-1, 1]) m.Bar(new(0.005f * s, Middle - 0.115f, 0.245f), new(0.095f * s, Middle - 0.145f, 0.2f), 0.026f, hair, 0.4f, 8);
        if (f.Beard == Beard.Moustache) return;
        float thick = f.Beard == Beard.Short ? 0.012f : 0.035f, y = Middle - 0.3f;
        // The beard follows the jaw, open above the mouth.
        for (int i = -4; i <= 4; i++)
        {
            float a = i * 0.3f, drop = MathF.Cos(a) * 0.1f;
            // The balls sink by the same thick by which they grow, so a fuller beard gains
            // downwards rather than up over the mouth.
            m.Ball(MathF.Sin(a) * 0.2f, y + 0.1f - drop - thick, MathF.Cos(a) * 0.16f, 0.062f + thick, hair, 1.15f, 10);
        }
        if (f.Beard != Beard.Long) return;
        m.Turned(0, 0.12f, 0.17f, hair, [(0, 0), (0.06f, 0.08f), (0.12f, 0.24f), (0.12f, 0.34f)], 14, false);
    }

    static void Heads(Model m, Face f, Coat hair)
    {
        if (f.Hair == Hair.None) return;
        // The cap is turned about its own origin and only then lifted to the head; the other way
        // round the turn would swing it off its place. The turn of -0.42, about 24 degrees, tips
        // the top back, so the rim rises by some 0.1 over the forehead and sinks at the nape.
        void Cap(float grow) => m.At(Matrix4x4.CreateRotationX(-0.42f) * Matrix4x4.CreateTranslation(0, Middle + 0.03f, -0.025f), n => n.Turned(0, 0, 0, hair, [(0.255f + grow, -0.05f), (0.268f + grow, 0.05f), (0.23f + grow, 0.18f), (0.13f + grow, 0.265f + grow), (0, 0.29f + grow)], 24, false));
        Cap(f.Hair == Hair.Wild ? 0.03f : 0.008f);
        switch (f.Hair)
        {
            case Hair.Short: m.Bar(new(-0.14f, Middle + 0.21f, 0.16f), new(0.12f, Middle + 0.235f, 0.17f), 0.05f, hair, 0.7f); break;
            // Steps of 2.4 radians, about 137 degrees, wind the curls outwards without lining them
            // up in rows. The radius goes from 0.06 to 0.255 while the height falls by half of it.
            case Hair.Curly: for (int i = 0; i < 16; i++) { float a = i * 2.4f, r = 0.06f + 0.013f * i; m.Ball(MathF.Cos(a) * r, Middle + 0.2f - r * 0.5f, MathF.Sin(a) * r - 0.03f, 0.085f, hair, 1, 9); } break;
            // Tufts point outwards and up from the skull, and the jump to Long adds the hanging
            // hair and the parting below them.
            case Hair.Wild: for (int i = 0; i < 14; i++) { float a = i * 2.4f, up = 0.1f + 0.02f * i; m.Bar(new(MathF.Cos(a) * 0.17f, Middle + up, MathF.Sin(a) * 0.17f - 0.05f), new(MathF.Cos(a) * 0.34f, Middle + up + 0.08f, MathF.Sin(a) * 0.3f - 0.09f), 0.06f, hair, 0.15f, 7); } goto case Hair.Long;
            case Hair.Long: Sides(m, hair); Parting(m, hair); break;
            case Hair.Braids:
                // Seven balls, 0.07 apart in height, shrink from 0.055 to 0.037, which is still
                // enough for neighbours to overlap.
                foreach (int s in (ReadOnlySpan<int>)[-1, 1]) { for (int i = 0; i < 7; i++) m.Ball(s * (0.245f + 0.006f * i), Middle - 0.1f - i * 0.07f, 0.05f + i * 0.013f, 0.055f - i * 0.003f, hair, 1, 9); }
                Parting(m, hair);
                break;
            case Hair.Bun: m.Ball(0, Middle + 0.21f, -0.16f, 0.13f, hair, 0.95f, 14); Parting(m, hair); break;
        }
    }

    /// <summary>Falls from the middle of the forehead to both temples.</summary>
    static void Parting(Model m, Coat hair)
    {
        foreach (int s in (ReadOnlySpan<int>)[-1, 1])
            for (int i = 0; i <= 8; i++)
            {
                float t = i / 8f, x = 0.02f + 0.215f * t;
                // The height falls with the square of t, from 0.21 to 0.05 above Middle, slowly at
                // the parting and steeply at the temple. z follows a circle of radius 0.246, and
                // Max keeps the root from NaN if x is ever made to reach past it.
                m.Ball(x * s, Middle + 0.21f - 0.16f * t * t, MathF.Sqrt(MathF.Max(0, 0.0605f - x * x)) * 0.86f - 0.012f, 0.055f - 0.01f * t, hair, 1, 9);
            }
    }

    static void Sides(Model m, Coat hair)
    {
        foreach (int s in (ReadOnlySpan<int>)[-1, 1]) m.Turned(0.21f * s, Middle - 0.46f, -0.07f, hair, [(0, 0), (0.075f, 0.06f), (0.1f, 0.25f), (0.085f, 0.5f), (0, 0.56f)], 12, false);
        m.Turned(0, Middle - 0.46f, -0.14f, hair, [(0.12f, 0), (0.2f, 0.2f), (0.2f, 0.5f)], 16, false);
    }

    static void Hats(Model m, Face f, Headgear hat)
    {
        float y = Middle;
        // Cloth hats and the plume take the colour of the tunic. Headgear.Hair has no case, so it
        // adds nothing here and leaves the hair from Heads to be seen.
        switch (hat)
        {
            case Headgear.Crown:
                m.Turned(0, y + 0.12f, -0.01f, Look.Gold, [(0.262f, 0), (0.275f, 0.09f), (0.255f, 0.09f)], 24);
                // Nine points stand 40 degrees apart. As nine is odd, the first and last jewel are
                // both crimson, and the start of 0.34 puts that pair at the side, about positive
                // x, not at the brow.
                for (int i = 0; i < 9; i++) { var (s, c) = MathF.SinCos(i * MathF.Tau / 9 + 0.34f); m.Turned(c * 0.266f, y + 0.2f, s * 0.266f - 0.01f, Look.Gold, [(0.055f, 0), (0.02f, 0.1f), (0, 0.13f)], 6).Ball(c * 0.272f, y + 0.145f, s * 0.272f - 0.01f, 0.02f, Look.Solid(i % 2 == 0 ? Palette.Crimson : Palette.Sky, 1), 1, 7); }
                break;
            case Headgear.Helmet: m.Turned(0, y + 0.06f, 0, Polished, [(0.272f, 0), (0.275f, 0.1f), (0.2f, 0.24f), (0, 0.34f)], 24, false).Turned(0, y + 0.05f, 0, Look.Gold, [(0.284f, 0), (0.284f, 0.045f)], 24).Bar(new(0, y + 0.08f, 0.27f), new(0, y - 0.06f, 0.285f), 0.018f, Look.Gold); break;
            // The plume falls with the square of i, from 0.32 to about 0.10 above Middle, while it
            // runs from front to back, which bends it into an arc.
            case Headgear.GreatHelm: m.Turned(0, y + 0.05f, 0, Polished, [(0.28f, 0), (0.285f, 0.12f), (0.2f, 0.27f), (0, 0.33f)], 24, false); foreach (int s in (ReadOnlySpan<int>)[-1, 1]) m.Turned(0.235f * s, y - 0.24f, 0.02f, Steel, [(0.05f, 0), (0.075f, 0.12f), (0.07f, 0.3f)], 12, false); for (int i = 0; i < 7; i++) m.Ball(0, y + 0.32f - i * i * 0.006f, 0.13f - i * 0.07f, 0.08f, Look.Cloth(f.Cloth) with { Grain = Grain.Leaves }, 1.1f, 9); break;
            case Headgear.Hood:
                var hood = Look.Cloth(Palette.Shade(f.Cloth, -0.12f));
                m.Turned(0, y - 0.3f, -0.03f, hood, [(0.24f, 0), (0.31f, 0.22f), (0.315f, 0.38f), (0.26f, 0.52f)], 28, false, 105).Turned(0, y + 0.21f, -0.03f, hood, [(0.268f, 0), (0.2f, 0.1f), (0.09f, 0.17f), (0, 0.22f)], 28, false);
                // This collar lies on the shoulders, so it is flattened like the clothes, though
                // less, at 0.8 against Deep's 0.66.
                m.At(Matrix4x4.CreateScale(1, 1, 0.8f), n => n.Turned(0, 0.2f, -0.03f, hood, [(0.36f, 0), (0.28f, 0.12f), (0.2f, 0.2f)], 22, false));
                break;
            case Headgear.Cap: m.Turned(0, y + 0.17f, -0.02f, Look.Cloth(f.Cloth), [(0.33f, 0), (0.33f, 0.025f), (0.25f, 0.04f), (0.23f, 0.15f), (0.12f, 0.22f), (0, 0.23f)], 24, false).Bar(new(0.2f, y + 0.2f, 0.12f), new(0.36f, y + 0.46f, 0), 0.025f, Look.Solid(Palette.Cream), 0.5f); break;
            case Headgear.Pointed: m.Turned(0, y + 0.17f, 0, Look.Cloth(f.Cloth), [(0.39f, 0), (0.38f, 0.025f), (0.25f, 0.05f), (0.17f, 0.18f), (0.08f, 0.32f), (0, 0.4f)], 24, false).Turned(0, y + 0.21f, 0, Look.Gold, [(0.25f, 0), (0.235f, 0.05f)], 24); break;
        }
    }
}

/*
 * Registers the pictures of the great beast with a PaintingBook: map sprites, ground rings, screen
 * scenes and burning arrows. Enter is the way in; it adds a few fixed names and hands Find to the
 * book as a rule that turns a sprite name into a Painting. Sprites and scenes both model the beast
 * through Build, which sets the pose from mood and step and passes the shell's height and the
 * colours on to Head. The drawing sits in callbacks that make a new Model on each run, so the
 * pictures share only constant settings.
 */
using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>
/// The great beast of the map, on whose back a wood has grown: beast_MOOD_WAY_STEP. Moods are calm, angry, weak and dead; ways count
/// eighths of a turn on the screen from the right, against the clock; steps 1 and 2 are its breath, 3 and 4 its bite.
/// </summary>
internal static class Beasts
{
    static readonly Shot Whole = new(512, 512, new(256, 350)) { Zoom = 3, Line = 2, Shadow = 0.5f };
    /// <summary>
    /// Find accepts only these words, and an underscore in one would break its split into four
    /// parts. Build and Head compare the same strings, and a word they don't test for is shown as
    /// calm.
    /// </summary>
    static readonly string[] moods = ["calm", "angry", "weak", "dead"];

    public static void Enter(PaintingBook book)
    {
        // Way 7 and step 1 are within Find's limits and the mood comes from the list, so the
        // result can't be null here.
        foreach (var mood in moods) book.Add(Find($"beast_{mood}_7_1")!);
        book.Rule(Find);
        book.Flat("beast_ring", 512, 288, c => Ring(c, Palette.Cream, 5), sprite: true);
        book.Flat("beast_ring_on", 512, 288, c => Ring(c, Palette.Gold, 10), sprite: true);
        foreach (var (name, mood, land) in ((string, string, int)[])[
            ("boss_normal", "calm", 0), ("boss_mad", "angry", 2),
            ("boss_awake", "weak", 1), ("boss_dead", "dead", 3),
            ("worldboss_img", "calm", 1)])
            book.Add(new(name, 552, 224, density => Scene(mood, land, density)));
        for (int i = 1; i <= 4; i++)
        {
            // A for loop has one i for all its rounds, so a callback run later would read 5; the
            // copy keeps each picture's own step.
            int step = i;
            book.Solid("beast_fire_" + i, new(256, 256, new(128, 190)) { Zoom = 2, Line = 1.4f, Shadow = 0 }, m => Flames(m, step));
        }
    }

    static Painting? Find(string name)
    {
        // Exactly four parts are required, so beast_ring, beast_ring_on and beast_fire_1 give null
        // here and are left to their own entries.
        if (name.Split('_') is not ["beast", var mood, var eighth, var phase] || !moods.Contains(mood)) return null;
        // NumberStyles.None takes digits only, so a minus sign already fails and way needs just an
        // upper limit.
        if (!int.TryParse(eighth, NumberStyles.None, CultureInfo.InvariantCulture, out int way)
            || !int.TryParse(phase, NumberStyles.None, CultureInfo.InvariantCulture, out int step)
            || way > 7 || step is < 1 or > 4)
            return null;
        return new(name, Whole.Wide, Whole.High, density =>
        {
            var model = new Model();
            // Way 7 gives 360 degrees, a full turn, and so shows the beast as Build leaves it,
            // looking along x; way 0 gives 45.
            model.At(0, 0, 0, m => Build(m, mood, step), 45 + way * 45);
            return Render.Draw(model, Whole, density);
        }) { Sprite = true, Group = "map", Scale = Engine.PictureRenderer.PictureUnits / ScenePlan.PictureUnit };
    }

    /// <summary>Builds the great beast in a mood, at one step of its bite. It looks along x.</summary>
    public static void Build(Model m, string mood, int step)
    {
        bool angry = mood == "angry", weak = mood == "weak", dead = mood == "dead", bites = step > 2 && !dead;
        // Death overrides the step, so a dead beast neither breathes nor bites. The values reach
        // the body through floor: 0.2 when calm at step 1, 0.23 at step 2, 0.09 when weak and
        // about -0.11 when dead, which sinks the belly into the ground.
        float breath = dead ? -0.12f : step == 2 ? 0.03f : 0, low = dead ? 0.34f : weak ? 0.2f : 0;
        var hide = Look.Solid(dead ? Palette.Slate : Palette.Between(Palette.Pine, Palette.Oak, angry ? 0.75f : 0.4f)) with { Grain = Grain.Tiles, Size = 0.6f };
        var horn = Look.Solid(Palette.Cream, 0.2f);
        var moss = dead ? Look.Grass.Tint(0.8f) : angry ? Look.Leaf.With(Palette.Mix(Palette.Amber) * 0.85f) : Look.Leaf;

        // Four legs like towers, or stretched away when it lies.
        foreach (int s in (ReadOnlySpan<int>)[-1, 1])
            foreach (int f in (ReadOnlySpan<int>)[-1, 1])
            {
                var hip = new Vector3(0.36f * f, 0.38f - low + breath, 0.34f * s);
                // In a bite only the front feet, where f is 1, step forward by 0.1.
                var foot = dead ? new Vector3(0.52f * f, 0.05f, 0.66f * s) : new Vector3(0.42f * f + (bites && f > 0 ? 0.1f : 0), 0.06f, 0.42f * s);
                m.Bar(hip, foot, 0.16f, hide, 0.85f, 10).Ball(foot.X, 0, foot.Z, 0.17f, hide, 0.75f, 12);
                for (int toe = -1; toe <= 1; toe++) m.Ball(foot.X + 0.15f, 0, foot.Z + toe * 0.09f, 0.05f, horn, 0.9f, 6);
            }

        // The shell, and the wood that has grown there while it slept.
        float floor = 0.2f - low * 0.55f + breath;
        // Belly, rock rim and moss are stacked, each starting 0.02 below the top of the one before
        // so that no seam opens: the belly ends at floor + 0.26 and the rim starts at floor +
        // 0.24.
        m.Turned(0, floor, 0, hide, [(0.3f, 0), (0.62f, 0.14f), (0.7f, 0.26f)], 22, false);
        m.Turned(0, floor + 0.24f, 0, Look.Rock, [(0.74f, 0), (0.76f, 0.06f), (0.66f, 0.14f)], 22, false);
        m.Turned(0, floor + 0.36f, 0, moss, [(0.69f, 0), (0.6f, 0.16f), (0.4f, 0.29f), (0.18f, 0.35f), (0, 0.36f)], 22, false);
        // This is 0.12 below the crown of the moss at floor + 0.72, so what grows on the slope is
        // rooted inside it and doesn't hover.
        float top = floor + 0.6f;
        for (int i = 0; i < 9; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.Tau / 9 + 0.2f);
            m.Cone(c * 0.68f, floor + 0.33f, s * 0.68f, 0.07f, 0.17f, horn, 7);
        }
        m.Tree(-0.05f, top + 0.04f, -0.2f, 0.95f, moss).Fir(-0.34f, top - 0.06f, 0.08f, 0.72f)
            .Fir(0.22f, top - 0.02f, -0.02f, 0.6f).Bush(0.3f, top - 0.08f, -0.26f, 1.1f).Bush(-0.2f, top - 0.02f, 0.34f, 1.1f, moss)
            .Boulder(0.1f, top - 0.03f, 0.3f, 0.13f);
        m.Tower(-0.08f, top, 0.12f, 0.12f, 0.34f, Look.Stone, Look.DarkStone, Look.Tiles(Palette.Brick), 0.16f);

        // The beast's tail.
        var last = new Vector3(-0.6f, floor + 0.2f, 0);
        for (int i = 1; i <= 5; i++)
        {
            // The square of i bends the tail more towards its tip, up to 0.35 sideways, or 0.105
            // when dead. Odd and even steps swing it to opposite sides, and the lower limit of
            // 0.07 keeps a sunken beast's tail above ground.
            var next = new Vector3(-0.6f - i * 0.13f, MathF.Max(0.07f, floor + 0.2f - i * 0.06f), (step % 2 == 0 ? 1 : -1) * (dead ? 0.3f : 1) * i * i * 0.014f);
            m.Bar(last, next, 0.17f - i * 0.025f, hide, 0.85f, 10);
            m.Cone(next.X, next.Y + 0.1f - i * 0.012f, next.Z, 0.045f, 0.12f, horn, 6);
            last = next;
        }
        Head(m, mood, hide, horn, moss, floor, bites);
    }

    static void Head(Model m, string mood, Coat hide, Coat horn, Coat moss, float floor, bool bites)
    {
        bool angry = mood == "angry", weak = mood == "weak", dead = mood == "dead";
        var neck = new Vector3(0.6f, floor + 0.2f, 0);
        // The first match wins, so a weak beast keeps its head low even in a bite. A calm one that
        // bites starts from the angry pose and lunges from (1.08, 0.62) to (1.22, 0.42).
        var head = dead ? new Vector3(1.02f, 0.1f, 0.1f) : weak ? new Vector3(1.02f, 0.2f, 0) : angry || bites ? new Vector3(1.08f, 0.62f, 0) : new Vector3(1.02f, 0.52f, 0);
        if (bites) head += new Vector3(0.14f, -0.2f, 0);
        // The two halves overlap between 0.5 and 0.55 of the way, which closes the joint.
        m.Bar(neck, Vector3.Lerp(neck, head, 0.55f), 0.21f, hide, 0.9f, 12).Bar(Vector3.Lerp(neck, head, 0.5f), head, 0.19f, hide, 0.95f, 12);
        for (int i = 1; i < 4; i++) { var p = Vector3.Lerp(neck, head, i / 4f); m.Ball(p.X, p.Y + 0.1f, p.Z, 0.11f, moss, 0.7f, 10); }
        float open = dead ? 0.03f : bites ? 0.17f : angry ? 0.13f : 0.02f;
        m.At(head.X, head.Y - 0.1f, head.Z, h =>
        {
            h.Ball(0, 0, 0, 0.24f, hide, 0.85f, 16).Ball(0.2f, 0.04f, 0, 0.18f, hide, 0.7f, 14);
            h.Ball(0.17f, -0.05f - open, 0, 0.17f, hide.Tint(0.85f), 0.6f, 14);
            // Only an angry or biting mouth, open by 0.13 or 0.17, passes this limit and shows its
            // red inside.
            if (open > 0.1f) h.Ball(0.2f, 0.02f - open * 0.4f, 0, 0.13f, Look.Solid(Palette.Crimson), 0.5f, 12);
            h.Ball(-0.05f, 0.26f, 0, 0.16f, moss, 0.6f, 12);
            foreach (int s in (ReadOnlySpan<int>)[-1, 1])
            {
                h.Bar(new(-0.06f, 0.3f, 0.15f * s), new(-0.16f, 0.52f, 0.3f * s), 0.065f, horn, 0.25f, 8);
                var eye = new Vector3(0.15f, 0.22f, 0.13f * s);
                if (dead)
                    h
                        .Bar(eye + new Vector3(0.06f, 0.09f, 0), eye + new Vector3(0.06f, 0, 0.04f * s), 0.015f, Look.Hollow)
                        .Bar(eye + new Vector3(0.06f, 0.09f, 0.04f * s), eye + new Vector3(0.06f, 0, 0), 0.015f, Look.Hollow);
                else
                {
                    h.Ball(eye.X, eye.Y, eye.Z, 0.075f, angry ? Look.Fire : Look.Warm, weak ? 0.55f : 0.95f, 10)
                        .Ball(eye.X + 0.055f, eye.Y + 0.04f, eye.Z + 0.02f * s, 0.03f, Look.Hollow, 1.2f, 6);
                    // The brow's slope carries the mood: it falls steeply to the front when angry,
                    // from 0.17 to 0.1, and rises when weak, from 0.1 to 0.14.
                    h.Bar(eye + new Vector3(-0.05f, weak ? 0.1f : 0.17f, 0), eye + new Vector3(0.09f, angry ? 0.1f : 0.14f, -0.02f * s), 0.03f, hide.Tint(0.7f));
                }
                h.Ball(0.35f, 0.14f, 0.06f * s, 0.025f, Look.Hollow, 1, 6);
                for (int i = 0; i < 3; i++) h.Cone(0.2f + i * 0.055f, 0.03f - open, (0.13f - i * 0.03f) * s, 0.025f, 0.08f, horn, 5);
            }
        });
    }

    /// <summary>The beast in front of its land, as screens show it.</summary>
    static SKImage Scene(string mood, int land, float density)
    {
        var model = new Model();
        model.At(0, 0, 0, m => Build(m, mood, mood == "angry" ? 3 : 1), -12);
        // The image is disposed when Scene returns, so the callback below has to run inside
        // Sheet.Draw and not later.
        using var beast = Render.Draw(model, new(400, 300, new(180, 232)) { Zoom = 1.8f, Line = 2, Shadow = 0.5f }, density);
        return Sheet.Draw(552, 224, density, c =>
        {
            RoadSigns.Land(c, land);
            c.DrawImage(beast, SKRect.Create(90, -62, 400, 300), new SKSamplingOptions(SKFilterMode.Linear));
        });
    }

    /// <summary>A broken circle on the ground.</summary>
    static void Ring(SKCanvas c, SKColor color, float thick)
    {
        // Each arc covers 33 of its 45 degrees, which leaves gaps of 12. The ink goes first and is
        // 6 wider, so it stays visible as an edge of 3 on both sides of the colour.
        for (int i = 0; i < 8; i++)
        {
            using var build = new SKPathBuilder();
            build.AddArc(new(24, 22, 488, 266), i * 45 + 6, 33);
            using var arc = build.Detach();
            c.Line(arc, Palette.Ink.WithAlpha(150), thick + 6);
            c.Line(arc, color, thick);
        }
    }

    /// <summary>Arrows that burn in the beast's shell.</summary>
    static void Flames(Model m, int step)
    {
        for (int i = 0; i < 5; i++)
        {
            var (s, c) = MathF.SinCos(i * 1.9f);
            // Each step moves the wave by a quarter turn, so four steps close the loop and step 4
            // leads back into step 1. Flame 0 goes 1.55, 1.1, 0.65, 1.1; the shift of 1.4 per
            // arrow keeps the others out of time with it.
            float size = 1.1f + 0.45f * MathF.Sin(step * MathF.PI / 2 + i * 1.4f);
            m.Bar(new(c * 0.4f, 0.1f, s * 0.34f), new(c * 0.52f, 0.5f, s * 0.46f), 0.014f, Look.Wood).Flame(c * 0.4f, 0.12f, s * 0.34f, size);
        }
    }
}

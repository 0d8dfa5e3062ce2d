/*
 * Builds the dressings of buildings from the basic bodies: openings, battlements, round towers,
 * flags and hangings. Each method adds corners and faces to the shared model through the current
 * placement and returns the model, so calls can be chained. Pieces on a wall are layered by small
 * steps in z, which keeps each nearer layer in front of the one behind. The work goes to Box,
 * Turned, Flat and their kin, save for the flag's cloth, which writes its own corners and
 * triangles to get a bent surface.
 */
using System.Numerics;

namespace Highmarch.Client;

/// <summary>Parts of buildings. Those that hang on a wall face z, at the wall's plane; turn them by 90 degrees for a wall that faces x.</summary>
internal sealed partial class Model
{
    /// <summary>
    /// The pane's foot is at y, and the frame reaches 0.04 below and above the pane. Box is centred
    /// on its z, so the fronts lie at z + 0.045 (frame), 0.055 (pane), 0.065 (middle bar) and 0.1
    /// (sill). Keep that order when changing a depth, or the pane sinks into the frame.
    /// </summary>
    public Model Window(float x, float y, float z, Coat frame, float wide = 0.2f, float high = 0.27f, Coat? pane = null)
    {
        Box(x, y - 0.04f, z + 0.02f, wide + 0.1f, high + 0.08f, 0.05f, frame);
        Box(x, y, z + 0.035f, wide, high, 0.04f, pane ?? Look.Glass);
        Box(x, y, z + 0.05f, 0.03f, high, 0.03f, frame);
        return Box(x, y - 0.07f, z + 0.05f, wide + 0.16f, 0.05f, 0.1f, frame);
    }

    /// <summary>
    /// The step's top lies at y + 0.02 and it reaches out to z + 0.22, so it covers the foot of the
    /// leaf, whose front is at z + 0.065.
    /// </summary>
    public Model Door(float x, float y, float z, Coat frame, float wide = 0.3f, float high = 0.46f)
    {
        Box(x, y, z + 0.02f, wide + 0.12f, high + 0.07f, 0.06f, frame);
        Box(x, y, z + 0.04f, wide, high, 0.05f, Look.DarkWood);
        Box(x + wide * 0.3f, y + high * 0.45f, z + 0.07f, 0.05f, 0.05f, 0.03f, Look.Gold);
        return Box(x, y - 0.06f, z + 0.12f, wide + 0.2f, 0.08f, 0.2f, Look.Stone);
    }

    /// <summary>A round-headed opening with a stone frame; what fills it is dark unless told.</summary>
    public Model Arch(float x, float y, float z, float wide, float high, Coat frame, Coat? fill = null)
    {
        // With 0.08 more radius and 0.08 more height, the frame's curve starts at the same level
        // as the fill's, so the border is an even 0.08 around the head as long as high is at least
        // wide / 2.
        ArchPlate(x, y, z + 0.05f, wide + 0.16f, high + 0.08f, frame);
        return ArchPlate(x, y, z + 0.08f, wide, high, fill ?? Look.Hollow);
    }

    Model ArchPlate(float x, float y, float z, float wide, float high, Coat coat)
    {
        const int steps = 8;
        // The straight sides end at spring, where the half circle begins. When high is less than
        // the radius, spring is 0 and the plate is as tall as its radius, not as high.
        float r = wide / 2, spring = MathF.Max(0, high - r);
        Span<Vector3> ring = stackalloc Vector3[steps + 3];
        ring[0] = new(x - r, y, z);
        ring[1] = new(x + r, y, z);
        // The arc runs from the right side over the top to the left, so the whole ring goes
        // counterclockwise seen from +z and Flat gives it a normal towards z.
        for (int i = 0; i <= steps; i++)
        {
            var (s, c) = MathF.SinCos(MathF.PI * i / steps);
            ring[i + 2] = new(x + r * c, y + spring + r * s, z);
        }
        NextPart();
        return Flat(coat, ring);
    }

    public Model Chimney(float x, float y, float z, float high, Coat stone)
        => Box(x, y, z, 0.22f, high, 0.22f, stone).Box(x, y + high, z, 0.28f, 0.07f, 0.28f, stone, Look.Hollow);

    /// <summary>Battlements around the top of a square tower.</summary>
    public Model Teeth(float x, float y, float z, float wide, float deep, Coat stone, float size = 0.17f)
    {
        // Teeth and gaps are about equally wide: 1 wide at size 0.17 gives 2.94, rounded to 3, so
        // 4 teeth. At least 2 are kept, or the division by across - 1 would fail.
        int across = Math.Max(2, (int)MathF.Round(wide / size / 2) + 1), along = Math.Max(2, (int)MathF.Round(deep / size / 2) + 1);
        for (int i = 0; i < across; i++)
        {
            float a = -wide / 2 + size / 2 + (wide - size) * i / (across - 1);
            Box(x + a, y, z + deep / 2 - size / 2, size, size, size, stone);
            Box(x + a, y, z - deep / 2 + size / 2, size, size, size, stone);
        }
        // Starts at 1 and stops one early because the first loop has already set the corner teeth.
        for (int i = 1; i < along - 1; i++)
        {
            float b = -deep / 2 + size / 2 + (deep - size) * i / (along - 1);
            Box(x + wide / 2 - size / 2, y, z + b, size, size, size, stone);
            Box(x - wide / 2 + size / 2, y, z + b, size, size, size, stone);
        }
        return this;
    }

    /// <summary>A round tower with a wider crown of teeth, and a pointed roof when one is given.</summary>
    public Model Tower(float x, float y, float z, float radius, float high, Coat wall, Coat trim, Coat? roof, float roofHigh = 0.8f, Coat? top = null)
    {
        Turned(x, y, z, wall, [(radius * 1.1f, 0), (radius, 0.2f), (radius, high - 0.12f), (radius * 1.18f, high), (radius * 1.18f, high + 0.16f), (0, high + 0.16f)]);
        Turned(x, y, z, trim, [(radius * 1.06f, high - 0.2f), (radius * 1.06f, high - 0.13f), (radius * 1.0f, high - 0.13f)]);
        // A roof takes the place of the teeth. Its cone starts 0.06 below the crown's top and is
        // wider than the crown, so no gap shows.
        if (roof is { } r)
        {
            Cone(x, y + high + 0.1f, z, radius * 1.42f, roofHigh, r);
            Ball(x, y + high + roofHigh + 0.06f, z, 0.06f, top ?? Look.Gold, 1, 8);
            return this;
        }
        for (int i = 0; i < 8; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.Tau / 8 + 0.2f);
            // The turn is the negative of the tooth's angle (0.2 radians is about 11 degrees),
            // because a positive turn carries x towards -z. The box's x side then points outwards.
            At(x + c * radius * 1.06f, y + high + 0.16f, z + s * radius * 1.06f, m => m.Box(0, 0, 0, 0.14f, 0.15f, radius * 0.4f, wall), -(i * 45 + 11));
        }
        return this;
    }

    public Model Flag(float x, float y, float z, float high, Coat cloth, float wide = 0.42f, float tall = 0.27f)
    {
        Column(x, y, z, 0.025f, high, Look.Wood, 1, 6).Ball(x, y + high, z, 0.045f, Look.Gold, 1, 8);
        // The cloth waves away from the pole along the picture's width.
        const int steps = 6;
        NextPart();
        ushort use = Use(cloth);
        // Taken after the pole and ball are added, since the triangles below count from the
        // cloth's own first corner.
        int first = Corners.Count;
        for (int i = 0; i <= steps; i++)
        {
            // Going run along x and -run along z covers about t * wide, as 0.71 is near half the
            // root of 2. The wave is added to both axes, so it swings across that direction, and
            // its factor t holds it at 0 on the pole.
            float t = i / (float)steps, wave = MathF.Sin(t * 6.5f) * 0.05f * t, run = t * wide * 0.71f;
            var foot = new Vector3(x + run + wave, y + high - 0.03f - tall + t * 0.02f, z - run + wave);
            float lean = MathF.Cos(t * 6.5f) * 0.5f;
            var normal = new Vector3(0.7f + lean * 0.4f, 0.25f, 0.7f - lean * 0.4f);
            Add(foot, normal, new(t * wide, 0));
            Add(foot + new Vector3(0, tall * (1 - t * 0.25f), 0), normal, new(t * wide, tall));
        }
        for (int i = 0; i < steps; i++)
        {
            // Each step added a foot corner and then a top corner, so feet are even and tops odd,
            // counted from first.
            int a = first + i * 2;
            Triangle(a, a + 2, a + 1, use);
            Triangle(a + 1, a + 2, a + 3, use);
        }
        return this;
    }

    /// <summary>A long cloth hanging down a wall.</summary>
    public Model Banner(float x, float top, float z, Coat cloth, float wide = 0.24f, float high = 0.6f, Coat? edge = null)
    {
        Box(x, top, z + 0.05f, wide + 0.08f, 0.035f, 0.05f, edge ?? Look.Gold);
        NextPart();
        // The first edge is the slanted left half of the point, and Flat lays the pattern along
        // it; starting the ring elsewhere turns the pattern.
        Flat(cloth, new(x - wide / 2, top - high * 0.8f, z + 0.06f), new(x, top - high, z + 0.06f),
            new(x + wide / 2, top - high * 0.8f, z + 0.06f), new(x + wide / 2, top, z + 0.06f),
            new(x - wide / 2, top, z + 0.06f));
        return Flat(edge ?? Look.Gold, new(x - wide * 0.2f, top - high * 0.45f, z + 0.07f),
            new(x, top - high * 0.6f, z + 0.07f), new(x + wide * 0.2f, top - high * 0.45f, z + 0.07f),
            new(x, top - high * 0.25f, z + 0.07f));
    }
}

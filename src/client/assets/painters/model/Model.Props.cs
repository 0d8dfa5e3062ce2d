/*
 * Builds trees, stores, fences, rocks and camp gear from the basic bodies, adding them to the
 * shared model and returning it for chaining. Props that can be turned are made around their own
 * origin inside At, which sets the placement and restores it afterwards; the others work straight
 * from the given point. Sizes are mostly fractions of one size argument, so a prop keeps its
 * proportions when scaled. The boulder alone makes its own mesh, with a shape that depends on
 * where it stands.
 */
using System.Numerics;

namespace Highmarch.Client;

/// <summary>Small things that stand about: they make a place look lived in.</summary>
internal sealed partial class Model
{
    public Model Tree(float x, float y, float z, float size = 1, Coat? leaf = null)
    {
        var l = leaf ?? Look.Leaf;
        // The trunk rises to 0.3 and the main crown starts at 0.2, so they overlap and no gap
        // opens at any size.
        Column(x, y, z, 0.055f * size, 0.3f * size, Look.DarkWood, 0.8f, 8);
        Ball(x, y + 0.2f * size, z, 0.25f * size, l, 0.95f, 12);
        Ball(x - 0.1f * size, y + 0.42f * size, z + 0.05f * size, 0.17f * size, l.Tint(1.08f), 0.95f, 10);
        return Ball(x + 0.12f * size, y + 0.36f * size, z - 0.06f * size, 0.15f * size, l.Tint(0.94f), 0.95f, 10);
    }

    public Model Fir(float x, float y, float z, float size = 1)
    {
        Column(x, y, z, 0.05f * size, 0.2f * size, Look.DarkWood, 1, 6);
        // The feet stand at 0.14, 0.34 and 0.54 of size and each cone is 0.36 high, so each tier
        // covers the tip of the one below; the top ends at 0.9.
        for (int i = 0; i < 3; i++) Cone(x, y + (0.14f + i * 0.2f) * size, z, (0.28f - i * 0.065f) * size, 0.36f * size, Look.Pine.Tint(0.95f + i * 0.09f), 10);
        return this;
    }

    public Model Bush(float x, float y, float z, float size = 1, Coat? leaf = null) => Ball(x, y - 0.05f * size, z, 0.14f * size, leaf ?? Look.LightLeaf, 0.8f, 10);

    /// <summary>
    /// The hoops follow the bulge: the lower one widens upwards and the upper one narrows. Their
    /// radii stay a little above the staves' at the same height, for example 0.118 against 0.110 at
    /// height 0.05; change the outline and the hoops must follow.
    /// </summary>
    public Model Barrel(float x, float y, float z, float size = 1)
    {
        Turned(x, y, z, Look.Planks, [(0.1f * size, 0), (0.125f * size, 0.12f * size), (0.1f * size, 0.25f * size), (0, 0.25f * size)], 12);
        Turned(x, y + 0.05f * size, z, Look.Iron, [(0.118f * size, 0), (0.122f * size, 0.03f * size)], 12);
        return Turned(x, y + 0.17f * size, z, Look.Iron, [(0.122f * size, 0), (0.118f * size, 0.03f * size)], 12);
    }

    /// <summary>
    /// The bands are 1.08 times the body, so they stand out 4 percent on each side. The upper one
    /// ends at 1.02 of size, above the body's own top, and so supplies the visible lid.
    /// </summary>
    public Model Crate(float x, float y, float z, float size = 0.22f, float turn = 0) => At(x, y, z, m => m
        .Box(0, 0, 0, size, size, size, Look.PaleWood)
        .Box(0, 0, 0, size * 1.08f, size * 0.16f, size * 1.08f, Look.Wood)
        .Box(0, size * 0.86f, 0, size * 1.08f, size * 0.16f, size * 1.08f, Look.Wood, Look.PaleWood), turn);

    /// <summary>
    /// The last point lies lower than the one before it, which dents the mouth, and sharp is off so
    /// that the bands shade into one another.
    /// </summary>
    public Model Bag(float x, float y, float z, float size = 1)
        => Turned(x, y, z, Look.Sack, [
            (0.08f * size, 0), (0.11f * size, 0.06f * size), (0.09f * size, 0.14f * size),
            (0.035f * size, 0.18f * size), (0.055f * size, 0.22f * size), (0, 0.21f * size)], 10, false);

    public Model Pile(float x, float y, float z, int rows, float length = 0.5f, float radius = 0.07f, float turn = 0) => At(x, y, z, m =>
    {
        // Each row has one log fewer than the row below, so 3 rows take 6 logs; 0 rows add
        // nothing.
        for (int row = 0; row < rows; row++)
        for (int i = 0; i < rows - row; i++)
        {
            // Centres the row: with 3 logs the offsets are -1, 0 and 1 times 2.05 radii. Rows rise
            // by 1.75 radii, less than a full log, because each log rests in the hollow between
            // two.
            float a = (i - (rows - row - 1) / 2f) * radius * 2.05f, h = radius + row * radius * 1.75f;
            m.Bar(new(-length / 2, h, a), new(length / 2, h, a), radius, Look.Wood with { Grain = Grain.Planks, Size = 0.6f });
            // A thin pale disc marks the cut wood, only at the +x end.
            m.Bar(new(length / 2, h, a), new(length / 2 + 0.012f, h, a), radius * 0.82f, Look.PaleWood);
        }
    }, turn);

    public Model Fence(float x0, float z0, float x1, float z1, float y = 0, float high = 0.2f)
    {
        var (from, to) = (new Vector3(x0, y, z0), new Vector3(x1, y, z1));
        // Posts stand at least 0.3 apart once there are more than two: a length of 1 gives 4
        // posts, 0.33 apart. The minimum of 2 keeps posts - 1 above zero.
        int posts = Math.Max(2, (int)((to - from).Length() / 0.3f) + 1);
        for (int i = 0; i < posts; i++)
        {
            var p = Vector3.Lerp(from, to, i / (posts - 1f));
            Box(p.X, y, p.Z, 0.06f, high + 0.05f, 0.06f, Look.Wood);
        }
        Bar(from + Vector3.UnitY * (high * 0.45f), to + Vector3.UnitY * (high * 0.45f), 0.022f, Look.Wood, 1, 5);
        return Bar(from + Vector3.UnitY * (high * 0.9f), to + Vector3.UnitY * (high * 0.9f), 0.022f, Look.Wood, 1, 5);
    }

    public Model Boulder(float x, float y, float z, float size, Coat? rock = null)
    {
        NextPart();
        var f = rock ?? Look.Rock;
        ushort use = Use(f);
        const int sides = 8, rings = 5;
        int first = Corners.Count;
        var points = new Vector3[(sides + 1) * (rings + 1)];
        // The seed comes from place and size, so the same call gives the same rock on every run.
        // The place is the one inside the current At, so equal local values repeat the shape.
        int seed = (int)(x * 97 + z * 57 + size * 31);
        for (int j = 0; j <= rings; j++)
        for (int i = 0; i <= sides; i++)
        {
            float a = i % sides * MathF.Tau / sides, b = MathF.PI * j / rings;
            // Radii vary from 0.8 to 1.2 of size. i % sides gives the last column the values of
            // the first, which closes the seam, and the poles use one cell for all columns, so
            // that they meet in a point.
            float r = size * (0.8f + 0.4f * Noise.Cell(j is 0 or rings ? 0 : i % sides, j, seed));
            // The centre is only 0.35 of size above y while the half height is about 0.75, so the
            // foot is sunk in the ground.
            points[j * (sides + 1) + i] = new(x + MathF.Cos(a) * MathF.Sin(b) * r, y + size * 0.35f - MathF.Cos(b) * r * 0.75f, z - MathF.Sin(a) * MathF.Sin(b) * r);
        }
        for (int j = 0; j < rings; j++)
        for (int i = 0; i < sides; i++)
        {
            int at = j * (sides + 1) + i;
            Vector3 a = points[at], b = points[at + 1], c = points[at + sides + 2], d = points[at + sides + 1];
            // At either pole two of the four points fall together, so the triangle that would have
            // no area is left out.
            if (j > 0) Chip(a, b, c);
            if (j < rings - 1) Chip(a, c, d);
        }
        return this;

        // Gives each triangle three corners of its own with the face's normal, so the rock looks
        // chipped, not rounded. Slivers are dropped before Add, which could not normalise a zero
        // normal.
        void Chip(Vector3 a, Vector3 b, Vector3 c)
        {
            var n = Vector3.Cross(b - a, c - a);
            if (n.LengthSquared() < 1e-12f) return;
            int at = Corners.Count;
            Add(a, n, new(a.X + a.Z, a.Y));
            Add(b, n, new(b.X + b.Z, b.Y));
            Add(c, n, new(c.X + c.Z, c.Y));
            Triangle(at, at + 1, at + 2, use);
        }
    }

    /// <summary>
    /// The origin is the hub, lifted by radius so that the rim's middle line touches y. Every
    /// second of the 12 rim joints gets a spoke, and the hub is lowered by its radius because Ball
    /// counts from its foot.
    /// </summary>
    public Model Wheel(float x, float y, float z, float radius, float turn = 0) => At(x, y + radius, z, m =>
    {
        for (int i = 0; i < 12; i++)
        {
            var (s0, c0) = MathF.SinCos(i * MathF.Tau / 12);
            var (s1, c1) = MathF.SinCos((i + 1) * MathF.Tau / 12);
            m.Bar(new(c0 * radius, s0 * radius, 0), new(c1 * radius, s1 * radius, 0), radius * 0.13f, Look.Wood, 1, 6);
            if (i % 2 == 0) m.Bar(default, new(c0 * radius, s0 * radius, 0), radius * 0.07f, Look.PaleWood, 1, 5);
        }
        m.Ball(0, -radius * 0.2f, 0, radius * 0.2f, Look.Iron, 1, 8);
    }, turn);

    public Model Tent(float x, float y, float z, float size, Coat cloth, float turn = 0) => At(x, y, z, m => m
        .Gable(0, 0, 0, size, size * 0.75f, size * 0.85f, cloth, cloth.Tint(0.85f), 0.03f, 0.02f)
        .At(size / 2, 0, 0, n => n.ArchPlate(0, 0, 0.035f, size * 0.26f, size * 0.46f, Look.Hollow), 90), turn);

    public Model Campfire(float x, float y, float z, float size = 1)
    {
        for (int i = 0; i < 7; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.Tau / 7);
            Ball(x + c * 0.13f * size, y - 0.02f, z + s * 0.13f * size, 0.04f * size, Look.Rock, 0.9f, 6);
        }
        Flame(x, y, z, size);
        return this;
    }

    /// <summary>
    /// The ember is moved along x and z because on the same axis it would lie wholly inside the
    /// larger fire.
    /// </summary>
    public Model Flame(float x, float y, float z, float size = 1)
        => Turned(x, y, z, Look.Fire, [(0.05f * size, 0), (0.1f * size, 0.07f * size), (0.05f * size, 0.2f * size), (0, 0.33f * size)], 8)
          .Turned(x + 0.04f * size, y, z + 0.04f * size, Look.Ember, [(0.04f * size, 0), (0.065f * size, 0.06f * size), (0.025f * size, 0.14f * size), (0, 0.22f * size)], 8);
}

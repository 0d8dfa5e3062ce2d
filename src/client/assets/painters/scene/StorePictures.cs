/*
 * Registers the store's pictures: wide strips with a place, square portraits of the sellers, and
 * emblems with heaps of gems. Place lays a rendered model over painted land, and the builder it is
 * given decides what stands there. Building and Heap are such builders, made here; others come
 * from Murals, Castles and WallPainter.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>What the store's offers are about: a place for each page, somebody who sells there, and the heaps of gems.</summary>
internal static class StorePictures
{
    private const float Wide = 600, High = 170;

    public static void Enter(PaintingBook book)
    {
        Place(book, "offer_works", 2.9f, Murals.Site);
        Place(book, "offer_war", 4.2f, m => { m.At(0, 0, -0.6f, n => WallPainter.Sample(n, 4), 45); Murals.Drill(m); });
        Place(book, "offer_heroes", 3.6f, m => Building(m, Constant.Building.COLISEUM));
        Place(book, "offer_rarities", 3.2f, m => Building(m, Constant.Building.MARKET));
        Place(book, "offer_season", 3.6f, Murals.Wild);
        Place(book, "offer_card", 5.4f, m => { m.At(0, 0, -0.4f, n => Castles.Build(n, 5, 1), 0, 0.8f); Murals.Folk(m, 2.4f); });
        foreach (var (name, hero) in ((string, int)[])[
            ("offer_mason", 103), ("offer_captain", 306), ("offer_bard", 301),
            ("offer_merchant", 105), ("offer_herald", 205), ("offer_steward", 108)])
            PortraitFamily.Add(book, name, Faces.Heroes[hero], 170, 170);
        // The second number is how many crystals are shown, and it grows far more slowly than the
        // gems: 34 stand for 4500.
        foreach (var (gems, count) in ((int, int)[])[(10, 1), (20, 2), (30, 3), (50, 4), (100, 6), (240, 9), (375, 13), (665, 18), (1600, 25), (4500, 34)])
            book.Add(Emblem.Make(_Global.GetString(gems) + "g", m => Heap(m, count), Ground.Bare, default, true));
    }

    private static void Building(Model m, int type)
    {
        CityBuildings.Kinds[type].Build(m, new(4, CityBuildings.Kinds[type].Accent));
        Murals.Folk(m, 1.5f);
        Murals.Grove(m, type);
    }

    /// <summary>Crystals in rings, one on the other: more of them make a broader and a higher heap.</summary>
    private static void Heap(Model m, int count)
    {
        var dice = new Dice(count);
        // Crystals shrink as their number grows, from 0.6 for one to 0.4 for nine, and stay above
        // 0.3.
        var size = 0.3f + 0.3f / MathF.Sqrt(count);
        for (int ring = 0, left = count; left > 0; ring++)
        {
            // A ring takes three fifths of what is left, but at least three, and the last three or
            // fewer go together. So 13 crystals lie as 7, 3 and 3, and 34 as 20, 8, 3 and 3.
            int here = left <= 3 ? left : Math.Max(3, left * 3 / 5);
            left -= here;
            for (int i = 0; i < here; i++)
            {
                // Sunflower seeds lie like this: evenly, and without rows.
                var (s, c) = MathF.SinCos(i * 2.4f + ring);
                // The root keeps the spacing even as the ring widens; a crystal alone in its ring
                // goes to the middle.
                float away = here == 1 ? 0 : size * 0.42f * MathF.Sqrt(i + 0.6f), high = size * dice.Between(0.9f, 1.15f), thick = high * 0.4f;
                // The order matters: the crystal first leans outwards about its own foot, by some
                // 20 degrees, and is then moved to its place. Moved first, it would swing around
                // the middle of the heap.
                m.At(Matrix4x4.CreateRotationX(s * 0.35f) * Matrix4x4.CreateRotationZ(-c * 0.35f) * Matrix4x4.CreateTranslation(c * away, ring * size * 0.5f, s * away),
                    n => n.Turned(0, 0, 0,
                        Look.Solid(Palette.Shade(dice.Next() < 0.2f ? Palette.Plum : Palette.Sky, 0.12f), 1.2f),
                        [(thick * 0.5f, 0), (thick, high * 0.4f), (thick * 0.75f, high * 0.72f), (0, high)], 6));
            }
        }
    }

    /// <summary>
    /// The zoom makes half units of the model a quarter of the picture's width, so the strip shows
    /// four times half: 11.6 units for 2.9. A smaller half brings the place nearer.
    /// </summary>
    private static void Place(PaintingBook book, string name, float half, Action<Model> build) => book.Add(new(name, Wide, High, density =>
    {
        var model = new Model();
        model.Box(0, -0.02f, 0, 30, 0.02f, 30, Look.Grass, Look.Grass);
        build(model);
        using var place = Render.Draw(model, new Shot(Wide, High, new(Wide / 2, 118))
            { View = View.From(45, 20), Zoom = Wide / 4 / half / View.Unit, Shadow = 0.35f, Line = 1.1f }, density);
        using var land = Surfaces.Draw(Wide, High, density, p => Murals.Land(p with { Y = p.Y * 2.6f }));
        return Sheet.Draw(Wide, High, density, c =>
        {
            var all = SKRect.Create(0, 0, Wide, High);
            c.DrawImage(land, all, SKSamplingOptions.Default);
            c.DrawImage(place, all, SKSamplingOptions.Default);
        });
    }) { Detail = 0.64f });
}

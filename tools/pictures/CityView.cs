/*
 * Lists the names and scene positions of a city or of fields, back to front, and paints them in
 * that order on one sheet. City and Fields only build the list; Draw turns the names into those of
 * the season, prepares the distinct pictures once for the density, and then places each around the
 * middle of the sheet.
 */
using System.Numerics;
using Highmarch.Client;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Pictures;

/// <summary>A whole city or its fields at once, put together as the scenes do it: to see how pictures sit side by side.</summary>
internal static class CityView
{
    /// <summary>
    /// City reads one entry for each k from 0 to 31, so the loop there and this array must keep the
    /// same length.
    /// </summary>
    static readonly int[] Types = [5, 13, 11, 7, 9, 12, 8, 15, 16, 14, 17, 18, 20, 22, 24, 5, 6, 13, 10, 22, 13, 5, 9, 5, 13, 5, 5, 5, 5, 5, 5, 5];

    /// <summary>The unit is the size of one unit of the scene in pixels; below 40 the whole land is shown.</summary>
    public static SKImage Draw(bool fields, int tier, int order, int unit, Vector2 middle)
    {
        using var pictures = new PaintedPictures(log: Console.WriteLine);
        bool whole = unit < 40;
        var size = whole ? new Vector2(ScenePlan.Wide, ScenePlan.High) * unit : new Vector2(640, 760);
        float density = unit / PictureRenderer.PictureUnits;
        // Names are changed before Prepare, so that the later Get asks for the same names that
        // were prepared.
        var things = (fields ? Fields(tier, order) : City(tier, order)).ConvertAll(t => (Name: Surroundings.InSeason(t.Name, order), t.At));
        pictures.Prepare(things.Select(t => t.Name).Distinct(), density);
        return Sheet.Draw(size.X, size.Y, 1, c =>
        {
            foreach (var (name, at) in things)
            {
                var picture = pictures.Get(name);
                var (wide, high) = (picture.Size.X * density, picture.Size.Y * density);
                // The scene has y upwards and the sheet y downwards, hence the minus. At unit 50
                // with middle 0,0, a thing at y 2 has its centre at 380 - 100 = 280. For the whole
                // land, middle is ignored.
                c.DrawImage(picture.Image(density),
                    SKRect.Create(size.X / 2 + (at.X - (whole ? 0 : middle.X)) * unit - wide / 2, size.Y / 2 - (at.Y - (whole ? 0 : middle.Y)) * unit - high / 2, wide, high),
                    new SKSamplingOptions(SKFilterMode.Linear));
            }
        });
    }

    static List<(string Name, Vector2 At)> City(int tier, int order)
    {
        int look = 2 - order % 2;
        var plan = ScenePlan.City;
        var things = new List<(string Name, Vector2 At)> {
            ($"c1_19_{tier}_1", plan[1]), ($"c{order}_0_{tier}_1", plan[0]),
            ($"c1_23_{tier}_1", plan[37]), ("HeroHouse", plan[99]), ("AvaOutPost", plan[34]) };
        // These stand off their markers.
        things.AddRange([("NoticePad1", plan[33] + new Vector2(-8.7f, 1)), ("Monster", plan[36] + new Vector2(0, 2.5f)), ("MonthCardChe", plan[38] + new Vector2(0, 3))]);
        // At tier 2 the limit is 16, so k from 17 on gets the fixed name; below that, odd k are
        // one tier lower, but at least 1. The last k goes to marker 35, because k + 2 would be 33,
        // where NoticePad1 is.
        for (int k = 0; k < 32; k++)
            things.Add((k > 4 + tier * 6 ? "c1_999_1_1" : $"c1_{Types[k]}_{Math.Max(1, tier - k % 2)}_1", plan[k == 31 ? 35 : k + 2]));
        return [($"c{look}_c_1", default), ($"w{look}_c_1", default), .. things.OrderByDescending(t => t.At.Y), ($"g{look}_c_1", default)];
    }

    static List<(string Name, Vector2 At)> Fields(int tier, int order)
    {
        // Tier 1 gives 16 places and tier 5 gives 36; the last three of them get the fixed name.
        int look = 2 - order % 2, count = 11 + tier * 5;
        var things = Enumerable
            .Range(0, count)
            .Select(k => (k > count - 4 ? "c1_999_1_1" : $"f1_{1 + k % 4}_{tier}_1", ScenePlan.Fields[100 + k]))
            .Append(($"f{order}_0_{tier}_1", ScenePlan.Fields[1000]));
        return [($"c{look}_f_1", default), ($"w{look}_f_1", default), .. things.OrderByDescending(t => t.Item2.Y)];
    }
}

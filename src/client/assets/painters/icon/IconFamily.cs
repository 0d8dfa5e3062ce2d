/*
 * Fills the painting book with icons and answers for icon names that are not entered one by one.
 * Enter adds the fixed pictures first, then hands Named to the book as a rule, so both ways share
 * the same lookup. Named turns a name into a Painting by trying its cases in order, and calls
 * itself for names derived from another icon, whose picture Enlarged or Grey then wraps. Drawing
 * is put off: a Painting holds a delegate that builds its model when a density is given. The
 * methods from Coins on build the models of the resources.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>Icons: small models for things that can be held, flat glyphs for the rest.</summary>
internal static partial class IconFamily
{
    /// <summary>The pictures of troops whose names end with "_H", for pages about one kind.</summary>
    const float Large = 128;
    /// <summary>How the names of gear's skills end, and whether the icon is dark then.</summary>
    static readonly (string End, bool Dark)[] LitOrDark = [("_Light_Debuff", false), ("_Light", false), ("_dark", true)];

    /// <summary>
    /// The exclamation marks hold a rule: a name from the lists, the troops or the buildings must
    /// resolve in Named, or null goes into the book.
    /// </summary>
    public static void Enter(PaintingBook book)
    {
        foreach (var (name, make) in (((string, Action<Model>)[])
        [
            ("resource_Gold_icon", Coins), ("resource_Food_icon", Food), ("resource_Wood_icon", Wood),
            ("resource_Stone_icon", StoneBlocks), ("resource_Ore_icon", Ore), ("resource_Steel_icon", Ruby),
            ("resource_icon_gems", Gems), ("resource_icon_gemsorg", Gems), ("resource_Roziri_icon", Ruby),
        ])) book.Add(Emblem.Make(name, make, Ground.Bare, default, true));
        foreach (var (name, make) in Things.All) book.Add(Emblem.Make("thing_" + name, make, Ground.Bare, default));
        // Of a numbered row only the first name is entered here; its other numbers are resolved
        // through the rule.
        foreach (var name in IconNames.Single.Concat(IconNames.Samples)) book.Add(Named(name)!);
        foreach (int id in Troops.Kinds.Keys) book.Add(Named("ui_" + id)!);
        // 0 and 19 are appended because BuildingModel has cases of its own for them, besides the
        // two tables of kinds.
        foreach (int type in CityBuildings.Kinds.Keys.Concat(FieldBuildings.Kinds.Keys).Append(0).Append(19)) book.Add(Named("bi_" + type)!);
        book.Rule(Named);
        book.Add(Enlarged(Named("potrait_Book")!, "bigpotrait_Book", 2 * Large));      // it tells stories in a portrait's place
        foreach (var (index, make) in (((int, Action<Model>)[])[(0, Coins), (1, Food), (2, Wood), (3, StoneBlocks), (4, Ore), (7, Ruby)]))
            book.Add(Emblem.Make("icon_rec" + index, make, Ground.Bare, default, true));
    }

    /// <summary>
    /// Draws the small picture at a higher density instead of stretching its pixels: from 96 to 128
    /// units, density 1 becomes 1.33, and 96 units give 128 pixels. Width alone sets the factor, so
    /// the small picture should be square.
    /// </summary>
    static Painting Enlarged(Painting small, string name, float size) =>
        small with { Name = name, Wide = size, High = size, Draw = density => small.Draw(density * size / small.Wide) };

    /// <summary>Icons that follow a rule: named things, troops and buildings.</summary>
    static Painting? Named(string name)
    {
        // Stands before the listed rows, so an item that joins a known troop shows that troop even
        // if a row covers its number.
        if (Number(name, "i") is { } item && ItemWorth.Joining(item) is { } joining && Troops.Kinds.ContainsKey(joining.Troop))
            return Named("ui_" + joining.Troop)! with { Name = name };
        // "ui_7_H" asks for "ui_7" and draws it at 128 units; an unknown stem falls through to the
        // later cases.
        if (name.StartsWith("ui_", StringComparison.Ordinal) && name.EndsWith("_H", StringComparison.Ordinal) && Named(name[..^2]) is { } small)
            return Enlarged(small, name, Large);
        // A name listed in full keeps its own row. Otherwise the ending is cut off and the rest
        // looked up again, so a skill shares the icon of its stem.
        foreach (var (end, dark) in LitOrDark)
            if (name.EndsWith(end, StringComparison.Ordinal) && IconNames.Find(name) == null && Named(name[..^end.Length]) is { } skill)
                return (dark ? Grey(skill) : skill) with { Name = name };
        // The thing named in the row must be a key of Things.All, or the indexer throws here.
        if (IconNames.Find(name) is { } entry)
        {
            var icon = Emblem.Make(name, Things.All[entry.Thing], entry.Ground, entry.Color);
            if (name.StartsWith("gamble_box", StringComparison.Ordinal)) return Enlarged(icon, name, 2 * Large);       // they fill the witch's table
            return name.EndsWith("_grey", StringComparison.Ordinal) ? Grey(icon) : icon;
        }
        // The limits are tested from the top down and the first that fits wins: 50 and up iron, 21
        // to 49 amber, 11 to 20 plum, 7 to 10 royal, the rest leaf. Turning the order round would
        // give nearly all troops one colour.
        if (Number(name, "ui_") is { } troop && Troops.Kinds.TryGetValue(troop, out var build))
            return Emblem.Make(name, build, Ground.Tile,
                troop >= 50 ? Palette.Iron : troop >= 21 ? Palette.Amber : troop >= 11 ? Palette.Plum : troop >= 7 ? Palette.Royal : Palette.Leaf);
        if (Number(name, "i_" + Constant.CITYSKIN_SKINRES_PRE) is { } skin)
            return Emblem.Make(name, m => m.At(0, 0, 0, n => Dress(n, skin), 0, 0.62f), Ground.Tile, Palette.Meadow, true);
        return name.StartsWith("bi_", StringComparison.Ordinal) ? Building(name) : null;
    }

    /// <summary>"bi_13": a barracks as one knows it; "bi_13_1": one of the first tier; "bi_0_1_2": the castle of the ruler's second city.</summary>
    static Painting? Building(string name)
    {
        // Type, tier and order, with the values that hold when the name leaves them out: "bi_13"
        // becomes 13, 3, 1. The type is always overwritten, as a name that gets here has a part
        // after "bi_".
        Span<int> told = [0, 3, 1];
        var parts = name.Split('_');
        // Three numbers at most, since a fourth would be written past the end of told.
        if (parts.Length > 4) return null;
        // Digits only: a sign, a space or an empty part, as in "bi_13_", makes the name unknown.
        for (int i = 1; i < parts.Length; i++)
            if (!int.TryParse(parts[i], System.Globalization.NumberStyles.None, System.Globalization.CultureInfo.InvariantCulture, out told[i - 1])) return null;
        return told[1] is >= 1 and <= 5 && told[2] is >= 1 and <= 5 && BuildingModel(told[0], told[1], told[2]) is { } house
            ? Emblem.Make(name, house, Ground.Tile, Palette.Meadow, true)
            : null;
    }

    /// <summary>The grey look of an icon, for what is not there yet, or doesn't count.</summary>
    static Painting Grey(Painting icon) => icon with
    {
        Draw = density => Sheet.Draw(icon.Wide, icon.High, density, c =>
        {
            using var coloured = icon.Draw(density);
            // The same weighted sum goes to red, green and blue, and alpha stays as it was. The
            // weights add up to 0.84, so white turns into a light grey of about 214 and the icon
            // gets darker too.
            using var filter = SKColorFilter.CreateColorMatrix([0.24f, 0.5f, 0.1f, 0, 0, 0.24f, 0.5f, 0.1f, 0, 0, 0.24f, 0.5f, 0.1f, 0, 0, 0, 0, 0, 1, 0]);
            using var paint = new SKPaint { ColorFilter = filter };
            c.DrawImage(coloured, SKRect.Create(0, 0, icon.Wide, icon.High), new SKSamplingOptions(SKFilterMode.Nearest), paint);
        }),
    };

    /// <summary>
    /// Skin 0 is the plain castle, with the same tier 3 and order 1 that Building assumes.
    /// </summary>
    static void Dress(Model m, int skin)
    {
        if (skin == 0) Castles.Build(m, 3, 1);
        else Castles.Dressed(m, skin);
    }

    /// <summary>
    /// The whole rest of the name must be digits that fit an int: "ui_12" gives 12 for the stem
    /// "ui_", while "ui_12_H" and "ui_" give null. Thus names with endings pass on to other cases.
    /// </summary>
    static int? Number(string name, string stem)
        => name.StartsWith(stem, StringComparison.Ordinal)
            && int.TryParse(name.AsSpan(stem.Length), System.Globalization.NumberStyles.None, System.Globalization.CultureInfo.InvariantCulture, out int n)
            ? n
            : null;

    /// <summary>
    /// Order matters for the castle alone; the wall and the other kinds use just the tier. A type
    /// in both tables takes the city's kind, and an unknown one gives null, which Building passes
    /// on.
    /// </summary>
    static Action<Model>? BuildingModel(int type, int tier, int order) => type switch
    {
        0 => m => m.At(0, 0, 0, n => Castles.Build(n, tier, order), 0, 0.62f),
        19 => m => m.At(0, 0, 0, n => WallPainter.Sample(n, tier), 45, 0.62f),
        _ when CityBuildings.Kinds.TryGetValue(type, out var kind) || FieldBuildings.Kinds.TryGetValue(type, out kind) => m => kind.Build(m, new(tier, kind.Accent)),
        _ => null,
    };

    internal static void Coins(Model m)
    {
        Stack(-0.2f, -0.15f, 6);
        Stack(0.22f, -0.22f, 4);
        Stack(0.08f, 0.24f, 3);
        // A single coin leaning at the stacks. The matrices apply from left to right: tilt, turn,
        // then move; moving first would swing the coin around the origin.
        m.At(
            System.Numerics.Matrix4x4.CreateRotationX(1.15f) * System.Numerics.Matrix4x4.CreateRotationY(0.8f)
                * System.Numerics.Matrix4x4.CreateTranslation(-0.22f, 0.14f, 0.36f),
            n => n.Turned(0, 0, 0, Look.Gold, [(0, 0), (0.17f, 0), (0.17f, 0.05f), (0.13f, 0.05f), (0.13f, 0.035f), (0, 0.035f)], 18));
        void Stack(float x, float z, int count)
        {
            // Coins are 0.07 thick and 0.075 apart, shifted in cycles of three and two so the
            // stack looks uneven. The profile climbs the edge and drops from 0.07 to 0.058, which
            // leaves a raised rim.
            for (int i = 0; i < count; i++)
                m.Turned(x + 0.02f * (i % 3 - 1), i * 0.075f, z + 0.015f * (i % 2), Look.Gold, [
                    (0.165f, 0), (0.175f, 0.015f), (0.175f, 0.055f), (0.165f, 0.07f), (0.125f, 0.07f), (0.125f, 0.058f), (0, 0.058f)], 18);
        }
    }

    internal static void Food(Model m)
    {
        var ear = new Coat(Palette.Mix(Palette.Gold), Grain.Thatch, 0.4f);
        for (int i = 0; i < 9; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.Tau / 8);
            // Eight stalks stand in a ring; the ninth has radius 0 and fills the middle.
            float r = i == 8 ? 0 : 1;
            // Feet at 0.17, waist at 0.07 and tops at 0.24 from the axis give the pinched sheaf;
            // the crimson band below spans 0.26 to 0.34, around the waist at 0.3.
            System.Numerics.Vector3 waist = new(c * 0.07f * r, 0.3f, s * 0.07f * r), top = new(c * 0.24f * r, 0.62f + 0.03f * (i % 3), s * 0.24f * r);
            m.Bar(new(c * 0.17f * r, 0, s * 0.17f * r), waist, 0.035f, Look.Hay, 1, 6).Bar(waist, top, 0.032f, Look.Hay, 1, 6);
            var up = System.Numerics.Vector3.Normalize(top - waist);
            // Four grains follow the slant of the upper stalk, shrinking from 0.058 to 0.034.
            for (int k = 0; k < 4; k++) m.Ball(top.X + up.X * k * 0.055f, top.Y + up.Y * k * 0.055f - 0.05f, top.Z + up.Z * k * 0.055f, 0.058f - k * 0.008f, ear, 1.1f, 7);
        }
        m.Turned(0, 0.26f, 0, Look.Cloth(Palette.Crimson), [(0.12f, 0), (0.125f, 0.03f), (0.12f, 0.08f)], 12);
    }

    internal static void Wood(Model m) => m.Pile(0, 0, 0, 3, 0.72f, 0.125f, -20);

    internal static void StoneBlocks(Model m)
    {
        var stone = Look.Solid(Palette.Shade(Palette.Stone, 0.25f)) with { Grain = Grain.Rock };
        // The lower blocks leave a gap from -0.02 to 0.04; the third starts at their height of 0.3
        // and rests on both.
        m.Box(-0.2f, 0, 0.12f, 0.36f, 0.3f, 0.5f, stone).Box(0.22f, 0, -0.05f, 0.36f, 0.3f, 0.5f, stone.Tint(0.95f)).Box(0.02f, 0.3f, 0.03f, 0.42f, 0.28f, 0.4f, stone.Tint(1.04f));
    }

    internal static void Ore(Model m)
    {
        var rock = new Coat(Palette.Mix(Palette.Shade(Palette.Slate, 0.1f)), Grain.Rock);
        m.Boulder(-0.12f, 0.04f, 0, 0.3f, rock).Boulder(0.25f, 0, -0.1f, 0.2f, rock).Boulder(0.12f, 0, 0.3f, 0.16f, rock);
        foreach (var (x, y, z) in ((float, float, float)[])[(0.02f, 0.24f, 0.16f), (-0.2f, 0.2f, 0.2f), (0.12f, 0.1f, 0.24f), (-0.05f, 0.34f, 0.02f), (0.3f, 0.12f, 0.04f)])
            m.Ball(x, y, z, 0.055f, Look.Solid(Palette.Amber, 0.9f), 1, 6);
    }

    internal static void Ingots(Model m)
    {
        Bar(-0.18f, 0, 0.1f);
        Bar(0.18f, 0, 0.1f);
        Bar(0, 0.2f, 0.1f);
        void Bar(float x, float y, float z) => m.Box(x, y, z, 0.32f, 0.19f, 0.72f, Look.Steel, null, 0.72f);
    }

    internal static void Gems(Model m)
    {
        Crystal(0, 0.05f, 0.24f, 0.72f, Palette.Sky);
        Crystal(-0.27f, 0.12f, 0.15f, 0.46f, Palette.Sky);
        Crystal(0.24f, 0.08f, 0.17f, 0.52f, Palette.Plum);
        // The profile is in shares of radius and height: widest at 35 percent, still 80 percent
        // wide at 68, then a point. Six sides keep the facets flat.
        void Crystal(float x, float z, float radius, float high, SKColor color)
            => m.Turned(x, 0, z, Look.Solid(Palette.Shade(color, 0.1f), 1.2f), [(radius * 0.55f, 0), (radius, high * 0.35f), (radius * 0.8f, high * 0.68f), (0, high)], 6);
    }

    /// <summary>Red crystals: the rarest of the resources.</summary>
    internal static void Ruby(Model m)
    {
        // Lean is in degrees and its sign is opposite to x, so the side crystals tip outwards.
        // Each is leaned before it is moved, which keeps its foot at x, z.
        foreach (var (x, z, r, h, lean) in ((float, float, float, float, float)[])[
            (0, 0, 0.17f, 0.8f, 0), (-0.22f, 0.06f, 0.12f, 0.52f, 18), (0.22f, 0.05f, 0.13f, 0.58f, -16), (0.05f, 0.22f, 0.1f, 0.34f, -6)])
            m.At(
                System.Numerics.Matrix4x4.CreateRotationZ(lean * MathF.PI / 180) * System.Numerics.Matrix4x4.CreateTranslation(x, 0, z),
                n => n.Turned(0, 0, 0, Look.Solid(Palette.Crimson, 1.4f), [(r * 0.8f, 0), (r, h * 0.7f), (0, h)], 6));
    }
}

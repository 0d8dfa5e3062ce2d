/*
 * Names, builds and renders the map pictures of armies as small models. Enter adds one picture of
 * each kind and gives Find to the book as a rule, so that a further name can be turned into a
 * picture when the book asks it. Find takes the name apart, picks the method that builds the
 * group, and returns a Painting that builds its model inside the drawing callback. The builders
 * lay out their people with x pointing ahead, which lets one turn in Find serve for all eight
 * ways. Fight, camp and search have fixed names and share only the Group shot with the rest.
 */
using System.Globalization;

namespace Highmarch.Client;

/// <summary>
/// Armies on their way over the map: march_KIND_WAY_STEP. Kinds are foot, horse, siege and cart; ways count eighths of a turn
/// from the right, against the clock; steps run from 1 to 4.
/// </summary>
internal static class Marches
{
    static readonly Shot Group = new(128, 128, new(64, 84)) { Zoom = 1, Line = 1.3f };
    /// <summary>
    /// Base for the soldiers below: each changes a copy by "with", so this shared record stays as
    /// it is.
    /// </summary>
    static readonly Dress Soldier = new(Palette.Royal, Headgear.Helmet, Weapon.Spear) { Shield = Palette.Royal };

    public static void Enter(PaintingBook book)
    {
        // The "!" holds because these names pass each test in Find. A kind added here needs a case
        // in Find's switch too, or null reaches the book.
        foreach (var kind in (string[])["foot", "horse", "siege", "cart"]) book.Add(Find($"march_{kind}_0_1")!);
        book.Rule(Find);
        for (int i = 1; i <= 4; i++)
        {
            // A for loop has one i for all its rounds. Without this copy, a painter that runs
            // after the loop would see 5.
            int phase = i;
            book.Solid("march_fight_" + i, Group, m => Fight(m, phase));
        }
        book.Solid("march_camp_1", Group,
            m => m
                .Tent(-0.15f, 0, -0.1f, 0.62f, Look.Cloth(Palette.Royal), 30)
                .Campfire(0.35f, 0, 0.3f, 0.9f)
                .Flag(-0.15f, 0.4f, -0.1f, 0.55f, Look.Cloth(Palette.Gold), 0.3f, 0.2f));
        book.Solid("march_search_1", Group,
            m => m
                .Person(0.1f, 0, 0.1f, new(Palette.Leaf, Headgear.Cap), 30, 0.72f)
                .At(-0.3f, 0, 0.2f, n => Things.All["spade"](n), 45, 0.55f)
                .Pile(-0.35f, 0, -0.25f, 2, 0.3f, 0.05f));
    }

    static Painting? Find(string name)
    {
        // "march_horse_3_2" gives horse, 3 and 2. "march_camp_1" has only three parts, so it
        // yields null here.
        if (!name.StartsWith("march_", StringComparison.Ordinal) || name.Split('_') is not [_, var kind, var eighth, var step]) return null;
        // NumberStyles.None takes digits only, no sign or space. That is why way needs no test
        // against values below 0.
        if (!int.TryParse(eighth, NumberStyles.None, CultureInfo.InvariantCulture, out int way)
            || !int.TryParse(step, NumberStyles.None, CultureInfo.InvariantCulture, out int phase))
            return null;
        Action<Model, float>? group = kind switch { "foot" => Foot, "horse" => Horse, "siege" => Siege, "cart" => Cart, _ => null };
        if (group == null || way > 7 || phase is < 1 or > 4) return null;
        return new(name, 128, 128, density =>
        {
            // x of the group points ahead; on the ground the picture's right lies at 45 degrees.
            var model = new Model();
            // The steps 1 to 4 give about 0.92, -0.39, -0.92 and 0.39. Without the 0.4, steps 2
            // and 4 would both be 0 and look alike. Way 2 turns the group by 135 degrees.
            model.At(0, 0, 0, m => group(m, MathF.Sin(phase * MathF.PI / 2 + 0.4f)), 45 + way * 45);
            return Render.Draw(model, Group, density);
        }) { Sprite = true, Group = "map", Scale = Engine.PictureRenderer.PictureUnits / ScenePlan.PictureUnit };
    }

    /// <summary>Two lines clash in a cloud of dust.</summary>
    static void Fight(Model m, int phase)
    {
        // Runs 1, 0, -1, 0 over the four phases. The front pair stands at x -0.35 and 0.35 in
        // phase 1 and closes to -0.25 and 0.25 in phase 3.
        float step = MathF.Sin(phase * MathF.PI / 2);
        m.Person(-0.3f - 0.05f * step, 0, 0.1f, Soldier with { Step = step }, 90, 0.7f).Person(-0.2f, 0, -0.3f, Soldier with { Step = -step }, 90, 0.7f);
        m
            .Person(0.3f + 0.05f * step, 0, 0.1f, Soldier with { Tunic = Palette.Crimson, Shield = Palette.Crimson, Step = -step }, 270, 0.7f)
            .Person(0.24f, 0, -0.3f, Soldier with { Tunic = Palette.Crimson, Shield = Palette.Crimson, Step = step }, 270, 0.7f);
        for (int i = 0; i < 6; i++)
        {
            // Puffs sit one radian apart on an oval, and each phase moves them on by 0.7 radians.
            var (s, c) = MathF.SinCos(i + phase * 0.7f);
            m.Ball(c * 0.42f, -0.04f, 0.25f + s * 0.28f, 0.09f + 0.02f * ((i + phase) % 3), Look.Earth.Tint(1.2f), 0.8f, 8);
        }
        if (phase % 2 == 0) m.Ball(0, 0.45f, 0.05f, 0.07f, Look.Ember, 1, 6);
    }

    static void Foot(Model m, float step)
    {
        // Whole-number division makes the ranks: 0 and 1 at x 0.42, 2 and 3 at 0, and 4 alone at
        // -0.42 in the middle. The remainder picks the side, z -0.19 or 0.19.
        for (int i = 0; i < 5; i++)
            m.Person(0.42f - i / 2 * 0.42f, 0, (i % 2 * 2 - 1) * (i == 4 ? 0 : 0.19f),
                i == 4 ? new(Palette.Crimson, Headgear.Cap) { Step = -step } : Soldier with { Step = i % 2 == 0 ? step : -step },
                90, 0.68f);
        m.Flag(-0.42f, 0.1f, 0.14f, 0.85f, Look.Cloth(Palette.Crimson), 0.34f, 0.22f);
    }

    static void Horse(Model m, float step)
    {
        // Riders take turn 0 where people on foot take 90, because Rider already turns its person
        // towards x.
        m
            .Rider(0.35f, 0, -0.16f, Soldier with { Step = step }, Look.Solid(Palette.Oak), 0, 0.72f)
            .Rider(-0.15f, 0, 0.24f, Soldier with { Step = -step, Tunic = Palette.Crimson, Shield = Palette.Crimson }, Look.Solid(Palette.Cream), 0, 0.72f);
    }

    /// <summary>
    /// Only the two people walk; the catapult gets no step and looks the same in all four.
    /// </summary>
    static void Siege(Model m, float step)
        => m
            .At(-0.15f, 0, 0, CityBuildings.Catapult, 180, 1.0f)
            .Person(0.5f, 0, 0.14f, Soldier with { Step = step, Shield = null }, 90, 0.66f)
            .Person(0.5f, 0, -0.16f, Soldier with { Step = -step, Shield = null }, 90, 0.66f);

    static void Cart(Model m, float step) => m
        .At(-0.2f, 0, 0, n => CityBuildings.Wagon(n, Look.White), 0, 0.78f)
        .At(0.52f, 0, 0, n => CityBuildings.Horse(n, Look.Solid(Palette.Oak), step), 0, 0.78f);
}

/*
 * Answers names such as walker_smith_up_3 with a small picture of a walking person. Enter adds the
 * first downward step of each figure outright and leaves the other names to the rule Find, which
 * checks the name, picks the dress from Who and builds the model when the picture is drawn.
 */
using System.Globalization;

namespace Highmarch.Client;

/// <summary>
/// People who walk through the city: walker_WHO_WAY_STEP. Ways are "down", to the lower left, and "up", to the upper left;
/// mirrored they serve the right as well. Steps run from 1 to 4.
/// </summary>
internal static class Townsfolk
{
    static readonly Shot One = new(72, 80, new(36, 62)) { Zoom = 1, Line = 1.3f };

    /// <summary>
    /// Find splits names at underscores and wants four parts, so a key here must not contain one.
    /// </summary>
    static readonly Dictionary<string, Dress> Who = new()
    {
        ["farmer"] = new(Palette.Meadow, Headgear.Cap) { Hair = Palette.Bark, Beard = true },
        ["maid"] = new(Palette.Rose, Headgear.Hair) { Hair = Palette.Straw },
        ["smith"] = new(Palette.Slate, Headgear.Hair, Weapon.Hammer) { Hair = Palette.Ink, Beard = true },
        ["monk"] = new(Palette.Oak, Headgear.Hood, Weapon.Staff),
        ["merchant"] = new(Palette.Plum, Headgear.Cap) { Cape = Palette.Gold, Hair = Palette.Ink },
        ["watch"] = new(Palette.Royal, Headgear.Helmet, Weapon.Spear) { Shield = Palette.Royal },
    };

    public static void Enter(PaintingBook book)
    {
        foreach (var who in Who.Keys) book.Add(Find($"walker_{who}_down_1")!);
        book.Rule(Find);
    }

    static Painting? Find(string name)
    {
        if (!name.StartsWith("walker_", StringComparison.Ordinal) || name.Split('_') is not [_, var who, "up" or "down", var step] || !Who.TryGetValue(who, out var dress))
            return null;
        // NumberStyles.None refuses signs and blanks, and the range check refuses 0 and 5.
        if (!int.TryParse(step, NumberStyles.None, CultureInfo.InvariantCulture, out int phase) || phase is < 1 or > 4) return null;
        var turn = name.Contains("_up_", StringComparison.Ordinal) ? -90 : 0;
        return new(name, 72, 80, density =>
        {
            var model = new Model();
            // The sine gives 1, 0, -1 and 0 for steps 1 to 4: one leg ahead, upright, the other
            // leg ahead, upright again.
            model.Person(0, 0, 0, dress with { Step = MathF.Sin(phase * MathF.PI / 2) }, turn);
            return Render.Draw(model, One, density);
        }) { Sprite = true, Group = "scene", Scale = Engine.PictureRenderer.PictureUnits / ScenePlan.PictureUnit };
    }
}

/*
 * Fills the painting book with portraits, heads made of models and the backdrops for them. Enter
 * adds the known names and hands Numbered over as a rule that turns a name into a painting or
 * null. Bust sets the 200-unit portrait on the lower edge of a picture of the given size, Small
 * brings it closer in a 96-unit tile, and Model renders the heads that are built as models. The
 * portraits are kept as functions of the density, so drawing waits until one is called.
 */
using System.Globalization;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>Portraits of heroes, knights and rulers, and of those who stand against them.</summary>
internal static class PortraitFamily
{
    static readonly View Front = View.From(12, 7);

    public static void Enter(PaintingBook book)
    {
        foreach (var (id, face) in Faces.Heroes)
        {
            // A crown stays on for the feast; whatever else is on the head gives way to a
            // feathered hat, and face paint is dropped.
            var feast = face with { Outfit = Outfit.Robe, Trim = Palette.Gold, Hat = face.Hat == Hat.Crown ? Hat.Crown : Hat.Feathered, Paint = null, Mood = 1, Held = "trophy" };
            book.Add(Bust($"hero_{id}", face, 256, 256));
            book.Add(Bust($"hero_{id}_feast", feast, 256, 256));
            book.Add(Small($"hero_{id}_small", face));
            book.Also($"heroicon_{id}", $"hero_{id}_small");
        }
        // Each string is both the key in Faces.People and the end of the picture's name, so the
        // two can only change together.
        foreach (var name in (string[])["Bandit", "King", "Witch", "Giant"])
        {
            book.Add(Small("potrait_" + name, Faces.People[name]));
            book.Add(Bust("bigpotrait_" + name, Faces.People[name], 256, 256));
        }
        // These two painters take nothing but a canvas, so the density is dropped.
        foreach (var (name, draw) in ((string, Action<SKCanvas>)[])[("Wolf", Portrait.Wolf), ("Skull", Portrait.Bones)])
        {
            book.Add(Small("potrait_" + name, Palette.Pine, (c, _) => draw(c)));
            book.Add(Bust("bigpotrait_" + name, 256, 256, (c, _) => draw(c)));
        }
        foreach (var name in (string[])["Golem", "Dragon"])
        {
            book.Add(Small("potrait_" + name, Foes.Heads[name], Palette.Iron));
            book.Add(Head("bigpotrait_" + name, Foes.Heads[name]));
        }
        book.Add(Small("Dragon_Avatar", Foes.Heads["Dragon"], Palette.Pine));
        book.Add(Small("player_avatar_default", Faces.Ruler));
        book.Also("player_avatar_defualt", "player_avatar_default");
        foreach (var (name, face, wide, high) in (((string, Face, float, float)[])
        [
            ("character_Sorceress", Faces.People["Sorceress"], 425, 328),
            ("character_King2", Faces.People["Emperor"], 425, 500),
            ("Quest_Sorceress", Faces.People["Sorceress"], 128, 147),
            ("npc_wheelgame", Faces.Heroes[301], 216, 260), ("Wheelgame_girl1", Faces.Heroes[301], 216, 260),
            ("ui_hero_ex_wizard", Faces.People["Seer"], 220, 256), ("ui_hero_ex_wizardend", Faces.People["Seer"], 200, 220),
        ])) book.Add(Bust(name, face, wide, high));
        // Each of these names has a known stem and a plain number, so Numbered does not return
        // null here.
        foreach (var name in (string[])["gi1_1", "gi1_2", "gi2_3", "gi3_1", "gi3_8", "avatar_1", "avatar_2", "avatar_3", "expedition_leader_1"]) book.Add(Numbered(name)!);
        book.Rule(Numbered);
        foreach (var (name, color) in ((string, SKColor)[])[
            ("hero_back_1", Palette.Leaf), ("hero_back_2", Palette.Royal), ("hero_back_3", Palette.Plum), ("ui_hero_awake_bg", Palette.Gold),
            ("boss_back_1", Palette.Oak), ("boss_back_2", Palette.Slate), ("boss_back_3", Palette.Crimson), ("ui_herobg_1", Palette.Teal)])
            book.Flat(name, 256, 256, c => Backdrop(c, color, 256, 256));
    }

    private const string Leaders = "expedition_leader_";

    /// <summary>Knights (gi, group, number), the rulers' portraits and the leaders of expeditions: as many as are asked for.</summary>
    static Painting? Numbered(string name)
    {
        // The number after the stem is added to the seed: gi2_3 gives 203. NumberStyles.None
        // admits digits only, so an empty, signed or spaced ending leads to null. The seeds of the
        // gi groups lie 100 apart, so numbers below 100 keep the groups from sharing one. Leaders
        // get a definite third argument, true for 1 and 3 and false for the others, where the
        // other stems pass null.
        foreach (var (stem, seed, armour) in ((string, int, bool)[])[
            ("gi1_", 100, true), ("gi2_", 200, true), ("gi3_", 300, true), ("gi4_", 400, true),
            ("gi5_", 500, true), ("gi0_", 600, true), ("avatar_", 900, false), (Leaders, 1300, true)])
            if (name.StartsWith(stem, StringComparison.Ordinal) && int.TryParse(name.AsSpan(stem.Length), NumberStyles.None, CultureInfo.InvariantCulture, out int n))
                return Small(name, Face.Of(seed + n, armour, stem == Leaders ? n is 1 or 3 : null));
        return null;
    }

    /// <summary>Adds a portrait that another family of pictures needs.</summary>
    internal static void Add(PaintingBook book, string name, Face face, float wide, float high) => book.Add(Bust(name, face, wide, high));

    static Painting Bust(string name, Face face, float wide, float high) => Bust(name, wide, high, (c, density) => Portrait.Draw(c, face, density));

    /// <summary>Somebody who stands on the lower edge of the picture.</summary>
    static Painting Bust(string name, float wide, float high, Action<SKCanvas, float> draw)
    {
        // The shorter side sets the scale, so the square fits. At 425 by 328 it is 1.64: the
        // portrait is 328 wide, starts 48.5 from the left and fills the height. At 425 by 500 it
        // is 2.125, and 75 units stay free above.
        float size = MathF.Min(wide, high) / Portrait.Size;
        return new(name, wide, high, density => Sheet.Draw(wide, high, density, c =>
        {
            c.Translate((wide - Portrait.Size * size) / 2, high - Portrait.Size * size);
            c.Scale(size);
            // The scale goes into the density as well, since a held thing is rendered to pixels
            // before it is drawn and would otherwise have too few or too many of them.
            draw(c, density * size);
        })) { Group = "portrait" };
    }

    /// <summary>On the colour of the clothes; grey and brown ones would be lost on their own.</summary>
    static Painting Small(string name, Face face)
        => Small(name,
            face.Cloth == Palette.Slate || face.Cloth == Palette.Iron || face.Cloth == Palette.Oak || face.Cloth == Palette.Bark ? Palette.Teal : face.Cloth,
            (c, density) => Portrait.Draw(c, face, density));

    static Painting Small(string name, SKColor ground, Action<SKCanvas, float> draw) => new(name, 96, 96, density => Sheet.Draw(96, 96, density, c =>
    {
        // Has to come before the portrait, because it also sets the clip that trims it.
        Ground(c, Palette.Shade(ground, -0.2f));
        // Nearer than in the large picture: what counts is the face.
        const float size = 96 / Portrait.Size * 1.12f;
        // With a scale of 0.5376 the portrait is about 107.5 wide and starts at -5.76, so it runs
        // over on both sides and below, where the clip cuts it.
        c.Translate(48 - Portrait.Size * size / 2, 2);
        c.Scale(size);
        draw(c, density * size);
    })) { Group = "portrait" };

    /// <summary>
    /// The clip stays on after the return: whatever is drawn next is confined to a rounded square
    /// of 84 units, 6 in from the edge.
    /// </summary>
    static void Ground(SKCanvas c, SKColor color)
    {
        Emblem.Tile(c, color);
        c.ClipRoundRect(Strokes.Round(6, 6, 84, 84, 9), antialias: true);
    }

    static Painting Head(string name, Action<Model> build) => new(name, 256, 256, density => Model(build, 256, 1.8f, density)) { Group = "portrait" };

    /// <summary>A portrait made of a model. The shoulders run out of the picture below.</summary>
    static SKImage Model(Action<Model> build, float size, float line, float density)
    {
        var model = new Model();
        build(model);
        // Position and zoom grow with the size, so 96 and 256 frame a model alike; only the line
        // is chosen for each.
        return Render.Draw(model, new(size, size, new(size / 2, size * 0.92f)) { View = Front, Zoom = size * 0.78f / ScenePlan.PictureUnit, Line = line, Shadow = 0 }, density);
    }

    static Painting Small(string name, Action<Model> build, SKColor ground) => new(name, 96, 96, density =>
    {
        // Rendered ahead of the sheet and released after it, because the sheet's callback draws
        // from this image.
        using var head = Model(build, 96, 1.4f, density);
        return Sheet.Draw(96, 96, density, c =>
        {
            Ground(c, Palette.Shade(ground, -0.2f));
            c.DrawImage(head, SKRect.Create(0, 0, 96, 96), new SKSamplingOptions(SKFilterMode.Linear));
        });
    }) { Group = "portrait" };

    /// <summary>Soft rays behind a head.</summary>
    static void Backdrop(SKCanvas c, SKColor color, float wide, float high)
    {
        using var glow = SKShader.CreateRadialGradient(new(wide / 2, high * 0.45f), high * 0.75f,
            [Palette.Shade(color, 0.45f), color, Palette.Shade(color, -0.6f)], [0, 0.45f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = glow };
        c.DrawRect(0, 0, wide, high, paint);
        // Each ray takes half of its step of about 25.7 degrees, so rays and gaps are equally
        // wide. They are as long as the picture is high: in a square of 256 the farthest corner is
        // about 190 from their centre, so their ends lie outside.
        for (int i = 0; i < 14; i++)
        {
            var (s0, c0) = MathF.SinCos(i * MathF.Tau / 14);
            var (s1, c1) = MathF.SinCos((i + 0.5f) * MathF.Tau / 14);
            using var build = new SKPathBuilder();
            build.MoveTo(wide / 2, high * 0.45f);
            build.LineTo(wide / 2 + c0 * high, high * 0.45f + s0 * high);
            build.LineTo(wide / 2 + c1 * high, high * 0.45f + s1 * high);
            build.Close();
            using var ray = build.Detach();
            c.Fill(ray, Palette.Cream.WithAlpha(20));
        }
    }
}

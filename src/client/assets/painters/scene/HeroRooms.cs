/*
 * Paints the two empty rooms of the hero house as framed pictures of 600 by 230. Enter registers
 * both, and Add hands the book a function that builds a solid model, renders it at the asked
 * density and then lays tint, shading and frame over it on a flat sheet. Shell gives both rooms
 * the same floor, back wall and beams, and Barred or Ready calls it first and then furnishes it,
 * so their positions depend on Shell's measures.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The places of the hero house in which nobody lives: one behind a barred door, one with a made bed and a fire.</summary>
internal static class HeroRooms
{
    private const float Wide = 600, High = 230, Half = 4.4f, Wall = 2.7f;

    public static void Enter(PaintingBook book)
    {
        // The light multiplies the rendered colours: 0x9c, 0x98, 0xb8 keep about 61, 60 and 72
        // percent of red, green and blue, which makes this room dim and bluish. The free room
        // keeps 96, 88 and 77 percent and so looks warm.
        Add(book, "hero_room_locked", Barred, new(0x9c, 0x98, 0xb8));
        Add(book, "hero_room_free", Ready, new(0xf4, 0xe0, 0xc4));
    }

    private static void Add(PaintingBook book, string name, Action<Model> build, SKColor light) => book.Add(new(name, Wide, High, density =>
    {
        var model = new Model();
        build(model);
        using var room = Render.Draw(model, new Shot(Wide, High, new(Wide / 2, 190)) { View = View.From(0, 13), Zoom = 1.12f, Line = 1.2f, Shadow = 0.3f }, density);
        return Sheet.Draw(Wide, High, density, c =>
        {
            var frame = Strokes.Round(4, 4, Wide - 8, High - 8, 12);
            c.Shadow(frame, 0, 2, 2, 140);
            c.Save();
            c.ClipRoundRect(frame, antialias: true);
            c.Clear(Palette.Ink);
            using var tone = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(light, SKBlendMode.Modulate) };
            c.DrawImage(room, SKRect.Create(0, 0, Wide, High), new SKSamplingOptions(SKFilterMode.Linear), tone);
            // The corners lie in the dark.
            using var shade = SKShader.CreateRadialGradient(new(Wide / 2, 100), Wide * 0.56f,
                [Palette.Ink.WithAlpha(0), Palette.Ink.WithAlpha(30), Palette.Ink.WithAlpha(190)], [0, 0.5f, 1], SKShaderTileMode.Clamp);
            using var dark = new SKPaint { Shader = shade };
            // A lower corner lies about 327 from the centre of the gradient, whose radius is 336,
            // so it gets an alpha near 181 while the centre stays clear.
            c.DrawRect(0, 0, Wide, High, dark);
            c.Restore();
            // Drawn after Restore, because the clip would cut off the outer half of this stroke.
            // The gold line on top is thinner and leaves 1.7 of bark on either side.
            c.Line(frame, Palette.Bark, 6);
            c.Line(frame, Palette.Shade(Palette.Gold, -0.1f), 2.6f);
        });
    }));

    private static void Shell(Model m, Coat wall)
    {
        // The floor starts at -0.1 and is 0.1 thick, so its top is height 0, where the furniture
        // stands.
        m.Box(0, -0.1f, 1, Half * 2.4f, 0.1f, 3, Look.DarkWood, Look.Planks).Box(0, 0, -0.1f, Half * 2.4f, Wall + 0.6f, 0.2f, wall);
        m.Box(0, 0, 0.03f, Half * 2.4f, 0.14f, 0.1f, Look.DarkWood).Box(0, Wall - 0.22f, 0.1f, Half * 2.4f, 0.16f, 0.24f, Look.DarkWood);
    }

    /// <summary>A door with iron bands, shut with a beam, between cold torches and the arms of those who lived there.</summary>
    private static void Barred(Model m)
    {
        Shell(m, Look.Stone);
        m.Arch(0, 0, 0.02f, 1.5f, 2.2f, Look.PaleStone, Look.Planks);
        foreach (var y in (ReadOnlySpan<float>)[0.35f, 1.5f]) m.Box(0, y, 0.12f, 1.42f, 0.09f, 0.05f, Look.Iron);
        m.Box(0, 0.2f, 0.11f, 0.03f, 1.9f, 0.02f, Look.Hollow);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            m.Box(side * 0.86f, 0.8f, 0.16f, 0.12f, 0.4f, 0.14f, Look.Iron);
            m.Banner(side * 1.75f, 2.25f, 0.04f, Look.Cloth(side < 0 ? Palette.Crimson : Palette.Royal), 0.62f, 1.5f);
            m.At(side * 2.75f, 1.05f, 0.1f, Things.All["shield"], 0, 0.95f);
            m.Bar(new(side * 2.75f - 0.55f, 0.75f, 0.08f), new(side * 2.75f + 0.55f, 2.15f, 0.08f), 0.035f, Look.Wood)
                .Bar(new(side * 2.75f + 0.55f, 0.75f, 0.08f), new(side * 2.75f - 0.55f, 2.15f, 0.08f), 0.035f, Look.Wood);
            m.Barrel(side * 3.65f, 0, 0.5f, 1.5f).Crate(side * 2.7f, 0, 0.55f, 0.5f, side * 15);
        }
        // The beam reaches 1.05 to either side, past the iron holders at 0.86, and its height of
        // 0.92 to 1.09 lies within theirs of 0.8 to 1.2. Move them together.
        m.Box(0, 0.92f, 0.2f, 2.1f, 0.17f, 0.1f, Look.DarkWood);
    }

    /// <summary>A bed, a carpet, a window and a fire: somebody may come.</summary>
    private static void Ready(Model m)
    {
        Shell(m, new Look(3, Palette.Amber).Wall);
        // The blanket starts at 0.4, a little below the frame's top at 0.42, so that no gap shows
        // between them.
        m.Box(-2.75f, 0, 0.75f, 2.1f, 0.42f, 1.1f, Look.Wood)
            .Box(-2.65f, 0.4f, 0.75f, 1.9f, 0.16f, 1.06f, Look.Cloth(Palette.Crimson))
            .Box(-3.45f, 0.46f, 0.75f, 0.5f, 0.2f, 0.9f, Look.White);
        m.Box(-3.85f, 0, 0.75f, 0.12f, 1.15f, 1.2f, Look.DarkWood).Box(-1.68f, 0, 0.75f, 0.1f, 0.66f, 1.2f, Look.DarkWood);
        m.Window(-2.7f, 1.35f, 0.02f, Look.Wood, 0.8f, 0.8f, Look.Solid(new(0xa8, 0xd4, 0xf0), 0.4f));
        // The hearth is stacked from below: stone to 1.3, the shelf to 1.42, then the chimney. A
        // new height for one part moves those above it.
        m.Box(2.75f, 0, 0.25f, 1.8f, 1.3f, 0.5f, Look.Stone).Box(2.75f, 1.3f, 0.28f, 2.05f, 0.12f, 0.62f, Look.DarkWood).Box(2.75f, 1.42f, 0.15f, 1.2f, 1.6f, 0.3f, Look.Stone);
        m.Arch(2.75f, 0.05f, 0.46f, 1, 0.95f, Look.PaleStone).Pile(2.75f, 0.05f, 0.68f, 2, 0.7f, 0.08f).Flame(2.62f, 0.14f, 0.74f, 1.9f).Flame(2.88f, 0.14f, 0.74f, 1.5f);
        m.At(2.75f, 1.62f, 0.36f, Things.All["shield"], 0, 0.75f);
        m.Box(0, 0, 1.1f, 2.5f, 0.03f, 1.2f, Look.Cloth(Palette.Gold), Look.Cloth(Palette.Royal))
            .Banner(-0.9f, 2.3f, 0.04f, Look.Cloth(Palette.Royal), 0.5f, 1.1f)
            .Banner(0.9f, 2.3f, 0.04f, Look.Cloth(Palette.Royal), 0.5f, 1.1f);
        m.At(1.45f, 0, 0.5f, Things.All["chest"], -10, 0.75f);
    }
}

/*
 * Paints two pictures of the city gate and enters them in the painting book under the names
 * gate_closed and gate_open. Enter hands each name with its build method to Add, which wraps it in
 * a callback that fills a new model and renders it at the density asked for. Closed and Open both
 * call Walls for the shared masonry and pass the coat that fills the archway, then put their own
 * portcullis and figures around it.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The city's gate: closed, with the troops behind it, or open, with the troops before it.</summary>
internal static class GateScenes
{
    private const float Wide = 540, High = 250, Margin = 6;
    /// <summary>
    /// Shared by Walls and Closed, so that the men behind the wall rise and sink with it.
    /// </summary>
    private const float WallTop = 0.82f;

    public static void Enter(PaintingBook book)
    {
        Add(book, "gate_closed", Closed);
        Add(book, "gate_open", Open);
    }

    /// <summary>
    /// Fit is given the model to frame, so build has to run before it.
    /// </summary>
    private static void Add(PaintingBook book, string name, Action<Model> build) => book.Add(new(name, Wide, High, density =>
    {
        var model = new Model();
        build(model);
        return Render.Draw(model, new Shot(Wide, High, new(Wide / 2, High - 30)) { View = View.From(18, 17) }.Fit(model, Margin), density);
    }) { Sprite = true });

    private static void Closed(Model m)
    {
        // Feet 0.3 below WallTop and z behind the wall's back face at -0.15, so the wall hides
        // their legs.
        foreach (var (x, color) in ((float, SKColor)[])[(-1.95f, Palette.Leaf), (-1.35f, Palette.Royal), (1.4f, Palette.Crimson), (2.05f, Palette.Royal)])
            m.Person(x, WallTop - 0.3f, -0.42f, new(color, Headgear.Helmet, Weapon.Spear), 10, 0.8f);
        Walls(m, Look.Planks);
        // The square of i shortens the outer bars to follow the arch: 0.72 in the middle, then
        // 0.67 and 0.52.
        for (var i = -2; i <= 2; i++) m.Box(i * 0.13f, 0.05f, 0.4f, 0.035f, 0.72f - 0.05f * i * i, 0.03f, Look.Iron);
        for (var i = 0; i < 3; i++) m.Box(0, 0.14f + 0.2f * i, 0.41f, 0.64f, 0.035f, 0.03f, Look.Iron);
        m.Bush(-1.3f, 0.04f, 0.62f, 1.2f).Bush(1.2f, 0.04f, 0.66f, 1).Boulder(2.2f, 0.04f, 0.7f, 0.1f);
    }

    private static void Open(Model m)
    {
        Walls(m, Look.Hollow);
        // The raised portcullis: bars start at 0.52 and end within 0.01 of the closed ones' tops.
        // The negative height turns the cones into spikes pointing down.
        for (var i = -2; i <= 2; i++) m.Cone(i * 0.13f, 0.52f, 0.4f, 0.03f, -0.12f, Look.Iron, 6).Box(i * 0.13f, 0.52f, 0.4f, 0.035f, 0.26f - 0.05f * i * i, 0.03f, Look.Iron);
        m.Box(0, 0.56f, 0.41f, 0.62f, 0.035f, 0.03f, Look.Iron);
        var ranks = (SKColor[])[Palette.Royal, Palette.Crimson, Palette.Leaf];
        // Pairs stand at 0.72, 1.24 and 1.76 to either side, which leaves the middle free for the
        // rider.
        for (var i = 0; i < 3; i++)
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                m.Person(side * (0.72f + 0.52f * i), 0.04f, 0.95f + 0.06f * i, new(ranks[i], Headgear.Helmet, i == 1 ? Weapon.Sword : Weapon.Spear)
                    { Shield = ranks[i], Armour = i == 1 }, 10, 0.9f);
        m.Rider(0.02f, 0.04f, 1.05f, new(Palette.Gold, Headgear.GreatHelm, Weapon.Spear) { Armour = true, Cape = Palette.Crimson }, Look.Solid(Palette.Cream), -62, 0.82f);
    }

    private static void Walls(Model m, Coat gate)
    {
        var (look, roof) = (new Look(4, Palette.Royal), Look.Tiles(Palette.Royal));
        m.Box(0, 0, 0.35f, 5.3f, 0.04f, 2.1f, Look.Soil, Look.Grass, 0.97f).Box(0, 0.03f, 0.85f, 0.8f, 0.02f, 1.05f, Look.Paving);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The wall runs from 0.7 to 2.6; the towers at 0.68 and 2.45 cover its ends, and the
            // inner one also the gap to the gatehouse, which ends at 0.55.
            m.Box(side * 1.65f, 0.03f, 0, 1.9f, WallTop, 0.3f, Look.PaleStone).Teeth(side * 1.65f, WallTop + 0.03f, 0, 1.9f, 0.3f, Look.PaleStone, 0.15f);
            m.Tower(side * 0.68f, 0.03f, 0.05f, 0.27f, 1.3f, Look.PaleStone, look.Trim, roof, 0.75f);
            m.Tower(side * 2.45f, 0.03f, 0, 0.24f, 1.05f, Look.PaleStone, look.Trim, roof, 0.65f);
        }
        m.Box(0, 0.03f, 0.05f, 1.1f, 1.05f, 0.5f, Look.PaleStone).Teeth(0, 1.08f, 0.05f, 1.1f, 0.5f, Look.PaleStone, 0.15f);
        m.Arch(0, 0.04f, 0.3f, 0.66f, 0.78f, look.Trim, gate).Flag(0, 1.08f, 0, 0.85f, look.Accent);
    }
}

/*
 * Builds people, their headgear and weapons, shields and riders from simple solids. Person opens a
 * nested model through At, sets up legs, body, arms and head, then calls Hat and Arm, and Buckler
 * if the dress has a shield. Rider nests a horse and a Person in the same way. Measures are those
 * of a person at the origin with the feet near y 0, looking along z; At applies place, turn and
 * size to the whole. The hands are fixed points that weapon and shield are placed from.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

internal enum Headgear { Hair, Hood, Cap, Helmet, GreatHelm, Crown, Pointed }

/// <summary>
/// None has no case in Arm and leaves the hand empty. A new weapon without a case there would do
/// the same without an error, as would new headgear in Hat.
/// </summary>
internal enum Weapon { None, Sword, Spear, Axe, Bow, Staff, Hammer, Halberd, Torch }

/// <summary>How a person is dressed and armed.</summary>
internal sealed record Dress(SKColor Tunic, Headgear Head = Headgear.Hair, Weapon Hand = Weapon.None)
{
    /// <summary>
    /// Null means no shield, so "with { Shield = null }" takes one away.
    /// </summary>
    public SKColor? Shield { get; init; }
    public SKColor? Cape { get; init; }
    public SKColor Hair { get; init; } = Palette.Bark;
    /// <summary>
    /// Turns body and arms to steel, while the skirt and some headgear keep the tunic's colour.
    /// Also decides the legs when Greaves is null.
    /// </summary>
    public bool Armour { get; init; }
    /// <summary>Iron on the legs; without a word as the armour is.</summary>
    public bool? Greaves { get; init; }
    public bool Beard { get; init; }
    /// <summary>How far the left foot is ahead, from -1 to 1: for people who walk.</summary>
    public float Step { get; init; }
}

/// <summary>Toy people, 0.75 units tall, who look towards z and a little towards x.</summary>
internal sealed partial class Model
{
    static readonly Coat Skin = Look.Solid(new(0xf2, 0xc2, 0x98));

    public Model Person(float x, float y, float z, Dress d, float turn = 45, float size = 1) => At(x, y, z, m =>
    {
        var cloth = d.Armour ? Look.Steel : Look.Cloth(d.Tunic);
        // Under a steel body the skirt keeps the plain tunic colour; under a cloth one it is
        // shaded, so the two stand apart.
        var skirt = Look.Cloth(Palette.Shade(d.Tunic, d.Armour ? 0 : -0.12f));
        // The left leg is s = 1, at positive x. Step 1 puts the left foot 0.12 ahead and the right
        // one as far behind, -1 swaps them, and 0 has both straight down.
        foreach (int s in (ReadOnlySpan<int>)[-1, 1])
            m.Bar(new(0.065f * s, 0.18f, 0), new(0.065f * s, 0.01f, 0.12f * s * d.Step), 0.05f, d.Greaves ?? d.Armour ? Look.Iron : Look.DarkWood, 1, 8);
        // The pairs are radius and height above the given y. The skirt ends at 0.3 and the body
        // starts at 0.28, so they overlap and leave no gap.
        m.Turned(0, 0.13f, 0, skirt, [(0.15f, 0), (0.135f, 0.1f), (0.115f, 0.17f)], 12, false);
        m.Turned(0, 0.28f, 0, cloth, [(0.11f, 0), (0.14f, 0.1f), (0.13f, 0.17f), (0.06f, 0.22f), (0, 0.22f)], 12, false);
        // The belt reaches from 0.27 to 0.305, over the place where skirt and body meet.
        m.Turned(0, 0.27f, 0, Look.Solid(Palette.Bark), [(0.122f, 0), (0.122f, 0.035f)], 12);
        // The same four corners twice, in opposite order, give the cape a front and a back.
        // DepthMap skips faces turned from the light, so with one face the shadow would depend on
        // the side.
        if (d.Cape is { } cape)
            m
                .Flat(Look.Cloth(cape), new(0.15f, 0.48f, -0.09f), new(-0.15f, 0.48f, -0.09f), new(-0.2f, 0.06f, -0.2f), new(0.2f, 0.06f, -0.2f))
                .Flat(Look.Cloth(cape), new(0.2f, 0.06f, -0.2f), new(-0.2f, 0.06f, -0.2f), new(-0.15f, 0.48f, -0.09f), new(0.15f, 0.48f, -0.09f));
        // Arms: the right one holds the weapon, the left one the shield.
        var right = new Vector3(-0.21f, 0.3f, 0.1f);
        var left = new Vector3(0.2f, 0.3f, 0.08f);
        // The ball is lowered by its own radius so that the hand closes around the end of the arm.
        m.Bar(new(-0.13f, 0.43f, 0), right, 0.045f, cloth, 0.9f).Ball(right.X, right.Y - 0.045f, right.Z, 0.045f, Skin, 1, 8);
        m.Bar(new(0.13f, 0.43f, 0), left, 0.045f, cloth, 0.9f).Ball(left.X, left.Y - 0.045f, left.Z, 0.045f, Skin, 1, 8);
        m.Ball(0, 0.47f, 0.01f, 0.14f, Skin, 0.98f, 14);
        foreach (float s in (ReadOnlySpan<float>)[-0.05f, 0.05f]) m.Ball(s, 0.585f, 0.135f, 0.018f, Look.Solid(Palette.Ink), 1.2f, 6);
        if (d.Beard) m.Ball(0, 0.44f, 0.06f, 0.1f, Look.Solid(d.Hair) with { Grain = Grain.Thatch, Size = 0.3f }, 0.8f, 10);
        m.Hat(d);
        // Gets the same point as the hand above, so a moved arm takes its weapon along.
        m.Arm(d.Hand, right);
        if (d.Shield is { } shield) m.At(left.X + 0.02f, left.Y, left.Z + 0.06f, n => n.Buckler(shield));
    }, turn, size);

    /// <summary>
    /// Heights are measured from the person's feet, not from the head, so a change to the head in
    /// Person needs new numbers here. Only Hair and Crown show hair; the others cover the head
    /// without it.
    /// </summary>
    void Hat(Dress d)
    {
        var hair = Look.Solid(d.Hair) with { Grain = Grain.Thatch, Size = 0.3f };
        switch (d.Head)
        {
            case Headgear.Hair: Turned(0, 0.58f, -0.02f, hair, [(0.15f, 0), (0.155f, 0.06f), (0.11f, 0.15f), (0, 0.185f)], 12, false); break;
            case Headgear.Hood: Turned(0, 0.56f, -0.03f, Look.Cloth(Palette.Shade(d.Tunic, -0.15f)), [(0.16f, 0), (0.165f, 0.07f), (0.12f, 0.16f), (0, 0.26f)], 12, false); break;
            case Headgear.Cap: Turned(0, 0.64f, 0, Look.Cloth(d.Tunic), [(0.18f, 0), (0.18f, 0.02f), (0.13f, 0.05f), (0.1f, 0.12f), (0, 0.15f)], 12); break;
            case Headgear.Pointed: Turned(0, 0.64f, 0, Look.Cloth(d.Tunic), [(0.24f, 0), (0.23f, 0.02f), (0.13f, 0.04f), (0.07f, 0.2f), (0, 0.4f)], 14); break;
            case Headgear.Crown:
                Turned(0, 0.57f, -0.02f, hair, [(0.15f, 0), (0.15f, 0.08f)], 12, false);
                // The outline goes up the outside and down the inside, which makes a ring with a
                // wall instead of a solid disc.
                Turned(0, 0.65f, 0, Look.Gold, [(0.135f, 0), (0.15f, 0.09f), (0.13f, 0.09f), (0.12f, 0)], 14);
                // Six points, 60 degrees apart, stand in the middle of the ring's wall. They start
                // at 0.73, just below its top at 0.74, so no gap shows.
                for (int i = 0; i < 6; i++) { var (s, c) = MathF.SinCos(i * MathF.Tau / 6 + 0.5f); Cone(c * 0.14f, 0.73f, s * 0.14f, 0.035f, 0.08f, Look.Gold, 6); }
                break;
            case Headgear.Helmet:
                // The iron band is a little wider than the steel dome, 0.17 against 0.165, so it
                // stands out around the rim.
                Turned(0, 0.6f, 0, Look.Steel, [(0.165f, 0), (0.16f, 0.06f), (0.115f, 0.14f), (0, 0.19f)], 14, false).Turned(0, 0.595f, 0, Look.Iron, [
                    (0.17f, 0), (0.17f, 0.03f)], 14);
                Box(0, 0.53f, 0.15f, 0.03f, 0.1f, 0.03f, Look.Iron);
                break;
            case Headgear.GreatHelm:
                Turned(0, 0.48f, 0, Look.Steel, [(0.15f, 0), (0.165f, 0.12f), (0.14f, 0.23f), (0, 0.26f)], 14).Box(0, 0.6f, 0.15f, 0.2f, 0.03f, 0.04f, Look.Hollow);
                Turned(0, 0.73f, 0, Look.Cloth(d.Tunic), [(0.025f, 0), (0.055f, 0.08f), (0, 0.2f)], 8);
                break;
        }
    }

    void Arm(Weapon hand, Vector3 p)
    {
        // Offsets from the hand go up and forward only, so shafts stay at the hand's x. Within
        // this method the name hides the model's own At.
        Vector3 At(float up, float fore = 0) => p + new Vector3(0, up, fore);
        switch (hand)
        {
            case Weapon.Sword:
                Bar(At(-0.06f), At(0.07f, 0.02f), 0.018f, Look.DarkWood).Box(p.X, p.Y + 0.06f, p.Z + 0.02f, 0.14f, 0.025f, 0.04f, Look.Gold);
                // The blade ends 0.42 above the hand and the tip begins at 0.4, so they overlap.
                Box(p.X, p.Y + 0.08f, p.Z + 0.03f, 0.05f, 0.34f, 0.018f, Look.Steel, null, 0.8f).Cone(p.X, p.Y + 0.4f, p.Z + 0.03f, 0.02f, 0.07f, Look.Steel, 5);
                break;
            // With the hand at 0.3 the shaft runs from 0.02 above the ground to 0.88. Lengthening
            // it downwards would push it into the ground.
            case Weapon.Spear: Bar(At(-0.28f), At(0.58f), 0.016f, Look.Wood).Cone(p.X, p.Y + 0.55f, p.Z, 0.045f, 0.16f, Look.Steel, 6); break;
            case Weapon.Halberd: Bar(At(-0.28f), At(0.58f), 0.018f, Look.Wood)
                .Cone(p.X, p.Y + 0.56f, p.Z, 0.035f, 0.16f, Look.Steel, 6)
                .Box(p.X + 0.06f, p.Y + 0.42f, p.Z, 0.12f, 0.16f, 0.02f, Look.Steel); break;
            case Weapon.Axe: Bar(At(-0.12f), At(0.36f), 0.02f, Look.Wood)
                .Box(p.X - 0.05f, p.Y + 0.22f, p.Z, 0.13f, 0.15f, 0.03f, Look.Steel)
                .Box(p.X + 0.05f, p.Y + 0.24f, p.Z, 0.08f, 0.1f, 0.03f, Look.Steel); break;
            case Weapon.Hammer: Bar(At(-0.12f), At(0.3f), 0.02f, Look.Wood).Box(p.X, p.Y + 0.26f, p.Z, 0.2f, 0.12f, 0.12f, Look.Iron); break;
            case Weapon.Staff: Bar(At(-0.28f), At(0.4f), 0.02f, Look.Wood).Ball(p.X, p.Y + 0.38f, p.Z, 0.06f, Look.Solid(Palette.Sky, 1), 1, 10); break;
            case Weapon.Torch: Bar(At(-0.1f), At(0.2f), 0.02f, Look.Wood).Flame(p.X, p.Y + 0.2f, p.Z, 0.6f); break;
            case Weapon.Bow:
                // Starts at the lower end of the bow, where a is -1; each bar then begins where
                // the last one ended.
                var last = At(-0.26f);
                for (int i = 1; i <= 8; i++)
                {
                    float a = -1 + i / 4f;
                    // A parabola: z is 0 at both ends and 0.1 in the middle, where i is 4 and a is
                    // 0.
                    var next = p + new Vector3(0, a * 0.26f, 0.1f * (1 - a * a));
                    Bar(last, next, 0.018f, Look.Wood, 1, 6);
                    last = next;
                }
                // The string joins the same two ends, 0.26 below and above the hand. Change them
                // together with the curve.
                Bar(At(-0.26f), At(0.26f), 0.006f, Look.White, 1, 4);
                break;
        }
    }

    public Model Buckler(SKColor color)
    {
        // Turned shapes rise along y. A quarter turn about x points that way along z, so the
        // shield's boss faces where the person looks.
        var place = Matrix4x4.CreateRotationX(MathF.PI / 2);
        return At(place, n => n
            .Turned(0, 0, 0, Look.Solid(color, 0.4f), [(0.15f, 0), (0.1f, 0.03f), (0, 0.045f)], 16, false)
            .Turned(0, -0.005f, 0, Look.Iron, [(0.165f, 0), (0.165f, 0.02f), (0.14f, 0.025f)], 16)
            .Turned(0, 0.035f, 0, Look.Gold, [(0.045f, 0), (0, 0.04f)], 10, false));
    }

    /// <summary>A rider on a horse that looks to the lower left.</summary>
    public Model Rider(float x, float y, float z, Dress d, Coat hide, float turn = -50, float size = 1) => At(x, y, z, m =>
    {
        // The rider's own Step moves the horse too, so one value drives both.
        CityBuildings.Horse(m, hide, d.Step);
        // The person is set at 0.3, which brings the skirt to 0.43, just above the foot of the
        // saddle cloth at 0.42. The turn of 90 makes the rider look along x.
        m.Box(-0.02f, 0.42f, 0, 0.26f, 0.05f, 0.3f, Look.Cloth(d.Tunic)).Person(-0.02f, 0.3f, 0, d, 90);
    }, turn, size);
}

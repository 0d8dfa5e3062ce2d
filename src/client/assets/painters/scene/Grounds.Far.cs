using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

// The land around: woods with clearings, ponds, and here and there somebody who lives there. Only a wide window shows it.
internal sealed partial class Grounds
{
    /// <summary>How far the land goes on to each side, and above and below. The pieces lie a little under the middle.</summary>
    public const float FarAcross = 33, FarDown = 5, Under = 0.5f;

    /// <summary>The piece on the left, on the right, above and below.</summary>
    public static Piece Around(int side) => side switch
    {
        0 => new(-Wide / 2 - FarAcross, High / 2 + FarDown, FarAcross + Under, High + 2 * FarDown),
        1 => new(Wide / 2 - Under, High / 2 + FarDown, FarAcross + Under, High + 2 * FarDown),
        2 => new(-Wide / 2, High / 2 + FarDown, Wide, FarDown + Under),
        _ => new(-Wide / 2, -High / 2 + Under, Wide, FarDown + Under),
    };

    public static SKImage Far(int variant, bool city, int side, float density) => new Grounds(variant, city, Around(side)).Draw(density);

    static float FarPonds(float x, float z)
    {
        if (MathF.Abs(x) < Wide / 2) return 9;
        float left = new Vector2((x + 37.5f) * 0.7f, z - 6.2f).Length() - 2.4f, right = new Vector2((x - 33.5f) * 0.62f, z + 6.8f).Length() - 2.1f;
        return MathF.Min(left, right);
    }

    /// <summary>What stands in a piece of land, or reaches into it.</summary>
    List<Landmarks.Place> Marks(Piece piece)
    {
        var all = (city ? Landmarks.City : Landmarks.Fields).ToList();
        if (piece != Piece.Middle) all.RemoveAll(mark => !Near(piece, mark.At, 4));
        all.AddRange((city ? Landmarks.AroundCity : Landmarks.AroundFields).Where(mark => Near(piece, mark.At, 4)));
        return all;
    }

    static bool Near(Piece piece, Vector2 p, float margin) =>
        p.X > piece.Left - margin && p.X < piece.Left + piece.Across + margin && p.Y < piece.Top + margin && p.Y > piece.Top - piece.Down - margin;

    /// <summary>Plants trees and bushes in the far land. All pieces reckon the same, so that a tree on a seam stands in both.</summary>
    void FarGrowth(List<(Vector2 At, int Kind)> places, List<Landmarks.Place> marks)
    {
        var dice = new Dice(city ? 31 : 32);
        const float across = Wide / 2 + FarAcross, down = High / 2 + FarDown;
        for (int i = 0; i < 9000; i++)
        {
            var p = new Vector2(dice.Between(-across, across), dice.Between(-down, down));
            float roll = dice.Next(), gap = dice.Next();
            if (MathF.Abs(p.X) < Wide / 2 && MathF.Abs(p.Y) < High / 2 || !Near(piece, p, 2)) continue;
            if (marks.Any(mark => (mark.At - p).Length() < mark.Radius) || River(p.X, p.Y) < 0.55f || Trodden(p) < 0.45f) continue;
            // Behind a belt of trees the land opens into clearings.
            float belt = Math.Clamp((MathF.Abs(p.X) - Wide / 2 - 2) / 4, 0, 1), open = Noise.Cloud(p.X * 0.12f + 9, p.Y * 0.16f, 2, 23) * belt;
            if (open < 0.5f + 0.1f * gap) places.Add((p, roll < 0.42f ? 0 : roll < 0.74f ? 1 : roll < 0.9f ? 2 : 3));
            else if (i % 5 == 0) places.Add((p, roll < 0.5f ? 5 : roll < 0.78f ? 6 : roll < 0.9f ? 3 : 4));
        }
    }
}

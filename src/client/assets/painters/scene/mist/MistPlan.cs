using System.Numerics;

namespace Highmarch.Client;

/// <summary>Where the points of an expedition lie: x to the right, y up the road, in units of the scene. The painted ground has its paths from here, too.</summary>
public static class MistPlan
{
    /// <summary>The land's size in units: as wide as the widest window, and more than twice as high as what shows.</summary>
    public const float Wide = 38, High = 41;
    /// <summary>Units of the picture for one unit of the scene.</summary>
    internal const float Unit = 60;
    private const float Apart = 1.75f, First = 4.4f, Floor = 2.2f, Lair = 36.2f;

    /// <summary>Where a point of the road lies, measured from the middle of the ground.</summary>
    public static Vector2 At(MistSlot slot)
    {
        var bend = 0.35f * MathF.Sin(slot.Floor * 1.3f);
        var y = slot.IsBoss ? Lair : First + (slot.Floor - 1) * Floor + 0.22f * MathF.Cos(slot.Position * 2.1f + slot.Floor);
        return new((slot.Position - 3) * Apart + (slot.IsBoss ? 0 : bend), y - High / 2);
    }

    /// <summary>All places of all maps: three and two take turns, the last is alone.</summary>
    public static IEnumerable<MistSlot> Places { get; } =
        [.. from floor in Enumerable.Range(1, MistSlot.Floors)
            from position in (int[])(floor == MistSlot.Floors ? [3] : floor % 2 == 1 ? [1, 3, 5] : [2, 4])
            select new MistSlot(floor, position)];
}

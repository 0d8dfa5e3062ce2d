using System.Numerics;

namespace Highmarch.Client;

/// <summary>
/// Where things stand in the scenes of city and fields: x to the right, y up the picture, in units of the scene.
/// The markers of the scenes take their places from here, and so does the painted ground with its lanes.
/// </summary>
public static class ScenePlan
{
    /// <summary>Units in which the painters of scenes reckon, for one unit of the scene.</summary>
    internal const float PictureUnit = 64;

    public const float Wide = 44, High = 40;

    /// <summary>Markers of the city by slot. The sprites of 33, 36 and 38 stand off their marker, as the scene places them.</summary>
    public static IReadOnlyDictionary<int, Vector2> City { get; } = Places(2, 31, 5.2f)
        .Append(new(0, new(0, 9.4f))).Append(new(1, new(0, -13)))
        .Append(new(33, new(5.4f, -11.3f))).Append(new(34, new(13.2f, -9.2f)))
        .Append(new(35, Place(31, 5.2f))).Append(new(36, new(12.6f, 6.2f)))
        .Append(new(37, new(0, 1.2f))).Append(new(38, new(-6.6f, 4.6f))).Append(new(99, new(6.3f, 9.2f)))
        .ToDictionary();

    /// <summary>Markers of the fields by slot, with the castle seen from outside on 1000.</summary>
    public static IReadOnlyDictionary<int, Vector2> Fields { get; } = Places(100, 40, 5.6f).Append(new(1000, new(0, 10))).ToDictionary();

    static IEnumerable<KeyValuePair<int, Vector2>> Places(int first, int count, float top)
        => Enumerable.Range(0, count).Select(k => new KeyValuePair<int, Vector2>(first + k, Place(k, top)));

    /// <summary>Two staggered columns of eight on each side of the high street, then two more outside them, and so on.</summary>
    static Vector2 Place(int k, float top)
    {
        int pair = k / 16, row = k % 16 / 2, side = k % 2 == 0 ? -1 : 1;
        return new(side * (3.3f + 4.2f * pair + (row % 2 == 0 ? 0 : 2.1f)), top - 2 * row);
    }
}

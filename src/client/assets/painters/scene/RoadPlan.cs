using System.Numerics;

namespace Highmarch.Client;

/// <summary>
/// Where things stand on the maps of the campaign, x to the right and y up the picture, in units of the scene. The markers of the scenes take
/// their places from here, and so does the painted land with its road.
/// </summary>
public static class RoadPlan
{
    /// <summary>The map of all chapters is two pages wide: the middle of the first, and how far it is to the next.</summary>
    public const float FirstPage = 1.48f, Page = 6.4f, PageHigh = 8.55f;
    /// <summary>A chapter is three such screens wide. The upper edge lies at 0.</summary>
    public const float ChapterHigh = 9.6f;
    public const int Maps = 3;

    private const float Left = FirstPage - Page / 2, Low = -PageHigh / 2;

    /// <summary>The twelve chapters along their road, each in the middle of its own land.</summary>
    public static IReadOnlyList<Vector2> Chapters { get; } =
    [
        On(0, 215, 165), On(0, 445, 150), On(0, 540, 350), On(0, 330, 400), On(0, 235, 590), On(0, 430, 690),
        On(1, 210, 660), On(1, 405, 700), On(1, 300, 470), On(1, 520, 400), On(1, 190, 245), On(1, 455, 180),
    ];

    /// <summary>Where monsters step out, and the way down to the dragon. They stay clear of the chapters, of each other and of the signs over the map.</summary>
    public static IReadOnlyList<Vector2> Monsters { get; } =
    [
        On(0, 310, 275), On(0, 75, 245), On(0, 455, 510), On(0, 200, 345), On(0, 185, 768), On(0, 575, 215), On(0, 562, 505), On(0, 295, 756), On(0, 418, 318), On(0, 350, 555),
    ];

    public static Vector2 Cave { get; } = On(0, 172, 466);

    /// <summary>The stops of a chapter, from the left to the right.</summary>
    public static IReadOnlyList<Vector2> Stops { get; } =
    [
        In(0, 140, 250), In(0, 345, 175), In(0, 500, 350), In(0, 315, 500),
        In(1, 190, 590), In(1, 330, 690), In(1, 460, 480), In(1, 290, 290),
        In(2, 110, 200), In(2, 330, 260), In(2, 210, 470), In(2, 430, 600),
    ];

    private static Vector2 On(int page, float x, float y) => new(Left + page * Page + x / 100, Low + y / 100);
    private static Vector2 In(int map, float x, float y) => new(map * Page + x / 100, -9.3f + y / 100);
}

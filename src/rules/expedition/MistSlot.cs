using System.Globalization;

namespace Highmarch.Rules;

/// <summary>A place on the map of an expedition. It writes itself "3_2"; "0_0" is the way in, before the first floor.</summary>
public readonly record struct MistSlot(int Floor, int Position)
{
    public const int Floors = 15, Positions = 5;
    private const int First = 1_000_000, Map = 10_000, Row = 100;

    public bool IsBoss => Floor == Floors;

    /// <summary>Reads a place on the road. A text that names none stands for the way in.</summary>
    public static MistSlot Parse(string? slot)
    {
        var cut = slot?.IndexOf('_') ?? -1;
        return cut > 0 && int.TryParse(slot.AsSpan(0, cut), NumberStyles.None, CultureInfo.InvariantCulture, out var floor)
            && int.TryParse(slot.AsSpan(cut + 1), NumberStyles.None, CultureInfo.InvariantCulture, out var position) ? new(floor, position) : default;
    }

    /// <summary>The place of a point, which the last four digits of its number tell.</summary>
    public static MistSlot Of(int pointId) => pointId < First ? default : new(pointId % Map / Row, pointId % Row);

    public static int MapOf(int pointId) => (pointId - First) / Map;

    /// <summary>1, then map, floor and position in two digits each.</summary>
    public int PointId(int map) => First + map * Map + Floor * Row + Position;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Floor}_{Position}");
}

using Kind = Highmarch.Rules.Constant.EventCenter.GameEventType;

namespace Highmarch.Rules;

/// <summary>What takes place when. Rounds are a function of the second, so nobody has to be there for one to begin or end.</summary>
public static class EventCalendar
{
    public const int Wheel = 101, Museum = 102, Monsters = 103, Tournament = 104, WorldBoss = 105;

    /// <summary>All rounds, and all days, begin and end on a beat of so many seconds.</summary>
    public const int Beat = 10 * Minute;

    /// <summary>Events and seasons of the center share one table of read marks, so their ids bear the kind.</summary>
    private const int KindInId = 1_000_000;

    /// <summary>A round each so many seconds, the first so long after 1970; when it starts in it, how long it lasts and pays.</summary>
    private readonly record struct Rhythm(int Length, int After, int Announced, int Lasts, int Pays);

    private static readonly Kind[] center = [Kind.TrainTroop, Kind.ExpandKingdom, Kind.UpgradeBuilding, Kind.Tournament, Kind.SpendNGet, Kind.RoziriEvent, Kind.BossFight];

    /// <summary>The event center's own kinds. One of them is always to come, three run, two pay.</summary>
    public static IReadOnlyList<int> Center { get; } = [.. center.Select(kind => (int)kind)];

    /// <summary>The round that runs or is announced, else the last one.</summary>
    public static EventRound Of(int kind, long now)
    {
        var rhythm = RhythmOf(kind);
        return Round(kind, (now - rhythm.After) / rhythm.Length);
    }

    /// <summary>The round before the one that runs, is announced, or was the last.</summary>
    public static EventRound Last(int kind, long now) => Of(kind, now - RhythmOf(kind).Length);

    /// <summary>The round with that id, wherever in time.</summary>
    public static EventRound ById(int kind, int id) => Round(kind, kind < Wheel ? id % KindInId : id);

    /// <summary>The kind of an event of the center or of a season.</summary>
    public static int KindOf(int id) => id / KindInId;

    private static EventRound Round(int kind, long number)
    {
        var rhythm = RhythmOf(kind);
        var start = number * rhythm.Length + rhythm.After + rhythm.Announced;
        var id = kind < Wheel ? kind * KindInId + (int)number : (int)number;
        return new(id, kind, start, start + rhythm.Lasts, start + rhythm.Lasts + rhythm.Pays);
    }

    private static Rhythm RhythmOf(int kind) => kind switch
    {
        (int)Kind.SeasonEvent => new(Day, 0, 0, Day, Hour),
        Wheel or Museum => new(6 * Hour, 0, 0, 6 * Hour, 0),
        Monsters => new(2 * Hour, 0, 0, 100 * Minute, 0),
        Tournament => new(4 * Hour, 0, 20 * Minute, 3 * Hour, 40 * Minute),
        WorldBoss => new(6 * Hour, 150 * Minute, 30 * Minute, 4 * Hour, 90 * Minute),
        _ when Array.IndexOf(center, (Kind)kind) is >= 0 and var place => new(3 * Hour, place * 30 * Minute, 30 * Minute, 90 * Minute, 60 * Minute),
        _ => throw new ArgumentOutOfRangeException(nameof(kind), kind, "No event of this kind takes place."),
    };
}

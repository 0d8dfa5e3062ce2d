namespace Highmarch.Realm;

/// <summary>
/// The great beast of the map, as it is now. Only what players have done to it is kept: the neighbours wear it down by the clock,
/// so that it always falls before its time is over. Its mood, its health and where it looks follow from all these blows.
/// </summary>
internal sealed class WorldBoss
{
    public const string File = "boss", Hits = "hits";
    public const int Dead = 0, Calm = 1, Angry = 2, Weak = 3, Gone = 4;
    /// <summary>After how many blows of neighbours the beast falls without a player's help.</summary>
    public const int NeighboursBlows = 150;

    /// <summary>Between the cities of the first rulers. Whoever looks at the middle of the land sees it at the upper edge.</summary>
    private const int MiddleX = 403, MiddleY = 397, Reach = 16;
    private const int LiesFor = 600, SpareTime = 900, Whole = 10000;

    /// <summary>Where the beast of a round lives, and by when the neighbours have felled it.</summary>
    /// <param name="Round">Also the beast's own number.</param>
    internal readonly record struct Den(int Round, int X, int Y, long Start, long End)
    {
        public long TimeOf(int blow) => Start + (blow + 1) * (End - SpareTime - Start) / NeighboursBlows;
    }

    private readonly Den den;
    private readonly List<Blow> blows = [];
    private readonly long whole;

    private WorldBoss(Turn turn, Den den, DataTable.WorldBoss row)
    {
        (this.den, Row) = (den, row);
        (Kind, var count) = Two(row.unit);
        whole = Left = Math.Max(1, count * Might(turn.Realm.Tables, Kind));
        Replay(turn);
    }

    public DataTable.WorldBoss Row { get; }
    /// <summary>The kind of troops that fight for the beast.</summary>
    public int Kind { get; }
    public int Id => den.Round;
    public (int X, int Y) Place => (den.X, den.Y);
    public Den Home => den;
    /// <summary>The health that the beast still has, in might.</summary>
    public long Left { get; private set; }
    public int Status { get; private set; } = Calm;
    /// <summary>The side to which the beast looks, as messages tell it: it turns to whoever has struck it last.</summary>
    public int Direction { get; private set; } = 4;
    public bool IsAlive => Left > 0;
    /// <summary>All that have struck it, in their order.</summary>
    public IReadOnlyList<Blow> Blows => blows;

    public static EventRound Round(Turn turn) => Round(turn.Now, turn.File(File).Long("late"));

    /// <summary>The present round as players see it: nobody hunts a beast that has fallen, so it ends there.</summary>
    public static EventRound Hunt(Turn turn) => Last(turn) is { IsAlive: false } fallen ? Round(turn) with { End = fallen.blows[^1].At } : Round(turn);

    /// <summary>The beast of the present or the last round, also when it has left; null before it comes.</summary>
    public static WorldBoss? Last(Turn turn)
    {
        if (FindDen(turn) is not { X: > 0 } den) return null;
        return turn.Realm.Tables.Get<GDS_WorldBoss>().GetItems().OfType<DataTable.WorldBoss>().FirstOrDefault() is { } row
            ? new(turn, den, row)
            : null;
    }

    /// <summary>The beast that stands or lies on the map now.</summary>
    public static WorldBoss? Now(Turn turn) => Round(turn).Runs(turn.Now) && Last(turn) is { Status: not Gone } boss ? boss : null;

    /// <summary>Which beast stands on the tile; 0 for none.</summary>
    public static int On(Turn turn, int x, int y) =>
        Math.Abs(x - MiddleX) <= Reach && Math.Abs(y - MiddleY) <= Reach
        && FindDen(turn) is var den && (den.X, den.Y) == (x, y) && Now(turn) != null
            ? den.Round
            : 0;

    /// <summary>The direction in which the beast looks from its tile towards a place.</summary>
    public static int Facing(int x, int y, int toX, int toY) => Math.Abs(toX - x) >= Math.Abs(toY - y) ? toX < x ? 2 : 6 : toY < y ? 4 : 8;

    /// <summary>A player's army has struck it just now. Tells how much that took.</summary>
    public long Strike(Turn turn, Blow blow)
    {
        var damage = Math.Min(blow.Damage, Left);
        var hits = turn.File(File).Make(Hits);
        hits[Text(hits.Table.Count)] = Tree.Of(("at", blow.At), ("ruler", blow.Ruler), ("x", blow.X), ("y", blow.Y), ("damage", damage));
        Replay(turn);
        return damage;
    }

    public PBMsgWorldBossSocket Message() => new()
    {
        bossId = Id, eventId = Id, bossTypeId = Row.id, xCoord = den.X, yCoord = den.Y, direction = Direction, status = Status,
        blood = IsAlive ? Math.Max(1, (int)(Left * Whole / whole)) : 0,
    };

    /// <summary>Reads a number with its count, such as "7_50000".</summary>
    private static (int Id, long Count) Two(string text) =>
        text.Split('_') is [var id, var count] ? (_Global.INT32(id), _Global.INT64(count)) : default;

    public static long Might(Tables tables, int kind) => Math.Max(1, tables.Get<GDS_Troop>().GetItemById(kind)?.MIGHT ?? 1);

    private static EventRound Round(long now, long late)
    {
        var round = EventCalendar.Of(EventCalendar.WorldBoss, now - late);
        return round with { Start = round.Start + late, End = round.End + late, RewardEnd = round.RewardEnd + late };
    }

    /// <summary>Where the beast lives: it looks for another place each round, and stays there.</summary>
    private static Den FindDen(Turn turn)
    {
        var (kept, round) = (turn.File(File), Round(turn));
        if (turn.Now < round.Start) return default;
        if (kept.Int("round") != round.Id)
        {
            (kept["round"], kept["x"], kept["y"]) = (new(round.Id), new(0), new(0));     // while it looks around it stands nowhere
            kept.Remove(Hits);
            if (Land.Free(turn, MiddleX, MiddleY, Reach) is var (x, y)) (kept["x"], kept["y"]) = (new(x), new(y));
        }
        return new(round.Id, kept.Int("x"), kept.Int("y"), round.Start, round.End);
    }

    private void Replay(Turn turn)
    {
        blows.Clear();
        (Left, Status) = (whole, Calm);
        long calmAt = 0, before = 0;
        var hits = new Queue<Blow>(turn
            .File(File)
            .Children(Hits)
            .Select(hit => hit.Value)
            .Select(hit => new Blow(hit.Long("at"), hit.Int("ruler"), hit.Int("x"), hit.Int("y"), hit.Long("damage"))));
        for (var i = 0; i < NeighboursBlows && Left > 0 && den.TimeOf(i) <= turn.Now; i++)
        {
            while (hits.TryPeek(out var hit) && hit.At < den.TimeOf(i)) Take(hits.Dequeue());
            var (ruler, x, y) = Raiders.Of(turn, den, i);
            // Some strike harder, but all together always as hard.
            var until = i + 1 == NeighboursBlows ? whole : (long)(whole * (i + Chance.Share(den.Round * 1000L + i, 173)) / NeighboursBlows);
            Take(new(den.TimeOf(i), ruler, x, y, until - before));
            before = until;
        }
        while (hits.TryDequeue(out var hit)) Take(hit);
        if (Left == 0) Status = turn.Now < blows[^1].At + LiesFor ? Dead : Gone;
        else if (turn.Now >= calmAt) Status = Calm;

        void Take(Blow blow)
        {
            if (Left == 0 || blow.Damage <= 0) return;
            var healthy = Left;
            Left = Math.Max(0, Left - blow.Damage);
            blows.Add(blow with { Damage = healthy - Left });
            Direction = Facing(den.X, den.Y, blow.X, blow.Y);
            if (Passes(Row.angry_start, healthy)) (Status, calmAt) = (Angry, blow.At + _Global.INT64(Row.angry_time));
            else if (Passes(Row.weak_start, healthy)) (Status, calmAt) = (Weak, blow.At + Row.weak_time);
        }
    }

    /// <summary>Whether it has just lost one of these shares of its health: "75_50_25".</summary>
    private bool Passes(string marks, long healthy) =>
        marks.Split('_').Select(_Global.INT32).Any(mark => healthy * 100 > whole * mark && Left * 100 <= whole * mark);
}

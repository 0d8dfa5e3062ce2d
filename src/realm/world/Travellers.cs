/*
 * Works out where the armies of unplayed rulers are at a given second, from draws keyed by block
 * and time. Of cuts a ruler's time into stretches, shifted by his Phase, and fills each with one
 * Gathering or with walks from Marching; Near picks those that cross a square, and Message words
 * one for clients. Gatherer and Gathered ask from the tile's side: Aims finds the homes that could
 * have sent someone there and has to repeat the draws of Of exactly, or road and tile would
 * disagree.
 */
namespace Highmarch.Realm;

/// <summary>A way of an army there and back.</summary>
/// <param name="Travel">Seconds from end to end.</param>
/// <param name="Leave">When it turns home; a gatherer stays until then.</param>
internal readonly record struct Journey(int Block, int Slot, int Type, (int X, int Y) From, (int X, int Y) To, long Start, int Travel, long Leave, bool Won)
{
    public bool IsGathering => Type is Constant.MarchType.COLLECT or Constant.MarchType.COLLECT_RESOURCE;
    public long Arrival => Start + Travel;
    public long Home => Leave + Travel;

    /// <summary>
    /// Each bound belongs to the later state. With Start 100, Travel 60 and Leave 400 the army is
    /// outbound from 100, on the tile from 160, returning from 400 and inactive from 460. A plain
    /// march has Leave equal to Arrival, so it turns round at once.
    /// </summary>
    public int StatusAt(long now)
    {
        if (now < Start || now >= Home) return Constant.MarchStatus.INACTIVE;
        if (now < Arrival) return Constant.MarchStatus.OUTBOUND;
        return now < Leave ? Constant.MarchStatus.DEFENDING : Constant.MarchStatus.RETURNING;
    }
}

/// <summary>The marches of all who don't play: a function of place and time, so that the roads are never empty and nothing is kept.</summary>
internal static class Travellers
{
    public const int SecondsPerTile = 15, Farthest = 12;
    /// <summary>A ruler spends his days in stretches: three marches, or one for which the army stays and gathers.</summary>
    private const int Stretch = 1200, Walk = Stretch / 3;
    private const int Reach = 2, Tries = 3;

    /// <summary>
    /// Twenty offsets in blocks: the 5 by 5 square without its middle and its corners, for which
    /// the sum of squares is 8. Target and Aims share the draw of a position in this array.
    /// </summary>
    private static readonly (int X, int Y)[] around = [.. from x in Enumerable.Range(-Reach, 2 * Reach + 1)
                                                          from y in Enumerable.Range(-Reach, 2 * Reach + 1)
                                                          where x * x + y * y is > 0 and < 2 * Reach * Reach
                                                          select (x, y)];

    /// <summary>What the army of that block's ruler does now; null while it is at home.</summary>
    public static Journey? Of(int block, long now)
    {
        var home = Block.Home(block);
        if (home.City < 0) return null;
        // With phase 500 and now 10000 the stretch is 10500 / 1200 = 8, which began at 9600 - 500
        // = 9100. 900 seconds of it have passed, so the walk is 900 / 400 = 2, the last.
        var stretch = (now + Phase(block)) / Stretch;
        var start = stretch * Stretch - Phase(block);
        if (Rulers.Sleeps(block, start)) return null;
        var walk = (now - start) / Walk;
        // A gathering without a goal in reach falls back to marches. The tries run one by one and
        // end at the first that succeeds; if all fail, the army stays at home for this walk.
        var journey = (Gathers(block, stretch) ? Gathering(home, stretch) : null)
            ?? Enumerable.Range(0, Tries).Select(choice => Marching(home, stretch * 3 + walk, start + walk * Walk, choice)).FirstOrDefault(march => march != null);
        if (journey is { IsGathering: true } gatherer && IsTaken(gatherer)) journey = gatherer with { Leave = gatherer.Arrival };
        return journey?.StatusAt(now) > 0 ? journey : null;
    }

    /// <summary>All whose way leads through the square that reaches so far around the place.</summary>
    public static IEnumerable<Journey> Near(int x, int y, int reach, long now)
    {
        foreach (var block in Blocks(x, y, reach + Farthest + Block.Side))
            if (Of(block, now) is { } journey && Crosses(journey.From, journey.To, x, y, reach)) yield return journey;
    }

    /// <summary>The blocks that lie so near.</summary>
    public static IEnumerable<int> Blocks(int x, int y, int reach)
    {
        // The first step may begin inside a block, the next ones jump to the first row or column
        // of the following block. So a block cut by the edge isn't missed, nor is one met twice.
        for (var row = Math.Max(1, y - reach); row <= Math.Min(Terrain.Size, y + reach); row = row - (row - 1) % Block.Side + Block.Side)
            for (var column = Math.Max(1, x - reach); column <= Math.Min(Terrain.Size, x + reach); column = column - (column - 1) % Block.Side + Block.Side)
                yield return Block.IdOf(column, row);
    }

    /// <summary>Who gathers on that tile of the block now.</summary>
    public static Journey? Gatherer(Block block, int tile, long now) =>
        Gatherings(block, tile, now - Stretch, now).Where(journey => journey.Arrival <= now && now < journey.Leave).Select(journey => (Journey?)journey).FirstOrDefault();

    /// <summary>Who gathers on the tile now, unless a player has driven him off.</summary>
    public static Journey? Gatherer(Turn turn, int x, int y) =>
        Gatherer(Block.At(x, y), Block.TileOf(x, y), turn.Now) is { } journey && turn.Now < Routed.Of(turn, journey).Leave ? journey : null;

    /// <summary>What others have carried away from that tile between two moments.</summary>
    public static long Gathered(Turn turn, Block block, int tile, long from, long to, double speed) =>
        Gatherings(block, tile, from, to)
            .Select(journey => Routed.Of(turn, journey))
            .Where(journey => journey.Arrival >= from && journey.Leave <= to)
            .Sum(journey => Load(journey, speed));

    public static long Load(Journey journey, double speed) => (long)(speed * (journey.Leave - journey.Arrival));

    public static PBMsgMarchInfo Message(Turn turn, Journey journey, long now)
    {
        var (status, ruler) = (journey.StatusAt(now), Rulers.FirstOther + journey.Block);
        var (start, end) = status switch
        {
            Constant.MarchStatus.OUTBOUND => (journey.Start, journey.Arrival),
            Constant.MarchStatus.DEFENDING => (journey.Arrival, journey.Leave),
            _ => (journey.Leave, journey.Home),
        };
        // Ruler 5000 in slot 4 gets (500000 + 1) * 100 + 4 = 50000104. Marches use slots 1 to 3
        // and a gathering 4, so the ways of one stretch differ in number. isWin is 3 until the
        // army returns.
        return new()
        {
            marchId = (ruler * 100 + 1) * 100 + journey.Slot, fromPlayerId = ruler, fromAllianceId = Bands.Of(turn, ruler).Band,
            fromX = journey.From.X, fromY = journey.From.Y, toX = journey.To.X, toY = journey.To.Y,
            toAllianceId = Land.At(turn, journey.To.X, journey.To.Y) is { Ruler: > 0 } target ? Bands.Of(turn, target.Ruler).Band : 0,
            marchType = journey.Type, marchStatus = status, startTimeStamp = (int)start, endTimeStamp = (int)end, oneWayTime = journey.Travel,
            isWin = status == Constant.MarchStatus.RETURNING ? journey.Won ? 1 : 2 : 3,
        };
    }

    private static bool Gathers(int block, long stretch) => Chance.Below(4, Key(block, stretch), 51) == 0;

    private static Journey? Gathering(Block home, long stretch)
    {
        if (Target(home, Key(home.Id, stretch)) is not { Deposits.First: >= 0 } target) return null;
        var begin = stretch * Stretch - Phase(home.Id);
        // He leaves up to 89 seconds late and travels up to 180, so he arrives early in the
        // stretch. Leave lies one travel time before its end, which brings him home just as the
        // next begins.
        var start = begin + Chance.Below(90, Key(home.Id, stretch), 53);
        var to = target.Place(Deposits.NaturalTile(target, start));
        if (Travel(home, to) is not { } travel) return null;
        var type = Deposits.IsCarmot(target) ? Constant.MarchType.COLLECT : Constant.MarchType.COLLECT_RESOURCE;
        return new(home.Id, 4, type, home.Place(home.City), to, start, travel, begin + Stretch - travel, true);
    }

    private static Journey? Marching(Block home, long number, long begin, int choice)
    {
        var key = Key(home.Id, number * Tries + choice);
        if (Target(home, key) is not { } target) return null;
        // 0 to 4 mean the camp, 5 to 8 the city. Without a camp 0 to 4 pass to the city, as they
        // are below 9 too; 9, or a block with neither, gives any tile.
        var (what, type) = Chance.Below(10, key, 54) switch
        {
            < 5 when target.Camp >= 0 => (target.Camp, Constant.MarchType.ATTACK),
            < 9 when target.City >= 0 => (target.City, TypeAmong(Bands.OfBlock(home), Bands.OfBlock(target), Chance.Below(3, key, 55))),
            _ => (Chance.Below(Block.Tiles, key, 56), Constant.MarchType.ATTACK),
        };
        var to = target.Place(what);
        if (Travel(home, to) is not { } travel) return null;
        // The longest way, 12 tiles, takes 180 seconds; the start is then drawn from 0 to 40
        // seconds after begin, so the army is home by the end of its walk of 400.
        var start = begin + Chance.Below(Walk - 2 * travel + 1, key, 57);
        return new(home.Id, (int)(number % 3) + 1, type, home.Place(home.City), to, start, travel, start + travel, Chance.Below(4, key, 58) > 0);
    }

    private static int TypeAmong(int band, int other, int choice) => band > 0 && band == other
        ? choice == 0 ? Constant.MarchType.REINFORCE : Constant.MarchType.TRANSPORT
        : choice == 0 ? Constant.MarchType.SCOUT : Constant.MarchType.ATTACK;

    private static Block? Target(Block home, long key)
    {
        var (right, down) = around[Chance.Below(around.Length, key, 52)];
        return Beside(home, right, down) is { } id ? Block.Of(id) : null;
    }

    private static int? Beside(Block block, int right, int down)
    {
        var (column, row) = (block.Left / Block.Side + right, block.Top / Block.Side + down);
        return column is >= 0 and < Block.Columns && row is >= 0 and < Block.Columns ? block.Id + down * Block.Columns + right : null;
    }

    /// <summary>Seconds to a place that is neither next door nor too far.</summary>
    private static int? Travel(Block home, (int X, int Y) to)
    {
        var (x, y) = home.Place(home.City);
        var way = Math.Sqrt((to.X - x) * (to.X - x) + (to.Y - y) * (to.Y - y));
        return way is >= 3 and <= Farthest ? (int)(way * SecondsPerTile) : null;
    }

    /// <summary>Whoever comes to a tile on which another gathers turns back.</summary>
    private static bool IsTaken(Journey journey) => Block.At(journey.To.X, journey.To.Y) is var block
        && Aims(block, Block.TileOf(journey.To.X, journey.To.Y), journey.Arrival - Stretch, journey.Arrival)
            .Any(other => other.Block != journey.Block && (other.Arrival, other.Block).CompareTo((journey.Arrival, journey.Block)) < 0 && journey.Arrival < other.Leave);

    /// <summary>
    /// IsTaken asks Aims, not this method, or the two would call each other through ever earlier
    /// arrivals. Of two who arrive in the same second the lower block number stays.
    /// </summary>
    private static IEnumerable<Journey> Gatherings(Block block, int tile, long from, long to) => Aims(block, tile, from, to).Where(journey => !IsTaken(journey));

    /// <summary>All who set out for that tile to gather there, whether they find it free or not.</summary>
    private static IEnumerable<Journey> Aims(Block block, int tile, long from, long to)
    {
        for (var i = 0; i < around.Length; i++)
        {
            var (right, down) = around[i];
            // The search runs backwards: whoever drew the offset (2, 1) to get here lives two
            // columns to the left and one row up.
            if (Beside(block, -right, -down) is not { } id || Block.Home(id) is not { City: >= 0 } home) continue;
            var phase = Phase(home.Id);
            // The key, the 52 and the time given to Sleeps must match those in Of and Target.
            for (var stretch = (from + phase) / Stretch; stretch <= (to + phase) / Stretch; stretch++)
                if (Gathers(home.Id, stretch) && Chance.Below(around.Length, Key(home.Id, stretch), 52) == i && !Rulers.Sleeps(home.Id, stretch * Stretch - phase)
                    && Gathering(home, stretch) is { } journey && journey.To == block.Place(tile)) yield return journey;
        }
    }

    /// <summary>Whether the way leads through that square.</summary>
    internal static bool Crosses((int X, int Y) start, (int X, int Y) target, int x, int y, int reach)
    {
        // The part of the way that lies within the square's columns and rows.
        var (from, to) = (0.0, 1.0);
        return Cut(start.X, target.X, x) && Cut(start.Y, target.Y, y) && from <= to;

        bool Cut(double here, double there, double middle)
        {
            if (here == there) return Math.Abs(here - middle) <= reach;
            // From 0 to 10 with middle 5 and reach 1 the shares are 0.4 and 0.6. Min and Max put
            // them in order for a way that leads backwards.
            var (one, two) = ((middle - reach - here) / (there - here), (middle + reach - here) / (there - here));
            (from, to) = (Math.Max(from, Math.Min(one, two)), Math.Min(to, Math.Max(one, two)));
            return true;
        }
    }

    /// <summary>
    /// Block numbers below 100000 keep the keys apart: number 26 and block 731 give 2600731.
    /// </summary>
    private static long Key(int block, long number) => number * 100_000 + block;

    /// <summary>
    /// From 0 to 1199 and fixed for a block, so rulers don't all change marches in the same second.
    /// </summary>
    private static int Phase(int block) => Chance.Below(Stretch, block, 50);
}

using System.Globalization;
using static Highmarch.Rules.Constant.TileType;

namespace Highmarch.Realm;

/// <summary>A war in which players can take part: who holds what, who marches, who has earned how much. It is kept in a file of its own.</summary>
internal sealed partial class Field
{
    /// <summary>In the war's file: where each alliance has fought last.</summary>
    public const string Fights = "fights";
    private const string Outposts = "outposts", Tiles = "tiles", Points = "points";
    private const int Protection = 300;

    private readonly Turn turn;
    public Turn Turn => turn;
    private readonly HashObject file;

    private Field(Turn turn, HashObject file) => (this.turn, this.file) = (turn, file);

    public int Id => file.Int("id");
    public int Number => file.Int("war");
    /// <summary>The alliance in the west; the next one stands in the east.</summary>
    public int One => file.Int("one");
    public int Two => file.Int("two");
    public WarTimes Times => WarCalendar.Of(turn, file.Text("region"), Number);
    public bool IsCombat => turn.Now >= Times.Combat - 2 && turn.Now < Times.End;

    /// <summary>The war that the alliance fights now, or has fought last; null before its first.</summary>
    public static Field? Of(Turn turn, int band)
    {
        if (band == 0) return null;
        var times = WarCalendar.At(turn, WarCalendar.Region(turn, band), turn.Now);
        var known = turn.File(War.File).At(Fights, Text(band));
        if (known?.Int("war") == times.ActId || turn.Now < times.Match) return known == null ? null : Open(turn, known.Int("file"));
        return Begin(turn, band, times);
    }

    /// <summary>The alliance's field in that war; null when no player has seen it.</summary>
    public static Field? Fought(Turn turn, int band, int war)
    {
        if (turn.File(War.File).At(Fights, Text(band)) is not { } known || known.Int("war") != war) return null;
        return Open(turn, known.Int("file")) is { } field && field.Number == war ? field : null;
    }

    private static Field? Open(Turn turn, int id) => id > 0 && turn.File(FileOf(id)) is { HasChildren: true } file ? new(turn, file) : null;

    private static string FileOf(int id) => "war/" + Text(id);

    /// <summary>Both alliances take their places.</summary>
    private static Field? Begin(Turn turn, int band, WarTimes times)
    {
        WarStandings.Of(turn);      // the last war is counted before its field goes
        var enemy = Opponents.Of(turn, band, times);
        if (enemy == 0)
        {
            turn.File(War.File).Set(Tree.Of(("war", times.ActId), ("file", 0)), Fights, Text(band));
            return null;
        }
        var (one, two) = (Math.Min(band, enemy), Math.Max(band, enemy));
        var file = turn.File(FileOf(one));
        foreach (var (name, _) in file.Children()) file.Remove(name);
        file.Set(one, "id");
        file.Set(times.ActId, "war");
        file.Set(times.Region, "region");
        (file["one"], file["two"]) = (new(one), new(two));
        foreach (var side in new[] { one, two })
        {
            turn.File(War.File).Set(Tree.Of(("war", times.ActId), ("file", one)), Fights, Text(side));
            var fighters = Bands.Members(turn, side).Where(member => War.CameInTime(turn, member, times));
            foreach (var (ruler, tile) in fighters.Zip(WarLand.Outposts(times.ActId, side == two))) file.Set(ruler, Outposts, Text(tile));
        }
        file.Set(times.Combat, "settled");
        foreach (var side in new[] { one, two }) WarLife.Begin(turn, side);
        return new(turn, file);
    }

    public int Enemy(int band) => band == One ? Two : One;

    /// <summary>The alliance for which a ruler fights; 0 for none.</summary>
    public int SideOf(int ruler) => OutpostOf(ruler) is > 0 and var tile ? (Home(tile) ? One : Two) : 0;

    /// <summary>Who has left his alliance since the field was laid out keeps his outpost there, but fights for nobody and against nobody.</summary>
    public bool Belongs(int ruler) => Bands.Of(turn, ruler).Band == SideOf(ruler);

    /// <summary>He can neither lead his troops any more nor call them home: nobody sets out against them.</summary>
    public bool IsSpared(int holder) => Rulers.IsPlayer(holder) && !Belongs(holder);

    /// <summary>Outposts that have moved count for the side of their ruler all the same.</summary>
    private bool Home(int tile) => file.At("moved", Text(tile)) is { } side ? side.Int() == One : WarLand.Place(tile).X <= WarLand.Side / 2;

    public int OutpostOf(int ruler)
    {
        if (ruler <= 0) return 0;
        if (outposts.TryGetValue(ruler, out var known) && file.Int(Outposts, Text(known)) == ruler) return known;
        outposts.Clear();
        foreach (var (tile, post) in file.Children(Outposts)) outposts.TryAdd(post.Int(), int.Parse(tile, CultureInfo.InvariantCulture));
        return outposts.GetValueOrDefault(ruler);
    }

    /// <summary>PERF: by ruler, as they stood when somebody was looked for: each step of a war asks for all of them again and again.</summary>
    private readonly Dictionary<int, int> outposts = [];

    public IEnumerable<int> Fighters(int side) =>
        file.Children(Outposts).Where(post => Home(int.Parse(post.Key, CultureInfo.InvariantCulture)) == (side == One)).Select(post => post.Value.Int());
    public IEnumerable<int> Players => file.Children(Outposts).Select(post => post.Value.Int()).Where(Rulers.IsPlayer);

    /// <summary>Somebody takes part who was not there when the field was laid out; where no place is left he has none.</summary>
    public void Join(int ruler, int side)
    {
        if (OutpostOf(ruler) == 0 && WarLand.Outposts(Number, side == Two).FirstOrDefault(tile => Holder(tile) == 0) is > 0 and var place) file.Set(ruler, Outposts, Text(place));
    }

    public void Move(int ruler, int to)
    {
        var (from, side) = (OutpostOf(ruler), SideOf(ruler));
        file.At(Outposts)!.Remove(Text(from));
        file.Set(ruler, Outposts, Text(to));
        file.Set(side, "moved", Text(to));
        var protection = file.Long(Tiles, Text(from), "protect");       // it goes with the outpost
        file.At(Tiles)?.Remove(Text(from));
        file.Set(Tree.Of(("since", turn.Now), ("protect", protection)), Tiles, Text(to));
        TellMove(side, from, to);
        foreach (var guest in On(from).ToList()) TurnBack(guest);       // whoever helped there stands on an empty plain
        TellMarches(side);
    }

    public int Kind(int tile) => file.At(Outposts, Text(tile)) != null ? TILE_TYPE_AVA_PLAYER : WarLand.Kind(Number, tile);

    /// <summary>The tile by whose number its holder is kept: the great wonder has four tiles, which are held as one.</summary>
    public int Key(int tile)
    {
        var (x, y) = WarLand.Place(tile);
        return WarLand.Kind(Number, tile) switch
        {
            TILE_TYPE_AVA_SUPER_WONDER2 => WarLand.Number(x - 1, y),
            TILE_TYPE_AVA_SUPER_WONDER3 => WarLand.Number(x, y - 1),
            TILE_TYPE_AVA_SUPER_WONDER4 => WarLand.Number(x - 1, y - 1),
            _ => tile,
        };
    }

    /// <summary>Who holds a tile; 0 for nobody.</summary>
    public int Holder(int tile) => file.At(Outposts, Text(tile)) is { } outpost ? outpost.Int() : file.Int(Tiles, Text(Key(tile)), "ruler");
    public long Since(int tile) => file.Long(Tiles, Text(Key(tile)), "since");

    public long ProtectedUntil(int tile) =>
        Math.Max(file.Long(Tiles, Text(Key(tile)), "protect"), IsGreatWonder(Kind(tile)) ? Times.Frozen + Times.GreatProtection : 0);

    public static bool IsGreatWonder(int kind) => kind is >= TILE_TYPE_AVA_SUPER_WONDER1 and <= TILE_TYPE_AVA_SUPER_WONDER4;

    /// <summary>The tiles that a side holds, outposts aside.</summary>
    public IEnumerable<int> Held(int side) => file.Children(Tiles)
        .Where(tile => tile.Value.Int("ruler") is > 0 and var ruler && SideOf(ruler) == side)
        .Select(tile => int.Parse(tile.Key, CultureInfo.InvariantCulture));

    /// <summary>A tile changes hands: what it has brought until now is counted before.</summary>
    public void Take(int tile, int ruler)
    {
        Settle();
        tile = Key(tile);
        var was = Holder(tile);
        file.At(Tiles)?.Remove(Text(tile));
        if (ruler > 0) file.Set(Tree.Of(("ruler", ruler), ("since", turn.Now), ("protect", turn.Now + Protection)), Tiles, Text(tile));
        else if (was > 0) file.Set(Tree.Of(("ruler", 0)), Tiles, Text(tile));
        TellChange(tile, was, ruler);
    }

    /// <summary>Points a second for who holds such a tile.</summary>
    public static int Rate(int kind) => kind switch
    {
        >= TILE_TYPE_AVA_SUPER_WONDER1 and <= TILE_TYPE_AVA_SUPER_WONDER4 => 60,
        TILE_TYPE_AVA_WONDER => 10,
        TILE_TYPE_AVA_PLAYER => 0,
        _ => 2,
    };

    /// <summary>Points a second for a whole side; none when the battle is over.</summary>
    public int RateOf(int side) => turn.Now < Times.End ? Held(side).Sum(tile => Rate(Kind(tile))) : 0;

    /// <summary>Counts what all tiles have brought since the last time.</summary>
    public void Settle()
    {
        var (from, to) = (file.Long("settled"), Math.Min(turn.Now, Times.End));
        if (to <= from) return;
        foreach (var (tile, held) in file.Children(Tiles))
            if (held.Int("ruler") is > 0 and var ruler
                && Rate(Kind(int.Parse(tile, CultureInfo.InvariantCulture))) * (to - Math.Max(from, held.Long("since"))) is > 0 and var points)
            {
                Earn(ruler, points);
                file.Add(points, "held", Text(SideOf(ruler)));
            }
        file.Set(to, "settled");
    }

    public void Earn(int ruler, long points)
    {
        if (points > 0) file.Add(points, Points, Text(ruler));
    }

    /// <summary>They have fought for so many seconds before anybody looked.</summary>
    public void Remember(long seconds)
    {
        var standings = WarStandings.Of(turn);
        if (seconds <= 0 || Score(One) + Score(Two) > 0 || standings.Find(One) is not { } first || standings.Find(Two) is not { } second) return;
        var (one, two) = WarStandings.MadeUp(Times, first, second, seconds);
        foreach (var (side, points) in new[] { (One, one), (Two, two) })
        {
            var fighters = Fighters(side).Where(ruler => !Rulers.IsPlayer(ruler)).ToList();
            foreach (var ruler in fighters) Earn(ruler, points / fighters.Count);
        }
    }

    public long Score(int side)
    {
        Settle();
        return Fighters(side).Sum(ScoreOf);
    }

    public long ScoreOf(int ruler) => file.Long(Points, Text(ruler));

    /// <summary>What tiles have brought a side; the rest of its score comes from fights.</summary>
    public long TilePoints(int side) => file.Long("held", Text(side));

    /// <summary>What a side has felled.</summary>
    public long Felled(int side) => file.Long("felled", Text(side));

    /// <summary>Tiles that the members of a side show each other, in their order, and who does.</summary>
    public List<(int Tile, int By)> Shared(int side) => [.. file.Children("shared", Text(side)).Select(entry => (entry.Value.Int("tile"), entry.Value.Int("by")))];
    public void Share(int side, IEnumerable<(int Tile, int By)> tiles) =>
        file.Set(Tree.List(tiles.Select(entry => Tree.Of(("tile", entry.Tile), ("by", entry.By)))), "shared", Text(side));
    public bool IsShared(int tile, int side) => Shared(side).Exists(entry => entry.Tile == tile);

    public HashObject File => file;
}

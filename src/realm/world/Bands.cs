using System.Globalization;

namespace Highmarch.Realm;

/// <summary>An alliance.</summary>
public record Band(int Id, string Name, int Leader, int Level, int League, long Might);

/// <summary>All alliances, their members and their relations. By nature each square of the land has one; alliances.json holds what has changed.</summary>
public static class Bands
{
    /// <summary>A leader has post 1, a plain member the last.</summary>
    public const int Leader = 1, Member = 6;
    private const int Side = 40, Columns = Terrain.Size / Side, BlocksAcross = Side / Block.Side;
    /// <summary>How many alliances there are by nature. Those that players found have higher numbers.</summary>
    internal const int Count = Columns * Columns;
    public const int Neutral = 0, Friendly = 1, Hostile = 2;
    private const string Chosen = "members", Stances = "stances";

    private static readonly string[] colors = ["8A1F2B", "1F3F7A", "2F6B3A", "5B2A6E", "B5651D", "2B2B33", "0F6B6B", "7A6A1F"];

    /// <summary>The posts that have holders, in the order in which the first members take them.</summary>
    private static readonly int[] posts = [Leader, 2, 2, 3, 4, 5];

    public static Band? Find(Turn turn, int id)
    {
        if (!Charters.Exists(turn, id)) return null;
        var members = Members(turn, id);
        var might = members.Sum(member => Rulers.Might(turn, member));
        var leader = members.FirstOrDefault(member => Of(turn, member).Post == Leader);
        return new(id, Charters.Name(turn, id), leader, Treasury.Level(turn, id, members.Count), League(turn, id), might);
    }

    /// <summary>An alliance's name; "" for none, and for one that is no more. PERF: <see cref="Find"/> reckons with all its members.</summary>
    internal static string Name(Turn turn, int id) => Charters.Exists(turn, id) ? Charters.Name(turn, id) : "";

    /// <summary>All alliances that there are.</summary>
    internal static IEnumerable<Band> All(Turn turn) => Ids(turn).Select(id => Find(turn, id)).OfType<Band>();

    internal static IEnumerable<int> Ids(Turn turn) => Enumerable.Range(1, Count).Concat(Charters.Founded(turn)).Where(id => Charters.Exists(turn, id));

    /// <summary>Whether an alliance has that name, or one that looks like it.</summary>
    internal static bool IsLikeAnother(Turn turn, string name)
    {
        var looks = Looks.Of(name);
        return Ids(turn).Select(id => Charters.Name(turn, id)).Any(other => other.Equals(name, StringComparison.OrdinalIgnoreCase) || looks.Intersect(Looks.Of(other)).Any());
    }

    /// <summary>A ruler's alliance and his post in it; 0 for none.</summary>
    public static (int Band, int Post) Of(Turn turn, int ruler)
    {
        if (turn.File("alliances").At(Chosen, Text(ruler)) is { } chosen) return (chosen.Int("a0"), chosen.Int("a1"));
        if (ruler - Rulers.FirstOther is not (> 0 and <= Block.Count) || OfBlock(Block.Home(ruler - Rulers.FirstOther)) is not (> 0 and var band)) return default;
        var place = Array.IndexOf(natural[band].Value, ruler);
        return (band, place < posts.Length ? posts[place] : Member);
    }

    /// <summary>Everybody in it, its leader first.</summary>
    public static IReadOnlyList<int> Members(Turn turn, int id)
    {
        if (id < 1) return [];
        var members = id <= Count ? natural[id].Value.ToList() : [];
        if (turn.File("alliances").At(Chosen) is not { HasChildren: true } chosen) return members;
        // PERF: lists of all alliances ask for each of them, and thousands of rulers may have chosen.
        members.RemoveAll(ruler => chosen.Contains(Text(ruler)));
        foreach (var (name, place) in chosen)
            if (place["a0"].Long() == id) members.Add(int.Parse(name, CultureInfo.InvariantCulture));
        return members;
    }

    /// <summary>The players among its members.</summary>
    internal static IEnumerable<int> Players(Turn turn, int id) =>
        turn
            .File("alliances")
            .Children(Chosen)
            .Where(place => place.Value.Int("a0") == id)
            .Select(place => int.Parse(place.Key, CultureInfo.InvariantCulture))
            .Where(Rulers.IsPlayer);

    /// <summary>
    /// The same as they were when they were last looked at. PERF: each whose time passes in a turn costs the length of his state, and with every answer all are counted.
    /// </summary>
    internal static IEnumerable<Player> Known(Turn turn, int id) => Players(turn, id).Select(turn.Realm.Players.Find).OfType<Player>();

    /// <summary>0 neutral, 1 friendly, 2 hostile.</summary>
    public static int Stance(Turn turn, int band, int other)
    {
        if (band == other || band < 1 || other < 1) return Neutral;
        var (low, high) = (Math.Min(band, other), Math.Max(band, other));
        if (turn.File("alliances").At(Stances, Text(low), Text(high)) is { } chosen) return chosen.Int();
        if (high > Count) return Neutral;
        var (x, y, right, down) = ((low - 1) % Columns, (low - 1) / Columns, (high - 1) % Columns, (high - 1) / Columns);
        if (Math.Abs(x - right) > 1 || Math.Abs(y - down) > 1) return Neutral;
        if (x / 2 == right / 2 && y / 2 == down / 2)
        {
            // Squares lie in groups of two by two. In each all are friends who share an edge, and one of the two pairs that only touch at a corner.
            var isChosenPair = (x < right) == (Chance.Below(2, x / 2 * 100 + y / 2, 82) == 0);
            return x == right || y == down || isChosenPair ? Friendly : Neutral;
        }
        return Chance.Below(3, low * 1000 + high, 83) > 0 ? Hostile : Neutral;
    }

    /// <summary>Sets how two alliances stand to each other from now on.</summary>
    internal static void Settle(Turn turn, int band, int other, int stance)
    {
        var wereFriends = Stance(turn, band, other) == Friendly;
        turn.File("alliances").Set(stance, Stances, Text(Math.Min(band, other)), Text(Math.Max(band, other)));
        if (wereFriends && stance != Friendly) Endings.Tell(turn, Ending.Friendship, band, other);
    }

    /// <summary>Nobody is at odds, or friends, with an alliance that is no more.</summary>
    internal static void ForgetStances(Turn turn)
    {
        foreach (var (low, others) in turn.File("alliances").Children(Stances))
        {
            var isGone = !Charters.Exists(turn, int.Parse(low, CultureInfo.InvariantCulture));
            foreach (var (high, _) in others.Children())
                if (isGone || !Charters.Exists(turn, int.Parse(high, CultureInfo.InvariantCulture))) others.Remove(high);
            if (!others.HasChildren) turn.File("alliances")[Stances]!.Remove(low);
        }
    }

    /// <summary>The alliances whose members have ever changed.</summary>
    internal static IEnumerable<int> Changed(Turn turn) => turn.File("alliances").Children(Chosen).Select(place => place.Value.Int("a0")).Where(band => band > 0).Distinct();

    /// <summary>The alliance's place among all by level, then might, as lists of alliances begin; reckoned once an hour.</summary>
    public static int Rank(Turn turn, int id) => turn.Realm.Of<Ranking>().Of(turn, id);

    /// <summary>The league in which the alliance fights; 0 for none.</summary>
    internal static int League(Turn turn, int id) => id > 0 ? WarStandings.Lately(turn).League(id) : 0;

    /// <summary>The alliance's place among those of its league.</summary>
    internal static int LeagueRank(Turn turn, int id) => WarStandings.Lately(turn).Find(id)?.LeagueRank ?? 0;

    private sealed class Ranking
    {
        private long hour;
        private Dictionary<int, int> places = [];

        public int Of(Turn turn, int id)
        {
            if (hour != turn.Now / 3600 || !places.ContainsKey(id))
            {
                places = Ids(turn)
                    .OrderByDescending(band => Find(turn, band)?.Level).ThenByDescending(band => Find(turn, band)?.Might)
                    .Select((band, place) => (band, place))
                    .ToDictionary(at => at.band, at => at.place + 1);
                hour = turn.Now / 3600;
            }
            return places.GetValueOrDefault(id);
        }
    }

    /// <summary>The ruler belongs to that alliance from now on; 0: to none.</summary>
    public static void Join(Turn turn, int ruler, int band, int post = Member)
    {
        var (before, joined) = (Of(turn, ruler).Band, turn.File("alliances").Long(Chosen, Text(ruler), "a2"));
        foreach (var changed in new[] { before, band }) War.Settle(turn, changed);
        if (before != band)
        {
            joined = turn.Now;
            if (before > 0) Endings.Tell(turn, Ending.Leaving, ruler, before);
            Treasury.Settle(turn, before);
            Treasury.Settle(turn, band);
        }
        turn.File("alliances").Set(new[] { band, band == 0 ? 0 : post, joined }, Chosen, Text(ruler));
        var player = turn.Player(ruler);
        player?.Seed.Set(band, "player", "allianceId");
        if (before == band) return;
        turn.Map.Changed(ruler);
        if (player != null)
        {
            Gifts.Begin(player, before, band, turn.Now);
            BandBoosts.Renew(turn, player);
            if (band > 0) Recruits.Expect(turn, band);
            WarLife.Join(turn, player, band);
        }
        if (before > 0) Endings.Tell(turn, Ending.Membership, ruler, before);
        else Tournament.Of(turn).Part(ruler, 0);        // what his tiles have brought until now is no alliance's
    }

    /// <summary>Since when the ruler belongs to his alliance; 0 for always.</summary>
    internal static long Since(Turn turn, int ruler) => turn.File("alliances").Long(Chosen, Text(ruler), "a2");

    /// <summary>From now on the ruler has belonged to his alliance for always.</summary>
    internal static void BelongsForAlways(Turn turn, int ruler) => turn.File("alliances").Set(0, Chosen, Text(ruler), "a2");

    /// <summary>All alliances beside this one towards which it has that stance.</summary>
    public static IEnumerable<int> With(Turn turn, int band, int stance) => Ids(turn).Where(other => Stance(turn, band, other) == stance);

    /// <summary>The alliance's flag; null without an alliance.</summary>
    internal static HashObject? Emblem(Turn turn, int id) => id == 0 ? null : Charters.Of(turn, id)?["emblem"] ?? Tree.Of(
        ("curBanner", colors[Chance.Below(colors.Length, id, 86)]), ("curStyle", 1 + Chance.Below(5, id, 87)), ("curStyleColor", colors[Chance.Below(colors.Length, id, 88)]),
        ("curSymbol", 1 + Chance.Below(8, id, 89)), ("curSymbolColor", Chance.Below(2, id, 90) == 0 ? "FFFFFF" : "F0C040"));

    /// <summary>The alliance to which the block's ruler belongs by nature; 0 for none.</summary>
    internal static int OfBlock(Block home) => home.City >= 0 && Chance.Below(5, home.Id, 84) < 3 ? At(home.Left + 1, home.Top + 1) : 0;

    internal static int At(City city) => At(city.Entry.Int("a2"), city.Entry.Int("a3"));

    /// <summary>The alliance in whose square the tile lies.</summary>
    internal static int At(int x, int y) => (y - 1) / Side * Columns + (x - 1) / Side + 1;

    /// <summary>PERF: who belongs to an alliance by nature never changes, and is asked for with nearly every answer.</summary>
    private static readonly Lazy<int[]>[] natural = [.. Enumerable.Range(0, Count + 1).Select(id => new Lazy<int[]>(() => Natural(id)))];

    private static int[] Natural(int id)
    {
        var first = (id - 1) / Columns * BlocksAcross * Block.Columns + (id - 1) % Columns * BlocksAcross + 1;
        var members = new List<int>(BlocksAcross * BlocksAcross);
        for (var row = 0; row < BlocksAcross; row++)
            for (var column = 0; column < BlocksAcross; column++)
                if (Block.Home(first + row * Block.Columns + column) is var home && OfBlock(home) == id) members.Add(Rulers.FirstOther + home.Id);
        members.Sort((one, two) => Chance.Of(one, 85).CompareTo(Chance.Of(two, 85)));
        return [.. members];
    }
}

using System.Globalization;

namespace Highmarch.Realm;

/// <summary>A city on the map.</summary>
public record Place(int City, string Name, int X, int Y, int Castle);

/// <summary>A ruler as others see him, player or not.</summary>
/// <param name="Band">His alliance; 0 for none.</param>
public record Ruler(int Id, string Name, int Level, long Might, int Band, string Portrait, long LastSeen, IReadOnlyList<Place> Places)
{
    /// <summary>What stands around his portrait. Only players buy frames.</summary>
    public string Frame { get; init; } = "img0";
}

/// <summary>All rulers of the realm: some play, all others are reckoned from place and time.</summary>
public static class Rulers
{
    /// <summary>The id of a ruler who doesn't play is this number and that of his city's block.</summary>
    public const int FirstOther = 100_000;
    private const int Night = 8 * Hour, HighestCastle = 30;

    public static bool IsPlayer(int id) => id is > 0 and < FirstOther;

    public static Ruler? Find(Turn turn, int id)
    {
        if (IsPlayer(id)) return turn.Realm.Players.Find(id) is { } player ? Of(turn, player) : null;
        if (id - FirstOther is not (> 0 and <= Block.Count) || Block.Home(id - FirstOther) is not { City: >= 0 } home) return null;
        var (x, y) = home.Place(home.City);
        var strength = Strength(turn, home);
        IReadOnlyList<Place> places = Holdings.City(turn, Terrain.Number(x, y)) is null ? [new(id * 100 + 1, Names.OfCity(home.Id), x, y, Castle(strength))] : [];
        return new(id, Names.OfRuler(home.Id, turn.Realm.Number), 1 + (int)(1.6 * strength), Might(home, strength), Bands.Of(turn, id).Band,
            string.Create(CultureInfo.InvariantCulture, $"2_{1 + Chance.Below(5, id, 60)}_{1 + Chance.Below(16, id, 61)}"), Seen(home.Id, turn.Now), places);
    }

    /// <summary>In a player's own things: the names that he had before this one, divided by commas, which no name holds.</summary>
    internal const string Former = "formerName";

    private static string[] FormerNames(Player player) => player.Own.Text(Former).Split(',', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Letters that he has written under this name are still answered to him, whatever he is called next.</summary>
    internal static void Remember(Player player, string name)
    {
        var names = FormerNames(player);
        if (!names.Contains(name, StringComparer.OrdinalIgnoreCase)) player.Own.Set(string.Join(',', [.. names, name]), Former);
    }

    /// <summary>The ruler of that name. Letters still bear the one that he had when he wrote them, so who has changed his is found by both.</summary>
    public static Ruler? Named(Turn turn, string name)
    {
        if (Player(player => Is(player.Name)) is { } player) return Of(turn, player);
        if (turn.Realm.Of<Names>().Find(name, turn.Realm.Number) is { } block) return Find(turn, FirstOther + block);
        return Player(player => FormerNames(player).Any(Is)) is { } renamed ? Of(turn, renamed) : null;

        Player? Player(Func<Player, bool> isHe) => turn.Realm.Players.All.FirstOrDefault(isHe);
        bool Is(string called) => called.Equals(name, StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>The name without blanks around it; refuses one that can't be had, or that looks like somebody else's, or like what he was called before.</summary>
    /// <param name="ruler">Who wants it: he can have his former one again.</param>
    public static string Check(Turn turn, string name, int ruler = 0)
    {
        name = name.Trim();
        if (!FoundingRule.IsRulersName(name) || !Looks.ShowAll(name))
            throw new Refusal(Refusal.NoName, $"A name has {Limits.ShortestName} to {Limits.LongestName} visible letters, without blanks, colons and commas.");
        return !HasAnother(turn, name, ruler) && !IsLikeAnother(turn, name, ruler) ? name : throw new Refusal(Refusal.NameTaken, "Somebody else has this name.");
    }

    /// <summary>By what the realm itself signs letters, and lines of the chat.</summary>
    internal const string RealmsName = "Highmarch", RealmsNameInChat = "Realm";

    private static bool IsLikeAnother(Turn turn, string name, int ruler)
    {
        var looks = Looks.Of(name);
        var others = turn.Realm.Players.All.Where(player => player.Id != ruler).SelectMany(player => FormerNames(player).Append(player.Name));
        return looks.Any(IsFirstName) || turn.Realm.Of<Names>().IsSeen(looks, turn.Realm.Number)
            || others.Concat([RealmsName, RealmsNameInChat]).Any(other => looks.Intersect(Looks.Of(other)).Any());
    }

    /// <summary>What a player is called until he chooses a name. Nobody can choose such a one: it may be the next newcomer's.</summary>
    public static string FirstName(int player) => player == 1 ? First : First + Text(player);

    private const string First = "Ruler";

    /// <summary>To the eye "l" is a one, and "o" a nought, with which no number begins.</summary>
    private static bool IsFirstName(string look) => look.StartsWith(First, StringComparison.OrdinalIgnoreCase)
        && look.AsSpan(First.Length) is var number && number.IndexOfAnyExcept("ol23456789") < 0 && !number.StartsWith("o");

    /// <summary>Whether somebody beside that player has the name in this world, or had it before.</summary>
    public static bool HasAnother(Turn turn, string name, int player) => turn.Realm.Of<Names>().Find(name, turn.Realm.Number) != null
        || turn.Realm.Players.All.Any(other => other.Id != player
            && FormerNames(other).Append(other.Name).Contains(name, StringComparer.OrdinalIgnoreCase));

    /// <summary>The might of a ruler, player or not.</summary>
    internal static long Might(Turn turn, int id) =>
        IsPlayer(id) ? turn.Realm.Players.Find(id)?.Might ?? 0 : Might(turn, Block.Home(id - FirstOther));

    /// <summary>The might of the block's ruler.</summary>
    internal static long Might(Turn turn, Block home) => Might(home, Strength(turn, home));

    /// <summary>The might of the block's ruler at another time.</summary>
    internal static long Might(Turn turn, Block home, long when) => Might(home, Strength(turn, home, when));

    /// <summary>Whether nobody can attack him now: beginners, and one in ten of the others.</summary>
    internal static bool IsProtected(Turn turn, int id) => !IsPlayer(id) ? Chance.Below(10, id + turn.Now / Day * 1_000_000, 67) == 0
        : turn.Realm.Players.Find(id) is { } player && ProtectedUntil(player) > turn.Now;

    /// <summary>When a player's protection ends: a new ruler's, and that of a truce.</summary>
    internal static readonly string[] Protections = ["beginnerProtectionExpireUnixTime", "truceExpireUnixTime"];

    internal static long ProtectedUntil(Player player) => Protections.Max(end => player.Seed.Long("player", end));

    /// <summary>Whoever is under protection can't be attacked, in his cities and on his land. Tiles of the tournament always can.</summary>
    internal static bool IsProtected(Turn turn, Spot target) => target is { Kind: <= Constant.TileType.CITY, Ruler: > 0 } && IsProtected(turn, target.Ruler);

    /// <summary>The look of a castle whose ruler doesn't play. Few of them dress theirs.</summary>
    internal static string SkinOf(int id) => Chance.Below(8, id, 68) == 0 ? Text(1 + Chance.Below(4, id, 69)) : "0";

    internal static int CastleOf(Turn turn, Block home) => Castle(Strength(turn, home));

    /// <summary>No castle rises higher; what is stronger shows in might alone.</summary>
    private static int Castle(double strength) => (int)Math.Min(HighestCastle, strength);

    /// <summary>Whether the block's ruler sleeps now: each does so for eight hours of the day.</summary>
    internal static bool Sleeps(int block, long now) => (now + Chance.Below(Day, block, 62)) % Day < Night;

    /// <summary>When he was last there: before he went to sleep, or within the last half hour.</summary>
    private static long Seen(int block, long now) =>
        now - (Sleeps(block, now) ? (now + Chance.Below(Day, block, 62)) % Day : Chance.Below(1800, block + now / 1800 * 100_000, 63));

    /// <summary>
    /// The castle's level, with the way to the next one. It grows with the days, far out higher than beside a clearing.
    /// Some never stop: who has ruled for a year still finds mightier ones.
    /// </summary>
    private static double Strength(Turn turn, Block home) => Strength(turn, home, turn.Now);

    private static double Strength(Turn turn, Block home, long when)
    {
        var (x, y) = home.Place(home.City);
        var land = Terrain.Level(x, y);
        var days = Math.Max(0, when - Holdings.Began(turn)) / Hour / 24.0;
        return 2 * land - 1 + Chance.Share(home.Id, 64) + (3 + land / 2.0) * days / (days + 20 + Chance.Below(20, home.Id, 65))
            + (1 + land / 2.0) * Chance.Share(home.Id, 77) * Math.Log(1 + days / 30);
    }

    private static long Might(Block home, double strength) => (long)(250 * (0.8 + 0.4 * Chance.Share(home.Id, 66)) * Math.Pow(1.38, strength - 1));

    private static Ruler Of(Turn turn, Player player)
    {
        var places = player.Seed.Children("cities").Select(city => city.Value)
            .Select(city => new Place(city.Int("a0"), city.Text("a1"), city.Int("a2"), city.Int("a3"), new City(player, city.Int("a0")).CastleLevel));
        var (portrait, frame) = (player.Seed.Text("player", "portraitname"), player.Seed.Text("avatarSet", "img"));
        return new(player.Id, player.Name, player.Level(), player.Might, Bands.Of(turn, player.Id).Band,
            portrait.Length > 0 ? portrait : "1_1001", player.LastSeen, [.. places])
        {
            Frame = frame.Length > 0 ? frame : "img0",
        };
    }
}

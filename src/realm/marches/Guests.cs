using System.Globalization;

namespace Highmarch.Realm;

/// <summary>Who stays on a tile that is not his ruler's: friends in a city, gatherers. By the tile's number.</summary>
internal static class Guests
{
    private const string Node = "guests";

    public static IEnumerable<int> On(Turn turn, int x, int y) =>
        turn.File(Marches.File).Children(Node, Tile(x, y)).Select(march => int.Parse(march.Key, CultureInfo.InvariantCulture));

    public static void Enter(Turn turn, int march, int x, int y) => turn.File(Marches.File).Set(1, Node, Tile(x, y), Text(march));

    public static void Leave(Turn turn, int march, int x, int y)
    {
        if (turn.File(Marches.File).At(Node, Tile(x, y)) is not { } there) return;
        there.Remove(Text(march));
        if (!there.HasChildren) turn.File(Marches.File)[Node]!.Remove(Tile(x, y));
    }

    /// <summary>Whether that army stays anywhere.</summary>
    public static bool IsThere(Turn turn, int march) => (Outgoing.Find(turn, march)?.Status ?? Visitor.Find(turn, march)?.Status) == Constant.MarchStatus.DEFENDING;

    /// <summary>
    /// The embassy of a city has room for as many friendly armies as it has levels. Who doesn't play has one as high as his castle. Wild land has room for all.
    /// A host can't ask anybody to leave, so those who don't play give way to others, and the few of one ruler to the many of another.
    /// </summary>
    public static bool HaveRoom(Turn turn, Spot target, IReadOnlyDictionary<int, long> army) => target.Ruler > 0
        && (target.Kind != Constant.TileType.CITY || On(turn, target.X, target.Y).Count(guest => Visitor.Find(turn, guest) == null) < Places(turn, target)
            || Few(turn, target, army) != null);

    /// <summary>A friend's army stays in a city or on a tile that has room. In a full embassy it takes the place of whoever doesn't play and came first, or of a few.</summary>
    public static void Welcome(Turn turn, Party army, Spot target)
    {
        if (target.Kind == Constant.TileType.CITY && On(turn, target.X, target.Y).Count() >= Places(turn, target)) MakeRoom(turn, army, target);
        Enter(turn, army.March, target.X, target.Y);
        Incoming.Welcome(turn, army, target);
    }

    private static void MakeRoom(Turn turn, Party army, Spot target)
    {
        var others = On(turn, target.X, target.Y).Select(guest => Visitor.Find(turn, guest)).OfType<Visitor>();
        if (others.MinBy(guest => guest.Record.Long("end")) is { } oldest) oldest.GoHome(turn);
        else if (Few(turn, target, army.Troops) is { } few)
        {
            Marches.GoHome(turn, few);
            Partings.Tell(turn, target.Ruler, [(few.City.Player.Id, "")],
                "The embassy of {0} is full, and a far stronger army has come to his aid. Your few troops have made room for it.",
                "Your embassy is full, and a far stronger army has come to your aid. The few troops of {0} have made room for it.");
        }
    }

    /// <summary>
    /// The weakest of the players' armies there, when it is only a handful and the new one many times as strong: a single soldier would keep its place for good.
    /// Real guards stay, or a false friend could drive them out and then call his own home.
    /// </summary>
    private static Outgoing? Few(Turn turn, Spot target, IReadOnlyDictionary<int, long> army)
    {
        const int Many = 10, Handful = 100;
        var guests = On(turn, target.X, target.Y).Select(guest => Outgoing.Find(turn, guest)).OfType<Outgoing>().Where(guest => guest.StaysAt(target.X, target.Y));
        return guests.Where(guest => guest.Troops.Values.Sum() < Handful).MinBy(guest => Might(guest.Troops)) is { } weakest
            && Might(weakest.Troops) * Many <= Might(army) ? weakest : null;

        long Might(IReadOnlyDictionary<int, long> troops) => MarchRules.Might(troops.Select(troop => (troop.Key, troop.Value)), turn.Realm.Tables.Get<GDS_Troop>());
    }

    private static int Places(Turn turn, Spot city) => Math.Max(1, turn.Player(city.Ruler) is { } host ? new City(host, city.City).Level(Constant.Building.EMBASSY) : city.Level);

    /// <summary>The place is given up: nobody stays there.</summary>
    /// <param name="host">Who has given it up, for whom they stood guard: he and they read of it. 0 for nobody.</param>
    /// <param name="deed">What he has done with it.</param>
    public static void SendHome(Turn turn, int x, int y, int host = 0, string deed = "left")
    {
        var guests = new HashSet<int>();
        foreach (var march in On(turn, x, y).ToList())
        {
            if (IsThere(turn, march)) guests.Add(march / Outgoing.SlotsOfACity / Outgoing.CitiesOfARuler);
            if (Outgoing.Find(turn, march) is { } army) Marches.GoHome(turn, army);
            else Visitor.Find(turn, march)?.GoHome(turn);
            Leave(turn, march, x, y);       // who is not there any more
        }
        if (host > 0)
            Partings.Tell(turn, host, guests.Select(guest => (guest, "")), $"{{0}} has {deed} the place that your troops guarded for him. They are on their way home.",
                $"You have {deed} the place that troops of {{0}} guarded for you. They are on their way home.");
    }

    private static string Tile(int x, int y) => Text(Terrain.Number(x, y));
}

using System.Globalization;
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;

namespace Highmarch.Realm;

/// <summary>An army of a ruler who does not play, on its way to a player or staying with him. Only these are kept: all others are reckoned (<see cref="Travellers"/>).</summary>
internal sealed class Visitor
{
    private const string Node = "visitors", Troops = "troops", Kind = "toKind", Whom = "toRuler", City = "toCity";

    private Visitor(HashObject record, int id) => (Record, Id) = (record, id);

    public HashObject Record { get; }
    public int Id { get; }

    public int Type => Record.Int("type");
    public int Status => Record.Int("status");
    public (int X, int Y) To => (Record.Int("toX"), Record.Int("toY"));
    /// <summary>Whether it finds there whom it was sent to. Older realms have not written that, and such an army meets whoever is there.</summary>
    public bool Finds(Spot there) => !Record.Contains(Kind) || Marches.IsStill(Record.Int(Kind), Record.Int(Whom), Record[City]?.Int(), there);
    public Party Party => new(Id / Outgoing.SlotsOfACity / Outgoing.CitiesOfARuler, Id / Outgoing.SlotsOfACity, Record.Int("fromX"), Record.Int("fromY"),
        Record.Children(Troops).ToDictionary(troop => int.Parse(troop.Key, CultureInfo.InvariantCulture), troop => troop.Value.Long()), 0, [], Id);

    public static Visitor? Find(Turn turn, int id) => turn.File(Marches.File).At(Node, Key(id)) is { } record ? new(record, id) : null;

    public static IEnumerable<Visitor> All(Turn turn) =>
        turn.File(Marches.File).Children(Node).Select(army => new Visitor(army.Value, int.Parse(army.Key.AsSpan(1), CultureInfo.InvariantCulture)));

    /// <summary>An army leaves its ruler's city, in a place that none of his marches has that the map shows.</summary>
    public static Visitor? Send(Turn turn, Ruler ruler, int type, int x, int y, IReadOnlyDictionary<int, long> troops)
    {
        if (troops.Count == 0 || ruler.Places.Count == 0) return null;
        var home = ruler.Places[0];
        var id = Enumerable.Range(home.City * Outgoing.SlotsOfACity + 10, 20).FirstOrDefault(id => Find(turn, id) == null);
        if (id == 0) return null;
        var seconds = MarchRules.Time(home.X, home.Y, x, y,
            MarchRules.Speed(troops.Select(troop => (troop.Key, troop.Value)), MarchBonus.None, turn.Realm.Tables.Get<GDS_Troop>()));
        var target = Land.At(turn, x, y);
        var record = Tree.Of(
            ("type", type), ("status", MarchStatus.OUTBOUND),
            ("fromX", home.X), ("fromY", home.Y), ("toX", x), ("toY", y), (Kind, target.Kind), (Whom, target.Ruler), (City, target.City),
            ("start", turn.Now), ("end", turn.Now + seconds),
            (Troops, Tree.Of([.. troops.Select(troop => (Text(troop.Key), (object?)troop.Value))])));
        turn.File(Marches.File).Set(record, Node, Key(id));
        turn.Plan(Marches.Event, id, turn.Now + seconds);
        return new(record, id);
    }

    /// <summary>The fallen leave the army, and are missed in their ruler's city.</summary>
    public void Bury(Turn turn, Fighter losses)
    {
        Neighbours.Suffer(turn, Party.Ruler, losses, []);
        foreach (var (kind, fate) in losses.Troops)
            if (fate.Survived > 0) Record.Set(fate.Survived, Troops, Text(kind));
            else Record[Troops]!.Remove(Text(kind));
    }

    public void Stay() => Record.Set(MarchStatus.DEFENDING, "status");

    public void GoHome(Turn turn)
    {
        Marches.Depart(turn, Id, To);
        var seconds = Status == MarchStatus.RALLYING ? Record.Long("wayToRally") : Record.Long("end") - Record.Long("start");
        // Who turns halfway seems to have left the target that much sooner.
        var left = turn.Now - (Status == MarchStatus.OUTBOUND ? Math.Clamp(Record.Long("end") - turn.Now, 0, Math.Max(0, seconds)) : 0);
        Record.Set(MarchStatus.RETURNING, "status");
        Record.Set(left, "start");
        Record.Set(left + seconds, "end");
        turn.Plan(Marches.Event, Id, left + seconds);
    }

    public void End(Turn turn)
    {
        Marches.Depart(turn, Id, To);
        turn.Plan(Marches.Event, Id, 0);
        turn.File(Marches.File)[Node]!.Remove(Key(Id));
    }

    private static string Key(int id) => "m" + Text(id);
}

namespace Highmarch.Realm;

/// <summary>
/// Neighbours who come to plunder. They choose a ruler who could stand against them, and leave beginners alone. They don't wait until his army is at home, and
/// those who come to a great castle come from farther away.
/// </summary>
internal sealed class Raids : IArea
{
    private const string Event = "raid";
    private const int First = 600, Reach = 20, Great = 10, FartherEachLevel = 2;

    public void Open(Endpoints at)
    {
        at.AddStart(Event, (turn, player) =>
        {
            if (turn.Realm.IsDemo) player.Seed.Set(turn.Now + First, "player", "beginnerProtectionExpireUnixTime");
            turn.Plan(Event, player.Id, Math.Max(turn.Now + First, player.Seed.Long("player", "beginnerProtectionExpireUnixTime")));
        }, again: true);
        at.AddEvent(Event, (turn, id) => Come(turn, (int)id));
    }

    private static void Come(Turn turn, int id)
    {
        if (turn.Player(id) is not { } player) return;
        if (Rulers.IsProtected(turn, id))
        {
            turn.Plan(Event, id, Math.Max(player.Seed.Long("player", "beginnerProtectionExpireUnixTime"), player.Seed.Long("player", "truceExpireUnixTime")));
            return;
        }
        turn.Plan(Event, id, turn.Now + 10 * Hour + Chance.Below(4 * Hour, id + turn.Now, 100));
        var table = turn.Realm.Tables.Get<GDS_Troop>();
        var cities = player.Cities.ToList();
        var city = new City(player, cities[Chance.Below(cities.Count, id + turn.Now, 101)]);
        var (x, y) = (city.Entry.Int("a2"), city.Entry.Int("a3"));
        var strength = TroopCounts.Read(city.Player.Seed.At("units", city.Key), "unt").Select(troop => (troop.Key, Count: (long)troop.Value))
            .Concat(Outgoing.All(city).SelectMany(march => march.Troops).Select(troop => (troop.Key, Count: troop.Value)))
            .Sum(troop => troop.Count * (table.GetItemById(troop.Key)?.MIGHT ?? 0));
        var band = Bands.Of(turn, id).Band;
        var raider = Travellers.Blocks(x, y, Reach + FartherEachLevel * Math.Max(0, city.CastleLevel - Great)).Select(block => Rulers.Find(turn, Rulers.FirstOther + block))
            .Where(ruler => ruler is { Places.Count: > 0 } && (band == 0 || (ruler.Band != band && Bands.Stance(turn, band, ruler.Band) != Bands.Friendly)))
            .Select(ruler => (Ruler: ruler!, Troops: Neighbours.Troops(turn, ruler!)))
            .Select(army => (army.Ruler, army.Troops, Might: Might(army.Ruler, army.Troops)))
            .Where(army => army.Might < strength)
            .OrderByDescending(army => army.Might)
            .FirstOrDefault();
        if (raider.Ruler == null || Visitor.Send(turn, raider.Ruler, Constant.MarchType.ATTACK, x, y, raider.Troops) is not { } army) return;
        Incoming.Tell(turn, army.Type, army.Party, Land.At(turn, x, y), army.Record.Long("end"));

        // What the troops are worth in a fight: their knight makes them stronger.
        double Might(Ruler ruler, IReadOnlyDictionary<int, long> troops)
        {
            var led = Champion.Of(turn, new(ruler.Id, 0, 0, 0, troops, 0, []))!.Strengthens(turn.Realm.Tables);
            return troops.Sum(troop => troop.Value * table.GetItemById(troop.Key)!.MIGHT * (1 + led[GearBonus.Attack, troop.Key]) * (1 + led[GearBonus.Life, troop.Key]));
        }
    }
}

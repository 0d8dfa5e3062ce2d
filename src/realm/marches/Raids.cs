namespace Highmarch.Realm;

/// <summary>
/// Neighbours who come to plunder. They choose a ruler who could stand against them, and leave beginners alone. They don't wait until his army is at home; only
/// who hides it behind his gate is measured by his walls. Those who come to a great castle come from farther away.
/// </summary>
internal sealed class Raids : IArea
{
    private const string Event = "raid";
    private const int First = 600, Reach = 20, Great = 10, FartherEachLevel = 2;
    /// <summary>After so many seconds nobody comes any more to who is away: each of them kills some, and in a month of them a whole army would fall.</summary>
    private const int LeftAlone = 2 * Day;

    public void Open(Endpoints at)
    {
        at.AddStart(Event, (turn, player) =>
        {
            if (turn.Realm.IsDemo) player.Seed.Set(turn.Now + First, "player", "beginnerProtectionExpireUnixTime");
            turn.Plan(Event, player.Id, Math.Max(turn.Now + First, player.Seed.Long("player", "beginnerProtectionExpireUnixTime")));
        }, again: true);
        at.AddEvent(Event, (turn, id) => Come(turn, (int)id));
    }

    /// <summary>He has given up his protection, and they don't wait for the day when it would have ended.</summary>
    public static void Return(Turn turn, int id)
    {
        if (turn.Realm.Events.DueOf(Event, id) > Next(turn, id)) turn.Plan(Event, id, Next(turn, id));
    }

    private static long Next(Turn turn, int id) => turn.Now + 10 * Hour + Chance.Below(4 * Hour, id + turn.Now, 100);

    private static void Come(Turn turn, int id)
    {
        if (turn.Player(id) is not { } player) return;
        if (Rulers.IsProtected(turn, id))
        {
            turn.Plan(Event, id, Rulers.ProtectedUntil(player));
            return;
        }
        turn.Plan(Event, id, Next(turn, id));
        if (turn.Now - player.LastSeen > LeftAlone) return;
        var table = turn.Realm.Tables.Get<GDS_Troop>();
        var cities = player.Cities.ToList();
        var city = new City(player, cities[Chance.Below(cities.Count, id + turn.Now, 101)]);
        var (x, y) = (city.Entry.Int("a2"), city.Entry.Int("a3"));
        var closed = city.Stats.Text("gate") == "0";
        // Behind a closed gate some stand before the castle, or hide; while it is open nobody is stronger for those who hide.
        var home = closed ? Strength.Troops(city) : TroopCounts.Read(city.Player.Seed.At("units", city.Key), "unt");
        var strength = Sum(home.Select(troop => KeyValuePair.Create(troop.Key, (long)troop.Value))
            .Concat(Outgoing.All(city).Where(march => march.Type != Deployed.Type).SelectMany(march => march.Troops)));     // nobody comes home from a war before its end
        // Troops behind a closed gate hold nobody off.
        var stands = closed ? Garrison.Of(turn, Land.At(turn, x, y)).Sum(army => Sum(army.Party.Troops)) : strength;
        var band = Bands.Of(turn, id).Band;
        var raiders = Travellers.Blocks(x, y, Reach + FartherEachLevel * Math.Max(0, city.CastleLevel - Great)).Select(block => Rulers.Find(turn, Rulers.FirstOther + block))
            .Where(ruler => ruler is { Places.Count: > 0 } && (band == 0 || (ruler.Band != band && Bands.Stance(turn, band, ruler.Band) != Bands.Friendly)))
            .Select(ruler => (Ruler: ruler!, Troops: Neighbours.Troops(turn, ruler!)))
            .Select(army => (army.Ruler, army.Troops, Might: Might(army.Ruler, army.Troops)))
            .Where(army => army.Might < strength)
            .OrderByDescending(army => army.Might)
            .ToList();
        // Walls on which too little stands for the weakest of them frighten nobody.
        var raider = raiders.FirstOrDefault(army => army.Might < stands, raiders.FirstOrDefault());
        if (raider.Ruler == null || Visitor.Send(turn, raider.Ruler, Constant.MarchType.ATTACK, x, y, raider.Troops) is not { } army) return;
        Incoming.Tell(turn, army.Type, army.Party, Land.At(turn, x, y), army.Record.Long("end"));

        long Sum(IEnumerable<KeyValuePair<int, long>> troops) => troops.Sum(troop => troop.Value * (table.GetItemById(troop.Key)?.MIGHT ?? 0));

        // What the troops are worth in a fight: their knight makes them stronger.
        double Might(Ruler ruler, IReadOnlyDictionary<int, long> troops)
        {
            var led = Champion.Of(turn, new(ruler.Id, 0, 0, 0, troops, 0, []))!.Strengthens(turn.Realm.Tables);
            return troops.Sum(troop => troop.Value * table.GetItemById(troop.Key)!.MIGHT * (1 + led[GearBonus.Attack, troop.Key]) * (1 + led[GearBonus.Life, troop.Key]));
        }
    }
}

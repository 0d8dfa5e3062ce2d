using TileType = Highmarch.Rules.Constant.TileType;

namespace Highmarch.Realm;

/// <summary>Who defends a tile or a city, and what becomes of them.</summary>
internal static class Garrison
{
    public static List<Contender> Of(Turn turn, Spot target)
    {
        foreach (var host in turn.Realm.Endpoints.Hosts)
            if (host.Defenders(turn, target) is { } theirs) return [.. theirs];
        var there = Armies(turn, target);
        if (turn.Player(target.Ruler) is { } holder)
        {
            if (target.Kind == TileType.CITY) there.Insert(0, AtHome(turn, new(holder, target.City)));
        }
        else if (target is { Kind: TileType.CITY, Ruler: > 0 } && Rulers.Find(turn, target.Ruler) is { } ruler)
            there.Insert(0, Led(turn, new(ruler.Id, target.City, target.X, target.Y, Neighbours.Troops(turn, ruler), 0, [])));
        else if (there.Count == 0) there.Add(new(Guards.Of(turn.Realm.Tables.Get<GDS_Troop>(), target)));
        return there;
    }

    /// <summary>An army of somebody who doesn't play: his knight makes it stronger.</summary>
    public static Contender Led(Turn turn, Party party) => new(party, Gear: Champion.Of(turn, party)?.Strengthens(turn.Realm.Tables));

    /// <summary>An army with all that makes it stronger, and the beds that wait for its wounded.</summary>
    public static Contender Strong(Turn turn, Outgoing army)
    {
        var (strong, items) = (Strong(turn, army.City, army.Party), army.Items.Where(item => !item.Bosses).ToList());
        return strong with { Attack = strong.Attack + items.Sum(item => item.Attack), Life = strong.Life + items.Sum(item => item.Life) };
    }

    /// <summary>The fallen of those who defended their own city are gone; some of them lie wounded.</summary>
    public static void Bury(Turn turn, Fighter fighter)
    {
        var party = fighter.Party;
        if (turn.Player(party.Ruler) is not { } player)
        {
            if (party.Ruler > 0) Neighbours.Suffer(turn, party.Ruler, fighter, []);
            return;
        }
        var city = new City(player, party.City);
        var army = new Army(turn.Realm.Tables, city);
        foreach (var (kind, fate) in fighter.Troops)
        {
            var fallen = fate.Fought - fate.Survived;
            var led = TroopRules.IsDefence(kind) ? 0 : DefenceRealm.Lose(city, kind, fallen);
            army.Fall(kind, led);
            army.Add(kind, led - fallen);
            if (fate.Wounded > 0) player.Seed.Add(fate.Wounded, "hospital_data", Outgoing.Key(city.Id), "unit" + Text(kind));
        }
    }

    /// <summary>The ruler's own armies that stay there, and those of his friends.</summary>
    public static List<Contender> Armies(Turn turn, Spot target)
    {
        var own = turn.Player(target.Ruler) is { } holder ? Outgoing.All(holder) : [];
        var there = own.Where(army => army.StaysAt(target.X, target.Y) || Surveys.IsOn(army) && army.To == (target.X, target.Y)).Select(army => Strong(turn, army)).ToList();
        foreach (var guest in Guests.On(turn, target.X, target.Y))
            if (Outgoing.Find(turn, guest) is { } army) there.Add(Strong(turn, army));
            else if (Visitor.Find(turn, guest) is { } visitor) there.Add(Led(turn, visitor.Party));
        return there;
    }

    /// <summary>Behind a closed gate only those fight who were led out, and the wall's defences. All heroes who are at home and awake lead them.</summary>
    private static Contender AtHome(Turn turn, City city)
    {
        var troops = new Dictionary<int, long>();
        foreach (var (kind, count) in DefenceRealm.Defenders(city)) troops[kind] = count;
        if (city.Stats.Text("gate") != "0")
            foreach (var (kind, count) in TroopCounts.Read(city.Player.Seed.At("units", city.Key), "unt")) troops[kind] = troops.GetValueOrDefault(kind) + count;
        foreach (var (kind, count) in TroopCounts.Read(city.Player.Seed.At("fortifications", city.Key), "fort")) troops[kind] = count;
        var knight = KnightPosts.Holder(city.Player.Seed, city.Key, KnightPosts.Defense);
        var heroes = MarchHeroes.AtHome(turn.Realm.Tables, city, turn.Now).Select(hero => hero.Id).ToList();
        return Strong(turn, city, new(city.Player.Id, city.Id, city.Entry.Int("a2"), city.Entry.Int("a3"), troops, knight, heroes));
    }

    /// <summary>For how many wounded the city still has room.</summary>
    public static long FreeBeds(Turn turn, City city) => FreeBeds(city, new(turn.Realm.Tables, city, turn.Now));

    private static long FreeBeds(City city, Bonuses bonuses) =>
        Math.Max(0, bonuses.Beds - HealRules.Wounded(city.Player.Seed, city.Id).Sum(troop => (long)troop.Value));

    public static Contender Strong(Turn turn, City city, Party party)
    {
        var bonuses = new Bonuses(turn.Realm.Tables, city, turn.Now);
        return MarchHeroes.Lead(turn.Realm.Tables, city.Player, new(party, bonuses.Attack, bonuses.Life, FreeBeds(city, bonuses),
            bonuses.FoesAttack, bonuses.FoesLife, Champion.Of(turn, party)?.Strengthens(turn.Realm.Tables))
        {
            Classes = new Dictionary<int, (double, double)> { [Constant.TroopActType.Artillery] = (bonuses.Study(Constant.Research.SPRINGS), 0) },
            Healing = bonuses.Study(Constant.Research.HEALING),
        });
    }
}

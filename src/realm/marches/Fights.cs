using static Highmarch.Rules.Constant.BuildingEffectType;
using MarchType = Highmarch.Rules.Constant.MarchType;
using TileType = Highmarch.Rules.Constant.TileType;

namespace Highmarch.Realm;

/// <summary>Attacks on wild land, camps and cities, and what they lead to.</summary>
internal sealed class Fights : IHost
{
    private const double CampGoods = 300, More = 1.5;
    private static readonly int[] Loose = [City.Gold, City.Food, City.Wood, City.Stone, City.Ore];

    /// <summary>What belongs to the attacker or his alliance already is no target.</summary>
    public static bool CanAttack(Turn turn, int attacker, Spot target) =>
        target.Kind is not (TileType.BOG or TileType.RUINEDCAMP) && target.Kind <= TileType.CITY && target.Ruler != attacker
        && (target.Ruler == 0 || Bands.Of(turn, attacker).Band is not (> 0 and var band) || Bands.Of(turn, target.Ruler).Band != band);

    public bool Takes(Turn turn, int marchType, Party army, Spot target) => marchType == MarchType.ATTACK && CanAttack(turn, army.Ruler, target);

    public bool BreaksPeace(int marchType) => true;

    public long Send(Turn turn, int marchType, Party army, Spot target, long seconds)
    {
        HighCamps.Count(turn, turn.Player(army.Ruler)!, target);
        Incoming.Tell(turn, marchType, army, target, turn.Now + seconds);
        return seconds;
    }

    /// <summary>Lets a player's army fight at its target.</summary>
    public Outcome? Arrive(Turn turn, int marchType, IReadOnlyList<Party> army, Spot target)
    {
        var march = Outgoing.Find(turn, army[0].March)!;
        // Where a beast or a robber has left only wild land lies, and nobody has come for that.
        if (march.Record.Int("worldBossId") > 0 || march.Record.Int("toTileType") == TileType.BOG) return new(Vain: InVain.Gone);
        if (Rulers.IsProtected(turn, target)) return new(Vain: InVain.Protected);
        if (target.Kind < TileType.CITY && Marches.Misses(march.Holder, target) is { } why) return new(Vain: why);
        var (tables, player) = (turn.Realm.Tables, march.City.Player);
        if (target.Ruler == 0 && !Gathering.MakeRoom(turn, player.Id, target)) return new(Vain: InVain.Outrun);
        var battle = BattleRules.Fight(tables.Get<GDS_Troop>(), [Garrison.Strong(turn, march)], Garrison.Of(turn, target));
        var camp = target is { Kind: TileType.CITY, Ruler: 0 };
        var taken = battle.Won && target.Kind != TileType.CITY && HasRoom(turn, march.City);
        var loot = battle.Won && target.Kind == TileType.CITY
            ? Plunder(turn, target, Load(turn, battle.Attackers[0], new Bonuses(tables, march.City, turn.Now).OfMarches(MarchType.ATTACK, march.Party.Heroes)))
            : Nothing;
        if (battle.Won) loot = camp ? loot with { Items = Spoils.OfCamp(player, target.Level) } : Thieves.Search(turn, target, loot);
        if (taken)
        {
            Land.Take(turn, target, player.Id, march.City.Id);
            Surveys.Rest(turn, player, target.X, target.Y);
        }
        Reports.Fought(turn, march.Type, target, battle, loot, taken);
        if (camp) Deeds.Done(turn, player, Deed.FightCamp, level: target.Level);
        else if (target.Ruler > 0) Deeds.Done(turn, player, Deed.FightPlayer, level: target.Level);
        if (taken) Deeds.Done(turn, player, Deed.Land, target.Kind, target.Level);
        return new(battle, loot, taken);
    }

    /// <summary>Whether the city may hold one tile more: a castle rules over so much land.</summary>
    private static bool HasRoom(Turn turn, City city) =>
        city.Player.Seed.Children("wilderness", city.Key).Count
        < turn.Realm.Tables.Get<GDS_Building>().getBuildingEffect(Construction.Castle, city.CastleLevel, EFFECT_TYPE_CONQUER_TILE_COUNT);

    /// <summary>How much the survivors carry.</summary>
    public static long Load(Turn turn, Fighter army, MarchBonus bonus) =>
        MarchRules.Load(army.Troops.Select(troop => (troop.Key, troop.Value.Survived)), bonus, turn.Realm.Tables.Get<GDS_Troop>());

    /// <summary>How much of each good lies in a camp.</summary>
    public static long GoodsOfCamp(int level) => (long)(CampGoods * Math.Pow(More, level));

    /// <summary>What the winners carry away: of each resource the same share; from a ruler half of his stores at most, and never what his storehouse keeps.</summary>
    public static Loot Plunder(Turn turn, Spot target, long load)
    {
        var (there, goods) = (new long[8], new long[8]);
        var city = turn.Player(target.Ruler) is { } player ? new City(player, target.City) : null;
        var ruler = city == null && target.Ruler > 0 ? Rulers.Find(turn, target.Ruler) : null;
        if (target.Ruler == 0) foreach (var resource in Loose) there[resource] = GoodsOfCamp(target.Level);
        else if (city != null)
        {
            var safe = new Bonuses(turn.Realm.Tables, city, turn.Now).Safe;
            foreach (var resource in Loose) there[resource] = Math.Clamp(city.Stock(resource) - safe, 0, city.Stock(resource) / 2);
        }
        else if (ruler != null) foreach (var resource in Loose) there[resource] = Neighbours.Goods(turn, ruler)[resource] / 2;
        var share = Math.Min(1, load / Math.Max(1.0, there.Sum()));
        foreach (var resource in Loose)
        {
            goods[resource] = (long)(share * there[resource]);
            city?.Give(resource, -goods[resource]);
        }
        if (ruler != null) Neighbours.Suffer(turn, ruler.Id, null, goods);
        return new(goods, new Dictionary<int, long>());
    }

    public static Loot Nothing => new(new long[8], new Dictionary<int, long>());

    /// <summary>Lets a neighbour's army fight at a player's city or tile.</summary>
    public static void Raid(Turn turn, Visitor army, Spot target)
    {
        var battle = BattleRules.Fight(turn.Realm.Tables.Get<GDS_Troop>(), [Garrison.Led(turn, army.Party)], Garrison.Of(turn, target));
        var loot = battle.Won && target.Kind == TileType.CITY ? Plunder(turn, target, Load(turn, battle.Attackers[0], MarchBonus.None)) : Nothing;
        if (battle.Won) loot = Thieves.Search(turn, target, loot);
        Reports.Fought(turn, army.Type, target, battle, loot);
        Marches.Bury(turn, battle);
    }
}

using System.Globalization;
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm;

/// <summary>Armies that carry away the goods that lie open: they stay until they have enough, until nothing is left, or until somebody drives them off.</summary>
internal sealed class Gathering : IArea, IHost
{
    private const string Kind = "resourceType", Most = "marchLoad", Level = "resourceLevel", Finds = "finds", Rival = "gatherer", Crew = "gatherers";
    private const int Flowers = Constant.ItemId.Wildflowers, SecondsForAFind = 1800;

    public void Open(Endpoints at)
    {
        at.Add("getRoziriLoot.php", call =>
        {
            var march = Text(call.Form.Int("marchId"));
            return Tree.Of(("data", Tree.List(Give(call.Player, march))));
        });
        at.AddOwed((_, player) => [.. player.Own.Children(Finds).SelectMany(march => Take(player, march.Key))]);
        at.AddSeed((call, _) =>
        {
            foreach (var (march, _) in call.Player.Own.Children(Finds)) Give(call.Player, march);
        });
    }

    public static bool Is(int type) => type is MarchType.COLLECT or MarchType.COLLECT_RESOURCE;

    /// <summary>Whether that kind of march gathers what lies on the tile. Carmot has marches of its own.</summary>
    public bool Takes(Turn turn, int marchType, Party army, Spot target) =>
        Is(marchType) && Deposits.At(turn, target.X, target.Y) is { } goods && goods.Type == Deposits.Carmot == (marchType == MarchType.COLLECT);

    /// <summary>Whoever gathers there already is warned, unless a friend comes.</summary>
    public long Send(Turn turn, int marchType, Party army, Spot target, long seconds)
    {
        var castle = turn.Player(army.Ruler)!.City(army.City).CastleLevel;
        if (castle < MarchRules.CastleForGoods) throw new Refusal(Constant.ErrorCode.NobodyGathersYet, "This castle is too low to gather goods.");
        if (marchType == MarchType.COLLECT && castle < MarchRules.CastleForCarmot) throw new Refusal(Constant.ErrorCode.CastleTooLow, "This castle is too low for carmot.");
        foreach (var there in Guests.On(turn, target.X, target.Y).Select(id => Outgoing.Find(turn, id)?.City).OfType<City>().ToList())
            if (!Errands.IsFriend(turn, army.Ruler, there.Player.Id))
                Incoming.Tell(turn, marchType, army, target with { Ruler = there.Player.Id, City = there.Id }, turn.Now + seconds);
        return seconds;
    }

    /// <summary>Notes whom they find there: only with him they fight. Who sets out for goods that lay free when he looked sends no soldiers along.</summary>
    public void Begin(Call call, Party army, Spot target)
    {
        var there = Others(call.Turn, target)?[0].Party.Ruler ?? 0;
        if (there > 0 && call.Form.Int("gatherer", there) != there) throw MarchOrder.Misfit;
        Outgoing.Of(call.Player, army.March)!.Record.Set(there, Rival);
    }

    /// <summary>Whether the march is gathering now.</summary>
    public static bool IsOn(Outgoing march) => Is(march.Type) && march.Status == MarchStatus.DEFENDING;

    /// <summary>Gatherers have arrived: they begin, or fight for the place. Whoever finds a friend there, or somebody who wasn't there when they left, turns back.</summary>
    public Outcome? Arrive(Turn turn, int marchType, IReadOnlyList<Party> army, Spot target)
    {
        var march = Outgoing.Find(turn, army[0].March)!;
        if (IsOn(march)) return new();
        bool? won = null;
        if (Others(turn, target) is { } others)
        {
            if (others.Exists(other => IsFriend(turn, march, other))) return new(Vain: InVain.Taken);
            if (march.Record[Rival]?.Int() is { } rival && rival != others[0].Party.Ruler) return new(Vain: InVain.Outrun);
            won = Fight(turn, march, target, others);
            if (won != true)
            {
                if (march.Troops.Count > 0) Marches.GoHome(turn, march, won);
                return null;
            }
        }
        if (march.Troops.Count == 0) return null;
        // Who was driven off may have taken the last of it along.
        if (Deposits.At(turn, target.X, target.Y) is not { } goods)
        {
            if (won == null) return new(Vain: InVain.Empty);
            Marches.GoHome(turn, march, won);
            return null;
        }
        var way = march.Home - march.Arrival;
        var load = Math.Min(Load(turn, march), goods.Left);
        var pace = new GatherPace(march.Record);
        pace.Begin(Deposits.Speed(goods.Type) * (1 + march.Items.Sum(item => item.Gathering)));
        march.Record.Set(MarchStatus.DEFENDING, "marchStatus");
        march.Record.Set(turn.Now, "marchUnixTime");
        march.Record.Set(goods.Type, Kind);
        march.Record.Set(goods.Level, Level);
        march.Record.Set(load, Most);
        march.Record.Set(Count(march), Crew);
        Help(turn, march);
        Guests.Enter(turn, march.Id, target.X, target.Y);
        Await(turn, march, way, won != null);
        return null;
    }

    /// <summary>Lets the march gather until it has all that it can carry.</summary>
    /// <param name="fought">For the place: the client takes over who is left.</param>
    private static void Await(Turn turn, Outgoing march, long way, bool fought = false)
    {
        var end = Math.Max(turn.Now + 1, new GatherPace(march.Record).Until(march.Record.Long(Most)));
        march.Record.Set(end, "destinationUnixTime");
        march.Record.Set(end + way, "returnUnixTime");
        turn.Plan(Marches.Event, march.Id, end);
        var news = Tree.Of(("marchStatus", MarchStatus.DEFENDING), ("startTime", march.Record.Long("marchUnixTime")), ("endTime", end), ("returnUnixTime", end + way));
        if (fought) march.TellSurvivors(news);
        march.Tell(news);
    }

    private static bool Help(Turn turn, Outgoing march)
    {
        var isCarmot = march.Record.Int(Kind) == Deposits.Carmot;
        var (bonus, end) = new Bonuses(turn.Realm.Tables, march.City, turn.Now).Gathering(isCarmot);
        return new GatherPace(march.Record).Help(turn.Now, isCarmot ? Constant.BuffType.BUFF_TYPE_ROZIRICOLLECT : Constant.BuffType.BUFF_TYPE_RESOURCECOLLECT, bonus, end);
    }

    /// <summary>The player has used a boost: those of his marches that gather already are done sooner.</summary>
    public static void Hurry(Turn turn, Player player)
    {
        foreach (var march in Outgoing.All(player).Where(IsOn).ToList())
        {
            var way = march.Home - march.Arrival;
            if (Help(turn, march)) Await(turn, march, way, true);      // these news take the place of those that told of a fight
        }
    }

    /// <summary>Ends the gathering: what the march has by now comes with it.</summary>
    public static void Collect(Turn turn, Outgoing march)
    {
        var (kind, most, seconds) = (march.Record.Int(Kind), march.Record.Long(Most), turn.Now - march.Record.Long("marchUnixTime"));
        var target = Deposits.Seen(turn, Land.At(turn, march.To.X, march.To.Y));
        if (march.Record.Int(Level) is > 0 and var level) target = target with { Level = level };
        var amount = turn.Now >= march.Arrival ? most : Math.Min(most, (long)new GatherPace(march.Record).At(turn.Now));
        // They bring what they were told, also when what helped them carry it has ended since. Only who has fallen carries nothing.
        if (Count(march) != march.Record.Long(Crew)) amount = Math.Min(amount, Load(turn, march));
        // What lay there when they came is theirs, even if the place has changed meanwhile, or others have taken of it.
        if (Deposits.At(turn, target.X, target.Y) is { } goods && goods.Type == kind) Deposits.Take(turn, goods, Math.Min(amount, goods.Left));
        if (amount <= 0) return;
        var resource = kind == Deposits.Gold ? City.Gold : kind;
        var (loot, finds) = (new long[8], new Dictionary<int, long>());
        loot[resource] = amount;
        if (seconds / SecondsForAFind is > 0 and var flowers) finds[Flowers] = flowers;
        march.Record.Add(amount, Marches.NameOf(resource));
        foreach (var (item, count) in finds) march.City.Player.Own.Add(count, Finds, Text(march.Id), Text(item));
        var alone = Math.Min(amount, (long)(seconds * Deposits.Speed(kind)));
        Reports.Brought(turn, march.Type, march.Party, target, new(loot, finds), march.Type == MarchType.COLLECT ? null
            : Tree.Of(("boxContent", Tree.Of(("extraResource", amount - alone)))));
        Deeds.Done(turn, march.City.Player, Deed.Gather, resource, count: amount);
    }

    /// <summary>Who gathers on that tile, as the map tells it.</summary>
    public static HashObject? On(Turn turn, int x, int y) =>
        Guests.On(turn, x, y).Select(id => Outgoing.Find(turn, id)).FirstOrDefault(army => army != null && IsOn(army)) is { } march
            ? Gatherers.Tell(turn, march.Id, march.Party, march.Record.Long("marchUnixTime"), march.Arrival,
                new GatherPace(march.Record).Plain, new GatherPace(march.Record).Helpers, march.Record.Long(Most), Terrain.Kind(x, y))
            : null;

    /// <summary>What only the record of a gathering march tells.</summary>
    public static void Describe(Outgoing march, HashObject record)
    {
        if (IsOn(march)) record["heroRoziriSpeed"] = new(0);
    }

    private static long Count(Outgoing march) => march.Troops.Sum(troop => (long)troop.Value);

    private static long Load(Turn turn, Outgoing march)
    {
        var bonus = new Bonuses(turn.Realm.Tables, march.City, turn.Now).OfMarches(march.Type, march.Party.Heroes);
        if (march.City.Player.Seed.At("knights", march.City.Key, "knt" + march.Record.Text("knightId")) is { } knight)
            bonus = GearStore.Of(turn, march.City.Player).Equip(bonus, knight, gathers: true);
        return MarchRules.Load(march.Troops.Select(troop => (troop.Key, troop.Value)), bonus, turn.Realm.Tables.Get<GDS_Troop>());
    }

    /// <summary>The armies that gather on the tile already; null when there are none.</summary>
    private static List<Contender>? Others(Turn turn, Spot target)
    {
        var there = Garrison.Armies(turn, target);
        if (there.Count == 0 && Travellers.Gatherer(turn, target.X, target.Y) is { } journey && Rulers.Find(turn, Rulers.FirstOther + journey.Block) is { } ruler)
            there.Add(new(new(ruler.Id, ruler.Id * 100 + 1, journey.From.X, journey.From.Y, Neighbours.Troops(turn, ruler), 0, [])));
        return there.Count > 0 ? there : null;
    }

    private static bool IsFriend(Turn turn, Outgoing march, Contender other) => Errands.IsFriend(turn, march.City.Player.Id, other.Party.Ruler);

    private static bool Fight(Turn turn, Outgoing march, Spot target, List<Contender> others)
    {
        var battle = BattleRules.Fight(turn.Realm.Tables.Get<GDS_Troop>(), [Garrison.Strong(turn, march)], others);
        Reports.Fought(turn, march.Type, Deposits.Seen(turn, target) with { Ruler = others[0].Party.Ruler }, battle, new(new long[8], new Dictionary<int, long>()));
        Deeds.Done(turn, march.City.Player, Deed.FightPlayer);
        if (battle.Won && Travellers.Gatherer(turn, target.X, target.Y) is { } beaten) Routed.Add(turn, beaten);
        Marches.Bury(turn, battle);
        return battle.Won;
    }

    /// <summary>Goods move on, and those who gather them stay until they have enough: they make room for a friend who comes for the land.</summary>
    /// <returns>False when strangers gather there. Nobody has warned them, and he who comes has seen nobody either: they don't fight.</returns>
    public static bool MakeRoom(Turn turn, int ruler, Spot land)
    {
        var there = Guests.On(turn, land.X, land.Y).Select(id => Outgoing.Find(turn, id)).OfType<Outgoing>().Where(IsOn).ToList();
        if (!there.TrueForAll(march => Errands.IsFriend(turn, ruler, march.City.Player.Id))) return false;
        foreach (var march in there) Marches.GoHome(turn, march);
        return true;
    }

    private static List<HashObject> Give(Player player, string march)
    {
        var given = new List<HashObject>();
        foreach (var (item, count) in Take(player, march))
        {
            player.GiveItem(item, count);
            given.Add(Tree.Of(("itemType", Text(item)), ("itemCount", count)));
        }
        return given;
    }

    private static List<(int Item, long Count)> Take(Player player, string march)
    {
        var finds = player.Own.Children(Finds, march);
        player.Own[Finds]?.Remove(march);
        return [.. finds.Select(find => (int.Parse(find.Key, CultureInfo.InvariantCulture), find.Value.Long()))];
    }
}

using System.Globalization;
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;

namespace Highmarch.Realm;

/// <summary>A march that is out: its record in the ruler's state, as his client reads it.</summary>
internal sealed class Outgoing
{
    public const int SlotsOfACity = 100, CitiesOfARuler = 100;
    private const string News = "marchNews";

    private Outgoing(City city, HashObject record, int id) => (City, Record, Id) = (city, record, id);

    public City City { get; }
    public HashObject Record { get; }
    public int Id { get; }

    public int Type => Record.Int("marchType");
    public int Status => Record.Int("marchStatus");
    public (int X, int Y) To => (Record.Int("toXCoord"), Record.Int("toYCoord"));
    /// <summary>The ruler to whom it was sent, 0 for nobody; null where an older realm has not written that.</summary>
    public int? Holder => Record["toPlayerId"]?.Int();
    public long Arrival => Record.Long("destinationUnixTime");
    public long Home => Record.Long("returnUnixTime");
    /// <summary>Whether it finds there whom it was sent to. A beast, or a robber, may have come to the land since, and who went for that has not come to fight them.</summary>
    public bool Finds(Spot there) => (there.Boss == 0 || Record.Int("worldBossId") > 0)
        && (!RobberHost.LivesOn(there) || Record.Int("toTileType") == Constant.TileType.BOG)
        && Marches.IsStill(Record.Int("toTileType"), Holder ?? 0, Record["toCityId"]?.Int(), there);
    /// <summary>Whether the march stays at that place. One at the war's outpost is told as if it stayed in its own city, and is far away.</summary>
    public bool StaysAt(int x, int y) => Status == MarchStatus.DEFENDING && Type != Deployed.Type && To == (x, y);
    public bool GoesHome => Status is MarchStatus.RETURNING or MarchStatus.SITUATION_CHANGED;

    /// <summary>The troops that are with the march now, by kind.</summary>
    public IReadOnlyDictionary<int, long> Troops => Kinds.Where(troop => troop.Left > 0).ToDictionary(troop => troop.Kind, troop => troop.Left);

    /// <summary>All kinds that have set out, also those of which nobody is left.</summary>
    private IEnumerable<(int Kind, long Left)> Kinds => Record.Children()
        .Where(entry => entry.Key.StartsWith("unit", StringComparison.Ordinal) && entry.Key.EndsWith("Return", StringComparison.Ordinal))
        .Select(entry => (int.Parse(entry.Key.AsSpan("unit".Length..^"Return".Length), CultureInfo.InvariantCulture), entry.Value.Long()));

    /// <summary>The items that the march took along for itself.</summary>
    public IEnumerable<MarchItem> Items => MarchItems.Of(Record.Text("buffItems"));

    public Party Party => new(City.Player.Id, City.Id, City.Entry.Int("a2"), City.Entry.Int("a3"), Troops, Record.Int("knightId"), Heroes, Id);

    private List<long> Heroes
    {
        get
        {
            var heroes = new List<long>();
            while (Record["hero" + Text(heroes.Count)] is { } hero) heroes.Add(hero.Long());
            return heroes;
        }
    }

    public static string Key(int city) => "c" + Text(city);

    public static HashObject Free(int id) => Tree.Of(("marchId", id), ("marchStatus", MarchStatus.INACTIVE), ("toXCoord", 0), ("toYCoord", 0));

    /// <summary>The march of that id, whoever sent it; null when nobody is out there.</summary>
    public static Outgoing? Find(Turn turn, int id) => turn.Player(id / SlotsOfACity / CitiesOfARuler) is { } player ? Of(player, id) : null;

    public static Outgoing? Of(Player player, int id) =>
        player.Cities.Contains(id / SlotsOfACity) && player.Seed.At("outgoing_marches", Key(id / SlotsOfACity), "m" + Text(id)) is { } record && record.Int("marchStatus") > 0
            ? new(new(player, id / SlotsOfACity), record, id) : null;

    /// <summary>All of the player's marches, of all cities.</summary>
    public static IEnumerable<Outgoing> All(Player player) => player.Cities.SelectMany(city => All(new City(player, city)));

    public static IEnumerable<Outgoing> All(City city) => city.Player.Seed.Children("outgoing_marches", Key(city.Id))
        .Where(march => march.Value.Int("marchStatus") > 0).Select(march => new Outgoing(city, march.Value, march.Value.Int("marchId")));

    /// <summary>A free slot is taken.</summary>
    public static Outgoing Begin(City city, int id, HashObject record)
    {
        city.Player.Seed.Set(record, "outgoing_marches", Key(city.Id), "m" + Text(id));
        var march = new Outgoing(city, record, id);
        march.ForgetNews();
        MarchHelp.Forget(city.Player, id);
        return march;
    }

    /// <summary>It does something else now: what became of it before is no news any more, and would undo this at the client.</summary>
    public void ForgetNews() => City.Player.Own.At(News, Key(City.Id))?.Remove("m" + Text(Id));

    /// <summary>Sets how many of a kind are left.</summary>
    public void Leave(int kind, long count) => Record.Set(count, "unit" + Text(kind) + "Return");

    /// <summary>From now on it is on its way home, which takes as long as it has marched. Who turns halfway is told as if he had left the target that much sooner.</summary>
    public void TurnBack(long now)
    {
        var way = Home - Arrival;
        var left = now - (Status == MarchStatus.OUTBOUND && !Surveys.IsOn(this) ? Math.Clamp(Arrival - now, 0, Math.Max(0, way)) : 0);
        Record.Set(MarchStatus.RETURNING, "marchStatus");
        Record.Set(left - way, "marchUnixTime");
        Record.Set(left, "destinationUnixTime");
        Record.Set(left + way, "returnUnixTime");
    }

    /// <summary>The client is told once, with the counts of all who are left.</summary>
    public void Tell(HashObject news)
    {
        foreach (var (kind, count) in Troops) news.Set(count, "unit" + Text(kind) + "Return");
        news.Set(City.Player.Own.Add(1, "marchNumber"), "number");
        City.Player.Own.Set(news, News, Key(City.Id), "m" + Text(Id));
    }

    /// <summary>Somebody else has made the march faster. One that has just turned back is left alone: what was told of that may still be on its way.</summary>
    public void TellTimes(long now)
    {
        if (GoesHome && now < Arrival + 60) return;
        Tell(Tree.Of(("marchUnixTime", Record.Long("marchUnixTime")), ("destinationUnixTime", Arrival), ("returnUnixTime", Home), ("newArrivalTime", GoesHome ? Home : Arrival)));
    }

    /// <summary>Tells the client that a march which stays somewhere has fewer troops. This joins what was told when it came to stay, for that may still be on its way.</summary>
    public void TellLosses()
    {
        var last = City.Player.Own.At(News, Key(City.Id), "m" + Text(Id));
        var news = last != null && last.Int("marchStatus") == Status ? last : Tree.Of(("marchStatus", Status));
        TellSurvivors(news);
        Tell(news);
    }

    /// <summary>After a fight the client takes over who is left. Of a kind that isn't named it keeps as many as there were.</summary>
    public void TellSurvivors(HashObject news) =>
        news["fght"] = Tree.Of(("s1", Tree.Of([.. Kinds.Select(troop => ("u" + Text(troop.Kind), (object?)new[] { troop.Left, troop.Left }))])));

    /// <summary>Adds to these news whom the army has fought, and how that ended: the client counts it for the tasks of the day.</summary>
    public void TellFight(bool won)
    {
        if (City.Player.Own.At(News, Key(City.Id), "m" + Text(Id)) is not { } news) return;
        news.Set(won ? 1 : 0, "winner");
        news.Set(Type, "marchType");
        news.Set(Record.Int("toTileType"), "s0TileType");
        news.Set(Record.Int("toPlayerId"), "s0PlayerId");
    }

    /// <summary>Ends the march: its knight and heroes are free again, and so is its slot.</summary>
    public void End(Turn turn)
    {
        if (City.Player.Seed.At("knights", City.Key, "knt" + Record.Text("knightId")) is { } knight) knight.Set(Constant.GeneralStatus.IDLE, "knightStatus");
        MarchHeroes.Return(turn, City.Player, Id);
        City.Player.Seed.Set(Free(Id), "outgoing_marches", Key(City.Id), "m" + Text(Id));
        City.Player.Own.Set(Tree.Of(("marchStatus", MarchStatus.INACTIVE), ("number", City.Player.Own.Add(1, "marchNumber"))), News, Key(City.Id), "m" + Text(Id));
    }

    public static HashObject? NewsOf(Player player) => player.Own[News];
}

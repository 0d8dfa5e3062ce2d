using System.Globalization;

namespace Highmarch.Realm;

/// <summary>A ruler's expedition into the mist, and what he has brought home from earlier ones. All of it lies in his own tree; clients read the replies.</summary>
internal sealed class Expedition(Turn turn, Player player)
{
    public const int RoundSeconds = 6 * Hour, Limit = 5;
    private const int Militia = 5, Carts = 1, LeastMilitia = 1000, Maps = 3, Kept = 2;

    private readonly HashObject all = player.Own.Make("mist");

    public Player Player => player;
    public Turn Turn => turn;
    public Tables Tables => turn.Realm.Tables;

    /// <summary>Counted from midnight, so the weeks begin with one.</summary>
    public long Round => turn.Now / RoundSeconds;
    public long RoundEnd => (Round + 1) * RoundSeconds;
    public bool HasTicket => all.Long("ticket") < Round;
    public int Made => all.Long("madeIn") == Round ? all.Int("made") : 0;
    public int Bosses => all.Int("bosses");

    /// <summary>The expedition under way.</summary>
    public HashObject? Run => all["run"];
    /// <summary>The expedition under way; refuses the request when there is none.</summary>
    public HashObject Now => Run ?? throw new Refusal(Refusal.NotNow, "There is no expedition under way.");

    public int Map => Now.Int("map");
    public int Leader => Now.Int("leader");
    /// <summary>The point that is chosen and not finished, 0 for none.</summary>
    public int Point => Now.Int("point");
    /// <summary>A number for <see cref="Chance"/>: each expedition meets other things.</summary>
    public long Luck => player.Id * 1_000_000L + Now.Long("number");

    /// <summary>The last point that was passed or won.</summary>
    public (MistSlot Slot, bool Passed) Here =>
        Now.Children("road").LastOrDefault() is { Key: { } key, Value: var point } ? (MistSlot.Of(Number(key)), point.Int("reward") == 1) : default;

    public IEnumerable<int> Leaders => all.Children("leaders").Select(leader => Number(leader.Key)).Prepend(MistRules.DefaultLeader).Distinct();
    public void Befriend(int leader) => all.Set(1, "leaders", Text(leader));

    public void Begin(bool withTicket)
    {
        if (Run != null) throw new Refusal(Refusal.NotNow, "An expedition is under way.");
        if (Made >= Limit) throw new Refusal(Refusal.NotBefore, "No more expeditions before the next round.", Text(RoundEnd));
        if (withTicket) all.Set(Round, "ticket");
        all.Set(Made + 1, "made");
        all.Set(Round, "madeIn");
        var number = all.Add(1, "number");
        var army = new HashObject();
        foreach (var city in player.Cities)
            foreach (var (kind, count) in Strength.Troops(new(player, city)))
                if (count > 0 && !TroopRules.IsDefence(kind)) army.Add(count, Text(kind));
        foreach (var (kind, count) in Outgoing.All(player).SelectMany(march => march.Troops)) army.Add(count, Text(kind));
        if (army.Long(Text(Militia)) < LeastMilitia) army.Set(LeastMilitia, Text(Militia));
        var troops = Tables.Get<GDS_Troop>();
        var sorted = army
            .Children()
            .OrderBy(kind => troops.GetItemById(Number(kind.Key))?.Type == Carts)
            .ThenByDescending(kind => troops.GetTroopMight("u", Number(kind.Key)))
            .ToList();
        all["run"] = Tree.Of(
            ("number", number), ("map", 1 + Chance.Below(Maps, player.Id, (int)number)), ("leader", 0), ("point", 0),
            ("army", Counted()), ("troops", Counted()), ("earned", 0), ("spent", 0));

        // Each has counts of its own: who falls is still known to the army that set out.
        HashObject Counted() => Tree.Of([.. sorted.Select(kind => (kind.Key, (object?)kind.Value.Long()))]);
    }

    /// <summary>For a ruler in whose cities everything can be tried: he stands high on the road, with a dozen finds and coins in his purse.</summary>
    public void ShowAll()
    {
        const int reached = 13, finch = 4711;
        Begin(withTicket: true);
        player.GiveItem(finch, 1 - player.Items(finch));
        player.GiveItem(MistRules.Horn, -player.Items(MistRules.Horn));
        Now.Set(MistRules.DefaultLeader, "leader");
        foreach (var (find, count) in ((int, int)[])
        [
            (20001, 1), (10013, 2), (10023, 2), (10053, 1), (10063, 1), (10083, 1),
            (10043, 1), (10092, 1), (10123, 1), (10113, 1), (10031, 1), (10102, 1)
        ])
            Take(find, count);
        Now.Set(460, "earned");
        Now.Set(160, "spent");
        var here = default(MistSlot);
        while (here.Floor < reached)
        {
            here = MistPlaces(here).First();
            Pass(here.PointId(Map));
        }

        IEnumerable<MistSlot> MistPlaces(MistSlot from) =>
            Tables.Get<GDS_ExpeditionMap>().GetMapConfigDataByMapID(Map)
                .Select(cell => MistSlot.Of(cell.ID))
                .Where(to => MistRules.Reachable(from, true, to));
    }

    /// <summary>Ends the expedition. Returns what it brings home: its coins and its hoard.</summary>
    public List<(int Item, long Count)> End()
    {
        var (run, earned) = (Now, Now.Long("earned"));
        if (run["hoard"] != null) all.Add(1, "bosses");
        all.Set(Math.Max(all.Int("highest"), Here.Slot.Floor), "highest");
        all.Add(earned, "scores", Text(Round));
        foreach (var old in all.Children("scores").Where(score => Number(score.Key) < Round - Kept)) all["scores"]!.Remove(old.Key);
        turn.Plan(MistRanking.Event, player.Id, RoundEnd);
        all.Remove("run");
        return [(MistRules.Coin, earned - run.Long("spent")), .. run.Children("hoard").Select(find => (Number(find.Key), find.Value.Long()))];
    }

    public long Score(long round) => all.Long("scores", Text(round));
    public int Highest => all.Int("highest");
    /// <summary>What he has bought or exchanged in this round.</summary>
    public HashObject Trade
    {
        get
        {
            if (all.Long("trade", "round") != Round) all["trade"] = Tree.Of(("round", Round));
            return all["trade"]!;
        }
    }

    public MistExpeditionKind KindOf(int point)
    {
        var turned = Now.Int("turned", Text(point));
        return (MistExpeditionKind)(turned > 0 ? turned : Tables.Get<GDS_ExpeditionMap>().GetItemById(point)?.TYPE ?? 0);
    }

    /// <summary>The point under way, which must be of that kind.</summary>
    public int At(int point, MistExpeditionKind kind) =>
        point != 0 && point == Point && KindOf(point) == kind ? point : throw new Refusal(Refusal.NotNow, "The expedition stands elsewhere.");

    /// <summary>The point lies behind; a reward may still wait there.</summary>
    public void Pass(int point, IReadOnlyList<int>? finds = null)
    {
        Now.Set(0, "point");
        Now.Make("road")[Text(point)] = Tree.Of(("reward", finds == null ? 1 : 0), ("finds", (finds ?? []).ToArray()), ("taken", 0));
    }

    public Dictionary<int, int> Finds => Now.Children("finds").ToDictionary(find => Number(find.Key), find => find.Value.Int());
    public void Take(int find, int count = 1)
    {
        if (Now.Add(count, "finds", Text(find)) <= 0) Now["finds"]!.Remove(Text(find));
    }

    public long CoinsLeft => Now.Long("earned") - Now.Long("spent");

    public void Pay(int coins)
    {
        if (CoinsLeft < coins) throw new Refusal(Refusal.NotNow, "There are not enough coins.");
        Now.Add(coins, "spent");
    }

    public bool HasTroops => Now.Children("troops").Any(kind => kind.Value.Long() > 0);

    /// <summary>Half of those who have fallen stand up again.</summary>
    public void Recover()
    {
        foreach (var (kind, first) in Now.Children("army")) Now.Add((first.Long() - Now.Long("troops", kind) + 1) / 2, "troops", kind);
    }

    /// <summary>The expedition as clients read it.</summary>
    public HashObject Told()
    {
        var (run, place) = (Now, 0);
        var (earned, spent) = (run.Long("earned"), run.Long("spent"));
        var details = new HashObject();
        foreach (var cell in Tables.Get<GDS_ExpeditionMap>().GetMapConfigDataByMapID(Map))
            details[Text(place++)] = Tree.List(new object[] { cell.ID, cell.RANDOMID, cell.RCORD, cell.CCORD, (int)KindOf(cell.ID), cell.DROP });
        return Tree.Of(
            ("towerMapId", Map), ("mapDetails", details), ("checkedPoint", Point), ("march", run.Int("fight", "id")),
            ("heroId", Leader), ("resurrectionCount", run.Int("revived")), ("resurrectionLimit", MistRules.Revivals),
            ("towerRoute", Tree.Of([.. run.Children("road").Select((point, i) => (Text(i), (object?)Tree.Of(
                ("pointId", Number(point.Key)), ("win", 1), ("reward", point.Value.Int("reward")),
                ("rewardBuffId", point.Value.Int("taken")),
                ("rewardList", Texts(point.Value.Children("finds").Select(find => find.Value.Int()))))))])),
            ("survivedPlayerUnits", run["troops"]), ("buffs", Json(run["finds"])), ("improveBuff", Json(run["used"])),
            ("bossChest", run["hoard"] ?? new HashObject()),
            ("FrequencyCount", Made), ("rewardCount", Bosses), ("totalCoin", earned), ("consumeCoin", spent), ("residueCoin", earned - spent),
            ("currentExpeditionTotalCoin", earned), ("currentExpeditionConsumeCoin", spent), ("currentExpeditionResidueCoin", earned - spent));
    }

    /// <summary>{"0": "10011"}: clients read the finds of a choice as texts.</summary>
    public static HashObject Texts(IEnumerable<int> finds) => Tree.Of([.. finds.Select((find, i) => (Text(i), (object?)Text(find)))]);

    /// <summary>Some counts are told as a text that holds them.</summary>
    public static string Json(HashObject? counts) =>
        counts is { HasChildren: true } ? "{" + string.Join(',', counts.Children().Select(count => $"\"{count.Key}\":{count.Value.Long()}")) + "}" : "{}";

    private static int Number(string key) => int.Parse(key, CultureInfo.InvariantCulture);
}

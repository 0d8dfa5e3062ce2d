using MarchStatus = Highmarch.Rules.Constant.MarchStatus;
using MarchType = Highmarch.Rules.Constant.MarchType;
using TileType = Highmarch.Rules.Constant.TileType;

namespace Highmarch.Realm;

/// <summary>The marches of players.</summary>
public static class Marches
{
    internal const string Event = "march", File = "marches";

    /// <summary>The kinds of marches that need no event.</summary>
    private static readonly IHost[] Kinds = [new Errands(), new Gathering(), new Rallies(), new Surveys(), new Fights()];

    /// <summary>Who decides over such a march against that target, events first; null when it has nothing to do there.</summary>
    internal static IHost? HostOf(Turn turn, int marchType, Party army, Spot target) =>
        EventOf(turn, marchType, army, target) ?? Array.Find(Kinds, host => host.Takes(turn, marchType, army, target));

    internal static IHost? EventOf(Turn turn, int marchType, Party army, Spot target) =>
        turn.Realm.Endpoints.Hosts.Find(host => host.Takes(turn, marchType, army, target));

    /// <summary>The marches whose way leads past the place.</summary>
    public static IEnumerable<PBMsgMarchInfo> Near(Turn turn, int x, int y, int reach) => Roads.Near(turn, x, y, reach);

    /// <summary>Who gathers on the tile, as the map tells it: a tile's "occupant".</summary>
    public static HashObject? Gatherer(Turn turn, int x, int y) => Gathering.On(turn, x, y);

    /// <summary>
    /// An army leaves for a place that is not on the land. It takes a place among the marches, knight and troops, as any march does, or is refused.
    /// Nothing happens when it is there: who sent it calls <see cref="Home"/>, and it is back at once.
    /// </summary>
    /// <param name="army">Its march is the place that it wants; 0 for any.</param>
    /// <returns>The march's id.</returns>
    public static int Leave(Turn turn, int marchType, Party army, long arrival)
    {
        var city = (turn.Player(army.Ruler) ?? throw new Refusal(Refusal.BadRequest, "Only players send armies.")).City(army.City);
        var id = army.March > 0 ? army.March : Departure.FreePlace(city);
        Departure.CheckPlace(turn, city, id);
        foreach (var (kind, count) in army.Troops) new Army(turn.Realm.Tables, city).Send(kind, count);
        if (army.Knight > 0) Departure.TakeKnight(city, army.Knight);
        Departure.Begin(turn, city, marchType, army with { March = id }, default, [], arrival - turn.Now, back: 0);
        return id;
    }

    /// <summary>Sends a march home that is away, or stays somewhere, less what it lost.</summary>
    public static void Home(Turn turn, int march, Fighter? losses = null)
    {
        if (Outgoing.Find(turn, march) is not { GoesHome: false } army) return;
        if (losses != null) Bury(turn, army, losses);
        if (army.Troops.Count > 0) GoHome(turn, army);
        else End(turn, army);
    }

    /// <summary>Nobody waits for ever when a damaged file has lost what was to happen: who is on his way arrives, and who waits for a rally that is no more goes home.</summary>
    internal static void Resume(Turn turn, Player player)
    {
        foreach (var army in Outgoing.All(player).Where(army => army.To.X > 0 || Campaign.Is(army.Type)).ToList())
            if (army.Status is MarchStatus.RALLY_WAITING or MarchStatus.RALLYING)
            {
                if (Rally.Find(turn, army.Record.Int("rallyId")) == null) GoHome(turn, army);
            }
            else if ((army.Status == MarchStatus.OUTBOUND || Gathering.IsOn(army)) && !turn.IsPlanned(Event, army.Id)) turn.Plan(Event, army.Id, army.Arrival);
    }

    /// <summary>Whether an army finds there whom it was sent to. A city may have moved away since, and another one, perhaps of the same ruler, have come there.</summary>
    /// <param name="kind">What kind of tile it was when the army left.</param>
    /// <param name="ruler">Whose it was.</param>
    /// <param name="city">Which of his cities; null where an older realm has not written that.</param>
    internal static bool IsStill(int kind, int ruler, int? city, Spot there) =>
        (kind != TileType.CITY && there.Kind != TileType.CITY) || (kind, ruler, city ?? there.City) == (there.Kind, there.Ruler, there.City);

    /// <summary>
    /// Why an army that came to attack a tile does not fight: another one has it than when it left. Nobody has warned him, and he may live in peace.
    /// </summary>
    /// <param name="holder">Against whom it was sent, 0 for guards; null where an older realm has not written that.</param>
    internal static string? Misses(int? holder, Spot there) => IsLeft(holder, there) ? InVain.Gone : holder is { } seen && seen != there.Ruler ? InVain.Settled : null;

    /// <summary>Whoever held the tile has left it. Its guards are back, who may be many more, and nobody has come for them: else he would leave it before each attack.</summary>
    internal static bool IsLeft(int? holder, Spot there) => holder > 0 && there.Ruler == 0;

    /// <summary>An army is there: it fights, stays, or turns back.</summary>
    internal static void Arrive(Turn turn, int id)
    {
        if (Visitor.Find(turn, id) is { } visitor)
        {
            if (Rallies.Is(visitor.Type) && visitor.Status == MarchStatus.OUTBOUND) Rallies.Arrive(turn, id);
            else Visit(turn, visitor);
            return;
        }
        if (Outgoing.Find(turn, id) is not { } march || (march.Status != MarchStatus.OUTBOUND && !Gathering.IsOn(march))) return;
        if (Campaign.Is(march.Type))
        {
            Campaign.Arrive(turn, march);
            return;
        }
        var target = Land.At(turn, march.To.X, march.To.Y);
        Incoming.Forget(turn, id);
        // Who finds nothing there that he came for turns back.
        var host = Rallies.Is(march.Type) || march.Finds(target) ? HostOf(turn, march.Type, march.Party, target) : null;
        if ((host == null ? new(Vain: Gathering.IsOn(march) ? null : InVain.Gone) : host.Arrive(turn, march.Type, [march.Party], target)) is not { } outcome) return;
        if (outcome.Battle is { } battle) Bury(turn, battle);
        if (outcome.Loot is { } loot) Load(march, loot);
        var won = outcome.Battle?.Won;
        if (march.Troops.Count > 0)
        {
            if (outcome.Stays) Stay(march, outcome.Battle);
            else GoHome(turn, march, won);
        }
        if (won != null) march.TellFight(won.Value);
        if (outcome.Vain is { } why) InVain.Tell(turn, march, why);
    }

    /// <summary>An army of somebody who does not play is there, or at home again.</summary>
    private static void Visit(Turn turn, Visitor army)
    {
        var target = Land.At(turn, army.To.X, army.To.Y);
        Incoming.Forget(turn, army.Id);
        if (army.Status == MarchStatus.RETURNING) army.End(turn);
        else if (!army.Finds(target)) army.GoHome(turn);
        else if (army.Type == MarchType.REINFORCE && Rulers.IsPlayer(target.Ruler) && Guests.HaveRoom(turn, target, army.Party.Troops))
        {
            army.Stay();
            Guests.Welcome(turn, army.Party, target);
        }
        else if (EventOf(turn, army.Type, army.Party, target) is { } host)
        {
            if (host.Arrive(turn, army.Type, [army.Party], target) is not { } outcome) return;
            if (outcome.Battle is { } battle) Bury(turn, battle);
            if (outcome.Stays) Visitor.Find(turn, army.Id)?.End(turn);
            else Visitor.Find(turn, army.Id)?.GoHome(turn);
        }
        else
        {
            var mayPlunder = turn.Player(target.Ruler) != null && !Rulers.IsProtected(turn, target.Ruler) && !Errands.IsFriend(turn, army.Party.Ruler, target.Ruler);
            if (army.Type == MarchType.ATTACK && mayPlunder) Fights.Raid(turn, army, target);
            Visitor.Find(turn, army.Id)?.GoHome(turn);
        }
    }

    /// <summary>What a fight leads to for all who took part. Armies of which nobody is left are over.</summary>
    internal static void Bury(Turn turn, Battle battle)
    {
        foreach (var fighter in battle.Attackers.Concat(battle.Defenders))
            if (Outgoing.Find(turn, fighter.Party.March) is { } army)
            {
                Bury(turn, army, fighter);
                if (army.Troops.Count == 0)
                {
                    Surveys.Stop(army);
                    army.End(turn);
                }
                else if (army.Status == MarchStatus.DEFENDING && battle.Won && IsLost(turn, army.Party.Ruler, army.To)) GoHome(turn, army, false);
                else if (army.Status == MarchStatus.DEFENDING || army.GoesHome || Surveys.IsOn(army)) army.TellLosses();     // searchers turned back when their land was taken
                Count(turn, army.Party, army.Status, army.To);
            }
            else if (Visitor.Find(turn, fighter.Party.March) is { } visitor)
            {
                visitor.Bury(turn, fighter);
                if (visitor.Party.Troops.Count == 0) visitor.End(turn);
                else if (visitor.Status == MarchStatus.DEFENDING && battle.Won && IsLost(turn, visitor.Party.Ruler, visitor.To)) visitor.GoHome(turn);
                Count(turn, visitor.Party, visitor.Status, visitor.To);
            }
            else Garrison.Bury(turn, fighter);
    }

    /// <summary>Whether the place where he was beaten is neither his nor a friend's now. In a plundered city its guards stay.</summary>
    private static bool IsLost(Turn turn, int ruler, (int X, int Y) place) => !Errands.MayGuard(turn, ruler, Land.At(turn, place.X, place.Y));

    /// <summary>The embassy tells how many of the guests are left.</summary>
    private static void Count(Turn turn, Party army, int status, (int X, int Y) to)
    {
        if (status != MarchStatus.DEFENDING) return;
        if (army.Troops.Count == 0) Depart(turn, army.March, to);
        else if (Land.At(turn, to.X, to.Y) is var there && there.Ruler != army.Ruler) Incoming.Welcome(turn, army, there);
    }

    /// <summary>Whoever stayed with somebody else does so no longer.</summary>
    internal static void Depart(Turn turn, int march, (int X, int Y) from)
    {
        Guests.Leave(turn, march, from.X, from.Y);
        Incoming.Forget(turn, march);
    }

    /// <summary>Nobody of the army is left, or it has nowhere to return to.</summary>
    internal static void End(Turn turn, Outgoing army)
    {
        turn.Plan(Event, army.Id, 0);
        Depart(turn, army.Id, army.To);
        army.End(turn);
    }

    /// <summary>Puts the troops of a march that is home back into the ranks, and what they carry into the stores.</summary>
    internal static void ComeHome(Turn turn, Outgoing march)
    {
        var army = new Army(turn.Realm.Tables, march.City);
        foreach (var (kind, count) in march.Troops) army.Return(kind, count);
        foreach (var resource in Goods) march.City.Give(resource, march.Record.Long(NameOf(resource)));
        march.End(turn);
    }

    /// <summary>An army that has waited, and never marched, is at home at once: its heroes need no rest.</summary>
    internal static void StayHome(Turn turn, Outgoing march)
    {
        var heroes = march.Party.Heroes;
        ComeHome(turn, march);
        foreach (var hero in heroes) Heroes.Find(turn.Realm.Tables, march.City.Player, hero)?.Sleep(turn.Now, 0);
    }

    internal static void GoHome(Turn turn, Outgoing march, bool? won = null)
    {
        turn.Plan(Event, march.Id, 0);
        BandRequests.Miss(turn, march);
        var gathered = Gathering.IsOn(march);
        if (gathered)
        {
            Gathering.Collect(turn, march);
            Incoming.ForgetTile(turn, march.City.Player.Id, Terrain.Number(march.To.X, march.To.Y));
        }
        Depart(turn, march.Id, march.To);
        march.TurnBack(turn.Now);
        if (won != null) march.Record.Set(won.Value ? 1 : 0, "winner");
        var news = Tree.Of(("marchStatus", MarchStatus.RETURNING), ("returningTime", march.Arrival),
            ("destinationUnixTime", march.Arrival), ("returnUnixTime", march.Home),
            ("winner", won switch { null => null, true => 1, false => (object)0 }));
        if (won != null && Rallies.Is(march.Type)) march.TellSurvivors(news);       // the socket, which tells of rallies, doesn't say who has fallen
        march.Tell(news);
    }

    internal static void Stay(Outgoing march, Battle? battle)
    {
        march.Record.Set(MarchStatus.DEFENDING, "marchStatus");
        // Who was sped up has set out earlier than the client thinks: its bar would not be full.
        var news = Tree.Of(("marchStatus", MarchStatus.DEFENDING), ("marchUnixTime", march.Record.Long("marchUnixTime")));
        if (battle != null)
        {
            news.Set(1, "conquered");
            foreach (var (kind, fate) in battle.Attackers[0].Troops) news.Set(new[] { fate.Fought, fate.Survived }, "fght", "s1", "u" + Text(kind));
        }
        march.Tell(news);
    }

    /// <summary>The fallen leave their ruler's might and table; some of them lie wounded at home.</summary>
    internal static void Bury(Turn turn, Outgoing march, Fighter losses)
    {
        var (army, beds) = (new Army(turn.Realm.Tables, march.City), march.City.Player.Seed.Make("hospital_data", Outgoing.Key(march.City.Id)));
        foreach (var (kind, fate) in losses.Troops)
        {
            march.Leave(kind, fate.Survived);
            army.Fall(kind, fate.Fought - fate.Survived);
            if (fate.Wounded > 0) beds.Add(fate.Wounded, "unit" + Text(kind));
        }
    }

    internal static readonly int[] Goods = [City.Gold, City.Food, City.Wood, City.Stone, City.Ore, City.Carmot];

    internal static string NameOf(int resource) => resource == City.Gold ? "gold" : "resource" + Text(resource);

    internal static void Load(Outgoing march, Loot loot)
    {
        foreach (var resource in Goods)
            if (loot.Goods[resource] > 0) march.Record.Add(loot.Goods[resource], NameOf(resource));
        march.City.Player.GiveItems(loot.Items);
    }
}

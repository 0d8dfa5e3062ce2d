using System.Globalization;
using Highmarch.Client;
using MarchStatus = Highmarch.Client.Constant.MarchStatus;
using MarchType = Highmarch.Client.Constant.MarchType;

namespace Highmarch.Realm;

/// <summary>The marches of players.</summary>
public static class Marches
{
    internal const string Event = "march", File = "marches";

    /// <summary>Those whose way leads past the place.</summary>
    public static IEnumerable<PBMsgMarchInfo> Near(Turn turn, int x, int y, int reach) => [];

    /// <summary>Who gathers on the tile, as the map tells it: a tile's "occupant".</summary>
    public static HashObject? Gatherer(Turn turn, int x, int y) => null;

    /// <summary>An army leaves for a place that is not on the land. It takes slot, knight, heroes and troops, as any march does.</summary>
    /// <returns>The march's id.</returns>
    public static int Leave(Turn turn, int marchType, Party army, long arrival) => throw new Refusal(Refusal.NotNow, "No army can leave yet.");

    /// <summary>Who is away, or stays somewhere, goes home, less what he lost.</summary>
    public static void Home(Turn turn, int march, Fighter? losses = null)
    {
        if (Outgoing.Find(turn, march) is not { GoesHome: false } army) return;
        if (losses != null) Bury(turn, army, losses);
        GoHome(turn, army);
    }

    /// <summary>An army is there: it fights, stays, or turns back.</summary>
    internal static void Arrive(Turn turn, int id)
    {
        if (Outgoing.Find(turn, id) is not { Status: MarchStatus.OUTBOUND } march) return;
        var target = Land.At(turn, march.To.X, march.To.Y);
        var host = turn.Realm.Endpoints.Hosts.Find(host => host.Takes(march.Type, target));
        if (host == null && Errands.Takes(march.Type, march.City, target))
        {
            Errands.Arrive(turn, march, target);
            return;
        }
        if (host == null && (march.Type != MarchType.ATTACK || !Fights.CanAttack(march.City.Player, target)))
        {
            GoHome(turn, march);
            return;
        }
        var outcome = host?.Arrive(turn, march.Type, [march.Party], target) ?? Fights.Attack(turn, march, target);
        if (outcome.Battle is { } battle)
            foreach (var fighter in battle.Attackers.Concat(battle.Defenders))
                if (Outgoing.Find(turn, fighter.Party.March) is { } army)
                {
                    Bury(turn, army, fighter);
                    if (army.Id != id && army.Troops.Count == 0) army.End();
                }
        if (outcome.Loot is { } loot) Load(march, loot);
        var won = outcome.Battle?.Won;
        if (march.Troops.Count == 0) march.End();
        else if (outcome.Stays) Stay(march, outcome.Battle);
        else GoHome(turn, march, won);
    }

    /// <summary>Its troops are in the ranks again, and what they carry in the stores.</summary>
    internal static void ComeHome(Turn turn, Outgoing march)
    {
        var army = new Army(turn.Realm.Tables, march.City);
        foreach (var (kind, count) in march.Troops) army.Return(kind, count);
        foreach (var resource in Goods) march.City.Give(resource, march.Record.Long(NameOf(resource)));
        march.End();
    }

    internal static void GoHome(Turn turn, Outgoing march, bool? won = null)
    {
        turn.Plan(Event, march.Id, 0);
        march.TurnBack(turn.Now);
        march.Tell(Tree.Of(("marchStatus", MarchStatus.RETURNING), ("returningTime", turn.Now), ("winner", won switch { null => null, true => 1, false => (object)0 })));
    }

    internal static void Stay(Outgoing march, Battle? battle)
    {
        march.Record.Set(MarchStatus.DEFENDING, "marchStatus");
        var news = Tree.Of(("marchStatus", MarchStatus.DEFENDING));
        if (battle != null)
        {
            news.Set(1, "conquered");
            foreach (var (kind, fate) in battle.Attackers[0].Troops) news.Set(new[] { fate.Fought, fate.Survived }, "fght", "s1", "u" + Text(kind));
        }
        march.Tell(news);
    }

    /// <summary>The fallen leave their ruler's might and table; some of them lie wounded at home.</summary>
    private static void Bury(Turn turn, Outgoing march, Fighter losses)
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

    private static void Load(Outgoing march, Loot loot)
    {
        foreach (var resource in Goods)
            if (loot.Goods[resource] > 0) march.Record.Add(loot.Goods[resource], NameOf(resource));
        foreach (var (item, count) in loot.Items) march.City.Player.GiveItem(item, count);
    }

    internal static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}

using Kind = Highmarch.Rules.Constant.EventCenter.GameEventType;

namespace Highmarch.Realm;

/// <summary>
/// A robber baron builds his keep on a bog between the first rulers' cities while his event runs. He answers each army with a part of
/// its own might, so everybody can beat him; the might that falls there counts for the event.
/// </summary>
internal sealed class RobberHost : IHost, IArea
{
    public const string Name = "The robber baron";
    private const string File = "robber", Attacks = "robberAttacks";
    private const int MiddleX = 396, MiddleY = 403, Reach = 12, Chest = Constant.ItemId.TravellersChest, FirstChest = 3;
    private const double Might = 0.6;

    public void Open(Endpoints at)
    {
        at.AddHost(this);
        at.AddBeat(turn => Place(turn));
    }

    private static EventRound Round(Turn turn) => EventCalendar.Of((int)Kind.BossFight, turn.Now);

    /// <summary>Where his keep stands; 0, 0 while there is none. All who look there see it come and go.</summary>
    private static (int X, int Y) Place(Turn turn)
    {
        var (kept, round) = (turn.File(File), Round(turn));
        var now = round.Runs(turn.Now) ? round.Id : 0;
        if (kept.Int("round") != now)
        {
            var (oldX, oldY) = (kept.Int("x"), kept.Int("y"));
            (kept["round"], kept["x"], kept["y"]) = (new(now), new(0), new(0));       // while he looks around he lives nowhere
            if (now > 0 && Land.Free(turn, MiddleX, MiddleY, Reach) is var (x, y)) (kept["x"], kept["y"]) = (new(x), new(y));
            foreach (var place in new[] { (X: oldX, Y: oldY), (X: kept.Int("x"), Y: kept.Int("y")) })
                if (place.X > 0) turn.Map.Changed(place.X, place.Y);
        }
        return (kept.Int("x"), kept.Int("y"));
    }

    /// <summary>What the map and the event's page show of him.</summary>
    public static HashObject? Told(Call call, EventRound round) => round.Kind != (int)Kind.BossFight || Place(call.Turn) is not { X: > 0 } at ? null : Tree.Of(
        ("tiles", Tree.List(new[] { Tree.Of(("x", at.X), ("y", at.Y)) })), ("startTime", round.Start), ("endTime", round.End), ("name", Name),
        ("attackcount", call.Player.Own.Int(Attacks, "round") == round.Id ? call.Player.Own.Int(Attacks, "count") : 0));

    public Spot? At(Turn turn, int x, int y) =>
        Math.Abs(x - MiddleX) <= Reach && Math.Abs(y - MiddleY) <= Reach && Place(turn) == (x, y)
            ? new(x, y, Constant.TileType.BOG, 1, 0, 0, 0, -Round(turn).Id)
            : null;

    /// <summary>Whether a robber lives on the tile. His men catch every scout: how many they are nobody knows before he attacks.</summary>
    public static bool LivesOn(Spot target) => target is { Kind: Constant.TileType.BOG, Mark: < 0 };

    public bool Takes(Turn turn, int marchType, Party army, Spot target) => marchType == Constant.MarchType.ATTACK && LivesOn(target);

    public Outcome? Arrive(Turn turn, int marchType, IReadOnlyList<Party> army, Spot target)
    {
        var (tables, round) = (turn.Realm.Tables, Round(turn));
        var troops = tables.Get<GDS_Troop>();
        var might = army.Sum(party => party.Troops.Sum(troop => troop.Value * WorldBoss.Might(tables, troop.Key)));
        var tier = army.SelectMany(party => party.Troops.Keys).Max(kind => troops.GetItemById(kind)?.TIER ?? 1);
        var robbers = new Party(0, 0, target.X, target.Y, Guards.Muster(troops, (long)(Might * might), tier), 0, []);
        var battle = BattleRules.Fight(troops,
            [.. army.Select(party => Outgoing.Find(turn, party.March) is { } march ? MarchParty.Strong(turn, march, true) : Garrison.Led(turn, party))],
            [new(robbers)]);
        var felled = MarchParty.Felled(tables, battle.Defenders[0]);
        foreach (var (fighter, party) in battle.Attackers.Zip(army))
        {
            if (turn.Player(party.Ruler) is not { } player) continue;
            var before = player.Own.Int(Attacks, "round") == round.Id ? player.Own.Int(Attacks, "count") : 0;
            player.Own[Attacks] = Tree.Of(("round", round.Id), ("count", before + 1));
            var won = battle.Won && before < FirstChest ? new Dictionary<int, long> { [Chest] = 1 } : [];
            player.GiveItems(won);
            if (round.Runs(turn.Now))
                Standing.In(turn, player, round).Points += (long)(felled * (double)party.Troops.Sum(troop => troop.Value) / army.Sum(it => it.Troops.Values.Sum()));
            Reports.Fought(turn, marchType, target, battle with { Attackers = [fighter] }, new(new long[8], won));
            Deeds.Done(turn, player, Deed.FightCamp, level: target.Level);
        }
        return new(battle);
    }
}

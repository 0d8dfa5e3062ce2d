using static Highmarch.Rules.Constant;
using static Highmarch.Rules.Constant.TileType;

namespace Highmarch.Realm;

/// <summary>
/// What those do who don't play, while somebody fights who does: they take tiles and lose them, attack the player and help him. Each
/// step follows from the war's number; one that makes no sense any more is left out.
/// </summary>
internal sealed class WarDeeds(Turn turn, Field field)
{
    private const int Steps = 20, AttackEvery = 12, HelpAt = 3, RallyEvery = 15, GreatEvery = 24, Warning = 90, Courtesy = 600, Near = 12, SharedByAllies = 4;

    private readonly int step = (int)(turn.Now - field.Times.Combat) / Steps;
    private int Of(int limit, int purpose) => Chance.Below(limit, (long)field.Number * 1000 + step, purpose);

    public void Next()
    {
        var side = step % 2 == 0 ? field.One : field.Two;
        if (step > 0 && step % GreatEvery == 0) TakeGreatWonder((step / GreatEvery + field.Number) % 2 == 0 ? field.One : field.Two);
        else if (step % AttackEvery == AttackEvery / 2) Attack();
        else if (step % RallyEvery == 2) Rally();
        else if (step % AttackEvery == HelpAt) Reinforce();
        else TakeTile(side);
        Join();
    }

    private int? Somebody(int side)
    {
        var rulers = field.Fighters(side).Where(ruler => !Rulers.IsPlayer(ruler) && Sent.Goes(field.Number, ruler) && field.Belongs(ruler)).ToList();
        return rulers.Count == 0 ? null : rulers[Of(rulers.Count, 151)];
    }

    private IEnumerable<int> Players() => field.Players.Where(field.Belongs);

    private IEnumerable<int> PlayersOutposts() => Players().Select(field.OutpostOf).Where(tile => tile > 0);

    private static int Distance(int one, int other)
    {
        var ((x, y), (toX, toY)) = (WarLand.Place(one), WarLand.Place(other));
        return Math.Max(Math.Abs(x - toX), Math.Abs(y - toY));
    }

    /// <summary>In the beginning all that is near to a player's outpost is left to him, and the nearest wonder.</summary>
    private bool IsLeft(int tile)
    {
        if (turn.Now - field.Times.Combat >= Courtesy) return false;
        var wonders = WarLand.Specials(field.Number).Where(other => field.Kind(other) == TILE_TYPE_AVA_WONDER).ToList();
        return PlayersOutposts().Any(outpost => Distance(tile, outpost) <= Near || tile == wonders.MinBy(other => Distance(other, outpost)));
    }

    private void TakeTile(int side)
    {
        var held = field.Held(side).Count();
        // Whoever is behind takes more; nobody takes all.
        if (held >= Field.HeldByASide / 2 && held > field.Held(field.Enemy(side)).Count()) return;
        var free = WarLand.Specials(field.Number).Where(tile => field.Kind(tile) != TILE_TYPE_AVA_MERCENERY
            && field.SideOf(field.Holder(tile)) != side
            && field.ProtectedUntil(tile) <= turn.Now
            && !IsHeldByPlayers(tile)
            && !IsWanted(tile)
            && !IsLeft(tile)).ToList();
        if (free.Count > 0 && Somebody(side) is { } ruler) Take(free[Of(free.Count, 152)], ruler);
    }

    /// <summary>What players hold, or help to hold, is never taken without a fight that they see coming.</summary>
    private bool IsHeldByPlayers(int tile) => Players().Any(player => Holds(player, tile));

    /// <summary>A player's army is on its way there, or will be: it shall find somebody to fight.</summary>
    private bool IsWanted(int tile) => field.Armies.Any(march =>
        march.Status is AvaMarchStatus.OUTBOUND or AvaMarchStatus.RALLYING && field.Key(march.Tile) == field.Key(tile) && Players().Any(march.Has));

    private bool Holds(int ruler, int tile) => field.Holder(tile) == ruler || field.On(tile).Any(march => march.Ruler == ruler);

    private void Take(int tile, int ruler)
    {
        foreach (var march in field.On(tile).ToList()) field.TurnBack(march);
        field.Take(tile, ruler);
    }

    private void TakeGreatWonder(int side)
    {
        var tile = WarLand.Number(40, 40);
        if (field.ProtectedUntil(tile) > turn.Now || IsHeldByPlayers(tile) || IsWanted(tile) || field.SideOf(field.Holder(tile)) == side) return;
        if (Somebody(side) is { } ruler) Take(tile, ruler);
    }

    /// <summary>The enemy comes for what a player holds, or for his outpost, if there is anybody to fight.</summary>
    private void Attack()
    {
        foreach (var ruler in Players().ToList())
        {
            if (turn.Player(ruler) is not { } player || Deployed.Troops(player).Values.Sum() == 0) continue;
            if (Somebody(field.Enemy(field.SideOf(ruler))) is not { } enemy) continue;
            var tiles = field.Held(field.SideOf(ruler)).Where(tile => Holds(ruler, tile) && field.ProtectedUntil(tile) <= turn.Now + Warning).ToList();
            var target = tiles.Count > 0 ? tiles[Of(tiles.Count, 153)] : field.AtOutpost(player).Values.Sum() > 0 ? field.OutpostOf(ruler) : 0;
            if (target == 0 || field.ProtectedUntil(target) > turn.Now + Warning) continue;
            Begin(enemy, AvaMarchType.ATTACK, target, 0.25, Warning + Of(60, 154));
        }
    }

    /// <summary>An ally comes to hold a tile that a player has taken.</summary>
    private void Reinforce()
    {
        foreach (var ruler in Players().ToList())
        {
            var (side, helped) = (field.SideOf(ruler),
                field.Armies.Where(march => march.Type == AvaMarchType.REINFORCE && !Rulers.IsPlayer(march.Ruler)).Select(march => march.Tile).ToHashSet());
            var tile = field.Held(side).FirstOrDefault(tile => field.Holder(tile) == ruler && !helped.Contains(tile));
            if (tile > 0 && Somebody(side) is { } ally) field.LogHelp(Begin(ally, AvaMarchType.REINFORCE, tile, 0.15, Warning), ruler, tile);
        }
    }

    private WarMarch Begin(int ruler, int type, int tile, double part, long way)
    {
        var march = field.Send(WarMarch.New(field.FreeNumber(ruler), type, field.OutpostOf(ruler), tile,
            field.Muster(part, (long)field.Number * 1000 + step), 0, [], turn.Now, way));
        field.TellAttack(march);
        return march;
    }

    /// <summary>An ally of a player calls a rally that he can join.</summary>
    private void Rally()
    {
        foreach (var side in Players().Select(field.SideOf).Distinct().ToList())
        {
            if (Somebody(side) is not { } ruler) continue;
            var targets = field
                .Held(field.Enemy(side))
                .Concat(WarLand.Specials(field.Number).Where(tile => field.Holder(tile) == 0 && field.Kind(tile) == TILE_TYPE_AVA_WONDER))
                .Where(tile => field.ProtectedUntil(tile) <= turn.Now && !IsWanted(tile))
                .ToList();
            if (targets.Count == 0) continue;
            var record = WarMarch.New(field.FreeNumber(ruler), AvaMarchType.RALLYATTACK, field.OutpostOf(ruler),
                targets[Of(targets.Count, 155)], field.Muster(0.3, (long)field.Number * 1000 + step), 0, [], turn.Now, Warning);
            Wait(record, turn.Now + 240);
            var march = field.Send(record);
            field.LogRally(march);
            field.TellMarches(side);
            Share(side, march);
        }
    }

    /// <summary>Allies show the tiles that they rally against; the oldest leave the list.</summary>
    private void Share(int side, WarMarch march)
    {
        var shared = field.Shared(side);
        if (shared.Exists(entry => entry.Tile == march.Tile)) return;
        var old = shared.Where(entry => !Rulers.IsPlayer(entry.By)).Skip(SharedByAllies - 1).ToList();
        field.Share(side, shared.Except(old).Prepend((march.Tile, march.Ruler)));
    }

    public static void Wait(HashObject record, long leaves)
    {
        record.Set(AvaMarchStatus.RALLYING, "status");
        record.Set(leaves, "leaves");
        record.Set(leaves + record.Long("way"), "eta");
    }

    /// <summary>Two allies join each rally that a player calls.</summary>
    private void Join()
    {
        var rallies = field.Armies.Where(march => march is { Type: AvaMarchType.RALLYATTACK, Status: AvaMarchStatus.RALLYING });
        foreach (var rally in rallies.Where(rally => Rulers.IsPlayer(rally.Ruler)).ToList())
        {
            if (rally.Members.Count(member => !Rulers.IsPlayer(member.Ruler)) >= 2
                || rally.Leaves - turn.Now < Steps
                || Somebody(field.SideOf(rally.Ruler)) is not { } ruler
                || rally.Members.Any(member => member.Ruler == ruler)) continue;
            var member = new WarMarch(WarMarch.New(field.FreeNumber(ruler), AvaMarchType.RALLYREINFORCE,
                field.OutpostOf(ruler), rally.From, field.Muster(0.15, ruler), 0, [], turn.Now, 0));
            rally.Join(member);
            field.LogHelp(member, rally.Ruler, rally.Tile);
            field.TellMarches(field.SideOf(rally.Ruler));
        }
    }
}

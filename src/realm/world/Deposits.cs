using System.Globalization;

namespace Highmarch.Realm;

/// <summary>Goods that can be gathered on a tile.</summary>
/// <param name="Type">1 food, 2 wood, 3 stone, 4 ore, 7 carmot, 10 gold.</param>
/// <param name="Left">What lies there now.</param>
internal readonly record struct Deposit(int X, int Y, int Type, int Level, long Left);

/// <summary>Where goods lie open. Each lasts some hours; when it is over or used up, the block's other tile has one.</summary>
internal static class Deposits
{
    public const int Carmot = 7, Gold = 10, HighestLevel = 5;
    private const long Lasts = 8 * Hour;
    private const int CarmotLand = 8;
    private static readonly int[] Common = [1, 2, 3, 4, Gold];

    /// <summary>How much one army gathers in a second, without anything that helps it.</summary>
    public static double Speed(int type) => type == Carmot ? 0.139 : 5.556;

    public static Deposit? At(Turn turn, int x, int y) => Of(turn, Block.At(x, y)) is { } deposit && deposit.X == x && deposit.Y == y ? deposit : null;

    /// <summary>The tile as players know it: where goods lie, these have the level, and not the land below.</summary>
    public static Spot Seen(Turn turn, Spot spot) => At(turn, spot.X, spot.Y) is { } goods ? spot with { Level = goods.Level } : spot;

    /// <summary>The block's deposit now; null when it has none, when it is used up, or when somebody has taken the tile.</summary>
    public static Deposit? Of(Turn turn, Block block)
    {
        if (block.Deposits.First < 0) return null;
        var (round, taken) = Now(turn, block);
        var (x, y) = block.Place(Tile(block, round));
        if (Holdings.Of(turn, Terrain.Number(x, y)) is { Ruler: > 0 } || Holdings.City(turn, Terrain.Number(x, y)) > 0) return null;
        var type = IsCarmot(block) ? Carmot : Common[Chance.Below(Common.Length, block.Id + round * 100_000, 42)];
        var level = Math.Clamp(Terrain.Level(x, y) / 2 + Chance.Below(2, block.Id + round * 100_000, 43), 1, HighestLevel);
        var left = Full(type, level) - taken.Amount - Travellers.Gathered(turn, block, Tile(block, round), taken.Since, turn.Now, Speed(type));
        return left > 0 ? new(x, y, type, level, left) : null;
    }

    /// <summary>Whether the block's goods are carmot, which lies only far out.</summary>
    public static bool IsCarmot(Block block) => Terrain.Level(block.Left + 3, block.Top + 3) >= CarmotLand && Chance.Below(3, block.Id, 41) == 0;

    /// <summary>Where goods lie at that second if no player takes any.</summary>
    public static int NaturalTile(Block block, long now) => Tile(block, (now + Phase(block.Id)) / Lasts);

    /// <summary>The tile on which the block has no deposit now.</summary>
    public static (int X, int Y)? Empty(Turn turn, Block block) => block.Deposits.First < 0 ? null : block.Place(Tile(block, Now(turn, block).Round + 1));

    /// <summary>A player's army has taken so much. When nothing is left, the other tile has goods at once.</summary>
    public static void Take(Turn turn, Deposit deposit, long amount)
    {
        var block = Block.At(deposit.X, deposit.Y);
        var (round, taken) = Now(turn, block);
        var rounds = turn.File("land").Make("deposits");
        foreach (var (id, old) in rounds.Children())
            if (old.Long("a0") < (turn.Now + Phase(int.Parse(id, CultureInfo.InvariantCulture))) / Lasts) rounds.Remove(id);
        var isEmpty = amount >= deposit.Left;
        long[] kept = isEmpty ? [Natural(turn, block), round + 1, turn.Now, 0] : [Natural(turn, block), round, taken.Since, taken.Amount + amount];
        rounds.Set(kept, Key(block));
    }

    private static long Full(int type, int level) => (type == Carmot ? 250 : 10_000) * (2L + level);

    private static int Tile(Block block, long round) => (round & 1) == 0 ? block.Deposits.First : block.Deposits.Second;

    /// <summary>The number of the deposit that lies there, since when, and what players have taken of it.</summary>
    private static (long Round, (long Since, long Amount) Taken) Now(Turn turn, Block block)
    {
        var natural = Natural(turn, block);
        return turn.File("land").At("deposits", Key(block)) is { } known && known.Long("a0") == natural
            ? (known.Long("a1"), (known.Long("a2"), known.Long("a3")))
            : (natural, (natural * Lasts - Phase(block.Id), 0));
    }

    private static long Natural(Turn turn, Block block) => (turn.Now + Phase(block.Id)) / Lasts;

    private static long Phase(int block) => Chance.Below((int)Lasts, block, 40);

    private static string Key(Block block) => block.Id.ToString(CultureInfo.InvariantCulture);
}

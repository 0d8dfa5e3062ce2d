using TileType = Highmarch.Rules.Constant.TileType;

namespace Highmarch.Realm;

/// <summary>Whoever takes a ruler's city looks for pieces that his museum would like, and finds one at most. A strongbox keeps them safe.</summary>
internal sealed class Thieves : IArea
{
    /// <summary>The things that keep them safe. Clients know the first one only.</summary>
    private static readonly int[] strongboxes = [924, 3102];
    private const int Piece = Constant.ItemId.ClayTablet, Pieces = 12, OneOf = 4, Reasons = 3;

    public void Open(Endpoints at) => at.AddSeed((_, seed) => seed.Set(string.Join(',', strongboxes), "serverSetting", "items2Defend"));

    /// <summary>Whether the item is a strongbox, and the player has one: it is never used up.</summary>
    internal static bool HasStrongbox(Player player, int item) => strongboxes.Contains(item) && strongboxes.Any(box => player.Items(box) > 0);

    /// <summary>What thieves could take from the player: the pieces that he has, with their numbers.</summary>
    public static Dictionary<int, long> Finds(Player player) =>
        Enumerable.Range(Piece, Pieces).Where(piece => player.Items(piece) > 0).ToDictionary(piece => piece, piece => player.Items(piece));

    public static Loot Search(Turn turn, Spot target, Loot loot)
    {
        if (target is not { Kind: TileType.CITY, Ruler: > 0 }) return loot;
        var draw = turn.Now + target.Ruler;
        if (turn.Player(target.Ruler) is not { } victim)
            return Chance.Below(OneOf, draw, 110) == 0 ? Take(Piece + Chance.Below(Pieces, draw, 111)) : loot;
        var owned = Finds(victim).Keys.ToList();
        if (owned.Count == 0) return loot;
        if (strongboxes.Any(box => victim.Items(box) > 0)) return loot with { TheftFailed = 1 + Chance.Below(Reasons, draw, 112) };
        var stolen = owned[Chance.Below(owned.Count, draw, 113)];
        victim.SpendItem(stolen, 1);
        return Take(stolen);

        Loot Take(int piece) => loot with { Items = new Dictionary<int, long> { [piece] = 1 } };
    }
}

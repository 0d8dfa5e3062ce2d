namespace Highmarch.Realm;

/// <summary>What a camp's tents hold besides its stores: always a chest, and by chance arms for knights, relics, or fuel for a flame.</summary>
internal static class Spoils
{
    private const int Raiders = 4, Warlord = 8, OneOf = 4;
    private const int Relics = 12, Ember = 6042, Embers = 2;

    public static IReadOnlyDictionary<int, long> OfCamp(Player player, int level)
    {
        var (draw, rank) = (player.Id * 1_000_000_000L + player.Own.Add(1, "draws"), level < Raiders ? 0 : level < Warlord ? 1 : 2);
        var found = new Dictionary<int, long> { [10010 + rank] = 1 };
        if (Chance.Below(OneOf, draw, 1) == 0) found[64001 + rank] = 1;
        if (Chance.Below(OneOf, draw, 2) == 0) found[Constant.ItemId.FirstRelic + Chance.Below(Relics, draw, 3)] = 1;
        if (rank == 2 && Chance.Below(OneOf, draw, 4) == 0) found[Ember + Chance.Below(Embers, draw, 5)] = 1;
        return found;
    }
}

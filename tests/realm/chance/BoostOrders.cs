using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Boosts of all kinds begin, last longer, and take each other's place.</summary>
internal static class BoostOrders
{
    private static readonly int[] fights = [261, 262, 263, 264, 265, 271, 272, 273, 274, 275, 281, 291, 301, 311], gathering = [144, 145, 146, 147, 148, 149],
        sizes = [410, 411, 412], healing = [3301, 3302], others = [3401, 3402, 3500, 3501, 3502, 3511, 3512, 3600];

    /// <summary>What the ruler has in his bag for these orders.</summary>
    public static IEnumerable<int> Items => [.. fights, .. gathering, .. sizes, .. healing, .. others];

    [Order("boostCombat.php")]
    private static bool Fight(ChanceGame game) => Use(game, fights);

    [Order("boostCollectRoziri.php")]
    private static bool Gather(ChanceGame game) => Use(game, gathering);

    [Order("boostMarchSize.php")]
    private static bool March(ChanceGame game) => Use(game, sizes);

    [Order("boostTroopHeal.php")]
    private static bool Heal(ChanceGame game) => Use(game, healing);

    [Order("useItem.php")]
    private static bool Luck(ChanceGame game) => Use(game, others);

    private static bool Use(ChanceGame game, int[] kinds)
    {
        if (game.One(kinds.Where(item => MyItems.Instance.GetItemCount(item) > 0)) is not (> 0 and var item)) return false;
        MyItems.Instance.Use(item, false);
        return true;
    }

    /// <summary>One that has ended is none: the client forgets it when a page asks, the realm when the next one begins.</summary>
    [Both]
    private static (string, string) Boosts(RuledGame game)
    {
        var (mine, theirs) = (Told(GameMain.Instance.getSeed()["bonus"], "", game.Now), Told(game.Ruler.Seed["bonus"], "", game.Now));
        return (string.Join(' ', mine.Except(theirs)), string.Join(' ', theirs.Except(mine)));
    }

    private static List<string> Told(HashObject? node, string place, long now) => node is not { HasChildren: true }
        ? node.Long() == 0 || node.Long() is > 1_000_000_000 and var end && end <= now ? [] : [string.Create(CultureInfo.InvariantCulture, $"{place}={node.Long()}")]
        : [.. node.SelectMany(child => Told(child.Value, place + "." + child.Key, now))];
}

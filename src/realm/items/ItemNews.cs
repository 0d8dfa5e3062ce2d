using System.Globalization;

namespace Highmarch.Realm;

/// <summary>Items that came or went without the client's own counting: news tell the difference, once.</summary>
internal sealed class ItemNews : IArea
{
    private const string Untold = "items", JustTold = "itemsTold";

    public void Open(Endpoints at)
    {
        at.AddSeed((call, _) =>
        {
            call.Player.Own.Remove(Untold);
            call.Player.Own.Remove(JustTold);
        });
        at.AddRefresh((call, reply) =>
        {
            var own = call.Player.Own;
            own.Remove(JustTold);
            if (own[Untold] is not { } items) return;
            own.Remove(Untold);
            reply["updateInventory"] = own[JustTold] = items;
        });
    }

    /// <summary>Gives what an army has won: no client counts it by itself.</summary>
    public static void Bring(Player player, IReadOnlyDictionary<int, long> items)
    {
        foreach (var (item, count) in items)
        {
            player.GiveItem(item, count);
            Add(player, item, count);
        }
    }

    public static void Add(Player player, int item, long difference)
    {
        if (difference == 0) return;
        player.Own.Add(difference, Untold, item.ToString(CultureInfo.InvariantCulture));
        player.Counted[item] = player.Counted.GetValueOrDefault(item) - difference;
    }

    /// <summary>The counts without what the next news will tell: whoever takes them over would count that twice.</summary>
    public static HashObject Told(Player player)
    {
        var untold = player.Own[Untold];
        return Tree.Of([.. player.Seed.Children("items").Select(item => (item.Key, (object?)(item.Value.Long() - (untold?.Long(item.Key[1..]) ?? 0))))]);
    }

    /// <summary>The last news did not arrive: what it told is told again.</summary>
    public static void Forget(Player player)
    {
        foreach (var (item, difference) in player.Own.Children(JustTold)) player.Own.Add(difference.Long(), Untold, item);
        player.Own.Remove(JustTold);
    }
}

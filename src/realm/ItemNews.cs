/*
 * Gathers item differences for each player under Untold until a refresh puts them into its reply.
 * That refresh moves them to Told, where they stay until the next one drops them or Forget adds
 * them back to Untold.
 */
using System.Globalization;

namespace Highmarch.Realm;

/// <summary>Items that came or went without the client's own counting: news tell the difference, once.</summary>
internal sealed class ItemNews : IArea
{
    private const string Untold = "items", Told = "itemsTold";

    public void Open(Endpoints at)
    {
        at.AddSeed((call, _) =>
        {
            // A new seed drops both nodes, so differences from before it are not told again after
            // it.
            call.Player.Own.Remove(Untold);
            call.Player.Own.Remove(Told);
        });
        at.AddRefresh((call, reply) =>
        {
            var own = call.Player.Own;
            own.Remove(Told);
            if (own[Untold] is not { } items) return;
            own.Remove(Untold);
            reply["updateInventory"] = own[Told] = items;
        });
    }

    public static void Add(Player player, int item, long difference)
    {
        if (difference != 0) player.Own.Add(difference, Untold, item.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>The last news did not arrive.</summary>
    public static void Forget(Player player)
    {
        foreach (var (item, difference) in player.Own.Children(Told)) player.Own.Add(difference.Long(), Untold, item);
        player.Own.Remove(Told);
    }
}

using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>A grown ruler finds his alliance in the second layer, before a boss who is nearly beaten. A prize of the last time waits for him.</summary>
internal static class DungeonDemo
{
    private const int Helpers = 6, Strength = 4000, Rest = 900;

    public static void Begin(Turn turn, Player player)
    {
        if (Bands.Of(turn, player.Id).Band is not (> 0 and var band)) return;
        var dungeon = Dungeon.Of(turn, band);
        if (dungeon.Visitors.HasChildren) return;
        var mights = DungeonPlan.Mights(turn.Realm.Tables);
        var members = Bands.Members(turn, band).Where(member => !Rulers.IsPlayer(member)).Take(Helpers).ToList();
        dungeon.Advance(DungeonPlan.InLayer, Strength, Parts(mights.Take(DungeonPlan.InLayer).Sum()), Parts(mights.Take(DungeonPlan.InLayer * 2).Sum()));
        turn.Plan(DungeonMembers.Event, band, turn.Now + Rest);     // they leave him to the ruler

        HashObject Parts(long harm)
        {
            var parts = new HashObject();
            var all = members.Append(player.Id).ToList();
            for (var i = 0; i < all.Count; i++)
            {
                parts.Set(harm * (i + 1) / (all.Count * (all.Count + 1) / 2), Dungeon.Text(all[i]), "harm");
                parts.Set(4 + 3 * i, Dungeon.Text(all[i]), "boost");
            }
            return parts;
        }
    }
}

namespace Highmarch.Realm;

/// <summary>A grown ruler finds his alliance in the second layer, before a boss who is nearly beaten. A prize of the last time waits for him.</summary>
internal static class DungeonDemo
{
    private const int Helpers = 6, Strength = 4000, Rest = 900;

    /// <summary>What members have written on the walls, by the boss before whom it stands.</summary>
    private static readonly (int Place, string Text)[] words =
    [
        (0, "Sssh. It took us an hour to wake it."), (2, "Bring bread. It likes bread."), (4, "The crown is glued on. I tried."),
        (DungeonPlan.InLayer, "It stops singing when riders come. One good blow is enough now!"), (DungeonPlan.InLayer + 1, "Mind the ice, and be quick: it does not stay."),
    ];

    public static void Begin(Turn turn, Player player)
    {
        if (Bands.Of(turn, player.Id).Band is not (> 0 and var band)) return;
        var dungeon = Dungeon.Of(turn, band);
        if (dungeon.Visitors.HasChildren) return;
        var mights = DungeonPlan.Mights(turn.Realm.Tables);
        var members = Bands.Members(turn, band).Where(member => !Rulers.IsPlayer(member)).Take(Helpers).ToList();
        dungeon.Advance(DungeonPlan.InLayer, Strength, Parts(mights.Take(DungeonPlan.InLayer).Sum()), Parts(mights.Take(DungeonPlan.InLayer * 2).Sum()));
        DungeonPrizes.Pay(turn, player.Id, dungeon.Round.Before);
        DungeonPrizes.Expect(turn, player.Id, dungeon.Round);
        foreach (var (i, (place, text)) in words.Index())
            if (i < members.Count)
                dungeon.Write(members[i], DungeonPlan.Levels(turn.Realm.Tables)[place], place / DungeonPlan.InLayer + 1, text, Rulers.Find(turn, members[i])?.Portrait ?? "");
        turn.Plan(DungeonMembers.Event, band, turn.Now + Rest);     // they leave him to the ruler

        HashObject Parts(long harm)
        {
            var parts = new HashObject();
            var all = members.Append(player.Id).ToList();
            for (var i = 0; i < all.Count; i++)
            {
                parts.Set(harm * (i + 1) / (all.Count * (all.Count + 1) / 2), Text(all[i]), "harm");
                parts.Set(4 + 3 * i, Text(all[i]), "boost");
            }
            return parts;
        }
    }
}

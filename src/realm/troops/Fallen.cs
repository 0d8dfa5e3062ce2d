using System.Globalization;

namespace Highmarch.Realm;

/// <summary>Troops that fell where half of them find the way home when all is over. Their ruler keeps them, so they come back to him in another world, too.</summary>
internal sealed record Fallen(string Kept)
{
    private const string Home = "round", Back = "back";
    public static readonly Fallen OfDungeon = new("dungeonLost"), OfTournament = new("tournamentLost");

    /// <summary>Notes those of an army who don't lie wounded at home. They can come back from that second on.</summary>
    public void Note(Player player, Fighter army, long home)
    {
        if (player.Own.Int(Kept, Back) == 1) player.Own.Remove(Kept);
        foreach (var (kind, fate) in army.Troops)
            if (fate.Fought - fate.Survived - fate.Wounded is > 0 and var lost) player.Own.Add(lost, Kept, Text(army.Party.City), Text(kind));
        player.Own.Set(home, Kept, Home);
    }

    /// <summary>From when on they can come back; null when nobody is away.</summary>
    public long? HomeOf(Player player) => player.Own.Int(Kept, Back) == 0 && Of(player).Any() ? Since(player) : null;

    /// <summary>The second from which on they could come back whom <see cref="Of"/> tells.</summary>
    public long Since(Player player) => player.Own.Long(Kept, Home);

    /// <summary>Who fell, also when half of them are back.</summary>
    public IEnumerable<(int City, int Kind, long Count)> Of(Player player) =>
        from city in player.Own.Children(Kept)
        from troop in city.Value.Children()
        select (Number(city.Key), Number(troop.Key), troop.Value.Long());

    /// <summary>Half of them are in the ranks again.</summary>
    public PBMsgWorldMapReturnTroop GiveBack(Turn turn, Player player)
    {
        var told = Tell(player, 2);
        if (HomeOf(player) != null) player.Own.Set(1, Kept, Back);
        foreach (var city in told.cityInfo)
            foreach (var troop in city.troop) new Army(turn.Realm.Tables, player.City(city.cityId)).Add(troop.unitId, troop.num);
        return told;
    }

    /// <param name="share">2 tells of every second one.</param>
    public PBMsgWorldMapReturnTroop Tell(Player player, int share)
    {
        var told = new PBMsgWorldMapReturnTroop();
        if (HomeOf(player) == null) return told;
        foreach (var troops in Of(player).Where(troop => troop.Count >= share).GroupBy(troop => troop.City))
        {
            var city = new PBMsgWorldMapReturnTroop.city { cityId = troops.Key };
            city.troop.AddRange(troops.Select(troop => new PBMsgWorldMapReturnTroop.unit { unitId = troop.Kind, num = (int)(troop.Count / share) }));
            told.cityInfo.Add(city);
        }
        return told;
    }

    /// <summary>The city is gone, and so are its troops who would have come back.</summary>
    public void Forget(Player player, int city) => player.Own[Kept]?.Remove(Text(city));

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}

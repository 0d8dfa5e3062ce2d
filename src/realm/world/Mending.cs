namespace Highmarch.Realm;

/// <summary>What older realms have left behind when something ended, and what damaged files have torn apart, is put right after each start, before anybody is told of it.</summary>
internal sealed class Mending : IArea
{
    private sealed class Look
    {
        public bool IsDone;
    }

    public void Open(Endpoints at) => at.AddSignUp((call, _) =>
    {
        var look = call.Realm.Of<Look>();
        if (look.IsDone) return;
        Holdings.ForgetGhosts(call.Turn);
        foreach (var player in call.Realm.Players.All.ToList())
        {
            SettleAgain(call.Turn, player);
            ChangeHorns(call.Turn, player);
            Campaign.SendHeroes(call.Turn, player);
        }
        KeepFallen(call.Turn);
        Charters.MoveTexts(call.Turn);
        Bands.ForgetStances(call.Turn);
        foreach (var band in Bands.Changed(call.Turn).ToList()) Offices.Succeed(call.Turn, band);
        call.Turn.Tell(_ => look.IsDone = true);      // not before all this is kept
    });

    /// <summary>Older realms kept whoever fell in a tournament with its round. Now they stand with their ruler.</summary>
    private static void KeepFallen(Turn turn)
    {
        foreach (var (id, round) in turn.File("tournament").Children())
            foreach (var (ruler, record) in round.Children("rulers"))
            {
                if (record["fallen"] is not { } fallen || record.Contains("returned") || turn.Player(Progress.Number(ruler)) is not { } player) continue;
                player.Own["tournamentLost"] = Tree.Copy(fallen);
                player.Own.Set(EventCalendar.ById(EventCalendar.Tournament, Progress.Number(id)).RewardEnd, "tournamentLost", "round");
                record.Remove("fallen");
            }
    }

    /// <summary>Prizes of the war once held horns that no page offers. They become those that do the same.</summary>
    private static void ChangeHorns(Turn turn, Player player)
    {
        foreach (var horn in WarItems.Horns.Keys)
            if (player.Items(horn + WarItems.Twins) is > 0 and var count && turn.Player(player.Id) is { } owner)
            {
                owner.SpendItem(horn + WarItems.Twins, count);
                owner.GiveItem(horn, count);
            }
    }

    /// <summary>
    /// A city that the land does not know, for a damaged file has given way to an older one, stands on the map again. Where somebody else has settled
    /// since, another place is found for it.
    /// </summary>
    private static void SettleAgain(Turn turn, Player player)
    {
        foreach (var (_, city) in player.Seed.Children("cities"))
        {
            var (id, x, y) = (city.Int("a0"), city.Int("a2"), city.Int("a3"));
            var there = Holdings.City(turn, Terrain.Number(x, y));
            if (there == id) continue;
            _ = turn.Player(player.Id);     // he changes with this turn
            if (there > 0 || !Terrain.Has(x, y))
            {
                (x, y) = Clearings.Free(turn);
                (city["a2"], city["a3"], city["a4"]) = (new(x), new(y), new(Terrain.Province(x, y)));
                Incoming.ForgetCity(player, id);
            }
            Land.Settle(turn, x, y, id);
        }
    }
}

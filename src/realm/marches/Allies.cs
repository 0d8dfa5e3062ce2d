namespace Highmarch.Realm;

/// <summary>What a player's alliance does for him: each hour, while he plays, a member calls a rally against a camp that one alone can't take; once one sends him troops.</summary>
internal sealed class Allies : IArea
{
    private const string Event = "allies", Helped = "helpedByAllies";
    private const int First = 300, Waits = 1200, Reach = 14, Helpers = 2, Far = 40, PartOfAnArmy = 3;

    public void Open(Endpoints at)
    {
        at.AddSeed((call, _) => call.Turn.Plan(Event, call.Player.Id, call.Now + First));
        at.AddEvent(Event, (turn, id) =>
        {
            if (turn.Player((int)id) is not { } player || turn.Now - player.LastSeen > Hour) return;       // his next start begins it anew
            turn.Plan(Event, id, turn.Now + Hour);
            if (Bands.Of(turn, player.Id).Band is > 0 and var band) Act(turn, player, band);
        });
    }

    private static void Act(Turn turn, Player player, int band)
    {
        var city = new City(player, player.Cities.First());
        var (x, y) = (city.Entry.Int("a2"), city.Entry.Int("a3"));
        var friends = Bands.Members(turn, band).Where(member => !Rulers.IsPlayer(member)).Select(member => Rulers.Find(turn, member)).OfType<Ruler>()
            .Where(friend => friend.Places.Count > 0 && Distance(friend.Places[0].X, friend.Places[0].Y, x, y) <= Far)
            .OrderBy(friend => Distance(friend.Places[0].X, friend.Places[0].Y, x, y))
            .ToList();
        if (friends.Count == 0) return;
        if (player.Own.Int(Helped) == 0)
        {
            player.Own.Set(1, Helped);
            var helper = friends[0];
            Visitor.Send(turn, helper, Constant.MarchType.REINFORCE, x, y,
                Neighbours.Troops(turn, helper).Where(troop => troop.Value >= PartOfAnArmy).ToDictionary(troop => troop.Key, troop => troop.Value / PartOfAnArmy));
        }
        if (Rally.Of(turn, band).Any(rally => !Rulers.IsPlayer(rally.Starter))) return;
        var starter = friends[Chance.Below(Math.Min(friends.Count, 6), player.Id + turn.Now, 120)];
        var home = starter.Places[0];
        // The camp whose guards come nearest to the starter's whole might: he alone would lose there, with some help he can win.
        var camp = Land.Around(home.X, home.Y, Reach)
            .Select(place => Land.At(turn, place.X, place.Y))
            .Where(spot => spot is { Kind: Constant.TileType.CITY, Ruler: 0 })
            .OrderBy(spot => Math.Abs(Land.Guards(spot.Kind, spot.Level) - starter.Might))
            .Cast<Spot?>()
            .FirstOrDefault();
        if (camp is not { } target || Rallies.Call(turn, starter, target, Waits) is not { } rally) return;
        foreach (var friend in friends.Where(friend => friend.Id != starter.Id).Take(Helpers)) Rallies.Join(turn, friend, rally);
        rally.Tell(turn);
    }

    private static double Distance(int x, int y, int toX, int toY) => Math.Sqrt((double)(x - toX) * (x - toX) + (y - toY) * (double)(y - toY));
}

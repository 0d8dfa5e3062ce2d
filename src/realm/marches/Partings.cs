using MarchStatus = Highmarch.Rules.Constant.MarchStatus;
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm;

/// <summary>What becomes of armies when a friendship, a city or somebody's hold on a tile ends.</summary>
internal sealed class Partings : IArea
{
    public void Open(Endpoints at)
    {
        at.AddEnd(Ending.Membership, (turn, ruler, band) => SendHome(turn, Bands.Players(turn, band).Append(ruler).Concat(OnTiles(turn))));
        at.AddEnd(Ending.Friendship, (turn, _, _) => SendHome(turn, OnTiles(turn)));
        at.AddEnd(Ending.City, Leave);
        at.AddEnd(Ending.Tile, (turn, tile, ruler) =>
        {
            Incoming.ForgetTile(turn, ruler, tile);
            if (turn.Player(ruler) is not { } player) return;
            // Who searches the land stops when it is given up. All others who stood there leave it by themselves.
            foreach (var army in Outgoing.All(player).ToList())
                if (Surveys.IsOn(army) && Terrain.Number(army.To.X, army.To.Y) == tile) Marches.GoHome(turn, army);
        });
        at.AddSignUp((call, reply) =>       // what older realms have left behind
        {
            var turn = call.Turn;
            var player = turn.Player(reply.Int("tvuid"))!;
            Incoming.ForgetPast(turn, player);
            SendHome(turn, Hosted(turn, player).Append(player.Id));
            foreach (var army in Outgoing.All(player).ToList())
                if (army.Status == MarchStatus.DEFENDING && !Gathering.Is(army.Type) && Terrain.Has(army.To.X, army.To.Y) && Land.At(turn, army.To.X, army.To.Y).Ruler == 0)
                    Marches.GoHome(turn, army);
        });
    }

    private static IEnumerable<int> Hosted(Turn turn, Player player) =>
        player.Cities.Select(city => new City(player, city).Entry).SelectMany(city => GuestsOn(turn, city.Int("a2"), city.Int("a3")));

    /// <summary>Who stands guard on others' tiles of the tournament: there those of a friendly alliance are welcome, too.</summary>
    private static IEnumerable<int> OnTiles(Turn turn) => Tournament.Of(turn).Fought.SelectMany(hold => GuestsOn(turn, hold.Arena.X, hold.Arena.Y));

    private static IEnumerable<int> GuestsOn(Turn turn, int x, int y) => Guests.On(turn, x, y).Select(march => march / Outgoing.SlotsOfACity / Outgoing.CitiesOfARuler);

    /// <summary>Armies of these rulers that stay with somebody who is no friend, or bring him something, turn back, and so do all who don't play. Both sides are told.</summary>
    private static void SendHome(Turn turn, IEnumerable<int> rulers)
    {
        var parted = new Dictionary<(int Guest, int Host), string>();
        foreach (var player in rulers.Distinct().Select(turn.Player).OfType<Player>().ToList())
            foreach (var army in Outgoing.All(player).ToList())
                if (IsVisit(army.Type, army.Status) && Stranger(turn, player.Id, army.To, army.Finds) is > 0 and var host)
                {
                    // Whoever has arrived has used what went along.
                    var items = army.Status == MarchStatus.OUTBOUND ? InVain.GiveBack(army) : "";
                    Marches.GoHome(turn, army);
                    if (items.Length > 0 || !parted.ContainsKey((player.Id, host))) parted[(player.Id, host)] = items;
                }
        foreach (var army in Visitor.All(turn).ToList())
            if (army.Type == MarchType.REINFORCE && IsVisit(army.Type, army.Status) && Stranger(turn, army.Party.Ruler, army.To, army.Finds) is > 0 and var host)
            {
                army.GoHome(turn);
                parted.TryAdd((army.Party.Ruler, host), "");
            }
        foreach (var guests in parted.GroupBy(visit => visit.Key.Host, visit => (visit.Key.Guest, visit.Value)))
            Tell(turn, guests.Key, guests, "You and {0} are allies no more. Your troops who were with him, or on their way to him, turn back.",
                "The troops of {0} who were with you, or on their way to you, turn back: you are allies no more.");
    }

    /// <summary>Each guest reads why his troops are gone, and what else there is to tell him; the host reads it once.
    /// {0} stands for the names of the others.</summary>
    public static void Tell(Turn turn, int host, IEnumerable<(int Guest, string More)> guests, string toGuest, string toHost)
    {
        var names = new List<string>();
        foreach (var (guest, more) in guests)
        {
            Mail.Send(turn, 0, guest, "Your troops come home", toGuest.Replace("{0}", Name(turn, host), StringComparison.Ordinal) + more);
            if (Measure.Parting(turn, guest, host)) names.Add(Name(turn, guest));
        }
        if (names.Count > 0) Mail.Send(turn, 0, host, "Guests have left you", toHost.Replace("{0}", string.Join(", ", names), StringComparison.Ordinal));
    }

    private static string Name(Turn turn, int ruler) => Rulers.Find(turn, ruler)?.Name ?? "another ruler";

    private static bool IsVisit(int type, int status) =>
        status == MarchStatus.DEFENDING ? !Gathering.Is(type) : status == MarchStatus.OUTBOUND && type is MarchType.REINFORCE or MarchType.TRANSPORT;

    /// <summary>The ruler who holds the place and is no friend any more; 0 for none. Who only settled where a friend was never was one.</summary>
    private static int Stranger(Turn turn, int ruler, (int X, int Y) to, Func<Spot, bool> finds) =>
        Terrain.Has(to.X, to.Y) && Land.At(turn, to.X, to.Y) is { Ruler: > 0 and var host } there && finds(there) && !Errands.MayGuard(turn, ruler, there) ? host : 0;

    /// <summary>A ruler has left a city: its own armies are lost with it. All others who stood there, or on its land, go home.</summary>
    private static void Leave(Turn turn, int id, int _)
    {
        var player = turn.Player(id / Outgoing.CitiesOfARuler)!;
        var city = new City(player, id);
        // All whom he leads in a war are one army: it gathers anew at his outpost, without those from here.
        if (Outgoing.All(city).Any(army => army.Type == Deployed.Type) && Bands.Of(turn, player.Id).Band is > 0 and var band) War.Leave(turn, player.Id, band);
        foreach (var army in Outgoing.All(city).ToList())
        {
            foreach (var (kind, count) in army.Troops) new Army(turn.Realm.Tables, city).Fall(kind, count);
            Surveys.Stop(army);
            Marches.End(turn, army);
            if (Rallies.Is(army.Type)) Rallies.Lose(turn, army.Record.Int("rallyId"), player.Id);
        }
        var (x, y) = (city.Entry.Int("a2"), city.Entry.Int("a3"));
        Clear(turn, player, x, y);
        Incoming.ForgetAll(player, id);
        foreach (var (_, tile) in player.Seed.Children("wilderness", city.Key)) WildRealm.GiveUp(turn, player, tile.Int("xCoord"), tile.Int("yCoord"));
    }

    /// <summary>The city that stood there is gone: its guards go home, the ruler's own and those of his friends.</summary>
    public static void Clear(Turn turn, Player player, int x, int y)
    {
        foreach (var army in Outgoing.All(player).ToList())
            if (army.StaysAt(x, y)) Marches.GoHome(turn, army);
        Guests.SendHome(turn, x, y, player.Id);
    }
}

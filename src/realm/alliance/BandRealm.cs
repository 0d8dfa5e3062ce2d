using System.Globalization;

namespace Highmarch.Realm;

/// <summary>What a ruler's client knows of his alliance. Without one it is told nothing: it takes what is there for membership.</summary>
internal sealed class BandRealm : IArea
{
    private const int Pending = 3;

    public void Open(Endpoints at)
    {
        at.AddSeed((call, seed) => seed["allianceDiplomacies"] = Diplomacies(call));
        at.AddNews("allianceDiplomacies", Diplomacies);
        at.AddEnd(Ending.Membership, (turn, ruler, _) =>
        {
            if (turn.Player(ruler) is not { } player) return;
            foreach (var dropped in (string[])["player", "players", "allianceDiplomacies", "allianceEmblems", "allianceLevel", "alliancePoints"])
                News.Forget(player, dropped);       // the client does so by itself, and must hear when he comes back to the same one
        });
        at.AddSeed((call, seed) => seed["players"] = Own(call));
        at.AddNews("players", Own);
        at.AddSeed((call, seed) => seed["allianceEmblems"] = Emblem(call));
        at.AddNews("allianceEmblems", Emblem);
        at.AddSeed((call, seed) => seed["allianceLevel"] = new(Level(call)));
        at.AddNews("allianceLevel", call => Level(call));
        at.AddNews("alliancePoints", Points);
        at.AddSeed((call, seed) =>
        {
            seed.Set(Offices.CouldOverthrow(call) ? 1 : 0, "impeachNotice");
            // The rules of overthrowing a leader tell these, in days and minutes.
            seed.Set(Offices.Away / Day, "chancellorInactiveTime");
            seed.Set(Offices.TimeToAnswer / 60, "deadLine");
        });
    }

    private static int Level(Call call) => Bands.Of(call.Turn, call.Player.Id).Band is > 0 and var band
        ? Treasury.Level(call.Turn, band, Bands.Members(call.Turn, band).Count)
        : 0;

    private static HashObject? Points(Call call)
    {
        var band = Bands.Of(call.Turn, call.Player.Id).Band;
        if (band == 0) return null;
        var (earned, left) = Treasury.Points(call.Turn, band, Bands.Members(call.Turn, band).Count);
        return Tree.Of(("cap", earned), ("eap", left));
    }

    /// <summary>The ruler's own entry is always whole: without an alliance in it his client leaves the one that he has.</summary>
    private static HashObject Own(Call call)
    {
        var (band, post) = Bands.Of(call.Turn, call.Player.Id);
        var own = Tree.Of(("n", call.Player.Name), ("a", band), ("officerType", post), ("mvp", Offices.IsBest(call.Turn, band, call.Player.Id) ? 1 : 0));
        // Who answers applicants learns that somebody has come, also when another has gone meanwhile.
        if (band > 0 && BandRights.Has(call.Turn, call.Player.Id, BandRight.Accept))
            own.Set(string.Join(',', Recruits.Applicants(call.Turn, band).Select(ruler => ruler.Id)), "applicants");
        var players = Tree.Of(("u" + call.Player.Id.ToString(CultureInfo.InvariantCulture), own));
        Incoming.AddNames(call.Turn, call.Player, players);
        return players;
    }

    private static HashObject? Emblem(Call call) => Bands.Emblem(call.Turn, Bands.Of(call.Turn, call.Player.Id).Band);

    internal static HashObject? Diplomacies(Call call)
    {
        var band = Bands.Of(call.Turn, call.Player.Id).Band;
        return band == 0 ? null : Tree.Of(
            ("allianceId", band), ("allianceName", Charters.Name(call.Turn, band)), ("friendly", List(call.Turn, Bands.With(call.Turn, band, Bands.Friendly), Bands.Friendly)),
            ("hostile", List(call.Turn, Bands.With(call.Turn, band, Bands.Hostile), Bands.Hostile)),
            ("friendlyToThem", List(call.Turn, Friendships.OfferedBy(call.Turn, band), Pending)),
            ("friendlyToYou", List(call.Turn, Friendships.OfferedTo(call.Turn, band), Pending)));
    }

    private static IEnumerable<HashObject> List(Turn turn, IEnumerable<int> bands, int stance) =>
        from other in bands.Select(id => Bands.Find(turn, id)).OfType<Band>()
        let leader = Rulers.Find(turn, other.Leader)?.Name ?? ""
        select Tree.Of(
            ("allianceId", other.Id), ("allianceName", other.Name), ("relation", stance),
            ("membersCount", Bands.Members(turn, other.Id).Count), ("rank", Bands.Rank(turn, other.Id)),
            ("might", other.Might), ("founderUserName", leader), ("host", leader));
}

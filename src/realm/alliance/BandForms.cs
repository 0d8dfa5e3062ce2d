/*
 * Builds the pieces that answers about alliances and rulers have in common, without changing any
 * state. Common gathers what is told of every alliance, and Entry takes that tree and adds what a
 * list needs. Member and Ruler both describe a ruler: the first for the pages of his own alliance,
 * the second for any reader, whose rights decide one of its fields. Terms and texts that an
 * alliance has not set itself are drawn from its number.
 */
using System.Globalization;

namespace Highmarch.Realm;

/// <summary>What an alliance tells of itself: the parts that several answers share.</summary>
internal static class BandForms
{
    private static readonly string[] mottos =
    [
        "We share bread and walls.", "Strength by patience.", "Who stands alone falls alone.", "All for the harvest, all for the wall.",
        "We answer every call for help.", "Old friends, new swords.", "Quiet neighbours, loud enemies.", "The land is wide enough for us.",
    ];

    /// <summary>What an alliance asks of those who want to join.</summary>
    public sealed record Terms(bool Open, int Level, long Might)
    {
        /// <summary>Whether a ruler fulfils the alliance's conditions for asking to join.</summary>
        public bool Suits(Ruler ruler) => Open || (ruler.Level >= Level && ruler.Might >= Might);
    }

    /// <summary>What an alliance asks of newcomers. Unless players have set it, half of them take everybody in, and of the others half ask for something.</summary>
    public static Terms Asks(Turn turn, int band) =>
        Charters.Of(turn, band) is { } kept && kept.Contains("open") ? new(kept.Int("open") == 1, kept.Int("level"), kept.Long("might"))
        : Chance.Below(2, band, 91) == 0 ? new(true, 1, 0)
        : Chance.Below(2, band, 92) == 0 ? new(false, 1, 0)
        : new(false, 1 + Chance.Below(12, band, 93), 500L * Chance.Below(20, band, 94));

    /// <summary>What every answer about an alliance tells.</summary>
    public static HashObject Common(Turn turn, Band band)
    {
        var (leader, asks) = (Rulers.Find(turn, band.Leader)?.Name ?? "", Asks(turn, band.Id));
        // The leader's name goes out under two keys, and the one set of terms fills the three
        // fields on joining. Clients look for these exact keys, so their spelling must stay.
        return Tree.Of(
            ("allianceId", band.Id), ("description", Description(turn, band.Id)),
            ("welcomemessage", Welcome(turn, band.Id)), ("might", band.Might), ("ranking", Bands.Rank(turn, band.Id)),
            ("leagueLevel", band.League), ("leagueRank", Bands.LeagueRank(turn, band.Id)),
            ("leaderName", leader), ("leaderId", band.Leader), ("founderGenderAndName", leader),
            ("languageId", Charters.Language(turn, band.Id)),
            ("recrutingmode", asks.Open ? 1 : 0), ("levelLimit", asks.Level), ("mightLimit", asks.Might), ("emblem", Bands.Emblem(turn, band.Id)));
    }

    /// <summary>
    /// Only a null from the charter leads to a motto. The draw is bounded by the array's length, so
    /// mottos can be added without a change here.
    /// </summary>
    public static string Description(Turn turn, int band) => Charters.Written(turn, band, Charters.Description) ?? mottos[Chance.Below(mottos.Length, band, 95)];

    /// <summary>What new members read first.</summary>
    public static string Welcome(Turn turn, int band) =>
        Charters.Written(turn, band, Charters.Welcome) ?? "Welcome! Ask for help with whatever you build, and give what you can spare: who gives rises.";

    /// <summary>An alliance as an entry of a list of alliances.</summary>
    public static HashObject Entry(Turn turn, Band band)
    {
        // Common builds a new tree at each call, so Entry may go on filling it. The leader's name
        // is read back from it, which spares a second search and keeps all the name fields alike.
        var entry = Common(turn, band);
        var leader = entry.Text("leaderName");
        foreach (var (name, value) in (ReadOnlySpan<(string, object)>)
        [
            ("name", band.Name), ("membersCount", Bands.Members(turn, band.Id).Count), ("level", band.Level),
            ("host", leader), ("hostUserId", band.Leader), ("hostGenderAndName", leader),
            ("founderName", leader), ("founderUserId", band.Leader)
        ])
            entry.Set(value, name);
        return entry;
    }

    /// <summary>
    /// The days in a position count from joining or from Holdings.Began, whichever is later, so an
    /// unknown date of joining (0) doesn't yield decades. Unlike its name, lastLoginTS holds the
    /// seconds since the ruler was last seen, and never less than 0.
    /// </summary>
    public static HashObject Member(Turn turn, Ruler ruler) => Tree.Of(
        ("userId", ruler.Id), ("name", ruler.Name), ("genderAndName", ruler.Name), ("fbuid", ruler.Id),
        ("positionType", Bands.Of(turn, ruler.Id).Post), ("cities", ruler.Places.Count),
        ("might", ruler.Might), ("prestige", ruler.Might), ("title", ruler.Level), ("ranking", ""),
        ("dateJoined", Bands.Since(turn, ruler.Id) is > 0 and var since ? Date(since) : ""),
        ("daysInPosition", (turn.Now - Math.Max(Bands.Since(turn, ruler.Id), Holdings.Began(turn))) / Day),
        ("avatarurl", ruler.Portrait), ("provinceIds", Provinces(ruler)),
        ("lastLogin", Date(Offices.Seen(turn, ruler))), ("lastLoginTS", Math.Max(0, turn.Now - Offices.Seen(turn, ruler))),
        ("mvp", Offices.IsBest(turn, ruler.Band, ruler.Id)));

    /// <summary>What everybody may know of a ruler.</summary>
    /// <param name="reader">Who wants to know it.</param>
    public static HashObject Ruler(Turn turn, Ruler ruler, int reader)
    {
        var (band, post) = Bands.Of(turn, ruler.Id);
        // The population is 100 for each castle level: castles of 5 and 7 make 1,200. Impeaching
        // is offered only if the leader may fall, the reader belongs to the same alliance and he
        // has the right to it. Here lastLogin is the bare number of seconds as text, where Member
        // sends a formatted date.
        return Tree.Of(
            ("userId", ruler.Id), ("name", ruler.Name), ("genderAndName", ruler.Name), ("fbuid", ruler.Id),
            ("might", ruler.Might), ("title", ruler.Level),
            ("portraitname", ruler.Portrait), ("avatarFrameImg", ruler.Frame),
            ("badge", turn.Realm.Players.Find(ruler.Id)?.Seed.Text("badge") ?? ""),
            ("allianceId", band), ("allianceName", Bands.Name(turn, band)), ("allianceEmblem", Bands.Emblem(turn, band)),
            ("officerType", post), ("positionType", post), ("ranking", ""),
            ("provinceIds", Provinces(ruler)), ("cities", ruler.Places.Count), ("population", ruler.Places.Sum(place => 100 * place.Castle)),
            ("coords", ruler.Places.Select(place => Tree.Of(("x", place.X), ("y", place.Y)))),
            ("mvp", Offices.IsBest(turn, band, ruler.Id)),
            ("lastLogin", Offices.Seen(turn, ruler).ToString(CultureInfo.InvariantCulture)),
            ("canBeImpeached", Offices.MayFall(turn, ruler) && Bands.Of(turn, reader).Band == band && BandRights.Has(turn, reader, BandRight.Impeach)),
            ("impeachTime", post == Bands.Leader ? Offices.FallsAt(turn, band) : 0));
    }

    /// <summary>
    /// Each province is named once, in the order of the ruler's places: cities in 4, 4 and 7 give
    /// "4,7".
    /// </summary>
    private static string Provinces(Ruler ruler) =>
        string.Join(',', ruler.Places.Select(place => Terrain.Province(place.X, place.Y)).Distinct());

    /// <summary>
    /// Takes Unix seconds and writes them in UTC with English month names, whatever the server's
    /// culture: 90,000 becomes "Jan 2, 01:00".
    /// </summary>
    private static string Date(long time) => DateTimeOffset.FromUnixTimeSeconds(time).ToString("MMM d, HH:mm", CultureInfo.InvariantCulture);
}

/*
 * Answers what clients ask about a season and lists the seasons for the event center. Shown
 * decides which rounds can be asked for; the handler in Open looks the wanted one up there, gets
 * the ruler's Standing in it, and hands that to Classes and Ranking, which only put it into the
 * form of a reply. Nothing is kept here: points and rivals belong to Standing, and the table of
 * classes is fixed.
 */
namespace Highmarch.Realm;

/// <summary>The season of the event center: a day long the points of all its events count together, and ranks have classes.</summary>
internal sealed class TrophyRealm : IArea
{
    /// <summary>
    /// LastRank closes the lowest class, which has no next one to end it.
    /// </summary>
    private const int Page = 20, Kind = (int)Constant.EventCenter.GameEventType.SeasonEvent, LastRank = 100_000;

    /// <summary>The classes from the best down, each with its best rank.</summary>
    private static readonly (string Name, string About, int First)[] classes =
    [
        ("Champion", "There is only one.", 1),
        ("Gem", "The two who chase the champion.", 2),
        ("Platinum", "Few get as far.", 4),
        ("Gold", "The best of the land.", 7),
        ("Silver", "Known beyond the next hill.", 11),
        ("Bronze", "Respected by their neighbours.", 17),
        ("Ore", "Hard, and still to be refined.", 25),
        ("Stone", "A good ground to build on.", 35),
        ("Wood", "Where everybody begins.", 47),
    ];

    public void Open(Endpoints at) => at.Add("getSeasonInfo.php", call =>
    {
        var id = call.Form.Int("seasonId");
        var round = Shown(call.Now).FirstOrDefault(round => round.Id == id);
        // FirstOrDefault gives a round with Id 0 when none matches, so an order for season 0 is
        // refused like one for a season that is over.
        if (round.Id == 0) throw new Refusal(Refusal.Over, $"There is no season {id} now.");
        // Asking is enough to take part: the first call picks his rivals and notes his castle.
        var standing = Standing.In(call.Turn, call.Player, round);
        // Here minRank is the worst rank of a class and maxRank the best. Only "class" hides
        // LastRank behind a dash; "detail" sends it as a number.
        return call.Form.Word("type") switch
        {
            "detail" => Tree.Of(
                ("seasonId", Text(id)),
                ("classification", Classes((name, _, first, last, _) => Tree.Of(("classname", name), ("minRank", last), ("maxRank", first)), standing)),
                ("ranking", Ranking(standing, 1))),
            "ranking" => Ranking(standing, call.Form.Int("page")),
            "class" => Tree.Of(("classification", Classes(
                (name, about, _, last, least) => Tree.Of(("name", name), ("minRank", last < LastRank ? Text(last) : "-"), ("minTrophy", least), ("description", about)),
                standing))),
            _ => throw new Refusal(Refusal.BadRequest, "The heralds don't know this order."),
        };
    });

    /// <summary>The present one, and the last as long as its results are shown.</summary>
    public static IEnumerable<EventRound> Shown(long now)
    {
        // At RewardEnd itself the last season is gone already. Until then it comes before the
        // present one.
        if (EventCalendar.Last(Kind, now) is var last && now < last.RewardEnd) yield return last;
        yield return EventCalendar.Of(Kind, now);
    }

    /// <summary>
    /// Built from the calendar alone, without a Standing, so looking at the list signs nobody up.
    /// </summary>
    public static IEnumerable<HashObject> List(Call call) => Shown(call.Now).Select(round => Tree.Of(
        ("seasonId", Text(round.Id)), ("eventType", Kind), ("name", "Season of the day"),
        ("startTime", round.Start), ("endTime", round.End), ("rewardEndTime", round.RewardEnd),
        ("prize", "0"), ("status", "2"), ("viewDetail", "1"),
        ("desc1", "The points of all events count here together. How far do you get in a day?"),
        ("desc2",
            "Whatever you do brings trophies: training, building, fighting, gathering, conquering, and gems that you spend.\n\nNine classes tell how well you stand among your rivals.")));

    private static IEnumerable<HashObject> Classes(Func<string, string, int, int, long, HashObject> tell, Standing standing) => classes.Select((it, i) =>
    {
        // A class ends one rank before the next begins: Gem has 2 to 3, Platinum 4 to 6. Its least
        // points are those of whoever holds its last rank, or 0 when the ranking is shorter: with
        // 40 in it, Ore (25 to 34) tells the points of the 34th, and Stone (35 to 46) tells 0.
        var last = i + 1 < classes.Length ? classes[i + 1].First - 1 : LastRank;
        return tell(it.Name, it.About, it.First, last, last <= standing.Ranking.Count ? standing.Ranking[last - 1].Points : 0);
    });

    private static HashObject Ranking(Standing standing, int page)
    {
        var places = standing.Ranking;
        // Rounded up: 61 places make 4 pages. An empty ranking still has one page, for Clamp
        // throws when its upper bound is below the lower.
        var pages = Math.Max(1, (places.Count + Page - 1) / Page);
        page = Math.Clamp(page, 1, pages);
        var world = standing.Turn.Realm.Number;
        // Ranks run on over the pages, so the second begins with 21. His own score comes with
        // every page, with rank 0 while he has no points.
        return Tree.Of(
            ("page", page), ("total", pages), ("lastUpdateTime", standing.Turn.Now),
            ("rank", places.Skip((page - 1) * Page).Take(Page).Select((place, i) => Tree.Of(
                ("rank", (page - 1) * Page + i + 1), ("name", CenterRealm.NameOf(standing.Turn, place.Ruler)),
                ("score", place.Points), ("world", world)))),
            ("myScore", Tree.Of(("rank", standing.Rank), ("name", standing.Player.Name), ("score", standing.Points), ("world", world))));
    }
}

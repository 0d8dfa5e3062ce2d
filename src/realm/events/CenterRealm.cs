/*
 * Answers the requests of the event center and turns the rulers' deeds into points. Open binds it
 * all: the requests, the seed and the news, the deeds, and the payment when an event is over. The
 * class keeps no state of its own; what a ruler has reached is read and changed through a
 * Standing, made from the turn, the player and a round of EventCalendar. Count adds points to it,
 * Entry, Detail and Ranking tell it, and Claim gives its prizes on request. Unclaimed gathers what
 * is left and then forgets the standing, so it must come last.
 */
using Kind = Highmarch.Rules.Constant.EventCenter.GameEventType;

namespace Highmarch.Realm;

/// <summary>The event center: it counts what rulers do while an event runs, tells who leads, and pays. What nobody has claimed is sent.</summary>
internal sealed class CenterRealm : IArea
{
    private const int Page = 20;
    /// <summary>Marches against monsters that belong to no land: the tournament counts what is fought for.</summary>
    private static readonly int[] Hunts = [Constant.MarchType.PVE, Constant.MarchType.ALLIANCEBOSS, Constant.MarchType.EMAIL_WORLDBOSS, Constant.MarchType.MistExpedition];

    public void Open(Endpoints at)
    {
        // The arms are tried from above. Requests for the world boss must be caught by the guarded
        // arms, because Asked only knows the rounds of EventCalendar.Center and refuses other ids.
        at.Add("eventcenter.php", call => call.Form.Word("type") switch
        {
            "list" => Tree.Of(
                ("events", Standing.In(call.Turn, call.Player, Rounds(call.Now)).Select(Entry).Append(WorldBossBoard.Entry(call))),
                ("seasons", TrophyRealm.List(call))),
            "detail" when WorldBossBoard.IsAsked(call) => Tree.Of(("event", WorldBossBoard.Page(call))),
            "ranking" when WorldBossBoard.IsAsked(call) => Tree.Of(("ranking", WorldBossBoard.Ranking(call, call.Form.Int("page")))),
            "detail" => Tree.Of(("event", Detail(Asked(call)))),
            "ranking" => Tree.Of(("ranking", Ranking(Asked(call), call.Form.Int("page")))),
            "claim" => Claim(call, Asked(call)),
            _ => throw new Refusal(Refusal.BadRequest, "The heralds don't know this order."),
        });
        at.AddDeed((turn, player, deed, what, level, count) => Count(turn, player, deed, what, level, count));
        at.AddSeed((call, seed) => seed["geEvent"] = News(call));
        at.AddNews("geEvent", News);
        // An entry holds only the round and its time; the Standing is made when the entry is
        // handled, in the turn of that moment.
        at.AddQueue(
            player => Standing.Of(player).Select(round => (Round: round, Due: Standing.DueOf(player, round))), entry => entry.Due,
            (turn, player, entry) => Pay(Standing.In(turn, player, entry.Round)), early: false);
        // ToList fixes the rounds before the first Unclaimed runs: that one forgets standings,
        // which must not happen while the player's rounds are still being walked through.
        at.AddOwed((turn, player) => [.. Standing.In(turn, player, Standing.Of(player).ToList()).SelectMany(Unclaimed)]);
        at.AddStart("events", (turn, player) =>
        {
            // A running round starts with 900 points and an ended one with 2500, so the demo shows
            // both states; a round still to come gets 0.
            foreach (var round in Rounds(turn.Now))
                Standing.In(turn, player, round).Points = round.Runs(turn.Now) ? 900 : turn.Now >= round.End ? 2500 : 0;
        }, demo: true);
    }

    private static IEnumerable<EventRound> Rounds(long now) => EventCalendar.Center.Select(kind => EventCalendar.Of(kind, now));

    /// <summary>
    /// A ruler with nothing kept under the round's id is told "0" directly, without a Standing
    /// being made for him.
    /// </summary>
    private static HashObject News(Call call) => Tree.Of(
        ("events", Rounds(call.Now)
            .Select(round => Tree.Of(
                ("eventId", Text(round.Id)),
                ("prize", call.Player.Own.At("events", Text(round.Id)) == null ? "0" : Standing.In(call.Turn, call.Player, round).Prize),
                ("bossInfo", RobberHost.Told(call, round))))
            .Append(WorldBossBoard.Place(call))),
        ("seasons", TrophyRealm.Shown(call.Now).Select(round => Tree.Of(("seasonId", Text(round.Id))))));

    /// <summary>The event that a request names, if it is one of these days.</summary>
    private static Standing Asked(Call call)
    {
        var id = call.Form.Int("eventId");
        // When no round matches, this is the default round with Id 0, which the next line takes
        // for "not found". So 0 can't be the id of a real round.
        var round = Rounds(call.Now).FirstOrDefault(round => round.Id == id);
        return round.Id != 0 ? Standing.In(call.Turn, call.Player, round) : throw new Refusal(Refusal.Over, $"There is no event {id} now.");
    }

    private static HashObject Entry(Standing standing)
    {
        var (round, about) = (standing.Round, standing.Event);
        var entry = Tree.Of(
            ("eventId", Text(round.Id)), ("eventType", round.Kind), ("rewardType", about.Pays),
            ("name", about.Name), ("image", about.Picture), ("priority", round.Kind),
            ("startTime", round.Start), ("endTime", round.End), ("rewardEndTime", round.RewardEnd),
            ("prize", standing.Prize), ("status", standing.IsReckoned ? "2" : "1"), ("viewDetail", "1"),
            ("scoreName", about.ScoreName), ("desc1", about.About), ("desc2", about.Rules));
        // The tournament's best prize depends on the ruler's group. The 2 repeats the count of
        // trunks in the first of CenterEvent's bands, which InGroup keeps when it changes the
        // item, so both must be changed together. Events without ranks tell no best prize.
        if (about.Kind == Kind.Tournament) entry["groupedTournament"] = Tree.Of(("topReward", CenterEvent.Groups[standing.Group].Top), ("topRewardQty", 2));
        else if (about.Ranks.Length > 0) entry["topReward"] = new(about.Ranks[0].Reward);
        return entry;
    }

    private static HashObject Detail(Standing standing)
    {
        var about = standing.Event;
        var detail = Tree.Of(("eventId", Text(standing.Round.Id)), ("ranking", Ranking(standing, 1)));
        switch (about.Kind)
        {
            case Kind.SpendNGet:
                // Points are a long, so the sum is capped to fit an int. The order of the gifts
                // matters: a gift's place in this list is the milestoneIndex that Claim expects
                // back.
                detail["spendAndGet"] = Tree.Of(
                    ("repeatable", standing.IsRepeatable), ("gemsSpent", Math.Min(standing.Points, int.MaxValue)),
                    ("milestones", CenterEvent.Gifts.Select((gift, i) => Tree.Of(
                        ("gemsCount", gift.Gems),
                        ("rewards", new[] { Tree.Of(("rewardItemId", gift.Item), ("claimableItemNum", standing.Claimable(i))) })))));
                break;
            case Kind.UpgradeBuilding:
                // The steps grow with the castle: at castle level 10 they are 400, 1500 and 4000
                // points. Milestones keeps the points in From and leaves To at 0.
                detail["scoreRewards"] = Tree.List(CenterEvent.Milestones(standing.Castle).Select(stone => Tree.Of(("score", stone.From), ("scoreReward", stone.Reward))));
                break;
            case Kind.Tournament: detail["groupedTournament"] = Groups(standing); break;
            default: detail["rewardConfig"] = Tree.List(about.Ranks.Select(band => Tree.Of(("fromRank", band.From), ("toRank", band.To), ("reward", band.Reward)))); break;
        }
        return detail;
    }

    private static HashObject Groups(Standing standing)
    {
        var groups = CenterEvent.Groups.Select((group, i) =>
        {
            var told = Tree.Of(
                ("title", group.Title), ("minLevel", group.Least), ("topReward", group.Top),
                ("rewards", standing.Event.InGroup(i).Select(band => Tree.Of(
                    ("from", band.From), ("to", band.To),
                    ("list", PrizeText.Read(band.Reward).Select(prize => Tree.Of(("id", prize.Item), ("qty", prize.Count))))))));
            // A group ends one level below the next one's least: Squires 1 to 9, Knights 10 to 19,
            // Barons 20 to 29. The last group has no upper end, so the key is left out.
            if (i + 1 < CenterEvent.Groups.Length) told["maxLevel"] = new(CenterEvent.Groups[i + 1].Least - 1);
            return told;
        });
        return Tree.Of(("groups", groups), ("playerGroup", standing.Group));
    }

    private static HashObject Ranking(Standing standing, int page)
    {
        var isRanked = standing.Event.Ranks.Length > 0;
        var places = isRanked ? standing.Ranking : [];
        // Rounded up: 41 places make 3 pages. No places would make 0 pages, and Math.Clamp throws
        // when its upper bound is below the lower one, hence at least 1.
        var pages = Math.Max(1, (places.Count + Page - 1) / Page);
        page = Math.Clamp(page, 1, pages);
        var rows = places.Skip((page - 1) * Page).Take(Page).Select((place, i) =>
        {
            // The index counts within the page, so the pages before it are added: the first row of
            // page 2 has rank 21.
            var (rank, row) = ((page - 1) * Page + i + 1, Row(standing.Turn, place.Ruler, (page - 1) * Page + i + 1, place.Points));
            // Bands include both their ends. A rank behind the last band finds none, and its row
            // gets an empty list.
            row["reward"] = Tree.List(Array.Find(standing.Bands, band => rank >= band.From && rank <= band.To) is { } band
                ? PrizeText.Read(band.Reward).Select(prize => Tree.Of(("id", prize.Item), ("num", prize.Count)))
                : []);
            return row;
        });
        return Tree.Of(
            ("page", page), ("total", pages), ("ranks", rows), ("lastUpdateTime", standing.Turn.Now),
            ("myScore", Tree.Of(("rank", isRanked ? standing.Rank : 0), ("name", standing.Player.Name), ("score", standing.Points))));
    }

    /// <summary>A place in a ranking, with the ruler's alliance and its emblem.</summary>
    internal static HashObject Row(Turn turn, int ruler, int rank, long points)
    {
        var band = Bands.Of(turn, ruler).Band;
        return Tree.Of(
            ("rank", rank), ("name", NameOf(turn, ruler)), ("score", points),
            ("allianceName", band > 0 ? Charters.Name(turn, band) : null), ("emblem", Bands.Emblem(turn, band)));
    }

    /// <summary>
    /// Ids of players are looked up, and one that isn't found gives an empty name. For the others
    /// the distance from FirstOther, together with the realm's number, makes the name, so it
    /// needn't be stored.
    /// </summary>
    internal static string NameOf(Turn turn, int ruler) =>
        Rulers.IsPlayer(ruler) ? turn.Realm.Players.Find(ruler)?.Name ?? "" : Names.OfRuler(ruler - Rulers.FirstOther, turn.Realm.Number);

    /// <summary>
    /// With a milestoneIndex one gift of the spending event is claimed; without it, the whole prize
    /// of any other event.
    /// </summary>
    private static HashObject Claim(Call call, Standing standing)
    {
        var id = Text(standing.Round.Id);
        if (call.Form.Has("milestoneIndex"))
        {
            var gift = call.Form.Int("milestoneIndex");
            // The bounds are checked before Claimable and Gifts are asked for that index, since it
            // comes from the client.
            if (standing.Event.Kind != Kind.SpendNGet || gift < 0 || gift >= CenterEvent.Gifts.Length || standing.Claimable(gift) < 1)
                throw new Refusal(Refusal.NotNow, "This gift is not reached, or was claimed.");
            var (item, count) = (CenterEvent.Gifts[gift].Item, standing.Take(gift));
            call.Player.GiveItem(item, count);
            return Tree.Of(("eventId", id), ("prize", standing.Prize), ("reward", new[] { Tree.Of(("itemId", item), ("quantity", count)) }));
        }
        if (standing.Event.Kind == Kind.SpendNGet || standing.Prize != Constant.EventCenter.PrizeStatus.PRIZE)
            throw new Refusal(Refusal.Over, "There is no prize to claim.");
        var (byRank, byScore) = standing.Won;
        // The mark makes Unclaimed return nothing for this round, so the same prizes aren't sent
        // by mail later. The reply reads Prize after it and tells the new state.
        standing.IsClaimed = true;
        foreach (var (item, count) in byRank.Concat(byScore)) call.Player.GiveItem(item, count);
        return Tree.Of(("eventId", id), ("prize", standing.Prize), ("reward", Tree.Of(("rankReward", Told(byRank)), ("scoreReward", Told(byScore)))));

        static IEnumerable<HashObject> Told(List<(int Item, long Count)> won) => won.Select(prize => Tree.Of(("itemId", prize.Item), ("quantity", prize.Count)));
    }

    private static void Count(Turn turn, Player player, Deed deed, int what, int level, long count)
    {
        // A tile of level 5 brings 200 points, a building raised to level 10 brings 150. Gathering
        // divides whole numbers: 119 units bring 5 points, and the rest is not carried over.
        // Troops missing from the table count nothing, and marches in Hunts fall through to the
        // default, which is 0 points.
        var (kind, points) = deed switch
        {
            Deed.Train => (Kind.TrainTroop, count * (turn.Realm.Tables.Get<GDS_Troop>().GetItemById(what)?.MIGHT ?? 0)),
            Deed.Land => (Kind.ExpandKingdom, 40L * level),
            Deed.Build => (Kind.UpgradeBuilding, 15L * level),
            Deed.Felled when !Hunts.Contains(what) => (Kind.Tournament, count),
            Deed.Gems => (Kind.SpendNGet, count),
            Deed.Gather => (Kind.RoziriEvent, count / 20),
            _ => default,
        };
        if (points < 1) return;
        var (round, season) = (EventCalendar.Of((int)kind, turn.Now), EventCalendar.Of((int)Kind.SeasonEvent, turn.Now));
        // The season gets the points of each deed that counts, even when the event of that kind
        // isn't running; the event itself only gets them while it runs.
        foreach (var standing in Standing.In(turn, player, round.Runs(turn.Now) ? [round, season] : [season])) standing.Points += points;
    }

    /// <summary>Time is up: what he has not claimed comes by mail.</summary>
    private static void Pay(Standing standing)
    {
        // As long as the standing waits it must stay untouched: Unclaimed would forget it.
        if (standing.Waits()) return;
        // Unclaimed also runs when nothing was won: then no letter is sent, but the standing is
        // ended all the same.
        if (Unclaimed(standing) is { Count: > 0 } won)
            Ledger.Send(standing.Turn, standing.Player.Id, standing.Event.Name, "The event is over, and your prize still lay with the heralds. Here it is.", won);
    }

    /// <summary>Ends his part in the event. Returns what he has won and not claimed.</summary>
    private static List<(int Item, long Count)> Unclaimed(Standing standing)
    {
        // The prizes must be worked out before Forget. They are reckoned inside Places.AtEnd, for
        // the end of the round. Season rounds and claimed ones give nothing here, yet are
        // forgotten too.
        var (byRank, byScore) = standing.Round.Kind == (int)Kind.SeasonEvent || standing.IsClaimed ? ([], []) : Places.AtEnd(standing.Turn, standing.Round, () => standing.Won);
        standing.Forget();
        return [.. byRank, .. byScore];
    }
}

/*
 * Ranks all who have hurt the beast, neighbours included, and pays the players for it.
 * WorldBossHost calls Struck after each blow of a player's army: it gives the prizes of the attack
 * at once, notes the ruler's castle level and plans the end of the hunt. At that time End sends
 * letters for rank and score. The scores themselves are not stored but summed from the blows of
 * WorldBoss.Last, while the noted castle levels lie in the beast's own file. The other methods
 * show the same scores and prizes to the client, in the beast's window and in the event center.
 */
using System.Globalization;

namespace Highmarch.Realm;

/// <summary>Who has hurt the great beast most, and what that brings: things for each attack at once, for rank and score by letter when its time is over.</summary>
internal sealed class WorldBossBoard : IArea
{
    /// <summary>
    /// Castles names a table in the beast's file, which holds the round and, under each ruler's id,
    /// his castle level. First is a mark in the player's own record, so it outlasts the round.
    /// </summary>
    private const string Event = "worldBoss", Castles = "castles", First = "worldBossFelled";
    private const int Rows = 10, Chest = Constant.ItemId.TravellersChest, Trunk = Constant.ItemId.CaptainsTrunk,
        Hourglass = Constant.ItemId.Hourglass, Day = Constant.ItemId.SilverHourglass, Piece = Constant.ItemId.ClayTablet + 9;

    /// <summary>
    /// Both ends of a band count. OfRank takes the first band that fits, so the bands must not
    /// overlap, and Entry shows the first one as the top reward.
    /// </summary>
    internal static readonly Prizes[] ranks =
    [
        new(1, 1, PrizeText.Of((Trunk, 3), (Chest + 2, 2), (Piece, 8))),
        new(2, 3, PrizeText.Of((Trunk, 2), (Chest + 1, 2), (Piece, 5))),
        new(4, 10, PrizeText.Of((Trunk, 1), (Chest, 2), (Piece, 3))),
        new(11, 30, PrizeText.Of((Chest, 1), (Piece, 2))),
        new(31, 100, PrizeText.Of((Piece, 1))),
    ];

    public void Open(Endpoints at)
    {
        at.AddSeed((call, seed) => seed[WorldBossEvent] = News(call));
        at.AddNews(WorldBossEvent, News);
        // Here the client sends the bare number of the round, not the longer id of the event
        // center that IsAsked compares. A window left open from an earlier round is refused.
        at.Add("getWorldBossInfo.php",
            call => call.Form.Int("eventId") != WorldBoss.Round(call.Turn).Id ? throw new Refusal(Refusal.Over, "This beast has left.") : call.Form.Word("action") switch
        {
            "detail" => Tree.Of(("event", Detail(call))),
            "ranking" => Tree.Of(("ranking", Ranking(call, call.Form.Int("page")))),
            _ => throw new Refusal(Refusal.BadRequest, "The heralds don't know this order."),
        });
        at.AddEvent(Event, (turn, _) => End(turn));
        // In a grown ruler's realm the beast has an hour left when he first comes.
        at.AddStart("worldBoss", (turn, _) =>
        {
            // The calendar is read at the present time less this delay, which then falls on a full
            // six hours: two hours past such a mark gives a delay of two hours. It is set only
            // while it is 0, since another value would move the running round.
            if (turn.File(WorldBoss.File).Long("late") == 0) turn.File(WorldBoss.File).Set(turn.Now % (6 * Hour), "late");
        }, demo: true);
    }

    private const string WorldBossEvent = "worldBossEvent";

    private static HashObject News(Call call)
    {
        // Hunt, not Round, so the end shown is the last blow once the beast has fallen. The end of
        // the rewards stays as it was.
        var round = WorldBoss.Hunt(call.Turn);
        return Tree.Of(
            ("eventId", round.Id), ("startTime", round.Start), ("endTime", round.End), ("rewardEndTime", round.RewardEnd),
            ("marchLimit", WorldBossHost.Marches), ("speedCutFactor", WorldBossHost.SpeedPower.ToString(CultureInfo.InvariantCulture)));
    }

    /// <summary>A player's army has struck the beast: this is what it brings him.</summary>
    public static Dictionary<int, long> Struck(Turn turn, Player player, WorldBoss boss, bool killed)
    {
        // Must run after WorldBoss.Strike, as the caller tells from the beast's health whether
        // this blow killed it. The things won are gathered first, given together, and returned for
        // the battle report.
        var (won, kept) = (new Dictionary<int, long>(), turn.File(WorldBoss.File));
        var castles = kept.Make(Castles);
        Win(boss.Row.normal_reward);
        // The table of an earlier round is replaced as a whole, so each ruler counts as a first
        // attacker again in a new round.
        if (castles.Int("round") != boss.Id) kept[Castles] = castles = Tree.Of(("round", boss.Id));
        if (!castles.Contains(Text(player.Id)))
        {
            // The level at the first blow is kept for the whole round: a castle that grows during
            // the hunt doesn't raise the scores asked of its ruler.
            castles[Text(player.Id)] = new(player.Cities.Max(city => player.City(city).CastleLevel));
            Win(boss.Row.firstattack_reward);
            // Planned for the round's full end, even if the beast falls earlier. It hangs on a
            // player's first blow, for without one there is nobody to write to.
            turn.Plan(Event, boss.Id, boss.Home.End);
        }
        if (killed)
        {
            Win(boss.Row.kill_reward);
            // The mark is read before it is set, and is never cleared here: a ruler gets this
            // prize for the first beast he fells, and only the ordinary kill prize for later ones.
            if (player.Own.Int(First) == 0) Win(boss.Row.firstkill_reward);
            player.Own.Set(1, First);
        }
        player.GiveItems(won);
        return won;

        void Win(string prizes)
        {
            // Adds to what is there, because the same item can stand in several of the prize
            // lists.
            foreach (var prize in Cells.Pairs(prizes, ';')) won[Cells.Int(prize.Key)] = won.GetValueOrDefault(Cells.Int(prize.Key)) + prize.Number;
        }
    }

    /// <summary>The best first: what each has taken from the beast's health.</summary>
    private static List<(int Ruler, long Score)> Scores(Turn turn) => WorldBoss.Last(turn) is not { } boss ? []
        : [.. boss.Blows
            .GroupBy(blow => blow.Ruler)
            .Select(all => (all.Key, all.Sum(blow => blow.Damage)))
            .OrderByDescending(place => place.Item2).ThenBy(place => place.Key)];

    private static HashObject Detail(Call call)
    {
        // The level noted by Struck in this round, as End will use it. Who has not struck yet sees
        // the steps for his highest castle of today.
        var castle = call.Turn.File(WorldBoss.File).At(Castles) is { } known
            && known.Int("round") == WorldBoss.Round(call.Turn).Id
            && known.Int(Text(call.Player.Id)) is > 0 and var then
                ? then
                : call.Player.Cities.Max(city => call.Player.City(city).CastleLevel);
        return Tree.Of(
            ("eventId", WorldBoss.Round(call.Turn).Id), ("ranking", Ranking(call, 1)),
            ("scoreReward", Tree.List(Tiers(castle).Select(tier => Tree.Of(
                ("score", tier.From), ("scoreReward", tier.Reward),
                ("list", Tree.List(PrizeText.Read(tier.Reward).Select(prize => Tree.Of(("id", prize.Item), ("qty", prize.Count))))))))),
            ("rankReward", Tree.List(ranks.Select(band => Tree.Of(("fromRank", band.From), ("toRank", band.To), ("reward", band.Reward))))));
    }

    /// <summary>The hunt as an entry in the list of all events.</summary>
    public static HashObject Entry(Call call)
    {
        // The end shown comes from Hunt, but the status and the prize below go by the round's full
        // end, because the letters are sent only then. A beast that fell early thus has an end in
        // the past and still status 1.
        var round = WorldBoss.Hunt(call.Turn);
        return Tree.Of(
            ("eventId", CenterId(round)), ("eventType", (int)Constant.EventCenter.GameEventType.WorldBoss),
            ("rewardType", Constant.EventCenter.RewardType.RANK_CERTAINPRIZE),
            ("name", "The great hunt"), ("image", "icon_worldboss"), ("priority", 0),
            ("startTime", round.Start), ("endTime", round.End), ("rewardEndTime", round.RewardEnd),
            ("prize", Prize(call)), ("status", call.Now >= WorldBoss.Round(call.Turn).End ? "2" : "1"), ("viewDetail", "1"),
            ("scoreName", "Health taken"), ("topReward", ranks[0].Reward),
            ("desc1", "A beast walks through the realm, and all rulers hunt it together."),
            ("desc2",
                "Attack the beast on the map with two armies of a city at a time.\n\nThe health that they take from it is your score.\n\nWhen the hunt is over, a letter brings what your rank and your score have earned."));
    }

    /// <summary>When the hunt is over a letter has brought what there was for him: nothing waits to be claimed.</summary>
    private static string Prize(Call call) =>
        call.Now >= WorldBoss.Round(call.Turn).End && Scores(call.Turn).Exists(place => place.Ruler == call.Player.Id)
            ? Constant.EventCenter.PrizeStatus.HAVEGOTPRIZE
            : Constant.EventCenter.PrizeStatus.NOPRIZE;

    /// <summary>Where the beast is: the event's page leads there.</summary>
    public static HashObject Place(Call call) => Tree.Of(
        ("eventId", CenterId(WorldBoss.Round(call.Turn))), ("prize", Prize(call)),
        ("bossInfo", WorldBoss.Now(call.Turn) is { IsAlive: true } boss
            ? Tree.Of(("tiles", Tree.List(new[] { Tree.Of(("x", boss.Place.X), ("y", boss.Place.Y)) })))
            : null));

    /// <summary>
    /// Compares with the event center's id of the present round, so an id from an earlier round
    /// doesn't match.
    /// </summary>
    public static bool IsAsked(Call call) => call.Form.Word("eventId") == CenterId(WorldBoss.Round(call.Turn));

    public static HashObject Page(Call call) => Tree.Of(
        ("eventId", CenterId(WorldBoss.Round(call.Turn))), ("ranking", Ranking(call, 1)),
        ("rewardConfig", Tree.List(ranks.Select(band => Tree.Of(("fromRank", band.From), ("toRank", band.To), ("reward", band.Reward))))));

    /// <summary>The event center's ids bear the kind.</summary>
    private static string CenterId(EventRound round) => Text((int)Constant.EventCenter.GameEventType.WorldBoss * 1_000_000 + round.Id);

    public static HashObject Ranking(Call call, int page)
    {
        var scores = Scores(call.Turn);
        // -1 for a ruler who has not struck, which becomes rank 0 with score 0 below.
        var own = scores.FindIndex(place => place.Ruler == call.Player.Id);
        // Rounds up: 21 rulers give 30 / 10, so 3 pages. An empty list still has one page, which
        // keeps the bounds of the clamp in order.
        var pages = Math.Max(1, (scores.Count + Rows - 1) / Rows);
        page = Math.Clamp(page, 1, pages);
        return Tree.Of(
            ("page", page), ("total", pages), ("timestamp", call.Now), ("lastUpdateTime", call.Now),
            ("myScore", Tree.Of(("rank", own + 1), ("name", call.Player.Name), ("score", own < 0 ? 0 : scores[own].Score))),
            ("ranks", Tree.List(scores.Index().Skip((page - 1) * Rows).Take(Rows).Select(place =>
            {
                // The index was given before the pages were cut, so ranks run on: the first row of
                // page 2 has index 10 and rank 11.
                var row = CenterRealm.Row(call.Turn, place.Item.Ruler, place.Index + 1, place.Item.Score);
                row["reward"] = Tree.List(OfRank(place.Index + 1).Select(prize => Tree.Of(("id", prize.Item), ("num", prize.Count))));
                return row;
            }))));
    }

    /// <summary>
    /// Past rank 100 no band fits, and the text to read is null.
    /// </summary>
    private static List<(int Item, long Count)> OfRank(int rank) =>
        PrizeText.Read(Array.Find(ranks, band => rank >= band.From && rank <= band.To)?.Reward);

    /// <summary>What a ruler's score earns, step by step. Mightier rulers must do more for the same.</summary>
    internal static Prizes[] Tiers(int castle)
    {
        // Grows with the square of the level: castle 10 gives 4000, so the steps lie at 4000,
        // 12000, 24000 and 40000.
        var unit = 40 * castle * castle;
        return
        [
            new(unit, 0, PrizeText.Of((Hourglass, 1), (Chest, 1))),
            new(3 * unit, 0, PrizeText.Of((Day, 1), (Piece, 2))),
            new(6 * unit, 0, PrizeText.Of((Chest + 1, 1), (Piece, 3))),
            new(10 * unit, 0, PrizeText.Of((Trunk, 1), (Chest + 2, 1))),
        ];
    }

    /// <summary>The hunt is over.</summary>
    private static void End(Turn turn)
    {
        // Must run while the hunted round is still the present one, since Scores reads that
        // beast's blows. Neighbours get no letter but keep their places, so a player behind two of
        // them stands third.
        foreach (var (place, (ruler, score)) in Scores(turn).Index())
        {
            if (!Rulers.IsPlayer(ruler) || turn.File(WorldBoss.File).Int(Castles, Text(ruler)) is not (> 0 and var castle)) continue;
            // Every step reached pays, not just the highest: with castle 10 a score of 13000
            // brings the first two, on top of the prize for the rank.
            Ledger.Send(turn, ruler, "The great beast",
                $"The hunt is over. You have taken {score.ToString("N0", CultureInfo.InvariantCulture)} of its strength, and stand in place {Text(place + 1)} among all who fought. Here is your share.",
                OfRank(place + 1).Concat(Tiers(castle).Where(tier => score >= tier.From).SelectMany(tier => PrizeText.Read(tier.Reward))), WorldBoss.Round(turn).Start);
        }
    }
}

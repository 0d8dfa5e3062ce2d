/*
 * Trades the twelve museum pieces for other items. Wishes makes the offers of the present round
 * from the table of wishes, shifting the pieces with the round's number, while Artifacts is built
 * once and stays. Tell describes an offer to the client, and Claim finds it again by its id,
 * checks the request, takes the pieces and gives the item. How often limited offers were taken
 * lies in the player's own data, read through Round, which empties it when the round changes.
 */
namespace Highmarch.Realm;

/// <summary>The museum: for pieces that rulers find it gives something else. Its wishes change with each round; artifacts stay.</summary>
internal sealed class MuseumRealm : IArea
{
    private const string Kept = "museum", Of = "of";
    /// <summary>
    /// WishesInRound is told to the client and must equal the number of rows in wishes.
    /// </summary>
    private const int Piece = Constant.ItemId.ClayTablet, Pieces = 12, FirstArtifact = 9500, ArtifactTab = 101, WishesInRound = 6, LevelsForOneMore = 5;

    /// <summary>What is to be had, how many of it, how often in all (0: always), for which pieces; of these all, or any one.</summary>
    private sealed record Offer(int Id, int Tab, string Name, int Item, int Count, int Limit, bool AnyOne, bool Batch, (int Piece, int Count)[] Asked);

    /// <summary>
    /// Asked holds counts only; which pieces they are for is chosen in Wishes. A limit of 0 means
    /// no limit, and Batch allows several at once.
    /// </summary>
    internal static readonly (string Name, int Item, int Count, int Limit, bool AnyOne, bool Batch, int[] Asked)[] wishes =
    [
        ("A gap in the collection", 10005, 1, 3, false, false, [2, 1]),
        ("Any find will do", 4123, 1, 5, true, false, [2, 2, 2]),
        ("One is enough", 1003, 1, 7, false, true, [1]),
        ("For the new wing", 60002, 1, 2, false, false, [3, 2, 1]),
        ("The director's birthday", 6032, 1, 2, true, false, [3, 3]),
        ("Fair exchange", 2402, 6, 0, false, true, [2]),
    ];

    /// <summary>
    /// Here Asked holds the pieces themselves, counted from 0, and two of each are wanted. Together
    /// the rows use each of the twelve once.
    /// </summary>
    internal static readonly (string Name, int Item, int Count, int[] Asked)[] artifacts =
    [
        ("The chest of the first king", 60003, 1, [0, 1, 2, 3]),
        ("The treasury's key", 10007, 1, [4, 5, 6]),
        ("The cook's secret", 5003, 1, [7, 8]),
        ("The stargazer's luck", 6022, 1, [9, 10, 11]),
    ];

    public void Open(Endpoints at)
    {
        at.AddSeed((_, seed) => seed["rtEvent"] = new(WishesInRound));
        at.AddNews("rtEvent", _ => WishesInRound);
        // The second number of each tab must match the Tab of its offers: 1 for limited wishes, 2
        // for unlimited ones, ArtifactTab for artifacts.
        at.Add("getRoundEventTab.php", _ => Tree.Of(("data", Tree.Of(
            ("event", new[] { Tab("Wanted now", 1, 2), Tab("Always welcome", 2, 1) }),
            ("artifact", new[] { Tab("Great finds", ArtifactTab, 1) })))));
        at.Add("getRoundTowerEvents.php", call =>
        {
            var isArtifact = call.Form.Word("type") == "artifact";
            return Tree.Of(("data", Tree.Of(("events", (isArtifact ? Artifacts : Wishes(call.Now)).Select(offer => Tell(call, offer, isArtifact))), ("note", ""))));
        });
        at.Add("claimEventReward.php", Claim);
        at.AddStart("museum", (turn, player) =>
        {
            // Enough of the first piece to take such an offer seven times, as far as its limit
            // allows; below, just enough for the first artifact.
            foreach (var offer in Wishes(turn.Now).Where(offer => offer.AnyOne || offer.Batch))
                player.GiveItem(offer.Asked[0].Piece, 7 * offer.Asked[0].Count);
            foreach (var (piece, count) in Artifacts[0].Asked) player.GiveItem(piece, count);
        }, demo: true);
    }

    private static HashObject Tab(string name, int index, int priority) =>
        Tree.Of(("tabName", name), ("tabMapIndex", index), ("priority", priority));

    /// <summary>The wishes of the present round: each round asks for other pieces, and has ids of its own.</summary>
    private static Offer[] Wishes(long now)
    {
        var round = EventCalendar.Of(EventCalendar.Museum, now).Id;
        // In round 37 the second wish has id 371 and asks for pieces (37 + 3 + k) % 12, so 4, 5
        // and 6. Ids leave room for ten wishes in a round, and an id of an earlier round is no
        // longer found by Claim.
        return [.. wishes.Select((wish, i) => new Offer(
            round * 10 + i, wish.Limit > 0 ? 1 : 2, wish.Name, wish.Item, wish.Count, wish.Limit, wish.AnyOne, wish.Batch,
            [.. wish.Asked.Select((count, k) => (Piece + (round + 3 * i + k) % Pieces, count))]))];
    }

    /// <summary>
    /// Static fields are set in the order of the text, so this must stay below artifacts, which
    /// would still be null otherwise.
    /// </summary>
    private static readonly Offer[] Artifacts =
        [.. artifacts.Select((it, i) => new Offer(
            FirstArtifact + i, ArtifactTab, it.Name, it.Item, it.Count, 0, false, false,
            [.. it.Asked.Select(piece => (Piece + piece, 2))]))];

    private static HashObject Tell(Call call, Offer offer, bool isArtifact)
    {
        var round = EventCalendar.Of(EventCalendar.Museum, call.Now);
        var told = Tree.Of(
            ("eventId", offer.Id), ("tab", offer.Tab), ("priority", 0), ("eventName", offer.Name),
            ("type", offer.AnyOne ? 1 : 0), ("batchReward", offer.Batch ? 1 : 0),
            ("rewardItemId", offer.Item), ("rewardItemAmount", offer.Count),
            ("rewardLimit", Limit(call.Player, offer)), ("rewardCount", Taken(call, offer)),
            ("exchangings", offer.Asked.Select(asked => Tree.Of(("crestId", asked.Piece), ("amount", asked.Count)))));
        if (!isArtifact) (told["startUnixtime"], told["endUnixtime"]) = (new(round.Start), new(round.End));
        return told;
    }

    /// <summary>How often a ruler can take the offer, 0 for always. A larger museum allows more.</summary>
    private static int Limit(Player player, Offer offer) =>
        offer.Limit == 0
            ? 0
            : offer.Limit + (player.Cities.Max(city => player.City(city).Level(Constant.Building.MUSEUM)) + LevelsForOneMore - 1) / LevelsForOneMore;

    /// <summary>
    /// Claim notes only limited offers, so for the others this stays 0.
    /// </summary>
    private static long Taken(Call call, Offer offer) => Round(call).Long(Text(offer.Id));

    /// <summary>How often the ruler has taken each offer in this round.</summary>
    private static HashObject Round(Call call)
    {
        var round = EventCalendar.Of(EventCalendar.Museum, call.Now).Id;
        // Only one round's counts are kept. The key "of" can't meet an offer's key, as those are
        // numbers.
        if (call.Player.Own.Int(Kept, Of) != round) call.Player.Own[Kept] = Tree.Of((Of, round));
        return call.Player.Own[Kept]!;
    }

    /// <summary>Takes the pieces and gives what is to be had; the client does the same.</summary>
    private static HashObject Claim(Call call)
    {
        var (form, isArtifact) = (call.Form, call.Form.Word("type") == "artifact");
        var (id, piece, count) = (form.Int("eventId"), form.Int("crestId", 0), form.Has("claimCount") ? form.Count("claimCount", Limits.MostAtOnce) : 1);
        var offer = (isArtifact ? Artifacts : Wishes(call.Now)).FirstOrDefault(offer => offer.Id == id) ?? throw new Refusal(Refusal.Over, "The museum doesn't offer this now.");
        // Too large a count is refused, not cut down. The best museum among the ruler's cities
        // adds one for each five levels begun: level 6 adds 2, so a limit of 3 becomes 5.
        if (offer.Limit > 0 && Taken(call, offer) + count > Limit(call.Player, offer))
            throw new Refusal(Refusal.NotNow, "The museum gives no more of this.");
        if (count > 1 && !offer.Batch) throw new Refusal(Refusal.BadRequest, "This is given one at a time.");
        // Refuses two cases: a choice is needed but the piece isn't among those asked, or all are
        // needed and one of them was named. Without a crestId the piece is 0, which matches none.
        if (offer.AnyOne != offer.Asked.Any(asked => asked.Piece == piece))
            throw new Refusal(Refusal.BadRequest, "One of the pieces must be picked here, and only here.");
        // Either the picked piece alone or each one asked is paid, times the count: "Fair
        // exchange" taken 3 times costs 6 pieces and gives 18.
        foreach (var asked in offer.Asked)
            if (!offer.AnyOne || asked.Piece == piece) call.Player.SpendItem(asked.Piece, asked.Count * count);
        call.Player.GiveItem(offer.Item, offer.Count * count);
        if (offer.Limit > 0) Round(call).Add(count, Text(id));
        return Tree.Of(("eventId", id), ("crestId", piece), ("claimCount", count), ("reward", isArtifact ? Tree.Of((Text(offer.Item), offer.Count * count)) : null));
    }
}

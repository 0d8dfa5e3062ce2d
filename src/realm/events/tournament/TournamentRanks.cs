namespace Highmarch.Realm;

/// <summary>Who leads, of alliances and of rulers, and what that earns.</summary>
internal static class TournamentRanks
{
    private const int Trunk = Constant.ItemId.WanderersTrunk, Chest = Constant.ItemId.TravellersChest, Hourglass = Constant.ItemId.Hourglass,
        SilverGlass = Constant.ItemId.SilverHourglass, Piece = Constant.ItemId.ClayTablet + 10;
    /// <summary>What the tenth best of sixty of those who don't play end with.</summary>
    private const long GoalOfAlliances = 30_000, GoalOfRulers = 4000;
    private const int Tries = 8;

    /// <summary>Each alliance has a champion; after the last band nobody earns anything.</summary>
    internal static readonly Prizes[] ofAlliances =
    [
        new(1, 1, PrizeText.Of((Trunk + 2, 2), (Chest + 2, 2), (SilverGlass, 3))),
        new(2, 3, PrizeText.Of((Trunk + 2, 1), (Chest + 1, 2), (SilverGlass, 2))),
        new(4, 10, PrizeText.Of((Trunk + 1, 1), (Chest + 1, 1), (SilverGlass, 1))),
        new(11, 50, PrizeText.Of((Trunk, 1), (Chest, 1), (Hourglass, 3))),
        new(51, 150, PrizeText.Of((Chest, 1), (Hourglass, 2))),
        new(151, 500, PrizeText.Of((Hourglass, 2))),
    ];
    internal static readonly Prizes[] ofRulers =
    [
        new(1, 1, PrizeText.Of((Trunk + 2, 1), (Chest + 2, 1), (Piece, 8))),
        new(2, 3, PrizeText.Of((Trunk + 1, 1), (Chest + 1, 1), (Piece, 5))),
        new(4, 10, PrizeText.Of((Trunk, 1), (Chest + 1, 1), (Piece, 4))),
        new(11, 50, PrizeText.Of((Chest, 1), (Hourglass, 2), (Piece, 3))),
        new(51, 150, PrizeText.Of((Hourglass, 2), (Piece, 2))),
        new(151, 500, PrizeText.Of((Hourglass, 1), (Piece, 1))),
    ];

    /// <summary>The tournament, with what its ranks earn.</summary>
    public static PBMsgWorldMapEvent Describe(EventRound round, long now)
    {
        var told = new PBMsgWorldMapEvent
        {
            actId = round.Id, starttime = round.Start, endtime = round.End,
            intervalTime = (int)(round.RewardEnd - round.End), tileLimit = TournamentRules.MostTiles, status = round.Runs(now) ? 1 : 0
        };
        told.rewards.AddRange(Rewards(ofAlliances));
        told.playerRewards.AddRange(Rewards(ofRulers));
        return told;
    }

    private static IEnumerable<PBMsgWorldMapEvent.Reward> Rewards(Prizes[] bands) =>
        bands.SelectMany(band => PrizeText
            .Read(band.Reward)
            .Select(prize => new PBMsgWorldMapEvent.Reward { min = band.From, max = band.To, itemId = prize.Item, num = (int)prize.Count }));

    /// <summary>All alliances or rulers with points, the best first.</summary>
    private static List<(int Id, long Points)> Order(Turn turn, Tournament tournament, bool ofAlliances)
    {
        var points = ofAlliances ? tournament.PointsOfAlliances : tournament.PointsOfRulers;
        for (var band = 1; band <= Bands.Count; band++)
            if ((ofAlliances ? band : Champion(turn, tournament.Round.Id, band)) is > 0 and var id)
                points[id] = points.GetValueOrDefault(id) + Rivals.Reckon(turn, id, tournament.Round, ofAlliances ? GoalOfAlliances : GoalOfRulers);
        return [.. points
            .Where(place => place.Value > 0 && (!ofAlliances || Charters.Exists(turn, place.Key)))
            .OrderByDescending(place => place.Value).ThenBy(place => place.Key)
            .Select(place => (place.Key, place.Value))];
    }

    /// <summary>The member of an alliance who fights for himself; 0 for none.</summary>
    private static int Champion(Turn turn, int round, int band)
    {
        var (column, row) = ((band - 1) % 20, (band - 1) / 20);
        for (var i = 0; i < Tries; i++)
            if (Chance.Below(64, band * 100 + i + round * 1_000_000L, 188) is var at
                && Block.IdOf(column * 40 + at % 8 * 5 + 1, row * 40 + at / 8 * 5 + 1) is var block
                && Bands.Of(turn, Rulers.FirstOther + block).Band == band)
                return Rulers.FirstOther + block;
        return 0;
    }

    public static PBMsgLeaderboard Page(Call call, Tournament tournament, bool ofAlliances, int page, int size)
    {
        var (turn, places) = (call.Turn, Order(call.Turn, tournament, ofAlliances));
        (page, size) = (Math.Max(page, 1), Math.Clamp(size, 1, 100));
        var own = ofAlliances ? Bands.Of(turn, call.Player.Id).Band : call.Player.Id;
        var position = places.FindIndex(place => place.Id == own) + 1;
        var told = new PBMsgLeaderboard {
            total = places.Count, position = position, score = position > 0 ? places[position - 1].Points : 0, page = page,
            status = Ledger.Waits(turn, call.Player.Id, PrizeOf(ofAlliances)) ? 1 : 0 };
        told.data.AddRange(places.Skip((int)Math.Min(int.MaxValue, (page - 1L) * size)).Take(size).Select(place =>
        {
            var band = ofAlliances ? place.Id : Bands.Of(turn, place.Id).Band;
            return new PBMsgLeaderboard.PBMsgPveLeaderboardList
            {
                userId = ofAlliances ? 0 : place.Id, score = place.Points, displayName = ofAlliances ? "" : CenterRealm.NameOf(turn, place.Id),
                allianceId = band, allianceName = band > 0 ? Charters.Name(turn, band) : "",
            };
        }));
        return told;
    }

    /// <summary>The tournament is over. An alliance's prize is for each of its members, whether he has fought or not.
    /// Nothing is for those who have long been away, or have only joined the winners.</summary>
    public static void Pay(Turn turn, Tournament tournament)
    {
        foreach (var (ofAlliances, bands) in ((bool, Prizes[])[])[(true, TournamentRanks.ofAlliances), (false, ofRulers)])
        {
            var ranks = Order(turn, tournament, ofAlliances).Index().ToDictionary(place => place.Item.Id, place => place.Index + 1);
            foreach (var player in turn.Realm.Players.All)
            {
                if (ofAlliances && !IsNear(player, tournament.Round)) continue;
                var ruler = player.Id;
                // Whom his alliance has sent away gets its prize by letter, if the one for which he fights now has won no better one.
                var winner = (ofAlliances ? tournament.SharesWith(player) : [ruler]).Where(ranks.ContainsKey).OrderBy(side => ranks[side]).FirstOrDefault();
                var until = ofAlliances && winner != Bands.Of(turn, ruler).Band ? turn.Now : tournament.Round.RewardEnd;
                if (ranks.TryGetValue(winner, out var rank) && Array.Find(bands, band => rank >= band.From && rank <= band.To) is { } won)
                    Ledger.Note(turn, ruler, PrizeOf(ofAlliances), until, TournamentLife.PrizesSubject,
                        "The tournament is over, and your prizes still lay with the heralds. Here they are.", PrizeText.Read(won.Reward), tournament.Round.Start);
            }
        }
    }

    /// <summary>Whether he has been there lately, so that he has part in what his alliance wins.</summary>
    public static bool IsNear(Player player, EventRound round) => player.LastSeen >= round.Start - Day;

    /// <summary>The name under which a ruler can claim it.</summary>
    public static string PrizeOf(bool ofAlliances) => ofAlliances ? "tournament of alliances" : "tournament of rulers";
}

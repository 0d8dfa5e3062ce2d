namespace Highmarch.Realm;

/// <summary>What the ranks by harm to the bosses are paid when the dungeon has closed, once for each ruler and board.</summary>
internal static class DungeonPrizes
{
    public const string Event = "dungeon prizes";
    private const string Paid = "dungeonPaid";
    private const int Chest = Constant.ItemId.TravellersChest, Trunk = Constant.ItemId.CaptainsTrunk, Piece = Constant.ItemId.ClayTablet + 3,
        Hourglass = Constant.ItemId.Hourglass, Retry = Constant.ItemId.BrokenSeal;

    internal static readonly Prizes[] ofBands =
    [
        new(1, 1, PrizeText.Of((Trunk, 3), (Chest, 3), (Retry, 2))),
        new(2, 2, PrizeText.Of((Trunk, 2), (Chest, 3), (Retry, 1))),
        new(3, 3, PrizeText.Of((Trunk, 2), (Chest, 2), (Retry, 1))),
        new(4, 10, PrizeText.Of((Trunk, 1), (Chest, 2))), new(11, 50, PrizeText.Of((Chest, 1), (Piece, 4))),
        new(51, 150, PrizeText.Of((Piece, 3), (Hourglass, 2))), new(151, 400, PrizeText.Of((Piece, 1), (Hourglass, 1))),
    ];

    internal static readonly Prizes[] ofRulers =
    [
        new(1, 1, PrizeText.Of((Trunk, 2), (Chest, 2), (Piece, 6))),
        new(2, 2, PrizeText.Of((Trunk, 1), (Chest, 2), (Piece, 5))),
        new(3, 3, PrizeText.Of((Trunk, 1), (Chest, 1), (Piece, 4))),
        new(4, 10, PrizeText.Of((Chest, 1), (Piece, 4))),
        new(11, 50, PrizeText.Of((Chest, 1), (Piece, 2))),
        new(51, 200, PrizeText.Of((Piece, 2), (Hourglass, 1))),
        new(201, 2000, PrizeText.Of((Hourglass, 2))),
    ];

    public static List<(int Item, long Count)> Of(bool bands, int rank) =>
        Array.Find(bands ? ofBands : ofRulers, prize => rank >= prize.From && rank <= prize.To) is { } won ? PrizeText.Read(won.Reward) : [];

    public static PBMsgPveAllianceBossEvent Tell(DungeonRound round, bool isOpen)
    {
        var told = new PBMsgPveAllianceBossEvent { starttime = round.Start, endtime = round.End, status = isOpen ? 1 : 0 };
        told.rewards.AddRange(Rows(ofBands));
        told.playerRewards.AddRange(Rows(ofRulers));
        return told;

        static IEnumerable<PBMsgPveAllianceBossEvent.Reward> Rows(Prizes[] all) =>
            from prize in all
            from won in PrizeText.Read(prize.Reward)
            select new PBMsgPveAllianceBossEvent.Reward { min = prize.From, max = prize.To, itemId = won.Item, num = (int)won.Count };
    }

    /// <summary>Whether a prize of that board waits for the ruler.</summary>
    public static bool Waits(Turn turn, Player player, DungeonBoard board) =>
        turn.Now >= board.Round.End && player.Own.Int(Paid, Key(board)) == 0
        && TookPart(turn, player, board.Round) && Of(board.IsOfBands, board.Place(turn, player.Id)).Count > 0;

    /// <summary>Whether the player has fought in the dungeon: nobody is paid for others' deeds.</summary>
    private static bool TookPart(Turn turn, Player player, DungeonRound round) =>
        Bands.Of(turn, player.Id).Band is > 0 and var band && Dungeon.PartsIn(turn, band, round).Long(Text(player.Id), "harm") > 0;

    /// <summary>Gives the ruler the prizes that wait for him.</summary>
    public static List<(int Item, long Count)> Claim(Turn turn, Player player, DungeonBoard board)
    {
        var won = Take(turn, player, board);
        foreach (var (item, count) in won) player.GiveItem(item, count);
        return won;
    }

    private static List<(int Item, long Count)> Take(Turn turn, Player player, DungeonBoard board)
    {
        if (!Waits(turn, player, board)) throw new Refusal(Refusal.Over, "No prize waits there.");
        Mark(player, board);
        return Of(board.IsOfBands, board.Place(turn, player.Id));
    }

    /// <summary>The board's prize is taken from now on.</summary>
    private static void Mark(Player player, DungeonBoard board)
    {
        foreach (var old in player.Own
            .Children(Paid)
            .Select(entry => entry.Key)
            .Where(key => !key.StartsWith(Text(board.Round.Start), StringComparison.Ordinal) && IsOld(key))
            .ToList())
            player.Own[Paid]!.Remove(old);
        player.Own.Set(1, Paid, Key(board));

        bool IsOld(string key) => Progress.Number(key.Split('-')[0]) < board.Round.Before.Start;
    }

    /// <summary>The player has fought in the dungeon: what he doesn't claim in time will be sent.</summary>
    public static void Expect(Turn turn, int ruler, DungeonRound round)
    {
        if (!turn.IsPlanned(Event, ruler)) turn.PlanBefore(Event, ruler, round.Forgotten);
    }

    /// <summary>Nobody will know the last round any more.</summary>
    /// <remarks>PERF: thousands may come at once, so the ruler himself is only looked at. What he has done in the dungeon stands in its own files.</remarks>
    public static void End(Turn turn, long ruler)
    {
        if (turn.Realm.Players.Find((int)ruler) is not { } player) return;
        var round = DungeonRound.Now(turn);
        Letters.Note(turn, player.Id, Text(round.Before.Start), Left(turn, player, round.Before));
        if (TookPart(turn, player, round)) Expect(turn, player.Id, round);
    }

    /// <summary>The ruler is about to leave his alliance: he is paid as long as he belongs to it.</summary>
    public static void Leave(Turn turn, int ruler)
    {
        Letters.Send(turn, ruler);
        if (turn.Player(ruler) is not { } player) return;
        var round = DungeonRound.Now(turn);
        var won = new[] { round, round.Before }.Select(past => (past.Start, Prizes: Left(turn, player, past))).Where(past => past.Prizes.Count > 0).ToList();
        Letters.Send(turn, player, won.Select(past => Text(past.Start)), [.. won.SelectMany(past => past.Prizes)]);
    }

    public static LastPrizes Letters { get; } = new("dungeon", "The dungeon's prizes", "The dungeon has closed, and your prizes still lay at its gate. Here they are.",
        (player, start) => Array.ForEach(Boards(new(Progress.Number(start))), board => Mark(player, board)));

    /// <summary>What still waits for him from that round.</summary>
    private static List<(int Item, long Count)> Left(Turn turn, Player player, DungeonRound round) =>
        [.. Boards(round).Where(board => Waits(turn, player, board)).SelectMany(board => Of(board.IsOfBands, board.Place(turn, player.Id)))];

    private static DungeonBoard[] Boards(DungeonRound round) => [new(round, true), new(round, false)];

    private static string Key(DungeonBoard board) => Text(board.Round.Start) + (board.IsOfBands ? "-bands" : "-rulers");
}

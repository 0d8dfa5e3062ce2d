/*
 * Holds the prizes for each rank and follows them from the first blow to the claim. Expect plans
 * an event for the end of the round; Pay then reads both boards, finds the ruler's ranks and notes
 * the prizes in the Ledger. Waits and Claim find them there again by the key of round and board.
 * Of and Tell only read the tables, to show what a rank is worth.
 */
namespace Highmarch.Realm;

/// <summary>What the ranks by harm to the bosses are paid when the dungeon has closed, once for each ruler and board.</summary>
internal static class DungeonPrizes
{
    /// <summary>
    /// Names the planned event and also begins each ledger key.
    /// </summary>
    public const string Event = "dungeon prizes";
    private const int Chest = Constant.ItemId.TravellersChest, Trunk = Constant.ItemId.CaptainsTrunk, Piece = Constant.ItemId.ClayTablet + 8,
        Hourglass = Constant.ItemId.Hourglass, Retry = Constant.ItemId.BrokenSeal;

    /// <summary>
    /// The ranks of a row include both ends, and the rows follow each other without a gap. An
    /// alliance behind rank 400 gets nothing.
    /// </summary>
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

    /// <summary>
    /// Rank 7 of the alliances falls into the row from 4 to 10 and gives one Trunk and two Chests.
    /// A rank outside the rows, such as 0, gives an empty list.
    /// </summary>
    public static List<(int Item, long Count)> Of(bool bands, int rank) =>
        Array.Find(bands ? ofBands : ofRulers, prize => rank >= prize.From && rank <= prize.To) is { } won ? PrizeText.Read(won.Reward) : [];

    public static PBMsgPveAllianceBossEvent Tell(DungeonRound round, bool isOpen)
    {
        var told = new PBMsgPveAllianceBossEvent { starttime = round.Start, endtime = round.End, status = isOpen ? 1 : 0 };
        told.rewards.AddRange(Rows(ofBands));
        told.playerRewards.AddRange(Rows(ofRulers));
        return told;

        // A client wants one entry for each item, so a row with three items becomes three entries
        // with the same ranks.
        static IEnumerable<PBMsgPveAllianceBossEvent.Reward> Rows(Prizes[] all) =>
            from prize in all
            from won in PrizeText.Read(prize.Reward)
            select new PBMsgPveAllianceBossEvent.Reward { min = prize.From, max = prize.To, itemId = won.Item, num = (int)won.Count };
    }

    /// <summary>Whether a prize of that board waits for the ruler.</summary>
    public static bool Waits(Turn turn, Player player, DungeonBoard board) => Ledger.Waits(turn, player.Id, Key(board));

    public static List<(int Item, long Count)> Claim(Turn turn, Player player, DungeonBoard board) => Ledger.Claim(turn, player, Key(board));

    /// <summary>The player has fought in the dungeon, and is paid when it closes.</summary>
    public static void Expect(Turn turn, int ruler, DungeonRound round) => turn.Plan(Event, ruler, round.End);

    public static void Pay(Turn turn, int ruler, DungeonRound round)
    {
        var own = Bands.Of(turn, ruler).Band;
        // Nobody is paid for others' deeds. What he did himself counts also when he has left his alliance, and with the others' when he was sent away.
        var sides = (turn.Player(ruler) is { } player ? Dismissal.After(player, round.Start).Select(old => old.Band) : []).Prepend(own).Where(HasFought).ToList();
        foreach (var board in (DungeonBoard[])[new(round, true), new(round, false)])
        {
            var places = board.Places(turn);
            // Of the alliances for which he has fought, the one with the best place pays him, and
            // only that one. When there is none the result is 0 and the board is passed over. On
            // the rulers' board he stands for himself.
            var winner = board.IsOfBands ? sides.OrderBy(side => DungeonBoard.PlaceIn(places, side)).FirstOrDefault() : ruler;
            if (winner == 0) continue;
            // The ledger is given round.Forgotten, eleven hours after the start, when the ruler
            // has an alliance and the prize is his own or that alliance's. It is given the present
            // moment when he has none, or when the prize comes from a former one.
            Ledger.Note(turn, ruler, Key(board), own > 0 && (winner == own || !board.IsOfBands) ? round.Forgotten : turn.Now,
                "The dungeon's prizes", "The dungeon has closed, and your prizes still lay at its gate. Here they are.",
                Of(board.IsOfBands, DungeonBoard.PlaceIn(places, winner)), round.Start);
        }

        // Harm is looked up for each alliance by itself, so blows struck for one never open the
        // prizes of another.
        bool HasFought(int side) => side > 0 && Dungeon.PartsIn(turn, side, round).Long(Text(ruler), "harm") > 0;
    }

    /// <summary>
    /// The round's start sets the rounds apart, as in "dungeon prizes 21600-bands". Noting, asking
    /// and claiming must all build the key here, or a noted prize is not found again.
    /// </summary>
    private static string Key(DungeonBoard board) => Event + " " + Text(board.Round.Start) + (board.IsOfBands ? "-bands" : "-rulers");
}

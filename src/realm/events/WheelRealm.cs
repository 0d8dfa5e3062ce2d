/*
 * Serves the wheel of fortune from payment to farewell. Pay takes the price and notes the paid
 * rolls in the ruler's WheelPlay; Play uses them up and tells what they brought. Other requests
 * show the wheel, its ranking and the gifts for many rolls. They all go through Asked, which lets
 * only the present wheel pass. When a wheel is over, End settles the places, reads the rank and
 * sends what Unclaimed gathers, in this order, because Unclaimed also wipes the play.
 */
namespace Highmarch.Realm;

/// <summary>The wheel of fortune. A roll is paid in one request and played in another; what was paid and not played is sent when the wheel goes.</summary>
internal sealed class WheelRealm : IArea
{
    /// <summary>
    /// Gems and Tokens are the price of one roll in either currency. Single and Nine are the types
    /// told in the reply to a play, not numbers of rolls.
    /// </summary>
    private const int Gems = 60, Tokens = 6, Token = 2402, Grand = Constant.ItemId.RoyalTrunk, Single = 1, Nine = 3, MostRanks = 100;

    public void Open(Endpoints at)
    {
        at.AddLasting("wheelgame", call => Told(call.Now));
        // A ruler has one wheel at most to be ended. Forget drops its id, so Last finds none
        // afterwards and the same wheel doesn't end twice.
        at.AddQueue<WheelPlay>(player => WheelPlay.Last(player) is { } play ? [play] : [], play => play.Round.End, End, early: false);
        // The rank is worked out before Unclaimed forgets the play. As the round may still run, it
        // is told as of its end, with the points that rulers who don't play will have by then.
        at.AddOwed((turn, player) => WheelPlay.Last(player) is { } play ? Unclaimed(turn, play, Places.AtEnd(turn, play.Round, () => play.Rank(turn))) : []);
        at.Add("wheelGameInfo.php", call =>
        {
            var play = Asked(call);
            return Tree.Of(
                ("gems", Gems), ("tokens", Tokens), ("prizeinbox", Grand),
                ("startflag", play.Paid == 0 ? 0 : play.Paid == 1 ? 1 : 2),
                ("segment", WheelPlay.SlotsOf(play.Round.Id)), ("keyslot", play.Keys),
                ("usegems", 1), ("usetokens", 1), ("tokensItem", Token), ("cumulative", 1), ("ranking", 1));
        });
        at.Add("wheelGameStart.php", Pay);
        at.Add("wheelGameReward.php", Play);
        at.Add("getWheelGameRanking.php", Ranking);
        at.Add("getWheelGameCumulative.php", call =>
        {
            var play = Asked(call);
            // The position in this list is the stage that receiveWheelgameReward.php expects back.
            return Tree.Of(("data", Tree.Of(
                ("wheelid", play.Round.Id), ("participationCount", play.Rolls),
                ("reward", WheelPlay.Stages.Select((stage, i) => Tree.Of(
                    ("required", stage.Rolls), ("claim", 0), ("list", PrizeText.Of((stage.Item, stage.Count))),
                    ("canCollected", play.CanTake(i) ? 1 : 0), ("receive", play.Has(i) ? 1 : 0)))))));
        });
        at.Add("receiveWheelgameReward.php", call =>
        {
            var (play, stage) = (Asked(call), call.Form.Int("stage"));
            // CanTake also refuses a stage outside the table, so the index below is in range. Once
            // Take has marked the gift, a second request for it fails here.
            if (!play.CanTake(stage)) throw new Refusal(Refusal.NotNow, "This gift is not reached, or was claimed.");
            play.Take(stage);
            call.Player.GiveItem(WheelPlay.Stages[stage].Item, WheelPlay.Stages[stage].Count);
            return null;
        });
        at.AddStart("wheel", (_, player) => player.GiveItem(Token, Tokens), fresh: true);
        at.AddStart("wheelDemo", (turn, player) =>
        {
            // 27 rolls reach the first three gifts and leave the one for 60 open. The keys are set
            // after rolling, since rolls change them: four of five locks are full, so the next key
            // brings the grand prize.
            var play = WheelPlay.Of(turn, player);
            for (var i = 0; i < 27; i++) play.Roll(Grand);
            play.KeyCount = 4;
            player.GiveItem(Token, 60 - player.Items(Token));
        }, demo: true);
    }

    private static HashObject Told(long now) => EventCalendar.Of(EventCalendar.Wheel, now) is var round
        ? Tree.Of(("wheelid", round.Id), ("endtime", round.End), ("backcolor", Colors[round.Id % Colors.Length])) : new();

    private static readonly string[] Colors = ["#FF2E5A7A", "#FF5A2E6A", "#FF2E6A4A", "#FF7A3A2E"];

    private static WheelPlay Asked(Call call)
    {
        // Of turns to the present wheel before the ids are compared, so a client that still shows
        // the last one is refused, though its ruler now takes part in the new one.
        var play = WheelPlay.Of(call.Turn, call.Player);
        return call.Form.Int("wheelid") == play.Round.Id ? play : throw new Refusal(Refusal.Over, "This wheel has gone.");
    }

    /// <summary>The price is the realm's own; what the client offers must be that.</summary>
    private static HashObject? Pay(Call call)
    {
        var (play, type, price) = (Asked(call), call.Form.Int("wheeltype"), call.Form.Long("wheelprice"));
        if (play.Paid != 0) throw new Refusal(Refusal.NotNow, "A roll is paid already.");
        // Types 1 and 2 buy one roll, for gems or for tokens; type 3 buys a batch. Who owns enough
        // tokens for the whole batch pays no gems; otherwise all his tokens go, and NineForGems
        // sets the gems for the rest.
        var (gems, tokens) = type switch
        {
            1 => ((long)Gems, 0L),
            2 => (0L, (long)Tokens),
            3 when call.Player.Items(Token) is var owned => owned >= WheelRules.Batch * Tokens
                ? (0L, (long)WheelRules.Batch * Tokens)
                : (WheelRules.NineForGems(Gems, Tokens, owned), owned),
            _ => throw new Refusal(Refusal.BadRequest, "The wheel can't be paid like that."),
        };
        // The field wheelprice holds gems for type 1, but tokens for 2 and 3; the gems of a batch
        // come in a field of their own. A batch offered with 20 tokens is refused if he owns
        // another number below the full price by now.
        if (price != (type == 1 ? gems : tokens) || type == 3 && call.Form.Long("gems") != gems)
            throw new Refusal(Constant.ErrorCode.OtherPrice, "The price is another one now.");
        call.Player.SpendItem(Token, tokens);
        if (gems > 0) call.Player.SpendGems(gems);
        // Set only after both payments, so if one of them throws, no roll counts as paid.
        play.Paid = type == 3 ? WheelRules.Batch : 1;
        return null;
    }

    private static HashObject Play(Call call)
    {
        var (play, count) = (Asked(call), call.Form.Int("wheelCount"));
        // A paid batch is played as a whole, never roll by roll. Paid is cleared before the first
        // roll, so the same request sent again finds nothing to play.
        if (play.Paid == 0 || play.Paid != count) throw new Refusal(Refusal.NotNow, "So many rolls are not paid.");
        play.Paid = 0;
        // ToList makes the rolls happen here, once. Left lazy, they would be played when the reply
        // is read, and anew at each further reading.
        var rolls = Enumerable.Range(0, count)
            .Select(_ => play.Roll(Grand))
            .Select(roll => Tree.Of(("itemid", roll.Item), ("slot", roll.Slot), ("prize", roll.Grand), ("keyslot", roll.Keys)))
            .ToList();
        if (count > 1) return Tree.Of(("type", Nine), ("force", 0), ("rewards", rolls));
        (rolls[0]["type"], rolls[0]["force"]) = (new(Single), new(0));
        return rolls[0];
    }

    private static HashObject Ranking(Call call)
    {
        var places = Asked(call).Ranking(call.Turn).Take(MostRanks).ToList();
        // Counted from 0, and -1 when he has no points, for Ranking leaves out whoever has none.
        var mine = places.FindIndex(place => place.Ruler == call.Player.Id);
        var rank = places.Select(place =>
        {
            var band = Bands.Of(call.Turn, place.Ruler).Band;
            var who = Tree.Of(
                ("userId", place.Ruler),
                ("displayName", CenterRealm.NameOf(call.Turn, place.Ruler)),
                ("allianceName", band > 0 ? Charters.Name(call.Turn, band) : ""));
            return Tree.List(new object[] { ReplyText.Of(who), place.Points });
        });
        var data = Tree.Of(
            ("rank", rank),
            ("rankDetails", WheelPlay.Ranks.Select(band => Tree.Of(("fromRank", band.From), ("toRank", band.To), ("reward", band.Reward)))));
        // As 0 means the first place, having none is told by an empty object instead.
        data["rankPos"] = mine < 0 ? new HashObject() : new(mine);     // the place must be there, even empty
        return Tree.Of(("data", data));
    }

    /// <summary>The wheel goes: it sends what was paid and not played, what was reached and not claimed, and what the rank has won.</summary>
    private static void End(Turn turn, Player player, WheelPlay play)
    {
        // Whoever is not counted yet is counted now; without this, Rank could fall back on a
        // ranking of the moment instead of the noted place.
        Places.Close(turn, play.Round);
        var rank = play.Rank(turn);
        Ledger.Send(turn, player.Id, "The wheel of fortune",
            $"The wheel moves on to the next town. {(rank > 0 ? $"You came in on rank {Text(rank)}. " : "")}Here is what is still yours.",
            Unclaimed(turn, play, rank));
    }

    /// <summary>Ends his play at the wheel. Returns what was paid and not played, what was reached and not claimed, and what the rank has won.</summary>
    private static List<(int Item, long Count)> Unclaimed(Turn turn, WheelPlay play, int rank)
    {
        // Paid rolls come back as tokens even if gems bought them: a single one as 6. Rank 0 and
        // ranks below the last band match no band.
        List<(int, long)> left =
        [
            .. Enumerable.Range(0, WheelPlay.Stages.Length).Where(play.CanTake).Select(stage => (WheelPlay.Stages[stage].Item, (long)WheelPlay.Stages[stage].Count)),
            (Token, play.Paid * Tokens),        // he rolls at the next wheel
            .. PrizeText.Read(Array.Find(WheelPlay.Ranks, band => rank >= band.From && rank <= band.To)?.Reward),
        ];
        // Must come last: it wipes the rolls, the payment and the noted place that the list was
        // made from, and keeps only the keys.
        play.Forget(turn);
        return left;
    }
}

using static Highmarch.Realm.ExpeditionRealm;

namespace Highmarch.Realm;

/// <summary>What can be had for coins and marks from the mist: a few times in each round, and some of it only by those who have come far.</summary>
internal sealed class MistExchange : IArea
{
    private const int Always = 0, Dragons = 1, Floor = 2;

    /// <summary>What is to be had, how often in a round (0: always), for which pieces; of these all, or any one; and what must have been done first.</summary>
    internal sealed record Offer(int Id, string Name, int Item, int Limit,
        (int Piece, int Count)[] Asked, bool AnyOne = false, bool Batch = false, int Unlock = Always,
        int Need = 0);

    internal static readonly Offer[] offers =
    [
        new(9001, "A feather for the next time", MistRules.Feather, 5, [(MistRules.Coin, 30)], Batch: true),
        new(9002, "The collector takes either", 10005, 2, [(MistRules.Coin, 60), (MistRules.Mark, 1)], AnyOne: true),
        new(9003, "Old coins for new gold", 1003, 0, [(MistRules.Coin, 15)]),
        new(9004, "For a friend of dragons", 60003, 1, [(MistRules.Mark, 1), (MistRules.Coin, 50)], Unlock: Dragons, Need: 1),
        new(9005, "For those who went far", 60002, 1, [(MistRules.Coin, 80)], Unlock: Floor, Need: 10),
    ];

    public void Open(Endpoints at)
    {
        at.Add("getExpeditionEvents.php", call => Tree.Of(("data", Tree.Of(("events", offers.Select(offer => Tell(Of(call), offer)).ToList())))));
        at.Add("claimExpeditionEventReward.php", call => Claim(Of(call), call.Form.Int("eventId"), call.Form.Int("crestId", 0), call.Form.Count("claimCount", 9999)));
    }

    private static bool IsOpen(Expedition mist, Offer offer) =>
        offer.Need <= offer.Unlock switch { Dragons => mist.Bosses, Floor => mist.Highest, _ => 0 };

    private static HashObject Tell(Expedition mist, Offer offer)
    {
        var told = Tree.Of(
            ("eventId", offer.Id), ("tab", 1), ("priority", 0), ("eventName", offer.Name),
            ("type", offer.AnyOne ? 1 : 0), ("batchReward", offer.Batch ? 1 : 0),
            ("rewardItemId", offer.Item), ("rewardItemAmount", 1),
            ("rewardLimit", offer.Limit), ("rewardCount", mist.Trade.Int("exchange", Text(offer.Id))),
            ("unlock", offer.Unlock), ("unlockNeed", offer.Need), ("unlockStatus", IsOpen(mist, offer)),
            ("exchangings", offer.Asked.Select(asked => Tree.Of(("crestId", asked.Piece), ("amount", asked.Count))).ToList()));
        if (offer.Limit > 0) (told["startUnixtime"], told["endUnixtime"]) = (new(mist.RoundEnd - Expedition.RoundSeconds), new(mist.RoundEnd));
        return told;
    }

    /// <summary>Takes the pieces and gives what is to be had; the client does the same.</summary>
    private static HashObject Claim(Expedition mist, int id, int piece, long count)
    {
        var offer = Array.Find(offers, offer => offer.Id == id) ?? throw new Refusal(Refusal.NotNow, "Nobody offers that.");
        if (!IsOpen(mist, offer)) throw new Refusal(Refusal.NotNow, "That is for those who have come further.");
        if (count > 1 && !offer.Batch) throw new Refusal(Refusal.BadRequest, "This is given one at a time.");
        if (offer.AnyOne != offer.Asked.Any(asked => asked.Piece == piece))
            throw new Refusal(Refusal.BadRequest, "One of the pieces must be picked here, and only here.");
        if (offer.Limit > 0) MistTrade.Count(mist.Trade, offer.Limit, count, "exchange", Text(id));
        foreach (var asked in offer.Asked)
            if (!offer.AnyOne || asked.Piece == piece) mist.Player.SpendItem(asked.Piece, asked.Count * count);
        mist.Player.GiveItem(offer.Item, count);
        return Tree.Of(("reward", Tree.Of((Text(offer.Item), count))), ("claimCount", count));
    }
}

namespace Highmarch.Realm;

/// <summary>The gift card: thirty gifts, one a day. Its day lasts an hour, so that it can be seen through.</summary>
internal sealed class CardRealm : IArea
{
    private const int Gifts = 30;
    private const string Kept = "card";

    /// <summary>The gifts of a card's days; after the last one they begin anew.</summary>
    internal static readonly (int Item, long Count)[][] gifts =
    [
        [(3, 2), (1003, 3)],
        [(1013, 3), (21000, 1)],
        [(1023, 3), (2, 5)],
        [(1033, 3), (901, 1)],
        [(10018, 1), (1043, 2)],
        [(21000, 1), (599, 1)],
        [(10019, 1), (3, 2)],
    ];

    public static IEnumerable<(int Item, long Count)> AllGifts => Enumerable.Range(0, Gifts).SelectMany(day => gifts[day % gifts.Length]);

    public void Open(Endpoints at)
    {
        at.AddSeed((call, seed) => seed["monthlyCard"] = Told(call));
        at.AddNews("monthlyCard", Told);
        at.AddOwed((_, player) => player.Own.Contains(Kept) ? Missed(player, Gifts + 1) : []);
        at.Add("getMonthlyCardReward.php", Take);
    }

    private static long Length(Turn turn) => turn.Realm.IsDemo ? Minute : Hour;

    /// <summary>The day that the ruler's card is on, from 1 to 30; 0 without a card.</summary>
    private static int Today(Turn turn, Player player) => DayOf(turn, player) is <= Gifts and var day ? (int)day : 0;

    /// <summary>The same, also when the card has ended.</summary>
    private static long DayOf(Turn turn, Player player) => player.Own.Long(Kept, "start") is > 0 and var start ? (turn.Now - start) / Length(turn) + 1 : 0;

    public static bool Runs(Turn turn, Player player) => Today(turn, player) > 0;

    /// <summary>The days that the offer's card still has: 0 while no card runs, below 0 while another one does.</summary>
    public static int DaysLeft(Turn turn, Player player, int offer) =>
        Today(turn, player) is var today && today == 0 ? 0 : player.Own.Int(Kept, "offer") == offer ? Gifts + 1 - today : -1;

    /// <param name="today">The day that it is on already.</param>
    public static void Begin(Turn turn, Player player, int offer, int today = 1)
    {
        SendMissed(turn, player);
        player.Own[Kept] = Tree.Of(("offer", offer), ("start", turn.Now - (today - 1) * Length(turn)), ("taken", today - 1));
    }

    private static void SendMissed(Turn turn, Player player) => SendMissed(turn, player, DayOf(turn, player));

    /// <summary>What he has not taken on its day comes by letter, up to the day before that one, and all of it in one.</summary>
    private static void SendMissed(Turn turn, Player player, long until) =>
        Ledger.Send(turn, player.Id, "Your steward's carts", "These gifts of your card still lay in them.", Missed(player, until));

    /// <summary>Takes the gifts out of the cart that lie in it for the days before that one.</summary>
    private static List<(int Item, long Count)> Missed(Player player, long until)
    {
        var (taken, last) = (player.Own.Int(Kept, "taken"), (int)Math.Min(until - 1, Gifts));
        if (taken >= last) return [];
        player.Own.Set(last, Kept, "taken");
        return [.. Enumerable.Range(taken, last - taken).SelectMany(day => gifts[day % gifts.Length])];
    }

    private static HashObject Gift(int day) =>
        Tree.Of([.. gifts[(day - 1) % gifts.Length].Select(gift => (_Global.GetString(gift.Item), (object?)gift.Count))]);

    /// <summary>An empty node when no card runs: the client takes the cart away.</summary>
    private static HashObject Told(Call call)
    {
        var day = Today(call.Turn, call.Player);
        if (day == 0)
        {
            SendMissed(call.Turn, call.Player);
            return new();
        }
        if (call.Player.Own.Int(Kept, "told") != day) call.Player.Own.Set(day, Kept, "told");
        var offer = Wares.Of(call.Realm).Offer(call.Player.Own.Int(Kept, "offer"));
        return Tree.Of(
            ("isReceive", call.Player.Own.Int(Kept, "taken") >= day ? 1 : 0), ("chestId", offer.Int("rewardChestID")), ("chestName", offer.Text("chestName")),
            ("chestDesc", offer.Text("chestDesc")), ("day", day), ("subItems", Gift(day)));
    }

    private static HashObject Take(Call call)
    {
        var (today, told, taken) = ((int)DayOf(call.Turn, call.Player), call.Player.Own.Int(Kept, "told"), call.Player.Own.Int(Kept, "taken"));
        // The day may have ended since the player saw his gift: he gets the one that he saw.
        var day = told == today - 1 && taken < told ? told : today;
        if (day > Gifts || taken >= day) throw new Refusal(Refusal.NotNow, "There is no gift now.");
        SendMissed(call.Turn, call.Player, day);
        call.Player.Own.Set(day, Kept, "taken");
        var gift = Gift(day);
        StoreRealm.GiveAll(call.Player, gift);
        return Tree.Of(("subItems", gift));
    }
}

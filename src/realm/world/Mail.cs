using System.Globalization;

namespace Highmarch.Realm;

/// <summary>Letters between rulers. From 0 comes what the realm itself writes.</summary>
public static class Mail
{
    internal const string Inbox = "inbox", Outbox = "outbox";
    private const int Kept = 500;       // the newest of each box, as clients do
    private const int Lifetime = Limits.GiftsWait;

    /// <param name="items">What the receiver can claim within ten days: for who may be away, <see cref="Ledger.Send"/> keeps it.</param>
    /// <param name="more">Further keys: "messageType", "fromAllianceId" and so on.</param>
    public static void Send(Turn turn, int from, int to, string subject, string text, IReadOnlyDictionary<int, long>? items = null, HashObject? more = null)
    {
        var letter = Letter(turn, from, from == 0 ? Rulers.RealmsName : Rulers.Find(turn, from)?.Name ?? "", subject, text);
        foreach (var (item, count) in items ?? new Dictionary<int, long>()) letter.Set(count, "itemRewards", item.ToString(CultureInfo.InvariantCulture));
        if (items != null) letter.Set(0, "claimStatus");
        foreach (var (key, value) in more.Children()) letter[key] = value;
        Put(turn, to, Inbox, letter);
    }

    /// <summary>Whether the letter's gifts can still be claimed.</summary>
    internal static bool HoldsGifts(Turn turn, HashObject letter) => letter["itemRewards"] != null && letter.Int("claimStatus") == 0 && !IsLate(turn, letter);

    /// <summary>Puts a letter's gifts into the player's bag.</summary>
    internal static void Claim(Player player, HashObject letter)
    {
        letter.Set(1, "claimStatus");
        foreach (var (item, count) in Gifts(letter)) player.GiveItem(item, count);
    }

    private static IEnumerable<(int Item, long Count)> Gifts(HashObject letter) =>
        letter.Children("itemRewards").Select(gift => (int.Parse(gift.Key, NumberStyles.None, CultureInfo.InvariantCulture), gift.Value.Long()));

    /// <summary>What still waits in the player's letters.</summary>
    internal static List<(int Item, long Count)> Waiting(Turn turn, Player player) =>
        [.. Box(turn, player.Id, Inbox).Children().Where(entry => HoldsGifts(turn, entry.Value)).SelectMany(entry => Gifts(entry.Value))];

    /// <summary>Whoever leaves his letters behind takes along what they hold.</summary>
    internal static void ClaimAll(Turn turn, Player player)
    {
        foreach (var (_, letter) in Box(turn, player.Id, Inbox).Children().Where(entry => HoldsGifts(turn, entry.Value))) Claim(player, letter);
    }

    /// <summary>Takes the gifts out of letters that could be claimed until a moment after that one, and can't be now.</summary>
    internal static List<(int Item, long Count)> Missed(Turn turn, Player player, long since)
    {
        var late = Box(turn, player.Id, Inbox).Children().Select(entry => entry.Value).Where(letter =>
            letter["itemRewards"] != null && letter.Int("claimStatus") == 0 && IsLate(turn, letter) && letter.Long("unixTime") + Lifetime >= since).ToList();
        foreach (var letter in late) letter.Set(1, "claimStatus");
        return [.. late.SelectMany(Gifts)];
    }

    internal static bool IsLate(Turn turn, HashObject letter) => turn.Now - letter.Long("unixTime") > Lifetime;

    /// <summary>What a ruler writes: the receiver gets it, and he keeps a copy. Refuses who writes too much.</summary>
    internal static void Write(Turn turn, int from, Ruler to, string subject, string text)
    {
        Measure.Letter(turn, from, to.Id);
        Send(turn, from, to.Id, subject, text);
        Copy(turn, from, to.Id, to.Name, subject, text);
    }

    /// <summary>Keeps what a ruler has written among his sent letters.</summary>
    /// <param name="to">0 when it went to many.</param>
    internal static void Copy(Turn turn, int from, int to, string name, string subject, string text)
    {
        var copy = Letter(turn, from, name, subject, text);
        copy.Set(to, "toUserId");
        copy.Set(1, "messageRead");
        Put(turn, from, Outbox, copy);
    }

    /// <summary>The letters in a box, the oldest first.</summary>
    internal static HashObject Box(Turn turn, int ruler, string box) => turn.File("mail/" + ruler.ToString(CultureInfo.InvariantCulture)).Make(box);

    /// <summary>
    /// The millisecond at which these boxes began. Another realm, or this one begun anew, counts its letters from 1 as well: a client tells by this whose
    /// letters it has stored.
    /// </summary>
    internal static long Began(Player player, long nowMs)
    {
        if (player.Own.Long("mail", "began") == 0) player.Own.Set(nowMs, "mail", "began");
        return player.Own.Long("mail", "began");
    }

    /// <summary>From his next sign-up on his client takes these for other boxes, puts aside what it has, and fetches all.</summary>
    internal static void BeginAnew(Player player) => player.Own["mail"]?.Remove("began");

    /// <summary>The highest number in a box, without a look into it.</summary>
    internal static long Highest(Player player, string box) => player.Own.Long("mail", box);

    private static HashObject Letter(Turn turn, int from, string name, string subject, string text) => Tree.Of(
        ("isSysbox", 0), ("fromUserId", from), ("displayName", name), ("subject", subject), ("unixTime", turn.Now), ("messageRead", 0), ("messageType", 0),
        ("boxContent", Tree.Of(("messageBody", text))));

    private static void Put(Turn turn, int ruler, string box, HashObject letter)
    {
        if (turn.Player(ruler) is not { } player) return;       // nobody reads it
        var id = player.Own.Add(1, "mail", box);
        letter.Set(id, "messageId");
        var letters = Box(turn, ruler, box);
        letters[id.ToString(CultureInfo.InvariantCulture)] = letter;
        if (letters.Table.Count <= Kept) return;
        // Nobody pushes out what is still to be claimed: only the realm sends gifts, so these are few.
        var others = letters.Children().Where(entry => !HoldsGifts(turn, entry.Value)).ToList();
        while (others.Count > Kept)
        {
            var old = Crowd.Next(others, "fromUserId");
            others.RemoveAll(entry => entry.Key == old);
            letters.Remove(old);
        }
    }
}

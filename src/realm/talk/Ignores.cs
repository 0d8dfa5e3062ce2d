/*
 * Keeps two separate lists in a player's own data, one for chat and one for letters, each keyed by
 * the other ruler's number. The endpoints and Block change them through Set, while Hears and Reads
 * ask them through Takes. Only the presence of a key counts there; the time stored under it plays
 * no part.
 */
namespace Highmarch.Realm;

/// <summary>Whom a ruler does not want to hear in the chats, and from whom he takes no letters.</summary>
internal sealed class Ignores : IArea
{
    private const string Talkers = "ignored", Writers = "blocked";
    private const int Most = 200;

    public void Open(Endpoints at)
    {
        at.AddSeed((call, seed) => seed["ignoreList"] = List(call, Talkers, "ignoreUserId")["list"]!);     // the seed has a name of its own for the key
        at.Add("ignore.php", call =>
        {
            if (call.Form.Has("act")) return List(call, Talkers, "ignoredUserId");
            Set(call.Turn, call.Player, Talkers, call.Form.Int("ignoreId"), call.Form.Int("set") != 0);
            return null;
        });
        at.Add("emailBlock.php", call =>
        {
            // This endpoint lists or unblocks; new entries come through Block.
            if (call.Form.Word("act") == "list") return List(call, Writers, "blockedUserId");
            Set(call.Turn, call.Player, Writers, call.Form.Int("targetId"), false);
            return null;
        });
    }

    public static bool Hears(Turn turn, int listener, int speaker) => Takes(turn, listener, speaker, Talkers);
    public static bool Reads(Turn turn, int reader, int writer) => Takes(turn, reader, writer, Writers);

    public static void Block(Turn turn, Player player, int writer) => Set(turn, player, Writers, writer, true);

    /// <summary>In another world strangers bear the numbers of those who don't play.</summary>
    public static void ForgetNeighbours(HashObject own)
    {
        // Numbers below FirstOther belong to players and stay listed.
        foreach (var list in (string[])[Talkers, Writers])
            foreach (var (ruler, _) in own.Children(list).Where(entry => int.Parse(entry.Key, System.Globalization.CultureInfo.InvariantCulture) >= Rulers.FirstOther))
                own[list]!.Remove(ruler);
    }

    /// <summary>
    /// Where no player is found, the null runs through and the answer is true: he shuts nobody out.
    /// </summary>
    private static bool Takes(Turn turn, int who, int other, string list) => turn.Realm.Players.Find(who)?.Own.At(list, Text(other)) == null;

    private static void Set(Turn turn, Player player, string list, int other, bool on)
    {
        // Removal comes before the checks, so a ruler who is gone can still be taken off.
        if (!on)
        {
            player.Own[list]?.Remove(Text(other));
            return;
        }
        if (other == player.Id || Rulers.Find(turn, other) == null) throw new Refusal(Refusal.Gone, "There is no such ruler.");
        // Counted before adding: with 199 entries one more fits, with 200 it is refused.
        if (player.Own.Children(list).Count >= Most) throw new Refusal(Refusal.NotNow, "The list is full.");
        player.Own.Set(turn.Now, list, Text(other));
    }

    /// <summary>
    /// Numbers without a ruler drop out at OfType, but stay stored and count towards Most.
    /// </summary>
    private static HashObject List(Call call, string list, string key) => Tree.Of(("list", Tree.List(call.Player.Own.Children(list)
        .Select(entry => Rulers.Find(call.Turn, int.Parse(entry.Key, System.Globalization.CultureInfo.InvariantCulture))).OfType<Ruler>()
        .Select(ruler => Tree.Of((key, ruler.Id), ("displayName", ruler.Name))))));
}

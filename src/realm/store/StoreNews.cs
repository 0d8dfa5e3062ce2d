namespace Highmarch.Realm;

/// <summary>What the store tells by itself: a sale, more peace for a beginner, and gems for whom they lacked. The last two come once in a ruler's life.</summary>
internal sealed class StoreNews : IArea
{
    private const int StoreOpened = 400, TooFewGems = 2, Lacks = 1, Told = 2, Taken = 3, SettlesIn = 2 * Hour, EndsSoon = 2 * Day;

    public void Open(Endpoints at)
    {
        at.AddOpen("tracking.php", Hear);
        at.AddLasting("chatSalesChrome", call => Wares.IsLastHour(call.Now) && Wares.Of(call.Realm).Told("sale") is { } sale ? Tree.Of(("a0", sale)) : null);
        at.AddRefresh(Tell);
    }

    /// <summary>Clients report how they are used. Of all that, only this is kept: that somebody wanted what he could not pay.</summary>
    private static HashObject? Hear(Call call)
    {
        if (call.Form.Int("type", 0) != StoreOpened || call.Form.Int("pos", 0) != TooFewGems || call.Realm.Players.Find(call.Letter.Sender) is not { } known)
            return null;
        var store = call.Turn.Player(known.Id)!.Own;
        if (store.Int("store", "lacked") == 0) store.Set(Lacks, "store", "lacked");
        return null;
    }

    private static void Tell(Call call, HashObject reply)
    {
        var (player, wares) = (call.Player, Wares.Of(call.Realm));
        if (player.Own.Int("store", "lacked") == Lacks)
        {
            player.Own.Set(Told, "store", "lacked");
            reply["pop_payment"] = wares.Told("gems");
        }
        var left = player.Seed.Long("player", "beginnerProtectionExpireUnixTime") - call.Now;
        if (call.Realm.IsDemo || player.Own.Int("store", "peace") >= Told || left > EndsSoon
            || call.Now - player.Seed.Long("player", "datejoinUnixTime") < SettlesIn || Attacks(call))
            return;
        player.Own.Set(Told, "store", "peace");
        if (left > 0) reply["extendBeginnerProtection"] = wares.Told("peace");
    }

    /// <summary>More peace is for a beginner to whom it was offered, once, and who still has his: it ends when he attacks another ruler.</summary>
    public static void TakePeace(Call call, int days)
    {
        var end = call.Player.Seed.Long("player", "beginnerProtectionExpireUnixTime");
        if (call.Player.Own.Int("store", "peace") != Told || end <= call.Now) throw new Refusal(Refusal.Over, "Nobody has offered him peace.");
        if (Attacks(call)) throw new Refusal(Constant.ErrorCode.ArmiesAttack, "It would end as soon as his rally sets out.");
        call.Player.Own.Set(Taken, "store", "peace");
        call.Player.Seed.Set(end + days * Day, "player", "beginnerProtectionExpireUnixTime");
    }

    /// <summary>His rally waits to set out against another ruler. If it is called off, he can have more peace after all.</summary>
    private static bool Attacks(Call call) => UseRules.WhyNot(call.Player.Seed, Constant.ItemId.Doves[0], call.Now, null) == Constant.ErrorCode.ArmiesAttack;
}

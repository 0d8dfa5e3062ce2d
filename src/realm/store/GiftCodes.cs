using System.Security.Cryptography;

namespace Highmarch.Realm;

/// <summary>Codes that stand for goods. Each ruler can use each of them once.</summary>
internal sealed class GiftCodes : IArea
{
    private const int Good = 0, Unknown = 1, Used = 2, Late = 3, LongestCode = 40;
    private const string Kept = "codes", Own = "invitation", Came = "came", Letters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";
    private const int Length = 8;

    /// <summary>What an invitation is worth to who comes.</summary>
    internal static readonly (string Item, int Count)[] welcome = [("3", 5), ("10005", 2)];

    public void Open(Endpoints at)
    {
        at.AddSeed((_, seed) => seed["GIFT_CODE_SWITCH"] = new(1));
        at.Add("exchangeCode.php", IsInvited, Take);
        at.Add("inviteCode.php", call => call.Form.Word("op") == "check_redeem_entrance" ? Tree.Of(("canOpenRedeemUI", true))
            : Tree.Of(("invite_code", Invitation(call.Player)), ("callback_url", ""), ("image_url", ""), ("world_name", "Highmarch")));
        // Nobody is invited from a desktop but by his code.
        at.Add("share.php", _ => Tree.Of(("gems", 0)));
        at.AddStart("gift-codes", (turn, player) =>
        {
            foreach (var (_, code) in Wares.Of(turn.Realm).Codes)
                if (!IsLate(code, turn.Now)) Mail.Send(turn, 0, player.Id, code.Text("subject"), code.Text("letter"), more: Tree.Of(("giftCode", code.Text("code"))));
        }, demo: true, last: true);          // after older letters: clients sort them by number
    }

    private static bool IsLate(HashObject code, long now) => code.Long("until") is > 0 and var until && until < now;

    /// <summary>The code with which the player invites others: made once, and the same for ever.</summary>
    private static string Invitation(Player player)
    {
        if (player.Own.Text(Own) == "") player.Own.Set(RandomNumberGenerator.GetString(Letters, Length), Own);
        return player.Own.Text(Own);
    }

    private static string Typed(Form form) => form.Line("giftCode", LongestCode).ToUpperInvariant();

    /// <summary>Whether somebody else invites with that code, in whichever world he lives.</summary>
    private static object IsInvited(Realm realm, Letter letter)
    {
        var (typed, person) = (Typed(letter.Form), realm.Worlds.PersonOf(realm, letter.Sender));
        return typed.Length == Length && realm.Worlds.Settled.Any(world => world.Do(_ => world.Players.All.Any(other => other.Id != person && other.Own.Text(Own) == typed)));
    }

    private static HashObject? Find(Call call, string typed, bool isInvited) =>
        Wares.Of(call.Realm).Codes.Select(entry => entry.Value).FirstOrDefault(code => code.Text("code") == typed)
        ?? (isInvited
            ? Tree.Of((Came, 1), ("items", Tree.Of([.. welcome.Select(gift => (gift.Item, (object?)gift.Count))])))
            : null);

    /// <summary>Whoever invites him, a ruler comes only once.</summary>
    private static bool IsUsed(Player player, HashObject code, string typed) =>
        player.Own.At(Kept, typed) != null || (code.Contains(Came) && player.Own.At(Kept, Came) != null);

    private static HashObject Take(Call call, object? isInvited)
    {
        var typed = Typed(call.Form);
        var code = Find(call, typed, isInvited is true);
        var status = code == null ? Unknown : IsUsed(call.Player, code, typed) ? Used : IsLate(code, call.Now) ? Late : Good;
        var items = new HashObject();
        if (status == Good)
        {
            call.Player.Own.Set(1, Kept, typed);
            if (code!.Contains(Came)) call.Player.Own.Set(1, Kept, Came);
            foreach (var (item, count) in code.Children("items"))
            {
                call.Player.GiveItem(_Global.INT32(item), count.Long());
                items["i" + item] = count;
            }
        }
        return Tree.Of(("result", Tree.Of(("ok", true), ("status", status), ("items", items))));
    }
}

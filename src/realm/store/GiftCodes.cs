using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>Codes that stand for goods. Each ruler can use each of them once.</summary>
internal sealed class GiftCodes : IArea
{
    private const int Good = 0, Unknown = 1, Used = 2, Late = 3, LongestCode = 40;
    private const string Kept = "codes";

    public void Open(Endpoints at)
    {
        at.AddSeed((_, seed) => seed["GIFT_CODE_SWITCH"] = new(1));
        at.Add("exchangeCode.php", Take);
        at.AddStart("gift-codes", (turn, player) =>
        {
            foreach (var (_, code) in Wares.Of(turn.Realm).Codes)
                if (!IsLate(code, turn.Now)) Mail.Send(turn, 0, player.Id, code.Text("subject"), code.Text("letter"), more: Tree.Of(("giftCode", code.Text("code"))));
        }, demo: true);
    }

    private static bool IsLate(HashObject code, long now) => code.Long("until") is > 0 and var until && until < now;

    private static HashObject Take(Call call)
    {
        var typed = call.Form.Line("giftCode", LongestCode).ToUpperInvariant();
        var code = Wares.Of(call.Realm).Codes.Select(entry => entry.Value).FirstOrDefault(code => code.Text("code") == typed);
        var status = code == null ? Unknown : call.Player.Own.At(Kept, typed) != null ? Used : IsLate(code, call.Now) ? Late : Good;
        var items = new HashObject();
        if (status == Good)
        {
            call.Player.Own.Set(1, Kept, typed);
            foreach (var (item, count) in code!.Children("items"))
            {
                call.Player.GiveItem(_Global.INT32(item), count.Long());
                items["i" + item] = count;
            }
        }
        return Tree.Of(("result", Tree.Of(("ok", true), ("status", status), ("items", items))));
    }
}

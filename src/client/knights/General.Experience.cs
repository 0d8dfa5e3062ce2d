namespace Highmarch.Client;

// Items teach knights, and open the way to higher levels.
public sealed partial class General
{
    /// <summary>The experience within the level, the level, and the experience that it needs; zeros when the current city has no such knight.</summary>
    public int[] calcExpLvl(string kid) => calcExpLvl(kid, City);

    public int[] calcExpLvl(string kid, int cityId)
    {
        if (Record(cityId, _Global.INT32(kid)) is not { } knight) return [0, 0, 0];
        var level = Level(knight);
        var each = KnightRules.CoefficientOf(GameMain.GdsManager.GetGds<GDS_KnightBasic>(), _Global.GetString(knight["knightName"]), level,
            GearManager.Instance.GearKnights.GetKnight(Id(knight))?.IsTier() == true);
        return [_Global.INT32(knight["experience"]) - KnightRules.Before(level, each), level, KnightRules.Within(level, each)];
    }

    /// <summary>Uses one item to teach a knight. Without one, it is bought.</summary>
    public void useExpBoost(int itemId, int kid, Action? ok, ErrorFunc? error)
    {
        var (city, item) = (City, "i" + Text(itemId));
        var price = _Global.GetString(Seed.At("items", item)) is "" or "0" ? _Global.INT32(Datas.Instance.itemlist()?.At(item, "price")) : 0;
        object[] fields = [itemId, city, kid, price];
        // The others bring whole levels.
        if (ItemWorth.Lessons.ContainsKey(itemId)) VeskNet.reqGeneralExpBoost(fields, Learned, error);
        else VeskNet.reqGeneralExpLevelUp(fields, Learned, null);

        void Learned(HashObject reply)
        {
            Spend(itemId, 1);
            Learn(city, kid, reply);
            if (price != 0) Payment.Instance.SubtractGems(price, !_Global.GetBoolean(reply["isWorldGem"]));
            Changed(ok);
        }
    }

    /// <summary>Two kinds of items at once: "item01ID", "item01Count", "item02ID" and "item02Count" for "knightID".</summary>
    public void UseMulitItemExpBoost(Dictionary<string, int> choice, Action? ok, ErrorFunc? error)
    {
        var (city, kid, first, second) = (City, choice["knightID"], choice["item01ID"], choice["item02ID"]);
        VeskNet.ReqKnightMulitItemExpLevelUp([first, second, city, kid], reply =>
        {
            Spend(first, choice["item01Count"]);
            Spend(second, choice["item02Count"]);
            Learn(city, kid, reply);
            Changed(ok);
        }, error);
    }

    /// <summary>Raises a knight who stands at the bound of his tier. What the server refuses is told as usual: the last argument is never called.</summary>
    public void KnightPromote(int itemId, int kid, Action? ok, ErrorFunc? error)
    {
        var city = City;
        VeskNet.ReqKnightPromote([itemId, city, kid, 0], reply =>
        {
            if (Record(city, kid) is { } knight)
            {
                Spend(itemId, KnightRules.Requirement(GameMain.GdsManager.GetGds<GDS_KnightBasic>(), _Global.GetString(knight["knightName"]), Level(knight)).Count);
                knight.Make("promotionTier").Value = reply["promotionTier"]?.Value;
            }
            Changed(ok);
        }, null);
    }

    private static void Spend(int item, int count)
    {
        if (MyItems.Instance.countForItem(item) > 0) MyItems.Instance.subtractItem(item, count);
    }

    private static void Learn(int city, int kid, HashObject reply)
    {
        if (Record(city, kid) is { } knight)
        {
            knight.Make("experience").Value = _Global.GetString(reply["experience"]);
            knight.Make("knightLevel").Value = reply["newlevel"]?.Value;
        }
    }

    private static void Changed(Action? ok)
    {
        AvatarMgr.Instance.UpdateBySeed(Seed);
        ok?.Invoke();
    }
}

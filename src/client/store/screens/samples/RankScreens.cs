/*
 * Registers sample states for the rank, gift card and peace menus, each a method tagged with a
 * menu and a state name. Rank and WithCard call Settle to lay out the sample city, put their own
 * node into the seed, and push the menu last. The order matters, since Settle itself writes a vip
 * node of level 3. States that need no change to the seed go through Open.
 */
using static Highmarch.Client.StoreStates;

namespace Highmarch.Client;

/// <summary>Ranks, the gift card and the peace.</summary>
internal static class RankScreens
{
    private const string Card =
        """{"monthlyCard": {"isReceive": 0, "chestId": 10006, "chestName": "Steward's Card", "day": 5, "chestDesc": "Your steward sends it with his regards.", "subItems": {"3": 2, "1003": 3, "21000": 1}}}""";

    [ScreenState("VIPMenu", "full")]
    private static void High() => Rank("VIPMenu", 4, 3950, 6);

    [ScreenState("VIPMenu", "empty")]
    private static void Beginner() => Rank("VIPMenu", 0, 20, 0);

    [ScreenState("VIPMenu", "highest")]
    private static void Highest() => Rank("VIPMenu", 10, 12_000_000, 0);

    [ScreenState("VIPLevelUpMenu", "full")]
    private static void Risen() => Rank("VIPLevelUpMenu", 5, 4000, 0);

    [ScreenState("VIPLevelUpMenu", "empty")]
    private static void FirstRank() => Rank("VIPLevelUpMenu", 1, 100, 0);

    [ScreenState("TempVIPMenu", "full")]
    private static void ForATime() => Rank("TempVIPMenu", 4, 3950, 6);

    /// <summary>
    /// Differs from ForATime only in the last argument: 0 also makes the expiry equal the current
    /// time.
    /// </summary>
    [ScreenState("TempVIPMenu", "empty")]
    private static void Over() => Rank("TempVIPMenu", 4, 3950, 0);

    [ScreenState("MonthlyCardMenu", "full")]
    private static void Gift() => WithCard(Card);

    [ScreenState("MonthlyCardMenu", "empty")]
    private static void NoCard() => WithCard("{}");

    [ScreenState("MonthlyCardHelpMenu", "full")]
    private static void Rules() => Open("MonthlyCardHelpMenu", null);

    [ScreenState("MonthlyCardHelpMenu", "empty")]
    private static void RulesAlone() => Rules();

    [ScreenState("BuyPeacePopMenu", "full")]
    private static void Peace() => Open("BuyPeacePopMenu", JSONParse.ParseStatic("""
        {"Reason": "Your neighbours grow strong, and your peace ends soon. A castle of level 5 ends it at once.",
         "Desc": "Three more days of peace", "ProductId": "highmarch.gems.peace", "Discount": "50%"}
        """));

    [ScreenState("BuyPeacePopMenu", "empty")]
    private static void NoPeace() => Open("BuyPeacePopMenu", null);

    private static void Rank(string menu, int level, int points, int temporary)
    {
        Settle(true);
        SampleCity.Read<GDS_Vip>();
        // With three dollar signs only triple braces are filled in, so single braces stay JSON. A
        // temporary of 6 expires at unixtime + 3400, one of 0 at unixtime itself.
        var vip = JSONParse.ParseStatic($$$"""
            {"vipLevel": {{{level}}}, "vipPoint": {{{points}}}, "vipBuff": {{{temporary}}}, "vipBuffExpireTime": {{{GameMain.unixtime + (temporary == 0 ? 0 : 3400)}}}, "nextLoginPoint": 50, "successionalDays": 3}
            """)!;
        // One node serves as seed entry and menu parameter, so level and points agree in both.
        GameMain.Instance.getSeed()["vip"] = vip;
        Menus.PushMenu(menu, vip, "trans_immediate");
    }

    private static void WithCard(string card)
    {
        Settle(true);
        // "{}" has no monthlyCard, so the seed then keeps what Settle left there.
        if (JSONParse.ParseStatic(card)!["monthlyCard"] is { } node) GameMain.Instance.getSeed()["monthlyCard"] = node;
        GameMain.Instance.RefreshMonthlyCard();
        Menus.PushMenu("MonthlyCardMenu", null, "trans_immediate");
    }
}

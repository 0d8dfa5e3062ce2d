/*
 * Buys and collects what the shops and gift pages offer, and promises what each order must change,
 * so that the Wanderer can compare it with his holdings afterwards. Each deed opens its page,
 * waits for the answers, picks a row and reads name, amount or price from it before ordering.
 * Purchases for money end in TakeIt, the test store's dialog; the mist's pages share OpenMist.
 * Losses are promised as negative amounts.
 */
using System.Text.RegularExpressions;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>What the realm gives and sells: gems, offers, the steward's card, the welcome week, and the mist's shop.</summary>
internal static partial class StoreDeeds
{
    [Deed]
    private static bool BuyGems(Wanderer game)
    {
        game.Open("OfferMenu", Constant.OfferPage.Payment);
        game.Comes(game.IsAnswered, 20);
        if (game.Pick<PaymentNewItem>(row => row.btnDefault) is not { } pack) return false;
        game.Click(pack.btnDefault);
        game.Rest();
        return game.MaySitThere() && game.Press("Temple_BuyGoldModal.BuyGold_Button") && TakeIt(game);
    }

    [Deed]
    private static bool BuyAnOffer(Wanderer game)
    {
        game.Open("OfferMenu", Constant.OfferPage.Offer);
        game.Comes(game.IsAnswered, 20);
        // The priority also serves as the page's number when the tab is set, so categories without
        // one above 0 can't be chosen.
        if (game.One(PaymentOfferManager.Instance.GetOfferCategoryList().Where(page => page.priority > 0)) is not { } page) return false;
        Wanderer.At<OfferMenu>()?.SetMyItemPageTab(page.priority);
        game.Scroll();
        if (!game.MaySitThere() || game.Pick<OfferItem>(row => row.buyButton) is not { } row) return false;
        // A row shows only its title, so the offer behind it is found by that name. Without a
        // match there is nothing to promise, and he buys nothing.
        if (PaymentOfferManager.Instance.GetOfferList().FirstOrDefault(offer => offer.Name == row.titleContent.txt) is not { } offer) return false;
        // A monthly card promises no goods, an offer with a chest promises that one chest and not
        // its contents, and any other promises its items one by one.
        var goods = offer.IsMonthlyCard ? [] : offer.RewardChestId != 0 ? [(Wanderer.Name(offer.RewardChestId), 1L)] : Goods(offer.subItems);
        // A free offer is complete with its own button. A paid one goes on to the test store,
        // which adds the gems to the goods.
        return offer.IsFree ? game.Order(row.buyButton, goods) : game.Press(row.buyButton) && TakeIt(game, goods);
    }

    private static IEnumerable<(string, long)> Goods(HashObject? items) => ChestDetailDisplayData.GetOfferItems(items).Select(item => (Wanderer.Name(item.id), item.quant));

    /// <summary>The test store asks, and tells how many gems there are.</summary>
    private static bool TakeIt(Wanderer game, params IEnumerable<(string, long)> goods) =>
        game.Comes(() => game.Shows("TestStore.Question"), 10) && Gems.Match(game.Told("TestStore.Question")!) is { Success: true } gems
        && game.Order("TestStore.Buy", [("Common.Gems", Wanderer.Amount(gems.Groups[1].Value)), .. goods]);

    /// <summary>
    /// The amount must stand at the end of the question: from "1,200 gems" the group takes "1,200",
    /// with the comma.
    /// </summary>
    [GeneratedRegex(@"([\d,]+) gems$")]
    private static partial Regex Gems { get; }

    [Deed]
    private static bool TakeTheCardsGift(Wanderer game)
    {
        // Without a card the realm begins one, and the client has to fetch the news before the
        // menu can show it.
        if (!GameMain.Instance.IsHaveMonthlyCard())
        {
            game.Ask(turn => { CardRealm.Begin(turn, turn.Player(game.Ruler.Id)!, 900); return 0; });
            game.News();
        }
        game.Open("MonthlyCardMenu");
        return game.MaySitThere() && game.Order("Monthlypack.Collect", TodaysGift());

        // A new day of the card may begin before he presses.
        static IEnumerable<(string, long)> TodaysGift()
        {
            // The yield puts the reading of the card off until the promise is gone through.
            // Returning the goods directly would read the card at the call, and the gift could be
            // that of the day before.
            foreach (var gift in Goods(GameMain.Instance.GetMonthlyCard()?["subItems"])) yield return gift;
        }
    }

    [Deed]
    private static bool TakeAGiftOfTheWelcomeWeek(Wanderer game)
    {
        if (!GameMain.Instance.IsOpenNewRecallEvent()) return false;
        game.Open("NewRecallEventMenu");
        game.Comes(game.IsAnswered, 20);
        // A day whose claim is not visible gives no button, so only one that can be taken now is
        // picked.
        if (!game.MaySitThere() || game.Pick<NewRecallEventDailyLoginMenuItem>(day => day.claim.isVisible() ? day.itemBtn : null) is not { } day) return false;
        // The description is an amount with a sign before it: "x 5" is trimmed to "5".
        return game.Order(day.itemBtn, (day.title!.txt, Wanderer.Amount(day.description!.txt.Trim('x', '×', ' '))));
    }

    [Deed]
    private static bool BuyBeforeTheMist(Wanderer game)
    {
        if (!OpenMist(game, 2) || game.Pick<MistExpeditionMenuShopItem>(row => row.btnSelect) is not { } row) return false;
        // Both are kept as texts read now, for the row may hold another offer by the time he pays.
        var (name, price) = (row.title!.txt, Wanderer.Amount(row.priceLabel.txt));
        // Shadow gems are not counted as his to spend: with 500 gems, 100 of them shadow, a price
        // of 450 is too high.
        if (price > game.Ruler.Gems() - game.Ruler.Seed.Long("player", "shadowGems") || name.Any(char.IsDigit)) return false;      // bags and crates are told by what is in them
        // Every few hours other offers take the rows' places: he looks once more before he pays.
        if (!MyItems.Instance.IsCanBatchBuy(row.ID))
            return game.Order(() => row.title.txt == name && Wanderer.Amount(row.priceLabel.txt) == price ? game.Seen(row.btnSelect) : default, ("Common.Gems", -price), (name, 1));
        return game.Press(row.btnSelect) && game.Order("Common.Buy", ("Common.Gems", -price), (name, 1));       // asks how many
    }

    [Deed]
    private static bool BringCoinsFromTheMist(Wanderer game)
    {
        game.Need(MistRules.Coin, 200);
        game.Need(MistRules.Mark, 3);
        if (!OpenMist(game, 3) || game.One(game.Rows()) is not { Widget: not null } row) return false;
        game.Click(row);
        game.Rest();
        if (Wanderer.At<MistExpeditionMenuExchangeEventListMenu>() is not { } page || !game.MaySitThere()) return false;
        // Only an offer that wants all its pieces and gives a single reward is taken, since the
        // promise below lists every piece as spent. The page in front tells which offer it is.
        if (Museum.Instance.getMistExpeditionMenu?.Find(offer => game.Shows(offer.eventName)) is not { IsOrLogic: false, batchReward: false } offer) return false;
        return game.Order(page.claimBtn, [(Wanderer.Name(offer.itemId), offer.itemNum), .. offer.pieces.Select(piece => (Wanderer.Name(piece.id), -piece.needNum))]);
    }

    private static bool OpenMist(Wanderer game, int page)
    {
        // An expedition under way would keep the shop pages from him, so the realm ends it before
        // the menu opens.
        game.Ask(turn => { if (new Expedition(turn, turn.Player(game.Ruler.Id)!) is { Run: not null } mist) mist.End(); return 0; });
        game.Open("MistExpeditionMenu");
        if (Wanderer.At<MistExpeditionMenu>() is not { } menu || MistExpeditionManager.GetInstance().IsMistExpeditionContinue()) return false;
        menu.toolBar.selectedIndex = page;
        menu.ShowToolBarPage(page);
        // The page's rows come with an answer, so the deeds may read them only after this wait.
        game.Comes(game.IsAnswered, 20);
        game.Rest();
        return game.MaySitThere();
    }
}

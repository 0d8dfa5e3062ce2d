/*
 * Plays out what a player does with goods: buying in the shop, using an item, claiming a quest and
 * playing for tokens. Each deed opens a page, picks something on it and reads from its labels what
 * must change, then hands button and changes to Order. A deed answers false when the page offers
 * nothing to do. Price is shared with deeds elsewhere that pay gems.
 */
using System.Text.RegularExpressions;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>What is bought, used and given.</summary>
internal static partial class GoodsDeeds
{
    [Deed]
    private static bool Buy(Wanderer game)
    {
        game.Open("InventoryMenu");
        game.Tap("MainChrome.ShopTab_Title");
        game.Tap(game.One(["Common.Misc", "Common.Speedup", "Common.Combat", "Common.Resources", "Common.Chest"])!);
        game.Comes(game.IsAnswered, 20);        // today's prices come a little later
        // The var pattern is true for any number and only names the price; an offer dearer than
        // his gems ends the deed.
        if (game.Pick<InventoryObj>(row => row.btnSelect) is not { } row || Price(row.saleComponent) is var price && price > game.Ruler.Gems()) return false;
        var name = row.title!.txt;
        // Name and price were read before any press. Without a look inside, one press buys a
        // single piece.
        if (!row.btnPeekInside.visible) return game.Order(row.btnSelect, ("Common.Gems", -price), (name, 1));
        game.Press(row.btnSelect);         // asks how many
        return game.Order("Common.Buy", ("Common.Gems", -price), (name, 1));
    }

    /// <summary>What a thing costs today.</summary>
    internal static long Price(SaleComponent offer) => Wanderer.Amount((offer.isCutSale ? offer.cutPriceLabel : offer.salePriceLabel)!.txt);

    [Deed]
    private static bool UseAnItem(Wanderer game)
    {
        game.Open("InventoryMenu");
        game.Tap("MainChrome.MyItemsTab_Title");
        game.Tap(game.One(["Common.Misc", "Common.Speedup", "Common.Combat", "Common.Resources"])!);
        // Rows whose button says something other than Use are passed over.
        return game.Pick<InventoryObj2>(row => row.btnSelect?.txt == Datas.getArString("Common.Use_button") ? row.btnSelect : null) is { } item
            && game.Order(item.btnSelect, (item.title!.txt, -1));
    }

    [Deed]
    private static bool ClaimAQuest(Wanderer game)
    {
        game.Open("Mission");
        if (game.One(game.Buttons("QuestsModal.GetReward")) is not { Widget: not null } button) return false;
        game.Click(new System.Numerics.Vector2(100, button.Area.Center.Y));         // its page tells the reward
        game.Rest();
        if (game.Part<MIssionItemObj>() is not { } page) return false;
        // Reward texts that don't fit the pattern are dropped, so they are not among the expected
        // changes.
        var rewards = page.componentObj.getUIObject().OfType<QuestRewardItem>().Select(reward => Reward.Match(reward.itemName.txt)).Where(found => found.Success)
            .Select(found => (found.Groups[1].Value, Wanderer.Amount(found.Groups[2].Value)));
        return game.Order("QuestsModal.GetReward", [.. rewards]);
    }

    /// <summary>One box or all nine, with or without a token.</summary>
    [Deed]
    private static bool PlayWithTheWitch(Wanderer game)
    {
        // Enough for the dearest choice below, all boxes at three tokens each.
        game.Need(Constant.ItemId.WizardsToken, 3 * WizardRules.Boxes);
        game.Open("GambleMenu");
        if (game.Number(2) == 0) game.Tap("fortuna_gamble.AdvancedGame");
        game.Comes(game.IsAnswered, 20);
        if (Wanderer.At<GambleMenu>() is not { } page || game.One(new[] { page.btnFreeToken, page.btnPlay, page.btnNinePlay }.Where(way => game.Seen(way).Widget != null)) is not { } way) return false;
        // A first line without a digit means one token a box.
        var each = page.labelDescription.txt.Split('\n')[0].Any(char.IsDigit) ? Wanderer.Amount(Digits.Match(page.labelDescription.txt).Value) : 1;
        // Free costs 0. All boxes cost one token each, or three on the tab with index 1; a single
        // box costs what the label said.
        var price = way == page.btnFreeToken ? 0 : way == page.btnNinePlay ? WizardRules.Boxes * (page.titleTab!.selectedIndex == 1 ? 3 : 1) : each;
        return game.Press(way) && game.Order(game.One(page.btnBoxes), (Wanderer.Name(Constant.ItemId.WizardsToken), -price));
    }

    [GeneratedRegex(@"\d+")]
    private static partial Regex Digits { get; }

    /// <summary>
    /// "Food: 1,500" gives "Food" and "1,500"; the colon may be missing, and the number must end
    /// the text.
    /// </summary>
    [GeneratedRegex(@"^(.+?):? ([\d,]+)\s*$")]
    private static partial Regex Reward { get; }
}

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
        if (game.Pick<InventoryObj>(row => row.btnSelect) is not { } row || Price(row.saleComponent) is var price && price > game.Ruler.Gems()) return false;
        var name = row.title!.txt;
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
        var title = game.Drawn.LastOrDefault(it => it.Text == "Reward:");
        if (title.Widget == null) return false;
        var rewards = game.Drawn.Where(it => it.Area.Y > title.Area.Y && it.Area.Y < 860).Select(it => Reward.Match(it.Text)).Where(found => found.Success)
            .Select(found => (found.Groups[1].Value, Wanderer.Amount(found.Groups[2].Value)));
        return game.Order("QuestsModal.GetReward", [.. rewards]);
    }

    [GeneratedRegex(@"^(.+?):? ([\d,]+)\s*$")]
    private static partial Regex Reward { get; }
}

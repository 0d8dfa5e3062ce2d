/*
 * Handles relics through three screens: the dialog for using items, a hero's places and the
 * warehouse. Wearing and taking off start at OpenAPlace, feeding and locking at ChooseARelic, and
 * each deed ends in an order that the Wanderer checks. Stored picks from whichever list is open,
 * so the screen must be opened before it is called.
 */
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Relics are made, put on, taken off, fed and locked.</summary>
internal static class RelicDeeds
{
    private const int Key = 45024, Shard = 45100;

    [Deed]
    private static bool MakeARelic(Wanderer game)
    {
        // The range has 24 numbers, 45001 to 45024, so Key itself is among them, and Shard is
        // added behind.
        var item = game.One(Enumerable.Range(45001, Key - 45000).Append(Shard));
        if (game.Ruler.Items(item) == 0) return false;
        game.Open(nameof(BatchUseAndBuyDialog), new BatchUseAndBuyDialog.BatchBuyAndUseParam { itemId = item });
        // Only the loss of one item is promised. What comes out of it is not named, and a gain
        // that was not promised counts as no fault.
        return game.Order("Common.Use_button", (MyItems.GetItemName(item), -1));
    }

    [Deed]
    private static bool WearARelic(Wanderer game)
    {
        if (!OpenAPlace(game) || Stored(game) is not { Widget: not null } relic) return false;
        game.Press(relic);
        return game.Order("HeroRelic.Change");
    }

    [Deed]
    private static bool TakeARelicOff(Wanderer game) => OpenAPlace(game) && game.Order("HeroRelic.Unload");

    [Deed]
    private static bool FeedARelic(Wanderer game)
    {
        if (!ChooseARelic(game) || !game.Press("HeroRelic.UpgradeBtn")) return false;
        // When the quick way is not taken or its button can't be pressed, he goes on and feeds by
        // hand.
        if (game.Number(2) == 0 && game.Press("relicupgrade.quick"))
            return game.Press("Common.OK_Button") && game.Order("Common.Yes");
        // The list is searched anew for each piece, and a round that finds nothing to click is
        // simply passed over.
        for (var food = 1 + game.Number(4); food > 0; food--)
            if (Stored(game) is { Widget: not null } relic) game.Click(relic);
        return game.Order("HeroRelic.UpgradeBtn");
    }

    [Deed]
    private static bool LockARelic(Wanderer game) => ChooseARelic(game) && game.Order(game.Shows("HeroRelic.Lock") ? "HeroRelic.Lock" : "HeroRelic.Unlock");

    /// <summary>One of a hero's four places, with what could lie there.</summary>
    private static bool OpenAPlace(Wanderer game) => HeroDeeds.OpenAHero(game, "HeroHouse.RelicButton") && game.Press("HeroHouse.RelicButton")
        && game.Press(game.OneOf<HeroRelicItem>(place => place.relicBack));

    private static bool ChooseARelic(Wanderer game)
    {
        game.Open("HeroRelicWarehouseMenu");
        if (Stored(game) is not { Widget: not null } relic) return false;
        game.Click(relic);
        game.Rest();
        return true;
    }

    /// <summary>The relics of a list.</summary>
    private static GuiDrawn Stored(Wanderer game) => game.OneOf<HeroSimpleRelicItem>(relic => relic.relicBack);
}

/*
 * Opens chests and sells goods from the bag, and states what each order should change. Use finds
 * the chest's row and follows whichever dialog comes: none, a single use, several at once, or a
 * choice of rewards. OpenAChest then reads the shown rewards and promises them as gains. Amounts
 * are read back from the dialogs, so that the expected change follows what the client accepted.
 */
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Chests are opened, one or several at once, or sold; and what nobody needs is.</summary>
internal static class ChestDeeds
{
    private const int ChestPage = 5;

    /// <summary>He gets what he is shown.</summary>
    [Deed]
    private static bool OpenAChest(Wanderer game)
    {
        if (!Use(game)) return false;
        game.Comes(() => Wanderer.IsAt("ChestDetail"));
        game.Rest();
        if (!Wanderer.IsAt("ChestDetail")) return true;         // a single plain one tells it in a line that passes
        // A reward is drawn as its name followed by its count: the texts "Gold" and "X 500" one
        // after the other become 500 of Gold. Pairs whose second text does not begin with "X " are
        // passed over.
        var texts = game.Drawn.Select(it => it.Text).Where(text => text != "").ToList();
        game.PromiseMore(texts.Zip(texts.Skip(1)).Where(pair => pair.Second.StartsWith("X ", StringComparison.Ordinal)).Select(pair => (pair.First, Wanderer.Amount(pair.Second[2..]))));
        return true;
    }

    private static bool Use(Wanderer game)
    {
        // Chests above the ruler's level are left out, as he could not open them.
        var kinds = game.Ask(turn => Chest.All(turn.Realm.Tables).Where(chest => chest.Level <= game.Ruler.Level()).Select(chest => chest.Id).ToList());
        var chest = game.One(kinds);
        game.Need(chest, 1 + game.Number(5));
        game.OpenBag(ChestPage, chest);
        var name = Datas.getArString("itemName.i" + Text(chest));       // chests of a level have another one in the list
        if (game.Drawn.FirstOrDefault(it => it.Text == MyItems.GetRowName(chest)) is not { Widget: not null } title) return false;
        // The row's button is the first one drawn no more than 10 above the title's top edge;
        // those of earlier rows lie higher.
        if (game.Drawn.FirstOrDefault(it => it is { Widget: Button, Text: "Use" or "Use several" or "···" } && it.Area.Y > title.Area.Y - 10) is not { Widget: not null } use) return false;
        // What is neither a chest of choice nor usable in bulk is used at once, with no dialog
        // between.
        if (use.Text == "Use" && !MystryChest.Instance.priv_IsChest(chest) && !MyItems.Instance.IsCanBatchUse(chest)) return game.Order(() => use, (name, -1));
        game.Press(use);
        if (Wanderer.IsAt("ChestSellAndUseDialog")) return game.Order("Common.Use_button", (name, -1));
        var count = 1L;
        if (Wanderer.IsAt("BatchUseAndBuyDialog"))
        {
            // Between 1 and 10, but no more than he owns: with 3 in the bag, 1 to 3.
            count = 1 + game.Number((int)Math.Min(10, game.Ruler.Items(chest)));
            game.Write(game.Drawn.Last(it => it.Widget is InputText), Text((int)count));
            // Read back from the field, which may have changed what was written.
            count = Wanderer.Amount(((BatchUseAndBuyDialog)MenuMgr.Instance.getMenu("BatchUseAndBuyDialog")!).m_inputEditor.txt);
            if (!MystryChest.Instance.priv_IsChest(chest)) return game.Order("Common.Use_button", (name, -count));
            game.Press("Common.Use_button");
        }
        if (!Wanderer.IsAt("CustomChestDetail")) return false;
        var choice = (CustomChestDetail)MenuMgr.Instance.getMenu("CustomChestDetail")!;
        var rewards = choice.rewardList.GetItemLists().OfType<CustomChestDetailItem>().Select(row => row.btnSelect!).ToHashSet<object>();
        // The list is copied first, because clicks change what is drawn. Choosing stops when the
        // dialog says that its limit is reached.
        foreach (var reward in game.Drawn.Where(it => it.Widget != null && rewards.Contains(it.Widget)).ToList())
            if (!choice.IsChooseLimit()) game.Click(reward);
        // The count is still 1 if no dialog asked for a number.
        return game.Order("Common.OpenBtn", (name, -count));
    }

    [Deed]
    private static bool SellWhatIsLeft(Wanderer game)
    {
        var page = game.Number(11);
        game.OpenBag(page, 0);
        game.Scroll();
        if (game.One(game.Whole("Common.Sell")) is not { Widget: not null } sell) return false;
        game.Press(sell);
        if (!Wanderer.IsAt("SellItemPopupMenu")) return false;
        var offer = (SellItemPopupMenu)MenuMgr.Instance.getMenu("SellItemPopupMenu")!;
        // At least 1 and at most 20, or all he has if that is less.
        game.Write(game.Drawn.Last(it => it.Widget is InputText), Text(1 + game.Number((int)Math.Min(20, Wanderer.Amount(offer.all.txt)))));
        // Name, count and gold are read before the press, while the offer is still in front. The
        // item must then fall by the count and the gold rise by the sum shown.
        var (name, count, gold) = (offer.itemName.txt, Wanderer.Amount(offer.input.txt), Wanderer.Amount(offer.goldWillGet.txt));
        game.Press("Common.Sell");
        return game.Order("Common.OK_Button", (name, -count), ("ResourceName.a0", gold));
    }

    private static string Text(int number) => number.ToString(System.Globalization.CultureInfo.InvariantCulture);
}

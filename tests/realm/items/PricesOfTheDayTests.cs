/*
 * Checks the shop's prices against the item table and the realm's offers, then plays a client over
 * midnight to see that both sides change prices alike. The two client tests start in
 * InTheShopBeforeMidnight, which brings the realm's clock to 200 seconds before the day ends and
 * leaves the chest page open with drawn texts recorded. Cut and Price ask the realm at its present
 * time, so the same call answers differently once midnight is past. Shows looks for such an answer
 * among the texts on the screen.
 */
using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Each day other things are cheap.</summary>
public sealed class PricesOfTheDayTests : IDisposable
{
    private const int Chests = 4;

    private readonly TestRealm realm = new(options => options with { Demo = true });

    public void Dispose() => realm.Dispose();

    /// <summary>Of each kind, from the weakest to the strongest that last equally long.</summary>
    [Theory]
    [InlineData(261, 263, 281, 264)]
    [InlineData(271, 273, 301, 274)]
    [InlineData(410, 411, 412)]
    [InlineData(3501, 3502, 3503, 3504)]
    [InlineData(3511, 3512, 3513)]
    public void AStrongerBoostCostsMore(params int[] items)
    {
        var prices = items.Select(Price).ToList();
        // Holds only for strictly rising prices: 5, 5, 9 would become 5, 9 on the left and fail,
        // so equal prices are refused as well as falling ones.
        Assert.Equal(prices.Distinct().Order(), prices);

        int Price(int item) => realm.Realm.Tables.Data.Int("itemlist", "i" + Text(item), "price");
    }

    /// <summary>They are sold at the gate, too, where the price is always the same.</summary>
    [Fact]
    public void BagsOfSpearsAreNeverCheaper() =>
        Assert.DoesNotContain(Enumerable.Range(0, 1000).SelectMany(day => Offers.Cut(realm.Realm.Tables, day * (long)Day)), cut => cut.Offer.Item.Contains("inBag"));

    /// <summary>Also in a shop that was open over midnight, and when the whole state comes before the news of the day.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void AfterMidnightTheShopAsksWhatTheRealmTakes(bool isOpen, bool wholeFirst)
    {
        using var game = InTheShopBeforeMidnight();
        // The closed shop is opened again only after midnight, at the end of the waits.
        if (!isOpen) MenuMgr.Instance.PopMenu(nameof(InventoryMenu));
        game.Play(5);
        realm.Clock.Pass(200);
        // Here the client's own waiting update is cancelled and the whole state fetched first; the
        // ordinary update is asked for only after that.
        if (wholeFirst)
        {
            GameMain.Instance.CancelUpdateSeed();
            GameMain.isUpdateSeed = true;
            GameMain.Instance.updateSeed();
            game.Play(3);
            GameMain.Instance.seedUpdate(false);
        }
        game.Play(65);
        if (!isOpen) InventoryMenu.Open(0, Chests);
        // Cut is asked anew at each look, so this waits for the chest of the new day, not for the
        // one seen before midnight.
        game.Until("the prices of the new day", () => Shows(game, Cut()), 10);
        foreach (var category in (int[])[Shop.GENERAL, Shop.SPEEDUP, Shop.ATTACK, Shop.PRODUCT])
            foreach (var row in Shop.Instance.getArrayByType(category)!)
                Assert.Equal(Price(_Global.INT32(row["ID"])), Shop.Instance.getCurPriceOfItem(category, _Global.INT32(row["ID"])));
        Assert.Empty(game.Faults);
    }

    /// <summary>He opened the question while it was cheap, and thought about it until after midnight.</summary>
    [Fact]
    public void NobodyPaysMoreThanTheQuestionSays()
    {
        using var game = InTheShopBeforeMidnight();
        // A cut price of 0 means that the chest is not cheaper today, so the first one above 0 is
        // on offer now.
        var (item, price) = realm.Realm.Do(turn => Chest.All(turn.Realm.Tables).Select(chest => (chest.Id, Price: chest.CutPrice(turn.Realm.Tables, turn.Now))).First(chest => chest.Price > 0));
        MenuMgr.Instance.PushMenu(nameof(BatchUseAndBuyDialog), new BatchUseAndBuyDialog.BatchBuyAndUseParam { itemId = item, isBuy = true, price = price }, "trans_immediate");
        var (dialog, gems) = (MenuMgr.Instance.getMenu<BatchUseAndBuyDialog>()!, realm.Player.Gems());
        game.Play(1);
        Assert.Equal(price, _Global.INT32(dialog.m_lbGems.txt));
        game.Play(205);
        // Read after midnight and just before the click: the dialog may keep the old price or show
        // a new one, but what is paid must equal what it showed.
        var shown = _Global.INT32(dialog.m_lbGems.txt);
        (dialog.m_btnBuy.visible ? dialog.m_btnBuy : dialog.m_btnUse).Click();
        game.Until("the purchase", () => realm.Player.Gems() < gems, 5);
        Assert.Equal(shown, gems - realm.Player.Gems());
    }

    private RunningGame InTheShopBeforeMidnight()
    {
        // At ten in the morning, 36000 seconds into a day of 86400, this passes 86400 - 36000 -
        // 200 = 50200 seconds.
        realm.Clock.Pass(Duration.Day - realm.Clock.GetUtcNow().ToUnixTimeSeconds() % Duration.Day - 200);
        var game = new RunningGame(realm);
        game.UntilCity();
        game.Stage.Gui!.Recording = true;
        InventoryMenu.Open(0, Chests);
        // Waiting for idle menus as well keeps a test from closing or covering the shop while it
        // is still moving.
        game.Until("the prices", () => Shows(game, Cut()) && MenuMgr.Instance.IsIdle, 10);
        return game;
    }

    /// <summary>
    /// Throws for an item without an offer, so the loop over the shop's rows also proves that the
    /// realm sells each of them.
    /// </summary>
    private int Price(int item) => realm.Realm.Do(turn => Offers.Find(turn.Realm.Tables, item, turn.Now)!.Value.Price);

    /// <summary>The chest that is cheaper today.</summary>
    private (string Name, string Price) Cut() => realm.Realm.Do(turn =>
    {
        var chest = Chest.All(turn.Realm.Tables).First(chest => chest.CutPrice(turn.Realm.Tables, turn.Now) > 0);
        return (MystryChest.Instance.GetChestName(chest.Id), chest.CutPrice(turn.Realm.Tables, turn.Now).ToString(CultureInfo.InvariantCulture));
    });

    /// <summary>Both stand in one row.</summary>
    private static bool Shows(RunningGame game, (string Name, string Price) chest) => game.Stage.Gui!.Drawn.Where(it => it.Text == chest.Name)
        .Any(name => game.Stage.Gui.Drawn.Any(it => it.Text == chest.Price && Math.Abs(it.Area.Y - name.Area.Y) < 100));
}

/*
 * Lets a running client use, buy, sell and gamble with things, and then compares its bag, gems and
 * state with the realm's. Each test starts its own RunningGame on the shared field realm and waits
 * for the city; where chests matter it waits for their list, too. Changes made through
 * realm.Change happen on the realm's side, so a test restarts the client or waits where the client
 * has to know of them. Some tests spoil an answer on purpose, to see that the client catches up
 * with what the realm has done.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The client uses its things on a realm, and both sides agree afterwards.</summary>
public sealed class BagRoadTests : IDisposable
{
    /// <summary>These open a screen, which asks for more.</summary>
    private static readonly ItemAction[] Asking = [
        ItemAction.Cities, ItemAction.Wizard, ItemAction.Province, ItemAction.Teleport,
        ItemAction.RulerName, ItemAction.CityName, ItemAction.Portrait];
    /// <summary>What they belong to is not open yet.</summary>
    private static readonly ItemAction[] Later = [ItemAction.Hero, ItemAction.Relic, ItemAction.Emblem, ItemAction.HeadFrame, ItemAction.ChatFrame, ItemAction.Rank];

    private readonly TestRealm realm = new(options => options with { Demo = true });

    public void Dispose() => realm.Dispose();

    /// <summary>
    /// Writes "id:count" for the things in the client's seed, in the order of their numbers. Both
    /// sides are asked about the same ids, so two equal texts mean equal bags, and a failure shows
    /// which count differs.
    /// </summary>
    private static string Items(Func<int, long> count) =>
        string.Join(' ', GameMain.Instance.getSeed()["items"]!.Select(item => _Global.GetIdFromKey(item.Key)).Order().Select(id => $"{id}:{count(id)}"));

    /// <summary>
    /// Brings the castle of city 101 to what carmot asks for. Tests that use a carmot boost call it
    /// first.
    /// </summary>
    private void OpenCarmot() => realm.Change(player => player.City(101).Building(0)!.Set(MarchRules.CastleForCarmot, "a1"));

    /// <summary>No button of the bag does nothing.</summary>
    [Fact]
    public void EachItemThatCanBeUsedChangesSomething()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        // The loop below asks whether a thing is a chest, which can be told only once this list
        // has come.
        game.Until("the list of chests", () => MystryChest.Instance.IsLoadFinish);
        OpenCarmot();
        realm.Change(player => player.Seed.Set(0, "player", "beginnerProtectionExpireUnixTime"));       // or no dove leaves its cage
        var bag = MyItems.Instance;
        // A boost takes the place of a weaker one only, and the stronger ones have the higher numbers.
        var rows = Enum.GetValues<MyItems.Category>().SelectMany(bag.GetList).Where(row => row.useInList).DistinctBy(row => row.id).OrderBy(row => row.id).ToArray();
        var silent = new List<string>();
        var used = 0;
        foreach (var row in rows)
        {
            var action = ItemActions.Of(row.id, bag);
            if (action == ItemAction.None || Asking.Contains(action) || Later.Contains(action) || MystryChest.Instance.priv_IsChest(row.id)) continue;
            if (General.Instance.IsShopProp(row.id)) continue;       // the hall is full
            if (action is ItemAction.Feast or ItemAction.Song) continue;     // all houses are full, and all are happy
            if (action == ItemAction.Dove) continue;                // a new ruler is protected already
            if (action == ItemAction.DrillSergeant) continue;       // only while troops are trained
            if (row.id is 146 or 147 || BoostItems.IsCrystal(row.id)) continue;      // one boost of carmot shuts out the other, and clover the crystals
            var (before, theirs) = (bag.countForItem(row.id), realm.Player.Items(row.id));
            bag.Use(row.id);
            // A thing that does nothing runs into the limit of 3. The exception is swallowed, so
            // that the loop goes on and the test can name all silent things together at its end.
            try
            {
                game.Until("the use of " + row.id, () =>
                {
                    game.Agree();       // to the end of a weaker one
                    return bag.countForItem(row.id) != before;
                }, 3);
            }
            catch (TimeoutException) { }
            // Both sides must have moved: a count that changed only in the client, or only on the
            // realm, makes the thing silent as well.
            if (bag.countForItem(row.id) == before || realm.Player.Items(row.id) == theirs) silent.Add($"{row.id} ({action})");
            used++;
        }
        Assert.True(silent.Count == 0, string.Join(", ", silent));
        // Guards the test itself: if the conditions above skipped nearly all rows, nothing would
        // be silent and nothing proven.
        Assert.InRange(used, 100, 1000);
        // Leaves time for what is still under way before the whole bag and the gems are compared.
        game.Play(35);
        Assert.Equal(Items(realm.Player.Items), Items(id => bag.countForItem(id)));
        Assert.Equal(realm.Player.Gems(), Payment.Instance.DisplayGems);
        Assert.Empty(game.Faults);
    }

    /// <summary>They cost many gems, and must not be good for nothing but to be sold.</summary>
    [Fact]
    public void LettersThatBringKnightsCanBeUsed()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        // Takes the letters from the data file and not from the bag, so he need not own any.
        // Should the filter find none, the next line fails instead of letting the test pass on an
        // empty list.
        int[] letters = [.. Datas.Instance.itemlist()!.Select(item => _Global.GetIdFromKey(item.Key)).Where(id => id > 16 && General.Instance.IsShopProp(id))];
        Assert.NotEmpty(letters);
        Assert.All(letters, id => Assert.True(MyItems.Instance.priv_isItemCanUse(id, (int)MyItems.Category.General), $"{id}"));
    }

    /// <summary>It works for the ruler although nobody could tell him: the client fetches the state anew.</summary>
    [Fact]
    public void ABoostWhoseAnswerWasLostIsShown()
    {
        const int Sieve = 144;
        using var game = new RunningGame(realm);
        game.UntilCity();
        OpenCarmot();
        // The realm carries the order out and only the answer is spoiled, so the boost runs while
        // the client knows nothing of it.
        realm.Realm.Troubles.Make("boostCollectRoziri.php", Trouble.CutShort);
        MyItems.Instance.Use(Sieve);
        game.Until("the dialog", ErrorMgr.Instance.IsShowError);
        ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
        game.Until("the boost", () => GameMain.Instance.getSeed().Long("bonus", "bC3000", "bT3001") > 0);
        // The sieve that was used up must be missing in the client's bag, too.
        Assert.Equal(realm.Player.Items(Sieve), MyItems.Instance.GetItemCount(Sieve));
    }

    /// <summary>He does not press "Retry": a frame that he has paid for would stay locked, and the gate that rests would look free.</summary>
    [Fact]
    public void AFrameAndAGateWhoseAnswersWereLostAreKnown()
    {
        const int Frame = 47201;
        using var game = new RunningGame(realm);
        game.UntilCity();
        realm.Change(player => player.GiveItem(Frame, 1));
        // The gift was made on the realm, and the client hears of it only after a while.
        game.Until("the frame", () => MyItems.Instance.countForItem(Frame) > 0, 40);
        Lose("decorationUnlock.php", () => MyItems.Instance.Use(Frame));
        // Asks for the opposite of what the gate is now, "1" to "0" or "0" to "1", so that the
        // order is a real change.
        Lose("gate_proto.php", () => Castle.Instance.sanctuaryChange(101, realm.Player.City(101).Stats.Text("gate") == "1" ? "0" : "1", null));
        // True is waited for here as the sign that the frame is his.
        game.Until("his frame", () => FrameMgr.Instance.HeadFrameLock("img47201"), 70);
        // The time up to which the gate rests lies ahead of now, so the client knows that the lost
        // order was carried out.
        Assert.True(Castle.Instance.GetCurCityTKGateCoolTime() > GameMain.unixtime);

        // Gives an order whose answer comes back empty, and closes the dialog without a retry. It
        // returns only when the dialog has gone; otherwise the second call could take the first
        // one's dialog for its own.
        void Lose(string endpoint, Action order)
        {
            realm.Realm.Troubles.Make(endpoint, Trouble.Empty);
            game.Do(order);
            game.Until("the dialog", ErrorMgr.Instance.IsShowError, 40);
            ErrorMgr.Instance.m_errorDialog.btnClose!.Click();
            game.Until("no dialog", () => !ErrorMgr.Instance.IsShowError());
        }
    }

    [Fact]
    public void ThingsAreBoughtChosenAndSold()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        var (shop, bag) = (Shop.Instance, MyItems.Instance);
        game.Until("shop and chests", () => !shop.updateShop && MystryChest.Instance.IsLoadFinish);
        // Looks through four kinds of the shop for the first thing with a cut price, so that a
        // purchase at a sale price is tried, too. Numbers 4202 to 4210 are passed over, and so is
        // what he couldn't use now.
        var cut = Enumerable
            .Range(1, 4)
            .SelectMany(kind => shop.getArrayByType(kind)!)
            .First(row => _Global.INT32(row["salePrice"]) != _Global.INT32(row["price"]) && _Global.INT32(row["ID"]) is < 4202 or > 4210
                && MyItems.WhyNoUse(_Global.INT32(row["ID"])) == null);        // about the others the shop asks
        foreach (var item in (int[])[_Global.INT32(cut["ID"]), 3, 60001])
        {
            var (had, done) = (bag.countForItem(item), false);
            // The chest is sold under the shop's own category, while other things have theirs in
            // the data file. The price is looked up by it.
            var category = item == 60001 ? Shop.CHEST : _Global.INT32(Datas.Instance.itemlist()?.At("i" + item, "category"));
            // The price handed over is for all three, not for one. The callback sets done, which
            // the next line waits for.
            shop.BuyInventory(item, 3L * shop.getCurPriceOfItem(category, item), 3, false, () => done = true, isAgreed: true);
            game.Until("the purchase", () => done);
            Assert.Equal((had + 3, had + 3), (bag.countForItem(item), realm.Player.Items(item)));
        }
        var gold = new City(realm.Player, 101).Stock(City.Gold);
        SellItemMgr.instance.RequestSell(3, 5);
        // Five at 20 gold each bring 100. The city's stock may grow meanwhile, so more than that
        // is allowed.
        game.Until("the sale", () => realm.Player.Items(3) == bag.countForItem(3) && new City(realm.Player, 101).Stock(City.Gold) >= gold + 100);
        game.Play(35);
        Assert.Equal(realm.Player.Gems(), Payment.Instance.DisplayGems);
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void TheWizardsBoxesAreOpened()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        Assert.Equal(4, _Global.INT32(GameMain.Instance.getSeed()["hasFreePlay"]));       // by rank
        // Without his rank he has one free round instead of four, so a single game uses it up. The
        // client learns of it by the restart.
        realm.Change(player =>
        {
            foreach (var rank in (string[])["vipLevel", "vipBuff"]) player.Seed.Set(0, "vip", rank);
        });
        game.Restart();
        var bag = MyItems.Instance;
        Assert.Equal(1, _Global.INT32(GameMain.Instance.getSeed()["hasFreePlay"]));
        game.Until("the list of chests", () => MystryChest.Instance.IsLoadFinish);
        MenuMgr.Instance.PushMenu("GambleMenu", null);
        game.Until("the game", () => MenuMgr.Instance.GetCurMenuName() == "GambleMenu" && MenuMgr.Instance.getState() == 3);
        game.Play(1);
        var menu = (GambleMenu)MenuMgr.Instance.getMenu("GambleMenu")!;
        var tokens = bag.countForItem(Gamble.IID);
        menu.btnFreeToken.Click();
        menu.btnBoxes[4].Click();
        // A second box is tapped while the first is being opened. It must not start another round:
        // the count of visits at the end allows one for this game and one for the nine boxes.
        menu.btnBoxes[5].Click();
        game.Until("the win", () => menu.giftName.txt != "");
        // The round was free: the tokens are all there, and the free play is used up.
        Assert.Equal((tokens, 0), (bag.countForItem(Gamble.IID), _Global.INT32(GameMain.Instance.getSeed()["hasFreePlay"])));
        game.Play(1);
        menu.btnOK.Click();
        game.Play(1);
        menu.btnNinePlay.Click();
        menu.btnBoxes[0].Click();
        game.Until("the nine prizes", () => MenuMgr.Instance.GetCurMenuName() == "GambleChestPopMenu");
        game.Play(4);
        // Nine boxes take nine tokens, on both sides.
        Assert.Equal((tokens - 9, tokens - 9), (bag.countForItem(Gamble.IID), realm.Player.Items(Gamble.IID)));
        Assert.Equal(Items(realm.Player.Items), Items(id => bag.countForItem(id)));
        Assert.Equal(2, realm.Realm.Journal.Visits.Count(visit => visit.Endpoint == "magicalboxPick.php"));
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void TheGreatGameSaysWhatAllNineBoxesTake()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        realm.Change(player => player.GiveItem(Gamble.IID, 50));
        game.Restart();
        game.Until("the list of chests", () => MystryChest.Instance.IsLoadFinish);
        MenuMgr.Instance.PushMenu("GambleMenu", true);
        game.Until("the great game", () => MenuMgr.Instance.getMenu("GambleMenu") is GambleMenu { btnNinePlay.visible: true });
        game.Play(1);
        var menu = MenuMgr.Instance.getMenu<GambleMenu>()!;
        // The label is read before the round, for it has to tell the price in advance. The tokens
        // missing afterwards are the measure for it.
        var (told, had) = (menu.labelDescription.txt, realm.Player.Items(Gamble.IID));
        menu.btnNinePlay.Click();
        menu.btnBoxes[0].Click();
        game.Until("the nine prizes", () => MenuMgr.Instance.GetCurMenuName() == "GambleChestPopMenu");
        Assert.Contains($"All nine take {had - realm.Player.Items(Gamble.IID)}.", told);
    }
}

/*
 * Drives a running client through purchases, the season's pass and a change of machine, and
 * compares its gems, goods and offers with the realm's. Each step starts something in the client's
 * menus or singletons, answers a question where one comes up, and waits until the result shows.
 * Playing on or restarting afterwards shows that the result holds once the client has heard from
 * the realm again.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The client buys in the test store, and takes its ruler to another machine.</summary>
public sealed class StoreRoadTests : IDisposable
{
    private readonly TestRealm realm = new();

    public void Dispose() => realm.Dispose();

    private static void Buy(RunningGame game, PaymentOfferData offer, bool yes = true)
    {
        // The product is found by the offer's price, so the products must have been loaded before;
        // the first test waits for that.
        var product = Payment.Instance.GetOrderByGems(offer.PricePoint)!;
        GameMain.Instance.buyAppOfferProduct(product.itunesProductId, product.payoutId, offer);
        // The purchase asks first, and goes on or ends with this answer.
        game.Answer(yes);
    }

    [Fact]
    public void WhatIsBoughtIsThereOnBothSides()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        game.Until("the products", () => Payment.Instance.GetOrderByGems(240) != null);
        var (store, offers, bag) = (Payment.Instance, PaymentOfferManager.Instance, MyItems.Instance);
        Assert.StartsWith("Test", store.getPriceByGems(240));

        store.PushPaymentMenu(1);
        game.Until("the store", () => MenuMgr.Instance.GetCurMenuName() == "OfferMenu");
        store.BuyItem(store.GetOrderByGems(240));
        game.Answer(true);
        game.Until("the gems", () => store.Gems == 740);
        // The realm's count, the client's count and the number it displays must be the same.
        Assert.Equal((740, 740), (realm.Player.Gems(), store.DisplayGems));
        // The menu for the new rank comes up by itself and is taken away only when it stands fully
        // open, at state 3.
        game.Until("the higher rank", () => MenuMgr.Instance.GetCurMenuName() == "VIPLevelUpMenu" && MenuMgr.Instance.getState() == 3);
        MenuMgr.Instance.PopMenu("VIPLevelUpMenu");

        // Who says no has bought nothing, and the next purchase knows nothing of it.
        var card = offers.GetOfferList().First(offer => offer.IsMonthlyCard);
        // The refused card is bought later on; until then its day must stay 0, which shows that
        // the purchase between didn't count for it.
        Buy(game, card, yes: false);
        game.Until("the question has gone", () => RunningGame.Question == null);
        // More than one purchase must be left, so that the offer can still be found by its number
        // after one is used up.
        var works = offers.GetPaymentListByPriority(20).First(offer => offer.RewardChestId == 0 && offer.SurplusTimes > 1);
        var (left, item) = (works.SurplusTimes, ChestDetailDisplayData.GetOfferItems(works.subItems)[0]);
        // Counted before buying, as the bag may hold some of these already.
        var had = bag.countForItem(item.id);
        Buy(game, works);
        game.Until("the goods", () => bag.countForItem(item.id) == had + item.quant);
        Assert.Equal((left - 1, 0), (works.SurplusTimes, card.day));

        Buy(game, card);
        game.Until("the card", () => GameMain.Instance.IsHaveMonthlyCard());
        game.Play(35);
        // Checks the goods again after the client has played on: nothing has come twice or gone.
        // The offer is looked up anew, as the list may hold other objects by now.
        Assert.Equal((had + item.quant, realm.Player.Gems(), left - 1), (bag.countForItem(item.id), store.Gems, offers.GetPaymentOfferDataById(works.Id)!.SurplusTimes));
        Assert.Equal(realm.Player.Seed.Int("vip", "vipLevel"), GameMain.Instance.GetVipOrBuffLevel());
        game.Restart();
        // After a restart the client knows of the card only if it was kept.
        Assert.True(GameMain.Instance.IsHaveMonthlyCard());
        Assert.Empty(game.Faults);
    }

    /// <summary>A second pass costs 500 gems and lies in the bag until the month is over.</summary>
    [Fact]
    public void TheShopAsksWhoHasTheSeasonsPassAlready()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        realm.Change(player => player.GiveItem(Constant.ItemId.SeasonPass, 1));
        game.Play(35);
        // Null means that nothing speaks against using the pass.
        Assert.Null(MyItems.WhyNoUse(Constant.ItemId.SeasonPass));
        PassMissionMapManager.Instance.unlockPassSeassion();
        game.Play(35);
        Assert.Equal(Datas.getArString("Error.err_4128"), MyItems.WhyNoUse(Constant.ItemId.SeasonPass));
        // No month is longer than 31 days, so the season is over wherever in it the test began.
        realm.Clock.Pass(31 * Day);
        game.Play(35);
        Assert.Null(MyItems.WhyNoUse(Constant.ItemId.SeasonPass));
    }

    [Fact]
    public async Task ARulerIsPlayedOnAnotherMachineAndComesBack()
    {
        const string Address = "rowan@example.org", Password = "long enough";
        using var game = new RunningGame(realm);
        game.UntilCity();
        // Filled by the callback below, so the wait checks it for null before the menu's state.
        PlayerSetting settings = null!;
        MenuMgr.Instance.PushMenu("PlayerSetting", null, "trans_immediate");
        MenuMgr.Instance.getMenuAndCall("PlayerSetting", menu => settings = (PlayerSetting)menu!);
        game.Until("the settings", () => settings != null && MenuMgr.Instance.GetCurMenuName() == "PlayerSetting" && MenuMgr.Instance.getState() == 3);
        settings.OpenTavikId(null);
        settings.PushSubMenu(settings.creatTavikIdMenu, null);
        var form = settings.creatTavikIdMenu;
        (form.emailTextField.txt, form.passwordTextField.txt, form.password2TextField.txt) = (Address, Password, Password);
        // The menu may still be moving in; the button is clicked only when touches are allowed
        // again.
        game.Until("the page to stand still", () => !GameMain.Instance.TouchForbidden);
        form.btnCreat.Click();
        game.Until("the account", () => Datas.Instance.getTavikId() > 0);
        game.Play(35);
        Assert.Equal((600, realm.Player.Gems()), (Payment.Instance.Gems, Payment.Instance.Gems));

        // Somebody signs in elsewhere: this client is asked who plays, also on its way to the campaign, and plays on.
        // The game stays in this thread, so it plays on until the other machine is through.
        var joining = realm.Ruler("device-two");
        game.Until("the other machine", () => joining.IsCompleted);
        // Not awaited here, because the game must play on while the realm answers. The await below
        // finds the task completed and so goes on at once in the same thread.
        var signIn = (await joining).Ask("tavikId.php", ("act", "login"), ("email", Address), ("password", Password));
        game.Until("its sign-in", () => signIn.IsCompleted);
        // The other machine now plays ruler 1, the one who made the account, and not a ruler of
        // its own.
        Assert.Equal(1, (await signIn).Int("tvuid"));
        if (MenuMgr.Instance.GetCurMenuName() != "LoginMenu") GameMain.Instance.GotoCampaignScene();        // news may have told it already
        game.Until("the question who plays", () => MenuMgr.Instance.GetCurMenuName() == "LoginMenu");
        Assert.False(GameMain.Instance.NotDrawMenu);
        var login = ((LoginMenu)MenuMgr.Instance.getMenu("LoginMenu")!).form;
        // The address is filled in already, so he only has to enter his password.
        Assert.Equal(Address, login.emailTextField.txt);
        login.passwordTextField.txt = Password;
        game.Until("the form to stand still", () => !GameMain.Instance.TouchForbidden);
        login.btnLogin.Click();
        // Signing in starts the game again from loading, so the city has to be reached once more
        // before the ruler is checked.
        game.Until("the restart", () => GameMain.Instance.IsComeFromLoading);
        game.UntilCity();
        Assert.Equal(1, Datas.Instance.tvuid());
        Assert.DoesNotContain(game.Client.Log.Lines, line => line.Text.Contains(Password, StringComparison.Ordinal));
    }
}

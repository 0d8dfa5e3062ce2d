/*
 * Plays a client against a realm that carries out an order while its answer is lost, and checks
 * that both sides end with the same state. Most tests arm Trouble.CutShort for one endpoint, give
 * the order through the client's own classes, wait for the error dialog and then press confirm to
 * repeat it or close to leave it. What the realm did must then show in the client, once and not
 * twice. One test instead holds back a whole state while newer news is due.
 */
using Highmarch.Client;
using static Highmarch.Rules.Constant;

namespace Highmarch.Realm.Tests;

/// <summary>The player presses "Retry": what he has is the same on both sides then.</summary>
public sealed class RepeatRoadTests : IDisposable
{
    private const int Hourglass = 1;

    /// <summary>
    /// The test framework makes a new object of this class for each test, so gifts, troubles and
    /// visits of one test do not reach the next.
    /// </summary>
    private readonly TestRealm realm = new(options => options with { Demo = true });

    public void Dispose() => realm.Dispose();

    /// <summary>News that come while the dialog waits tell the new balance, from which the client then counts the price off once more.</summary>
    [Fact]
    public void APurchaseIsPaidOnceOnBothSides()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        var ruler = realm.Realm.Players.Find(1)!;
        // Taken before the order as plain numbers, since the end is measured against them.
        var (gems, hourglasses) = (ruler.Gems(), ruler.Items(Hourglass));
        realm.Realm.Troubles.Make("buyItemBatch.php", Trouble.CutShort);
        var bought = false;
        Shop.Instance.swiftBuy(Hourglass, () => bought = true);
        game.Until("the dialog", () => ErrorMgr.Instance.IsShowError());
        // The news must arrive before the click: only then does the client already show the
        // lowered balance when the repeated order succeeds. With 100 gems and a price of 10 it
        // shows 90 here, and must not stay at 80 afterwards.
        game.Until("the news", () => GameMain.Instance.getPlayerGems() < gems);
        ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
        game.Until("the hourglass", () => bought);
        game.Until("the true balance", () => GameMain.Instance.getPlayerGems() == ruler.Gems());
        Assert.Equal((gems - Price, hourglasses + 1, hourglasses + 1), (ruler.Gems(), ruler.Items(Hourglass), MyItems.Instance.GetItemCount(Hourglass)));
        Assert.Empty(game.Faults);
    }

    /// <summary>The state was written before the gift. News that told of it meanwhile would be lost with the present state, so they wait.</summary>
    [Fact]
    public void WhatNewsToldIsNotForgottenForAnOlderState()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        // A request still under way would be counted later on and spoil the comparison of visits.
        game.Until("quiet", () => !UpdateSeed.Instance.IsAsking);
        using var mayCome = new ManualResetEventSlim();
        game.Line.Change("getSeed.php", state =>
        {
            // Holds the finished answer back on its way to the client until mayCome is set. The
            // minute is a bound, so a failed assertion cannot leave this waiting for good.
            mayCome.Wait(TimeSpan.FromMinutes(1));
            return state;
        });
        Give();
        GameMain.isUpdateSeed = true;
        GameMain.Instance.updateSeed();
        Assert.False(GameMain.isUpdateSeed);
        // The first visit is from the start, the second is the one just asked for. Only once it is
        // in the journal may the second gift follow, or the held state would contain that gift
        // too.
        game.Until("the state to be written", () => realm.Realm.Journal.Visits.Count(visit => visit.Endpoint == "getSeed.php") == 2);
        Give();
        // Read after both gifts: from 3 hourglasses the held state tells of 4, while the client
        // must end with 5.
        var hourglasses = realm.Player.Items(Hourglass);
        var asked = News();
        GameMain.Instance.seedUpdate(false);
        game.Play(1);
        // The request for news was made but has not gone out, because the whole state is still
        // awaited.
        Assert.Equal(asked, News());
        mayCome.Set();
        game.Until("the whole state and the news", () => !UpdateSeed.Instance.IsAsking && MyItems.Instance.GetItemCount(Hourglass) == hourglasses, 5);
        // Some more play, then the same check, to catch an older state that lands late and takes
        // the second gift away again.
        game.Play(1);
        Assert.Equal(hourglasses, MyItems.Instance.GetItemCount(Hourglass));

        void Give() => realm.Player.GiveItem(Hourglass, 1);
        int News() => realm.Realm.Journal.Visits.Count(visit => visit.Endpoint == "updateSeed.php");
    }

    /// <summary>His order was obeyed, and the dialog only told him that nobody answered.</summary>
    [Fact]
    public void WhoWasRenamedWithoutAnAnswerBearsHisNewName()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        realm.Player.GiveItem(Constant.ItemId.RulerName, 1);
        realm.Realm.Troubles.Make("changename.php", Trouble.CutShort);
        MyItems.Instance.changeNameDo("Rowena");
        game.Until("the dialog", () => ErrorMgr.Instance.IsShowError());
        game.Play(1);
        ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
        // The realm has the name from the first order, whose answer was lost. The client keeps it
        // in two places, and both are awaited next.
        Assert.Equal("Rowena", realm.Player.Name);
        game.Until("the new name", () => GameMain.Instance.getUserName() == "Rowena" && GameMain.Instance.getSeed().Text("player", "name") == "Rowena", 70);
    }

    /// <summary>So his page doesn't offer him to pay for it again.</summary>
    [Fact]
    public void WhoWasPaintedWithoutAnAnswerWearsHisNewFace()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        realm.Player.GiveItem(Constant.ItemId.Portrait, 1);
        realm.Realm.Troubles.Make("changeportrait.php", Trouble.CutShort);
        MenuMgr.Instance.PushMenu("AvatarSelector", null, "trans_immediate");
        game.Play(1);
        var page = MenuMgr.Instance.getMenu<AvatarSelector>()!;
        // Has to be a face other than the present one, or the button would be disabled from the
        // beginning and the change could not be seen.
        var other = page.avatarList.GetItemLists().OfType<AvatarListItem>().First(cell => cell.Code.StartsWith("1_", StringComparison.Ordinal) && cell.Code != AvatarMgr.Instance.PlayerAvatar);
        page.handleItemAction("OnClick", other);
        var wanted = other.Code;
        Assert.False(page.btnUse.disabled);
        page.btnUse.Click();
        game.Until("the dialog", () => ErrorMgr.Instance.IsShowError());
        game.Play(1);
        ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
        game.Until("his face", () => AvatarMgr.Instance.PlayerAvatar == wanted, 70);
        game.Until("the button", () => page.btnUse.disabled, 5);
    }

    /// <summary>The army has left all the same, with its knight and its hero.</summary>
    [Fact]
    public void WhoDoesNotTryAgainSeesHisArmy()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        game.Until("the heroes", () => HeroManager.Instance.Ready);
        // The city order counts from one, the slot list from zero.
        var (heroes, order) = (HeroManager.Instance, GameMain.Instance.getCurCityOrder() - 1);
        var hero = heroes.GetUnassignedHeroList()[0];
        heroes.RequestAssign(hero.Id, GameMain.Instance.getCurCityId(), heroes.GetHeroSlotList(order)!.FindIndex(slot => slot.Status == HeroSlotStatus.Unassigned));
        // The hero has to be in his place before he can be added to the march below.
        game.Until("his place", () => hero.Status == HeroStatus.Assigned);
        var home = realm.Player.City(GameMain.Instance.getCurCityId()).Entry;
        // Looks for free grassland within 12 of the city, with no ruler and nothing left on it;
        // First throws if there is none.
        var target = realm.Realm.Do(turn => Land.Around(home.Int("a2"), home.Int("a3"), 12).Select(at => Land.At(turn, at.X, at.Y))
            .First(spot => spot is { Kind: Constant.TileType.GRASSLAND, Ruler: 0, Left: 0 }));
        GameMain.Instance.SetMarchData(new((target.X, target.Y), Constant.MarchType.ATTACK));
        game.Play(1);
        var march = MarchDataManager.Instance;
        march.item_general_data = march.generalList[0];
        march.troopList[0].selectNum = 100;
        var knight = march.generalList[0].knightId;
        march.marchHeroId.Add(hero.Id);
        march.SetTroopData(march.troopList);
        // Armed only now, when the march is fully set up, so that it strikes the order itself.
        realm.Realm.Troubles.Make("march.php", Trouble.CutShort);
        march.excuteMarch();
        game.Until("the dialog", () => ErrorMgr.Instance.IsShowError());
        game.Play(1);
        // Close, not confirm: the order is not sent again, so the army can only come from what the
        // realm tells.
        ErrorMgr.Instance.m_errorDialog.btnClose!.Click();
        // Exactly one, so an army listed twice fails as well.
        game.Until("the army", () => March.Instance.getMarchListByFilter(own => own.marchType == Constant.MarchType.ATTACK && own.toXCoord == target.X).Length == 1, 70);
        game.Until("its hero", () => hero.Status == HeroStatus.Marching);
        Assert.Equal(GeneralStatus.MARCH, General.Instance.getGeneralStatus(GameMain.Instance.getCurCityId(), knight));
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void WhoDoesNotTryAgainSeesHisScout()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        var home = realm.Player.City(GameMain.Instance.getCurCityId()).Entry;
        realm.Realm.Troubles.Make("scouting.php", Trouble.CutShort);
        // Half the city's own x gives a target in the same row, away from home unless x is 0.
        Scout.Instance.scout($"{home.Int("a2") / 2}", $"{home.Int("a3")}", false, null);
        game.Until("the dialog", () => ErrorMgr.Instance.IsShowError());
        game.Play(1);
        // Until the dialog is closed the client knows of no scout, which proves that the later one
        // was learnt from the realm.
        Assert.Null(Scout.Instance.getScout());
        ErrorMgr.Instance.m_errorDialog.btnClose!.Click();
        game.Until("the scout", () => Scout.Instance.getScout() != null, 70);
        // Loads the whole state once more: the scout is then told a second time and must still
        // stand in the queue only once.
        GameMain.isUpdateSeed = true;
        GameMain.Instance.updateSeed();
        game.Play(2);
        Assert.Single(Scout.Instance.getQueue(GameMain.Instance.getCurCityId())!.itemList);
        Assert.Empty(game.Faults);
    }

    /// <summary>His alliance has the wood all the same.</summary>
    [Fact]
    public void WhoDoesNotTryAgainSeesWhatHisGiftHasEarned()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        Client.Alliance.Instance.reqAllianceInfo();
        // The points are read next, so the alliance has to be there first.
        game.Until("the alliance", () => Client.Alliance.Instance.hasGetAllianceInfo);
        var (points, gift) = (GameMain.Ava.Player.ExpendablePoint, new AvaDonateResource { Wood = 20_000 });
        realm.Realm.Troubles.Make("allianceDonate.php", Trouble.CutShort);
        GameMain.Ava.Player.DonateResource(GameMain.Instance.getCurCityId(), gift, null);
        game.Until("the dialog", () => ErrorMgr.Instance.IsShowError());
        game.Play(1);
        ErrorMgr.Instance.m_errorDialog.btnClose!.Click();
        // 20,000 wood earn 20 points, one for each thousand. WoodAp is compared as it stands and
        // not as a gain, so the ruler must have given no wood before.
        game.Until("his points", () => (GameMain.Ava.Player.ExpendablePoint, GameMain.Ava.Player.WoodAp) == (points + 20, 20), 70);
        Assert.Empty(game.Faults);
    }

    /// <summary>
    /// The key names item 1, the same as Hourglass; whoever changes one must change the other.
    /// </summary>
    private static int Price => _Global.INT32(Datas.Instance.itemlist()?.At("i1", "price"));
}

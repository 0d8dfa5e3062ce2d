/*
 * Sends gatherers from the running game of a demo realm, opens their page in the rally point,
 * clicks its button for speeding up and checks that the menu offers mules. The steps build on each
 * other: the client must know the march before the page can show it, and the button must be
 * visible before it is clicked.
 */
using Highmarch.Client;
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm.Tests;

/// <summary>A march's own page in the rally point leads to what hastens it.</summary>
public sealed class HastenedGatherersTests
{
    private const int Home = 101, Cart = 2;

    /// <summary>Sickles are for carmot, of which young rulers have none.</summary>
    [Fact]
    public void GatherersOfCommonGoodsAreOfferedMules()
    {
        using var realm = new TestRealm(options => options with { Demo = true });
        using var game = new RunningGame(realm);
        game.UntilCity();
        var goods = realm.Realm.Do(turn =>
        {
            // The entry's a2 and a3 are the city's place on the map. The goods must lie on
            // nobody's land with nobody else gathering there, so that the march meets no rival.
            var home = turn.Player(1)!.City(Home).Entry;
            return Land.Around(home.Int("a2"), home.Int("a3"), 30).First(place => Math.Abs(place.X - home.Int("a2")) > 6 && Land.At(turn, place.X, place.Y).Ruler == 0
                && Deposits.At(turn, place.X, place.Y) is { } there && there.Type != Deposits.Carmot && Travellers.Gatherer(turn, place.X, place.Y) == null);
        });
        GameMain.Instance.SetMarchData(new((goods.X, goods.Y), MarchType.COLLECT_RESOURCE));
        game.Play(1);
        var order = MarchDataManager.Instance;
        order.troopList.First(troop => troop.typeId == Cart).selectNum = 500;
        order.SetTroopData(order.troopList);
        order.SendMarch();
        MarchVO? Sent() => March.Instance.getMarchListByFilter(march => march.marchType == MarchType.COLLECT_RESOURCE).FirstOrDefault();
        game.Until("the march", () => Sent() != null);
        var place = Building.Instance.getPositionForType(Constant.Building.RALLY_SPOT);
        MenuMgr.Instance.PushMenu(nameof(RallyPointBuilding), Building.Instance.buildingInfo(place, Constant.Building.RALLY_SPOT), "trans_zoomComp");
        game.Play(1);
        var page = MenuMgr.Instance.getMenu<RallyPointBuilding>()!.rmInfo;
        page.showMarchInfo(Sent()!);
        page.didShowed();
        game.Until("all about it", () => page.btn_speedup.visible);
        page.btn_speedup.Click();
        game.Play(2);
        var rows = MenuMgr.Instance.getMenu<CollectSpeedUpMenu>()?.listView.GetItemLists().OfType<SpeedUpItem>().Select(row => row.title?.txt);
        // If the menu has not opened, rows is null and the name of the current menu takes its
        // place, so a failure tells where the click has led.
        Assert.Contains(MyItems.GetItemName(Constant.ItemId.Mule), rows ?? [MenuMgr.Instance.GetCurMenuName()]);
    }
}

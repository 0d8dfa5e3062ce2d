/*
 * Taps repeatedly on one spot of a shop page while goods, prices and pages change beneath it, and
 * counts the gems that go. Show opens a page in a prepared state with a full purse, Wait runs the
 * frames and the game's clock, and Tap clicks and tells what was spent. RunOut empties bags and
 * stores, so that a button for using may turn into one for buying. Together the tests fix two
 * sides of one rule: a buying button that has just come under the finger takes nothing, and steady
 * buying of the same thing goes on.
 */
using System.Numerics;
using Highmarch.Engine;
using Highmarch.Tests;

namespace Highmarch.Client.Tests;

/// <summary>Somebody taps on at one place, whatever comes there: things run out, jobs end, prices rise, pages open and close. He buys only what he has seen.</summary>
public sealed class TappingTests : PlayedScreensTest
{
    /// <summary>
    /// Frames to a second. Each frame is a tenth of a second, so the waits and gaps below are in
    /// tenths.
    /// </summary>
    private const int Second = 10;

    private static readonly string[] shops =
    [
        "AcademyBuilding", "ArmMenu", "BarrackMenu", "BatchUseAndBuyDialog", "BoostResource", "BuffMenu", "CollectSpeedUpMenu", "CreatBuilding", "GambleMenu",
        "GenExpBoostMenu", "HeroDestinyFlameBuffRefreshPopMenu", "HeroExploreBuy", "HospitalHealPopMenu", "HospitalMenu", "InventoryMenu", "MarchBoostComplex",
        "MistExpeditionMenu", "MistExpeditionMenuExpeditionHorn", "MistExpeditionSceneMenuBag", "MistExpeditionSceneMenuMerchantEvent", "MonsterShopMenu",
        "PlayerInfo", "RefillStaminaMenu", "ScoutMenu", "SpeedUpMenu", "StandardBuilding", "TechnologyUpgrate", "TreasurePopmenu", "WatchTowerMenu",
        "WheelGameTurnplate",
    ];

    public static IEnumerable<object[]> Pages => ScreenStates.All.Where(it => shops.Contains(it.Screen)).Select(it => new object[] { it.Screen, it.State });

    private readonly Pointer finger;

    public TappingTests() => finger = new(Stage, 1f / Second);

    private void Show(string screen, string state)
    {
        ScreenStates.Show(screen, state);
        Wait(Second);
        GameMain.Instance.getSeed().Make("gemCostMsgNum").Value = 1_000_000;
        // With a million gems, a purchase can't fail for want of money and so hide a tap that did
        // buy.
        GameMain.Instance.getSeed().Make("player", "gems").Value = 1_000_000;
    }

    private void Wait(int tenths)
    {
        for (; tenths > 0; tenths--)
        {
            finger.Frame();
            if (Stage.Clock.Frame % Second == 0) GameMain.unixtime++;
        }
    }

    /// <summary>How many gems are gone by the time of the next tap.</summary>
    private long Tap(Vector2 at, int gap)
    {
        var before = Payment.Instance.DisplayGems;
        finger.Click(at);
        // The click is reckoned as two frames of the gap, so a gap of 3 leaves one frame to wait
        // and gaps below 2 make no sense.
        Wait(gap - 2);
        return before - Payment.Instance.DisplayGems;
    }

    private GuiDrawn[] Buttons => [.. Stage.Gui!.Drawn.Where(it => it.Widget is Button)];

    /// <summary>
    /// A button counts as one that buys if it is enabled and the name of its background picture
    /// contains "green". A page that draws its offers differently would slip past these tests.
    /// </summary>
    private static bool Buys(GuiDrawn it) => it.Widget is Button { disabled: false } button && ((NamedPicture?)button.mystyle.Normal.Background)?.Name.Contains("green") == true;

    private static void RunOut(int amount)
    {
        var seed = GameMain.Instance.getSeed();
        // One of each item is kept where there was any, so that the next use is the last.
        foreach (var (_, item) in seed["items"] ?? []) item.Value = Math.Min(1, _Global.INT64(item));
        foreach (var (_, city) in seed["resources"] ?? [])
            foreach (var (_, store) in city) store["a0"]?.Value = amount;
        Resource.Instance.UpdateRecInfo();
        GameMain.unixtime++;
    }

    [Theory, MemberData(nameof(Pages))]
    public void NothingIsBoughtUnasked(string screen, string state)
    {
        Show(screen, state);
        var turn = 0;
        // The places are fixed in an array first, because the taps change what Buttons gives.
        foreach (var place in Buttons.Where(it => !Buys(it)).Select(it => it.Area.Center).Distinct().Take(10).ToArray())
        {
            RunOut(turn % 2 * 90_000_000);
            Wait(Second + 1);
            // If a buying button is there already, the player has seen it and may buy, so the
            // place is skipped and turn stays as it was.
            if (Buttons.LastOrDefault(it => it.Area.Contains(place)) is var first && Buys(first)) continue;
            // The gaps go 3, 6, 9 and round again. As turn is raised here, the stores set at the
            // third tap are the opposite of those set before the first: 0 and then 90,000,000, or
            // the other way round.
            var gap = 3 + 3 * (turn++ % 3);
            for (var tap = 0; tap < 6; tap++)
            {
                if (tap == 2) RunOut(turn % 2 * 90_000_000);
                if (tap == 3 && turn % 4 == 0) GameMain.unixtime += 100_000;        // whatever ran has ended
                var spent = Tap(place, gap);
                // Gems may also come in, which makes the number negative; only a loss is wrong.
                Assert.True(spent <= 0, $"{spent} gems went by tap {tap} of one each {gap} tenths of a second, which began on '{first.Text}'.");
            }
        }
    }

    /// <summary>The last one is used up under his hand.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(6)]
    [InlineData(9)]
    public void WhoLeavesItQuietForASecondMayBuy(int gap)
    {
        Show("BoostResource", "empty");
        RunOut(0);
        Wait(Second);
        var place = Buttons.First(it => it.Text == "Use").Area.Center;
        // The first tap uses the last item and the button turns into one that buys. All three gaps
        // are under a second, so each tap renews the wait and none of them pays.
        for (var tap = 0; tap < 9; tap++) Assert.Equal(0, Tap(place, gap));
        Assert.Equal(Text("Common.BuyAndUse_button"), Buttons.Last(it => it.Area.Contains(place)).Text);
        Wait(Second);
        Assert.NotEqual(0, Tap(place, Second));
    }

    /// <summary>The page came under his hand. It closes when he has bought, and not over a tap that buys nothing.</summary>
    [Theory]
    [InlineData(5, 0)]
    [InlineData(15, 1)]
    public void WhoIsNotHiddenFromScoutsStillSeesTheOffer(int tenths, int orders)
    {
        Show("BuffMenu", "full");
        var (menu, page) = (MenuMgr.Instance.getMenu<BuffMenu>()!, BuffAndAlert.Instance.getSubMenuInfor(Constant.BuffType.BUFF_TYPE_ANTI_SCOUT, -1)!);
        menu.pushSubMenu(page);
        Wait(2 * Second);
        var place = Buttons.Last(Buys).Area.Center;
        menu.popSubMenu(true);
        // The finger already rests where the offer will be, so the page opens beneath it. Half a
        // second later a tap orders nothing and the offer stays; after one and a half it orders
        // once and the page closes.
        finger.Move(place);
        Wait(2 * Second);
        menu.pushSubMenu(page);
        Wait(tenths);
        Tap(place, 2 * Second);
        Assert.Equal((orders, orders == 0), (Requests.Count(endpoint => endpoint == "antiscouting.php"), Buttons.Any(Buys)));
    }

    /// <summary>He buys one after the other on purpose, for his bag or to be used at once.</summary>
    [Theory]
    [InlineData("InventoryMenu", "shop", "Common.Buy")]
    [InlineData("BoostResource", "full", "Common.BuyAndUse_button")]
    public void SteadyTapsGoOnBuyingTheSame(string screen, string state, string button)
    {
        Show(screen, state);
        var place = Buttons.First(it => it.Text == Text(button)).Area.Center;
        var spent = Enumerable.Range(0, 5).Select(_ => Tap(place, 9)).ToArray();
        // Without this, five taps that all bought nothing would pass as equal.
        Assert.NotEqual(0, spent[0]);
        Assert.All(spent, gems => Assert.Equal(spent[0], gems));
    }
}

/*
 * Plays clicks on the shop's drawn page and checks what is bought and paid. OpenShop sets the
 * gems, scripts the server and opens the third tab. The offer is a field that each shop answer
 * reads anew, so a test can change the goods while the shop is open.
 */
namespace Highmarch.Client.Tests;

/// <summary>The shop before the mist.</summary>
public sealed class MistShopTests : PlayedScreensTest
{
    private (int Item, int Price) offer = (4, 21);

    private MistExpeditionMenuShop OpenShop()
    {
        SampleCity.Settle();
        Payment.Instance.updateHardCurrency(1000);
        Server.Answer = request => request switch
        {
            "showExpeditionShop.php" => $$"""{"ok": true, "data": {"a0": {"itemId": {{offer.Item}}, "origPrice": 800, "curPrice": {{offer.Price}}, "rewardLimit": 10, "alreadyCount": 0, "endTime": 2000000} } }""",
            "buyItemBatch.php" => """{"ok": true, "amount": 1}""",
            _ => """{"ok": true, "result": {"isContinue": 0}}""",
        };
        Open("MistExpeditionMenu", null);
        var menu = (MistExpeditionMenu)MenuMgr.Instance.getMenu("MistExpeditionMenu")!;
        menu.toolBar.selectedIndex = 2;
        menu.ShowToolBarPage(2);
        Frames();
        return menu.mistExpeditionMenuShop;
    }

    /// <summary>So few gems go unasked, and the row stays where it is.</summary>
    [Fact]
    public void TheSecondOfTwoClicksBuysNoSecondHourglass()
    {
        OpenShop();
        var place = Stage.Gui!.Drawn.Last(it => it.Text == Text("Common.Buy")).Area.Center;
        var click = FormattableString.Invariant($"click {place.X:0},{place.Y:0}");
        // The second click comes 25 frames after the first, too soon to count; 60 more frames must
        // free the button again.
        Play($"{click} frames 25 {click} frames 60");
        Assert.Single(Requests, "buyItemBatch.php");
        Play(click);
        // Two purchases at 21 each: 1000 - 42 = 958.
        Assert.Equal((2, 958), (Requests.Count(request => request == "buyItemBatch.php"), Payment.Instance.NormalGems));
    }

    /// <summary>The shop sells other things from that second on.</summary>
    [Fact]
    public void WhoAgreesToAPriceGetsWhatHeWasAskedAbout()
    {
        offer = (4, 700);
        var shop = OpenShop();
        Press(Text("Common.Buy"));
        Assert.Equal("SpeedUpDialog", MenuMgr.Instance.GetCurMenuName());
        offer = (5, 600);
        // The shop now holds item 5 while the question about item 4 is still open.
        shop.SetData();
        Frames();
        Press(Text("Gear.GearNotUnlockButton"));
        // The added blank lets "=4 " match at the end of the request too, without taking 40 for 4.
        Assert.Contains("=4 ", Server.Own("buyItemBatch.php") + " ");
    }
}

/*
 * Checks that an open monthly card page follows the card's data, by looking for the gift's name
 * among the texts that were drawn.
 */
namespace Highmarch.Client.Tests;

public sealed class MonthlyCardTests : MenuTest
{
    public MonthlyCardTests() => Stage.Gui!.Recording = true;

    /// <summary>The last gift may have been taken: it is none that still comes.</summary>
    [Fact]
    public void ACardThatEndsWhileItsPageIsOpenShowsNoGift()
    {
        StoreStates.Settle(true);
        Tell("""{"isReceive": 1, "chestId": 10006, "day": 30, "subItems": {"3": 2}}""");
        Menus.PushMenu("MonthlyCardMenu", null, "trans_immediate");
        Settle();
        Assert.True(ShowsGift());
        Tell("{}");
        Settle();
        Assert.False(ShowsGift());

        bool ShowsGift() => Stage.Gui!.Drawn.Any(it => it.Text == MyItems.GetItemName(3));
    }

    /// <summary>
    /// The order counts: the card is stored, then read anew, and only then is the open page told to
    /// show it.
    /// </summary>
    private void Tell(string card)
    {
        GameMain.Instance.getSeed()["monthlyCard"] = JSONParse.ParseStatic(card)!;
        GameMain.Instance.RefreshMonthlyCard();
        Menus.sendNotification("UpdateMonthlyCard", null);
    }
}

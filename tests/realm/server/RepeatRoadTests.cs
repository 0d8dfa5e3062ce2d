using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The player presses "Retry": what he has is the same on both sides then.</summary>
public sealed class RepeatRoadTests : IDisposable
{
    private const int Hourglass = 1;

    private readonly TestRealm realm = new(options => options with { Demo = true });

    public void Dispose() => realm.Dispose();

    /// <summary>News that come while the dialog waits tell the new balance, from which the client then counts the price off once more.</summary>
    [Fact]
    public void APurchaseIsPaidOnceOnBothSides()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        var ruler = realm.Realm.Players.Find(1)!;
        var (gems, hourglasses) = (ruler.Gems(), ruler.Items(Hourglass));
        realm.Realm.Troubles.Make("buyItemBatch.php", Trouble.CutShort);
        var bought = false;
        Shop.Instance.swiftBuy(Hourglass, () => bought = true);
        game.Until("the dialog", () => ErrorMgr.Instance.IsShowError());
        game.Until("the news", () => GameMain.Instance.getPlayerGems() < gems);
        ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
        game.Until("the hourglass", () => bought);
        game.Until("the true balance", () => GameMain.Instance.getPlayerGems() == ruler.Gems());
        Assert.Equal((gems - Price, hourglasses + 1, hourglasses + 1), (ruler.Gems(), ruler.Items(Hourglass), MyItems.Instance.GetItemCount(Hourglass)));
        Assert.Empty(game.Faults);
    }

    private static int Price => _Global.INT32(Datas.Instance.itemlist()?.At("i1", "price"));
}

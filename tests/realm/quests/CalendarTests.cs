/*
 * Plays a running client against a test realm over two days and compares what both hold. The clock
 * moves on while the client is open, and a restart then lets it log in again and count the new
 * day.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Each day on which a ruler comes brings a gift, once.</summary>
public sealed class CalendarTests : IDisposable
{
    private readonly TestRealm realm = new();

    public void Dispose() => realm.Dispose();

    [Fact]
    public void TheSecondDayOpensTheCalendarAndItsGiftIsTakenOnce()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        game.Play(5);
        var model = DailyLoginRewardMgr.Instance;
        Assert.Equal((true, 1, true, false), (model.FeatureSwitch, model.LoginDayCnt, model.CanClaimAny, model.AutoPopup));
        Assert.Null(MenuMgr.Instance.getMenu<DailyLoginRewardMenu>());
        // The month may end meanwhile: then its count begins anew.
        var date = realm.Clock.GetUtcNow();
        realm.Clock.Pass(86400);
        // From 30 to 31 January this is 2, from 31 January to 1 February it is 1.
        var days = date.Month == realm.Clock.GetUtcNow().Month ? 2 : 1;
        game.Restart();
        model = DailyLoginRewardMgr.Instance;
        Assert.Equal(days, model.LoginDayCnt);
        if (days == 2) game.Until("the calendar", () => MenuMgr.Instance.getMenu<DailyLoginRewardMenu>() != null);
        var glasses = realm.Player.Items(1);
        model.ClaimReward(1);
        game.Until("the gift", () => model.HasClaimedOnDay(1));
        Assert.Equal((glasses + 5, glasses + 5), (realm.Player.Items(1), MyItems.Instance.countForItem(1)));
        // After a restart the client can know of the claim only from what was kept, not from the
        // model it had in memory.
        game.Restart();
        game.Play(5);
        Assert.True(DailyLoginRewardMgr.Instance.HasClaimedOnDay(1));
        Assert.Null(MenuMgr.Instance.getMenu<DailyLoginRewardMenu>());
        Assert.Empty(game.Faults);
    }
}

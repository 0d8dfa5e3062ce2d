using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>A list was written before the player's order, and comes after the answer to that: it must not undo what the order has done.</summary>
public sealed class CrossedListTests : IDisposable
{
    private const int Shard = 45100, Wildflowers = 31001;

    private readonly TestRealm realm = new(options => options with { Demo = true });
    private readonly RunningGame game;

    public CrossedListTests()
    {
        game = new(realm);
        game.UntilCity();
        game.Until("all lists", () => HeroManager.Instance.Ready && HeroRelicManager.Instance.CanOpenHeroRelic());
        game.Play(2);
    }

    public void Dispose()
    {
        game.Dispose();
        realm.Dispose();
    }

    /// <param name="isObeyed">What the order has done. It may take a moment after the list has come, when that is asked for once more.</param>
    /// <param name="isAnswered">Where the order's own answer doesn't show it yet.</param>
    private void Cross(string endpoint, Action ask, Action order, Func<bool> isObeyed, Func<bool>? isAnswered = null)
    {
        using var isOver = new ManualResetEventSlim();
        using var isWritten = new ManualResetEventSlim();
        game.Line.Change(endpoint, list =>
        {
            isWritten.Set();
            isOver.Wait(TimeSpan.FromMinutes(1));
            return list;
        });
        ask();
        game.Until("the list to be written", () => isWritten.IsSet);
        order();
        game.Until("the answer to the order", isAnswered ?? isObeyed);
        isOver.Set();
        Thread.Sleep(100);
        game.Play(1);
        game.Until("the truth", isObeyed, 2);
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void ANewRelicStays()
    {
        realm.Change(player => player.GiveItem(Shard, 1));
        var relics = HeroRelicManager.Instance.GetAllRelics().Count;
        Cross("heroRelics.php", HeroRelicManager.Instance.InitHeroRelicManager, () => HeroRelicManager.Instance.addRelic(Shard, 1),
            () => HeroRelicManager.Instance.GetAllRelics().Count == relics + 1);
    }

    [Fact]
    public void AHeroKeepsTheRenownOfAGift()
    {
        var hero = HeroManager.Instance.GetCollectedHeroList().First(hero => hero is { Id: > 0, isAwake: false, CanLevelup: true });
        var renown = hero.CurTotalRenown;
        Cross("heroHouseList.php", HeroManager.Instance.Renew, () => HeroManager.Instance.RequestBoost(hero.Id, Wildflowers, 1), () => hero.CurTotalRenown > renown);
    }

    /// <summary>The bag is counted as a whole, and news tell what has changed: whichever is written or arrives first, what has come counts once.</summary>
    [Theory]
    [InlineData("showShop.php")]
    [InlineData("updateSeed.php")]
    public void AnItemOfWhichNewsTellCountsOnce(string late)
    {
        const int Hourglass = 1;
        game.Until("quiet", () => !UpdateSeed.Instance.IsAsking);
        var before = MyItems.Instance.GetItemCount(Hourglass);
        Action count = () => MyItems.Instance.getInventoryData(null), news = () =>
        {
            realm.Change(player => player.GiveItem(Hourglass, 1));
            GameMain.Instance.seedUpdate(false);
        };
        var (first, then) = late == "showShop.php" ? (count, news) : (news, count);
        Cross(late, first, then, () => MyItems.Instance.GetItemCount(Hourglass) == before + 1,
            () => late == "showShop.php" ? !UpdateSeed.Instance.IsAsking : !MyItems.Instance.NeedUpdate);
    }
}

/*
 * Checks how HeroManager runs an exploration: a start message lays out hidden things, and each
 * later step opens one and sets the cost of the next. The constructor makes hero 9 known, starts
 * exploration 4 with three things and empties the list of told events. Steps are mostly handed
 * straight to the handler; the test of costs also sends a request, because what the player paid
 * with is known from there.
 */
namespace Highmarch.Client.Tests;

public sealed class HeroExploreTests : NewsTest
{
    private static HeroManager Heroes => HeroManager.Instance;

    public HeroExploreTests()
    {
        Grow("""{"items":{"i970":5}}""");
        // The hero has to be in the list before Begin, whose message refers to him by his id.
        Heroes.OnHeroHouseListOK(In(new PBMsgHeroHouseList { hero = { new() { userHeroId = 9, status = PBMsgHeroHouseList.PBMsgHeroStatus.UNLOCKED, explored = 1 } } }));
        Begin(50, 50, 51);
        _ = Told;
    }

    private static void Begin(params int[] items)
    {
        var start = new PBMsgInitHeroExplore {
            exploreId = 4, userHeroId = 9, strength = 2, sleepTime = 60,
            status = PBMsgInitHeroExplore.PBMsgHeroStatus.IN_CITY_SLEEP, strengthItemId = 970,
            gemsN = 15 };
        start.itemId.AddRange(items);
        // At most three counts are added, so that four items make a message whose two lists do not
        // match.
        start.itemCount.AddRange(items.Select(_ => 3).Take(3));
        Heroes.OnInitHeroExploreOK(In(start));
    }

    private static PBMsgProcessHeroExplore Found(int item) => new() { exploreId = 4, strength = 1, itemId = item, itemCount = 3, strengthItemId = 970, gemsN = 20 };

    /// <summary>
    /// One sign for each thing in its order: x for opened, - for hidden.
    /// </summary>
    private static string Open => string.Concat(Heroes.GetHeroExploreItemList().Select(item => item.Opened ? 'x' : '-'));

    [Fact]
    public void ItBeginsWithAllThingsHidden()
    {
        var hero = Heroes.GetHeroInfo(9)!;
        // The strength of the start message replaces the hero's explored value of 1, and the sleep
        // time fills both the total and what is left.
        Assert.Equal((2, 60, 60, HeroStatus.Sleeping), (hero.Explored, hero.SleepTotal, hero.SleepTime, hero.Status));
        Assert.Equal(("---", 970, 15, 2), (Open, Heroes.GetCurrentCostItemId(), Heroes.GetCurrentCostGems(), Heroes.GetCurrentExploreStrength()));
        // A start without things is valid and clears the old list. One with unequal lists is
        // refused with a dialog.
        Begin();
        Assert.Equal(("hero_init_explore hero_status_updated", ""), (Told, Open));
        Begin(1, 2, 3, 4);
        Assert.Equal("InitHeroExplore: ItemId.Count = 4, but ItemCount.Count = 3.", Dialog);
    }

    [Fact]
    public void EachStepOpensTheFirstSuchThing()
    {
        // Two things share id 50 and count 3, so each step takes the first that is still hidden.
        // After two steps none is left, and the third is an error.
        Heroes.OnProcessHeroExploreOK(In(Found(50)));
        Assert.Equal(("x--", "hero_process_explore"), (Open, Told));
        Heroes.OnProcessHeroExploreOK(In(Found(50)));
        // This step opens nothing, but still counts as an answer: the cost and the strength it
        // leaves out become 0.
        Heroes.OnProcessHeroExploreOK(In(new PBMsgProcessHeroExplore { exploreId = 4, itemId = 51 }));     // without its count it is nothing
        Assert.Equal(("xx-", 0, 0, 0), (Open, Heroes.GetCurrentCostItemId(), Heroes.GetCurrentCostGems(), Heroes.GetCurrentExploreStrength()));
        Heroes.OnProcessHeroExploreOK(In(Found(50)));
        Assert.Equal("ProcessHeroExplore: Can not find explore item by id '50' with count '3'.", Dialog);
    }

    [Fact]
    public void AStepOfAnotherExplorationIsWrong()
    {
        // The step names exploration 3 while 4 is running, so it is reported and not applied.
        Heroes.OnProcessHeroExploreOK(In(new PBMsgProcessHeroExplore { exploreId = 3 }));
        Assert.Equal("ProcessHeroExplore: Current explore id '4' is not equal with server explore id '3'.", Dialog);
    }

    /// <summary>
    /// The message is the same in each row; what the request named decides. The item is taken when
    /// it was given and no gems were paid, so 5 becomes 4 in the second row alone.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 5)]
    [InlineData(970, 0, 4)]
    [InlineData(970, 15, 5)]     // paid with gems
    public void OnlyAStepThatUsedTheItemTakesOne(int item, int gems, int left)
    {
        Server.Messages["heroExploreProcess.php"] = Found(50);
        Heroes.RequestProcessHeroExplore(9, 4, item, gems);
        Settle();
        Assert.Equal(left, Has(970));
        // What the request paid with counts for one answer. A further step without a request must
        // not take a second item.
        Heroes.OnProcessHeroExploreOK(In(Found(50)));     // what comes later took no item
        Assert.Equal(left, Has(970));
    }
}

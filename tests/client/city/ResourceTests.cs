/*
 * Checks the city's stocks, hourly yields, upkeep and transport choices that Resource works out
 * from the seed. Begin writes a small seed with two cities, sets the clock and hands the seed
 * over, so it has to run before the model is asked anything. Tests then change the clock or the
 * stocks and compare the counters that Resource shows with what the seed holds. Both the seed and
 * the model are shared through static instances, and the stage is disposed after each test.
 */
namespace Highmarch.Client.Tests;

/// <summary>What cities have, yield and eat.</summary>
public sealed class ResourceTests : IDisposable
{
    /// <summary>
    /// Bonuses are compared with this second: one that ends at 1001 still works, one that ends at
    /// 1000 is over.
    /// </summary>
    private const long Now = 1000;

    private readonly TestStage stage = new();
    private readonly HashObject seed = GameMain.Instance.getSeed();

    public void Dispose() => stage.Dispose();

    private static Resource Model => Resource.Instance;

    /// <summary>City 0 is shown, city 8 is another. Stocks are 10,000 of everything; the castle has that level.</summary>
    private void Begin(string population = "[200,400,90,120]", int castle = 22, string more = "\"x\":0")
    {
        // Stocks are kept in 3600ths, so 36,000,000 is 10,000 pieces. The second resource holds
        // one 3600th less than 10,002, which shows that fractions are cut off and not rounded: it
        // reads 10,001.
        const string stores =
            "{\"rec1\":[36000000,72000000,1000,400],\"rec2\":[36007199,72000000,1000,0],\"rec3\":[36000000,72000000,1800,0],\"rec4\":[36000000,72000000,0,0],\"rec7\":[36000000,72000000,9,0]}";
        seed.Table = JSONParse.ParseStatic("""
            {"cities":[[0,"Home",1,1,1,0,1],[8,"Port",1,1,1,0,2]],"buildings":{"city0":{"pos0":["0","CASTLE","0","1"]}},"resources":{"city0":STORES,"city8":STORES},
            "citystats":{"city0":{"gold":[10000,10],"pop":PEOPLE},"city8":{"gold":[10000,10],"pop":PEOPLE}},MORE}
            """.Replace("STORES", stores).Replace("PEOPLE", population).Replace("CASTLE", castle.ToString()).Replace("MORE", more))!.Table;
        GameMain.unixtime = Now;
        TestStage.GiveSeed();
    }

    /// <summary>
    /// The base yield of resource 1 is 1,000 and its upkeep 400. Bonuses raise the yield before the
    /// upkeep is taken off: a quarter more gives 1,250 - 400 = 850, a half more 1,500 - 400 =
    /// 1,100. With 119 people where 120 are needed the yield drops to nothing and only the upkeep
    /// is left, -400.
    /// </summary>
    [Theory]
    [InlineData("[200,400,90,120]", "\"x\":0", 1, 600)]                                              // 1,000 less 400 for the troops
    [InlineData("[119,400,90,120]", "\"x\":0", 1, -400)]                                             // too few people
    [InlineData("[120,400,90,120]", "\"x\":0", 3, 1800)]
    [InlineData("[0,400,90,0]", "\"x\":0", 3, 0)]
    [InlineData("[200,400,90,120]", "\"bonus\":{\"bC1100\":{\"bT1101\":1001}}", 1, 850)]
    [InlineData("[200,400,90,120]", "\"bonus\":{\"bC1100\":{\"bT1101\":1000}}", 1, 600)]             // over
    [InlineData("[200,400,90,120]", "\"tech\":{\"tch1\":5}", 1, 1100)]
    [InlineData("[200,400,90,120]", "\"vipOpened\":1,\"vip\":{\"vipLevel\":99}", 1, 600)]          // no table knows such a rank
    [InlineData("[200,400,90,120]", "\"vipOpened\":1", 1, 600)]
    [InlineData("[200,400,90,120]", "\"wilderness\":{\"city0\":{\"a\":{\"tileType\":10,\"tileLevel\":3},\"b\":{\"tileType\":11,\"tileLevel\":7},\"c\":{\"tileType\":20,\"tileLevel\":9}}}", 1, 1100)]
    [InlineData("[200,400,90,120]", "\"leaders\":{\"city0\":{\"resourcefulnessKnightId\":4}},\"knights\":{\"city0\":{\"knt4\":{\"knightLevel\":50}}}", 1, 1100)]
    public void ProductionFollowsPeopleAndBonuses(string people, string more, int resource, long hourly)
    {
        Begin(people, more: more);
        Assert.Equal(hourly, Model.getFinalResourceProductivity(0, resource));
    }

    /// <summary>
    /// The bonus ends at 2000, after Now, and doubles the final yield to 40; TaxRevenueBase stays
    /// at 20 in both cases.
    /// </summary>
    [Theory]
    [InlineData("\"x\":0", 20)]
    [InlineData("\"bonus\":{\"bC1000\":{\"bT1001\":2000}}", 40)]
    public void TaxesBringGold(string more, long hourly)
    {
        Begin(more: more);
        Assert.Equal((hourly, 20, hourly == 40), (Model.getFinalResourceProductivity(0, 0), Model.TaxRevenueBase(0), Model.TaxItemBouns()));
    }

    [Fact]
    public void CountersMoveBetweenRefreshes()
    {
        Begin();
        GameMain.unixtime += 7;
        Model.Update();
        // At 1,800 an hour, 7 seconds bring 3.5 pieces, shown as 10,003. The same resource in city
        // 8, and its count in the seed, stay at 10,000.
        Assert.Equal((10_000, 10_000, 10_003), (Model.getCountForType(0, 0), Model.getCountForType(1, 0), Model.getCountForType(3, 0)));
        Assert.Equal((10_000, 10_000, 10_001), (Model.getCountForType(3, 8), Model.getCountForTypeInSeed(3, 0), Model.getCountForTypeInSeed(2, 0)));
        // Update has already run once, so what it may allocate on a first call is not counted; a
        // further call must allocate nothing on this thread.
        var before = GC.GetAllocatedBytesForCurrentThread();
        Model.Update();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Theory]
    [InlineData(22, 10_000)]
    [InlineData(21, 0)]
    public void CarmotCountsFromTheGreatCastleOnAndIsNeverLost(int castle, long shown)
    {
        Begin(castle: castle);
        Assert.Equal(shown, Model.getCountForType(7, 0));
        Assert.Equal(castle < 22, Model.GetRoziriProtCnt(0) == -1);
        // Below castle level 22 the counter reads 0, yet the stock in the seed still grows by 5.
        Model.addToSeed(7, 5, 0);
        Assert.Equal(10_005 * 3600L, seed.At("resources", "city0", "rec7", "a0")!.Value);
    }

    [Fact]
    public void WhatIsSpentLeavesTheCounterThatThePlayerSees()
    {
        Begin();
        Model.addToSeed(1, -500, 0);
        Model.addToSeed(5, -50, 0);
        Model.UpdateRecInfo();
        // 500 pieces are 1,800,000 of the stored units, which leaves 34,200,000. Of the 150 people
        // left 120 are at work, so 30 are idle.
        Assert.Equal((34_200_000L, 9500L, 150, 30),
            (seed.At("resources", "city0", "rec1", "a0")!.Value, Model.getCountForType(1, 0), Model.populationCount(0), Model.populationIdle(0)));
        // Costs are taken from what is left: 9,500 - 9,000 = 500. A cost above the stock stops at
        // 0, and a resource that is not named keeps its amount.
        Model.UpdateResour(JSONParse.ParseStatic("""{"costRs1":9000,"costRs3":99999}"""));
        Model.Update();
        Assert.Equal((500, 0, 10_000), (Model.getCountForType(1, 0), Model.getCountForType(3, 0), Model.getCountForType(4, 0)));
    }

    /// <summary>
    /// Each row takes the smaller of limit and stock, so 99,999 becomes 10,001. Without limits the
    /// first five rows still come, with 0; a sixth limit belongs to resource 7 and adds its row.
    /// </summary>
    [Theory]
    [InlineData(0, "0:0 1:0 2:0 3:0 4:0")]
    [InlineData(5, "0:0 1:7 2:10001 3:7 4:7")]
    [InlineData(6, "0:0 1:7 2:10001 3:7 4:7 7:3")]
    public void AMarchCarriesSoMuch(int limits, string chosen)
    {
        Begin();
        Assert.Equal(chosen, string.Join(' ', Model.getTransPortResourceList(8, new long[] { 0, 7, 99_999, 7, 7, 3 }[..limits]).Select(row => $"{row.id}:{row.selectNum}")));
    }

    [Fact]
    public void TroopsMayEatForNothing()
    {
        Begin(more: "\"bonus\":{\"bC3400\":{\"bT3401\":2000}}");
        // The bonus frees only city 0 in GetFoodUpkeep; city 8 still pays 400, and the final yield
        // of city 0 still has the 400 taken off.
        Assert.Equal((0, 400, 600), (Model.GetFoodUpkeep(0), Model.GetFoodUpkeep(8), Model.getFinalResourceProductivity(0, 1)));
    }
}

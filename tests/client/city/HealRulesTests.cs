/*
 * Checks the arithmetic of healing without opening a screen: the costs, time and gem price of a
 * bill, and the beds, work slots, boosts and time settings read from JSON. Bill prices two
 * invented kinds of troops, so that the expected numbers can be worked out by hand. xUnit makes a
 * new instance for each case, so the stage is set up before it and disposed of after it.
 */
namespace Highmarch.Client.Tests;

/// <summary>What healing takes and how many fit in, as client and realm reckon it.</summary>
public sealed class HealRulesTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    private static readonly DataTable.Troop One = new() { CURE_TIME = 30, CURE_FOOD = 10, CURE_GOLD = 3, CURE_ROZIRI = 1 }, Two = new() { CURE_TIME = 45, CURE_IRON = 7 };

    /// <summary>
    /// The discount goes in with Start, before the troops; a count of zero is added like any other.
    /// </summary>
    private static HealBill Bill(long one, long two = 0, float cheaper = 0)
    {
        var bill = new HealBill().Start(cheaper);
        bill.Add(One, one);
        bill.Add(Two, two);
        return bill;
    }

    /// <summary>
    /// For 200,000,000 soldiers the time would be 6,000,000,000 s, so it stops at int.MaxValue; the
    /// food is a long and stays whole.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0f, 0f, 0, 0, 0)]
    [InlineData(10, 10, 0f, 0f, 100, 70, 750)]
    [InlineData(10, 0, 0.25f, 0f, 80, 0, 300)]              // 10 / 1.25 each
    [InlineData(3, 1, 0.1f, 0.1f, 30, 7, 123)]              // 9.09 and 6.36 are rounded up for each soldier; 135 s / 1.1
    [InlineData(100_000, 0, 0f, 0f, 1_000_000, 0, 3_000_000)]
    [InlineData(200_000_000, 0, 0f, 0f, 2_000_000_000, 0, int.MaxValue)]
    public void CostsAndTime(int one, int two, float cheaper, float faster, long food, long ore, int seconds)
    {
        var bill = Bill(one, two, cheaper);
        Assert.Equal((food, ore, seconds, one + two), (bill[1], bill[4], bill.Seconds(1, faster), bill.Count));
    }

    /// <summary>
    /// The stores are listed by number: gold at 0, food at 1, carmot at 7. In the last row the
    /// price has to stop at int.MaxValue, and the 9 gems for time must not make it wrap round.
    /// </summary>
    [Theory]
    [InlineData(100, 300, 100, 50, 50)]                     // all is there: only the time is paid
    [InlineData(100, 0, 100, 50, 50)]                       // 300 gold are missing, less than a gem's worth
    [InlineData(1_000_000, 0, 1_000_000, 0, 660)]           // 3,000,000 gold at 55 gems for 250,000
    [InlineData(1_000_000, 3_000_000, 0, 0, 550)]           // 1,000,000 carmot, which counts two and a half times
    [InlineData(long.MaxValue / 100, 0, 0, 9, int.MaxValue)]
    public void GemsStandForWhatIsMissing(long count, long gold, long carmot, int timeGems, int price) =>
        Assert.Equal(price, HealRules.InstantPrice(Bill(count), [gold, long.MaxValue, 0, 0, 0, 0, 0, carmot], 2.5f, timeGems));

    /// <summary>
    /// Third row: 100 + 200 beds times 1.101 are 330.3, rounded up to 331, but 25 + 50 slots times
    /// 1.5 are 112.5, rounded down to 112. Level 0 and the building of type 5 add nothing.
    /// </summary>
    [Theory]
    [InlineData("[]", 10, 0, 1.5f, 0, 0)]
    [InlineData("""[["22","3","6","1"]]""", 10, 0, 1, 110, 25)]
    [InlineData("""[["22","3","6","1"],["22","5","7","2"],["22","0","8","3"],["5","9","9","4"]]""", 0, 0.101f, 1.5f, 331, 112)]
    public void HospitalsAddUp(string buildings, int vip, float moreBeds, float moreAtOnce, int capacity, int workSlots)
    {
        var table = TableText.Load<GDS_Building, DataTable.Building>("ID=22 LEVEL=3 EFFECT=18_25*19_100", "ID=22 LEVEL=5 EFFECT=18_50*19_200");
        var seed = JSONParse.ParseStatic($$"""{"buildings": {"city4": {{buildings}} } }""")!;
        Assert.Equal((capacity, workSlots), (HealRules.Capacity(HealRules.BedsOf(table, seed, 4), vip, moreBeds), HealRules.WorkSlots(table, seed, 4, moreAtOnce)));
    }

    /// <summary>
    /// 396,000 times 1.2 is exactly 475,200, and float error must not add a bed. In the second row
    /// the bonuses are summed: 1001 times 1.15 is 1151.15, so 1152.
    /// </summary>
    [Theory]
    [InlineData(396_000, 20, 0, 475_200)]
    [InlineData(1001, 10, 0.05f, 1152)]
    public void OnlyPartsOfABedAreRoundedUp(int beds, int vip, float moreBeds, int all) => Assert.Equal(all, HealRules.Capacity(beds, vip, moreBeds));

    [Fact]
    public void ABoostHealsMoreAtOnceUntilItEnds()
    {
        var seed = JSONParse.ParseStatic("""{"bonus": {"bC3300": {"a0": "20", "a1": "1000"}}}""")!;
        Assert.Equal((0.2f, 0), (BoostRules.MoreHealed(seed, 999), BoostRules.MoreHealed(seed, 1000)));
    }

    [Theory]
    [InlineData("{}", 1)]
    [InlineData("""{"healTime":{"base":2}}""", 1)]
    [InlineData("""{"healTime":{"base":2,"a3":-1}}""", 0.5f)]
    [InlineData("""{"healTime":{"base":0.5,"a1":0.01,"a2":0.1,"a3":0}}""", 0.25f)]     // level 12 counts as 10: 0.5 to the power of 2
    public void SettingsAndTheBestHospitalChangeTheTime(string settings, float factor) => Assert.Equal(factor,
        HealRules.TimeFactor(JSONParse.ParseStatic($$"""{"serverSetting": {{settings}}, "buildings": {"city4": [["22","2"],["22","12"]]} }""")!, 4), 1e-6f);

    /// <summary>
    /// Sorted as numbers, since as text 11 would come before 2. Counts of zero or less and keys
    /// that are no unit drop out.
    /// </summary>
    [Fact]
    public void TheWoundedComeInOrder() => Assert.Equal("2:12 9:1 11:5", string.Join(' ',
        HealRules
            .Wounded(JSONParse.ParseStatic("""{"hospital_data":{"c4":{"unit11":"5","unit2":12,"unit3":0,"unit4":-2,"unit9":1,"other":7}}}""")!, 4)
            .Select(one => $"{one.Key}:{one.Value}")));
}

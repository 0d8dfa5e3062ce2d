/*
 * Pins down the formulas of MarchRules with small numbers that can be checked by hand. A four-row
 * troop table is loaded for each test, a named MarchBonus is picked from a dictionary, and the
 * static rule is called with pairs of troop id and count. The theory rows choose a bonus by name
 * because attributes accept only constants.
 */
using Row = Highmarch.Rules.DataTable.Troop;

namespace Highmarch.Client.Tests;

/// <summary>What client and realm reckon alike of marches: speed, time, load and room.</summary>
public sealed class MarchRulesTests : IDisposable
{
    /// <summary>
    /// Unknown has no row in the table: such troops neither slow a march nor make the rules fail.
    /// </summary>
    private const int Rider = 4, Slow = 5, Cart = 9, Unknown = 33;

    private readonly TestStage stage = new();
    private readonly GDS_Troop table = TableText.Load<GDS_Troop, Row>(
        "ID=4 Type=2 SPEED=100 AVA_SPEED=500 LOAD=30 MIGHT=400000", "ID=5 Type=3 SPEED=80 AVA_SPEED=600 LOAD=10 MIGHT=2", "ID=9 Type=1 SPEED=90 LOAD=50", "ID=10 Type=4 SPEED=70");

    public void Dispose() => stage.Dispose();

    private static readonly Dictionary<string, MarchBonus> Bonuses = new()
    {
        ["none"] = MarchBonus.None,
        ["technology"] = new() { Speed = 1.1f },
        ["class"] = new() { ByClass = new Dictionary<int, MarchBonus.Pace> { [3] = new(0.5f, 7) } },
        ["gear"] = new() { Gear = new Dictionary<int, double> { [Slow] = 0.25 } },
        ["war"] = new() { AtWar = true },
        ["boss"] = new() { Speed = 4, BossPower = 0.5f },
        ["load"] = new() { Load = 0.1f, LoadNumber = 500 },
        ["heavy"] = new() { Load = 0.1f, LoadNumber = 500, Weight = 2 },
        ["weightless"] = new() { Weight = 0, BossPower = 0 },
    };

    /// <summary>
    /// The lowest speed counts among the kinds that really go: the Cart with its 90 is listed with
    /// 0 and must not hold back riders with 100. Gear adds a share, 80 x 1.25 = 100. BossPower is
    /// an exponent on the speed bonus, 80 x 4^0.5 = 160. At war AVA_SPEED is taken, so the riders'
    /// 500 is slower than 600.
    /// </summary>
    [Theory]
    [InlineData("none", Rider, Slow, 80)]                 // the slowest
    [InlineData("technology", Rider, Slow, 88)]
    [InlineData("class", Rider, Slow, 100)]               // on foot 80 x 1.5 + 7: now the riders are
    [InlineData("class", Slow, Slow, 127)]
    [InlineData("gear", Rider, Slow, 100)]
    [InlineData("war", Rider, Slow, 500)]
    [InlineData("boss", Slow, Slow, 160)]                 // four times as fast is only twice as fast
    [InlineData("boss", Unknown, Unknown, 4 * MarchRules.Fastest)]
    [InlineData("weightless", Slow, Unknown, 80)]
    public void TheSlowestSetThePace(string bonus, int first, int second, double speed) =>
        Assert.Equal(speed, MarchRules.Speed([(first, 3), (second, 1), (Cart, 0)], Bonuses[bonus], table), 2);

    /// <summary>
    /// Seconds are distance x 6000 / speed, but at least 30. For (6, 8) the distance is 10: speed
    /// 2000 gives 30, and 1900 gives 31.6, told as 32.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 80, 30)]
    [InlineData(6, 8, 2000, 30)]
    [InlineData(6, 8, 1900, 32)]
    [InlineData(-300, 400, 100, 30_000)]
    public void TheWayTakesItsTime(int x, int y, double speed, long seconds) =>
        Assert.Equal(seconds, MarchRules.Time(400, 400, 400 + x, 400 + y, speed));

    /// <summary>
    /// Count x LOAD x (1 + Load) + LoadNumber, divided by Weight: (1000 x 10 x 1.1 + 500) / 2 =
    /// 5750. A Weight of 0 must not divide. One rider adds 30 x 1.1 + 500 = 533. The last row
    /// exceeds an int.
    /// </summary>
    [Theory]
    [InlineData("none", 1000, 0, 10_000)]
    [InlineData("load", 1000, 0, 11_500)]
    [InlineData("load", 1000, 1, 12_033)]                 // the plain number once for each kind
    [InlineData("heavy", 1000, 0, 5_750)]
    [InlineData("weightless", 1000, 0, 10_000)]
    [InlineData("none", 400_000_000, 0, 4_000_000_000)]
    public void TroopsCarry(string bonus, long slow, long riders, long load) =>
        Assert.Equal(load, MarchRules.Load([(Slow, slow), (Rider, riders), (Unknown, 0)], Bonuses[bonus], table));

    /// <summary>
    /// Riders are taken before carts, and numbers are rounded up: 33 riders carry 990, so 34 go for
    /// 1000. With room for 25 the carts get the 5 places that 20 riders leave, though some goods
    /// then stay behind.
    /// </summary>
    [Theory]
    [InlineData(1000, 1000, 20, "20 9 0")]                // 1001, then 402 are left
    [InlineData(1000, 1000, 50, "34 0 0")]
    [InlineData(1000, 25, 20, "20 5 0")]
    [InlineData(0, 25, 20, "1 0 0")]
    public void AsManyGoAsCarryItAway(long amount, long room, long riders, string chosen) =>
        Assert.Equal(chosen, string.Join(' ', MarchRules.Carriers([(Rider, riders), (Cart, 100), (Slow, 100)], amount, room, MarchBonus.None, table)));

    /// <summary>
    /// Troops / 100,000, rounded up, but no more than the free marches: 250,000 would need three
    /// and get two.
    /// </summary>
    [Theory]
    [InlineData(0, 2, 0)]
    [InlineData(100_000, 2, 1)]
    [InlineData(150_000, 2, 2)]
    [InlineData(250_000, 2, 2)]
    [InlineData(250_000, 0, 0)]
    public void ManyTroopsGoInSeveralMarches(long troops, int free, int marches) => Assert.Equal(marches, MarchRules.Marches(troops, 100_000, free));

    /// <summary>
    /// 10,000 x 400,000 + 2 goes beyond an int. The limit is 1000 x 1.1 + 10 + 6 = 1116: the share
    /// counts on the base alone.
    /// </summary>
    [Fact]
    public void MightAndRoomDontOverflow() =>
        Assert.Equal((4_000_000_002, 1116), (MarchRules.Might([(Rider, 10_000), (Slow, 1)], table), MarchRules.TroopLimit(1000, 0.1f, 10, 6)));

    /// <summary>
    /// Settlers and goods are added up over the marches with status 2 at (3, 4): 150 + 100 = 250
    /// are enough. The 999 at (4, 4) must not help, nor the second march while its status is 1.
    /// </summary>
    [Theory]
    [InlineData(250, 10_000, 2, true)]
    [InlineData(249, 10_000, 2, false)]
    [InlineData(250, 9_999, 2, false)]
    [InlineData(250, 10_000, 1, false)]                   // still on their way
    public void SettlersBringWhatACityNeeds(int settlers, int ore, int status, bool enough)
    {
        var marches = JSONParse.ParseStatic($$"""
            {"c0":{"m1":{"toXCoord":3,"toYCoord":4,"marchStatus":2,"unit1Count":{{settlers - 100}},"gold":10000,"resource1":10000,"resource2":10000,"resource3":10000},
            "m2":{"toXCoord":3,"toYCoord":4,"marchStatus":{{status}},"unit1Count":100,"resource4":{{ore}}},"m3":{"toXCoord":4,"toYCoord":4,"marchStatus":2,"unit1Count":999} } }
            """)!;
        Assert.Equal(enough, MarchRules.CanFound(marches, 3, 4));
    }
}

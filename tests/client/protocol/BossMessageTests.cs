/*
 * Checks what the world boss, map tile, rank reward, alliance boss and puzzle messages work out
 * from their raw fields. Each test fills a message in memory, reads one computed member and
 * compares it with a worked value. No server or game singleton takes part, so the tests share no
 * state and need no order.
 */
namespace Highmarch.Client.Tests;

public class BossMessageTests
{
    /// <summary>
    /// Blood counts hundredths of a percent, so 9950 gives 99.5%. Trailing zeros are dropped and a
    /// negative value reads as 0%.
    /// </summary>
    [Theory]
    [InlineData(10000, "100%")]
    [InlineData(9950, "99.5%")]
    [InlineData(1, "0.01%")]
    [InlineData(0, "0%")]
    [InlineData(-5, "0%")]
    public void HealthOfABoss(int blood, string text) => Assert.Equal(text, new PBMsgWorldBossSocket { blood = blood }.HealthText);

    /// <summary>
    /// The boss stands at (10, 10). Direction 6 looks to larger x, 2 to smaller x, 4 to smaller y,
    /// and 8 to larger y. A march level with the boss on that axis, or on the same tile, is not in
    /// front.
    /// </summary>
    [Theory]
    [InlineData(6, 12, 10, true)]    // it looks to larger x, where the march comes from
    [InlineData(6, 8, 10, false)]
    [InlineData(6, 10, 20, false)]   // from the side
    [InlineData(2, 8, 10, true)]
    [InlineData(4, 10, 8, true)]
    [InlineData(8, 10, 12, true)]
    [InlineData(5, 10, 12, true)]    // any other direction is as 8
    [InlineData(8, 10, 10, false)]
    public void TheSideThatABossFaces(int direction, int x, int y, bool front) =>
        Assert.Equal(front, new PBMsgWorldBossSocket { xCoord = 10, yCoord = 10, direction = direction }.IsHitInFront(x, y));

    /// <summary>
    /// With 400 whole, losing 299 gives stage 2 and losing 399 gives stage 3; a total loss stays at
    /// 3 instead of making a fourth step. A whole of 3 is at stage 3 even when unhurt. A whole of
    /// zero has no stage.
    /// </summary>
    [Theory]
    [InlineData(400, 400, 0)]
    [InlineData(400, 101, 2)]
    [InlineData(400, 1, 3)]
    [InlineData(400, 0, 3)]
    [InlineData(3, 3, 3)]
    [InlineData(0, 9, null)]
    [InlineData(4, 400, null)]   // more than whole
    public void DamageOfATile(long whole, long left, int? stage) =>
        Assert.Equal(stage, new PBMsgWorldMapSocket { maxHP = whole, curHP = left }.DamageStage);

    [Fact]
    public void RewardsOfRanks()
    {
        // The row for ranks 1 to 9 gets no band of its own, but its items count in the bands it
        // covers: rank 1 gets 2 + 3 = 5 of item 7. Rank 10 lies outside every row and gets
        // nothing.
        PBMsgWorldMapEvent.Reward[] rewards =
        [
            new() { min = 1, max = 1, itemId = 7, num = 2 },
            new() { min = 1, max = 9, itemId = 7, num = 3 },
            new() { min = 2, max = 5, itemId = 9, num = 1 },
            new() { min = 1, max = 1, itemId = 4, num = 1 },
        ];
        var bands = RankBand.Of(rewards);
        Assert.Equal([(1, 1), (2, 5)], bands.Select(band => (band.Min, band.Max)));
        Assert.Equal([new(7, 5), new(4, 1)], bands[0].Items);
        Assert.Equal([new(7, 3), new(9, 1)], RankBand.At(3, rewards));
        Assert.Empty(RankBand.At(10, rewards));
    }

    [Fact]
    public void NewsOfTheAllianceBossMustBeWhole()
    {
        // Being whole depends on which fields were set, not on their values: zeros and an empty
        // name count as present. Resetting a single one makes the message incomplete.
        var attack = new PBMsgAllianceBossSocket
        {
            type = 2, damage = 0, attackerName = "", totalbuff = 0, increbuff = 0, isBossDie = 0, curtotalBossHp = 0, curBossHp = 0, curRank = 0, leftAttackNum = 0,
        };
        Assert.True(attack.IsWhole);
        attack.ResetcurRank();
        Assert.False(attack.IsWhole);
        Assert.False(new PBMsgAllianceBossSocket { type = 1, layer = 1, levelId = 1 }.IsWhole);
        Assert.True(new PBMsgAllianceBossSocket { type = 3 }.IsWhole);
        Assert.False(new PBMsgAllianceBossSocket { type = 4 }.IsWhole);
    }

    /// <summary>
    /// Text that does not parse as a table gives no items and must not throw.
    /// </summary>
    [Theory]
    [InlineData("""{"301":2}""", 1)]
    [InlineData("", 0)]
    [InlineData("301", 0)]
    [InlineData("{301", 0)]
    public void RewardOfAnAttack(string text, int items) => Assert.Equal(items, new PBMsgAllianceBossSocket { item = text }.Items().Keys.Count());

    /// <summary>
    /// The answer runs in a straight line over 280 units from -130, so half way is -130 + 140 = 10.
    /// </summary>
    [Theory]
    [InlineData(0, -130)]
    [InlineData(0.5, 10)]
    [InlineData(1, 150)]
    public void WhereThePieceOfThePuzzleLies(double slider, int answer) => Assert.Equal(answer, PBMsgReqVerify.Answer(slider));
}

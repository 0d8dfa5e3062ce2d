/*
 * Checks how experience becomes a level, how high levels turn into stars and tiers, and how items
 * raise a knight. The first two theories set values and read the model directly. The others send a
 * request, let it settle, and compare what was sent with the knight's record and the items left.
 */
namespace Highmarch.Client.Tests;

/// <summary>Experience, levels, stars and promotions.</summary>
public sealed class KnightLearningTests : KnightTest
{
    /// <summary>
    /// Level n begins at 20 * n * (n - 1) / 2 and is 20 * n long: level 5 begins at 200, so 250
    /// reads as 50 of 100. After the promotion the whole sum is counted at 25, so level 61 begins
    /// at 45,750 instead of 36,600.
    /// </summary>
    [Theory]
    [InlineData(1, 15, 0, "15 1 20")]
    [InlineData(2, 20, 0, "0 2 40")]
    [InlineData(5, 250, 0, "50 5 100")]
    [InlineData(60, 35_400, 60, "0 60 1200")]
    [InlineData(61, 45_760, 60, "10 61 1525")]       // 25 a level since the promotion
    [InlineData(61, 45_760, 0, "9160 61 1220")]
    public void ExperienceCountsFromTheLevelsBeginning(int level, int experience, int promoted, string told)
    {
        Knight.SetStarStartLevel(60);
        (Record(3)["knightLevel"], Record(3)["experience"], Record(3)["promotionTier"]) = (new(level), new(experience), new(promoted));
        Company.Parse(Seed);
        // Knight 3 lives in Home, so asking for him in Port gives zeros.
        Assert.Equal((told, "0 0 0"), (string.Join(' ', Model.calcExpLvl("3")), string.Join(' ', Model.calcExpLvl("3", Port))));
    }

    /// <summary>
    /// The number shown is level - 60 + 1, so 62 shows as 3. The last column is the bound after the
    /// target tier: 70 for tier 1, 80 for tier 2, and 0 for tier 3, as nothing follows 80. A
    /// promotion at 65 matches no bound and counts as none.
    /// </summary>
    [Theory]
    [InlineData(0, 80, 60, "80", 0, 1, false, 70)]     // no stars yet
    [InlineData(60, 59, 0, "59", 0, 1, false, 70)]
    [InlineData(60, 60, 0, "1", 0, 1, true, 70)]
    [InlineData(60, 62, 60, "3", 1, 2, false, 80)]
    [InlineData(60, 70, 60, "11", 1, 2, true, 80)]
    [InlineData(60, 80, 70, "21", 2, 3, true, 0)]
    [InlineData(60, 60, 65, "1", 0, 1, true, 70)]
    public void HighLevelsAreStars(int from, int level, int promoted, string shown, int tier, int next, bool may, int most)
    {
        Knight.SetStarStartLevel(from);
        var knight = new Knight { knightName = "3", knightLevel = level, promotionTier = promoted };
        Assert.Equal((shown, tier, next, may, most),
            (knight.ShowerLevel, knight.GetKnightTier(), knight.GetKnightTargetTier(), knight.IsCanPromoteKnight(), knight.GetKnightTargetTierMaxLevel()));
        Assert.Equal((60, knight.IsHaveStar, tier > 0), (knight.GetKnightTierStartLevel(), Knight.IsStarLevel(level), knight.IsTier()));
    }

    [Theory]
    [InlineData(361, "experienceKnight.php", 0, 1, 100)]
    [InlineData(363, "experienceKnight.php", 250, 0, 0)]        // bought: gems down to none
    [InlineData(2201, "experienceKnightLevel.php", 0, 0, 100)]
    public void AnItemTeachesAKnight(int item, string endpoint, int price, int left, int gems)
    {
        Datas.Instance.loadDataFromLocal();
        Server.Answer = _ => """{"ok":true,"experience":350,"newlevel":6}""";
        var done = 0;
        Model.useExpBoost(item, 3, () => done++, null);
        Settle();
        Assert.Equal(($"iid={item} cid=101 kid=3 g={price}", "350", "6", 1), (Server.Own(endpoint), Field(3, "experience"), Field(3, "knightLevel"), done));
        // The price of 250 exceeds the 100 gems held, and the count stops at 0 instead of going
        // negative.
        Assert.Equal((left, gems), (Has(item), _Global.INT32(Seed.At("player", "gems"))));
    }

    [Fact]
    public void APromotionTakesAllThatItNeeds()
    {
        Record(3)["knightLevel"] = new(70);
        Record(3)["promotionTier"] = new(60);
        Server.Answer = _ => """{"ok":true,"promotionTier":70}""";
        Model.KnightPromote(6051, 3, null, null);
        Settle();
        // Bound 70 asks for ten of item 6051, so 20 become 10.
        Assert.Equal(("iid=6051 cid=101 kid=3 g=0", "70", 10), (Server.Own("experienceKnightLevel.php"), Field(3, "promotionTier"), Has(6051)));
    }

    [Fact]
    public void TwoKindsOfItemsRaiseAKnightAtOnce()
    {
        Server.Answer = _ => """{"ok":true,"experience":"900","newlevel":8}""";
        Model.UseMulitItemExpBoost(new() { ["item01ID"] = 361, ["item01Count"] = 1, ["item02ID"] = 6052, ["item02Count"] = 12, ["knightID"] = 3 }, null, null);
        Settle();
        Assert.Equal(("iid=361 iidextra=6052 cid=101 kid=3", "900", "8"), (Server.Own("experienceKnightLevel.php"), Field(3, "experience"), Field(3, "knightLevel")));
        // Twelve of item 6052 are spent but nine are held, so the count ends at 0.
        Assert.Equal((1, 0), (Has(361), Has(6052)));
    }
}

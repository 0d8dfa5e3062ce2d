/*
 * Tests the knight rules as plain functions over small tables, with no city or server involved.
 * The table rows are deliberately out of order, so the expected values also show which lists are
 * sorted before use and which are read by position.
 */
namespace Highmarch.Client.Tests;

/// <summary>What levels cost, and how promotions follow each other.</summary>
public sealed class KnightRulesTests : NetTest
{
    /// <summary>
    /// Requirements pair with bounds by position, so 60 takes the second entry, five of 6051.
    /// Coefficients follow the sorted bounds: 25 above 60 up to 70, then 32 up to 80.
    /// </summary>
    private static GDS_KnightBasic Table() => TableText.Load<GDS_KnightBasic, DataTable.KnightBasic>(
        "ID=1 PROMOTIONTIER=70*60*80 REQUIREMENTS=6051_10*6051_5*6052_15 EXPERIENCECOEF=25*32", "ID=2");

    [Theory]
    [InlineData(60, true, 20)]           // up to the first bound and beyond the last: the plain amount
    [InlineData(61, true, 25)]
    [InlineData(70, true, 25)]
    [InlineData(71, true, 32)]
    [InlineData(81, true, 20)]
    [InlineData(65, false, 20)]
    [InlineData(65, true, 20, "2")]
    [InlineData(65, true, 20, "9")]
    public void PromotedKnightsLearnSlower(int level, bool promoted, int each, string name = "1") =>
        Assert.Equal(each, KnightRules.CoefficientOf(Table(), name, level, promoted));

    /// <summary>
    /// The level must equal the very bound that follows the last promotion. With 60 behind him a
    /// knight may rise at 70, but not at 65 or 80.
    /// </summary>
    [Theory]
    [InlineData(0, 60, true, 60, 70)]
    [InlineData(60, 60, false, 60, 70)]
    [InlineData(60, 65, false, 60, 70)]
    [InlineData(60, 70, true, 70, 80)]
    [InlineData(60, 80, false, 80, 0)]
    [InlineData(0, 70, false, 70, 80)]       // he has missed the first
    [InlineData(65, 60, true, 60, 70)]       // no bound: as if never promoted
    [InlineData(65, 70, false, 70, 80)]
    [InlineData(80, 90, false, 90, 0)]
    public void OnePromotionFollowsAnother(int promoted, int level, bool may, int at, int next)
    {
        var bounds = Table().GetKnightPromotionTierLvel("1");
        Assert.Equal((may, next), (KnightRules.MayPromote(bounds, promoted, level), KnightRules.NextBound(bounds, at)));
    }

    [Theory]
    [InlineData("1", 60, 6051, 5)]
    [InlineData("1", 80, 6052, 15)]
    [InlineData("1", 65, 0, 0)]
    [InlineData("2", 60, 0, 0)]
    public void APromotionTakesWhatStandsAtItsLevel(string name, int level, int item, int count) =>
        Assert.Equal((item, count), KnightRules.Requirement(Table(), name, level));

    /// <summary>
    /// A target of 0 asks for a single level, and level 150 already pays the next row's price.
    /// Otherwise only bounds that the target reaches are counted: 240 stops at 200, and 140 reaches
    /// none. From 190 to 250 it is 10 levels at 2 and 50 at 1, with the higher row's item first.
    /// </summary>
    [Theory]
    [InlineData(120, 0, "1x1")]
    [InlineData(150, 0, "1x2")]
    [InlineData(250, 0, "")]
    [InlineData(120, 200, "1x130")]              // 30 levels at 1, 50 at 2
    [InlineData(120, 240, "1x130")]              // up to the last bound
    [InlineData(190, 250, "2x50 1x20")]
    [InlineData(120, 140, "")]
    public void KnightsOfRankNeedItemsForEachLevel(int level, int target, string needed)
    {
        var rows = TableText.Load<GDS_KnightLevelUpItems, DataTable.KnightLevelUpItems>(
            "MAX_KNIGHTLV=200 ITEMID=1 PERLEVELCOUNT=2", "MAX_KNIGHTLV=150 ITEMID=1 PERLEVELCOUNT=1", "MAX_KNIGHTLV=250 ITEMID=2 PERLEVELCOUNT=1").GetItems();
        Assert.Equal(needed, string.Join(' ', KnightRules.LevelUpItems(rows, level, target).Select(need => $"{need.Item}x{need.Count}")));
    }
}

/*
 * Sends one order with an item for a single knight and compares his level, experience and tier,
 * and the ruler's items and gems, with what the row expects. Each row writes its start straight
 * into the saved state, so high levels need no long play. A refused order must leave that whole
 * state as it was.
 */
namespace Highmarch.Realm.Tests;

/// <summary>What knights learn from items, with the game's own tables.</summary>
public sealed class KnightSchoolTests : IDisposable
{
    private readonly TestRealm realm = new();

    public void Dispose() => realm.Dispose();

    /// <summary>
    /// Before and after read "level experience tier"; an after without spaces is an error code, and
    /// an empty one stands for any error. Level 100 begins at 100 x 99 / 2 x 20 = 99000, so 97020
    /// and a lesson of 2500 end there with 520 to spare.
    /// </summary>
    [Theory]
    [InlineData("1 0 0", "experienceKnight.php iid=361 g=0", "3 100 0")]            // 20 + 40, and 40 are left
    [InlineData("1 0 0", "experienceKnight.php iid=361 g=15", "3 100 0", 1, 485)]
    [InlineData("1 0 0", "experienceKnight.php iid=361 g=1", "")]
    [InlineData("1 0 0", "experienceKnight.php iid=1 g=0", "")]
    [InlineData("99 97020 0", "experienceKnight.php iid=363 g=0", "100 99520 0")]   // the bound: he goes no further
    [InlineData("100 99000 0", "experienceKnight.php iid=361 g=0", "3134")]         // he is told to rise in rank first
    [InlineData("100 99000 0", "experienceKnightLevel.php iid=6051 g=0", "100 99000 100", 15)]
    [InlineData("99 97020 0", "experienceKnightLevel.php iid=6051 g=0", "")]
    [InlineData("99 97020 0", "experienceKnightLevel.php iid=2201 g=0", "100 99000 0")]
    [InlineData("100 99000 100", "experienceKnight.php iid=363 g=0", "")]
    [InlineData("100 99000 100", "experienceKnightLevel.php iid=363 iidextra=6052", "101 126750 100")]   // one level: 101 x 100 / 2 x 25, and 500
    [InlineData("100 99000 100", "experienceKnightLevel.php iid=361 iidextra=6052", "101 126250 100")]   // the spur is for a level, however small the lesson
    [InlineData("101 126250 100", "experienceKnightLevel.php iid=361 iidextra=6052", "102 128775 100")]
    [InlineData("100 99000 100", "experienceKnightLevel.php iid=363 iidextra=6051", "")]
    public async Task ItemsTeachAndRaise(string before, string order, string after, int left = 19, int gems = 500)
    {
        var ruler = await realm.Ruler();
        var seed = realm.Player.Seed;
        // The hall must stand before Gather runs, since Gather brings the knight who is looked up
        // next.
        seed.Set(new[] { "7", "1", "5", "id5" }, "buildings", "city101", "pos5");
        KnightRealm.Gather(seed, 101);
        var knight = seed.At("knights", "city101", "knt10101")!;
        string[] keys = ["knightLevel", "experience", "promotionTier"];
        foreach (var (key, value) in keys.Zip(before.Split(' '))) knight.Set(int.Parse(value, null), key);
        foreach (var item in (int[])[361, 363, 2201, 6051, 6052]) seed.Set(20, "items", "i" + item);
        // With too few of the item the order is paid in gems: the one he has stays, and 500 - 15 =
        // 485 gems are left.
        if (gems < 500) seed.Set(1, "items", "i361");
        var state = seed.ToString();

        var parts = order.Split(' ');
        var reply = await ruler.Ask(parts[0], [("cid", 101), ("kid", 10101), .. parts[1..].Select(field => (field.Split('=')[0], (object)field.Split('=')[1]))]);
        if (!after.Contains(' '))
        {
            // The pattern for any error matches a code with at least one character other than 0.
            Assert.Matches(after == "" ? "[^0]" : after, reply.Text("error_code"));
            Assert.Equal(state, seed.ToString());
            return;
        }
        Assert.Equal(after, string.Join(' ', keys.Select(key => knight.Text(key))));
        // Cutting four characters off "iid=361" leaves the item's number.
        Assert.Equal((left, gems), (seed.Int("items", "i" + parts[1][4..]), seed.Int("player", "gems")));
    }
}

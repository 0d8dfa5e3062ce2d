/*
 * Compares the bonuses of one city before, during and after its ruler's membership in an alliance
 * with learned skills. Bonus takes the reading straight from the rules, while updateSeed.php shows
 * what the client is told, so both sides are checked. The order matters: whatever the city has of
 * its own must stand before the first reading, or it would count as the alliance's help.
 */
namespace Highmarch.Realm.Tests;

/// <summary>What the alliance does for a member's cities.</summary>
public sealed class AllianceBoostTests : IDisposable
{
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    /// <summary>
    /// Works out the bonuses afresh inside a turn for city 101 of ruler 1 and carries them out
    /// through a captured variable.
    /// </summary>
    private (float Building, long Room) Bonus()
    {
        var bonus = default((float, long));
        test.Realm.Do(turn =>
        {
            var city = new Bonuses(turn.Realm.Tables, new(turn.Player(1)!, 101), turn.Now);
            bonus = (city.OfBuilding.Boost, city.MarchRoom);
        });
        return bonus;
    }

    [Fact]
    public async Task SkillsHelpEveryMemberAtHomeAndNobodyElse()
    {
        var client = await test.Ruler();
        test.Realm.Do(turn => turn.Player(1)!.Seed.Set(new object[] { 12, 5, 21, "id21" }, "buildings", "city101", "pos21"));      // a rally point
        var alone = Bonus();
        test.Realm.Do(turn =>
        {
            // The skills are written into the ledger of alliance 7 before the ruler joins, so he
            // gains them by membership alone.
            var learned = Charters.Ledger(turn, 7);
            foreach (var (skill, level) in new[] { ("1", 5), ("20", 10), ("21", 10) }) learned.Set(level, BandSkills.Kept, skill);
            Bands.Join(turn, 1, 7);
        });
        Assert.Equal((alone.Building + 0.1f, true), (Bonus().Building, Bonus().Room > alone.Room));
        var told = (await client.Ask("updateSeed.php"))["buff"]!.Select(boost => (boost.Value.Int("id"), boost.Value.Int("eta"), boost.Value.Int("src")));
        Assert.Equal([(12010, 0, 1), (12110, 0, 1)], told);      // the skill for the war is not told at home
        await client.Ask("allianceLeave.php");
        // Exact equality with the first reading: nothing of the alliance's 0.1 or its march room
        // may stay behind.
        Assert.Equal(alone, Bonus());
        Assert.Null((await client.Ask("updateSeed.php"))["buff"]);
    }
}

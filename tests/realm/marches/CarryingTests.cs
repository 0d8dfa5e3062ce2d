/*
 * Checks that a hero's or a gear's Load has an effect, and that heroes' skills never get worse
 * with a level. The hero tests go through the game's own tables and call HeroRescue.Saved with the
 * first skill of each hero, numbered hero x 100 + 1. The gear test puts one skill after another on
 * the same boots and compares the load with that of no skill.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Whatever promises "Load" does something.</summary>
public sealed class CarryingTests : IDisposable
{
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    /// <summary>As many more as for so much more attack, and no more than that.</summary>
    [Fact]
    public void HeroesWhoCarryMoreBringMoreOfTheFallenHome()
    {
        var plain = new HeroStrength(1, 100, 100, 100);
        Assert.All(test.Realm.Tables.Get<GDS_HeroBasic>().GetItems().Cast<DataTable.HeroBasic>(), hero =>
        {
            int Saved(HeroStrength strength) => HeroRescue.Saved(hero.ID * 100 + 1, 1, hero.TROOP_TYPE, strength, 1);
            // Twice the Load must save at least one more than the plain hero, but no more than
            // twice the Attack does.
            Assert.InRange(Saved(plain with { Load = 200 }), Saved(plain) + 1, Saved(plain with { Attack = 200 }));
        });
    }

    /// <summary>Each level is paid for.</summary>
    [Fact]
    public void NoLevelOfASkillBringsFewerOfTheFallenHome()
    {
        var (levels, strength) = (test.Realm.Tables.Get<GDS_HeroSkillLevel>(), new HeroStrength(70, 900, 900, 900));
        Assert.All(test.Realm.Tables.Get<GDS_HeroBasic>().GetItems().Cast<DataTable.HeroBasic>(), hero =>
        {
            var skill = hero.ID * 100 + 1;
            // Starts at 2 because each level is compared with the one below, and ends at the first
            // level that the table lacks.
            for (var level = 2; levels.GetItemById(skill, level) != null; level++)
                for (var tier = 1; tier <= HeroRescue.Tiers; tier++) Assert.InRange(Saved(level - 1, tier), 0, Saved(level, tier));

            int Saved(int level, int tier) => HeroRescue.Saved(skill, level, hero.TROOP_TYPE, strength, tier);
        });
    }

    [Fact]
    public async Task WhoHasLearnedALevelThatIsNoMoreKeepsTheOneBelow()
    {
        await test.Ruler();
        var hero = Heroes.Add(test.Realm.Tables, test.Player, 107);
        // Both skills are learned to 10, but the answer is held to the highest level in the table:
        // 9 for the first and 10 for the second.
        foreach (var (skill, known) in new[] { (10701, 9), (10702, 10) })
        {
            hero.Learn(skill, 10);
            Assert.Equal(known, hero.SkillLevel(skill));
        }
    }

    [Fact]
    public async Task EachSkillOfGearForItHelpsThoseWhoGather()
    {
        await test.Ruler();
        var loads = test.Realm.Do(turn =>
        {
            var (store, knight) = (GearStore.Of(turn, turn.Player(1)!), Tree.Of(("knightId", 10101), ("knightName", "3"), ("knightLevel", 1)));
            var boots = store.Give(2_000_003);
            GearStore.Wear(boots, 10101);
            // Skill 0 gives the measure without help, from which the gain of each real skill is
            // counted.
            var plain = Load(0);
            return turn.Realm.Tables.Get<GDS_GearSkill>().GetItems().Cast<DataTable.GearSkill>().Where(skill => skill.type == (int)GearBonus.Load)
                .Select(skill => (skill.skillid, More: Load(skill.skillid) - plain)).ToList();

            float Load(int skill)
            {
                // Replaces the whole list, so that skills tried before do not add to this one.
                boots["s"] = Tree.List(new[] { Tree.Of(("i", skill), ("p", 0), ("s", 0)) });
                return store.Equip(MarchBonus.None, knight, gathers: true).Load;
            }
        });
        // Without this an empty table would pass, as the next check finds nothing wrong in an
        // empty list.
        Assert.NotEmpty(loads);
        Assert.DoesNotContain(loads, skill => skill.More <= 0);
    }
}

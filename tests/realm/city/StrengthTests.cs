/*
 * Checks the figures that showSkill.php reports about a city's strength: might, defence, and the
 * percentages gained from studies, items, buildings and heroes. Most tests write troops, levels or
 * bonuses straight into the player's data, then ask for the overview and compare. Some use the
 * realm inherited from the base class, others make their own.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The overview of what makes a city strong.</summary>
public sealed class StrengthTests : ArmyTest
{
    private async Task<HashObject> Strength() => (await Ask("showSkill.php", "cityId=101"))["showSkill"]!;

    /// <summary>Each of them has a might of 3, wherever he stands.</summary>
    [Fact]
    public async Task TroopsAndTechnologiesCountAlsoAwayFromTheRanks()
    {
        var before = Theirs.Long("player", "might");
        // A hundred troops with a might of 3 make 300, and the technology below adds 10, hence the
        // 310 on top of the might he had before.
        new Army(Test.Realm.Tables, new City(Test.Player, 101)).Add(2, 100);
        TechnologyRealm.Reach(Test.Realm.Tables.Get<GDS_Technology>(), Test.Player, 1021, 1);
        await Ask("deployCityDefense.php", "cid=101 u2=60");
        // Sending 60 to the defence takes time, so the first look finds none there and the second,
        // 61 seconds later, finds all 60. The might must be the same both times.
        foreach (var defenders in new[] { 0, 60 })
        {
            var strength = await Strength();
            Assert.Equal((300, 10, defenders), (strength.Int("stableMight"), strength.Int("technologyMight"), strength.Int("defense", "units")));
            Assert.Equal(before + 310, strength.Long("totalMight"));
            Test.Clock.Pass(61);
        }
        Theirs.Set("1", "citystats", "city101", "gate");
        // With the gate set to 1 the count is 40, the troops not sent to the defence: 100 less 60.
        Assert.Equal((40, 1000), ((await Strength()).Int("defense", "units"), (await Strength()).Int("defense", "defenseCapacity")));
    }

    [Fact]
    public async Task TheMightOfAYoungCityIsThatOfItsBuildings()
    {
        using var realm = TestRealm.OfRoundValues();
        var ruler = await realm.Ruler();
        await ruler.Ask("construct.php", ("cid", 101), ("pos", 100), ("type", 1), ("lv", 1), ("bid", 0));
        realm.Clock.Pass(60);
        var strength = (await ruler.Ask("showSkill.php", ("cityId", 101)))["showSkill"]!;
        Assert.Equal((11, 11), (strength.Int("totalMight"), strength.Int("might")));
    }

    [Fact]
    public async Task StudiesShowInWhatTheyAreAbout()
    {
        // Levels are written directly, past any cost or requirement of the studies.
        foreach (var study in new[] { 8, 9, 10, 11, 16 }) Theirs.Set(2, "tech", $"tch{study}");
        var (attack, train) = ((await Strength())["attack"]!, (await Strength())["train"]!);
        Assert.Equal((10, 10, 10, 20), (attack.Int("infantry", "attack"), attack.Int("cavalry", "attack"), attack.Int("archer", "life"), attack.Int("marchSpeedup")));
        Assert.Equal((20, 20), (train.Int("troopLoadPercent"), train.Int("fortifySpeedUp")));
    }

    /// <summary>Costs are divided by what a technology adds to one.</summary>
    [Fact]
    public async Task WhatIsSavedIsToldAsItIsSaved()
    {
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        foreach (var cheaper in new[] { TechnologyEffect.TrainingCost, TechnologyEffect.HealingCost })
            TechnologyRealm.Reach(test.Realm.Tables.Get<GDS_Technology>(), test.Player, cheaper.Skill, 15);      // 22.5 and 30 %
        var told = (await ruler.Ask("showSkill.php", ("cityId", 101)))["showSkill"]!;
        // An effect of 22.5 % divides the cost by 1.225, which saves 1 - 1/1.225, about 18 %. One
        // of 30 % saves 1 - 1/1.3, about 23 %.
        Assert.Equal((18, 23), (told.Int("train", "trainCostDecrease"), told.Int("hospital", "cureCost")));
    }

    [Fact]
    public async Task WhatHelpsForAWhileShowsAndSoDoesTheBlacksmith()
    {
        using var test = new TestRealm();
        var (ruler, seed) = (await test.Ruler(), test.Player.Seed);
        Assert.Equal((0, 0, 0), await Told());
        seed.Set(new[] { "15", "3", "9", "x" }, "buildings", "city101", "pos9");
        seed.Set(Tree.Of(("itemId", 3504), ("times", 1)), "bonus", "bC3501", "bT3511");
        // The rations are set to end 60 seconds from now, so passing 61 below ends them, while the
        // other bonus is ended by setting its times to 0. The 30 from the building stays.
        test.Realm.Do(turn => Rations.End(new City(turn.Player(1)!, 101)).Value = turn.Now + 60);
        Assert.Equal((30, 12, 100), await Told());
        seed.Set(0, "bonus", "bC3501", "bT3511", "times");
        test.Clock.Pass(61);
        Assert.Equal((30, 0, 0), await Told());

        async Task<(int, int, int)> Told()
        {
            var train = (await ruler.Ask("showSkill.php", ("cityId", 101))).At("showSkill", "train")!;
            return (train.Int("trainSpeedUp", "infantry"), train.Int("campaignAttack"), train.Int("troopCostFood"));
        }
    }

    /// <summary>All marches carry more while he lives there.</summary>
    [Fact]
    public async Task WhatAHeroesSkillLetsTroopsCarryIsCounted()
    {
        const int Carrier = 107;
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        var hero = Heroes.Add(test.Realm.Tables, test.Player, Carrier);
        // Gives him just the renown that level 40 asks for, so that his skill has grown enough to
        // show in the figure.
        hero.Grow(hero.RenownOf(40));
        test.Player.Own.Set(101, "heroes", Text(hero.Id), "city");
        Assert.InRange((await ruler.Ask("showSkill.php", ("cityId", 101))).Int("showSkill", "train", "troopLoadPercent"), 5, 20);
    }
}

/*
 * Tries the destiny flame of one hero on a fresh realm. Awakened prepares the hero and the items,
 * and Do sends the actions of the flame: places are unlocked in order, their buffs locked or drawn
 * anew, and awakened levels bought with ash up to the limit that the flame sets. The last test
 * lights the fires on the realm itself and compares the help an army gets with the totals of the
 * flame's own rules.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>A flame is lit, drawn anew, and makes its hero and his army stronger.</summary>
public sealed class FlameTests
{
    private const int Ember = 6042, Oil = 6043, Ash = 31006, Queen = 301;

    /// <summary>
    /// Looks the hero up at every call, so the answer is also right after a request or a restart.
    /// His id is 1000 plus his type.
    /// </summary>
    private static Hero Hero(TestRealm test) => Heroes.Find(test.Realm.Tables, test.Player, 1000 + Queen)!;

    private static async Task<TestClient> Awakened(TestRealm test)
    {
        var ruler = await test.Ruler();
        var hero = Heroes.Add(test.Realm.Tables, test.Player, Queen);
        (hero.Elevate, hero.IsAwake) = (3, true);
        // The renown of 79 levels puts the hero at level 80, where the awakened levels begin. He
        // is elevated first, because his rank limits how far he can grow.
        hero.Grow(hero.RenownOf(79));
        test.Player.GiveItem(Ember, 500);
        test.Player.GiveItem(Oil, 100);
        test.Player.GiveItem(Ash, 9999);
        return ruler;
    }

    private static Task<HashObject> Do(TestClient ruler, string action, int place, params (string, object)[] more) =>
        ruler.Ask("heroDestinyFlame.php", [("action", action), ("position", place), ("userHeroId", 1000 + Queen), .. more]);

    [Fact]
    public async Task SixFiresAreLitOneAfterAnother()
    {
        using var test = new TestRealm();
        var ruler = await Awakened(test);
        // The second place can't be unlocked before the first.
        Assert.False(_Global.GetBoolean((await Do(ruler, "unlockPos", 2))["ok"]));
        for (var place = 1; place <= 6; place++)
        {
            var reply = await Do(ruler, "unlockPos", place);
            Assert.Equal(place, reply.Int("heroDestinyFlameDetail", "destinyflame"));
            Assert.Equal(place, reply.Int("heroBasicInfo", "8"));
        }
        Assert.False(_Global.GetBoolean((await Do(ruler, "unlockPos", 7))["ok"]));
        // The six fires cost 42 embers together. The two refused requests, before the first and
        // after the sixth, cost nothing.
        Assert.Equal(500 - 42, test.Player.Items(Ember));
        // Reads the flame from a restarted realm, so what is checked below has been kept and not
        // only answered.
        test.Restart();
        var told = FlameRules.Read(Hero(test).Flame.Told(test.Realm.Now));
        Assert.All(told.flamePositionStateDataLst, place => Assert.InRange(place.buffLst.Count, 1, 3));
        Assert.All(told.equipedSkillStateDataLst, skill => Assert.False(skill.isLock));
    }

    [Fact]
    public async Task WhatIsLockedStaysWhenTheRestIsDrawnAnew()
    {
        using var test = new TestRealm();
        var ruler = await Awakened(test);
        await Do(ruler, "unlockPos", 1);
        var kept = Hero(test).Flame.Buffs(1)[0].buffID;
        await Do(ruler, "lockBuff", 1, ("lockBuffIds", kept));
        // A buff that the place doesn't have can't be locked. The refusal leaves the earlier lock
        // alone, as the loop shows.
        Assert.False(_Global.GetBoolean((await Do(ruler, "lockBuff", 1, ("lockBuffIds", 999)))["ok"]));
        for (var time = 1; time <= 10; time++)
        {
            var reply = await Do(ruler, "refreshBuff", 1);
            Assert.Equal(time, reply.Int("heroDestinyFlameDetail", "refreshcount"));
            var buffs = Hero(test).Flame.Buffs(1);
            Assert.Equal(new HeroDestinyFlamePositionBuff(kept, true), buffs[0]);
            // The number of a buff divided by 100 is its kind, and a place may not hold two of one
            // kind, whichever are drawn beside the locked one.
            Assert.True(buffs.Count > 1 && buffs.Select(buff => buff.buffID / 100).Distinct().Count() == buffs.Count);
        }
        // With one buff locked, each draw costs three oil: ten take 30 of the 100.
        Assert.Equal(100 - 10 * (1 + 2), test.Player.Items(Oil));
        // There is oil for more, so it is the count of ten that refuses the eleventh draw. A day
        // later drawing is allowed again.
        Assert.False(_Global.GetBoolean((await Do(ruler, "refreshBuff", 1))["ok"]));
        test.Clock.Pass(24 * 60 * 60);
        Assert.True(_Global.GetBoolean((await Do(ruler, "refreshBuff", 1))["ok"]));
    }

    [Fact]
    public async Task TheHeroRisesAsFarAsHisFlameReaches()
    {
        using var test = new TestRealm();
        var ruler = await Awakened(test);
        var before = Hero(test).Strength;
        // Without a fire the limit is reached already, so not even one ash is taken.
        Assert.False(_Global.GetBoolean((await ruler.Ask("boostHeroAwake.php", ("hid", 1000 + Queen), ("iid", Ash), ("utimes", 1)))["ok"]));
        await Do(ruler, "unlockPos", 1);
        var reply = await ruler.Ask("boostHeroAwake.php", ("hid", 1000 + Queen), ("iid", Ash), ("utimes", 13));
        // Thirteen ash bring 1,000 each. The first two levels take 12,900 of it, which leads from
        // 80 to 82 with 100 left over.
        Assert.Equal((82, 13000), (reply.Int("data", "level"), reply.Int("data", "awakeRenown")));                  // 5,900 and 7,000 for the first two
        Assert.True(Hero(test).Strength.Attack >= before.Attack + 70);
        var (missing, ash) = (test.Realm.Tables.Get<GDS_HeroAwakeLevel>().Renown(0, 5) - 13000, test.Player.Items(Ash));
        // Rounded up to whole ash: if 26,500 were missing, 27 would be needed. One more than that
        // is refused as a whole.
        var enough = (missing + 999) / 1000;
        Assert.False(_Global.GetBoolean((await ruler.Ask("boostHeroAwake.php", ("hid", 1000 + Queen), ("iid", Ash), ("utimes", enough + 1)))["ok"]));
        Assert.Equal(ash, test.Player.Items(Ash));
        // One fire lets the hero rise five awakened levels, from 80 to 85.
        Assert.Equal(85, (await ruler.Ask("boostHeroAwake.php", ("hid", 1000 + Queen), ("iid", Ash), ("utimes", enough))).Int("data", "level"));
        Assert.Equal(13000 + enough * 1000, Hero(test).AwakeRenown);       // what is too much counts when more of the flame burns
    }

    [Fact]
    public async Task AnArmyFeelsItsHeroesFlame()
    {
        using var test = new TestRealm();
        await Awakened(test);
        var hero = Hero(test);
        // Calculated anew at each call, so it can be compared before and after a change to the
        // hero.
        FlameHelp Help() => FlameHelp.Of(test.Realm.Tables, test.Player, [hero.Id]);
        var cold = Help();
        // Lights the fires on the hero himself, without a request or embers.
        for (var place = 0; place < 6; place++) hero.Flame.Light();
        var warm = Help();
        var state = FlameRules.Read(hero.Flame.Told(test.Realm.Now));
        float Total(FlameBuff kind) => FlameRules.Total(test.Realm.Tables.Get<GDS_HeroDestinyFlameBuff>(), state, kind);
        Assert.Equal(((long)Total(FlameBuff.TroopLimit), Total(FlameBuff.Life), Total(FlameBuff.EnemyAttack)), (warm.Room, (float)warm.Life, (float)warm.FoesAttack));
        // Attack is not zero even without fires, so the flame's share is added to what was there.
        // The small margin is for rounding between float and double.
        Assert.True(warm.Attack >= cold.Attack + Total(FlameBuff.Attack) - 1e-6 && cold.Attack > 0);
        // A hero who isn't awake gives no help at all, though his six fires still burn.
        hero.IsAwake = false;
        Assert.Equal(default, Help());
    }
}

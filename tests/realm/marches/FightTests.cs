/*
 * Lets small armies fight by BattleRules and checks who wins, who survives and who is healed. Army
 * turns a text such as "5:100" into a party, Fight hands both sides to the rules with the game's
 * own troop table, and Left counts the survivors of a side. Most questions are settled by two
 * equal armies: without help the attackers do not win, so a victory shows that the help counted.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Fights between armies of the game's own troops.</summary>
public sealed class FightTests : IDisposable
{
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    /// <summary>Who is left of each side, and after how many rounds.</summary>
    [Theory]
    [InlineData("5:100", "5:60", "5:77", "", 8)]
    [InlineData("5:60", "5:100", "", "5:77", 8)]
    [InlineData("5:1", "5:1", "", "", 8)]               // both are gone: the defenders have held
    [InlineData("5:60", "5:60", "5:4", "5:4", 30)]      // neither gives way: the attackers give up
    [InlineData("5:10", "", "5:10", "", 0)]
    public void TheStrongerArmyWins(string attackers, string defenders, string attackersLeft, string defendersLeft, int rounds)
    {
        var battle = Fight([new(Army(attackers))], [new(Army(defenders))]);
        Assert.Equal((rounds, Sum(attackersLeft), Sum(defendersLeft)), (battle.Rounds.Count, Left(battle.Attackers), Left(battle.Defenders)));
        // Attackers win only when some of them are left and no defender is; when both sides are
        // gone, or both still stand after 30 rounds, they have not won.
        Assert.Equal(attackersLeft.Length > 0 && defendersLeft.Length == 0, battle.Won);
    }

    /// <summary>Each class has one that it is made for.</summary>
    [Theory]
    [InlineData(4, 6)]
    [InlineData(6, 5)]
    [InlineData(5, 4)]
    public void AClassStrikesHarderAtItsPrey(int hunter, int prey)
    {
        // A million of the prey cannot fall in one round, so the number of them does not limit the
        // blow.
        var once = Fight([new(Army($"{hunter}:100"))], [new(Army($"{prey}:1000000"))]).Rounds[0].ByAttackers;
        var table = test.Realm.Tables.Get<GDS_Troop>();
        // The 1.5 is the advantage over the prey. A hundred hunters with an attack of 40 against a
        // life of 100 would fell 1.5 x 100 x 40 / 4 / 100 = 15; rounding may cost up to one.
        Assert.Equal(1.5 * 100 * table.GetItemById(hunter)!.ATTACK / 4 / table.GetItemById(prey)!.LIFE, once, 1.0);
    }

    [Fact]
    public void AlliesShareTheLossesAndOnlyBedsSaveTheWounded()
    {
        var battle = Fight([new(Army("5:100"), Beds: 1000), new(Army("5:300"), Beds: 4)], [new(Army("5:200"))]);
        var (one, other) = (battle.Attackers[0].Troops[5], battle.Attackers[1].Troops[5]);
        Assert.True(battle.Won);
        // Losses follow numbers: with three times the troops, the second ally keeps about three
        // times as many, give or take rounding.
        Assert.InRange(other.Survived - 3 * one.Survived, -2, 2);
        // Half of the fallen can be healed if there are beds. The first has more than enough, the
        // second only 4.
        Assert.Equal(((100 - one.Survived) / 2, 4), (one.Wounded, other.Wounded));
        Assert.Equal(one.Survived, battle.Attackers[0].Left[^1]);
    }

    /// <summary>Whatever the order in which they marched: who costs most is healed, not lost.</summary>
    [Theory]
    [InlineData("5:1000,21:100")]
    [InlineData("21:100,5:1000")]
    public void TheBestTroopsGetTheBeds(string army)
    {
        var fates = Fight([new(Army(army), Beds: 60)], [new(Army("21:500"))]).Attackers[0].Troops;
        // All 100 of the dearer troops fall, so half of them, 50, take beds first; the other 10 of
        // the 60 go to the cheaper ones.
        Assert.Equal((50, 10), (fates[21].Wounded, fates[5].Wounded));
    }

    [Fact]
    public void StudiesHelpArchersAndTheWounded()
    {
        var (archers, foes) = (new Contender(Army("6:1000"), Beds: 1000), new Contender(Army("6:1000")));
        // Help for one class: it must decide the fight for troop 6 and do nothing for troop 5.
        var springs = new Dictionary<int, (double, double)> { [Constant.TroopActType.Artillery] = (0.2, 0) };
        Assert.True(Fight([archers with { Classes = springs }], [foes]).Won);
        Assert.False(Fight([new Contender(Army("5:1000")) with { Classes = springs }], [new(Army("5:1000"))]).Won);
        var fate = Fight([archers with { Healing = 0.5 }], [foes]).Attackers[0].Troops[6];
        // Healing of 0.5 raises the healed half by half of itself, to three quarters: of 400
        // fallen, 300 are wounded.
        Assert.Equal((fate.Fought - fate.Survived) * 3 / 4, fate.Wounded);
    }

    /// <summary>So many as he can, and half of the fallen at most; of higher tiers first.</summary>
    [Theory]
    [InlineData(20, 20)]
    [InlineData(1000, 100)]
    public void HeroesBringTheFallenHome(int saves, int most)
    {
        var (army, foes) = (new Contender(Army("5:1000")), new Contender(Army("5:600")));
        // The same fight without and with the hero, so that the difference in survivors is his
        // work alone.
        var (alone, led) = (Fight([army], [foes]), Fight([army with { Rescuers = [new(1101, 10101, [saves])] }], [foes]));
        var saved = Left(led.Attackers) - Left(alone.Attackers);
        Assert.Equal(Math.Min(saves, (1000 - Left(alone.Attackers)) / 2), saved);
        // Keeps the row with 1000 from passing on a tiny loss: at least 100 must be brought home,
        // so at least 200 must have fallen.
        Assert.True(saved >= Math.Min(saves, most));
        // The rescue is reported once, with the last round, and its number must agree with the
        // survivors gained.
        Assert.Equal([(1101L, 10101, saved)], led.Rounds[^1].Skills);
        // The last count of the battle already includes those who were rescued.
        Assert.Equal(Left(led.Attackers), led.Attackers[0].Left[^1]);
    }

    /// <summary>What boosts, studies and looks add, and what they take from the enemy: 20 in the hundred decide between equals.</summary>
    [Theory]
    [InlineData("attack")]
    [InlineData("life")]
    [InlineData("weaker foes")]
    [InlineData("frailer foes")]
    public void WhoeverIsHelpedWinsAmongEquals(string help)
    {
        var army = new Contender(Army("5:1000"));
        var helped = help switch
        {
            "attack" => army with { Attack = 0.2 },
            "life" => army with { Life = 0.2 },
            "weaker foes" => army with { FoesAttack = 0.2 },
            _ => army with { FoesLife = 0.2 },
        };
        Assert.True(Fight([helped], [army]).Won);
        // The same help must work as well for defenders: with the sides changed, as many survive.
        Assert.Equal(Left(Fight([helped], [army]).Attackers), Left(Fight([army], [helped]).Defenders));
    }

    [Fact]
    public void NobodyIsWeakenedBelowNothing()
    {
        // 1.4 takes more than the whole of the foes' attack and life. They must end at nothing,
        // not below it: a tenth of their number then wins without a loss.
        var (army, strong) = (new Contender(Army("5:1000")), new Contender(Army("5:100"), FoesAttack: 1.4, FoesLife: 1.4));
        var battle = Fight([strong], [army]);
        Assert.Equal((true, 100, 0), (battle.Won, Left(battle.Attackers), Left(battle.Defenders)));
    }

    /// <summary>A knight's gear helps the kinds of troops that it is made for, and weakens such of the enemy's.</summary>
    [Theory]
    [InlineData(GearBonus.Attack, 5, true)]
    [InlineData(GearBonus.Life, 5, true)]
    [InlineData(GearBonus.EnemyAttack, 5, true)]
    [InlineData(GearBonus.EnemyLife, 5, true)]
    [InlineData(GearBonus.Attack, 4, false)]
    [InlineData(GearBonus.Speed, 5, false)]
    public void GearHelpsWhomItIsMadeFor(GearBonus what, int kind, bool helps)
    {
        // The gear is summed for kinds 4 and 5, though only 5 marches; so help for kind 4 must
        // change nothing, and neither must speed.
        var gear = new GearSums([4, 5]);
        gear.Add(what, 0.2, [kind]);
        var army = new Contender(Army("5:1000"));
        Assert.Equal(helps, Fight([army with { Gear = gear }], [army]).Won);
    }

    /// <summary>What a ruler's boosts add is part of his armies' strength for as long as they run.</summary>
    [Fact]
    public async Task BoostsCountWhileTheyRun()
    {
        await test.Ruler();
        test.Realm.Do(turn =>
        {
            var city = new City(turn.Player(1)!, 101);
            var now = new Bonuses(test.Realm.Tables, city, turn.Now);
            // The plain values are read before any boost is written, so that the differences below
            // hold only what the boosts add.
            var (plain, bonus) = ((now.Attack, now.Life, now.MarchRoom), city.Player.Seed.Make("bonus"));
            bonus.Set($"{turn.Now + 60}", "bC2600", "bT2604");
            bonus.Set("3", "bC2700", "bT2703");
            bonus.Set(turn.Now + 60, "bC2800", "bT2801");
            (bonus.Make("bC410")["a0"], bonus.Make("bC410")["a1"]) = (new(500), new(turn.Now + 60));
            // The same entries are read at two times. At the very second in which they end, they
            // must count no more.
            var (boosted, later) = (new Bonuses(test.Realm.Tables, city, turn.Now), new Bonuses(test.Realm.Tables, city, turn.Now + 60));
            // Life is rounded because the difference of two fractions may miss 0.03 by a hair.
            Assert.Equal((0.5, 0.03, 0.2, 500L),
                (boosted.Attack - plain.Attack, Math.Round(boosted.Life - plain.Life, 6), boosted.FoesAttack, boosted.MarchRoom - plain.MarchRoom));
            Assert.Equal((plain.Attack, 0.0, plain.MarchRoom), (later.Attack, later.FoesAttack, later.MarchRoom));
        });
    }

    private Battle Fight(Contender[] attackers, Contender[] defenders) => BattleRules.Fight(test.Realm.Tables.Get<GDS_Troop>(), attackers, defenders);

    /// <summary>
    /// "5:1000,21:100" becomes 1000 of troop 5 and 100 of troop 21. An empty text gives an army
    /// without troops, and naming a troop twice throws.
    /// </summary>
    private static Party Army(string troops) => new(0, 0, 1, 1, troops.Split(',', StringSplitOptions.RemoveEmptyEntries)
        .Select(troop => troop.Split(':')).ToDictionary(troop => int.Parse(troop[0]), troop => long.Parse(troop[1])), 0, []);

    private static long Sum(string troops) => Army(troops).Troops.Values.Sum();
    /// <summary>
    /// Counts survivors only; the wounded are kept apart in each fate and are not added.
    /// </summary>
    private static long Left(IEnumerable<Fighter> side) => side.Sum(fighter => fighter.Troops.Values.Sum(fate => fate.Survived));
}

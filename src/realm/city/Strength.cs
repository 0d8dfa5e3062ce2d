/*
 * Gathers the figures of a city's overview into one reply and changes nothing itself. Of finds the
 * city, builds one Bonuses for the present moment and hands it to the parts for attack, training,
 * hospital and economy, so that they all reckon from the same state; might and defence are read
 * from the city and the tables. Bonuses come mostly as shares of one and pass through Percent,
 * while some, such as those of VIP, are whole percents already and are added after it. Mixing the
 * two would make a figure a hundred times too large or small.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Realm;

/// <summary>A city's strengths in figures, as its overview shows them: percents, unless the name tells of a count. What is left out reads as 0.</summary>
internal static class Strength
{
    public static HashObject Of(Call call)
    {
        var (city, tables) = (call.Player.City(call.Form, "cityId"), call.Realm.Tables);
        var (seed, bonuses) = (city.Player.Seed, new Bonuses(tables, city, call.Now));
        return Tree.Of(("showSkill", Tree.Of(
            ("totalMight", seed.Long("player", "might")), ("kills", Feats.Felled(call.Turn, city.Player.Id).All),
            ("stableMight", Troops(city).Sum(troop => (long)troop.Value * Might(tables, troop.Key))),
            ("technologyMight", Technologies(tables, seed)), ("might", Buildings(tables, city)),
            ("attack", Attack(city, tables, bonuses)), ("defense", Defence(city)), ("train", Training(city, call, bonuses)),
            ("hospital", Hospital(city, tables, bonuses)), ("economy", Economics(city, call, bonuses)))));
    }

    /// <summary>All who live here: in the ranks, before the castle, and hidden.</summary>
    public static IEnumerable<KeyValuePair<int, int>> Troops(City city) =>
        TroopCounts.Read(city.Player.Seed.At("units", city.Key), "unt").Concat(DefenceRealm.Away(city));

    /// <summary>
    /// A troop that the table doesn't know counts for nothing instead of failing the whole
    /// overview.
    /// </summary>
    private static int Might(Tables tables, int troop) => tables.Get<GDS_Troop>().GetItemById(troop)?.MIGHT ?? 0;

    /// <summary>
    /// The number is cut out of the key: "tech12" gives 12. The cut goes by length alone, so a key
    /// of fewer than four letters would throw.
    /// </summary>
    private static long Technologies(Tables tables, HashObject seed) => seed.Children("technology")
        .Sum(skill => (long)tables.Get<GDS_Technology>().getMightValue(_Global.INT32(skill.Key["tech".Length..]), skill.Value.Int()));

    public static long Buildings(Tables tables, City city) =>
        city.Buildings.Children().Sum(slot => Construction.Might(tables.Get<GDS_Building>(), slot.Value.Int("a0"), 0, slot.Value.Int("a1")));

    /// <summary>Behind an open gate everybody defends the city.</summary>
    private static HashObject Defence(City city)
    {
        // The gate is stored as text, and just "0" means closed; any other value, even a missing
        // one, counts as open. Closed, the chosen defenders are shown; open, the troops in the
        // city's ranks.
        var defenders = city.Stats.Text("gate") == "0"
            ? DefenceRealm.Defenders(city)
            : TroopCounts.Read(city.Player.Seed.At("units", city.Key), "unt");
        return Tree.Of(
            ("defenseCapacity", DefenceRealm.Capacity(city)), ("units", defenders.Sum(troop => (long)troop.Value)),
            ("knightName", Knight("defenseKnightId")), ("mashalName", Knight("combatKnightId")));

        // Goes from post to person to name: if the post holds 7, the entry knt7 among this city's
        // knights is read. The result is a number, although the key speaks of a name.
        long Knight(string post) => city.Player.Seed.Long("knights", city.Key, "knt" + city.Player.Seed.Text("leaders", city.Key, post), "knightName");
    }

    private static HashObject Attack(City city, Tables tables, in Bonuses bonuses)
    {
        // The foes' figures hold for the whole city, so they are rounded once here and repeated
        // for each of the three classes.
        var (armies, foes) = (bonuses.OfArmies, (Attack: Percent((float)bonuses.FoesAttack), Life: Percent((float)bonuses.FoesLife)));
        return Tree.Of(
            ("marchLimit", bonuses.Marches), ("marchSpeedup", armies.Speed),
            ("infantry", Kind()), ("cavalry", Kind()), ("archer", Kind(bonuses.Study(Research.SPRINGS))));

        // The extra share is given for archers alone and adds to attack, not life: 0.05 puts 5
        // points on top of the armies' attack.
        HashObject Kind(float more = 0) => Tree.Of(("attack", armies.Attack + Percent(more)), ("life", armies.Life), ("foeEnemyAttack", foes.Attack), ("foeEnemyLife", foes.Life));
    }

    private static HashObject Training(City city, Call call, in Bonuses bonuses)
    {
        // The blacksmith helps most troops of each class.
        var blacksmith = 10 * bonuses.Highest(Building.BLACKSMITH);
        // DefenceSpeed is a factor, so 1 is taken off to leave the gain: 1.25 shows as 25. The
        // food figure is all or nothing: 100 until the rations end, then 0.
        return Tree.Of(
            ("trainSpeedUp", Tree.Of(
                ("supply", Faster(bonuses.OfTraining(TroopActType.Supply))),
                ("cavalry", Faster(bonuses.OfTraining(TroopActType.Hourse))),
                ("infantry", Faster(bonuses.OfTraining(TroopActType.Ground))),
                ("archer", Faster(bonuses.OfTraining(TroopActType.Artillery))))),
            ("fortifySpeedUp", Percent(TroopRules.DefenceSpeed(city.Player.Seed, city.Id) - 1)),
            ("trainCostDecrease", Saved(bonuses.TrainingSaved)),
            ("trainTroopNumber", Percent(bonuses.Technology(TechnologyEffect.TrainedTroops))),
            ("troopLoadPercent", bonuses.OfArmies.Load),
            ("troopCostFood", call.Now < Rations.End(city).Long() ? 100 : 0),
            ("campaignAttack", Luck.Next(call.Realm.Tables, city.Player)));

        // The shares are summed before they are rounded, and the whole points are added last:
        // shares of 0.1 and 0.05, a VIP bonus of 5 and a blacksmith's 40 make 60.
        long Faster(TrainBonus training) => Percent(training.Knight + training.Research + training.Technology + training.Hero + training.League) + training.Vip + blacksmith;
    }

    private static HashObject Hospital(City city, Tables tables, in Bonuses bonuses)
    {
        var (seed, more) = (city.Player.Seed, bonuses.Technology(TechnologyEffect.Wounded));
        // Without VIP the bonus is 0. It is in percent points, so a share of 0.2 and a bonus of 10
        // give a hospitalCapFactor of 30.
        var vip = bonuses.Vip?.HOSPITAL_CAP ?? 0;
        return Tree.Of(
            ("cureCost", Saved(bonuses.HealingSaved)),
            ("cureSpeed", Percent(bonuses.HealingSpeed)),
            ("hospitalCap", bonuses.Beds), ("hospitalCount", HealRules.Wounded(seed, city.Id).Sum(troop => (long)troop.Value)),
            ("hospitalCapFactor", Percent(more) + vip));
    }

    private static HashObject Economics(City city, Call call, in Bonuses bonuses)
    {
        var (building, studies) = (bonuses.OfBuilding, bonuses.OfStudies);
        // Summing before rounding keeps small shares: two of 0.004 show as 1 together, but would
        // each round to 0. Yield takes 1 off the growth factor, so 1.3 counts as 30, and adds the
        // percents of looks to that.
        return Tree.Of(
            ("constructSpeedup", Percent(building.Vip + building.Politics + building.Research + building.Hero + building.Boost + building.Technology)),
            ("techSpeedup", Percent(studies.Intelligence + studies.Vip + studies.Technology)),
            ("technologySpeedup", Percent(bonuses.Technology(TechnologyEffect.TechnologyTime))),
            ("foodProductivity", Yield(City.Food)), ("woodProductivity", Yield(City.Wood)),
            ("stoneProductivity", Yield(City.Stone)), ("oreProductivity", Yield(City.Ore)),
            ("campaignResource", Percent(bonuses.Technology(TechnologyEffect.CampaignResources))));

        // What looks bring is part of what grows, before all else.
        long Yield(int resource) =>
            Percent(Economy.Factor(call.Realm.Tables, city, resource, call.Now) - 1) + Skins.Percent(call.Realm.Tables, city, SkinTarget.Production, resource);
    }

    /// <summary>Costs are divided by so much more than one: a quarter more leaves four fifths of them.</summary>
    private static long Saved(float ratio) => Percent(ratio / (1 + ratio));

    /// <summary>
    /// MathF.Round sends exact halves to the even neighbour: 0.125 gives 12 and 0.375 gives 38.
    /// </summary>
    private static long Percent(float ratio) => (long)MathF.Round(100 * ratio);
}

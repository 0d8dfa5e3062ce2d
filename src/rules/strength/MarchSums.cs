using static Highmarch.Rules.Constant;

namespace Highmarch.Rules;

/// <summary>What a ruler's studies, people and things do for a city's marches now.</summary>
public static class MarchSums
{
    private const int Riders = 2, LastClass = 5, All = 0;

    extension(ICitySources city)
    {
        /// <summary>What makes marches of that type faster and lets them carry more, led by those heroes. The knight's gear comes on top.</summary>
        public MarchBonus OfMarches(int type, params IReadOnlyCollection<long> leaders)
        {
            var roads = city.Study(Research.ROADS) + MarchRules.Relief(type, city.Highest(Building.RELIEF_STATION)) + city.Leaders(leaders, HeroSkillAffectedProperty.Fast);
            var (flames, carts) = (city.Flames(leaders), city.Boost(BuffTarget.Limit, new(BuffSubtargetType.ResourceTransport, All)));
            return new()
            {
                ByClass = Paces(
                    roads + city.Study(Research.HORSE) + city.Residents(HeroSkillAffectedProperty.HorseSpeed), roads + city.Residents(HeroSkillAffectedProperty.GroundSpeed),
                    kind => city.OfTroops(BuffTarget.UnitSpeed, kind)),
                Speed = 1 + city.Technology(TechnologyEffect.MarchSpeed) + CitySums.Percent(city.Look(SkinTarget.MarchSpeed)) + flames.Speed,
                Load = city.Carried + CitySums.Percent(city.Look(SkinTarget.Load)) + carts.Percentage + flames.Load,
                LoadNumber = carts.Number,
            };
        }

        /// <summary>By how much more troops carry wherever they march, as a ratio.</summary>
        public float Carried =>
            city.Residents(HeroSkillAffectedProperty.Load) + city.Study(Research.WEIGHT_DIST) + city.Technology(TechnologyEffect.Load);

        /// <summary>The most troops of one march, without those that its leaders bring.</summary>
        public long MarchRoom
        {
            get
            {
                var boost = city.OfTroops(BuffTarget.Limit);
                return MarchRules.TroopLimit(
                    city.BuildingEffect(Building.RALLY_SPOT, BuildingEffectType.EFFECT_TYPE_MARCH_TROOP_LIMIT), boost.Percentage, boost.Number,
                    city.TechnologyValue(TechnologyEffect.MarchSize), BoostRules.MoreRoom(city.Seed, city.Now));
            }
        }

        /// <summary>How many marches may be out at a time.</summary>
        public int Marches =>
            city.BuildingEffect(Building.RALLY_SPOT, BuildingEffectType.EFFECT_TYPE_MARCH_SLOT_COUNT)
            + city.TechnologyValue(TechnologyEffect.Marches) + city.TechnologyValue(TechnologyEffect.MoreMarches);

        /// <summary>Seconds to a place of the campaign, or to a boss of the alliance's.</summary>
        public long CampaignWay(int seconds) =>
            MarchRules.LevelTime(RankRules.CampaignWay(city.OpenVip, seconds), city.OfTroops(BuffTarget.UnitSpeed).Percentage);

        /// <summary>How much harder the city's troops strike, and how much longer they stand: ratios.</summary>
        public double Attack =>
            city.Study(Research.STEEL) + CitySums.Percent(city.Look(SkinTarget.Attack)) + city.Boosted(BoostRules.AttackGroup, BuffTarget.Attack);
        public double Life =>
            city.Study(Research.CAST_IRON) + CitySums.Percent(city.Look(SkinTarget.Life)) + city.Boosted(BoostRules.LifeGroup, BuffTarget.Life);

        /// <summary>By how much enemies strike weaker, and endure less: ratios.</summary>
        public double FoesAttack => BoostRules.Weakened(city.Seed, BoostRules.FoesAttackGroup, city.Now);
        public double FoesLife => BoostRules.Weakened(city.Seed, BoostRules.FoesLifeGroup, city.Now);

        /// <summary>What boosts add to the one or the other: those from the bag, the alliance's and those of its shop.</summary>
        public double Boosted(int group, BuffTarget target) =>
            BoostRules.Strength(city.Seed, group, city.Now) / 100.0 + city.OfTroops(target).Percentage;

        private BuffValue OfTroops(BuffTarget target, int troopClass = All) => city.Boost(target, new(BuffSubtargetType.UnitType, troopClass));
    }

    /// <summary>What makes marches faster on the field of the alliances' war. What is built and studied at home counts for nothing there.</summary>
    /// <param name="pace">The factor of the ruler's skill.</param>
    /// <param name="leaders">By the heroes who lead the march, as a ratio.</param>
    /// <param name="riders">By all heroes whom the ruler has sent there, as a ratio; <paramref name="walkers"/> for those on foot.</param>
    /// <param name="boosts">What boosts add for a class of troops; 0 asks for those that help all.</param>
    public static MarchBonus OfWar(float pace, float leaders, float riders, float walkers, Func<int, BuffValue> boosts) =>
        new() { AtWar = true, Speed = pace, ByClass = Paces(leaders + riders, leaders + walkers, boosts) };

    private static Dictionary<int, MarchBonus.Pace> Paces(float riders, float walkers, Func<int, BuffValue> boosts)
    {
        var all = boosts(All);
        return Enumerable.Range(All, LastClass + 1).ToDictionary(kind => kind, kind =>
        {
            var own = kind == All ? default : boosts(kind);
            return new MarchBonus.Pace((kind == Riders ? riders : walkers) + all.Percentage + own.Percentage, all.Number + own.Number);
        });
    }
}

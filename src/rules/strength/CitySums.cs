using static Highmarch.Rules.Constant;

namespace Highmarch.Rules;

/// <summary>What a ruler's studies, people and things do for the work in a city now.</summary>
public static class CitySums
{
    private const int AllBuildings = 0;

    extension(ICitySources city)
    {
        /// <summary>The benefits of the ruler's rank, or of a higher one that he has for a time.</summary>
        public DataTable.Vip? Vip => city.Table<GDS_Vip>()?.GetItemById(RankRules.Level(city.Seed, city.Now));

        /// <summary>The benefits of the ruler's rank; null while ranks are closed.</summary>
        public DataTable.Vip? OpenVip => city.HasRanks ? city.Vip : null;

        /// <summary>What a study adds, as a ratio.</summary>
        public float Study(int line) => ResearchRules.Bonus(line, ResearchRules.Level(city.Seed, line));

        /// <summary>A technology's effect as a ratio.</summary>
        public float Technology(in TechnologyEffect effect) => TechnologyRules.Ratio(city.TechnologyValue(effect));

        /// <summary>The highest finished building of a kind; 0 without one.</summary>
        public int Highest(int building) => TroopRules.Levels(city.Seed, city.CityId, building).Highest;

        /// <summary>What the city's highest building of that type gives for an effect.</summary>
        public int BuildingEffect(int building, string effect) =>
            city.Table<GDS_Building>()?.getBuildingEffect(building, city.Highest(building), effect) ?? 0;

        public ProductionBonus OfProduction(int resource) => new(
            resource is >= ResourceType.FOOD and <= ResourceType.IRON ? city.Residents((HeroSkillAffectedProperty)(resource - 1)) : 0,
            RankRules.Production(city.OpenVip, resource), city.Study(resource), TechnologyEffect.Production(resource) is { } effect ? city.Technology(effect) : 0);

        /// <summary>While ranks are closed the first city's heroes help everywhere.</summary>
        public BuildBonus OfBuilding
        {
            get
            {
                var boost = city.Boost(BuffTarget.CreateSpeed, new(BuffSubtargetType.BuildingType, AllBuildings));
                return new(
                    Percent(city.OpenVip?.CONSTRUCT), BuildRules.Politics(city.Seed, city.Key), city.Study(Research.CRANES),
                    city.Residents(HeroSkillAffectedProperty.Build, !city.HasRanks),
                    boost.Percentage + Percent(city.Look(SkinTarget.BuildSpeed)), city.Technology(TechnologyEffect.BuildingTime), (int)boost.Number);
            }
        }

        public ResearchBonus OfStudies =>
            new(BuildRules.Intelligence(city.Seed, city.Key), Percent(city.OpenVip?.TECH), city.Technology(TechnologyEffect.ResearchTime));

        /// <summary>Of a class of troops. Ranks help here also while they are closed.</summary>
        public TrainBonus OfTraining(int troopClass) => new(
            BuildRules.Combat(city.Seed, city.Key), city.Study(Research.TACTICS), city.Technology(TechnologyEffect.TrainingTime),
            Trainer(troopClass) is { } skill ? city.Residents(skill) : 0,
            Percent(city.Table<GDS_SeasonLeague>()?.GetItemById(_Global.INT32(city.Seed["leagueLevel"]))?.TRAINING_BUFF), city.Vip?.TRAIN_SPEED ?? 0);

        /// <summary>By how much less troops and defences cost, as a ratio.</summary>
        public float TrainingSaved => city.Technology(TechnologyEffect.TrainingCost);

        /// <summary>How many more troops come out of a training, in ten-thousandths. 1 stands for nothing, as tables write it.</summary>
        public int TrainedMore => city.TechnologyValue(TechnologyEffect.TrainedTroops) is var more and not 1 ? more : 0;

        /// <summary>By how much less it costs to heal the wounded, and how much faster it goes: ratios.</summary>
        public float HealingSaved => city.Technology(TechnologyEffect.HealingCost);
        public float HealingSpeed => city.Technology(TechnologyEffect.HealingTime);

        /// <summary>How much sooner a technology is raised, as its table writes it.</summary>
        public int TechnologySpeed => city.TechnologyValue(TechnologyEffect.TechnologyTime);

        /// <summary>By how much the ruler's goods from the campaign are multiplied.</summary>
        public double CampaignGoods => 1 + city.Technology(TechnologyEffect.CampaignResources);

        /// <summary>How much of each of its goods the city's storehouse keeps from robbers.</summary>
        public long Safe => city.Stored(BuildingEffectType.EFFECT_TYPE_PROTECT_RESOURCE, city.Vip?.STORE_HOUSE_CAP ?? 0);

        /// <summary>How much carmot the storehouse keeps safe. Ranks do nothing for it.</summary>
        public long SafeCarmot => city.Stored(BuildingEffectType.EFFECT_TYPE_ROZIRILIMIT_CAP, 0);

        /// <summary>How many wounded the city has room for.</summary>
        public int Beds => city.Table<GDS_Building>() is { } table
            ? HealRules.Capacity(HealRules.BedsOf(table, city.Seed, city.CityId), city.Vip?.HOSPITAL_CAP ?? 0, city.Technology(TechnologyEffect.Wounded)) : 0;

        /// <summary>How many wounded can be in healing at the same time.</summary>
        public int HealedAtOnce => city.Table<GDS_Building>() is { } table
            ? HealRules.WorkSlots(table, city.Seed, city.CityId, 1 + city.Technology(TechnologyEffect.Healing) + BoostRules.MoreHealed(city.Seed, city.Now)) : 0;

        private string Key => "city" + Text(city.CityId);

        private long Stored(string effect, int vipPercent)
        {
            var boost = city.Boost(BuffTarget.Storage, new(BuffSubtargetType.BuildingType, Building.STOREHOUSE));
            return StoreRules.Safe(
                city.BuildingEffect(Building.STOREHOUSE, effect), city.Study(Research.STORAGE), city.Technology(TechnologyEffect.Protection),
                city.Residents(HeroSkillAffectedProperty.Protection) + boost.Percentage, vipPercent) + boost.Number;
        }
    }

    /// <summary>The skill of heroes that helps to train a class of troops.</summary>
    private static HeroSkillAffectedProperty? Trainer(int troopClass) => troopClass switch
    {
        TroopActType.Supply => HeroSkillAffectedProperty.Supply,
        TroopActType.Hourse => HeroSkillAffectedProperty.Horse,
        TroopActType.Ground => HeroSkillAffectedProperty.Ground,
        TroopActType.Artillery => HeroSkillAffectedProperty.Artillery,
        _ => null,
    };

    internal static float Percent(int? percent) => 0.01f * (percent ?? 0);
}

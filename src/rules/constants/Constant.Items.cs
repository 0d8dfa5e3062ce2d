namespace Highmarch.Rules;

public static partial class Constant
{
    /// <summary>Item ids and id ranges.</summary>
    public static class ItemId
    {
        public const int STAKE_BEGIN_ID = 3000;
        public const int STAKE_END_ID = 3100;
        public const int WHEELGAME_TOKEN = 600;
        public const int WHEELGAME_KEY = 2401;
        /// <summary>Pulls a building down at once.</summary>
        public const int BatteringRam = 9;
        /// <summary>They go with an order for troops.</summary>
        public const int Recruits = 36;
        /// <summary>For the fight with monsters. Bags of it are only a way to buy it.</summary>
        public const int Spear = 4201, FirstSpearBag = 4202, LastSpearBag = 4210;
        /// <summary>The gems that monsters leave behind.</summary>
        public const int MonsterGems = 2111;
        /// <summary>The item that doubles the troops that are being trained.</summary>
        public const int DrillSergeant = 2501;
        public const int RulerName = 922, CityCharter = 923, Portrait = 2411, SeasonPass = 4600, Passport = 48090;
        /// <summary>They move a city: into another province, to a chosen place, there for beginners, or to allies.</summary>
        public const int WanderingStar = 911, GuidingStar = 912, FadingStar = 915, AlliedStar = 916;
        /// <summary>Those for which the player chooses the place.</summary>
        public static readonly int[] Stars = [GuidingStar, FadingStar, AlliedStar];
        /// <summary>They keep peace, each longer than the one before.</summary>
        public const int Dove = 901;
        public static readonly int[] Doves = [Dove, 903, 904, 905];
        /// <summary>Makes people content.</summary>
        public const int BardsSong = 355;
        /// <summary>For the witch's boxes.</summary>
        public const int WizardsToken = 599;
        /// <summary>Give back strength on the old road, and on its high one.</summary>
        public const int RoadDraught = 960, HighlandDraught = 961;
        /// <summary>Opens the alliance's dungeon anew.</summary>
        public const int BrokenSeal = 999;
        /// <summary>Shorten any job.</summary>
        public const int Hourglass = 3, SilverHourglass = 4;
        /// <summary>They shorten the way of a rally, of gatherers and to carmot, the golden one and the team by more.</summary>
        public const int Spurs = 4309, GoldenSpurs = 4310, Mule = 4311, TeamOfMules = 4312, Sickle = 6851, GoldenSickle = 6852;
        /// <summary>Shortens the way of an ally's march.</summary>
        public const int RoadBread = 21100, LastRoadBread = 21103;
        /// <summary>A friend for every hero.</summary>
        public const int Wildflowers = 31000;
        /// <summary>The relics that heroes wear have the numbers from the first on, and shards let them grow.</summary>
        public const int FirstRelic = 45001, RelicShard = 45100;
        /// <summary>A new ruler learns to open it.</summary>
        public const int PackedChest = 10020;
        /// <summary>The item that goes with a ruler into another world.</summary>
        public const int BraveHeart = 2416;
        /// <summary>They lift a knight by many levels at once: the first to 200, the last to 250.</summary>
        public const int FirstAccolade = 2300, LastAccolade = 2350;
        /// <summary>Hammers, and what the forge takes; crates hold that, too.</summary>
        public const int FirstForForge = 5001, LastForForge = 5115, FirstForgeCrate = 10021, LastForgeCrate = 10025;
        /// <summary>Each brings a knight of its own into a city.</summary>
        public const int FirstLetter = 6001, LastLetter = 6008;
        /// <summary>Changes an alliance's emblem; its styles and symbols are items from these numbers on.</summary>
        public const int EmblemDye = 2421, EmblemStyles = 6200, EmblemSymbols = 6400;
        /// <summary>The item that brings luck in the campaign.</summary>
        public const int Clover = 3500;
        /// <summary>Prizes of many events. Larger chests and trunks, and tablets for other artifacts, have the numbers after these.</summary>
        public const int TravellersChest = 10005, WanderersTrunk = 60001, CaptainsTrunk = 60002, RoyalTrunk = 60003, ClayTablet = 20410;
    }

    /// <summary>VIP item id ranges.</summary>
    public static class Vip
    {
        public const int VipItemBegin = 21000;
        public const int VipItemEnd = 21002;
        public const int TempVipItemBegin = 21501;
        public const int TempVipItemEnd = 21509;
    }

    /// <summary>Item ids of the season pass.</summary>
    public static class PassMission
    {
        public const int ApItemId = 4601;
        public const int RefreshRandomQuestItemId = 4602;
    }

    /// <summary>Gear stone id range and colours.</summary>
    public static class StoneType
    {
        public const int Smallest = 42000;
        public const int Largetest = 42399;
        public const int Red = 42000;
        public const int Blue = 42200;
        public const int Green = 42100;
        public const int Grey = 42300;
        public const int All = 0;
    }

    /// <summary>Gear slots.</summary>
    public static class ArmType
    {
        public const int Smallest = 1;
        public const int Largetest = 6;
        public const int Sword = 1;
        public const int Pants = 2;
        public const int Helmet = 3;
        public const int Shield = 4;
        public const int Armer = 5;
        public const int Ring = 6;
        public const int All = 0;
        public const int UpgradesStar = 7;
    }

    public static class Gear
    {
        public const int ArmCategoryNumber = 6;
        public const int ArmPositionNumber = 6;
        public const int WeaponryCapacity = 10;
        public const int ArmSkillNumber = 4;
        public const float NetInterval = 0.5f;
        public const int NullSkillID = 20000000;
        public const int InValidArmID = -1;
        public const int InValidStoneID = -1;
        public const string ArmAddUpgradeStarItem = "arm_Add_Upgrade_Star_Item";
    }

    /// <summary>Gear skill kinds.</summary>
    public static class GearSkillType
    {
        public const int ATTACK = 1;
        public const int LIFE = 2;
        public const int TROOPLIMIT = 3;
        public const int LOAD = 4;
        public const int SPEED = 5;
        public const int ATTACKDEBUFF = 6;
        public const int LIFEDEBUFF = 7;
        public const int CRITICAL = 8;
        public const int CRITICALDMG = 9;
    }

    /// <summary>Hero ids, item id ranges, limits, settings keys and hero notices.</summary>
    public static class Hero
    {
        public const int HeroHouseSlotId = 99;
        public const int HeroMarchSkillType = 10004;
        public const int HeroExploreItemFrom = 970;
        public const int HeroExploreItemTo = 975;
        public const int HeroGiftItemFrom = 30000;
        public const int HeroGiftItemTo = 39999;
        public const int HeroLevelUpItemFrom = 34000;
        public const int HeroAwakeLevelUpItemFrom = 31006;
        public const int HeroAwakeLevelUpItemTo = 31008;
        public const int MaxHeroNumPerTier = 100;
        public const int ElevateLevel = 100;
        public const int HeroExploreGameTime = 3;
        public const int SkillLevelUp_ReqType_Hero = 0;
        public const int SkillLevelUp_ReqType_Item = 1;
        public const string HeroCollectCount = "HERO_COLLECT_COUNT";
        public const string HeroExploreOpenedFlag = "HERO_EXPLORE_OPENED";
        public const string HeroErrorMessage = "hero_error_message";
        public const string HeroExploreSceneLoaded = "hero_explore_scene_loaded";
        public const string HeroStatusUpdated = "hero_status_updated";
        public const string HeroInfoListUpdated = "hero_info_list_updated";
        public const string HeroBoosted = "hero_boosted";
        public const string HeroUnlock = "hero_unlock";
        public const string HeroUnassigned = "hero_unassigned";
        public const string HeroAssigned = "hero_assigned";
        public const string HeroInitExplore = "hero_init_explore";
        public const string HeroProcessExplore = "hero_process_explore";
        public const string HeroExploreCostGems = "hero_explore_cost_gems";
        public const string HeroElevateOKFromDetail = "Hero_Elevate_OK_FromDetail";
        public const string HeroElevateOKFromHeroMenu = "Hero_Elevate_OK_FromHeroMenu";
        public const string HeroElevateOKFromCollectAndDetailMenu = "Hero_Elevate_OK_FromCollectAndDetailMenu";
        public const string HeroElevateOKFromAssignAndDetail = "Hero_Elevate_OK_FromAssignAndDetailMenu";
        public const string SkillLevelUpOK = "Hero_SkillLevelUp_OK";
        public const string HeroAWakeOK = "Hero_Awake_OK";
        public const string HeroDestinyFlameLightOK = "Hero_Destiny_Flame_Light_OK";
        public const string HeroDestinyFlameBuffRefreshOK = "Hero_Destiny_Flame_Buff_Refresh_OK";
        public const string HeroSkinRefreshOK = "Hero_Skin_Refresh_OK";
    }

    public static class BuffType
    {
        public const int BUFF_TYPE_FRESHMAN = 0;
        public const int BUFF_TYPE_PEASE = 1;
        public const int BUFF_TYPE_ANTI_SCOUT = 2;
        public const int BUFF_TYPE_COMBAT = 3;
        public const int BUFF_TYPE_RESOURCE = 4;
        public const int BUFF_TYPE_TRAINTROOP = 5;
        public const int BUFF_TYPE_ROZIRICOLLECT = 6;
        public const int BUFF_TYPE_RESOURCECOLLECT = 7;
        public const int BUFF_TYPE_CITYSKIN = 8;
        public const int BUFF_TYPE_MARCHSKIN = 9;
    }
}

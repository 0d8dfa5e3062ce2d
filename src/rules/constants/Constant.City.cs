/*
 * Gives names to the ids and keys with which the city rules tell buildings, effects, technologies
 * and resources apart. Nothing runs here: the nested static classes hold only const values, which
 * callers reach as, for example, Constant.Building.FARM. The compiler copies a const into the code
 * that uses it, so a changed value reaches another assembly only when that is rebuilt. A number
 * has meaning only within its class. The three resource classes agree on 1 to 4, but not on gold
 * or ROZIRI, so an id must not pass from one to another unchecked.
 */
namespace Highmarch.Rules;

public static partial class Constant
{
    /// <summary>Building type ids of the city and field slots, as in the seed, the requests and the building table.</summary>
    public static class Building
    {
        public const int GROUND = 999;
        /// <summary>
        /// Zero is a real building here, so an int that was never set reads as the palace. Code
        /// that needs "no building" must mark it in another way.
        /// </summary>
        public const int PALACE = 0;
        public const int FARM = 1;
        public const int SAWMILL = 2;
        public const int QUARRY = 3;
        public const int MINE = 4;
        public const int VILLA = 5;
        public const int COLISEUM = 6;
        public const int GENERALS_QUARTERS = 7;
        public const int EMBASSY = 8;
        public const int STOREHOUSE = 9;
        public const int MARKET = 10;
        public const int ACADEMY = 11;
        public const int RALLY_SPOT = 12;
        public const int BARRACKS = 13;
        public const int WATCH_TOWER = 14;
        public const int BLACKSMITH = 15;
        public const int WORKSHOP = 16;
        public const int STABLE = 17;
        public const int RELIEF_STATION = 18;
        public const int WALL = 19;
        public const int MUSEUM = 20;
        public const int HOSPITAL = 22;
        /// <summary>
        /// The ids are neither in order nor without gaps: 33 stands before 23, and 21 has no name.
        /// A loop over a range would meet numbers that name no building.
        /// </summary>
        public const int NOTICEPAD = 33;
        public const int TECHNOLOGY_TREE = 23;
        public const int WAR_HALL = 24;
        public const int AVAOUTPOST = 34;
        public const int HERO = 99;
        public const int MONSTER = 36;
        public const int TIERLEVEUP = 37;
        public const int MONTHLYCARD = 38;
    }

    /// <summary>Which city a building is limited to.</summary>
    public static class BuildingNeedCityOrder
    {
        public const int NONE = 0;
        public const int CITY1 = 1;
        public const int CITY2 = 2;
        public const int CITY3 = 3;
        public const int CITY4 = 4;
        /// <summary>
        /// Like NONE, this is no city number. Code that compares with or indexes by a city from 1
        /// to 4 has to handle 0 and 99 first.
        /// </summary>
        public const int ALL = 99;
    }

    /// <summary>Effect keys of the building table (texts).</summary>
    public static class BuildingEffectType
    {
        public const string EFFECT_TYPE_PROTECT_RESOURCE = "1";
        public const string EFFECT_TYPE_POPULATION_LIMIT = "2";
        public const string EFFECT_TYPE_CONQUER_TILE_COUNT = "3";
        public const string EFFECT_TYPE_UNLOCK_FIELD_COUNT = "4";
        public const string EFFECT_TYPE_UNLOCK_UNIT_TYPE = "5";
        public const string EFFECT_TYPE_WALL_SLOT_COUNT = "7";
        public const string EFFECT_TYPE_MARCH_TROOP_LIMIT = "8";
        /// <summary>
        /// The four production keys are 8 plus the id in ResourceType: food 1 gives "9", iron 4
        /// gives "12". Gold does not fit, since 8 plus 0 gives "8", the key of the march troop
        /// limit.
        /// </summary>
        public const string EFFECT_TYPE_PRODUCTION_FOOD = "9";
        public const string EFFECT_TYPE_PRODUCTION_WOOD = "10";
        public const string EFFECT_TYPE_PRODUCTION_STONE = "11";
        public const string EFFECT_TYPE_PRODUCTION_IRON = "12";
        public const string EFFECT_TYPE_LABOR_POPULATION = "13";
        public const string EFFECT_TYPE_RESOURCE_CAPACITY = "14";
        public const string EFFECT_TYPE_MARCH_SLOT_COUNT = "15";
        public const string EFFECT_TYPE_BLACK_SMITH_SLOT_COUNT = "16";
        public const string EFFECT_TYPE_PLAYER_STABLE_MIGHT = "17";
        public const string EFFECT_TYPE_CURE_UNIT_COUT = "18";
        public const string EFFECT_TYPE_CURE_UNIT_CAP = "19";
        public const string EFFECT_TYPE_ITEM_LIMIT = "20";
        public const string EFFECT_TYPE_GENERALLEVEL_CAP = "21";
        public const string EFFECT_TYPE_ROZIRILIMIT_CAP = "22";
        /// <summary>
        /// The underscore is why these keys are texts: int.Parse throws on "6_1". The part after it
        /// is the tier, and a plain "6" is not among the keys.
        /// </summary>
        public const string EFFECT_TYPE_WALL_TROOP_T1_LIMIT = "6_1";
        public const string EFFECT_TYPE_WALL_TROOP_T2_LIMIT = "6_2";
        public const string EFFECT_TYPE_WALL_TROOP_T3_LIMIT = "6_3";
    }

    /// <summary>Technology ids of the academy.</summary>
    public static class Research
    {
        public const int IRRIGATION = 1;
        public const int LOGGING = 2;
        public const int STONEWORKING = 3;
        public const int SMELTING = 4;
        public const int TACTICS = 5;
        public const int STEALTH = 6;
        /// <summary>
        /// The number 7 is left out between STEALTH and STEEL, so ids from 1 to 16 cannot be
        /// counted through without a check.
        /// </summary>
        public const int STEEL = 8;
        public const int CAST_IRON = 9;
        public const int WEIGHT_DIST = 10;
        public const int ROADS = 11;
        public const int HORSE = 12;
        public const int SPRINGS = 13;
        public const int STORAGE = 14;
        public const int HEALING = 15;
        public const int CRANES = 16;
    }

    /// <summary>Resource ids (0-4 the five resources, then population, items, carmot and two capacities).</summary>
    public static class ResourceType
    {
        public const int GOLD = 0;
        public const int FOOD = 1;
        public const int LUMBER = 2;
        public const int STONE = 3;
        public const int IRON = 4;
        public const int POPULATION = 5;
        public const int ITEMS = 6;
        public const int ROZIRI = 7;
        public const int POPULATIONCAP = 51;
        public const int LABORFORCE = 53;
    }

    /// <summary>Resource indexes of the technology tree.</summary>
    public static class TechnologyResourceID
    {
        public const int Gold = 0;
        public const int Food = 1;
        public const int Wood = 2;
        public const int Stone = 3;
        public const int Ore = 4;
        /// <summary>
        /// Here 5 is Roziri, while in ResourceType 5 is POPULATION and ROZIRI is 7. Gold to ore, 0
        /// to 4, and items, 6, are the same in both.
        /// </summary>
        public const int Roziri = 5;
        public const int Item = 6;
    }

    /// <summary>Resource kinds of gathering marches.</summary>
    public static class CollectResourcesType
    {
        public const int FOOD = 1;
        public const int WOOD = 2;
        public const int STONE = 3;
        public const int ORE = 4;
        public const int ROZIRI = 7;
        /// <summary>
        /// Gold is 10 here but 0 in ResourceType; the other five kinds have the same numbers in
        /// both classes.
        /// </summary>
        public const int GOLD = 10;
    }
}

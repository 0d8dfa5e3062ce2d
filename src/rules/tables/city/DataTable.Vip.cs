namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class Vip : DataRow<Vip>
    {
        public int LEVEL;                // VIP level; the levels run from 0 upward
        public int POINT;                // VIP points of the level
        public int FOOD;                 // food benefit
        public int WOOD;                 // wood benefit
        public int STONE;                // stone benefit
        public int ORE;                  // ore benefit
        public int GOLD;                 // gold benefit
        public int CONSTRUCT;            // construction speed bonus, in percent
        public int TECH;                 // research speed bonus
        public int WIZARDS_CHANCE;       // chance-game tokens
        public int PVE_ENERGY;           // campaign stamina maximum
        public int PVE_LOGIN_ENERGY;     // campaign stamina at login
        public int PVE_MARCH_SPEEDUP;    // campaign march benefit
        public int PVE_TROOP_RETURN;     // campaign troop revival
        public int HERO_EXPLORE_DAY;     // hero explore time
        public int HERO_EXPLORE_TIMES;   // hero explore stamina
        public int HERO_SLEEP;           // hero sleep benefit
        public int HERO_RENOWN;          // hero gift benefit
        public int MAP_SEARCH_TIMES;     // world-map searches
        public int MARCH_PRESET;         // march presets
        public int STORE_HOUSE_CAP;      // storehouse protection limit
        public int HOSPITAL_CAP;         // hospital capacity bonus, in percent
        public int TRAIN_SPEED;          // training speed bonus, in percent
    }
}

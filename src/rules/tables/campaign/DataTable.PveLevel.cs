namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class PveLevel : DataRow<PveLevel>
    {
        public int ID;                    // level id (the key); the chapter id is the level id divided by 1,000,000
        public string NAME = "";          // level name (a string-table key)
        public string ICON = "";          // level icon
        public string DESCRIPTION = "";   // description key
        public int PARENT_LEVEL_ID;       // level that must be passed first
        public int MARCH_TIME;            // march time in seconds
        public int ENERGY;                // stamina cost
        public int THREE_STAR_SCORE;
        public int BOSS_ID;               // boss of the level (PveBoss id)
        public int START_STORY_ID;        // story shown before the fight
        public int SUCCESS_STORY_ID;      // story shown after a win
        public int FAIL_STORY_ID;         // story shown after a loss
        public int POP_UP;
        public int REWARD_FOOD;
        public int REWARD_WOOD;
        public int REWARD_STONE;
        public int REWARD_ORE;
        public int REWARD_GOLD;
        public int DROP_ID;               // drop list (PveDrop id)
        public int UNLOCK_HERO_ID;        // hero unlocked by the level
        public int DAILY_COMBAT_LIMIT;    // fights allowed per day
    }
}

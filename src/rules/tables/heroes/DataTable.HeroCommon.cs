namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class HeroCommon : DataRow<HeroCommon>
    {
        public int ID;                            // row id; the key
        public int PLAYER_LEVEL;                  // player level at which the hero house opens
        public int USE_EQUIP;                     // equipment setting
        public int HERO_HOUSE_SLOTS;
        public int FIRST_HERO_ID;
        public int FIRST_SUMMON_HERO_ID;          // first summoned hero
        public string UNLOCK_SLOT_ = "";          // slot unlock settings
        public string RENOWN_VALUE_ = "";         // renown from items ending in 0, 1, 2 ..., joined by "*"
        public int EXPLORE_OFFSET;                // largest random offset of the explore minigame (drawn between −offset and +offset)
        public string EXPLORE_FIRE = "";          // explore fire conditions, "_"-separated numbers
        public string PVE_HERO = "";              // campaign hero setting
        public string EVENT_HERO = "";            // event hero setting
        public string AWAKE_RENOWN_VALUE_ = "";   // renown for awakened heroes from items ending in 6, 7 and 8, joined by "*"
    }
}

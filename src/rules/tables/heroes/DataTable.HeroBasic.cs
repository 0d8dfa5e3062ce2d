namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class HeroBasic : DataRow<HeroBasic>
    {
        public int ID;                            // hero id (hero type); the key
        public string ICON = "";                  // small head picture
        public string HEAD_ICON = "";             // head picture
        public string HEADBACKGROUND_ICON = "";   // head background picture
        public string NAME = "";                  // string key of the name
        public string LEGEND = "";                // string key of the legend
        public string TROOP_TYPE = "";            // troop types, "*"-separated
        public int RENOWN_REQUIRED;
        public string EQUIP = "";                 // equipment text
        public string SKILL = "";                 // skill ids, "_"-separated; ids of 0 or less are skipped
        public string FATE = "";                  // fate ids, "_"-separated; ids of 0 or less are skipped
        public string UNLOCK_DESCRIPTION = "";    // string key of the unlock description
        public int EXPLORE_SLEEP_MAX_TIME;        // longest sleep after an explore
        public int EXPLORE_SLEEP_MIN_TIME;        // shortest sleep after an explore
        public int EXPLORE_HP;                    // explore health
        public int EXPLORE_TIMES;                 // explore count
        public int SUMMON_CD_TIME;                // summon cool-down
        public int MARCH_SLEEP_TIME;              // sleep after a march
        public int DEFEND_SLEEP_TIME;             // sleep after a defence
        public string ELEVATELEVEL = "";          // levels that bound the stages of elevation, joined by "*"
        public string REQUIREMENTS = "";          // what each elevation takes: "item_count" joined by ":", elevations joined by "*"
        public string NEWSKILLIDS = "";           // the skill learned with each elevation, joined by "*"; some may be empty
        public string NEWFATEIDS = "";            // the fate gained with each elevation, the same form
        public string MAXSKILLLEVELS = "";        // the top skill level after each elevation, joined by "*"
        public int AWAKELV;                       // hero level at which awakening starts (the awake limit level)
        public string WAWKEITEM = "";             // items awakening costs, ";"-separated itemId_count; the first entry of an item id counts
        public int CRIT;                          // base critical chance
        public int CRITDMG;                       // base critical damage
        public int AWAKEMIGHT;                    // might of awakening
    }
}

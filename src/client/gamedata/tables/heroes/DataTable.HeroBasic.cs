namespace Highmarch.Client;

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
        public string ELEVATELEVEL = "";          // levels at which an elevation is due, "*"-separated; entry i (from 0) is the level capped until elevation i + 1
        public string REQUIREMENTS = "";          // items each elevation costs, "*"-separated and parallel to ELEVATELEVEL; each entry ":"-separated items itemId_count
        public string NEWSKILLIDS = "";           // skill gained per elevate stage, "*"-separated; entry i for a hero with i elevations done; an empty entry means none
        public string NEWFATEIDS = "";            // fate gained per elevate stage, same form
        public string MAXSKILLLEVELS = "";        // highest skill level per elevate stage, "*"-separated; entry i − 1 for stage i (from 1)
        public int AWAKELV;                       // hero level at which awakening starts (the awake limit level)
        public string WAWKEITEM = "";             // items awakening costs, ";"-separated itemId_count; the first entry of an item id counts
        public int CRIT;                          // base critical chance
        public int CRITDMG;                       // base critical damage
        public int AWAKEMIGHT;                    // might of awakening
    }
}

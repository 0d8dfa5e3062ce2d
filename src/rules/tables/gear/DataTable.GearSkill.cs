namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class GearSkill : DataRow<GearSkill>
    {
        public int skillid;              // skill id; the key. Ids up to 19999999 are base skills
        public int type;                 // skill type; types 6 and 7 are debuffs
        public string subtype = "";      // target of the skill (GetTarget)
        public string color = "";        // colour name (GetColor)
        public int rare;                 // rarity
        public string iconskill = "";    // base name of the skill icon
        public int iconlevel;            // number of the level ring icon
        public string icontarget = "";   // base name of the target icon
        public int isPercent;            // non-zero when the value is a percentage
        public string lv = "";           // value per strengthen level, "*"-separated integers, entry 0 for level 1
        public string item = "";         // stone item ids that fit the skill, "*"-separated
        public string val = "";          // extra value per stone, "*"-separated, parallel to item
    }
}

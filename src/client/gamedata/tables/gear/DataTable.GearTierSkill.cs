namespace Highmarch.Client;

public partial class DataTable
{
    public sealed class GearTierSkill : DataRow<GearTierSkill>
    {
        public int tier;                     // tier level; first key part
        public int partid;                   // gear part (equipment category); second key part
        public string skill = "";            // skill groups, "*"-separated; each group ":"-separated; in each element the text before the first "_" is a skill id
        public string resetItem = "";        // item ids that a skill reset costs, "*"-separated
        public string resetItemCount = "";   // counts for resetItem, "*"-separated, parallel
        public string levelItem = "";        // item ids that raising to this tier costs, "*"-separated
        public string levelItemCount = "";   // counts for levelItem, "*"-separated, parallel
        public string skillinfo = "";        // skill values shown for the tier, ":"-separated integers
    }
}

namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class GearTierSkill : DataRow<GearTierSkill>
    {
        public int tier;                     // tier level; first key part
        public int partid;                   // gear part (equipment category); second key part
        public string skill = "";            // skills for each place: "skill_weight" joined by ":", places joined by "*"
        public string resetItem = "";        // item ids that a skill reset costs, "*"-separated
        public string resetItemCount = "";   // counts for resetItem, "*"-separated, parallel
        public string levelItem = "";        // item ids that raising to this tier costs, "*"-separated
        public string levelItemCount = "";   // counts for levelItem, "*"-separated, parallel
        public string skillinfo = "";        // skill values shown for the tier, ":"-separated integers
    }
}

namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class AllianceSkill : DataRow<AllianceSkill>
    {
        public int ID;              // skill id; first key part
        public int LEVEL;           // skill level, counted from 1 without gaps; second key part
        public int BUFF_ID;         // the Buff row that the skill gives at this level
        public int DURATION;        // duration of that buff
        public string REQS = "";    // "1_level" of the alliance and "2_skill_level", joined by "*"
        public string COSTS = "";   // "1_points" of the alliance, joined by "*"
    }
}

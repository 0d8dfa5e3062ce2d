namespace Highmarch.Client;

public partial class DataTable
{
    public sealed class AllianceSkill : DataRow<AllianceSkill>
    {
        public int ID;              // skill id; first key part
        public int LEVEL;           // skill level, counted from 1 without gaps; second key part
        public int BUFF_ID;         // the Buff row that the skill gives at this level
        public int DURATION;        // duration of that buff
        public string REQS = "";    // what reaching this level requires: entries joined by "*", each entry parts joined by "_"; entry kind 1 is "1_" and the alliance level; kind 2 is "2_", a skill id, "_" and that skill's level; other kinds are ignored
        public string COSTS = "";   // what reaching this level costs: entries joined by "*", each a kind and a value joined by "_"; kind 1 is the alliance's expendable points; other kinds are ignored
    }
}

namespace Highmarch.Client;

public partial class DataTable
{
    public sealed class HeroSkillLevel : DataRow<HeroSkillLevel>
    {
        public int SKILLID;                 // skill id; first key part
        public int SKILLLV;                 // skill level; second key part
        public string PARAMS = "";          // five "_"-separated numbers p0 to p4 that the hero features combine with the hero's level, attack, health and load
        public string REQUIREHEROLV = "";   // hero level the skill level needs (an integer text)
        public string REQUIREMENTS = "";    // items the skill level costs, ":"-separated itemId_count
    }
}

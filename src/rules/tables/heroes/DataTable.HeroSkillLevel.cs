namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class HeroSkillLevel : DataRow<HeroSkillLevel>
    {
        public int SKILLID;                 // skill id; first key part
        public int SKILLLV;                 // skill level; second key part
        public string PARAMS = "";          // "a_b_c_d_e": a + b × level + c × attack + d × health + e × load of the hero
        public string REQUIREHEROLV = "";   // hero level the skill level needs (an integer text)
        public string REQUIREMENTS = "";    // items the skill level costs, ":"-separated itemId_count
    }
}

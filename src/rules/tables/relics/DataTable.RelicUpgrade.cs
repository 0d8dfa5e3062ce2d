namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class RelicUpgrade : DataRow<RelicUpgrade>
    {
        public int RELIC_ID;             // relic id; first key part
        public int LEVEL;                // relic level, from 1; second key part
        public string MAIN_VALUE = "";   // main skill values at the level, "_"-separated; entry k − 1 for main skill k
        public int ADD_SKILL_PR;         // non-zero at the levels that upgrade a secondary skill when they are reached
        public int EXP;                  // experience the level needs
        public int PROVIDE_EXP;          // experience a relic of this level gives when it is consumed
    }
}

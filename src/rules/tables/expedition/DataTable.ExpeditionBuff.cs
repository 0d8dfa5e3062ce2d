namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class ExpeditionBuff : DataRow<ExpeditionBuff>
    {
        public int ID;                    // buff id
        public int TIER;
        public string NAME = "";          // name (text key)
        public string DESCRIPTION = "";   // description (text key)
        public string ICON = "";          // icon name
        public int UPGRADE_TARGET;
        public int EFFECTTYPE;            // effect type
        public int TARGET;
        public string SUB_TARGET = "";    // sub-targets
        public string VALUE = "";
        public int VALUE_TYPE;            // kind of value
    }
}

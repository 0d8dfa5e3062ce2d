namespace Highmarch.Client;

public partial class DataTable
{
    public sealed class GearSysUnlock : DataRow<GearSysUnlock>
    {
        public string key = "";       // condition key; the gear features ask for "dressRequire" (wearing gear), "mountRequire" (mounting stones), "starUpRequire" (swallowing gear to raise the star level), "levelUpRequire" (strengthening) and "resetRequire" (skill reset)
        public string value = "";     // conditions, "/"-separated; each condition is key-val (two parts around a "-"); empty entries are skipped
        public int type;              // kind of every condition of the row; 1 = a building of type key must reach level val in the current city; other kinds count as reached
        public string comment = "";   // free comment
    }
}

namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class GearSysUnlock : DataRow<GearSysUnlock>
    {
        public string key = "";       // dressRequire, mountRequire, starUpRequire, levelUpRequire or resetRequire
        public string value = "";     // conditions "key-value" joined by "/"
        public int type;              // 1: building key must have level value; other kinds count as met
        public string comment = "";   // free comment
    }
}

namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class PveDrop : DataRow<PveDrop>
    {
        public int ID;                  // drop id (the key)
        public string DROP_ITEM = "";   // dropped items, a list text read by the campaign
        public string PARAM = "";
    }
}

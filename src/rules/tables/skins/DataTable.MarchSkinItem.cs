namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class MarchSkinItem : DataRow<MarchSkinItem>
    {
        public string ID = "";             // row id; key
        public string SKINID = "";         // the MarchSkin id
        public string ITEMID = "";         // the item id, a decimal integer
        public string BGITEM = "";         // frame picture name; empty means the default frame
        public string VALIDITYTERM = "";   // validity term, a decimal integer
    }
}

namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class SkinItem : DataRow<SkinItem>
    {
        public int ID;               // row id; key
        public int SKINID;           // the CitySkin id that the item belongs to
        public int ITEMID;           // the item id
        public string BGITEM = "";   // name of the frame picture drawn behind the item's icon; empty means the default frame
        public int VALIDITYTERM;     // the item's validity term, kept with the item's data for the skin screens
    }
}

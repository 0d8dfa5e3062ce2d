namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class BuffItem : DataRow<BuffItem>
    {
        public int ITEMID;       // item id; key
        public int BUFFID;       // the id of the Buff row that the item grants
        public int VALUE;        // the value that the item's description tells
        public int VALUE_TYPE;   // a BuffValueType, as in Buff
    }
}

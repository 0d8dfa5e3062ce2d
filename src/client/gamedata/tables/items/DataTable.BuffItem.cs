namespace Highmarch.Client;

public partial class DataTable
{
    public sealed class BuffItem : DataRow<BuffItem>
    {
        public int ITEMID;       // item id; key
        public int BUFFID;       // the id of the Buff row that the item grants
        public int VALUE;        // the value that the item's description shows (the item views put it into the texts "itemDesc.Grimoire" and "itemDesc.BlessingCrystal")
        public int VALUE_TYPE;   // a BuffValueType, as in Buff
    }
}

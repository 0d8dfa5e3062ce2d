namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class GearItemChest : DataRow<GearItemChest>
    {
        public int itemId;              // item id; the key
        public string chestList = "";   // item ids that can be bought for it, "/"-separated; empty entries are skipped
    }
}

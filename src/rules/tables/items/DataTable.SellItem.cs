/*
 * Row type of GDS_SellItem; it carries only the id, so being listed is what marks an item.
 */
namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class SellItem : DataRow<SellItem>
    {
        public int ITEMID;   // item id; key
    }
}

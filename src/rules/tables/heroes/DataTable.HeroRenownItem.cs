/*
 * Row type of GDS_HeroRenownItem, bounding a range of renown-giving item ids.
 */
namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class HeroRenownItem : DataRow<HeroRenownItem>
    {
        public int ID;
        public int MIN_ITEM_ID;
        public int MAX_ITEM_ID;
    }
}

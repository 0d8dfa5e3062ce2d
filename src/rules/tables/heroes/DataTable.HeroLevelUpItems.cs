/*
 * Row type of GDS_HeroLevelUpItems, with one entry for an item that feeds heroes.
 */
namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class HeroLevelUpItems : DataRow<HeroLevelUpItems>
    {
        public int itemId;
        public int itemType;
        public int heroType;
        public int levelLimit;
    }
}

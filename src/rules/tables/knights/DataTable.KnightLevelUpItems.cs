namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class KnightLevelUpItems : DataRow<KnightLevelUpItems>
    {
        public int MAX_KNIGHTLV;    // knight level up to which the row applies (the key)
        public int ITEMID;          // item id
        public int PERLEVELCOUNT;   // item count per level
    }
}

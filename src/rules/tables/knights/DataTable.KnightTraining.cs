namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class KnightTraining : DataRow<KnightTraining>
    {
        public int ITEMID;     // experience item id (the key)
        public int MAXLEVEL;   // highest knight level the item can be used up to
        public int TYPE;       // kind of experience item
    }
}

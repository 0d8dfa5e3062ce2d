/*
 * Describes one item on sale from an expedition merchant as a table row, which
 * GDS_ExpeditionMerChant holds; DISCOUNT stays text while the other columns are integers.
 */
namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class ExpeditionMerChant : DataRow<ExpeditionMerChant>
    {
        public int ID;                 // goods id
        public int TYPE;
        public int SUBTYPE;            // sub-type
        public int LEADERID;           // leader id
        public int ITEMID;             // item sold
        public int WEIGHT;
        public int PRICE;
        public string DISCOUNT = "";
        public int LIMIT;              // purchase limit
    }
}

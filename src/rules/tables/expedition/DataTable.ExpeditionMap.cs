namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class ExpeditionMap : DataRow<ExpeditionMap>
    {
        public int ID;             // cell id (see Cell ids)
        public int RANDOMID;       // random id
        public int RCORD;          // row of the cell
        public int CCORD;          // column of the cell
        public int TYPE;           // cell type
        public string DROP = "";   // drops of the cell
    }
}

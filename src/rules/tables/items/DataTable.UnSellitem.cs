namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class UnSellitem : DataRow<UnSellitem>
    {
        public int STARTITEMID;   // first item id of a range that cannot be sold; key
        public int ENDITEMID;     // last item id of the range (the range includes both ends)
    }
}

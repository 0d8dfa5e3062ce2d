namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class MarchSkin : DataRow<MarchSkin>
    {
        public string ID = "";          // march skin id; key
        public string TYPE = "";        // skin type
        public string SKIN_NAME = "";
        public string ITEM_IDS = "";    // item ids joined by "_"
        public string BUFF_IDS = "";    // CitySkinBuff ids joined by "_"
    }
}

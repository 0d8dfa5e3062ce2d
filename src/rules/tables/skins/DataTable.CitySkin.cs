namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class CitySkin : DataRow<CitySkin>
    {
        public int ID;                  // city skin id; key
        public int TYPE;                // skin type
        public string SKIN_NAME = "";
        public string ITEM_IDS = "";    // the item ids that grant the skin, decimal, joined by "_"; may be empty
        public string BUFF_IDS = "";    // the ids of the skin's CitySkinBuff rows, joined by "_"; may be empty
    }
}

namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class RelicSet : DataRow<RelicSet>
    {
        public int SET_ID;               // set id; the key
        public int TWO_EFFECT;           // effect of the two-piece bonus
        public int TWO_VALUE;            // value of the two-piece bonus, in hundredths
        public int FOUR_EFFECT;          // effect of the four-piece bonus
        public string FOUR_VALUE = "";   // five "_"-separated numbers a, b, c, d, e of the four-piece bonus
        public string FOUR_TROOP = "";   // troops of the four-piece bonus
    }
}

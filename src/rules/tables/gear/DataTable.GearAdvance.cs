namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class GearAdvance : DataRow<GearAdvance>
    {
        public string GEARID = "";          // gear id; first key part (the text itself is the key part)
        public int STAR;                    // star; second key part
        public string NEEDGEAR = "";        // gear ids accepted as fodder, ";"-separated; "0" means none
        public string ITEM = "";            // items consumed, ";"-separated entries itemId_count; the forge skips entries without a "_"
        public string GENERALGEAR = "";     // general gear ids also accepted as fodder, ";"-separated; "0" means none
        public int NUM;                     // number of fodder pieces the advance needs
        public int GEARATK;                 // attack added by the advance
        public string GEARHP = "";          // life added by the advance (an integer text)
        public string GEARAATKLIMIT = "";   // troop value added by the advance (an integer text)
        public string ATK = "";             // skill attack bonus of the advance (an integer text)
        public string LIFE = "";            // skill life bonus
        public string SPEED = "";           // skill speed bonus
        public string LOAD = "";            // skill load bonus
        public string LIMIT = "";           // skill troop-limit bonus
        public string CRITICAL = "";        // skill critical chance bonus
        public string CRITICALDMG = "";     // skill critical damage bonus
        public string SACRIFICENUM = "";    // pieces that one of this star counts for when it is given
    }
}
